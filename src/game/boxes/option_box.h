#pragma once

#include "save/slider_setting_data.h"
#include "ui/content_box.h"

namespace boxes {

/// The settings: volumes, and a fresh start. What was moved takes effect when it is saved.
class OptionResponseBox : public ui::ContentBox {
public:
    OptionResponseBox();

    /// The first row.
    widgets::Control* firstChoice() override;

    /// Made on first use; it remembers what was not saved.
    static std::shared_ptr<OptionResponseBox> currentBox();

protected:
    void rightButtonTriggerHandler() override;
    void leftButtonTriggerHandler() override;

private:
    explicit OptionResponseBox(std::shared_ptr<widgets::List> list);

    bool hasUnsavedSettings();
    void save();

    std::vector<std::shared_ptr<save::SliderSettingData>> sliders_;
};

} // namespace boxes
