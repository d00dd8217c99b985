/*
 * Plays the panel that sums up a quest. Fill writes the starting numbers and picks one of three
 * layouts: tower block, raid or survival, or medals. CoShow then opens the panel, brings on the
 * rank, and counts the gains and after them level and record up with a rate from 0 to 1. The same
 * Show methods serve for the start and for each step of a count, so they must be able to run again
 * with any rate. ScreenTouch is one shared flag, which the waits clear before they look at it.
 */
#include "scenes/quest/result/result_summary.hpp"

#include <algorithm>
#include <cmath>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "engine/wait.hpp"
#include "resources/main_audio.hpp"
#include "scenes/quest/result/result_popup.hpp"
#include "state/global_quest.hpp"
#include "state/window_help.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Quest::Rank;
using Kind = QuestResultUiParameter::ResultSceneType;

namespace {
// How far the level is; whole levels that were gained stand before the point.
float Progress(const QuestResultUiParameter::Player& player, int firstLevel) {
  const auto& amass = player.amass;
  if (player.isLevelCap) return 1;
  // RequiredExp is what is still missing, so the sum is the whole level. With a StartExp of 100,
  // an EXP of 150 and a RequiredExp of 50 it is half done; two levels above firstLevel that gives
  // 2.5.
  const int gained = amass.EXP - amass.StartExp, all = gained + amass.RequiredExp;
  return all > 0 ? static_cast<float>(amass.Level - firstLevel) + static_cast<float>(gained) / static_cast<float>(all)
                 : 0;
}

// What the whole level takes.
float ExpOfLevel(const QuestResultUiParameter::Player& player) {
  const auto& amass = player.amass;
  const int all = amass.EXP - amass.StartExp + amass.RequiredExp;
  // At the cap nothing more is required; 100 keeps the gauge's whole above zero.
  return player.isLevelCap || all <= 0 ? 100 : static_cast<float>(all);
}

std::string RequiredExp(const QuestResultUiParameter::Player& player) {
  return player.isLevelCap ? GetString_UI("quest_result_levelcap") : ToText(player.amass.RequiredExp);
}

// Grows from the gain to what the bonuses have made of it.
std::string CountUp(int64_t from, int64_t to, float rate) {
  const auto value = from + To<int64_t>(rate * static_cast<float>(to - from));
  // From 100 to 150 a rate of 0.5 gives 125. The bounds catch what float arithmetic loses on big
  // numbers. Where the end is lower than the start, the end is shown at once.
  return Format("{0:N0}", std::min(to, std::max(from, value)));
}

int MostMedals() {
  const auto quest = Global::quest->GetCurrentQuestSummary();
  return quest ? static_cast<int>(quest->CompleteMedalMax) : 0;
}
int EarnedMedals(const QuestResultUiParameter& report) {
  // A lost quest earns no medals, whatever was collected, and none count beyond the quest's
  // maximum.
  return report.isQuestClear ? std::min(report.medalNum, MostMedals()) : 0;
}

bool IsRecord(const QuestResultUiParameter& report) {
  const auto& tower = report.tower;
  // Raids and survival battles keep no record here, and a lost quest breaks none.
  if (!report.isQuestClear || Global::quest->IsRaidBossBattle || report.resultType == Kind::Survival) return false;
  // A recordTime of 0 or less means there is none yet, so the first clear is a record. An equal
  // time isn't one.
  if (report.resultType == Kind::Block) return tower.recordTime <= 0 || tower.lapsedTime < tower.recordTime;
  return EarnedMedals(report) > report.medalRecord;
}

// Calls it with a rate from 0 to 1. A touch goes to the end.
template <class Show>
Task CoCount(float seconds, ScreenTouch& touch, Show show) {
  // A touch that came before the count must not end it.
  touch.Forget();
  for (float time = 0; time < seconds && !touch.IsTouched(); time += Clock::Delta()) {
    show(time / seconds);
    co_await NextFrame();
  }
  // The loop stops short of 1, by time or by touch. This last call sets the exact final values,
  // and ShowLevel changes to the new level only here.
  show(1);
}
}  // namespace

TaskOf<bool> ScreenTouch::CoWait(float seconds) {
  // Only a touch that comes from now on counts; an older one would end the wait at once.
  isTouched_ = false;
  co_return co_await Within(seconds, [this] { return isTouched_; });
}
Task ScreenTouch::CoWait() {
  isTouched_ = false;
  while (!isTouched_) co_await NextFrame();
}

Task QuestClearControl::CoShow(Kind type, ScreenTouch& touch) {
  constexpr float shownAfter = 1, wholeTime = 4;
  Global::mainAudio->System_InterfaceQuestClear();
  banner->Show({}, type == Kind::Survival ? "BATTLE FINISHED" : "QUEST CLEAR");
  banner->object->localScale = {2, 2, 1};
  co_await Seconds(shownAfter);
  // Touches during the first second are dropped, as the wait clears the flag when it begins. So
  // the banner stands for at least 1 second and at most 4 before it fades.
  co_await touch.CoWait(wholeTime - shownAfter);
  co_await QuestResultUtility::CoFadeAnimation(object, 0.2f);
}

