#pragma once

#include "ui/content_box.h"
#include "ui/simple_top_down_map.h"

namespace boxes {

/// The map of a level, with the knight in its middle.
class MapResponseBox : public ui::SimpleBox {
public:
    explicit MapResponseBox(std::shared_ptr<ui::SimpleTopDownMap> map, const ui::DefaultTemplate* prototype = nullptr);

    /// Sets the place in the level that the box shows.
    void setMapCenter(base::Point place);

    /// Called for Tab, which has opened the box and also closes it.
    bool next() override
    {
        cancel();
        return true;
    }

private:
    class View;
};

} // namespace boxes
