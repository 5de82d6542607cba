#pragma once

#include "display/image.h"
#include "display/quad.h"
#include "display/texture_atlas.h"
#include "text/texts.h"
#include "ui/kit_image.h"
#include "widgets/alert.h"
#include "widgets/image_loader.h"
#include "widgets/picker_list.h"
#include "widgets/text_input.h"

namespace ui {

/// These functions make finished controls: with translated texts and style names, and untouchable if they are only
/// decoration. All texts are passed in English.

/// Whether the titles of alerts are written in capitals.
inline bool AUTO_ALERT_TITLE_UPPER_CASE = true;

struct AlertSetting {
    widgets::Modal isModal = widgets::Modal::yes;
    widgets::Centered isCentered = widgets::Centered::yes;
    /// Makes the alert from translated texts.
    std::function<std::shared_ptr<widgets::Alert>(const std::string& message, const std::string& title,
        const std::vector<widgets::ButtonDescription>& buttons, std::shared_ptr<display::Node> icon)>
        customAlertFactory = {};
    widgets::PopUps::OverlayFactory customOverlayFactory = {};
};
/// Shows a message above everything. Any button closes it. Without buttons, the caller must close it.
std::shared_ptr<widgets::Alert> createAlert(const std::string& message, const std::string& title,
    std::vector<widgets::ButtonDescription> buttons = {}, std::shared_ptr<display::Node> icon = {}, const AlertSetting& setting = {});
/// The alerts below have a "Back" button unless buttons are given, and default texts where none are given.
std::shared_ptr<widgets::Alert> createAlertWithBack(
    const std::string& message, const std::string& title, std::vector<widgets::ButtonDescription> buttons = {});
std::shared_ptr<widgets::Alert> createAlertOnIssue(
    const std::string& message, const std::string& title = {}, std::vector<widgets::ButtonDescription> buttons = {});
/// Shows an alert about a field that must be filled in. When the alert is closed, the field gets the focus.
void askToFill(const std::shared_ptr<widgets::TextInput>& field, const std::string& message);
std::shared_ptr<widgets::Alert> createAlertNoInternet(
    const std::string& message = {}, const std::string& title = {}, std::vector<widgets::ButtonDescription> buttons = {});
std::shared_ptr<widgets::Alert> createAlertNotSupport(
    const std::string& message = {}, const std::string& title = {}, std::vector<widgets::ButtonDescription> buttons = {});

/// Shows one alert of each kind, to check how they look.
void testAlerts();

struct ButtonSetting {
    std::shared_ptr<display::Node> icon = {};
    std::string label = {}; // if it is empty, there is no text at all
    std::string selectedLabel = {}; // for a toggle button
    widgets::StyleNames style = {};
    std::function<void()> triggeredFunc = {};
    bool isTouchable = true;
};
std::shared_ptr<widgets::Button> createGUIButton(const ButtonSetting& setting);
/// Sets how icon and label are arranged in the button. Returns the button.
widgets::Button& setButtonDetail(widgets::Button& button, widgets::HorizontalAlign horizontalAlign = widgets::HorizontalAlign::left,
    widgets::VerticalAlign verticalAlign = widgets::VerticalAlign::middle, double gap = 5, double padding = 0.1);
std::shared_ptr<widgets::Button> createGUIToggleButton(const ButtonSetting& setting);
/// Makes a button that is selected from a login until the next logout. Taps do not change this. The two signals keep the
/// button alive.
std::shared_ptr<widgets::Button> createGUILoginButton(const ButtonSetting& setting, std::shared_ptr<display::Node> selectedIcon,
    base::Signal<>& login, base::Signal<>* logout = nullptr);
/// Makes a button that always shows whether the sound is off, even if that was changed elsewhere.
std::shared_ptr<widgets::Button> createGUIVolumeButton(std::shared_ptr<display::Node> normalIcon, std::shared_ptr<display::Node> muteIcon,
    std::function<bool()> isMute, std::function<void()> invertMuteFunc, const widgets::StyleNames& style = {});

struct PickerListSetting {
    std::shared_ptr<widgets::ListCollection> dataProvider = {};
    widgets::StyleNames style = {};
    std::string itemRendererStyle = {};
    /// Prepares the picker, which is itself the button that opens the list.
    std::function<void(widgets::Button&)> buttonFactory = {};
    widgets::List::ItemRendererFactory itemRendererFactory = {};
    std::function<void(widgets::PickerList&)> changeHandler = {};
};
/// Makes a picker. Nothing is chosen at first.
std::shared_ptr<widgets::PickerList> createGUIPickerList(const PickerListSetting& setting);
/// The label function of pickers that show only a picture.
std::string defaultLabelFunction(const widgets::ListItem& item);
/// Gives a picker the picture of the chosen item as its icon.
void defaultPickerListChangeHandler(widgets::PickerList& picker);
/// Makes rows that show the labels or the pictures of their items, or both.
widgets::List::ItemRendererFactory defaultItemRendererFactory(bool hasLabel = true, bool hasIcon = true);

/// Makes a control faint and keeps it from being pressed, because it needs a service that is switched off.
void switchOff(display::Node& node);

/// Makes a text with this text style.
std::shared_ptr<widgets::TextRenderer> createGUIRenderer(
    const std::string& text = {}, const std::string& style = {}, bool isTouchable = false);
enum class Letters {
    outline,
    drawn, // bitmap letters if the language has them: only English does
    alwaysDrawn
};
/// Does the same with the given kind of letters.
std::shared_ptr<widgets::TextRenderer> createGUIRendererWithFormat(
    Letters letters, const std::string& text = {}, const std::string& style = {}, bool isTouchable = false);

/// Makes a quad that is one unit wide and high.
std::shared_ptr<display::Quad> createQuad(std::uint32_t color, double alpha = 1, bool isTouchable = false);
/// Makes a quad of a random colour.
std::shared_ptr<display::Quad> createColorQuad(double alpha = 1, bool isTouchable = false);

/// A picture as pixels, or as the bytes of a PNG or JPEG file.
using TextureSource = std::variant<display::Picture, std::string>;
/// Makes a texture that is restored when the graphics card has lost it. Throws if the bytes are no picture.
std::shared_ptr<const display::Texture> createAutoRestoreTexture(const TextureSource& source, double pixelsPerUnit = 1);
/// Does the same for a picture with named parts, which are described by an XML list.
display::TextureAtlas createAutoRestoreTextureAtlas(const TextureSource& source, std::string_view list, double pixelsPerUnit = 1);

struct ImageSetting {
    double alpha = 1;
    bool isTouchable = false;
    std::optional<std::uint32_t> color = {};
    bool maintainAspectRatio = true; // for image loaders
};
/// Makes an image of the size of its texture times `scale`.
std::shared_ptr<KitImage> createImage(
    std::shared_ptr<const display::Texture> texture, double scale = 1, const ImageSetting& setting = {});
/// Makes an image at the theme's scale for icons.
std::shared_ptr<KitImage> createScaledImage(std::shared_ptr<const display::Texture> texture, const ImageSetting& setting = {});
std::shared_ptr<widgets::ImageLoader> createImageLoader(
    std::shared_ptr<const display::Texture> texture = {}, double scale = 1, const ImageSetting& setting = {});

/// Adds a style name and, if given, a listener. Returns the control.
template <class Kind>
Kind& applyPropertyGUI(Kind& control, const std::string& style = {}, base::Signal<>* event = nullptr, std::function<void()> listener = {})
{
    control.styleNames().add(style);
    if (event && listener)
        event->always(std::move(listener));
    return control;
}

} // namespace ui
