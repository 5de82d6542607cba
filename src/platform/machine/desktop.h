#pragma once

#include "base/signal.h"

#include <functional>
#include <optional>
#include <string>

namespace machine {

/// Whether this is an http or https address with a host, and without blanks and control characters.
bool isWebAddress(const std::string& address);

/// Opens a web page in the system's browser and returns at once. Any other address is refused with a log line. Returns
/// whether the address was passed to the browser.
bool openExternal(const std::string& address);

/// For phones: the program was opened while it was already running. The reason is "standard", or "openUrl" if it was opened
/// by an address of its own scheme. So far, only tests emit this.
base::Signal<const std::string& /*reason*/, const std::string& /*address*/>& applicationInvoked();

/// The text in the clipboard; none if the clipboard is empty or holds something else.
std::optional<std::string> clipboardText();
void setClipboardText(const std::string& text);

/// Shows one sentence to the player: in a box when there is a screen, and always on standard error.
void showMessage(const std::string& title, const std::string& message);

/// Replaces the browser by a function, for automated runs and tests.
void setBrowser(std::function<void(const std::string& address)> browser);

} // namespace machine
