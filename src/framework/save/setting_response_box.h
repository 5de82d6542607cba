#pragma once

#include "ui/content_box.h"
#include "widgets/list.h"

namespace save {

/// A box with a list of settings. Changes take effect when they are saved.
class BaseSettingResponseBox : public ui::ContentBox {
public:
    using RowFactory = std::function<std::shared_ptr<widgets::ItemRenderer>()>;

    struct Setting {
        std::string title = {};
        widgets::ListCollection::Items rows = {};
        /// The size of the list; NaN makes it as large as its rows.
        base::Point contentSize = { std::numeric_limits<double>::quiet_NaN(), std::numeric_limits<double>::quiet_NaN() };
        ui::Fit fit = ui::Fit::designer;
        const ui::DefaultTemplate* prototype = nullptr;
        std::optional<layout::GUIDesigner> designer = {};
        widgets::StyleNames listStyle = {};
        /// The labels of the two buttons. Empty ones become "Don't Save" and "Save".
        std::string leftResponseLabel = {};
        std::string rightResponseLabel = {};
    };
    explicit BaseSettingResponseBox(const Setting& setting);

    widgets::List& list() { return dynamic_cast<widgets::List&>(content()); }
    void setItemRendererFactory(RowFactory value) { list().setItemRendererFactory(std::move(value)); }

protected:
    /// Makes a row with room for a button or a slider at its right end.
    static std::shared_ptr<widgets::ItemRenderer> defaultItemRendererFactory();

    void closeWithSave();
    void closeWithoutSave();
    void rightButtonTriggerHandler() override;
    void leftButtonTriggerHandler() override;
};

} // namespace save
