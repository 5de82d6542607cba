#pragma once

#include "ui/list_item_data.h"
#include "widgets/item_renderer.h"

namespace motion {
class EffectJuggler;
}

namespace ui {

/// A row that shows an entry: its texts and icon, its looks while it is locked, and its accessory, made anew whenever
/// the entry is taken over.
class SimpleListItemRenderer : public widgets::ItemRenderer {
public:
    enum class BubbleTrigger {
        no,
        yes // the list tells which entry was tapped
    };

    explicit SimpleListItemRenderer(BubbleTrigger bubble = BubbleTrigger::no);

    /// None when the row shows no entry of this kind.
    SimpleListItemData* entry() const { return dynamic_cast<SimpleListItemData*>(data().get()); }

    /// Called after an entry was taken over.
    void setOnCommitData(std::function<void(SimpleListItemRenderer&)> value) { onCommitData_ = std::move(value); }
    /// NaN: its own width; a height that fits the row.
    void setAccessorySize(double width, double height = std::numeric_limits<double>::quiet_NaN());
    /// Told of what happens to the accessory. Without one, the entry is told.
    void setAccessoryEvent(std::function<void(AccessoryEvent, SimpleListItemRenderer&, display::Node&)> value)
    {
        accessoryEvent_ = std::move(value);
    }
    /// The icon fills a square as high as the row.
    void setAutoScaleIcon(bool value) { isAutoScaleIcon_ = value; }
    /// Moves the skin of the selected row. All rows of a list share it.
    void setSelectedSkinAnimator(std::shared_ptr<motion::EffectJuggler> value) { selectedSkinAnimator_ = std::move(value); }

    /// Pictures that the owner attaches to the row.
    std::vector<std::shared_ptr<display::Node>> stickers;

protected:
    void refresh() override;
    void commitData() override;
    void layoutContent(const base::Rectangle& area) override;

private:
    void connectAccessory();
    void updateAccessory();
    void fitBelow(display::Node& accessory, const base::Rectangle& area);

    std::function<void(SimpleListItemRenderer&)> onCommitData_;
    std::function<void(AccessoryEvent, SimpleListItemRenderer&, display::Node&)> accessoryEvent_;
    std::vector<base::Connection> accessoryConnections_;
    base::Point accessorySize_ { std::numeric_limits<double>::quiet_NaN(), std::numeric_limits<double>::quiet_NaN() };
    std::shared_ptr<motion::EffectJuggler> selectedSkinAnimator_;
    bool isAutoScaleIcon_ = false;
};

/// An achievement: a black silhouette until it is reached.
class AchievementListItemRenderer : public SimpleListItemRenderer {
protected:
    void commitData() override;
};

} // namespace ui
