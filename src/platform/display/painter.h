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

/// A picture that the painter keeps on one of its sheets. Its place becomes free when nobody holds the page any more.
class Page {
public:
    int width() const { return width_; }
    int height() const { return height_; }

private:
    friend class Painter;
    int width_ = 0;
    int height_ = 0;
    mutable std::optional<Sheets::Place> place_; // a lent page has none until `placeLent` finds one
    PictureSource source_; // makes the picture again; none if it comes from a file
    std::filesystem::path file_; // the file from which it comes
    PixelArea area_;
    mutable bool isRead_ = false;
    mutable bool isWhite_ = false; // whether all its pixels are white: then it is drawn like a plain colour
};

/// What all quads of one draw call have in common.
struct Brush {
    std::size_t sheet = 0;
    Smoothing smoothing = Smoothing::bilinear;
    /// If set, all the quads have this colour and alpha, and no effects.
    std::optional<decltype(Vertex::color)> tint = Vertex {}.color;

    bool operator==(const Brush&) const = default;
};

/// One corner of a quad, as a node gives it to the painter.
struct Corner {
    base::Point position; // in the node's own space
    base::Point pixel; // on the page
    std::uint32_t color = 0xFFFFFF;
    double alpha = 1;
};
using Corners = std::array<Corner, 4>; // in this order: top left, top right, bottom right, bottom left

/// A recorded drawing that can be drawn many times: see `Painter::record`.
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
        lasting // it still holds the last picture when a frame begins, so only what has changed is drawn
    };

    virtual ~Painter() = default;

    /// The painter made last. Throws while there is none.
    static Painter& current() { return base::Current<Painter>::get("there is no painter"); }

    // Pages lie side by side on large sheets. Pictures from one sheet can be drawn in one call.

    /// Makes a page of a picture. `restore` gets the picture again from the source, which must include all changes that
    /// `updatePage` has made.
    std::shared_ptr<const Page> createPage(const Picture& picture, PictureSource source);
    /// Makes a page of a part of a file's picture, for a limited time such as a level. The file is read later: see
    /// `readOn`.
    std::shared_ptr<const Page> lendPart(const std::filesystem::path& file, const PixelArea& area);
    /// Makes a page of each file, in this order, for as long as the program runs. These files are read later, too.
    base::Result<std::vector<std::shared_ptr<const Page>>> keepPages(const std::vector<std::filesystem::path>& files);

    enum class Wait {
        no,
        yes
    };
    /// Files are read on another thread, one at a time. This function takes the pictures that are ready, begins to read the
    /// next file, and returns whether everything has been read. `begin` calls it, too, so pictures requested during play
    /// appear a moment later.
    bool readOn(Wait wait = Wait::no);
    /// Emitted with the reason when a file cannot be read. A translucent white area is shown in place of its pictures.
    base::Signal<const std::string&> damaged;
    /// Replaces a part of a page.
    void updatePage(const Page& page, int x, int y, const Picture& picture);

    /// Call this when the graphics card has lost all its data, as can happen on a phone when another app was used.
    /// Everything is sent to the card again. Textures and recorded drawings stay valid.
    virtual void restore();
    /// Call this when the window has lost its picture. The next frame is then drawn whole.
    void forgetFrame() { changes_ = {}; }

    /// Begins a frame on a target of that size, filled with a colour.
    void begin(int width, int height, std::uint32_t color);
    void end();

    /// A quad of a page's pixels, or of plain colour without a page.
    void drawQuad(const DrawState& state, const Page* page, const Corners& corners);

    /// Records what the function draws, instead of showing it.
    Mesh record(const std::function<void(const DrawState& state)>& drawing);
    void drawMesh(const DrawState& state, const Mesh& mesh);

    /// The draw calls and the quads that the last finished frame takes if it is drawn whole.
    int drawCalls() const { return drawCalls_; }
    int quads() const { return quads_; }
    /// Whether the last finished frame must be shown. False only if a lasting target shows the same picture already.
    bool isNew() const { return isNew_; }

    /// Reads the present picture of the target.
    virtual base::Result<Picture> readBack() = 0;
    /// Makes a picture of any size, without changing the window. It is transparent where nothing is drawn.
    virtual base::Result<Picture> drawPicture(int width, int height, const std::function<void()>& drawing) = 0;

protected:
    explicit Painter(SheetSize sheetSize, Target target = Target::renewed);

    /// Whether pictures must be read at all.
    virtual bool needsPixels() const = 0;
    virtual void addSheet(std::size_t sheet, SheetSize size) = 0;
    virtual void removeSheet(std::size_t sheet) = 0;
    virtual void upload(std::size_t sheet, int x, int y, const Picture& picture) = 0;
    /// Fills an area with a colour. Until the next call, nothing is drawn outside this area.
    virtual void beginArea(const PixelArea& area, std::uint32_t color) = 0;
    virtual void drawBatch(const Brush& brush, std::span<const Vertex> vertices) = 0;

    /// The size of the target in pixels.
    int width() const { return width_; }
    int height() const { return height_; }
    /// Runs a drawing whose target is transparent at first.
    void drawOnNothing(const std::function<void()>& drawing);
    /// Whether the target is filled with an opaque colour first. If not, it is transparent at first.
    bool hasGround() const { return hasGround_; }

private:
    /// A part of a file's picture. It is cut out on the thread that reads the file, so that a frame only has to send it to
    /// the graphics card.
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
    /// Makes an empty sheet on the graphics card.
    void prepareSheet(std::size_t sheet);
    std::shared_ptr<Page> makePage(int width, int height);
    std::shared_ptr<Page> makePageOf(const std::filesystem::path& file, const PixelArea& area);
    void place(const Page& page, Sheets::Stay stay);
    /// Finds places for the pages that were lent, the large ones first: then they lie closer together.
    void placeLent();
    static base::Result<Parts> readParts(const std::filesystem::path& file, Parts parts);
    Reading readNext(const std::filesystem::path& file) const;
    /// Sends the parts that have been read of this file to the graphics card.
    void take(const std::filesystem::path& file, const base::Result<Parts>& parts);
    /// What is drawn in one call: the vertices from `begin` to the next run.
    struct Run {
        Brush brush;
        std::size_t begin;
    };

    /// The list to which the next vertices of this brush are added.
    std::vector<Vertex>& target(const Brush& brush);
    /// The brush of the last batch. A quad with the same brush needs no new batch.
    Brush lastBrush() const;
    void addQuad(Brush brush, const base::Rectangle& clip, std::span<const Vertex, 4> quad);
    template <class Function>
    void forEachQuad(const Run& run, Function function) const;
    /// Where this frame differs from the last one.
    std::vector<PixelArea> changedAreas();
    void drawArea(const PixelArea& area);
    /// Sends the pixels of a page to the graphics card.
    void fill(const Page& page, const Picture& picture);

    bool isLasting_;
    std::shared_ptr<Sheets> sheets_;
    std::shared_ptr<std::set<const Page*>> pages_ = std::make_shared<std::set<const Page*>>(); // all pages that somebody holds
    std::vector<std::weak_ptr<const Page>> lent_; // the lent pages that have no place yet
    std::optional<Reading> reading_;
    bool hasUnread_ = false;
    bool isAsked_ = false; // whether pages were requested since the last frame began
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
