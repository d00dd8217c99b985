/*
 * Resets a character's ailments and picks its avoiding moves from a table of four directions. The
 * three resets differ in how much of the ailment state they clear, but each of them also calls
 * ResetDirections. In panic a second table is used, which SwapDirections turns.
 */
#include "battle/actor/status_ailment.hpp"

#include <algorithm>

#include "definitions/calc.hpp"

namespace ActorPartial {

void StatusAilment::ReInit() {
  m_AttributeStatus.Init({.burn = 1, .freeze = 1, .shock = 1, .mirage = 1, .panic = 1, .poison = 1});
  ResetDirections();
}
void StatusAilment::ResetAbnormalStatus() {
  m_AttributeStatus.ResetAllState();
  ResetDirections();
}
void StatusAilment::ResetAttributeStatus() {
  m_AttributeStatus.ResetState();
  ResetDirections();
}

ActID StatusAilment::GetAvoidActID(UIFlick::FlickDirectID direction, bool isPanic) const {
  using Direct = UIFlick::FlickDirectID;
  const auto& directions = isPanic ? panicAvoidDirection_ : Directions;
  switch (direction) {
    case Direct::Back: return directions[0];
    case Direct::Right: return directions[1];
    case Direct::Left: return directions[2];
    case Direct::Front: return directions[3];
    default: return ActID::Invalid;
  }
}

// Rotating keeps each move in the table exactly once and only shifts its place: turned by 1, [a,
// b, c, d] becomes [b, c, d, a], so Back gets what Right had.
void StatusAilment::SwapDirections() {
  std::rotate(panicAvoidDirection_.begin(), panicAvoidDirection_.begin() + Calc::GetIRandom(1, 3),
              panicAvoidDirection_.end());
}

}  // namespace ActorPartial
