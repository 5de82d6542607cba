/*
 * Runs controls, images, alerts, templates and animations under a working theme and checks what
 * they look like and where they end up. Each test starts from a Themed, a stage that brings
 * pop-ups, a font and a theme in the order in which they depend on each other. show() puts a
 * control on the stage and lets a frame pass, in which it is styled, so style names and theme
 * settings have to be set before that call. Some tests initialize a second theme on top, or derive
 * small templates whose results can be worked out by hand.
 */
#include "base/log.h"
#include "support/control_stage.h"
#include "text/fonts_manager.h"
#include "ui/default_template.h"
#include "ui/default_theme.h"
#include "ui/dialog_box.h"
#include "ui/gui_factories.h"
#include "ui/list_item_data.h"
#include "ui/scale_bar.h"
#include "ui/template_screen.h"
#include "widgets/callout.h"
#include "widgets/grouped_list.h"
#include "widgets/header.h"
#include "widgets/numeric_stepper.h"
#include "widgets/page_indicator.h"
#include "widgets/progress_bar.h"
#include "widgets/scrolling_text.h"
#include "widgets/slider.h"
#include "widgets/text_input.h"
#include "widgets/toggles.h"

#include "display/quad.h"

#include <gtest/gtest.h>

using namespace ui;
using display::Property;

namespace {

// A font without glyphs. Its fixed line height and baseline are enough to lay out texts without a
// font picture.
class PlainFont : public display::Font {
public:
    const display::Glyph* glyph(char32_t) override { return nullptr; }
    double lineHeight() const override { return 10; }
    double baseline() const override { return 8; }
};

/// A theme with button colours and a style of its own.
class BlueTheme : public DefaultTheme {
public:
    using DefaultTheme::DefaultTheme;

protected:
    void initializeTextures() override
    {
        // The base class goes first, so that the two colours set afterwards are not overwritten by
        // its own choice.
        DefaultTheme::initializeTextures();
        textures_.buttonUpSkinTextures = 0x0000FFu;
        textures_.buttonDownSkinTextures = 0x000088u;
    }
    void initializeStyleProviders() override
    {
        // Without this call the controls would lose the styles of the default theme; "wide" only
        // adds to them.
        DefaultTheme::initializeStyleProviders();
        add("wide", &BlueTheme::wideInitializer);
    }

private:
    void wideInitializer(widgets::Button& button) { button.setMinWidth(300); }
};

struct Themed : ControlStage {
    Themed()
    {
        // The font is registered before the manager is initialized, and both happen before the
        // theme starts, so that there is a default font once the theme needs one.
        fonts.addFont("default", std::make_shared<PlainFont>(), text::FontsManager::IsDefault::yes);
        fonts.initialize();
        theme.initialize();
    }

    // Places the control below what is already on the stage and lets one frame pass, so that it is
    // styled and laid out when it comes back. The stage then holds the control, so callers may
    // pass a temporary pointer and keep the reference.
    template <class Control>
    Control& show(std::shared_ptr<Control> control)
    {
        stage.addChildAt(control, 0);
        advance(0.02);
        return *control;
    }

    // The members are built in this order, after the stage of the base class. The theme takes the
    // atlas, which therefore has to stand before it.
    widgets::PopUps popUps { stage };
    display::TextureAtlas atlas;
    text::FontsManager fonts { { .fontSize = 16 } };
    BlueTheme theme { atlas, {} };
};

// The skin is the lowest child of a button. The cast succeeds only for skins that are plain
// colours, such as those of BlueTheme, and throws for others.
const display::Quad& skinOf(const widgets::Button& button)
{
    return dynamic_cast<const display::Quad&>(button.childAt(0));
}

} // namespace

