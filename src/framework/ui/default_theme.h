#pragma once

#include "base/current.h"
#include "display/texture_atlas.h"
#include "ui/display_animation.h"
#include "widgets/button.h"
#include "widgets/image_loader.h"
#include "widgets/style_sheet.h"

namespace widgets {
class Alert;
class ButtonGroup;
class ItemRenderer;
} // namespace widgets

namespace ui {

class DefaultTemplate;

/// Sizes and colours of a theme. They are read when a control is styled.
struct ThemeSettings {
    double scale = 0.5; // of every size, padding and gap that the theme sets
    double iconScale = 0.5; // of icons marked as scaled
    std::uint32_t backgroundColor = 0;
    std::uint32_t modalOverlayColor = 0x29241E;
    double modalOverlayAlpha = 0.8;
    double headerHeight = 50;
    double headerChildWidth = 75;
    double headerChildHeight = 43;
    std::uint32_t listHeaderBackgroundColor = 0xA40000;
    double listBackgroundAlpha = 1;
    double groupedListBackgroundAlpha = 0.85;
    double calloutPadding = 16; // to the edges of the stage
    base::Rectangle calloutGrid { 5, 5, 1, 1 };
    /// Stands behind everything; none: the plain colour.
    std::function<std::shared_ptr<display::Node>()> createBackgroundFunc = {};
};

/// Gives every control its look by its style names: they choose its skins, they can set properties of these skins, and
/// they carry its text style and its flags.
class DefaultTheme {
public:
    static constexpr const char* PRIMARY_SKIN = "quarn-skin-1";
    static constexpr const char* SECONDARY_SKIN = "quarn-skin-2";
    static constexpr const char* TRANSPARENT_SKIN = "quarn-transparent-skin";
    static constexpr const char* CUSTOM_SKIN = "quarn-custom-skin"; // the skins that it was given
    static constexpr const char* BACK_BUTTON_SKIN = "quarn-back-button";
    static constexpr const char* MENU_BUTTON_SKIN = "quarn-menu-button";
    static constexpr const char* SEPARATED_LINE_ITEM_RENDERER = "quarn-seperated-line-item-renderer";
    static constexpr const char* INVERT_SKIN = "quarn-invert-skin"; // pressed at rest, up while pressed
    static constexpr const char* HALF_ALPHA_SKIN = "quarn-half-alpha";
    static constexpr const char* FULL_ALPHA_SKIN = "quarn-full-alpha"; // cannot be seen
    static constexpr const char* DEFAULT_HEADER_CHILD = "quarn-default-header";
    static constexpr const char* IS_SCALED = "quarn-is-scaled";
    static constexpr const char* IGNORE_DISABLED_FONT_FORMAT = "quarn-ignore-disabled-font-format";
    static constexpr const char* MUTE_SOUND_CLICK = "quarn-mute-sound-click";
    static constexpr const char* ALERT_BUTTON = "alert-button-group-button";

    /// Stretch grids, in units of the texture.
    static constexpr base::Rectangle BUTTON_SCALE9_GRID { 19, 19, 1, 1 };
    static constexpr base::Rectangle SCROLLBAR_THUMB_SCALE9_GRID { 9, 9, 1, 1 };
    static constexpr base::Rectangle TAB_SCALE9_GRID { 25, 21, 1, 1 };
    static constexpr base::Rectangle HEADER_SCALE9_GRID { 0, 3, 5, 1 };
    static constexpr base::Rectangle INSET_BACKGROUND_SCALE9_GRID { 24, 24, 2, 2 };
    static constexpr base::Rectangle LIST_ITEM_SCALE9_GRID { 45, 45, 5, 5 };
    static constexpr base::Rectangle LIST_ITEM_PLAIN_SCALE9_GRID { 19, 19, 1, 1 };

    /// From now on this is the current one. The atlas must outlive it.
    DefaultTheme(const display::TextureAtlas& atlas, ThemeSettings settings);
    virtual ~DefaultTheme();

    /// Throws while there is none.
    static DefaultTheme& currentTheme() { return base::Current<DefaultTheme>::get("there is no theme yet"); }

