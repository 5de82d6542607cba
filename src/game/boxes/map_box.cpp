#include "boxes/map_box.h"

#include "boxes/game_response_box.h"
#include "catalog/frame_resource.h"
#include "motion/effect_juggler.h"
#include "motion/fills.h"
#include "ui/gui_factories.h"

#include <cmath>

namespace boxes {

using display::Property;

/// The part of the map that fits, and a marker that pulses over it.
class MapResponseBox::View : public widgets::Control {
public:
    explicit View(std::shared_ptr<ui::SimpleTopDownMap> map)
        : map_(std::move(map))
        , marker_(ui::createImage(catalog::FrameResource::texture("map.psd/mapTop/current")))
    {
        addChild(frame_);
        addChild(window_);
        window_->setTouchable(false);
        window_->addChild(unknown_);
        window_->addChild(map_);
        marker_->pivotOnMiddle();
        window_->addChild(marker_);
        pulse_.setFirstValueDefault(true);
        pulse_.setTarget(marker_.get());
        tween::mainJuggler().add(pulse_);
    }

    void setCenter(base::Point place)
    {
        const base::Point corner = map_->getLocation(place, ui::SimpleTopDownMap::Snap::toTile);
        map_->setPivot({ corner.x + map_->textureWidth() / 2, corner.y + map_->textureHeight() / 2 });
    }

protected:
    void refresh() override
    {
        constexpr double MARGIN = 5;
        frame_->setPosition(-MARGIN, -MARGIN);
        frame_->setWidth(width() + 2 * MARGIN);
        frame_->setHeight(height() + 2 * MARGIN);
        window_->setClip(base::Rectangle { 0, 0, width(), height() });
        layOutUnknown();
        map_->setPosition(width() / 2, height() / 2);
        marker_->setPosition(width() / 2, height() / 2);
    }

private:
    /// Fills the background with unknown cells. They show wherever the map above them is still empty.
    void layOutUnknown()
    {
        const auto texture = catalog::FrameResource::texture("map.psd/mapTop/normal");
        unknown_->clear();
        if (!texture)
            return;
        const double cell = map_->textureWidth();
        const auto firstEdge = [cell](double size) { return size / 2 - cell * (0.5 + std::ceil(size / 2 / cell)); };
        const base::Point corner { firstEdge(width()), firstEdge(height()) };
        motion::fillWithTextures(*unknown_, { corner.x, corner.y, width() - corner.x, height() - corner.y }, { &texture, 1 }, 0x5459D6, 1,
            cell / texture->width());
    }

    std::shared_ptr<display::Node> frame_ = GameResponseBox::greyPanel();
    std::shared_ptr<display::Container> window_ = std::make_shared<display::Container>();
    std::shared_ptr<display::QuadBatch> unknown_ = std::make_shared<display::QuadBatch>();
    std::shared_ptr<ui::SimpleTopDownMap> map_;
    std::shared_ptr<display::Image> marker_;
    motion::QueuePropertyJuggler pulse_ { 0.5,
        { { { Property::alpha, 1 }, { Property::scale, 1 } }, { { Property::alpha, 0 }, { Property::scale, 1.25 } } } };
};

MapResponseBox::MapResponseBox(std::shared_ptr<ui::SimpleTopDownMap> map, const ui::DefaultTemplate* prototype)
    : SimpleBox({ .title = "Map",
        .content = std::make_shared<View>(std::move(map)),
        .prototype = prototype,
        .designer = layout::GUIDesigner::createCenterGUI(300, 230) })
{
}

void MapResponseBox::setMapCenter(base::Point place)
{
    static_cast<View&>(content()).setCenter(place);
}

} // namespace boxes
