#include "scripts/base_script.h"

// What the level cannot do yet.
namespace scripts {

void BaseScript::showCompleteGame()
{
}

void BaseScript::showFailGame()
{
}

} // namespace scripts
