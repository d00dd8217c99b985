/*
 * Sorts out what in the pack a mag can be given, foretells the experience it would bring, and
 * words what has changed in the mag afterwards. Gather picks devices with the same two tests by
 * which Preview chooses its source of numbers, so both must agree on what a device is. Gains
 * travel as arrays in the order of SkillTable, and the windows read them by that index. The
 * functions change no mag; they read the content tables, the pack and Global::mag, whose
 * downDeviceType must hold the chosen skill before Preview is asked about a device that lowers
 * one.
 */
#include "scenes/lobby/mag/mag_food.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/addon.hpp"
#include "model/item/disc.hpp"
#include "model/item/stack.hpp"
#include "model/item/weapon.hpp"
#include "net/comm_handler.hpp"
#include "state/give_away.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"

using namespace Contents::Regulation::Database;
using namespace Contents::Text::Database;
using Definition::Item::KindID;
using Definition::Item::TypeID;
using Parameter::Item::CommonData;
using Parameter::Mag::Amass;

// Pointers to members let callers loop over the skills instead of naming them. The order is a
// contract: the lists in Preview, the button names in the window and downDeviceType all count by
// it, so a row moved here must move there too.
const MagFood::Skill MagFood::SkillTable[]{{"mag_skill_strike", &Amass::StrikeLv, &Amass::StrikeExp},
                                           {"mag_skill_firearm", &Amass::FireArmLv, &Amass::FireArmExp},
                                           {"mag_skill_technic", &Amass::TechnicLv, &Amass::TechnicExp},
                                           {"mag_skill_skill", &Amass::SkillLv, &Amass::SkillExp},
                                           {"mag_skill_defense", &Amass::DefenseLv, &Amass::DefenseExp},
                                           {"mag_skill_refllexes", &Amass::ReflexesLv, &Amass::ReflexesExp},
                                           {"mag_skill_mental", &Amass::MentalLv, &Amass::MentalExp}};

bool MagFood::IsLevelDown(const CommonData& item) {
  return item.Kind == KindID::Stack && item.Type == TypeID::StackMagDD;
}
bool MagFood::IsFoodDevice(const CommonData& item) {
  return item.Kind == KindID::Stack && item.Type == TypeID::StackMagFD;
}

namespace {
// The class of the item decides which rarity list applies and whether GiveAway is asked. Whatever
// is neither weapon, unit, disc nor stack ends at the null stack and is refused.
bool IsFood(const CommonData& item) {
  // The lists name rarities that are barred, so an empty list bars nothing.
  const auto mayBe = [&](const std::vector<int>& excluded) { return std::ranges::count(excluded, item.Rarity) == 0; };
  const auto common = GetRarityListCommon_MagFoodExcludeRaritySetting();
  const auto equip = GetRarityListEquip_MagFoodExcludeRaritySetting();
  if (auto* weapon = dynamic_cast<const Parameter::Item::Weapon::BaseData*>(&item))
    return mayBe(equip) && GiveAway::IsFree(*weapon);
  if (auto* unit = dynamic_cast<const Parameter::Item::Addon::BaseData*>(&item))
    return mayBe(equip) && GiveAway::IsFree(*unit);
  if (auto* disc = dynamic_cast<const Parameter::Item::Disc::BaseData*>(&item))
    return mayBe(common) && GiveAway::IsFree(*disc);
  auto* stack = dynamic_cast<const Parameter::Item::Stack::BaseData*>(&item);
  if (!stack || stack->Dynamic.IsLock) return false;
  // This compares positions in the enumeration, so a type inserted between these two becomes food
  // as well. Such stacks go by the list for equipment, unlike the materials below.
  if (item.Type >= TypeID::Parfait && item.Type <= TypeID::IceBlock) return mayBe(equip);
  const bool isMaterial = item.Type == TypeID::StackRecovery || item.Type == TypeID::StackRoomGoods ||
                          item.Type == TypeID::StackReformGoods;
  return isMaterial && mayBe(common);
}
}  // namespace

std::vector<Ref<ItemUIParameter>> MagFood::Gather(bool isDevices) {
  std::vector<Ref<ItemUIParameter>> entries;
  // Only for characters of the sibling game does the server ask which skill to lower.
  const bool canLower = Global::comm->IsCorvanthCharacter(Global::player->CharacterNO());
  for (auto& [itemNO, item] : Global::player->Equipment->Inventory->Item) {
    // The condition says what to skip. With devices wanted, a lowering device is skipped when
    // canLower is false, while a food device passes for any character.
    if (isDevices ? !IsFoodDevice(*item) && !(canLower && IsLevelDown(*item)) : !IsFood(*item)) continue;
    auto& entry = entries.emplace_back(New<ItemUIParameter>());
    entry->Setup(itemNO);
    // One piece at a time, however large the stack is.
    entry->maxSelectNum = 1;
  }
  return entries;
}

