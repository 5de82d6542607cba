#pragma once

#include "display/painter.h"

namespace display {

/// Draws nothing, but counts the draw calls and quads. For tests and for play without a window.
class NullPainter : public Painter {
public:
    NullPainter();

    base::Result<Picture> readBack() override { return base::Error { NOTHING }; }
    base::Result<Picture> drawPicture(int, int, const std::function<void()>&) override { return base::Error { NOTHING }; }

protected:
    bool needsPixels() const override { return false; }
    void addSheet(std::size_t, SheetSize) override { }
    void removeSheet(std::size_t) override { }
    void upload(std::size_t, int, int, const Picture&) override { }
    void beginArea(const PixelArea&, std::uint32_t) override { }
    void drawBatch(const Brush&, std::span<const Vertex>) override { }

private:
    static constexpr const char* NOTHING = "nothing is drawn without OpenGL";
};

} // namespace display
