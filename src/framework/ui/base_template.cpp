#include "ui/base_template.h"

#include "display/stage.h"

#include <stdexcept>

namespace ui {

BaseTemplate::BaseTemplate(OwnerKind ownerKind, layout::GUIDesigner designer)
    : ownerKind_(ownerKind)
    , designer_(std::move(designer))
{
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
    // Its area never changes, and it may be on its way to it.
    if (foregroundSkin() && (foregroundSkin() != fittedForeground_ || autoFillForegroundSkin() == AutoFill::yes))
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

std::shared_ptr<BaseTemplate> BaseTemplate::make(OwnerKind ownerKind, layout::GUIDesigner designer) const
{
    return std::make_shared<BaseTemplate>(ownerKind, std::move(designer));
}

std::shared_ptr<BaseTemplate> BaseTemplate::clone(OwnerKind ownerKind, std::optional<layout::GUIDesigner> designer) const
{
    auto other = make(ownerKind, designer ? *std::move(designer) : designer_.clone());
    other->copySettings(*this);
    return other;
}

bool BaseTemplate::startShowAnimation()
{
    if (!showAnimationFunc() && tweenInfoSets_.empty())
        return false;
    if (!isCreated())
        validate();
    if (showAnimationFunc()) {
        showAnimationFunc()();
    } else {
        for (motion::TweenInfoSet& set : tweenInfoSets_)
            set.applyStartBatch();
    }
    return true;
}

double BaseTemplate::startHideAnimation()
{
    if (!parent())
        return 0;
    if (hideAnimationFunc())
        return hideAnimationFunc()();
    double seconds = 0;
    for (motion::TweenInfoSet& set : tweenInfoSets_)
        seconds = std::max(seconds, set.applyEndBatch());
    return seconds;
}

} // namespace ui
