#pragma once

#include "base/log.h"
#include "catalog/vantor_theme.h"
#include "online/mini_flags.h"
#include "support/control_stage.h"
#include "support/test_save.h"
#include "text/fonts_manager.h"
#include "ui/default_template.h"
#include "widgets/button.h"
#include "widgets/pop_ups.h"

/// A stage on which pop-up boxes can be opened and answered. It has the look of the game without pictures, and a new save.
class BoxStage : public ControlStage {
public:
    BoxStage()
    {
        struct Blank : display::Font {
            const display::Glyph* glyph(char32_t) override { return nullptr; }
            double lineHeight() const override { return 1; }
            double baseline() const override { return 1; }
        };
        fonts.addFont("default", std::make_shared<Blank>(), text::FontsManager::IsDefault::yes);
        fonts.initialize();
        base::setLogSink([](std::string_view) {}); // the log would name each missing picture, and all are missing here
        theme.initialize();
        base::setLogSink({});
        auto prototype = std::make_shared<ui::DefaultTemplate>(nullptr, layout::GUIDesigner::createScreenGUI(30, 30, 30, 30));
        prototype->setTitle("", 75).setResponseArea({ .buttonHeight = 45, .buttonWidth = 125 });
        ui::DefaultTemplate::prototype() = prototype;
    }
    ~BoxStage() { ui::DefaultTemplate::prototype().reset(); }

    /// Taps the topmost button with this label.
    void answer(const std::string& label)
    {
        advance(0.02);
        tap(buttonSaying(label));
    }
    widgets::Button& buttonSaying(const std::string& label) const
    {
        if (widgets::Button* button = find(stage, label))
            return *button;
        throw std::runtime_error("no button says " + label);
    }

    TestSave save;
    widgets::PopUps popUps { stage };
    display::TextureAtlas atlas;
    text::FontsManager fonts { { .fontSize = 16 } };
    catalog::VantorTheme theme { atlas };
    online::MiniFlags flags { atlas };

private:
    static widgets::Button* find(const display::Container& container, const std::string& label)
    {
        const auto& children = container.children();
        for (auto child = children.rbegin(); child != children.rend(); ++child) {
            auto* button = dynamic_cast<widgets::Button*>(child->get());
            if (button && button->isVisible() && button->isTouchable() && button->label() == label)
                return button;
            const auto* inner = dynamic_cast<const display::Container*>(child->get());
            if (widgets::Button* found = inner && inner->isVisible() ? find(*inner, label) : nullptr)
                return found;
        }
        return nullptr;
    }
};
