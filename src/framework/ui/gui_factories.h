#pragma once

#include "display/image.h"
#include "display/quad.h"
#include "text/texts.h"
#include "widgets/alert.h"
#include "widgets/image_loader.h"

namespace ui {

/// Controls ready-made: translated, with their style names, and untouchable where they only decorate. All texts are
/// given in English.

/// Shows a message above everything. Its title stands in capitals. Any button closes it; without buttons its owner must.
std::shared_ptr<widgets::Alert> createAlert(const std::string& message, const std::string& title,
    std::vector<widgets::ButtonDescription> buttons = {}, std::shared_ptr<display::Node> icon = {});
/// The others have a "Back" button unless they are given buttons, and texts of their own where none is given.
std::shared_ptr<widgets::Alert> createAlertWithBack(
    const std::string& message, const std::string& title, std::vector<widgets::ButtonDescription> buttons = {});
std::shared_ptr<widgets::Alert> createAlertOnIssue(
    const std::string& message, const std::string& title = {}, std::vector<widgets::ButtonDescription> buttons = {});
std::shared_ptr<widgets::Alert> createAlertNoInternet(
    const std::string& message = {}, const std::string& title = {}, std::vector<widgets::ButtonDescription> buttons = {});
std::shared_ptr<widgets::Alert> createAlertNotSupport(
    const std::string& message = {}, const std::string& title = {}, std::vector<widgets::ButtonDescription> buttons = {});

struct ButtonSetting {
    std::shared_ptr<display::Node> icon = {};
    std::string label = {}; // empty: there is no text at all
    std::string selectedLabel = {}; // of a toggle button
    widgets::StyleNames style = {};
    std::function<void()> triggeredFunc = {};
    bool isTouchable = true;
};
std::shared_ptr<widgets::Button> createGUIButton(const ButtonSetting& setting);
std::shared_ptr<widgets::Button> createGUIToggleButton(const ButtonSetting& setting);
/// Selected from a login to the next logout, whatever a tap does. It lives as long as whoever tells of them.
std::shared_ptr<widgets::Button> createGUILoginButton(const ButtonSetting& setting, std::shared_ptr<display::Node> selectedIcon,
    base::Signal<>& login, base::Signal<>* logout = nullptr);
/// Shows whether the sound is off, whoever has changed it.
std::shared_ptr<widgets::Button> createGUIVolumeButton(std::shared_ptr<display::Node> normalIcon, std::shared_ptr<display::Node> muteIcon,
    std::function<bool()> isMute, std::function<void()> invertMuteFunc, const widgets::StyleNames& style = {});

/// What needs a service that is switched off keeps its place, faint, and cannot be pressed.
void switchOff(display::Node& node);

/// A text in the style of that name.
std::shared_ptr<widgets::TextRenderer> createGUIRenderer(const std::string& text = {}, const std::string& style = {});

std::shared_ptr<display::Quad> createQuad(std::uint32_t color, double alpha = 1);
/// Not scaled: as large as the texture.
std::shared_ptr<display::Image> createImage(std::shared_ptr<const display::Texture> texture, double scale = 1);
/// As large as the theme wants icons.
std::shared_ptr<display::Image> createScaledImage(std::shared_ptr<const display::Texture> texture);
std::shared_ptr<widgets::ImageLoader> createImageLoader(std::shared_ptr<const display::Texture> texture = {}, double scale = 1);

} // namespace ui
