#include "ui/default_theme.h"

#include "base/log.h"
#include "display/quad.h"
#include "display/stage.h"
#include "display/touch.h"
#include "machine/device.h"
#include "machine/sound_manager.h"
#include "text/fonts_manager.h"
#include "ui/gui_factories.h"
#include "widgets/item_renderer.h"
#include "widgets/pop_ups.h"

namespace ui {

using display::Property;
using widgets::Button;
using widgets::ItemRenderer;

namespace {

    /// Makes a texture of pink and black squares, which is hard to overlook.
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

    void tellUnknown(const std::string& names) { base::log("[WARNING] DisplayObject not apply theme style property: " + names); }

    /// Whether skins have this property: all properties of a plain quad, and the scale of the texture.
    bool isSkinProperty(Property property)
    {
        static const display::Quad plain(1, 1);
        return property == Property::textureScale || plain.property(property);
    }

    /// Sets the properties that a table lists for a style name.
    template <class Table>
    void applyTable(const Table& table, const std::string& name, display::Node& node)
    {
        const auto entries = table.find(name);
        if (entries == table.end())
            return;
        for (const auto& [property, value] : entries->second) {
            if (!node.setProperty(property, value))
                tellUnknown(name + " " + display::nameOf(property));
        }
    }

} // namespace

DefaultTheme::DefaultTheme(const display::TextureAtlas& atlas, ThemeSettings settings)
    : atlas_(std::shared_ptr<void>(), &atlas)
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
    initializeStage();
    initializeGlobals();
    initializeScale();
    initializeTextures();
    initializeStyleProviders();
    addButtonSize(DEFAULT_HEADER_CHILD, settings_.headerChildWidth, settings_.headerChildHeight);
    addDisplayObjectSkinAlpha(HALF_ALPHA_SKIN, 0.5);
    addDisplayObjectSkinAlpha(FULL_ALPHA_SKIN, 0);
}

void DefaultTheme::initializeStage()
{
    display::Stage& stage = display::Stage::current();
    stage.setColor(settings_.backgroundColor);
    if (settings_.createBackgroundFunc)
        stage.addChildAt(currentBackground_ = settings_.createBackgroundFunc(), 0);
}

void DefaultTheme::initializeGlobals()
{
    widgets::PopUps::current().setOverlayFactory(
        [this] { return buildPopUpOverlayFunc(settings_.modalOverlayColor, settings_.modalOverlayAlpha)(); });
}

void DefaultTheme::initializeScale()
{
    using machine::DeviceUtils;
    constexpr int PHONE = 326;
    constexpr int TABLET = 264;
    const DeviceUtils::Screen& screen = DeviceUtils::screen();
    originalDPI_ = !scaleToDPI_                                ? static_cast<int>(screen.dotsPerInch / screen.contentScaleFactor)
        : DeviceUtils::deviceType() & DeviceUtils::DEVICE_IPAD ? TABLET
                                                               : PHONE;
}

std::shared_ptr<const display::Texture> DefaultTheme::texture(const std::string& name)
{
    if (auto found = atlas_->getTexture(name))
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
    return buildPopUpOverlayFunc(0, 0.5)();
}

NodeFactory DefaultTheme::buildPopUpOverlayFunc(std::uint32_t color, double alpha, bool isTouchable)
{
    return [=] {
        auto overlay = std::make_shared<display::Quad>(100, 100, color);
        overlay->setAlpha(alpha);
        overlay->setTouchable(isTouchable);
        return overlay;
    };
}

NodeFactory DefaultTheme::popUpOverlayFunc(NodeFactory own)
{
    const DefaultTheme* theme = base::Current<DefaultTheme>::find();
    return own || !theme ? own : theme->settings_.createPopUpOverlayFunc;
}

std::shared_ptr<display::Node> DefaultTheme::makeBackground(const widgets::Skin& skin, widgets::SkinProperties properties) const
{
    properties.emplace(Property::textureScale, settings_.scale);
    return widgets::makeSkin(skin, properties);
}

