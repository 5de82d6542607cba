#pragma once

#include "widgets/screen.h"

namespace widgets {

/// Shows one of its screens at a time and follows the event map of the one that is shown. Screens are kept.
class Navigator : public Control {
public:
    void addScreen(const std::string& id, std::shared_ptr<Screen> screen);

    /// Leads from one screen to the next, both of which are shown meanwhile, and calls when it is done.
    using Transition = std::function<void(Screen& from, Screen& to, std::function<void()> onComplete)>;
    /// Shows and answers the screen of this name; throws if there is none. A derived class may show it later.
    virtual Screen& showScreen(const std::string& id, const Transition& transition = {});
    void clearScreen();

    Screen* activeScreen() const { return active_.get(); }
    /// The name of the screen that is shown; empty if there is none.
    const std::string& activeScreenID() const { return activeID_; }

    base::Signal<> changed;

protected:
    Screen& screen(const std::string& id) const { return *find(id); }
    /// Called when the new screen is on the stage.
    virtual void onTransitionComplete() { }

    void refresh() override;

private:
    const std::shared_ptr<Screen>& find(const std::string& id) const;
    void completeTransition();
    void follow(const std::string& event, const std::any& data);

    std::map<std::string, std::shared_ptr<Screen>, std::less<>> screens_;
    std::shared_ptr<Screen> active_;
    std::shared_ptr<Screen> leaving_; // in a transition
    std::string activeID_;
    base::Connection events_;
};

} // namespace widgets
