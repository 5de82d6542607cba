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

    /// The level is freed when its screen leaves. Therefore the screen never leaves in the middle of a step or an event of the
    /// level, but only in the next frame.
    double startHideAnimation() override;

protected:
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    void tell(const char* event);

    ScriptFactory createScript_;
    ScriptPointer script_;
    std::string failure_; ///< why the level could not be loaded
    std::vector<base::Connection> events_; ///< events of the level that this screen passes on
    bool isTelling_ = false; ///< whether an event of the level is being dispatched
};

} // namespace level
