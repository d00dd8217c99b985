/*
 * Takes one equipped chip through its life. Equip gathers its figures, Draws rolls for its start,
 * Start sets the timer and hands over to the chip's script, and Update counts the time until
 * IsOver leads to End. What a running chip changes in the shared player state is noted in raised_,
 * maxima_ and inForce_, so that End can take back this chip's share and leave that of others.
 * Dealings with other chips go through BattleChips::Current(), and most methods need a chip in the
 * slot, as they read data unasked.
 */
#include "battle/chips/battle_chip.hpp"

#include <algorithm>
#include <cmath>

#include "base/change.hpp"
#include "base/number.hpp"
#include "battle/actor/actor.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/tower_quest.hpp"
#include "battle/battle_audio_speaker.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/chips/battle_chips.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/chips/chip_script.hpp"
#include "battle/game_system.hpp"
#include "battle/hud/battle_ui.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act.hpp"
#include "enemies/target_collection.hpp"
#include "engine/clock.hpp"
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

// Only elements have fractions. Any other figure loses them, and would not come back to what it was.
float AsFigure(Type type, float value) {
  return Checker::IsAttribute(type) || type == Type::AllElement ? value : std::trunc(value);
}

void ShowAtBack(const PlayerActBattle& player, std::string_view effect) {
  const auto& body = player.entityAdapter;
  // The effect is placed relative to the body, so the height of its position is taken off that of
  // the spine.
  const float spine = body.Node(ActorPartial::SkeletonNode::Spine).y - body.Transform().Position().y;
  player.Wear(ParticleEffectManager::Category::Chip, effect, {0, spine + 0.1f, -0.6f});
}

// The part that a companion changes of its chip's ability.
void AddCompanion(BattleChip& chip) {
  const auto effect = Global::chip->GetWPCAbilityReleaseEffectParam(chip.slot);
  if (!effect) return;
  const float P1 = effect->FunctionParam1, P2 = effect->FunctionParam2;
  const Type T1 = effect->FunctionParamType1, T2 = effect->FunctionParamType2;
  switch (effect->Function) {
    using enum Definition::WPCAbilityReleaseFunctionID;
    // The probability is a percentage: 95 raised by 10 stays at 100.
    case InvocationProbabilityUp: chip.probability = std::min(chip.probability + P1, 100.0f); break;
    case ConsumeCPDown: chip.cost = std::max(chip.cost - To<int>(P1), 1); break;
    case CoolTimeSupportTypeUp: chip.seconds = std::min(chip.seconds + To<int>(P1), 99); break;
    // Only the types are replaced here. Dummy means that the chip keeps its own.
    case FunctionParam1Overwrite:
    case FunctionParam2Overwrite:
      if (T1 != Type::Dummy) chip.T1 = T1;
      if (T2 != Type::Dummy) chip.T2 = T2;
      break;
    case FunctionParam1Extend:
    case FunctionParam2Extend:
    case FunctionParamBothExtend:
      // Kept apart from P1, P2, T1 and T2, so that the script can tell the companion's part from
      // the chip's own.
      chip.G1 = {T1, P1};
      chip.G2 = {T2, P2};
      chip.G3 = effect->FunctionParam3;
      break;
    case ChangePutTiming: chip.timings[0] = static_cast<PutTimingID>(effect->Trigger); break;
    case GrantAbnormal: chip.ailment = {T1, P2}; break;
    // P2 is the amount. P1 is both the interval and the time left, so the first recovery comes
    // after a whole interval.
    case AutoRecoverParam: chip.links.regenerations.push_back({T1, P2, P1, P1}); break;
    default: break;  // these raise the player's figures, see GearmaidReleaseEffect
  }
}

