#pragma once

#include "ui/response_box.h"

namespace ui {

/// Whether a box takes its size from its designer or from its content.
enum class Fit {
    designer,
    content
};

/// A box around one control.
class ContentBox : public BaseResponseBox {
public:
    struct Setting {
        std::string title = {};
        std::shared_ptr<widgets::Control> content = std::make_shared<widgets::Control>(); ///< by default an empty control
        Fit fit = Fit::designer;
        const DefaultTemplate* prototype = nullptr;
        std::optional<layout::GUIDesigner> designer = {};
        /// With `Fit::content`, these replace the content's own size. `layout::SHARE` keeps it.
        double contentWidth = layout::SHARE;
        double contentHeight = layout::SHARE;
    };
    explicit ContentBox(const Setting& setting);

    widgets::Control& content() { return *content_; }

protected:
    void templateInitializeHandler() override;

private:
    std::shared_ptr<widgets::Control> content_;
};

/// A content box with a button that leads back, and optional further buttons.
class SimpleBox : public ContentBox {
public:
    explicit SimpleBox(const Setting& setting, const std::string& backLabel = {}, std::vector<Response> moreButtons = {});
};

} // namespace ui
