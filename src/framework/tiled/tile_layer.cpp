/*
 * Draws a layer: one overload makes a batch with its name and look, and has the other fill it with
 * an image per unskipped tile.
 */
#include "tiled/tile_layer.h"

namespace tiled {

std::shared_ptr<display::QuadBatch> TileLayer::showTiles() const
{
    auto batch = std::make_shared<display::QuadBatch>();
    batch->setName(name);
    batch->setAlpha(alpha);
    batch->setVisible(visible);
    // An upper bound, since skipped tiles add nothing.
    batch->reserve(tileDataList.size());
    showTiles(*batch);
    return batch;
}

void TileLayer::showTiles(motion::FillParent parent) const
{
    for (const auto& [x, y, tile] : tileDataList) {
        if (tile->properties.text("type") == "skip")
            continue;
        const auto image = tile->image();
        image->setPosition(x, y);
        parent.add(*image);
    }
}

} // namespace tiled
