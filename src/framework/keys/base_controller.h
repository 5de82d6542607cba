#pragma once

#include "cycle/cycle.h"

namespace keys {

class KeyRecorder;

/// Listens to one source of input and passes key codes to a recorder. The recorder can connect and disconnect all its
/// controllers at once. A controller may outlive its recorder, but then passes on nothing.
class BaseController : public cycle::Cycle {
public:
    enum class InitConnect {
        no,
        yes // `init` connects the controller
    };

    explicit BaseController(KeyRecorder& recorder, InitConnect initConnect = InitConnect::yes);
    ~BaseController() override;

    bool isConnected() const { return isConnected_; }
    /// Connects the controller. Returns false if it was connected already, if it is disposed, or if its recorder was
    /// destroyed. A derived class begins to listen only if this returns true, and then passes on the keys that are already
    /// held.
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
