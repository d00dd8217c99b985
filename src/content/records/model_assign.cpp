/*
 * Covers the model folder tables; one templated RECORDS serves all three Formats, as each is an
 * alias of Table.
 */
#include "content/records/model_assign.hpp"

#include "content/records/group_kinds.hpp"

using namespace Contents::ModelAssign;

RECORDS(Costume::Information, Face::Information, PartsCmx::Information)
template <class R>
RECORDS(Table<R>)
GROUP_KINDS(Costume, Face, PartsCmx)
