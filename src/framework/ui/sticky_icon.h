#pragma once

#include "ui/kit_image.h"
#include "widgets/control.h"

#include <functional>
#include <variant>

namespace ui {

/// An icon that keeps its place at a control, even if the control is resized. Its style name can define this place. The
/// icon lets touches through.
class StickyIcon : public KitImage {
public:
    /// Style names for icons at buttons and at rows of lists. No theme defines places for them yet.
    static constexpr const char* STICK_TO_BUTTON = "quarn-stick-to-button";
    static constexpr const char* STICK_TO_ITEM_RENDERER = "quarn-stick-to-item-renderer";

    /// An offset as a share of the control's width and height.
    struct Ratio {
        double x;
        double y;
    };
    /// An offset as distances from the control's edges. `left` takes precedence over `right`, and `top` over `bottom`.
    struct Border {
        double left = 0;
        double right = 0;
        double top = 0;
        double bottom = 0;
    };
    using Offset = std::variant<Ratio, Border>;
    /// Called after `validate`, and after the control was resized. The function may change the offsets.
    using ValidateFunc = std::function<void(StickyIcon&)>;

    StickyIcon(std::shared_ptr<const display::Texture> texture, widgets::Control& stickyTo, ValidateFunc validateFunc = {});

    std::type_index styleClass() const override { return typeid(StickyIcon); }

    /// Sets the place at the control. By default this is the top left corner.
    void setOffset(Offset value);
    /// Sets a distance that is added to the icon's place.
    void setAdditionalOffset(double x, double y);
    /// Places the icon again. Call this after the control was moved.
    void validate() override;

private:
    void place();
    void move();

    base::Link<widgets::Control> control_;
    ValidateFunc validateFunc_;
    Offset offset_ = Ratio {};
    base::Point additionalOffset_;
    base::Connection resized_;
};

} // namespace ui
