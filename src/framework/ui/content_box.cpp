#include "ui/content_box.h"

#include "base/text.h"
#include "text/texts.h"

#include <cmath>
#include <stdexcept>

namespace ui {

namespace {

    std::optional<layout::GUIDesigner> designerFor(const ContentBox::Setting& setting)
    {
        if (setting.fit == Fit::designer)
            return setting.designer;
        base::Point size = widgets::measure(*setting.content);
        if (!std::isnan(setting.contentWidth))
            size.x = setting.contentWidth;
        if (!std::isnan(setting.contentHeight))
            size.y = setting.contentHeight;
        if (!(size.x > 0))
            throw std::invalid_argument("[WARNING] Need declare content width");
        if (!(size.y > 0))
            throw std::invalid_argument("[WARNING] Need declare content height");
        return layout::GUIDesigner::createCenterGUI(size.x, size.y);
    }

} // namespace

ContentBox::ContentBox(const Setting& setting)
    : BaseResponseBox(setting.prototype, designerFor(setting))
    , content_(setting.content)
{
    frame().setTitle(setting.title);
}

void ContentBox::templateInitializeHandler()
{
    addChildWithResize(content_, { layout::Highlight::CONTENT });
}

SimpleBox::SimpleBox(const Setting& setting, const std::string& backLabel, std::vector<Response> moreButtons)
    : ContentBox(setting)
{
    moreButtons.insert(
        moreButtons.begin(), leftResponse(base::textOr(backLabel, text::LOCALE_LABEL_BACK)));
    frame().setResponses(std::move(moreButtons));
}

} // namespace ui
