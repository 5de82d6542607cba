#pragma once

#include "base/current.h"
#include "widgets/text_renderer.h"

#include <map>
#include <string>

namespace text {

/// Changes to another format. What is left out stays.
struct FormatChange {
    std::shared_ptr<display::Font> font = nullptr;
    std::optional<double> size = {};
    std::optional<std::uint32_t> color = {};
    std::optional<display::TextAlign> align = {};
    std::optional<double> leading = {};
};

/// The way in which a control takes a text style.
struct FormatUse {
    bool ignoreDisabledFormat = false; // a disabled text looks like any other
    bool useBitmapFont = true; // otherwise the font in which the player types
};

/// The fonts and the text styles, which are style names of controls like those of skins.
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
    /// This names no style: a control that carries only this one keeps the default style.
    static constexpr const char* DEFAULT_TEXT_FORMAT = "quarn-default-text-renderer";
    /// This names no style either. It is for controls that must know how their text is drawn.
    static constexpr const char* DEFAULT_BMP_TEXT_FORMAT = "quarn-bitmap-default-text-renderer";
    static constexpr const char* DEFAULT_ELEMENT_FORMAT = "quarn-block-default-text-renderer";

    /// The common size and colours. What is left out follows from the rest. Sizes are cut to whole numbers.
    struct Defaults {
        double fontSize = 24;
        std::optional<double> titleFontSize = {}; // 3 more
        std::optional<double> descriptiveFontSize = {}; // 3 less
        std::optional<std::uint32_t> color = {}; // white
        std::optional<std::uint32_t> disabledColor = {}; // the colour given, else grey
    };

    /// There may be only one manager.
    explicit FontsManager(const Defaults& defaults);

    /// The manager. Throws while there is none.
    static FontsManager& current() { return base::Current<FontsManager>::get("there are no fonts yet"); }

    int fontSize() const { return fontSize_; }
    int titleFontSize() const { return titleFontSize_; }
    int descriptiveFontSize() const { return descriptiveFontSize_; }
    /// The colour of the styles that are registered from now on.
    std::uint32_t defaultTextColor;
    std::uint32_t defaultDisabledTextColor;
    /// The size of text that the player types.
    int inputFontSize = 14;
    void setInputFont(std::shared_ptr<display::Font> value) { inputFont_ = std::move(value); }
    /// The font in which the player types. Unless another was set, it is the default one.
    const std::shared_ptr<display::Font>& inputFont() const { return inputFont_ ? inputFont_ : defaultFont_; }

    enum class IsDefault {
        no,
        yes
    };
    /// Adds a font under a key. The name is that of the typeface; without one it is the key.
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
    /// Keeps a format under its key, for all who ask for it.
    const display::TextFormat& addFontFormat(const display::TextFormat& format);
    /// The format with this key, or none.
    const display::TextFormat* getFontFormat(const std::string& key) const;

    /// Registers the nine common styles. The default font must be there.
    void initialize();

    /// A text style. What is left out is the manager's default.
    struct Style {
        std::string fontKey = {};
        std::optional<double> size = {};
        std::optional<std::uint32_t> color = {};
        std::optional<std::uint32_t> disabledColor = {};
        display::TextAlign align = display::TextAlign::left;
    };
    /// Registers a text style. A name can be given once.
    FontsManager& addKitFontFormat(const std::string& styleName, const Style& style, IsDefault isDefault = IsDefault::no);
    FontsManager& addDetailKitFontFormat(
        const std::string& styleName, const display::TextFormat& normal, const display::TextFormat& disabled, IsDefault isDefault = IsDefault::no);

    /// The formats of a text style; none if the name is no text style.
    const widgets::TextFormats* getKitFontFormat(const std::string& styleName) const;
    /// The formats of the first text style among the names.
    const widgets::TextFormats* searchKitFontFormat(const widgets::StyleNames& names) const;
    /// The formats for texts without a style.
    const widgets::TextFormats& defaultKitFontFormat() const { return defaultKitFontFormat_; }
    /// Gives a control these formats, or the common ones.
    void fontFormatInitializer(widgets::Control& control, const FormatUse& use = {}, const widgets::TextFormats* formats = nullptr) const;

    /// The nearest size that outline fonts draw well at this scale of the theme.
    static double adjustFontSize(double size, double scale);

    enum class Mood {
        enabled,
        disabled
    };
    /// Gives a text the format of another one, with changes. It counts for one mood, enabled or disabled, of both; a text
    /// without a format gets it for both moods. Throws if the other text has no format.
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
