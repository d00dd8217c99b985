/*
 * Decides when the chips of a battle start, and carries out what they do together: shields, blows
 * in return, absorption, bombs and raised figures. Begin makes the one current instance, equips
 * and forbids chips, and then reports the start of the battle through On. On filters the chips
 * with MayStart, starts those without rivals through Try, and lets the rest compete after all its
 * moments. What happens between frames is left in shared state such as dealt, answer and bombs_,
 * which Update works off in a fixed order. The shields are kept with the strongest first, because
 * damage and the gauge both begin at the front.
 */
#include "battle/chips/battle_chips.hpp"

#include "base/change.hpp"
#include "base/number.hpp"
#include "battle/actor/actor.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/tower_quest.hpp"
#include "battle/battle_common_se.hpp"
#include "battle/battle_manager.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/chips/chip_script.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/hud/battle_ui.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "definitions/sp_attack_id.hpp"
#include "enemies/enemy_act.hpp"
#include "engine/clock.hpp"
#include "model/item/chip.hpp"
#include "state/global_chip.hpp"
#include "state/global_quest_player.hpp"
#include "status/chip_utility.hpp"
#include "status/equipment.hpp"
#include "status/link_skill_effect.hpp"

using Definition::EnemyRace;
using Definition::FunctionID;
using Definition::Item::ChipSlot;
using Type = Definition::FunctionParamTypeID;
using Timing = Definition::PutTimingID;
using LinkTiming = Definition::LinkSkillPutTimingID;

namespace {
// The instance that Current() hands out. Begin destroys the one before it, so no pointer to it may
// be kept from one battle to the next.
Handle<BattleChips> current;

PlayerActBattle* Player() { return Actor::ActBattle(Actor::ID::Player); }

// When the link skills of child chips work.
LinkTiming ToLinkTiming(Timing timing) {
  // Written out case by case, so the two enums need not share their numbers. A new timing reaches
  // the link skills only when it gets a line here.
  switch (timing) {
    case Timing::BattleStart: return LinkTiming::BattleStart;
    case Timing::Hit: return LinkTiming::Hit;
    case Timing::Hit_WeakPoint: return LinkTiming::Hit_WeakPoint;
    case Timing::Hit_JustAttack: return LinkTiming::Hit_JustAttack;
    case Timing::Damage: return LinkTiming::Damage;
    case Timing::Damage_HP: return LinkTiming::Damage_HP;
    case Timing::PhotonArts: return LinkTiming::PhotonArts;
    case Timing::Technic: return LinkTiming::Technic;
    case Timing::Down: return LinkTiming::Down;
    case Timing::Defeat: return LinkTiming::Defeat;
    case Timing::BattleEnd: return LinkTiming::BattleEnd;
    case Timing::Avoid: return LinkTiming::Avoid;
    case Timing::PhotonArtsAndTechnic: return LinkTiming::PhotonArtsAndTechnic;
    case Timing::AvoidOrJustAttack: return LinkTiming::AvoidOrJustAttack;
    // Timings without a counterpart, such as Hit_HP30 or BattleStart_Pse, end here. RecoverByLinks
    // passes over Dummy.
    default: return LinkTiming::Dummy;
  }
}

bool IsAiling(Type ailment) {
  // Asks through a ChipCondition, so an ailment means the same here as in the conditions of the
  // chips. Without a player the answer is false.
  const PlayerActBattle* player = Player();
  const ChipCondition when{ChipCondition::On::Ailment, {ailment}};
  return player && when.Fits({.ailment = player->statusAilment.m_AttributeStatus.GetState()});
}

// Half-way to the enemy, and turned towards it.
void ShowAnswer(Vec3 at, std::string_view effect) {
  // Needs a player: it is reached only by way of StrikeBack, which has checked for one.
  const Vec3 player = Player()->entityAdapter.Transform().Position();
  const Quat facing = Quat::Look(at - player, Up);
  // The step back from the enemy is half the distance: at a distance of 6 the effect appears 3 in
  // front of the enemy, on the player's side.
  if (ParticleEffectManager* effects = Global::particleEffectManager)
    effects->CreateOneShot_Direct({ParticleEffectManager::Category::Chip, effect}, effects->None,
                                  at - facing * Forward * (Ground::Distance(at, player) / 2), facing);
  if (BattleCommonSE* sounds = GameSystem::battleCommonSE)
    sounds->NoteOnEnemyDamage(at, BattleUtility::eHitmarkType::eCounter);
}

// What has hit the player comes back.
void Answer(EnemyActBase& enemy, int64_t damage) {
  // Read before the damage is dealt, so that number and effect appear where the enemy was when the
  // blow fell.
  const Vec3 at = enemy.GetTargetCursorTransform()->Position();
  enemy.Damage_Fixed(damage);
  if (BattleChips::statistics) {
    auto& counts = BattleChips::statistics->PlayerActionData;
    counts.CounterDamageSummary += static_cast<uint64_t>(damage);
    counts.AddMaxAttackDamage(static_cast<uint64_t>(damage));
  }
  // Must come after Damage_Fixed, as it asks for the result. A kill by an answer sets off the
  // chips that wait for a defeat like any other.
  if (enemy.IsDeadHP()) {
    ChipFunction::SearchAbilityFunctionDefeat();
    ChipFunction::DefeatRecover();
  }
  if (BattleUI* ui = GameSystem::battleUI)
    ui->RequestDamage({.hitPosition = at,
                       .damageValue = damage,
                       .damageTargetActor = BattleDamage::DamageTargetActor::Enemy,
                       .damageType = BattleDamage::DamageType::PlayerAttack});
  ShowAnswer(at, "CounterAttack");
}

// The older abilities with a shield compare it by the time that it really has left.
bool CountsShieldDown(const BattleChip& chip) {
  const FunctionID function = chip.data->Static.Function;
  // Compares the numbers of the ids, so the result hangs on the order of FunctionID: an id
  // inserted before this limit is counted among the older abilities. The two exceptions lie within
  // the range but go by the time noted in the shield.
  return function <= FunctionID::AttrQuantityPowerUp_Shield_StepDefense &&
         function != FunctionID::AttrDPowerUp_Shield_AbnormalCounter && function != FunctionID::RacePowerUp_Shield;
}

// Chips that raise the same: one group after another.
int FamilyOf(int group) {
  constexpr int shifta = 812, deband = 827;
  // Each family is three groups in a row: 812 to 814 give 812, 827 to 829 give 827. Any other
  // group gives 0, which IsExcluded takes as no family.
  for (int first : {shifta, deband})
    if (group >= first && group < first + 3) return first;
  return 0;
}
}  // namespace

