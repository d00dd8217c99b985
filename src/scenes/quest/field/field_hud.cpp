/*
 * Draws the running figures of the field and keeps the counts and ratios of the route's bonuses.
 * The displays hold little of their own: they read Global::quest and Global::questPlayer, mostly
 * frame by frame, so a change made there shows up without a call. One table ties each bonus to its
 * counter, ratio and texts, and displays and FieldBonus functions alike go through it. Gains
 * arrive as plus numbers: ShowGains adds them to the totals and starts a countdown, and EndGains
 * clears them when it is over.
 */
#include "scenes/quest/field/field_hud.hpp"

#include <algorithm>

#include "base/change.hpp"
#include "base/format.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_player.hpp"
#include "ui/floating.hpp"

using Definition::GridPSE;

namespace {
constexpr int MostCP = 200;  // with what chips add

std::string Gain(int64_t value) { return "<color=#f0df60>+ " + ToText(value) + "</color>"; }

// count points to a member and is applied to Global::quest, so one piece of code can read or raise
// whichever counter is meant. ratio and caption are keys for the regulation and the text database.
struct Bonus {
  int QuestGains::*count;
  const char *ratio, *picture, *name, *caption;
};
// The order is binding: Find takes the value of GridPSE less one as index, RouteStatusUI pairs the
// entries with its numbers, and ResetRatios picks them by position.
constexpr Bonus Bonuses[]{
    {&QuestGains::PSEAttackNum, "PSE_ATTACK_UP", "qf_0006_3_", "Attack", "攻撃力 × {0}"},
    {&QuestGains::PSEDefenseNum, "PSE_DEFENSE_UP", "qf_0006_4_", "Defence", "防御力 × {0}"},
    {&QuestGains::PSECPNum, "PSE_CP_REGENERATION_UP", "qf_0006_5_", "CP recovery", "ＣＰ回復 × {0}"},
    {&QuestGains::PSEFriendNum, "PSE_FRIEND_ATTACK_UP", "qf_0006_6_", "Friends", "フレンド攻撃力 × {0}"}};
// The value 3 gives entry 2. NoPSE, Max and whatever lies beyond them give null, which callers
// have to check.
const Bonus* Find(GridPSE pse) {
  return pse > GridPSE::NoPSE && pse < GridPSE::Max ? &Bonuses[static_cast<int>(pse) - 1] : nullptr;
}
}  // namespace

// The plus numbers stay as they are, because OnFrame still shows them. EndGains has to come
// between two calls, or the same numbers are added to the totals again.
void FieldPlayerUI::ShowGains(float seconds) {
  GlobalQuest& quest = *Global::quest;
  quest.CorranGetNum += quest.CorranGetPlusNum;
  quest.ExpGetNum += quest.ExpGetPlusNum;
  rest_ = seconds;
}

// Clears only what was shown as gained; the totals stay. Also usable before the time is up, since
// it ends the countdown too.
void FieldPlayerUI::EndGains() {
  GlobalQuest& quest = *Global::quest;
  quest.DropItemGetPlusNum = quest.CorranGetPlusNum = quest.ExpGetPlusNum = quest.AcquireMedal = 0;
  rest_ = 0;
}

void FieldPlayerUI::OnFrame() {
  const GlobalQuest& quest = *Global::quest;
  yellowMedal_->object->SetActive(!quest.IsRaidBossBattle);
  // When the time runs out, the plus numbers are cleared first, and this same frame goes on to
  // show the totals.
  if (CountDown(rest_, Clock::Delta())) EndGains();
  if (rest_ > 0) {
    exp_->text = Gain(quest.ExpGetPlusNum);
    corran_->text = Gain(quest.CorranGetPlusNum);
    dropItem_->text = Gain(quest.DropItemGetPlusNum);
    yellowMedal_->text = Gain(quest.AcquireMedal);
    return;
  }
  const auto& summary = quest.Information->Summary;
  // The limits concern only what is written: with 120 items the display says 99, while the quest
  // keeps 120.
  exp_->text = Format("{0:N0}", std::min(quest.ExpGetNum, 999'999'999));
  corran_->text = Format("{0:N0}", quest.CorranGetNum);
  dropItem_->text = ToText(std::min(quest.DropItemGetNum, 99));
  yellowMedal_->text = Format("{0}/{1}", quest.KeepMedal, summary ? summary->CompleteMedalMax : 0);
}

