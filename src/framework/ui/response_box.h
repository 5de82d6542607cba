#pragma once

#include "ui/framed.h"
#include "ui/key_answers.h"
#include "ui/refresh_lists.h"
#include "widgets/pop_ups.h"

namespace ui {

/// The base of every box that is built on a template: it comes as a pop-up, is closed by its left or right button or by
/// code, and leaves after its movement.
class BaseResponseBox : public widgets::Control, public widgets::Closable, public KeyAnswers, public RefreshLists, public Framed {
public:
    /// Without a prototype it clones the common one, without a designer it gets a copy of the prototype's.
    explicit BaseResponseBox(
        const DefaultTemplate* prototype = nullptr, std::optional<layout::GUIDesigner> designer = {});

    using Framed::addChild;
    using Framed::addChildAt;

    /// Whether the box is open: from `show` to the next `close`.
    bool hasShown() const { return hasShown_; }
    /// Whether the right button has closed it last.
    bool isRightButtonTriggered() const { return template_->isRespRightTriggered(); }

    /// Shows the box. False if it is shown already, or still leaving.
    virtual bool show(widgets::Modal modal = widgets::Modal::yes, widgets::PopUps::OverlayFactory overlay = {});
    void close() override;

    /// Takes the box away at once because its owner goes. `onRemoveFunc` isn't called.
    void dispose();

    /// Press the right or the only answer, and the left one.
    void confirm() override;
    void cancel() override;
    widgets::Control* firstChoice() override { return template_->respRight() ? template_->respRight() : template_->respLeft(); }

    /// Called at the start of a close, and after the box has left by itself.
    std::function<void()> onCloseFunc;
    std::function<void()> onRemoveFunc;

protected:
    virtual void rightButtonTriggerHandler();
    virtual void leftButtonTriggerHandler();
    /// Answers for the template that close the box.
    Response leftResponse(const std::string& label);
    Response rightResponse(const std::string& label);

    void refresh() override;
    /// Also ends the box if others have taken it off the stage, as when a level ends.
    void onRemovedFromStage() override;

private:
    void closeAs(bool isRight);
    void remove();

    bool hasShown_ = false;
    bool isComing_ = false; // its movement is still to start
    tween::Running leaving_;
};

} // namespace ui
