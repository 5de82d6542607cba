#pragma once

#include "scripts/base_script.h"
#include "ui/base_screen.h"

#include <memory>

namespace app {

/// The screen on which a level runs. The level loads when the screen is shown and ends with it.
class GameScreen : public ui::BaseScreen {
public:
    using ScriptPointer = std::unique_ptr<scripts::BaseScript>;

    explicit GameScreen(const std::string& name);
    ~GameScreen() override;

    /// The level to play. Only while there is none.
    void setScript(ScriptPointer script);
    scripts::BaseScript* script() const { return script_.get(); }

protected:
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    ScriptPointer script_;
    base::Connection exited_;
    base::Connection failed_;
    tween::Running closing_;
};

/// The castle, in which the player chooses what to do. It is built anew each time he comes.
class GameMenuScreen : public GameScreen {
public:
    using ScriptFactory = std::function<ScriptPointer()>;

    GameMenuScreen(const std::string& name, ScriptFactory createScript);

protected:
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    ScriptFactory createScript_;
};

} // namespace app
