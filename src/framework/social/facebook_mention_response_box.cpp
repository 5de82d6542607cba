/*
 * Lets the player pick friends while the choice itself lives on the friends' entries, in
 * isSelected, so filtering the list cannot lose it. A tap goes through invert, which applies the
 * limit and refreshes the lists. A search swaps the collection that the list shows, while friends_
 * keeps pointing to the complete one, from which the choice is read. The right button copies the
 * chosen ids to confirmed_, and the left button writes that snapshot back over the entries.
 */
#include "social/facebook_mention_response_box.h"

#include "base/text.h"
#include "text/locale_manager.h"
#include "text/texts.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"

#include <cmath>

namespace social {

using ui::DefaultTheme;

FacebookMentionResponseBox::FacebookMentionResponseBox(const Setting& setting)
    : ContentBox({ .title = setting.title,
        .content = std::make_shared<widgets::Control>(),
        .fit = setting.fit,
        .prototype = setting.prototype,
        .designer = setting.designer,
        .contentWidth = setting.contentWidth,
        .contentHeight = setting.contentHeight })
    , list_(setting.list ? setting.list : std::make_shared<widgets::List>())
    , txtSearch_(std::make_shared<widgets::TextInput>())
{
    // A list passed in by the caller keeps its own styles; only a list made here gets the
    // transparent skin.
    if (!setting.list)
        list_->styleNames().add(DefaultTheme::TRANSPARENT_SKIN);
    // An empty collection stands in for a missing one, so friends_ can be used without a null
    // check.
    if (!list_->dataProvider())
        list_->setDataProvider(std::make_shared<widgets::ListCollection>());
    // This pointer is taken once. Friends must be added to this collection: a different one set on
    // the list later would be shown but not searched, counted or mentioned.
    friends_ = list_->dataProvider();
    frame().setResponses({ leftResponse(text::LOCALE_LABEL_BACK),
        rightResponse(text::LOCALE_LABEL_DONE) });
    list_->setSelectable(false); // each friend's entry knows whether it is selected
    list_->setItemRendererFactory([height = setting.rowHeight] {
        auto row = std::make_shared<FacebookListItemRenderer>(FacebookListItemRenderer::BubbleTrigger::yes);
        row->setToggle(true);
        row->setHorizontalAlign(widgets::HorizontalAlign::left);
        row->setAccessoryPosition(widgets::ItemRenderer::AccessoryPosition::right);
        row->styleNames().add(DefaultTheme::TRANSPARENT_SKIN);
        // NaN means that no row height was set, so the row keeps its own height and icon scale.
        if (!std::isnan(height)) {
            row->setHeight(height);
            row->setAutoScaleIcon(true);
        }
        return row;
    });
    addRefreshList(*list_);
    txtSearch_->setRestrict("0-9a-zA-Z ()_,.");
    // Both handlers use this box, so their connections are stored in a member of it.
    listening_.push_back(txtSearch_->changed.connect([this] { search(); }));
    listening_.push_back(list_->itemTriggered.connect([this](const std::shared_ptr<widgets::ListItem>& item) {
        if (auto* user = dynamic_cast<FacebookUserData*>(item.get()))
            invert(*user);
    }));
}

void FacebookMentionResponseBox::templateInitializeHandler()
{
    ContentBox::templateInitializeHandler();
    constexpr double FIELD_HEIGHT = 40, GAP = 5;
    // The list takes the height that the fixed rows leave: with a content height of 400 it gets
    // 400 - 5 - 40 - 5 = 350. Likewise, a width of 300 leaves 300 - 10 - 40 = 250 for the search
    // field.
    layout::GUIDesigner parts({ 0, 0, content().width(), content().height() });
    parts.buildStructure({ { layout::SHARE, { { "friends" } } }, { GAP },
        { FIELD_HEIGHT, { { "search" }, { layout::GUIDesigner::SPACE, 2 * GAP }, { "clear", FIELD_HEIGHT } } }, { GAP } });
    const auto add = [&](const std::shared_ptr<display::Node>& part, const char* area) {
        parts.place(*part, { area });
        content().addChild(part);
    };
    add(list_, "friends");
    add(txtSearch_, "search");
    add(ui::createGUIButton({ .icon = ui::createImage(DefaultTheme::current().texture("cross"), 0.75),
            .style = { DefaultTheme::TRANSPARENT_SKIN },
            .triggeredFunc = [this] { txtSearch_->setText(""); } }),
        "clear");
    if (const auto lens = DefaultTheme::current().uiTextureAtlas().getTexture("search")) {
        const auto icon = ui::createImageLoader(lens); // at the left of the field
        // The field must be placed before this, because its width is read here. A field 250 wide
        // gives an inset of 210, which leaves 40 for the icon, and the padding below keeps the
        // text clear of it.
        parts.place(*icon, { "search" }, layout::Insets { 0, 0, txtSearch_->width() - FIELD_HEIGHT, 0 });
        widgets::Padding padding = txtSearch_->padding();
        padding.left = FIELD_HEIGHT;
        txtSearch_->setPadding(padding);
        content().addChild(icon);
    }
}

void FacebookMentionResponseBox::onAddedToStage()
{
    hasBeenShown_ = true;
    // The box can be added to the stage repeatedly, so the old connections go first; otherwise one
    // changed picture would update the lists several times. Friends added to the collection later
    // are connected at the next showing.
    pictures_.clear();
    for (FacebookUserData* user : friends())
        pictures_.push_back(user->updated.connect([this](FacebookUserData&) { updateLists(); }));
    ContentBox::onAddedToStage();
}

// Entries of other types are skipped. The pointers do not own the friends, so use them before the
// collection changes.
std::vector<FacebookUserData*> FacebookMentionResponseBox::friends() const
{
    std::vector<FacebookUserData*> users;
    for (const auto& item : friends_->items()) {
        if (auto* user = dynamic_cast<FacebookUserData*>(item.get()))
            users.push_back(user);
    }
    return users;
}

std::vector<FacebookUserData*> FacebookMentionResponseBox::selected() const
{
    auto users = friends();
    std::erase_if(users, [](const FacebookUserData* user) { return !user->isSelected; });
    return users;
}

// The limit blocks only new choices: with 10 friends chosen, a tap on an 11th shows the alert, but
// a tap on one of the 10 still releases him. The lists are updated after a refusal too, since the
// entry and not the row decides what is selected.
void FacebookMentionResponseBox::invert(FacebookUserData& user)
{
    if (!user.isSelected && numMentions() >= MAX_SELECTION)
        ui::createAlertWithBack(text::convertLanguage("Mentioning more than") + " " + std::to_string(MAX_SELECTION) + " "
                + text::convertLanguage("friends is not allowed by Facebook."),
            text::LOCALE_TITLE_EXCEED_LIMIT);
    else
        user.isSelected = !user.isSelected;
    updateLists();
}

/// Shows the friends whose names contain the search text, in upper or lower case.
void FacebookMentionResponseBox::search()
{
    const std::string wanted = base::lowerCase(txtSearch_->text());
    // Without a search text the complete collection itself returns to the list, not a copy.
    // Otherwise "an" finds both "Anna" and "Dan", and the entries found are shared with friends_,
    // so a tap on a result changes the real friend.
    if (wanted.empty())
        return list_->setDataProvider(friends_);
    widgets::ListCollection::Items found;
    for (const auto& item : friends_->items()) {
        const auto* user = dynamic_cast<const FacebookUserData*>(item.get());
        if (user && base::lowerCase(user->name).find(wanted) != std::string::npos)
            found.push_back(item);
    }
    list_->setDataProvider(std::make_shared<widgets::ListCollection>(std::move(found)));
}

// Uses the choice as it stands now, whether or not it has been confirmed.
ActionMessage FacebookMentionResponseBox::getActionMessage(const std::string& message) const
{
    ActionMessage action;
    action.message = message;
    for (const FacebookUserData* user : selected())
        action.addMentionID(user->id);
    return action;
}

void FacebookMentionResponseBox::rightButtonTriggerHandler()
{
    if (!hasShown())
        return;
    // The set is rebuilt from nothing, so friends released since the last confirmation drop out.
    confirmed_.clear();
    for (const FacebookUserData* user : selected())
        confirmed_.insert(user->id);
    ContentBox::rightButtonTriggerHandler();
}

void FacebookMentionResponseBox::leftButtonTriggerHandler()
{
    if (!hasShown())
        return;
    // If A and B were confirmed and the player then swaps A for C, this selects A again and
    // releases C. Before a first confirmation the set is empty, so everyone is released.
    for (FacebookUserData* user : friends())
        user->isSelected = confirmed_.contains(user->id);
    updateLists();
    ContentBox::leftButtonTriggerHandler();
}

} // namespace social
