/*
 * Keeps pop-ups in a layer above the stage, each modal one directly above its own overlay.
 * `entries_` lists them from bottom to top, and both `remove` and a pop-up that leaves the stage
 * by itself end in `forget`, which cleans up. The stage's frame signal drives the fading of the
 * overlays and the end of a hush. A modal pop-up that is no longer touchable counts as closing: it
 * still has an entry, but it asks nothing and its overlay fades out.
 */
#include "widgets/pop_ups.h"

#include "display/quad.h"
#include "widgets/control.h"

namespace widgets {

namespace {
    constexpr double SHADING_SECONDS = 0.15;

    /// Makes an invisible node that takes touches.
    std::shared_ptr<display::Node> makeShield(const base::Rectangle& place)
    {
        auto shield = std::make_shared<display::Quad>(place.width, place.height);
        shield->setPosition(place.x, place.y);
        shield->setAlpha(0);
        return shield;
    }

} // namespace

PopUps::PopUps(display::Stage& stage)
    : stage_(stage)
    , layer_(std::make_shared<display::Container>())
    , overlayFactory_([] {
        auto overlay = std::make_shared<display::Quad>(1, 1, 0);
        overlay->setAlpha(0.5);
        return overlay;
    })
    , resized_(stage.resized.connect([this] { fitToStage(); }))
    , frame_(stage.frame.connect([this](double seconds) {
        shade(seconds);
        hushedFor_ -= seconds;
        // A hush also ends early, on the next frame, once no modal pop-up is left.
        if (hushing_ && (hushedFor_ <= 0 || !hasModal()))
            endHush();
    }))
{
    stage_.addChild(layer_);
}

PopUps::~PopUps()
{
    // The entries go first, so that `forget` finds nothing when the pop-ups leave the stage
    // together with the layer.
    entries_.clear();
    layer_->removeFromParent();
}

void PopUps::add(std::shared_ptr<display::Node> popUp, Modal modal, Centered centered, OverlayFactory overlayFactory)
{
    // A pop-up that is already shown starts afresh on top, so no node has two entries.
    remove(*popUp);
    display::Node& node = *popUp;
    Entry entry { .popUp = std::move(popUp), .isCentered = centered == Centered::yes };
    if (modal == Modal::yes) {
        stage_.freeTouches();
        entry.overlay = overlayFactory ? overlayFactory() : overlayFactory_();
        entry.overlay->setWidth(stage_.width());
        entry.overlay->setHeight(stage_.height());
        // The alpha that the factory chose becomes the goal of the fade, which `shade` then begins
        // from 0.
        entry.darkness = entry.overlay->alpha();
        entry.overlay->setAlpha(0);
        layer_->addChild(entry.overlay);
    }
    // Removes the overlay even if the pop-up leaves the stage without a call of `remove`.
    entry.leaving = node.removedFromStage.connect([this, &node] { forget(node); });
    // Other nodes are centred only here and when the stage changes its size.
    if (auto* control = dynamic_cast<Control*>(&node); control && entry.isCentered)
        entry.resizing = control->resized.connect([this, &node] { center(node); });
    stage_.addChild(layer_); // moves the layer above everything that was added to the stage after it
    const std::shared_ptr<display::Node> added = entry.popUp;
    // The entry exists before the node joins the layer, so code that runs on joining already finds
    // it with `isPopUp`.
    entries_.push_back(std::move(entry));
    layer_->addChild(added);
    if (centered == Centered::yes)
        center(node);
    if (modal == Modal::yes)
        asked();
}

void PopUps::remove(display::Node& popUp)
{
    if (!isPopUp(popUp))
        return;
    // The layer and the entry may hold the last references, so this one keeps the node alive until
    // the end.
    const auto kept = popUp.shared_from_this();
    popUp.removeFromParent();
    // Does nothing if the signal `removedFromStage` has already led to `forget`. It is needed when
    // the layer itself is not on the stage.
    forget(popUp);
}

void PopUps::forget(display::Node& popUp)
{
    const auto entry = std::find_if(entries_.begin(), entries_.end(), [&](const Entry& entry) { return entry.popUp.get() == &popUp; });
    if (entry == entries_.end())
        return;
    // The entry is taken out of the vector before the overlay is removed, so handlers that run
    // then no longer find the pop-up.
    const Entry gone = std::move(*entry);
    entries_.erase(entry);
    if (!gone.overlay)
        return;
    gone.overlay->removeFromParent();
    if (gone.last)
        gone.last->removeFromParent();
    // The topmost remaining overlay takes over the darkness up to its own limit. If the old one
    // had 0.5 and the next has 0 with a darkness of 0.4, it jumps to 0.4.
    const auto next = std::find_if(entries_.rbegin(), entries_.rend(), [](const Entry& entry) { return entry.overlay != nullptr; });
    if (next != entries_.rend()) // the stage must not become bright between two pop-ups
        next->overlay->setAlpha(std::max(next->overlay->alpha(), std::min(gone.overlay->alpha(), next->darkness)));
}

void PopUps::shade(double seconds)
{
    bool isTop = true;
    for (auto entry = entries_.rbegin(); entry != entries_.rend(); ++entry) {
        if (!entry->overlay)
            continue;
        // The place is noted only while the pop-up is open, so a closing animation does not change
        // what `uncover` will block.
        if (entry->popUp->isTouchable())
            entry->place = entry->popUp->bounds();
        // The exchange runs only for a touchable pop-up, so a closing one on top does not take the
        // turn of the open one below.
        const bool isDark = entry->popUp->isTouchable() && std::exchange(isTop, false);
        // A full fade takes `SHADING_SECONDS` whatever the darkness: with 0.5, a frame of 0.03
        // seconds changes the alpha by 0.1.
        const double step = (isDark ? 1 : -1) * entry->darkness * seconds / SHADING_SECONDS;
        entry->overlay->setAlpha(std::clamp(entry->overlay->alpha() + step, 0.0, entry->darkness));
    }
}

void PopUps::removeAll()
{
    while (!entries_.empty())
        remove(*entries_.back().popUp);
}

void PopUps::closeModal()
{
    // Goes by index from the top, because closing one pop-up can erase several entries and would
    // invalidate iterators.
    for (std::size_t i = entries_.size(); i-- > 0;) {
        if (i >= entries_.size() || !entries_[i].overlay)
            continue; // not modal, or already gone because another pop-up has closed
        // This copy keeps the pop-up alive while it closes.
        const std::shared_ptr<display::Node> popUp = entries_[i].popUp;
        if (auto* closable = dynamic_cast<Closable*>(popUp.get()))
            closable->close();
        else
            remove(*popUp);
    }
}

bool PopUps::isPopUp(const display::Node& node) const
{
    return std::any_of(entries_.begin(), entries_.end(), [&](const Entry& entry) { return entry.popUp.get() == &node; });
}

bool PopUps::hasModal() const
{
    return std::any_of(entries_.begin(), entries_.end(), [](const Entry& entry) { return entry.overlay != nullptr; });
}

bool PopUps::isAsking() const
{
    return std::any_of(
        entries_.begin(), entries_.end(), [](const Entry& entry) { return entry.overlay != nullptr && entry.popUp->isTouchable(); });
}

void PopUps::uncover()
{
    for (Entry& entry : entries_) {
        // A pop-up that already has its shield is skipped, so repeated calls add no second one.
        if (!entry.overlay || entry.popUp->isTouchable() || entry.last)
            continue;
        // The overlay goes on fading but no longer catches touches; the small shield takes over at
        // the place that `shade` noted last.
        entry.overlay->setTouchable(false);
        entry.last = makeShield(entry.place);
        layer_->addChild(entry.last);
    }
}

void PopUps::hush(double seconds)
{
    // A repeated call starts the time again and puts a new shield above the pop-ups shown since.
    if (hushing_)
        endHush();
    hushedFor_ = seconds;
    hushing_ = makeShield(stage_.boundsBy({}));
    layer_->addChild(hushing_);
}

void PopUps::endHush()
{
    std::exchange(hushing_, nullptr)->removeFromParent();
}

void PopUps::center(display::Node& popUp) const
{
    // The size must be up to date before the middle is calculated from it.
    if (auto* control = dynamic_cast<Control*>(&popUp))
        control->validate();
    // Rounding keeps the position on whole units: a pop-up 301 wide on a stage of 480 goes to 90,
    // not 89.5.
    popUp.setPosition(std::round((stage_.width() - popUp.width()) / 2), std::round((stage_.height() - popUp.height()) / 2));
}

std::vector<std::shared_ptr<display::Node>> PopUps::all() const
{
    // The result is a copy, so it stays intact while the caller closes pop-ups.
    std::vector<std::shared_ptr<display::Node>> all;
    for (const Entry& entry : entries_)
        all.push_back(entry.popUp);
    return all;
}

void PopUps::fitToStage()
{
    for (const Entry& entry : entries_) {
        if (entry.overlay) {
            entry.overlay->setWidth(stage_.width());
            entry.overlay->setHeight(stage_.height());
        }
        if (entry.isCentered)
            center(*entry.popUp);
    }
}

} // namespace widgets
