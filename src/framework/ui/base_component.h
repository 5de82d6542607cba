#pragma once

#include "widgets/align.h"
#include "widgets/control.h"

namespace ui {

/// Whether a skin is stretched over its whole control.
enum class AutoFill {
    no,
    yes
};

/// A control with a background skin and a padding. Derived classes decide how the padding is used.
class BaseComponent : public widgets::Control {
public:
    std::type_index styleClass() const override { return typeid(BaseComponent); }

    display::Node* backgroundSkin() const { return backgroundSkin_.get(); }
    /// Sets the skin, which lies below all other children.
    virtual void setBackgroundSkin(std::shared_ptr<display::Node> value);
    void setAutoFillBackgroundSkin(AutoFill value) { change(autoFillBackgroundSkin_, value); }

    const widgets::Padding& padding() const { return padding_; }
    void setPadding(const widgets::Padding& value) { change(padding_, value); }

protected:
    void initialize() override;
    void refresh() override;

    /// Stretches a skin over the whole control.
    void fill(display::Node* skin, AutoFill autoFill) const;

private:
    std::shared_ptr<display::Node> backgroundSkin_;
    AutoFill autoFillBackgroundSkin_ = AutoFill::no;
    widgets::Padding padding_;
};

/// A component with a second skin right above the background.
class BaseSheet : public BaseComponent {
public:
    display::Node* foregroundSkin() const { return foregroundSkin_.get(); }
    virtual void setForegroundSkin(std::shared_ptr<display::Node> value);
    AutoFill autoFillForegroundSkin() const { return autoFillForegroundSkin_; }
    void setAutoFillForegroundSkin(AutoFill value) { change(autoFillForegroundSkin_, value); }

protected:
    void initialize() override;
    void refresh() override;

private:
    std::shared_ptr<display::Node> foregroundSkin_;
    AutoFill autoFillForegroundSkin_ = AutoFill::no;
};

} // namespace ui
