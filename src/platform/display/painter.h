#pragma once

#include "base/current.h"
#include "base/result.h"
#include "display/draw_state.h"
#include "display/picture.h"
#include "display/sheets.h"
#include "display/vertex.h"

#include <array>
#include <functional>
#include <map>
#include <memory>
#include <set>
#include <span>
#include <vector>

namespace display {

/// A picture that the painter keeps. Its place is given back when nobody holds it any more.
class Page {
public:
    int width() const { return width_; }
    int height() const { return height_; }

private:
    friend class Painter;
    int width_ = 0;
    int height_ = 0;
    std::size_t sheet_ = 0;
    int x_ = 0;
    int y_ = 0;
    PictureSource source_;
};

/// What one draw call has in common: pixels of one sheet, smoothed alike.
struct Brush {
    std::size_t sheet = 0;
    Smoothing smoothing = Smoothing::bilinear;

    bool operator==(const Brush&) const = default;
};

/// One corner of a quad as a node tells it.
struct Corner {
    base::Point position; // in the node's own space
    base::Point pixel; // on the page
    std::uint32_t color = 0xFFFFFF;
    double alpha = 1;
};
using Corners = std::array<Corner, 4>; // in turn: top left, top right, bottom right, bottom left

/// A drawing kept for drawing it again: see `Painter::record`.
struct Mesh {
    struct Piece {
        Brush brush;
        base::Rectangle bounds;
        std::vector<Vertex> vertices; // four a quad
    };
    std::vector<Piece> pieces;
};

/// Draws quads. It cuts and transforms them itself and hands them on in batches, one draw call each.
class Painter {
public:
    virtual ~Painter() = default;

    /// The one made last. Throws while there is none.
    static Painter& current() { return base::Current<Painter>::get("there is no painter"); }

    // Pages lie side by side on large sheets, and what comes from one sheet is drawn in one call.

    /// The source answers the same picture, with what `updatePage` has changed since: see `restore`.
    std::shared_ptr<const Page> createPage(const Picture& picture, PictureSource source);
    /// A part of a file's picture for some time, as a level needs it.
    base::Result<std::shared_ptr<const Page>> lendPart(const std::filesystem::path& file, const PixelArea& area);
    /// The pages of these files for good, in order.
    base::Result<std::vector<std::shared_ptr<const Page>>> keepPages(const std::vector<std::filesystem::path>& files);
    /// Replaces a part of a page.
    void updatePage(const Page& page, int x, int y, const Picture& picture);

    /// The graphics card has lost everything that it was given, as when a phone was used for something else: it gets all
    /// of it once more. Textures and kept drawings stay as they are.
    virtual void restore();

    /// Begins a frame on a target of that size, filled with a colour.
    void begin(int width, int height, std::uint32_t color);
    void end();

    /// A quad of a page's pixels, or of plain colour without a page.
    void drawQuad(const DrawState& state, const Page* page, const Corners& corners);

    /// Keeps what the drawing draws instead of showing it.
    Mesh record(const std::function<void(const DrawState& state)>& drawing);
    void drawMesh(const DrawState& state, const Mesh& mesh);

    /// What the last finished frame took.
    int drawCalls() const { return drawCalls_; }
    int quads() const { return quads_; }

    /// The present picture of the target.
    virtual base::Result<Picture> readBack() = 0;

protected:
    explicit Painter(SheetSize sheetSize);

    /// Whether pictures must be read at all.
    virtual bool needsPixels() const = 0;
    virtual void addSheet(std::size_t sheet, SheetSize size) = 0;
    virtual void removeSheet(std::size_t sheet) = 0;
    virtual void upload(std::size_t sheet, int x, int y, const Picture& picture) = 0;
    virtual void clear(int width, int height, std::uint32_t color) = 0;
    virtual void drawBatch(const Brush& brush, std::span<const Vertex> vertices) = 0;

private:
    /// A picture in memory while others may still borrow from it.
    struct Lender {
        Picture picture;
        double lastUse = 0;
    };

    void closeEmptySheets();
    std::size_t openSheet(Sheets::Stay stay, SheetSize size);
    /// Gives the card an empty sheet.
    void prepareSheet(std::size_t sheet);
    std::shared_ptr<const Page> makePage(Sheets::Stay stay, const Picture& picture, PictureSource source);
    base::Result<Picture> readPart(const std::filesystem::path& file, const PixelArea& area);
    /// Where vertices of this brush go now.
    std::vector<Vertex>& target(const Brush& brush);
    /// A brush for plain colours that needs no new batch.
    Brush plainBrush() const;
    void addQuad(const Brush& brush, const base::Rectangle& clip, std::span<const Vertex, 4> quad);
    void flush();

    std::shared_ptr<Sheets> sheets_;
    std::shared_ptr<std::set<const Page*>> pages_ = std::make_shared<std::set<const Page*>>(); // all that somebody holds
    std::map<std::filesystem::path, Lender> lenders_;
    std::vector<Vertex> batch_;
    Brush brush_; // of the batch
    Mesh* recording_ = nullptr;
    int callsOfFrame_ = 0;
    int quadsOfFrame_ = 0;
    int drawCalls_ = 0;
    int quads_ = 0;
    base::Current<Painter> current_ { *this };
};

} // namespace display
