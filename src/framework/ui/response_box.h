#pragma once

#include "ui/framed.h"
#include "ui/key_answers.h"
#include "ui/refresh_lists.h"
#include "widgets/pop_ups.h"

namespace ui {

/// The base of all boxes that are built on a template. A box is shown as a pop-up and closed by its left or right button
/// or by code. It is removed after its hide animation.
class BaseResponseBox : public widgets::Control, public widgets::Closable, public KeyAnswers, public RefreshLists, public Framed {
public:
    /// Clones `prototype`, or the common prototype if it is null. Without `designer`, the template gets a copy of the
    /// prototype's designer.
    explicit BaseResponseBox(
        const DefaultTemplate* prototype = nullptr, std::optional<layout::GUIDesigner> designer = {});

    using Framed::addChild;
    using Framed::addChildAt;

    /// Whether the box is open: from `show` to the next `close`.
    bool hasShown() const { return hasShown_; }
    /// Whether the box was last closed with its right button, not with its left one.
    bool isRightButtonTriggered() const { return template_->isRespRightTriggered(); }

    /// Shows the box. Returns false if it is already shown, or still being hidden.
    virtual bool show(widgets::Modal modal = widgets::Modal::yes, widgets::PopUps::OverlayFactory overlay = {});
    void close() override;

    /// Removes the box at once because its owner is being destroyed. `onRemoveFunc` isn't called.
    void dispose();

    /// Presses the right button, or the only one.
    void confirm() override;
    /// Presses the left button.
    void cancel() override;
    widgets::Control* firstChoice() override { return template_->respRight() ? template_->respRight() : template_->respLeft(); }

    /// `onCloseFunc` is called when the box starts to close, `onRemoveFunc` after it was removed by `close`.
    std::function<void()> onCloseFunc;
    std::function<void()> onRemoveFunc;

protected:
    virtual void rightButtonTriggerHandler();
    virtual void leftButtonTriggerHandler();
    /// These make the left and the right button for the template. Both close the box.
    Response leftResponse(const std::string& label);
    Response rightResponse(const std::string& label);

    void refresh() override;
    /// Marks the box as closed, even if it was removed without `close`, for example by the end of a level.
    void onRemovedFromStage() override;

private:
    void closeAs(bool isRight);
    void remove();

    bool hasShown_ = false;
    bool isComing_ = false; // whether the show animation must still start
    tween::Running leaving_;
};

} // namespace ui
