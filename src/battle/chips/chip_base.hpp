#pragma once
#include <memory>
#include <vector>

#include "base/unbuilt.hpp"
#include "battle/chips/chip_common_effect.hpp"
#include "definitions/function_id.hpp"
#include "definitions/item.hpp"
#include "engine/scene_object.hpp"

namespace Parameter::Item::Chip {
struct BaseData;
}

// The work of one kind of chip. Each function has a class of its own.
class ChipBase {
 public:
  using BaseData = Parameter::Item::Chip::BaseData;

  // The effect that the start shows.
  struct Effect {
    ChipCommonEffect::EffectID EffectID = ChipCommonEffect::EffectID::None;
    std::vector<Handle<SceneObject>> Targets;
  };

  virtual ~ChipBase() = default;
  virtual void StartAbility(const BaseData&, Definition::Item::ChipSlot, Effect&) {}
  virtual void UpdateAbility(const BaseData&, Definition::Item::ChipSlot) {}  // in every frame of the battle
};

// None for a function without a class.
inline std::unique_ptr<ChipBase> MakeChipAbility(Definition::FunctionID) UNBUILT_RETURN(nullptr);
