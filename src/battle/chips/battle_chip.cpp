#include "battle/chips/battle_chip.hpp"

#include "base/number.hpp"
#include "battle/actor/actor.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/battle_audio_speaker.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/chips/battle_chips.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/chips/chip_script.hpp"
#include "battle/game_system.hpp"
#include "battle/hud/battle_ui.hpp"
#include "definitions/calc.hpp"
#include "enemies/target_collection.hpp"
#include "engine/clock.hpp"
#include "framework/app/global.hpp"
#include "model/item/chip.hpp"
#include "state/global_chip.hpp"
#include "state/global_quest_player.hpp"
#include "status/chip_awakening_effect.hpp"
#include "status/chip_utility.hpp"

using namespace ChipUtility;
using Definition::EndTimingID;
using Definition::PutTimingID;
using Type = FunctionParamTypeID;

namespace {
PlayerActBattle* Player() { return Actor::ActBattle(Actor::ID::Player); }

// The part that a companion changes of its chip's ability.
void AddCompanion(BattleChip& chip) {
  const auto effect = Global::chip->GetWPCAbilityReleaseEffectParam(chip.slot);
  if (!effect) return;
  const float P1 = effect->FunctionParam1, P2 = effect->FunctionParam2;
  const Type T1 = effect->FunctionParamType1, T2 = effect->FunctionParamType2;
  switch (effect->Function) {
    using enum Definition::WPCAbilityReleaseFunctionID;
    case InvocationProbabilityUp: chip.probability = std::min(chip.probability + P1, 100.0f); break;
    case ConsumeCPDown: chip.cost = std::max(chip.cost - To<int>(P1), 1); break;
    case CoolTimeSupportTypeUp: chip.seconds = std::min(chip.seconds + To<int>(P1), 99); break;
    case FunctionParam1Overwrite:
    case FunctionParam2Overwrite:
      if (T1 != Type::Dummy) chip.T1 = T1;
      if (T2 != Type::Dummy) chip.T2 = T2;
      break;
    case FunctionParam1Extend:
    case FunctionParam2Extend:
    case FunctionParamBothExtend: chip.G1 = {T1, P1}, chip.G2 = {T2, P2}; break;
    case ChangePutTiming: chip.timings = {static_cast<PutTimingID>(effect->Trigger), PutTimingID::Dummy}; break;
    case GrantAbnormal: chip.ailment = {T1, P2}; break;
    case AutoRecoverParam: chip.links.regenerations.push_back({T1, T1 == Type::HP ? P2 / 100 : P2, P1, P1}); break;
    default: break;  // these raise the player's figures, see GearmaidReleaseEffect
  }
}

void AddAwakening(BattleChip& chip) {
  const auto awakening = GameCalc::ChipAwakeningEffect::CalcSingleChip(*chip.data);
  chip.cost = std::max(chip.cost - awakening.CostCPMitigationAmount, std::min(chip.cost, 1));
  chip.probability = std::min(chip.probability + static_cast<float>(awakening.IncreaseActivateProbability), 100.0f);
  chip.seconds = std::min(chip.seconds + awakening.TimeExtension, 99);
  const auto& up = awakening.FunctionParamUp;
  chip.P1 += static_cast<float>(up[0]), chip.P2 += static_cast<float>(up[1]), chip.P3 += static_cast<float>(up[2]);
  if (awakening.ChangePutTiming == PutTimingID::Dummy) return;
  // The chip's own moment no longer counts, its companion's does.
  const bool isCompanions = chip.timings[0] != chip.data->Static.PutTiming;
  chip.timings = {isCompanions ? chip.timings[0] : PutTimingID::Dummy, awakening.ChangePutTiming};
}

void AddLinks(BattleChip& chip) {
  const LinkSkills& links = chip.links;
  if (const int percent = std::min(To<int>(links.reduceCP), 99); percent != 0)
    chip.cost = std::max(To<int>(static_cast<float>(100 - percent) / 100 * static_cast<float>(chip.cost)), 1);
  chip.probability = std::min(chip.probability + links.probability, 100.0f);
  chip.seconds = std::min(chip.seconds + To<int>(links.seconds), 99);
}
}  // namespace

