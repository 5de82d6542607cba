#include "save/setting_manager.h"

#include "machine/device.h"
#include "machine/frame_pace.h"
#include "machine/sound_manager.h"
#include "ui/gui_factories.h"

#include <algorithm>

namespace save {

namespace {

    constexpr double DEMANDING_FRAME_RATE = 40;

    /// The stored volume from 0 to 1. A damaged setting counts as its default.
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

    using Entry = ISettingListItemData;

    /// The items that are rows of settings.
    template <class Item>
    std::vector<Entry*> entriesOf(const std::vector<std::shared_ptr<Item>>& items)
    {
        std::vector<Entry*> entries;
        for (const auto& item : items) {
            if (auto* entry = dynamic_cast<Entry*>(item.get()))
                entries.push_back(entry);
        }
        return entries;
    }

    std::vector<Entry*> entriesOf(const SettingManager::Groups& groups)
    {
        std::vector<Entry*> entries;
        for (const auto& group : groups) {
            for (Entry* entry : entriesOf(group.children))
                entries.push_back(entry);
        }
        return entries;
    }

    void save(const std::vector<Entry*>& entries)
    {
        for (Entry* entry : entries)
            entry->saveSetting();
    }

    void apply(const std::vector<Entry*>& entries)
    {
        for (Entry* entry : entries)
            entry->applySetting();
    }

    bool hasUnsaved(const std::vector<Entry*>& entries)
    {
        return std::ranges::any_of(entries, &Entry::hasUnSaveSetting);
    }

    void warnOfFrameRate(SliderSettingListItemData& entry)
    {
        const auto rate = entry.tempValue();
        if (machine::DeviceUtils::deviceType() & machine::DeviceUtils::DEVICE_PORTABLE && rate && std::get<double>(*rate) > DEMANDING_FRAME_RATE)
            ui::createAlertOnIssue(
                "A high frame rate could be demanding for your device, or easily cause device overheat making frame rate unstable/lag.");
    }

} // namespace

SettingManager::SettingManager()
    : recordFrameRate_(LSO_NAME, SLIDER_FRAME_RATE, machine::FramePace::frameRate(), [this] { applyFrameDuration(); })
    , recordMuteVolume_(LSO_NAME, TOGGLE_MUTE_VOLUME, false, [this] { applyMuteVolume(); })
{
}

SettingManager& SettingManager::CurrentManager()
{
    static SettingManager only;
    return only;
}

void SettingManager::applyFrameDuration()
{
    machine::FramePace::setFrameRate(1 / FrameDuration());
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
        recordBGMVolume_.emplace(LSO_NAME, SLIDER_BGM_VOLUME, defaultVolume, [this] { applyBGMVolume(); });
    setVolume({ machine::SoundTrack::BGM_TRACK }, BGMVolume());
}

void SettingManager::applySFXVolume(double defaultVolume)
{
    if (!recordSFXVolume_)
        recordSFXVolume_.emplace(LSO_NAME, SLIDER_SFX_VOLUME, defaultVolume, [this] { applySFXVolume(); });
    setVolume(
        { machine::SoundTrack::NORMAL_SFX_TRACK, machine::SoundTrack::LEFT_SFX_TRACK, machine::SoundTrack::RIGHT_SFX_TRACK }, SFXVolume());
}

void SettingManager::applyMuteVolume()
{
    machine::SoundManager::setMute(isVolumeMute());
}

SettingManager& SettingManager::setting(std::string feedbackSound)
{
    feedbackSound_ = std::move(feedbackSound);
    return *this;
}

std::shared_ptr<SliderSettingListItemData> SettingManager::createFrameRateSlider(
    Icon icon, SliderFactory factory, SliderSettingListItemData::Range range)
{
    auto slider
        = std::make_shared<SliderSettingListItemData>(recordFrameRate_, std::move(icon), SLIDER_FRAME_RATE, std::move(factory), range);
    slider->alertFunction = warnOfFrameRate;
    return slider;
}

std::shared_ptr<SliderSettingListItemData> SettingManager::createBGMVolumeSlider(Icon icon, SliderFactory factory)
{
    return createVolumeSlider(sliderBGM_, recordBGMVolume(), SLIDER_BGM_VOLUME, std::move(icon), std::move(factory));
}

std::shared_ptr<SliderSettingListItemData> SettingManager::createSfxVolumeSlider(Icon icon, SliderFactory factory)
{
    return createVolumeSlider(sliderSFX_, recordSFXVolume(), SLIDER_SFX_VOLUME, std::move(icon), std::move(factory));
}

std::shared_ptr<SliderSettingListItemData> SettingManager::createVolumeSlider(
    VolumeSlider& slider, machine::SettingRecord<double>& record, const char* label, Icon icon, SliderFactory factory)
{
    if (auto shown = slider.lock())
        return shown;
    auto made = std::make_shared<SliderSettingListItemData>(record, std::move(icon), label, std::move(factory),
        SliderSettingListItemData::Range { 0, 100 }, [this, &slider] { playFeedback(slider); });
    slider = made;
    return made;
}

/// Plays the feedback sound at the volume that the slider shows. While the game is muted, an alert opens instead.
void SettingManager::playFeedback(const VolumeSlider& slider)
{
    const auto moved = slider.lock();
    if (feedbackSound_.empty() || !moved)
        return;
    if (isVolumeMute()) {
        if (muteAlert_.expired())
            muteAlert_ = ui::createAlertOnIssue("Volume has been muted.\nHave to unmute the volume before making changes.", {},
                { { text::LOCALE_LABEL_BACK }, { "Unmute", [this] { invertVolumeMute(); } } });
        return;
    }
    if (machine::SoundManager* sounds = machine::SoundManager::currentManager()) {
        using machine::SoundTrack;
        sounds->stopTrack(SoundTrack::TEST_VOLUME_TRACK);
        sounds->setTrackVolume(SoundTrack::TEST_VOLUME_TRACK, std::get<double>(*moved->tempValue()) / 100);
        sounds->playSoundOnTrackWith(SoundTrack::TEST_VOLUME_TRACK, feedbackSound_);
    }
}

void SettingManager::saveSettings(const widgets::ListCollection& data)
{
    save(entriesOf(data.items()));
}

void SettingManager::saveSettings(const Groups& data)
{
    save(entriesOf(data));
}

bool SettingManager::hasUnsaveSettings(const widgets::ListCollection& data)
{
    return hasUnsaved(entriesOf(data.items()));
}

bool SettingManager::hasUnsaveSettings(const Groups& data)
{
    return hasUnsaved(entriesOf(data));
}

void SettingManager::applySettings(const widgets::ListCollection& data)
{
    apply(entriesOf(data.items()));
}

void SettingManager::applySettings(const Groups& data)
{
    apply(entriesOf(data));
}

void SettingManager::showRestartMessage()
{
    ui::createAlertWithBack(text::LOCALE_MESSAGE_ON_RESTART, text::LOCALE_TITLE_SETTING);
}

} // namespace save
