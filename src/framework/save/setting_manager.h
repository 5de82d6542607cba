#pragma once

#include "machine/records.h"

#include <optional>

namespace save {

/// The player's volumes and his mute switch. What is stored takes effect at once.
class SettingManager {
public:
    static SettingManager& CurrentManager();

    /// The stored volume, 0 to 1, goes to the tracks. The default of the first call is the one that counts.
    void applyBGMVolume(double defaultVolume = 50);
    void applySFXVolume(double defaultVolume = 50);
    void applyMuteVolume();

    double BGMVolume();
    double SFXVolume();

    /// 0 to 100. There are none before their first `apply`.
    machine::SettingRecord<double>& recordBGMVolume() { return *recordBGMVolume_; }
    machine::SettingRecord<double>& recordSFXVolume() { return *recordSFXVolume_; }

    bool isVolumeMute() { return recordMuteVolume_.value(); }
    void setVolumeMute(bool value) { recordMuteVolume_.setValue(value); }
    void invertVolumeMute() { setVolumeMute(!isVolumeMute()); }

private:
    SettingManager();

    std::optional<machine::SettingRecord<double>> recordBGMVolume_;
    std::optional<machine::SettingRecord<double>> recordSFXVolume_;
    machine::SettingRecord<bool> recordMuteVolume_;
};

} // namespace save
