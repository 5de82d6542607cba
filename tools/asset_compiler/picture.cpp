/*
 * Makes pictures from SVG documents and PNG files, and writes them as PNG. Cairo stores pixels in
 * another form than Picture, so drawSvg converts each one after rendering, while libpng reads and
 * writes the layout of Picture directly. Failures that the libraries report are thrown as
 * std::runtime_error; for a PNG the message begins with the path, for an SVG it is the bare
 * reason.
 */
#include "picture.h"

#include <cairo.h>
#include <librsvg/rsvg.h>
#include <png.h>

#include <cstring>
#include <memory>
#include <stdexcept>

namespace assets {

namespace {

    /// Cairo's premultiplied 0xAARRGGBB to straight bytes in the order red, green, blue, alpha.
    uint32_t straightened(uint32_t pixel)
    {
        const uint32_t alpha = pixel >> 24;
        // Nothing is left of the colour at alpha 0, and the division below would fail.
        if (alpha == 0)
            return 0;
        // Half of alpha is added to round to the nearest value: 64 under alpha 128 gives (64 * 255
        // + 64) / 128 = 128 instead of 127. The limit catches a channel that is greater than its
        // alpha.
        const auto channel = [&](int shift) { return std::min(255u, ((pixel >> shift & 255) * 255 + alpha / 2) / alpha); };
        return channel(16) | channel(8) << 8 | channel(0) << 16 | alpha << 24;
    }

    png_image pngHeader(int width, int height)
    {
        png_image header {};
        header.version = PNG_IMAGE_VERSION;
        header.width = png_uint_32(width);
        header.height = png_uint_32(height);
        header.format = PNG_FORMAT_RGBA;
        return header;
    }

} // namespace

Picture drawSvg(const std::string& document, int width, int height)
{
    GError* error = nullptr;
    const auto* bytes = reinterpret_cast<const guint8*>(document.data());
    const std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> svg(
        rsvg_handle_new_from_data(bytes, document.size(), &error), g_object_unref);
    const std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface(
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy);
    const std::unique_ptr<cairo_t, decltype(&cairo_destroy)> context(cairo_create(surface.get()), cairo_destroy);
    const RsvgRectangle whole { 0, 0, double(width), double(height) };
    // Without a handle the rendering is skipped, so error comes from the one call that failed.
    if (!svg || !rsvg_handle_render_document(svg.get(), context.get(), &whole, &error)) {
        const std::string reason = error->message;
        g_error_free(error);
        throw std::runtime_error(reason);
    }
    // Cairo must finish pending drawing before its memory is read directly.
    cairo_surface_flush(surface.get());

    Picture picture(width, height);
    const unsigned char* row = cairo_image_surface_get_data(surface.get());
    // Cairo may pad its rows, so the step is the stride and not width * 4.
    for (int y = 0; y < height; y++, row += cairo_image_surface_get_stride(surface.get())) {
        std::memcpy(&picture.at(0, y), row, size_t(width) * 4);
        for (int x = 0; x < width; x++)
            picture.at(x, y) = straightened(picture.at(x, y));
    }
    return picture;
}

Picture readPng(const std::filesystem::path& path)
{
    png_image header = pngHeader(0, 0);
    if (!png_image_begin_read_from_file(&header, path.c_str()))
        throw std::runtime_error(path.string() + ": " + header.message);
    // The call above has set the format of the file. Asking for RGBA again makes libpng convert to
    // four bytes a pixel, which is what pixels has room for.
    header.format = PNG_FORMAT_RGBA;
    Picture picture(int(header.width), int(header.height));
    if (!png_image_finish_read(&header, nullptr, picture.pixels.data(), 0, nullptr))
        throw std::runtime_error(path.string() + ": " + header.message);
    return picture;
}

void writePng(const std::filesystem::path& path, const Picture& picture)
{
    png_image header = pngHeader(picture.width, picture.height);
    // Prefers speed to a small file.
    header.flags = PNG_IMAGE_FLAG_FAST;
    if (!png_image_write_to_file(&header, path.c_str(), 0, picture.pixels.data(), 0, nullptr))
        throw std::runtime_error(path.string() + ": " + header.message);
}

} // namespace assets
