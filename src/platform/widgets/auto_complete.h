#pragma once

#include "tween/timeline.h"
#include "widgets/list.h"
#include "widgets/text_input.h"

namespace widgets {

/// A field that offers known texts which contain what was typed.
class AutoComplete : public TextInput {
public:
    AutoComplete();

    /// Offered in this order.
    void setSource(std::vector<std::string> value) { source_ = std::move(value); }

    /// The list of offers, for its look. It stands below the field, or above it where there is more room.
    List& list() { return *list_; }

protected:
    bool isOwnTouch(const display::TouchEvent& event) const override;
    void onRemovedFromStage() override;

private:
    void offer();
    void close();

    std::vector<std::string> source_;
    std::shared_ptr<List> list_;
    tween::Running waiting_;
    std::vector<base::Connection> listening_;
};

} // namespace widgets
