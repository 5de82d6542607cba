#pragma once

#include "widgets/image_loader.h"

#include <functional>
#include <variant>

namespace ui {

/// An icon that keeps its place at a control beside it, whatever size that gets. Its style name may say which place. It
/// lets touches through.
class StickyIcon : public widgets::ImageLoader {
public:
    /// Parts of the control's width and height.
    struct Ratio {
        double x;
        double y;
    };
    /// Distances from the control's edges. The left one counts before the right one, the top one before the bottom one.
    struct Border {
        double left = 0;
        double right = 0;
        double top = 0;
        double bottom = 0;
    };
    using Offset = std::variant<Ratio, Border>;

    StickyIcon(std::shared_ptr<const display::Texture> texture, widgets::Control& stickyTo, Offset offset = Ratio {});

    std::type_index styleClass() const override { return typeid(StickyIcon); }

    void setOffset(Offset value);
    /// Added to the control's own place.
    void setAdditionalOffset(double x, double y);
    /// Takes its place again, as after the control was moved.
    void stick();
    /// Called each time after it has taken its place.
    std::function<void(StickyIcon&)> validateFunc;

protected:
    void refresh() override;
    void onAddedToStage() override;

private:
    base::Link<widgets::Control> control_;
    Offset offset_;
    base::Point additionalOffset_;
    base::Connection resized_;
};

} // namespace ui