    /// Paints the stage and registers all styles. Once, before any control is styled.
    virtual void initialize();

    const ThemeSettings& settings() const { return settings_; }
    /// Answers none for pictures that are not there.
    const display::TextureAtlas& uiTextureAtlas() const { return atlas_; }
    /// A picture that must be there: a loud placeholder takes its place, and the log tells it once.
    std::shared_ptr<const display::Texture> texture(const std::string& name);
    widgets::SkinTexture skin(const std::string& name, const base::Rectangle& grid) { return { texture(name), grid }; }

    /// Shared by all screens at the bottom of the stage; the game takes it away while a level shows.
    const std::shared_ptr<display::Node>& currentBackground() const { return currentBackground_; }
    /// What lies behind alerts, lists and the content of boxes.
    virtual std::shared_ptr<display::Node> createGUIBackground();
    /// Darkens what lies below a pop-up.
    static std::shared_ptr<display::Node> createOverlay(std::uint32_t color = 0x1A1A1A, double alpha = 0.5);

    /// From now on skins of controls with this style name get the property; of two values the later one counts.
    void addDisplayObjectProperty(const std::string& styleName, display::Property property, double value);
    void addButtonSize(const std::string& styleName, double width, double height);
    void addDisplayObjectSkinColor(const std::string& styleName, std::uint32_t color);
    void addDisplayObjectSkinAlpha(const std::string& styleName, double alpha);

    /// Gives a box or a template the movements of this theme.
    virtual void setAnimationStyle(DisplayAnimation&, const std::function<display::Node*()>& /*movingPart*/) { }

protected:
    virtual void initializeStyleProviders();
    virtual void playClickSound() { }

    virtual void alertInitializer(widgets::Alert& alert);
    virtual void alertButtonGroupInitializer(widgets::ButtonGroup& group);
    virtual void alertButtonGroupButtonInitializer(widgets::Button& button);
    virtual void buttonPrimarySkinInitializer(widgets::Button& button) { buttonInitializer(button); }
    virtual void buttonSecondarySkinInitializer(widgets::Button& button) { buttonInitializer(button); }
    virtual void defaultTemplateInitializer(DefaultTemplate& drawn);

    /// The properties of a button's skins, with those that its style names add.
    widgets::SkinProperties skinProperties(
        const widgets::Control& control, widgets::SkinProperties properties, widgets::StateSkins* skins = nullptr) const;
    /// Text style, flags, click sound and touch feedback. The names are the control's own unless others are given.
    void displayObjectInitializer(widgets::Control& control, const widgets::StyleNames* names = nullptr);
    void buttonInitializer(widgets::Button& button);
    /// Paddings, sizes and the steps above, for a button that has its skins.
    void setSimpleButtonStyles(widgets::Button& button);
    void baseItemRendererInitializer(widgets::ItemRenderer& row);

    template <class Kind>
    void add(std::string_view name, std::function<void(Kind&)> style) { styles_.add<Kind>(name, std::move(style)); }

    double scaled(double value) const { return value * settings_.scale; }
    /// The padding that a control's maker has given it; its sides of 0 are those of the theme.
    static widgets::Padding chosen(widgets::Padding padding, const widgets::Padding& byTheme);

private:
    void addButtonStyles();
    void addRowStyles();
    void addListStyles();
    void addTextStyles();
    void addBoxStyles();
    void addHeaderStyles();
    void addFieldStyles();
    void addChoiceStyles();
    void addProgressStyles();
    void setSkins(widgets::Button& button, widgets::StateSkins skins, double size);
    std::shared_ptr<display::Node> makeBackground(
        const std::string& texture, const base::Rectangle& grid, widgets::SkinProperties properties = {});

    const display::TextureAtlas& atlas_;
    ThemeSettings settings_;
    widgets::StyleSheet styles_;
    std::map<std::string, std::vector<std::pair<display::Property, double>>, std::less<>> skinPropertyTable_;
    std::map<std::string, std::shared_ptr<const display::Texture>> placeholders_;
    std::shared_ptr<display::Node> currentBackground_;
    base::Current<DefaultTheme> current_ { *this };
};

} // namespace ui
