/*
 * Counts a battle's seconds down to zero and shows them, with extra seconds from chips shown for a
 * moment. Start fixes the total; OnFrame then derives what is left from that total and the quest's
 * lapsed time, so no rounding error adds up. In the eternal tower OnFrame shows the tower's own
 * timer instead.
 */
#include "battle/hud/countdown.hpp"

#include <algorithm>
#include <cmath>

#include "base/format.hpp"
#include "base/number.hpp"
#include "definitions/global.hpp"
#include "definitions/quest.hpp"
#include "engine/clock.hpp"
#include "resources/main_audio.hpp"
#include "state/global_chip.hpp"
#include "state/global_quest.hpp"

namespace {
int ExtraTime() {
  constexpr int Most = 9999;
  double sum = 0;
  for (const int more : Global::chip->GetLimitedEffects(Definition::LimitedEffectID::BattleLimitTimeBonus)) sum += more;
  return std::min(To<int>(sum), Most);
}
}  // namespace

void Countdown::Start(int seconds) {
  const int extra = ExtraTime();
  begin_ = left_ = seconds + extra;
  isRunning_ = true;
  shown_.Forget();
  // OnFrame shows the bonus only below 2, so it stays hidden for the first half second; it fades
  // out between 0.5 and 0.1.
  bonusSeconds_ = extra > 0 ? 2.5f : 0;
  bonus->text = Format("+{0} s", extra);
}

void Countdown::OnFrame() {
  const GlobalQuest& quest = *Global::quest;
  tower->object->SetActive(quest.IsEternalTower());
  if (!isRunning_ || quest.IsEternalTower()) return;
  const int before = std::exchange(left_, std::max(begin_ - To<int>(std::nearbyint(quest.BattleLapsedTime)), 0));
  if (left_ < before && left_ <= 9) Global::mainAudio->System_InterfaceCountdown();
  bonusSeconds_ = std::max(bonusSeconds_ - Clock::Delta(), 0.0f);
  bonus->object->SetActive(bonusSeconds_ > 0 && bonusSeconds_ < 2);
  bonus->color.a = std::clamp((bonusSeconds_ - 0.1f) / 0.4f, 0.0f, 1.0f);
  if (!shown_.ChangeTo(left_)) return;
  time->text = Format("{0}:{1:00}", std::min(left_ / 60, 99), left_ % 60);
  time->color = left_ < 10 ? Color{1, 0.3f, 0.25f} : left_ < 30 ? Color{1, 0.85f, 0.3f} : Color();
  time->characterSize = 1.4f;
  time->object->SetActive(true);
}
