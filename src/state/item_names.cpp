/*
 * Turns item data into what the lobby's screens show: names, sort labels, rarity stars and
 * attribute icons, along with the rank of weapon types and which class may equip them. Most of it
 * is lookup in small fixed tables or in the text database, and the functions keep no state between
 * calls. Values without an entry mostly give an empty text, so callers must expect one.
 */
#include "state/item_names.hpp"

#include <algorithm>
#include <utility>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/line_pieces.hpp"
#include "model/item/addon.hpp"
#include "model/item/gadget.hpp"
#include "model/item/master_no.hpp"
#include "model/item/weapon.hpp"
#include "state/global_player.hpp"

namespace Text = Contents::Text::Database;
using Definition::VessaClass;
using Definition::Item::ChipSortType;
using Definition::Item::KindID;
using Definition::Item::RarityType;
using Definition::Item::SortType;
using Definition::Item::TypeID;

// Splits the number into kind, type, sub and index, and the kind decides the lookup. Number 0 and
// items without a row give an empty name.
std::string LobbyUtility::GetItemName(int64_t masterNo, int64_t corranValue, int64_t stackNum) {
  if (masterNo == 0) return "";
  const Parameter::Item::MasterNO no = ItemSerializer::MasterNO::LongToMasterNO(masterNo);
  if (no.Kind == KindID::Corran)
    return (corranValue != 0 ? std::to_string(corranValue) : "") + Text::GetString_UI("quest_counter_corran");
  if (no.Kind == KindID::Charges) {
    auto row = Text::GetInformation_Charged_Item(no.Kind, no.Type, no.Sub, no.Index);
    return row ? row->Name : "";
  }
  const Contents::TextID table = Text::GetTextID(no.Kind, no.Type, no.Sub);
  if (no.Kind == KindID::Chip) {
    // Within the table, a chip is found by its index alone, while the other items below also need
    // kind, type and sub.
    auto row = Text::GetInformation_Name(table, no.Index);
    return row ? row->Name : "";
  }
  auto row = Text::GetInformation_Item(table, no.Kind, no.Type, no.Sub, no.Index);
  if (!row) return "";
  // Only stacks show a count; a count of 0 asks for the bare name.
  if (no.Kind != KindID::Stack || stackNum == 0) return row->Name;
  return Text::GetString_UI("questcounter_reward_grinder", {{"<%name>", row->Name}, {"<%num>", stackNum}});
}

std::string LobbyUtility::GetItemNamePlusGrindNum(const Parameter::Item::CommonData& item) {
  if (item.IsPCOnly) return Text::GetString_UI("corvanth_item_dummy");  // as in the pack
  // The casts test what the item really is. An item of none of the three kinds keeps 0 and so
  // shows its plain name, while a weapon with grind 3 gets "+3" at the end.
  int grind = 0;
  if (auto* weapon = dynamic_cast<const Parameter::Item::Weapon::BaseData*>(&item)) grind = weapon->Dynamic.Grind;
  if (auto* unit = dynamic_cast<const Parameter::Item::Addon::BaseData*>(&item)) grind = unit->Dynamic.Grind;
  if (auto* gadget = dynamic_cast<const Parameter::Item::Gadget::BaseData*>(&item)) grind = gadget->Dynamic.GrindNum;
  return grind > 0 ? item.Name + "+" + std::to_string(grind) : item.Name;
}

// Fills each line with pieces as long as it fits. With a limit of 10, the pieces "Long ", "Sword "
// and "Blade" give "Long Sword" and "Blade", since the space at the end is trimmed before
// measuring. A single piece over the limit is not cut and gets a line of its own.
std::string LobbyUtility::GetMultiLineName(const std::string& name, int letters) {
  std::string lines, line;
  for (const std::string& piece : LinePieces(name)) {
    // The exchange empties the line as it is written out, so the piece that did not fit starts the
    // next one. An empty line is never broken off, which avoids a blank first line.
    if (!line.empty() && Length(Trim(line + piece)) > letters) lines += Trim(std::exchange(line, "")) + "\n";
    line += piece;
  }
  return lines + Trim(line);
}

// Ascending and descending orders fall together here, so a caller that needs the direction must
// take it from the chip sort type. Mind the names: Category becomes ChipID, and ActionType becomes
// Category.
SortType LobbyUtility::ChipSortTypeToSortType(ChipSortType type) {
  switch (type) {
    case ChipSortType::GainOrderDesc:
    case ChipSortType::GainOrderAsc: return SortType::GainOrder;
    case ChipSortType::RarityDesc:
    case ChipSortType::RarityAsc: return SortType::Rarity;
    case ChipSortType::CostDesc:
    case ChipSortType::CostAsc: return SortType::Cost;
    case ChipSortType::LevelDesc:
    case ChipSortType::LevelAsc: return SortType::Level;
    case ChipSortType::Category: return SortType::ChipID;
    case ChipSortType::Attribute: return SortType::Attribute;
    case ChipSortType::AttributeValue: return SortType::AttributeValue;
    case ChipSortType::HP: return SortType::HP;
    case ChipSortType::CP: return SortType::CP;
    case ChipSortType::SlotCostDesc:
    case ChipSortType::SlotCostAsc: return SortType::SlotCost;
    case ChipSortType::Favorite: return SortType::Favorite;
    case ChipSortType::ActionType: return SortType::Category;
    default: return SortType::None;
  }
}

