#include "boxes/map_box.h"

#include "catalog/frame_resource.h"
#include "display/node_number.h"
#include "ui/fills.h"
#include "ui/gui_factories.h"

#include <cmath>

namespace boxes {

/// The part of the map that fits, and a marker that pulses over it.
class MapResponseBox::View : public widgets::Control {
public:
    explicit View(std::shared_ptr<ui::TopDownMap> map)
        : map_(std::move(map))
        , marker_(ui::createImage(catalog::FrameResource::texture("map.psd/mapTop/current")))
    {
        addChild(unknown_);
        map_->setTouchable(false);
        addChild(map_);
        marker_->setTouchable(false);
        marker_->setPivotX(marker_->width() / 2);
        marker_->setPivotY(marker_->height() / 2);
        addChild(marker_);
    }

    void setCenter(double x, double y)
    {
        const base::Point cell = map_->middleOf(x, y);
        map_->setPivotX(cell.x);
        map_->setPivotY(cell.y);
    }

protected:
    void refresh() override
    {
        setClip(base::Rectangle { 0, 0, width(), height() });
        layOutUnknown();
        map_->setPosition(width() / 2, height() / 2);
        marker_->setPosition(width() / 2, height() / 2);
    }

    void onAddedToStage() override
    {
        using display::Property;
        Control::onAddedToStage();
        pulse_.clear();
        pulse_.add(0,
            { .duration = 0.5,
                .changes = { { display::number(*marker_, Property::alpha), 0, 1 }, { display::number(*marker_, Property::scaleX), 1.25, 1 },
                    { display::number(*marker_, Property::scaleY), 1.25, 1 } },
                .ease = tween::linear,
                .count = 1'000'000 });
    }
    void onRemovedFromStage() override
    {
        pulse_.clear();
        Control::onRemovedFromStage();
    }

private:
    /// Where the knight has not been yet, in the same cells as the map.
    void layOutUnknown()
    {
        const auto texture = catalog::FrameResource::texture("map.psd/mapTop/normal");
        const double cell = 2 * map_->middleOf(0, 0).x;
        const auto firstEdge = [cell](double size) { return size / 2 - cell * (0.5 + std::ceil(size / 2 / cell)); };
        const base::Point corner { firstEdge(width()), firstEdge(height()) };
        unknown_->clear();
        ui::fillWithTextures(*unknown_, { corner.x, corner.y, width() - corner.x, height() - corner.y }, { &texture, 1 }, 0x5459D6, 1,
            cell / texture->width());
    }

    std::shared_ptr<display::QuadBatch> unknown_ = std::make_shared<display::QuadBatch>();
    std::shared_ptr<ui::TopDownMap> map_;
    std::shared_ptr<display::Image> marker_;
    tween::Timeline pulse_ { &tween::mainJuggler() };
};

MapResponseBox::MapResponseBox(std::shared_ptr<ui::TopDownMap> map)
    : SimpleBox(
        { .title = "Map", .content = std::make_shared<View>(std::move(map)), .designer = ui::GUIDesigner::createCenterGUI(300, 230) })
{
}

void MapResponseBox::setMapCenter(double x, double y)
{
    static_cast<View&>(content()).setCenter(x, y);
}

} // namespace boxes
