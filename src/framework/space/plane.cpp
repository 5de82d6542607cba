/*
 * Keeps a list of plain pointers to the shown collections next to the container's children, which
 * hold the shared pointers. The two change together in `addVisualize` and `removeVisualize`, and
 * each collection points back to its plane while it is shown. `update` and `glide` walk the list
 * and pass over collections that are switched off.
 */
#include "space/plane.h"

#include "display/quad.h"
#include "display/stage.h"

#include <algorithm>
#include <stdexcept>

namespace space {

BasePlane::BasePlane(double scale, double hScrollRatio, double vScrollRatio)
    : scale_(scale)
    , hScrollSpeed_(hScrollRatio)
    , vScrollSpeed_(vScrollRatio)
{
    Container::setScale(scale);
    setAlpha(FrameCollection2D::MAX_ALPHA);
}

BasePlane::~BasePlane()
{
    // A collection with another owner outlives the plane and must not keep a pointer to it.
    for (FrameCollection2D* collection : collections_) {
        collection->displayAt_ = nullptr;
        collection->isShown_ = false;
    }
}

void BasePlane::init()
{
    if (isInited_)
        return;
    // Set before the loop, so that a collection added by another's `init` is initialised by
    // `addVisualize`.
    isInited_ = true;
    isDisposed_ = false;
    setFilter();
    setActivated(true);
    for (std::size_t i = collections_.size(); i-- > 0;)
        collections_[i]->init();
}

void BasePlane::setFilter(const Filter& filter)
{
    setFlash(filter.flash);
    setSaturation(filter.saturation);
    setGlowing(filter.isGlowing);
}

void BasePlane::setScale(double value)
{
    scale_ = value;
    Container::setScale(value);
}

void BasePlane::setInvertX(bool isInvert)
{
    // The flip is around x = 0, so the plane is then moved by the stage width: on a stage 800
    // wide, x = 10 appears at 790.
    setScaleX(isInvert ? -1 : 1);
    setX(isInvert ? display::Stage::current().width() : 0);
}

void BasePlane::addTouchArea(double width, double height, double alpha)
{
    const auto area = std::make_shared<display::Quad>(width, height);
    area->setAlpha(alpha);
    addChild(area);
}

void BasePlane::clip(double width, double height, const base::Rectangle& offset)
{
    // Stage coordinates become the plane's own: at x = -100 and scale 2, the left edge is 50, and
    // a width of 800 becomes 400.
    setClip(base::Rectangle {
        -x() / scale_ + offset.x, -y() / scale_ + offset.y, width / scale_ + offset.width, height / scale_ + offset.height });
}

void BasePlane::addVisualize(std::shared_ptr<FrameCollection2D> collection)
{
    if (isDisposed_)
        throw std::logic_error("Never show an object in a disposed plane.");
    if (!collection || holds(*collection))
        return;
    if (collection->isShown_)
        collection->displayAt_->removeVisualize(*collection);
    collection->displayAt_ = this;
    collection->isShown_ = true;
    collection->isNew_ = true;
    collections_.push_back(collection.get());
    FrameCollection2D& added = addChild(std::move(collection));
    if (isInited_)
        added.init();
}

void BasePlane::removeVisualize(FrameCollection2D& collection)
{
    if (!holds(collection))
        return;
    forget(collection);
    removeChild(collection); // may destroy the collection
}

// The collection must be in the list, since the result of the search is written to unchecked.
void BasePlane::forget(FrameCollection2D& collection)
{
    *std::ranges::find(collections_, &collection) = collections_.back();
    collections_.pop_back();
    collection.displayAt_ = nullptr;
    collection.isShown_ = false;
}

void BasePlane::update()
{
    // An index stays usable when an update adds a collection and the vector reallocates.
    for (std::size_t i = 0; i < collections_.size(); ++i) {
        if (collections_[i]->isActivated())
            collections_[i]->update();
    }
}

void BasePlane::glide(double rest)
{
    glide_.draw(*this, rest);
    if (forCollisionCheck_) // colliders are drawn at their true positions
        return;
    for (FrameCollection2D* collection : collections_) {
        if (collection->isActivated())
            collection->glide(rest);
    }
}

} // namespace space
