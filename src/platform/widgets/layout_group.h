#pragma once

#include "widgets/control.h"
#include "widgets/layout.h"

namespace widgets {

/// Holds other nodes and places them by a layout, if it has one.
class LayoutGroup : public Control {
public:
    std::type_index styleClass() const override { return typeid(LayoutGroup); }

    Layout* layout() const { return layout_.get(); }
    void setLayout(std::shared_ptr<Layout> value);
    /// The background. It is as large as the group and is drawn behind everything else.
    display::Node* backgroundSkin() const { return backgroundSkin_.get(); }
    void setBackgroundSkin(std::shared_ptr<display::Node> value);
    /// Whether the parts of the children that lie outside the group are hidden.
    void setClipped(bool value) { change(isClipped_, value); }

protected:
    void refresh() override;
    void onChildResized(Control&) override { invalidate(); }
    void onChildrenChanged() override { invalidate(); }

private:
    std::shared_ptr<Layout> layout_;
    std::shared_ptr<display::Node> backgroundSkin_;
    base::Point backgroundSize_; // the original size of the background
    bool isClipped_ = false;
};

} // namespace widgets
