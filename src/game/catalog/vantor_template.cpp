#include "catalog/vantor_template.h"

#include "base/text.h"
#include "catalog/vantor_theme.h"
#include "ui/gui_factories.h"

namespace catalog {

std::shared_ptr<widgets::Button> VantorTemplate::responseDataToDisplayObject(const ui::ResponseData& response) const
{
    auto button = DefaultTemplate::responseDataToDisplayObject(response);
    if (response.style().isEmpty())
        button->styleNames().add(VantorTheme::SECONDARY_SKIN);
    return button;
}

std::shared_ptr<display::Node> VantorTemplate::defaultTitleFactory()
{
    return ui::createGUIButton({ .label = base::upperCase(title()), .style = { VantorTheme::BANNER_SKIN }, .isTouchable = false });
}

std::shared_ptr<ui::BaseTemplate> VantorTemplate::make(display::Node* target, layout::GUIDesigner designer) const
{
    return std::make_shared<VantorTemplate>(target, std::move(designer));
}

} // namespace catalog
