#pragma once

#include "save/setting_list_item_data.h"
#include "widgets/alert.h"
#include "widgets/grouped_list.h"

namespace save {

/// The player's frame rate, volumes and mute switch, and the rows that edit them. A setting takes effect as soon as it is
/// stored.
class SettingManager {
public:
    static constexpr const char* LSO_NAME = "BasicGameSetting";
    static constexpr const char* SLIDER_FRAME_RATE = "Frame Rate";
    static constexpr const char* SLIDER_BGM_VOLUME = "Music Volume";
    static constexpr const char* SLIDER_SFX_VOLUME = "SFX Volume";
    static constexpr const char* TOGGLE_MUTE_VOLUME = "Mute Volume";

    static SettingManager& CurrentManager();

    /// How many seconds a frame lasts.
    double FrameDuration() { return 1 / recordFrameRate_.value(); }
    void applyFrameDuration();

    /// These apply the stored volumes and the mute switch. `defaultVolume`, from 0 to 100, is used until the player chooses
    /// a volume. Only the first call sets it; later calls ignore it.
    void applyBGMVolume(double defaultVolume = 50);
    void applySFXVolume(double defaultVolume = 50);
    void applyMuteVolume();

    /// The stored volumes, from 0 to 1.
    double BGMVolume();
    double SFXVolume();

    machine::SettingRecord<double>& recordFrameRate() { return recordFrameRate_; }
    machine::SettingRecord<bool>& recordMuteVolume() { return recordMuteVolume_; }
    /// The records of the volumes, from 0 to 100. They do not exist before `applyBGMVolume` and `applySFXVolume` have been
    /// called.
    machine::SettingRecord<double>& recordBGMVolume() { return *recordBGMVolume_; }
    machine::SettingRecord<double>& recordSFXVolume() { return *recordSFXVolume_; }

    bool isVolumeMute() { return recordMuteVolume_.value(); }
    void setVolumeMute(bool value) { recordMuteVolume_.setValue(value); }
    void invertVolumeMute() { setVolumeMute(!isVolumeMute()); }

    /// Sets the sound that a volume slider plays.
    SettingManager& setting(std::string feedbackSound);

    using Icon = std::shared_ptr<const display::Texture>;
    using SliderFactory = SliderSettingListItemData::SliderFactory;
    std::shared_ptr<SliderSettingListItemData> createFrameRateSlider(
        Icon icon, SliderFactory factory = {}, SliderSettingListItemData::Range range = { 20, 60 });
    /// Each of these returns the row that it made before, if that still exists. Otherwise it makes a new one.
    std::shared_ptr<SliderSettingListItemData> createBGMVolumeSlider(Icon icon, SliderFactory factory = {});
    std::shared_ptr<SliderSettingListItemData> createSfxVolumeSlider(Icon icon, SliderFactory factory = {});

    // These act on all rows of a list, or of its groups.
    using Groups = std::vector<widgets::GroupedList::Group>;
    static void saveSettings(const widgets::ListCollection& data);
    static void saveSettings(const Groups& data);
    static bool hasUnsaveSettings(const widgets::ListCollection& data);
    static bool hasUnsaveSettings(const Groups& data);
    static void applySettings(const widgets::ListCollection& data);
    static void applySettings(const Groups& data);

    static void showRestartMessage();

private:
    using VolumeSlider = std::weak_ptr<SliderSettingListItemData>;

    SettingManager();

    std::shared_ptr<SliderSettingListItemData> createVolumeSlider(
        VolumeSlider& slider, machine::SettingRecord<double>& record, const char* label, Icon icon, SliderFactory factory);
    void playFeedback(const VolumeSlider& slider);

    machine::SettingRecord<double> recordFrameRate_;
    std::optional<machine::SettingRecord<double>> recordBGMVolume_;
    std::optional<machine::SettingRecord<double>> recordSFXVolume_;
    machine::SettingRecord<bool> recordMuteVolume_;
    std::string feedbackSound_;
    VolumeSlider sliderBGM_;
    VolumeSlider sliderSFX_;
    std::weak_ptr<widgets::Alert> muteAlert_;
};

} // namespace save
