#pragma once
#include <cmath>

#include "definitions/game_setting.hpp"
#include "model/attribute.hpp"

namespace GameCalc {
// How high the elements may rise. Special units raise the limit.
class AttributeMaxValue {
 public:
  using Attribute = Parameter::Player::Attribute;

  AttributeMaxValue() = default;
  // Without the fractions.
  explicit AttributeMaxValue(const Attribute& values)
      : values_{std::trunc(values.Fire), std::trunc(values.Ice),   std::trunc(values.Thunder),
                std::trunc(values.Wind), std::trunc(values.Light), std::trunc(values.Dark)} {}

  void CalcAttributeMaxValue();  // with the units that the player wears

  const Attribute& Values() const { return values_; }
  int GetValue(Definition::MagicAttribute element) const {
    const bool isElement = element >= Definition::MagicAttribute::Min && element < Definition::MagicAttribute::Max;
    return isElement ? static_cast<int>(values_[element]) : Definition::GameSetting::MaxAttribute;
  }
  bool IsAttributeLimitBreak(Definition::MagicAttribute element) const {
    return GetValue(element) > Definition::GameSetting::MaxAttribute;
  }

 private:
  Attribute values_ = Attribute::All(Definition::GameSetting::MaxAttribute);
};
}  // namespace GameCalc