BattleChips* BattleChips::Current() { return current; }

void BattleChips::Play(std::optional<BattleAudioSpeaker::Cue> cue) {
  if (audio && cue) audio->Play(*cue);
}
void BattleChips::PlayRecovery() {
  if (const PlayerActBattle* player = Player()) player->PlayOnce("HealItem");
}
void BattleChips::PlayElement(Type element) {
  // The cue is found by its distance from Fire: Fire itself gives PlayerChipForce1, the element
  // after it the next cue. The cues therefore have to stand in the order of the elements.
  if (ChipUtility::Checker::IsAttribute(element))
    Play(static_cast<BattleAudioSpeaker::Cue>(static_cast<int>(BattleAudioSpeaker::Cue::PlayerChipForce1) +
                                              static_cast<int>(element) - static_cast<int>(Type::Fire)));
}
std::optional<BattleAudioSpeaker::Cue> BattleChips::CueOfRaise(Type figure) {
  // Relies on Attack to AttackTech being consecutive, and likewise Defence to DefenceTech below.
  // AttackAndDefence gets the sound of attack; other figures get no cue, and Play then stays
  // silent.
  if ((figure >= Type::Attack && figure <= Type::AttackTech) || figure == Type::AttackAndDefence)
    return BattleAudioSpeaker::Cue::PlayerChipAttackUp;
  if (figure >= Type::Defence && figure <= Type::DefenceTech) return BattleAudioSpeaker::Cue::PlayerChipDeffenceUp;
  return {};
}
void BattleChips::ShowStrength() {
  ChipFunction::SetAbilityParticleEffect(Definition::TergetID::Player, ChipEffectRegister::Event::UpAttack);
  Play(BattleAudioSpeaker::Cue::PlayerChipAttackUp);
}

void BattleChips::ShowRecovery(ChipEffectRegister::Event event) {
  ChipFunction::SetAbilityParticleEffect(Definition::TergetID::Player, event);
  PlayRecovery();
}

float BattleChips::PercentOfHP() {
  const auto& player = *Global::questPlayer;
  // From 0 to 100, so 250 of 1000 HP give 25. The maximum counts as at least 1, which avoids a
  // division by zero.
  return static_cast<float>(player.GetCurrentHP()) / static_cast<float>(std::max(player.GetMaximumHP(), 1)) * 100;
}
bool BattleChips::IsWeakPoint(Definition::MagicAttribute element) {
  const PlayerActBattle* player = Player();
  return player && CalcEnemyWeakPoint::IsTargetEnemyWeakPoint(element, player->GetSelfTargetEnemy());
}
bool BattleChips::IsMeant(Definition::MagicAttribute element, Type type) {
  // The weak point is asked last and only for its own type, as that needs the player's present
  // target. The answer can thus change with the target.
  return type == Type::AllElement || type == ToType(element) ||
         (type == Type::WeakPointElement && IsWeakPoint(element));
}

