#pragma once

#include "ui/response_box.h"

namespace ui {

/// Whether a box is as large as its content or as its designer says.
enum class Fit {
    designer,
    content
};

/// A box around one control.
class ContentBox : public BaseResponseBox {
public:
    struct Setting {
        std::string title = {};
        std::shared_ptr<widgets::Control> content = std::make_shared<widgets::Control>(); ///< nothing unless told otherwise
        Fit fit = Fit::designer;
        const DefaultTemplate* prototype = nullptr;
        std::optional<layout::GUIDesigner> designer = {};
        /// These replace the content's own size, where the box is as large as its content.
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

/// A content box with a way back, and perhaps more answers beside it.
class SimpleBox : public ContentBox {
public:
    explicit SimpleBox(const Setting& setting, const std::string& backLabel = {}, std::vector<Response> moreButtons = {});
};

} // namespace ui
