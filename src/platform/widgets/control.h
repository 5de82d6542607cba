#pragma once

#include "display/container.h"
#include "display/text.h"
#include "widgets/styled.h"

#include <limits>

namespace widgets {

/// The text formats of a control, for its enabled and its disabled state.
struct TextFormats {
    display::TextFormat normal;
    display::TextFormat disabled;
};

/// The base class of everything that is styled by a theme and lays itself out. A change only marks the control. Once per frame,
/// all marked controls are laid out, parents before children.
///
/// When a control is first added to the stage or validated, `initialize` runs, `initialized` is emitted, and the theme styles the
/// control by its style names. After the first layout, `created` is emitted.
class Control : public display::Container, public Styled {
public:
    Control();
    ~Control() override;

    std::type_index styleClass() const override { return typeid(Control); }

    /// The control's own size, without its scale. It is 0 until it is set or the control is laid out. Set it to NaN to let the
    /// control measure itself again.
    double width() const override { return width_; }
    double height() const override { return height_; }
    void setWidth(double value) override;
    void setHeight(double value) override;
    void setSize(double width, double height);
    /// The size as it was set; NaN while the control measures itself.
    double explicitWidth() const { return explicitWidth_; }
    double explicitHeight() const { return explicitHeight_; }

    /// Limits for a size that the control measures itself.
    double maxWidth() const { return maxWidth_; }
    double maxHeight() const { return maxHeight_; }
    void setMinWidth(double value) { change(minWidth_, value); }
    void setMinSize(double width, double height)
    {
        change(minWidth_, width);
        change(minHeight_, height);
    }
    void setMaxWidth(double value) { change(maxWidth_, value); }
    void setMaxHeight(double value) { change(maxHeight_, value); }

    /// The smallest area, centred on the control, in which it takes touches. The control itself may be smaller.
    void setMinTouchSize(double width, double height) { minTouchSize_ = { width, height }; }

    bool isEnabled() const { return isEnabled_; }
    virtual void setEnabled(bool value);

    /// Whether layouts place this control. If not, they ignore it.
    bool isInLayout() const { return isInLayout_; }
    void setInLayout(bool value);

    /// Sets the text formats. Controls without text ignore them.
    virtual void setTextFormats(const TextFormats&) { }

    /// Marks the control as changed: it is laid out before the next frame is drawn.
    void invalidate();
    /// Lays the control out now if anything has changed.
    void validate() override;

    bool isInitialized() const { return isInitialized_; }
    /// Whether the control has been laid out at least once.
    bool isCreated() const { return isCreated_; }

    base::Signal<> initialized;
    base::Signal<> created;
    base::Signal<> resized;

    base::Rectangle boundsBy(const display::Matrix& matrix) const override;
    display::Node* hitTest(base::Point point) override;

protected:
    /// Creates the parts of the control. It is called once.
    virtual void initialize() { }
    /// Updates the size, children and texts of the control after a change. If this changes the control again, `refresh` is called
    /// again.
    virtual void refresh() { }
    /// Called when a control inside this one has changed its size, or has joined or left the layout.
    virtual void onChildResized(Control&) { }

    void onAddedToStage() override;

    /// The area in which the control takes touches, in its own space.
    base::Rectangle touchArea() const;
    /// Sets the size that the control has measured. Its limits apply. A size that was set explicitly has priority.
    void setMeasuredSize(double width, double height);
    /// Sets the size without regard to limits.
    void setActualSize(double width, double height);

    /// Replaces a child by another one. Either may be null. A child at index 0 is drawn below all others.
    template <class Child>
    void replacePart(std::shared_ptr<Child>& part, std::shared_ptr<Child> by, std::size_t index = std::numeric_limits<std::size_t>::max())
    {
        if (part)
            removeChild(*part);
        part = std::move(by);
        if (part)
            addChildAt(part, index);
    }
    /// Makes a background as large as the control.
    void stretch(const std::shared_ptr<display::Node>& background) const;

    /// Stores a value, and marks the control as changed if the value is new.
    template <class Value>
    void change(Value& member, const Value& value)
    {
        if (member == value || (member != member && value != value)) // two NaNs count as equal
            return;
        member = value;
        invalidate();
    }

private:
    void initializeOnce();
    void tellControlAbove();

    double width_ = 0;
    double height_ = 0;
    double explicitWidth_ = std::numeric_limits<double>::quiet_NaN();
    double explicitHeight_ = std::numeric_limits<double>::quiet_NaN();
    double minWidth_ = 0;
    double minHeight_ = 0;
    double maxWidth_ = std::numeric_limits<double>::infinity();
    double maxHeight_ = std::numeric_limits<double>::infinity();
    base::Point minTouchSize_;
    bool isInvalid_ = true;
    bool isValidating_ = false; // `refresh` is running
    bool isEnabled_ = true;
    bool isInLayout_ = true;
    bool isInitializing_ = false;
    bool isInitialized_ = false;
    bool isCreated_ = false;
    bool isQueued_ = false;

    friend class ValidationQueue;
};

/// The size of a node in the space of its parent. A control is styled and laid out first.
base::Point measure(display::Node& node);

/// Lays out every control on the stage that has changed. The engine does this once per frame.
void validateControls();

} // namespace widgets
