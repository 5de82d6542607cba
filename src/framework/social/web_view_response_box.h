#pragma once

#include "machine/web_view.h"
#include "ui/content_box.h"
#include "widgets/text_input.h"

namespace social {

/// A small browser. While it is open, the game runs at a very low frame rate.
class WebViewResponseBox : public ui::ContentBox {
public:
    /// Without a designer, the box nearly fills the stage. The page is shown inside the box.
    WebViewResponseBox(std::unique_ptr<machine::WebView> webView, Setting setting);
    ~WebViewResponseBox() override;

    machine::WebView& webView() { return *webView_; }
    std::string location() const { return webView_->location(); }
    void loadURL(const std::string& address) { webView_->loadURL(address); }

protected:
    void refresh() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    static Setting aroundPage(Setting setting);
    void refreshHistory();

    std::unique_ptr<machine::WebView> webView_;
    std::shared_ptr<widgets::Button> btnBack_;
    std::shared_ptr<widgets::Button> btnForward_;
    std::shared_ptr<widgets::TextInput> address_;
    base::Connection browsing_;
};

} // namespace social
