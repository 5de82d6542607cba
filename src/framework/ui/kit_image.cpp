#include "ui/kit_image.h"

#include "ui/default_theme.h"

namespace ui {

void KitImage::validate()
{
    const widgets::StyleSheet* const styles = widgets::StyleSheet::find();
    if (!styles || std::exchange(isInitialized_, true))
        return;
    styles->apply(*this);
}

void KitImage::onAddedToStage()
{
    validate();
    Image::onAddedToStage();
}

ScaledImage::ScaledImage(std::shared_ptr<const display::Texture> texture, std::optional<double> scale)
    : KitImage(std::move(texture))
{
    if (scale)
        setScale(*scale);
    else
        styleNames().add(DefaultTheme::IS_SCALED);
}

} // namespace ui
