#pragma once

#include "base/current.h"
#include "base/signal.h"
#include "profile/base_equipment.h"
#include "profile/base_set.h"
#include "profile/character_properties.h"
#include "profile/player_set.h"

#include <cstdint>
#include <functional>

namespace profile {

/// The knight's own outfit: what he wears, which is saved, and what he tries on in an equipment screen. Some challenges
/// dress him in another outfit, which is not kept here.
class CharacterEquipInfo {
public:
    explicit CharacterEquipInfo(const BaseSet& equipment);

    static CharacterEquipInfo& CURRENT_EQUIP_INFO() { return base::Current<CharacterEquipInfo>::get("The knight's outfit is not known yet."); }

    /// The abilities and immunities that the pieces give their wearer, as bits.
    static std::uint32_t getEffectCode(const BaseSet& set);

    const BaseSet& currentEquipment() const { return current_; }
    const BaseSet& newEquipment() const { return new_; }
    /// These two references stay valid and follow every change.
    const CharacterProperties& curProperties() const { return curProperties_; }
    const CharacterProperties& newProperties() const { return newProperties_; }

    std::uint32_t curEffectCode() const { return getEffectCode(current_); }
    std::uint32_t newEffectCode() const { return getEffectCode(new_); }
    /// Whether the pieces form a complete set.
    bool isCurSameSet() const { return PlayerSet::isSameSet(current_); }
    bool isNewSameSet() const { return PlayerSet::isSameSet(new_); }

    void setCurrentEquipment(const BaseSet& equipment);
    void setNewEquipment(const BaseSet& equipment);
    /// Tries on one piece with what is worn now.
    void setOneNewEquipment(const BaseEquipment& item);

    /// Replaces the current equipment by the new one, and saves it. This does not dress the knight of a running level.
    void apply();
    void cancel();

    /// Dresses the knight in what was tried on, and saves it. Returns false if it is too heavy: during a level he then keeps
    /// his old outfit, but outside a level the heavy one is saved all the same.
    bool setEquipmentToPlayer();

    /// Connects the knight of a running level, for as long as he keeps the connection. `wear` makes him put on an outfit
    /// and returns false if he can't.
    base::Connection setPlayer(std::function<bool(const BaseSet&)> wear);

private:
    BaseSet current_;
    BaseSet new_;
    CharacterProperties curProperties_;
    CharacterProperties newProperties_;
    std::function<bool(const BaseSet&)> wear_;
    std::weak_ptr<bool> playerLives_; ///< expires when the knight drops the connection
    base::Current<CharacterEquipInfo> asked_ { *this, "The knight's outfit is kept in one place." };
};

} // namespace profile
