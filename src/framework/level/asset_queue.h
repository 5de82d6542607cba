#pragma once

#include <functional>

namespace level {

/// Reads what a level needs before it can be built.
class IAssetQueue {
public:
    virtual ~IAssetQueue() = default;

    /// Starts to read. `onProgress` gets the finished share, which is exactly 1 at the end. Destroying this object ends the
    /// calls of `onProgress`.
    virtual void loadQueue(std::function<void(double ratio)> onProgress) = 0;
};

} // namespace level
