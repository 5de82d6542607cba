#pragma once

#include "tween/timeline.h"
#include "widgets/align.h"
#include "widgets/skin.h"
#include "widgets/text_renderer.h"

namespace widgets {

enum class IconPosition {
    left,
    right,
    top,
    bottom,
    leftBaseline, // on the left; icon and label have a common baseline
    rightBaseline,
    manual // only `setIconOffset` places the icon
};

/// A label, an icon or both on a background, which the player can tap. A tap also changes the selection of a toggle button.
class Button : public Control {
public:
    explicit Button(std::string label = {});

    std::type_index styleClass() const override { return typeid(Button); }

    /// Emitted when the button was tapped.
    base::Signal<> triggered;
    /// Emitted when the selection has changed.
    base::Signal<> changed;

    const std::string& label() const { return label_; }
    void setLabel(const std::string& value) { change(label_, value); }
    /// Texts that replace the label while the button is selected or disabled. Without one the label stays.
    void setSelectedLabel(std::optional<std::string> value) { change(selectedLabel_, value); }
    const std::optional<std::string>& disabledLabel() const { return disabledLabel_; }
    void setDisabledLabel(std::optional<std::string> value) { change(disabledLabel_, value); }
    /// A colour that replaces the one of the label's format.
    void setLabelColor(std::optional<std::uint32_t> value) { change(labelColor_, value); }
    /// Whether the label is shown. If not, it takes no room either.
    void setHasLabel(bool value) { change(hasLabel_, value); }
    /// The control that draws the label; null before the first layout, and while the label is hidden.
    TextRenderer* labelRenderer() const { return labelRenderer_.get(); }
    void setTextFormats(const TextFormats& value) override;
    void setWordWrap(bool value) { change(wordWrap_, value); }

    /// The default icon, and those that replace it in the selected and the disabled state. Icons set by `setStateIcons`
    /// replace them all.
    const std::shared_ptr<display::Node>& defaultIcon() const { return defaultIcon_; }
    void setDefaultIcon(std::shared_ptr<display::Node> value) { change(defaultIcon_, value); }
    void setSelectedIcon(std::shared_ptr<display::Node> value) { change(selectedIcon_, value); }
    void setDisabledIcon(std::shared_ptr<display::Node> value) { change(disabledIcon_, value); }
    const std::shared_ptr<display::Node>& disabledIcon() const { return disabledIcon_; }
    void setStateIcons(StateSkins value);

    /// The background: a default picture and another one for the disabled state, or a picture for each state.
    const std::shared_ptr<display::Node>& defaultSkin() const { return defaultSkin_; }
    void setDefaultSkin(std::shared_ptr<display::Node> value) { change(defaultSkin_, value); }
    void setDisabledSkin(std::shared_ptr<display::Node> value) { change(disabledSkin_, value); }
    void setStateSkins(StateSkins value);

    void setIconPosition(IconPosition value) { change(iconPosition_, value); }
    /// The distance between icon and label; an infinite one puts them at opposite edges.
    double gap() const { return gap_; }
    void setGap(double value) { change(gap_, value); }
    const Padding& padding() const { return padding_; }
    void setPadding(const Padding& value) { change(padding_, value); }
    HorizontalAlign horizontalAlign() const { return horizontalAlign_; }
    void setHorizontalAlign(HorizontalAlign value) { change(horizontalAlign_, value); }
    VerticalAlign verticalAlign() const { return verticalAlign_; }
    void setVerticalAlign(VerticalAlign value) { change(verticalAlign_, value); }
    void setIconOffset(double x, double y) { change(iconOffset_, base::Point { x, y }); }
    void setLabelOffset(double x, double y) { change(labelOffset_, base::Point { x, y }); }

    bool isToggle() const { return isToggle_; }
    void setToggle(bool value) { isToggle_ = value; }
    bool isSelected() const { return isSelected_; }
    void setSelected(bool value);

    ButtonState state() const { return state_; }
    void setEnabled(bool value) override;
    /// Whether the button is drawn smaller while it is pressed. This suits buttons whose background doesn't change.
    void setShrinking(bool value) { isShrinking_ = value; }
    /// Lets a pressed button come up again without triggering it.
    void releasePress();

    /// Does what a tap does.
    virtual void trigger();

    const display::Access* findAccess(display::Property property) const override;

protected:
    void refresh() override;
    void draw(display::Painter& painter, const display::DrawState& state) override;
    void onTouch(display::TouchEvent& event) override;
    void onRemovedFromStage() override;
    void onChildResized(Control& child) override;

    /// Whether a touch on this part of the button presses it.
    virtual bool isPressedBy(const display::Node&) const { return true; }
    /// The size that icon and label need, without the padding.
    virtual base::Point contentSize() const;
    /// Places icon and label. The area lies within the padding.
    virtual void layoutContent(const base::Rectangle& area);

    display::Node* icon() const { return icon_.get(); }
    /// Whether the icon stands above or below the label.
    bool isStacked() const { return iconPosition_ == IconPosition::top || iconPosition_ == IconPosition::bottom; }
    /// The background that is shown now.
    display::Node* skin() const { return skin_.get(); }

private:
    void setState(ButtonState value);
    void refreshLabel();
    void refreshIcon();
    void refreshSkin();
    std::string shownLabel() const;
    bool isLabelShown() const;

    std::string label_;
    std::optional<std::string> selectedLabel_;
    std::optional<std::string> disabledLabel_;
    std::optional<std::uint32_t> labelColor_;
    std::shared_ptr<TextRenderer> labelRenderer_;
    std::optional<TextFormats> textFormats_;
    std::shared_ptr<display::Node> defaultIcon_;
    std::shared_ptr<display::Node> selectedIcon_;
    std::shared_ptr<display::Node> disabledIcon_;
    std::optional<StateSkins> stateIcons_;
    const Skin* stateIcon_ = nullptr;
    std::shared_ptr<display::Node> icon_;
    std::shared_ptr<display::Node> defaultSkin_;
    std::shared_ptr<display::Node> disabledSkin_;
    std::optional<StateSkins> stateSkins_;
    const Skin* stateSkin_ = nullptr; // the skin from which the present background was made
    std::shared_ptr<display::Node> skin_;
    base::Point skinSize_; // the original size of the background
    Padding padding_;
    double gap_ = 0;
    base::Point iconOffset_;
    base::Point labelOffset_;
    IconPosition iconPosition_ = IconPosition::left;
    HorizontalAlign horizontalAlign_ = HorizontalAlign::center;
    VerticalAlign verticalAlign_ = VerticalAlign::middle;
    ButtonState state_ = ButtonState::up;
    int touch_ = -1; // the touch that presses the button
    bool hasLabel_ = true;
    bool wordWrap_ = false;
    bool isToggle_ = false;
    bool isSelected_ = false;
    bool isShrinking_ = false;
    double press_ = 0; // how far the button has shrunk, from 0 to 1
    tween::Running releasing_;
};

} // namespace widgets
