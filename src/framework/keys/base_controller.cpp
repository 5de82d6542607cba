/*
 * Keeps the connected state that all input controllers share and ties it to the life of the cycle:
 * `init` may connect, `dispose` disconnects.
 */
#include "keys/base_controller.h"

#include "keys/key_recorder.h"

#include <utility>

namespace keys {

BaseController::BaseController(KeyRecorder& recorder, InitConnect initConnect)
    : recorder_(&recorder)
    , initConnect_(initConnect)
{
    recorder.addController(*this);
}

BaseController::~BaseController()
{
    if (recorder_)
        recorder_->removeController(*this);
}

bool BaseController::connect()
{
    // The exchange comes last, so a refused call does not mark the controller as connected.
    return recorder_ && !isDisposed() && !std::exchange(isConnected_, true);
}

bool BaseController::disconnect()
{
    return std::exchange(isConnected_, false);
}

void BaseController::init()
{
    Cycle::init();
    if (initConnect_ == InitConnect::yes)
        connect();
}

void BaseController::dispose()
{
    Cycle::dispose();
    // Virtual, so a derived class also stops listening here.
    disconnect();
}

} // namespace keys
