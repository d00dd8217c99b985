#pragma once
#include "base/object.hpp"
#include "base/unbuilt.hpp"
#include "status/data_measurement.hpp"

class EnemyActBase {
 public:
  static void Provide_ActorActionDataMeasurement(const Ref<DataMeasurement::ActorActionDataMeasurement>&) UNBUILT
};
