#include "app/base_world.h"

namespace app {

void BaseWorld::transitBetweenScreens(
    ui::BaseScreen& fromScreen, widgets::Button* nextButton, ui::BaseScreen& toScreen, widgets::Button* backButton)
{
    if (nextButton)
        transitScreen(fromScreen, *nextButton, toScreen);
    if (backButton)
        transitScreen(toScreen, *backButton, fromScreen);
}

void BaseWorld::transitScreenWhen(ui::BaseScreen& fromScreen, const std::string& eventType, const ui::BaseScreen& toScreen)
{
    fromScreen.callFuncWhen(eventType, "from " + fromScreen.screenName() + " to " + toScreen.screenName(), toScreen.screenName());
}

void BaseWorld::transitBetweenScreensWhen(
    ui::BaseScreen& fromScreen, const std::string& nextEvent, ui::BaseScreen& toScreen, const std::string& backEvent)
{
    if (!nextEvent.empty())
        transitScreenWhen(fromScreen, nextEvent, toScreen);
    if (!backEvent.empty())
        transitScreenWhen(toScreen, backEvent, fromScreen);
}

} // namespace app
