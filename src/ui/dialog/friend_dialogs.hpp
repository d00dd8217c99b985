#pragma once
#include "definitions/ranking_title.hpp"
#include "ui/dialog/dialog_pattern.hpp"

// By what to sort the list of friends. Answers once, with OnSortButton.
struct FellowListSortInfo : DialogManager::BasePattern {
  enum class SortType : int {  // stored in save files
    Rarity,
    Level,
    Element,
    LastLoginDate,
    ClassHunter,
    ClassFighter,
    ClassRanger,
    ClassGunner,
    ClassForce,
    ClassTechter,
    ClassBraver,
    ClassBouncer,
    FriendClassSkillAttack,
    FriendClassSkillHp,
    FriendClassSkillCp,
  };
  std::function<void(SortType)> OnSortButton;

  static std::string TextOf(SortType type);  // none for what a save file shouldn't hold
};

struct DialogManager::ConfirmFriendRequest : BasePattern {
  std::string charaName;  // takes the place <%chara_name> of the message

  float BackdropAlpha() const override { return 0; }
};

// The player has earned a title.
struct DialogManager::GotNewRankingTitle : BasePattern {
  RankingTitleDefinition::RankingQuestType RankingQuestType = RankingTitleDefinition::RankingQuestType::None;
  uint32_t RankingNumber = 0;
  uint32_t JoinRankingNumber = 0;  // ranks beyond it are not told

  float BackdropAlpha() const override { return 0; }
};

void RegisterFriendDialogs();
