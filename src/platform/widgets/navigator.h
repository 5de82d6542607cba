#pragma once

#include "widgets/screen.h"

namespace widgets {

/// Shows one of its screens at a time, and handles the events of that screen by its event map. Hidden screens are kept.
class Navigator : public Control {
public:
    void addScreen(const std::string& id, std::shared_ptr<Screen> screen);

    /// Animates the change between two screens, both of which are visible meanwhile. It must call `onComplete` at the end.
    using Transition = std::function<void(Screen& from, Screen& to, std::function<void()> onComplete)>;
    /// Shows the screen of this name and returns it. Throws if there is none. A derived class may show it later, for
    /// example after the old screen has been hidden.
    virtual Screen& showScreen(const std::string& id, const Transition& transition = {});
    void clearScreen();

    Screen* activeScreen() const { return active_.get(); }
    /// The name of the screen that is shown; empty if there is none.
    const std::string& activeScreenID() const { return activeID_; }

    base::Signal<> changed;

protected:
    Screen& screen(const std::string& id) const { return *find(id); }
    /// Called when the new screen is shown and the transition has ended.
    virtual void onTransitionComplete() { }

    void refresh() override;

private:
    const std::shared_ptr<Screen>& find(const std::string& id) const;
    void completeTransition();
    void follow(const std::string& event, const std::any& data);

    std::map<std::string, std::shared_ptr<Screen>, std::less<>> screens_;
    std::shared_ptr<Screen> active_;
    std::shared_ptr<Screen> leaving_; // the previous screen during a transition, otherwise null
    std::string activeID_;
    base::Connection events_;
};

} // namespace widgets
