#pragma once

#include "widgets/button.h"
#include "widgets/layout.h"

namespace widgets {

/// A thumb on a track that chooses a number.
class Slider : public Control {
public:
    /// The style names of its two buttons.
    static constexpr const char* THUMB = "slider-thumb";
    static constexpr const char* TRACK = "slider-track";

    explicit Slider(Direction direction = Direction::horizontal);

    std::type_index styleClass() const override { return typeid(Slider); }

    double value() const { return value_; }
    /// Rounds the value to a whole number of steps from the minimum, and then keeps it within the limits.
    void setValue(double value);
    double minimum() const { return minimum_; }
    double maximum() const { return maximum_; }
    void setMinimum(double value);
    void setMaximum(double value);
    double step() const { return step_; }
    /// The distance between two values; 0 allows any number.
    void setStep(double value) { change(step_, value); }

    Button& track() { return *track_; }
    Button& thumb() { return *thumb_; }

    /// Emitted when the value has changed, also while the thumb is dragged.
    base::Signal<> changed;
    /// Emitted when a finger has released the thumb.
    base::Signal<> released;

    void setEnabled(bool value) override;

    const display::Access* findAccess(display::Property property) const override;

protected:
    void refresh() override;
    void onTouch(display::TouchEvent& event) override;
    void onRemovedFromStage() override;

private:
    void takeValueAt(base::Point point);

    Direction direction_;
    std::shared_ptr<Button> track_;
    std::shared_ptr<Button> thumb_;
    double value_ = 0;
    double minimum_ = 0;
    double maximum_ = 1;
    double step_ = 1;
    int touch_ = -1;
};

} // namespace widgets