std::string LobbyUtility::getSorttypeText(SortType type) {
  static const std::map<SortType, const char*> keys{{SortType::GainOrder, "window_sort_gainorder"},
                                                    {SortType::Favorite, "window_sort_favorite"},
                                                    {SortType::Strike, "strike_power"},
                                                    {SortType::FireArm, "firearm_power"},
                                                    {SortType::Technic, "technic_power"},
                                                    {SortType::AttributeValue, "window_sort_attr_value"},
                                                    {SortType::Attribute, "attribute"},
                                                    {SortType::Category, "window_sort_category"},
                                                    {SortType::HP, "chipequip_hp"},
                                                    {SortType::CP, "chipequip_cp"},
                                                    {SortType::MainAttack, "window_sort_mainattack"},
                                                    {SortType::StrikeDefense, "element_menu_04"},
                                                    {SortType::FireArmDefense, "element_menu_05"},
                                                    {SortType::TechnicDefense, "element_menu_06"},
                                                    {SortType::Standard, "window_sort_standard"},
                                                    {SortType::Rarity, "window_sort_rarity"},
                                                    {SortType::ChipID, "window_sort_chipId"},
                                                    {SortType::Cost, "window_sort_cost"},
                                                    {SortType::Level, "window_sort_level"},
                                                    {SortType::Price, "window_sort_price"},
                                                    {SortType::SlotCost, "window_sort_slotcost"},
                                                    {SortType::Grind, "item_grind_value"},
                                                    {SortType::Recommend, "gamma_weapon_grind_sort_val"}};
  // A type that is not in the map, such as None, has no label and gives an empty text.
  auto key = keys.find(type);
  return key == keys.end() ? "" : Text::GetString_UI(key->second);
}

int LobbyUtility::GetSortCategory(TypeID weapon) {
  using enum TypeID;
  // The position is the rank: sword is 0, gun slash 6 and tact 17. Moving an entry changes the
  // rank of those around it.
  static constexpr std::array order{
      WeaponSword,     WeaponWiredLance, WeaponPartizan,  WeaponTwinDagger,   WeaponDoubleSaber, WeaponKnuckle,
      WeaponGunSlash,  WeaponKatana,     WeaponDualBlade, WeaponAssaultRifle, WeaponLauncher,    WeaponTwinMachineGun,
      WeaponBulletBow, WeaponRod,        WeaponTalis,     WeaponWand,         WeaponJetBoots,    WeaponTact};
  auto place = std::find(order.begin(), order.end(), weapon);
  // Must stay above the last position, so that a type outside the list ranks behind all the listed
  // ones.
  return place == order.end() ? 99 : static_cast<int>(place - order.begin());
}

bool LobbyUtility::IsEquipableClass(TypeID weapon) {
  return IsEquipableClass(weapon, Global::player->Avatar.VessaClass);
}
bool LobbyUtility::IsEquipableClass(TypeID weapon, VessaClass vessaClass) {
  using enum TypeID;
  // Gun slash stands in no list because the check below accepts it for each class that has an
  // entry. Tact is in none either and is therefore refused for all of them. Assault rifle and
  // talis are each shared by two classes.
  static const std::map<VessaClass, std::vector<TypeID>> weapons{
      {VessaClass::Hunter, {WeaponSword, WeaponWiredLance, WeaponPartizan}},
      {VessaClass::Ranger, {WeaponAssaultRifle, WeaponLauncher}},
      {VessaClass::Force, {WeaponRod, WeaponTalis}},
      {VessaClass::Fighter, {WeaponTwinDagger, WeaponDoubleSaber, WeaponKnuckle}},
      {VessaClass::Gunner, {WeaponAssaultRifle, WeaponTwinMachineGun}},
      {VessaClass::Techter, {WeaponWand, WeaponTalis}},
      {VessaClass::Braver, {WeaponKatana, WeaponBulletBow}},
      {VessaClass::Bouncer, {WeaponJetBoots, WeaponDualBlade}}};
  auto found = weapons.find(vessaClass);
  // The class is checked first: one without an entry can equip nothing, not even a gun slash, and
  // its list must not be read.
  return found != weapons.end() &&
         (weapon == WeaponGunSlash || std::count(found->second.begin(), found->second.end(), weapon) > 0);
}

RarityType LobbyUtility::GetRarityType(int rarity) {
  if (rarity <= 6) return RarityType::N;
  if (rarity <= 9) return RarityType::R;
  // Rarities 10, 11 and 12 become SR and the two values after it, so the enumeration must keep
  // these three in a row. From 13 on, everything is Rare13.
  return rarity >= 13 ? RarityType::Rare13 : static_cast<RarityType>(static_cast<int>(RarityType::SR) + rarity - 10);
}

std::string LobbyUtility::GetRarityStarAssign(int rarity) {
  constexpr const char* stars[]{"rarestar_02", "rarestar_03", "rarestar_04", "rarestar_05", "rarestar_06"};
  // Three rarities share a picture: 1 to 3 give the first, 4 to 6 the second, and 13 and above the
  // last. The clamp keeps 0 and negative values on the first and values beyond 15 on the last.
  return stars[std::clamp((rarity - 1) / 3, 0, 4)];
}

std::string LobbyUtility::GetWeekAttributeIconAssign(Definition::MagicAttribute attribute) {
  // Ordered by the attribute's value, not by the icon's number: value 1 gives b_0044 and value 5
  // gives b_0043. Sorting the names would mix up the icons.
  constexpr std::array icons{"b_0042", "b_0044", "b_0046", "b_0045", "b_0047", "b_0043"};
  // The cast to an unsigned type turns a negative value into a huge one, so the single comparison
  // below catches both ends.
  const auto index = static_cast<std::size_t>(attribute);  // none is beyond the end
  return index < icons.size() ? icons[index] : "";
}
