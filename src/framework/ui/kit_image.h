#pragma once

#include "display/image.h"
#include "widgets/styled.h"

#include <optional>

namespace ui {

/// An image that the theme styles by its style names. This happens once: when the image is added to the stage or first
/// measured.
class KitImage : public display::Image, public widgets::Styled {
public:
    using Image::Image;

    std::type_index styleClass() const override { return typeid(KitImage); }

    void setSize(double width, double height)
    {
        setWidth(width);
        setHeight(height);
    }

    /// Whether the theme has styled it.
    bool isInitialized() const { return isInitialized_; }
    void validate() override;

protected:
    void onAddedToStage() override;

private:
    bool isInitialized_ = false;
};

/// An icon. Without `scale`, it gets the theme's scale for icons.
class ScaledImage : public KitImage {
public:
    explicit ScaledImage(std::shared_ptr<const display::Texture> texture, std::optional<double> scale = {});
};

} // namespace ui
