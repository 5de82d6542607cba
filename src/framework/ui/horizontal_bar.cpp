#include "ui/horizontal_bar.h"

#include <algorithm>

namespace ui {

namespace {

    std::uint32_t darkened(std::uint32_t color)
    {
        const auto channel = [&](int shift) { return static_cast<std::uint32_t>((color >> shift & 0xFF) * 0.6) << shift; };
        return channel(16) | channel(8) | channel(0);
    }

} // namespace

HorizontalBar::HorizontalBar(double width, double height, double padding, std::uint32_t frameColor, std::uint32_t barColor)
    : bar_(std::make_shared<display::Quad>(width - 2 * padding, height - 2 * padding, barColor))
{
    addChild(std::make_shared<display::Quad>(width, height, frameColor));
    addChild(std::make_shared<display::Quad>(bar_->width(), bar_->height(), darkened(barColor))).setPosition(padding, padding);
    addChild(bar_).setPosition(padding, padding);
}

void HorizontalBar::setValue(double value)
{
    value_ = value;
    fill();
}

void HorizontalBar::setMaximum(double value)
{
    maximum_ = value;
    fill();
}

void HorizontalBar::fill()
{
    bar_->setScaleX(maximum_ > 0 ? std::clamp(value_ / maximum_, 0.0, 1.0) : 0);
}

} // namespace ui
