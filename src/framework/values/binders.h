#pragma once

#include "base/link.h"
#include "display/node.h"
#include "values/numeric_property.h"

namespace values {

/// Shows the text of a property in a display object, which may be destroyed at any time.
class TextBinder : public IBinder {
public:
    /// Throws when the display object has no such property.
    explicit TextBinder(display::Node& displayObject, display::Property name = display::Property::text);

    /// Called each time a text has been written.
    std::function<void(const BaseProperty& property, display::Node& displayObject)> onRefreshFunc;

    bool refresh(const BaseProperty& property) override;

    /// The display object; null if it was destroyed.
    display::Node* displayObject() const { return displayObject_.get(); }

    // These make a binder, add it to the property and return it.
    static std::shared_ptr<TextBinder> createNormalBinder(
        BaseProperty& target, display::Node& displayObject, display::Property name = display::Property::text);
    static std::shared_ptr<TextBinder> createLabelBinder(BaseProperty& target, display::Node& label)
    {
        return createNormalBinder(target, label);
    }
    static std::shared_ptr<TextBinder> createTextRendererBinder(BaseProperty& target, display::Node& renderer)
    {
        return createNormalBinder(target, renderer);
    }
    static std::shared_ptr<TextBinder> createButtonBinder(BaseProperty& target, display::Node& button)
    {
        return createNormalBinder(target, button, display::Property::label);
    }
    // These make the display object, too; it lives at least as long as the binder.
    static std::shared_ptr<TextBinder> createLabelBinder(BaseProperty& target) { return createTextRendererBinder(target); }
    static std::shared_ptr<TextBinder> createTextRendererBinder(BaseProperty& target);
    static std::shared_ptr<TextBinder> createButtonBinder(BaseProperty& target);

protected:
    /// Writes a value. Returns false if the display object was destroyed.
    bool write(const display::PropertyValue& value);

private:
    static std::shared_ptr<TextBinder> createOwningBinder(
        BaseProperty& target, std::shared_ptr<display::Node> displayObject, display::Property name);

    base::Link<display::Node> displayObject_;
    std::shared_ptr<display::Node> own_; ///< keeps the display object alive if the binder has made it
    const display::Access* access_;
};

/// Shows the value that a function makes from a property. It does not call `onRefreshFunc`.
class ParserBinder : public TextBinder {
public:
    using ParserFunc = std::function<display::PropertyValue(const BaseProperty& property)>;

    ParserBinder(display::Node& displayObject, display::Property name, ParserFunc parserFunc)
        : TextBinder(displayObject, name)
        , parserFunc_(std::move(parserFunc))
    {
    }

    bool refresh(const BaseProperty& property) override;

    static std::shared_ptr<ParserBinder> createBooleanBinder(
        BooleanProperty& property, display::Node& displayObject, display::Property name, ParserFunc parserFunc);

    // These make functions for boolean properties.
    static ParserFunc buildBooleanToColorFunc(std::uint32_t trueColor, std::uint32_t falseColor);
    static ParserFunc buildBooleanToAlphaFunc(double trueAlpha = display::OPAQUE, double falseAlpha = 0.25);

private:
    ParserFunc parserFunc_;
};

/// A gauge: a display object that shows four numbers.
class IVisualNumeric {
public:
    virtual ~IVisualNumeric() = default;

    /// How far the gauge is filled.
    virtual double value() const = 0;
    virtual void setValue(double value) = 0;
    /// A second value, shown behind the first. It may follow the first with a delay.
    virtual double delayValue() const = 0;
    virtual void setDelayValue(double value) = 0;
    /// The whole length of the gauge.
    virtual double maximum() const = 0;
    virtual void setMaximum(double value) = 0;
    /// How far the gauge can be filled now.
    virtual double ceiling() const = 0;
    virtual void setCeiling(double value) = 0;
};

/// Shows one number of a property as one number of a gauge.
class NumericBinder : public IBinder {
public:
    using Setter = void (IVisualNumeric::*)(double);

    explicit NumericBinder(
        IVisualNumeric& gauge, Setter setter = &IVisualNumeric::setValue, NumericProperty::Member member = &NumericProperty::value);

    bool refresh(const BaseProperty& property) override;

    /// Shows value, maximum and ceiling of one property. `delayValue` can be another property that follows it with a
    /// delay.
    static void createSingleSourceBinder(NumericProperty& value, IVisualNumeric& gauge, NumericProperty* delayValue = nullptr);
    /// Does the same for a range that does not start at 0: all numbers are counted from the minimum.
    static void createOffsetSingleSourceBinder(NumericProperty& value, IVisualNumeric& gauge, NumericProperty* delayValue = nullptr);
    /// Shows numbers of up to four properties: the values of `value` and `delayValue`, the ceiling of `ceiling` and the
    /// maximum of `maximum`. If one of the last two is a `DelayNumericProperty`, its value is shown instead. Null pointers
    /// are left out.
    static void createDynamicSourceBinder(NumericProperty& value, NumericProperty* delayValue, NumericProperty* ceiling,
        NumericProperty* maximum, IVisualNumeric& gauge);

private:
    IVisualNumeric& gauge_;
    base::Link<display::Node> displayObject_; ///< the gauge, which may be destroyed at any time
    Setter setter_;
    NumericProperty::Member member_;
};

} // namespace values