TEST(DefaultTheme, StyleNamesChooseSkinsChangeThemAndTheControl)
{
    Themed test;
    test.theme.addButtonSize("tall", 20, 90);
    test.theme.addDisplayObjectSkinAlpha("tall", 0.25);
    test.theme.addDisplayObjectStyle("turned", Property::rotation, 1.0);
    test.theme.addDisplayObjectStyle("turned", Property::ceiling, 1.0); // buttons lack this: the theme logs it and goes on
    test.theme.addDisplayObjectStyle("turned", Property::rotation, "a little"); // a text is no angle: logged as well
    test.theme.addDisplayObjectProperty("tall", Property::maximum, 1); // skins lack this, too
    std::string warnings;
    // Keeps each line from its first colon on, which drops what stands before it, and joins the
    // rest. Each line must therefore contain a colon. The function refers to a local string, so
    // the sink is reset as soon as the button has been shown.
    base::setLogSink([&](std::string_view line) { warnings += line.substr(line.find(':')); });
    const widgets::Button& button = test.show(createGUIButton({ .style = { "tall", "turned" } }));
    base::setLogSink({});
    EXPECT_EQ(warnings, ": tall maximum: turned ceiling: turned rotation");
    EXPECT_EQ(button.height(), 90);
    EXPECT_EQ(button.rotation(), 1);
    EXPECT_EQ(skinOf(button).color(), 0x0000FFu);
    EXPECT_EQ(skinOf(button).alpha(), 0.25);
    // The inverted style shows the colour for the pressed state while the button is up.
    EXPECT_EQ(skinOf(test.show(createGUIButton({ .style = { DefaultTheme::INVERT_SKIN } }))).color(), 0x000088u);
    EXPECT_EQ(test.show(createGUIButton({ .style = { "wide" } })).width(), 300);
    // The scale is changed long after the theme was initialized, and still counts for the button
    // that is styled next.
    test.theme.settings().scale = 2;
    EXPECT_EQ(test.show(createGUIButton({})).width(), 132);
}

TEST(DefaultTheme, ControlsDoWithoutPictures)
{
    struct BareTheme : DefaultTheme {
        using DefaultTheme::DefaultTheme;
        // Leaves out the call to the base class on purpose, so the theme has neither pictures nor
        // colours to dress the controls with.
        void initializeTextures() override { }
    };
    Themed test;
    BareTheme bare(test.atlas, {});
    bare.initialize();
    const auto button = createGUIButton({});
    const auto indicator = std::make_shared<widgets::PageIndicator>();
    indicator->setPageCount(3);
    const auto picker = createGUIPickerList({ .dataProvider = std::make_shared<widgets::ListCollection>(widgets::ListCollection::Items {
                                                  std::make_shared<SimpleListItemData>(nullptr, "row") }) });
    const auto panel = std::make_shared<widgets::Panel>();
    panel->addItem(std::make_shared<widgets::NumericStepper>());
    const std::shared_ptr<widgets::Control> all[] { button, indicator, picker, panel, std::make_shared<widgets::Check>(),
        std::make_shared<widgets::ToggleSwitch>(), std::make_shared<widgets::Slider>(), std::make_shared<widgets::ProgressBar>(),
        std::make_shared<widgets::Header>("title"), std::make_shared<DialogBox>(),
        std::make_shared<ScaleBar>(1, 1, std::vector<double> { 1, 1 }, nullptr) };
    // Showing them is the check itself: a control that relied on a missing picture would fail
    // here.
    for (const auto& control : all)
        test.show(control);
    // The callout and the opened list are made only on demand, so they are called up separately to
    // have their parts styled without pictures too.
    widgets::Callout::show(createGUIRenderer("text"), *button, widgets::Callout::Side::below);
    picker->trigger();
    test.advance(0.04);
    EXPECT_EQ(button->height(), 33);
    EXPECT_GT(picker->list().rowAt(0)->height(), 0);
}

TEST(DefaultTheme, WhatIsTypedHasAFontWithoutASetting)
{
    Themed test;
    auto& field = test.show(std::make_shared<widgets::TextInput>());
    field.setText("Eve");
    test.advance(0.02);
    // A std::function, because the search has to call itself by name for inner containers. It
    // returns the text object that shows "Eve", or null for a branch without one.
    std::function<const display::Text*(const display::Container&)> find = [&](const display::Container& container) {
        const display::Text* found = nullptr;
        for (const auto& child : container.children()) {
            if (const auto* text = dynamic_cast<const display::Text*>(child.get()); text && text->text() == "Eve")
                found = text;
            else if (const auto* inner = dynamic_cast<const display::Container*>(child.get()); inner && !found)
                found = find(*inner);
        }
        return found;
    };
    // Nobody has given the field a font, so the theme must have filled in the default of the fonts
    // manager.
    EXPECT_EQ(find(field)->format().font, test.fonts.defaultFont());
}

