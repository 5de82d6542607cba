#pragma once

#include "widgets/align.h"
#include "widgets/control.h"

#include <array>
#include <optional>

namespace widgets {

/// A bubble beside a node, its origin, with an arrow that points at this node. It follows the origin at every frame, within
/// the edges of the stage.
class Callout : public Control {
public:
    /// The side of its origin on which the callout stands.
    enum class Side {
        above,
        below,
        left,
        right
    };
    enum class CloseBy {
        touchOutside,
        owner
    };

    explicit Callout(std::shared_ptr<display::Node> content);

    std::type_index styleClass() const override { return typeid(Callout); }

    /// Makes a callout and shows it above everything except later pop-ups. It closes when its origin leaves the stage.
    static std::shared_ptr<Callout> show(
        std::shared_ptr<display::Node> content, display::Node& origin, Side side, CloseBy closeBy = CloseBy::touchOutside);
    void close();
    /// Closes all callouts that a touch outside would close. Call this when a player who uses keys moves the focus.
    static void closeUnowned();
    base::Signal<> closed;

    display::Node& content() { return *content_; }

    void setPadding(const Padding& value) { change(padding_, value); }
    void setBackgroundSkin(std::shared_ptr<display::Node> value);
    /// Sets the arrow for one side on which the callout can stand.
    void setArrowSkin(Side side, std::shared_ptr<display::Node> value) { arrows_[static_cast<std::size_t>(side)] = std::move(value); }
    void setArrowGap(double value) { change(arrowGap_, value); }
    /// The part of the origin at which the callout points, in the origin's own space. Without it, the callout points at the whole
    /// origin.
    void setTarget(const base::Rectangle& value) { target_ = value; }

    /// The room that the callout keeps free at the edges of the stage.
    void setStagePadding(double value) { change(stagePadding_, value); }
    /// The room that a callout above its origin keeps free at the upper edge of the stage. A high callout shrinks for this,
    /// but only as long as it can still be read.
    void setRoomAtTop(double value) { change(roomAtTop_, value); }

protected:
    void refresh() override;
    void onChildResized(Control&) override { invalidate(); }
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    void follow();

    std::shared_ptr<display::Node> content_;
    double stagePadding_ = 0;
    double roomAtTop_ = 0;
    std::shared_ptr<display::Node> backgroundSkin_;
    std::array<std::shared_ptr<display::Node>, 4> arrows_;
    std::shared_ptr<display::Node> arrow_;
    base::Link<display::Node> origin_;
    std::optional<base::Rectangle> target_;
    Side side_ = Side::above;
    CloseBy closeBy_ = CloseBy::owner;
    Padding padding_;
    double arrowGap_ = 0;
    base::Connection frame_;
    base::Connection touches_;
};

} // namespace widgets
