#include "ui/gui_factories.h"

#include "base/text.h"
#include "display/stage.h"
#include "motion/gfx_utils.h"
#include "text/fonts_manager.h"
#include "text/locale_manager.h"
#include "ui/default_theme.h"

#include <set>

namespace ui {

using widgets::Alert;
using widgets::Button;
using widgets::ButtonDescription;

namespace {

    std::shared_ptr<Button> prepare(std::shared_ptr<Button> button, const ButtonSetting& setting)
    {
        button->setTouchable(setting.isTouchable);
        button->setDefaultIcon(setting.icon);
        button->setLabel(text::convertLanguage(setting.label));
        button->setHasLabel(!setting.label.empty());
        for (const std::string& name : setting.style)
            button->styleNames().add(name);
        if (setting.triggeredFunc)
            button->triggered.always(setting.triggeredFunc);
        return button;
    }

    /// A button that reads the mute setting in each frame, since the setting can be changed in many places.
    class VolumeButton : public Button {
    public:
        explicit VolumeButton(std::function<bool()> isMute)
            : isMute_(std::move(isMute))
        {
        }

    protected:
        void onAddedToStage() override
        {
            setSelected(isMute_());
            frame_ = stage()->frame.connect([this](double) { setSelected(isMute_()); });
            Button::onAddedToStage();
        }
        void onRemovedFromStage() override
        {
            frame_.disconnect();
            Button::onRemovedFromStage();
        }

    private:
        std::function<bool()> isMute_;
        base::Connection frame_;
    };

