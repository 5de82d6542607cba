/*
 * Keeps sheets of pixels as OpenGL textures and draws batches of textured quads from them.
 * prepareCard makes the programs, the buffers and the choice of sheetFormat_ that the other
 * methods depend on, so it must run before sheets are added or batches drawn. Colours are
 * premultiplied by alpha throughout, in the shaders as in the blending. Positions count from the
 * top left corner, while OpenGL counts rows from the bottom, so the vertex shader, beginArea and
 * readPixels each turn the vertical axis round.
 */
#include "display/gl_painter.h"

#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>

#include <algorithm>
#include <cstddef>
#include <stdexcept>
#include <string_view>
#include <utility>

namespace display {

namespace {

    // pixelSize is 2 divided by the size of the target, so pixels become the range from -1 to 1
    // that OpenGL expects. In a target 800 wide, x = 400 gives 400 * 2 / 800 - 1 = 0, the middle.
    // The colour is multiplied by its alpha here, once per corner.
    constexpr const char* VERTEX_SHADER = R"(
uniform vec2 pixelSize;
attribute vec2 position;
attribute vec2 texel;
attribute vec4 color;
attribute vec4 effect;
attribute float cover;
varying vec2 pixelTexel;
varying vec4 pixelColor;
varying vec4 pixelEffect;
varying float pixelCover;
void main()
{
    pixelTexel = texel;
    pixelColor = vec4(color.rgb * color.a, color.a);
    pixelEffect = effect;
    pixelCover = cover;
    gl_Position = vec4(position.x * pixelSize.x - 1.0, 1.0 - position.y * pixelSize.y, 0.0, 1.0);
}
)";

    /// The source of two programs. The one with `PLAIN` only multiplies pixels by a constant colour, which is all that
    /// most quads need.
    ///
    /// Textures are BGRA and the precision is high wherever the driver allows it. On machines without a graphics card, this
    /// lets the driver fill upright `PLAIN` rectangles in half the time. Where textures can't be BGRA, `ORDER` swaps red
    /// and blue.
    constexpr const char* FRAGMENT_SHADER = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
precision highp sampler2D;
#else
precision mediump float;
#endif
uniform sampler2D sheet;
uniform vec4 tint;
varying vec2 pixelTexel;
varying vec4 pixelColor;
varying vec4 pixelEffect;
varying float pixelCover;
void main()
{
    vec4 pixel = texture2D(sheet, pixelTexel).ORDER;
#ifdef PLAIN
    gl_FragColor = pixel * tint;
#else
    pixel *= pixelColor;
    vec3 grey = vec3(dot(pixel.rgb, vec3(0.299, 0.587, 0.114)));
    vec3 light = mix(grey, pixel.rgb, pixelEffect.a) + pixelEffect.rgb * pixel.a;
    gl_FragColor = vec4(light, pixel.a * pixelCover);
#endif
}
)";

    // Four corners for each of 16384 quads make 65536 vertices, exactly as many as 16-bit indices
    // can address. A larger number would make the indices in prepareCard wrap round.
    constexpr std::size_t MOST_QUADS = 16384;

    // The options go in front of the source, so their #define lines are in force when the shader
    // reaches its #ifdef. A shader that fails to compile ends in an exception with the driver's
    // message.
    GLuint compiled(GLenum type, const char* source, const char* options = "")
    {
        const GLuint shader = glCreateShader(type);
        const char* const parts[] = { options, source };
        glShaderSource(shader, 2, parts, nullptr);
        glCompileShader(shader);
        GLint done = 0;
        glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
        if (!done) {
            char message[1024] = "";
            glGetShaderInfoLog(shader, sizeof message, nullptr, message);
            throw std::runtime_error(std::string("the graphics driver refuses a shader: ") + message);
        }
        return shader;
    }

    struct Attribute {
        const char* name;
        GLint numbers;
        GLenum type;
        std::size_t offset;
    };
    // The place in this table is also the attribute's location: makeProgram binds by it and
    // drawBatch points by it. Names must match the vertex shader, and counts and types must match
    // the fields of Vertex.
    constexpr Attribute ATTRIBUTES[] = {
        { "position", 2, GL_FLOAT, offsetof(Vertex, x) },
        { "texel", 2, GL_FLOAT, offsetof(Vertex, u) },
        { "color", 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color) },
        { "effect", 4, GL_UNSIGNED_BYTE, offsetof(Vertex, effect) },
        { "cover", 1, GL_FLOAT, offsetof(Vertex, cover) },
    };

    /// A side of 8192 pixels gives room for everything that the game draws. Some graphics cards allow only smaller sheets.
    SheetSize sheetSize()
    {
        // Asks the driver, so the context must be current even before the base class is
        // constructed.
        GLint largest = 0;
        glGetIntegerv(GL_MAX_TEXTURE_SIZE, &largest);
        return { std::min(largest, 8192), std::min(largest, 8192) };
    }

} // namespace

