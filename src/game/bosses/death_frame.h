#pragma once

#include "bosses/boss_frame.h"
#include "rules/level.h"

#include <functional>
#include <map>

namespace bosses {

/// A huge reaper who vanishes and appears again.
class BossDeathFrame : public BaseBossFrame {
public:
    /// `deathNow` is called when the defeat is shown.
    explicit BossDeathFrame(rules::ILevel& level, std::function<void()> deathNow = {});

    enum Move {
        Default,
        Disappear,
        Hidden,
        Appear,
        HideWeapon,
        WithoutWeapon,
        ShowWeapon,
        AtkShadowWeapon,
        HideShadowWeapon,
        WithoutShadowWeapon,
        ShowShadowWeapon,
        Defeat,
    };
    void play(Move move, tween::Timeline& timeline, double at = 0, std::function<void()> onComplete = {});

    /// Hurts a knight who stands where the boss vanishes. Despite its name, it stays off while the boss appears.
    const std::shared_ptr<space::RectCollider>& dmgWhenAppearCollider() const { return dmgWhenAppearCollider_; }
    const std::shared_ptr<space::RectCollider>& dmgWeaponCollider() const { return dmgWeaponCollider_; }

    void reset() override;

private:
    static const std::map<Move, Label<BossDeathFrame>>& labels();
    void hideClip();
    void showClip();
    void hideWeaponClip();
    void showWeaponClip();
    void soundPortal();
    void soundHideWeapon();
    void soundAtkWeapon();
    void activeAppearDmg1();
    void activeAppearDmg2();
    void activeShadowWeapon();
    void callDeathNow();

    rules::ILevel& level_;
    std::function<void()> deathNow_;
    std::shared_ptr<space::RectCollider> dmgWhenAppearCollider_;
    std::shared_ptr<space::RectCollider> dmgWeaponCollider_;
    display::TextureClip* shadowClip_;
    display::TextureClip* weaponClip_;
};

} // namespace bosses
