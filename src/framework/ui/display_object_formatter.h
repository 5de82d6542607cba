#pragma once

#include "widgets/text_renderer.h"

#include <cstdint>
#include <functional>
#include <map>

namespace ui {

/// Options to show one value differently from the others of its formatter.
struct FormatterOptions {
    std::function<std::string(double oldValue, double newValue, double delta)> textFunction = {};
    std::function<std::string(double value)> disabledTextFunction = {};
    bool isColorInverted = false; ///< shows a rise as bad and a fall as good
};

/// Shows the change from an old to a new state on display objects. Each display object is known by its code, a number in
/// which a single bit is set.
class IDisplayObjectFormatter {
public:
    virtual ~IDisplayObjectFormatter() = default;

    /// Whether changes are shown. If not, only the old state is shown. Setting this takes effect with the next value.
    virtual bool isEnabled() const = 0;
    virtual void setEnabled(bool value) = 0;
    /// Adds a display object and returns it. Throws if the code is taken.
    virtual std::shared_ptr<display::Node> addDisplayObject(std::uint32_t code, std::shared_ptr<display::Node> displayObject) = 0;
    /// Shows the change of a value. Codes without a display object are ignored.
    virtual void setValue(std::uint32_t code, double oldValue, double newValue, const FormatterOptions& options = {}) = 0;
};

class BaseDisplayObjectFormatter : public IDisplayObjectFormatter {
public:
    /// Receives each new display object and returns the one to keep.
    using DefaultFormat = std::function<std::shared_ptr<display::Node>(std::shared_ptr<display::Node>)>;

    explicit BaseDisplayObjectFormatter(DefaultFormat defaultFormat = {})
        : defaultFormat_(std::move(defaultFormat))
    {
    }

    bool isEnabled() const override { return isEnabled_; }
    void setEnabled(bool value) override { isEnabled_ = value; }
    std::shared_ptr<display::Node> addDisplayObject(std::uint32_t code, std::shared_ptr<display::Node> displayObject) override;
    void setValue(std::uint32_t, double, double, const FormatterOptions& = {}) override { }

protected:
    const std::map<std::uint32_t, std::shared_ptr<display::Node>>& displayObjects() const { return displayObjects_; }
    /// The display object of a code, or null.
    display::Node* displayObject(std::uint32_t code) const;

private:
    DefaultFormat defaultFormat_;
    std::map<std::uint32_t, std::shared_ptr<display::Node>> displayObjects_;
    bool isEnabled_ = true;
};

/// Icons for the things that somebody has. The old and the new value are sets of bits, with one bit for each thing. By
/// default, an icon is white if the thing is kept, green if it is gained and red if it is lost. It is faint if the thing is
/// in neither value.
class CodeImageFormatter : public BaseDisplayObjectFormatter {
public:
    struct Colors {
        std::uint32_t gained = 0x00FF00;
        std::uint32_t kept = 0xFFFFFF;
        std::uint32_t lost = 0xFF0000;
    };

    explicit CodeImageFormatter(DefaultFormat defaultFormat = {})
        : CodeImageFormatter(std::move(defaultFormat), Colors())
    {
    }
    CodeImageFormatter(DefaultFormat defaultFormat, const Colors& colors)
        : BaseDisplayObjectFormatter(std::move(defaultFormat))
        , colors_(colors)
    {
    }

    /// Adds an image or an image loader. Throws for other display objects.
    std::shared_ptr<display::Node> addDisplayObject(std::uint32_t code, std::shared_ptr<display::Node> displayObject) override;
    void setValue(std::uint32_t code, double oldValue, double newValue, const FormatterOptions& options = {}) override;
    /// Shows the change of all icons.
    void setCode(std::uint32_t oldValue, std::uint32_t newValue);

private:
    Colors colors_;
};

/// Texts with a number and its change, such as "120 (+20)", in a colour for a good or a bad change.
class NumericTxtRendererFormatter : public BaseDisplayObjectFormatter {
public:
    struct Colors {
        std::uint32_t positive = 0x00FF00;
        std::uint32_t neutral = 0xFFFFFF;
        std::uint32_t negative = 0xFF0000;
    };

    explicit NumericTxtRendererFormatter(DefaultFormat defaultFormat = {})
        : NumericTxtRendererFormatter(std::move(defaultFormat), Colors())
    {
    }
    NumericTxtRendererFormatter(DefaultFormat defaultFormat, const Colors& colors)
        : BaseDisplayObjectFormatter(std::move(defaultFormat))
        , colors_(colors)
    {
    }

    /// The text to show if the change is NaN.
    std::string defaultText = "-- (--)";
    std::function<std::string(double oldValue, double newValue, double delta)> textFunction
        = [this](double oldValue, double newValue, double delta) { return defaultTextFunction(oldValue, newValue, delta); };
    std::function<std::string(double value)> disabledTextFunction = defaultDisabledTextFunction;

    std::string defaultTextFunction(double oldValue, double newValue, double delta) const;
    static std::string defaultDisabledTextFunction(double value);

    /// Adds a text renderer. Throws for other display objects.
    std::shared_ptr<display::Node> addDisplayObject(std::uint32_t code, std::shared_ptr<display::Node> displayObject) override;
    void setValue(std::uint32_t code, double oldValue, double newValue, const FormatterOptions& options = {}) override;
    /// Shows the same text in all renderers, and keeps their colours.
    void setText(const std::string& text);

    // It can't be copied, since its functions point to it.
    NumericTxtRendererFormatter(const NumericTxtRendererFormatter&) = delete;
    NumericTxtRendererFormatter& operator=(const NumericTxtRendererFormatter&) = delete;

private:
    Colors colors_;
};

} // namespace ui
