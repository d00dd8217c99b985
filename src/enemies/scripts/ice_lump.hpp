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
    float size;
    float height = Never;        // below which it hits
    float fling = 3, press = 1;  // of the snow that it raises, in its enemy's size
  };
  Kind kind;
  float turn;             // to the right of straight ahead
  bool isForward = true;  // or over the shoulder

  IceLump(EnemyScript* owner, float firedAt, Kind kind, float turn = 0)
      : Shell(owner, firedAt), kind(kind), turn(turn) {
    row = kind.row;
    looks.RootScale = Vec3{1, 1, 1} * kind.size;
    life = 20;
    endsAtHit = isThrown = endsWithOwner = missesAlone = true;
  }

 private:
  Trajectory::Parabola flight;

  // On the nose of some.
  void OnCarried() override {
    const SceneObject *tip = owner->GetNode("nose2"), *head = owner->GetNode("head");
    if (!tip) return object->Position((head ? head : owner->object)->Position());
    object->Position(tip->Position() - tip->Rotation() * Right * (1.5f * owner->m_fBaseScale));
    object->Rotation(tip->Rotation() * Quat::AngleAxis(90, Up) * Quat::AngleAxis(180, Forward));
  }
  void OnTaken() override {
    const float size = owner->m_fBaseScale;
    Loop(Hold("epf_effect_rock"), EffectInstance::Hold("SnowTracer", object, 0.7f * size));
    Hum(kind.whir);
    if (kind.fling > 0) EffectInstance::Request("FlingUpSnow", Ground::Flat(object->Position()), kind.fling * size);
  }
  void OnFired() override {
    const Vec3 ahead = Normalize(Ground::Flat(owner->object->Rotation() * Forward)), way = Ground::Turned(ahead, turn);
    if (!IsCarried()) {
      object->Position(Ground::Flat(owner->object->Position() + (isForward ? Vec3() : ahead)) +
                       Up * (1.5f * owner->m_fBaseScale));
      object->Rotation(owner->object->Rotation() * Quat::AngleAxis(isForward ? turn : 180 + turn, Up));
      OnTaken();
    }
    shape = Area{Reach(), kind.height};
    flight = isForward ? Trajectory::Parabola{Normalize(way + Up * kind.rise) * kind.speed, kind.gravity}
                       : Trajectory::Parabola{Normalize(Up - way * 0.2f) * (1.5f * kind.speed), 2 * kind.gravity};
  }
  void OnMove() override {
    object->Position(object->Position() + flight.Step(owner->DeltaFrame));
    object->localRotation = object->localRotation * Quat::AngleAxis(15 * owner->DeltaFrame, Right);
    if (object->Position().y <= 0) Lose();
  }
  void OnBurst() override { Play(kind.hit); }
  void OnLost() override {
    OnBurst();
    EffectInstance::Request("PressSnow", Ground::Flat(object->Position()), kind.press * owner->m_fBaseScale);
  }
};
