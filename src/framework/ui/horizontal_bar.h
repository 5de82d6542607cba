#pragma once

#include "values/binders.h"
#include "widgets/align.h"
#include "widgets/control.h"

namespace ui {

/// A gauge made of layers. From bottom to top: the background, the maximum, the ceiling, the delayed value and the value.
/// The ceiling is the highest value that can be reached now. The delayed value can follow the value slowly. The
/// ceiling and both values are drawn to scale: half the maximum fills half the bar.
class HorizontalBar : public widgets::Control, public values::IVisualNumeric {
public:
    using Layer = std::shared_ptr<display::Node>;

    /// The background has the size of the bar. The other layers fill the area inside the padding.
    HorizontalBar(double width, double height, Layer mainBar, Layer background = {}, const widgets::Padding& barPadding = {});

    // These set a layer; null removes it.
    void setMainDelayBar(Layer value) { setLayer(*delayBar_, std::move(value)); }
    void setCeilingBar(Layer value) { setLayer(*ceilingBar_, std::move(value)); }
    void setMaximumBar(Layer value) { setLayer(*maximumBar_, std::move(value)); }

    double value() const override { return value_; }
    void setValue(double value) override { change(value_, value); }
    double delayValue() const override { return delayValue_; }
    void setDelayValue(double value) override { setNumber(delayValue_, value, *delayBar_); }
    /// The greatest value. With 0 or less, only the background and the maximum layer are shown.
    double maximum() const override { return maximum_; }
    void setMaximum(double value) override { change(maximum_, value); }
    double ceiling() const override { return ceiling_; }
    void setCeiling(double value) override { setNumber(ceiling_, value, *ceilingBar_); }

    /// The length of a layer that shows this value.
    double getPositionXAt(double value) const;

    /// Mirrors the background, and the position of the other layers within it.
    void setBackgroundInvert(bool value = true);
    /// Lets the layers fill from the right.
    void setForegroundInvert(bool value = true);

    struct Colors {
        std::uint32_t bar = 0xFF0000; ///< if it is black, there is no delay layer
        double ceilingAlpha = 0.75; ///< for the black layer that shows the ceiling
        double maximumAlpha = 0.35;
    };
    static std::shared_ptr<HorizontalBar> createQuadBar(
        double width, double height, const widgets::Padding& barPadding, std::uint32_t backgroundColor, const Colors& colors);
    static std::shared_ptr<HorizontalBar> createQuadBar(double width, double height, const widgets::Padding& barPadding = {})
    {
        return createQuadBar(width, height, barPadding, 0x0000FF, Colors());
    }
    static std::shared_ptr<HorizontalBar> createSimpleBar(
        double width, double height, Layer background, const widgets::Padding& barPadding, const Colors& colors);

    struct Layers {
        Layer main;
        Layer background = {};
        Layer ceiling = {};
        Layer maximum = {};
    };
    /// Makes a bar from these layers and a delay layer in a darker shade of `delayBarColor`. With 0 there is no delay
    /// layer.
    static std::shared_ptr<HorizontalBar> createSophisticatedBar(
        double width, double height, Layers layers, const widgets::Padding& barPadding = {}, std::uint32_t delayBarColor = 0);
    /// Makes a bar that darkens what lies below, as far as the value reaches.
    static std::shared_ptr<HorizontalBar> createCooldownOverlay(
        double width, double height, std::uint32_t barColor = 0, double alpha = 0.5, const widgets::Padding& barPadding = {});
    /// Makes a bar that repeats one picture, for example to show lives.
    static std::shared_ptr<HorizontalBar> createDiscreteBar(const std::shared_ptr<const display::Texture>& tiledTexture, int repeat,
        Layer background = {}, const widgets::Padding& barPadding = {});

protected:
    void refresh() override;

private:
    void setLayer(display::Container& holder, Layer value);
    /// Sets a number. The bar is only redrawn if the number has a layer.
    void setNumber(double& number, double value, const display::Container& holder);
    void placeForeground();

    base::Rectangle barBounds_;
    Layer background_;
    std::shared_ptr<display::Container> foreground_;
    std::shared_ptr<display::Container> maximumBar_;
    std::shared_ptr<display::Container> ceilingBar_;
    std::shared_ptr<display::Container> delayBar_;
    std::shared_ptr<display::Container> mainBar_;
    bool isBackgroundInverted_ = false;
    bool isForegroundInverted_ = false;
    double value_ = 100;
    double delayValue_ = 100;
    double maximum_ = 100;
    double ceiling_ = 100;
};

} // namespace ui
