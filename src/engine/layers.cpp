/*
 * Maps layer names to numbers and masks: a name's index in one fixed table is its layer number,
 * and Mask sets the bit of each name it is given.
 */
#include "engine/layers.hpp"

#include <algorithm>
#include <set>
#include <string>

#include "base/log.hpp"

namespace {
// The position is the number, so Default must stay first: 0 also stands for unknown names.
constexpr std::string_view Names[] = {"Default",  "Basis2D",  "Forward2D",    "Backward2D",     "Content2D",
                                      "Effect2D", "Clipping", "DialogWindow", "DialogClipping", "Companion",
                                      "SystemDialog"};
}

int Layers::Number(std::string_view name) {
  auto found = std::find(std::begin(Names), std::end(Names), name);
  if (found != std::end(Names)) return static_cast<int>(found - std::begin(Names));
  static auto& reported = *new std::set<std::string, std::less<>>;
  if (reported.emplace(name).second) LogError("there is no layer named " + std::string(name));
  return 0;
}

LayerMask Layers::Solid() { return Mask({"Default", "Companion"}); }

LayerMask Layers::Mask(std::initializer_list<std::string_view> names) {
  LayerMask mask = None;
  for (std::string_view name : names) mask |= Bit(Number(name));
  return mask;
}
