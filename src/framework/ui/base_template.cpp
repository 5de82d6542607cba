#include "ui/base_template.h"

#include "display/stage.h"

#include <stdexcept>

namespace ui {

BaseTemplate::BaseTemplate(display::Node* target, layout::GUIDesigner designer)
    : target_(target)
    , designer_(std::move(designer))
{
    setShowAnimationFunc([this](display::Node& drawn) { defaultShowAnimationFunc(drawn); });
    setHideAnimationFunc([this](display::Node& drawn) { return defaultHideAnimationFunc(drawn); });
}

void BaseTemplate::setBackgroundSkin(std::shared_ptr<display::Node> value)
{
    BaseSheet::setBackgroundSkin(std::move(value));
    fitSkins();
}

void BaseTemplate::setForegroundSkin(std::shared_ptr<display::Node> value)
{
    BaseSheet::setForegroundSkin(std::move(value));
    fitSkins();
}

void BaseTemplate::fitSkins()
{
    if (!isInitialized())
        return;
    const bool isOnItsWay = isAnimating() && foregroundSkin() == fittedForeground_;
    if (foregroundSkin() && !isOnItsWay)
        designer_.place(*foregroundSkin(), { layout::Highlight::FOREGROUND });
    fittedForeground_ = foregroundSkin();
    if (backgroundSkin())
        designer_.place(*backgroundSkin(), { layout::Highlight::BACKGROUND });
}

void BaseTemplate::initialize()
{
    BaseSheet::initialize();
    buildStructure();
}

void BaseTemplate::buildStructure()
{
    highlighters_.buildTo(designer_);
}

void BaseTemplate::refresh()
{
    BaseSheet::refresh();
    fitSkins();
}

void BaseTemplate::onAddedToStage()
{
    BaseSheet::onAddedToStage();
    tween::mainJuggler().add(juggler_);
}

void BaseTemplate::onRemovedFromStage()
{
    BaseSheet::onRemovedFromStage();
    tween::mainJuggler().remove(juggler_);
}

void BaseTemplate::addChildrenWithResize(const std::vector<std::shared_ptr<display::Node>>& children,
    const std::vector<layout::AreaNames>& names, const std::optional<layout::Insets>& resize)
{
    if (children.size() != names.size())
        throw std::invalid_argument("each child needs an area");
    for (std::size_t i = children.size(); i-- > 0;)
        addChildWithResize(children[i], names[i], resize);
}

void BaseTemplate::addChildrenWithAlign(const std::vector<std::shared_ptr<display::Node>>& children,
    const std::vector<layout::AreaNames>& names, std::uint32_t border, const std::optional<layout::Insets>& resize)
{
    if (children.size() != names.size())
        throw std::invalid_argument("each child needs an area");
    for (std::size_t i = children.size(); i-- > 0;)
        addChildWithAlign(children[i], names[i], border, resize);
}

std::shared_ptr<BaseTemplate> BaseTemplate::make(display::Node* target, layout::GUIDesigner designer) const
{
    return std::make_shared<BaseTemplate>(target, std::move(designer));
}

std::shared_ptr<BaseTemplate> BaseTemplate::clone(display::Node* target, std::optional<layout::GUIDesigner> designer) const
{
    auto other = make(target, designer ? *std::move(designer) : designer_.clone());
    other->copySettings(*this);
    return other;
}

void BaseTemplate::defaultShowAnimationFunc(display::Node&)
{
    for (motion::TweenInfoSet& set : tweenInfoSets_)
        set.applyStartBatch();
}

double BaseTemplate::defaultHideAnimationFunc(display::Node&)
{
    double seconds = 0;
    for (motion::TweenInfoSet& set : tweenInfoSets_)
        seconds = std::max(seconds, set.applyEndBatch());
    return seconds;
}

bool BaseTemplate::startShowAnimation()
{
    if (!isCreated())
        validate(); // the theme may set other animation functions
    if (!showAnimationFunc())
        return false;
    showAnimationFunc()(*this);
    return true;
}

double BaseTemplate::startHideAnimation()
{
    return hideAnimationFunc() && parent() ? hideAnimationFunc()(*this) : 0;
}

} // namespace ui
