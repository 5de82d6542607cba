#pragma once

#include "base/geometry.h"
#include "base/signal.h"

#include <functional>
#include <memory>
#include <string>

namespace machine {

/// A web page that is shown within the program. The system draws it above everything else.
class WebView {
public:
    virtual ~WebView() = default;

    virtual void loadURL(const std::string& address) = 0;
    virtual std::string location() const = 0;
    virtual bool canGoBack() const = 0;
    virtual bool canGoForward() const = 0;
    virtual void goBack() = 0;
    virtual void goForward() = 0;
    /// Sets the place of the page, in units of the stage.
    virtual void setViewPort(const base::Rectangle& place) = 0;

    enum class Event {
        locationChanging,
        locationChange,
        complete,
        error
    };
    base::Signal<Event> changed;
};

/// Makes a web view. Returns null if the system has none, as on every desktop; pages then open in the browser.
std::unique_ptr<WebView> createWebView();
bool isWebViewSupported();

/// Lets tests make web views of their own.
void setWebViewFactory(std::function<std::unique_ptr<WebView>()> factory);

} // namespace machine
