#pragma once

#include "base/current.h"
#include "widgets/text_renderer.h"

#include <map>
#include <string>

namespace text {

/// Changes to a text format. Values that are left out stay as they are.
struct FormatChange {
    std::shared_ptr<display::Font> font = nullptr;
    std::optional<double> size = {};
    std::optional<std::uint32_t> color = {};
    std::optional<display::TextAlign> align = {};
    std::optional<double> leading = {};
};

/// How a control uses a text style.
struct FormatUse {
    bool ignoreDisabledFormat = false; // draws disabled text like enabled text
    bool useBitmapFont = true; // if false, uses the font for typed text
};

/// The fonts and the text styles. A control chooses a text style by a style name, just as it chooses skins.
class FontsManager {
public:
    static constexpr const char* TITLE_TEXT_FORMAT = "TITLE_TEXT_FORMAT_CENTER";
    static constexpr const char* TITLE_TEXT_FORMAT_LEFT = "TITLE_TEXT_FORMAT_LEFT";
    static constexpr const char* TITLE_TEXT_FORMAT_RIGHT = "TITLE_TEXT_FORMAT_RIGHT";
    static constexpr const char* NORMAL_TEXT_FORMAT = "NORMAL_TEXT_FORMAT_CENTER";
    static constexpr const char* NORMAL_TEXT_FORMAT_LEFT = "NORMAL_TEXT_FORMAT_LEFT";
    static constexpr const char* NORMAL_TEXT_FORMAT_RIGHT = "NORMAL_TEXT_FORMAT_RIGHT";
    static constexpr const char* DEFAULT_DESCRIPTIVE_TEXT_LEFT_FORMAT = "DEFAULT_DESCRIPTIVE_TEXT_LEFT_FORMAT";
    static constexpr const char* DEFAULT_DESCRIPTIVE_TEXT_RIGHT_FORMAT = "DEFAULT_DESCRIPTIVE_TEXT_RIGHT_FORMAT";
    static constexpr const char* DEFAULT_DESCRIPTIVE_TEXT_FORMAT = "DEFAULT_DESCRIPTIVE_TEXT_CENTER_FORMAT";
    /// These two style names have no effect.
    static constexpr const char* DEFAULT_TEXT_FORMAT = "quarn-default-text-renderer";
    static constexpr const char* DEFAULT_BMP_TEXT_FORMAT = "quarn-bitmap-default-text-renderer";
    /// Makes a control use the font for typed text. Size, colour and alignment still come from its text style.
    static constexpr const char* DEFAULT_ELEMENT_FORMAT = "quarn-block-default-text-renderer";

    /// The default sizes and colours. Values that are left out are derived from the others. Sizes are cut to whole
    /// numbers.
    struct Defaults {
        double fontSize = 24;
        std::optional<double> titleFontSize = {}; // by default `fontSize` + 3
        std::optional<double> descriptiveFontSize = {}; // by default `fontSize` - 3
        std::optional<std::uint32_t> color = {}; // by default white
        std::optional<std::uint32_t> disabledColor = {}; // by default `color`, or grey without one
    };

    /// There may be only one manager.
    explicit FontsManager(const Defaults& defaults);

    /// The manager. Throws while there is none.
    static FontsManager& current() { return base::Current<FontsManager>::get("there are no fonts yet"); }

    int fontSize() const { return fontSize_; }
    int titleFontSize() const { return titleFontSize_; }
    int descriptiveFontSize() const { return descriptiveFontSize_; }
    /// The colours for styles that are registered from now on without colours of their own.
    std::uint32_t defaultTextColor;
    std::uint32_t defaultDisabledTextColor;
    /// The size of typed text.
    int inputFontSize = 14;
    void setInputFont(std::shared_ptr<display::Font> value) { inputFont_ = std::move(value); }
    /// The font of typed text. By default this is the default font.
    const std::shared_ptr<display::Font>& inputFont() const { return inputFont_ ? inputFont_ : defaultFont_; }

    enum class IsDefault {
        no,
        yes
    };
    /// Adds a font under a key. `fontName` is the name of the typeface, by default the key.
    void addFont(
        const std::string& key, std::shared_ptr<display::Font> font, IsDefault isDefault = IsDefault::no, const std::string& fontName = {});
    std::shared_ptr<display::Font> getFont(const std::string& key) const;
    const std::shared_ptr<display::Font>& defaultFont() const { return defaultFont_; }
    const std::string& defaultFontName() const { return defaultFontName_; }

    /// The key under which a font was added. Throws for a null pointer and for a font that was never added.
    const std::string& getFontDescriptionKey(const display::Font* font) const;
    const std::string& getBitmapFontKey(const display::TextFormat& format) const { return getFontDescriptionKey(format.font.get()); }
    /// The font's key, size, colour and alignment, as in "default_16_16777215_left".
    std::string getFontFormatKey(const display::TextFormat& format) const;
    /// Stores a format under its key, unless there is one already. Returns the stored format.
    const display::TextFormat& addFontFormat(const display::TextFormat& format);
    /// The format with this key, or null.
    const display::TextFormat* getFontFormat(const std::string& key) const;

    /// Registers the nine common styles. The default font must have been added before.
    void initialize();

    /// A text style. Values that are left out are the manager's defaults.
    struct Style {
        std::string fontKey = {};
        std::optional<double> size = {};
        std::optional<std::uint32_t> color = {};
        std::optional<std::uint32_t> disabledColor = {};
        display::TextAlign align = display::TextAlign::left;
    };
    /// Registers a text style. Throws if the name is taken.
    FontsManager& addKitFontFormat(const std::string& styleName, const Style& style, IsDefault isDefault = IsDefault::no);
    FontsManager& addDetailKitFontFormat(
        const std::string& styleName, const display::TextFormat& normal, const display::TextFormat& disabled, IsDefault isDefault = IsDefault::no);

    /// The formats of a text style, or null if there is no such style.
    const widgets::TextFormats* getKitFontFormat(const std::string& styleName) const;
    /// The formats of the first text style among the names, or null.
    const widgets::TextFormats* searchKitFontFormat(const widgets::StyleNames& names) const;
    /// The formats for texts without a style.
    const widgets::TextFormats& defaultKitFontFormat() const { return defaultKitFontFormat_; }
    /// Gives a control these formats, or the default ones if `formats` is null.
    void fontFormatInitializer(widgets::Control& control, const FormatUse& use = {}, const widgets::TextFormats* formats = nullptr) const;

    /// A size for outline fonts: 8 if `size` times `scale` is below 4, otherwise the next larger of 12, 20, 28 and so on.
    static double adjustFontSize(double size, double scale);

    enum class Mood {
        enabled,
        disabled
    };
    /// Copies the format that `from` has in this mood to `to`, with changes. The other mood of `to` keeps its format. If
    /// `to` has no format yet, it gets the copy for both moods. Throws if `from` has no format.
    static display::TextFormat cloneFormatFrom(
        const widgets::TextRenderer& from, widgets::TextRenderer& to, const FormatChange& change = {}, Mood mood = Mood::enabled);

private:
    int fontSize_;
    int titleFontSize_;
    int descriptiveFontSize_;
    std::map<std::string, std::shared_ptr<display::Font>> fonts_;
    std::shared_ptr<display::Font> defaultFont_;
    std::shared_ptr<display::Font> inputFont_;
    std::string defaultFontName_;
    std::map<std::string, display::TextFormat> formats_;
    std::map<std::string, widgets::TextFormats> styles_;
    widgets::TextFormats defaultKitFontFormat_;
    base::Current<FontsManager> current_ { *this, "there are fonts already" };
};

} // namespace text
