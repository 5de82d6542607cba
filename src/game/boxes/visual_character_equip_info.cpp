/*
 * Fills the controls for equipment names, stats and effect icons, either as a comparison of two
 * outfits or for one set. The constructor makes the controls once and registers the stat values
 * and effect icons with formatters under bit codes. Later refresh() or refreshWith() turns outfits
 * into numbers, effect codes and names and passes them to showStats(), showEffects() and
 * showNames(). Touching an icon calls explain(), which shows its description and a mark behind it.
 * The effect code of the last refresh is kept, because explainFirst() chooses its icon by it.
 */
#include "boxes/visual_character_equip_info.h"

#include "catalog/vantor_theme.h"
#include "display/touch.h"
#include "machine/device.h"
#include "profile/armor.h"
#include "profile/character_equip_info.h"
#include "profile/effects.h"
#include "profile/helmet.h"
#include "profile/player_set.h"
#include "profile/shield.h"
#include "profile/weapon.h"
#include "rules/knight.h"
#include "ui/gui_factories.h"

#include <algorithm>

namespace boxes {

using catalog::VantorTheme;
using profile::BaseSet;
using profile::SpeedType;

namespace {

    using Kind = VisualCharacterEquipInfo::Kind;

    constexpr std::uint32_t DIGIT_WEIGHT_LOSS = VisualCharacterEquipInfo::DIGIT_WEIGHT_LOSS;

    constexpr std::string_view HELD_WEAPON = "weapon.psd/weapon/";
    constexpr std::string_view WHOLE_WEAPON = "weapon.psd/whole/";

    struct EffectRow {
        Kind kind;
        std::uint32_t bit;
        const char* texture;
        const char* description;
    };
    // The order of the rows matters. Icons join the list of their kind in this order, and
    // explainFirst() takes the first row whose bit the outfit has, so an armor ability is
    // explained before a helmet's.
    constexpr EffectRow EFFECTS[] = {
        { Kind::armor, profile::IMMUNE_NO_SLIP, "armor/no_slip", "Do NOT slide down slopes.\n(Passive skill)" },
        { Kind::armor, profile::ABILITY_SLOW_FALLING, "armor/slow_falling", "Falling slowly.\n(Hold Jump in the air)" },
        { Kind::armor, profile::ABILITY_DOUBLE_JUMP, "armor/double_jump", "Double jump.\n(Press Jump in the air)" },
        { Kind::armor, profile::IMMUNE_IGNORE_SPIKE, "armor/ignore_spike", "Spike become harmless.\n(Passive skill)" },
        { Kind::helmet, profile::IMMUNE_KNOCKBACK, "helmet/knockback", "Immune to knockback.\n(Passive skill)" },
        { Kind::helmet, profile::IMMUNE_STUN, "helmet/stun", "Immune to stun.\n(Passive skill)" },
        { Kind::helmet, profile::IMMUNE_FREEZE, "helmet/freeze", "Immune to cold.\n(Passive skill)" },
        { Kind::helmet, profile::IMMUNE_FIRE, "helmet/fire", "Immune to fire.\n(Passive skill)" },
        { Kind::helmet, profile::IMMUNE_EXPLODE, "helmet/explode", "Immune to explosion.\n(Passive skill)" },
        { Kind::helmet, profile::IMMUNE_POISON, "helmet/poison", "Immune to poison.\n(Passive skill)" },
        { Kind::shield, profile::ABILITY_REFLECT, "shield/reflect",
            "Reflect enemy damage when blocked.\n(Effective when successfuly block an attack)" },
        { Kind::weapon, profile::ABILITY_KNOCKBACK, "weapon/knockback", "Knockback the enemy." },
        { Kind::weapon, profile::ABILITY_STUN, "weapon/stun", "30% chances to stun the enemy." },
        { Kind::weapon, profile::ABILITY_FREEZE, "weapon/freeze", "Unleash a cold wave that spread on ground, freezing the enemy." },
        { Kind::weapon, profile::ABILITY_FIRE, "weapon/fire", "Start a fire that spread on ground, causing damage to the enemy." },
        { Kind::weapon, profile::ABILITY_BREAK_SHIELD, "weapon/break_shield", "Break the enemy's shield." },
        { Kind::weapon, profile::ABILITY_NO_DISAPPEAR, "weapon/no_disappear", "Casue damage to spirit and the death." },
        { Kind::weapon, profile::ABILITY_DEATH_TOUCH, "weapon/death_touch", "30% chances to instant kill." },
    };
    constexpr const char* WEIGHT_LOSS = "You feel lighter. Total weight -1.\n(Passive skill, effective when equiping the same set.)";

