#pragma once
#include "content/records/regulation_companion.hpp"
#include "definitions/character.hpp"
#include "definitions/ranking_title.hpp"
#include "model/item/chip.hpp"
#include "model/item/weapon.hpp"
#include "net/messages/friend.hpp"
#include "ui/dialog/friend_dialogs.hpp"

// Somebody who may come along on a quest.
struct CompanionUiInfo {
  using ClassSkill = Contents::Regulation::FriendAssist_ClassSkill::Information;

  Ref<Tarvex::Common::O::Friend::FriendSummary> friendGuest;
  std::string charaName;
  Definition::VessaClass vessaClass{};
  int classLevel = 0;
  bool isGuest = false;
  int waitMinutes = 0;                                              // when the list came
  Ref<Parameter::Item::Chip::BaseData> chip;                        // what is lent; may be missing, here and below
  std::vector<Ref<Parameter::Item::Chip::BaseData>> childrenChips;  // of a friend
  bool isLimitedEffect = false;                                     // the chip does more in the chosen quest
  Ref<Parameter::Item::Weapon::BaseData> weaponBaseData;
  ClassSkill vessaClassSkill;
  RankingTitleDefinition::RankingQuestType rankingTitleQuestType = RankingTitleDefinition::RankingQuestType::None;
  int64_t rankingTitleNumber = 0;

  int Wait() const;  // seconds from now on until he can come: the player may have woken his friends meanwhile

  static CompanionUiInfo MakeCompanionUiInfo(const Tarvex::Common::O::Friend::FriendSummary& person, bool isGuest);
};
using Companions = std::vector<CompanionUiInfo>;

// How the player wants to see them.
struct FriendFilter {
  using SortType = FellowListSortInfo::SortType;

  int FilterType = 0;  // 0 for all, or the element of the chip that is lent, from 1
  SortType OrderType = SortType::Rarity;
  bool IsLimitedEffectFilterEnabled = false;  // only those whose chip does more in the chosen quest

  Companions Apply(const Companions& people) const;
};