void FieldPointsUI::Start() {
  const auto& player = *Global::questPlayer;
  hp_->Get<Sprite>()->ChangeColor({0.15f, 0.62f, 0.25f});
  cp_->Get<Sprite>()->ChangeColor({0.15f, 0.4f, 0.85f});
  // CP above the player's own maximum go to a second meter. With 100 of his own and 130 now, the
  // first shows 100 of 100 and the second 30 of 200 - 100. With 80 now, extra is 0 and the second
  // stays hidden.
  const int own = player.CPMaxValueOriginal, extra = std::max(player.GetCurrentCP() - own, 0);
  hp_->StartMeter(static_cast<float>(player.GetMaximumHP()), static_cast<float>(player.GetCurrentHP()));
  cp_->StartMeter(static_cast<float>(extra > 0 ? own : player.GetMaximumCP()),
                  static_cast<float>(std::min(player.GetCurrentCP(), own)));
  // At least 1, so that the meter has a range above zero even when the player's own CP reach
  // MostCP.
  cpLimitBreak_->StartMeter(static_cast<float>(std::max(MostCP - own, 1)), static_cast<float>(extra));
  cpLimitBreak_->object->SetActive(extra > 0);
}

void FieldPointsUI::OnFrame() {
  // Only HP are followed; the CP meters keep what Start gave them. Frames before Start are
  // skipped.
  if (hp_->IsStarted()) hp_->SetMeterCurrent(static_cast<float>(Global::questPlayer->GetCurrentHP()));
}

void RouteStatusUI::OnBuilt() {
  constexpr Vec2 middle{238, 250};
  constexpr float iconSize = 24;
  object->GetOrAdd<Floating>();
  const auto put = [](SceneObject& part, Vec2 place, Vec2 size = {1, 1}) {
    part.localPosition = {place.x, place.y, 0};
    part.localScale = {size.x, size.y, 1};
  };
  put(*windowRouteBarStatus_->object, middle - Vec2{0, 29}, {470, 86});
  for (std::size_t i = 0; i < std::size(Counters); ++i) {
    pseNum_[i]->prefix = "qf_0009_5_";
    // The parent of the number is moved, so whatever hangs below it comes along. The icon has no
    // such parent and is placed itself, 28 lower.
    put(*pseNum_[i]->object->Parent(), Counters[i], {0.9f, 0.9f});
    put(*buffIcon_[i]->object, Counters[i] - Vec2{0, 28}, {iconSize, iconSize});
  }
  put(*bossDistance_->object->Parent(), middle - Vec2{0, 58});
  // Both signs share one place, which works because WarnOfBoss shows just one of them at a time.
  for (AtlasSprite* sign : {&*bossGuidance_, &*bossWarning_})
    put(*sign->object, middle - Vec2{115, 58}, {iconSize, iconSize});
  put(*burst_->object, middle - Vec2{0, 88});
  bossDistance_->fontID = NumericResource::FontID::BossDistance;
  bossDistance_->maxDigits = 5;
}

void RouteStatusUI::Start() {
  // The buffs count from 1 and the icons from 0: icon 0 asks for buff 1. This is read once, so a
  // later change doesn't show.
  for (std::size_t i = 0; i < buffIcon_.size(); ++i)
    buffIcon_[i]->object->SetActive(Global::player->GetOPRecoveryInfo(static_cast<Definition::BuffID>(i + 1)));
}

void RouteStatusUI::OnFrame() {
  for (std::size_t i = 0; i < pseNum_.size(); ++i) {
    // Take counts on without a limit, so a count of 5 is shown as 3. The number is rebuilt only
    // when its text would differ.
    const int count = std::min((*Global::quest).*Bonuses[i].count, FieldBonus::MostLevels);
    if (pseNum_[i]->ShownText() != ToText(count)) pseNum_[i]->Show(count);
  }
}

void RouteStatusUI::ShowDistance(std::size_t rows) {
  // 12 rows are shown as 1200. The display has five digits, enough for 999 rows.
  constexpr int metersPerRow = 100;
  bossDistance_->SetValue(static_cast<double>(rows * metersPerRow));
}

void RouteStatusUI::WarnOfBoss(bool isNext) {
  windowRouteBarStatus_->SetIdentifier(isNext ? "qf_0007_1_2" : "qf_0007_1_1");
  bossGuidance_->object->SetActive(!isNext);
  bossWarning_->object->SetActive(isNext);
}

