/*
 * Plays an enemy's clips and runs callbacks at set moments in them. Load registers the clips, Play
 * and GoOn start one through Start, and Update sets its speed each frame and lets CatchUp run the
 * events that are due. state_ is the current clip and null when there is none, which the other
 * methods check before using it. An optional posture sampler follows the same clips and supplies
 * the offsets for CalcDiffernce.
 */
#include "enemies/enemy_anime.hpp"

#include <algorithm>
#include <cmath>
#include <limits>

#include "content/regulation_database.hpp"
#include "engine/clock.hpp"
#include "ui/helper.hpp"

void EnemyAnime::Init(SceneObject& enemy) {
  ClipPlayer *model, *posture;
  posture_ = Helper::GetShapeAndDifferentialAnimation(model, posture, enemy);
  player_ = model;
  if (player_) player_->Stop();
}

void EnemyAnime::Load(const std::vector<EnemyAssets::Clip>& clips, int serverID) {
  if (!player_) return;
  auto speeds = Contents::Regulation::Database::GetInformation_EnemyMotionParameter(serverID);
  for (auto& clip : clips) {
    auto own = std::find_if(speeds.begin(), speeds.end(), [&](auto& row) { return row->MotionName == clip.name; });
    const float rate = own == speeds.end() ? 1 : (*own)->Speed;
    // The row's speed is multiplied in and also kept apart for GetPace: a clip speed of 1.2 and a
    // row of 0.5 give 0.6 and 0.5. A clip without a row uses 1.
    clips_.push_back({player_->Add(clip.name), clip.isLooping, clip.speed * rate, rate});
    if (posture_) posture_->Get<ClipPlayer>()->Add(clip.name);
  }
}

void EnemyAnime::Play(std::string_view clip, bool isOnce, float speed) { Start(clip, isOnce, speed, false); }
void EnemyAnime::GoOn(std::string_view clip, bool isOnce, float speed) { Start(clip, isOnce, speed, true); }
void EnemyAnime::Start(std::string_view name, bool isOnce, float speed, bool mayGoOn) {
  auto clip = std::find_if(clips_.begin(), clips_.end(), [&](auto& one) { return one.state->name == name; });
  if (clip == clips_.end()) {
    state_ = nullptr;
    return;
  }
  const WrapMode wrapMode = clip->isLooping && !isOnce ? WrapMode::Loop : WrapMode::ClampForever;
  const bool isSame = state_ == clip->state && state_->wrapMode == wrapMode;
  const float fade = isWithoutFade_ || isSame ? 0 : 5;  // frames
  isWithoutFade_ = false;
  speed_ = clip->speed * speed;
  rate_ = clip->rate;
  // Going on with the same loop changes only its speed. Its position and its pending events stay,
  // while every other start arms all events anew below.
  if (isSame && mayGoOn && wrapMode == WrapMode::Loop) return;
  state_ = Helper::InterpolateAnimation(*player_, name, fade, wrapMode);
  if (posture_) posture_->UpdateAnim(name, wrapMode);
  for (Event& event : events_) event.next = event.time;
}

void EnemyAnime::Update(float gameSpeed) {
  if (!state_) return;
  if (isStopped_) gameSpeed = 0;
  state_->speed = speed_ * GetPace(false) * gameSpeed;
  // While the clip or the game stands still, no event runs.
  if (gameSpeed > 0) CatchUp(GetNormalizedTime());
}

bool EnemyAnime::CatchUp(float time) {
  // A callback may start another clip, whose events are then due.
  const ClipState* state = state_;
  if (!state) return true;
  for (std::size_t i = 0; i < events_.size() && state_ == state; ++i) {
    Event& event = events_[i];
    if (event.clip != state->name || time < event.next) continue;
    // Moved on before run(), because the callback may start a clip and arm the events anew, which
    // must not be overwritten. Times count in clip lengths: a repeated event at 0.3 is next due at
    // 1.3, then 2.3.
    event.next = event.isRepeated && IsLooping() ? event.next + 1 : std::numeric_limits<float>::infinity();
    event.run();
  }
  // False tells the caller that a callback has changed the clip.
  return state_ == state;
}

float EnemyAnime::GetPace(bool ofClip) const {
  const float pace = speeds_[0] * speeds_[1] * speeds_[2];
  return ofClip ? pace * rate_ : pace;
}

void EnemyAnime::Finish() {
  if (!state_ || IsLooping()) return;
  state_->NormalizedTime(1);
  // Events not yet run are dropped, not caught up, when a clip is cut short.
  for (Event& event : events_) event.next = std::numeric_limits<float>::infinity();
}

bool EnemyAnime::IsPlaying() const {
  // A loop counts as playing for good, no clip as not playing.
  if (!state_ || IsLooping()) return state_;
  if (state_->isEnabled && state_->NormalizedTime() < 1) return true;
  // One of its moments may still lead into another clip.
  return std::any_of(events_.begin(), events_.end(), [this](const Event& event) {
    return event.clip == state_->name && event.next <= state_->NormalizedTime();
  });
}

// Half of a 2 second clip at speed 2 takes 0.5 seconds. The pace factors and the game speed aren't
// included.
float EnemyAnime::GetSeconds(float parts) const { return state_ && speed_ > 0 ? parts * state_->Length() / speed_ : 0; }
float EnemyAnime::GetShareOfRest() const {
  if (!state_) return 0;
  // The share of the remaining round that this frame covers: at time 1.75, 0.25 is left, so a step
  // of 0.05 gives 0.2. The cap keeps a long frame from overshooting.
  const float time = GetNormalizedTime(), left = std::floor(time) + 1 - time;
  const float step = Clock::Delta() * state_->speed / state_->Length();
  return std::min(step / left, 1.0f);
}

void EnemyAnime::CalcDiffernce(Vec3& position, Vec3& degrees, Quat enemy, float scale) {
  position = degrees = {};
  if (!state_ || !posture_) return;
  posture_->Sample(GetNormalizedTime());
  posture_->Calculate(position, degrees, enemy);
  position *= scale;
}

void EnemyAnime::At(std::string_view clip, float time, std::function<void()> run, bool isRepeated) {
  events_.push_back({clip, time, std::move(run), isRepeated});
}
