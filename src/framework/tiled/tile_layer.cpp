#include "tiled/tile_layer.h"

namespace tiled {

std::shared_ptr<display::QuadBatch> TileLayer::showTiles(std::uint32_t color) const
{
    auto batch = std::make_shared<display::QuadBatch>();
    batch->setName(name);
    batch->setAlpha(alpha);
    batch->setVisible(visible);
    for (const auto& [x, y, tile] : tileDataList) {
        if (tile->properties.text("type") == "skip")
            continue;
        const auto image = tile->image();
        image->setPosition(x, y);
        image->setColor(color);
        batch->addImage(*image);
    }
    return batch;
}

} // namespace tiled