void QuestResultUI::Fill(const QuestResultUiParameter& report) {
  const GlobalQuest& quest = *Global::quest;
  const bool isClear = report.isQuestClear, isBlock = report.resultType == Kind::Block;
  const char* caption = isBlock ? (isClear ? "et_title_block_result_blue" : "et_title_block_result_red")
                                : (isClear ? "q_0015" : "q_0021");
  title_->Show({isClear ? "bres_0001" : "bres_0003", caption}, isClear ? "QUEST RESULT" : "QUEST FAILED");
  if (isBlock) {
    ShowBlock(report);
  } else if (quest.IsRaidBossBattle || report.resultType == Kind::Survival) {
    ShowRaid(report);
  } else {
    ShowMedals(report);
  }
  // A rate of 0 shows the numbers as they were before the bonuses, so that the counts have
  // something to start from.
  ShowGains(report, 0);
  expGauge_->Get<Sprite>()->ChangeColor({0.15f, 0.4f, 0.85f});
  expGauge_->object->SetActive(!report.before.isLevelCap);
  ShowLevel(report, 0);
}

void QuestResultUI::ShowMedals(const QuestResultUiParameter& report) {
  constexpr const char* names[]{"C", "B", "A", "S"};
  // A lost quest is always shown as C, the same as in PlayRank.
  const Rank rank = report.isQuestClear ? report.resultRank : Rank::C;
  const int number = static_cast<int>(rank);
  medals_->object->SetActive(true);
  medals_->text = Format("{0}/{1}", EarnedMedals(report), MostMedals());
  if (const auto quest = Global::quest->GetCurrentQuestSummary()) {
    marks_->object->SetActive(true);
    marks_->Show(*quest, static_cast<uint32_t>(EarnedMedals(report)));
  }
  record_->object->SetActive(true);
  ShowRecord(report, 0);
  // The rank's value is the place in names, so the ranks must run from C = 0 to S = 3. The
  // pictures run the other way: 3 takes q_0011, 0 takes q_0014.
  rank_->Show({"q_001" + std::to_string(4 - number)}, "RANK " + std::string(names[number]));
  rank_->object->SetActive(false);  // it is stamped on
}

// Grows when it is broken.
void QuestResultUI::ShowRecord(const QuestResultUiParameter& report, float rate) {
  // A record that isn't beaten gives 0, so its text stays the same at each rate.
  const int more = std::max(EarnedMedals(report) - report.medalRecord, 0);
  record_->text = Format("{0}/{1}", report.medalRecord + To<int>(rate * static_cast<float>(more)), MostMedals());
}

void QuestResultUI::ShowRaid(const QuestResultUiParameter& report) {
  const GlobalQuest& quest = *Global::quest;
  const auto& boss = quest.RaidBossInformation;
  const bool isGreat = quest.UrgentType == Definition::UrgentType::DPS || report.resultType == Kind::Survival ||
                       (boss && quest.RaidGivenDamage >= boss->RepulseThreshold);
  // The order decides: a raid boss that was killed gives CLEAR before anything else is asked, and
  // GREAT or GOOD are left for what wasn't lost.
  verdict_->Show({}, quest.IsKilledRaidBoss && quest.IsRaidBossBattle ? "CLEAR"
                     : !report.isQuestClear                           ? "FAILED"
                     : isGreat                                        ? "GREAT"
                                                                      : "GOOD");
  const auto& raid = report.raid;
  // A negative rank means there is no time to show. It must be ruled out here, since the rank is
  // the place in ranks below.
  const bool hasTime = quest.IsRaidBossBattle && quest.UrgentType != Definition::UrgentType::DPS && raid.rank >= 0;
  raidTime_->object->SetActive(hasTime);
  if (!hasTime) return;
  constexpr const char* ranks[]{"S", "A", "B"};
  raidTime_->text = GetString_UI(raid.rank == 2 ? "questresult_result_limit_b" : "questresult_result_limit_s_a",
                                 {{"<%hh>", raid.limitTime / 3600},
                                  {"<%mm>", FormatValue(raid.limitTime % 3600 / 60, "00")},
                                  {"<%ss>", FormatValue(raid.limitTime % 60, "00")},
                                  {"<%rank>", ranks[raid.rank]}});
}

