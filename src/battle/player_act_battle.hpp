/*
 * Declares one static entry point that takes a measurement of actor actions and one of buffs.
 */
#pragma once
#include "base/object.hpp"
#include "base/unbuilt.hpp"
#include "status/data_measurement.hpp"

class PlayerActBattle {
 public:
  static void Provide_DataMeasurement(const Ref<DataMeasurement::ActorActionDataMeasurement>&,
                                      const Ref<DataMeasurement::BuffDataMeasurement>&) UNBUILT
};
