#include "machine/sound_manager.h"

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
    if (!soundList_.emplace(name, std::move(sound)).second)
        throw std::logic_error("Duplicated sound name.");
}

std::string SoundManager::playingOn(const std::string& trackName) const
{
    const auto track = trackList_.find(trackName);
    return track != trackList_.end() && track->second.isPlaying() ? latestSounds_.at(trackName) : std::string();
}

std::shared_ptr<SoundChannel> SoundManager::playSoundOnTrackWith(
    const std::string& trackName, const std::string& soundName, double startTime, int loops)
{
    const auto sound = soundList_.find(soundName);
    if (sound == soundList_.end())
        throw std::logic_error("No sound is called " + soundName);
    SoundTrack& track = getTrack(trackName);
    if (trackName == SoundTrack::BGM_TRACK)
        track.stop();
    latestSounds_[trackName] = soundName;
    onPlay(soundName);
    return track.play(sound->second, startTime, loops);
}

} // namespace machine
