/*
 * Runs a photon art from start to end and gives the arts their tools for hits, movement and
 * effects. Start stores who uses it, has it tuned and creates its course. Raise hands the clip's
 * messages to OnEvent at once and keeps them in raised_ until they are taken. Step resumes the
 * course when the message it awaits has come, or when it awaits none, then strikes while the hit
 * window is open and fires if called. The tools work through actor, so Start has to come first.
 */
#include "battle/weapons/photon_art.hpp"

#include <algorithm>

#include "battle/actor/entity_player.hpp"
#include "battle/battle_cam.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/snd_player.hpp"
#include "battle/techniques/attack.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "definitions/global.hpp"
#include "enemies/target_collection.hpp"

namespace {
// "Sword_PA05_Start" is "Start". What belongs to no art keeps its name, and so do sounds: they are named like the rest.
std::string_view ShortName(std::string_view event) {
  if (event.starts_with("SE_")) return event;
  // In "Sword_PA05_Start" the "_PA" is at 5 and the next underscore at 10, so "Start" remains from
  // 11 on. Without "_PA" the search begins at the end and finds nothing. The result is a view into
  // event, not a copy.
  const auto art = event.find("_PA"), end = event.find('_', art == event.npos ? event.size() : art + 1);
  return end == event.npos ? event : event.substr(end + 1);
}
ParticleEffectManager::ResourceKey Key(std::string_view effect) {
  return {ParticleEffectManager::Category::PhotonArts, effect};
}
}  // namespace

void PhotonArt::Start(PlayerActBattle& by, const Definition::AttackInfo& info, Definition::Item::ChipSlot slot) {
  actor = &by;
  info_ = info;
  chip = slot;
  if (ParticleEffectManager* effects = Global::particleEffectManager)
    effectLabel = effects->OrderLabel(ParticleEffectManager::Category::PhotonArts);
  // Tuning comes before Run, so the course starts out with the numbers of the row.
  if (info.IsPhotonArts()) OnTune(by.SettingOf(slot));
  course_ = Run();
}

void PhotonArt::Step() {
  if (holdsCP) HoldCP(5);
  if (awaited_.empty() || Take(awaited_)) {
    // Cleared before the course goes on, because its next Cue sets awaited_ anew. Clearing
    // afterwards would wipe that, and the course would resume without waiting.
    awaited_ = {};
    course_.Step();
  }
  // raised_ holds a name only once, so several calls between two steps make one Fire.
  const bool isCalled = Take("BootTriggerEvent");
  if (IsHitWindowOpen()) Strike(HitMoment());
  if (isCalled) Fire(HitMoment());
}

void PhotonArt::End() {
  // Only one-shots with this label end here. Loops carry no label and end with their Running
  // handles.
  if (ParticleEffectManager* effects = Global::particleEffectManager; effects && !leavesEffects)
    effects->Kill(ParticleEffectManager::Category::PhotonArts, effectLabel, ParticleEffectManager::Control::OneShot);
  for (int effect : drawn_) EffectInstance::Kill(effect);
  // This comes before the guard is reset, so a Guard set in OnEnd does not outlast the art.
  OnEnd();
  Guard(100);
  actor->battleParameter.m_IsEnableHyperArmor = false;
}

// The window of its hits is open or closed: no message.
void PhotonArt::Raise(std::string_view event, int number) {
  // The full name is tested: one like "Partizan_PA11_AttackStart" passes and arrives as
  // "AttackStart", for which a course can wait.
  if (event.starts_with("Attack")) return;
  if (IsSlash(event, number)) ShowSlash(actor->entityAdapter, event, ++slashes_, effectLabel);
  OnEvent(ShortName(event), number);
  // The list keeps views, so the text behind event must last as long as its entry. A message still
  // waiting is not added twice, though OnEvent hears it each time.
  if (!Has(ShortName(event))) raised_.push_back(ShortName(event));
}
bool PhotonArt::Take(std::string_view event) { return std::erase(raised_, event) > 0; }
bool PhotonArt::Has(std::string_view event) const {
  return std::find(raised_.begin(), raised_.end(), event) != raised_.end();
}
bool PhotonArt::IsHitWindowOpen() const { return actor->actionParameter.m_bInAttackFrame; }
int PhotonArt::HitMoment() const { return actor->actionParameter.m_AttackFrameID; }

