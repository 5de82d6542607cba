#pragma once

#include "base/current.h"
#include "machine/sound.h"
#include "tween/timeline.h"

#include <limits>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace machine {

/// A volume and a pan for the sounds that are played on this track. If several of them are playing, `stop` and
/// `setVolumeMultiplier` affect only the latest.
class SoundTrack {
public:
    static constexpr const char* BGM_TRACK = "BGM_TRACK";
    static constexpr const char* NORMAL_SFX_TRACK = "NORMAL_SFX_TRACK";
    static constexpr const char* LEFT_SFX_TRACK = "LEFT_SFX_TRACK";
    static constexpr const char* RIGHT_SFX_TRACK = "RIGHT_SFX_TRACK";
    static constexpr const char* TEST_VOLUME_TRACK = "TEST_VOLUME_TRACK";

    explicit SoundTrack(double volumeMultiplier = 1, double volume = 1, double panning = 0);

    double volumeMultiplier() const { return volumeMultiplier_; }
    /// Changes the volume of the latest sound at once, and of all sounds that follow.
    void setVolumeMultiplier(double volumeMultiplier);

    std::shared_ptr<SoundChannel> play(std::shared_ptr<const Sound> sound, double startTime = 0, int loops = 0);
    void stop();
    bool isPlaying() const { return currentSoundChannel_ && currentSoundChannel_->isPlaying(); }

private:
    SoundTransform transform() const { return { volume_ * volumeMultiplier_, panning_ }; }

    double volumeMultiplier_;
    double volume_;
    double panning_;
    std::shared_ptr<SoundChannel> currentSoundChannel_;
};

/// Holds sounds by name and plays them on named tracks. The newest manager is the current one.
class SoundManager {
public:
    static constexpr int FOREVER = 2147483647;

    enum class Debug {
        no,
        yes // logs the length of each sound
    };
    explicit SoundManager(Debug isDebug = Debug::no)
        : isDebug_(isDebug == Debug::yes)
    {
    }
    virtual ~SoundManager() = default;

    /// The newest manager; null if there is none.
    static SoundManager* currentManager() { return base::Current<SoundManager>::find(); }

    /// Whether the player has muted the sound. The volumes of the tracks do not change.
    static bool isMute();
    static void setMute(bool value);
    /// Reasons for silence other than the player's own wish.
    enum class Silence {
        inactive,
        advertisement
    };
    static void setSilent(Silence reason, bool value);

    void addSound(const std::string& name, std::shared_ptr<const Sound> sound);
    bool hasTrack(const std::string& trackName) const { return trackList_.contains(trackName); }
    /// The track of this name. If it does not exist, it is made, centred and at full volume.
    SoundTrack& getTrack(const std::string& trackName) { return trackList_[trackName]; }
    void addTrack(const std::string& trackName, SoundTrack track) { trackList_[trackName] = std::move(track); }

    /// Plays a sound. On the music track it replaces the previous sound; on other tracks sounds overlap. `delay` must be 0: to
    /// play a sound later, schedule the call.
    std::shared_ptr<SoundChannel> playSoundOnTrack(
        const std::string& trackName, std::shared_ptr<const Sound> sound, double delay = 0, double startTime = 0, int loops = 0);
    /// Plays a sound for at most `duration` seconds; NaN sets no limit.
    std::shared_ptr<SoundChannel> playClipSoundOnTrack(
        const std::string& trackName, std::shared_ptr<const Sound> sound, double delay = 0, double startTime = 0,
        double duration = std::numeric_limits<double>::quiet_NaN(), int loops = 0);
    /// Plays a sound by its name.
    std::shared_ptr<SoundChannel> playSoundOnTrackWith(
        const std::string& trackName, const std::string& soundName, double delay = 0, double startTime = 0, int loops = 0);

    /// The name of the sound that plays on a track; empty if the track is silent or the sound was not played by name.
    std::string playingOn(const std::string& trackName) const;

    void setTrackVolume(const std::string& trackName, double volumeMultiplier)
    {
        getTrack(trackName).setVolumeMultiplier(volumeMultiplier);
    }
    void stopTrack(const std::string& trackName) { getTrack(trackName).stop(); }

    /// Emitted with the name of each sound that is played by name. Automated runs and tests listen to it.
    base::Signal<const std::string&> onPlay;

protected:
    /// The sound of this name, or none.
    std::shared_ptr<const Sound> getSound(const std::string& name) const;

private:
    bool isDebug_;
    std::map<std::string, std::shared_ptr<const Sound>> soundList_;
    std::map<std::string, SoundTrack> trackList_;
    std::map<std::string, std::string> latestSounds_; // by track
    std::vector<tween::Running> clipEnds_;
    base::Current<SoundManager> current_ { *this };
};

} // namespace machine
