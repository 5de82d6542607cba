#pragma once

#include "tween/timeline.h"
#include "widgets/list.h"
#include "widgets/text_input.h"

namespace widgets {

/// A field that offers known texts which contain what was typed.
class AutoComplete : public TextInput {
public:
    AutoComplete();

    /// Sets the texts that are offered, in this order.
    void setSource(std::vector<std::string> value) { source_ = std::move(value); }

    /// The list of offers, for its look. It stands below the field, or above it where there is more room.
    List& list() { return *list_; }

    /// Whether the field uses this key itself: up and down choose an offer, Enter and Tab take it, Escape none.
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
    int meant_ = 0; ///< the offer that a key would take
    tween::Running waiting_;
    std::vector<base::Connection> listening_;
};

} // namespace widgets
