#pragma once

#include "display/container.h"
#include "display/text.h"
#include "widgets/styled.h"

#include <limits>

namespace widgets {

/// The texts of a control in both of its moods.
struct TextFormats {
    display::TextFormat normal;
    display::TextFormat disabled;
};

/// The base of everything that has a look given by a theme and lays itself out. Changes only mark it; once a frame all
/// marked controls are laid out, parents before children.
///
/// Its life: it comes onto the stage (or is validated) for the first time, `initialize` runs, then listeners of
/// `initialized`, then the theme styles it by its style names; after its first layout `created` is told.
class Control : public display::Container, public Styled {
public:
    Control();
    ~Control() override;

    std::type_index styleClass() const override { return typeid(Control); }

    /// The control's own size, untouched by scales. It is 0 until the control was laid out, unless it was set. NaN lets the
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

    /// The room around its middle in which the control takes touches, even if it is smaller.
    void setMinTouchSize(double width, double height) { minTouchSize_ = { width, height }; }

    bool isEnabled() const { return isEnabled_; }
    virtual void setEnabled(bool value);

    /// Layouts pass over controls that are left out.
    bool isInLayout() const { return isInLayout_; }
    void setInLayout(bool value);

    /// The formats of its texts, for controls that show some.
    virtual void setTextFormats(const TextFormats&) { }

    /// Marks the control as changed: it is laid out in the next frame.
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
    /// Builds what the control consists of. It is called once.
    virtual void initialize() { }
    /// Brings the control up to date with all that has changed: size, children, texts. May change the control itself:
    /// it is then called again.
    virtual void refresh() { }
    /// Called when a control below this one has given itself another size, or no longer takes part in the layout.
    virtual void onChildResized(Control&) { }

    void onAddedToStage() override;

    /// The room in which it takes touches, in its own space.
    base::Rectangle touchArea() const;
    /// Tells the size that the control would like to have. A size that was set wins over it; otherwise the limits count.
    void setMeasuredSize(double width, double height);
    /// Sets the size without regard to limits.
    void setActualSize(double width, double height);

    /// Puts another child in the place of this one. Either may be null. Index 0 lies below all others.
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

    /// Stores a value, and marks the control as changed if it is another one.
    template <class Value>
    void change(Value& member, const Value& value)
    {
        if (member == value || (member != member && value != value)) // NaN stays NaN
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
    bool isValidating_ = false; // `refresh` is at work
    bool isEnabled_ = true;
    bool isInLayout_ = true;
    bool isInitializing_ = false;
    bool isInitialized_ = false;
    bool isCreated_ = false;
    bool isQueued_ = false;

    friend class ValidationQueue;
};

/// The size of a node as its parent sees it. A control gets its look and its layout first.
base::Point measure(display::Node& node);

/// Lays out every control on the stage that has changed. The engine does it once a frame.
void validateControls();

} // namespace widgets
