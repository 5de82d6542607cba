#pragma once

#include "frames/single_layer_frame.h"
#include "space/collider.h"

#include <memory>
#include <string_view>

namespace frames {

/// What flies or burns on the ground.
class BaseShotFrame : public SingleLayerFrame {
public:
    /// Where it hurts; none for what is harmless by itself.
    const std::shared_ptr<space::RectCollider>& collider() const { return collider_; }

protected:
    /// Without a name it has no collider.
    BaseShotFrame(std::string_view colliderName, std::uint32_t teamCode, const Placement& start, int lifeCycle = -1);

private:
    std::shared_ptr<space::RectCollider> collider_;
};

/// What lands.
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
    /// Red: it is about to explode.
    void animBomb2();
};

/// Harmless until it breaks.
class PoisonPortionFrame : public GroundShotFrame {
public:
    explicit PoisonPortionFrame(std::uint32_t teamCode, const Placement& start = {});

    void animPoison1();
    /// What is left of it looks the same.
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
    /// Burns for one step.
    void animFire2();
};

class IceFrame : public BaseShotFrame {
public:
    explicit IceFrame(std::uint32_t teamCode, const Placement& start = {});
    void animIce0();
    /// Freezes for one step.
    void animIce1();
    void animIce2();
};

class PickaxeFrame : public BaseShotFrame {
public:
    explicit PickaxeFrame(std::uint32_t teamCode, const Placement& start = {});
    /// Held, and harmless until it spins.
    void animPickaxe0();
    void animPickaxe1();
    void animPickaxe2();
    void animPickaxe3();
    void animPickaxeEnd();
};

class ScreamFrame : public BaseShotFrame {
public:
    explicit ScreamFrame(std::uint32_t teamCode, const Placement& start = {});
    /// Steps 0 to 4. At step 2 it hurts.
    void animScream(int step);
};

} // namespace frames