void AddAwakening(BattleChip& chip) {
  const auto awakening = GameCalc::ChipAwakeningEffect::CalcSingleChip(*chip.data);
  // The lower bound is 1, or the cost itself if that is less: 5 less 8 gives 1, while a chip that
  // costs 0 stays at 0.
  chip.cost = std::max(chip.cost - awakening.CostCPMitigationAmount, std::min(chip.cost, 1));
  chip.probability = std::min(chip.probability + static_cast<float>(awakening.IncreaseActivateProbability), 100.0f);
  // Without an extension the limit of 99 isn't applied either, so a longer time from the data is
  // left as it is.
  if (awakening.TimeExtension != 0) chip.seconds = std::min(chip.seconds + awakening.TimeExtension, 99);
  const auto& types = awakening.FunctionParamTypeAdd1;
  std::copy_n(types.begin(), std::min(types.size(), chip.awakened.size()), chip.awakened.begin());
  const auto& up = awakening.FunctionParamUp;
  chip.P1 += static_cast<float>(up[0]);
  chip.P2 += static_cast<float>(up[1]);
  chip.P3 += static_cast<float>(up[2]);
  // The second entry, as the first one may hold the companion's timing.
  chip.timings[1] = awakening.ChangePutTiming;
}

void AddLinks(BattleChip& chip) {
  const LinkSkills& links = chip.links;
  // The links take off a share, not an amount: 20 percent of a cost of 25 leaves 80 / 100 * 25 =
  // 20. At least 1 remains.
  if (const int percent = std::min(To<int>(links.reduceCP), 99); percent != 0)
    chip.cost = std::max(To<int>(static_cast<float>(100 - percent) / 100 * static_cast<float>(chip.cost)), 1);
  chip.probability = std::min(chip.probability + links.probability, 100.0f);
  if (links.seconds != 0) chip.seconds = std::min(chip.seconds + To<int>(links.seconds), 99);
}
}  // namespace

// The reset doesn't call End, so a running chip has to be ended first, or what it has raised stays
// with the player. For an empty slot data stays null, and the chip is then of neither kind.
void BattleChip::Equip(Slot at) {
  *this = {};
  slot = at;
  data = Global::chip->GetChipBaseData(at);
  if (!data) return;
  children = Global::chip->GetChildChipList(at);
  const auto ability = Global::chip->GetPalletAbility(at);
  P1 = ability.FunctionParam1;
  P2 = ability.FunctionParam2;
  P3 = ability.FunctionParam3;
  T1 = ability.FunctionParamType1;
  T2 = ability.FunctionParamType2;
  cost = data->Static.CostCP;
  probability = data->Static.CostProbability;
  seconds = data->Static.CoolTimeSupportType;
  links = LinkSkills::Of(at);
  // The sequence counts. A cost of 30 that the companion lowers by 5 and the links by 20 percent
  // becomes 20, whereas with the links first it would be 19.
  AddCompanion(*this);
  AddAwakening(*this);
  AddLinks(*this);
  // The chip's own timing is used only if neither the companion nor the awakening has set one.
  if (timings == decltype(timings)()) timings[0] = data->Static.PutTiming;
  script = FindChipScript(data->Static.Function);
  raised_.reserve(16);
  inForce_.reserve(16);
}

bool BattleChip::IsActiveKind() const { return data && Checker::IsActiveChip(data->Dynamic.AbilityType); }
bool BattleChip::IsSupportKind() const { return data && Checker::IsSupportChip(data->Dynamic.AbilityType); }

// Active chips and those with a base probability of 100 need no roll. For the others the total has
// to be greater than the roll: 30 wins against 0 to 29, and 0 never wins.
bool BattleChip::Draws() const {
  if (IsActiveKind() || data->Static.CostProbability == 100) return true;
  const BattleChips& all = *BattleChips::Current();
  const ChipCase at{.chip = data.get()};
  const bool helpsItself =
      data->Static.Function == Definition::FunctionID::WPAttrPowerUp_BossPowerUp_SpParamUp && Children(E()) > 0;
  return probability + (helpsItself ? P3 : 0) + all.Sum(ChipEffect::Probability, at) +
             all.Most(ChipEffect::BestProbability, at) >
         static_cast<float>(Calc::GetIRandom(0, 99));
}

