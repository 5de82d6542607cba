#pragma once

#include <functional>

namespace level {

/// Reads what a level needs before it can be built.
class IAssetQueue {
public:
    virtual ~IAssetQueue() = default;

    /// Begins, and tells how far it has come: exactly 1 at the end. After this object has ended it tells nothing.
    virtual void loadQueue(std::function<void(double ratio)> onProgress) = 0;
};

} // namespace level
