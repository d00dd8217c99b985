#include "battle/chips/chip_function.hpp"

#include "base/number.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/tower_quest.hpp"
#include "battle/chips/battle_chips.hpp"
#include "battle/chips/chip_operation.hpp"
#include "battle/chips/chip_script.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "definitions/calc.hpp"
#include "enemies/enemy_act.hpp"
#include "enemies/target_collection.hpp"
#include "framework/app/global.hpp"
#include "model/item/chip.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"

using Definition::EnemyRace;
using Definition::FunctionID;
using Definition::Item::ChipSlot;
using Timing = Definition::PutTimingID;
using Type = Definition::FunctionParamTypeID;

namespace {
bool startsChips = true;

void On(std::initializer_list<BattleChips::Moment> moments) {
  if (BattleChips* chips = BattleChips::Current()) chips->On(moments);
}
float Sum(ChipEffect effect) {
  const BattleChips* chips = BattleChips::Current();
  return chips ? chips->Sum(effect) : 0;
}
float Most(ChipEffect effect) {
  const BattleChips* chips = BattleChips::Current();
  return chips ? chips->Most(effect) : 0;
}
BattleChip* At(ChipSlot slot) {
  BattleChips* chips = BattleChips::Current();
  return chips ? chips->At(slot) : nullptr;
}

// The enemies' own names for their races.
EnemyRace ToRace(std::string_view name) {
  constexpr std::array names{"Darker",       "Native",  "Dragon",       "Machine",   "Another",
                             "SpecialVessa", "Chimera", "ReconMachine", "TitanBlack"};
  const auto found = std::find(names.begin(), names.end(), name);
  return found == names.end() ? EnemyRace::None : static_cast<EnemyRace>(found - names.begin());
}

void Multiply(int64_t& damage, double factor) {
  damage = To<int64_t>(std::floor(Calc::ToHalfAdjust(factor, 2) * static_cast<double>(damage)));
}

// The chip of the photon art, technique or special action that an attack belongs to.
const LinkSkills::SpAttack* FindSpAttack(const BattleUtility::AttackerParam& attacker, bool isGhost) {
  const FunctionID function = attacker.m_AttackInfo.FunctionID;
  const bool isSpAttack =
      function == FunctionID::SpecialAction || function == FunctionID::PhotonArts || function == FunctionID::Technic;
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  const BattleChip* chip = isSpAttack && !isGhost && player ? At(player->m_ActiveSpAttackSlot) : nullptr;
  return chip ? &chip->links.spAttack : nullptr;
}
}  // namespace

void ChipOperation::Share::Provide_ActorActionDataMeasurement(
    const Ref<DataMeasurement::ActorActionDataMeasurement>& statistics) {
  BattleChips::statistics = statistics;
}