void BattleChips::RaisePlayer(Type type, float by, bool isShown) {
  PlayerActBattle* player = Player();
  if (!player) return;
  auto& points = *Global::questPlayer;
  auto& attacker = player->battleParameter.m_AtkParam;
  // HP and CP are not symmetrical: a raise goes through the points of the player, while a loss is
  // taken from the player as spent, by a positive amount. Both return here, as the figures below
  // do not concern them.
  if (type == Type::HP) return by > 0 ? points.AddHPLimit(To<int>(by)) : void(player->TakeHP(-by));
  if (type == Type::CP) return by < 0 ? player->SpendCP(To<int>(-by)) : points.AddCPLimit(To<int>(by));

  const auto raise = [&](std::array<float, 3>& values, Type all) {
    // The id of the whole group comes first and its three members follow. Kind 0 raises all three
    // values, kind 2 only values[1], and a type outside the group none, except AttackAndDefence,
    // which raises everything in both calls.
    const int kind = static_cast<int>(type) - static_cast<int>(all);
    for (int i = 0; i < 3; ++i) {
      auto& value = values[static_cast<std::size_t>(i)];
      // Kept whole, cut towards zero: 10 raised by 2.7 becomes 12.
      if (kind == 0 || kind == i + 1 || type == Type::AttackAndDefence) value = std::trunc(value + by);
    }
  };
  raise(attacker.AdditiveAttack, Type::Attack);
  raise(player->battleParameter.m_RcvParam.m_AdditiveRcv, Type::Defence);

  if (type != Type::AllElement && !ChipUtility::Checker::IsAttribute(type)) return;
  BattleUI* ui = GameSystem::battleUI;
  for (const auto element : ChipUtility::elements) {
    if (!IsMeant(element, type)) continue;
    float& value = points.Attribute[element];
    // Has to come before the addition, since the display is given the old value and the new one.
    if (ui && isShown) ui->EnableAttrEffect(element, value, value + by);
    value += by;
  }
  // Once after the loop, so that it works with all the new values of the elements rather than with
  // some of them.
  points.UpdateResonance(attacker, Actor::Weapon(Actor::ID::Player));
}

void BattleChips::Begin(BattleManager& manager, bool startsChips) {
  if (current) current->Destroy();
  current = manager.object->Add<BattleChips>();
  BattleChips& all = *current;
  // The index becomes the slot, so chips[i] and chip.slot have to stay in step; At and the flags
  // in On depend on it. Equipping comes before Forbid, which reads the data of the chips, and
  // Forbid before On, which must not start forbidden ones.
  for (std::size_t i = 0; i < all.chips.size(); ++i) all.chips[i].Equip(static_cast<ChipSlot>(i));
  all.bombs_.slots.reserve(all.chips.size());
  all.Forbid();
  for (const float ratio : GameCalc::CalcDamageCut())
    if (ratio != 0) all.firstDamageCuts.push_back(ratio);
  // Sorting through reverse iterators puts the largest ratio first. Zeros were left out above, so
  // every entry is a real cut.
  std::sort(all.firstDamageCuts.rbegin(), all.firstDamageCuts.rend());
  GameCalc::LinkSkillEffect linkSkills;
  linkSkills.CalcAllSlotPlayer(true);
  all.weakPointDamage = linkSkills.WeakAttributeDamageUpRatio;
  float attack = 0;
  for (const int more : Global::chip->GetLimitedEffects(Definition::LimitedEffectID::AttackParamUp))
    attack += static_cast<float>(more);
  if (PlayerActBattle* player = Player()) player->battleParameter.m_AtkParam.m_LimitedEffectBase.fill(attack);
  // Everything above is set up even when no chip is to start; the starting abilities and the
  // shield of the child chips are not.
  if (!startsChips) return;
  const auto hp = static_cast<float>(Global::questPlayer->GetMaximumHP());  // before chips raise it
  // All four moments go into one call, so that rival chips waiting for different ones still
  // compete with each other, and only the best starts.
  all.On({{Timing::BattleStart},
          {Timing::BattleStart_Pse},
          {Timing::BattleStart_Cross},
          {Timing::BattleStartOrJustAttack}});
  // Only the largest of these shields counts, they do not add up. Among equal ones the first slot
  // wins.
  const BattleChip& strongest =
      *std::max_element(all.chips.begin(), all.chips.end(),
                        [](const BattleChip& a, const BattleChip& b) { return a.links.shield < b.links.shield; });
  constexpr int ofChildChips = 100;
  if (strongest.links.shield <= 0) return;
  // A share of the HP read before On: 0.1 of 2000 gives 200. It belongs to no slot, so the end of
  // a chip does not remove it, and its gauge number starts at 100 to keep clear of the slot
  // numbers that RemoveShield uses.
  all.shields_.push_back(
      {ChipSlot::None, To<int>(strongest.links.shield * hp), ofChildChips + static_cast<int>(strongest.slot)});
  // On may already have put a shield of a chip there, and the strongest has to be at the front
  // before it is shown.
  std::ranges::sort(all.shields_, std::greater(), &Shield::value);
  all.ShowShield();
}

