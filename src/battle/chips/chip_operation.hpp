/*
 * Declares one function that takes measurements of an actor's actions by reference.
 */
#pragma once
#include "base/object.hpp"
#include "status/data_measurement.hpp"

namespace ChipOperation::Share {
void Provide_ActorActionDataMeasurement(const Ref<DataMeasurement::ActorActionDataMeasurement>& statistics);
}