void RouteStatusUI::ShowBurstCaption(bool isCross) {
  burst_->text = isCross ? "CROSS BURST" : "PSE BURST";
  burst_->object->SetActive(true);
}

void IncidentBossLineText::OnBuilt() {
  using namespace CMotion;
  object->GetOrAdd<Floating>();
  object->localPosition.z = -200;
  centerLine_->text = "WARNING";
  centerLine_->color = Announcement::Warning;
  centerLine_->characterSize = 3;
  // CoShow picks these by position: 0 brings the line in, 1 takes it out.
  motion_->registGhost = {{GhostID::IncidentBossWarning, GhostIncidentBossWarning::Base},
                          {GhostID::IncidentBossWarning, GhostIncidentBossWarning::Out}};
}

// The task ends only after the way out has had its half second, so the caller can go on or destroy
// the line then.
Task IncidentBossLineText::CoShow() {
  motion_->SelectPlay(0);
  motion_->Flush();
  co_await Seconds(3);
  motion_->SelectPlay(1);
  co_await Seconds(0.5f);
}

Task PSEInformationUI::CoShow(GridPSE pse, int level, float ratio) {
  // level is the index into both lists and has to be 0, 1 or 2. Level 1 of the attack bonus gives
  // the picture qf_0006_3_2 and the words "Attack 2"; level 2 takes the picture ending in 4 and
  // says MAX.
  constexpr const char *values[]{"1", "2", "4"}, *words[]{"1", "2", "MAX"};
  constexpr float showSeconds = 1.1666666f;
  const Bonus* bonus = Find(pse);
  if (!bonus) co_return;
  const std::string picture = bonus->picture;
  level_->Show({picture + "a", picture + values[level]}, std::string(bonus->name) + " " + words[level]);
  explain_->text = Format(Contents::Text::Database::GetString_UI(bonus->caption), FormatValue(ratio, "F1"));
  object->SetActive(true);
  co_await Seconds(showSeconds);
  object->SetActive(false);
}

int FieldBonus::Count(GridPSE pse) {
  const Bonus* bonus = Find(pse);
  return bonus ? (*Global::quest).*bonus->count : 0;
}

void FieldBonus::Take(GridPSE pse) {
  if (const Bonus* bonus = Find(pse)) ++((*Global::quest).*bonus->count);
}

// Param1 is the value without a bonus and belongs to ResetRatios, so level 0 starts at Param2.
// Levels from 2 on share Param4. Without a bonus or a row the result is 0 and no ratio is touched.
float FieldBonus::ApplyRatio(GridPSE pse, int level) {
  const Bonus* bonus = Find(pse);
  const auto row = bonus ? Contents::Regulation::Database::GetInformation_PSERatioParameter(bonus->ratio) : nullptr;
  if (!row) return 0;
  const float ratio = level == 0 ? row->Param2 : level == 1 ? row->Param3 : row->Param4;
  auto& own = Global::questPlayer->Pse;
  switch (pse) {
    case GridPSE::PowerUP: own.Strike = ratio; break;
    case GridPSE::DefenseUP: own.Defense = ratio; break;
    case GridPSE::CPRecoveryUP: own.Cp = ratio; break;
    // Find has already turned away what is no bonus, so this is left for the friends, whose ratio
    // is kept with them and not with the player.
    default: Global::questFriend->SetPSEStrikeRatio(ratio);
  }
  return ratio;
}

void FieldBonus::ResetRatios() {
  const auto first = [](const Bonus& bonus) {
    const auto row = Contents::Regulation::Database::GetInformation_PSERatioParameter(bonus.ratio);
    // Without a row the ratio is 1, which changes nothing in a multiplication.
    return row ? row->Param1 : 1;
  };
  Global::questPlayer->Pse = {first(Bonuses[0]), first(Bonuses[1]), first(Bonuses[2])};
  Global::questFriend->SetPSEStrikeRatio(first(Bonuses[3]));
}

// Counts of 3, 4, 1 and 0 give 2: going past the limit still counts as one burst.
int FieldBonus::CountBursts() {
  return static_cast<int>(
      std::ranges::count_if(Bonuses, [](const Bonus& bonus) { return (*Global::quest).*bonus.count >= MostLevels; }));
}
