#pragma once
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_anim.hpp"
#include "battle/weapons/photon_art.hpp"

// What an avoid turns some photon arts into: the weapon's own way to avoid, which strikes back.
struct Dodge : PhotonArt {
  using Animation = ActorAnimation::AnimationID;

  explicit Dodge(Animation animation, bool isSafe = false) : animation(animation), isSafe(isSafe) {}

  void Begin() const {
    actor->actionParameter.avoid = {};
    actor->battleParameter.invincible.IsInvincibleState = isSafe;
    actor->entityAdapter.Anime().PlayForceAnimation(animation);
    if (isAvoid) actor->CountAvoid();
  }
  Sequence Run() override {
    Begin();
    co_return;
  }

  Animation animation;
  bool isSafe;          // until it ends
  bool isAvoid = true;  // for chips
};
