#include "ui/default_theme.h"

#include "base/log.h"
#include "display/quad.h"
#include "display/stage.h"
#include "display/touch.h"
#include "text/fonts_manager.h"
#include "widgets/item_renderer.h"
#include "widgets/pop_ups.h"

namespace ui {

using display::Property;
using widgets::Button;
using widgets::ItemRenderer;

namespace {

    /// Pink squares: nobody overlooks them.
    std::shared_ptr<const display::Texture> makePlaceholder()
    {
        constexpr int SIZE = 64;
        display::Picture picture(SIZE, SIZE);
        for (int i = 0; i < SIZE * SIZE; ++i) {
            const bool isPink = ((i % SIZE) / 16 + i / SIZE / 16) % 2 == 0;
            picture.pixels[static_cast<std::size_t>(i)] = isPink ? 0xFFFF00FF : 0xFF000000;
        }
        return display::Texture::from(picture, 2);
    }

    /// A hovered control rises a little, a pressed one sinks.
    void showTouch(Button& button, const display::TouchEvent& event)
    {
        const display::Touch* touch = event.touchOn(button);
        base::Point pivot;
        if (touch && touch->phase == display::TouchPhase::hover)
            pivot = { dynamic_cast<ItemRenderer*>(&button) ? 0.0 : 1.0, 1 };
        else if (touch && touch->phase == display::TouchPhase::began)
            pivot = { -1, -1 };
        else if (touch && touch->phase != display::TouchPhase::ended)
            return;
        button.setPivot(pivot);
    }

} // namespace

DefaultTheme::DefaultTheme(const display::TextureAtlas& atlas, ThemeSettings settings)
    : atlas_(atlas)
    , settings_(std::move(settings))
{
}

DefaultTheme::~DefaultTheme()
{
    if (currentBackground_)
        currentBackground_->removeFromParent();
}

void DefaultTheme::initialize()
{
    display::Stage& stage = display::Stage::current();
    stage.setColor(settings_.backgroundColor);
    if (settings_.createBackgroundFunc)
        stage.addChildAt(currentBackground_ = settings_.createBackgroundFunc(), 0);
    widgets::PopUps::current().setOverlayFactory(
        [this] { return createOverlay(settings_.modalOverlayColor, settings_.modalOverlayAlpha); });
    initializeStyleProviders();
    addButtonSize(DEFAULT_HEADER_CHILD, settings_.headerChildWidth, settings_.headerChildHeight);
    addDisplayObjectSkinAlpha(HALF_ALPHA_SKIN, 0.5);
    addDisplayObjectSkinAlpha(FULL_ALPHA_SKIN, 0);
}

void DefaultTheme::initializeStyleProviders()
{
    addButtonStyles();
    addRowStyles();
    addListStyles();
    addTextStyles();
    addBoxStyles();
    addHeaderStyles();
    addFieldStyles();
    addChoiceStyles();
    addProgressStyles();
}

std::shared_ptr<const display::Texture> DefaultTheme::texture(const std::string& name)
{
    if (auto found = atlas_.getTexture(name))
        return found;
    auto& placeholder = placeholders_[name];
    if (!placeholder) {
        base::log("[WARNING] There is no picture \"" + name + "\".");
        placeholder = makePlaceholder();
    }
    return placeholder;
}

std::shared_ptr<display::Node> DefaultTheme::createGUIBackground()
{
    return createOverlay(0, 0.5);
}

std::shared_ptr<display::Node> DefaultTheme::createOverlay(std::uint32_t color, double alpha)
{
    auto overlay = std::make_shared<display::Quad>(100, 100, color);
    overlay->setAlpha(alpha);
    return overlay;
}

std::shared_ptr<display::Node> DefaultTheme::makeBackground(
    const std::string& texture, const base::Rectangle& grid, widgets::SkinProperties properties)
{
    properties.emplace(Property::textureScale, settings_.scale);
    return widgets::makeSkin(skin(texture, grid), properties);
}

void DefaultTheme::addDisplayObjectProperty(const std::string& styleName, Property property, double value)
{
    skinPropertyTable_[styleName].emplace_back(property, value);
}

void DefaultTheme::addButtonSize(const std::string& styleName, double width, double height)
{
    addDisplayObjectProperty(styleName, Property::width, width);
    addDisplayObjectProperty(styleName, Property::height, height);
}

void DefaultTheme::addDisplayObjectSkinColor(const std::string& styleName, std::uint32_t color)
{
    addDisplayObjectProperty(styleName, Property::color, color);
}

void DefaultTheme::addDisplayObjectSkinAlpha(const std::string& styleName, double alpha)
{
    addDisplayObjectProperty(styleName, Property::alpha, alpha);
}

widgets::Padding DefaultTheme::chosen(widgets::Padding padding, const widgets::Padding& byTheme)
{
    for (const auto side : { &widgets::Padding::top, &widgets::Padding::right, &widgets::Padding::bottom, &widgets::Padding::left }) {
        if (padding.*side == 0)
            padding.*side = byTheme.*side;
    }
    return padding;
}

widgets::SkinProperties DefaultTheme::skinProperties(
    const widgets::Control& control, widgets::SkinProperties properties, widgets::StateSkins* skins) const
{
    for (const std::string& name : control.styleNames()) {
        if (name == INVERT_SKIN) {
            if (!skins)
                continue;
            const widgets::Skin up = skins->byDefault;
            for (const bool isSelected : { false, true }) {
                if (const auto down = skins->cases.find({ widgets::ButtonState::down, isSelected }); down != skins->cases.end())
                    skins->byDefault = std::exchange(down->second, up);
            }
        } else if (const auto entries = skinPropertyTable_.find(name); entries != skinPropertyTable_.end()) {
            for (const auto& [property, value] : entries->second)
                properties[property] = value;
        }
    }
    return properties;
}

void DefaultTheme::displayObjectInitializer(widgets::Control& control, const widgets::StyleNames* others)
{
    const widgets::StyleNames& names = others ? *others : control.styleNames();
    for (const std::string& name : names) {
        if (const auto* formats = text::FontsManager::current().getKitFontFormat(name))
            control.setTextFormats(
                names.contains(IGNORE_DISABLED_FONT_FORMAT) ? widgets::TextFormats { formats->normal, formats->normal } : *formats);
    }

    auto* button = dynamic_cast<Button*>(&control);
    if (!button)
        return;
    if (!names.contains(MUTE_SOUND_CLICK))
        button->triggered.always([this] { playClickSound(); });
    if (auto* row = dynamic_cast<ItemRenderer*>(button); row && !row->hasIconLoaderFactory()) {
        row->setIconLoaderFactory([scale = names.contains(IS_SCALED) ? settings_.iconScale : 1] {
            auto loader = std::make_shared<widgets::ImageLoader>();
            loader->setTextureScale(scale);
            return loader;
        });
    }
    if (button->isTouchable()) {
        button->touched.always([button](display::TouchEvent& event) { showTouch(*button, event); });
        button->removedFromStage.always([button] {
            button->setPivot({ 0, 0 });
        });
    }
}

} // namespace ui
