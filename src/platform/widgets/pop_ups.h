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

/// A pop-up that closes in its own way, for example with an animation.
class Closable {
public:
    virtual ~Closable() = default;
    /// Closes the pop-up. Does nothing if it is not shown or is already closing.
    virtual void close() = 0;
};

/// The layer of pop-ups, above everything else on the stage.
class PopUps {
public:
    using OverlayFactory = std::function<std::shared_ptr<display::Node>()>;

    /// Puts its layer on top of the stage and becomes the current one.
    explicit PopUps(display::Stage& stage);
    ~PopUps();

    /// The current layer. Throws while there is none.
    static PopUps& current() { return base::Current<PopUps>::get("there is no layer for pop-ups yet"); }

    /// Shows a pop-up. A modal one lies on an overlay that blocks touches on everything below and ends touches that have already
    /// begun. A centred one stays in the middle of the stage even when its size changes.
    void add(
        std::shared_ptr<display::Node> popUp, Modal modal = Modal::yes, Centered centered = Centered::yes, OverlayFactory overlay = {});
    /// Removes a pop-up. Does nothing if the node is not a pop-up.
    void remove(display::Node& popUp);
    void removeAll();
    /// Closes all modal pop-ups.
    void closeModal();
    bool isPopUp(const display::Node& node) const;
    /// Whether there is a modal pop-up, including one that is closing.
    bool hasModal() const;
    /// Whether a modal pop-up waits for an answer. One that is closing does not.
    bool isAsking() const;
    /// Lets touches reach what lies below modal pop-ups that are closing, because the game already continues. Only touches on the
    /// closing pop-ups themselves are still blocked.
    void uncover();
    /// Blocks touches and menu keys for a moment. Otherwise a player who is still pressing keys in the game could answer a new
    /// pop-up before he has seen it.
    void hush(double seconds = 0.4);
    bool isHushed() const { return hushing_ != nullptr; }
    /// Emitted when a modal pop-up has been shown.
    base::Signal<> asked;
    void center(display::Node& popUp) const;

    /// The pop-ups, the topmost last.
    std::vector<std::shared_ptr<display::Node>> all() const;
    display::Container& layer() const { return *layer_; }

    /// Sets the function that makes the overlay of modal pop-ups. `add` can replace it for one pop-up.
    void setOverlayFactory(OverlayFactory value) { overlayFactory_ = std::move(value); }

private:
    struct Entry {
        std::shared_ptr<display::Node> popUp;
        std::shared_ptr<display::Node> overlay = {}; // null if the pop-up is not modal
        base::Rectangle place = {}; // where the pop-up stood before it began to close
        std::shared_ptr<display::Node> last = {}; // an invisible node that blocks touches at that place
        double darkness = 0; // the alpha of the overlay after it has faded in
        bool isCentered = false;
        base::Connection leaving = {};
        base::Connection resizing = {};
    };

    void forget(display::Node& popUp);
    void endHush();
    /// Fades the overlays in or out, until only the topmost open pop-up has a visible one. Several visible overlays would make
    /// the stage too dark.
    void shade(double seconds);
    void fitToStage();

    display::Stage& stage_;
    std::shared_ptr<display::Container> layer_;
    std::vector<Entry> entries_;
    OverlayFactory overlayFactory_;
    std::shared_ptr<display::Node> hushing_; // an invisible node above all pop-ups, which blocks touches during `hush`
    double hushedFor_ = 0; // the seconds until `hush` ends
    base::Connection resized_;
    base::Connection frame_;
    base::Current<PopUps> current_ { *this };
};

} // namespace widgets