// Blocks of towers forbid some of them for the whole battle.
void BattleChips::Forbid() {
  using enum Definition::BlockSpecialEfefectID;
  Each([](BattleChip& chip) {
    const FunctionID function = chip.data->Static.Function;
    const auto isResta = [](float technique) {
      return Definition::WithoutCopy(static_cast<Definition::SpAttackID>(To<int>(technique))) ==
             Definition::SpAttackID::TEC_Resta;
    };
    const auto& rules = chip.data->Static;
    // A technique chip heals if either its normal or its boosted technique is Resta. WithoutCopy
    // makes copies of the technique count as well.
    const bool heals =
        function == FunctionID::RecoverHP || function == FunctionID::AutoRecoverHP ||
        (function == FunctionID::Technic && (isResta(rules.FunctionParam1) || isResta(rules.FunctionBoostParam1)));
    // Two rules can forbid a chip: one for its kind, active or support, and one against recovering
    // HP, which only concerns healing chips. The mark makes IsCooling true, so that neither
    // MayStart nor Cause lets the chip through.
    if (!TowerQuest::Has(chip.IsActiveKind() ? DisablePlayerActiveChip : DisablePlayerSupportChip) &&
        !(heals && TowerQuest::Has(DisableRecoverPlayerHP)))
      return;
    chip.isForbidden = true;
    if (BattleUI* ui = GameSystem::battleUI) ui->CreateChipDisabledIcon(chip.slot);
  });
}

BattleChip* BattleChips::At(ChipSlot slot) {
  const auto place = static_cast<std::size_t>(slot);
  // The range is checked before the array is read; a negative slot would have become a huge number
  // and fails too. An empty slot gives null just like one out of range, so callers need a single
  // check.
  return place < chips.size() && chips[place] ? &chips[place] : nullptr;
}

float BattleChips::Most(ChipEffect effect, const ChipCase& at) const {
  // Starting from 0, it never returns less: effects that are all negative count as none.
  float most = 0;
  for (const BattleChip& chip : chips) most = std::max(most, chip.Get(effect, at));
  return most;
}

void BattleChips::FollowMaxima() {
  auto& player = *Global::questPlayer;
  constexpr float most = 0.99f;  // that a chip may take of it: without any, the player would fall
  // Back to 0 before the chips are added up again; otherwise each call would pile their bonuses on
  // top of the last ones.
  player.SetChipBonusMaximumHPLimit(0);
  for (const BattleChip& chip : chips)
    player.AddChipBonusMaximumHPLimit(
        To<int>(std::max(chip.Get(ChipEffect::MaximumHP), -most) * static_cast<float>(player.GetMaximumHP())));
  player.SetHPLimit(player.GetCurrentHP());
  // Amounts in CP rather than shares: the ordinary ones add up, and of the BestMaximumCP ones only
  // the highest joins them.
  player.SetChipBonusMaximumCPLimit(To<int>(Sum(ChipEffect::MaximumCP) + Most(ChipEffect::BestMaximumCP)));
  player.SetCPLimit(player.GetCurrentCP());
}

// Running chips keep others of their group from starting.
bool BattleChips::IsExcluded(const BattleChip& chip) const {
  const int group = chip.data->Dynamic.AbilityGroupID, family = FamilyOf(group);
  return std::any_of(chips.begin(), chips.end(), [&](const BattleChip& other) {
    if (!other || !other.IsRunning()) return false;
    const int its = other.data->Dynamic.AbilityGroupID;
    // Without RepeatForbid a running chip of the same group is enough to keep this one out; with
    // it, they may run side by side. The family is checked in either case, but only against chips
    // with time left on their timer, so 813 waits for a running 814.
    return (!chip.data->Static.RepeatForbid && its == group) ||
           (family != 0 && FamilyOf(its) == family && other.run.CurrentTimer != 0);
  });
}

bool BattleChips::MayStart(const BattleChip& chip, Moment moment) const {
  // Either of the two timings will do. The checks that follow leave chance aside: it is drawn
  // later, by Try or On, so asking here changes nothing.
  const bool isMeant = chip.timings[0] == moment.timing || chip.timings[1] == moment.timing;
  return isMeant && !IsExcluded(chip) && !chip.IsCooling() && !chip.IsRunning() && IsFulfilled(chip, moment);
}

