#pragma once
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/clip_player.hpp"

// Leads from one state to another: when a parameter has that value or has been triggered, or, without a parameter, as
// soon as the clip of the state has ended.
struct StateChange {
  std::string from, to;  // from: empty for every state
  std::string parameter = "";
  int value = 1;
};

// Plays one clip after another and holds the last one: the states of a window, an icon, an effect. Any name will do for
// a state. It begins anew whenever its object is shown.
class StateAnimator : public ClipStage {
 public:
  std::string firstState;
  std::vector<StateChange> changes;  // the first one that is due counts
  float speed = 1;                   // 0 holds it

  const std::string& State() const { return state_->name; }
  float NormalizedTime() const { return state_->NormalizedTime(); }  // 1 when the state's clip has ended, then above
  float Length() const { return state_->Length(); }                  // of the state's clip, in seconds

  void Play(std::string state, float normalizedTime = 0);
  void Trigger(std::string_view name);  // for one change, now or later
  void Parameter(std::string_view name, int value);

  void OnBuilt() override;
  void OnDeactivated() override;
  void OnAnimationFrame() override;
  void CopyFrom(const Component& other) override;

 private:
  bool IsDue(const StateChange& change);

  std::unique_ptr<ClipState> state_ = std::make_unique<ClipState>("");
  std::set<std::string, std::less<>> triggers_;
  std::map<std::string, int, std::less<>> parameters_;
};