// The timer has to be set before the rest, since Announce shows it and PutShield gives it to the
// shield. The script's strength is asked for after its start and follow, so it can build on what
// they have done.
void BattleChip::Start(bool isCaused) {
  const PlayerActBattle* player = Player();
  BattleChips& all = *BattleChips::Current();
  run = {.Active = true};
  switch (data->Static.EndTiming) {
    // A slide chip also has a time limit. The number noted here lets IsOver notice the next
    // avoidance.
    case EndTimingID::Slide: avoidID_ = player ? player->m_AvoidID : 0; [[fallthrough]];
    case EndTimingID::TimeProgress:
      // Only whole seconds are added: 20 and a sum of 2.7 make 22.
      run.CurrentTimer = static_cast<float>(seconds) + std::trunc(all.Sum(ChipEffect::Seconds, {.chip = data.get()}));
      break;
    case EndTimingID::Damage: run.CurrentTimer = 25; break;
    case EndTimingID::EndOfBattle: run.CurrentTimer = Endless; break;
    default: break;
  }
  Announce(isCaused);
  CountStart();
  all.Tell({.of = ChipNews::Of::Chip, .chip = this});
  // Chosen before the script runs, which may change what the choice depends on, but shown only
  // afterwards.
  const ChipShow show = script->shows ? script->shows(*this) : script->show;
  if (script->start) script->start(*this);
  if (script->follow) script->follow(*this);
  switch (const float strength = script->strength ? script->strength(*this) : 0; script->rivalry) {
    case ChipScript::Rivalry::DamageCut: Up(ChipEffect::DamageCut, strength); break;
    case ChipScript::Rivalry::Shield: PutShield(strength); break;
    case ChipScript::Rivalry::MaximumCP:
      Set(ChipEffect::BestMaximumCP, strength);
      all.FollowMaxima();
      break;
    case ChipScript::Rivalry::None: break;
  }
  if (show != ChipShow::Nothing) Show(show);
  if (player && HasSign()) ShowAtBack(*player, "SpecialVessaSign");
  // The ailment waits for the next Update, which brings it only while the player is alive.
  isAilmentDue_ = ailment.type != Type::Dummy;
}

// A chip started by another one shows its timer and its support effect, but no name, cut-in or
// voice.
void BattleChip::Announce(bool isCaused) const {
  BattleUI* ui = GameSystem::battleUI;
  if (!ui) return;
  if (IsSupportKind()) ui->CreateSupportChipActivateEffect(slot);
  if (run.CurrentTimer != 0) ui->CreateUseChipMovementEffect(slot, To<int>(run.CurrentTimer));
  if (isCaused) return;
  if (ui->IsPlayFriendCutIn()) {  // nobody speaks over the friend's words
    // Noted so that the name can still be shown later.
    if (slot == Slot::SlotFriend) BattleChips::Current()->unnamed = this;
    return;
  }
  // Asked before the cut-in is played. Afterwards this chip's own cut-in could count as showing
  // and keep its name back.
  const bool isShowing = ui->IsPlayGearmaidCutIn();
  if (data->Spec.GearmaidID != 0 && !isShowing) ui->PlayGearmaidCutIn(data->Spec.GearmaidID);
  if (!isShowing) ShowName();
  BattleChips::Play(BattleAudioSpeaker::Cue::PlayerChipOn);
}
void BattleChip::ShowName(bool isLate) const {
  constexpr int started = 101000001, startedByItself = 101000002;
  const PutTimingID timing = data->Static.PutTiming;
  // A name that comes late has no priority, whatever the timing of the chip.
  const bool hasPriority = !isLate && (timing == PutTimingID::Active || timing == PutTimingID::PhotonArts ||
                                       timing == PutTimingID::Technic || timing == PutTimingID::PhotonArtsAndTechnic);
  if (BattleUI* ui = GameSystem::battleUI)
    ui->EnableAbilityInformationText(IsActiveKind() ? started : startedByItself, data->Dynamic.AbilityID, hasPriority);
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
    // The first match decides, so a chip of this kind isn't counted again as support or active.
    // Active chips with other end timings, such as Slide or Damage, notify nothing.
    if (isSpAttack)
      collector->Notify_StartUp_SpAttackChip(isBoosted);
    else if (isSupport)
      collector->Notify_StartUp_SupportChip(isBoosted);
    else if (end == EndTimingID::Instancy)
      collector->Notify_StartUp_ActiveChip_NonCt(isBoosted);
    else if (end == EndTimingID::TimeProgress)
      collector->Notify_StartUp_ActiveChip_Ct(isBoosted);
  }

  // Statistics are optional, so whatever must be counted in any case belongs above this line.
  if (!BattleChips::statistics) return;
  auto& counts = BattleChips::statistics->PlayerActionData;
  ++counts.chipInvokeCount[static_cast<std::size_t>(slot)];
  ++(isSupport ? counts.UseSupportChipCount : counts.UseActiveChipCount);
  counts.UsePATEChipCount += isSpAttack;
  counts.UseBombChipCount += Checker::IsBombChip(*data);
}

