#include "ui/horizontal_bar.h"

#include "ui/gui_factories.h"

#include <cmath>
#include <limits>
#include <stdexcept>

namespace ui {

namespace {

    std::uint32_t darkened(std::uint32_t color)
    {
        const auto channel = [&](int shift) { return static_cast<std::uint32_t>((color >> shift & 0xFF) * 0.6) << shift; };
        return channel(16) | channel(8) | channel(0);
    }

} // namespace

HorizontalBar::HorizontalBar(double width, double height, Layer mainBar, Layer background, const widgets::Padding& barPadding)
    : barBounds_ { barPadding.left, barPadding.top, width - barPadding.across(), height - barPadding.down() }
    , background_(std::move(background))
    , foreground_(std::make_shared<display::Container>())
{
    setSize(width, height);
    if (background_) {
        background_->setPosition(0, 0);
        stretch(background_);
        addChild(background_);
    }
    addChild(foreground_);
    for (auto* holder : { &maximumBar_, &ceilingBar_, &delayBar_, &mainBar_ }) {
        *holder = std::make_shared<display::Container>();
        foreground_->addChild(*holder);
    }
    setLayer(*mainBar_, std::move(mainBar));
    placeForeground();
}

void HorizontalBar::setLayer(display::Container& holder, Layer value)
{
    holder.removeChildren();
    if (value) {
        value->setPosition(0, 0);
        value->setWidth(barBounds_.width);
        value->setHeight(barBounds_.height);
        holder.addChild(std::move(value));
    }
    invalidate();
}

void HorizontalBar::setNumber(double& number, double value, const display::Container& holder)
{
    if (holder.numChildren() > 0)
        change(number, value);
    else
        number = value;
}

double HorizontalBar::getPositionXAt(double value) const
{
    return maximum_ > 0 ? barBounds_.width * value / maximum_ : 0;
}

void HorizontalBar::refresh()
{
    if (maximum_ == std::numeric_limits<double>::max())
        throw std::logic_error("[WARNING]: Visualize a numeric property with an extremely large maximum will cause the bar nearly invisible.");
    const double height = std::round(barBounds_.height);
    for (const auto& [holder, number] : { std::pair(mainBar_, value_), { delayBar_, delayValue_ }, { ceilingBar_, ceiling_ } })
        holder->setClip(base::Rectangle { 0, 0, std::max(0.0, getPositionXAt(number)), height });
}

void HorizontalBar::setBackgroundInvert(bool value)
{
    if (!background_ || value == isBackgroundInverted_)
        return;
    isBackgroundInverted_ = value;
    background_->setScaleX(-background_->scaleX());
    background_->setX(value ? width() : 0);
    placeForeground();
}

void HorizontalBar::setForegroundInvert(bool value)
{
    isForegroundInverted_ = value;
    foreground_->setScaleX(value ? -1 : 1);
    placeForeground();
}

void HorizontalBar::placeForeground()
{
    const double left = isBackgroundInverted_ ? width() - barBounds_.right() : barBounds_.x;
    foreground_->setPosition(left + (isForegroundInverted_ ? barBounds_.width : 0), barBounds_.y); // mirrored: it extends left
}

std::shared_ptr<HorizontalBar> HorizontalBar::createQuadBar(
    double width, double height, const widgets::Padding& barPadding, std::uint32_t backgroundColor, const Colors& colors)
{
    return createSimpleBar(width, height, createQuad(backgroundColor), barPadding, colors);
}

std::shared_ptr<HorizontalBar> HorizontalBar::createSimpleBar(
    double width, double height, Layer background, const widgets::Padding& barPadding, const Colors& colors)
{
    return createSophisticatedBar(width, height,
        { createQuad(colors.bar), std::move(background), createQuad(0, colors.ceilingAlpha), createQuad(0, colors.maximumAlpha) }, barPadding,
        colors.bar);
}

std::shared_ptr<HorizontalBar> HorizontalBar::createSophisticatedBar(
    double width, double height, Layers layers, const widgets::Padding& barPadding, std::uint32_t delayBarColor)
{
    auto bar = std::make_shared<HorizontalBar>(width, height, std::move(layers.main), std::move(layers.background), barPadding);
    if (delayBarColor > 0)
        bar->setMainDelayBar(createQuad(darkened(delayBarColor)));
    bar->setCeilingBar(std::move(layers.ceiling));
    bar->setMaximumBar(std::move(layers.maximum));
    return bar;
}

std::shared_ptr<HorizontalBar> HorizontalBar::createCooldownOverlay(
    double width, double height, std::uint32_t barColor, double alpha, const widgets::Padding& barPadding)
{
    return std::make_shared<HorizontalBar>(width, height, createQuad(barColor, alpha), nullptr, barPadding);
}

std::shared_ptr<HorizontalBar> HorizontalBar::createDiscreteBar(
    const std::shared_ptr<const display::Texture>& tiledTexture, int repeat, Layer background, const widgets::Padding& barPadding)
{
    const auto tiles = std::make_shared<display::Container>();
    for (int i = 0; i < repeat; ++i)
        tiles->addChild(createImage(tiledTexture)).setX(i * tiledTexture->width());
    return std::make_shared<HorizontalBar>(
        tiledTexture->width() * repeat, tiledTexture->height(), tiles, std::move(background), barPadding);
}

} // namespace ui
