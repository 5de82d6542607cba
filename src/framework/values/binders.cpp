#include "values/binders.h"

#include "values/delay_numeric_property.h"
#include "widgets/button.h"
#include "widgets/text_renderer.h"

#include <stdexcept>

namespace values {

TextBinder::TextBinder(display::Node& displayObject, display::Property name)
    : displayObject_(&displayObject)
    , access_(displayObject.findAccess(name))
{
    if (!access_)
        throw std::invalid_argument(
            "Cannot bind to a displayobject since it does not have \"" + std::string(display::nameOf(name)) + "\" property.");
}

bool TextBinder::write(const display::PropertyValue& value)
{
    if (displayObject_)
        access_->set(*displayObject_, value);
    return bool(displayObject_);
}

bool TextBinder::refresh(const BaseProperty& property)
{
    if (property.isDisposed())
        return true;
    if (!write(property.toString()))
        return false;
    if (onRefreshFunc)
        onRefreshFunc(property, *displayObject_);
    return true;
}

std::shared_ptr<TextBinder> TextBinder::createNormalBinder(BaseProperty& target, display::Node& displayObject, display::Property name)
{
    auto binder = std::make_shared<TextBinder>(displayObject, name);
    target.addBinder(binder);
    return binder;
}

std::shared_ptr<TextBinder> TextBinder::createOwningBinder(
    BaseProperty& target, std::shared_ptr<display::Node> displayObject, display::Property name)
{
    auto binder = createNormalBinder(target, *displayObject, name);
    binder->own_ = std::move(displayObject);
    return binder;
}

std::shared_ptr<TextBinder> TextBinder::createTextRendererBinder(BaseProperty& target)
{
    return createOwningBinder(target, std::make_shared<widgets::TextRenderer>(), display::Property::text);
}

std::shared_ptr<TextBinder> TextBinder::createButtonBinder(BaseProperty& target)
{
    return createOwningBinder(target, std::make_shared<widgets::Button>(), display::Property::label);
}

bool ParserBinder::refresh(const BaseProperty& property)
{
    return property.isDisposed() || write(parserFunc_(property));
}

std::shared_ptr<ParserBinder> ParserBinder::createBooleanBinder(
    BooleanProperty& property, display::Node& displayObject, display::Property name, ParserFunc parserFunc)
{
    auto binder = std::make_shared<ParserBinder>(displayObject, name, std::move(parserFunc));
    property.addBinder(binder);
    return binder;
}

namespace {

    ParserBinder::ParserFunc choose(double ifTrue, double ifFalse)
    {
        return [ifTrue, ifFalse](const BaseProperty& property) {
            return dynamic_cast<const BooleanProperty&>(property).value() ? ifTrue : ifFalse;
        };
    }

} // namespace

ParserBinder::ParserFunc ParserBinder::buildBooleanToColorFunc(std::uint32_t trueColor, std::uint32_t falseColor)
{
    return choose(trueColor, falseColor);
}

ParserBinder::ParserFunc ParserBinder::buildBooleanToAlphaFunc(double trueAlpha, double falseAlpha)
{
    return choose(trueAlpha, falseAlpha);
}

NumericBinder::NumericBinder(IVisualNumeric& gauge, Setter setter, NumericProperty::Member member)
    : gauge_(gauge)
    , displayObject_(&dynamic_cast<display::Node&>(gauge))
    , setter_(setter)
    , member_(member)
{
}

bool NumericBinder::refresh(const BaseProperty& property)
{
    if (property.isDisposed())
        return true;
    if (!displayObject_)
        return false;
    (gauge_.*setter_)((dynamic_cast<const NumericProperty&>(property).*member_)());
    return true;
}

namespace {

    void bind(NumericProperty* source, IVisualNumeric& gauge, NumericBinder::Setter setter, NumericProperty::Member member)
    {
        if (source)
            source->addBinder(std::make_shared<NumericBinder>(gauge, setter, member));
    }

    /// Returns `member`, or `&NumericProperty::value` if the source is a `DelayNumericProperty`.
    NumericProperty::Member memberOf(const NumericProperty* source, NumericProperty::Member member)
    {
        return dynamic_cast<const DelayNumericProperty*>(source) ? &NumericProperty::value : member;
    }

} // namespace

void NumericBinder::createSingleSourceBinder(NumericProperty& value, IVisualNumeric& gauge, NumericProperty* delayValue)
{
    bind(&value, gauge, &IVisualNumeric::setValue, &NumericProperty::value);
    bind(&value, gauge, &IVisualNumeric::setMaximum, &NumericProperty::maximum);
    bind(&value, gauge, &IVisualNumeric::setCeiling, &NumericProperty::ceiling);
    bind(delayValue, gauge, &IVisualNumeric::setDelayValue, &NumericProperty::value);
}

void NumericBinder::createOffsetSingleSourceBinder(NumericProperty& value, IVisualNumeric& gauge, NumericProperty* delayValue)
{
    bind(&value, gauge, &IVisualNumeric::setValue, &NumericProperty::offset);
    bind(&value, gauge, &IVisualNumeric::setMaximum, &NumericProperty::rangeMax);
    bind(&value, gauge, &IVisualNumeric::setCeiling, &NumericProperty::rangeCeiling);
    bind(delayValue, gauge, &IVisualNumeric::setDelayValue, &NumericProperty::offset);
}

void NumericBinder::createDynamicSourceBinder(
    NumericProperty& value, NumericProperty* delayValue, NumericProperty* ceiling, NumericProperty* maximum, IVisualNumeric& gauge)
{
    bind(&value, gauge, &IVisualNumeric::setValue, &NumericProperty::value);
    bind(maximum, gauge, &IVisualNumeric::setMaximum, memberOf(maximum, &NumericProperty::maximum));
    bind(delayValue, gauge, &IVisualNumeric::setDelayValue, &NumericProperty::value);
    bind(ceiling, gauge, &IVisualNumeric::setCeiling, memberOf(ceiling, &NumericProperty::ceiling));
}

} // namespace values