void BattleChip::Show(ChipShow show) const {
  using enum ChipEffectRegister::Event;
  using Cue = BattleAudioSpeaker::Cue;
  struct Look {
    ChipEffectRegister::Event event;
    std::optional<Cue> cue;
  };
  const auto raise = BattleChips::CueOfRaise(T1);
  // An element or the attack cue means attack, any other cue means defence. Of the types without a
  // cue, HP means healing and the rest fall under other.
  const ChipEffectRegister::Event byType = Checker::IsAttribute(T1) || raise == Cue::PlayerChipAttackUp ? UpAttack
                                           : raise                                                      ? UpDefence
                                           : T1 == Type::HP                                             ? UpHeal
                                                                                                        : UpOther;
  // The value of show is the index, so the rows have to keep the sequence of ChipShow.
  const Look looks[]{{byType, raise},
                     {UpAttack, Cue::PlayerChipAttackUp},
                     {UpDefence, Cue::PlayerChipDeffenceUp},
                     {UpDefence, Cue::PlayerChipDamageCut},
                     {UpHeal, {}},
                     {UpHeal, Cue::PlayerChipRecoverHP},
                     {UpOther, {}},
                     {UpOther, Cue::PlayerChipCpCut},
                     {UpOther, Cue::PlayerChipWeapon},
                     {UpOther, Cue::PlayerChipAttackUp}};
  const auto& [event, cue] = looks[static_cast<std::size_t>(show)];
  auto& [isCausing, areShown] = BattleChips::Current()->causing;
  // While StartOthers is at work, each event appears once: of two chips that raise attack, the
  // second shows no effect and makes no sound.
  if (isCausing && !Once(areShown[static_cast<std::size_t>(event)])) return;
  ChipFunction::SetAbilityParticleEffect(data->Static.Terget, event);
  if (script->sound) return script->sound(*this);
  // A row without a cue gets the sound of recovery. ByType is the exception and passes on even an
  // empty cue.
  cue || show == ChipShow::ByType ? BattleChips::Play(cue) : BattleChips::PlayRecovery();
}

// The two bomb functions have to be asked for before IsBombChip, which would otherwise rule them
// out. Rival damage cuts and CP maxima have a sign only when they aren't of the support kind.
bool BattleChip::HasSign() const {
  using enum Definition::FunctionID;
  const bool isRival =
      script->rivalry == ChipScript::Rivalry::DamageCut || script->rivalry == ChipScript::Rivalry::MaximumCP;
  if (isRival && IsSupportKind()) return false;
  const auto function = data->Static.Function;
  const auto effect = data->Static.AbilityEffectId;
  if (function == AttrDamageBom_ParamUp || function == AttrDamageBom_DamageParamUp) return true;
  return function != ConstantTimeDamage && !Checker::IsBombChip(*data) &&
         (effect == Definition::AbilityEffectID::Target || effect == Definition::AbilityEffectID::Field);
}

// The companion brings an ailment to all enemies.
void BattleChip::Ail() {
  isAilmentDue_ = false;
  const int id = ToStatusID(ailment.type);  // of the random ones, all get the same
  TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
    // Enemies in stealth and those that aren't an EnemyAct both end up as null here and are passed
    // over.
    auto* body = enemy.IsStealth() ? nullptr : dynamic_cast<EnemyAct*>(&enemy);
    if (body) body->m_StatusManager.CalculationStatus(id, ailment.value);  // who is stunned stays so, as it is no hit
  });
  ChipFunction::ShowDamageOfAll();
}

