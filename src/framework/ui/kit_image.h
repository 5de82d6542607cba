#pragma once

#include "display/image.h"
#include "widgets/styled.h"

#include <optional>

namespace ui {

/// A picture that the theme styles by its style names, once: when it comes onto the stage or is measured first.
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

/// An icon. Without a scale of its own it is as large as the theme wants icons.
class ScaledImage : public KitImage {
public:
    explicit ScaledImage(std::shared_ptr<const display::Texture> texture, std::optional<double> scale = {});
};

} // namespace ui
