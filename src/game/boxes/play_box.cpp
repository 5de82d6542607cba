#include "boxes/play_box.h"

#include "boxes/option_box.h"
#include "boxes/selection_box.h"
#include "catalog/frame_resource.h"
#include "catalog/vantor_theme.h"
#include "keys/keyboard_records.h"
#include "online/deployment.h"
#include "rules/game_start.h"
#include "text/fonts_manager.h"
#include "text/texts.h"
#include "ui/gui_factories.h"

namespace boxes {

using catalog::VantorTheme;
using layout::Highlight;

namespace {

    /// Makes a button with a picture above its name.
    std::shared_ptr<widgets::Button> modeButton(catalog::MapIcon icon, const char* label, std::function<void()> triggered)
    {
        auto button = ui::createGUIButton({ .icon = ui::createImage(catalog::SubFrameResource::texture(icon), 0.5),
            .label = label,
            .style = { VantorTheme::SECONDARY_SKIN },
            .triggeredFunc = std::move(triggered) });
        button->setIconPosition(widgets::IconPosition::top);
        return button;
    }

    /// Replaces the chooser with another box. If the start button closes that box, the game starts once it is removed.
    template <class Box>
    void choose(PlayBox& chooser, const char* event)
    {
        const auto box = std::make_shared<Box>();
        box->onRemoveFunc = [box = std::weak_ptr(box), event] {
            if (box.lock()->isRightButtonTriggered())
                rules::gameStarts()(event);
        };
        box->show();
        chooser.close();
    }

} // namespace

PlayBox::PlayBox(const std::string& title, const ui::DefaultTemplate* prototype, const std::optional<layout::GUIDesigner>& designer)
    : BaseResponseBox(prototype, designer.value_or(layout::GUIDesigner::createCenterGUI(350, 220)))
    , btnLevels_(modeButton("mapicons.psd/status/normal", "Levels", [this] { choose<LevelBox>(*this, EVENT_START_NORMAL_GAME); }))
    , btnChallenges_(modeButton("mapicons.psd/status/challenge", "Challenges", [this] { choose<ChallengeBox>(*this, EVENT_START_CHALLENGE_GAME); }))
{
    frame()
        .setTitle(title)
        .setResponses({ leftResponse(text::LOCALE_LABEL_BACK), std::monostate {} });
}

void PlayBox::templateInitializeHandler()
{
    const std::string content = Highlight::CONTENT;
    frame().designer().splitHorizontal(content, 2, layout::SHARE, 5, { content }, layout::Insets { 25, 0, 25, 0 });
    addChildWithResize(btnLevels_, { content + "_0" });
    addChildWithResize(btnChallenges_, { content + "_1" });
    if (online::Deployment::isWeb() && keys::FixedKeyboardRecord().value() == 0)
        OptionResponseBox::showKeyboard(); // the player has never chosen his keys
}

KingBox::KingBox(const ui::DefaultTemplate* prototype, const std::optional<layout::GUIDesigner>& designer)
    : BaseResponseBox(prototype, designer.value_or(layout::GUIDesigner::createCenterGUI(400, 230)))
{
    frame().setTitle("???").setResponses({ leftResponse(text::LOCALE_LABEL_LATER) });
}

void KingBox::templateInitializeHandler()
{
    const auto text = ui::createGUIRenderer("An unknown voice:\n\nThe King is useless now...\nMaybe he will become useful in next "
                                            "update?\n\nBe my supporter to help me make more great games!",
        text::FontsManager::NORMAL_TEXT_FORMAT);
    text->fitSize(frame().designer().getSize({ Highlight::CONTENT })); // a text in another language may need more room
    frame().addChildWithAlign(text, { Highlight::CONTENT }, base::Border::MIDDLE_CENTER);
}

} // namespace boxes
