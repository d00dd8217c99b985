/*
 * Applies RECORDS to the market's search parameters, whose members FIELDS lists.
 */
#include "model/my_shop.hpp"

#include "records/tables.hpp"

RECORDS(Parameter::MyShop::SearchMyShopItemParam)
