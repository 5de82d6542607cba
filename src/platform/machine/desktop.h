#pragma once

#include "base/signal.h"

#include <functional>
#include <optional>
#include <string>

namespace machine {

/// Whether the address has a scheme that only a browser opens, a host, and nothing that could end or change it.
bool isWebAddress(const std::string& address);

/// Opens a web page in the system's browser and returns at once. Everything else is refused with a log line. True if the
/// address was handed on.
bool openExternal(const std::string& address);

/// Tells that the system has called the program once more: for the reason "standard", or "openUrl" with an address of the
/// program's own scheme. No desktop does that.
base::Signal<const std::string& /*reason*/, const std::string& /*address*/>& applicationInvoked();

/// The text in the clipboard; none if it holds something else.
std::optional<std::string> clipboardText();
void setClipboardText(const std::string& text);

/// Shows one sentence to the player: in a box when there is a screen, and always on standard error.
void showMessage(const std::string& title, const std::string& message);

/// Played runs and tests put a function of their own in the browser's place.
void setBrowser(std::function<void(const std::string& address)> browser);

} // namespace machine
