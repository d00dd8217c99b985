/*
 * Finds clips by name and plays them on an object. In each frame a player moves its enabled states
 * on and notes the events they pass, ends those whose fade is over, then applies the tracks and
 * calls the events last. Registered clips and the answers of earlier searches lie in the engine's
 * state; a clip state keeps the clip it found when it was made.
 */
#include "engine/clip_player.hpp"

#include <algorithm>
#include <cmath>
#include <fnmatch.h>

#include "engine/clock.hpp"
#include "engine/state.hpp"

void Clips::Register(std::string pattern, Clip clip) {
  auto& state = Engine::Current().state();
  state.clips.emplace_back(std::move(pattern), std::move(clip));
  // A remembered answer may be the empty clip or a pattern's, where the new clip would now win.
  state.foundClips.clear();
}

const Clip& Clips::Find(const std::string& name) {
  static const Clip unknown;
  auto& state = Engine::Current().state();
  // Enters the empty clip first, so that a name without a match is also searched only once.
  const auto [known, isNew] = state.foundClips.try_emplace(name, &unknown);
  if (!isNew) return *known->second;
  const auto isNamed = [&](auto& each) { return each.first == name; };
  const auto fits = [&](auto& each) { return fnmatch(each.first.c_str(), name.c_str(), 0) == 0; };
  auto clip = std::ranges::find_if(state.clips, isNamed);
  if (clip == state.clips.end()) clip = std::ranges::find_if(state.clips, fits);
  if (clip != state.clips.end()) known->second = &clip->second;
  return *known->second;
}

void ClipState::Stop() {
  isEnabled = false;
  fadedOutIn_ = Never;
}

void ClipStage::Advance(ClipState& state, WrapMode wrapMode) {
  const float from = state.NormalizedTime();
  state.time += Clock::Delta() * state.speed;
  float to = state.NormalizedTime();
  const bool repeats = wrapMode == WrapMode::Loop, holds = wrapMode == WrapMode::ClampForever;
  if (to >= 1 && !repeats && !holds) {
    state.time = state.Length();
    state.isEnabled = false;
    to = 2;  // takes in the events at the very end
  }
  // Each event belongs to one frame only: to the one that goes beyond it.
  float lap = repeats ? std::max(std::floor(from) - 1, 0.0f) : 0;
  // A loop starts one lap early, since an event at 1 falls on the start of the next lap: from 1.0
  // to 1.1, lap 0 still yields it. A long frame goes through several laps: from 0.8 to 2.3 an
  // event at 0.25 is noted twice.
  do {
    for (const ClipEvent& event : state.clip.events)
      if (lap + event.time >= from && lap + event.time < to) passed_.push_back({&state, &event});
  } while (repeats && ++lap < to);
}

void ClipStage::Show(const ClipState& state, WrapMode wrapMode) {
  float part = state.NormalizedTime();
  part = wrapMode == WrapMode::Loop ? part - std::floor(part) : std::min(part, 1.0f);
  for (const ClipTrack& track : state.clip.tracks) track.apply(*object, Lerp(track.from, track.to, part));
}

void ClipStage::CallEvents() {
  for (std::size_t passed = 0; passed < passed_.size(); ++passed) {
    auto& [state, event] = passed_[passed];
    // The state is asked and the size read again for each component, since a receiver may remove
    // the one and change the other.
    for (std::size_t i = 0; state && i < object->Components().size(); ++i) {
      Component* component = object->Components()[i].get();
      auto* receiver = dynamic_cast<ClipEventReceiver*>(component);
      if (!receiver || component->IsGone()) continue;
      try {
        receiver->OnClipEvent(*event, *state);
      } catch (...) {
        ReportException(component);
      }
    }
  }
  passed_.clear();
}

WrapMode ClipPlayer::ModeOf(const ClipState& state) const {
  return state.wrapMode == WrapMode::Default ? wrapMode : state.wrapMode;
}

ClipState* ClipPlayer::Add(std::string_view name) {
  if (ClipState* found = Find(name)) return found;
  return states_.emplace_back(std::make_unique<ClipState>(std::string(name))).get();
}

void ClipPlayer::Remove(std::string_view name) {
  std::erase_if(states_, [&](auto& state) { return state->name == name; });
}

ClipState* ClipPlayer::Find(std::string_view name) const {
  auto found = std::find_if(states_.begin(), states_.end(), [&](auto& state) { return state->name == name; });
  return found == states_.end() ? nullptr : found->get();
}

ClipState* ClipPlayer::Play(std::string_view name, float fadeSeconds) {
  ClipState* next = Find(name);
  if (!next) return nullptr;
  for (auto& state : states_) {
    if (state.get() == next || state->layer != next->layer || !state->isEnabled) continue;
    // A fade that is under way isn't prolonged: with 0.1 left, a new one of 0.3 leaves 0.1.
    state->fadedOutIn_ = std::min(state->fadedOutIn_, fadeSeconds);
    if (fadeSeconds <= 0) state->Stop();
  }
  if (!next->isEnabled) next->time = 0;
  next->isEnabled = true;
  next->fadedOutIn_ = ClipState::Never;
  return next;
}

void ClipPlayer::Stop() {
  for (auto& state : states_) state->Stop();
}

// Fading states are passed over: they still advance and call events, but no longer change the
// object.
void ClipPlayer::Sample() {
  for (auto& state : states_)
    if (state->isEnabled && !state->IsFading()) Show(*state, ModeOf(*state));
}

void ClipPlayer::OnAnimationFrame() {
  for (auto& state : states_) {
    if (!state->isEnabled) continue;
    Advance(*state, ModeOf(*state));
    // Never is infinite and stays so here, which keeps states that nobody replaces running.
    state->fadedOutIn_ -= Clock::Delta();
    if (state->fadedOutIn_ <= 0) state->Stop();
  }
  Sample();
  // Outside the loop, because receivers may add or remove states.
  CallEvents();
}

// Progress isn't copied: states made here are disabled and at 0.
void ClipPlayer::CopyFrom(const Component& other) {
  auto& player = static_cast<const ClipPlayer&>(other);
  wrapMode = player.wrapMode;
  for (auto& state : player.states_) {
    ClipState* copy = Add(state->name);
    copy->wrapMode = state->wrapMode;
    copy->layer = state->layer;
  }
}
