#include "machine/sound_manager.h"

#include "base/log.h"
#include "base/numbers.h"

#include <cmath>
#include <set>
#include <stdexcept>

namespace machine {

namespace {

    bool isMuteWished = false;
    std::set<SoundManager::Silence> silences;

    void applySilence()
    {
        mixer().setVolume(isMuteWished || !silences.empty() ? 0 : 1);
    }

} // namespace

SoundTrack::SoundTrack(double volumeMultiplier, double volume, double panning)
    : volumeMultiplier_(volumeMultiplier)
    , volume_(volume)
    , panning_(panning)
{
}

void SoundTrack::setVolumeMultiplier(double volumeMultiplier)
{
    volumeMultiplier_ = volumeMultiplier;
    if (currentSoundChannel_)
        currentSoundChannel_->setTransform(transform());
}

std::shared_ptr<SoundChannel> SoundTrack::play(std::shared_ptr<const Sound> sound, double startTime, int loops)
{
    currentSoundChannel_ = mixer().play(std::move(sound), startTime, loops, transform());
    return currentSoundChannel_;
}

void SoundTrack::stop()
{
    if (currentSoundChannel_)
        currentSoundChannel_->stop();
}

bool SoundManager::isMute()
{
    return isMuteWished;
}

void SoundManager::setMute(bool value)
{
    isMuteWished = value;
    applySilence();
}

void SoundManager::setSilent(Silence reason, bool value)
{
    if (value)
        silences.insert(reason);
    else
        silences.erase(reason);
    applySilence();
}

void SoundManager::addSound(const std::string& name, std::shared_ptr<const Sound> sound)
{
    const auto [added, isNew] = soundList_.emplace(name, std::move(sound));
    if (!isNew)
        throw std::logic_error("Duplicated sound name.");
    if (isDebug_)
        base::log("[Quarn] " + name + " Duration " + base::numberText(added->second->length()));
}

std::string SoundManager::playingOn(const std::string& trackName) const
{
    const auto track = trackList_.find(trackName);
    const auto sound = latestSounds_.find(trackName); // missing if the track has only played sounds by `SoundTrack::play`
    return track != trackList_.end() && track->second.isPlaying() && sound != latestSounds_.end() ? sound->second : std::string();
}

std::shared_ptr<const Sound> SoundManager::getSound(const std::string& name) const
{
    const auto sound = soundList_.find(name);
    return sound == soundList_.end() ? nullptr : sound->second;
}

std::shared_ptr<SoundChannel> SoundManager::playSoundOnTrack(
    const std::string& trackName, std::shared_ptr<const Sound> sound, double delay, double startTime, int loops)
{
    if (!sound)
        throw std::logic_error("There is no sound to play.");
    SoundTrack& track = getTrack(trackName);
    if (trackName == SoundTrack::BGM_TRACK)
        track.stop();
    if (delay > 0)
        throw std::logic_error("A sound plays at once.");
    latestSounds_[trackName] = {};
    return track.play(std::move(sound), startTime, loops);
}

std::shared_ptr<SoundChannel> SoundManager::playClipSoundOnTrack(
    const std::string& trackName, std::shared_ptr<const Sound> sound, double delay, double startTime, double duration, int loops)
{
    auto channel = playSoundOnTrack(trackName, std::move(sound), delay, startTime, loops);
    if (std::isnan(duration))
        return channel;
    std::erase_if(clipEnds_, [](const tween::Running& end) { return !end.isActive(); });
    clipEnds_.push_back(tween::mainJuggler().call(duration, [channel] { channel->stop(); }));
    return channel;
}

std::shared_ptr<SoundChannel> SoundManager::playSoundOnTrackWith(
    const std::string& trackName, const std::string& soundName, double delay, double startTime, int loops)
{
    const auto sound = getSound(soundName);
    if (!sound)
        throw std::logic_error("No sound is called " + soundName);
    const auto channel = playSoundOnTrack(trackName, sound, delay, startTime, loops);
    latestSounds_[trackName] = soundName;
    onPlay(soundName);
    return channel;
}

} // namespace machine
