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

/// Controls ready-made: translated, with their style names, and untouchable where they only decorate. All texts are
/// given in English.

/// The titles of alerts stand in capitals.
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
/// Shows a message above everything. Any button closes it; without buttons its owner must.
std::shared_ptr<widgets::Alert> createAlert(const std::string& message, const std::string& title,
    std::vector<widgets::ButtonDescription> buttons = {}, std::shared_ptr<display::Node> icon = {}, const AlertSetting& setting = {});
/// The others have a "Back" button unless they are given buttons, and texts of their own where none is given.
std::shared_ptr<widgets::Alert> createAlertWithBack(
    const std::string& message, const std::string& title, std::vector<widgets::ButtonDescription> buttons = {});
std::shared_ptr<widgets::Alert> createAlertOnIssue(
    const std::string& message, const std::string& title = {}, std::vector<widgets::ButtonDescription> buttons = {});
/// Tells what is missing in this field, where the player writes when he has read it.
void askToFill(const std::shared_ptr<widgets::TextInput>& field, const std::string& message);
std::shared_ptr<widgets::Alert> createAlertNoInternet(
    const std::string& message = {}, const std::string& title = {}, std::vector<widgets::ButtonDescription> buttons = {});
std::shared_ptr<widgets::Alert> createAlertNotSupport(
    const std::string& message = {}, const std::string& title = {}, std::vector<widgets::ButtonDescription> buttons = {});

/// Shows one of each kind, to look at them.
void testAlerts();

struct ButtonSetting {
    std::shared_ptr<display::Node> icon = {};
    std::string label = {}; // empty: there is no text at all
    std::string selectedLabel = {}; // of a toggle button
    widgets::StyleNames style = {};
    std::function<void()> triggeredFunc = {};
    bool isTouchable = true;
};
std::shared_ptr<widgets::Button> createGUIButton(const ButtonSetting& setting);
/// How icon and label lie in the button. Answers the button.
widgets::Button& setButtonDetail(widgets::Button& button, widgets::HorizontalAlign horizontalAlign = widgets::HorizontalAlign::left,
    widgets::VerticalAlign verticalAlign = widgets::VerticalAlign::middle, double gap = 5, double padding = 0.1);
std::shared_ptr<widgets::Button> createGUIToggleButton(const ButtonSetting& setting);
/// Selected from a login to the next logout, whatever a tap does. It lives as long as whoever tells of them.
std::shared_ptr<widgets::Button> createGUILoginButton(const ButtonSetting& setting, std::shared_ptr<display::Node> selectedIcon,
    base::Signal<>& login, base::Signal<>* logout = nullptr);
/// Shows whether the sound is off, whoever has changed it.
std::shared_ptr<widgets::Button> createGUIVolumeButton(std::shared_ptr<display::Node> normalIcon, std::shared_ptr<display::Node> muteIcon,
    std::function<bool()> isMute, std::function<void()> invertMuteFunc, const widgets::StyleNames& style = {});

struct PickerListSetting {
    std::shared_ptr<widgets::ListCollection> dataProvider = {};
    widgets::StyleNames style = {};
    std::string itemRendererStyle = {};
    /// Prepares the button that opens the list: the picker itself.
    std::function<void(widgets::Button&)> buttonFactory = {};
    widgets::List::ItemRendererFactory itemRendererFactory = {};
    std::function<void(widgets::PickerList&)> changeHandler = {};
};
/// Nothing is chosen at first.
std::shared_ptr<widgets::PickerList> createGUIPickerList(const PickerListSetting& setting);
/// For pickers that show a picture only.
std::string defaultLabelFunction(const widgets::ListItem& item);
/// The picture of the chosen item becomes the picker's icon.
void defaultPickerListChangeHandler(widgets::PickerList& picker);
/// Rows that show the labels or the pictures of their items, or both.
widgets::List::ItemRendererFactory defaultItemRendererFactory(bool hasLabel = true, bool hasIcon = true);

/// What needs a service that is switched off keeps its place, faint, and cannot be pressed.
void switchOff(display::Node& node);

/// A text in the style of that name.
std::shared_ptr<widgets::TextRenderer> createGUIRenderer(
    const std::string& text = {}, const std::string& style = {}, bool isTouchable = false);
enum class Letters {
    outline,
    drawn, // as far as the language has them: only English does
    alwaysDrawn
};
/// The same for texts that ask for the kind of their letters.
std::shared_ptr<widgets::TextRenderer> createGUIRendererWithFormat(
    Letters letters, const std::string& text = {}, const std::string& style = {}, bool isTouchable = false);

/// One unit wide and high.
std::shared_ptr<display::Quad> createQuad(std::uint32_t color, double alpha = 1, bool isTouchable = false);
/// In any colour.
std::shared_ptr<display::Quad> createColorQuad(double alpha = 1, bool isTouchable = false);

/// Pixels, or the bytes of a PNG or JPEG file.
using TextureSource = std::variant<display::Picture, std::string>;
/// Gets its source once more when the graphics card has lost it. Throws when the bytes are no picture.
std::shared_ptr<const display::Texture> createAutoRestoreTexture(const TextureSource& source, double pixelsPerUnit = 1);
/// The same with named parts, which stand in an XML list.
display::TextureAtlas createAutoRestoreTextureAtlas(const TextureSource& source, std::string_view list, double pixelsPerUnit = 1);

struct ImageSetting {
    double alpha = 1;
    bool isTouchable = false;
    std::optional<std::uint32_t> color = {};
    bool maintainAspectRatio = true; // of loaders
};
/// Not scaled: as large as the texture.
std::shared_ptr<KitImage> createImage(
    std::shared_ptr<const display::Texture> texture, double scale = 1, const ImageSetting& setting = {});
/// As large as the theme wants icons.
std::shared_ptr<KitImage> createScaledImage(std::shared_ptr<const display::Texture> texture, const ImageSetting& setting = {});
std::shared_ptr<widgets::ImageLoader> createImageLoader(
    std::shared_ptr<const display::Texture> texture = {}, double scale = 1, const ImageSetting& setting = {});

/// Adds a style name and a listener, if they are given. Answers the control.
template <class Kind>
Kind& applyPropertyGUI(Kind& control, const std::string& style = {}, base::Signal<>* event = nullptr, std::function<void()> listener = {})
{
    control.styleNames().add(style);
    if (event && listener)
        event->always(std::move(listener));
    return control;
}

} // namespace ui
