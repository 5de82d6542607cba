#pragma once

#include "space/frame_collection.h"

namespace space {

/// One layer of a level's picture. The camera moves it as a whole.
class BasePlane : public display::Container {
public:
    /// The scroll ratios tell how fast it goes with the level: 1 with it, 0 not at all.
    explicit BasePlane(double scale = 1, double hScrollRatio = 1, double vScrollRatio = 1);
    ~BasePlane() override;

    double scale() const { return scale_; }
    double hScrollSpeed() const { return hScrollSpeed_; }
    double vScrollSpeed() const { return vScrollSpeed_; }

    /// Shows a collection on top. It is on one plane at a time and leaves the former one.
    void addVisualize(std::shared_ptr<FrameCollection2D> collection);
    void removeVisualize(FrameCollection2D& collection);

    /// Once per displayed frame: the collections follow their objects.
    virtual void update();
    /// Between two steps: the share of the last one that it has still to go, with all collections.
    void glide(double rest);

private:
    double scale_;
    double hScrollSpeed_;
    double vScrollSpeed_;
    std::vector<FrameCollection2D*> collections_;
    Glide glide_;
};

} // namespace space
