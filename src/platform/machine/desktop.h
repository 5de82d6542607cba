#pragma once

#include "base/signal.h"

#include <functional>
#include <optional>
#include <string>

namespace machine {

/// A scheme that only a browser opens, a host, and nothing that could end or change the address.
bool isWebAddress(const std::string& address);

/// Opens a web page in the system's browser and returns at once. Everything else is refused with a log line. True when it
/// was handed on.
bool openExternal(const std::string& address);

/// The program was called once more: for the reason "standard", or "openUrl" with an address of its own scheme. No desktop
/// does that.
base::Signal<const std::string& /*reason*/, const std::string& /*address*/>& applicationInvoked();

/// None when the clipboard holds no text.
std::optional<std::string> clipboardText();
void setClipboardText(const std::string& text);

/// Shows one sentence to the player: in a box when there is a screen, and always on standard error.
void showMessage(const std::string& title, const std::string& message);

/// Played runs and tests see what would be opened, and nothing is.
void setBrowser(std::function<void(const std::string& address)> browser);

} // namespace machine
