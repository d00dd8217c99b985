#pragma once
#include <vector>

#include "definitions/character.hpp"
#include "definitions/quest.hpp"
#include "model/item/common_data.hpp"
#include "net/messages/quest_counter.hpp"

// The quests that the player can go on.
namespace Tarvex::Common::O::Response {
struct GearmaidQuestSummary;
}
namespace Parameter::Quest {
struct EventBattleCharaInfo;

using Tarvex::Common::O::Quest::AddOPConsumption;
using Tarvex::Common::O::Quest::CharaDamageToRaidBoss;
using Tarvex::Common::O::Quest::RaidBossSummary;
using Tarvex::Common::O::Quest::RewardItemSummary;

enum class QuestReceiveState { Receiveable, OutOfTime, NoRelease };

// A quest of an area.
struct Summary {
  uint32_t QuestNO = 0, AreaNO = 0;
  std::string Stage;  // names the field map
  uint32_t EnemyLevel = 0, BossLevel = 0;
  Definition::SummaryStatus Status{};
  uint32_t ConsumeDriveValue = 0;
  uint8_t Caution = 0;     // non-zero: warn on the button
  uint32_t NeedLevel = 0;  // of the player
  uint32_t MedalTotal = 0, CompleteMedalMax = 0;
  Definition::HighestResultRank HighestResultRank{};
  int32_t SubjugationTargetEnemyId = 0;  // the server's numbering
  bool IsEffectiveAttrFire = false, IsEffectiveAttrIce = false, IsEffectiveAttrThunder = false,
       IsEffectiveAttrWind = false, IsEffectiveAttrLight = false, IsEffectiveAttrDark = false;
  bool IsEffectiveAttrSecrecy = false;
  Ref<RaidBossSummary> RaidQeustSummary;  // of a raid quest
  std::vector<CharaDamageToRaidBoss> charaDamageToRaidBoss;
  std::vector<uint8_t> ResultRankThreshold;                          // medals for ranks C, B, A, S
  Definition::VessaClass ClassLimit = Definition::VessaClass::None;  // the only class that may take the quest
  int64_t PickupItemMasterNo = 0;                                    // an item that the quest is known for
  std::string PickupItemIcon;                                        // a number
  uint8_t PickupItemRarity = 0;
  Ref<Item::CommonData> PickupItemCommon;  // not every server sends it
  uint8_t isStoryEventOnly = 0;            // non-zero: a story without a battle
  int32_t BattleClearOptionType = 0;       // a Definition::Battle::BattleClearOptionType
  int32_t BattleClearOptionParameter = 0;  // the enemy that it speaks of
  QuestReceiveState receiveState{};

  // Characters that an event battle lends: their numbers, and themselves once the quest counter has fetched them.
  std::vector<uint32_t> eventBattleCharaList;
  std::vector<Ref<EventBattleCharaInfo>> eventBattleCharaInfo;
  int32_t selectEventCharaIdx = 0;
};

// Given for a number of area medals.
struct BonusItems {
  int32_t resultBonusNo = 0;
  uint64_t BonusItemMasterNo = 0;
  bool IsAcquired = false;
  uint32_t BonusItemMedalNum = 0;
  std::string Icon;
  uint8_t Rarity = 0;
  Ref<Item::CommonData> itemCommon;
};

struct Area {
  uint32_t AreaNO = 0;
  std::string AreaName;
  Definition::AreaCategory Category{};
  std::vector<Ref<Summary>> QuestList;
  int64_t EventNo = 0;
  Definition::AreaStatus Status{};
  uint8_t Attribute = 0;
  Definition::AreaAttributeOpenPattern AttributeOpen{};
  int32_t Difficulty = 0;
  int32_t QuestNum = 0, LockedQuestNum = 0;
  Definition::PeriodBonusType PeriodBonusType{};
  float PeriodBonusApplyValue = 0;
  int32_t PeriodBonusTerm = 0;  // hours, counted from GetAreaTicks
  DateTime GetAreaTicks;        // when the server has last told of the area, by the local clock
  std::vector<::Parameter::Quest::BonusItems> BonusItems;
  uint32_t IncidentBossEnemyId = 0;  // the server's numbering
  uint32_t MedalTotal = 0, CompleteMedalNum = 0;
  uint8_t specialQuestAreaDistType = 0;  // 2: an area that can be used up
  uint8_t oneTimeQuestUpdateType = 0;    // 0 playable once, 1 once a day, 2 once a week
  DateTime EndEncountTime;
  bool isOpenHard = false;   // the hard variant of this area can be played
  int32_t areaCategory = 0;  // the list that it was asked for with; -1 for any

  // Of companions' stories.
  int32_t releaseQuestNo = 0;  // the quest that opens the area
  bool isReleaseQuestNoCleared = false;
  int32_t gearmaidStoryNo = 0;

  bool isClearedOneTime() const { return specialQuestAreaDistType == 2 && Status == Definition::AreaStatus::Cleared; }
  bool isHard() const { return AreaNO % 10 == 1 && Category == Definition::AreaCategory::NewStory; }
  uint32_t seriesNo() const { return AreaNO / 10 * 10; }  // shared with its hard variant
};

using AreaList = std::vector<Ref<Area>>;
}  // namespace Parameter::Quest

namespace QuestSerializer::AreaList {
using Parameter::Quest::Area;

// What there is before the server has told of any: one area with one quest.
Parameter::Quest::AreaList InitializeParameter();

// The areas that the quest counter offers; where it also tells of raids, these and nothing else. Areas and quests of
// the current list that are offered again stay the same objects. Of what is not mentioned the stories stay, and with
// urgentOnly the special quests. Without a current list everything is made anew.
Parameter::Quest::AreaList SetupParameter(const Tarvex::Common::O::Quest::QuestCounterInfo& info,
                                          const Tarvex::Common::O::Quest::UrgentQuestCounterInfo* urgentInfo,
                                          const Parameter::Quest::AreaList* currentAreaList, bool urgentOnly,
                                          int areaCategory = -1);

// Adds the areas of a companion's story, or brings them up to date.
Parameter::Quest::AreaList SetupParameter(const Tarvex::Common::O::Response::GearmaidQuestSummary& info,
                                          const Parameter::Quest::AreaList* currentAreaList);
}  // namespace QuestSerializer::AreaList
