#pragma once

#include <type_traits>
#include <utility>

// Changes about which a condition asks in the same breath.

// Whether the value was another one before.
template <class T, class U = T>
bool ChangeTo(T& value, U&& to) {
  const T before = std::exchange(value, std::forward<U>(to));
  return !(before == value);
}

// The first time only.
inline bool Once(bool& isDone) { return !std::exchange(isDone, true); }

// Whether the time that is left ends now. One without any never does.
template <class T>
bool CountDown(T& left, std::type_identity_t<T> passed) {
  if (left <= 0) return false;
  left -= passed;
  return left <= 0;
}
