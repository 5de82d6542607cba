#pragma once

#include "keys/base_controller.h"
#include "keys/touch_controller.h"
#include "layout/gui_designer.h"
#include "level/base_game_screen.h"
#include "space/plane.h"
#include "widgets/button.h"

#include <optional>

namespace level {
class Script;
}

namespace keys {

class KeyboardController;

/// The plane over the picture of a level: counters, buttons, and controls that act as keys. They stand in the named cells of
/// a `layout::GUIDesigner`, and the camera never moves them.
class InterfacePlane : public space::BasePlane {
public:
    using Cells = layout::AreaNames;
    using Insets = std::optional<layout::Insets>;
    using Touch = level::BaseGameScreen::Touch;

    /// The script owns and updates the controllers that the plane makes.
    InterfacePlane(layout::GUIDesigner designer, level::Script& script, KeyRecorder& recorder, double scale = 1,
        BaseController::InitConnect initConnect = BaseController::InitConnect::yes);

    const layout::GUIDesigner& designer() const { return designer_; }

    /// Adds something that fills the cells. Its place and size are rounded down to whole units.
    template <class Node>
    Node& addGUIChild(std::shared_ptr<Node> object, const Cells& cells, const Insets& insets = {}, Touch touch = Touch::off)
    {
        Node& added = add(std::move(object), touch);
        designer_.place(added, cells, insets);
        return added;
    }
    /// Adds something to the right of a cell: its top left corner lies at the cell's top right corner. It keeps its size.
    template <class Node>
    Node& addGUIChildWithPoint(std::shared_ptr<Node> object, const std::string& cell, const Insets& insets = {}, Touch touch = Touch::off)
    {
        const base::Point corner = designer_.getPoint({ cell }, base::Border::TOP_RIGHT, insets);
        Node& added = add(std::move(object), touch);
        added.setPosition(corner);
        return added;
    }
    /// Adds something that fills the cells, if any are named.
    template <class Node>
    Node& addGUIChildWithResize(
        std::shared_ptr<Node> object, const Cells& cells = {}, const Insets& insets = {}, Touch touch = Touch::off)
    {
        return cells.empty() ? add(std::move(object), touch) : addGUIChild(std::move(object), cells, insets, touch);
    }
    /// Adds something that sticks to an edge, a corner or the middle of the cells, if any are named. It keeps its size.
    template <class Node>
    Node& addGUIChildWithAlign(std::shared_ptr<Node> object, const Cells& cells = {}, std::uint32_t alignment = base::Border::TOP_LEFT,
        const Insets& insets = {}, Touch touch = Touch::off)
    {
        Node& added = add(std::move(object), touch);
        align(added, cells, alignment, insets);
        return added;
    }

    /// Adds something touchable that fills the cells. The script updates its controller.
    template <class Node>
    Node& addGameCustomController(std::shared_ptr<Node> object, BaseController& controller, const Cells& cells, const Insets& insets = {})
    {
        registerController(controller);
        return addGUIChild(std::move(object), cells, insets, Touch::on);
    }
    /// Adds a button that acts as a key. See `ButtonController`.
    widgets::Button& addGameButton(
        std::shared_ptr<widgets::Button> button, std::uint32_t keycode, const Cells& cells, const Insets& insets = {});
    /// Adds something that acts as a key when it is touched. `TouchController::Hold` tells how.
    template <class Node>
    Node& addGameTouchButton(std::shared_ptr<Node> object, std::uint32_t keycode, const Cells& cells, const Insets& insets = {},
        TouchController::Hold hold = TouchController::Hold::no)
    {
        BaseController& controller = createTouchController(*object, keycode, hold);
        return addGameCustomController(std::move(object), controller, cells, insets);
    }
    /// Lets the recorder hear the whole keyboard.
    void addKeyboard();

private:
    template <class Node>
    Node& add(std::shared_ptr<Node> object, Touch touch)
    {
        object->setTouchable(touch == Touch::on);
        return addChild(std::move(object));
    }
    void align(display::Node& object, const Cells& cells, std::uint32_t alignment, const Insets& insets) const;
    BaseController& createTouchController(display::Node& object, std::uint32_t keycode, TouchController::Hold hold);
    void registerController(BaseController& controller);

    layout::GUIDesigner designer_;
    level::Script& script_;
    KeyRecorder& recorder_;
    BaseController::InitConnect initConnect_;
};

} // namespace keys
