// What the scripts of chips ask: how many chips there are of a kind, and how the player is.
#include <algorithm>
#include <cmath>

#include "battle/actor/actor.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/chips/battle_chips.hpp"
#include "battle/chips/chip_function.hpp"
#include "definitions/global.hpp"
#include "state/global_player.hpp"
#include "state/global_quest_player.hpp"
#include "status/chip_utility.hpp"

using namespace ChipUtility;
using Type = FunctionParamTypeID;

namespace {
// Dummy names nothing and gives 0. Empty places are skipped before their data is read. The chip to
// leave out is known by its address, so a second chip with the same data still counts.
float CountNamed(Type type, const BattleChip* without = nullptr) {
  if (type == Type::Dummy) return 0;
  return static_cast<float>(std::ranges::count_if(BattleChips::Current()->chips, [&](const BattleChip& chip) {
    return chip && &chip != without && IsNamed(*chip.data, type);
  }));
}
float CountNamed(const std::vector<Ref<Chip>>& children, Type type) {
  return static_cast<float>(std::ranges::count_if(children, [&](const auto& child) { return IsNamed(*child, type); }));
}

// The loop runs over a's flags and reads b's at the same index, so both need the same length. One
// class in common is enough.
bool ShareClass(const Chip& a, const Chip& b) {
  for (std::size_t i = 0; i < a.Dynamic.BonusClass.size(); ++i)
    if (a.Dynamic.BonusClass[i] && b.Dynamic.BonusClass[i]) return true;
  return false;
}
}  // namespace

// The list must not be empty, as its first type picks the way of counting. ElementKind counts
// different elements and WeakPointElement counts chips of the elements the target is weak to; both
// ignore the types after them. With three chips of one element and two of another, ElementKind
// gives 2. Otherwise the counts are added, so a chip that two of the types name counts twice.
float BattleChip::Count(std::initializer_list<Type> types, bool countsItself) const {
  const Type first = *types.begin();
  const BattleChip* without = countsItself ? nullptr : this;
  float sum = 0;
  if (first == Type::ElementKind || first == Type::WeakPointElement) {
    // While this effect is above 0, ElementKind counts all elements as present, whatever chips
    // there are.
    const bool isEach = BattleChips::Current()->Most(ChipEffect::AllElementKinds) > 0;
    for (const auto element : elements) {
      const float chips = CountNamed(ToType(element), without);
      if (first == Type::ElementKind)
        sum += isEach || chips > 0 ? 1 : 0;
      else if (BattleChips::IsWeakPoint(element))
        sum += chips;
    }
    return sum;
  }
  for (const Type type : types) sum += CountNamed(type, without);
  // A list of nothing but Dummy gives 1, so that a figure multiplied by the count stays whole. A
  // real type that no chip bears still gives 0.
  return std::ranges::all_of(types, [](Type type) { return type == Type::Dummy; }) ? 1 : sum;
}
float BattleChip::CountOwn() const { return CountNamed(E()); }
// Dummy has to be sifted out first, because Count gives 1 for it and an empty place in a row would
// pass as a chip.
bool BattleChip::Has(std::initializer_list<Type> types) const {
  return std::ranges::any_of(types, [&](Type type) { return type != Type::Dummy && Count({type}) > 0; });
}

float BattleChip::Children(Type type) const { return CountNamed(children, type); }
float BattleChip::ChildrenOfClass() const {
  return static_cast<float>(
      std::ranges::count_if(children, [&](const auto& child) { return ShareClass(*data, *child); }));
}
// A chip that bears the type and also shares a class counts once. The asking chip counts too if it
// is among the current ones and has a class flag set.
float BattleChip::CountOfClass(Type type) const {
  return static_cast<float>(std::ranges::count_if(BattleChips::Current()->chips, [&](const BattleChip& chip) {
    return chip && (IsNamed(*chip.data, type) || ShareClass(*data, *chip.data));
  }));
}

// The first kind that fits decides, so the order of the list matters for a chip that bears two of
// them. A chip of none gives 0.
float BattleChip::CountOfKind() const {
  for (const Type kind : {Type::Mag, Type::Character, Type::Gearmaid, Type::Enemy})
    if (IsNamed(*data, kind)) return CountNamed(kind);
  return 0;
}
// Group 0 stands for no group and gives 1, which leaves a multiplied figure as it is.
float BattleChip::CountOfGroup(int group) const {
  if (group == 0) return 1;
  return static_cast<float>(std::ranges::count_if(BattleChips::Current()->chips, [&](const BattleChip& chip) {
    return chip && chip.data->Dynamic.AbilityGroupID == group;
  }));
}
float BattleChip::Discovered(Type type) const {
  const auto& player = *Global::player;
  if (type == Type::DiscoverAllChip) return static_cast<float>(player.chipDiscoverNum);
  // The categories of the collection, from the first type on.
  constexpr std::array categories{1, 9, 2, 3, 4, 5, 6, 7, 8};
  // The types of discovery must follow each other without gaps in the order of the categories. The
  // second type, at place 1, leads to category 9 and the third to category 2. A type outside the
  // row, or a category the player has no entry for, gives 0.
  const int place = static_cast<int>(type) - static_cast<int>(Type::DiscoverCharaChip);
  if (place < 0 || place >= static_cast<int>(categories.size())) return 0;
  const auto found = std::ranges::find(player.chipDiscovers, categories[static_cast<std::size_t>(place)],
                                       [](const auto& one) { return static_cast<int>(one.categoryId); });
  return found == player.chipDiscovers.end() ? 0 : static_cast<float>(found->discoverNum);
}
// Technic is turned into Techter before the comparison. The remaining types are matched by their
// distance from Hunter, so the types of classes must stand in the same order as VessaClass.
bool BattleChip::IsForPlayer(Type type) const {
  if (type == Type::ChipClass) return Rule::ClassBonus::Qualified(*data);
  if (type == Type::Technic) type = Type::Techter;
  const int hunter = static_cast<int>(Type::Hunter);
  return type == Type::AllClass ||
         static_cast<int>(type) - hunter == static_cast<int>(Global::player->Avatar.VessaClass);
}

