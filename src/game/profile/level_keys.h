#pragma once

#include <string_view>

namespace profile {

// The numbers of the levels. They are also the keys of levels without branches. Where a level has branches, each branch
// has a key of its own, such as "7Av2".
inline constexpr std::string_view LEVEL_0 = "0", LEVEL_1 = "1", LEVEL_2 = "2", LEVEL_3 = "3", LEVEL_4 = "4", LEVEL_5 = "5";
inline constexpr std::string_view LEVEL_6 = "6", LEVEL_7 = "7", LEVEL_8 = "8", LEVEL_9 = "9", LEVEL_10 = "10", LEVEL_11 = "11";
inline constexpr std::string_view LEVEL_12 = "12", LEVEL_13 = "13", LEVEL_14 = "14", LEVEL_15 = "15", LEVEL_16 = "16", LEVEL_17 = "17";
inline constexpr std::string_view LEVEL_18 = "18", LEVEL_19 = "19", LEVEL_20 = "20", LEVEL_21 = "21", LEVEL_22 = "22", LEVEL_23 = "23";
inline constexpr std::string_view LEVEL_24 = "24", LEVEL_25 = "25", LEVEL_26 = "26", LEVEL_27 = "27", LEVEL_28 = "28", LEVEL_29 = "29";
inline constexpr std::string_view LEVEL_30 = "30", LEVEL_31 = "31", LEVEL_32 = "32";

} // namespace profile