PlayerHit PhotonArt::MakeHit(ID hit, const BattleUtility::HitForce& force) {
  // info_ is copied, so the ID set below does not stick to the art. hasHit points back into the
  // art, so the hit must not outlive it.
  PlayerHit made{.info = info_,
                 .force = force,
                 .chip = chip,
                 .hasHit = &hasHit_,
                 .startsWithTarget = startsWithTarget,
                 .falloff = falloff,
                 .judgesEach = judgesEach,
                 .from = from};
  // Negative stands for not given and becomes 3, while an explicit 0 stays 0.
  if (made.force.wait < 0) made.force.wait = 3;
  if (made.force.mark == BattleUtility::eHitmarkType::eNone) made.force.mark = BattleUtility::eHitmarkType::eSlash;
  made.info.SpecificID = hit;
  return made;
}
bool PhotonArt::Damages(ID hit, const Fan& fan, const BattleUtility::HitForce& force) {
  return actor->Strike(MakeHit(hit, force), fan);
}
void PhotonArt::Hit(ID hit, const Box& box, const BattleUtility::HitForce& force) {
  actor->Strike(MakeHit(hit, force), box);
}
void PhotonArt::Hit(ID hit, Vec3 place, float radius, const BattleUtility::HitForce& force) {
  actor->Strike(MakeHit(hit, force), place, radius);
}
void PhotonArt::Shoot(ID hit, const BattleUtility::HitForce& force) { actor->Shoot(MakeHit(hit, force)); }
// An enemy is hit once for each attack ID, so a new one lets the same attack reach it again.
void PhotonArt::NextHit() const { actor->battleParameter.attackParameter.IncrementAtkID(); }
BattleUtility::DamageResult PhotonArt::HitOne(EnemyActBase& enemy, ID hit, const BattleUtility::HitForce& force) {
  return actor->Strike(MakeHit(hit, force), enemy);
}
EnemyActBase* PhotonArt::FirstIn(const Fan& fan, bool mustSuffer) const {
  EnemyActBase* first = nullptr;
  TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
    if (enemy.IsStealth() || (mustSuffer && enemy.m_bDisableDamage) || !fan.Reaches(Body(), enemy)) return;
    // The first in the collection's order, not the nearest. The target replaces whoever came
    // before it, and nobody replaces the target.
    if (!first || &enemy == Target()) first = &enemy;
  });
  return first;
}
EnemyActBase* PhotonArt::Target() const { return actor->GetSelfTargetEnemy(); }

void PhotonArt::Launch(const Ref<Attack>& attack, Vec3 place, std::optional<Quat> turn) const {
  // Only info and chip are passed on. What MakeHit adds, such as falloff, does not reach a
  // launched attack: it brings its own.
  attack->info = info_;
  attack->chip = chip;
  actor->Launch(attack, place, turn);
}

void PhotonArt::Section(std::size_t clip, bool isRepeated) {
  actor->entityAdapter.Anime().StepUpAnimArrayCount(clip, isRepeated ? WrapMode::Loop : WrapMode::ClampForever);
}
SceneObject& PhotonArt::Body() const { return actor->entityAdapter.Transform(); }
Vec3 PhotonArt::Ahead(float distance) const { return Body().Position() + actor->entityAdapter.Forward() * distance; }
// Moves in one frame add up, and Halt wipes them as well, so it has to come before them.
void PhotonArt::Move(Vec3 step) { actor->entityAdapter.movement.currentMoveVector += step; }
void PhotonArt::Halt() { actor->entityAdapter.movement.currentMoveVector = {}; }
// With 2.5 left and a step of 1 it moves 1, 1 and 0.5, and the fourth call answers false.
bool PhotonArt::Advance(float& left, float step) {
  if (left <= 0) return false;
  Move(actor->entityAdapter.Forward() * std::min(step, left));
  left -= step;
  return true;
}
bool PhotonArt::Advance(Way& way, float step) {
  const Vec3 here = Body().Position();
  // Takes off what was really covered since the last call. Whoever is held up loses nothing and
  // tries again.
  way.left -= Distance(std::exchange(way.last, here), here);
  if (way.left <= 0) return false;
  Move(actor->entityAdapter.Forward() * std::min(step, way.left));
  // The last step counts as done once it is given: with 0.6 left and a step of 1, the next call
  // ends the way. Otherwise somebody standing there could keep a remainder open forever.
  if (way.left <= step) way.left = 0;
  return true;
}
bool PhotonArt::Approach(float& left, float step) {
  if (left <= 0 || !Target()) return false;
  Vec3 way = Target()->GetCollisionCenter() - Body().Position();
  if (actor->entityAdapter.IsGrounded) way = Ground::Flat(way);
  // left shrinks by the step, whatever the distance to the target, so stopping in front of it is
  // up to the caller, as DashAndRapidFire does with IsAnyoneIn.
  Move(Normalize(way) * std::min(step, left));
  left -= step;
  return true;
}
void PhotonArt::Jump(float speed) { actor->entityAdapter.Jump(speed); }
void PhotonArt::Leap(float speed) {
  Jump(speed);
  actor->entityAdapter.IsEnableGravity = false;
}
bool PhotonArt::Rises(float top) {
  // Leap has switched gravity off, so a course must call this in every step to be slowed down.
  // After Leap(9.80665f) the upward speed is used up in about a second.
  actor->entityAdapter.movement.currentVelocity.y -= Gravity * GameSystem::GetGameDeltaSecond();
  return !actor->entityAdapter.IsGrounded && Body().Position().y < top;
}
void PhotonArt::Carry(Vec3 place) {
  auto& body = actor->entityAdapter;
  body.Jump(0);
  body.IsEnableGravity = false;
  // Assigned, not added: the whole distance goes into one frame and replaces its other moves.
  body.movement.currentMoveVector = place - Body().Position();
}
void PhotonArt::Fall() { actor->entityAdapter.IsEnableGravity = true; }

