#pragma once

#include "frames/single_layer_frame.h"
#include "space/collider.h"

#include <memory>

namespace frames {

/// A picture with one collider, such as a creature that flies.
class CreatureFrame : public SingleLayerFrame {
public:
    const std::shared_ptr<space::RectCollider>& collider() const { return collider_; }

protected:
    CreatureFrame(const FrameParser& setting, std::uint32_t teamCode, std::string_view colliderName, const Placement& start);

private:
    std::shared_ptr<space::RectCollider> collider_;
};

/// A creature that bites while its damage collider is on.
class BitingFrame : public CreatureFrame {
public:
    const std::shared_ptr<space::RectCollider>& damageCollider() const { return damageCollider_; }

protected:
    BitingFrame(const FrameParser& setting, std::uint32_t teamCode, std::string_view colliderName, const Placement& start);

private:
    std::shared_ptr<space::RectCollider> damageCollider_;
};

class BatFrame : public CreatureFrame {
public:
    explicit BatFrame(std::uint32_t teamCode, const Placement& start = {})
        : BatFrame(teamCode, start, { "flying.psd/bat/fly1", "flying.psd/bat/fly2", "flying.psd/bat/close" })
    {
    }

    void animFly1() { setSprite(pictures_.fly1); }
    void animFly2() { setSprite(pictures_.fly2); }
    void animAttack1() { setSprite(pictures_.close); }
    void animAttack2() { setSprite(pictures_.fly1); }

protected:
    struct Pictures {
        catalog::Sprite fly1;
        catalog::Sprite fly2;
        catalog::Sprite close;
    };
    BatFrame(std::uint32_t teamCode, const Placement& start, const Pictures& pictures);

private:
    Pictures pictures_;
};

class PurpleBatFrame : public BatFrame {
public:
    explicit PurpleBatFrame(std::uint32_t teamCode, const Placement& start = {})
        : BatFrame(teamCode, start, { "flying.psd/purple bat/fly1", "flying.psd/purple bat/fly2", "flying.psd/purple bat/close" })
    {
    }
};

class HawkFrame : public BitingFrame {
public:
    explicit HawkFrame(std::uint32_t teamCode, const Placement& start = {});

    void animFly1();
    void animFly2();
    void animAttack();
};

class BeeFrame : public BitingFrame {
public:
    explicit BeeFrame(std::uint32_t teamCode, const Placement& start = {});

    void animFly1();
    void animFly2();
    void animAttack1();
    void animAttack2();
};

class ScarabFrame : public CreatureFrame {
public:
    explicit ScarabFrame(std::uint32_t teamCode, const Placement& start = {});

    void animIdle();
    /// Shows the scarab at its normal place. The next two functions shift it slightly to the left and to the right.
    void animFly1();
    void animFly2();
    void animFly4();
    /// Shows the scarab in red, before it explodes.
    void animAttack1();
    void animAttack2();
};

} // namespace frames
