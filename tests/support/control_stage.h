#pragma once

#include "support/test_stage.h"
#include "widgets/control.h"

/// A stage that lays out its controls once a frame.
class ControlStage : public TestStage {
public:
    using TestStage::TestStage;

private:
    base::Connection validating_ = stage.frame.connect([](double) { widgets::validateControls(); });
};
