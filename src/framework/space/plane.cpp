#include "space/plane.h"

#include <algorithm>

namespace space {

BasePlane::BasePlane(double scale, double hScrollRatio, double vScrollRatio)
    : scale_(scale)
    , hScrollSpeed_(hScrollRatio)
    , vScrollSpeed_(vScrollRatio)
{
    setScale(scale);
}

BasePlane::~BasePlane()
{
    for (FrameCollection2D* collection : collections_)
        collection->displayAt_ = nullptr;
}

void BasePlane::addVisualize(std::shared_ptr<FrameCollection2D> collection)
{
    if (collection->displayAt_ == this)
        return;
    if (collection->displayAt_)
        collection->displayAt_->removeVisualize(*collection);
    collection->displayAt_ = this;
    collection->isNew_ = true;
    collections_.push_back(collection.get());
    addChild(std::move(collection));
}

void BasePlane::removeVisualize(FrameCollection2D& collection)
{
    const auto place = std::ranges::find(collections_, &collection);
    if (place == collections_.end())
        return;
    *place = collections_.back();
    collections_.pop_back();
    collection.displayAt_ = nullptr;
    removeChild(collection); // may end it
}

void BasePlane::update()
{
    glide_.begin(*this); // the camera comes next
    for (std::size_t i = 0; i < collections_.size(); ++i) {
        if (collections_[i]->isActivated())
            collections_[i]->update();
    }
}

void BasePlane::glide(double rest)
{
    glide_.draw(*this, rest);
    for (FrameCollection2D* collection : collections_) {
        if (collection->isActivated())
            collection->glide(rest);
    }
}

} // namespace space