TEST(DefaultTheme, APlainColourMakesAThumbThatCanBeSeen)
{
    struct PlainTheme : BlueTheme {
        using BlueTheme::BlueTheme;
        void initializeTextures() override
        {
            BlueTheme::initializeTextures();
            // A colour has no size of its own, unlike a picture, so the theme has to give the
            // thumb its 33 pixels.
            textures_.thumbSkinTextures = 0x0000FFu;
        }
    };
    Themed test;
    // Initialized after the theme of the fixture, so the slider is dressed by this one.
    PlainTheme plain(test.atlas, {});
    plain.initialize();
    EXPECT_EQ(test.show(std::make_shared<widgets::Slider>()).thumb().width(), 33);
}

TEST(DefaultTheme, TextsTakeTheFirstTextStyleOfTheirRowOrElseTheirOwn)
{
    Themed test;
    using text::FontsManager;
    // The order matters: the first name that is a text style counts, so the alignment is right and
    // the title style is passed over.
    const widgets::StyleNames names { FontsManager::NORMAL_TEXT_FORMAT_RIGHT, FontsManager::TITLE_TEXT_FORMAT };
    const auto row = std::make_shared<widgets::ItemRenderer>();
    row->styleNames() = names;
    test.show(row);
    // The text has a left-aligned style of its own, but inside a row the names of the row go
    // first.
    const auto inside = createGUIRenderer("text", FontsManager::NORMAL_TEXT_FORMAT_LEFT);
    // The row is already on the stage. The frames that pass while the next two controls are shown
    // also style this text.
    row->addChild(inside);
    const auto alone = std::make_shared<widgets::TextRenderer>("text");
    const auto scrolling = std::make_shared<widgets::ScrollingText>();
    alone->styleNames() = scrolling->styleNames() = names;
    test.show(alone);
    test.show(scrolling);
    for (const display::TextFormat& format : { inside->format(), alone->format(), scrolling->format() })
        EXPECT_EQ(format.align, display::TextAlign::right);
}

TEST(DefaultTheme, ImagesAreStyledOnceByTheirNames)
{
    Themed test;
    test.theme.addDisplayObjectStyle("blue", Property::color, 255.0);
    const auto texture = display::Texture::from(display::Picture(8, 8));
    // A scale given to the constructor is kept; the theme's own scale is only for images without
    // one.
    EXPECT_EQ(test.show(std::make_shared<ScaledImage>(texture, 0.6)).scaleX(), 0.6);
    const auto icon = std::make_shared<ScaledImage>(texture);
    icon->styleNames().add("blue");
    // The icon is not on the stage yet, so measuring has to style it first: 8 * 0.5 = 4.
    EXPECT_EQ(widgets::measure(*icon).x, 4) << "the theme shows icons at half their size";
    EXPECT_EQ(icon->color(), 255u);
    // The icon has had its styling. Showing it must not style it a second time, or the scale would
    // fall back to 0.5.
    icon->setScale(2);
    EXPECT_EQ(test.show(icon).scaleX(), 2);
    test.theme.settings().iconSmoothing = display::Smoothing::none;
    EXPECT_EQ(test.show(std::make_shared<ScaledImage>(texture)).smoothing(), display::Smoothing::none);
}

TEST(DefaultTheme, StickyIconsFindTheirPlaceByTheirStyle)
{
    Themed test;
    using base::Border;
    // On a control of 200 by 80 this gives 200 - 10 = 190 and 80 - 5 = 75.
    test.theme.addStickyIconOffset("corner", Border::RIGHT | Border::BOTTOM, 10, 5);
    // Left wins over right, so x is 7. Neither top nor bottom is named, so the 5 has no effect and
    // y stays 0.
    test.theme.addStickyIconOffset("both", Border::LEFT | Border::RIGHT, 7, 5);
    test.theme.addStickyIconOffsetRatio("middle", 0.5, 0.5);
    const auto control = std::make_shared<widgets::Control>();
    control->setSize(200, 80);
    test.show(control);
    const struct {
        const char* style;
        base::Point place;
    } cases[] = { { "corner", { 190, 75 } }, { "both", { 7, 0 } }, { "middle", { 100, 40 } } };
    for (const auto& [style, place] : cases) {
        const auto icon = std::make_shared<StickyIcon>(display::Texture::from(display::Picture(8, 8)), *control);
        icon->styleNames().add(style);
        test.show(icon);
        EXPECT_EQ((base::Point { icon->x(), icon->y() }), place) << style;
        // Half of the 8 pixels: the icon is centred on its place and does not hang from its
        // corner.
        EXPECT_EQ(icon->pivotX(), 4);
    }
}

