/*
 * Hands over to the desktop what the program cannot do itself: web pages go to a browser, text to
 * the clipboard and messages to a box. An address must pass `isWebAddress` before `openExternal`
 * gives it to the function from `setBrowser` or, if there is none, to SDL. The clipboard functions
 * share a text of the program's own, which is read while SDL's video part is not running.
 */
#include "machine/desktop.h"

#include "base/log.h"
#include "base/text.h"

#include <SDL.h>
#include <algorithm>
#include <cstdio>

namespace machine {

namespace {

    std::function<void(const std::string&)>& exchangedBrowser()
    {
        static std::function<void(const std::string&)> browser;
        return browser;
    }

    /// The clipboard of a program without a window.
    std::optional<std::string> ownClipboard;

} // namespace

bool isWebAddress(const std::string& address)
{
    const std::size_t schemeEnd = address.find("://");
    const std::string scheme = base::lowerCase(address.substr(0, schemeEnd));
    if (schemeEnd == std::string::npos || (scheme != "https" && scheme != "http"))
        return false;
    const std::size_t host = schemeEnd + 3;
    if (host == address.size() || std::string("/?#:@").find(address[host]) != std::string::npos)
        return false;
    // Without the cast, bytes above 127 could be negative and would count as blanks.
    return std::none_of(address.begin(), address.end(), [](char c) { return static_cast<unsigned char>(c) <= ' ' || c == 127; });
}

bool openExternal(const std::string& address)
{
    if (!isWebAddress(address)) {
        base::log("[WARNING] Not a web address: " + address);
        return false;
    }
    if (exchangedBrowser()) {
        exchangedBrowser()(address);
        return true;
    }
    const bool isOpened = SDL_OpenURL(address.c_str()) == 0; // starts the browser without a shell
    if (!isOpened)
        base::log("[WARNING] The browser cannot be opened.");
    return isOpened;
}

void setBrowser(std::function<void(const std::string& address)> browser)
{
    exchangedBrowser() = std::move(browser);
}

base::Signal<const std::string&, const std::string&>& applicationInvoked()
{
    static base::Signal<const std::string&, const std::string&> invoked;
    return invoked;
}

std::optional<std::string> clipboardText()
{
    if (!SDL_WasInit(SDL_INIT_VIDEO))
        return ownClipboard;
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
    return text && text.get()[0] ? std::optional<std::string>(text.get()) : std::nullopt;
}

void setClipboardText(const std::string& text)
{
    if (SDL_SetClipboardText(text.c_str()) != 0)
        ownClipboard = text;
}

void showMessage(const std::string& title, const std::string& message)
{
    // The box blocks until it is closed, so the line must come first to be seen meanwhile.
    std::fprintf(stderr, "%s: %s\n", title.c_str(), message.c_str());
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), message.c_str(), nullptr);
}

} // namespace machine