// Call it once per update, as it also counts the timer down and passes it to the UI.
bool BattleChip::IsOver() {
  const PlayerActBattle* player = Player();
  const EndTimingID end = data->Static.EndTiming;
  // Such a chip doesn't end by itself, and its timer isn't counted.
  if (end == EndTimingID::Dummy) return false;
  if (end == EndTimingID::CpEmpty) return Global::questPlayer->GetCurrentCP() < 1;
  // Checked before counting, so a timer with 0.01 left and a step of 0.02 falls to -0.01 now and
  // is over at the next call.
  bool isOver = run.CurrentTimer <= 0;
  if (!isOver) run.CurrentTimer -= Clock::Delta();
  if (player && end == EndTimingID::Slide) isOver |= player->m_AvoidID != avoidID_;
  if (player && end == EndTimingID::Damage) isOver |= player->m_bDamage;
  if (BattleUI* ui = GameSystem::battleUI)
    ui->SetUseChipMovementEffect(slot, To<int>(std::floor(run.CurrentTimer)), isOver);
  return isOver;
}

void BattleChip::Update() {
  // A sealed chip doesn't cool down; its remaining time stands still.
  if (!isSealed) run.CoolTimer = std::max(run.CoolTimer - GameSystem::GetGameDeltaSecond(), 0.0f);
  // The amount is cleared as it is handed over, so it can't be paid twice.
  if (pendingCP_ > 0 && (pendingIn_ -= GameSystem::GetGameDeltaSecond()) <= 0) RecoverCP(std::exchange(pendingCP_, 0));
  const bool isAlive = Global::questPlayer->GetCurrentHP() > 0;
  // This has to come before End, which drops an ailment that is still due. A chip that ends at its
  // first update thus still brings it.
  if (isAilmentDue_ && isAlive) Ail();
  if (run.Active && IsOver()) End();
  // Active is asked again because End resets run.
  if (run.Active && script->follow) script->follow(*this);
  if (run.Active && script->each) script->each(*this);

  if (!isAlive) return;
  // These don't depend on run.Active, so they go on while the chip is idle. When nothing is
  // missing the interval begins anew: with 2 of 5 left and full HP, it is back at 5.
  for (auto& one : links.regenerations) {
    const bool isMissing = one.what == Type::HP ? MayRecoverHP() : MayRecoverCP();
    const bool isDue = isMissing && (one.left -= Clock::Delta()) <= 0;
    if (isDue) Recover(one.what, one.value);
    if (isDue || !isMissing) one.left = one.interval;
  }
}

// Whatever the chip has brought about is taken back.
void BattleChip::End() {
  // The script goes first, while the entries cleared below can still be read.
  if (script->end) script->end(*this);
  // Paid early rather than lost, and before FollowMaxima adapts the maxima.
  if (pendingCP_ > 0) RecoverCP(std::exchange(pendingCP_, 0));
  isAilmentDue_ = false;
  auto& player = *Global::questPlayer;
  for (const auto element : elements)
    player.SetAttributeMaxValueAdd(
        element, player.AttributeMaxValueAdd[element] - std::exchange(maxima_[static_cast<std::size_t>(element)], 0));
  for (const Param& one : raised_) BattleChips::RaisePlayer(one.type, -one.value, false);
  raised_.clear();
  inForce_.clear();
  infliction = {};
  absorption = {};
  counter = {};
  if (BattleChips* all = BattleChips::Current()) {
    if (std::exchange(hasShield_, false)) all->RemoveShield(slot);
    std::erase_if(all->deathAvoiders, [&](const auto& one) { return one.slot == slot; });
    // This has to follow the clearing of inForce_, or the maxima would still include this chip.
    all->FollowMaxima();
  }
  // This makes the chip inactive, clears its timers and begins the cool time.
  run = {.CoolTimer = static_cast<float>(data->Static.CoolTime)};
}

// One entry exists for each pair of effect and condition, and a new one begins at 0. Use the
// reference at once, since adding another entry may move them all.
float& BattleChip::Entry(ChipEffect effect, const ChipCondition& when) {
  for (Effect& one : inForce_)
    if (one.effect == effect && one.when == when) return one.value;
  return inForce_.emplace_back(Effect{effect, 0, when}).value;
}
// Adds to what is there and keeps it as a fraction: 0.1 and 5 percent make 0.15, and with a most
// of 12 it stops at 0.12. A most of 0 means no limit.
void BattleChip::Add(ChipEffect effect, float percent, float most, const ChipCondition& when) {
  float& value = Entry(effect, when);
  value = Calc::ToHalfAdjust(value + percent / 100, 3);
  if (most != 0) value = std::min(value, most / 100);
}
// Conditions are disregarded, so this is the sum as if all of them were met.
float BattleChip::GetAtMost(ChipEffect effect) const {
  float sum = 0;
  for (const Effect& one : inForce_) sum += one.effect == effect ? one.value : 0;
  return sum;
}

