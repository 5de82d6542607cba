#pragma once

#include "display/image.h"

#include <vector>

namespace display {

/// Many pictures in one node, such as the tiles of a layer. Each is a copy: later changes to the original image do not show.
class QuadBatch : public Node {
public:
    /// Makes room for this many pictures.
    void reserve(std::size_t count) { quads_.reserve(count); }
    /// Copies the image with its place, tint and alpha.
    void addImage(const Image& image);
    void clear() { quads_.clear(); }
    /// Gives every picture this colour.
    void setColor(std::uint32_t value);

    std::size_t numQuads() const { return quads_.size(); }

    base::Rectangle boundsBy(const Matrix& matrix) const override;

protected:
    void draw(Painter& painter, const DrawState& state) override;

private:
    struct PlacedTexture {
        std::shared_ptr<const Texture> texture;
        Matrix matrix;
        double canvasWidth;
        double canvasHeight;
        std::uint32_t color;
        double alpha;
    };
    std::vector<PlacedTexture> quads_;
};

} // namespace display
