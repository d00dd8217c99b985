/*
 * Runs one clip at a time. Each animation step advances and shows the current clip, calls its
 * events and then starts the first change that is due, which shows from the next step on.
 * Deactivating the object forgets triggers and parameters and returns to the first state.
 */
#include "engine/state_animator.hpp"

#include <algorithm>

void StateAnimator::Play(std::string state, float normalizedTime) {
  state_ = std::make_unique<ClipState>(std::move(state));
  state_->NormalizedTime(normalizedTime);
}

void StateAnimator::Trigger(std::string_view name) { triggers_.emplace(name); }
void StateAnimator::Parameter(std::string_view name, int value) { parameters_[std::string(name)] = value; }

void StateAnimator::OnBuilt() {
  if (State().empty()) Play(firstState);
}

void StateAnimator::OnDeactivated() {
  if (object->IsActive()) return;  // only this component has been switched off
  triggers_.clear();
  parameters_.clear();
  Play(firstState);
}

void StateAnimator::OnAnimationFrame() {
  state_->speed = speed;
  Advance(*state_, WrapMode::ClampForever);
  Show(*state_, WrapMode::ClampForever);
  CallEvents();
  auto due = std::find_if(changes.begin(), changes.end(), [this](auto& change) { return IsDue(change); });
  if (due != changes.end()) Play(due->to);
}

bool StateAnimator::IsDue(const StateChange& change) {
  if (!change.from.empty() && change.from != State()) return false;
  if (change.parameter.empty()) return NormalizedTime() >= 1;
  // Uses the trigger up. A change from another state has returned above, so the trigger waits for
  // one that fits.
  if (triggers_.erase(change.parameter) > 0) return true;
  auto parameter = parameters_.find(change.parameter);
  // A parameter never set counts as 0. The first test keeps a lasting value from restarting its
  // state at every step.
  return change.to != State() && change.value == (parameter == parameters_.end() ? 0 : parameter->second);
}

void StateAnimator::CopyFrom(const Component& other) {
  auto& animator = static_cast<const StateAnimator&>(other);
  firstState = animator.firstState;
  changes = animator.changes;
  speed = animator.speed;
}
