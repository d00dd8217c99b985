// How enemies hold themselves, and the effects that they show.
#include <algorithm>
#include <cmath>
#include <cstdio>

#include "base/change.hpp"
#include "battle/actor/entity_player.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/ground.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_script.hpp"

// Posture

// As long as nobody has drawn its clips, it leans back before it strikes or fires, and forward when it does. Who is
// thrown over or defeated falls to the side. Only the eye sees it lean: while it acts, its nodes are where they belong.
namespace {
// Poses an enemy's body and shows its effects. ActLate lets Pose derive a lean from the blows and
// shells of the running step, ease lean_ and fallen_ towards their goals and hand both to Tilt,
// then turns the head by headAngle_. Bodies whose clips are drawn skip the tilting. Effects go
// from Show to ShowOn, which follows a node, or to ShowAt, which stays in place, while Loop
// returns a handle that keeps a repeating effect alive. A node that the model lacks is replaced by
// a similar one through ClosestTo.
void Tilt(SceneObject& body, float fallen, float lean, float scale) {
  // The divisors match the extremes of GetLean: a lean of 40 gives the full step ahead, one of -30
  // the full lift.
  const float ahead = std::max(lean / 40, 0.0f), back = std::max(-lean / 30, 0.0f);
  body.localRotation = Quat::AngleAxis(fallen, Forward) * Quat::AngleAxis(lean, Right);
  const Vec3 lying = Vec3{0.8f, 0.25f, 0} * (fallen / 85);  // on the ground, where it stood
  body.localPosition = lying * body.localScale.x + Vec3{0, 0.25f * back, 0.6f * ahead} * scale;
}
}  // namespace
// Takes out the lean but not the fall. lean_ itself stays as it is, so the next Pose goes on from
// there instead of starting upright.
void EnemyScript::Straighten() {
  if (SceneObject* body = GetMeshRoot(); body && !m_AnimBase.IsDrawn()) Tilt(*body, fallen_, 0, m_fBaseScale);
}
void EnemyScript::Pose() {
  SceneObject* body = GetMeshRoot();
  if (!body || m_AnimBase.IsDrawn()) return;
  const bool isStanding = object->Position().y <= 0.1f && !isUpright;
  const float lean = isStanding ? GetLean() : 0;
  const float part = std::min(1.0f, m_fBaseScale / body->localScale.x);  // tall ones would hide the player
  const float wanted = lean > 0 ? lean * part : lean;
  // Degrees per second. Winding up from 0 to -30 takes 0.3 s and so fits into the 0.4 s that
  // GetLean looks ahead; the swing from -30 to 40 takes 0.14 s, and coming back from 40 to 0 about
  // 0.3 s.
  const float speed = wanted > 0 ? 500 : lean_ > 0 ? 133 : 100;
  lean_ += std::clamp(wanted - lean_, -speed * DeltaSecond, speed * DeltaSecond);
  fallen_ = std::clamp(fallen_ + (IsLying() && !isUpright ? 170 : -170) * DeltaSecond, 0.0f, 85.0f);
  Tilt(*body, fallen_, lean_, m_fBaseScale);
}
bool EnemyScript::IsLying() const {
  // The last step of these flows is the one in which it gets up. With three steps it lies during 0
  // and 1 and rises in 2; a flow of a single step never counts as lying.
  const bool isThrownOver =
      flow_ && (flow_ == &Of(Reaction::Down) || flow_ == &Of(Reaction::BlowUp) || flow_ == &Of(Reaction::BlowBack));
  return move_ == &dead || (isThrownOver && step_ + 1 < static_cast<int>(flow_->steps.size()));  // then it gets up
}
float EnemyScript::GetLean() const {
  constexpr float Back = -30, Ahead = 40, Before = 0.4f, Jerk = 0.15f;  // degrees, seconds
  if (!flow_) return 0;
  const float time = ClipTime(), now = m_AnimBase.IsLooping() ? time - std::floor(time) : time;
  if (flow_ == &Of(Reaction::KnockBack)) return m_AnimBase.GetSeconds(now) < 0.2f ? -15 : 0;
  if (flow_ == &Of(Reaction::Stun)) return 25;

  const Step& step = flow_->steps[step_];
  bool isNext = false;
  // A blow under way wins at once, while one that is merely near is remembered in isNext, so that
  // between two close blows it winds up again. In a looping clip the moments are compared with the
  // current round.
  for (const Blow& blow : step.blows) {
    if (now >= blow.from && now < blow.to) return Ahead;
    isNext |= now < blow.from && m_AnimBase.GetSeconds(blow.from - now) <= Before;
  }
  for (const Shell* shell : step.fires) {
    // Shells compare with the unwrapped time, so a looping clip doesn't seem to fire again in each
    // round. The jerk of 20 degrees lasts 0.15 s after the shot.
    const float left = m_AnimBase.GetSeconds(shell->firedAt - time);
    if (left <= 0 && left > -Jerk) return Ahead / 2;
    isNext |= left > 0 && left <= Before;
  }
  // What winds up leads into the blow.
  const std::size_t next = static_cast<std::size_t>(step_) + 1;
  isNext |= step.blows.empty() && step.fires.empty() && next < flow_->steps.size() && !flow_->steps[next].blows.empty();
  return isNext ? Back : 0;
}

