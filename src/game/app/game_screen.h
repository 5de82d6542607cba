#pragma once

#include "scripts/base_script.h"
#include "ui/base_screen.h"

#include <memory>

namespace app {

/// The screen on which a level runs. The level is made when the screen is shown, and ends with it.
class GameScreen : public ui::BaseScreen {
public:
    using ScriptPointer = std::unique_ptr<scripts::BaseScript>;
    using ScriptFactory = std::function<ScriptPointer()>;

    explicit GameScreen(const std::string& name, ScriptFactory createScript = {});
    ~GameScreen() override;

    /// What is played from the next showing on.
    void setScriptFactory(ScriptFactory value) { createScript_ = std::move(value); }
    /// None while the screen is not shown.
    scripts::BaseScript* script() const { return script_.get(); }

protected:
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    ScriptFactory createScript_;
    ScriptPointer script_;
    std::string failure_; ///< why the level could not be loaded
    std::vector<base::Connection> events_; ///< of the level, that this screen tells on
    base::Connection exited_;
    base::Connection failed_;
    tween::Running closing_;
};

/// The castle, in which the player chooses what to do.
class GameMenuScreen : public GameScreen {
public:
    using GameScreen::GameScreen;

protected:
    void onAddedToStage() override;
    void onRemovedFromStage() override;
};

} // namespace app
