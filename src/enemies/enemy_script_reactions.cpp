// How enemies appear, suffer and die, and what may interrupt them.
#include <utility>

#include "battle/actor/entity_player.hpp"
#include "battle/battle_common_se.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "definitions/calc.hpp"
#include "enemies/enemy_maker.hpp"
#include "enemies/enemy_script.hpp"

// Decides what a hit, a stun, a hold or death does to an enemy, and what may interrupt it.
// BuildReactions turns the lists of clips into one flow for each reaction, so the lists must be
// filled before it runs; a reaction without steps counts as missing for Has. React breaks off the
// current action and starts such a flow, and EndReaction leads out of it. Appear and Die start
// single moves instead. GetActionKind and IsPushed read the action under way afresh with each
// call.
void EnemyScript::BuildReactions() {
  const auto set = [this](Reaction reaction, ActionKind kind) -> std::vector<Step>& {
    Flow& flow = reactions_[static_cast<int>(reaction)];
    flow.kind = kind;
    return flow.steps;
  };
  // One that was thrown over lies for a while.
  const auto lie = [this](std::vector<Step>& steps) {
    if (down.size() < 2) return;
    // The last but one clip is the lying one. A DownFrame of 100 gives 100 to 120 frames, counted
    // down in lying_ until the step ends.
    steps.push_back({.clip = down[down.size() - 2],
                     .until = Never,
                     .begin = [this] { lying_ = actionParameter.DownFrame * Calc::GetFRandom(1, 1.2f); },
                     .each = [this] { return (lying_ -= DeltaFrame) <= 0; }});
    steps.push_back({.clip = down.back()});
  };
  const auto rise = [this](Step& step) {
    if (!risesOpenly) return;
    // Overrides the kind of the whole flow for this step. IsPushed has to be denied expressly, as
    // it takes kind None for a yes.
    step.kind = ActionKind::None;
    step.isPushed = false;
  };

  if (!knockBack.empty())
    set(Reaction::KnockBack,
        flinchesAnew ? ActionKind::None : ActionKind::KnockBack) = {{.clip = knockBack, .isPushed = false}};
  // Index of the clip that repeats: 0 of one or two, 1 of three. In the loop steps.size() is still
  // the index of the step being added.
  const std::size_t lasting = stun.size() > 1 ? stun.size() - 2 : 0;
  for (auto& steps = set(Reaction::Stun, stun == down ? ActionKind::KnockBack : ActionKind::None); auto clip : stun)
    steps.push_back({.clip = clip, .until = steps.size() == lasting ? Never : ClipEnd, .isPushed = false});
  for (auto& steps = set(Reaction::Hold, ActionKind::Hold); auto clip : hold)
    steps.push_back({.clip = clip, .until = clip == hold.back() ? Never : ClipEnd});
  if (!down.empty()) {
    auto& steps = set(Reaction::Down, ActionKind::KnockBack);
    // How many clips come before the lying one: none of two, one of three. A single clip is the
    // whole fall, and lie adds nothing to it.
    const std::size_t falls = down.size() > 1 ? down.size() - 2 : 1;
    for (std::size_t i = 0; i < falls; ++i) steps.push_back({.clip = down[i]});
    lie(steps);
  }
  if (blowUp.size() > 2) {
    auto& steps = set(Reaction::BlowUp, ActionKind::BlowUp);
    // Rising lasts until Fly says so, falling until the ground is reached. The clip between them
    // ignores the answer of Fly and ends by itself.
    steps = {{.clip = blowUp[0], .until = Never, .each = [this] { return Fly(); }},
             {.clip = blowUp[1], .each = [this] { Fly(); }},
             {.clip = blowUp[2], .until = Never, .each = [this] { return FlyToGround(); }}};
    for (std::size_t i = 3; i < blowUp.size(); ++i)
      steps.push_back({.clip = blowUp[i], .until = i == 3 ? landed : ClipEnd});
    // Has to come before lie adds its steps, since steps.back() must still be the landing. The
    // object takes over the half turn that a drawn clip showed; an undrawn body never made it.
    if (landsTurned)
      steps.back().after = [this] {
        if (!m_AnimBase.IsDrawn()) return;
        object->Rotation(Quat::AngleAxis(180, Up) * object->Rotation());
        m_AnimBase.PlayAtOnce();
      };
    if (!blowStart.empty()) steps.insert(steps.begin(), {.clip = blowStart, .each = [this] { Fly(); }});
    // Three or four clips borrow lying and getting up from down. The fifth is a getting up of its
    // own.
    if (blowUp.size() < 5) lie(steps);
    if (blowUp.size() == 5) rise(steps.back());
  }
  if (blowBack.size() > 1) {
    auto& steps = set(Reaction::BlowBack, ActionKind::BlowUp);
    steps = {{.clip = blowBack[0], .until = Never, .each = [this] { return FlyToGround(); }}};
    for (std::size_t i = 1; i < blowBack.size(); ++i) steps.push_back({.clip = blowBack[i]});
    if (blowBack.size() < 3) lie(steps);
    if (blowBack.size() == 3) rise(steps.back());
  }
}

