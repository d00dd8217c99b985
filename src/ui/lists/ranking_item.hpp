#pragma once
#include "definitions/ranking_title.hpp"
#include "engine/text_mesh.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_ranking_title_banner.hpp"

// A ranking in which the player may have earned a title that he can wear.
class RankingItem : public Component {
 public:
  static constexpr const char* Name = "RankingItem";
  static constexpr float Height = 110;

  struct Record {
    RankingTitleDefinition::RankingQuestType questType = RankingTitleDefinition::RankingQuestType::None;
    std::string questName, eventName;  // no event: there has been none
    uint32_t rank = 0;                 // 0: the player hasn't taken part
    uint32_t thresholdRank = 0;        // the last one that is told
    int64_t dataID = 0;
  };
  void Show(const Record& record, int64_t wornID);  // 0: the player wears no title
  void SetNumber(int number) { selectButton_->object->name += std::to_string(number); }

 private:
  Child<UIRankingTitleBanner> rankingBanner_{this, "RankingBanner"};
  Child<TextMesh> questTitle_{this, "QuestTitle"}, eventTitle_{this, "EventTitle"};
  Child<TextMesh> notParticipatingTitle_{this, "NotParticipatingTitle"};
  Child<TextMesh> worn_{this, "Icon"};
  Child<UICommonButton> selectButton_{this, "SelectButton"};
};
