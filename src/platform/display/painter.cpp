#include "display/painter.h"

#include "base/log.h"
#include "base/time.h"
#include "base/uncaught.h"
#include "display/node.h"

#include <algorithm>
#include <chrono>
#include <stdexcept>

namespace display {

namespace {

    constexpr std::size_t BATCH_VERTICES = 16384 * 4; // what 16-bit indices reach
    constexpr std::size_t CUT_VERTICES = 3 * 4; // a quad that is cut on all sides can become three quads
    constexpr std::size_t PIECE_VERTICES = 64 * 4; // the size of a mesh's pieces; those out of sight are not drawn
    constexpr int WHITE = 4; // each sheet begins with a white square for plain colours
    constexpr std::uint32_t WHITE_PIXEL = 0xFFFFFFFF;
    constexpr int GAP = 2; // between pages, so that smoothing does not mix them

    constexpr double SMALL = 128 * 128; // filling so many pixels takes less time than beginning a new batch

    constexpr std::size_t MOST_CALLS = 60; // more draw calls take longer than drawing the whole frame again

    constexpr std::uint32_t VEIL = 0x80808080; // shown in place of a picture that cannot be read

    std::uint8_t toByte(double share)
    {
        return static_cast<std::uint8_t>(std::clamp(share, 0.0, 1.0) * 255 + 0.5);
    }

    decltype(Brush::tint) tintOf(std::span<const Vertex, 4> quad)
    {
        const bool isCommon = std::ranges::all_of(quad, [&](const Vertex& vertex) {
            return vertex.color == quad[0].color && vertex.effect == Vertex {}.effect && vertex.cover == 1;
        });
        return isCommon ? std::optional(quad[0].color) : std::nullopt;
    }

    /// What a node and its parents do to the colours of a quad.
    struct Look {
        unsigned alpha;
        unsigned saturation;
        std::array<unsigned, 3> flash;
        float cover;

        explicit Look(const DrawState& state)
            : alpha(state.alpha < OPAQUE ? toByte(state.alpha) : 255)
            , saturation(toByte(state.saturation))
            , flash { state.flash >> 16 & 0xFF, state.flash >> 8 & 0xFF, state.flash & 0xFF }
            , cover(state.glowing ? 0.f : 1.f)
        {
        }

        void apply(Vertex& vertex) const
        {
            vertex.color[3] = static_cast<std::uint8_t>((vertex.color[3] * alpha + 127) / 255);
            vertex.effect[3] = static_cast<std::uint8_t>((vertex.effect[3] * saturation + 127) / 255);
            for (std::size_t i = 0; i < flash.size(); ++i)
                vertex.effect[i] = static_cast<std::uint8_t>(std::min(255u, vertex.effect[i] + flash[i]));
            vertex.cover *= cover;
        }
    };

    base::Rectangle boxAround(std::span<const Vertex> vertices)
    {
        const auto [left, right] = std::minmax_element(
            vertices.begin(), vertices.end(), [](const Vertex& a, const Vertex& b) { return a.x < b.x; });
        const auto [top, bottom] = std::minmax_element(
            vertices.begin(), vertices.end(), [](const Vertex& a, const Vertex& b) { return a.y < b.y; });
        return { left->x, top->y, right->x - left->x, bottom->y - top->y };
    }

    bool isApart(const base::Rectangle& box, const base::Rectangle& clip)
    {
        return !(box.right() > clip.x && box.x < clip.right() && box.bottom() > clip.y && box.y < clip.bottom());
    }

    bool isWithin(const base::Rectangle& box, const base::Rectangle& clip)
    {
        return box.x >= clip.x && box.right() <= clip.right() && box.y >= clip.y && box.bottom() <= clip.bottom();
    }

