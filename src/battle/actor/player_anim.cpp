/*
 * Chooses the clips for an animation by weapon, skeleton and gender, and plays them on the body,
 * on a wired lance's own rig and on the posture handler that measures movement. Prepare must come
 * first, as it finds these players. A request waits in next_ until Update finds that it may
 * follow; PlayForceAnimation skips that wait. Both ways end in Start, which plays the clip at
 * place_ in clips_, and Continue moves place_ on when a clip has ended.
 */
#include "battle/actor/player_anim.hpp"

#include "battle/actor/animation_clips.hpp"
#include "battle/game_system.hpp"
#include "battle/weapons/lance_clip.hpp"
#include "character/player_figure.hpp"
#include "definitions/system_error.hpp"
#include "resources/player_animation_naming.hpp"
#include "ui/frame.hpp"
#include "ui/helper.hpp"

using A = ActorAnimation::AnimationID;
using W = Definition::WeaponType;

namespace {
bool IsLooping(A id) {
  switch (id) {
    case A::Idle:
    case A::Move:
    case A::Down_Lp:
    case A::Guard:
    case A::Technique_Lp:
    case A::Item_Lp:
    case A::Technique_Fld_Loop:
    case A::Technique_Tgt_Loop:
    case A::Shock:
    case A::Hold: return true;
    default: return false;
  }
}

// Outside battles everybody without a weapon moves alike.
bool IsOfStance(A id) { return id == A::Idle || id == A::Move || id == A::Damage_Front; }

// Launchers have clips with speeds of their own.
float SpeedOf(W weapon, A id, std::size_t place) {
  if (weapon != W::Launcher) return 1;
  // Only the opening clip is sped up. A loaded launcher enters Attack_1 at place 1 and so plays at
  // normal speed.
  if (id == A::Attack_1) return place == 0 ? 1.8f : 1;
  return id == A::Attack_2 || id == A::Attack_3 ? 1.2f : 1;
}
}  // namespace

void PlayerAnim::Prepare(PlayerFigure& figure) {
  const auto& look = *figure.GetConfiguration();
  skeleton_ = look.IsCastStructure ? ResourceDatabase::PlayerMotionSkeleton::CastType : look.MotionSkeleton;
  gender_ = look.FakeGender();
  weapon_ = look.WeaponType;
  isArmed_ = figure.Part(PlayerFigure::Weapon);
  player_ = figure.SkinningAnimation();
  const SceneObject* rig = weapon_ == W::WiredLance ? figure.Part(PlayerFigure::WeaponBase) : nullptr;
  weaponPlayer_ = rig ? rig->GetBelow<ClipPlayer>() : nullptr;
  ClipPlayer* posture = figure.TransformationAnimation();
  posture_ = posture ? posture->object->GetOrAdd<DifferentialAnimHandler>() : nullptr;
  id_ = next_ = A::Invalid;
  isGun_ = false;
  // The keys hold neither skeleton nor gender, so names made for an earlier figure would otherwise
  // be found again.
  motions_.clear();
  StartIdle();
}

void PlayerAnim::RequestAnimation(A id) {
  isRequested_ = true;
  // Asking for the animation that already plays also withdraws a different one that was waiting.
  next_ = id == id_ ? A::Invalid : id;
  if (id != id_ || !state_ || state_->wrapMode == WrapMode::Loop) return;
  // Only the current clip is rewound; place_ stays, so a series does not return to its first clip.
  // Rig and posture go back too, to stay in step with the body.
  state_->time = 0;
  if (weaponState_) weaponState_->time = 0;
  if (posture_) posture_->ResetFrame();
}

void PlayerAnim::Update() {
  if (ActorAnimation::MayFollow(id_, next_)) PlayForceAnimation(next_);
  Continue();
  // Set anew with each update, so a pause or a change of game speed also reaches a clip that is
  // already running.
  const float speed = GameSystem::IsPaused(GameSystem::Pause::PLAYER) ? 0 : speed_ * GameSystem::GetGameSpeed();
  for (ClipState* state : {state_.Get(), weaponState_.Get()})
    if (state) state->speed = speed;
}

// What follows by itself.
void PlayerAnim::Continue() {
  if (IsPlaying()) return;
  if (id_ == A::Down_St) {
    PlayForceAnimation(A::Down_Lp);
  } else if (id_ == A::Guard_Just || id_ == A::Guard_Imp) {
    PlayForceAnimation(A::Guard);
  } else if (!IsLastClip() && (weapon_ != W::BulletBow || ActorAnimation::IsPhotonArts(id_))) {
    StepUpAnimArrayCount();  // a bow waits for its string
  }
}

// Some arts begin with a throw. The others of their clips are for what it has caught.
bool PlayerAnim::IsLastClip() const {
  const bool isThrow = weapon_ == W::WiredLance && place_ == 0 && (id_ == A::PhotonArts5 || id_ == A::PhotonArts6);
  // Adding to place_ instead of subtracting from the size keeps this right for an empty list,
  // which counts as being at its end.
  return isThrow || place_ + 1 >= clips_.size();
}

