#pragma once

#include "display/painter.h"

namespace display {

/// Draws with OpenGL ES 2 into the window whose context is current.
class GlPainter : public Painter {
public:
    GlPainter();
    ~GlPainter() override;

    void restore() override;
    base::Result<Picture> readBack() override;

protected:
    bool needsPixels() const override { return true; }
    void addSheet(std::size_t sheet, SheetSize size) override;
    void removeSheet(std::size_t sheet) override;
    void upload(std::size_t sheet, int x, int y, const Picture& picture) override;
    void clear(int width, int height, std::uint32_t color) override;
    void drawBatch(const Brush& brush, std::span<const Vertex> vertices) override;

private:
    /// What the card keeps of a sheet.
    struct Sheet {
        unsigned texture = 0;
        Smoothing smoothing = Smoothing::bilinear;
    };

    void prepareCard();
    void setSmoothing(Sheet& sheet, Smoothing value);

    unsigned program_ = 0;
    int pixelSize_ = 0; // the program's place for it
    unsigned vertexBuffer_ = 0;
    unsigned indexBuffer_ = 0;
    std::vector<Sheet> sheets_;
    int width_ = 0;
    int height_ = 0;
};

} // namespace display