// What the moment asks for besides.
bool BattleChips::IsFulfilled(const BattleChip& chip, Moment moment) const {
  const PlayerActBattle* player = Player();
  const auto& rules = chip.data->Static;
  const bool isJustAttack = strike.attacker && strike.attacker->m_bJustAttack;
  const int hp = Global::questPlayer->GetCurrentHP(), most = Global::questPlayer->GetMaximumHP();
  // Hits by a companion do not count for most of the timings of a hit.
  const bool isOwn = player && !player->config.IsChipCompanion;
  switch (moment.timing) {
    case Timing::Hit:
    case Timing::Hit_Circumference:
    case Timing::Hit_Abnormal: return isOwn;
    case Timing::Hit_HP30: return isOwn && most > 0 && PercentOfHP() <= 30;
    case Timing::Hit_HPMax: return isOwn && hp >= most;
    case Timing::Hit_WeakPoint:
      return isOwn && CalcEnemyWeakPoint::IsTargetEnemyWeakPoint(player->battleParameter.m_AtkParam.m_AttackAttr,
                                                                 player->GetSelfTargetEnemy());
    case Timing::Hit_JustAttack: return isJustAttack;
    case Timing::NormalHit_JustAttack: return isOwn && strike.type == Definition::AttackType::Attack && isJustAttack;
    case Timing::AvoidOrJustAttack:
    case Timing::BattleStartOrJustAttack: return !moment.isStrike || isJustAttack;
    // The threshold comes from the rules of the chip. RecoverByLinks does not ask here for this
    // timing, because link skills have thresholds of their own.
    case Timing::Damage_HP: return most > 0 && PercentOfHP() <= static_cast<float>(rules.PutTimingDamageHp);
    case Timing::Damage_HPMax: return hp >= most;
    // The rules number the races one higher than the enum, so the first race is written as 1.
    case Timing::Damage_Race: return rules.PutTimingDamageVariation == static_cast<int>(suffered.race) + 1;
    // The hit must be deadly, and the HP before it at least P1 percent: with 300 of 1000 HP and P1
    // at 30, a hit of 300 qualifies, while with 290 HP none does.
    case Timing::Die_HP: return most > 0 && hp - suffered.damage < 1 && PercentOfHP() >= chip.P1;
    default: {
      // The remaining timings are either hits on one race, which have to match the race just
      // struck, or ask for nothing more and pass.
      const EnemyRace race = ToRace(TypeOf(moment.timing));
      return race == EnemyRace::None || (isOwn && strike.race == race);
    }
  }
}

void BattleChips::On(std::initializer_list<Moment> moments) {
  using Rivalry = ChipScript::Rivalry;
  std::array<bool, 6> areCandidates{};
  const PlayerActBattle* player = Player();
  for (const Moment moment : moments) {
    for (BattleChip& chip : chips) {
      if (!chip || !MayStart(chip, moment)) continue;
      // One count for each chip that could start at this hit, sent before it tries, so running
      // chips hear of it even if the draw fails. The hit itself is counted once more after the
      // loop.
      if (moment.timing == Timing::Hit) Tell({.of = ChipNews::Of::Count});
      if (chip.script->rivalry == Rivalry::None)
        Try(chip);
      else
        areCandidates[static_cast<std::size_t>(chip.slot)] |= chip.Draws();
    }
    if (moment.timing == Timing::Hit && player && !player->config.IsChipCompanion) Tell({.of = ChipNews::Of::Count});
    // An avoid has to succeed first.
    if (moment.timing != Timing::Avoid && (moment.timing != Timing::AvoidOrJustAttack || moment.isStrike))
      RecoverByLinks({moment});
  }
  // Of damage cuts it takes one that is stronger than all in the slots before it.
  BattleChip* cut = nullptr;
  float most = 0;
  for (BattleChip& chip : chips) {
    const bool isPlain = chip && chip.script->rivalry == Rivalry::DamageCut;
    const bool isCandidate = isPlain && areCandidates[static_cast<std::size_t>(chip.slot)];
    // A candidate is measured by what it would bring, the others by the cut they already have in
    // force. Suppose slot 0 holds a candidate of 20 percent and slot 1 a running ability that cuts
    // 30: the candidate starts all the same, as the stronger one stands behind it, but a third
    // chip of 25 does not.
    const float ratio = isCandidate ? chip.script->strength(chip) / 100 : chip.GetAtMost(ChipEffect::DamageCut);
    if (ratio <= most) continue;
    most = ratio;
    if (isPlain) cut = &chip;
  }
  // A running damage cut may have won the comparison itself. Then nothing starts, and the weaker
  // candidates stay out.
  if (cut && !cut->IsRunning()) cut->Start();
  for (const Rivalry kind : {Rivalry::MaximumCP, Rivalry::Shield}) {
    BattleChip* best = nullptr;
    for (BattleChip& chip : chips) {
      // The flag is tested first, because an empty slot has no script to read; its flag is never
      // set.
      if (!areCandidates[static_cast<std::size_t>(&chip - chips.data())] || chip.script->rivalry != kind) continue;
      // Strength decides, then the longer duration: of two with strength 20, the one of 30 seconds
      // beats the one of 15. In a full tie the earlier slot stays.
      const auto rank = [](const BattleChip& one) { return std::pair(one.script->strength(one), one.seconds); };
      if (!best || rank(chip) > rank(*best)) best = &chip;
    }
    if (best) best->Start();
  }
}

