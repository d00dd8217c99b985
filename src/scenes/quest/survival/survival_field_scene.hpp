#pragma once
#include "scenes/quest/field/field_base_scene.hpp"

// The way into a survival battle: there is nothing to walk. An interrupted battle goes on without another order.
class SurvivalFieldScene : public FieldBaseScene {
 protected:
  Task CoOrder() override;
  Task CoLoad() override;
  Task CoWalk() override;
};
