#pragma once
#include <algorithm>
#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

template <class Signature>
class EventOf;

// Several subscribers to one event. A subscription is an object and its member function: it ends with the object, and
// removing it needs no ticket. Subscribers may add and remove subscriptions while they are called.
//   Event<int> scored;   scored.Add(this, &Board::OnScored);   scored(3);   scored.Remove(this, &Board::OnScored);
template <class... Args>
using Event = EventOf<void(Args...)>;

// The subscribers of EventOf<bool(Args...)> answer: the last answer counts, true when there is no subscriber.
template <class Result, class... Args>
class EventOf<Result(Args...)> {
 public:
  template <class T, class Method>
  void Add(T* owner, Method method) {
    std::erase_if(subscriptions_, [](auto& subscription) { return !subscription.keep(); });
    subscriptions_.push_back(
        {Keeper(owner), Key(owner, method), [owner, method](Args... args) { return (owner->*method)(args...); }});
  }
  // Removes the latest of equal subscriptions; nothing happens when there is none.
  template <class T, class Method>
  void Remove(T* owner, Method method) {
    auto key = Key(owner, method);
    auto found = std::find_if(subscriptions_.rbegin(), subscriptions_.rend(), [&](auto& s) { return s.key == key; });
    if (found != subscriptions_.rend()) subscriptions_.erase(std::next(found).base());
  }
  void Clear() { subscriptions_.clear(); }

  Result operator()(Args... args) const {
    auto snapshot = subscriptions_;
    if constexpr (std::is_void_v<Result>) {
      for (auto& subscription : snapshot)
        if (auto owner = subscription.keep()) subscription.call(args...);
    } else {
      Result result = true;
      for (auto& subscription : snapshot)
        if (auto owner = subscription.keep()) result = subscription.call(args...);
      return result;
    }
  }

 private:
  struct Subscription {
    std::function<std::shared_ptr<void>()> keep;  // the owner for the time of a call, none when it is gone
    std::vector<char> key;
    std::function<Result(Args...)> call;
  };

  // The engine itself keeps its objects while calls run in them.
  template <class T>
  static std::function<std::shared_ptr<void>()> Keeper(T* owner) {
    if constexpr (requires { owner->shared_from_this(); })
      return [weak = std::weak_ptr(owner->shared_from_this())] { return weak.lock(); };
    else
      return [handle = HandleTo(owner)] { return std::shared_ptr<void>(std::shared_ptr<void>(), handle.Get()); };
  }
  template <class T, class Method>
  static std::vector<char> Key(T* owner, Method method) {
    std::vector<char> key(sizeof owner + sizeof method);
    std::copy_n(reinterpret_cast<char*>(&owner), sizeof owner, key.data());
    std::copy_n(reinterpret_cast<char*>(&method), sizeof method, key.data() + sizeof owner);
    return key;
  }

  std::vector<Subscription> subscriptions_;
};
