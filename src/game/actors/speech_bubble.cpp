/*
 * Shows a callout over a level object as long as the knight stands by it. speak() marks the
 * contact and opens the callout if there is none; update() uses up that mark and starts to fade
 * the callout out when no new contact has come since the update before. The end of the fade leads
 * to close(), which also serves the destructor and owners that want the bubble gone at once. The
 * content is built at the first opening and used again for later ones.
 */
#include "actors/speech_bubble.h"

#include "actors/level_object.h"
#include "base/random.h"
#include "catalog/vantor_theme.h"
#include "display/node_number.h"
#include "display/texture_clip.h"
#include "level/script.h"
#include "ui/gui_factories.h"
#include "widgets/callout.h"
#include "widgets/layout_group.h"
#include "widgets/pop_ups.h"

namespace actors {

using catalog::VantorTheme;
using display::Property;

namespace {

    constexpr double CLIP_SCALE = 0.72;
    constexpr double GAP = 5;
    constexpr double ROOM_OF_CLIP = 190;

    /// Maps write the two characters \n for a new line.
    std::string withLineBreaks(std::string_view text)
    {
        std::string result;
        // A break takes up two characters, so i moves on by one more. For the four characters a,
        // \, n, b the break is found at i = 1, the n at 2 is skipped, and b follows at 3. On the
        // last character substr() gives a single one, which can't match.
        for (std::size_t i = 0; i < text.size(); ++i) {
            const bool isBreak = text.substr(i, 2) == "\\n";
            result += isBreak ? '\n' : text[i];
            i += isBreak;
        }
        return result;
    }

    std::shared_ptr<widgets::LayoutGroup> makeGroup(widgets::Direction direction)
    {
        auto group = std::make_shared<widgets::LayoutGroup>();
        auto layout = std::make_shared<widgets::LinearLayout>(direction);
        layout->gap = GAP;
        layout->horizontalAlign = widgets::HorizontalAlign::center;
        group->setLayout(std::move(layout));
        return group;
    }

    std::shared_ptr<widgets::Button> makeHint()
    {
        auto hint = ui::createGUIButton({ .icon = ui::createImage(ui::DefaultTheme::currentTheme().texture("buttonA"), 0.35),
            .label = "Press",
            .style = { VantorTheme::TRANSPARENT_SKIN, VantorTheme::DIALOG_TEXT },
            .isTouchable = false });
        hint->setIconPosition(widgets::IconPosition::right);
        hint->setHorizontalAlign(widgets::HorizontalAlign::right);
        return hint;
    }

} // namespace

SpeechBubble::SpeechBubble(LevelObject& owner, Hint hint)
    : SpeechBubble(owner, Setting { .hint = hint })
{
}

SpeechBubble::SpeechBubble(LevelObject& owner, Setting setting)
    : owner_(owner)
    , setting_(std::move(setting))
{
}

SpeechBubble::~SpeechBubble()
{
    close();
}

void SpeechBubble::build()
{
    const double width = 0.8 * owner_.script().screen().camera().stageWidth();
    text_ = ui::createGUIRenderer("", VantorTheme::DIALOG_TEXT);
    text_->setWordWrap(true);
    // The clip stands beside the text, so its room is taken from the text's width: on a stage of
    // 1000 the text gets 800, or 610 with pictures.
    text_->setMaxWidth(setting_.pictures ? width - ROOM_OF_CLIP : width);

    const auto column = makeGroup(widgets::Direction::vertical);
    column->addChild(text_);
    for (const auto& button : setting_.buttons) {
        button->setHeight(50);
        column->addChild(button);
    }
    if (setting_.hint == Hint::pressJump)
        column->addChild(makeHint());

    const auto row = makeGroup(widgets::Direction::horizontal);
    if (setting_.pictures) {
        clip_ = std::make_shared<display::TextureClip>(setting_.pictures(), setting_.framesPerSecond);
        clip_->setScale(CLIP_SCALE);
        clip_->setTouchable(false);
        row->addChild(clip_);
    }
    row->addChild(column);
    content_ = row;
}

void SpeechBubble::speak(std::span<const std::string> lines)
{
    // While a modal box is open the mark stays false, so the next update() fades a bubble that is
    // already there.
    isTouched_ = !widgets::PopUps::current().hasModal(); // nobody talks over an open box
    // The line is drawn once for each opening; without this return the text would change in every
    // step. A bubble that is fading also ends here, and a new one can open after close().
    if (callout_ || !isTouched_)
        return;
    if (!content_)
        build();
    text_->setText(withLineBreaks(base::getRandom(lines)));
    callout_ = widgets::Callout::show(content_, owner_.graphics(), widgets::Callout::Side::above, widgets::Callout::CloseBy::owner);
    // The owner needs a collider by now, because the first one is the target. With an emptyTop of
    // 0.5 and a height of 200, y moves by 100.
    base::Rectangle target = owner_.colliders().colliders().front()->shape();
    target.y += setting_.emptyTop * target.height;
    callout_->setTarget(target);
    callout_->setPadding({ 6, 9, 6, 9 }); // low enough to leave the wallet in sight
    callout_->setTouchable(!setting_.buttons.empty()); // it may cover the pause button
    fade_.clear();
    fade_.add(0, { .duration = 0.6, .changes = { { display::number(*callout_, Property::alpha), 1, 0 } } });
    if (clip_) {
        clip_->setCurrentFrame(0);
        owner_.script().juggler().add(*clip_);
    }
}

void SpeechBubble::update()
{
    // isClosing_ lets the fade start once. Without it each step would start the 0.3 seconds anew,
    // and close() would not be reached.
    if (callout_ && !isTouched_ && !isClosing_) {
        isClosing_ = true;
        fade_.clear();
        fade_.add(
            0, { .duration = 0.3, .changes = { { display::number(*callout_, Property::alpha), 0 } }, .onComplete = [this] { close(); } });
    }
    isTouched_ = false;
}

// This may be called with nothing open. callout_ is emptied before the callout is told to close,
// so a call that comes back here finds none.
void SpeechBubble::close()
{
    isClosing_ = false;
    fade_.clear();
    if (clip_ && clip_->juggler()) // none when the level is gone already
        clip_->juggler()->remove(*clip_);
    if (const auto callout = std::exchange(callout_, nullptr))
        callout->close();
}

} // namespace actors
