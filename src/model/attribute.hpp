#pragma once
#include "definitions/magic_attribute.hpp"
#include "records/fields.hpp"

namespace Parameter::Player {
// A value for each element.
struct Attribute {
  float Fire = 0;
  float Ice = 0;
  float Thunder = 0;
  float Wind = 0;
  float Light = 0;
  float Dark = 0;
  FIELDS(Attribute, NoBase, Fire, Ice, Thunder, Wind, Light, Dark)

  static Attribute All(float value) { return {value, value, value, value, value, value}; }
  // Every other element stays 0.
  static Attribute Of(Definition::MagicAttribute element, float value);

  // No element always has 0, whatever is stored there.
  float& operator[](Definition::MagicAttribute element);
  float operator[](Definition::MagicAttribute element) const { return const_cast<Attribute&>(*this)[element]; }

  Attribute& operator+=(const Attribute& other);
  friend Attribute operator+(Attribute a, const Attribute& b) { return a += b; }
  Attribute operator*(float factor) const;
  bool operator==(const Attribute&) const = default;

  // Element by element.
  static Attribute Min(const Attribute& a, const Attribute& b);
  static Attribute Max(const Attribute& a, const Attribute& b);
};
}  // namespace Parameter::Player
