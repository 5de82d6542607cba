#pragma once

#include "widgets/header.h"
#include "widgets/scroller.h"

namespace widgets {

/// A container whose content scrolls.
class ScrollContainer : public Scroller {
public:
    /// The style name of a container that holds a toolbar.
    static constexpr const char* TOOLBAR = "toolbar-scroll-container";

    std::type_index styleClass() const override { return typeid(ScrollContainer); }

    void addItem(std::shared_ptr<display::Node> item);
    Layout* layout() const { return layout_.get(); }
    /// Sets the layout. Without one the items stay where they are.
    void setLayout(std::shared_ptr<Layout> value);

protected:
    base::Point layOutContent(const Room& room) override;
    void onChildResized(Control&) override { invalidate(); }

private:
    std::shared_ptr<Layout> layout_;
};

/// A scrolling container with a header above it and an optional footer below it, which do not scroll.
class Panel : public ScrollContainer {
public:
    /// The style name of its header.
    static constexpr const char* HEADER = "panel-header";

    Panel();

    std::type_index styleClass() const override { return typeid(Panel); }

    Header& header() { return *header_; }
    void setFooter(std::shared_ptr<Control> value);

protected:
    void refresh() override;
    base::Point layOutContent(const Room& room) override;
    /// The width that the content needs so that header and footer fit. It is used only if the panel has no set width.
    double stripWidth() const;
    Padding frame() const override { return { header_->height(), 0, footer_ ? footer_->height() : 0, 0 }; }

private:
    std::shared_ptr<Header> header_;
    std::shared_ptr<Control> footer_;
};

} // namespace widgets
