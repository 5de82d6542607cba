#include "catalog/vantor_theme.h"

#include "catalog/sounds.h"
#include "display/three_slice.h"
#include "text/fonts_manager.h"
#include "ui/base_screen.h"
#include "ui/default_template.h"
#include "ui/gui_factories.h"
#include "ui/list_item_renderer.h"
#include "ui/notification.h"
#include "widgets/alert.h"
#include "widgets/grouped_list.h"
#include "widgets/scrolling_text.h"
#include "widgets/slider.h"

#include <algorithm>

namespace catalog {

using display::Property;
using display::TextAlign;
using widgets::Button;

namespace {

    /// The ribbon of titles. It is centred vertically in its control and never grows higher than `HIGHEST`.
    class Banner : public display::ThreeSlice {
    public:
        explicit Banner(std::shared_ptr<const display::Texture> texture)
            : ThreeSlice(std::move(texture), 43, 15)
        {
        }
        void setHeight(double value) override
        {
            const double shown = std::min(value, HIGHEST);
            ThreeSlice::setHeight(shown);
            setY((value - shown) / 2);
        }

    private:
        static constexpr double HIGHEST = 50;
    };

    constexpr std::uint32_t BOX_COLOR = 0x322C52; // the colour of a box inside its frame
    constexpr double SLIDE_SECONDS = 0.2;

    /// Moves a node by this distance to the right and down, while its alpha changes to the given one.
    motion::TweenInfo awayBy(double distance, double alpha)
    {
        return { { { Property::alpha, alpha }, { Property::x, motion::byNow(distance) }, { Property::y, motion::byNow(distance) } } };
    }

    bool isOfScreen(const ui::DefaultTemplate& drawn) { return dynamic_cast<const ui::BaseScreen*>(drawn.target()) != nullptr; }

    /// The part that is animated: a whole box, but only the foreground skin of a screen.
    display::Node* movingPartOf(display::Node& displayObject)
    {
        const auto* drawn = dynamic_cast<const ui::DefaultTemplate*>(&displayObject);
        return drawn && isOfScreen(*drawn) ? drawn->foregroundSkin() : &displayObject;
    }

