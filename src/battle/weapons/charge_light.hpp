#pragma once
#include <string_view>

#include "base/change.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "definitions/global.hpp"

// The light around a character that draws a bow or clenches a fist. After a while it shines: the strength is there.
class ChargeLight {
 public:
  void Start(const PlayerActBattle& actor, float seconds) {
    gathering_ = Show(actor, "Charge01_Loop");
    left_ = seconds;
  }
  void Step(const PlayerActBattle& actor, float seconds) {
    if (CountDown(left_, seconds)) ready_ = Show(actor, "Charge01_End");
  }
  void Calm() { gathering_ = nullptr; }  // it just shines on
  void End() { *this = {}; }

 private:
  static Running Show(const PlayerActBattle& actor, std::string_view effect) {
    ParticleEffectManager* effects = Global::particleEffectManager;
    SceneObject* middle = actor.entityAdapter.nodes.Nodes[ActorPartial::SkeletonNode::Spine];
    if (!effects || !middle) return nullptr;
    return KillAtEnd(
        effects->CreateLoop_Target({ParticleEffectManager::Category::Action, effect}, effects->None, middle));
  }

  Running gathering_, ready_;
  float left_ = 0;
};
