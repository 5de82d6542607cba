#pragma once

#include "widgets/text_renderer.h"

#include <cstdint>
#include <functional>
#include <map>

namespace ui {

/// Options by which one value is shown in another way than the others of its formatter.
struct FormatterOptions {
    std::function<std::string(double oldValue, double newValue, double delta)> textFunction = {};
    std::function<std::string(double value)> disabledTextFunction = {};
    bool isColorInverted = false; ///< a rise is bad
};

/// Shows an old and a new state against each other on display objects, each known by a code of one bit.
class IDisplayObjectFormatter {
public:
    virtual ~IDisplayObjectFormatter() = default;

    /// Whether changes are shown. Otherwise only the old state is, from the next value on.
    virtual bool isEnabled() const = 0;
    virtual void setEnabled(bool value) = 0;
    /// Adds and answers a display object. A code can be given once.
    virtual std::shared_ptr<display::Node> addDisplayObject(std::uint32_t code, std::shared_ptr<display::Node> displayObject) = 0;
    /// Shows the change of a value. Codes without a display object are passed over.
    virtual void setValue(std::uint32_t code, double oldValue, double newValue, const FormatterOptions& options = {}) = 0;
};

class BaseDisplayObjectFormatter : public IDisplayObjectFormatter {
public:
    /// Is given each new display object and answers the one to keep.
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
    /// The display object of a code, or none.
    display::Node* displayObject(std::uint32_t code) const;

private:
    DefaultFormat defaultFormat_;
    std::map<std::uint32_t, std::shared_ptr<display::Node>> displayObjects_;
    bool isEnabled_ = true;
};

/// Icons of what somebody has: white if it stays, in other colours if it comes or goes, faint if it is in neither state.
/// Both values are sets of bits.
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

    /// Adds an image or an image loader; nothing else is taken.
    std::shared_ptr<display::Node> addDisplayObject(std::uint32_t code, std::shared_ptr<display::Node> displayObject) override;
    void setValue(std::uint32_t code, double oldValue, double newValue, const FormatterOptions& options = {}) override;
    /// Shows the change of all icons.
    void setCode(std::uint32_t oldValue, std::uint32_t newValue);

private:
    Colors colors_;
};

/// Numbers with their change, as "120 (+20)", in the colour of a good or a bad one.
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

    /// The text in place of a change that is no number.
    std::string defaultText = "-- (--)";
    std::function<std::string(double oldValue, double newValue, double delta)> textFunction
        = [this](double oldValue, double newValue, double delta) { return defaultTextFunction(oldValue, newValue, delta); };
    std::function<std::string(double value)> disabledTextFunction = defaultDisabledTextFunction;

    std::string defaultTextFunction(double oldValue, double newValue, double delta) const;
    static std::string defaultDisabledTextFunction(double value);

    /// Adds a text renderer; nothing else is taken.
    std::shared_ptr<display::Node> addDisplayObject(std::uint32_t code, std::shared_ptr<display::Node> displayObject) override;
    void setValue(std::uint32_t code, double oldValue, double newValue, const FormatterOptions& options = {}) override;
    /// Shows one text everywhere, in the colours that are there.
    void setText(const std::string& text);

    // It can't be copied, since its functions point to it.
    NumericTxtRendererFormatter(const NumericTxtRendererFormatter&) = delete;
    NumericTxtRendererFormatter& operator=(const NumericTxtRendererFormatter&) = delete;

private:
    Colors colors_;
};

} // namespace ui
