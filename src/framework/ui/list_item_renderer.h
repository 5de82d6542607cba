#pragma once

#include "ui/list_item_data.h"
#include "widgets/item_renderer.h"

#include <map>

namespace motion {
class EffectJuggler;
}

namespace ui {

/// A row that shows an entry: its texts and icon, its looks while it is locked, and its accessory, made anew whenever
/// the entry is taken over.
class SimpleListItemRenderer : public widgets::ItemRenderer {
public:
    /// The style name of buttons inside rows.
    static constexpr const char* LIST_ITEM_RENDERER_BUTTON = "quarn-list-item-renderer-button";

    enum class BubbleTrigger {
        no,
        yes // the list tells which entry was tapped
    };

    explicit SimpleListItemRenderer(BubbleTrigger bubble = BubbleTrigger::no);

    std::type_index styleClass() const override { return typeid(SimpleListItemRenderer); }

    /// The entry; none if the row shows no entry of this kind.
    SimpleListItemData* entry() const { return dynamic_cast<SimpleListItemData*>(data().get()); }

    /// Called after an entry was taken over.
    void setOnCommitData(std::function<void(SimpleListItemRenderer&)> value) { onCommitData_ = std::move(value); }
    enum class Below {
        iconAndLabel,
        label // the icon may stand beside the accessory
    };
    /// Sets the size of the accessory. NaN gives it its own width, and a height that fits the row. An accessory at the bottom
    /// can have more room above it; with `NOT_FITTED` it keeps its height and its place at the edge.
    static constexpr double NOT_FITTED = std::numeric_limits<double>::max();
    SimpleListItemRenderer& setAccessorySize(double width, double height = std::numeric_limits<double>::quiet_NaN(), double topPadding = 0,
        Below below = Below::iconAndLabel);
    /// A function that is told of one event of the accessory.
    using AccessoryEventFunc = std::function<void(SimpleListItemRenderer&, display::Node& accessory)>;
    SimpleListItemRenderer& setAccessoryEvent(AccessoryEvent event, AccessoryEventFunc value);
    /// Whether the icon fills a square as high as the row, or is as wide as the row where it stands above or below the label.
    void setAutoScaleIcon(bool value) { isAutoScaleIcon_ = value; }
    /// Moves the skin of the selected row. All rows of a list share it.
    void setSelectedSkinAnimator(std::shared_ptr<motion::EffectJuggler> value) { selectedSkinAnimator_ = std::move(value); }

    /// Pictures that the owner attaches to the row.
    std::vector<std::shared_ptr<display::Node>> stickers;

protected:
    void refresh() override;
    void commitData() override;
    void layoutContent(const base::Rectangle& area) override;
    /// Gives the accessory the value that the entry has for it.
    virtual void updateAccessory();

private:
    void connectAccessory();
    void scaleIcon();
    void fitBelow(display::Node& accessory, const base::Rectangle& area);

    std::function<void(SimpleListItemRenderer&)> onCommitData_;
    std::optional<base::Point> ownSize_; // its own size while an entry gives it another one
    std::map<AccessoryEvent, AccessoryEventFunc> accessoryEvents_;
    std::vector<base::Connection> accessoryConnections_;
    base::Point accessorySize_ { std::numeric_limits<double>::quiet_NaN(), std::numeric_limits<double>::quiet_NaN() };
    double accessoryTopPadding_ = 0;
    Below accessoryBelow_ = Below::iconAndLabel;
    std::shared_ptr<motion::EffectJuggler> selectedSkinAnimator_;
    bool isAutoScaleIcon_ = false;
};

/// A row of a grouped list: it is enabled as its entry says, also while that is locked.
class SimpleGroupedListItemRenderer : public SimpleListItemRenderer {
public:
    SimpleGroupedListItemRenderer() { setAccessoryPosition(AccessoryPosition::right); }

    std::type_index styleClass() const override { return typeid(SimpleGroupedListItemRenderer); }

protected:
    void commitData() override;
};

/// A row whose accessory hangs a little lower.
class BackpackListItemRenderer : public SimpleListItemRenderer {
public:
    explicit BackpackListItemRenderer(BubbleTrigger bubble = BubbleTrigger::no)
        : SimpleListItemRenderer(bubble)
    {
        setAccessoryOffset(0, 10);
    }

    std::type_index styleClass() const override { return typeid(BackpackListItemRenderer); }
};

/// An achievement: a black silhouette until it is reached.
class AchievementListItemRenderer : public SimpleListItemRenderer {
public:
    using SimpleListItemRenderer::SimpleListItemRenderer;

protected:
    void commitData() override;
};

} // namespace ui
