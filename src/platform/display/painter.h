#pragma once

#include "base/current.h"
#include "base/result.h"
#include "base/signal.h"
#include "display/changes.h"
#include "display/draw_state.h"
#include "display/picture.h"
#include "display/sheets.h"
#include "display/vertex.h"

#include <array>
#include <functional>
#include <future>
#include <memory>
#include <optional>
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
    mutable std::optional<Sheets::Place> place_; // none until `placeLent` finds one
    PictureSource source_; // makes the picture again, if the program has made it
    std::filesystem::path file_; // the file from which it is read otherwise
    PixelArea area_;
    mutable bool isRead_ = false;
    mutable bool isWhite_ = false; // whether all of it is white: then it serves for plain colours
};

/// What one draw call has in common: pixels of one sheet, smoothed alike.
struct Brush {
    std::size_t sheet = 0;
    Smoothing smoothing = Smoothing::bilinear;
    /// Their common colour and alpha; none if those differ or there are effects.
    std::optional<decltype(Vertex::color)> tint = Vertex {}.color;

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
    enum class Target {
        renewed,
        lasting // it still holds the last picture when a frame begins: only what is different is drawn
    };

    virtual ~Painter() = default;

    /// The painter made last. Throws while there is none.
    static Painter& current() { return base::Current<Painter>::get("there is no painter"); }

    // Pages lie side by side on large sheets, and what comes from one sheet is drawn in one call.

    /// The source must always answer the picture as it is by then, with all that `updatePage` has changed: see `restore`.
    std::shared_ptr<const Page> createPage(const Picture& picture, PictureSource source);
    /// Lends a part of a file's picture for some time, as a level needs it. It is read later: see `readOn`.
    std::shared_ptr<const Page> lendPart(const std::filesystem::path& file, const PixelArea& area);
    /// Keeps the pages of these files for good, in order. They are read later, too.
    base::Result<std::vector<std::shared_ptr<const Page>>> keepPages(const std::vector<std::filesystem::path>& files);

    enum class Wait {
        no,
        yes
    };
    /// Files are read beside the game, one at a time. This takes what has come, begins the next one, and answers whether all
    /// is there. Each frame does it, too: what was asked for in the middle of play is seen a moment later.
    bool readOn(Wait wait = Wait::no);
    /// Tells why a file cannot be read. A grey veil stands where its pictures should be.
    base::Signal<const std::string&> damaged;
    /// Replaces a part of a page.
    void updatePage(const Page& page, int x, int y, const Picture& picture);

    /// The graphics card has lost everything that it was given, as when a phone was used for something else: it gets all
    /// of it once more. Textures and kept drawings stay as they are.
    virtual void restore();
    /// The window has lost what was drawn: the next frame is drawn whole.
    void forgetFrame() { changes_ = {}; }

    /// Begins a frame on a target of that size, filled with a colour.
    void begin(int width, int height, std::uint32_t color);
    void end();

    /// A quad of a page's pixels, or of plain colour without a page.
    void drawQuad(const DrawState& state, const Page* page, const Corners& corners);

    /// Keeps what the drawing draws instead of showing it.
    Mesh record(const std::function<void(const DrawState& state)>& drawing);
    void drawMesh(const DrawState& state, const Mesh& mesh);

    /// How many draw calls and quads the last finished frame took.
    int drawCalls() const { return drawCalls_; }
    int quads() const { return quads_; }
    /// Whether the frame differs from the one before. If not, a target that lasts shows it already.
    bool isNew() const { return isNew_; }

    /// Reads the present picture of the target.
    virtual base::Result<Picture> readBack() = 0;
    /// Draws on a target of its own, of any size. What nothing covers is transparent.
    virtual base::Result<Picture> drawPicture(int width, int height, const std::function<void()>& drawing) = 0;

protected:
    explicit Painter(SheetSize sheetSize, Target target = Target::renewed);

    /// Whether pictures must be read at all.
    virtual bool needsPixels() const = 0;
    virtual void addSheet(std::size_t sheet, SheetSize size) = 0;
    virtual void removeSheet(std::size_t sheet) = 0;
    virtual void upload(std::size_t sheet, int x, int y, const Picture& picture) = 0;
    /// Fills an area with a colour. Until the next one nothing is drawn outside.
    virtual void beginArea(const PixelArea& area, std::uint32_t color) = 0;
    virtual void drawBatch(const Brush& brush, std::span<const Vertex> vertices) = 0;

    /// The size of the target in pixels.
    int width() const { return width_; }
    int height() const { return height_; }
    /// Runs a drawing for a target on which nothing has been drawn yet.
    void drawOnNothing(const std::function<void()>& drawing);
    /// Whether colours lie below what is drawn.
    bool hasGround() const { return hasGround_; }

private:
    /// A part of a file's picture. It is cut out beside the game, too: the frame that gets it only hands it to the card.
    struct Part {
        PixelArea area;
        Picture picture;
    };
    using Parts = std::vector<Part>;
    struct Reading {
        std::filesystem::path file;
        std::future<base::Result<Parts>> parts;
    };

    void closeEmptySheets();
    std::size_t openSheet(Sheets::Stay stay, SheetSize size);
    /// Gives the card an empty sheet.
    void prepareSheet(std::size_t sheet);
    std::shared_ptr<Page> makePage(int width, int height);
    std::shared_ptr<Page> makePageOf(const std::filesystem::path& file, const PixelArea& area);
    void place(const Page& page, Sheets::Stay stay);
    /// Finds places for the pages that were lent, the large ones first: then they lie closer together.
    void placeLent();
    static base::Result<Parts> readParts(const std::filesystem::path& file, Parts parts);
    Reading readNext(const std::filesystem::path& file) const;
    /// Gives the card what has been read of this file.
    void take(const std::filesystem::path& file, const base::Result<Parts>& parts);
    /// What goes to the card in one call: the vertices from `begin` to the next run.
    struct Run {
        Brush brush;
        std::size_t begin;
    };

    /// The list that takes the vertices of this brush now.
    std::vector<Vertex>& target(const Brush& brush);
    /// The brush of the last batch: what can be drawn with it needs no new one.
    Brush lastBrush() const;
    void addQuad(Brush brush, const base::Rectangle& clip, std::span<const Vertex, 4> quad);
    template <class Function>
    void forEachQuad(const Run& run, Function function) const;
    /// Where this frame differs from the last one.
    std::vector<PixelArea> changedAreas();
    void drawArea(const PixelArea& area);
    /// Gives the pixels of a page to the card.
    void fill(const Page& page, const Picture& picture);

    bool isLasting_;
    std::shared_ptr<Sheets> sheets_;
    std::shared_ptr<std::set<const Page*>> pages_ = std::make_shared<std::set<const Page*>>(); // all pages that somebody holds
    std::vector<std::weak_ptr<const Page>> lent_; // the pages that were lent since pages were placed last
    std::optional<Reading> reading_;
    bool hasUnread_ = false;
    bool isAsked_ = false; // whether more was asked for since the last frame
    int width_ = 0;
    int height_ = 0;
    std::uint32_t color_ = 0;
    bool hasGround_ = true;
    std::vector<Vertex> frame_; // the vertices of the whole frame, four a quad
    std::vector<Run> runs_;
    std::vector<Vertex> part_; // the vertices of a run in the area that is drawn
    Changes changes_;
    std::uint64_t version_ = 0; // changes with the pixels on the sheets
    Mesh* recording_ = nullptr;
    int drawCalls_ = 0;
    int quads_ = 0;
    bool isNew_ = true;
    base::Current<Painter> current_ { *this };
};

} // namespace display
