#pragma once

#include "ui/content_box.h"
#include "ui/drill_down_list.h"

namespace ui {

/// A list of games, one on a page, and a button that opens the page of the one that is shown. Its address is the text
/// that the entry keeps.
class PromoteResponseBox : public SimpleBox {
public:
    PromoteResponseBox(const std::string& title, std::shared_ptr<DrillDownList> list, Fit fit = Fit::designer);

protected:
    void templateInitializeHandler() override;
    void refresh() override;

private:
    std::string address() const;

    std::shared_ptr<DrillDownList> list_;
    base::Connection turning_;
};

} // namespace ui
