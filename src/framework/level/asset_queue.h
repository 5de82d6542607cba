#pragma once

#include <functional>

namespace level {

/// What must be read before a level can be built.
class IAssetQueue {
public:
    virtual ~IAssetQueue() = default;

    /// Begins, and tells how far it has come: exactly 1 at the end. It tells nothing any more after its own end.
    virtual void loadQueue(std::function<void(double ratio)> onProgress) = 0;
};

} // namespace level
