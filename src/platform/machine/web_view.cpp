#include "machine/web_view.h"

namespace machine {

namespace {
    std::function<std::unique_ptr<WebView>()> webViewFactory;
} // namespace

std::unique_ptr<WebView> createWebView()
{
    return webViewFactory ? webViewFactory() : nullptr;
}

bool isWebViewSupported()
{
    return webViewFactory != nullptr;
}

void setWebViewFactory(std::function<std::unique_ptr<WebView>()> factory)
{
    webViewFactory = std::move(factory);
}

} // namespace machine
