#include "ui/base_template.h"

#include "display/stage.h"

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
    if (foregroundSkin())
        designer_.place(*foregroundSkin(), { layout::Highlight::FOREGROUND });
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
    for (const layout::Highlighter& highlighter : highlighters_)
        highlighter.buildTo(designer_);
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

bool BaseTemplate::startShowAnimation()
{
    if (!showAnimationFunc())
        return false;
    if (!isCreated())
        validate();
    showAnimationFunc()();
    return true;
}

double BaseTemplate::startHideAnimation()
{
    return hideAnimationFunc() && parent() ? hideAnimationFunc()() : 0;
}

} // namespace ui
