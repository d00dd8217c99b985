/*
 * Supplies the shop's search pickers with their choices, text keys and server codes. A picked
 * position is used twice: in a name list for the text to show, and in the matching map for the
 * code to ask for. Position 0 is the unspecified choice throughout and maps to -1. Nothing ties
 * the arrays together but their order, so a choice has to be added at the same position in the
 * enum, the names and the map. The codes follow no common order and repeat between maps, so a code
 * has a meaning only along with its category.
 */
#pragma once
#include <string_view>

namespace Definition::MyShop {
// Num is 19, the length of both nameCategory and MainCategoryMap. The order is that of the picker
// and not of the codes: NewWeapon stands second to Weapon here but has code 14, while Unit, at 4,
// has code 1.
enum class SelectCategoryType {
  NotSpecified,
  Weapon,
  NewWeapon,
  AllWeapon,
  Unit,
  Ring,
  CostumeParts,
  LayeredCostume,
  Camouflage,
  Item,
  Disc,
  CustomizeDisc,
  RoomGoods,
  OrderItem,
  PetEgg,
  PetCandy,
  Gatherer,
  Cooking,
  Other,
  Num
};

// Its members up to Tact stand at the same positions as the weapon names and codes, so they fit
// those lists too. Multiple, 19, doesn't: the weapon lists have 19 entries and end at 18.
enum class SubCategoryCamouflage {
  NotSpecified,
  Sword,
  WiredLance,
  Partizan,
  TwinDagger,
  DoubleSaber,
  Knuckle,
  GunSlash,
  Katana,
  DualBlade,
  AssaultRifle,
  Launcher,
  TwinMachineGun,
  CompoundBow,
  Rod,
  Talis,
  Wand,
  JetBoots,
  Tact,
  Multiple,
  Num
};

// Indexes nameSubCategoryItem and SubCategoryItemMap, but not nameSubCategoryItemEasy, which is as
// long but ordered differently.
enum class SubCategoryItem {
  NotSpecified,
  Recovery,
  Boost,
  Hair,
  HeadParts,
  Accessory,
  Eye,
  Eyebrow,
  Eyelash,
  Tooth,
  FacePaint,
  BodyPaint,
  Sticker,
  Voice,
  LobbyAction,
  Num
};

// Hair, HeadParts, Accessory and BodyPaint exist in SubCategoryItem as well, at other positions:
// Hair is 4 here and 3 there. Pass a value only to the lists for layered wear.
enum class SubCategoryLayered {
  NotSpecified,
  OuterWear,
  BaseWear,
  InnerWear,
  Hair,
  HeadParts,
  Accessory,
  BodyPaint,
  Num
};

enum class RarityCondition { many, only };
}  // namespace Definition::MyShop

namespace Definition::MyShop::Setting {
// Both ends are included and agree with Item::Rarity, which runs from Rarity01 = 1 to Rarity15 =
// 15.
inline constexpr int MIN_RARITY = 1, MAX_RARITY = 15;
}

