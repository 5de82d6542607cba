#include "ui/scale_bar.h"

#include "display/touch.h"
#include "ui/default_theme.h"

#include <numeric>

namespace ui {

ScaleBar::ScaleBar(double value, double measurementUnit, const std::vector<double>& proportions,
    std::shared_ptr<const display::Texture> fore, std::shared_ptr<const display::Texture> back)
    : scale_(value, 0, static_cast<double>(proportions.size()) * measurementUnit, measurementUnit)
    , fore_(std::make_shared<display::Image>(std::move(fore)))
    , back_(std::make_shared<display::Image>(std::move(back)))
{
    const double total = std::accumulate(proportions.begin(), proportions.end(), 0.0);
    double sum = 0;
    for (const double proportion : proportions)
        boundaries_.push_back((sum += proportion) / total);
    scale_.onChangeValueFunc = [this] { clipForeground(); };
    setTouchable(false);
    addChild(back_);
    addChild(fore_);
    clipForeground();
}

std::shared_ptr<ScaleBar> ScaleBar::create3StarsBar(double value)
{
    DefaultTheme& theme = DefaultTheme::currentTheme();
    const std::vector<double> proportions { 43, 43, 53, 53, 43, 43 }; // the star in the middle is larger
    return std::make_shared<ScaleBar>(value, 0.5, proportions, theme.texture("rating/3 stars top"), theme.texture("rating/3 stars bottom"));
}

std::shared_ptr<ScaleBar> ScaleBar::create5StarsBar(double value, double measurementUnit)
{
    DefaultTheme& theme = DefaultTheme::currentTheme();
    const std::vector<double> proportions(static_cast<std::size_t>(5 / measurementUnit), 1);
    return std::make_shared<ScaleBar>(
        value, measurementUnit, proportions, theme.texture("rating/5 stars top"), theme.texture("rating/5 stars bottom"));
}

void ScaleBar::setInteraction(bool value)
{
    hasInteraction_ = value;
    setTouchable(value);
}

void ScaleBar::refresh()
{
    const double textureWidth = fore_->texture()->width();
    const double textureHeight = fore_->texture()->height();
    setMeasuredSize(std::isnan(explicitHeight()) ? textureWidth : explicitHeight() * textureWidth / textureHeight,
        std::isnan(explicitWidth()) ? textureHeight : explicitWidth() * textureHeight / textureWidth);
    const double scale = std::min(width() / textureWidth, height() / textureHeight);
    for (const auto& image : { back_, fore_ }) {
        image->setCanvasSize(textureWidth * scale, textureHeight * scale);
        image->setPosition((width() - textureWidth * scale) / 2, (height() - textureHeight * scale) / 2);
    }
    clipForeground();
}

void ScaleBar::clipForeground()
{
    fore_->setClip(base::Rectangle { 0, 0, fore_->canvasWidth() * boundaries_[scale_.step()], fore_->canvasHeight() });
}

void ScaleBar::onTouch(display::TouchEvent& event)
{
    Control::onTouch(event);
    if (!hasInteraction_ || width() == 0)
        return;
    for (const auto phase : { display::TouchPhase::ended, display::TouchPhase::moved, display::TouchPhase::began }) {
        if (const display::Touch* touch = event.touchOn(*this, phase)) {
            // The unit under the finger counts.
            const double share = (touch->positionIn(*this).x - back_->x()) / back_->canvasWidth();
            setValue(share * maximum() + scale_.measurementUnit());
            changed();
            return;
        }
    }
}

const display::Access* ScaleBar::findAccess(display::Property property) const
{
    static constexpr display::Access TABLE[] = {
        display::member<&ScaleBar::ratio, &ScaleBar::setRatio>(display::Property::ratio),
    };
    const display::Access* own = display::find(TABLE, property);
    return own ? own : Control::findAccess(property);
}

} // namespace ui
