#pragma once

#include "ui/content_box.h"
#include "ui/drill_down_list.h"

namespace ui {

/// A list of games, one on a page, and a button that opens the page of the one that is shown. Its address is the text
/// that the entry keeps.
class PromoteResponseBox : public SimpleBox {
public:
    /// The list is the content of the setting.
    PromoteResponseBox(std::shared_ptr<DrillDownList> list, Setting setting, const std::string& backLabel = {});

protected:
    void templateInitializeHandler() override;
    void refresh() override;

private:
    static Setting around(const std::shared_ptr<DrillDownList>& list, Setting setting);
    std::string address() const;

    std::shared_ptr<DrillDownList> list_;
    base::Connection turning_;
};

} // namespace ui
