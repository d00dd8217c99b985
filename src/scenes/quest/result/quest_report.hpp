#pragma once
#include <string>
#include <vector>

#include "definitions/character.hpp"
#include "definitions/quest.hpp"
#include "engine/task.hpp"
#include "model/player/status_values.hpp"
#include "model/quest/quest_result_ui_item.hpp"
#include "net/messages/play_report.hpp"
#include "net/messages/quest_result.hpp"
#include "net/messages/tower.hpp"

// What a quest has come to, as all steps of its result show it.
struct QuestResultUiParameter {
  enum class ResultSceneType { Quest, Block, Survival };  // Block: of a tower

  ResultSceneType resultType{};
  bool isQuestClear = false;

  // The player before and after it.
  struct Player {
    Parameter::Player::Amass amass;  // level, experience, money, highest chip cost
    Parameter::Player::Status status;
    Parameter::Player::Point maxpoint;
    int dp = 0;
    bool isLevelCap = false;  // there is no higher level yet
  } before, after;
  bool isPlayerLevelUp = false;

  // The gains, and what became of them with all bonuses.
  int64_t addExp1 = 0, addExp2 = 0, addCorran1 = 0, addCorran2 = 0;
  int32_t addOperationPoint = 0, gearmaidDriveValue = 0, funValue = 0;
  std::vector<QuestResultUiItem> uiItems;  // in the order in which they are shown
  bool acceptBox = false;                  // they wait there
  bool Has(Tarvex::Common::O::Quest::ResultType type) const;

  int medalNum = 0, medalRecord = 0;  // of this run; the most before
  Definition::Quest::Rank resultRank{};
  bool isNewAreaOpen = false;

  // Who came along.
  int companion = 0;
  bool isGuest = false;
  enum class FriendRequestType {  // whether the player can ask him for friendship, or why not
    Default,
    MyFriendCountOver,
    MyFriendRequestOver,
    GuestFriendCountOver,
    GuestFriendReceivedRequestOver
  } friendRequestType{};

  std::vector<Tarvex::Common::O::Response::GearmaidQuestResult> gqrList;  // the companions on the chips
  int32_t gearmaidGaugeUpValue = 0;
  Ref<Tarvex::Common::O::DailyOrder::DailyOrderState> dailyOrderState;

  struct Raid {
    int rank = 0;       // by the time since it was found: 0 S, 1 A, 2 B; -1: the boss is defeated
    int limitTime = 0;  // seconds until the rank ends
    std::vector<Tarvex::Common::O::Quest::RaidDPSInfo> raidDPSScoreResults;
  } raid;

  struct Tower {
    float lapsedTime = 0, recordTime = 0;  // seconds
    int eternalJewelNum = 0;
    Tarvex::Common::O::Response::BlockResultRank blockResultRank{};
    bool clearBonusAcceptBox = false, isDropRateUp = false;
    // What completing a grade, all blocks or all in gold time has earned.
    struct Clear {
      int rank = 0;  // the grade, the rank of the time or of the blocks
      int eternalJewel = 0;
      float time = 0;  // seconds
      std::vector<QuestResultUiItem> items;
    };
    std::vector<Clear> areaClear, allClear, completeClear;  // the first and the last hold one at most
  } tower;

  struct Survival {
    int phaseMultiple = 0;
    bool isEncountRare = false, isDropRateUp = false;
    std::vector<QuestResultUiItem> appendResultItem;
    int appendDropInterval = 0, appendDropNum = 0;
  } survival;
};

// Tells the server how the quest has ended and takes what it answers: every item and every point once. An error that
// lasts leads to the title or to the lobby, and nothing comes after this.
TaskOf<QuestResultUiParameter> CoReportQuest();

// The first quest in which the player decides for himself. Its result explains itself.
bool IsFirstQuest();

// Whether the companion's growing friendship tells a story.
bool HasStory(const Tarvex::Common::O::Response::GearmaidQuestResult& result);

// What happened in the battles and what was equipped, for the server.
Ref<Tarvex::Common::O::Quest::PlayReport> MakePlayReport();
Tarvex::Common::O::Quest::FormData MakeFormData();