void BattleChips::Try(BattleChip& chip) {
  // The draw comes before mayStart, so the script is asked only about a chip that has won its
  // chance.
  if (chip.IsRunning() || !chip.Draws() || (chip.script->mayStart && !chip.script->mayStart(chip))) return;
  chip.Start();
}

bool BattleChips::Cause(BattleChip& chip) {
  // Another chip sets this one off, so neither timing nor chance is asked, but running, cooling
  // and excluded chips still refuse. Only a chip that has started joins the queue of bombs, and
  // the result tells the caller which it was.
  if (chip.IsRunning() || chip.IsCooling() || IsExcluded(chip) ||
      (chip.script->mayStart && !chip.script->mayStart(chip)))
    return false;
  chip.Start(true);
  bombs_.slots.push_back(chip.slot);
  return true;
}

// One that is ready stays so until it is needed. Chips that avoid death come first.
void BattleChips::PrepareGuts() {
  if (!deathAvoiders.empty()) return;
  for (BattleChip& chip : chips)
    for (auto& [percent, isReady] : chip.links.guts)
      if (percent <= PercentOfHP()) return void(isReady = true);
}

void BattleChips::Tell(const ChipNews& news) {
  for (BattleChip& chip : chips)
    if (chip && chip.IsRunning() && chip.script->heeds && &chip != news.chip) chip.script->heeds(chip, news);
}

void BattleChips::RecoverByLinks(std::initializer_list<Moment> moments) {
  bool hasRecovered = false;
  const auto recover = [&](BattleChip& chip, Moment moment, LinkTiming timing) {
    for (const auto& skill : chip.links.recoveries) {
      // For Damage_HP each skill is held against its own threshold; for the other timings the
      // moment has to suit the chip that carries the skill.
      const bool isMeant = timing == LinkTiming::Damage_HP ? PercentOfHP() <= static_cast<float>(skill.threshold)
                                                           : IsFulfilled(chip, moment);
      if (skill.timing != timing || !isMeant) continue;
      const bool isNeeded = skill.what == Type::HP   ? chip.MayRecoverHP()
                            : skill.what == Type::CP ? chip.MayRecoverCP()
                                                     : IsAiling(skill.what);
      // A chance of 25 succeeds for draws below 0.25. Nothing is drawn when the player does not
      // need the recovery.
      if (!isNeeded || Calc::GetFRandom() >= skill.chance / 100) continue;
      if (skill.what == Type::HP)
        chip.RecoverHP(skill.value);
      else if (skill.what == Type::CP)
        chip.RecoverCP(skill.value);
      else
        chip.Cure();
      hasRecovered = true;
    }
  };
  for (const Moment moment : moments)
    if (const LinkTiming timing = ToLinkTiming(moment.timing); timing != LinkTiming::Dummy)
      for (BattleChip& chip : chips) recover(chip, moment, timing);
  // Effect and sound come once, however many skills have worked.
  if (hasRecovered) ShowRecovery(ChipEffectRegister::Event::UpHeal);
}

void BattleChips::Update() {
  // Bombs go first, then the chips, and only after them what depends on the chips in force:
  // absorption, answers and the aura. A chip that ends in this frame thus no longer takes part.
  ThrowBombs();
  for (BattleChip& chip : chips)
    if (chip) chip.Update();
  Absorb();
  StrikeBack();
  FollowWeakPoints();
  ShowAura();
  // The name waits until the cut-in is over. The exchange empties unnamed first, so it is shown a
  // single time.
  if (const BattleUI* ui = GameSystem::battleUI; ui && unnamed && !ui->IsPlayFriendCutIn())
    std::exchange(unnamed, nullptr)->ShowName(true);
  store.Update(Clock::Delta());
  // Cleared last, so that everything above still finds the hits of this frame.
  if (PlayerActBattle* player = Player()) player->m_bDamage = player->m_bDamageShieldInvalid = false;
}

void BattleChips::ThrowBombs() {
  constexpr float Pause = 0.2f;
  PlayerActBattle* player = Player();
  // Goes on falling below 0 while nothing waits, so the first bomb after a quiet time flies
  // without a pause.
  bombs_.in -= GameSystem::GetGameDeltaSecond();
  while (player && !bombs_.slots.empty() && bombs_.in <= 0) {
    const ChipSlot next = bombs_.slots.front();
    bombs_.slots.erase(bombs_.slots.begin());
    // The slot has already left the queue. A throw that fails sets no pause, and the loop tries
    // the next bomb at once instead of getting stuck.
    if (player->ThrowBomb(next)) bombs_.in = Pause;
  }
}

