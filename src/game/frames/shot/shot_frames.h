#pragma once

#include "frames/single_layer_frame.h"
#include "space/collider.h"

#include <memory>
#include <string_view>

namespace frames {

/// A shot that flies, or burns on the ground.
class BaseShotFrame : public SingleLayerFrame {
public:
    /// The collider with which the shot hits or is hit; null if it does neither.
    const std::shared_ptr<space::RectCollider>& collider() const { return collider_; }

protected:
    /// If the name is empty, the shot has no collider.
    BaseShotFrame(std::string_view colliderName, std::uint32_t teamCode, const Placement& start, int lifeCycle = -1);

private:
    std::shared_ptr<space::RectCollider> collider_;
};

/// A shot that lands on the ground.
class GroundShotFrame : public BaseShotFrame {
public:
    const std::shared_ptr<space::RectCollider>& groundCollider() const { return groundCollider_; }

protected:
    GroundShotFrame(std::string_view colliderName, std::uint32_t teamCode, const Placement& start);

private:
    std::shared_ptr<space::RectCollider> groundCollider_;
};

class BombFrame : public GroundShotFrame {
public:
    explicit BombFrame(std::uint32_t teamCode, const Placement& start = {});

    void animBomb1();
    /// Shows the bomb in red: it is about to explode.
    void animBomb2();
};

/// A flask of poison, harmless until it breaks.
class PoisonPortionFrame : public GroundShotFrame {
public:
    explicit PoisonPortionFrame(std::uint32_t teamCode, const Placement& start = {});

    void animPoison1();
    /// Does nothing: a broken flask looks the same.
    void animDestroy1() { }
};

class AcidFrame : public BaseShotFrame {
public:
    explicit AcidFrame(std::uint32_t teamCode, const Placement& start = {});
    void animAcid1();
};

class FireBulletFrame : public BaseShotFrame {
public:
    explicit FireBulletFrame(std::uint32_t teamCode, const Placement& start = {});
    void animFireBullet();
};

class FireFrame : public BaseShotFrame {
public:
    explicit FireFrame(std::uint32_t teamCode, const Placement& start = {});
    /// Shows the fire, which hurts for one step.
    void animFire2();
};

class IceFrame : public BaseShotFrame {
public:
    explicit IceFrame(std::uint32_t teamCode, const Placement& start = {});
    void animIce0();
    /// Shows the ice. Whoever touches it in this step freezes.
    void animIce1();
    void animIce2();
};

class PickaxeFrame : public BaseShotFrame {
public:
    explicit PickaxeFrame(std::uint32_t teamCode, const Placement& start = {});
    /// Shows the pickaxe in the hand. It is harmless until it spins.
    void animPickaxe0();
    void animPickaxe1();
    void animPickaxe2();
    void animPickaxe3();
    void animPickaxeEnd();
};

class ScreamFrame : public BaseShotFrame {
public:
    explicit ScreamFrame(std::uint32_t teamCode, const Placement& start = {});
    /// Shows one of the pictures 0 to 4. With picture 2 the scream can stun, for one step.
    void animScream(int step);
};

} // namespace frames
