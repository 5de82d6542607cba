#include "ui/response_box.h"

#include "display/stage.h"
#include "ui/default_theme.h"

namespace ui {

using widgets::PopUps;

BaseResponseBox::BaseResponseBox(const DefaultTemplate* prototype, std::optional<layout::GUIDesigner> designer)
    : Framed(DefaultTemplate::cloneFor(this, prototype, std::move(designer)))
{
    Control::addChildAt(template_, 0);
}

bool BaseResponseBox::show(widgets::Modal modal, PopUps::OverlayFactory overlay)
{
    if (PopUps::current().isPopUp(*this))
        return false;
    hasShown_ = true;
    isComing_ = true;
    setTouchable(true);
    PopUps::current().add(std::static_pointer_cast<display::Node>(shared_from_this()), modal, widgets::Centered::no,
        DefaultTheme::popUpOverlayFunc(std::move(overlay)));
    invalidate();
    return true;
}

void BaseResponseBox::refresh()
{
    setMeasuredSize(display::Stage::current().width(), display::Stage::current().height());
    template_->setSize(width(), height());
    if (std::exchange(isComing_, false))
        template_->startShowAnimation();
}

Response BaseResponseBox::leftResponse(const std::string& label)
{
    return answer(
        label, [this] { leftButtonTriggerHandler(); }, ResponseData::LEFT_RESPONSE_STYLE);
}

Response BaseResponseBox::rightResponse(const std::string& label)
{
    return answer(
        label, [this] { rightButtonTriggerHandler(); }, ResponseData::RIGHT_RESPONSE_STYLE);
}

void BaseResponseBox::rightButtonTriggerHandler()
{
    closeAs(true);
}

void BaseResponseBox::leftButtonTriggerHandler()
{
    closeAs(false);
}

/// Only the first answer counts.
void BaseResponseBox::closeAs(bool isRight)
{
    if (!hasShown_)
        return;
    template_->setRespRightTriggered(isRight);
    close();
}

void BaseResponseBox::confirm()
{
    widgets::Button* button = template_->respRight() ? template_->respRight() : template_->respLeft();
    if (button && button->isEnabled())
        button->trigger();
}

void BaseResponseBox::cancel()
{
    if (widgets::Button* button = template_->respLeft(); button && button->isEnabled())
        button->trigger();
}

void BaseResponseBox::close()
{
    if (!hasShown_)
        return;
    const auto kept = shared_from_this();
    hasShown_ = false;
    setTouchable(false);
    if (onCloseFunc)
        onCloseFunc();
    if (!PopUps::current().isPopUp(*this))
        return; // the owner has taken the box away
    const double seconds = template_->startHideAnimation();
    if (seconds > 0)
        leaving_ = tween::mainJuggler().call(seconds, [this] { remove(); });
    else
        remove();
}

void BaseResponseBox::remove()
{
    const auto kept = shared_from_this();
    PopUps::current().remove(*this);
    if (onRemoveFunc)
        onRemoveFunc();
}

void BaseResponseBox::dispose()
{
    const auto kept = shared_from_this();
    if (std::exchange(hasShown_, false) && onCloseFunc)
        onCloseFunc();
    PopUps::current().remove(*this);
}

void BaseResponseBox::onRemovedFromStage()
{
    Control::onRemovedFromStage();
    hasShown_ = false;
    leaving_.stop();
}

} // namespace ui
