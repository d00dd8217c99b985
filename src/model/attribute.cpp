/*
 * Combines the six element values pair by pair through one helper, which sums, scaling, minimum
 * and maximum share, so an element is listed in a single place. Of and the index operator reach a
 * single element by its number instead.
 */
#include "model/attribute.hpp"

#include <algorithm>

#include "records/tables.hpp"

using Parameter::Player::Attribute;

RECORDS(Attribute)

namespace {

// The results fill the aggregate by position, so their order must stay that of the fields in
// Attribute.
template <class Combine>
Attribute ForEach(const Attribute& a, const Attribute& b, Combine combine) {
  return {combine(a.Fire, b.Fire), combine(a.Ice, b.Ice),     combine(a.Thunder, b.Thunder),
          combine(a.Wind, b.Wind), combine(a.Light, b.Light), combine(a.Dark, b.Dark)};
}

}  // namespace

Attribute Attribute::Of(Definition::MagicAttribute element, float value) {
  Attribute attribute;
  attribute[element] = value;
  return attribute;
}

float& Attribute::operator[](Definition::MagicAttribute element) {
  using enum Definition::MagicAttribute;
  static float none;
  switch (element) {
    case Fire: return this->Fire;
    case Ice: return this->Ice;
    case Thunder: return this->Thunder;
    case Wind: return this->Wind;
    case Light: return this->Light;
    case Dark: return this->Dark;
    default: return none = 0;
  }
}

Attribute& Attribute::operator+=(const Attribute& other) { return *this = ForEach(*this, other, std::plus()); }

Attribute Attribute::operator*(float factor) const { return ForEach(*this, All(factor), std::multiplies()); }

Attribute Attribute::Min(const Attribute& a, const Attribute& b) {
  return ForEach(a, b, [](float x, float y) { return std::min(x, y); });
}
Attribute Attribute::Max(const Attribute& a, const Attribute& b) {
  return ForEach(a, b, [](float x, float y) { return std::max(x, y); });
}