// Unlike the count for a single chip, Dummy gives 1 here, so it can serve as a factor. ElementKind
// asks this method again for each element and counts those with at least one child, however many
// there are.
float BattleChips::Children(Type type) const {
  if (type == Type::Dummy) return 1;
  float sum = 0;
  if (type == Type::ElementKind) {
    for (const auto element : elements) sum += Children(ToType(element)) > 0 ? 1 : 0;
    return sum;
  }
  for (const BattleChip& chip : chips) sum += CountNamed(chip.children, type);
  return sum;
}
float BattleChips::WithChildOfClass() const {
  return static_cast<float>(
      std::ranges::count_if(chips, [](const BattleChip& chip) { return chip && chip.ChildrenOfClass() > 0; }));
}
// Support chips look for support children and the others for active ones; one such child is
// enough.
float BattleChips::WithChildAlike() const {
  return static_cast<float>(std::ranges::count_if(chips, [](const BattleChip& chip) {
    return chip && chip.Children(chip.IsSupportKind() ? Type::Support : Type::Active) > 0;
  }));
}

// Without a player even Weapon gives false. A negative weapon type fits nothing but Weapon. The
// types from Sword on must have the order of the equipped weapon types.
bool BattleChip::Wields(std::initializer_list<Type> weapons) const {
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!player) return false;
  const int weapon = static_cast<int>(player->entityAdapter.GetEquippedWeaponType());
  return std::ranges::any_of(weapons, [&](Type type) {
    return type == Type::Weapon || (weapon >= 0 && static_cast<int>(type) == static_cast<int>(Type::Sword) + weapon);
  });
}

// Elements are read from the quest state and need no player in battle; attack and defence do, and
// give 0 without one. Attack comes from the totals but defence from the base figures. Both rely on
// three types in a row from their Strike type.
float BattleChip::Value(Type type) const {
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (Checker::IsAttribute(type)) return Global::questPlayer->Attribute[Converter::TypeToAttribute(type)];
  const int attack = static_cast<int>(type) - static_cast<int>(Type::AttackStrike);
  const int defence = static_cast<int>(type) - static_cast<int>(Type::DefenceStrike);
  if (player && attack >= 0 && attack < 3)
    return player->battleParameter.m_AtkParam.m_Total[static_cast<std::size_t>(attack)];
  if (player && defence >= 0 && defence < 3)
    return player->battleParameter.m_RcvParam.m_Base[static_cast<std::size_t>(defence)];
  return 0;
}
// Differs from Value just for the three kinds of attack, which are read before anything is added
// to them.
float BattleChip::BaseValue(Type type) const {
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  const int attack = static_cast<int>(type) - static_cast<int>(Type::AttackStrike);
  if (!player || attack < 0 || attack >= 3) return Value(type);
  return player->battleParameter.m_AtkParam.m_Base[static_cast<std::size_t>(attack)];
}
// Each element is cut to the player's maximum before it is added: 120 with a maximum of 100 counts
// as 100. AllElement adds up all of them, and a negative sum becomes 0.
float BattleChip::Element(Type type) const {
  const auto& player = *Global::questPlayer;
  float sum = 0;
  for (const auto element : elements)
    if (type == Type::AllElement || type == ToType(element))
      sum += std::min(player.Attribute[element], static_cast<float>(player.GetAttributeMaxValue(element)));
  return std::max(sum, 0.0f);  // other chips may have lowered it further
}
float BattleChip::StrongestElement() const {
  float most = 0;
  for (const auto element : elements) most = std::max(most, Element(ToType(element)));
  return most;
}
// The type has to be an element, since its attribute serves directly as the index.
float BattleChip::RaisedMaximum(Type element) const {
  return maxima_[static_cast<std::size_t>(Converter::TypeToAttribute(element))];
}
Type BattleChip::E() const { return ToType(data->Spec.Element); }
float BattleChip::L() const { return static_cast<float>(data->Dynamic.AbilityLevel); }

bool BattleChip::MayRecoverHP() const { return ChipFunction::IsFunctionRecoverHP(); }
// A player with no HP left or with full CP can't recover CP, nor can one for whom it is disabled.
bool BattleChip::MayRecoverCP() const {
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  const auto& points = *Global::questPlayer;
  return player && !player->battleParameter.m_AtkParam.m_IsDisableActivateRecoverCP && points.GetCurrentHP() > 0 &&
         points.GetCurrentCP() < points.GetMaximumCP();
}
