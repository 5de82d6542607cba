#pragma once

#include "tween/timeline.h"
#include "widgets/list.h"
#include "widgets/text_input.h"

namespace widgets {

/// A text field that offers those known texts that contain what was typed.
class AutoComplete : public TextInput {
public:
    AutoComplete();

    /// Sets the known texts. They are offered in this order, but those that begin with the typed text come first.
    void setSource(std::vector<std::string> value) { source_ = std::move(value); }

    /// The list of offers, to change its look. It opens below the field, or above it if there is too little room below and more
    /// above.
    List& list() { return *list_; }

    /// Whether this key acts on the list of offers. While the list is open, up and down select an offer, Enter and Tab
    /// accept it, and Escape closes the list.
    bool takesKey(std::uint32_t code) const override;

protected:
    void onKeyDown(std::uint32_t code) override;
    bool isOwnTouch(const display::TouchEvent& event) const override;
    void onRemovedFromStage() override;

private:
    void offer();
    void close();
    void setMeant(int index);

    std::vector<std::string> source_;
    std::shared_ptr<List> list_;
    int meant_ = 0; ///< the index of the offer that Enter accepts
    tween::Running waiting_;
    std::vector<base::Connection> listening_;
};

} // namespace widgets
