#pragma once
#include "base/object.hpp"
#include "base/unbuilt.hpp"
#include "status/data_measurement.hpp"

namespace ChipOperation::Share {
inline void Provide_ActorActionDataMeasurement(const Ref<DataMeasurement::ActorActionDataMeasurement>&) UNBUILT
}
