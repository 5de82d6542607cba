#pragma once

#include <string_view>

namespace profile {

// The kinds of enemies and characters. The names of enemies are also the types of their objects in the level maps, except
// for ENEMY_ENTRYKNIGHT, which no map uses.

inline constexpr std::string_view ENEMY_SOLDIER = "soldier";
inline constexpr std::string_view ENEMY_RANGER = "ranger";
inline constexpr std::string_view ENEMY_ENTRYKNIGHT = "entry_knight";
inline constexpr std::string_view ENEMY_KNIGHT = "knight";
inline constexpr std::string_view ENEMY_WORKER = "worker";
inline constexpr std::string_view ENEMY_DEFENDER_1 = "defender_1";
inline constexpr std::string_view ENEMY_DEFENDER_2 = "defender_2";
inline constexpr std::string_view ENEMY_WIZARD = "wizard";
inline constexpr std::string_view ENEMY_BOMB_THROWER = "bomb_thrower";
inline constexpr std::string_view ENEMY_POISON_THROWER = "poison_thrower";
inline constexpr std::string_view ENEMY_NINJA = "ninja";
inline constexpr std::string_view ENEMY_GHOST = "ghost";
inline constexpr std::string_view ENEMY_GHOST_KING = "ghost_king";
inline constexpr std::string_view ENEMY_DEATH = "death";
inline constexpr std::string_view NPC_MERCHANT = "merchant";
inline constexpr std::string_view NPC_HEALER = "healer";
inline constexpr std::string_view NPC_MENU_KING = "menu king";
inline constexpr std::string_view NPC_MENU_SOLDIER_A = "menu soldier a";
inline constexpr std::string_view NPC_MENU_SOLDIER_B = "menu soldier b";
inline constexpr std::string_view NPC_MENU_WITCH = "witch";

} // namespace profile
