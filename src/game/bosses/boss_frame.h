#pragma once

#include "bosses/keyframes.h"
#include "frames/multi_layer_frame.h"
#include "level/game_clip.h"
#include "rules/level.h"
#include "space/collider.h"
#include "tween/timeline.h"

#include <memory>
#include <string>

namespace space {
class BaseCoordination;
}

namespace bosses {

/// The look of a boss: layers that jump from keyframe to keyframe, and the colliders that all bosses have.
class BaseBossFrame : public frames::MultiLayerFrame {
public:
    /// The seconds that one frame of the animations lasts.
    static constexpr double FRAME_DURATION = 0.13;

    const std::shared_ptr<space::RectCollider>& bodyCollider() const { return bodyCollider_; }
    const std::shared_ptr<space::RectCollider>& groundCollider() const { return groundCollider_; }
    /// A collider for talking to the boss. Nothing uses it yet.
    const std::shared_ptr<space::RectCollider>& conversationCollider() const { return conversationCollider_; }

    /// Lets the clips of the frame play, or stops them.
    void setClipsPlaying(bool value);

    /// Cancels what earlier moves would still do, such as dropping more rocks.
    virtual void stopAttack() { }

protected:
    /// `sheet` is a name such as "bossCow". The clips play by the level's clock.
    BaseBossFrame(const std::string& sheet, rules::ILevel& level);

    void addLayers(std::initializer_list<const char*> names);

    /// Adds a clip that plays for ever, on top of the layers so far.
    level::GameClip& addClip(std::initializer_list<catalog::Sprite> sprites);

    /// Plays a move, and calls `onComplete` at its end. The first keyframe shows at once; `at` delays the rest by so many
    /// seconds. Pass the timeline of the boss's current state, so that the state lasts until the move ends.
    template <class BossFrame>
    void playLabel(const Label<BossFrame>& label, tween::Timeline& timeline, double at = 0, std::function<void()> onComplete = {})
    {
        const auto showKeyframe = [this](const Keyframe<BossFrame>& keyframe) {
            for (const LayerChange& change : keyframe.changes)
                apply(change);
            for (const auto hook : keyframe.hooks)
                (static_cast<BossFrame*>(this)->*hook)();
        };
        showKeyframe(label.keyframes.front());
        for (std::size_t i = 1; i < label.keyframes.size(); ++i) {
            const Keyframe<BossFrame>& keyframe = label.keyframes[i];
            timeline.call(at + keyframe.frame * FRAME_DURATION, [showKeyframe, &keyframe] { showKeyframe(keyframe); });
        }
        timeline.call(
            at + label.length * FRAME_DURATION, onComplete ? std::move(onComplete) : [] {});
    }

    /// Where in the level an anchor of the sheet is.
    base::Point placeOf(const char* anchor, const space::BaseCoordination& coordination) const;

private:
    void apply(const LayerChange& change);

    /// All pictures of the sheet. They are kept here so that they load with the level, not when the boss first shows them.
    std::vector<std::shared_ptr<const display::Texture>> pictures_;
    tween::Juggler& clock_;
    std::shared_ptr<space::RectCollider> bodyCollider_;
    std::shared_ptr<space::RectCollider> groundCollider_;
    std::shared_ptr<space::RectCollider> conversationCollider_;
    std::vector<std::shared_ptr<level::GameClip>> clips_;
};

} // namespace bosses
