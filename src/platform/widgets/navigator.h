#pragma once

#include "widgets/screen.h"

namespace widgets {

/// Shows one of its screens at a time and follows the event map of the one that is shown. Screens are kept.
class Navigator : public Control {
public:
    void addScreen(const std::string& id, std::shared_ptr<Screen> screen);

    /// Throws for a name that no screen has. Who derives may take his time.
    virtual void showScreen(const std::string& id);
    void clearScreen();

    Screen* activeScreen() const { return active_.get(); }
    /// Empty while no screen is shown.
    const std::string& activeScreenID() const { return activeID_; }

    base::Signal<> changed;

protected:
    /// The new screen is on the stage.
    virtual void onTransitionComplete() { }

    void refresh() override;

private:
    void follow(const std::string& event, const std::any& data);

    std::map<std::string, std::shared_ptr<Screen>, std::less<>> screens_;
    std::shared_ptr<Screen> active_;
    std::string activeID_;
    base::Connection events_;
};

} // namespace widgets
