/*
 * Turns the server's summaries of people into entries for the list of companions, then filters and
 * sorts them. MakeCompanionUiInfo fills an entry once, from the summary, the database of class
 * skills and the quest chosen at that moment. Apply leaves its input alone and returns a new list,
 * so that the same entries can be shown again with another filter. Wait does not trust the minutes
 * in the entry but looks the friend up in the global list again.
 */
#include "scenes/lobby/quest_counter/companions.hpp"

#include <algorithm>

#include "base/sort_keys.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "model/item/conversion.hpp"
#include "model/ranking_title_data.hpp"
#include "net/comm_handler.hpp"
#include "state/global_friend.hpp"
#include "state/global_quest.hpp"

using Definition::VessaClass;
using Tarvex::Common::O::Friend::FriendSummary;

namespace {
using Companion = CompanionUiInfo;

// Without a chip this and the next two give 0, which puts such people last in a falling order.
int Rarity(const Companion& one) { return one.chip ? one.chip->Rarity : 0; }
int LevelOf(const Companion& one) { return one.chip ? one.chip->Dynamic.Level : 0; }
int Element(const Companion& one) { return one.chip ? one.chip->Dynamic.ElementAdd : 0; }
int WaitTime(const Companion& one) { return one.waitMinutes; }
uint32_t LastLogin(const Companion& one) { return one.friendGuest->difdateminute; }
int UserNo(const Companion& one) { return one.friendGuest->userno; }
template <VessaClass type>
bool Is(const Companion& one) {
  return one.vessaClass == type;
}
int Attack(const Companion& one) { return one.vessaClassSkill.Attack; }
int HP(const Companion& one) { return one.vessaClassSkill.HP; }
int CP(const Companion& one) { return one.vessaClassSkill.CP; }

// By FriendFilter::SortType. Whoever can come sooner stands before all others.
const std::vector<SortKeys<Companion>>& Orders() {
  // A later key counts only where all earlier ones are equal. The position of a row is the number
  // of its sort type, so the rows must keep the order of that enum.
  static const std::vector<SortKeys<Companion>> orders{
      {Falling(Rarity), Falling(LevelOf)},
      {Falling(LevelOf), Falling(Rarity)},
      {Falling(Element), Falling(Rarity)},
      {Rising(LastLogin), Falling(Rarity), Falling(LevelOf)},
      {First(Is<VessaClass::Hunter>), Falling(Rarity)},
      {First(Is<VessaClass::Fighter>), Falling(Rarity)},
      {First(Is<VessaClass::Ranger>), Falling(Rarity)},
      {First(Is<VessaClass::Gunner>), Falling(Rarity)},
      {First(Is<VessaClass::Force>), Falling(Rarity)},
      {First(Is<VessaClass::Techter>), Falling(Rarity)},
      {First(Is<VessaClass::Braver>), Falling(Rarity)},
      {First(Is<VessaClass::Bouncer>), Falling(Rarity)},
      {Falling(Attack), Falling(HP), Falling(CP), Falling(Rarity)},
      {Falling(HP), Falling(Attack), Falling(CP), Falling(Rarity)},
      {Falling(CP), Falling(Attack), Falling(HP), Falling(Rarity)},
  };
  return orders;
}
}  // namespace

CompanionUiInfo CompanionUiInfo::MakeCompanionUiInfo(const FriendSummary& person, bool isGuest) {
  namespace Chip = ItemSerializer::Chip::BaseData;
  CompanionUiInfo one;
  one.friendGuest = New<FriendSummary>(person);
  one.charaName = SmutFilterUtils::FilterName(person.charaname);
  one.vessaClass = static_cast<VessaClass>(person.classType);
  one.classLevel = person.level;
  one.isGuest = isGuest;
  one.waitMinutes = person.waittime;
  // A master number below 1 means that no chip is lent. The chips of its children are then skipped
  // too, as they are for guests.
  if (person.boostedChip && person.boostedChip->masterno >= 1) {
    one.chip = Chip::FriendSetupParameter(*person.boostedChip);
    if (!isGuest)
      for (auto& child : person.childrenChips)
        if (auto chip = Chip::FriendSetupParameter(child)) one.childrenChips.push_back(chip);
  }
  // The checks run from left to right, so nothing missing is dereferenced. The quest has to be
  // chosen before the entries are made, as it decides the answer.
  one.isLimitedEffect = one.chip && one.chip->LimitedEffects && !one.chip->LimitedEffects->functionParams.empty() &&
                        Global::quest->IsLimitedEffects(*one.chip);
  if (person.weapon && person.weapon->masterno >= 1)
    one.weaponBaseData = ItemSerializer::CommonData::Convert<Parameter::Item::Weapon::BaseData>(*person.weapon);
  if (auto skill = Contents::Regulation::Database::GetInformation_FriendAssistClassSkill(one.vessaClass))
    one.vessaClassSkill = *skill;
  one.rankingTitleQuestType = RankingTitleDefinition::Serializer::ConvertRankingQuestType(person.rankingTitleType);
  one.rankingTitleNumber = person.rankingTitleRank;
  return one;
}

// A friend with waittime 4, in a list that came 200 seconds ago, has (4 + 1) * 60 - 200 = 100
// seconds left.
int CompanionUiInfo::Wait() const {
  const auto& friends = Global::friend_->Friends;
  const auto found = std::ranges::find(friends, friendGuest->userno, &FriendSummary::userno);
  if (isGuest || found == friends.end() || found->useable != 0) return 0;
  // The server's minutes are whole ones.
  return std::max((found->waittime + 1) * 60 - To<int>(Global::comm->GetLastCalledSinceTime()), 0);
}

Companions FriendFilter::Apply(const Companions& people) const {
  // A FilterType of 3 keeps those whose chip has element 2. People without a chip pass only when
  // it is 0.
  Companions shown;
  std::ranges::copy_if(people, std::back_inserter(shown), [this](const Companion& one) {
    if (IsLimitedEffectFilterEnabled && !one.isLimitedEffect) return false;
    return FilterType == 0 || (one.chip && static_cast<int>(one.chip->Spec.Element) == FilterType - 1);
  });
  // The number may come from the saved settings, so one beyond the table falls back to the last
  // row.
  const auto order = std::min(static_cast<std::size_t>(OrderType), Orders().size() - 1);
  // The last login and the user number come last, to keep people who are otherwise equal in a
  // steady order.
  SortBy(shown, SortKeys<Companion>{Rising(WaitTime)} + Orders()[order] +
                    SortKeys<Companion>{Rising(LastLogin), Rising(UserNo)});
  return shown;
}
