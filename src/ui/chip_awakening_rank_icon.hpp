/*
 * Declares one static call on chip data and a sprite, whose types are only named here, not
 * included.
 */
#pragma once
#include "base/object.hpp"
#include "base/unbuilt.hpp"

class Sprite;
namespace Parameter::Item::Chip {
struct BaseData;
}

class ChipAwakeningRankIcon {
 public:
  enum class IconSize : int { Small, Large };

  static void Might(Ref<ChipAwakeningRankIcon>&, IconSize, const Ref<Parameter::Item::Chip::BaseData>&, Sprite&) UNBUILT
};