void EnemyScript::Appear() {
  chip.Reset();
  fallen_ = 0;
  appearance.clip == wait.clip && !appearance.isOnce ? Start(wait) : Start(appearance, true);
  if (emerges) SetAura(false);
  static constexpr const char* calls[]{"appear", "encount", "roar", "shout", "voice"};
  if (appearance.clip != wait.clip) Cry(calls);
}
void EnemyScript::Die() {
  chip.Stop();
  reserved_.clear();
  // Asked before dead starts, because from then on IsLying is true in any case.
  const bool wasLying = IsLying();
  BreakOff();
  if (!HasAura()) {  // whoever has hidden falls in sight
    SetAura(true);
    SetVisible(true);
  }
  // The others fly on until OnDisappeared cleans them up.
  for (Shell* shell : shells_)
    if (shell->endsWithOwner) shell->End();
  Start(dead, true);
  if (wasLying && !deadLying_.empty()) m_AnimBase.Play(deadLying_, true);  // it doesn't jump up to fall again
  static constexpr const char* cries[]{"dead", "death"};
  Cry(cries);
}
// Without walksOnAfterFreeze a freeze cuts off everything. With it, moves go on, and a step
// follows its endsFrozen or, lacking that, ends if it is an attack, a grip or a flight.
bool EnemyScript::IsCutOffByFreeze() const {
  if (!walksOnAfterFreeze || !flow_) return !walksOnAfterFreeze;
  const bool isInAir = GetActionKind() == ActionKind::BlowUp && IsFlying();
  const bool attacks = flow_->IsAssault() || flow_->grip != Flow::Grip::None;
  return flow_->steps[step_].endsFrozen.value_or(isInAir || attacks);
}
void EnemyScript::SetForceIdleAction() {
  BreakIntoIdling();
  Clean();
}
void EnemyScript::BreakIntoIdling() {
  BreakOff();
  m_SEBase.StopAll();
  // Its death has taken over by then, and waiting must not replace it.
  if (CheckDeath()) return;
  Land();
  Start(wait);
}

void EnemyScript::BreakOff() {
  Leave();
  LetGo();
  EndQuickTimeEvent(true);
  // Whoever has lost its keys waits for its last blow, which doesn't come now.
  if (EntityPlayer* player = GetTarget(); player && std::exchange(hasWonKeys_, false))
    player->ActBattle.actionParameter.m_bEnableQTEDamage = player->ActBattle.actionParameter.m_bQTEFailureDamage =
        false;
}

void EnemyScript::React(Reaction reaction) {
  if (!Has(reaction)) {
    if (reaction == Reaction::Stun) BreakIntoIdling();
    return;
  }
  Flow& flow = reactions_[static_cast<int>(reaction)];
  // Before BreakOff, as the choice depends on the action that the hit interrupts.
  if (reaction == Reaction::KnockBack) flow.steps[0].clip = ChooseKnockBack();
  BreakOff();
  // What it still carries is lost, except in a stun; thrown shells go on.
  for (Shell* shell : shells_)
    if (!shell->isThrown && reaction != Reaction::Stun) shell->End();
  Go(flow);
  static constexpr const char* cries[]{"damage", "damege", "dmg"};
  if (reaction != Reaction::Stun && reaction != Reaction::Hold) Cry(cries);
}
// Does nothing if another action has already replaced the reaction. A stun of three clips jumps
// from the repeating step 1 to its end, step 2; one without an end goes straight back to waiting.
void EnemyScript::EndReaction(Reaction reaction) {
  if (flow_ != &Of(reaction)) return;
  const int last = static_cast<int>(flow_->steps.size()) - 1;
  const bool hasEnd = reaction == Reaction::Stun && last > step_;
  hasEnd ? Start(last) : Neutral();
}

ActionKind EnemyScript::GetActionKind() const {
  if (move_ == &dead) return ActionKind::Dead;
  if (move_ == &appearance && entersFirmly) return ActionKind::Firm;
  if (!flow_) return ActionKind::None;
  const Step& step = flow_->steps[step_];
  // Comes before the step's own kind, so that even a step marked as None becomes firm from that
  // moment.
  if (ClipTime() >= step.firmFrom) return ActionKind::Firm;
  if (step.kind) return *step.kind;
  return flow_->kind.value_or(flow_->Strikes() ? ActionKind::Attack : ActionKind::None);
}
bool EnemyScript::IsPushed() const {
  if (isImmovable) return false;
  if (!flow_) return move_ && move_ != &dead && move_->isPushed;
  return flow_->steps[step_].isPushed.value_or(GetActionKind() == ActionKind::None);
}

void EnemyScript::OnDisappeared() { Clean(); }
void EnemyScript::OnDisappear() {
  using Type = EnemyUtility::DisappearState::Type;
  const std::string_view own = disappearState.type == Type::Direction ? "" : EnemyMaker::GetDeathEffect(EnemyId, Form);
  if (!own.empty())
    Show({.name = own,
          .loopSeconds = own == "Enemy_Darker_Death_Boss" ? 0.551f : 0.967f,
          .placeholderSize = m_fBaseScale});
  // Bosses get neither the general burst nor the sound below.
  if (disappearState.type == Type::Boss) return;
  if (own.empty() && !death.effect.empty()) {
    const Vec3 way = Ahead() * death.ahead + Ground::Turned(Ahead(), 90) * death.aside;
    EffectInstance::Request(death.effect, object->Position() + way * m_fBaseScale, death.size * m_fBaseScale);
  }
  if (BattleCommonSE* sounds = GameSystem::battleCommonSE) sounds->NoteOnEnemyDeath(object->Position(), RaceName);
}
