#pragma once
#include <functional>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/any.hpp"
#include "framework/state/state_index.hpp"

namespace Typedefine {
// A state machine of which every state has one handler for all its frames, which is told the first one, and one for
// messages. Otherwise like State, and for owners whose states have hardly anything to set up.
// Today's screens are operations and don't use it.
class SimpleState {
 public:
  explicit SimpleState(StateIndex next) : next_(next) {}

  template <class T>
  void Add(
      T* owner, std::type_identity_t<void (T::*)(bool isStart)> update,
      std::type_identity_t<void (T::*)(const std::string& message, const Any& parameter)> messageControl = nullptr) {
    states_.push_back({[owner, update](bool isStart) {
                         if (update) (owner->*update)(isStart);
                       },
                       [owner, messageControl](const std::string& message, const Any& parameter) {
                         if (messageControl) (owner->*messageControl)(message, parameter);
                       }});
  }

  void Next(StateIndex next) { next_ = next; }
  StateIndex Current() const { return current_; }

  void Update();
  void MessageControl(const std::string& message, const Any& parameter);

 private:
  struct Handlers {
    std::function<void(bool)> update;
    std::function<void(const std::string&, const Any&)> messageControl;
  };
  std::vector<Handlers> states_;
  StateIndex current_ = -1, next_;
};
}  // namespace Typedefine
