#include "battle/weapons/photon_art.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "battle/actor/entity_player.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "enemies/target_collection.hpp"
#include "framework/app/global.hpp"
#include "state/global_chip.hpp"

namespace {
// "Sword_PA05_Start" is "Start". What belongs to no art keeps its name.
std::string_view ShortName(std::string_view event) {
  const auto art = event.find("_PA"), end = event.find('_', art == event.npos ? event.size() : art + 1);
  return end == event.npos ? event : event.substr(end + 1);
}
ParticleEffectManager::ResourceKey Key(std::string_view effect) {
  return {ParticleEffectManager::Category::PhotonArts, std::string(effect)};
}
}  // namespace

void PhotonArt::Start(PlayerActBattle& by, Definition::SpAttackID id, Definition::Item::ChipSlot slot) {
  actor = &by;
  id_ = id;
  chip = slot;
  OnTune(To<int>(Global::chip->GetPalletAbility(slot).FunctionParam3));
  course_ = Run();
}

void PhotonArt::End() {
  OnEnd();
  actor->battleParameter.m_IsEnableHyperArmor = false;
}

void PhotonArt::Raise(std::string_view event, int number) {
  OnEvent(ShortName(event), number);
  if (!Has(ShortName(event))) raised_.push_back(ShortName(event));
}
bool PhotonArt::Take(std::string_view event) { return std::erase(raised_, event) > 0; }
bool PhotonArt::Has(std::string_view event) const {
  return std::find(raised_.begin(), raised_.end(), event) != raised_.end();
}
bool PhotonArt::IsHitWindowOpen() const { return actor->actionParameter.m_bInAttackFrame; }
int PhotonArt::HitMoment() const { return actor->actionParameter.m_AttackFrameID; }

PlayerHit PhotonArt::MakeHit(ID hit, const BattleUtility::HitForce& force) {
  PlayerHit made{.info = {}, .force = force, .chip = chip, .hasHit = &hasHit_};
  if (made.force.wait < 0) made.force.wait = 3;
  made.info.SetPhotonArtsID(id_);
  made.info.SpecificID = hit;
  return made;
}
void PhotonArt::Hit(ID hit, const Fan& fan, const BattleUtility::HitForce& force) {
  actor->Strike(MakeHit(hit, force), fan);
}
void PhotonArt::Hit(ID hit, Vec3 place, float radius, const BattleUtility::HitForce& force) {
  actor->Strike(MakeHit(hit, force), place, radius);
}
bool PhotonArt::IsAnyoneIn(const Fan& fan) const {
  bool isAnyone = false;
  TargetCollection::Current().EachLiving([&](const EnemyActBase& enemy) {
    isAnyone |= !enemy.IsStealth() && fan.Reaches(actor->entityAdapter.Transform(), enemy);
  });
  return isAnyone;
}
EnemyActBase* PhotonArt::Target() const { return actor->GetSelfTargetEnemy(); }

void PhotonArt::Section(std::size_t clip, bool isRepeated) {
  actor->entityAdapter.Anime().StepUpAnimArrayCount(clip, isRepeated ? WrapMode::Loop : WrapMode::ClampForever);
}
void PhotonArt::Move(Vec3 step) { actor->entityAdapter.movement.currentMoveVector += step; }
void PhotonArt::Jump(float speed) { actor->entityAdapter.Jump(speed); }

void PhotonArt::OneShot(std::string_view effect) const {
  const SceneObject& place = actor->entityAdapter.Transform();
  if (ParticleEffectManager* effects = Global::particleEffectManager)
    effects->CreateOneShot_Direct(Key(effect), effects->None, place.Position(), place.Rotation());
}
Running PhotonArt::Loop(std::string_view effect, ActorPartial::SkeletonNode::ID bone) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  SceneObject* target = actor->entityAdapter.nodes.Nodes[bone];
  return effects && target ? KillAtEnd(effects->CreateLoop_Target(Key(effect), effects->None, target)) : nullptr;
}