// Its head follows the player slowly, not all the way, and not behind its back.
void EnemyScript::ActLate() {
  Pose();
  if (!head_) return;
  constexpr float Step = 0.75f;
  const EntityPlayer* target = MayLook() ? GetTarget() : nullptr;
  const Vec3 way = target ? Ground::Way(head_->Position(), target->object->Position()) : Ahead();
  const float angle = Ground::Turn(Ahead(), way), side = std::abs(angle);
  const float wanted = side > 6 && side < 110 ? std::clamp(angle, -60.0f, 60.0f) : 0;
  // The gap of 2 degrees keeps the head from trembling after a player who hardly moves: with him
  // at 50 it stops near 48, after some 64 frames. It is measured to the unclamped angle, so at 90
  // the head still reaches its limit of 60. While time stands still it holds its angle.
  if (DeltaFrame > 0 && (wanted == 0 || std::abs(angle - headAngle_) > 2))
    headAngle_ += std::clamp(wanted - headAngle_, -Step, Step);
  TurnHead(*head_, headAngle_);
}
// A drawn head gets the angle on top of its clip's pose. Without a clip nothing resets the node,
// so adding would turn it further with each call; there the angle replaces the old one.
void EnemyScript::TurnHead(SceneObject& head, float degrees) const {
  const Quat turn = Quat::AngleAxis(degrees, Up);
  if (m_AnimBase.IsDrawn())  // its clip poses it anew in each frame
    head.Rotation(turn * head.Rotation());
  else
    head.localRotation = turn;
}

// Effects

SceneObject* EnemyScript::Node(std::string_view name) const {
  SceneObject* mesh = GetMeshRoot();
  return mesh ? mesh->FindBelow(name) : nullptr;
}

Vec3 EnemyScript::FromHere(const SceneObject& node) const {
  return object->Rotation().Inverse() * (node.Position() - object->Position());
}
Running EnemyScript::Surround(std::string_view effect, EffectForm form, SceneObject* node) const {
  form.size *= m_fBaseScale;
  form.length *= m_fBaseScale;
  form.offset *= m_fBaseScale;
  return EffectInstance::Hold(effect, node ? node : object, form);
}
void EnemyScript::OnGround(std::string_view effect, std::string_view node, float size, float ahead) const {
  const SceneObject* place = GetNode(node);
  const Vec3 way = Ahead() * (ahead * m_fBaseScale);
  EffectInstance::Request(effect, Ground::Flat((place ? place : object)->Position()) + way, size * m_fBaseScale);
}

