#include "records/garden.hpp"

#include "records/tables.hpp"

using namespace Garden;

RECORDS(Plant, Meadow, Plot, Shed, GetPlots)
template <class Row>
RECORDS(Bed<Row>)
KINDS(Ground, Meadow, Reserved, Plot, Bed<Plant>)
