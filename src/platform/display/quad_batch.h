#pragma once

#include "display/image.h"

#include <vector>

namespace display {

/// Many pictures in one light node, as the tiles of a layer. They are copied in and have no life of their own.
class QuadBatch : public Node {
public:
    /// Copies the image with its place, tint and alpha. Answers its index.
    std::size_t addImage(const Image& image);
    void clear() { quads_.clear(); }

    std::size_t numQuads() const { return quads_.size(); }
    void setQuadColor(std::size_t index, std::uint32_t value) { quads_.at(index).color = value; }
    void setQuadAlpha(std::size_t index, double value) { quads_.at(index).alpha = value; }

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