void BattleChip::Equip(Slot at) {
  *this = {};
  slot = at;
  data = Global::chip->GetChipBaseData(at);
  if (!data) return;
  const auto ability = Global::chip->GetPalletAbility(at);
  P1 = ability.FunctionParam1, P2 = ability.FunctionParam2, P3 = ability.FunctionParam3;
  T1 = ability.FunctionParamType1, T2 = ability.FunctionParamType2;
  cost = data->Static.CostCP, probability = data->Static.CostProbability, seconds = data->Static.CoolTimeSupportType;
  timings = {data->Static.PutTiming, PutTimingID::Dummy};
  links = LinkSkills::Of(at);
  AddCompanion(*this);
  AddAwakening(*this);
  AddLinks(*this);
  script = FindChipScript(data->Static.Function);
  raised_.reserve(16);
}

Definition::MagicAttribute BattleChip::Element() const { return data->Spec.Element; }
bool BattleChip::IsActiveKind() const { return data && Checker::IsActiveChip(data->Dynamic.AbilityType); }
bool BattleChip::IsSupportKind() const { return data && Checker::IsSupportChip(data->Dynamic.AbilityType); }

bool BattleChip::Draws() const {
  return IsActiveKind() || data->Static.CostProbability == 100 ||
         probability > static_cast<float>(Calc::GetIRandom(0, 99));
}

void BattleChip::Start(bool isCaused) {
  const PlayerActBattle* player = Player();
  run = {.Active = true, .IntervalTimer = P3 / 50};
  switch (data->Static.EndTiming) {
    case EndTimingID::Slide: avoidID_ = player ? player->m_AvoidID : 0; [[fallthrough]];
    case EndTimingID::TimeProgress: run.CurrentTimer = static_cast<float>(seconds); break;
    case EndTimingID::Damage: run.CurrentTimer = 25; break;
    case EndTimingID::EndOfBattle: run.CurrentTimer = Endless; break;
    default: break;
  }
  Announce(isCaused);
  CountStart();
  if (script->start) script->start(*this);
  if (script->show != ChipShow::Nothing) Show();
  if (ailment.type != Type::Dummy) Ail();
}

void BattleChip::Announce(bool isCaused) const {
  BattleUI* ui = GameSystem::battleUI;
  if (!ui) return;
  if (IsSupportKind()) ui->CreateSupportChipActivateEffect(slot);
  if (run.CurrentTimer != 0) ui->CreateUseChipMovementEffect(slot, To<int>(run.CurrentTimer));
  if (isCaused) return;
  const bool isShowing = ui->IsPlayGearmaidCutIn();
  if (data->Spec.GearmaidID != 0 && !isShowing) ui->PlayGearmaidCutIn(data->Spec.GearmaidID);
  constexpr int started = 101000001, startedByItself = 101000002;
  const PutTimingID timing = data->Static.PutTiming;
  const bool hasPriority = timing == PutTimingID::Active || timing == PutTimingID::PhotonArts ||
                           timing == PutTimingID::Technic || timing == PutTimingID::PhotonArtsAndTechnic;
  if (!isShowing)
    ui->EnableAbilityInformationText(IsActiveKind() ? started : startedByItself, data->Dynamic.AbilityID, hasPriority);
  BattleChips::Play(BattleAudioSpeaker::Cue::PlayerChipOn);
}

// For the ghost's gauge, the points of survival battles and the report of the quest.
void BattleChip::CountStart() const {
  const bool isSpAttack = Checker::IsPATEChip(*data), isSupport = IsSupportKind();
  auto& points = *Global::questPlayer;
  isSupport ? points.AddGhostGaugePoint_StartUpSupportChip() : points.AddGhostGaugePoint_StartUpActiveChip();

  const PlayerActBattle* player = Player();
  if (auto* collector = player ? player->SSPCollector : nullptr) {
    const bool isBoosted = ChipFunction::IsStoreSkillScoreBoost();
    const EndTimingID end = data->Static.EndTiming;
    if (isSpAttack)
      collector->Notify_StartUp_SpAttackChip(isBoosted);
    else if (isSupport)
      collector->Notify_StartUp_SupportChip(isBoosted);
    else if (end == EndTimingID::Instancy)
      collector->Notify_StartUp_ActiveChip_NonCt(isBoosted);
    else if (end == EndTimingID::TimeProgress)
      collector->Notify_StartUp_ActiveChip_Ct(isBoosted);
  }

  if (!BattleChips::statistics) return;
  auto& counts = BattleChips::statistics->PlayerActionData;
  ++counts.chipInvokeCount[static_cast<std::size_t>(slot)];
  ++(isSupport ? counts.UseSupportChipCount : counts.UseActiveChipCount);
  counts.UsePATEChipCount += isSpAttack;
}

