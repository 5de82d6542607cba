#pragma once

#include "catalog/vantor_theme.h"
#include "support/control_stage.h"
#include "support/test_save.h"
#include "ui/default_template.h"
#include "ui/fonts_manager.h"
#include "widgets/alert.h"

/// The look of the game without pictures, and a new save: boxes can be opened and answered.
class BoxStage : public ControlStage {
public:
    BoxStage()
    {
        struct Blank : display::Font {
            const display::Glyph* glyph(char32_t) override { return nullptr; }
            double lineHeight() const override { return 1; }
            double baseline() const override { return 1; }
        };
        fonts.addFont("default", std::make_shared<Blank>(), ui::FontsManager::IsDefault::yes);
        fonts.initialize();
        theme.initialize();
        auto prototype = std::make_shared<ui::DefaultTemplate>(ui::OwnerKind::none, ui::GUIDesigner::createScreenGUI(30, 30, 30, 30));
        prototype->setTitle("", 75).setResponseArea({ .buttonHeight = 45, .buttonWidth = 125 });
        ui::DefaultTemplate::prototype() = prototype;
    }
    ~BoxStage() { ui::DefaultTemplate::prototype().reset(); }

    /// Taps a button of the topmost alert.
    void answer(const std::string& label)
    {
        advance(0.02);
        auto* alert = dynamic_cast<widgets::Alert*>(popUps.all().back().get());
        if (!alert)
            throw std::runtime_error("there is no alert");
        for (const auto& button : alert->buttons().buttons()) {
            if (button->label() == label)
                return tap(*button);
        }
        throw std::runtime_error("the alert has no button " + label);
    }

    TestSave save;
    widgets::PopUps popUps { stage };
    display::TextureAtlas atlas;
    ui::FontsManager fonts { { .fontSize = 16 } };
    catalog::VantorTheme theme { atlas };
};
