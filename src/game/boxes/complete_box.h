#pragma once

#include "boxes/game_response_box.h"
#include "motion/cycle_juggler.h"
#include "ui/scale_bar.h"
#include "values/delay_numeric_property.h"

namespace boxes {

/// The box that opens when the knight has broken the statue. Rays of light turn behind its content.
class CompleteBox : public GameResponseBox {
public:
    bool startShowAnimation() override;

protected:
    /// `exit` leaves the level.
    CompleteBox(const Plan& plan, std::string title, std::function<void()> exit);

    void initialize() override;
    /// Lets a node grow to its full size while it fades in to this alpha.
    void grow(display::Node& node, double alpha);
    virtual double shineAlpha() const = 0;

private:
    void addShareButton(const char* icon, int place, const std::string& address, std::function<void()> share);

    std::string title_;
    std::shared_ptr<display::Image> shine_;
    tween::Timeline motion_ { &tween::mainJuggler() };
};

/// Shows the stars of the level.
class CompleteGameResponseBox : public CompleteBox {
public:
    CompleteGameResponseBox(std::shared_ptr<ui::ScaleBar> stars, std::function<void()> exit, std::string title = "Congratulations!");

    bool startShowAnimation() override;

protected:
    void initialize() override;
    double shineAlpha() const override { return 0.8; }

private:
    std::shared_ptr<ui::ScaleBar> stars_;
};

/// Shows the time of a run against the clock, which can be submitted.
class CompleteRushGameResponseBox : public CompleteBox {
public:
    CompleteRushGameResponseBox(std::string levelKey, double seconds, std::function<void()> exit, std::string title = "Well Done!");

protected:
    void initialize() override;
    void onAddedToStage() override;
    double shineAlpha() const override { return 0.4; }

private:
    void submit();

    std::string levelKey_;
    double seconds_;
    std::shared_ptr<widgets::TextRenderer> txtTime_;
    values::NumericProperty time_;
    values::DelayFactorNumericProperty shownTime_ { time_ };
    motion::CycleJuggler counting_;
};

} // namespace boxes
