/*
 * Keeps used images in one shared list and lets each image fly by itself. An image is taken from
 * the list or newly made, `setMovement` fixes its flight, and each `update` moves it one step
 * until it hides and disposes itself. The constructor sets the shared `Waiting` as recycle bin,
 * which hands the image to `pushPoolImage` and so back to the list.
 */
#include "level/pool_image.h"

#include "cycle/timer.h"
#include "display/container.h"

#include <utility>
#include <vector>

namespace level {

using display::Property;

void showCentered(display::Image& image, const std::shared_ptr<const display::Texture>& texture)
{
    image.setTexture(texture);
    if (texture)
        image.setCanvasSize(texture->width(), texture->height());
    image.pivotOnMiddle();
}

/// Holds the images that wait to be used again. An emitter that releases an image after its movement puts it here.
class PoolImage::Waiting : public cycle::IRecycleBin {
public:
    void recycleItem(cycle::Cycle& item) override { static_cast<PoolImage&>(item).pushPoolImage(); }

    std::vector<std::shared_ptr<PoolImage>> images;
};

PoolImage::Waiting& PoolImage::waiting()
{
    static auto& all = *new Waiting; // never destroyed, since images may be released until the program ends
    return all;
}

PoolImage::PoolImage(std::shared_ptr<const display::Texture> texture)
    : Image(std::move(texture))
{
    setRecycle(waiting());
}

std::shared_ptr<PoolImage> PoolImage::popPoolImage()
{
    auto& images = waiting().images;
    if (images.empty())
        return {};
    const std::shared_ptr<PoolImage> image = std::move(images.back());
    images.pop_back();
    // Also undoes the `setVisible(false)` with which the last flight ended.
    renewParticle(*image);
    return image;
}

std::shared_ptr<PoolImage> PoolImage::popPoolImage(const std::shared_ptr<const display::Texture>& texture)
{
    auto image = popPoolImage();
    if (!image)
        image = std::make_shared<PoolImage>(texture);
    showCentered(*image, texture);
    return image;
}

std::function<std::shared_ptr<PoolImage>(std::shared_ptr<PoolImage>)> PoolImage::buildImageFunc(
    std::shared_ptr<const display::Texture> texture)
{
    return [texture = std::move(texture)](std::shared_ptr<PoolImage> used) {
        if (!used)
            return popPoolImage(texture);
        showCentered(*used, texture);
        return used;
    };
}

void PoolImage::setMovement(
    double duration, const cycle::Timer& timer, const TweenVars& fromVars, TweenVars toVars, tween::Ease ease)
{
    // The order matters: `ParticleMovement` reads the start from the image, so `fromVars` must be
    // set before it is made. The custom function also sees the image at its start.
    applyVars(*this, fromVars);
    for (const Property property : { Property::x, Property::y }) {
        if (customOffsetPropsFunc && !toVars.contains(property))
            toVars[property] = customOffsetPropsFunc(*this, property);
    }
    movement_.emplace(*this, toVars);
    timer_ = &timer;
    ease_ = ease;
    duration_ = duration;
    age_ = 0;
    reset();
}

bool PoolImage::update()
{
    constexpr double TOLERANCE = 1e-9; // allows for the rounding errors of many steps
    age_ += timer_->frameDuration();
    // Ten steps of 0.1 add up to 0.9999999999999999, which without the tolerance would cost a
    // flight of 1 second an extra step. A duration of 0 ends at the first update, before any
    // division by it.
    if (age_ < duration_ - TOLERANCE) {
        movement_->show(*this, ease_(age_ / duration_));
        return true;
    }
    setVisible(false);
    dispose();
    return false;
}

void PoolImage::pushPoolImage()
{
    // Holds the image while its parent lets go of it, since the parent may have the last other
    // reference.
    const auto self = std::static_pointer_cast<PoolImage>(shared_from_this());
    removeFromParent();
    setTexture({}); // so that the level can free its pictures
    customOffsetPropsFunc = {};
    useTween = false;
    waiting().images.push_back(self);
}

} // namespace level
