#include "ui/template_screen.h"

namespace ui {

TemplateScreen::TemplateScreen(
    const std::string& name, const DefaultTemplate* prototype, std::optional<layout::GUIDesigner> designer, TransitionListener* listener)
    : BaseScreen(name, listener)
    , Framed(DefaultTemplate::cloneFor(this, prototype, std::move(designer)))
{
    BaseScreen::addChildAt(template_, 0);
}

void TemplateScreen::refresh()
{
    BaseScreen::refresh();
    template_->setSize(width(), height());
}

bool TemplateScreen::startShowAnimation()
{
    if (!isCreated())
        validate();
    BaseScreen::startShowAnimation();
    template_->startShowAnimation();
    return true;
}

double TemplateScreen::startHideAnimation()
{
    return std::max(BaseScreen::startHideAnimation(), template_->startHideAnimation());
}

InBetweenScreen::InBetweenScreen(const std::string& name, const std::string& title, std::shared_ptr<widgets::Button> btnBack,
    std::shared_ptr<widgets::Button> btnNext, const DefaultTemplate* prototype, std::optional<layout::GUIDesigner> designer,
    TransitionListener* listener)
    : TemplateScreen(name, prototype, std::move(designer), listener)
    , btnBack_(std::move(btnBack))
    , btnNext_(std::move(btnNext))
{
    std::vector<Response> responses { std::shared_ptr<display::Node>(btnBack_) };
    if (btnNext_)
        responses.emplace_back(std::shared_ptr<display::Node>(btnNext_));
    frame().setTitle(title).setResponses(std::move(responses));
}

} // namespace ui
