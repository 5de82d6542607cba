#pragma once

#include "ui/list_item_data.h"
#include "widgets/item_renderer.h"

#include <map>

namespace motion {
class EffectJuggler;
}

namespace ui {

/// A row that shows an entry: its texts, its icon, its locked state and its accessory. The accessory is made again each
/// time the row loads an entry.
class SimpleListItemRenderer : public widgets::ItemRenderer {
public:
    /// The style name of buttons inside rows.
    static constexpr const char* LIST_ITEM_RENDERER_BUTTON = "quarn-list-item-renderer-button";

    enum class BubbleTrigger {
        no,
        yes // the list reports which entry was tapped
    };

    explicit SimpleListItemRenderer(BubbleTrigger bubble = BubbleTrigger::no);

    std::type_index styleClass() const override { return typeid(SimpleListItemRenderer); }

    /// The entry; null if the row shows other data.
    SimpleListItemData* entry() const { return dynamic_cast<SimpleListItemData*>(data().get()); }

    /// Sets a function that is called after the row has loaded an entry.
    void setOnCommitData(std::function<void(SimpleListItemRenderer&)> value) { onCommitData_ = std::move(value); }
    /// What an accessory at the bottom must not cover.
    enum class Below {
        iconAndLabel,
        label // the icon may stand beside the accessory
    };
    /// Pass this to `setAccessorySize` as `topPadding` if an accessory at the bottom should keep its own height. It then
    /// stands at the lower edge of the row.
    static constexpr double NOT_FITTED = std::numeric_limits<double>::max();
    /// Sets the size of the accessory. If `width` is NaN, it keeps its own width. If `height` is NaN, its height is fitted
    /// to the row. `topPadding` adds room above an accessory at the bottom.
    SimpleListItemRenderer& setAccessorySize(double width, double height = std::numeric_limits<double>::quiet_NaN(), double topPadding = 0,
        Below below = Below::iconAndLabel);
    /// A function that is called for one event of the accessory.
    using AccessoryEventFunc = std::function<void(SimpleListItemRenderer&, display::Node& accessory)>;
    SimpleListItemRenderer& setAccessoryEvent(AccessoryEvent event, AccessoryEventFunc value);
    /// Whether the icon is scaled with the row: to its height if the icon is beside the label, to its width if the icon
    /// is above or below the label.
    void setAutoScaleIcon(bool value) { isAutoScaleIcon_ = value; }
    /// Sets the animation of the selected row's skin. All rows of a list share it.
    void setSelectedSkinAnimator(std::shared_ptr<motion::EffectJuggler> value) { selectedSkinAnimator_ = std::move(value); }

    /// Pictures that a derived class adds to the row.
    std::vector<std::shared_ptr<display::Node>> stickers;

protected:
    void refresh() override;
    void commitData() override;
    void layoutContent(const base::Rectangle& area) override;
    /// Applies the entry's `accessoryProperty` to the accessory.
    virtual void updateAccessory();

private:
    void connectAccessory();
    void scaleIcon();
    void fitBelow(display::Node& accessory, const base::Rectangle& area);

    std::function<void(SimpleListItemRenderer&)> onCommitData_;
    std::optional<base::Point> ownSize_; // the row's own size while an entry sets another one
    std::map<AccessoryEvent, AccessoryEventFunc> accessoryEvents_;
    std::vector<base::Connection> accessoryConnections_;
    base::Point accessorySize_ { std::numeric_limits<double>::quiet_NaN(), std::numeric_limits<double>::quiet_NaN() };
    double accessoryTopPadding_ = 0;
    Below accessoryBelow_ = Below::iconAndLabel;
    std::shared_ptr<motion::EffectJuggler> selectedSkinAnimator_;
    bool isAutoScaleIcon_ = false;
};

/// A row of a grouped list. Unlike other rows, it is not disabled while its entry is locked.
class SimpleGroupedListItemRenderer : public SimpleListItemRenderer {
public:
    SimpleGroupedListItemRenderer() { setAccessoryPosition(AccessoryPosition::right); }

    std::type_index styleClass() const override { return typeid(SimpleGroupedListItemRenderer); }

protected:
    void commitData() override;
};

/// A row whose accessory is placed a little lower.
class BackpackListItemRenderer : public SimpleListItemRenderer {
public:
    explicit BackpackListItemRenderer(BubbleTrigger bubble = BubbleTrigger::no)
        : SimpleListItemRenderer(bubble)
    {
        setAccessoryOffset(0, 10);
    }

    std::type_index styleClass() const override { return typeid(BackpackListItemRenderer); }
};

/// A row for an achievement. Its icon is a black silhouette while the achievement is locked.
class AchievementListItemRenderer : public SimpleListItemRenderer {
public:
    using SimpleListItemRenderer::SimpleListItemRenderer;

protected:
    void commitData() override;
};

} // namespace ui