namespace {
EffectOption OptionOf(const EnemyScript& enemy, const EnemyScript::Effect& effect) {
  EffectOption option{.DisableAttachRotation = effect.keepsTurn,
                      .EnableLockPositionY = effect.height.has_value(),
                      .LockPositionY = effect.height.value_or(0),
                      .EffectScale = effect.stretch,
                      .DelayTime = effect.delay,
                      .EffectLife = effect.life,
                      .LoopLife = effect.loopSeconds,
                      .StartColor = effect.color,
                      .RootScale = Vec3{1, 1, 1} * effect.size,
                      .PlaceholderScale = effect.placeholderSize};
  if (effect.keepsTurn) option.InitialRotation = enemy.object->Rotation().ToEuler();
  return option;
}
// Bodies that nobody has drawn have few nodes.
const char* ClosestTo(std::string_view node) {
  // The first group that matches decides, so a name with both "eye" and "hand" goes to the head.
  // What fits none, such as AntennaNode, ends at the spine.
  for (auto part : {"head", "face", "jaw", "mouth", "mask", "eye", "nose", "neck"})
    if (node.find(part) != node.npos) return "head";
  for (auto part : {"foot", "leg", "reg"})
    if (node.find(part) != node.npos) return "L_foot_effl";
  for (auto part : {"hand", "gun", "blade", "blede", "hunmmer"})
    if (node.find(part) != node.npos)
      return node.find("L_") != node.npos || node.find("l_") != node.npos ? "L_hand" : "R_hand";
  return "spine";
}
// Each part of a body has a mist of its own.
std::string_view KindOf(std::string_view effect) { return effect.substr(0, effect.find("Mist")); }
}  // namespace
SceneObject* EnemyScript::Place(std::string_view name) const {
  SceneObject* node = Node(name);
  return node ? node : Node(ClosestTo(name));
}
void EnemyScript::Show(const Effect& effect) const {
  Effect there = effect;
  const bool isAhead = !effect.node || *effect.node == Itself;
  // An offset of 5 becomes 3 when the player stands 3 away, and 1 when he is closer than that.
  if (isAhead && !m_AnimBase.IsDrawn())  // its body is smaller, and strikes no farther than the player stands
    there.offset.z = std::min(there.offset.z, std::max(TargetDistance(), 1.0f));
  if (!effect.node) return ShowAt(object->Position(), object->Rotation(), there);
  SceneObject* node = isAhead ? object : Node(*effect.node);
  if (!node) {
    node = Node(ClosestTo(*effect.node));
    // Both were measured from the node that is missing and would point anywhere from its
    // substitute.
    there.offset = there.degrees = {};
  }
  if (node) effect.stays ? ShowAt(node->Position(), node->Rotation(), there) : ShowOn(*node, there);
}
void EnemyScript::ShowOn(SceneObject& place, const Effect& effect) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  if (!effects || effect.name.empty()) return;
  effects->CreateOneShot_Target({ParticleEffectManager::Category::Enemy, effect.name}, EffectLabel, &place,
                                effect.offset, effect.degrees, OptionOf(*this, effect));
}
void EnemyScript::ShowAt(Vec3 place, Quat rotation, const Effect& effect) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  if (!effects || effect.name.empty()) return;
  // The offset is scaled by hand here, since the place is worked out before the effect gets its
  // size. The effect's own angles apply within the given rotation.
  effects->CreateOneShot_Direct({ParticleEffectManager::Category::Enemy, effect.name}, EffectLabel,
                                place + rotation * effect.offset * effect.size, rotation * Quat::Euler(effect.degrees),
                                OptionOf(*this, effect));
}
void EnemyScript::Warn(int form) const {
  // An enemy that uses its own number's clips shows no sign. Form 2 of an enemy 1535 built on 1534
  // asks for "EN1535_02_Sign".
  if (Form != form || EnemyId == number) return;
  char name[24];
  std::snprintf(name, sizeof name, "EN%04u_%02d_Sign", EnemyId, form);
  Show({.name = name});
}

Running EnemyScript::Loop(const Effect& effect) const {
  ParticleEffectManager* effects = Global::particleEffectManager;
  SceneObject* node = !effect.node || *effect.node == Itself ? object : Node(*effect.node);
  const bool isThere = node;
  // Reached only with a named node, because without one the enemy itself was taken above.
  if (!node) node = Node(ClosestTo(*effect.node));
  if (!effects || !node || effect.name.empty()) return nullptr;
  std::erase_if(placeholders_, [](const Placeholder& one) { return one.running.expired(); });
  // Several missing nodes may end at the same substitute. Effects whose names agree up to "Mist"
  // then share one running loop, which lasts until its last holder lets go. Nodes that exist get a
  // loop each.
  if (!isThere)
    for (const Placeholder& one : placeholders_)
      if (one.node == node && one.effect == KindOf(effect.name)) return one.running.lock();
  const Running running = KillAtEnd(effects->CreateLoop_Target(
      {ParticleEffectManager::Category::Enemy, effect.name}, EffectLabel, node, isThere ? effect.offset : Vec3{},
      isThere ? effect.degrees : Vec3{}, OptionOf(*this, effect)));
  // Remembered weakly, or this list would keep the loop alive after its holders have dropped it.
  if (!isThere) placeholders_.push_back({std::string(KindOf(effect.name)), node, running});
  return running;
}

void EnemyScript::ShowWorn(bool isVisible) {
  for (Worn& worn : worn_)
    if (ChangeTo(worn.isOn, isVisible)) worn.running = isVisible ? Loop(worn.effect) : nullptr;
}
void EnemyScript::SetActive(bool isActive) {
  EnemyAct::SetActive(isActive);
  ShowWorn(isActive);
  chip.Show(isActive);
}
