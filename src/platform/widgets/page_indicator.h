#pragma once

#include "widgets/align.h"
#include "widgets/control.h"

namespace widgets {

/// A symbol for each page, one of which is the present one. A tap beside it turns the page.
class PageIndicator : public Control {
public:
    using SymbolFactory = std::function<std::shared_ptr<display::Node>()>;

    std::type_index styleClass() const override { return typeid(PageIndicator); }

    void setPageCount(int value) { change(pageCount_, value); }
    int selectedIndex() const { return selectedIndex_; }
    void setSelectedIndex(int value);
    base::Signal<> changed;

    void setSymbolFactories(SymbolFactory normal, SymbolFactory selected);
    void setGap(double value) { change(gap_, value); }
    void setPadding(const Padding& value) { change(padding_, value); }

protected:
    void refresh() override;
    void onTouch(display::TouchEvent& event) override;

private:
    int pageCount_ = 1;
    int selectedIndex_ = 0;
    SymbolFactory normal_;
    SymbolFactory selected_;
    double gap_ = 0;
    Padding padding_;
};

} // namespace widgets
