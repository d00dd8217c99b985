/*
 * Plays named sounds and ties their length to whoever needs them. A request mostly just records
 * the wanted mode and fade; OnLateFrame then carries it out, moves the fade on and switches the
 * object off once nothing is heard. SoundSet holds a pool of players, finds them by object name
 * and prefers an idle one to making another. StopAtEnd hands out a shared handle whose last
 * release stops the sound, unless that player has been started anew since.
 */
#include "battle/snd_player.hpp"

#include <algorithm>

#include "base/change.hpp"
#include "battle/game_system.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "state/global_system.hpp"
#include "ui/frame.hpp"

float SndPlayer::CategoryVolume() const {
  const auto& settings = Global::system->SystemData.storage;
  switch (category) {
    case Category::BGM: return settings.BGMVolume;
    case Category::Voice: return settings.VoiceVolume;
    default: return settings.SEVolume;
  }
}

void SndPlayer::OnWake() {
  source_ = object->GetOrAdd<AudioSource>();
  // The silent clip belongs to silence_. There has to be some clip, because PlayOneShot
  // dereferences it.
  if (!source_->clip) source_->clip = (silence_ = std::make_unique<AudioClip>(object->name, 0.5f)).get();
  source_->volume = CategoryVolume();
}
void SndPlayer::OnFirstFrame() {
  // A source that already sounds is taken over as playing, so CarryOut does not start it a second
  // time.
  if (source_->IsPlaying()) request_ = mode_ = Mode::Play;
}

void SndPlayer::Request(Mode mode, int fadeFrames) {
  object->SetActive(true);
  // A repeated request leaves a running fade alone instead of starting it over.
  if (request_ == mode) return;
  request_ = mode;
  fadeLength_ = static_cast<float>(std::max(fadeFrames, 0));
  // Fading out counts down from the full length, fading in counts up from 0.
  fadeFrame_ = mode == Mode::Stop || mode == Mode::Pause ? fadeLength_ : 0;
  if (mode != Mode::Stop) isOneShot_ = false;
  if (mode != Mode::Play && mode != Mode::PlayFromScratch) return;
  // A new turn disarms the handles of the previous one, and a timed stop still pending is
  // cancelled.
  ++turn_;
  held_.reset();
  stopsIn_ = 0;
}
void SndPlayer::ReqPause() {
  // A pause must not replace a stop, nor wake an inactive object, which Request would do.
  if (object->IsActive() && request_ != Mode::Stop) Request(Mode::Pause, 0);
}
void SndPlayer::PlayOneShot() {
  object->SetActive(true);
  source_->volume = CategoryVolume();
  source_->PlayOnce(*source_->clip);
  isOneShot_ = true;
}
void SndPlayer::StopOneShot() {
  if (isOneShot_) End();
}
void SndPlayer::End() {
  fadeLength_ = 0;
  isOneShot_ = false;
  object->SetActive(false);  // the source stops with it
}

bool SndPlayer::IsHeard() const {
  bool isHeard = source_->IsPlaying();
  source_->EachTurn(
      [&](const AudioSource::Turn& turn, bool) { isHeard |= Clock::Now() - turn.start < turn.HeardFor(); });
  return isHeard;
}

void SndPlayer::OnLateFrame() {
  // The countdown comes before CarryOut, so a stop that falls due takes effect in the same frame.
  if (!GameSystem::IsPaused(GameSystem::Pause::PLAYER) && CountDown(stopsIn_, GameSystem::GetGameDeltaSecond()))
    ReqStop();
  CarryOut();
  if (fadeLength_ > 0) Fade();
  // A paused player is silent too, but has to stay active to be resumed.
  if (mode_ != Mode::Pause && !IsHeard()) End();
}

void SndPlayer::CarryOut() {
  const bool mayStart = request_ == Mode::Play || request_ == Mode::PlayFromScratch;
  if (mode_ == Mode::Play && request_ == Mode::Play) {
    if (IsHeard())
      source_->volume = CategoryVolume();
    else {
      // The sound ran out by itself. Resetting both modes keeps the next play request from being
      // dropped as a repeat.
      request_ = mode_ = Mode::Stop;
      fadeLength_ = 0;
    }
  } else if (mayStart) {
    mode_ == Mode::Pause ? source_->UnPause() : source_->Play();
    source_->volume = CategoryVolume();
    // PlayFromScratch settles into Play, so asking for it again differs from request_ and restarts
    // the sound.
    request_ = mode_ = Mode::Play;
  } else if (request_ != mode_ && mode_ != Mode::Stop) {
    mode_ = request_;
    // With a fade the source runs on, and Fade stops or pauses it at the end.
    if (fadeLength_ == 0) mode_ == Mode::Stop ? source_->Stop() : source_->Pause();
  }
}

