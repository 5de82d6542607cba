#pragma once

#include "machine/sound_manager.h"

#include <filesystem>

namespace catalog {

/// The sounds of the game and what music plays when. There is one.
class VantorSoundManager : public machine::SoundManager {
public:
    /// Reads every sound of the table. One that is missing or damaged stays silent and is logged.
    explicit VantorSoundManager(const std::filesystem::path& folder);

    /// None before it is made.
    static VantorSoundManager* CurrentManager() { return base::Current<VantorSoundManager>::find(); }

    /// One of them plays in each level, and with each boss.
    std::vector<std::string> gameplayMusics;
    std::vector<std::string> bossMusics;

    void stopBGM() { stopTrack(machine::SoundTrack::BGM_TRACK); }
    /// The title screens have no music.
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