    // The index is the number of the Kind, because of() reads kinds_ by that number. In another
    // order a piece would get the picture of a different kind.
    constexpr const char* KIND_PICTURES[] = { "armor", "helmet", "weapon", "shield" };
    constexpr const char* STAT_LABELS[] = { "Max. HP", "Damage", "Speed", "Weight" };
    // Entry i belongs to the label at i and to stats_[i], in the order of the enum Stat. The codes
    // there are 1, 8, 4, 2, so they do not follow the index, and a new stat has to be added at the
    // same position in each list.
    constexpr std::uint32_t PROPERTIES[] = { VisualCharacterEquipInfo::PROPERTY_HP, VisualCharacterEquipInfo::PROPERTY_DMG,
        VisualCharacterEquipInfo::PROPERTY_SPEED, VisualCharacterEquipInfo::PROPERTY_WEIGHT };

    // Takes a double because the stat formatter passes its values as numbers. Anything but fast
    // and normal reads as "Slow".
    std::string speedWord(double type)
    {
        if (type == static_cast<double>(SpeedType::fast))
            return "Fast";
        return type == static_cast<double>(SpeedType::normal) ? "Avg." : "Slow";
    }

    /// Adds the bit of the weight loss for a complete set, which makes its wearer lighter.
    std::uint32_t withWeightLoss(std::uint32_t effectCode, bool isSameSet)
    {
        return effectCode | (isSameSet ? DIGIT_WEIGHT_LOSS : 0);
    }

} // namespace

VisualCharacterEquipInfo::VisualCharacterEquipInfo(Mode mode, const std::string& nameStyle)
    : message_(VantorTheme::TXT_GAME_COUNTER_LEFT)
    , statFormatter_({}, { .negative = VantorTheme::WARNING_COLOR })
{
    using machine::DeviceUtils;
    const bool isComparison = mode == Mode::comparison;
    // In plain mode the formatters stay disabled. For that case showStats() gives the speed a text
    // function that writes one word instead of "Slow to Fast".
    statFormatter_.setEnabled(isComparison);
    for (ui::CodeImageFormatter& formatter : effectFormatters_)
        formatter.setEnabled(isComparison);
    auto& theme = VantorTheme::current();
    mark_ = widgets::makeSkin(theme.skin("background/background-plain-down-skin", VantorTheme::LIST_ITEM_PLAIN_SCALE9_GRID),
        { { display::Property::color, 0xFFFFFF }, { display::Property::alpha, 0.5 } });
    // The mark is larger than its icon, so it must not catch touches at the edge.
    mark_->setTouchable(false);
    imgQuestion_ = ui::createGUIButton({ .icon = ui::createImage(theme.texture("ui/question"), 0.5),
        .style = { VantorTheme::TRANSPARENT_SKIN },
        .triggeredFunc = [] { ui::createAlert("Click on the icons to show detail description.", "Tips", { { "OK" } }); } });
    imgQuestion_->setSize(ICON_SIZE, ICON_SIZE);
    // Shown only if the device type has no bit besides DEVICE_PORTABLE; a type of 0 passes as
    // well.
    imgQuestion_->setVisible(!(DeviceUtils::deviceType() & ~DeviceUtils::DEVICE_PORTABLE));
    // A hidden button leaves the layout too, so that no gap stays in its place.
    imgQuestion_->setInLayout(imgQuestion_->isVisible());
    // The "X" is a placeholder until the first refresh sets the names.
    for (std::size_t i = 0; i < kinds_.size(); ++i) {
        kinds_[i].icon = ui::createImageLoader(theme.texture(KIND_PICTURES[i]));
        kinds_[i].name = ui::createGUIRenderer("X", nameStyle);
    }
    for (std::size_t i = 0; i < stats_.size(); ++i) {
        stats_[i] = { ui::createGUIRenderer(STAT_LABELS[i], VantorTheme::TXT_GAME_COUNTER_LEFT),
            ui::createGUIRenderer("X", VantorTheme::TXT_GAME_COUNTER_RIGHT) };
        statFormatter_.addDisplayObject(PROPERTIES[i], stats_[i].value);
    }
    for (const EffectRow& row : EFFECTS)
        of(row.kind).effects.push_back(addEffect(row.kind, row.bit, row.texture, row.description));
    // In a comparison each kind gets its own weight icon, behind the icons from the table. In
    // plain mode there is a single one. It is registered with the weapon's formatter, but any kind
    // would do, since showEffects() passes the same code to each formatter. It is not in the
    // weapon's list, so the screen has to place it through lossWeight().
    if (isComparison)
        for (const Kind kind : profile::BaseEquipment::KINDS)
            of(kind).effects.push_back(addEffect(kind, DIGIT_WEIGHT_LOSS, "weight", WEIGHT_LOSS));
    else
        lossWeight_ = addEffect(Kind::weapon, DIGIT_WEIGHT_LOSS, "weight", WEIGHT_LOSS);
}

// Registers the icon in effects_, where explainFirst() searches, and with the formatter of its
// kind, which showEffects() updates. The description is kept as a pointer, so its text must live
// as long as this object; string literals do.
std::shared_ptr<widgets::ImageLoader> VisualCharacterEquipInfo::addEffect(
    Kind kind, std::uint32_t bit, const char* texture, const char* description)
{
    auto icon = ui::createImageLoader(VantorTheme::current().texture(texture));
    icon->setSize(ICON_SIZE, ICON_SIZE);
    icon->setTouchable(true);
    // The handler holds a plain pointer to the icon, since a shared one would make the icon own
    // itself and never be freed. It also uses this object, which must therefore exist as long as
    // the icon can be touched.
    icon->touched.always([this, description, icon = icon.get()](display::TouchEvent& event) {
        if (event.touchOn(*icon, display::TouchPhase::began) || event.touchOn(*icon, display::TouchPhase::hover))
            explain(*icon, description);
    });
    effects_.push_back({ bit, icon, description });
    effectFormatters_[static_cast<std::size_t>(kind)].addDisplayObject(bit, icon);
    return icon;
}

// Fills one column before it starts the next: five icons with two in a column give columns of 2, 2
// and 1. The size given here replaces the one that addEffect() set.
std::shared_ptr<widgets::LayoutGroup> VisualCharacterEquipInfo::makeGroup(
    const std::vector<std::shared_ptr<widgets::Control>>& icons, std::size_t iconsInColumn, widgets::VerticalAlign verticalAlign, double size)
{
    const auto layout = std::make_shared<widgets::TiledColumnsLayout>();
    layout->lineLength = iconsInColumn;
    layout->gap = 3;
    layout->horizontalAlign = widgets::HorizontalAlign::left;
    layout->verticalAlign = verticalAlign;
    auto group = std::make_shared<widgets::LayoutGroup>();
    group->setLayout(layout);
    for (const auto& icon : icons) {
        icon->setSize(size, size);
        group->addChild(icon);
    }
    return group;
}

// The icon must already lie in a group, and that group in a page, because the mark becomes a child
// of the page.
void VisualCharacterEquipInfo::explain(widgets::ImageLoader& icon, const char* description)
{
    constexpr double MARGIN = 3;
    // Hovering can report the same icon again and again, and the message should not restart each
    // time. described_ keeps its value after closing, so isShown() is needed to let the same icon
    // be explained again.
    if (described_ == &icon && message_.isShown())
        return;
    // Closing has to come first: it removes the mark, which is placed anew below.
    closeMsg();
    described_ = &icon;
    display::Container& group = *icon.parent();
    display::Container& page = *group.parent();
    // The bounds are in the page's coordinates, as the mark is placed there. An icon 35 wide at x
    // = 100 gets a mark 41 wide at x = 97.
    const base::Rectangle place = icon.boundsIn(page);
    mark_->setPosition(place.x - MARGIN, place.y - MARGIN);
    mark_->setWidth(place.width + 2 * MARGIN);
    mark_->setHeight(place.height + 2 * MARGIN);
    // The mark takes the group's index and pushes the group one place up, so it is drawn behind
    // the icons.
    page.addChildAt(mark_, *page.indexOf(group));
    message_.show(description, [this] { mark_->removeFromParent(); });
}

// Works on the outfit of the last refresh. Before that the code is 0, no effect matches and
// nothing is shown.
void VisualCharacterEquipInfo::explainFirst()
{
    // The weight loss is left out, since its description would be wrong for the starting set. That set is complete, too,
    // but weighs nothing.
    const std::uint32_t abilities = effectCode_ & ~DIGIT_WEIGHT_LOSS;
    const auto owned = std::ranges::find_if(effects_, [&](const Effect& effect) { return (effect.bit & abilities) != 0; });
    if (owned != effects_.end())
        explain(*owned->icon, owned->description);
}

void VisualCharacterEquipInfo::closeMsg()
{
    message_.close();
    mark_->removeFromParent();
}

void VisualCharacterEquipInfo::refresh()
{
    const auto& info = profile::CharacterEquipInfo::CURRENT_EQUIP_INFO();
    showStats(info.curProperties(), info.newProperties());
    showEffects(withWeightLoss(info.curEffectCode(), info.isCurSameSet()), withWeightLoss(info.newEffectCode(), info.isNewSameSet()));
    showNames(info.newEquipment());
}

// Shows a set that need not be the worn one. The same values go in as before and now, so no
// difference appears.
void VisualCharacterEquipInfo::refreshWith(const BaseSet& set)
{
    const profile::CharacterProperties properties = profile::calculateProperties(set);
    showStats(properties, properties);
    const std::uint32_t effects = withWeightLoss(profile::CharacterEquipInfo::getEffectCode(set), profile::PlayerSet::isSameSet(set));
    showEffects(effects, effects);
    showNames(set);
}

void VisualCharacterEquipInfo::showStats(const profile::CharacterProperties& before, const profile::CharacterProperties& now)
{
    // An overweight outfit gets a warning in place of its numbers, and the comparison is skipped.
    if (now.speedType == SpeedType::overweight) {
        statFormatter_.setText("OverWeight!");
        for (const StatParts& stat : stats_)
            stat.value->setColor(VantorTheme::WARNING_COLOR); // overrides the colours of the last comparison
        return;
    }
    statFormatter_.setValue(PROPERTY_HP, before.hp * rules::HP_MULTIPLIER, now.hp * rules::HP_MULTIPLIER);
    statFormatter_.setValue(PROPERTY_DMG, before.damage * rules::HP_MULTIPLIER, now.damage * rules::HP_MULTIPLIER);
    // Less weight is better, so the colours are swapped: a rise from 9 to 12 gets the warning
    // colour.
    statFormatter_.setValue(PROPERTY_WEIGHT, before.weight, now.weight, { .isColorInverted = true });
    statFormatter_.setValue(PROPERTY_SPEED, static_cast<double>(before.speedType), static_cast<double>(now.speedType),
        { .textFunction = [](double old, double now, double) { return speedWord(old) + " to " + speedWord(now); },
            .disabledTextFunction = speedWord,
            .isColorInverted = true });
}

// Each formatter gets the whole code, but has only the icons of its own kind, so bits of other
// kinds have no effect on it.
void VisualCharacterEquipInfo::showEffects(std::uint32_t before, std::uint32_t now)
{
    effectCode_ = now;
    for (ui::CodeImageFormatter& formatter : effectFormatters_)
        formatter.setCode(before, now);
}

// A missing piece is null and reads "--Empty--". The shield comes from shieldInUse() instead of a
// field of the set, so its name can be empty for that reason too.
void VisualCharacterEquipInfo::showNames(const BaseSet& set)
{
    const auto nameOf = [](const profile::BaseEquipment* item) { return item ? item->displayName() : std::string("--Empty--"); };
    of(Kind::armor).name->setText(nameOf(set.armor));
    of(Kind::helmet).name->setText(nameOf(set.helmet));
    of(Kind::weapon).name->setText(nameOf(set.weapon));
    of(Kind::shield).name->setText(nameOf(set.shieldInUse()));
}

std::shared_ptr<widgets::ImageLoader> VisualCharacterEquipInfo::makeIcon(const profile::BaseEquipment* piece, double size)
{
    // The picture of a held weapon lacks the part that a fist hides, so another one is used. All pictures are as large as
    // the whole figure, so the empty margin is cut off.
    std::string name(piece ? piece->frameTexture().text() : "");
    // Only the folder changes: "weapon.psd/weapon/x" becomes "weapon.psd/whole/x". Names of other
    // pieces stay as they are.
    if (name.starts_with(HELD_WEAPON))
        name.replace(0, HELD_WEAPON.size(), WHOLE_WEAPON);
    // Without a piece or a texture the icon stays blank, but it still gets its size and keeps its
    // place in a layout.
    const auto texture = name.empty() ? nullptr : VantorTheme::current().texture(name);
    auto icon = ui::createImageLoader(texture ? texture->part(texture->content()) : nullptr);
    icon->setSize(size, size);
    return icon;
}

} // namespace boxes
