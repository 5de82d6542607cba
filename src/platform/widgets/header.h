#pragma once

#include "widgets/align.h"
#include "widgets/text_renderer.h"

namespace widgets {

/// A title in the middle of a bar, and items at its two ends.
class Header : public Control {
public:
    explicit Header(std::string title = {});

    std::type_index styleClass() const override { return typeid(Header); }

    const std::string& title() const { return title_->text(); }
    void setTitle(const std::string& value) { title_->setText(value); }
    void setTextFormats(const TextFormats& value) override { title_->setTextFormats(value); }

    using Items = std::vector<std::shared_ptr<display::Node>>;
    void setLeftItems(Items value) { setItems(leftItems_, std::move(value)); }
    void setRightItems(Items value) { setItems(rightItems_, std::move(value)); }
    /// The distance between the items of one end.
    double gap() const { return gap_; }
    void setGap(double value) { change(gap_, value); }
    /// The distance between the items and the title.
    void setTitleGap(double value) { change(titleGap_, value); }

    display::Node* backgroundSkin() const { return backgroundSkin_.get(); }
    void setBackgroundSkin(std::shared_ptr<display::Node> value);
    const Padding& padding() const { return padding_; }
    void setPadding(const Padding& value) { change(padding_, value); }

protected:
    void refresh() override;
    void onChildResized(Control&) override { invalidate(); }

private:
    void setItems(Items& items, Items value);
    /// The width that the items of one end take from the title.
    double widthOf(const Items& items) const;

    std::shared_ptr<TextRenderer> title_;
    std::shared_ptr<display::Node> backgroundSkin_;
    Items leftItems_;
    Items rightItems_;
    Padding padding_;
    double gap_ = 0;
    double titleGap_ = 0;
};

} // namespace widgets