    /// Whether this answer leaves everything as it is.
    bool isHarmless(const std::string& label)
    {
        static const std::set<std::string> labels { text::LOCALE_LABEL_BACK, text::LOCALE_LABEL_NO, text::LOCALE_LABEL_LATER,
            text::LOCALE_LABEL_CANCEL, text::LOCALE_LABEL_IGNORE, "No" };
        return labels.contains(label);
    }

} // namespace

std::shared_ptr<Alert> createAlert(const std::string& message, const std::string& title, std::vector<ButtonDescription> buttons,
    std::shared_ptr<display::Node> icon, const AlertSetting& setting)
{
    for (ButtonDescription& button : buttons) {
        button.isHarmless |= isHarmless(button.label);
        button.label = text::convertLanguage(button.label);
    }
    const std::string shownMessage = text::convertLanguage(message);
    const std::string shownTitle = text::convertLanguage(AUTO_ALERT_TITLE_UPPER_CASE ? base::upperCase(title) : title);
    const auto alert = setting.customAlertFactory ? setting.customAlertFactory(shownMessage, shownTitle, buttons, std::move(icon))
                                                  : std::make_shared<Alert>(shownMessage, shownTitle, buttons, std::move(icon));
    widgets::PopUps::current().add(
        alert, setting.isModal, setting.isCentered, DefaultTheme::popUpOverlayFunc(setting.customOverlayFactory));
    if (buttons.empty()) { // leaves some room in place of the buttons
        widgets::Padding padding = alert->padding();
        padding.bottom = title.empty() ? 66 : 25;
        alert->setPadding(padding);
    }
    return alert;
}

std::shared_ptr<Alert> createAlertWithBack(const std::string& message, const std::string& title, std::vector<ButtonDescription> buttons)
{
    if (buttons.empty())
        buttons.push_back({ text::LOCALE_LABEL_BACK });
    return createAlert(message, title, std::move(buttons));
}

std::shared_ptr<Alert> createAlertOnIssue(const std::string& message, const std::string& title, std::vector<ButtonDescription> buttons)
{
    return createAlertWithBack(message, base::textOr(title, text::LOCALE_ALERT_TITLE_ON_ISSUE), std::move(buttons));
}

void askToFill(const std::shared_ptr<widgets::TextInput>& field, const std::string& message)
{
    createAlertOnIssue(message)->closed.always([field] { field->setFocus(); });
}

std::shared_ptr<Alert> createAlertNoInternet(const std::string& message, const std::string& title, std::vector<ButtonDescription> buttons)
{
    return createAlertWithBack(
        base::textOr(message, text::LOCALE_MESSAGE_ON_NO_INTERNET), base::textOr(title, text::LOCALE_TITLE_UNABLE_TO_CONNECT), std::move(buttons));
}

std::shared_ptr<Alert> createAlertNotSupport(const std::string& message, const std::string& title, std::vector<ButtonDescription> buttons)
{
    const std::string text = text::convertLanguage(text::LOCALE_MESSAGE_SORRY) + " " + text::convertLanguage(text::LOCALE_MESSAGE_ON_NOT_SUPPORT);
    return createAlertWithBack(base::textOr(message, text), base::textOr(title, text::LOCALE_ALERT_TITLE_ON_NOT_SUPPORT), std::move(buttons));
}

void testAlerts()
{
    createAlertNotSupport();
    createAlertNoInternet();
    createAlertOnIssue("Test Issue Alert");
    createAlertWithBack("Testing", {});
}

std::shared_ptr<Button> createGUIButton(const ButtonSetting& setting)
{
    return prepare(std::make_shared<Button>(), setting);
}

Button& setButtonDetail(
    Button& button, widgets::HorizontalAlign horizontalAlign, widgets::VerticalAlign verticalAlign, double gap, double padding)
{
    button.setHorizontalAlign(horizontalAlign);
    button.setVerticalAlign(verticalAlign);
    button.setGap(gap);
    button.setPadding(padding);
    return button;
}

std::shared_ptr<Button> createGUIToggleButton(const ButtonSetting& setting)
{
    auto button = prepare(std::make_shared<Button>(), setting);
    button->setToggle(true);
    if (!setting.selectedLabel.empty())
        button->setSelectedLabel(text::convertLanguage(setting.selectedLabel));
    return button;
}

std::shared_ptr<Button> createGUILoginButton(
    const ButtonSetting& setting, std::shared_ptr<display::Node> selectedIcon, base::Signal<>& login, base::Signal<>* logout)
{
    auto button = createGUIToggleButton(setting);
    button->setToggle(false);
    button->setSelectedIcon(std::move(selectedIcon));
    login.always([button] { button->setSelected(true); });
    if (logout)
        logout->always([button] { button->setSelected(false); });
    return button;
}

std::shared_ptr<Button> createGUIVolumeButton(std::shared_ptr<display::Node> normalIcon, std::shared_ptr<display::Node> muteIcon,
    std::function<bool()> isMute, std::function<void()> invertMuteFunc, const widgets::StyleNames& style)
{
    auto button = prepare(std::make_shared<VolumeButton>(std::move(isMute)),
        { .icon = std::move(normalIcon), .style = style, .triggeredFunc = std::move(invertMuteFunc) });
    button->setSelectedIcon(std::move(muteIcon));
    return button;
}

std::shared_ptr<widgets::PickerList> createGUIPickerList(const PickerListSetting& setting)
{
    auto picker = std::make_shared<widgets::PickerList>();
    picker->setDataProvider(setting.dataProvider);
    if (setting.buttonFactory)
        setting.buttonFactory(*picker);
    if (setting.itemRendererFactory)
        picker->list().setItemRendererFactory(setting.itemRendererFactory);
    if (setting.changeHandler)
        picker->list().changed.always([self = picker.get(), handler = setting.changeHandler] { handler(*self); });
    for (const std::string& name : setting.style)
        picker->styleNames().add(name);
    if (!setting.itemRendererStyle.empty())
        picker->list().setItemRendererStyleNames({ setting.itemRendererStyle });
    return picker;
}

std::string defaultLabelFunction(const widgets::ListItem&)
{
    return {};
}

void defaultPickerListChangeHandler(widgets::PickerList& picker)
{
    const auto item = picker.selectedItem();
    if (!item)
        return;
    const bool isScaled = picker.styleNames().contains(DefaultTheme::IS_SCALED);
    picker.setDefaultIcon(isScaled ? createScaledImage(item->texture()) : createImage(item->texture()));
}

widgets::List::ItemRendererFactory defaultItemRendererFactory(bool hasLabel, bool hasIcon)
{
    return [=] {
        auto row = std::make_shared<widgets::ItemRenderer>();
        row->setHasLabel(hasLabel);
        row->setHasIcon(hasIcon);
        return row;
    };
}

void switchOff(display::Node& node)
{
    node.setAlpha(0.25);
    node.setTouchable(false);
}

std::shared_ptr<widgets::TextRenderer> createGUIRenderer(const std::string& text, const std::string& style, bool isTouchable)
{
    auto renderer = std::make_shared<widgets::TextRenderer>(text::convertLanguage(text));
    renderer->styleNames().add(style);
    renderer->setTouchable(isTouchable);
    return renderer;
}

std::shared_ptr<widgets::TextRenderer> createGUIRendererWithFormat(
    Letters letters, const std::string& text, const std::string& style, bool isTouchable)
{
    auto renderer = createGUIRenderer(text, style, isTouchable);
    const bool isDrawn = letters == Letters::alwaysDrawn || (letters == Letters::drawn && text::LocaleManager::isBitmapFontEnabled());
    renderer->styleNames().add(isDrawn ? text::FontsManager::DEFAULT_BMP_TEXT_FORMAT : text::FontsManager::DEFAULT_ELEMENT_FORMAT);
    return renderer;
}

std::shared_ptr<display::Quad> createQuad(std::uint32_t color, double alpha, bool isTouchable)
{
    auto quad = std::make_shared<display::Quad>(1, 1, color);
    quad->setAlpha(alpha);
    quad->setTouchable(isTouchable);
    return quad;
}

std::shared_ptr<display::Quad> createColorQuad(double alpha, bool isTouchable)
{
    return createQuad(motion::getRandomColor(), alpha, isTouchable);
}

std::shared_ptr<const display::Texture> createAutoRestoreTexture(const TextureSource& source, double pixelsPerUnit)
{
    if (const auto* pixels = std::get_if<display::Picture>(&source))
        return display::Texture::from(*pixels, pixelsPerUnit);
    const auto decode = [bytes = std::get<std::string>(source)] { return display::decodePicture(bytes); };
    const auto picture = decode();
    if (!picture)
        throw std::invalid_argument("Undefined texture source.");
    return display::Texture::from(*picture, pixelsPerUnit, decode);
}

display::TextureAtlas createAutoRestoreTextureAtlas(const TextureSource& source, std::string_view list, double pixelsPerUnit)
{
    auto atlas = display::TextureAtlas::from(*createAutoRestoreTexture(source, pixelsPerUnit), list);
    if (!atlas)
        throw std::invalid_argument(atlas.error());
    return std::move(*atlas);
}

namespace {