    /// The colour of an area after the quad is drawn on it, if it had the colour `ground` before. None unless the quad
    /// covers the whole area with one plain colour.
    std::optional<std::uint32_t> colorOver(std::uint32_t ground, std::span<const Vertex, 4> quad, const base::Rectangle& area)
    {
        const base::Rectangle box = boxAround(quad);
        const Vertex& first = quad[0];
        const bool isPlain = isWithin(area, box) && std::ranges::all_of(quad, [&](const Vertex& vertex) {
            return vertex.u == first.u && vertex.v == first.v && vertex.color == first.color && vertex.effect == Vertex {}.effect
                && vertex.cover == 1 && (vertex.x == box.x || vertex.x == box.right()) && (vertex.y == box.y || vertex.y == box.bottom());
        });
        if (!isPlain)
            return {};
        const unsigned alpha = first.color[3];
        std::uint32_t color = 0;
        for (std::size_t i = 0; i < 3; ++i)
            color = color << 8 | (first.color[i] * alpha + (ground >> (16 - 8 * i) & 0xFF) * (255 - alpha) + 127) / 255;
        return color;
    }

} // namespace

Painter::Painter(SheetSize sheetSize, Target target)
    : isLasting_(target == Target::lasting)
    , sheets_(std::make_shared<Sheets>(sheetSize, WHITE + GAP))
{
}

/// Plain colours are drawn with white pixels. Each sheet has some, so that a plain quad can join the batch before it.
/// If there is no batch yet, the quad uses the first sheet, which has only white pixels and is never closed.
std::size_t Painter::openSheet(Sheets::Stay stay, SheetSize size)
{
    if (sheets_->isEmpty() && size.width > WHITE)
        openSheet(Sheets::Stay::kept, { WHITE, WHITE });
    const std::size_t sheet = sheets_->open(stay, size);
    prepareSheet(sheet);
    return sheet;
}

/// The first pixels of each sheet are white, for plain colours.
void Painter::prepareSheet(std::size_t sheet)
{
    addSheet(sheet, sheets_->sizeOf(sheet));
    Picture white(WHITE, WHITE);
    std::ranges::fill(white.pixels, WHITE_PIXEL);
    upload(sheet, 0, 0, white);
}

void Painter::restore()
{
    for (std::size_t sheet = 0; sheet < sheets_->count(); ++sheet) {
        if (sheets_->isOpen(sheet))
            prepareSheet(sheet);
    }
    if (!needsPixels())
        return;
    for (const Page* page : *pages_) {
        if (!page->source_)
            page->isRead_ = false;
        else if (const auto picture = page->source_())
            fill(*page, *picture);
        else
            base::log("[WARNING] A picture is lost: " + picture.error());
    }
    hasUnread_ = true;
    readOn(Wait::yes);
    forgetFrame();
}

std::shared_ptr<Page> Painter::makePage(int width, int height)
{
    const auto giveBack = [sheets = std::weak_ptr(sheets_), pages = pages_](const Page* page) {
        pages->erase(page);
        if (const auto owner = sheets.lock(); owner && page->place_)
            owner->giveBack(*page->place_);
        delete page;
    };
    if (!sheets_->allow(width + GAP, height + GAP))
        throw std::invalid_argument("a picture is larger than the graphics card allows");
    const std::shared_ptr<Page> page(new Page, giveBack);
    page->width_ = width;
    page->height_ = height;
    pages_->insert(page.get());
    return page;
}

void Painter::place(const Page& page, Sheets::Stay stay)
{
    const int width = page.width_ + GAP, height = page.height_ + GAP;
    page.place_ = sheets_->take(stay, width, height);
    if (!page.place_) {
        if (runs_.empty()) // otherwise the present frame may need these sheets
            closeEmptySheets();
        openSheet(stay, sheets_->sizeFor(stay, width, height));
        page.place_ = sheets_->take(stay, width, height);
    }
    page.isRead_ = !needsPixels();
}

void Painter::placeLent()
{
    std::vector<std::shared_ptr<const Page>> pages;
    for (const auto& lent : std::exchange(lent_, {})) {
        if (auto page = lent.lock())
            pages.push_back(std::move(page));
    }
    std::ranges::stable_sort(pages, std::greater(), [](const auto& page) { return page->width() * page->height(); });
    for (const auto& page : pages)
        place(*page, Sheets::Stay::lent);
}

std::shared_ptr<const Page> Painter::createPage(const Picture& picture, PictureSource source)
{
    const auto page = makePage(picture.width, picture.height);
    place(*page, Sheets::Stay::made);
    page->source_ = std::move(source);
    fill(*page, picture);
    return page;
}

std::shared_ptr<Page> Painter::makePageOf(const std::filesystem::path& file, const PixelArea& area)
{
    const auto page = makePage(area.width, area.height);
    page->file_ = file;
    page->area_ = area;
    hasUnread_ = isAsked_ = needsPixels();
    return page;
}

std::shared_ptr<const Page> Painter::lendPart(const std::filesystem::path& file, const PixelArea& area)
{
    const auto page = makePageOf(file, area);
    lent_.push_back(page);
    return page;
}

bool Painter::readOn(Wait wait)
{
    placeLent();
    const bool isPatient = wait == Wait::yes || base::isTimeSimulated();
    while (hasUnread_) {
        if (!reading_) {
            const auto next = std::ranges::find(*pages_, false, &Page::isRead_);
            hasUnread_ = next != pages_->end();
            if (!hasUnread_)
                break;
            reading_ = readNext((*next)->file_);
        }
        if (!isPatient && reading_->parts.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
            break;
        const auto parts = reading_->parts.get();
        take(std::exchange(reading_, {})->file, parts);
    }
    return !hasUnread_;
}

base::Result<Painter::Parts> Painter::readParts(const std::filesystem::path& file, Parts parts)
{
    auto picture = readPicture(file);
    if (!picture)
        return picture.failure();
    const PixelArea whole { 0, 0, picture->width, picture->height };
    if (parts.size() == 1 && parts.front().area == whole) {
        parts.front().picture = std::move(*picture);
        return parts;
    }
    for (Part& part : parts)
        part.picture = cutOut(*picture, part.area);
    return parts;
}

Painter::Reading Painter::readNext(const std::filesystem::path& file) const
{
    Parts parts;
    for (const Page* page : *pages_) {
        if (!page->isRead_ && page->file_ == file && std::ranges::none_of(parts, [&](const Part& part) { return part.area == page->area_; }))
            parts.push_back({ page->area_, {} });
    }
    return { file, std::async(std::launch::async, readParts, file, std::move(parts)) };
}

/// Pages of this file that were requested during the reading are read the next time.
void Painter::take(const std::filesystem::path& file, const base::Result<Parts>& parts)
{
    for (const Page* page : *pages_) {
        if (page->isRead_ || page->file_ != file)
            continue;
        if (parts) {
            const auto part = std::ranges::find_if(*parts, [&](const Part& part) { return part.area == page->area_; });
            if (part == parts->end())
                continue;
            fill(*page, part->picture);
        } else {
            Picture veil(page->width_, page->height_);
            std::ranges::fill(veil.pixels, VEIL);
            fill(*page, veil);
        }
    }
    if (!parts)
        damaged(parts.error());
}

void Painter::closeEmptySheets()
{
    for (const std::size_t sheet : sheets_->closeEmpty())
        removeSheet(sheet);
}

base::Result<std::vector<std::shared_ptr<const Page>>> Painter::keepPages(const std::vector<std::filesystem::path>& files)
{
    std::vector<SheetSize> sizes;
    for (const auto& file : files) {
        const auto picture = readPictureSize(file);
        if (!picture)
            return picture.failure();
        sizes.push_back({ picture->width + GAP, picture->height + GAP });
    }
    if (const auto size = sheets_->sizeFor(sizes))
        openSheet(Sheets::Stay::kept, *size);

    std::vector<std::shared_ptr<const Page>> pages;
    for (std::size_t i = 0; i < files.size(); ++i) {
        pages.push_back(makePageOf(files[i], { 0, 0, sizes[i].width - GAP, sizes[i].height - GAP }));
        place(*pages.back(), Sheets::Stay::kept);
    }
    return pages;
}

void Painter::fill(const Page& page, const Picture& picture)
{
    updatePage(page, 0, 0, picture);
    page.isRead_ = true;
    page.isWhite_ = std::ranges::all_of(picture.pixels, [](std::uint32_t pixel) { return pixel == WHITE_PIXEL; }) && !picture.pixels.empty();
}

void Painter::updatePage(const Page& page, int x, int y, const Picture& picture)
{
    page.isWhite_ = false;
    upload(page.place_->sheet, page.place_->x + x, page.place_->y + y, picture);
    ++version_;
}

void Painter::begin(int width, int height, std::uint32_t color)
{
    if (sheets_->isEmpty())
        openSheet(Sheets::Stay::kept, { WHITE, WHITE });
    closeEmptySheets();
    // Reading waits for a frame without new requests, because more parts of the same file may be requested soon.
    if (!std::exchange(isAsked_, false) || base::isTimeSimulated())
        readOn();
    width_ = width;
    height_ = height;
    color_ = color;
}

void Painter::end()
{
    drawCalls_ = static_cast<int>(runs_.size());
    quads_ = static_cast<int>(frame_.size() / 4);
    if (needsPixels()) {
        const auto areas = isLasting_ && hasGround_ ? changedAreas() : std::vector { PixelArea { 0, 0, width_, height_ } };
        for (const PixelArea& area : areas)
            drawArea(area);
        isNew_ = !areas.empty();
    }
    frame_.clear();
    runs_.clear();
}

void Painter::drawOnNothing(const std::function<void()>& drawing)
{
    hasGround_ = false;
    drawing();
    hasGround_ = true;
}

template <class Function>
void Painter::forEachQuad(const Run& run, Function function) const
{
    const std::size_t end = &run == &runs_.back() ? frame_.size() : (&run + 1)->begin;
    for (std::size_t i = run.begin; i < end; i += 4)
        function(std::span<const Vertex, 4>(&frame_[i], 4));
}

std::vector<PixelArea> Painter::changedAreas()
{
    changes_.begin(width_, height_, version_);
    for (const Run& run : runs_)
        forEachQuad(run, [&](std::span<const Vertex, 4> quad) {
            changes_.add(run.brush.sheet << 1 | std::size_t(run.brush.smoothing == Smoothing::none), quad, boxAround(quad));
        });
    std::vector<PixelArea> areas = changes_.end();
    if (areas.size() * runs_.size() > MOST_CALLS)
        areas = { { 0, 0, width_, height_ } };
    return areas;
}

/// If the lowest quads each cover the whole area with one plain colour, they are not drawn. Instead, the area is filled
/// with the resulting colour. This isn't done if the target is transparent at first.
void Painter::drawArea(const PixelArea& area)
{
    const base::Rectangle clip { double(area.x), double(area.y), double(area.width), double(area.height) };
    std::uint32_t ground = color_;
    const Vertex* begin = frame_.data();
    for (const Vertex* const end = begin + frame_.size(); begin != end && hasGround_; begin += 4) {
        const std::span<const Vertex, 4> quad(begin, 4);
        if (isApart(boxAround(quad), clip))
            continue;
        const auto color = colorOver(ground, quad, clip);
        if (!color)
            break;
        ground = *color;
    }
    beginArea(area, ground);
    for (const Run& run : runs_) {
        part_.clear();
        forEachQuad(run, [&](std::span<const Vertex, 4> quad) {
            if (quad.data() >= begin && !isApart(boxAround(quad), clip))
                part_.insert(part_.end(), quad.begin(), quad.end());
        });
        if (!part_.empty())
            drawBatch(run.brush, part_);
    }
}

std::vector<Vertex>& Painter::target(const Brush& brush)
{
    if (recording_) {
        auto& pieces = recording_->pieces;
        if (pieces.empty() || pieces.back().brush != brush || pieces.back().vertices.size() >= PIECE_VERTICES)
            pieces.push_back({ brush, {}, {} });
        return pieces.back().vertices;
    }
    if (runs_.empty() || runs_.back().brush != brush || frame_.size() - runs_.back().begin + CUT_VERTICES > BATCH_VERTICES)
        runs_.push_back({ brush, frame_.size() });
    return frame_;
}

void Painter::addQuad(Brush brush, const base::Rectangle& clip, std::span<const Vertex, 4> quad)
{
    const base::Rectangle box = boxAround(quad);
    if (isApart(box, clip))
        return;
    brush.tint = tintOf(quad);
    if (box.width * box.height < SMALL && brush.tint != lastBrush().tint)
        brush.tint = {}; // so that small quads of different tints share a batch
    if (isWithin(box, clip)) {
        std::vector<Vertex>& vertices = target(brush);
        vertices.insert(vertices.end(), quad.begin(), quad.end());
        return;
    }
    const std::vector<Vertex> shape = clipped(quad, clip);
    if (shape.size() < 3)
        return;
    std::vector<Vertex>& vertices = target(brush);
    for (std::size_t i = 1; i + 1 < shape.size(); i += 2) {
        for (const std::size_t corner : { std::size_t(0), i, i + 1, std::min(i + 2, shape.size() - 1) })
            vertices.push_back(shape[corner]);
    }
}

void Painter::drawQuad(const DrawState& state, const Page* page, const Corners& corners)
{
    if (page && !(recording_ ? page->place_.has_value() : page->isRead_))
        return;
    const Look look(state);
    const Brush brush = page ? Brush { page->place_->sheet, state.smoothing } : lastBrush();
    const SheetSize size = sheets_->sizeOf(brush.sheet);
    const bool isWhite = !page || page->isWhite_;
    std::array<Vertex, 4> quad;
    for (std::size_t i = 0; i < quad.size(); ++i) {
        const Corner& corner = corners[i];
        Vertex& vertex = quad[i];
        const base::Point position = state.matrix.apply(corner.position);
        vertex.x = static_cast<float>(position.x);
        vertex.y = static_cast<float>(position.y);
        const base::Point texel = isWhite ? base::Point { WHITE / 2.0, WHITE / 2.0 }
                                          : corner.pixel + base::Point { double(page->place_->x), double(page->place_->y) };
        vertex.u = static_cast<float>(texel.x / size.width);
        vertex.v = static_cast<float>(texel.y / size.height);
        vertex.color = { std::uint8_t(corner.color >> 16), std::uint8_t(corner.color >> 8), std::uint8_t(corner.color),
            toByte(corner.alpha) };
        look.apply(vertex);
    }
    addQuad(brush, state.clip, quad);
}

Brush Painter::lastBrush() const
{
    if (recording_)
        return recording_->pieces.empty() ? Brush {} : recording_->pieces.back().brush;
    return runs_.empty() ? Brush {} : runs_.back().brush;
}

Mesh Painter::record(const std::function<void(const DrawState&)>& drawing)
{
    placeLent();
    Mesh mesh;
    Mesh* const outer = std::exchange(recording_, &mesh);
    constexpr double FAR = 1e9;
    DrawState plain;
    plain.clip = { -FAR, -FAR, 2 * FAR, 2 * FAR };
    const bool done = base::guarded([&] { drawing(plain); });
    recording_ = outer;
    if (!done)
        return {};
    for (Mesh::Piece& piece : mesh.pieces)
        piece.bounds = boxAround(piece.vertices);
    return mesh;
}

void Painter::drawMesh(const DrawState& state, const Mesh& mesh)
{
    const Look look(state);
    for (const Mesh::Piece& piece : mesh.pieces) {
        if (isApart(state.matrix.apply(piece.bounds), state.clip))
            continue;
        const Brush brush { piece.brush.sheet, std::max(piece.brush.smoothing, state.smoothing) };
        for (std::size_t i = 0; i < piece.vertices.size(); i += 4) {
            std::array<Vertex, 4> quad;
            for (std::size_t corner = 0; corner < quad.size(); ++corner) {
                Vertex& vertex = quad[corner] = piece.vertices[i + corner];
                const base::Point position = state.matrix.apply(base::Point { vertex.x, vertex.y });
                vertex.x = static_cast<float>(position.x);
                vertex.y = static_cast<float>(position.y);
                look.apply(vertex);
            }
            addQuad(brush, state.clip, quad);
        }
    }
}

} // namespace display