    ui::ThemeSettings settingsWith(std::function<std::shared_ptr<display::Node>()> createBackgroundFunc)
    {
        ui::ThemeSettings settings;
        settings.scale = 0.75;
        settings.iconScale = 0.75;
        settings.headerChildWidth = 125;
        settings.calloutGrid = { 9, 9, 2, 2 };
        settings.createBackgroundFunc = std::move(createBackgroundFunc);
        return settings;
    }

} // namespace

VantorTheme::VantorTheme(const display::TextureAtlas& atlas, std::function<std::shared_ptr<display::Node>()> createBackgroundFunc)
    : DefaultTheme(atlas, settingsWith(std::move(createBackgroundFunc)))
{
}

void VantorTheme::initialize()
{
    DefaultTheme::initialize();
    text::FontsManager& fonts = text::FontsManager::current();
    const double base = fonts.fontSize();
    fonts.addKitFontFormat(DIALOG_TEXT, { .color = 0xFFFFFF, .disabledColor = 0xCCCCCC });
    fonts.addKitFontFormat(LARGER_TEXT, { .size = base + 7, .align = TextAlign::center });
    fonts.addKitFontFormat(BANNER_TEXT, { .size = base + 3, .color = 0xFCFCFC, .disabledColor = 0x555555 });
    fonts.addKitFontFormat(YELLOW_TEXT, { .size = base - 3, .color = 0xFED101, .disabledColor = 0x555555 });
    fonts.addKitFontFormat(
        TXT_GAME_COUNTER, { .size = base - 3, .color = 0xFFFFFF, .disabledColor = 0x555555, .align = TextAlign::center });
    fonts.addKitFontFormat(TXT_GAME_COUNTER_LEFT, { .size = base - 3, .color = 0xFFFFFF, .disabledColor = 0x555555 });
    fonts.addKitFontFormat(
        TXT_GAME_COUNTER_RIGHT, { .size = base - 3, .color = 0xFFFFFF, .disabledColor = 0x555555, .align = TextAlign::right });
    addDisplayObjectSkinColor(BANNER_COLOR, 0xA40000);
    addDisplayObjectSkinColor(GAME1_BUTTON_COLOR, 0xE6DFC1);
    addDisplayObjectSkinColor(GAME2_BUTTON_COLOR, 0xFFD200);
    addDisplayObjectSkinColor(DANGER_COLOR, 0xE5402B);
}

void VantorTheme::initializeTextures()
{
    DefaultTheme::initializeTextures();
    bannerSkinTexture_ = texture("ui/banner");
    notificationSkinTexture_ = skin("button-up-skin", { 49, 49, 2, 2 });
}

void VantorTheme::initializeStyleProviders()
{
    DefaultTheme::initializeStyleProviders();
    add(BANNER_SKIN, &VantorTheme::bannerInitializer);
    add(FAKE_BUTTON_SKIN, &VantorTheme::fakeButtonInitializer);
    addRows<widgets::ItemRenderer, ui::SimpleListItemRenderer>(QUEST_SKIN, &VantorTheme::questSkinInitializer);
    add("", &VantorTheme::notificationInitializer);
    add(WEB_SLIDER, &VantorTheme::webSliderInitializer);
}

std::shared_ptr<display::Node> VantorTheme::createGUIBackground()
{
    return widgets::makeSkin(textures_.listItemUpTextures);
}

void VantorTheme::defaultShowAnimation(display::Node& displayObject)
{
    if (display::Node* const part = movingPartOf(displayObject))
        dynamic_cast<ui::DisplayAnimation&>(displayObject)
            .animate(*part, ui::DisplayAnimation::Way::in, SLIDE_SECONDS, awayBy(-50, 0), awayBy(50, 1));
}

double VantorTheme::defaultHideAnimation(display::Node& displayObject)
{
    display::Node* const part = movingPartOf(displayObject);
    if (!part)
        return 0;
    dynamic_cast<ui::DisplayAnimation&>(displayObject)
        .animate(*part, ui::DisplayAnimation::Way::out, SLIDE_SECONDS, awayBy(50, 1), awayBy(-50, 0));
    return SLIDE_SECONDS;
}

void VantorTheme::playClickSoundHandler()
{
    playSound(SFX_Attack);
}

void VantorTheme::alertInitializer(widgets::Alert& alert)
{
    DefaultTheme::alertInitializer(alert);
    alert.setClipped(true);
    alert.setPadding({ 0, 25, 0, 25 });
    alert.setGap(5);
}

void VantorTheme::alertButtonGroupInitializer(widgets::ButtonGroup& group)
{
    DefaultTheme::alertButtonGroupInitializer(group);
    group.row().gap = 5;
    group.row().padding = 25;
}

void VantorTheme::alertButtonGroupButtonInitializer(Button& button)
{
    if (!button.styleNames().contains(DANGER_COLOR))
        button.styleNames().add(GAME2_BUTTON_COLOR);
    DefaultTheme::alertButtonGroupButtonInitializer(button);
}

void VantorTheme::buttonPrimarySkinInitializer(Button& button)
{
    button.styleNames().add(GAME1_BUTTON_COLOR);
    DefaultTheme::buttonPrimarySkinInitializer(button);
}

void VantorTheme::buttonSecondarySkinInitializer(Button& button)
{
    button.styleNames().add(GAME2_BUTTON_COLOR);
    DefaultTheme::buttonSecondarySkinInitializer(button);
}

void VantorTheme::defaultTemplateInitializer(ui::DefaultTemplate& drawn)
{
    drawn.setForegroundSkin(createGUIBackground());
    drawn.foregroundSkin()->setVisible(!isOfScreen(drawn));
    setAnimationStyle(drawn);
    if (drawn.styleNames().contains(AT_ONCE))
        drawn.setShowAnimationFunc({});
}

void VantorTheme::pickerListInitializer(widgets::PickerList& picker)
{
    DefaultTheme::pickerListInitializer(picker);
    picker.list().setPadding(12); // within the frame
}

// Content that is longer than its box fades away at the ends.

void VantorTheme::listCleanInitializer(widgets::List& list)
{
    DefaultTheme::listCleanInitializer(list);
    list.setEdgeColor(BOX_COLOR);
}

void VantorTheme::groupedListCleanInitializer(widgets::GroupedList& list)
{
    DefaultTheme::groupedListCleanInitializer(list);
    list.setEdgeColor(BOX_COLOR);
}

void VantorTheme::scrollTextInitializer(widgets::ScrollingText& text)
{
    DefaultTheme::scrollTextInitializer(text);
    text.setEdgeColor(BOX_COLOR);
}

void VantorTheme::headerOrFooterRendererInitializer(widgets::GroupHeader& header)
{
    header.styleNames().add(YELLOW_TEXT);
    DefaultTheme::headerOrFooterRendererInitializer(header);
    header.setDefaultSkin(ui::createQuad(BOX_COLOR, 0)); // the colour of its text is enough to mark a header
}

void VantorTheme::bannerInitializer(Button& button)
{
    button.setTouchable(false);
    for (const char* name : { BANNER_TEXT, BANNER_COLOR, MUTE_SOUND_CLICK })
        button.styleNames().add(name);
    const auto banner = std::make_shared<Banner>(bannerSkinTexture_);
    banner->setWidth(scaled(66));
    banner->setHeight(scaled(66));
    button.setDefaultSkin(displayObjectPropertiesInitializer(button, banner));
    button.setPadding({ 0, 30, 0, 30 }); // leaves out the folded ends
    button.setLabelOffset(0, -4); // the ends hang lower than the middle
    setSimpleButtonStyles(button);
}

void VantorTheme::notificationInitializer(ui::Notification& notification)
{
    notification.setDefaultSkin(widgets::makeSkin(notificationSkinTexture_));
    notification.styleNames().add(TXT_GAME_COUNTER); // centres the text
    notification.setPadding({ 0, 12, 0, 12 }); // long names become smaller rather than reach over the frame
    displayObjectInitializer(notification);
}

void VantorTheme::webSliderInitializer(widgets::Slider& slider)
{
    slider.track().setDefaultSkin(makeBackground(textures_.insetBackgroundSkinTextures, { { Property::height, 27 }, { Property::alpha, 0.65 } }));
}

void VantorTheme::fakeButtonInitializer(Button& button)
{
    button.setTouchable(false);
    button.styleNames().add(TRANSPARENT_SKIN);
    button.styleNames().add(MUTE_SOUND_CLICK);
    setSimpleButtonStyles(button);
}

} // namespace catalog
