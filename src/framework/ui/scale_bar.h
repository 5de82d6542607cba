#pragma once

#include "base/range.h"
#include "display/image.h"
#include "widgets/control.h"

#include <vector>

namespace ui {

/// A rating: a picture of full stars over one of empty stars, shown up to its value in whole units.
class ScaleBar : public widgets::Control {
public:
    /// The weights tell how wide each unit is in the picture.
    ScaleBar(double value, double measurementUnit, const std::vector<double>& proportions, std::shared_ptr<const display::Texture> fore,
        std::shared_ptr<const display::Texture> back);

    /// Stars of the current theme.
    static std::shared_ptr<ScaleBar> create3StarsBar(double value = 1.5);
    static std::shared_ptr<ScaleBar> create5StarsBar(double value = 2.5, double measurementUnit = 0.5);

    double value() const { return scale_.value(); }
    void setValue(double value) { scale_.setValue(value); }
    /// From 0 to 1.
    double ratio() const { return scale_.ratio(); }
    void setRatio(double value) { scale_.setRatio(value); }
    double maximum() const { return scale_.maximum(); }
    double measurementUnit() const { return scale_.measurementUnit(); }

    /// Lets the player choose the value.
    void setInteraction(bool value);
    base::Signal<> changed;

    const display::Access* findAccess(display::Property property) const override;

protected:
    void refresh() override;
    void onTouch(display::TouchEvent& event) override;

private:
    void clipForeground();

    base::Scale scale_;
    std::vector<double> boundaries_ { 0 }; ///< from 0 to 1
    std::shared_ptr<display::Image> fore_;
    std::shared_ptr<display::Image> back_;
    bool hasInteraction_ = false;
};

} // namespace ui
