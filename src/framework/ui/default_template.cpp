#include "ui/default_template.h"

#include "text/fonts_manager.h"
#include "text/locale_manager.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"

namespace ui {

Response answer(const std::string& label, std::function<void()> triggered, widgets::StyleNames style)
{
    return DefaultTemplate::getResponseData({}, label, std::move(style), std::move(triggered));
}

std::shared_ptr<DefaultTemplate>& DefaultTemplate::prototype()
{
    static std::shared_ptr<DefaultTemplate> only;
    return only;
}

DefaultTemplate& DefaultTemplate::setTitle(
    const std::string& title, std::optional<double> height, std::optional<layout::Insets> resize, TitleFactory factory)
{
    plan_.title = title;
    plan_.titleHeight = height.value_or(plan_.titleHeight);
    if (resize)
        plan_.titleResize = resize;
    if (factory)
        plan_.titleFactory = std::move(factory);
    return *this;
}

DefaultTemplate& DefaultTemplate::setContentResize(std::optional<layout::Insets> resize, std::optional<double> gap)
{
    plan_.contentResize = resize;
    plan_.contentGap = gap.value_or(plan_.contentGap);
    return *this;
}

DefaultTemplate& DefaultTemplate::setResponseArea(const ResponseArea& area)
{
    if (area.buttonHeight)
        plan_.buttonHeight = *area.buttonHeight > 0 ? *area.buttonHeight : layout::SHARE;
    plan_.buttonWidth = area.buttonWidth.value_or(plan_.buttonWidth);
    plan_.buttonGap = area.gap.value_or(plan_.buttonGap);
    if (area.resize)
        plan_.responseResize = area.resize;
    plan_.responseSizes = area.sizes.value_or(plan_.responseSizes);
    plan_.responseType = area.type.value_or(plan_.responseType);
    return *this;
}

DefaultTemplate& DefaultTemplate::setResponses(std::vector<Response> responses)
{
    plan_.responses = std::move(responses);
    return *this;
}

widgets::Button* DefaultTemplate::buttonOf(const Response& response) const
{
    const auto* control = std::get_if<std::shared_ptr<display::Node>>(&response);
    return control ? dynamic_cast<widgets::Button*>(control->get()) : nullptr;
}

widgets::Button* DefaultTemplate::respLeft() const
{
    return plan_.responses && !plan_.responses->empty() ? buttonOf(plan_.responses->front()) : nullptr;
}

widgets::Button* DefaultTemplate::respRight() const
{
    return plan_.responses && plan_.responses->size() > 1 ? buttonOf(plan_.responses->back()) : nullptr;
}

void DefaultTemplate::buildStructure()
{
    if (plan_.responses && plan_.responseType == ResponseType::console)
        throw std::logic_error("this template has no place for a console");
    addHighlighter(layout::ScreenHighlighter(layout::Highlight::BACKGROUND));
    addHighlighter(
        layout::AreaHighlighter(layout::Highlight::FOREGROUND, layout::Insets { -padding().left, -padding().top, -padding().right, -padding().bottom }));
    if (hasTitle())
        addHighlighter(layout::TopDockHighlighter(plan_.titleHeight, layout::Highlight::TITLE, plan_.titleResize));
    if (plan_.responses && plan_.responseType == ResponseType::bottom) {
        addHighlighter(layout::BottomDockHighlighter(plan_.buttonHeight, layout::Highlight::RESPONSE_AREA, plan_.responseResize));
    } else if (plan_.responses) {
        layout::Insets below = plan_.responseResize.value_or(layout::Insets {});
        if (plan_.titleHeight > 0) {
            below.top += plan_.titleHeight;
            below.bottom -= plan_.titleHeight;
        }
        addHighlighter(layout::TopDockHighlighter(plan_.buttonHeight, layout::Highlight::RESPONSE_AREA, below));
    }
    addHighlighter(layout::ContentHighlighter(layout::Highlight::CONTENT, plan_.contentResize));
    BaseTemplate::buildStructure();
}

void DefaultTemplate::initialize()
{
    BaseTemplate::initialize();
    addChild(effectSprite_);
    if (hasTitle())
        addTitle();
    if (plan_.responses)
        addResponses();
}

void DefaultTemplate::addTitle()
{
    txtTitle_ = plan_.titleFactory ? plan_.titleFactory(*this) : defaultTitleFactory();
    if (auto* text = dynamic_cast<widgets::TextRenderer*>(txtTitle_.get()))
        text->setText(text::convertLanguage(text->text()));
    else if (auto* button = dynamic_cast<widgets::Button*>(txtTitle_.get()))
        button->setLabel(text::convertLanguage(button->label()));
    if (txtTitle_)
        addChildWithResize(txtTitle_, { layout::Highlight::TITLE });
}

void DefaultTemplate::addResponses()
{
    const std::string name = layout::Highlight::RESPONSE_AREA;
    std::vector<Response>& responses = *plan_.responses;
    designer().splitHorizontal(
        name, static_cast<int>(responses.size()), plan_.buttonWidth, plan_.buttonGap, { name }, plan_.responseResize, plan_.responseSizes);
    for (std::size_t i = responses.size(); i-- > 0;) {
        Response& response = responses[i];
        if (const auto* data = std::get_if<std::shared_ptr<ResponseData>>(&response))
            response = std::shared_ptr<display::Node>(responseDataToDisplayObject(**data));
        if (const auto* control = std::get_if<std::shared_ptr<display::Node>>(&response); control && *control)
            addChildWithResize(*control, { name + "_" + std::to_string(i) });
    }
}

std::shared_ptr<display::Node> DefaultTemplate::defaultTitleFactory()
{
    return createGUIRenderer(plan_.title, text::FontsManager::TITLE_TEXT_FORMAT);
}

std::shared_ptr<widgets::Button> DefaultTemplate::responseDataToDisplayObject(const ResponseData& response) const
{
    return createGUIButton({
        .icon = response.texture() ? createScaledImage(response.texture()) : nullptr,
        .label = response.label(),
        .style = response.style(),
        .triggeredFunc = response.triggeredFunc(),
    });
}

std::shared_ptr<ResponseData> DefaultTemplate::getResponseData(std::shared_ptr<const display::Texture> texture, const std::string& label,
    widgets::StyleNames style, std::function<void()> triggeredFunc)
{
    return std::make_shared<ResponseData>(std::move(texture), label, std::move(style), std::move(triggeredFunc));
}

std::shared_ptr<widgets::Button> DefaultTemplate::getResponseControl(std::shared_ptr<const display::Texture> texture,
    const std::string& label, widgets::StyleNames style, std::function<void()> triggeredFunc) const
{
    return responseDataToDisplayObject(*getResponseData(std::move(texture), label, std::move(style), std::move(triggeredFunc)));
}

std::shared_ptr<BaseTemplate> DefaultTemplate::make(display::Node* target, layout::GUIDesigner designer) const
{
    return std::make_shared<DefaultTemplate>(target, std::move(designer));
}

void DefaultTemplate::copySettings(const BaseTemplate& from)
{
    BaseTemplate::copySettings(from);
    plan_ = static_cast<const DefaultTemplate&>(from).plan_;
}

std::shared_ptr<DefaultTemplate> DefaultTemplate::clone(display::Node* target, std::optional<layout::GUIDesigner> designer) const
{
    return std::static_pointer_cast<DefaultTemplate>(BaseTemplate::clone(target, std::move(designer)));
}

std::shared_ptr<DefaultTemplate> DefaultTemplate::cloneFor(
    display::Node* target, const DefaultTemplate* prototype, std::optional<layout::GUIDesigner> designer)
{
    if (!prototype)
        prototype = DefaultTemplate::prototype().get();
    if (!prototype)
        throw std::logic_error("Declare template prototype needed.");
    return prototype->clone(target, std::move(designer));
}

} // namespace ui
