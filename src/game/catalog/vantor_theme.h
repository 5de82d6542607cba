#pragma once

#include "ui/default_theme.h"

namespace ui {
class Notification;
}

namespace catalog {

/// The look of this game.
class VantorTheme : public ui::DefaultTheme {
public:
    /// Text styles.
    static constexpr const char* TXT_GAME_COUNTER = "TXT_GAME_COUNTER";
    static constexpr const char* TXT_GAME_COUNTER_LEFT = "TXT_GAME_COUNTER_LEFT";
    static constexpr const char* TXT_GAME_COUNTER_RIGHT = "TXT_GAME_COUNTER_RIGHT";
    static constexpr const char* DIALOG_TEXT = "DIALOG_TEXT";
    static constexpr const char* LARGER_TEXT = "LARGER_TEXT";
    static constexpr const char* BANNER_TEXT = "BANNER_TEXT";
    static constexpr const char* YELLOW_TEXT = "YELLOW_TEXT";
    /// Skins: the banner of titles, a button that only shows something, and rows that bring their own skins.
    static constexpr const char* BANNER_SKIN = "BANNER_SKIN";
    static constexpr const char* FAKE_BUTTON_SKIN = "FAKE_BUTTON";
    static constexpr const char* QUEST_SKIN = "QUEST SKIN";
    static constexpr const char* WEB_SLIDER = "SLIDER_HEIGHT"; // for the game on a web page, where sliders are taller
    static constexpr const char* AT_ONCE = "AT_ONCE"; // for a template that appears without an animation

    /// Tints of skins.
    static constexpr const char* BANNER_COLOR = "BANNER_COLOR";
    static constexpr const char* GAME1_BUTTON_COLOR = "GAME1_BUTTON_COLOR";
    static constexpr const char* GAME2_BUTTON_COLOR = "GAME2_BUTTON_COLOR";
    static constexpr const char* DANGER_COLOR = "DANGER_COLOR"; // for a button that deletes something

    explicit VantorTheme(const display::TextureAtlas& atlas, std::function<std::shared_ptr<display::Node>()> createBackgroundFunc = {});

    void initialize() override;
    std::shared_ptr<display::Node> createGUIBackground() override;

protected:
    void initializeTextures() override;
    void initializeStyleProviders() override;
    void playClickSoundHandler() override;
    /// A box slides from the top left into its place while it fades in. When it closes, it jumps a little to the bottom
    /// right and slides back into its place while it fades out. It must end there, since it may open again.
    void defaultShowAnimation(display::Node& displayObject) override;
    double defaultHideAnimation(display::Node& displayObject) override;

    void alertInitializer(widgets::Alert& alert) override;
    void alertButtonGroupInitializer(widgets::ButtonGroup& group) override;
    void alertButtonGroupButtonInitializer(widgets::Button& button) override;
    void buttonPrimarySkinInitializer(widgets::Button& button) override;
    void buttonSecondarySkinInitializer(widgets::Button& button) override;
    void defaultTemplateInitializer(ui::DefaultTemplate& drawn) override;
    void pickerListInitializer(widgets::PickerList& picker) override;
    void listCleanInitializer(widgets::List& list) override;
    void groupedListCleanInitializer(widgets::GroupedList& list) override;
    void scrollTextInitializer(widgets::ScrollingText& text) override;
    void headerOrFooterRendererInitializer(widgets::GroupHeader& header) override;

private:
    void bannerInitializer(widgets::Button& button);
    void fakeButtonInitializer(widgets::Button& button);
    void questSkinInitializer(widgets::ItemRenderer& row) { baseItemRendererInitializer(row); }
    void notificationInitializer(ui::Notification& notification);
    void webSliderInitializer(widgets::Slider& slider);

    std::shared_ptr<const display::Texture> bannerSkinTexture_;
    widgets::Skin notificationSkinTexture_;
};

} // namespace catalog
