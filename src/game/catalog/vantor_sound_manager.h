#pragma once

#include "machine/sound_manager.h"

#include <filesystem>

namespace catalog {

/// The sounds of the game and what music plays when. There is one.
class VantorSoundManager : public machine::SoundManager {
public:
    /// Reads every sound of the table, and tells the settings what a volume slider lets the player hear. One that is missing
    /// or damaged stays silent and is logged.
    explicit VantorSoundManager(const std::filesystem::path& folder);

    /// The manager, which is made when it is first asked for.
    static VantorSoundManager& CurrentManager();

    /// The music for levels and for bosses. One piece is picked at random each time.
    std::vector<std::string> gameplayMusics;
    std::vector<std::string> bossMusics;

    void stopBGM() { stopTrack(machine::SoundTrack::BGM_TRACK); }
    /// Ends the music: the title screens have none.
    void playTheme();
    void playMenuBGM();
    void playGameplayBGM();
    /// Does nothing while the boss music plays already.
    void playBossBGM();

private:
    void playMusic(const std::string& name);

    bool isPlayingBossBGM_ = false;
    base::Current<VantorSoundManager> current_ { *this, "The game has its sound manager already." };
};

} // namespace catalog
