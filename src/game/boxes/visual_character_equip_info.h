#pragma once

#include "profile/base_equipment.h"
#include "profile/base_set.h"
#include "profile/character_properties.h"
#include "ui/display_object_formatter.h"
#include "ui/message_strip.h"
#include "widgets/button.h"
#include "widgets/image_loader.h"
#include "widgets/layout_group.h"

namespace boxes {

/// Makes the controls of equipment screens: the names of the pieces, the knight's attributes, and the icons of the effects.
/// The screen places them.
class VisualCharacterEquipInfo {
public:
    enum class Mode {
        comparison, // compares what is worn with what is tried on
        plain
    };
    using Kind = profile::BaseEquipment::Kind;

    struct KindParts {
        std::shared_ptr<widgets::ImageLoader> icon;
        std::shared_ptr<widgets::TextRenderer> name;
        std::vector<std::shared_ptr<widgets::ImageLoader>> effects;
    };
    struct StatParts {
        std::shared_ptr<widgets::TextRenderer> label;
        std::shared_ptr<widgets::TextRenderer> value;
    };
    enum Stat {
        hp,
        damage,
        speed,
        weight
    };

    static constexpr double ICON_SIZE = 35;

    // The codes of the stats.
    static constexpr std::uint32_t PROPERTY_HP = 1;
    static constexpr std::uint32_t PROPERTY_WEIGHT = 2;
    static constexpr std::uint32_t PROPERTY_SPEED = 4;
    static constexpr std::uint32_t PROPERTY_DMG = 8;

    /// This bit stands for a complete set. It lies above the bits of the equipment's effects.
    static constexpr std::uint32_t DIGIT_WEIGHT_LOSS = 1u << 30;

    VisualCharacterEquipInfo(Mode mode, const std::string& nameStyle);

    KindParts& of(Kind kind) { return kinds_[static_cast<std::size_t>(kind)]; }
    std::array<StatParts, 4>& stats() { return stats_; }
    /// The icon for the lower weight of a complete set. Only the plain mode has it; in comparisons each kind of equipment has
    /// its own icon for that.
    const std::shared_ptr<widgets::ImageLoader>& lossWeight() const { return lossWeight_; }

    /// Makes a group of icons of the same size, with `iconsInColumn` icons in each column.
    static std::shared_ptr<widgets::LayoutGroup> makeGroup(const std::vector<std::shared_ptr<widgets::Control>>& icons,
        std::size_t iconsInColumn, widgets::VerticalAlign verticalAlign, double size = ICON_SIZE);

    /// A button that tells players on portable devices that they can tap the effects. It is hidden on other devices.
    const std::shared_ptr<widgets::Button>& imgQuestion() const { return imgQuestion_; }

    /// Updates the comparison.
    void refresh();
    void refreshWith(const profile::BaseSet& set);

    /// Shows the description of the outfit's first effect, so that the player learns that the icons have descriptions.
    void explainFirst();
    /// Closes the description of an effect.
    void closeMsg();

    /// Makes the picture of a piece by itself, fitted into a square.
    static std::shared_ptr<widgets::ImageLoader> makeIcon(const profile::BaseEquipment* piece, double size);

private:
    struct Effect {
        std::uint32_t bit;
        std::shared_ptr<widgets::ImageLoader> icon;
        const char* description;
    };

    std::shared_ptr<widgets::ImageLoader> addEffect(Kind kind, std::uint32_t bit, const char* texture, const char* description);
    void explain(widgets::ImageLoader& icon, const char* description);
    void showStats(const profile::CharacterProperties& before, const profile::CharacterProperties& now);
    void showEffects(std::uint32_t before, std::uint32_t now);
    void showNames(const profile::BaseSet& set);

    std::array<KindParts, 4> kinds_;
    std::array<StatParts, 4> stats_;
    std::shared_ptr<widgets::ImageLoader> lossWeight_;
    std::shared_ptr<widgets::Button> imgQuestion_;
    ui::MessageStrip message_;
    ui::NumericTxtRendererFormatter statFormatter_;
    std::array<ui::CodeImageFormatter, 4> effectFormatters_; ///< one for each kind of equipment
    std::vector<Effect> effects_; ///< the effects of all kinds of equipment
    std::uint32_t effectCode_ = 0; ///< the effects of the shown outfit
    const widgets::ImageLoader* described_ = nullptr;
    std::shared_ptr<display::Node> mark_; ///< the mark behind the icon that is described
};

} // namespace boxes