void BattleChip::Show() const {
  using enum ChipEffectRegister::Event;
  using Cue = BattleAudioSpeaker::Cue;
  const bool isElement = Checker::IsAttribute(T1) || T1 == Type::AllElement;
  const bool isAttack = (T1 >= Type::Attack && T1 <= Type::AttackTech) || T1 == Type::AttackAndDefence;
  const bool isDefence = T1 >= Type::Defence && T1 <= Type::DefenceTech;
  const auto byType = isElement || isAttack ? UpAttack : isDefence ? UpDefence : T1 == Type::HP ? UpHeal : UpOther;
  const auto event = std::array{byType, UpAttack, UpDefence, UpHeal, UpOther}[static_cast<std::size_t>(script->show)];
  ChipFunction::SetAbilityParticleEffect(data->Static.Terget, event);
  if (script->cue)
    BattleChips::Play(*script->cue);
  else if (isAttack || isDefence)
    BattleChips::Play(isAttack ? Cue::PlayerChipAttackUp : Cue::PlayerChipDeffenceUp);
}

// The companion brings an ailment to all enemies.
void BattleChip::Ail() const {
  const int id = 5 * static_cast<int>(ToAilment(ailment.type));  // each has five degrees
  TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
    if (!enemy.IsParts() && !enemy.IsStealth()) enemy.SetAbnormalStatus(id, ailment.value);
  });
  ChipFunction::SetAbilityParticleEffect(Definition::TergetID::AllEnemy, ChipEffectRegister::Event::Damage);
}

bool BattleChip::IsOver() {
  const PlayerActBattle* player = Player();
  const EndTimingID end = data->Static.EndTiming;
  if (end == EndTimingID::Dummy) return false;
  if (end == EndTimingID::CpEmpty) return Global::questPlayer->GetCurrentCP() < 1;
  bool isOver = run.CurrentTimer <= 0;
  if (!isOver) run.CurrentTimer -= Clock::Delta();
  if (player && end == EndTimingID::Slide) isOver |= player->m_AvoidID != avoidID_;
  if (player && end == EndTimingID::Damage) isOver |= player->m_bDamage;
  if (BattleUI* ui = GameSystem::battleUI)
    ui->SetUseChipMovementEffect(slot, To<int>(std::floor(run.CurrentTimer)), isOver);
  return isOver;
}

void BattleChip::Update() {
  if (!isSealed) run.CoolTimer = std::max(run.CoolTimer - GameSystem::GetGameDeltaSecond(), 0.0f);
  if (run.Active && IsOver())
    End();
  else if (run.Active && script->each)
    script->each(*this);

  for (auto& one : links.regenerations) {
    const bool isMissing = one.what == Type::HP ? MayRecoverHP() : MayRecoverCP();
    const bool isDue = isMissing && Global::questPlayer->GetCurrentHP() > 0 && (one.left -= Clock::Delta()) <= 0;
    if (isDue) one.what == Type::HP ? RecoverHP(one.value) : RecoverCP(one.value);
    if (isDue || !isMissing) one.left = one.interval;
  }
}

// Whatever the chip has brought about is taken back.
void BattleChip::End() {
  if (script->end) script->end(*this);
  for (const Param& one : raised_) BattleChips::RaisePlayer(one.type, -one.value, false);
  raised_.clear();
  inForce_ = {};
  if (BattleChips* all = BattleChips::Current()) {
    if (std::exchange(hasShield_, false)) all->RemoveShield(slot);
    std::erase(all->deathAvoiders, slot);
  }
  run = {.CoolTimer = static_cast<float>(data->Static.CoolTime)};
}

