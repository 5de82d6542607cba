#pragma once

#include "widgets/align.h"
#include "widgets/text_renderer.h"

namespace widgets {

/// A title in the middle of a bar, with room for other things at both ends.
class Header : public Control {
public:
    explicit Header(std::string title = {});

    std::type_index styleClass() const override { return typeid(Header); }

    const std::string& title() const { return title_->text(); }
    void setTitle(const std::string& value) { title_->setText(value); }
    TextRenderer& titleRenderer() { return *title_; }
    void setTextFormats(const TextFormats& value) override { title_->setTextFormats(value); }

    void setLeftItem(std::shared_ptr<display::Node> value) { setItem(leftItem_, std::move(value)); }
    void setRightItem(std::shared_ptr<display::Node> value) { setItem(rightItem_, std::move(value)); }

    display::Node* backgroundSkin() const { return backgroundSkin_.get(); }
    void setBackgroundSkin(std::shared_ptr<display::Node> value);
    const Padding& padding() const { return padding_; }
    void setPadding(const Padding& value) { change(padding_, value); }
    /// Between the title and the things at the ends.
    void setTitleGap(double value) { change(titleGap_, value); }

protected:
    void refresh() override;
    void onChildResized(Control&) override { invalidate(); }

private:
    void setItem(std::shared_ptr<display::Node>& place, std::shared_ptr<display::Node> value);

    std::shared_ptr<TextRenderer> title_;
    std::shared_ptr<display::Node> leftItem_;
    std::shared_ptr<display::Node> rightItem_;
    std::shared_ptr<display::Node> backgroundSkin_;
    Padding padding_;
    double titleGap_ = 0;
};

} // namespace widgets
