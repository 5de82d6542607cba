/*
 * Turns touches on a display node into key events of a `KeyRecorder`. `connect` subscribes to the
 * node's touches and to its removal from the stage. `touchHandler` then picks one touch from an
 * event and hands it to the handler for its phase, which a subclass can override. The begin and
 * end handlers here send the key.
 */
#include "keys/touch_controller.h"

#include "display/stage.h"
#include "keys/key_recorder.h"

namespace keys {

using display::TouchPhase;

TouchController::TouchController(
    display::Node& displayObject, KeyRecorder& recorder, std::uint32_t keycode, Hold hold, InitConnect initConnect)
    : BaseController(recorder, initConnect)
    , displayObject_(&displayObject)
    , keycode_(keycode)
    , hold_(hold)
{
}

bool TouchController::connect()
{
    if (!BaseController::connect())
        return false;
    // Without a node there is nothing to subscribe to, but the base class is connected, so the
    // result is still true.
    if (!displayObject_)
        return true;
    touched_ = displayObject_->touched.connect([this](const display::TouchEvent& event) { touchHandler(event); });
    removed_ = displayObject_->removedFromStage.connect([this] { // a removed node is not told when the finger is lifted
        const display::TouchEvent touches(display::Stage::current().touches());
        for (const display::Touch& touch : touches.touches()) {
            const bool isHeld = touch.phase != TouchPhase::hover && touch.phase != TouchPhase::ended;
            if (isHeld && touch.target && touch.target->isInside(*displayObject_))
                return touchEndedHandler(touch);
        }
    });
    if (display::Stage* stage = displayObject_->stage()) {
        stage->takeUpTouches(*displayObject_);
        const display::TouchEvent touches(stage->touches());
        // A finger that is already down is reported as `stationary`, not `began`, so the begin
        // handler is called directly.
        if (const display::Touch* touch = touches.touchOn(*displayObject_, TouchPhase::stationary))
            touchBeginHandler(*touch);
    }
    return true;
}

bool TouchController::disconnect()
{
    touched_.disconnect();
    removed_.disconnect();
    return BaseController::disconnect();
}

void TouchController::touchHandler(const display::TouchEvent& event)
{
    const bool canHold = hold_ == Hold::yes;
    const display::Touch* touch = nullptr;
    int numFingers = 0;
    for (const display::Touch& other : event.touches()) {
        if (!other.target || !other.target->isInside(*displayObject_))
            continue;
        const bool isFinger = other.phase != TouchPhase::hover;
        numFingers += isFinger;
        // The first touch on the node is taken, and a later one replaces it if it was only
        // hovering. With `Hold::yes` a finger that begins, moves or ends also wins over the
        // earlier choice. If finger A rests and finger B begins, `Hold::yes` picks B, while
        // `Hold::no` stays with A and B has no effect.
        if (!touch || touch->phase == TouchPhase::hover || (canHold && isFinger && other.phase != TouchPhase::stationary))
            touch = &other;
    }
    if (!touch)
        return;
    if (canHold && numFingers > 1) {
        if (touch->phase == TouchPhase::ended)
            return; // another finger still holds it
        if (touch->phase == TouchPhase::began)
            recorder().keyUp(keycode_); // otherwise the new touch would not press the key again
    }
    switch (touch->phase) {
    case TouchPhase::hover:
        return touchHoverHandler(*touch);
    case TouchPhase::began:
        return touchBeginHandler(*touch);
    case TouchPhase::stationary:
        return touchStationaryHandler(*touch);
    case TouchPhase::moved:
        return touchMovedHandler(*touch);
    case TouchPhase::ended:
        return touchEndedHandler(*touch);
    }
}

void TouchController::touchBeginHandler(const display::Touch&)
{
    if (hold_ == Hold::yes)
        recorder().keyDown(keycode_, KeyRecorder::Device::screen);
    else
        recorder().keyUp(keycode_);
}

void TouchController::touchEndedHandler(const display::Touch&)
{
    // With `Hold::no` the release was already sent when the touch began, so nothing is left to do.
    if (hold_ == Hold::yes)
        recorder().keyUp(keycode_);
}

} // namespace keys