void QuestResultUI::ShowBlock(const QuestResultUiParameter& report) {
  using enum Tarvex::Common::O::Response::BlockResultRank;
  const auto& tower = report.tower;
  time_->object->SetActive(true);
  time_->text = report.isQuestClear
                    ? GetString_UI("blockresult_clear_time") + ": " + GetTowerQuestTimeString(tower.lapsedTime)
                    : GetString_UI("blockresult_clear_failure") + ": " + GetString_UI("blockresult_clear_time_retire");
  bestTime_->object->SetActive(tower.recordTime > 0);
  bestTime_->text = "Best: " + GetTowerQuestTimeString(tower.recordTime);
  // The text for giving up is all that a lost block gets. Of the won ones only gold and silver
  // have a picture; for others the rank stays hidden.
  if (!report.isQuestClear) return;
  if (tower.blockResultRank == Gold) rank_->Show({"scrash_crown", "gold_time_clear"}, "GOLD TIME");
  if (tower.blockResultRank == Silver) rank_->Show({"crown_silver", "silver_time_clear"}, "SILVER TIME");
}

void QuestResultUI::ShowGains(const QuestResultUiParameter& report, float rate) {
  exp_->text = CountUp(report.addExp1, report.addExp2, rate);
  corran_->text = CountUp(report.addCorran1, report.addCorran2, rate);
}

// However many levels were gained, the gauge goes round once.
void QuestResultUI::ShowLevel(const QuestResultUiParameter& report, float rate) {
  const int level = report.before.amass.Level;
  const float from = Progress(report.before, level);
  float to = report.after.isLevelCap ? 1 : Progress(report.after, level);
  while (to > 2) --to;
  float shown = from + rate * (to - from);
  while (shown > 1) --shown;
  if (rate >= 1) shown = Progress(report.after, report.after.amass.Level);  // nothing, where a level has just begun
  // Level, whole and missing experience stay those of the old level until the count is over, then
  // change together.
  const auto& player = rate >= 1 ? report.after : report.before;
  const float whole = ExpOfLevel(player);
  expGauge_->StartMeter(whole, std::nearbyint(whole * shown));  // what begins anew is not lost
  level_->text = ToText(player.amass.Level);
  requiredExp_->text = RequiredExp(player);
}

void QuestResultUI::PlayRank(const QuestResultUiParameter& report) {
  MainAudio& audio = *Global::mainAudio;
  const GlobalQuest& quest = *Global::quest;
  // ShowBlock has already put up the picture of a block, so nothing is stamped on.
  if (report.resultType == Kind::Block) return;
  if (quest.IsRaidBossBattle || report.resultType == Kind::Survival) {
    if (report.resultType == Kind::Survival || quest.IsKilledRaidBoss) audio.System_InterfaceRaidClear();
    return;
  }
  // ShowMedals has prepared the picture and hidden it; it appears together with its sound.
  rank_->object->SetActive(true);
  switch (report.isQuestClear ? report.resultRank : Rank::C) {
    case Rank::S: audio.System_InterfaceResultRankS(); break;
    case Rank::A: audio.System_InterfaceResultRankA(); break;
    case Rank::B: audio.System_InterfaceResultRankB(); break;
    default: audio.System_InterfaceResultRankC();
  }
}

Task QuestResultUI::CoShow(const QuestResultUiParameter& report, ScreenTouch& touch) {
  constexpr float pause = 0.3f, countTime = 0.5f;
  // Everything must be filled in before the panel opens, or it would come in without its numbers.
  Fill(report);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  if (!report.isQuestClear) Global::mainAudio->System_InterfaceQuestMiss();
  co_await CoPlay(0);
  // A touch cuts these pauses short, but each wait and count needs a touch of its own.
  co_await touch.CoWait(pause);
  PlayRank(report);
  co_await touch.CoWait(pause);
  co_await CoCount(countTime, touch, [&](float rate) { ShowGains(report, rate); });
  co_await touch.CoWait(pause);
  co_await CoCount(countTime, touch, [&](float rate) {
    ShowLevel(report, rate);
    ShowRecord(report, rate);
  });
  if (report.isPlayerLevelUp) {
    levelUp_->Show({}, "LEVEL UP");
    Global::mainAudio->System_InterfaceLevelUp();
  }
  if (IsRecord(report)) newRecord_->Show({}, "NEW RECORD");
  // They take the room of what they say anyway. A panel that got higher would jump to another shape.
  requiredExp_->object->SetActive(!report.isPlayerLevelUp);
  // With both a level-up and a record to show, the medals give up their room.
  if (report.isPlayerLevelUp && IsRecord(report)) medals_->object->SetActive(false);
  if (report.isQuestClear && IsFirstQuest()) co_await CoSay({"tu_0002_n17_b", "tu_0002_n18_b", "tu_0002_n19_b"});
  co_await Seconds(pause);
  // The pause before can't be skipped, and this wait forgets earlier touches. So a touch meant to
  // hurry the counts doesn't close the panel as well.
  co_await touch.CoWait();
  Global::mainAudio->System_InterfaceClick();
  co_await CoPlay(1);
}
