/*
 * Gives the names of tutorial, landscape and story pictures to the rest of the code as
 * compile-time constants, so a misspelt name fails to build. PICTURE turns an identifier into a
 * constant with the same text, and FOR_EACH applies it to a whole list. Names that differ from
 * their text are written out by hand.
 */
#pragma once
#include "base/for_each.hpp"

// The names of the pictures that tutorials show. Most are called as they are.
#define PICTURE(name) inline constexpr char name[] = #name;

namespace TutorialPictureIndex {
// Here the identifier says more than the text or something else: wh_25 stands for "wh_25_1".
inline constexpr char tu_00_JustAttack[] = "tu_00", tu_01_Chip[] = "tu_01", tu_02_ChipType[] = "tu_02",
                      tu_05_02_CharaCreate[] = "tu_05_02", wh_01_Item[] = "wh_01", wh_05_Fighter[] = "wh_05",
                      wh_06_Gunner[] = "wh_06", wh_07_Techter[] = "wh_07", wh_08_Class[] = "wh_08",
                      wh_09_ChipRelease[] = "wh_09", wh_25[] = "wh_25_1";
// The identifier itself becomes the string, so renaming wh_11_1 would also change which picture is
// asked for.
FOR_EACH(PICTURE, wh_11_1, wh_11_2, wh_12_1, wh_12_2, wh_12_3, wh_12_5_iOS, wh_12_5, wh_12_6, wh_12_7, wh_12_7_iOS,
         wh_13_1, wh_13_2, wh_18, tu_00_1, wh_12_8, wh_19, wh_12_9, wh_20_1, wh_20_2, wh_20_3, wh_20_4, wh_21,
         wh_11_3_iOS, wh_24_4, wh_24_5, wh_24_6, wh_24_9, wh_24_10, wh_23_1, wh_23_2, wh_22, wh_27_00, wh_27_01,
         wh_27_03, wh_27_04, wh_27_05, wh_27_06, wh_28_00, wh_28_01, wh_29_00, wh_29_01, wh_29_02, wh_29_03, wh_30_01,
         wh_30_02, wh_31_01, wh_31_02, wh_32_01, wh_33_01, wh_34_01, wh_34_02, wh_34_03, wh_34_04, wh_35_01, wh_35_02,
         wh_36_01, wh_36_02, wh_37_01, wh_37_02, wh_38_01, wh_38_02, wh_38_03, wh_39_01, wh_39_02, wh_39_03, wh_39_04,
         wh_39_05, wh_40_01, wh_41_01, wh_41_02, wh_46_01_iOS, wh_46_01)
}  // namespace TutorialPictureIndex

// Landscapes.
namespace FieldPictureIndex {
// The numbers don't always agree: ef_04 is "ef_05_cityarea" and ef_05 is "ef_04_desert". Use the
// constant instead of building a name from a number.
inline constexpr char ef_01[] = "ef_01_forest", ef_02[] = "ef_02_volcano", ef_03[] = "ef_03_frozensoil",
                      ef_04[] = "ef_05_cityarea", ef_05[] = "ef_04_desert", ef_06[] = "ef_06_air",
                      ef_07[] = "ef_07_remains", ef_08[] = "ef_08_undertunnel", ef_09[] = "ef_08_darkernest";
}

// Scenes of stories.
namespace StoryPictureIndex {
FOR_EACH(PICTURE, tu_sl_00, tu_sl_01, tu_sl_02, tu_sl_03, tu_sl_04, tu_sl_05, tu_sl_06, tu_sl_07, tu_sl_08, tu_sl_09,
         tu_sl_10, tu_sl_11, tu_sl_12, tu_sl_13, tu_sl_14, tu_sl_15, tu_sl_16, tu_sl_17)
}

#undef PICTURE
