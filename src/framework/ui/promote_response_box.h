#pragma once

#include "ui/content_box.h"
#include "ui/drill_down_list.h"

namespace ui {

/// A list that shows one game at a time, and a button that opens the web page of this game. The address is the `storage` of
/// the list entry.
class PromoteResponseBox : public SimpleBox {
public:
    /// The list replaces the content of the setting.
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