void SndPlayer::Fade() {
  const float volume = CategoryVolume(), step = Frame::deltaFrame();
  fadeFrame_ += mode_ == Mode::Play ? step : -step;
  const bool hasEnded = mode_ == Mode::Play ? fadeFrame_ >= fadeLength_ : fadeFrame_ <= 0;
  // At frame 15 of 30 this gives half the category volume. The caller makes sure that fadeLength_
  // is above 0.
  source_->volume = hasEnded ? volume : volume * std::clamp(fadeFrame_ / fadeLength_, 0.0f, 1.0f);
  if (!hasEnded) return;
  fadeLength_ = 0;
  if (mode_ == Mode::Stop) source_->Stop();
  if (mode_ == Mode::Pause) source_->Pause();
}

void SoundSet::OnBuilt() {
  for (SndPlayer* player : object->GetAllBelow<SndPlayer>(true)) players_.emplace_back(player);
}

SndPlayer* SoundSet::Play(std::string_view sound, Vec3 position, int limit) {
  SndPlayer *free = nullptr, *first = nullptr;
  int count = 0;
  for (auto& player : players_) {
    if (!player || player->object->name != sound) continue;
    if (!first) first = player;
    if (!free && !player->IsPlaying()) free = player;
    ++count;
  }
  if (!free) {
    // The limit only stops new players from being made: with three busy ones and a limit of 3 the
    // sound is dropped, while an idle one is always reused.
    if (count >= limit) return nullptr;
    SceneObject* made = first ? first->object->Clone() : object->FindBelow(sound);
    if (!made || !made->Get<AudioSource>()) made = SceneObject::New("", object);
    made->name = sound;
    players_.emplace_back(free = made->GetOrAdd<SndPlayer>());
  }
  free->SetPosition(position);
  free->ReqPlay();
  return free;
}
SndPlayer* SoundSet::FindPlaying(std::string_view sound) const {
  const auto found = std::ranges::find_if(players_, [&](const Handle<SndPlayer>& player) {
    return player && player->object->name == sound && player->IsPlaying();
  });
  return found == players_.end() ? nullptr : found->Get();
}
SndPlayer* SoundSet::Restart(std::string_view sound, Vec3 position) {
  SndPlayer* player = FindPlaying(sound);
  if (!player) return Play(sound, position);
  player->SetPosition(position);
  player->ReqPlayFromScratch();
  return player;
}
SndPlayer* SoundSet::GoOn(std::string_view sound, Vec3 position) {
  SndPlayer* player = FindPlaying(sound);
  return player ? player : Play(sound, position);
}
void SoundSet::StopFirst(std::string_view sound) {
  if (SndPlayer* player = FindPlaying(sound)) player->ReqStop();
}

void SoundSet::Pause(bool isOn, bool (*waits)(std::string_view sound)) {
  for (auto& player : players_)
    if (player && player->IsPlaying() && waits(player->object->name)) isOn ? player->ReqPause() : player->ReqUnPause();
}

namespace {
struct SoundEnd {
  Handle<SndPlayer> player;
  uint32_t turn;
  int fadeFrames;

  void operator()(void*) const {
    // A handle from turn 4 does nothing once the player is at turn 5.
    if (player && player->Turn() == turn) player->ReqStop(fadeFrames);
  }
};
}  // namespace

Running StopAtEnd(SndPlayer* player, int fadeFrames) {
  if (!player) return nullptr;
  Running held = player->held_.lock();
  // All holders of one turn share this handle, so the fadeFrames of the first call count.
  if (!held) player->held_ = held = Running(player, SoundEnd{player, player->Turn(), fadeFrames});
  return held;
}
bool IsHeard(const Running& sound) {
  // An empty handle, or one with another deleter, has no SoundEnd and counts as silent.
  const auto* stop = std::get_deleter<SoundEnd>(sound);
  return stop && stop->player && stop->player->IsPlaying();
}