TEST(DefaultTheme, GroupsInsetAndSteppersDressTheirParts)
{
    Themed test;
    struct Item : widgets::ListItem {
        std::string label() const override { return "row"; }
    };
    const auto list = std::make_shared<widgets::GroupedList>();
    list->styleNames().add(widgets::GroupedList::INSET);
    // One group gives three rows: 0 is the header, 1 the item and 2 the footer.
    list->setGroups({ { "header", { std::make_shared<Item>() }, "footer" } });
    list->setWidth(100);
    test.show(list);
    EXPECT_TRUE(list->rowAt(2)->styleNames().contains(widgets::GroupHeader::INSET_FOOTER));
    EXPECT_EQ(list->rowAt(1)->width(), 96); // the list leaves 2 pixels free on each side
    EXPECT_EQ(skinOf(*list->rowAt(0)).cornerColor(display::Quad::topRight), 0u);

    const auto header = std::make_shared<widgets::Header>("title");
    const auto item = [] { return std::make_shared<display::Quad>(10, 10); };
    header->setLeftItems({ item(), item() });
    header->setRightItems({ item() });
    test.show(header);
    std::vector<double> places;
    // The three items are the last children of the header. The left ones start at 7 with a gap of
    // 4, so the second is at 7 + 10 + 4 = 21; the right one ends 7 before the edge of 640.
    for (std::size_t i = header->numChildren() - 3; i < header->numChildren(); ++i)
        places.push_back(header->childAt(i).x());
    EXPECT_EQ(places, (std::vector<double> { 7, 21, 640 - 17 }));
}

TEST(GuiFactories, TexturesComeOutOfPixelsOrOfTheBytesOfAFile)
{
    Themed test;
    const display::Picture picture(8, 6);
    // The scale of 2 halves the size on display, 4 / 2 = 2, while the region keeps counting in
    // pixels of the picture, so its x stays 4.
    const auto atlas = createAutoRestoreTextureAtlas(
        display::encodePicture(picture), R"(<TextureAtlas><SubTexture name="a" x="4" y="0" width="4" height="6"/></TextureAtlas>)", 2);
    EXPECT_EQ(atlas.getTexture("a")->width(), 2);
    EXPECT_EQ(atlas.getTexture("a")->region().x, 4);
    EXPECT_EQ(createAutoRestoreTexture(picture)->height(), 6);
    // A string is read as the bytes of a picture file, and these are not one.
    EXPECT_THROW(createAutoRestoreTexture("nothing"), std::invalid_argument);
}

TEST(GuiFactories, PickersShowThePictureOfWhatWasChosen)
{
    Themed test;
    struct Item : widgets::ListItem {
        std::string label() const override { return "row"; }
        std::shared_ptr<const display::Texture> texture() const override { return picture; }
        std::shared_ptr<const display::Texture> picture = display::Texture::from(display::Picture(8, 8));
    };
    const auto item = std::make_shared<Item>();
    const auto picker = createGUIPickerList({
        .dataProvider = std::make_shared<widgets::ListCollection>(widgets::ListCollection::Items { item }),
        .itemRendererFactory = defaultItemRendererFactory(false),
        .changeHandler = defaultPickerListChangeHandler,
    });
    // The item has the label "row", but with this function the button of the picker stays without
    // text.
    picker->setLabelFunction(defaultLabelFunction);
    EXPECT_EQ(picker->selectedIndex(), -1);
    test.show(picker);
    picker->trigger();
    // The rows of the list exist only after it has opened and had time to lay itself out.
    test.advance(0.04);
    EXPECT_EQ(picker->list().rowAt(0)->labelRenderer(), nullptr);
    test.tap(*picker->list().rowAt(0));
    EXPECT_EQ(picker->label(), "");
    // The change handler has put the picture of the chosen item on the button.
    EXPECT_EQ(dynamic_cast<const display::Image&>(*picker->defaultIcon()).texture(), item->picture);

    picker->trigger();
    test.advance(0.04);
    EXPECT_TRUE(test.popUps.isPopUp(picker->list()));
    // The point is close to the lower right corner of the stage, away from the list. Closing this
    // way must leave the selection as it was.
    test.tap({ 635, 355 });
    EXPECT_FALSE(test.popUps.hasModal()) << "a tap beside the list closes it";
    EXPECT_EQ(picker->selectedIndex(), 0);
    picker->setDataProvider(std::make_shared<widgets::ListCollection>());
    picker->trigger();
    EXPECT_FALSE(test.popUps.hasModal()) << "an empty list does not open";
}

