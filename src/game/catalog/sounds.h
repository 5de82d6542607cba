#pragma once

namespace catalog {

// The sounds and the music, by their names in the sound manager.

inline constexpr const char* SFX_Attack = "Attack";
inline constexpr const char* SFX_Defence = "Defence";
inline constexpr const char* SFX_EnemyDie = "EnemyDie";
inline constexpr const char* SFX_Explosion = "Explosion";
inline constexpr const char* SFX_Gain = "Gain";
inline constexpr const char* SFX_Jump = "Jump";
inline constexpr const char* SFX_PlayerDie = "PlayerDie";
inline constexpr const char* SFX_Run = "Run";
inline constexpr const char* SFX_StarGain = "StarGain";
inline constexpr const char* SFX_Ghost = "Ghost";
inline constexpr const char* SFX_HitEnemy = "HitEnemy";
inline constexpr const char* SFX_HitPlayer = "HitPlayer";
inline constexpr const char* SFX_Revive = "Revive";
inline constexpr const char* SFX_Sliding = "Slide";
inline constexpr const char* SFX_ReleaseGas = "ReleaseGas";
inline constexpr const char* SFX_BreakGlass = "BreakGlass";
inline constexpr const char* SFX_RuinCore = "RuinCore";
inline constexpr const char* SFX_DestroyCore = "DestroyCore";
inline constexpr const char* SFX_TreasureLock = "TreasureLock";
inline constexpr const char* SFX_TreasureUnlock = "TreasureUnlock";
inline constexpr const char* SFX_Cashier = "Cashier";
inline constexpr const char* SFX_Countdown = "Countdown";
inline constexpr const char* SFX_CountdownEnd = "Countdown End";
inline constexpr const char* SFX_Win = "Win";
inline constexpr const char* SFX_Loss = "Loss";
inline constexpr const char* SFX_DestroyRock = "DestroyRock";
inline constexpr const char* SFX_cow_mooingA = "cow_mooingA";
inline constexpr const char* SFX_cow_mooingB = "cow_mooingB";
inline constexpr const char* SFX_cow_one_step = "cow_one_step";
inline constexpr const char* SFX_cow_step = "cow_step";
inline constexpr const char* SFX_spider_step = "spider_step";
inline constexpr const char* SFX_longgruntA = "longgruntA";
inline constexpr const char* SFX_longgruntB = "longgruntB";
inline constexpr const char* SFX_snarlA = "snarlA";
inline constexpr const char* SFX_snarlB = "snarlB";
inline constexpr const char* SFX_snarlB2 = "snarlB2";
inline constexpr const char* SFX_snarlC = "snarlC";
inline constexpr const char* SFX_snarlD = "snarlD";
inline constexpr const char* SFX_carnivorous_spider = "carnivorous_spider";
inline constexpr const char* SFX_spider_bite_and_suck = "spider_bite_and_suck";
inline constexpr const char* SFX_spider_tarantula_hiss = "spider_tarantula_hiss";
inline constexpr const char* SFX_HideWeapon = "HideWeapon";
inline constexpr const char* SFX_ShadowWeaponAtk = "ShadowWeaponAtk";
inline constexpr const char* SFX_Shot = "Shot";
inline constexpr const char* SFX_150950__varrowen__teleport_remake = "150950__varrowen__teleport_remake";
inline constexpr const char* SFX_horror_sliding_transition = "horror_sliding_transition";
inline constexpr const char* SFX_burning_fire = "burning_fire";
inline constexpr const char* SFX_poof_of_smoke = "poof_of_smoke";
inline constexpr const char* SFX_brenholt__creepy_stinger_laugh = "brenholt__creepy_stinger_laugh";
inline constexpr const char* MENU_BGM_1 = "DOUBLE_POLKA";
inline constexpr const char* BGM_1 = "RAINBOW_RUSH";
inline constexpr const char* BGM_BOSS_1 = "Highest_Motivation";

/// Plays an effect once. Without a sound manager nothing is heard.
void playSound(const char* name);

} // namespace catalog
