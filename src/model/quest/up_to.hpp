#pragma once

// Enumerations of quests count alike on the server and here. What lies outside of the members that this client knows
// reads as `other`.
template <class E, class Received>
E UpTo(E last, Received value, E other = {}) {
  const auto number = static_cast<int>(value);
  return number >= 0 && number <= static_cast<int>(last) ? static_cast<E>(number) : other;
}
