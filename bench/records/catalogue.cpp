/*
 * Registers the catalogue's records and lists under each base the classes that may stand for it.
 */
#include "catalogue.hpp"

#include "records/tables.hpp"

using namespace Catalogue;

RECORDS(Growth, Costume, NumbersKey, NameKey, Explanation)
template <class Row>
RECORDS(TableOf<Row>)
KINDS(Table, TableOf<Growth>, TableOf<Costume>, TableOf<Explanation>)
KINDS(Row, Rule, File, Text)
KINDS(Rule, Growth)
KINDS(File, Costume)
KINDS(Text, Explanation)
KINDS(Key, NumbersKey, NameKey)
