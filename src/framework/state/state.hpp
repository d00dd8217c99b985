#pragma once
#include <functional>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/any.hpp"
#include "framework/state/state_index.hpp"

namespace Typedefine {
// A state machine of which every state has handlers to start, to run once per frame, to end and to take messages. The
// handlers are member functions of one object, which outlives the machine; nullptr does nothing.
//
//   enum class StateID { Menu, Purchase };                  // in the order of the calls of Add
//   Typedefine::State state{StateID::Menu};
//   state.Add(this, &Shop::StartMenu, &Shop::UpdateMenu, &Shop::EndMenu, &Shop::MessageControlMenu);
//   state.Add(this, &Shop::StartPurchase, nullptr, nullptr, &Shop::MessageControlPurchase);
//
// The owner calls Update once per frame. A change that was requested since takes place there: the old state ends, the
// new one starts and has its first update. It is there for owners whose states follow each other in any order, as
// players or other code ask; what happens step by step is shorter as an operation.
// Today's screens are operations and don't use it.
class State {
 public:
  explicit State(StateIndex next, int branch = 0) : Branch(branch), next_(next) {}

  int Branch;  // came with the latest request: which variant of the state is wanted

  template <class T>
  using Handler = std::type_identity_t<void (T::*)()>;
  template <class T>
  using MessageHandler = std::type_identity_t<void (T::*)(const std::string& message, const Any& parameter)>;

  template <class T>
  void Add(T* owner, Handler<T> start, Handler<T> update, Handler<T> end, MessageHandler<T> messageControl) {
    Add(owner, start, update, nullptr, end, messageControl);
  }
  // For owners that work in the late part of the frame too, and call LateUpdate there.
  template <class T>
  void Add(T* owner, Handler<T> start, Handler<T> update, Handler<T> lateUpdate, Handler<T> end,
           MessageHandler<T> messageControl) {
    auto bind = [owner](Handler<T> handler) {
      return [owner, handler] {
        if (handler) (owner->*handler)();
      };
    };
    states_.push_back({bind(start), bind(update), bind(lateUpdate), bind(end),
                       [owner, messageControl](const std::string& message, const Any& parameter) {
                         if (messageControl) (owner->*messageControl)(message, parameter);
                       }});
  }

  // -1 ends the current state and leaves the machine idle. A state that runs already is not started again.
  void Next(StateIndex next, int branch = 0) {
    next_ = next;
    Branch = branch;
  }
  StateIndex Current() const { return current_; }

  void Update();
  void LateUpdate();
  void MessageControl(const std::string& message, const Any& parameter);

 private:
  struct Handlers {
    std::function<void()> start, update, lateUpdate, end;
    std::function<void(const std::string&, const Any&)> messageControl;
  };
  std::vector<Handlers> states_;
  StateIndex current_ = -1, next_;
};

using CustomState = State;
}  // namespace Typedefine