    std::shared_ptr<KitImage> prepare(std::shared_ptr<KitImage> image, const ImageSetting& setting)
    {
        image->setAlpha(setting.alpha);
        image->setTouchable(setting.isTouchable);
        image->setColor(setting.color.value_or(image->color()));
        return image;
    }

} // namespace

std::shared_ptr<KitImage> createImage(std::shared_ptr<const display::Texture> texture, double scale, const ImageSetting& setting)
{
    return prepare(std::make_shared<ScaledImage>(std::move(texture), scale), setting);
}

std::shared_ptr<KitImage> createScaledImage(std::shared_ptr<const display::Texture> texture, const ImageSetting& setting)
{
    return prepare(std::make_shared<ScaledImage>(std::move(texture)), setting);
}

std::shared_ptr<widgets::ImageLoader> createImageLoader(
    std::shared_ptr<const display::Texture> texture, double scale, const ImageSetting& setting)
{
    auto loader = std::make_shared<widgets::ImageLoader>(std::move(texture));
    loader->setTextureScale(scale);
    loader->setAlpha(setting.alpha);
    loader->setTouchable(setting.isTouchable);
    loader->setColor(setting.color.value_or(loader->color()));
    loader->setMaintainAspectRatio(setting.maintainAspectRatio);
    return loader;
}

} // namespace ui
