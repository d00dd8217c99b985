/*
 * Carries out what the weapons send off: bursts at a place, projectiles that may burst where they
 * end, rays that tilt towards the target, and salvos of seeking bullets. Effects that last are
 * kept in handles, and clearing or dropping a handle lets go of the effect.
 */
#include "battle/weapons/shots.hpp"

#include "battle/actor/player_act_battle.hpp"
#include "battle/effects/effect_instance.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"

void Burst::Begin() {
  if (!form.effect.empty()) shown = Loop(form.effect, place);
  if (!form.sound.empty()) PlayOnce(form.sound);
}

void Explosion::Begin() {
  // An explosion has no effect in its form, so the base only plays the sound, and the blast is
  // drawn here to the size of the radius.
  Burst::Begin();
  EffectInstance::Request("LauncherBurst", place, radius);
}

void Projectile::OnLaunch(SceneObject* projectile) {
  shown = bullet.empty() ? EffectInstance::Hold("LauncherBurner", projectile, course.radius) : Loop(bullet, projectile);
}
// Keeps the latest enemy struck, for OnEnd to pass on to the burst.
void Projectile::OnHit(EnemyActBase& enemy, Vec3) { struck = &enemy; }
void Projectile::OnEnd(Vec3 end, bool) {
  shown = nullptr;
  if (!burst) return;
  Follow(burst, end, struck);
  // Can only take the just attack away, not grant it: the burst keeps it if it has it and
  // hasSkilledBurst is set.
  burst->isJustAttack &= hasSkilledBurst;
}

void Ray::Show(const PlayerActBattle& by, std::string_view effect) {
  ParticleEffectManager* effects = Global::particleEffectManager;
  if (!effects) return;
  shown = effects->CreateLoop_Target({ParticleEffectManager::Category::PhotonArts, effect}, effects->None,
                                     &by.entityAdapter.MuzzleNode(), {}, {}, {.DisableAttachRotation = true});
  held = KillAtEnd(shown);
}
void Ray::Aim(const PlayerActBattle& by, Vec3 way) const {
  const EnemyActBase* target = by.GetSelfTargetEnemy();
  if (!shown || !target) return;
  // The height difference replaces y, so the slope depends on the horizontal length of way. A way
  // of (0, 0, 10) to a target 2 higher becomes (0, 2, 10).
  way.y = target->GetTargetCursorTransform()->Position().y - shown->object->Position().y;
  shown->object->Rotation(Quat::Look(way));
}

void Salvo::Fire(const Shot& shot, Vec3 from, Quat turned, EnemyActBase* target, std::string_view effect) {
  Volley::Bullet& bullet = volley.Fire(shot, from, turned, target);
  bullet.shown[0] = Loop(effect, bullet.object);
}
void Salvo::Step(float frames) {
  volley.Step(frames / 50);
  // A salvo is made with an endless life, so it has to end itself once the volley is over.
  if (volley.IsOver()) End();
}
