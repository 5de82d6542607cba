#pragma once

#include "widgets/button.h"
#include "widgets/image_loader.h"
#include "widgets/list_collection.h"

namespace widgets {

class List;

/// A row of a list: a button with the label and the picture of its item, and an accessory beside or below them.
class ItemRenderer : public Button {
public:
    enum class AccessoryPosition {
        right,
        left,
        bottom,
        manual // only `setAccessoryOffset` places it
    };

    std::type_index styleClass() const override { return typeid(ItemRenderer); }

    const std::shared_ptr<ListItem>& data() const { return data_; }
    void setData(std::shared_ptr<ListItem> value);
    /// Call this when the item has changed.
    void updateData();
    /// The row's place in the list.
    std::size_t index() const { return index_; }
    /// The list in which the row stands, or none.
    List* owner() const { return owner_; }
    void setPlace(List& owner, std::size_t index);

    using LoaderFactory = std::function<std::shared_ptr<ImageLoader>()>;
    /// Whether there is a function that makes the loader of the item's picture.
    bool hasIconLoaderFactory() const { return iconLoaderFactory_ != nullptr; }
    void setIconLoaderFactory(LoaderFactory value);
    /// Sets the function that makes the loader of the item's `accessoryTexture`.
    void setAccessoryLoaderFactory(LoaderFactory value);
    /// Whether the item's picture is shown.
    void setHasIcon(bool value);
    ImageLoader* iconLoader() const { return iconLoader_.get(); }

    display::Node* accessory() const { return accessory_.get(); }
    void setAccessory(std::shared_ptr<display::Node> value);
    AccessoryPosition accessoryPosition() const { return accessoryPosition_; }
    void setAccessoryPosition(AccessoryPosition value) { change(accessoryPosition_, value); }
    /// The distance that icon and label keep from the accessory. While it is NaN or infinite, `gap` is used instead.
    double accessoryGap() const { return accessoryGap_; }
    void setAccessoryGap(double value) { change(accessoryGap_, value); }
    const base::Point& accessoryOffset() const { return accessoryOffset_; }
    void setAccessoryOffset(double x, double y) { change(accessoryOffset_, base::Point { x, y }); }

    /// Selects the row, if the list allows it, before `triggered` is emitted.
    void trigger() override;

    /// Ignores touches outside the row, even where a part of the row reaches beyond it.
    display::Node* hitTest(base::Point point) override;

protected:
    void refresh() override;
    /// Updates label, picture and accessory from the item. Called when the item was replaced or has changed.
    virtual void commitData();
    bool isPressedBy(const display::Node& target) const override;
    base::Point contentSize() const override;
    void layoutContent(const base::Rectangle& area) override;

private:
    double spaceBeforeAccessory() const;
    void commitIcon();
    void commitAccessory();

    std::shared_ptr<ListItem> data_;
    std::size_t index_ = 0;
    List* owner_ = nullptr;
    LoaderFactory iconLoaderFactory_;
    std::shared_ptr<ImageLoader> iconLoader_;
    LoaderFactory accessoryLoaderFactory_;
    std::shared_ptr<ImageLoader> accessoryLoader_;
    bool hasIcon_ = true;
    std::shared_ptr<display::Node> accessory_;
    AccessoryPosition accessoryPosition_ = AccessoryPosition::right;
    double accessoryGap_ = std::numeric_limits<double>::quiet_NaN();
    base::Point accessoryOffset_;
    bool isDataOld_ = true;
};

} // namespace widgets
