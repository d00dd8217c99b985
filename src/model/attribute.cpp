#include "model/attribute.hpp"

#include "records/tables.hpp"

RECORDS(Parameter::Player::Attribute)