void DefaultTheme::addDisplayObjectProperty(const std::string& styleName, Property property, double value)
{
    displayObjectPropertyList_[styleName].emplace_back(property, value);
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

void DefaultTheme::addDisplayObjectScale(const std::string& styleName, double scale)
{
    addDisplayObjectProperty(styleName, Property::scaleX, scale);
    addDisplayObjectProperty(styleName, Property::scaleY, scale);
}

void DefaultTheme::addDisplayObjectSkinAlpha(const std::string& styleName, double alpha)
{
    addDisplayObjectProperty(styleName, Property::alpha, alpha);
}

void DefaultTheme::addDisplayObjectStyle(const std::string& styleName, Property property, display::PropertyValue value)
{
    displayObjectStyleList_[styleName].emplace_back(property, std::move(value));
}

void DefaultTheme::addStickyIconOffsetRatio(const std::string& styleName, double offsetXRatio, double offsetYRatio)
{
    stickyIconPosition_[styleName] = StickyIcon::Ratio { offsetXRatio, offsetYRatio };
}

void DefaultTheme::addStickyIconOffset(const std::string& styleName, std::uint32_t border, double offsetX, double offsetY)
{
    using base::Border;
    StickyIcon::Border offset;
    if (border & Border::LEFT)
        offset.left = offsetX;
    else if (border & Border::RIGHT)
        offset.right = offsetX;
    if (border & Border::TOP)
        offset.top = offsetY;
    else if (border & Border::BOTTOM)
        offset.bottom = offsetY;
    stickyIconPosition_[styleName] = offset;
}

widgets::Padding DefaultTheme::chosen(widgets::Padding padding, const widgets::Padding& byTheme)
{
    for (const auto side : { &widgets::Padding::top, &widgets::Padding::right, &widgets::Padding::bottom, &widgets::Padding::left }) {
        if (padding.*side == 0)
            padding.*side = byTheme.*side;
    }
    return padding;
}

void DefaultTheme::displayObjectPropertiesInitializer(const widgets::Control& control, widgets::StateSkins& skins) const
{
    for (const std::string& name : control.styleNames()) {
        if (name == INVERT_SKIN) {
            const widgets::Skin up = skins.byDefault;
            for (const bool isSelected : { false, true }) {
                if (const auto down = skins.cases.find({ widgets::ButtonState::down, isSelected }); down != skins.cases.end())
                    skins.byDefault = std::exchange(down->second, up);
            }
        } else if (const auto entries = displayObjectPropertyList_.find(name); entries != displayObjectPropertyList_.end()) {
            for (const auto& [property, value] : entries->second) {
                if (isSkinProperty(property))
                    skins.properties[property] = value;
                else
                    tellUnknown(name + " " + display::nameOf(property));
            }
        }
    }
}

std::shared_ptr<display::Node> DefaultTheme::displayObjectPropertiesInitializer(
    const widgets::Control& control, std::shared_ptr<display::Node> skin) const
{
    if (skin) {
        for (const std::string& name : control.styleNames())
            applyTable(displayObjectPropertyList_, name, *skin);
    }
    return skin;
}

const widgets::TextFormats* DefaultTheme::getKitFontFormat(const widgets::Control& control)
{
    return text::FontsManager::current().searchKitFontFormat(control.styleNames());
}

void DefaultTheme::setTextStyle(widgets::Control& control, const widgets::TextFormats* formats, const widgets::StyleNames& names)
{
    using text::FontsManager;
    FontsManager::current().fontFormatInitializer(control,
        { .ignoreDisabledFormat = names.contains(IGNORE_DISABLED_FONT_FORMAT),
            .useBitmapFont = !control.styleNames().contains(FontsManager::DEFAULT_ELEMENT_FORMAT) },
        formats);
}

std::shared_ptr<widgets::ImageLoader> DefaultTheme::scaledImageLoaderFactory() const
{
    auto loader = unscaledImageLoaderFactory();
    loader->setTextureScale(settings_.iconScale);
    return loader;
}

std::shared_ptr<widgets::ImageLoader> DefaultTheme::unscaledImageLoaderFactory() const
{
    const auto loader = std::make_shared<widgets::ImageLoader>();
    loader->setSmoothing(settings_.iconSmoothing);
    return loader;
}

void DefaultTheme::setAnimationStyle(DisplayAnimation& target)
{
    target.setShowAnimationFunc([this](display::Node& displayObject) { defaultShowAnimation(displayObject); });
    target.setHideAnimationFunc([this](display::Node& displayObject) { return defaultHideAnimation(displayObject); });
}

void DefaultTheme::imageScaleInitializer(KitImage& image)
{
    for (const std::string& name : image.styleNames()) {
        if (name == IS_SCALED)
            image.setScale(settings_.iconScale);
        else
            applyTable(displayObjectStyleList_, name, image);
    }
    image.setSmoothing(settings_.iconSmoothing);
}

void DefaultTheme::feedbackHandler(Button& button, const display::TouchEvent& event)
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

void DefaultTheme::playClickSoundHandler()
{
    if (auto* sounds = machine::SoundManager::currentManager(); sounds && !soundClick.empty())
        sounds->playSoundOnTrackWith(machine::SoundTrack::NORMAL_SFX_TRACK, soundClick);
}

void DefaultTheme::displayObjectInitializer(widgets::Control& control, const widgets::StyleNames* others)
{
    const widgets::StyleNames& names = others ? *others : control.styleNames();
    auto* button = dynamic_cast<Button*>(&control);
    auto* row = dynamic_cast<ItemRenderer*>(&control);
    bool isScaled = false;
    for (const std::string& name : names) {
        if (const auto* formats = text::FontsManager::current().getKitFontFormat(name)) {
            setTextStyle(control, formats, names);
        } else if (name == IS_SCALED) {
            isScaled = true;
        } else if (name == LIST_LAYOUT_VARIABLE_ITEM_DIMENSION) {
            const auto* list = dynamic_cast<const widgets::List*>(&control);
            if (!list || (list->layout() && !dynamic_cast<const widgets::LinearLayout*>(list->layout())))
                tellUnknown(name);
        } else if (name == INTERNAL_HAS_DEFAULT_ICON && button) {
            if (!button->defaultIcon())
                button->setDefaultIcon(createImage(textures_.dropDownArrowTexture, isScaled ? settings_.iconScale : 1));
        } else if (name == INTERNAL_HAS_DEFAULT_SELECTED_ICON && button) {
            const auto mark = isScaled ? scaledImageLoaderFactory() : unscaledImageLoaderFactory();
            mark->setSource(textures_.pickerListItemSelectedIconTexture);
            button->setSelectedIcon(mark);
        } else {
            applyTable(displayObjectStyleList_, name, control);
        }
    }
    if (!button)
        return;
    if (!names.contains(MUTE_SOUND_CLICK))
        button->triggered.always([this] { playClickSoundHandler(); });
    if (row && !row->hasIconLoaderFactory())
        row->setIconLoaderFactory([this, isScaled] { return isScaled ? scaledImageLoaderFactory() : unscaledImageLoaderFactory(); });
    if (button->isTouchable()) {
        button->touched.always([this, button](display::TouchEvent& event) { feedbackHandler(*button, event); });
        button->removedFromStage.always([button] {
            button->setPivot({ 0, 0 });
        });
    }
}

} // namespace ui