// Child chips raise the elements against which the target is weak.
void BattleChips::FollowWeakPoints() {
  float value = 0;
  for (const BattleChip& chip : chips) value += chip.links.weakPointElement;
  if (value == 0) return;
  for (const auto element : ChipUtility::elements) {
    const bool isWeak = IsWeakPoint(element);
    // Acts on a change only, so a sum of 5 is added once when the weakness appears and taken back
    // once when it is gone. The sum therefore has to be the same at both times.
    if (ChangeTo(weakPoints_[static_cast<std::size_t>(element)], isWeak))
      RaisePlayer(ToType(element), isWeak ? value : -value, isWeak);
  }
}

// The chip that gives most of what the player has dealt back does so.
void BattleChips::Absorb() {
  // Taken out before any check, so that damage which cannot be absorbed now is dropped and does
  // not heal later.
  const auto hit = std::exchange(dealt, {});
  PlayerActBattle* player = Player();
  if (!player || hit.damage <= 0 || !ChipFunction::IsFunctionRecoverHP()) return;
  const auto counts = [&](Type type) {
    return type == Type::PhotonArts ? hit.type == Definition::AttackType::PhotonArts
           : type == Type::Technic  ? hit.type == Definition::AttackType::Technique
                                    : type != Type::JustAttack || hit.isJustAttack;
  };
  const auto all = static_cast<float>(Global::questPlayer->GetMaximumHP());
  float most = 0;
  for (const BattleChip& chip : chips) {
    const auto& [percent, limit, type] = chip.absorption;
    const float hp = counts(type) ? percent / 100 * static_cast<float>(hit.damage) : 0;
    // Each chip is held to its own limit before they are compared. Of 2000 damage 5 percent are
    // 100, but a limit of 3 percent of 1500 HP leaves 45, and another chip with 60 would win. A
    // limit of 0 stands for all HP.
    most = std::max(most, std::min(hp, limit != 0 ? limit / 100 * all : all));
  }
  if (most <= 0) return;
  player->ActivateAbsorption(To<int>(most));
  ChipFunction::NotifyRecoverHP();
}

// One at a time, as long as a chip strikes back.
void BattleChips::PrepareAnswer(int64_t damage, int enemyIndex) {
  const PlayerActBattle* player = Player();
  EnemyActBase* target = player ? player->GetSelfTargetEnemy() : nullptr;
  const auto strikesBack = [](const BattleChip& chip) {
    return chip.counter.power > 0 || chip.counter.ailment != Type::Dummy;
  };
  // While an answer is waiting, further hits are not noted. Only the enemy that the player is
  // aiming at gets one, and a damage of 0 marks an avoid.
  if (answer.in <= 0 && std::ranges::any_of(chips, strikesBack) && target &&
      target->GetBody().ManagedIndex == enemyIndex)
    answer = {damage, enemyIndex, 0.1f};
}

// A moment after the target has hit the player, or missed.
void BattleChips::StrikeBack() {
  const PlayerActBattle* player = Player();
  if (!CountDown(answer.in, GameSystem::GetGameDeltaSecond()) || !player) return;
  // Emptied before the checks, so an answer that turns out impossible is lost, and the next hit
  // can be noted.
  const auto [damage, enemyIndex, in] = std::exchange(answer, {});
  EnemyActBase* target = player->GetSelfTargetEnemy();
  if (target) target = &target->GetBody();
  const auto& ailing = player->statusAilment;
  // The target may have changed during the wait. The index is compared again, so the answer does
  // not fall on an enemy that did nothing.
  if (!target || target->ManagedIndex != enemyIndex || target->m_bDisableDamage || target->IsStealth() ||
      !player->IsAlive() || ailing.IsFrozen() || ailing.IsStunned())
    return;
  // After a hit the damage goes back before the ailments; after an avoid the ailments come first
  // and the blow last.
  if (damage != 0) StrikeBack(*target, damage);
  const auto* body = dynamic_cast<const EnemyAct*>(target);
  for (const BattleChip& chip : chips) {
    if (chip.counter.ailment == Type::Dummy) continue;
    target->SetAbnormalStatus(ToStatusID(chip.counter.ailment), chip.counter.chance);
    // Each chip tries its ailment in turn until the enemy has one, so that a later chip does not
    // put another in its place.
    if (body && body->m_StatusManager.GetState() != BattleUtility::eAttributeState::eInvalid) break;
  }
  if (damage == 0) StrikeBack(*target, damage);
}

