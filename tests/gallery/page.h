#pragma once

#include "display/stage.h"
#include "display/touch.h"
#include "widgets/control.h"

#include <memory>
#include <span>
#include <vector>

namespace gallery {

/// A page with rows of controls. A control that doesn't fit into a row begins the next one.
class Page : public display::Container {
public:
    /// The seconds from showing the page to taking its picture.
    static constexpr double SECONDS = 1;

    explicit Page(const display::Stage& stage)
        : width_(stage.width())
    {
    }

    void show(std::shared_ptr<display::Node> node)
    {
        addChild(node);
        const base::Point size = widgets::measure(*node);
        if (x_ > MARGIN && x_ + size.x > width_ - MARGIN)
            nextRow();
        node->setPosition(x_, y_);
        x_ += size.x + MARGIN;
        rowHeight_ = std::max(rowHeight_, size.y);
    }
    /// Puts a finger on a node and leaves it there.
    void press(const display::Node& node)
    {
        const base::Rectangle box = node.boundsIn(*stage());
        stage()->touch(++fingers_, display::TouchPhase::began, { box.x + box.width / 2, box.y + box.height / 2 });
    }
    /// Keeps an object, such as a running movement, as long as the page exists.
    template <class Running>
    void keep(Running running)
    {
        running_.push_back(std::make_shared<Running>(std::move(running)));
    }
    void nextRow()
    {
        x_ = MARGIN;
        y_ += rowHeight_ + MARGIN;
        rowHeight_ = 0;
    }

private:
    static constexpr double MARGIN = 8;
    double width_;
    double x_ = MARGIN;
    double y_ = MARGIN;
    double rowHeight_ = 0;
    int fingers_ = 0;
    std::vector<std::shared_ptr<void>> running_;
};

struct PageMaker {
    const char* name;
    void (*show)(Page&);
};
std::span<const PageMaker> controlPages();
std::span<const PageMaker> stylePages();
std::span<const PageMaker> motionPages();
std::span<const PageMaker> entryPages();
std::span<const PageMaker> boxPages();

} // namespace gallery
