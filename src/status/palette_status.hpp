#pragma once
#include "status/palette_effects.hpp"

namespace GameCalc {
// The figures of the player's character with the palette in use, as the lobby shows them and the assessment of palettes
// takes them.
struct PaletteStatus {
  explicit PaletteStatus(bool addsFriendChip);

  PaletteEffects effects;
  Parameter::Player::Status Status;
  int HP, CP, MaxCP;
  // Whole numbers. The assessment also counts what works against weak points.
  Parameter::Player::Attribute Attribute, DeckAttribute, MaxAttribute;

  // Whether companions, link skills or awakening have raised the element, and its limit.
  bool IsRaised(Definition::MagicAttribute element) const;
  bool IsAttributeLimitBreak(Definition::MagicAttribute element) const;
};
}  // namespace GameCalc
