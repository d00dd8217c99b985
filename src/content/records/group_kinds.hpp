#pragma once
#include "base/for_each.hpp"
#include "records/tables.hpp"

// GROUP_KINDS(A, B) names the rows A::Information, B::Information and the tables A::Format, B::Format of a group in the
// order of their numbers.
#define GROUP_KINDS(...)                                             \
  GROUP_KINDS_OF(Base::Information FOR_EACH(GROUP_ROW, __VA_ARGS__)) \
  GROUP_KINDS_OF(Base::Format FOR_EACH(GROUP_TABLE, __VA_ARGS__))
#define GROUP_KINDS_OF(...) KINDS(__VA_ARGS__)
#define GROUP_ROW(Kind) , Kind::Information
#define GROUP_TABLE(Kind) , Kind::Format