// As with Entry, the reference may become invalid when another type is added.
float& BattleChip::Raised(Type type) {
  const auto known = std::find_if(raised_.begin(), raised_.end(), [&](const Param& one) { return one.type == type; });
  return known == raised_.end() ? raised_.emplace_back(Param{type}).value : known->value;
}
void BattleChip::Raise(Type type, float by) {
  if (type == Type::Dummy || by == 0) return;
  if (type == Type::CPPlus) return RaiseMaximum(type, by);
  if (type == Type::WeakPointElement) {
    // Each element is noted under its own type, so End takes back the right ones even if the
    // target has changed by then.
    for (const auto element : elements)
      if (BattleChips::IsWeakPoint(element)) Raise(ToType(element), by);
    return;
  }
  by = AsFigure(type, by);
  // The player and the note get the same cut figure. If 12.7 were noted where 12 was given, End
  // would take off too much.
  BattleChips::RaisePlayer(type, by, true);
  Raised(type) += by;
}
float BattleChip::RaisedBy(Type type) const {
  const auto known = std::ranges::find(raised_, type, &Param::type);
  return known == raised_.end() ? 0 : known->value;
}
// Sets this chip's whole contribution, not a further step: from 10 to 25 the player gets 15, then
// down to 5 he loses 20. Scripts can therefore call it repeatedly without piling up.
void BattleChip::RaiseTo(Type type, float to) {
  to = AsFigure(type, to);
  float& raised = Raised(type);
  const float by = to - raised;
  raised = to;
  if (by == 0) return;
  // It brings no CP: with them, what follows the CP would grow by itself.
  type == Type::CPPlus ? RaiseMaximum(Type::CP, by, false) : BattleChips::RaisePlayer(type, by, by > 0);
}
// Several may raise the same figure.
void BattleChip::RaiseTo(std::initializer_list<Param> all) {
  const auto sum = [&](auto isMeant) {
    float sum = 0;
    for (const Param& one : all) sum += isMeant(one.type) ? one.value : 0;
    return sum;
  };
  const auto isOfElements = [](Type type) {
    return Checker::IsAttribute(type) || type == Type::AllElement || type == Type::WeakPointElement;
  };
  // Elements that are no longer meant are visited too and get the sum 0, so a former weak point
  // loses its raise when the target changes.
  if (std::ranges::any_of(all, isOfElements, &Param::type))
    for (const auto element : elements)
      RaiseTo(ToType(element), sum([&](Type type) { return BattleChips::IsMeant(element, type); }));
  // Entries of one type are added up before the call. With 10 and 5 of the same type both rounds
  // ask for 15, and the second changes nothing.
  for (const Param& one : all)
    if (one.type != Type::Dummy && !isOfElements(one.type))
      RaiseTo(one.type, sum([&](Type type) { return type == one.type; }));
}

// For HP the figure is a percentage, for CP an amount. With fills, elements also raise the value
// itself and not just its limit.
void BattleChip::RaiseMaximum(Type type, float by, bool fills) {
  BattleChips& all = *BattleChips::Current();
  auto& player = *Global::questPlayer;
  if (type == Type::Dummy || by == 0) return;
  if (type == Type::HP) {
    // Read before FollowMaxima, since the healing is the growth that really came about: from 1000
    // to 1100 it is 100.
    const int before = player.GetMaximumHP();
    Add(ChipEffect::MaximumHP, by);
    all.FollowMaxima();
    const int more = player.GetMaximumHP() - before;
    if (PlayerActBattle* character = Player(); character && more > 0 && MayRecoverHP()) {
      // This is an amount of HP as an int, while RecoverHP and Give pass a fraction as a float.
      character->ActivateRecoverHP(more);
      ChipFunction::NotifyRecoverHP();
    }
  } else if (type == Type::CP || type == Type::CPPlus) {
    Set(ChipEffect::MaximumCP, Get(ChipEffect::MaximumCP) + by);
    all.FollowMaxima();
    if (type == Type::CPPlus) RecoverCP(by);
  } else {
    for (const auto element : elements) {
      if (!BattleChips::IsMeant(element, type)) continue;
      // Noted for End, which subtracts it from the player's total again.
      maxima_[static_cast<std::size_t>(element)] += by;
      player.SetAttributeMaxValueAdd(element, player.AttributeMaxValueAdd[element] + by);
    }
    if (fills) Raise(type, by);
  }
  // Raises without filling and reductions make no sound.
  if (!fills || by < 0) return;
  if (type != Type::HP && type != Type::CP && type != Type::CPPlus) return BattleChips::PlayElement(type);
  BattleChips::PlayRecovery();
}

