#pragma once
#include "battle/effects/effect_instance.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/trajectory.hpp"

// A lump of ice that an enemy throws. It trails snow, rolls in the air, and bursts on the ground.
struct IceLump : Shell {
  struct Kind {
    int row;
    float speed, rise, gravity;  // each frame; how steep it rises
    std::string_view whir, hit;  // its sounds
    std::string_view muzzle = {};
    float height = Never;        // below which it hits
    float fling = 3, press = 1;  // of the snow that it raises, in its enemy's size
  };
  Kind kind;
  float turn;             // to the right of straight ahead
  bool isForward = true;  // or over the shoulder

  IceLump(EnemyScript* owner, float firedAt, Kind kind, float turn = 0)
      : Shell(owner, firedAt), kind(kind), turn(turn) {
    row = kind.row;
    life = 20;
    endsAtHit = isThrown = true;
  }

 private:
  Trajectory::Parabola flight;

  void OnFired() override {
    const float size = owner->m_fBaseScale;
    const SceneObject* muzzle = kind.muzzle.empty() ? nullptr : owner->GetNode(kind.muzzle);
    const Vec3 ahead = Ground::Turned(Normalize(Ground::Flat(owner->object->Rotation() * Forward)), turn);
    shape = Area{Reach(), kind.height};
    object->Position(muzzle ? muzzle->Position() : Ground::Flat(owner->object->Position()) + Up * (1.5f * size));
    object->Rotation(owner->object->Rotation());
    flight = isForward ? Trajectory::Parabola{Normalize(ahead + Up * kind.rise) * kind.speed, kind.gravity}
                       : Trajectory::Parabola{Normalize(Up - ahead * 0.2f) * (1.5f * kind.speed), 2 * kind.gravity};
    Loop(Hold("epf_effect_rock"), EffectInstance::Hold("SnowTracer", object, 0.7f * size));
    PlayAlong(kind.whir);
    if (kind.fling > 0) EffectInstance::Request("FlingUpSnow", Ground::Flat(object->Position()), kind.fling * size);
  }
  void OnMove() override {
    object->Position(object->Position() + flight.Step(owner->DeltaFrame));
    object->localRotation = object->localRotation * Quat::AngleAxis(15 * owner->DeltaFrame, Right);
    if (object->Position().y <= 0) Lose();
  }
  void OnBurst() override {
    owner->m_SEBase.Stop(kind.whir);
    Play(kind.hit);
  }
  void OnLost() override {
    OnBurst();
    EffectInstance::Request("PressSnow", Ground::Flat(object->Position()), kind.press * owner->m_fBaseScale);
  }
};
