#include "profile/helmet.h"

namespace profile {

std::span<const Helmet> Helmet::rows()
{
    // clang-format off
    static constexpr Helmet rows[] = {
        // id, set, label, cost, weight, picture, effect
        { "Helmet_00001", NA, "none", 0, 0, {}, 0 },
        { "Helmet_00002", NA, "light", 335, 1, "character.psd/helmet/normal1", 0 },
        { "Helmet_00003", NA, "normal", 670, 2, "character.psd/helmet/normal2", 0 },
        { "Helmet_00004", NA, "heavy", 1005, 3, "character.psd/helmet/normal3", 0 },
        { "Helmet_00019", FREEDOM, "hair (male / female)", 0, 0, "character.psd/helmet/freedom", 0 },
        { "Helmet_00010", NEO, "sun glasses", 6000, 0, "character.psd/helmet/neo", IMMUNE_EXPLODE | IMMUNE_POISON },
        { "Helmet_00011", MUSICIAN, "earphone", 670, 1, "character.psd/helmet/music", 0 },
        { "Helmet_00020", DESTINY, "", 670, 1, "character.psd/helmet/destiny", 0 },
        { "Helmet_00012", SLEEPY, "nightcap", 2670, 1, "character.psd/helmet/sleepy", IMMUNE_STUN },
        { "Helmet_00014", RIDING_HOOD, "red cover", 4170, 1, "character.psd/helmet/red-cap", IMMUNE_FIRE },
        { "Helmet_00015", WONDERLAND, "top hat (rabbit ear)", 3670, 1, "character.psd/helmet/wonderland", IMMUNE_POISON },
        { "Helmet_00016", CAT, "cat ear", 5170, 1, "character.psd/helmet/cat", IMMUNE_FREEZE | IMMUNE_STUN },
        { "Helmet_00005", SAMURAI, "helmet", 1340, 2, "character.psd/helmet/samurai", 0 },
        { "Helmet_00017", BEAR, "bear head", 1840, 2, "character.psd/helmet/bear", IMMUNE_KNOCKBACK },
        { "Helmet_00006", SUMMER, "swimming goggles", 3840, 2, "character.psd/helmet/summer", IMMUNE_FREEZE },
        { "Helmet_00009", DRAGON, "helmet", 7840, 2, "character.psd/helmet/dragon", IMMUNE_FIRE | IMMUNE_EXPLODE },
        { "Helmet_00007", PURITY, "", 15840, 2, "character.psd/helmet/purity", FILTER_ENHANCEMENT_HELMET },
        { "Helmet_00013", EMPEROR, "crown", 2010, 3, "character.psd/helmet/emperor", 0 },
        { "Helmet_00018", TECH, "eGlass", 2010, 3, "character.psd/helmet/tech", 0 },
        { "Helmet_00021", DIVINE, "", 2010, 3, "character.psd/helmet/divine", 0 },
        { "Helmet_00008", DEMON, "", 5680, 4, "character.psd/helmet/demon", IMMUNE_POISON },
    };
    // clang-format on
    return rows;
}

} // namespace profile
