#pragma once

#include "display/painter.h"

#include <string>

namespace display {

/// Draws with OpenGL ES 2 into the window whose context is current.
class GlPainter : public Painter {
public:
    explicit GlPainter(Target target = Target::renewed);
    ~GlPainter() override;

    void restore() override;
    base::Result<Picture> readBack() override;
    base::Result<Picture> drawPicture(int width, int height, const std::function<void()>& drawing) override;

protected:
    bool needsPixels() const override { return true; }
    void addSheet(std::size_t sheet, SheetSize size) override;
    void removeSheet(std::size_t sheet) override;
    void upload(std::size_t sheet, int x, int y, const Picture& picture) override;
    void beginArea(const PixelArea& area, std::uint32_t color) override;
    void drawBatch(const Brush& brush, std::span<const Vertex> vertices) override;

private:
    /// What the card keeps of a sheet.
    struct Sheet {
        unsigned texture = 0;
        Smoothing smoothing = Smoothing::bilinear;
    };

    struct Program {
        unsigned name = 0;
        // The locations of the uniforms with these names.
        int pixelSize = 0;
        int tint = 0;
    };

    static Program makeProgram(const std::string& options);
    void prepareCard();
    void setSmoothing(Sheet& sheet, Smoothing value);
    Picture readPixels() const;

    Program plain_; // for batches whose `Brush` has a `tint`
    Program full_;
    /// Whether `full_` has drawn anything. Some drivers compile a program only when it first draws, which must not happen
    /// during play. So `full_` always draws the first batch.
    bool isFullKnown_ = false;
    unsigned sheetFormat_ = 0;
    unsigned vertexBuffer_ = 0;
    unsigned indexBuffer_ = 0;
    std::vector<Sheet> sheets_;
};

} // namespace display