GlPainter::GlPainter(Target target)
    : Painter(sheetSize(), target)
{
    prepareCard();
}

GlPainter::Program GlPainter::makeProgram(const std::string& options)
{
    Program program { glCreateProgram() };
    for (const GLuint shader : { compiled(GL_VERTEX_SHADER, VERTEX_SHADER), compiled(GL_FRAGMENT_SHADER, FRAGMENT_SHADER, options.c_str()) }) {
        glAttachShader(program.name, shader);
        glDeleteShader(shader); // takes effect when the program is deleted
    }
    // Locations take effect only at the next link, so they are bound before it. Both programs then
    // share one vertex layout.
    for (GLuint i = 0; i < std::size(ATTRIBUTES); ++i)
        glBindAttribLocation(program.name, i, ATTRIBUTES[i].name);
    glLinkProgram(program.name);
    program.pixelSize = glGetUniformLocation(program.name, "pixelSize");
    // The full program never uses `tint`, so its location there is -1, and OpenGL ignores values
    // set at -1.
    program.tint = glGetUniformLocation(program.name, "tint");
    return program;
}

void GlPainter::prepareCard()
{
    const std::string_view extensions = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
    const bool hasBgra = extensions.find("GL_EXT_texture_format_BGRA8888") != std::string_view::npos;
    sheetFormat_ = hasBgra ? GL_BGRA_EXT : GL_RGBA;
    // Without the extension, blue-first pixels are uploaded as if red came first. Reading them as
    // bgra in the shader puts the two channels back in place.
    const std::string order = hasBgra ? "#define ORDER rgba\n" : "#define ORDER bgra\n";
    plain_ = makeProgram(order + "#define PLAIN\n");
    full_ = makeProgram(order);
    // The programs are new, so the first batch must go through the full one again.
    isFullKnown_ = false;

    std::vector<std::uint16_t> corners;
    corners.reserve(MOST_QUADS * 6);
    for (std::size_t quad = 0; quad < MOST_QUADS; ++quad) {
        // Two triangles share the diagonal from corner 0 to corner 2. Quad 1 gets the indices 4,
        // 5, 6, 4, 6, 7, so the vertices of a quad must run around its outline.
        for (const std::size_t corner : { 0, 1, 2, 0, 2, 3 })
            corners.push_back(static_cast<std::uint16_t>(quad * 4 + corner));
    }
    glGenBuffers(1, &vertexBuffer_);
    glGenBuffers(1, &indexBuffer_);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer_);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(corners.size() * sizeof corners[0]), corners.data(), GL_STATIC_DRAW);
}

GlPainter::~GlPainter()
{
    // A removed sheet has the name 0, which glDeleteTextures ignores.
    for (const Sheet& sheet : sheets_)
        glDeleteTextures(1, &sheet.texture);
    glDeleteBuffers(1, &vertexBuffer_);
    glDeleteBuffers(1, &indexBuffer_);
    glDeleteProgram(plain_.name);
    glDeleteProgram(full_.name);
}

void GlPainter::restore()
{
    // Comes first so that the base class finds the programs, the buffers and sheetFormat_ ready
    // for its own work.
    prepareCard();
    Painter::restore();
}

void GlPainter::addSheet(std::size_t sheet, SheetSize size)
{
    sheets_.resize(std::max(sheets_.size(), sheet + 1));
    glGenTextures(1, &sheets_[sheet].texture);
    glBindTexture(GL_TEXTURE_2D, sheets_[sheet].texture);
    // OpenGL ES 2 wants the internal format to equal the pixel format. The null pointer only
    // reserves room: the contents are undefined until upload fills them.
    glTexImage2D(GL_TEXTURE_2D, 0, static_cast<GLint>(sheetFormat_), size.width, size.height, 0, sheetFormat_, GL_UNSIGNED_BYTE, nullptr);
    // The default filter of a texture expects mipmaps. As there are none, the sheet would be
    // sampled as black without this.
    setSmoothing(sheets_[sheet], Smoothing::bilinear);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

void GlPainter::removeSheet(std::size_t sheet)
{
    glDeleteTextures(1, &sheets_[sheet].texture);
    // Marks the slot as empty, so the destructor does not delete a name that OpenGL may have given
    // out again.
    sheets_[sheet].texture = 0;
}

/// The texture of the sheet must be bound.
void GlPainter::setSmoothing(Sheet& sheet, Smoothing value)
{
    const GLint filter = value == Smoothing::none ? GL_NEAREST : GL_LINEAR;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    sheet.smoothing = value;
}

void GlPainter::upload(std::size_t sheet, int x, int y, const Picture& picture)
{
    glBindTexture(GL_TEXTURE_2D, sheets_[sheet].texture);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, picture.width, picture.height, sheetFormat_, GL_UNSIGNED_BYTE, picture.pixels.data());
}

