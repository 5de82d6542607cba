#pragma once

#include "base/current.h"
#include "display/stage.h"

#include <functional>

namespace widgets {

enum class Modal {
    yes,
    no
};
enum class Centered {
    yes,
    no
};

/// A pop-up that has its own way of leaving.
class Closable {
public:
    virtual ~Closable() = default;
    /// Nothing happens while it is not there, or leaves already.
    virtual void close() = 0;
};

/// Boxes and notes above everything else on the stage.
class PopUps {
public:
    using OverlayFactory = std::function<std::shared_ptr<display::Node>()>;

    /// Puts its layer on top of the stage. From now on this is the current one.
    explicit PopUps(display::Stage& stage);
    ~PopUps();

    /// Throws while there is none.
    static PopUps& current() { return base::Current<PopUps>::get("there is no layer for pop-ups yet"); }

    /// A modal pop-up lies on an overlay that takes all touches of what is below, also those that have begun. A centred
    /// one stays in the middle of the stage, whatever size it gets.
    void add(
        std::shared_ptr<display::Node> popUp, Modal modal = Modal::yes, Centered centered = Centered::yes, OverlayFactory overlay = {});
    /// Nothing happens to a node that is no pop-up.
    void remove(display::Node& popUp);
    void removeAll();
    /// Has everything leave that waits for an answer.
    void closeModal();
    bool isPopUp(const display::Node& node) const;
    /// What lies below gets no touches.
    bool hasModal() const;
    /// A modal pop-up waits for an answer; one that is leaving does not.
    bool isAsking() const;
    /// What is leaving takes no more touches of what is beside it: a game goes on already. A second tap on its button does
    /// nothing.
    void uncover();
    /// The player has not seen what has come, and may still press what he has pressed in play: for a moment nothing answers it.
    void hush(double seconds = 0.4);
    bool isHushed() const { return hushing_ != nullptr; }
    /// A modal pop-up has come.
    base::Signal<> asked;
    void center(display::Node& popUp) const;

    /// The pop-ups, the topmost last.
    std::vector<std::shared_ptr<display::Node>> all() const;
    display::Container& layer() const { return *layer_; }

    /// For modal pop-ups that bring none.
    void setOverlayFactory(OverlayFactory value) { overlayFactory_ = std::move(value); }

private:
    struct Entry {
        std::shared_ptr<display::Node> popUp;
        std::shared_ptr<display::Node> overlay = {}; // none when it is not modal
        base::Rectangle place = {}; // where the pop-up stood before it left
        std::shared_ptr<display::Node> last = {}; // takes the touches there
        double darkness = 0; // the alpha of the overlay
        bool isCentered = false;
        base::Connection leaving = {};
        base::Connection resizing = {};
    };

    void forget(display::Node& popUp);
    void endHush();
    /// Only the topmost box that stays darkens what is below: several would make it darker each time.
    void shade(double seconds);
    void fitToStage();

    display::Stage& stage_;
    std::shared_ptr<display::Container> layer_;
    std::vector<Entry> entries_;
    OverlayFactory overlayFactory_;
    std::shared_ptr<display::Node> hushing_; // above all others, takes the touches meanwhile
    double hushedFor_ = 0; // seconds still
    base::Connection resized_;
    base::Connection frame_;
    base::Current<PopUps> current_ { *this };
};

} // namespace widgets
