#include "display/painter.h"

#include "base/log.h"
#include "base/time.h"
#include "base/uncaught.h"

#include <algorithm>
#include <deque>
#include <future>
#include <stdexcept>

namespace display {

namespace {

    constexpr std::size_t BATCH_VERTICES = 16384 * 4; // what 16-bit indices reach
    constexpr std::size_t CUT_VERTICES = 3 * 4; // a quad that is cut on all sides has eight corners
    constexpr std::size_t PIECE_VERTICES = 64 * 4; // the parts of a mesh that are skipped or drawn as a whole
    constexpr int WHITE = 4; // each sheet begins with a white square for plain colours
    constexpr int GAP = 2; // between pages, so that smoothing does not mix them

    constexpr double LENDER_SECONDS = 2; // a level that loads asks the same file again and again
    constexpr std::size_t READ_AT_ONCE = 2; // pages in memory, each takes twice its size while it is read

    std::uint8_t toByte(double share)
    {
        return static_cast<std::uint8_t>(std::clamp(share, 0.0, 1.0) * 255 + 0.5);
    }

    /// What a node and its parents do to the colours of a quad.
    struct Look {
        unsigned alpha;
        unsigned saturation;
        std::array<unsigned, 3> flash;
        float cover;

        explicit Look(const DrawState& state)
            : alpha(toByte(state.alpha))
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

} // namespace

Painter::Painter(SheetSize sheetSize)
    : sheets_(std::make_shared<Sheets>(sheetSize, WHITE + GAP))
{
}

/// The very first sheet is only for plain colours: it is always there.
std::size_t Painter::openSheet(Sheets::Stay stay, SheetSize size)
{
    if (sheets_->isEmpty() && size.width > WHITE)
        openSheet(Sheets::Stay::kept, { WHITE, WHITE });
    const std::size_t sheet = sheets_->open(stay, size);
    prepareSheet(sheet);
    return sheet;
}

/// Its first pixels are white, for plain colours.
void Painter::prepareSheet(std::size_t sheet)
{
    addSheet(sheet, sheets_->sizeOf(sheet));
    Picture white(WHITE, WHITE);
    std::ranges::fill(white.pixels, 0xFFFFFFFF);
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
        if (const auto picture = page->source_())
            updatePage(*page, 0, 0, *picture);
        else
            base::log("[WARNING] A picture is lost: " + picture.error());
    }
}

std::shared_ptr<const Page> Painter::makePage(Sheets::Stay stay, const Picture& picture, PictureSource source)
{
    const int width = picture.width + GAP, height = picture.height + GAP;
    auto place = sheets_->take(stay, width, height);
    if (!place) {
        closeEmptySheets();
        openSheet(stay, sheets_->sizeFor(stay, width, height));
        place = sheets_->take(stay, width, height);
    }
    if (!place)
        throw std::invalid_argument("a picture is larger than the graphics card allows");
    const auto giveBack = [sheets = std::weak_ptr(sheets_), pages = pages_, place = *place](const Page* page) {
        pages->erase(page);
        delete page;
        if (const auto owner = sheets.lock())
            owner->giveBack(place);
    };
    const std::shared_ptr<Page> page(new Page, giveBack);
    page->width_ = picture.width;
    page->height_ = picture.height;
    page->sheet_ = place->sheet;
    page->x_ = place->x;
    page->y_ = place->y;
    page->source_ = std::move(source);
    pages_->insert(page.get());
    upload(page->sheet_, page->x_, page->y_, picture);
    return page;
}

std::shared_ptr<const Page> Painter::createPage(const Picture& picture, PictureSource source)
{
    return makePage(Sheets::Stay::made, picture, std::move(source));
}

base::Result<std::shared_ptr<const Page>> Painter::lendPart(const std::filesystem::path& file, const PixelArea& area)
{
    if (!needsPixels()) {
        Picture size;
        size.width = area.width;
        size.height = area.height;
        return makePage(Sheets::Stay::lent, size, {});
    }
    const auto source = [this, file, area] { return readPart(file, area); };
    const auto picture = source();
    if (!picture)
        return picture.failure();
    return makePage(Sheets::Stay::lent, *picture, source);
}

base::Result<Picture> Painter::readPart(const std::filesystem::path& file, const PixelArea& area)
{
    auto known = lenders_.find(file);
    if (known == lenders_.end()) {
        auto picture = readPicture(file);
        if (!picture)
            return picture.failure();
        known = lenders_.emplace(file, Lender { std::move(*picture) }).first;
    }
    known->second.lastUse = base::secondsSinceStart();
    return cutOut(known->second.picture, area);
}

void Painter::closeEmptySheets()
{
    for (const std::size_t sheet : sheets_->closeEmpty()) {
        if (sheet == brush_.sheet) {
            flush();
            brush_ = {};
        }
        removeSheet(sheet);
    }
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

    std::deque<std::future<base::Result<Picture>>> pictures;
    std::vector<std::shared_ptr<const Page>> pages;
    for (auto next = files.begin(); next != files.end() || !pictures.empty();) {
        if (next != files.end() && pictures.size() < READ_AT_ONCE) {
            pictures.push_back(std::async(std::launch::async, needsPixels() ? readPicture : readPictureSize, *next++));
            continue;
        }
        const base::Result<Picture> picture = pictures.front().get();
        pictures.pop_front();
        if (!picture)
            return picture.failure();
        pages.push_back(makePage(Sheets::Stay::kept, *picture, [file = files[pages.size()]] { return readPicture(file); }));
    }
    return pages;
}

void Painter::updatePage(const Page& page, int x, int y, const Picture& picture)
{
    upload(page.sheet_, page.x_ + x, page.y_ + y, picture);
}

void Painter::begin(int width, int height, std::uint32_t color)
{
    callsOfFrame_ = 0;
    quadsOfFrame_ = 0;
    if (sheets_->isEmpty())
        openSheet(Sheets::Stay::kept, { WHITE, WHITE });
    closeEmptySheets();
    std::erase_if(lenders_, [](const auto& lender) { return base::secondsSinceStart() - lender.second.lastUse > LENDER_SECONDS; });
    clear(width, height, color);
}

void Painter::end()
{
    flush();
    drawCalls_ = callsOfFrame_;
    quads_ = quadsOfFrame_;
}

void Painter::flush()
{
    if (batch_.empty())
        return;
    drawBatch(brush_, batch_);
    ++callsOfFrame_;
    quadsOfFrame_ += static_cast<int>(batch_.size() / 4);
    batch_.clear();
}

std::vector<Vertex>& Painter::target(const Brush& brush)
{
    if (recording_) {
        auto& pieces = recording_->pieces;
        if (pieces.empty() || pieces.back().brush != brush || pieces.back().vertices.size() >= PIECE_VERTICES)
            pieces.push_back({ brush, {}, {} });
        return pieces.back().vertices;
    }
    if (brush != brush_ || batch_.size() + CUT_VERTICES > BATCH_VERTICES)
        flush();
    brush_ = brush;
    return batch_;
}

void Painter::addQuad(const Brush& brush, const base::Rectangle& clip, std::span<const Vertex, 4> quad)
{
    const base::Rectangle box = boxAround(quad);
    if (isApart(box, clip))
        return;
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
    const Look look(state);
    const Brush brush = page ? Brush { page->sheet_, state.smoothing } : plainBrush();
    const SheetSize size = sheets_->sizeOf(brush.sheet);
    const base::Point origin = page ? base::Point { double(page->x_), double(page->y_) } : base::Point { WHITE / 2.0, WHITE / 2.0 };
    std::array<Vertex, 4> quad;
    for (std::size_t i = 0; i < quad.size(); ++i) {
        const Corner& corner = corners[i];
        Vertex& vertex = quad[i];
        const base::Point position = state.matrix.apply(corner.position);
        vertex.x = static_cast<float>(position.x);
        vertex.y = static_cast<float>(position.y);
        vertex.u = static_cast<float>((origin.x + corner.pixel.x) / size.width);
        vertex.v = static_cast<float>((origin.y + corner.pixel.y) / size.height);
        vertex.color = { std::uint8_t(corner.color >> 16), std::uint8_t(corner.color >> 8), std::uint8_t(corner.color),
            toByte(corner.alpha) };
        look.apply(vertex);
    }
    addQuad(brush, state.clip, quad);
}

Brush Painter::plainBrush() const
{
    if (recording_)
        return recording_->pieces.empty() ? Brush {} : recording_->pieces.back().brush;
    return brush_;
}

Mesh Painter::record(const std::function<void(const DrawState&)>& drawing)
{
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
