#include "app/program.h"
#include "app/services.h"

#include "base/uncaught.h"
#include "machine/desktop.h"
#include "machine/frame_pace.h"
#include "machine/sound.h"

int main()
{
    base::setUncaughtHook(app::Services::reportError);
    const auto program = app::Program::open({ .saveFolder = machine::Stores::homeFolder(app::TUSKFALL.id),
        .deploymentFile = app::deploymentFile(),
        .frame = app::ProgramSettings::Frame::player });
    if (!program) {
        machine::showMessage(app::TUSKFALL.name, program.error());
        return 1;
    }
    app::Program& game = **program;

    machine::openMixer();
    machine::FramePace pace;
    while (!game.isOver()) {
        if (game.isResting()) {
            game.rest(0.1);
            pace.restart();
            continue;
        }
        game.draw();
        game.present();
        game.advance(pace.wait());
    }
    const auto ending = game.finish();
    if (!ending)
        machine::showMessage(app::TUSKFALL.name, ending.error());
    return ending ? 0 : 1;
}