TEST(GuiFactories, AlertsAreMadeAndCoveredAsAsked)
{
    Themed test;
    int overlays = 0;
    test.theme.settings().createPopUpOverlayFunc = [&overlays] {
        ++overlays;
        // The default function does not build the overlay itself but returns a function that does,
        // hence the second pair of brackets.
        return DefaultTheme::buildPopUpOverlayFunc(0, 1, false)();
    };
    // A global switch that applies to alerts made later, so it is turned on again for the second
    // alert, which expects "OOPS".
    AUTO_ALERT_TITLE_UPPER_CASE = false;
    EXPECT_EQ(createAlertWithBack("text", "Oops")->header().title(), "Oops");
    AUTO_ALERT_TITLE_UPPER_CASE = true;
    std::shared_ptr<widgets::Alert> own;
    createAlert("text", "Oops", {}, {},
        { .isModal = widgets::Modal::no,
            .customAlertFactory = [&](const auto& message, const auto& title, const auto& buttons, const auto& icon) {
                return own = std::make_shared<widgets::Alert>(message + "!", title, buttons, icon);
            } });
    // The added "!" proves that the alert came from the custom factory, and its title is still
    // turned to upper case.
    EXPECT_EQ(own->message() + own->header().title(), "text!OOPS");
    // Only the first alert is modal and needs an overlay; the second asks for none.
    EXPECT_EQ(overlays, 1);
}

TEST(BaseTemplate, PlacesSeveralChildrenAndClonesItself)
{
    Themed test;
    class Halves : public BaseTemplate {
    public:
        using BaseTemplate::BaseTemplate;

    protected:
        // Makes two areas without a gap, "half_0" and "half_1", each 50 of the 100 pixels wide.
        void buildStructure() override { designer().splitHorizontal("half", 2, layout::SHARE, 0); }
        // clone() must get a Halves again, since only this class has the two areas.
        std::shared_ptr<BaseTemplate> make(display::Node* target, layout::GUIDesigner designer) const override
        {
            return std::make_shared<Halves>(target, std::move(designer));
        }
    };
    Halves prototype(nullptr, layout::GUIDesigner({ 0, 0, 100, 50 }));
    prototype.setPadding({ 0, 25, 25, 25 });
    const auto halves = prototype.clone();
    EXPECT_EQ(halves->padding(), prototype.padding());
    test.show(halves);
    const auto left = std::make_shared<display::Quad>();
    const auto right = std::make_shared<display::Quad>();
    // Two children but one list of areas. The numbers are compared before a child is added, so the
    // template stays empty.
    EXPECT_THROW(halves->addChildrenWithResize({ left, right }, { { "half_0" } }), std::invalid_argument);
    EXPECT_EQ(halves->numChildren(), 0u);
    // Each child has its own list of areas and fills the rectangle around them: the second covers
    // both halves, 100 by 50.
    halves->addChildrenWithResize({ left, right }, { { "half_0" }, { "half_0", "half_1" } });
    // Left is named first but sits at index 1, not at the bottom.
    EXPECT_EQ(&halves->childAt(1), left.get());
    EXPECT_EQ(right->bounds(), (base::Rectangle { 0, 0, 100, 50 }));
}

TEST(BaseTemplate, ComesAndGoesByItsSetsUntilItHasOtherFunctions)
{
    Themed test;
    const auto drawn = std::make_shared<BaseTemplate>(nullptr, layout::GUIDesigner({ 0, 0, 100, 50 }));
    const auto part = std::make_shared<display::Quad>();
    test.show(drawn).addChild(part);
    // With neither a set nor a function there is nothing to wait for, so the time is 0.
    EXPECT_EQ(drawn->startHideAnimation(), 0);
    motion::TweenInfoSet set({}, { { { Property::x, 40 } } }, motion::TweenInfo { { { Property::x, 0 } } });
    // The part comes to x = 40 within 0.2 seconds, and hiding takes the 0.1 given last. The set is
    // filled in completely first, because the template takes it over with the next call.
    set.setBatchDetails({ part }, { .duration = 0.2 }, 0.1);
    drawn->pushTweenInfoSet(std::move(set));
    EXPECT_TRUE(drawn->startShowAnimation());
    test.advance(0.22);
    EXPECT_EQ(part->x(), 40);
    EXPECT_EQ(drawn->startHideAnimation(), 0.1);
    // An empty function switches the show animation off, even though the set is still there.
    drawn->setShowAnimationFunc({});
    EXPECT_FALSE(drawn->startShowAnimation());
    // The function receives the template itself, and the number it returns becomes the hiding
    // time.
    drawn->setHideAnimationFunc([&](display::Node& node) { return &node == drawn.get() ? 3 : 0; });
    EXPECT_EQ(drawn->startHideAnimation(), 3);
}

