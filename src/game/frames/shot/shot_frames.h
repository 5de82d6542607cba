#pragma once

#include "frames/single_layer_frame.h"
#include "space/collider.h"

#include <memory>
#include <string_view>

namespace frames {

/// What flies or burns on the ground.
class BaseShotFrame : public SingleLayerFrame {
public:
    /// Where it hurts.
    const std::shared_ptr<space::RectCollider>& collider() const { return collider_; }

protected:
    BaseShotFrame(std::uint32_t teamCode, std::string_view colliderName, int lifeCycle = -1);

private:
    std::shared_ptr<space::RectCollider> collider_;
};

class BombFrame : public BaseShotFrame {
public:
    explicit BombFrame(std::uint32_t teamCode);
    /// Where it lands.
    const std::shared_ptr<space::RectCollider>& groundCollider() const { return groundCollider_; }

    void animBomb1();
    /// Red: it is about to explode.
    void animBomb2();

private:
    std::shared_ptr<space::RectCollider> groundCollider_;
};

/// Harmless until it breaks.
class PoisonPortionFrame : public SingleLayerFrame {
public:
    explicit PoisonPortionFrame(std::uint32_t teamCode);
    const std::shared_ptr<space::RectCollider>& groundCollider() const { return groundCollider_; }

    void animPoison1();

private:
    std::shared_ptr<space::RectCollider> groundCollider_;
};

class AcidFrame : public BaseShotFrame {
public:
    explicit AcidFrame(std::uint32_t teamCode);
    void animAcid1();
};

class FireBulletFrame : public BaseShotFrame {
public:
    explicit FireBulletFrame(std::uint32_t teamCode);
    void animFireBullet();
};

class FireFrame : public BaseShotFrame {
public:
    explicit FireFrame(std::uint32_t teamCode);
    /// Burns for one step.
    void animFire2();
};

class IceFrame : public BaseShotFrame {
public:
    explicit IceFrame(std::uint32_t teamCode);
    void animIce0();
    /// Freezes for one step.
    void animIce1();
    void animIce2();
};

class PickaxeFrame : public BaseShotFrame {
public:
    explicit PickaxeFrame(std::uint32_t teamCode);
    /// Held, and harmless until it spins.
    void animPickaxe0();
    void animPickaxe1();
    void animPickaxe2();
    void animPickaxe3();
    void animPickaxeEnd();
};

class ScreamFrame : public BaseShotFrame {
public:
    explicit ScreamFrame(std::uint32_t teamCode);
    /// Steps 0 to 4. At step 2 it hurts.
    void animScream(int step);
};

} // namespace frames
