#include "boxes/level_tables.h"

namespace boxes {

namespace {

    constexpr LevelEntry LEVELS[] = {
        { "0Av2", "0 A", "mapicons.psd/jungle/intro" },
        { "0Bv2", "0 B", "mapicons.psd/stone/introA" },
        { "1Av2", "1 A", "mapicons.psd/jungle/A" },
        { "0Cv2", "0 C", "mapicons.psd/stone/introB" },
        { "1Bv2", "1 B", "mapicons.psd/stone/A" },
        { "2Av2", "2 A", "mapicons.psd/stone/B" },
        { "3Av2", "3 A", "mapicons.psd/stone/D" },
        { "2Bv2", "2 B", "mapicons.psd/stone/E" },
        { "3Bv2", "3 B", "mapicons.psd/stone/C" },
        { "4", "4", "mapicons.psd/jungle/Spike" },
        { "5", "5", "mapicons.psd/jungle/Boss" },
        { "6Av2", "6 A", "mapicons.psd/stone/B" },
        { "7Av2", "7 A", "mapicons.psd/stone/Core" },
        { "6Bv2", "6 B", "mapicons.psd/stone/C" },
        { "7Bv2", "7 B", "mapicons.psd/stone/Spike" },
        { "8Av2", "8 A", "mapicons.psd/redstone/D" },
        { "8Bv2", "8 B", "mapicons.psd/redstone/E" },
        { "9", "9", "mapicons.psd/redstone/Core" },
        { "10", "10", "mapicons.psd/redstone/Boss" },
        { "11Av2", "11 A", "mapicons.psd/ice/A" },
        { "12Av2", "12 A", "mapicons.psd/ice/B" },
        { "11Bv2", "11 B", "mapicons.psd/snow/A" },
        { "12Bv2", "12 B", "mapicons.psd/snow/B" },
        { "13", "13", "mapicons.psd/ice/A" },
        { "14", "14", "mapicons.psd/ice/Core" },
        { "15", "15", "mapicons.psd/snow/Boss" },
        { "16Av2", "16 A", "mapicons.psd/cloud/C" },
        { "16Bv2", "16 B", "mapicons.psd/cloud/A" },
        { "17", "17", "mapicons.psd/cloud/B" },
        { "18", "18", "mapicons.psd/cloud/Spike" },
        { "19", "19", "mapicons.psd/darkcloud/A" },
        { "20", "20", "mapicons.psd/darkcloud/Boss" },
    };
    constexpr int LEVEL_COLUMNS[] = { 1, 1, 1, 1, 1, 2, 2, 1, 1, 2, 2, 2, 1, 1, 2, 2, 1, 1, 1, 2, 1, 1, 1, 1 };

    constexpr LevelEntry CHALLENGES[] = {
        { "Chal_0", "0", "mapicons.psd/jungle/intro" },
        { "Chal_1", "1", "mapicons.psd/jungle/C" },
        { "Chal_2", "2", "mapicons.psd/stone/D" },
        { "Chal_3", "3", "mapicons.psd/stone/Core" },
        { "Chal_4A", "4 A", "mapicons.psd/redstone/E" },
        { "Chal_4B", "4 B", "mapicons.psd/redstone/D" },
        { "Chal_5B", "5", "mapicons.psd/snow/Core" },
        { "Chal_5A", "6 A", "mapicons.psd/ice/A" },
        { "Chal_5C", "6 B", "mapicons.psd/ice/Spike" },
        { "Chal_6", "7", "mapicons.psd/cloud/A" },
        { "Chal_7", "8", "mapicons.psd/darkcloud/B" },
        { "Chal_8", "9", "mapicons.psd/darkcloud/A" },
    };
    constexpr int CHALLENGE_COLUMNS[] = { 1, 1, 1, 1, 2, 1, 2, 1, 1, 1 };

} // namespace

const LevelTable& levelTable()
{
    static const LevelTable table { LEVELS, LEVEL_COLUMNS };
    return table;
}

const LevelTable& challengeTable()
{
    static const LevelTable table { CHALLENGES, CHALLENGE_COLUMNS };
    return table;
}

} // namespace boxes
