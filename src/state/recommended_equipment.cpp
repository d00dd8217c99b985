/*
 * Builds a palette proposal from the weapons, chips and units that the character can wear.
 * RecommendEquipment empties the chips and units of a copy of the palette in use, then picks the
 * weapon first, because the choice of chips depends on its type, element and cost reduction.
 * FittingWeapons narrows the weapons by the wishes and may report a misfit, PutChips fills the
 * slots within the player's chip cost limit, and PutUnits fills the three unit places. Each choice
 * sorts the candidates by a list of keys and takes the first that fits, so the order of the keys
 * is the actual preference.
 */
#include "state/recommended_equipment.hpp"

#include <algorithm>
#include <array>

#include "base/sort_keys.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "model/item/addon.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "status/chip_utility.hpp"
#include "ui/item_ui_parameter.hpp"

using Definition::FunctionID;
using Definition::MagicAttribute;
using Definition::StatusType;
using Definition::WeaponType;
using Definition::Item::KindID;
using Definition::Item::TypeID;
using namespace Contents::Regulation::Database;
using Elements = std::set<MagicAttribute>;
using Misfit = RecommendedEquipment::Misfit;
using PaletteEdits::ChipSlot;
using PaletteEdits::UnitSlot;

namespace {
using Chip = Parameter::Item::Chip::BaseData;
using Weapon = Parameter::Item::Weapon::BaseData;
using Unit = Parameter::Item::Addon::BaseData;
using Item = Ref<ItemUIParameter>;
using Items = std::vector<Item>;
using Chips = std::vector<Ref<Chip>>;

// What the character can wear, also while he does.
Items Wearable(KindID kind) {
  using enum GlobalItem::BanReason;
  Items items;
  for (const int64_t itemNO : Global::item->ItemList(kind)) {
    const auto reason = Global::item->IsBanCheck(itemNO);
    if (reason != None && reason != AlreadyEquipped) continue;
    auto item = New<ItemUIParameter>();
    item->Setup(itemNO);
    // Tacts are left out here, so a recommended weapon is never one.
    if (!item->IsSpecial() && item->item->Type != TypeID::WeaponTact) items.push_back(std::move(item));
  }
  return items;
}
int64_t NumberOf(const Item& item) { return item->itemID; }
int RarityOf(const Item& item) { return item->item->Rarity; }

// Chips that strike, or that strengthen the others.
Chips ChipsWith(FunctionID function) {
  // Dummy asks for the strengthening chips, which neither target an action nor are arts or
  // techniques. Another function has to match exactly, and the chip must target an action as well.
  Chips chips = Global::item->GetRegularChip();
  std::erase_if(chips, [=](auto& chip) {
    const bool isAction = chip->Static.Terget == Definition::TergetID::Action;
    const bool isStrike =
        chip->Static.Function == FunctionID::PhotonArts || chip->Static.Function == FunctionID::Technic;
    const bool isWanted =
        function == FunctionID::Dummy ? !isAction && !isStrike : isAction && chip->Static.Function == function;
    // Chips over the pack's limit and mags are dropped whatever function is asked for.
    return !isWanted || chip->IsPackOverFlow || chip->Type == TypeID::Mag;
  });
  return chips;
}
Chips ChipsFor(WeaponType weapon, FunctionID function) {
  Chips chips = ChipsWith(function);
  std::erase_if(chips, [=](auto& chip) { return !GlobalItem::CheckEquipableChip(weapon, *chip); });
  return chips;
}
// An empty set would remove every chip, so callers test for wishes first or pass a single element.
void KeepElements(Chips& chips, const Elements& elements) {
  std::erase_if(chips, [&](auto& chip) { return !elements.contains(chip->Spec.Element); });
}

// Weapons

const Weapon& WeaponOf(const Item& item) { return *item->As<Weapon>(); }
WeaponType TypeOf(const Item& weapon) { return WeaponOf(weapon).Static.WeaponType; }
int ElementOf(const Item& weapon) { return static_cast<uint8_t>(WeaponOf(weapon).Dynamic.Attribute); }  // none last
int ElementValueOf(const Item& weapon) { return WeaponOf(weapon).Dynamic.AttributeValue; }
int AttackOf(const Item& weapon) { return weapon->MasteryAttack(); }
// The first table that lists the weapon decides, from 4 down to 0 for a weapon in none of them. It
// only matters between weapons that are equal in attack, element value, rarity and element.
int SpecialityOf(const Item& weapon) {
  const auto& [kind, type, sub, index] = static_cast<const Parameter::Item::MasterNO&>(WeaponOf(weapon));
  if (GetInformation_ChipCostDownItem(kind, type, sub, index)) return 4;
  if (GetRate_SpecialEquipmentAllAttributeResonance(kind, type, sub, index)) return 3;
  if (GetRate_SpecialEquipmentAttributeResonance(kind, type, sub, index)) return 2;
  return GetAttenuationRate_MasteryLevel(kind, type, sub, index) ? 1 : 0;
}

template <class Is>
Items Those(const Items& items, Is is) {
  Items those;
  std::ranges::copy_if(items, std::back_inserter(those), is);
  return those;
}

constexpr std::array TechnicalWeapons{WeaponType::Rod, WeaponType::Talis, WeaponType::Wand};
bool IsTechnical(WeaponType type) { return std::ranges::find(TechnicalWeapons, type) != TechnicalWeapons.end(); }
// Jet boots take techniques but don't count as technical, since StrikingChip looks for photon arts
// for them first.
bool TakesTechniques(const Item& weapon) {
  return IsTechnical(TypeOf(weapon)) || TypeOf(weapon) == WeaponType::JetBoots;
}

// Weapons for which the player has photon arts, or else those for techniques, if he has such.
Items WithArts(const Items& weapons, const std::set<WeaponType>& arts, const Elements& elements) {
  // An empty result means that neither arts nor techniques narrow the choice. The callers then
  // keep the list they passed in.
  Items those = Those(weapons, [&](auto& weapon) { return arts.contains(TypeOf(weapon)); });
  Chips techniques = ChipsWith(FunctionID::Technic);
  if (!elements.empty()) KeepElements(techniques, elements);
  return those.empty() && !techniques.empty() ? Those(weapons, TakesTechniques) : those;
}

// Returns the weapons to choose from, not yet sorted. An empty list comes either with a misfit or,
// without one, when there is no wearable weapon and no type was wished for.
Items FittingWeapons(const EquipmentWishes& wishes, Misfit& misfit) {
  const Items all = Wearable(KindID::Weapon);
  const Elements& elements = wishes.elements;
  const std::set<WeaponType>& types = wishes.weapons;
  // Without wishes, weapons that the player has photon arts for are preferred, whatever their
  // element.
  if (elements.empty() && types.empty()) {
    std::set<WeaponType> arts;
    for (auto& chip : ChipsWith(FunctionID::PhotonArts))
      for (WeaponType type : GlobalItem::GetEquipableWeaponTypeList(*chip)) arts.insert(type);
    const Items those = WithArts(all, arts, elements);
    return those.empty() ? all : those;
  }

  // The type is a firm wish and is applied first. The element is then tried within that type only,
  // so falling back never brings in a type that wasn't wished for.
  const Items ofTypes = Those(all, [&](auto& weapon) { return types.empty() || types.contains(TypeOf(weapon)); });
  Items fitting = Those(
      ofTypes, [&](auto& weapon) { return elements.empty() || elements.contains(WeaponOf(weapon).Dynamic.Attribute); });
  if (fitting.empty()) fitting = ofTypes;  // the element matters less
  if (fitting.empty() && !types.empty()) misfit = Misfit::NoWeapon;
  // With only an element wished for, the types are narrowed to those that have a matching photon
  // art. Techniques stand in for missing arts only if they have a wished element.
  if (types.empty()) {
    std::set<WeaponType> arts;
    for (auto& weapon : fitting)
      if (!ChipsFor(TypeOf(weapon), FunctionID::PhotonArts).empty()) arts.insert(TypeOf(weapon));
    const Items those = WithArts(fitting, arts, elements);
    return those.empty() ? fitting : those;
  }
  // Who only has weapons for techniques left needs one, and has not got what he wished for beside them.
  if (elements.empty() && misfit == Misfit::None &&
      std::ranges::all_of(fitting, [](auto& weapon) { return IsTechnical(TypeOf(weapon)); })) {
    // Jet boots don't count as another kind here, as they can use techniques too. A wish for rods
    // alone, without any technique, ends in NoTechnique. A wish for rods and a type that is
    // neither technical nor jet boots ends in NoWeapon when only rods are left, even if there are
    // techniques.
    const bool wishesOthers =
        std::ranges::any_of(types, [](auto type) { return !IsTechnical(type) && type != WeaponType::JetBoots; });
    if (wishesOthers)
      misfit = Misfit::NoWeapon;
    else if (ChipsWith(FunctionID::Technic).empty())
      misfit = Misfit::NoTechnique;
  }
  // A misfit empties the list, which makes RecommendEquipment put 0 in the weapon's place.
  return misfit == Misfit::None ? fitting : Items();
}

// Chips

int64_t ChipNumber(const Ref<Chip>& chip) { return chip->ItemNO; }
int ChipRarity(const Ref<Chip>& chip) { return chip->Rarity; }
int AbilityLevel(const Ref<Chip>& chip) { return chip->Dynamic.AbilityLevel; }
int ElementAdd(const Ref<Chip>& chip) { return ChipUtility::Rule::ClassBonus::GetElementAdd(*chip); }
int ChipElement(const Ref<Chip>& chip) { return static_cast<uint8_t>(chip->Spec.Element); }  // none last
int ChipOrder(const Ref<Chip>& chip) { return chip->SortOrder; }

// The photon art or technique for the last slot; none when there is no such chip.
Ref<Chip> StrikingChip(const Weapon* weapon, const EquipmentWishes& wishes) {
  // Without a weapon the type is None, which takes the way of the techniques below.
  const WeaponType type = weapon ? weapon->Static.WeaponType : WeaponType::None;
  const bool isTechnical = type == WeaponType::None || IsTechnical(type);
  Chips chips;
  if (!isTechnical) chips = ChipsFor(type, FunctionID::PhotonArts);
  // Jet boots get here only when no photon art fits them.
  if (isTechnical || (chips.empty() && type == WeaponType::JetBoots)) {
    chips = ChipsFor(type, FunctionID::Technic);
    if (!wishes.elements.empty()) {
      // A wished element is binding, so the slot may stay without a striking chip. The weapon's
      // own element, below, is only a preference and is given up when no technique shares it.
      KeepElements(chips, wishes.elements);
    } else if (weapon && weapon->Dynamic.Attribute != MagicAttribute::None && wishes.weapons.empty()) {
      Chips same = chips;
      KeepElements(same, {weapon->Dynamic.Attribute});
      if (!same.empty()) chips = same;
    }
  }
  // Dropping chips that exceed the whole limit by themselves lets PutChips put the chosen one
  // without a check of its own.
  std::erase_if(chips, [](auto& chip) { return chip->Spec.Cost > Global::player->Amass.ChipCostMax; });
  SortBy(chips, {Falling(ChipRarity), Falling(AbilityLevel), Falling(ChipNumber)});
  return chips.empty() ? nullptr : chips.front();
}

// Fills the chip slots greedily: each takes the first chip in the sorted order that still fits
// under the cost limit. Nothing already put is taken back for a better combination.
void PutChips(PaletteEdits::Palette& palette, const Weapon* weapon, const EquipmentWishes& wishes) {
  const auto ability = palette.CostDownAbility;
  // The reduction applies only to chips of the ability's element and stops at 0. With a
  // CostDownNum of 3, a chip of cost 10 counts as 7 and one of cost 2 as 0.
  const auto costOf = [ability](const Ref<Chip>& chip) {
    return std::max(chip->Spec.Cost - (ability.Attribute == chip->Spec.Element ? ability.CostDownNum : 0), 0);
  };
  // The running sum is shared by the striking chip and all the others, so put is the only place
  // that adds to it.
  int cost = 0;
  const auto put = [&](std::size_t slot, const Ref<Chip>& chip) {
    palette.Chip[slot].ItemNO = chip->ItemNO;
    palette.Chip[slot].Enable = true;
    cost += costOf(chip);
  };
  constexpr std::size_t slots = PaletteEdits::ChipSlots;
  // The striking chip goes first and takes its share of the limit before the others are chosen.
  if (const auto chip = StrikingChip(weapon, wishes)) put(slots - 1, chip);

  Chips chips = ChipsFor(weapon ? weapon->Static.WeaponType : WeaponType::None, FunctionID::Dummy);
  const auto isWished = [&](const Ref<Chip>& chip) { return wishes.elements.contains(chip->Spec.Element); };
  // The keys apply in turn, each one only between chips that are equal in those before it. Without
  // wished elements the first key is the same for all chips and rarity leads.
  SortBy(chips, {{isWished, true},
                 Falling(ChipRarity),
                 {costOf, true},
                 Falling(ElementAdd),
                 Rising(ChipElement),
                 Falling(AbilityLevel),
                 Falling(ChipOrder),
                 Falling(ChipNumber)});
  // Chips with the same ability are no use beside each other. They come last.
  std::set<int> abilities{wishes.friendAbilityGroup};
  // A group of 0 stands for no friend's chip, so it must not count as taken from the start.
  abilities.erase(0);
  for (const bool repeatsAbilities : {false, true})
    for (std::size_t slot = 0; slot < slots; ++slot) {
      // Passes over the striking chip's slot, and in the second round over those that the first
      // has filled.
      if (palette.Chip[slot].Enable) continue;
      // In the second round every remaining chip counts as new.
      const auto isNew = [&](auto& chip) {
        return repeatsAbilities || !abilities.contains(chip->Dynamic.AbilityGroupID);
      };
      // When no new ability is left, only this round ends, and the second goes on with the slots
      // still empty.
      if (std::ranges::none_of(chips, isNew)) break;
      // With a limit of 50 and 38 spent, a chip of cost 15 is passed over, and one of cost 10
      // further down is taken.
      const auto best = std::ranges::find_if(
          chips, [&](auto& chip) { return isNew(chip) && cost + costOf(chip) <= Global::player->Amass.ChipCostMax; });
      if (best == chips.end()) return;
      put(slot, *best);
      abilities.insert((*best)->Dynamic.AbilityGroupID);
      // The chip leaves the list so that no other slot gets it too. This has to come last, because
      // erasing invalidates the iterator that the lines above still read.
      chips.erase(best);
    }
}

// Units

int DefenseOf(const Item& unit) { return unit->Mastery(StatusType::Defense); }
std::pair<float, MagicAttribute> ResistanceOf(const Item& unit) {  // the best one
  const auto& spec = unit->As<Unit>()->Spec;
  // The position in this array is cast to a MagicAttribute, so its order has to follow that
  // enumeration. Of equal resistances the earlier one wins.
  const std::array resists{spec.ResistFire, spec.ResistIce,   spec.ResistThunder,
                           spec.ResistWind, spec.ResistLight, spec.ResistDark};
  const auto best = std::ranges::max_element(resists);
  return {*best, static_cast<MagicAttribute>(best - resists.begin())};
}
int ResistValueOf(const Item& unit) { return To<int>(ResistanceOf(unit).first); }
int ResistElementOf(const Item& unit) { return static_cast<int>(ResistanceOf(unit).second); }

// Null for a unit that raises no limit, which is how the ranking below tells them apart.
Ref<const Contents::Regulation::SpecialEquipment_LimitBreakUnit::Information> LimitBreakOf(const Item& unit) {
  const auto& [kind, type, sub, index] = static_cast<const Parameter::Item::MasterNO&>(*unit->item);
  return GetInformation_SpecialEquipmentLimitBreakUnit(kind, type, sub, index);
}
bool IsLimitBreak(const Item& unit) { return LimitBreakOf(unit) != nullptr; }

// Sorts all units once, then lets each place take the best ranked one. The sorting decides between
// units of the same rank.
void PutUnits(PaletteEdits::Palette& palette, const Elements& elements) {
  // Units that raise a limit come first: that of a wished element, then of CP, then others.
  const auto limitRank = [&](const Item& unit) {
    const auto row = LimitBreakOf(unit);
    if (!row) return 4;
    // The row's Attribute is one higher than the MagicAttribute it means, so a 3 in the row is
    // compared as 2.
    const bool isWished = elements.contains(static_cast<MagicAttribute>(row->Attribute - 1));
    return row->CPLimitBreak != 0 ? (isWished ? 1 : 2) : (isWished ? 0 : 3);
  };
  // Groups units that raise a limit by element, but only when elements are wished for. Otherwise
  // it is 0 throughout and changes nothing.
  const auto limitElement = [&](const Item& unit) {
    const auto row = elements.empty() ? nullptr : LimitBreakOf(unit);
    return row ? row->Attribute : 0;
  };
  Items units = Wearable(KindID::Addon);
  SortBy(units, {{limitRank, false},
                 {limitElement, false},
                 Falling(DefenseOf),
                 Falling(RarityOf),
                 Rising(ResistValueOf),
                 Rising(ResistElementOf),
                 Falling(NumberOf)});

  constexpr TypeID places[]{TypeID::AddonRear, TypeID::AddonArm, TypeID::AddonLeg};
  // The index is also cast to a UnitSlot, so the order of the places has to agree with that
  // enumeration.
  for (std::size_t slot = 0; slot < std::size(places); ++slot) {
    // Units for any place stand in, but for those that raise a limit no other has to.
    const auto rank = [&](const Item& unit) {
      const bool isOwn = unit->item->Type == places[slot];
      // 4 marks a unit made for another place, which must never be put here even if nothing else
      // is left.
      if (!isOwn && unit->item->Type != TypeID::AddonSub) return 4;
      return IsLimitBreak(unit) ? (isOwn ? 0 : 1) : (isOwn ? 2 : 3);
    };
    const auto best = std::ranges::min_element(units, {}, rank);  // the first of them
    // The place then stays empty, as RecommendEquipment has cleared it.
    if (best == units.end() || rank(*best) == 4) continue;
    PaletteEdits::PutUnit(palette, static_cast<UnitSlot>(slot), (*best)->itemID);
    units.erase(best);
  }
}
}  // namespace

RecommendedEquipment RecommendEquipment(const EquipmentWishes& wishes) {
  RecommendedEquipment best{.palette = PaletteEdits::InUse()};
  auto& palette = best.palette;
  PaletteEdits::TakeOutChips(palette);
  // The units in use are cleared, so a place without a suitable unit ends up empty instead of
  // keeping the old one.
  for (auto& slot : palette.Unit) slot = {};

  // Has to run before the test below, as it also sets the misfit.
  Items weapons = FittingWeapons(wishes, best.misfit);
  SortBy(weapons, {Falling(AttackOf), Falling(ElementValueOf), Falling(RarityOf), Rising(ElementOf),
                   Falling(SpecialityOf), Falling(NumberOf)});
  if (!weapons.empty() || best.misfit != Misfit::None)  // otherwise a tact stays: nobody can put one in anew
    PaletteEdits::PutWeapon(palette, weapons.empty() ? 0 : weapons.front()->itemID);
  // The pointer refers to an item held by the list of weapons, which lives until the function
  // returns.
  PutChips(palette, weapons.empty() ? nullptr : &WeaponOf(weapons.front()), wishes);
  PutUnits(palette, wishes.elements);
  PaletteEdits::DropUnfit(palette);
  return best;
}
