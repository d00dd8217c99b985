/*
 * Sums what the weapon, units and chips of the palette in use give the player, and the smaller set
 * that a friend's weapon and chip give. Units() feeds the three player calculations: figures,
 * attribute maximum and damage cut. Weapons and units pass through the mastery types first, so
 * what is added here is already weakened for a low level. CalcEquipment and CalcEquipmentFriend
 * add to their members without clearing them and need a fresh object for each run, while
 * CalcAttributeMaxValue starts over by itself.
 */
#include "status/equipment.hpp"

#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "status/attribute_max_value.hpp"
#include "status/chip_utility.hpp"

using Definition::MagicAttribute;
using Definition::Item::ChipSlot;
using Definition::Item::UnitSlot;
using Parameter::Item::Addon::BaseData;
using ChipData = Parameter::Item::Chip::BaseData;
using WeaponData = Parameter::Item::Weapon::BaseData;
using namespace ChipUtility::Rule;
using namespace Contents::Regulation::Database;
using Contents::Regulation::SpecialEquipment_LimitBreakUnit::Information;

namespace GameCalc {

namespace {

// The position in the array is the UnitSlot. The cast leaves null where the item is null or not a
// unit, so callers have to test each entry.
std::array<Ref<BaseData>, 3> Units() {
  const int palette = Global::player->Equipment->PaletteIndex;
  std::array<Ref<BaseData>, 3> units;
  for (std::size_t i = 0; i < units.size(); ++i)
    units[i] = std::dynamic_pointer_cast<BaseData>(Global::item->GetAddonData(palette, static_cast<UnitSlot>(i)));
  return units;
}

void AddWeapon(Parameter::Player::Status& status, Parameter::Player::Attribute& attribute, const WeaponData& weapon,
               const WeaponRange& range) {
  // Only the upper ends of the range go into the status; the lower ends stay in the caller's
  // Weapon.
  status += {.Strike = range.Max[0], .FireArm = range.Max[1], .Technic = range.Max[2]};
  attribute[weapon.Dynamic.Attribute] += static_cast<float>(weapon.Dynamic.AttributeValue);
}

}  // namespace

void Equipment::CalcEquipment(const Ref<WeaponData>& weapon, bool addsFriendChip, bool isGearmaidBoosted) {
  const auto& player = *Global::player;
  const int level = player.Amass.Level;
  if (weapon) {
    // The assignment keeps just Min and Max; the MasteryLevel of the derived type is dropped.
    Weapon = MasteryLevelWeapon(*weapon, level, isGearmaidBoosted);
    AddWeapon(Status, Attribute, *weapon, Weapon);
  }
  // Collected as an Attribute first because that can be indexed by MagicAttribute, then copied to
  // Resist field by field.
  Parameter::Player::Attribute resist;
  for (auto& unit : Units()) {
    if (!unit) continue;
    const MasteryLevelAddon mastery(*unit, level);
    Status += {.Defense = mastery.Defense, .Reflexes = mastery.Reflexes, .Mental = mastery.Mental};
    if (auto row = GetInformation_SpecialEquipmentLimitBreakUnit_CP(unit->Kind, unit->Type, unit->Sub, unit->Index))
      AddCP += row->CPLimitBreak;
    auto row =
        GetInformation_SpecialEquipmentLimitBreakUnit_ResistAbnormal(unit->Kind, unit->Type, unit->Sub, unit->Index);
    // The row counts attributes from 1, so type 3 lands on the enumerator of value 2. Rows without
    // a positive value are skipped before their type is used as an index.
    if (row && row->AbnormalResistValue > 0)
      resist[static_cast<MagicAttribute>(row->ResistAbnormalType - 1)] += static_cast<float>(row->AbnormalResistValue);
  }
  Resist += {.Fire = resist.Fire,
             .Ice = resist.Ice,
             .Thunder = resist.Thunder,
             .Wind = resist.Wind,
             .Light = resist.Light,
             .Dark = resist.Dark};

  auto add = [this](const Ref<ChipData>& chip) {
    if (!chip) return;
    Point += {.HP = ClassBonus::GetHPAdd(*chip), .CP = ClassBonus::GetCPAdd(*chip)};
    Attribute[chip->Spec.Element] += static_cast<float>(ClassBonus::GetElementAdd(*chip));
  };
  for (auto& chip : Global::item->GetEquipmentParentChipList(player.Equipment->PaletteIndex)) add(chip);
  if (addsFriendChip) add(Global::item->FriendChip(0, ChipSlot::Slot1));
}

void EquipmentFriend::CalcEquipmentFriend(int level) {
  const int palette = Global::friend_->Equipment->PaletteIndex;
  if (auto weapon = Global::item->FriendWeapon(palette)) {
    // True asks for full figures, so the level doesn't weaken the friend's weapon.
    Weapon = MasteryLevelWeapon(*weapon, level, true);
    AddWeapon(Status, Attribute, *weapon, Weapon);
  }
  if (auto chip = Global::item->FriendChip(palette, ChipSlot::Slot1))
    Attribute[chip->Spec.Element] += static_cast<float>(chip->Dynamic.ElementAdd);
}

void AttributeMaxValue::CalcAttributeMaxValue() {
  values_ = Attribute::All(Definition::GameSetting::MaxAttribute);
  for (auto& unit : Units()) {
    if (!unit) continue;
    auto row = GetInformation_SpecialEquipmentLimitBreakUnit(unit->Kind, unit->Type, unit->Sub, unit->Index);
    // Bonuses of several units add up: rows with 10 and 5 for the same attribute raise its maximum
    // by 15.
    if (row && row->AttributeValue > 0)
      values_[static_cast<MagicAttribute>(row->Attribute - 1)] += static_cast<float>(row->AttributeValue);
  }
}

// The rows hold percent, so a DamageCut of 15 becomes 0.15. A slot without a unit or without a row
// keeps 0, and the positions stay those of Units().
std::array<float, 3> CalcDamageCut() {
  std::array<float, 3> ratios{};
  const auto units = Units();
  for (std::size_t i = 0; i < units.size(); ++i) {
    if (!units[i]) continue;
    const auto& unit = *units[i];
    if (auto row = GetInformation_SpecialEquipmentLimitBreakUnit(unit.Kind, unit.Type, unit.Sub, unit.Index))
      ratios[i] = static_cast<float>(row->DamageCut) / 100;
  }
  return ratios;
}

}  // namespace GameCalc
