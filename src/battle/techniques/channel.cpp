/*
 * Runs a technique that is held: Step adds up seconds, charges CP for them and calls Strike when
 * the next one is due. Pay gathers fractions in owed_ and takes whole points from the player or
 * from pace.partnerCP; Left counts what is still owed as gone.
 */
#include "battle/techniques/channel.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "definitions/global.hpp"
#include "state/global_quest_player.hpp"

// Step sets this flag in every frame with a target, so it is cleared here, however the attack
// ends.
Channel::~Channel() {
  if (caster) caster->battleParameter.m_AtkParam.m_IsDisableActivateRecoverCP = false;
}

double Channel::Left() const {
  return (caster->config.IsConsumeCP ? Global::questPlayer->GetCurrentCP() : pace.partnerCP) - owed_;
}
void Channel::Pay(double cp) {
  owed_ += cp;
  const bool isPlayer = caster->config.IsConsumeCP;
  // Takes no more than there is; the rest stays in owed_.
  const int whole = std::min(To<int>(owed_), isPlayer ? Global::questPlayer->GetCurrentCP() : pace.partnerCP);
  owed_ -= whole;
  if (isPlayer)
    caster->SpendCP(whole);
  else
    pace.partnerCP -= whole;
}

// No CP come back meanwhile, neither by themselves nor by chips.
void Channel::Step(float frames) {
  if (!Target()) return End();
  constexpr float recoversAfter = 5;  // frames
  caster->battleParameter.recoveryCP.m_WaitFrameToRecoverPP = recoversAfter;
  caster->battleParameter.m_AtkParam.m_IsDisableActivateRecoverCP = true;

  const double seconds = static_cast<double>(frames) / 50;
  // With unpaid at 0, the time before the first strike is free.
  const double price = strikes_ > pace.unpaid ? pace.price : 0;
  Pay(seconds * price);
  sinceStrike_ += seconds;
  const double due = strikes_ == 0 ? pace.first : strikes_ == 1 ? pace.second : pace.next;
  if (sinceStrike_ < due) return;
  // The surplus counts toward the next strike: 0.52 seconds with 0.5 due leave 0.02.
  sinceStrike_ -= due;
  Strike(strikes_++);
  // The moment counts at which the strike was due, however long the frame is.
  if (strikes_ > pace.unpaid && Left() + sinceStrike_ * price <= 0) End();
}
