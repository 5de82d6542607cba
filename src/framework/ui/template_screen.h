#pragma once

#include "ui/base_screen.h"
#include "ui/framed.h"
#include "ui/key_answers.h"

namespace ui {

/// A screen that shows its content in the areas of a template.
class TemplateScreen : public BaseScreen, public Framed {
public:
    /// Clones `prototype`, or the common prototype if it is null. Without `designer`, the template gets a copy of the
    /// prototype's designer.
    explicit TemplateScreen(const std::string& name, const DefaultTemplate* prototype = nullptr, std::optional<layout::GUIDesigner> designer = {},
        TransitionListener* listener = nullptr);

    using Framed::addChild;
    using Framed::addChildAt;

    /// Adds a child to the screen itself, above the template.
    template <class Child>
    Child& addChildToScreen(std::shared_ptr<Child> child)
    {
        return BaseScreen::addChild(std::move(child));
    }

    bool isAnimating() const override { return BaseScreen::isAnimating() || template_->isAnimating(); }
    bool startShowAnimation() override;
    double startHideAnimation() override;

protected:
    void refresh() override;
};

/// The screen with which a game welcomes its player.
class WelcomeScreen : public TemplateScreen {
public:
    using TemplateScreen::TemplateScreen;
};

/// A screen with a button that leads back, and an optional one that leads on.
class InBetweenScreen : public TemplateScreen, public KeyAnswers {
public:
    InBetweenScreen(const std::string& name, const std::string& title, std::shared_ptr<widgets::Button> btnBack,
        std::shared_ptr<widgets::Button> btnNext = {}, const DefaultTemplate* prototype = nullptr,
        std::optional<layout::GUIDesigner> designer = {}, TransitionListener* listener = nullptr);

    widgets::Button& btnBack() { return *btnBack_; }
    /// The button that leads on, or null.
    widgets::Button* btnNext() { return btnNext_.get(); }

    /// Does nothing: Enter only presses the chosen control.
    void confirm() override { }
    void cancel() override { btnBack_->trigger(); }

private:
    std::shared_ptr<widgets::Button> btnBack_;
    std::shared_ptr<widgets::Button> btnNext_;
};

} // namespace ui
