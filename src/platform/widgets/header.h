#pragma once

#include "widgets/align.h"
#include "widgets/text_renderer.h"

namespace widgets {

/// A title in the middle of a bar.
class Header : public Control {
public:
    explicit Header(std::string title = {});

    std::type_index styleClass() const override { return typeid(Header); }

    const std::string& title() const { return title_->text(); }
    void setTitle(const std::string& value) { title_->setText(value); }
    void setTextFormats(const TextFormats& value) override { title_->setTextFormats(value); }

    display::Node* backgroundSkin() const { return backgroundSkin_.get(); }
    void setBackgroundSkin(std::shared_ptr<display::Node> value);
    const Padding& padding() const { return padding_; }
    void setPadding(const Padding& value) { change(padding_, value); }

protected:
    void refresh() override;
    void onChildResized(Control&) override { invalidate(); }

private:
    std::shared_ptr<TextRenderer> title_;
    std::shared_ptr<display::Node> backgroundSkin_;
    Padding padding_;
};

} // namespace widgets
