/*
 * Creates the controllers behind an interface plane's keys and puts them in the script's cycle.
 * Each one receives the plane's recorder and its initial connection setting, so buttons, touch
 * areas and keyboard report to the same `KeyRecorder`.
 */
#include "keys/interface_plane.h"

#include "keys/button_controller.h"
#include "keys/keyboard_controller.h"
#include "level/script.h"

namespace keys {

InterfacePlane::InterfacePlane(
    layout::GUIDesigner designer, level::Script& script, KeyRecorder& recorder, double scale, BaseController::InitConnect initConnect)
    : BasePlane(scale, 0, 0)
    , designer_(std::move(designer))
    , script_(script)
    , recorder_(recorder)
    , initConnect_(initConnect)
{
}

void InterfacePlane::align(display::Node& object, const Cells& cells, std::uint32_t alignment, const Insets& insets) const
{
    if (auto* control = dynamic_cast<widgets::Control*>(&object))
        control->validate(); // this computes its size
    // Without cells the object keeps its position, although its size has been computed.
    if (!cells.empty())
        designer_.align(object, cells, alignment, 0, insets);
}

widgets::Button& InterfacePlane::addGameButton(
    std::shared_ptr<widgets::Button> button, std::uint32_t keycode, const Cells& cells, const Insets& insets)
{
    // The controller takes `*button` here, before the next line moves the pointer away.
    auto& controller = script_.create<ButtonController>(*button, recorder_, keycode, initConnect_);
    return addGameCustomController(std::move(button), controller, cells, insets);
}

BaseController& InterfacePlane::createTouchController(display::Node& object, std::uint32_t keycode, TouchController::Hold hold)
{
    return script_.create<TouchController>(object, recorder_, keycode, hold, initConnect_);
}

void InterfacePlane::addKeyboard()
{
    // The keyboard has nothing to display, so its controller is registered without a child.
    registerController(script_.create<KeyboardController>(recorder_, initConnect_));
}

void InterfacePlane::registerController(BaseController& controller)
{
    script_.addCompleteCycle(controller);
}

} // namespace keys
