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
    /// Makes it leave. Nothing happens if it isn't there or leaves already.
    virtual void close() = 0;
};

/// Boxes and notes above everything else on the stage.
class PopUps {
public:
    using OverlayFactory = std::function<std::shared_ptr<display::Node>()>;

    /// Puts its layer on top of the stage and becomes the current one.
    explicit PopUps(display::Stage& stage);
    ~PopUps();

    /// The current layer. Throws while there is none.
    static PopUps& current() { return base::Current<PopUps>::get("there is no layer for pop-ups yet"); }

    /// Shows a pop-up. A modal one lies on an overlay that takes all touches of what is below, also those that have begun. A
    /// centred one stays in the middle of the stage, whatever size it gets.
    void add(
        std::shared_ptr<display::Node> popUp, Modal modal = Modal::yes, Centered centered = Centered::yes, OverlayFactory overlay = {});
    /// Takes a pop-up away. Nothing happens if the node is none.
    void remove(display::Node& popUp);
    void removeAll();
    /// Closes everything that waits for an answer.
    void closeModal();
    bool isPopUp(const display::Node& node) const;
    /// Whether a modal pop-up keeps touches from what lies below.
    bool hasModal() const;
    /// Whether a modal pop-up waits for an answer. One that is leaving does not.
    bool isAsking() const;
    /// Gives touches beside pop-ups that are leaving back to what lies below, since the game goes on already. A second tap on
    /// their buttons does nothing.
    void uncover();
    /// Lets nothing answer for a moment: the player has not seen yet what has come, and may still press what he has pressed
    /// in play.
    void hush(double seconds = 0.4);
    bool isHushed() const { return hushing_ != nullptr; }
    /// Told when a modal pop-up has come.
    base::Signal<> asked;
    void center(display::Node& popUp) const;

    /// The pop-ups, the topmost last.
    std::vector<std::shared_ptr<display::Node>> all() const;
    display::Container& layer() const { return *layer_; }

    /// Makes the overlay of modal pop-ups that bring none.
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
    /// Shows only the overlay of the topmost box that stays: several of them would make the stage too dark.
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
