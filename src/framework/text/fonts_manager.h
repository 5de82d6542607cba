#pragma once

#include "base/current.h"
#include "widgets/text_renderer.h"

#include <map>
#include <string>

namespace text {

/// What another format has in place of its own; what is left out stays.
struct FormatChange {
    std::shared_ptr<display::Font> font = nullptr;
    std::optional<double> size = {};
    std::optional<std::uint32_t> color = {};
    std::optional<display::TextAlign> align = {};
    std::optional<double> leading = {};
};

/// How a control takes a text style.
struct FormatUse {
    bool ignoreDisabledFormat = false; // a disabled text looks like any other
    bool useBitmapFont = true; // else the font in which the player types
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
    /// Names no style: a control that carries only this keeps the default one.
    static constexpr const char* DEFAULT_TEXT_FORMAT = "quarn-default-text-renderer";
    /// Likewise, for controls that must know how their text is drawn.
    static constexpr const char* DEFAULT_BMP_TEXT_FORMAT = "quarn-bitmap-default-text-renderer";
    static constexpr const char* DEFAULT_ELEMENT_FORMAT = "quarn-block-default-text-renderer";

    /// What is left out follows from the rest. Sizes are cut to whole numbers.
    struct Defaults {
        double fontSize = 24;
        std::optional<double> titleFontSize = {}; // 3 more
        std::optional<double> descriptiveFontSize = {}; // 3 less
        std::optional<std::uint32_t> color = {}; // white
        std::optional<std::uint32_t> disabledColor = {}; // the colour given, else grey
    };

    /// There may be only one.
    explicit FontsManager(const Defaults& defaults);

    /// Throws while there is none.
    static FontsManager& current() { return base::Current<FontsManager>::get("there are no fonts yet"); }

    int fontSize() const { return fontSize_; }
    int titleFontSize() const { return titleFontSize_; }
    int descriptiveFontSize() const { return descriptiveFontSize_; }
    /// Of the styles that are registered from now on.
    std::uint32_t defaultTextColor;
    std::uint32_t defaultDisabledTextColor;
    /// For text that the player types.
    int inputFontSize = 14;
    void setInputFont(std::shared_ptr<display::Font> value) { inputFont_ = std::move(value); }
    /// The default font where no other was set.
    const std::shared_ptr<display::Font>& inputFont() const { return inputFont_ ? inputFont_ : defaultFont_; }

    enum class IsDefault {
        no,
        yes
    };
    /// The name is that of the typeface; without one it is the key.
    void addFont(
        const std::string& key, std::shared_ptr<display::Font> font, IsDefault isDefault = IsDefault::no, const std::string& fontName = {});
    std::shared_ptr<display::Font> getFont(const std::string& key) const;
    const std::shared_ptr<display::Font>& defaultFont() const { return defaultFont_; }
    const std::string& defaultFontName() const { return defaultFontName_; }

    /// The key under which a font was added; throws when it was not, or when there is none.
    const std::string& getFontDescriptionKey(const display::Font* font) const;
    const std::string& getBitmapFontKey(const display::TextFormat& format) const { return getFontDescriptionKey(format.font.get()); }
    /// The font's key, size, colour and alignment, as in "default_16_16777215_left".
    std::string getFontFormatKey(const display::TextFormat& format) const;
    /// Keeps a format under its key, for all who ask for it.
    const display::TextFormat& addFontFormat(const display::TextFormat& format);
    /// None when nobody has added one of this key.
    const display::TextFormat* getFontFormat(const std::string& key) const;

    /// Registers the nine common styles. The default font must be there.
    void initialize();

    /// What is left out is the default of the manager.
    struct Style {
        std::string fontKey = {};
        std::optional<double> size = {};
        std::optional<std::uint32_t> color = {};
        std::optional<std::uint32_t> disabledColor = {};
        display::TextAlign align = display::TextAlign::left;
    };
    /// A name can be given once.
    FontsManager& addKitFontFormat(const std::string& styleName, const Style& style, IsDefault isDefault = IsDefault::no);
    FontsManager& addDetailKitFontFormat(
        const std::string& styleName, const display::TextFormat& normal, const display::TextFormat& disabled, IsDefault isDefault = IsDefault::no);

    /// None when the name is no text style.
    const widgets::TextFormats* getKitFontFormat(const std::string& styleName) const;
    /// The first text style among the names.
    const widgets::TextFormats* searchKitFontFormat(const widgets::StyleNames& names) const;
    /// For texts without a style.
    const widgets::TextFormats& defaultKitFontFormat() const { return defaultKitFontFormat_; }
    /// Gives a control these formats, or the common ones.
    void fontFormatInitializer(widgets::Control& control, const FormatUse& use = {}, const widgets::TextFormats* formats = nullptr) const;

    /// A size that outline fonts draw well at this scale of the theme.
    static double adjustFontSize(double size, double scale);

    enum class Mood {
        enabled,
        disabled
    };
    /// Gives a text the changed format of another one, in one mood of both; a text without a format has it in any mood. Throws
    /// while the other has none.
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