// Gains start at zero and stay so when a row is not found, so a caller can't tell "no data" from
// "no effect".
std::array<int, MagFood::Skills> MagFood::Preview(const CommonData& item, const GlobalMag::Mag& mag) {
  std::array<int, Skills> gains{};
  // Generic because the device table and the food table have different row types with the same
  // columns. The order must be that of SkillTable.
  const auto list = [](const auto& row) {
    return std::array{row.AddExpStrike,  row.AddExpFireArm,  row.AddExpTechnic, row.AddExpSkill,
                      row.AddExpDefense, row.AddExpReflexes, row.AddExpMental};
  };
  if (IsLevelDown(item)) {
    const int skill = Global::mag->downDeviceType;
    // The loss is the whole experience of the chosen skill: with 30 in it the gain is -30, and the
    // other six stay 0. A choice outside 0 to 6 leaves them all at 0.
    if (skill >= 0 && skill < Skills) gains[static_cast<std::size_t>(skill)] = -(mag.Amass.*SkillTable[skill].exp);
  } else if (IsFoodDevice(item)) {
    // The rows count from 1 and Index from 0, so Index 0 reads row 1.
    if (const auto row = GetInformation_MagFoodDeviceSetting(item.Index + 1)) gains = list(*row);
  } else if (const auto row = GetInformation_MagFoodSetting(item.Kind, item.Type, item.Rarity)) {
    gains = list(*row);
    // Only ordinary food is corrected for the kind of mag; devices have returned their plain
    // values above. Without a row of factors the plain gains stand.
    if (const auto factors = GetInformation_MagFoodAdjustSetting(mag.Personal.Type, mag.Personal.ID)) {
      const std::array correct{factors->CorrectExpStrike, factors->CorrectExpFireArm, factors->CorrectExpTechnic,
                               factors->CorrectExpSkill,  factors->CorrectExpDefense, factors->CorrectExpReflexes,
                               factors->CorrectExpMental};
      // A plain gain of 10 with a factor of 1.5 becomes 15.
      for (std::size_t i = 0; i < gains.size(); ++i) gains[i] = To<int>(static_cast<float>(gains[i]) * correct[i]);
    }
  }
  return gains;
}

int MagFood::Percent(const Amass& amass) {
  constexpr int onePercent = 24;
  // Whole division drops the remainder: 2399 gives 99, and 2400 gives 100.
  return amass.Energy / onePercent;
}

namespace {
// A missing row gives an empty name, which makes TellChanges leave that message out.
std::string Explain(Contents::TextID table, const std::string& key) {
  const auto row = GetInformation_Explain(table, key);
  return row ? row->Name : "";
}
}  // namespace

std::string MagFood::TellChanges(const GlobalMag::Mag& before, const GlobalMag::Mag& now) {
  std::string text;
  // Puts a blank line between messages, but none before the first.
  const auto add = [&](const char* key, const std::string& name) {
    if (!name.empty()) text += (text.empty() ? "" : "\n\n") + Format(GetString_UI(key), name);
  };
  const auto &old = before.Action, &is = now.Action;
  if (before.Personal.Name != now.Personal.Name)
    text = Format(GetString_UI("mag_dialog_b_11"), before.Personal.Name, now.Personal.Name);
  // Type and index count from 0, the keys from 1: type 0 with index 2 looks up "Type1_3". The same
  // holds for the two lookups below.
  if (old.PhotonBlastType != is.PhotonBlastType || old.PhotonBlastIndex != is.PhotonBlastIndex)
    add("mag_dialog_b_10", Explain(Contents::TextID::Explain_Actor_MagPhotonBlast,
                                   Format("Type{0}_{1}", is.PhotonBlastType + 1, is.PhotonBlastIndex + 1)));
  if (old.AoutActionCategory != is.AoutActionCategory || old.AoutActionIndex != is.AoutActionIndex)
    add("mag_dialog_b_07", Explain(Contents::TextID::Explain_Actor_MagAuto,
                                   Format("Type{0}_{1}", is.AoutActionCategory + 1, is.AoutActionIndex + 1)));
  for (std::size_t i = 0; i < is.TriggerAction.size(); ++i) {
    if (old.TriggerAction[i] == is.TriggerAction[i] && old.TriggerRule[i] == is.TriggerRule[i] &&
        old.TriggerLevel[i] == is.TriggerLevel[i])
      continue;
    add("mag_dialog_b_14",
        Explain(Contents::TextID::Explain_Actor_MagTrigger,
                Format("Type{0}_{1}_{2}", is.TriggerRule[i] + 1, is.TriggerAction[i] + 1, is.TriggerLevel[i] + 1)));
    // One message about triggers at most: the first slot that differs ends the search.
    break;
  }
  if (old.SuperAoutActionIndex != is.SuperAoutActionIndex)
    add("mag_dialog_b_20",
        Explain(Contents::TextID::Explain_Actor_StackDeviceSAA, GlobalMag::GetAssginSAA(is.SuperAoutActionIndex)));
  return text;
}
