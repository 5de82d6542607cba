#pragma once

#include "machine/sound_manager.h"

#include <filesystem>

namespace catalog {

/// Plays the sounds and the music of the game. There is only one manager.
class VantorSoundManager : public machine::SoundManager {
public:
    /// Reads all sounds. A sound that is missing or damaged stays silent and is logged. Also sets the sound that a volume
    /// slider plays.
    explicit VantorSoundManager(const std::filesystem::path& folder);

    /// Returns the manager. If there is none yet, makes it.
    static VantorSoundManager& CurrentManager();

    /// The music for levels and for bosses. One piece is picked at random each time.
    std::vector<std::string> gameplayMusics;
    std::vector<std::string> bossMusics;

    void stopBGM() { stopTrack(machine::SoundTrack::BGM_TRACK); }
    /// Ends the music: the title screens have none.
    void playTheme();
    void playMenuBGM();
    void playGameplayBGM();
    /// Starts the boss music. Further calls do nothing until `playTheme`, `playMenuBGM` or `playGameplayBGM` is called.
    void playBossBGM();

private:
    void playMusic(const std::string& name);

    bool isPlayingBossBGM_ = false;
    base::Current<VantorSoundManager> current_ { *this, "The game has its sound manager already." };
};

} // namespace catalog