// What has hit the player comes back, or an avoid brings a blow. The strongest of all chips that strike back does so,
// whatever it waits for itself.
void BattleChips::StrikeBack(EnemyActBase& target, int64_t damage) {
  PlayerActBattle* player = Player();
  const bool isAvoid = damage == 0;
  const auto isMeant = [&](const BattleChip& chip) {
    return chip.counter.power > 0 && chip.counter.answersAvoid == isAvoid;
  };
  if (player->battleParameter.m_IsTimeUp || std::ranges::none_of(chips, isMeant)) return;
  const int square = To<int>(static_cast<double>(damage) * static_cast<double>(damage));
  BattleChip* best = nullptr;
  float most = 0;
  for (BattleChip& chip : chips) {
    const int power = To<int>(chip.counter.power), limit = To<int>(chip.counter.limit);
    // For a hit the answer grows with the square of the damage: 100 damage with a power of 50
    // gives 10000 / 50 = 200, and 200 damage gives 800, up to the limit. A power that comes to 0
    // as a whole number is sorted out before the division. For an avoid the power itself is
    // compared.
    const float value = isAvoid      ? chip.counter.power
                        : power != 0 ? static_cast<float>(std::min(square / power, limit))
                                     : 0;
    if (value <= most) continue;
    best = &chip;
    most = value;
  }
  if (!best) return;
  if (target.IsBarrierActive())
    return player->StrikeByChip({.id = Definition::PlayerAttackSpecificID::Chip_Reflection, .chip = best->slot});
  if (!isAvoid) return Answer(target, To<int64_t>(most));
  const Vec3 at = target.GetTargetCursorTransform()->Position();
  // Here most is the power as a factor, and Strike wants percent: 1.5 becomes 150.
  best->Strike(best->counter.kind, 100 * most, best->counter.limit, BattleUtility::eHitmarkType::eCounter);
  const bool isFist = best->data->Static.AbilityEffectId == Definition::AbilityEffectID::MeteorFist;
  ShowAnswer(at, isFist ? "MeteorFist" : "CounterAttack");
}

// One for all chips that are at their best.
void BattleChips::ShowAura() {
  const PlayerActBattle* player = Player();
  const bool isShown = player && player->IsAlive() && Most(ChipEffect::Aura) > 0;
  ParticleEffectManager* effects = Global::particleEffectManager;
  // Holding aura_ also means that the effect is on, so the check below does not create a second
  // one in each frame.
  if (!isShown) aura_ = nullptr;
  if (!isShown || aura_ || !effects) return;
  aura_ = KillAtEnd(effects->CreateLoop_Target({ParticleEffectManager::Category::Chip, "AttackPowerUp"}, effects->None,
                                               &player->entityAdapter.Transform()));
}

// Of equal ones the one that lasts longer, by the time that most of them had left at first.
void BattleChips::PutShield(const Shield& shield) {
  const auto rank = [&](const Shield& one) {
    const BattleChip* chip = At(one.slot);
    return std::pair(one.value, chip && CountsShieldDown(*chip) ? chip->run.CurrentTimer : one.time);
  };
  if (shields_.empty())
    shields_.push_back(shield);
  else if (Shield& first = shields_.front(); rank(shield) > rank(first))
    first = {shield.slot, shield.value, first.gauge, shield.time};
  ShowShield();
}
void BattleChips::RemoveShield(ChipSlot slot) {
  const auto its = std::find_if(shields_.begin(), shields_.end(), [&](const Shield& one) { return one.slot == slot; });
  // The shield may be gone already, used up by hits or replaced by a stronger one. Then nothing is
  // erased, and the rest does no harm.
  if (its != shields_.end()) shields_.erase(its);
  std::ranges::sort(shields_, std::greater(), &Shield::value);  // hits may have changed their order
  if (BattleUI* ui = GameSystem::battleUI) ui->RemoveHPGaugeAnim(static_cast<int>(slot));
  ShowShield();
}

int64_t BattleChips::TakeByShields(int64_t damage) {
  for (Shield& shield : shields_) {
    // The front shield takes what it can and the next one the remainder. With shields of 300 and
    // 100, a hit of 350 empties the first, leaves 50 in the second and returns 0; a hit of 450
    // would return 50 for the player.
    const int taken = To<int>(std::min<int64_t>(damage, shield.value));
    shield.value -= taken;
    damage -= taken;
    // One that still grows goes on to what is left.
    if (BattleUI* ui = GameSystem::battleUI; ui && taken > 0) ui->RemoveHPGaugeAnim(shield.gauge);
  }
  // Only after the loop, as erasing within it would upset the iteration. The next shield then
  // moves to the front and is shown.
  std::erase_if(shields_, [](const Shield& shield) { return shield.value < 1; });
  ShowShield();
  return damage;
}

int BattleChips::GetShieldHP() const {
  int sum = 0;
  // All shields together, whereas the gauge shows only the front one.
  for (const Shield& shield : shields_) sum += shield.value;
  return sum;
}

// A gauge that grows does so little by little.
void BattleChips::ShowShield() const {
  auto& player = *Global::questPlayer;
  const int value = shields_.empty() ? 0 : shields_.front().value;
  BattleUI* ui = GameSystem::battleUI;
  // Only growth is animated. A loss, or no shield at all, is set at once.
  if (ui && player.GetCurrentShieldHP() < value)
    ui->AnimationHPGauge(shields_.front().gauge, value);
  else
    player.SetShieldHPLimit(value);
}