void PhotonArt::Guard(int percent) const {
  // 25 lets a quarter of the damage through. With the setting off the ratio is left alone, even by
  // End.
  if (actor->config.EnableGuardMagnification)
    actor->battleParameter.m_RcvParam.m_DamageGuardRatio = static_cast<float>(percent) / 100;
}
void PhotonArt::HoldCP(float frames) const { actor->battleParameter.recoveryCP.m_WaitFrameToRecoverPP = frames; }
void PhotonArt::Shake(float power, float frames) const {
  if (BattleCam* camera = GameSystem::battleCam) camera->Shake(Body().Position(), power, frames);
}

void PhotonArt::OneShot(std::string_view effect) const { OneShot(effect, Body().Position()); }
void PhotonArt::OneShot(std::string_view effect, Vec3 place) const { OneShotAt(effect, place, Body().Rotation()); }
void PhotonArt::OneShot(std::string_view effect, Vec3 offset, Vec3 degrees, const EffectOption& option) const {
  const Quat turn = Body().Rotation();
  // Offset and angles turn with the character: {0, 1.5f, 1} is 1.5 up and 1 ahead, whichever way
  // it faces.
  OneShotAt(effect, Body().Position() + turn * offset, turn * Quat::Euler(degrees), option);
}
void PhotonArt::OneShotAt(std::string_view effect, const SceneObject& node) const {
  OneShotAt(effect, node.Position(), node.Rotation());
}
void PhotonArt::OneShotAt(std::string_view effect, Vec3 place, Quat turn, const EffectOption& option) const {
  if (ParticleEffectManager* effects = Global::particleEffectManager)
    effects->CreateOneShot_Direct(Key(effect), effectLabel, place, turn, option);
}
void PhotonArt::OneShot(std::string_view effect, SceneObject& followed, Vec3 offset, Vec3 degrees,
                        const EffectOption& option) const {
  if (ParticleEffectManager* effects = Global::particleEffectManager)
    effects->CreateOneShot_Target(Key(effect), effectLabel, &followed, offset, degrees, option);
}
void PhotonArt::OneShot(std::string_view effect, Node::ID bone) const {
  if (SceneObject* target = actor->entityAdapter.nodes.Nodes[bone]) OneShot(effect, *target);
}
void PhotonArt::KeepPlaying(Running& sound, std::string_view name) const {
  if (!IsHeard(sound)) sound = actor->Play(name);
}
Running PhotonArt::Loop(std::string_view effect, SceneObject* target, Vec3 offset, const EffectOption& option) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  if (!effects || !target) return nullptr;
  // The handle that is returned decides how long the loop lasts, so the caller has to keep it.
  // That is why no label is needed.
  return KillAtEnd(effects->CreateLoop_Target(Key(effect), effects->None, target, offset, {}, option));
}
Running PhotonArt::Loop(std::string_view effect, Node::ID bone) const {
  return Loop(effect, actor->entityAdapter.nodes.Nodes[bone]);
}
Running PhotonArt::Loop(std::string_view effect, Vec3 place, Quat turn) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  return effects ? KillAtEnd(effects->CreateLoop_Direct(Key(effect), effects->None, place, turn)) : nullptr;
}
Running PhotonArt::FadingLoop(std::string_view effect, SceneObject* target, Vec3 offset,
                              const EffectOption& option) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  if (!effects || !target) return nullptr;
  // Differs from Loop only in its handle, which lets the effect fade when it is dropped.
  return FadeAtEnd(effects->CreateLoop_Target(Key(effect), effects->None, target, offset, {}, option));
}
Running PhotonArt::Span(std::string_view effect, Node::ID from, SceneObject* to) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  SceneObject* bone = actor->entityAdapter.nodes.Nodes[from];
  // Both ends must exist, or there is no effect and the handle is empty.
  return effects && bone && to ? KillAtEnd(effects->CreateLoop_Connect(Key(effect), effects->None, bone, to)) : nullptr;
}
