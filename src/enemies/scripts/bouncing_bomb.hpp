/*
 * Moves a thrown bomb along two equal arcs and then lets it burst. OnFired sets up the arc and
 * OnMove follows it, until the second landing opens the hit for a few frames.
 */
#pragma once
#include "base/change.hpp"
#include "battle/effects/effect_instance.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/trajectory.hpp"

// Machines throw three at once, in a fan. Each bounces once and bursts where it comes down again. Only the burst hits,
// and each may miss by itself.
struct BouncingBomb : Shell {
  float turn;  // to the right
  const char* sound;

  BouncingBomb(EnemyScript* owner, float firedAt, float turn, int row, const char* sound = "")
      : Shell(owner, firedAt), turn(turn), sound(sound) {
    this->row = row;
    life = 20;
    // Nothing can be hit until the burst sets this to 1.
    hitTo = 0;
    missesAlone = true;
  }

 private:
  Trajectory::Parabola flight, start;
  bool hasBounced = false, hasBurst = false;
  float burning = 0;  // frames

  void OnFired() override {
    const float size = owner->m_fBaseScale;
    const Vec3 ahead = Normalize(Ground::Flat(owner->object->Rotation() * Forward));
    object->Position(Ground::Flat(owner->object->Position()) + ahead * (0.5f * size) + Up * (1.5f * size));
    // The copy in start stays untouched, because Step uses up flight and the bounce needs the arc
    // afresh.
    flight = start = {Normalize(Ground::Turned(ahead, turn) + Up * 0.5f) * 0.2f, 0.01f};
    hasBounced = hasBurst = false;
    hitTo = 0;
    Loop("epf_eff_en_rbg_bu_bom01");
  }
  void OnMove() override {
    if (hasBurst) {
      burning -= owner->DeltaFrame;
      if (burning <= 0) Lose();
      return;
    }
    object->Position(object->Position() + flight.Step(owner->DeltaFrame));
    if (!flight.IsFalling() || object->Position().y > 0.1f) return;
    // Back to an exact height, so that the second arc doesn't begin below the ground.
    object->Position(Ground::Flat(object->Position()) + Up * 0.1f);
    flight = start;
    // True at the first landing only, so the second one goes on to the burst.
    if (Once(hasBounced)) return;
    hasBurst = true;
    // The burst can hit for 15 frames, then the shell is gone.
    burning = 15;
    hitTo = 1;
    shape = Area{Reach()};
    EndLoop();
    Play(sound);
    EffectInstance::Request("EN1303_BombBurst", Ground::Flat(object->Position()), 3 * owner->m_fBaseScale);
  }
};
