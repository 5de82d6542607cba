#pragma once

#include "widgets/list_collection.h"
#include "widgets/style_names.h"

#include <any>
#include <functional>

namespace ui {

/// Something to choose: a button of a box, or a row of a list.
class ResponseData : public widgets::ListItem {
public:
    /// The styles of the buttons of a box: on the left, on the right, between these two, and within the content. If a style
    /// is empty, the template decides how the button looks.
    static inline widgets::StyleNames LEFT_RESPONSE_STYLE;
    static inline widgets::StyleNames RIGHT_RESPONSE_STYLE;
    static inline widgets::StyleNames MIDDLE_RESPONSE_STYLE;
    static inline widgets::StyleNames CONTENT_RESPONSE_STYLE;

    /// The label is given in English.
    ResponseData(std::shared_ptr<const display::Texture> texture, const std::string& label, widgets::StyleNames style = {},
        std::function<void()> triggeredFunc = {});

    std::string label() const override { return label_; }
    std::shared_ptr<const display::Texture> texture() const override { return texture_; }
    const widgets::StyleNames& style() const { return style_; }
    const std::function<void()>& triggeredFunc() const { return triggeredFunc_; }

    virtual bool isEnabled() const { return isEnabled_; }
    void setEnabled(bool value) { isEnabled_ = value; }

    /// Data of the caller, of any type. It is not drawn: the picture of the button or row is `texture`.
    const std::any& icon() const { return icon_; }
    ResponseData& setIcon(std::any value)
    {
        icon_ = std::move(value);
        return *this;
    }

private:
    std::string label_;
    std::shared_ptr<const display::Texture> texture_;
    widgets::StyleNames style_;
    std::function<void()> triggeredFunc_;
    bool isEnabled_ = true;
    std::any icon_;
};

} // namespace ui