void BattleChip::Raise(Type type, float by) {
  if (type == Type::Dummy || by == 0) return;
  if (type == Type::WeakPointElement) {
    const PlayerActBattle* player = Player();
    for (auto element : elements)
      if (player && CalcEnemyWeakPoint::IsTargetEnemyWeakPoint(element, player->GetSelfTargetEnemy()))
        Raise(static_cast<Type>(static_cast<int>(element) + 1), by);
    return;
  }
  BattleChips::RaisePlayer(type, by, true);
  const auto known = std::find_if(raised_.begin(), raised_.end(), [&](const Param& one) { return one.type == type; });
  if (known == raised_.end())
    raised_.push_back({type, by});
  else
    known->value += by;
}

void BattleChip::PutShield(float hp) {
  hasShield_ = true;
  if (BattleChips* all = BattleChips::Current())
    all->PutShield({slot, To<int>(hp), run.CurrentTimer, static_cast<int>(slot)});
}
void BattleChip::AvoidDeath() {
  if (BattleChips* all = BattleChips::Current()) all->deathAvoiders.push_back(slot);
}

void BattleChip::RecoverHP(float ratio) {
  if (PlayerActBattle* player = Player(); player && ChipFunction::IsFunctionRecoverHP())
    player->ActivateRecoverHP(ratio, 0.2f);
}
void BattleChip::RecoverCP(float cp) {
  if (PlayerActBattle* player = Player()) player->ActivateRecoverCP(To<int>(cp), 0.3f);
}
void BattleChip::Cure() {
  if (PlayerActBattle* player = Player()) player->ActivateRecoverAbnormal();
}
bool BattleChip::MayRecoverHP() const { return ChipFunction::IsFunctionRecoverHP(); }
bool BattleChip::MayRecoverCP() const {
  const PlayerActBattle* player = Player();
  return player && !player->battleParameter.m_AtkParam.m_IsDisableActivateRecoverCP &&
         Global::questPlayer->GetCurrentCP() < Global::questPlayer->GetMaximumCP();
}

bool BattleChip::IsDue() {
  if ((run.IntervalTimer -= Clock::Delta()) > 0) return false;
  run.IntervalTimer = P3 / 50;
  return true;
}

float BattleChip::Count(std::initializer_list<Type> types) const {
  const auto count = [](Type type) {
    int chips = 0;
    const auto element = Converter::TypeToAttribute(type);
    for (const BattleChip& chip : BattleChips::Current()->chips)
      chips += chip && (type == Type::AllElement || (Checker::IsAttribute(type) && chip.Element() == element));
    return chips;
  };
  const Type first = *types.begin();
  int sum = 0;
  if (first == Type::ElementKind || first == Type::WeakPointElement) {
    const PlayerActBattle* player = Player();
    for (auto element : elements) {
      const int chips = count(static_cast<Type>(static_cast<int>(element) + 1));
      if (first == Type::ElementKind)
        sum += chips > 0;
      else if (player && CalcEnemyWeakPoint::IsTargetEnemyWeakPoint(element, player->GetSelfTargetEnemy()))
        sum += chips;
    }
    return static_cast<float>(sum);
  }
  bool isAny = false;
  for (const Type type : types) sum += count(type), isAny |= type != Type::Dummy;
  return isAny ? static_cast<float>(sum) : 1;
}

float BattleChip::Value(Type type) const {
  const PlayerActBattle* player = Player();
  if (Checker::IsAttribute(type)) return Global::questPlayer->Attribute[Converter::TypeToAttribute(type)];
  const int attack = static_cast<int>(type) - static_cast<int>(Type::AttackStrike);
  const int defence = static_cast<int>(type) - static_cast<int>(Type::DefenceStrike);
  if (player && attack >= 0 && attack < 3)
    return player->battleParameter.m_AtkParam.m_Total[static_cast<std::size_t>(attack)];
  if (player && defence >= 0 && defence < 3)
    return player->battleParameter.m_RcvParam.m_Base[static_cast<std::size_t>(defence)];
  return 0;
}
