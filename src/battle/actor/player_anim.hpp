#pragma once
#include <string>

#include "base/unbuilt.hpp"
#include "battle/actor/animation_id.hpp"
#include "definitions/character.hpp"
#include "definitions/weapon_type.hpp"
#include "engine/clip_player.hpp"

// The motion of a character's model. An animation decides what may follow it: a request waits until then, or for ever.
class PlayerAnim {
 public:
  using AnimationID = ActorAnimation::AnimationID;

  enum class Skeleton { HumanType, CastType };
  void ChangeSetting(Skeleton, Definition::Gender, Definition::WeaponType) UNBUILT
  void Prepare(SceneObject& /*figure*/) UNBUILT  // the model is complete: it stands idle
  void Update() UNBUILT

  void RequestAnimation(AnimationID) UNBUILT
  bool IsRequestedAnimation() const UNBUILT_RETURN(false);  // since ResetRequest
  void ResetRequest() UNBUILT
  // At once, whatever plays. False when the weapon has no such clip.
  bool PlayForceAnimation(AnimationID, int /*pattern*/ = 0) UNBUILT_RETURN(false);
  bool PlayForceCustomAnimation(ActorAnimation::CustomAnimationID) UNBUILT_RETURN(false);
  void StartIdle() UNBUILT
  // Photon arts and the like consist of several clips; the weapon says which one is next.
  bool StartPhotonArtsAnimation(AnimationID) UNBUILT_RETURN(false);
  void SetAnimationSwitch_PhotonArts(int) UNBUILT
  bool StartChipSpecialActionAnimation(AnimationID) UNBUILT_RETURN(false);
  void SetAnimationSwitch_ChipSpecialAction(int) UNBUILT
  void StepUpAnimArrayCount() UNBUILT
  void StepUpAnimArrayCount(int, WrapMode) UNBUILT
  bool IsFinishedAnimArray() const UNBUILT_RETURN(true);

  AnimationID GetCurrentAnimID() const UNBUILT_RETURN(AnimationID::Idle);
  std::string GetCurrentAnimName() const UNBUILT_RETURN("");
  bool IsPlaying() const UNBUILT_RETURN(false);  // always true for a clip that repeats
  float GetCurrentAnimTime() const UNBUILT_RETURN(0);
  float GetCurAnimStatNormalizedTime() const UNBUILT_RETURN(1);
  void SetCurAnimStatNormalizedTime(float) UNBUILT
  void SetAnimSpeedRatio(float) UNBUILT  // until the next clip begins
  float GetAnimSpeedRatioOrigin() const UNBUILT_RETURN(1);
  bool CanAvoidCancel(float /*frame*/) const UNBUILT_RETURN(true);
  // An event of a clip that is about to be replaced no longer counts.
  bool IsAnimationEventPermission(const ClipState&) const UNBUILT_RETURN(true);

  // How far the clip has carried the character since the last call.
  void CalcDiffernce(Vec3& /*position*/, Vec3& /*degrees*/) UNBUILT
  float GetMoveSpeed() const UNBUILT_RETURN(0.25f);  // in this frame

  void SetEmptyHand(bool) UNBUILT
  void SetBattleMode(bool) UNBUILT
  bool IsDraw() const UNBUILT_RETURN(true);  // the weapon is in the hand
};
