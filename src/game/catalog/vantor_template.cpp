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

void VantorTemplate::addTitle(std::shared_ptr<display::Node> title)
{
    // The banner keeps its height and hangs over the edge of the panel.
    constexpr double HEIGHT = 50;
    display::Node& banner = *title;
    DefaultTemplate::addTitle(std::move(title));
    if (banner.height() > HEIGHT) {
        banner.setY(banner.y() + (banner.height() - HEIGHT) / 2);
        banner.setHeight(HEIGHT);
    }
}

std::shared_ptr<ui::DefaultTemplate> VantorTemplate::make(ui::OwnerKind ownerKind, ui::GUIDesigner designer) const
{
    return std::make_shared<VantorTemplate>(ownerKind, std::move(designer));
}

} // namespace catalog
