/*
 * Matches parameter types to the figures they raise, and keeps the value of an effect finite and
 * within its limit.
 */
#include "status/deck_evaluation/effect.hpp"

#include <algorithm>
#include <cmath>

#include "status/chip_utility.hpp"

using Type = Definition::FunctionParamTypeID;

namespace DeckEvaluation {

bool ParamUp::Raises(Definition::MagicAttribute element) const {
  return type == Type::AllElement || ChipUtility::Converter::TypeToAttribute(type) == element;
}

bool ParamUp::Raises(Definition::StatusType attack) const {
  if (type == Type::Attack || type == Type::AttackAndDefence) return true;
  // Relies on the attack types following AttackStrike in the order of StatusType; a type outside
  // that run matches no attack.
  return static_cast<int>(type) - static_cast<int>(Type::AttackStrike) == static_cast<int>(attack);
}

// Abilities divide by figures of their content, which may be 0.
Effect::Effect(Kind kind, double value, double limit)
    : kind(kind), value(std::isfinite(value) ? value : 0), limit(limit > 0 ? limit : this->value) {
  // With no limit given, limit already equals value, so 30 stays 30, while a limit of 20 cuts it
  // to 20.
  this->value = std::min(this->value, this->limit);
}

Effect When(bool condition, Effect effect) {
  effect.isMet = effect.isMet && condition;
  return effect;
}

Effect UpperLimit(Effect effect) {
  effect.value = effect.limit;
  return effect;
}

}  // namespace DeckEvaluation
