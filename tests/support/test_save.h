#pragma once

#include "centres/local_game_center_manager.h"
#include "machine/stores.h"
#include "profile/level_slot.h"
#include "profile/player_slot.h"
#include "profile/slot_factory.h"
#include "save/local_data_manager.h"

/// The save in a folder, or that of a new player if the folder holds none. Without a folder it is kept in memory.
class TestSave {
public:
    explicit TestSave(const std::filesystem::path& folder = {})
        : stores_(folder)
        , gameCenter(profile::makeSlot)
    {
    }

    profile::LPlayerSlot& player() { return profile::LPlayerSlot::current(); }
    profile::LLevelSlot& levels() { return profile::LLevelSlot::current(); }

private:
    machine::Stores stores_;

public:
    save::LocalDataManager data;
    centres::LocalGameCenterManager gameCenter;
};
