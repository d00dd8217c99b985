/*
 * Grades a battle by its time and by the damage taken, books the medals and presents them step by
 * step. InitBattleResult does all the booking at once and then starts the presentation, so
 * hurrying through it changes no reward. Taps cut the waits short, and isEnd_ marks the point from
 * which the screen may close.
 */
#include "scenes/quest/battle/battle_result_ui.hpp"

#include <algorithm>
#include <array>
#include <cmath>

#include "base/format.hpp"
#include "base/number.hpp"
#include "battle/player_data.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_batch.hpp"
#include "engine/wait.hpp"
#include "state/global_quest.hpp"

namespace {
enum Grade { Ordinary, Good, Excellent };
// The limits belong to the lower grade: 50 is Ordinary, 80 is Good and 81 is Excellent.
Grade GradeOf(int points) { return points <= 50 ? Ordinary : points <= 80 ? Good : Excellent; }
const char* NameOf(Grade grade) { return std::array{"", "Good", "Excellent"}[grade]; }
}  // namespace

void BattleResultUI::InitBattleResult(bool isTutorial) {
  GlobalQuest& quest = *Global::quest;
  const float time = quest.BattleLapsedTime, unhurt = quest.BattleDamegeEvaluation;
  int speed = PlayerData::CalculateNormalExtinctTime(EnemyBatch::GetJudgmentTime(), time);
  // A share above 0 but below 0.1 counts as 1 point, so a survivor never reads 100 % damage. A
  // share of 0.75 gives 75 points and 25 % lost.
  int health = unhurt > 0 && unhurt < 0.1f ? 1 : To<int>(unhurt * 100);
  const int lost = std::max(100 - health, 0);
  // This comes after lost is worked out, so a tutorial shows the real damage beside the best
  // grade.
  if (isTutorial) speed = health = 100;

  // Equal grades give 1, 2 or 3 medals. Different ones give 2, even Ordinary with Excellent.
  acquired_ = GradeOf(speed) == GradeOf(health) ? 1 + GradeOf(speed) : 2;
  quest.KeepMedal += acquired_;
  quest.AcquireMedal = acquired_;
  if (const auto* row = quest.GetCurrentGrid(); row && row->CenterEvent == Definition::GridEvent::IncidentBoss) {
    const auto& incident = quest.Information->BossIncident;
    quest.CorranGetPlusNum += static_cast<int>(incident.Corran);
    quest.ExpGetPlusNum += static_cast<int>(incident.Exp);
  }

  speed_.value->text = Format("Time {0:F2} s", std::min(time, 9999.99f));
  speed_.grade->text = NameOf(GradeOf(speed));
  damaged_.value->text = Format("Damage {0} %", lost);
  damaged_.grade->text = NameOf(GradeOf(health));
  Run(CoPresent());
}

TaskOf<bool> BattleResultUI::CoStep(float seconds) {
  // A tap from before this step must not end it. The result is true if a tap came in time.
  isTapped_ = false;
  return Within(seconds, [this] { return isTapped_; });
}

Task BattleResultUI::CoPresent() {
  co_await CoStep(0.5f);
  scores_->SetActive(true);
  co_await CoStep(0.5f);
  for (Score* score : {&speed_, &damaged_}) score->grade->object->SetActive(true);
  co_await CoStep(0.75f);
  bool isHurried = false;
  for (int i = 0; i < acquired_; ++i) {
    // After one tap here the remaining medals appear without a wait, and the pause at the end is
    // dropped too.
    if (!isHurried) isHurried = co_await CoStep(i == 0 ? 0.5f : 0.2f);
    medals_[i]->object->SetActive(true);
  }
  // CoShine loops without end, so it has to run beside this coroutine; awaiting it would keep
  // isEnd_ from being set.
  Run(CoShine());
  if (!isHurried) co_await CoStep(2);
  isEnd_ = true;
}

// All three medals sparkle, one after the other. Fewer have a light behind them that breathes.
Task BattleResultUI::CoShine() {
  co_await Seconds(1.4f);
  for (int i = 0; i < acquired_; ++i) {
    (acquired_ == 3 ? medals_[i]->KiraKira : medals_[i]->BackLight)->object->SetActive(true);
    if (acquired_ == 3) co_await Seconds(0.15f);
  }
  for (float time = 0;; time = std::fmod(time + Clock::Delta(), 1.5f)) {
    // The light grows from 0 to 1 in the first quarter of a second, shrinks back by half a second
    // and rests until 1.5 seconds are over.
    const float growth = std::clamp(1 - std::abs(time * 4 - 1), 0.0f, 1.0f);
    for (auto& medal : medals_) medal->BackLight->object->localScale = {144 + 28 * growth, 153 + 28 * growth, 1};
    co_await NextFrame();
  }
}
