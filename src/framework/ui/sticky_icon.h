#pragma once

#include "ui/kit_image.h"
#include "widgets/control.h"

#include <functional>
#include <variant>

namespace ui {

/// An icon that keeps its place at a control beside it, whatever size that gets. Its style name may say which place. It
/// lets touches through.
class StickyIcon : public KitImage {
public:
    /// Style names for icons at buttons and at rows of lists; a theme says where they sit.
    static constexpr const char* STICK_TO_BUTTON = "quarn-stick-to-button";
    static constexpr const char* STICK_TO_ITEM_RENDERER = "quarn-stick-to-item-renderer";

    /// An offset in parts of the control's width and height.
    struct Ratio {
        double x;
        double y;
    };
    /// An offset as distances from the control's edges. The left one counts before the right one, the top one before the
    /// bottom one.
    struct Border {
        double left = 0;
        double right = 0;
        double top = 0;
        double bottom = 0;
    };
    using Offset = std::variant<Ratio, Border>;
    /// Called each time that the icon has taken its place at the control. It may change the offsets.
    using ValidateFunc = std::function<void(StickyIcon&)>;

    StickyIcon(std::shared_ptr<const display::Texture> texture, widgets::Control& stickyTo, ValidateFunc validateFunc = {});

    std::type_index styleClass() const override { return typeid(StickyIcon); }

    /// Sets the place at the control. Without one it sits at the corner.
    void setOffset(Offset value);
    /// Sets a distance that is added to the control's own place.
    void setAdditionalOffset(double x, double y);
    /// Takes its place again, as after the control was moved.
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
