#include "ui/scale_bar.h"

#include "display/touch.h"
#include "ui/default_theme.h"

#include <cmath>
#include <numeric>

namespace ui {

ScaleBar::ScaleBar(double value, double measurementUnit, const std::vector<double>& proportions,
    std::shared_ptr<const display::Texture> fore, std::shared_ptr<const display::Texture> back)
    : scale_(value, 0, static_cast<double>(proportions.size()) * measurementUnit, measurementUnit)
    , fore_(std::make_shared<widgets::ImageLoader>(std::move(fore)))
{
    const double total = std::accumulate(proportions.begin(), proportions.end(), 0.0);
    double sum = 0;
    for (const double proportion : proportions)
        boundaries_.push_back((sum += proportion) / total);
    scale_.onChangeValueFunc = [this] { clipForeground(); };
    setTouchable(false);
    if (back)
        setBackgroundSkin(std::make_shared<widgets::ImageLoader>(std::move(back)));
    setForegroundSkin(fore_);
    setAutoFillBackgroundSkin(AutoFill::yes);
    setAutoFillForegroundSkin(AutoFill::yes);
    clipForeground();
}

namespace {

    std::shared_ptr<ScaleBar> createStars(StarsSetting setting, int count, const std::string& pictures)
    {
        const auto picture = [&](const std::shared_ptr<const display::Texture>& given, const char* side) {
            return given ? given : DefaultTheme::current().texture(pictures + side);
        };
        if (setting.proportions.empty())
            setting.proportions.assign(static_cast<std::size_t>(count / setting.measurementUnit), 1);
        auto bar = std::make_shared<ScaleBar>(setting.value.value_or(count / 2.0), setting.measurementUnit, setting.proportions,
            picture(setting.fore, " top"), picture(setting.back, " bottom"));
        bar->setSize(setting.width, setting.height);
        return bar;
    }

} // namespace

std::shared_ptr<ScaleBar> ScaleBar::create3StarsBar(StarsSetting setting)
{
    if (setting.proportions.empty() && setting.measurementUnit == 0.5)
        setting.proportions = { 43, 43, 53, 53, 43, 43 }; // the star in the middle is larger
    return createStars(std::move(setting), 3, "rating/3 stars");
}

std::shared_ptr<ScaleBar> ScaleBar::create5StarsBar(StarsSetting setting)
{
    return createStars(std::move(setting), 5, "rating/5 stars");
}

void ScaleBar::setInteraction(bool value)
{
    hasInteraction_ = value;
    setTouchable(value);
}

base::Rectangle ScaleBar::picture() const
{
    const auto texture = fore_->source();
    if (!texture)
        return { 0, 0, width(), height() };
    const double scale = std::min(width() / texture->width(), height() / texture->height());
    const base::Point size { texture->width() * scale, texture->height() * scale };
    return { (width() - size.x) / 2, (height() - size.y) / 2, size.x, size.y };
}

void ScaleBar::refresh()
{
    if (const auto texture = fore_->source())
        setMeasuredSize(std::isnan(explicitHeight()) ? texture->width() : explicitHeight() * texture->width() / texture->height(),
            std::isnan(explicitWidth()) ? texture->height() : explicitWidth() * texture->height() / texture->width());
    BaseSheet::refresh();
    clipForeground();
}

void ScaleBar::clipForeground()
{
    const std::size_t units = std::min(static_cast<std::size_t>(std::max(step(), 0)), boundaries_.size() - 1);
    const base::Rectangle stars = picture();
    fore_->setClip(base::Rectangle { 0, 0, stars.x + stars.width * boundaries_[units], height() });
}

void ScaleBar::onTouch(display::TouchEvent& event)
{
    BaseSheet::onTouch(event);
    if (!hasInteraction_ || width() == 0)
        return;
    for (const auto phase : { display::TouchPhase::ended, display::TouchPhase::moved, display::TouchPhase::began }) {
        if (const display::Touch* touch = event.touchOn(*this, phase)) {
            // Chooses the unit under the finger.
            const base::Rectangle stars = picture();
            const double share = (touch->positionIn(*this).x - stars.x) / stars.width;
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
    return own ? own : BaseSheet::findAccess(property);
}

} // namespace ui