namespace ChipFunction {

void StartChipControl(BattleManager& manager) { BattleChips::Begin(manager, startsChips); }
void SetBattleAudio(BattleAudioSpeaker& audio) { BattleChips::audio = &audio; }
bool IsInit() { return BattleChips::Current() != nullptr; }
void EnableStartEffect() { startsChips = true; }
void DisableStartEffect() { startsChips = false; }
void UpdateAbilityFunction() {
  if (BattleChips* chips = BattleChips::Current()) chips->Update();
}

void SearchAbilityFunctionHit(Definition::AttackType type, BattleUtility::AttackerParam& attacker) {
  BattleChips* chips = BattleChips::Current();
  if (!chips) return;
  chips->strike.type = type, chips->strike.attacker = &attacker;
  chips->On({{Timing::Hit},
             {Timing::Hit_HP30},
             {Timing::Hit_HPMax},
             {Timing::Hit_Circumference},
             {Timing::Hit_WeakPoint},
             {Timing::BattleStartOrJustAttack, true},
             {Timing::Hit_JustAttack},
             {Timing::Hit_Abnormal},
             {Timing::Hit_Dragon},
             {Timing::Hit_Darker},
             {Timing::Hit_Native},
             {Timing::Hit_Mecha},
             {Timing::Hit_Dimensions},
             {Timing::Hit_SpecialVessa},
             {Timing::NormalHit_JustAttack},
             {Timing::AvoidOrJustAttack, true},
             {Timing::Hit_Chimera},
             {Timing::Hit_ReconMachine},
             {Timing::Hit_TitanBlack}});
  chips->strike.attacker = nullptr;
}
void SearchAbilityFunctionDamageBefore() { On({{Timing::Damage}, {Timing::Damage_HPMax}, {Timing::Damage_Race}}); }
void SearchAbilityFunctionDamageAfter() { On({{Timing::Damage_HP}}); }
void SearchAbilityFunctionPhotonArts() { On({{Timing::PhotonArts}, {Timing::PhotonArtsAndTechnic}}); }
void SearchAbilityFunctionTechnic() { On({{Timing::Technic}, {Timing::PhotonArtsAndTechnic}}); }
void SearchAbilityFunctionMag() { On({{Timing::Mag}}); }
void SearchAbilityFunctionQTESuccess() { On({{Timing::QTE_Success}}); }
void SearchAbilityFunctionQTEFailure() { On({{Timing::QTE_Failure}}); }
void SearchAbilityFunctionDown() { On({{Timing::Down}}); }
void SearchAbilityFunctionDie() { On({{Timing::Die}}); }
void SearchAbilityFunctionDieHP() { On({{Timing::Die_HP}}); }
void SearchAbilityFunctionDefeat() { On({{Timing::Defeat}}); }
void SearchAbilityFunctionBattleEnd() { On({{Timing::BattleEnd}}); }
void SearchAbilityFunctionActive(ChipSlot slot) {
  BattleChips* chips = BattleChips::Current();
  if (!chips) return;
  chips->started = slot;
  chips->On({{Timing::Active}});
  chips->started = ChipSlot::None;
}
void SearchAbilityFunctionAvoid() { On({{Timing::Avoid}, {Timing::AvoidOrJustAttack}}); }

void StartAbilityFunction(ChipSlot slot) {
  if (BattleChip* chip = At(slot)) BattleChips::Current()->Try(*chip);
}
bool IsAbilityFunctionState(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  return !chip || !chip->script->mayStart || chip->script->mayStart(*chip);
}
bool IsAbilityCoolTime(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  return chip && chip->IsCooling();
}
bool IsChipActivated(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  return chip && chip->IsRunning();
}
bool IsActiveChipActivated(ChipSlot slot) { return IsChipActivated(slot) && At(slot)->IsActiveKind(); }
bool IsSupportChip(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  return chip && chip->IsSupportKind();
}
bool IsExclusion(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  return chip && BattleChips::Current()->IsExcluded(*chip);
}

void GetPalletAbilityCostCP(float& cp, ChipSlot slot) {
  if (const BattleChip* chip = At(slot)) cp = static_cast<float>(chip->cost);
}
float GetConsumeCP(ChipSlot) { return std::max(1 - Most(ChipEffect::ReduceCP) - Sum(ChipEffect::ReduceCPToo), 0.01f); }
void GetStoreSkillReduceCP(float& cp) {
  if (const BattleChips* chips = BattleChips::Current()) chips->store.ReduceCP(cp);
}

void ActiveChipRemainTime(ChipSlot slot, float seconds) {
  BattleChip* chip = At(slot);
  if (chip && chip->IsRunning() && chip->run.CurrentTimer != BattleChip::Endless)
    chip->run.CurrentTimer = std::min(chip->run.CurrentTimer, seconds);
}
bool ActiveChipSealed(ChipSlot slot, float seconds, Type type) {
  BattleChip* chip = At(slot);
  if (!chip) return false;
  const bool isSpAttack = chip->data->Static.Function >= FunctionID::SpecialAction;
  if (type == Type::Extra && !isSpAttack) return chip->isSealed;
  if (chip->IsRunning())
    chip->run.CurrentTimer = 0;
  else
    chip->run.CoolTimer += seconds;
  return chip->isSealed = true;
}
void ResetChipSealed(ChipSlot slot) {
  if (BattleChip* chip = At(slot)) chip->isSealed = false;
}
void ResetChipSealedAll() {
  if (BattleChips* chips = BattleChips::Current()) chips->Each([](BattleChip& chip) { chip.isSealed = false; });
}

void SetAttackEnemyRace(const std::string& race) {
  if (BattleChips* chips = BattleChips::Current()) chips->strike.race = ToRace(race);
}
void SetDamageEnemyRace(const std::string& race) {
  if (BattleChips* chips = BattleChips::Current()) chips->suffered.race = ToRace(race);
}
float GetCriticalAdditiveRatio(bool isFriend) { return isFriend ? 0 : Sum(ChipEffect::Critical); }
float GetJustAttackUpRatio(bool isFriend) { return isFriend ? 1 : 1 + Sum(ChipEffect::JustAttack); }
bool IsAlwaysJA() { return Most(ChipEffect::AlwaysJustAttack) > 0; }
float GetBasePowerRatio() { return 1 + Sum(ChipEffect::BasePower); }
float GetMotionSpeedRatio(bool isFriend, bool isCombo) {
  return isFriend || isCombo ? 1 : std::min(1 + Sum(ChipEffect::MotionSpeed), 1.3f);
}

void CalcDamageRatio(BattleUtility::AttackerParam& attacker, int64_t& damage, const std::string&, EnemyActBase* enemy,
                     const BattleUtility::RecieverParam&, bool isGhost) {
  for (int i = 0; i < static_cast<int>(ChipEffect::DamageEnd); ++i) {
    const auto kind = static_cast<ChipEffect>(i);
    const float buff = kind == ChipEffect::Attack ? attacker.m_SuperAttackBuffRatio / 100 : 0;
    Multiply(damage, 1.0 + buff + Sum(kind));
  }
  if (const auto* skills = FindSpAttack(attacker, isGhost)) {
    const auto& player = *Global::questPlayer;
    const float percent =
        Calc::Ratio(static_cast<float>(player.GetCurrentHP()), static_cast<float>(player.GetMaximumHP())) * 100;
    double ratio = 1;
    for (const auto& [threshold, more] : skills->aboveHP)
      if (threshold <= percent) ratio += more;
    Multiply(damage, ratio);
    const auto* body = enemy ? dynamic_cast<const EnemyAct*>(&enemy->GetBody()) : nullptr;
    if (body && body->m_StatusManager.IsActiveState()) Multiply(damage, 1.0 + skills->againstAilment);
  }
  if (isGhost) {
    Multiply(damage, attacker.m_GhostAttackDamageCorrectionRatio);
    Multiply(damage, attacker.m_GhostAttackDamageUpRatio);
  }
}

int64_t CalcAddDamageRate(int64_t damage, BattleUtility::AttackerParam& attacker, const std::string&, bool isGhost) {
  const BattleChips* chips = BattleChips::Current();
  if (!chips) return 0;
  const float more = chips->Sum(ChipEffect::AddDamageUp);
  float ratio = 0;
  const auto add = [&](float one) { ratio += one == 0 ? 0 : one + more; };
  for (const BattleChip& chip : chips->chips) add(chip.Get(ChipEffect::AddDamage));
  if (const auto* skills = FindSpAttack(attacker, isGhost)) add(skills->addDamage);
  add(chips->store.AddDamage());
  return To<int64_t>(std::floor(ratio * static_cast<float>(damage)));
}

void CalcDamageIncreasesRatio(int64_t& damage) {
  if (const float more = Sum(ChipEffect::DamageIncrease); more > 0)
    damage = To<int64_t>(std::floor((1 + more) * static_cast<float>(damage)));
}
void CalcDamageCutRate(int64_t& damage, const BattleUtility::AtkEnemyInfo&) {
  BattleChips* chips = BattleChips::Current();
  if (!chips) return;
  auto left = static_cast<float>(damage);
  const auto cut = [&](float ratio) {
    if (ratio > 0 && ratio < 1) left *= 1 - ratio;
  };
  cut(chips->Most(ChipEffect::DamageCut));
  float byLinks = 0;
  for (const BattleChip& chip : chips->chips) byLinks = std::max(byLinks, chip.links.damageCut);
  if (const BattleChip* guard = chips->At(chips->guarding))
    byLinks = std::max(byLinks, guard->links.spAttack.damageCut);
  cut(byLinks);
  if (auto& units = chips->firstDamageCuts; !units.empty()) {
    left *= std::max(1 - units.front(), 0.0f);
    units.erase(units.begin());
  }
  damage = To<int64_t>(std::floor(left));
}

void SaveDamageInfo(int64_t damage, int, EnemyActBase*) {
  BattleChips* chips = BattleChips::Current();
  if (!chips) return;
  const auto& player = *Global::questPlayer;
  chips->suffered.damage = damage;
  chips->suffered.percentOfHP =
      Calc::Ratio(static_cast<float>(player.GetCurrentHP()), static_cast<float>(player.GetMaximumHP())) * 100;
}

// One of those who may keep the player alive does so: a chip, or else a skill of a child chip.
void NotDie() {
  BattleChips* chips = BattleChips::Current();
  auto& player = *Global::questPlayer;
  if (!chips || player.GetCurrentHP() > 0) return;
  if (auto& avoiders = chips->deathAvoiders; !avoiders.empty()) {
    avoiders.erase(avoiders.begin());
    return player.SetHPLimit(1);
  }
  for (BattleChip& chip : chips->chips) {
    auto& guts = chip.links.guts;
    const auto fit =
        std::find_if(guts.begin(), guts.end(), [&](float percent) { return percent <= chips->suffered.percentOfHP; });
    if (fit == guts.end()) continue;
    guts.erase(fit);
    return player.SetHPLimit(1);
  }
}

int GetShieldHP() {
  const BattleChips* chips = BattleChips::Current();
  return chips ? chips->GetShieldHP() : 0;
}
// Answers whether the shields have taken all of it.
bool SubShield(int64_t& damage, int64_t& battleDamage) {
  BattleChips* chips = BattleChips::Current();
  if (!chips || damage >= 0 || chips->GetShieldHP() == 0) return false;
  const int64_t left = chips->TakeByShields(-damage);
  battleDamage = -left;
  if (left == 0 && chips->GetShieldHP() > 0) return true;
  damage = -left;
  return false;
}

bool IsDownInvalidity() { return Most(ChipEffect::DownInvalidity) > 0; }
bool IsSlopeInvalidity() { return Most(ChipEffect::SlopeInvalidity) > 0; }
float GetAvoidanceRatio() {
  const BattleChips* chips = BattleChips::Current();
  if (!chips) return 0;
  float most = chips->Most(ChipEffect::Avoidance);
  for (const BattleChip& chip : chips->chips) most = std::max(most, chip.links.avoidance);
  return most;
}
void CreateAvoidanceEffect() {
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  static const ParticleEffectManager::ResourceKey key{ParticleEffectManager::Category::Chip, "Avoid"};
  if (ParticleEffectManager* effects = Global::particleEffectManager; effects && player)
    effects->CreateOneShot_Target(key, effects->None, &player->entityAdapter.Transform());
}

void GetRecoveryIntervalCP(float& interval) {
  if (const float speed = Most(ChipEffect::CPRecoverySpeed); speed != 0) interval /= speed;
  if (const BattleChips* chips = BattleChips::Current()) interval /= chips->store.RecoverCP();
}
void GetCPRecoveryUpRatio(int& cp) {
  cp = To<int>(std::max(Most(ChipEffect::CPRecoveryUp), 1.0f) * static_cast<float>(cp));
}
bool IsFunctionRecoverHP() {
  const auto& player = *Global::questPlayer;
  return player.GetCurrentHP() > 0 && player.GetCurrentHP() < player.GetMaximumHP() &&
         !TowerQuest::Has(Definition::BlockSpecialEfefectID::DisableRecoverPlayerHP);
}
void LinkSkillRecover_Avoid() {
  BattleChips* chips = BattleChips::Current();
  if (!chips) return;
  chips->RecoverByLinks({Timing::Avoid});
  chips->RecoverByLinks({Timing::AvoidOrJustAttack});
}

bool IsStoreSkillPreventDamage() {
  BattleChips* chips = BattleChips::Current();
  return chips && chips->store.PreventsDamage();
}
bool IsStoreSkillScoreBoost() {
  const BattleChips* chips = BattleChips::Current();
  return chips && chips->store.IsScoreBoosted();
}
void BuyStoreSkill(int commodityID) {
  BattleChips* chips = BattleChips::Current();
  if (!chips || !Global::quest->SurvivalInformation) return;
  const auto& skills = Global::quest->SurvivalInformation->storeSkillList;
  const auto bought =
      std::find_if(skills.begin(), skills.end(), [&](const auto& skill) { return skill.commodityID == commodityID; });
  if (bought != skills.end()) chips->store.Buy(*bought);
}

void StartPATELinkSkills(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!chip || !player) return;
  BattleChips::Current()->guarding = slot;
  auto& buffs = player->battleParameter.buffs;
  const auto& skills = chip->links.spAttack;
  if (skills.invincibleFrame != 0) buffs.linkSkillInvincible.Start(skills.invincibleFrame);
  if (skills.hyperArmorFrame != 0) buffs.linkSkillHyperArmor.Start(skills.hyperArmorFrame);
}
void EndPATELinkSkills(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!chip || !player) return;
  BattleChips::Current()->guarding = ChipSlot::None;
  auto& buffs = player->battleParameter.buffs;
  int child = 0;
  for (const auto& [type, percent, seconds] : chip->links.spAttack.after) {
    if (type == Type::Attack) buffs.linkSkillBaseAttackUp.Start(slot, child, percent, seconds);
    if (type == Type::Defence) buffs.linkSkillBaseDefenseUp.Start(slot, child, percent, seconds);
    ++child;
  }
}

void SetAbilityParticleEffect(Definition::TergetID target, ChipEffectRegister::Event event) {
  using Definition::TergetID;
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!player || !Global::chipCommonEffect) return;
  const bool isPlayer = target == TergetID::Player, isOne = target == TergetID::Terget;
  const auto effect = ChipEffectRegister::GetEffect(event, isPlayer ? ChipEffectRegister::Target::Player
                                                           : isOne  ? ChipEffectRegister::Target::SingleEnemy
                                                                    : ChipEffectRegister::Target::MultiEnemy);
  const auto show = [&](SceneObject* on) { Global::chipCommonEffect->RegistEffectTarget(effect, on); };
  if (isPlayer) return show(&player->entityAdapter.Transform());
  if (isOne) {
    if (EnemyActBase* enemy = player->GetSelfTargetEnemy()) show(enemy->object);
    return;
  }
  const bool isNear = target == TergetID::PlayerCircumference;
  if (target != TergetID::AllEnemy && !isNear) return;
  TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
    const bool isInReach = !isNear || enemy.GetPlayerDistance(player->entityAdapter.GetRadius()) <= 6;
    if (!enemy.IsParts() && !enemy.IsStealth() && isInReach) show(enemy.object);
  });
}

}  // namespace ChipFunction