bool PlayerAnim::PlayForceAnimation(A id) {
  const bool isUnarmed = !isBattle_ && !isArmed_ && IsOfStance(id);
  // The search goes from gun clips to those of the weapon and then to the common ones. An unarmed
  // character outside battle starts with an empty list and so gets the common stance.
  auto clips = isUnarmed ? std::span<const std::string_view>() : ActorAnimation::FindClips(weapon_, id, isGun_);
  if (clips.empty() && isGun_) clips = ActorAnimation::FindClips(weapon_, id);
  // A loaded launcher goes on shooting.
  const bool isLoaded = id_ == A::Attack_3 || (ActorAnimation::IsPhotonArts(id_) && id_ != A::PhotonArts9C);
  // Has to be worked out before id_ is overwritten below, as it depends on what was playing until
  // now.
  const std::size_t first = weapon_ == W::Launcher && id == A::Attack_1 && isLoaded ? 1 : 0;
  const bool areCommon = clips.empty();
  if (areCommon) clips = ActorAnimation::FindClips(W::None, id);
  if (clips.empty()) {  // the character does without it
    SystemError::IsCheck(false, SystemErrorCode::CODE_0551, "no clip for this weapon", true);
    // The request is given up, but id_ and the running clip stay as they are.
    next_ = A::Invalid;
    return false;
  }
  id_ = id;
  next_ = A::Invalid;
  clips_ = clips;
  areCommon_ = areCommon;
  place_ = first;
  return Start(IsLooping(id) ? WrapMode::Loop : WrapMode::ClampForever);
}

bool PlayerAnim::StepUpAnimArrayCount(std::size_t clip, WrapMode wrapMode) {
  if (clip >= clips_.size()) return false;
  place_ = clip;
  // Stepping on drops a waiting request, just as a forced animation does.
  next_ = A::Invalid;
  return Start(wrapMode);
}

const PlayerAnim::Motion& PlayerAnim::CurrentMotion() {
  const std::string_view clip = clips_[place_];
  // The flag belongs to the key because the same clip gets a different name when it is common. The
  // key only views the text, so the clip tables must outlive the map.
  const auto [entry, isNew] = motions_.try_emplace({areCommon_, clip});
  Motion& motion = entry->second;
  if (!isNew) return motion;
  motion.name = areCommon_ ? PlayerAnimationNaming::GetDefaultAnimationName(skeleton_, gender_, clip)
                           : PlayerAnimationNaming::GetAnimationName(skeleton_, gender_, clip);
  motion.way = PlayerAnimationNaming::ConvertDifferentialAnimationName(motion.name);
  motion.isDraw = PlayerAnimationNaming::IsDrawWeapon(motion.name);
  return motion;
}

// A clip that nobody has drawn stands for a moment without motion.
bool PlayerAnim::Start(WrapMode wrapMode) {
  // Cleared first, so that without a player no state of the former clip is left to be read.
  state_ = nullptr;
  if (!player_) return false;
  const Motion& motion = CurrentMotion();
  player_->Add(motion.name);
  state_ = Helper::InterpolateAnimation(*player_, motion.name, 5, wrapMode);
  lance_ = weapon_ == W::WiredLance ? &LanceClip::Of(motion.name) : nullptr;
  if (weaponPlayer_) {
    // weaponPlayer_ is set only for a wired lance, the same case in which lance_ was just filled.
    const std::string clip(lance_->name);
    weaponPlayer_->Add(clip);
    weaponState_ = Helper::InterpolateAnimation(*weaponPlayer_, clip, 5, wrapMode);
  }
  // Resets both ratios, so what chips added to the last clip does not carry over.
  SetAnimSpeedRatioEdit(SpeedOf(weapon_, id_, place_));
  if (posture_) {
    posture_->Get<ClipPlayer>()->Add(motion.way);
    posture_->UpdateAnim(motion.way, wrapMode);
  }
  isDraw_ = motion.isDraw;
  return true;
}

float PlayerAnim::GetLanceReach(bool isLeft) const {
  return lance_ && state_ ? lance_->Reach(isLeft, state_->time) : 0;
}

bool PlayerAnim::CanAvoidCancel(float frame) const {
  return state_ && Frame::AnimationKeyFrameToSecond(frame) <= state_->time;
}

bool PlayerAnim::IsPlaying() const { return Helper::IsAnimationPlaying(state_); }

void PlayerAnim::CalcDiffernce(Vec3& position, Vec3& degrees, Quat rotation) {
  // Zeroed before the test, so a caller gets no movement when there is no clip or no posture.
  position = degrees = {};
  if (!state_ || !posture_) return;
  posture_->Sample(state_->NormalizedTime());
  posture_->Calculate(position, degrees, rotation);
}

// Counts in game frames and ignores the speed of the clip: a delta of 2 gives 0.5.
float PlayerAnim::GetMoveSpeed() { return 0.25f * GameSystem::GetGameDeltaFrame(); }
