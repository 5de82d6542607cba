#pragma once

#include "level/script.h"
#include "ui/base_screen.h"

#include <functional>
#include <memory>

namespace level {

/// The screen on which a level runs. The level is made when the screen is shown, and ends with it. The screen passes on the
/// events of the level, which can lead to other screens.
class GameScreen : public ui::BaseScreen {
public:
    using ScriptPointer = std::unique_ptr<Script>;
    using ScriptFactory = std::function<ScriptPointer()>;

    explicit GameScreen(const std::string& name, ScriptFactory createScript = {});
    ~GameScreen() override;

    /// Sets the function that makes the level the next time the screen is shown.
    void setScriptFactory(ScriptFactory value) { createScript_ = std::move(value); }
    /// The level; none while the screen is not shown.
    Script* script() const { return script_.get(); }

protected:
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    ScriptFactory createScript_;
    ScriptPointer script_;
    std::string failure_; ///< why the level could not be loaded
    std::vector<base::Connection> events_; ///< events of the level that this screen passes on
    tween::Timeline ends_ { &tween::mainJuggler() }; ///< delays events to the next frame if they may lead to another screen
};

} // namespace level