// What the pickers show and search for. Each list is indexed by the members of its enumeration.
namespace Definition::MyShop::MyShopList {
// Keys of the texts shown. The lists named Easy serve the simplified search screen.
inline constexpr std::string_view nameCategory[] = {
    "myshop_category_not_specified", "myshop_category_weapon",     "myshop_category_new_weapon",
    "myshop_category_all_weapon",    "myshop_category_unit",       "myshop_category_ring",
    "myshop_category_costume",       "myshop_category_layered",    "myshop_category_camouflage",
    "myshop_category_item",          "myshop_category_disc",       "myshop_category_customizedisc",
    "myshop_category_room_goods",    "myshop_category_order_item", "myshop_category_pet_egg",
    "myshop_category_pet_candy",     "myshop_category_gatherer",   "myshop_category_cooking",
    "myshop_category_other"};
inline constexpr std::string_view nameSubCategoryWeapon[] = {"myshop_sub_weapon_not_specified",
                                                             "myshop_sub_weapon_sword",
                                                             "myshop_sub_weapon_wiredlance",
                                                             "myshop_sub_weapon_partizan",
                                                             "myshop_sub_weapon_twindagger",
                                                             "myshop_sub_weapon_doublesaber",
                                                             "myshop_sub_weapon_knuckle",
                                                             "myshop_sub_weapon_gunslash",
                                                             "myshop_sub_weapon_katana",
                                                             "myshop_sub_weapon_dualblade",
                                                             "myshop_sub_weapon_assaultrifle",
                                                             "myshop_sub_weapon_launcher",
                                                             "myshop_sub_weapon_twinmachinegun",
                                                             "myshop_sub_weapon_compoundbow",
                                                             "myshop_sub_weapon_rod",
                                                             "myshop_sub_weapon_talis",
                                                             "myshop_sub_weapon_wand",
                                                             "myshop_sub_weapon_jetboots",
                                                             "myshop_sub_weapon_tact"};
inline constexpr std::string_view nameSubCategoryCamouflage[] = {
    "myshop_sub_weapon_not_specified",  "myshop_sub_weapon_sword",        "myshop_sub_weapon_wiredlance",
    "myshop_sub_weapon_partizan",       "myshop_sub_weapon_twindagger",   "myshop_sub_weapon_doublesaber",
    "myshop_sub_weapon_knuckle",        "myshop_sub_weapon_gunslash",     "myshop_sub_weapon_katana",
    "myshop_sub_weapon_dualblade",      "myshop_sub_weapon_assaultrifle", "myshop_sub_weapon_launcher",
    "myshop_sub_weapon_twinmachinegun", "myshop_sub_weapon_compoundbow",  "myshop_sub_weapon_rod",
    "myshop_sub_weapon_talis",          "myshop_sub_weapon_wand",         "myshop_sub_weapon_jetboots",
    "myshop_sub_weapon_tact",           "myshop_sub_weapon_multiple"};
inline constexpr std::string_view nameSubCategoryUnit[] = {"myshop_sub_unit_not_specified", "myshop_sub_unit_rear",
                                                           "myshop_sub_unit_arm", "myshop_sub_unit_leg",
                                                           "myshop_sub_unit_sub"};
inline constexpr std::string_view nameSubCategoryRing[] = {"myshop_sub_ring_not_specified", "myshop_sub_ring_l",
                                                           "myshop_sub_ring_r"};
inline constexpr std::string_view nameSubCategoryCostume[] = {"myshop_sub_costume_not_specified",
                                                              "myshop_sub_costume_costume", "myshop_sub_costume_body",
                                                              "myshop_sub_costume_arm", "myshop_sub_costume_leg"};
inline constexpr std::string_view nameSubCategoryItem[] = {
    "myshop_sub_item_not_specified",  "myshop_sub_item_recovery",         "myshop_sub_item_boost",
    "myshop_sub_item_hair_detail",    "myshop_sub_item_headparts_detail", "myshop_sub_item_accessory_detail",
    "myshop_sub_item_eye_detail",     "myshop_sub_item_eyebrow_detail",   "myshop_sub_item_eyelash_detail",
    "myshop_sub_item_tooth_detail",   "myshop_sub_item_facepaint_detail", "myshop_sub_item_bodypaint_detail",
    "myshop_sub_item_sticker_detail", "myshop_sub_item_voice_detail",     "myshop_sub_item_lobbyaction_detail"};
// Lists the photon arts by weapon first and then the six technic elements. Rod, talis, wand and
// tact have no entry, so from position 14 on it differs from the weapon list: 14 is jet boots here
// and rod there.
inline constexpr std::string_view nameSubCategoryDisc[] = {
    "myshop_sub_disc_not_specified",  "myshop_sub_disc_sword",        "myshop_sub_disc_wiredlance",
    "myshop_sub_disc_partizan",       "myshop_sub_disc_twindagger",   "myshop_sub_disc_doublesaber",
    "myshop_sub_disc_knuckle",        "myshop_sub_disc_gunslash",     "myshop_sub_disc_katana",
    "myshop_sub_disc_dualblade",      "myshop_sub_disc_assaultrifle", "myshop_sub_disc_launcher",
    "myshop_sub_disc_twinmachinegun", "myshop_sub_disc_compoundbow",  "myshop_sub_disc_jetboots",
    "myshop_sub_disc_fire",           "myshop_sub_disc_ice",          "myshop_sub_disc_thunder",
    "myshop_sub_disc_wind",           "myshop_sub_disc_light",        "myshop_sub_disc_dark"};
inline constexpr std::string_view nameSubCategoryOther[] = {
    "myshop_sub_other_not_specified", "myshop_sub_other_pass", "myshop_sub_other_magdevice",
    "myshop_sub_other_reformgoods", "myshop_sub_other_musicdisk"};
// The same as nameSubCategoryOther with tool added at the end, so one map, SubCategoryOtherMap,
// serves both; its last code, 4, is reached only from this list.
inline constexpr std::string_view nameSubCategoryOtherEasy[] = {
    "myshop_sub_other_not_specified", "myshop_sub_other_pass",      "myshop_sub_other_magdevice",
    "myshop_sub_other_reformgoods",   "myshop_sub_other_musicdisk", "myshop_sub_other_tool"};
// Joins part and sex in one choice, and none of the maps below has this order. For position i
// above 0, (i - 1) / 2 is the code of the part in SubCategoryCostumeMap, and the remainder is 0
// for male and 1 for female: male arm, 5, gives part 2, remainder 0.
inline constexpr std::string_view nameSubCategoryCostumeEasy[] = {
    "myshop_sub_costume_not_specified", "myshop_sub_costume_male_costume", "myshop_sub_costume_female_costume",
    "myshop_sub_costume_male_body",     "myshop_sub_costume_female_body",  "myshop_sub_costume_male_arm",
    "myshop_sub_costume_female_arm",    "myshop_sub_costume_male_leg",     "myshop_sub_costume_female_leg"};
// Has 15 entries like nameSubCategoryItem, but in another order from position 3 on. There it has
// accessory, where SubCategoryItemMap has 15, the code for hair; accessory is 8. A position in
// this list must be translated before that map is used.
inline constexpr std::string_view nameSubCategoryItemEasy[] = {
    "myshop_sub_item_not_specified",      "myshop_sub_item_recovery",         "myshop_sub_item_boost",
    "myshop_sub_item_accessory_ticket",   "myshop_sub_item_hair_ticket",      "myshop_sub_item_head_ticket",
    "myshop_sub_item_lobbyaction_ticket", "myshop_sub_item_voice_ticket",     "myshop_sub_item_eye_ticket",
    "myshop_sub_item_eyebrow_ticket",     "myshop_sub_item_eyelash_ticket",   "myshop_sub_item_tooth_ticket",
    "myshop_sub_item_make_ticket",        "myshop_sub_item_bodypaint_ticket", "myshop_sub_item_sticker_ticket"};
inline constexpr std::string_view nameSubCategoryCandy[] = {
    "myshop_sub_item_not_specified", "myshop_sub_item_parfait", "myshop_sub_item_roll",  "myshop_sub_item_cookie",
    "myshop_sub_item_pancake",       "myshop_sub_item_ramune",  "myshop_sub_item_crepe", "myshop_sub_item_stick",
    "myshop_sub_item_sand",          "myshop_sub_item_gumi"};
// Four of the keys are those of nameSubCategoryItem, so changing the text of hair, head parts,
// accessory or body paint changes both pickers.
inline constexpr std::string_view nameSubCategoryLayered[] = {
    "myshop_subcategory_not_specified",  "myshop_sub_item_outer_wear_detail", "myshop_sub_item_base_wear_detail",
    "myshop_sub_item_inner_wear_detail", "myshop_sub_item_hair_detail",       "myshop_sub_item_headparts_detail",
    "myshop_sub_item_accessory_detail",  "myshop_sub_item_bodypaint_detail"};
inline constexpr std::string_view nameSubCategoryGatherer[] = {
    "myshop_sub_item_not_specified", "myshop_sub_item_gat_collection", "myshop_sub_item_gat_fishing",
    "myshop_sub_item_gat_other"};
// Shifted by one against MagicAttribute to make room for the unspecified choice: Fire, 0, is at 1
// and Dark, 5, at 6. MagicAttribute::None, -1, lands on 0 by the same step.
inline constexpr std::string_view nameAttribute[] = {
    "myshop_attribute_not_specified", "myshop_attribute_fire",  "myshop_attribute_ice", "myshop_attribute_thunder",
    "myshop_attribute_wind",          "myshop_attribute_light", "myshop_attribute_dark"};
inline constexpr std::string_view nameSexCostume[] = {"myshop_sex_costume_none", "myshop_sex_costume_male",
                                                      "myshop_sex_costume_female"};
// One wording for body, arm and leg parts, although each of the three has a code map of its own.
inline constexpr std::string_view nameSexParts[] = {"myshop_sex_parts_none", "myshop_sex_parts_male",
                                                    "myshop_sex_parts_female"};
inline constexpr std::string_view nameSexOuterWear[] = {"myshop_sex_outer_none", "myshop_sex_outer_male",
                                                        "myshop_sex_outer_female"};
inline constexpr std::string_view nameSexBaseWear[] = {"myshop_sex_base_none", "myshop_sex_base_male",
                                                       "myshop_sex_base_female"};
inline constexpr std::string_view nameSexInnerWear[] = {"myshop_sex_inner_none", "myshop_sex_inner_male",
                                                        "myshop_sex_inner_female"};

// What the server calls them, -1 for no condition. AllWeapon has no code: ask for Weapon and NewWeapon.
inline constexpr int MainCategoryMap[] = {-1, 0, 14, -1, 1, 12, 2, 9, 8, 3, 4, 16, 5, 6, 10, 11, 13, 15, 7};
// Positions 1 to 7 are one above their codes, but katana, 8, has code 13 and dual blade, 9, code
// 16, after which assault rifle goes on with 7. Subtracting 1 is therefore no substitute for the
// map.
inline constexpr int SubCategoryWeaponMap[] = {-1, 0, 1, 2, 3, 4, 5, 6, 13, 16, 7, 8, 9, 14, 10, 11, 12, 15, 17};
// Repeats the weapon codes and adds 254 for Multiple, so a change to a weapon code belongs in both
// maps.
inline constexpr int SubCategoryCamouflageMap[] = {-1, 0, 1, 2,  3,  4,  5,  6,  13, 16,
                                                   7,  8, 9, 14, 10, 11, 12, 15, 17, 254};
inline constexpr int SubCategoryUnitMap[] = {-1, 0, 1, 2, 3};
inline constexpr int SubCategoryRingMap[] = {-1, 0, 1};
inline constexpr int SubCategoryCostumeMap[] = {-1, 0, 1, 2, 3};
// Hair, head parts, accessory and body paint have the codes 15, 16, 8 and 29 here and in
// SubCategoryLayeredMap alike, though at other positions.
inline constexpr int SubCategoryItemMap[] = {-1, 0, 1, 15, 16, 8, 26, 27, 28, 81, 25, 29, 17, 18, 23};
// Agrees with the weapon codes only for 0 to 9. Katana is 16 here but 13 there, and 10 to 15 stand
// for the elements from fire to dark instead of further weapons.
inline constexpr int SubCategoryDiscMap[] = {-1, 0, 1, 2, 3, 4, 5, 6, 16, 19, 7, 8, 9, 17, 18, 10, 11, 12, 13, 14, 15};
inline constexpr int SubCategoryCandyMap[] = {-1, 0, 1, 2, 3, 4, 5, 6, 7, 8};
inline constexpr int SubCategoryGathererMap[] = {-1, 0, 1, 2};
inline constexpr int SubCategoryLayeredMap[] = {-1, 0, 1, 2, 15, 16, 8, 29};
inline constexpr int SubCategoryOtherMap[] = {-1, 0, 1, 2, 3, 4};
// The sex codes depend on the kind of clothing: male is 1 for costumes and bodies, 3 for arms and
// outer wear, 5 for legs, 34 for base wear and 36 for inner wear. The map must be chosen by
// subcategory, as 3 alone could mean an arm or outer wear.
inline constexpr int SexCostumeMap[] = {-1, 1, 2};
inline constexpr int SexBodyPartsMap[] = {-1, 1, 2};
inline constexpr int SexArmPartsMap[] = {-1, 3, 4};
inline constexpr int SexLegPartsMap[] = {-1, 5, 6};
inline constexpr int SexOuterWearMap[] = {-1, 3, 4};
inline constexpr int SexBaseWearMap[] = {-1, 34, 35};
inline constexpr int SexInnerWearMap[] = {-1, 36, 37};
}  // namespace Definition::MyShop::MyShopList