void BattleChip::PutShield(float percent) {
  hasShield_ = true;
  // The share is of the maximum at this moment: 20 percent of 5000 makes a shield of 1000, and
  // later changes don't alter it.
  const float hp = percent / 100 * static_cast<float>(Global::questPlayer->GetMaximumHP());
  if (BattleChips* all = BattleChips::Current())
    all->PutShield({slot, To<int>(hp), static_cast<int>(slot), run.CurrentTimer});
}
void BattleChip::AvoidDeath(float recovers) {
  // The entry remains until End removes those of this slot.
  if (BattleChips* all = BattleChips::Current()) all->deathAvoiders.push_back({slot, recovers});
}

void BattleChip::Resist(Type type, Type companions) {
  const bool isBoth = type == Type::ResistHitStopAndDown;
  // Types other than the three asked for here have no effect.
  if (type == Type::ResistDown || isBoth) Set(ChipEffect::DownInvalidity);
  if (isBoth) Set(ChipEffect::SlopeInvalidity);
  if (type == Type::ResistAbnormal) ResistAilments({Type::Abnormal});
  if (companions == Type::ResistAbnormal) Set(ChipEffect::StunInvalidity);
}
// Who suffers from one of them is cured at once.
void BattleChip::ResistAilments(std::initializer_list<Type> types) {
  // The list must not be longer than when.types, as the copy doesn't check.
  ChipCondition when{On::Ailment};
  std::copy(types.begin(), types.end(), when.types.begin());
  Set(ChipEffect::AilmentInvalidity, 1, when);
  const PlayerActBattle* player = Player();
  if (!player) return;
  const auto& state = player->statusAilment.m_AttributeStatus;
  // Immunity to everything also cures obstructions and special states that the single state
  // doesn't report.
  const bool isAll = when.Fits({.ailment = BattleUtility::eAttributeState::eAll});
  if (when.Fits({.ailment = state.GetState()}) ||
      (isAll && (state.IsActiveObstructionState() || state.IsActiveSpecialState())))
    Cure();
}

void BattleChip::RecoverHP(float percent, float wait) {
  if (PlayerActBattle* player = Player(); player && percent > 0 && MayRecoverHP()) {
    player->ActivateRecoverHP(percent / 100, wait);
    ChipFunction::NotifyRecoverHP();
  }
}
void BattleChip::Give(Type type, float value) {
  PlayerActBattle* player = Player();
  if (!player || !player->IsAlive()) return;  // nobody gets up by it
  if (type == Type::CP) return player->ActivateRecoverCP(To<int>(value), 0.3f);
  // MayRecoverHP isn't asked here as it is in RecoverHP, so the tower's ban needs its own check.
  // It doesn't concern CP, which has already returned.
  if (TowerQuest::Has(Definition::BlockSpecialEfefectID::DisableRecoverPlayerHP)) return;
  player->ActivateRecoverHP(value / 100);
  ChipFunction::NotifyRecoverHP();
}
void BattleChip::RecoverCP(float cp) {
  if (PlayerActBattle* player = Player(); player && MayRecoverCP()) player->ActivateRecoverCP(To<int>(cp), 0.3f);
}
void BattleChip::RecoverCPSoon(float cp) {
  if (!IsActiveKind()) return RecoverCP(cp);
  // A second call within the wait replaces the amount; it doesn't add to it.
  pendingCP_ = cp;
  pendingIn_ = 0.2f;
}
void BattleChip::Pay(Type type, float value, bool isOfPresent, bool isPastShields) {
  PlayerActBattle* player = Player();
  const auto& points = *Global::questPlayer;
  if (player && type == Type::CP) player->SpendCP(To<int>(value));
  if (!player || type != Type::HP || points.GetCurrentHP() <= 0) return;
  const int all = isOfPresent ? points.GetCurrentHP() : points.GetMaximumHP();
  // Paying never kills: with 300 of 1000 HP, 50 percent of the maximum would be 500, but only 299
  // are taken.
  const float hp = std::min(value / 100 * static_cast<float>(all), static_cast<float>(points.GetCurrentHP() - 1));
  player->LoseHP(hp, isPastShields, 0.5f);
}
void BattleChip::Cure() {
  if (PlayerActBattle* player = Player()) player->ActivateRecoverAbnormal();
}
void BattleChip::Suffer(Type type) {
  PlayerActBattle* player = Player();
  // Only freezing is held off by this buff; other ailments get through.
  if (player && !(type == Type::Freeze && player->battleParameter.buffs.storeSkillInvincible.IsActive()))
    player->statusAilment.m_AttributeStatus.NoDamageCalculationStatus(ToStatusID(type), 0);
}

