#pragma once

#include "ui/default_template.h"

namespace catalog {

/// The frame of this game's boxes and screens: the title stands in capitals on a banner, and buttons are yellow unless
/// they have a style of their own.
class VantorTemplate : public ui::DefaultTemplate {
public:
    using DefaultTemplate::DefaultTemplate;

    std::shared_ptr<widgets::Button> responseDataToDisplayObject(const ui::ResponseData& response) const override;

protected:
    std::shared_ptr<display::Node> defaultTitleFactory() override;
    std::shared_ptr<ui::BaseTemplate> make(display::Node* target, layout::GUIDesigner designer) const override;
};

} // namespace catalog
