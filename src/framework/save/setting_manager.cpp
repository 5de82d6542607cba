#include "save/setting_manager.h"

#include "machine/sound_manager.h"

namespace save {

namespace {

    constexpr const char* LSO_NAME = "BasicGameSetting";

    /// 0 to 1. A damaged setting counts as its default.
    double volumeOf(machine::SettingRecord<double>& record)
    {
        const double volume = record.value();
        return (volume >= 0 && volume <= 100 ? volume : *record.defaultValue()) / 100;
    }

    void setVolume(std::initializer_list<const char*> tracks, double volume)
    {
        machine::SoundManager* sounds = machine::SoundManager::currentManager();
        for (const char* track : tracks) {
            if (sounds)
                sounds->setTrackVolume(track, volume);
        }
    }

} // namespace

SettingManager::SettingManager()
    : recordMuteVolume_(LSO_NAME, "Mute Volume", false, [this] { applyMuteVolume(); })
{
}

SettingManager& SettingManager::CurrentManager()
{
    static SettingManager only;
    return only;
}

double SettingManager::BGMVolume()
{
    return volumeOf(*recordBGMVolume_);
}

double SettingManager::SFXVolume()
{
    return volumeOf(*recordSFXVolume_);
}

void SettingManager::applyBGMVolume(double defaultVolume)
{
    if (!recordBGMVolume_)
        recordBGMVolume_.emplace(LSO_NAME, "Music Volume", defaultVolume, [this] { applyBGMVolume(); });
    setVolume({ machine::SoundTrack::BGM_TRACK }, BGMVolume());
}

void SettingManager::applySFXVolume(double defaultVolume)
{
    if (!recordSFXVolume_)
        recordSFXVolume_.emplace(LSO_NAME, "SFX Volume", defaultVolume, [this] { applySFXVolume(); });
    setVolume(
        { machine::SoundTrack::NORMAL_SFX_TRACK, machine::SoundTrack::LEFT_SFX_TRACK, machine::SoundTrack::RIGHT_SFX_TRACK }, SFXVolume());
}

void SettingManager::applyMuteVolume()
{
    machine::SoundManager::setMute(isVolumeMute());
}

} // namespace save
