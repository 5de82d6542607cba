#include "scripts/touch_controls.h"

#include "display/node_number.h"
#include "display/stage.h"
#include "level/script.h"
#include "machine/game_pads.h"
#include "machine/keyboard.h"
#include "scripts/vantor_joystick_controller.h"
#include "ui/base_joystick.h"
#include "ui/default_theme.h"
#include "ui/kit_image.h"

namespace scripts {

namespace {

    /// A control for thumbs. A touch a little beside it also counts, since players don't look there.
    class Grip : public ui::KitImage {
    public:
        using KitImage::KitImage;
        Node* hitTest(base::Point point) override
        {
            constexpr double MARGIN = 0.28; // a share of the control's size; the margins of the buttons meet halfway
            const double x = MARGIN * canvasWidth(), y = MARGIN * canvasHeight();
            return base::Rectangle { -x, -y, canvasWidth() + 2 * x, canvasHeight() + 2 * y }.contains(point) ? this : nullptr;
        }
    };

    std::shared_ptr<display::Image> translucent(const char* name, double alpha = 0.3)
    {
        const auto image = std::make_shared<Grip>(ui::DefaultTheme::current().texture(name));
        image->setAlpha(alpha);
        return image;
    }

} // namespace

TouchControls::TouchControls(
    level::Script& script, keys::InterfacePlane& plane, keys::KeyRecorder& recorder, const rules::KeyBindings& bindings)
{
    using Joystick = VantorJoystickController;
    constexpr double MAX_DRAG = 50;
    const auto joystick
        = std::make_shared<ui::BaseJoystick>(translucent("joystick/stick top"), translucent("joystick/stick", 0), translucent("joystick/panel"));
    auto& controller = script.create<Joystick>(*joystick, MAX_DRAG, recorder,
        Joystick::Keys { .left = bindings.left, .right = bindings.right, .down = bindings.down }, Joystick::InitConnect::no);
    plane.addGameCustomController(joystick, controller, { "joystick" });
    constexpr auto HOLD = keys::TouchController::Hold::yes;
    display::Image& jump
        = plane.addGameTouchButton(translucent("buttonA"), bindings.jump, { "buttonA" }, layout::Insets { 0, 25, 30, 5 }, HOLD);
    display::Image& attack
        = plane.addGameTouchButton(translucent("buttonB"), bindings.attack, { "buttonB" }, layout::Insets { 10, 25, 20, 5 }, HOLD);
    controls_ = { { joystick.get(), 1 }, { &jump, jump.alpha() }, { &attack, attack.alpha() } };

    inputs_.push_back(machine::keyboard().keyDown.connect([this](std::uint32_t) { fade(0); }));
    inputs_.push_back(machine::gamePads().change.connect([this](const machine::GamePadChange& change) {
        if (change.isClearMove())
            fade(0);
    }));
    // The controls fade out at once if the player last used a pad. If he last used keys, they do so only if they had also
    // faded out in the previous level.
    using Device = keys::KeyRecorder::Device;
    const Device device = keys::KeyRecorder::lastDevice;
    if (device == Device::pad || (device == Device::keyboard && wereFaint_))
        fade(0);
}

void TouchControls::fade(double share)
{
    if (std::exchange(share_, share) == share)
        return;
    wereFaint_ = share < 1;
    fading_.clear();
    for (const auto& [node, alpha] : controls_)
        fading_.add(0, { .duration = 0.4, .changes = { { display::number(*node, display::Property::alpha), alpha * share } } });
    if (share < 1)
        touches_ = display::Stage::current().touched.connect([this](const display::TouchEvent& event) {
            if (event.touchOn(display::Stage::current(), display::TouchPhase::began))
                fade(1);
        });
}

} // namespace scripts