void GlPainter::beginArea(const PixelArea& area, std::uint32_t color)
{
    glViewport(0, 0, width(), height());
    glEnable(GL_SCISSOR_TEST);
    // The scissor box is measured from the bottom. In a target 600 high, an area at y = 10 with a
    // height of 50 starts at 540. glClear obeys the scissor, so pixels outside the area survive.
    glScissor(area.x, height() - area.y - area.height, area.width, area.height);
    glClearColor(float(color >> 16 & 0xFF) / 255, float(color >> 8 & 0xFF) / 255, float(color & 0xFF) / 255, hasGround() ? 1 : 0);
    glClear(GL_COLOR_BUFFER_BIT);
}

void GlPainter::drawBatch(const Brush& brush, std::span<const Vertex> vertices)
{
    // The exchange stands first so that the flag is set whether or not the brush has a tint. It
    // returns the former value, which is false for the first batch only.
    const Program& program = std::exchange(isFullKnown_, true) && brush.tint ? plain_ : full_;
    glUseProgram(program.name);
    if (brush.tint) {
        const auto [red, green, blue, alpha] = *brush.tint;
        const float cover = float(alpha) / 255;
        // Premultiplies the tint: a red of 255 with an alpha of 51 becomes 0.2 red with 0.2 cover.
        glUniform4f(program.tint, float(red) / 255 * cover, float(green) / 255 * cover, float(blue) / 255 * cover, cover);
    }
    glUniform2f(program.pixelSize, 2.f / float(width()), 2.f / float(height()));
    Sheet& sheet = sheets_[brush.sheet];
    glBindTexture(GL_TEXTURE_2D, sheet.texture);
    // The filter is stored in the texture itself, so it is changed only when this batch wants
    // another one than the last.
    if (sheet.smoothing != brush.smoothing)
        setSmoothing(sheet, brush.smoothing);
    glEnable(GL_BLEND);
    // Source colours are already multiplied by alpha, hence GL_ONE. A vertex with a cover of 0
    // leaves the background undimmed, so its light is added to it.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer_);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer_);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size_bytes()), vertices.data(), GL_STREAM_DRAW);
    for (GLuint i = 0; i < std::size(ATTRIBUTES); ++i) {
        const Attribute& attribute = ATTRIBUTES[i];
        glEnableVertexAttribArray(i);
        // GL_TRUE maps bytes from 0 to 255 onto 0 to 1 and has no effect on floats. The last
        // argument is an offset into the bound vertex buffer, not an address.
        glVertexAttribPointer(
            i, attribute.numbers, attribute.type, GL_TRUE, sizeof(Vertex), reinterpret_cast<const void*>(attribute.offset));
    }
    // Every four vertices use six indices, so 8 vertices draw 12. A batch must not exceed
    // MOST_QUADS quads, or it would read past the index buffer.
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(vertices.size() / 4 * 6), GL_UNSIGNED_SHORT, nullptr);
}

base::Result<Picture> GlPainter::readBack()
{
    Picture picture = readPixels();
    // Makes the result opaque, whatever alpha blending has left in the target. drawPicture keeps
    // the alpha instead.
    for (std::uint32_t& pixel : picture.pixels)
        pixel |= 0xFF000000;
    return picture;
}

base::Result<Picture> GlPainter::drawPicture(int width, int height, const std::function<void()>& drawing)
{
    GLint window = 0;
    // The window's framebuffer need not be number 0, so the one now bound is remembered and bound
    // again at the end.
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &window);
    GLuint texture = 0, target = 0;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    glGenFramebuffers(1, &target);
    glBindFramebuffer(GL_FRAMEBUFFER, target);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    // Stays the answer unless the framebuffer turns out complete. The clean-up below runs in both
    // cases.
    base::Result<Picture> picture = base::Error { "the graphics card has no room for a picture of this size" };
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE) {
        drawOnNothing(drawing);
        picture = readPixels();
    }
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(window));
    glDeleteFramebuffers(1, &target);
    glDeleteTextures(1, &texture);
    return picture;
}

Picture GlPainter::readPixels() const
{
    Picture upsideDown(width(), height());
    glReadPixels(0, 0, width(), height(), GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.pixels.data());
    Picture picture(width(), height());
    // Bytes in the order red, green, blue, alpha read as 0xAABBGGRR on a little-endian machine.
    // Swapping the outer colours turns 0xFF0000FF into 0xFFFF0000, which is red in a Picture.
    const auto withRedAbove = [](std::uint32_t pixel) { return (pixel & 0xFF00FF00) | (pixel & 0xFF) << 16 | (pixel >> 16 & 0xFF); };
    for (int row = 0; row < height(); ++row) {
        // OpenGL delivers the bottom row first, so row 0 of the picture comes from the last row
        // read.
        const auto from = upsideDown.pixels.begin() + static_cast<std::ptrdiff_t>(height() - 1 - row) * width();
        std::transform(from, from + width(), picture.pixels.begin() + static_cast<std::ptrdiff_t>(row) * width(), withRedAbove);
    }
    return picture;
}

} // namespace display
