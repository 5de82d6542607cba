#pragma once

#include "display/image.h"
#include "widgets/control.h"

#include <filesystem>

namespace widgets {

/// Shows a picture, fitted into the size of the loader. A loader without a set size takes that of the picture.
class ImageLoader : public Control {
public:
    explicit ImageLoader(std::shared_ptr<const display::Texture> source = {});

    std::type_index styleClass() const override { return typeid(ImageLoader); }

    const std::shared_ptr<const display::Texture>& source() const { return image_->texture(); }
    void setSource(std::shared_ptr<const display::Texture> value);

    /// The scale of the picture if the loader has no set size.
    double textureScale() const { return textureScale_; }
    void setTextureScale(double value) { change(textureScale_, value); }
    /// Whether the picture keeps its shape. Otherwise it is stretched over the whole loader.
    void setMaintainAspectRatio(bool value) { change(maintainAspectRatio_, value); }
    std::uint32_t color() const { return image_->color(); }
    void setColor(std::uint32_t value) { image_->setColor(value); }

    const display::Access* findAccess(display::Property property) const override;

protected:
    void refresh() override;

private:
    std::shared_ptr<display::Image> image_;
    double textureScale_ = 1;
    bool maintainAspectRatio_ = true;
};

} // namespace widgets
