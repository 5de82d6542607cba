#include "catalog/sounds.h"

#include "machine/sound_manager.h"

namespace catalog {

void playSound(const char* name)
{
    if (auto* manager = machine::SoundManager::currentManager())
        manager->playSoundOnTrackWith(machine::SoundTrack::NORMAL_SFX_TRACK, name);
}

} // namespace catalog
