#pragma once

#include "base/range.h"
#include "ui/base_component.h"
#include "widgets/image_loader.h"

#include <limits>
#include <optional>
#include <vector>

namespace ui {

/// The settings of a star rating. Pictures that are left out are taken from the theme.
struct StarsSetting {
    // By default the rating is as large as its picture. If only its width or height is set, the other is scaled with it.
    double width = std::numeric_limits<double>::quiet_NaN();
    double height = std::numeric_limits<double>::quiet_NaN();
    std::optional<double> value = {}; // by default half of all stars
    double measurementUnit = 0.5;
    std::vector<double> proportions = {};
    std::shared_ptr<const display::Texture> fore = {};
    std::shared_ptr<const display::Texture> back = {};
};

/// A rating with stars. Up to the value, a picture of full stars covers a picture of empty ones. The value is always a
/// multiple of `measurementUnit`, for example of half a star.
class ScaleBar : public BaseSheet {
public:
    /// `proportions` are the relative widths of the units in the picture. Without a picture, the bar is invisible but
    /// still has a value.
    ScaleBar(double value, double measurementUnit, const std::vector<double>& proportions, std::shared_ptr<const display::Texture> fore,
        std::shared_ptr<const display::Texture> back = {});

    static std::shared_ptr<ScaleBar> create3StarsBar(StarsSetting setting);
    static std::shared_ptr<ScaleBar> create5StarsBar(StarsSetting setting);

    const base::Scale& measurementScale() const { return scale_; }
    double value() const { return scale_.value(); }
    void setValue(double value) { scale_.setValue(value); }
    /// The rating from 0 to 1.
    double ratio() const { return scale_.ratio(); }
    void setRatio(double value) { scale_.setRatio(value); }
    /// The number of whole units.
    int step() const { return scale_.step(); }
    void setStep(int value) { scale_.setStep(value); }
    double maximum() const { return scale_.maximum(); }
    double measurementUnit() const { return scale_.measurementUnit(); }

    /// Whether the player can choose the value.
    bool hasInteraction() const { return hasInteraction_; }
    void setInteraction(bool value);
    base::Signal<> changed;

    const display::Access* findAccess(display::Property property) const override;

protected:
    void refresh() override;
    void onTouch(display::TouchEvent& event) override;

private:
    /// Where the stars are drawn: fitted into the bar and centred.
    base::Rectangle picture() const;
    void clipForeground();

    base::Scale scale_;
    std::vector<double> boundaries_ { 0 }; ///< at index n: the share of the width that n units cover
    std::shared_ptr<widgets::ImageLoader> fore_;
    bool hasInteraction_ = false;
};

} // namespace ui
