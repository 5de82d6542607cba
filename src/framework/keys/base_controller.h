#pragma once

#include "cycle/cycle.h"

namespace keys {

class KeyRecorder;

/// Listens to one source of input and hands key codes to a recorder, which can connect and disconnect all of them at once. It
/// may outlive the recorder, but then hands in nothing more.
class BaseController : public cycle::Cycle {
public:
    enum class InitConnect {
        no,
        yes // it connects as soon as its list begins
    };

    explicit BaseController(KeyRecorder& recorder, InitConnect initConnect = InitConnect::yes);
    ~BaseController() override;

    bool isConnected() const { return isConnected_; }
    /// Connects the controller. False if it was connected already, or if it or its recorder has ended. A derived class begins
    /// to listen only if this is true, and then hands in what is held.
    virtual bool connect();
    virtual bool disconnect();

    void init() override;
    void dispose() override;

protected:
    KeyRecorder& recorder() const { return *recorder_; }

private:
    friend class KeyRecorder;

    KeyRecorder* recorder_;
    InitConnect initConnect_;
    bool isConnected_ = false;
};

} // namespace keys
