#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "engine/any.hpp"
#include "engine/task.hpp"

// What the player has done last. It reads as the message that the control has sent.
struct Press {
  std::string message;
  Any parameter;

  operator std::string_view() const { return message; }
  bool IsLeave() const {
    return message == "UIReturnToLobbyButton";
  }  // the quick menu's order, or a button of that name
};

// The mailbox of a screen that is written as straight code:
//   for (;;) {
//     const Press press = co_await presses.CoNext();
//     if (press.IsLeave() || back->Sent(press)) break;
//     if (drink->Sent(press)) co_await CoDrink();
//   }
// While the screen is busy, what is pressed is lost. The quick menu's order to leave, which comes only once and with
// the input off, waits until the screen listens. A screen that listens again instead of leaving has refused it.
class Presses {
 public:
  TaskOf<Press> CoNext();
  bool IsListening() const { return isListening_; }
  // For a part of the screen that has listened in its place: an order to leave is for the screen too.
  void PassLeaveOn() { isLeaveOrdered_ |= std::exchange(isLeaveTold_, false); }
  // The screen is about to leave, and has something to say before: it may listen without refusing the order.
  void KeepOrder() { isLeaveOrdered_ = isLeaveTold_ = false; }

  void Take(const std::string& message, const Any& parameter);

 private:
  std::optional<Press> next_;
  bool isListening_ = false;
  bool isLeaveOrdered_ = false, isLeaveTold_ = false;
};
