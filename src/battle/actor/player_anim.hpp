#pragma once
#include <map>
#include <span>
#include <string>
#include <string_view>
#include <utility>

#include "battle/actor/animation_id.hpp"
#include "battle/differential_anim_handler.hpp"
#include "definitions/character.hpp"
#include "definitions/resource_database.hpp"
#include "definitions/weapon_type.hpp"
#include "engine/clip_player.hpp"

class PlayerFigure;
struct LanceClip;

// The motion of a character's model. An animation decides what may follow it: a request waits until then, or for ever.
class PlayerAnim {
 public:
  using AnimationID = ActorAnimation::AnimationID;

  void Prepare(PlayerFigure& figure);  // the model is complete: it stands idle
  void Update();

  // It begins with the next update. The one that plays already begins again.
  void RequestAnimation(AnimationID id);
  bool IsRequestedAnimation() const { return isRequested_; }  // since ResetRequest
  void ResetRequest() { isRequested_ = false; }
  // At once, whatever plays. False when the weapon has no such clip.
  bool PlayForceAnimation(AnimationID id);
  void StartIdle() { PlayForceAnimation(AnimationID::Idle); }
  // Photon arts and the like consist of several clips, which follow each other by themselves. False when there is no
  // such clip.
  bool StepUpAnimArrayCount() { return StepUpAnimArrayCount(place_ + 1); }
  bool StepUpAnimArrayCount(std::size_t clip, WrapMode wrapMode = WrapMode::ClampForever);
  bool IsFinishedAnimArray() const { return !IsPlaying() && IsLastClip(); }

  AnimationID GetCurrentAnimID() const { return id_; }
  bool IsPlaying() const;                                                 // always true for a clip that repeats
  float GetCurrentAnimTime() const { return state_ ? state_->time : 0; }  // seconds of the clip
  float GetCurAnimStatNormalizedTime() const { return state_ ? state_->NormalizedTime() : 0; }
  void SetCurAnimStatNormalizedTime(float time) {
    if (state_) state_->NormalizedTime(time);
  }
  // Until the next clip begins: what the clip itself asks for, times what chips add.
  void SetAnimSpeedRatioEdit(float ratio) { clipSpeed_ = speed_ = ratio; }
  float GetAnimSpeedRatioEdit() const { return clipSpeed_; }
  void SetAnimSpeedRatio(float ratio) { speed_ = ratio; }
  bool CanAvoidCancel(float frame) const;  // frames of the designers
  // An event of a clip that is about to be replaced no longer counts.
  bool IsAnimationEventPermission(const ClipState& state) const {
    return next_ == AnimationID::Invalid && state_ == &state;
  }

  // How far the clip has carried the character since the last call.
  void CalcDiffernce(Vec3& position, Vec3& degrees, Quat rotation);
  static float GetMoveSpeed();  // in this frame

  void SetBattleMode(bool isBattle) { isBattle_ = isBattle; }
  void SetGunMode(bool isGun) { isGun_ = isGun; }  // of a weapon that is also a blade
  bool IsGunMode() const { return isGun_; }
  bool HasDrawnClip() const { return state_ && state_->clip.isDrawn; }  // by somebody, and no placeholder
  bool IsDraw() const { return isDraw_; }                               // the weapon is in the hand
  float GetLanceReach(bool isLeft) const;  // how far out a wired lance has its head: from 0 to 1

 private:
  bool Start(WrapMode wrapMode);
  void Continue();
  bool IsLastClip() const;  // none follows by itself

  // What the figure calls a clip. Made once for each.
  struct Motion {
    std::string name, way;
    bool isDraw = false;
  };
  const Motion& CurrentMotion();
  std::map<std::pair<bool, std::string_view>, Motion> motions_;

  Handle<ClipPlayer> player_, weaponPlayer_;  // of a wired lance
  Handle<DifferentialAnimHandler> posture_;
  ResourceDatabase::PlayerMotionSkeleton skeleton_{};
  Definition::Gender gender_{};
  Definition::WeaponType weapon_ = Definition::WeaponType::None;
  bool isArmed_ = false, isBattle_ = false, isGun_ = false, isDraw_ = true;

  AnimationID id_ = AnimationID::Invalid, next_ = AnimationID::Invalid;
  bool isRequested_ = false;
  std::span<const std::string_view> clips_;
  bool areCommon_ = false;
  std::size_t place_ = 0;
  Handle<ClipState> state_, weaponState_;
  const LanceClip* lance_ = nullptr;  // none for other weapons
  float clipSpeed_ = 1, speed_ = 1;
};