TEST(DisplayAnimation, EndsAtItsPlaceHoweverOftenItIsAskedFor)
{
    Themed test;
    const auto screen = std::make_shared<BaseScreen>("Screen");
    test.show(screen);
    using Way = DisplayAnimation::Way;
    // The distance is relative to where the node is at that moment. Animations that are broken off
    // midway could therefore add up and leave the screen beside its place, which is what the
    // repeated calls below try to provoke.
    const auto away = [](double distance, double alpha) {
        return motion::TweenInfo { { { Property::x, motion::byNow(distance) }, { Property::alpha, alpha } } };
    };
    const auto come = [&] { screen->animate(*screen, Way::in, 0.2, away(-50, 0), away(50, 1)); };
    come();
    EXPECT_TRUE(screen->isAnimating());
    test.advance(0.1);
    EXPECT_EQ(screen->x(), 0) << "it is drawn elsewhere, but takes touches where it will rest";
    EXPECT_LT(screen->drawnOffset().x, 0);
    come();
    test.advance(0.04);
    // Breaks off the entry after 0.04 of its 0.2 seconds and is itself broken off by the next
    // entry after 0.1.
    screen->animate(*screen, Way::out, 0.2, away(50, 1), away(-50, 0));
    test.advance(0.1);
    come();
    // A little more than the 0.2 seconds of the last entry, so it has ended and x, alpha and the
    // drawn offset must be exact.
    test.advance(0.22);
    EXPECT_EQ(std::pair(screen->x(), screen->alpha()), std::pair(0.0, 1.0));
    EXPECT_EQ(screen->drawnOffset().x, 0);
    EXPECT_FALSE(screen->isAnimating());
}

TEST(DefaultTemplate, TellsOfItsPartsAndRefusesAConsole)
{
    Themed test;
    const auto drawn = std::make_shared<DefaultTemplate>(nullptr, layout::GUIDesigner::createScreenGUI(30, 30, 30, 30));
    drawn->setTitle("Menu", 75).setResponses({ answer("Play", {}) });
    test.show(drawn);
    EXPECT_EQ(dynamic_cast<const widgets::TextRenderer&>(*drawn->txtTitle()).text(), "Menu");
    // The array keeps the node that was made from the answer, the same one that respLeft()
    // returns.
    EXPECT_EQ(std::get<std::shared_ptr<display::Node>>(drawn->respArr()->front()).get(), drawn->respLeft());
    // The effects lie below the title and cannot cover it.
    EXPECT_LT(drawn->indexOf(drawn->effectSprite()), drawn->indexOf(*drawn->txtTitle()));
    // The clone takes the refused type, which leaves the template on the stage untouched. Setting
    // the type is accepted; only building the structure throws.
    const auto console = drawn->clone();
    console->setResponseType(DefaultTemplate::ResponseType::console);
    EXPECT_THROW(console->validate(), std::logic_error);
}

TEST(TemplateScreen, ChildrenGoIntoItsTemplateOrAboveIt)
{
    Themed test;
    const DefaultTemplate prototype(nullptr, layout::GUIDesigner::createScreenGUI(0, 0, 0, 0));
    const auto screen = std::make_shared<WelcomeScreen>("Welcome", &prototype);
    const auto inside = std::make_shared<display::Quad>();
    const auto above = std::make_shared<display::Quad>();
    // The usual methods for children lead into the frame of the template, so the parent is not the
    // screen.
    screen->addChildAt(inside, 0);
    screen->addChildToScreen(above);
    EXPECT_EQ(inside->parent(), &screen->frame());
    // The frame itself is child 0 of the screen, so what is added directly comes to lie above it.
    EXPECT_EQ(screen->indexOf(*above), 1u);
}
