#pragma once

#include "level/script.h"
#include "ui/base_screen.h"

#include <functional>
#include <memory>

namespace level {

/// The screen on which a level runs. The level is made when the screen is shown, and ends with it. What happens to the level
/// the screen tells as its own events, `Script::EVENT_GAME_EXIT` last: by them a world leads on to other screens.
class GameScreen : public ui::BaseScreen {
public:
    using ScriptPointer = std::unique_ptr<Script>;
    using ScriptFactory = std::function<ScriptPointer()>;

    explicit GameScreen(const std::string& name, ScriptFactory createScript = {});
    ~GameScreen() override;

    /// What is played from the next showing on.
    void setScriptFactory(ScriptFactory value) { createScript_ = std::move(value); }
    /// None while the screen is not shown.
    Script* script() const { return script_.get(); }

protected:
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    ScriptFactory createScript_;
    ScriptPointer script_;
    std::string failure_; ///< why the level could not be loaded
    std::vector<base::Connection> events_; ///< of the level, that this screen tells on
    tween::Timeline ends_ { &tween::mainJuggler() }; ///< the events that may lead to another screen
};

} // namespace level