void BattleChip::Strike(Type kind, float percent, float limit, BattleUtility::eHitmarkType mark, bool isOnAll) {
  if (PlayerActBattle* player = Player())
    player->StrikeByChip({.kind = ChipFunction::ToAttackType(kind),
                          .strength = percent / 100,
                          .limit = To<int64_t>(limit),
                          .mark = mark,
                          .function = data->Static.Function,
                          .chip = slot,
                          .isOnAll = isOnAll});
  if (mark == BattleUtility::eHitmarkType::eDamageBomAll) ChipFunction::ShowDamageOfAll();
}

// The other chips that could be started now start too. What lengthens others also lengthens those just before it.
void BattleChip::StartOthers() {
  BattleChips& all = *BattleChips::Current();
  // A chip started here may call StartOthers itself. Without this check they would go on causing
  // each other.
  if (all.causing.isUnderWay) return;
  all.causing.isUnderWay = true;
  std::vector<BattleChip*> started;
  all.Each([&](BattleChip& other) {
    const bool isMeant = &other != this && other.IsActiveKind() && !Checker::IsPATESPActionChip(*other.data);
    // Cause is reached only for chips that are meant, so the rest aren't started.
    if (!isMeant || !all.Cause(other)) return;
    // Two of them don't: the first chip after it uses one up, and the other one lengthens itself.
    const Definition::FunctionID function = other.data->Static.Function;
    const bool lengthens = function != Definition::FunctionID::TimeExtension &&
                           function != Definition::FunctionID::BStrengthen_BossPowerUp_TimeExtension;
    // The chip itself isn't in the list yet and so doesn't lengthen itself. If A, B and C start in
    // turn, C lengthens A and B, but B only A. Timers that have run out or are endless are left
    // alone.
    for (BattleChip* earlier : started)
      if (float& left = earlier->run.CurrentTimer; lengthens && left > 0 && left != Endless)
        left += std::trunc(other.Get(ChipEffect::Seconds, {.chip = earlier->data.get()}));
    started.push_back(&other);
  });
  if (IsActiveKind()) all.AwaitGesture();
  // Also clears which events were shown, so the next round shows them again.
  all.causing = {};
}

// The step is an index into three names and has to be 0, 1 or 2.
void BattleChip::ShowGrowth(int step, Type figure) {
  if (const PlayerActBattle* player = Player())
    ShowAtBack(*player,
               std::array{"TimeParamUpLv1", "TimeParamUpLv2", "TimeParamUpLv3"}[static_cast<std::size_t>(step)]);
  BattleChips::Play(BattleChips::CueOfRaise(figure));
}

// Each call adds the time passed, so call it once per update and for one interval only. With 100
// frames it is true once the timer reaches 2. What goes beyond that isn't carried over.
bool BattleChip::IsDue(float frames) {
  run.IntervalTimer += Clock::Delta();
  if (run.IntervalTimer < frames / 50) return false;
  run.IntervalTimer = 0;
  return true;
}
