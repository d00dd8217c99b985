#pragma once
#include <string>
#include <vector>

#include "base/format.hpp"
#include "definitions/item_type_id.hpp"
#include "definitions/magic_attribute.hpp"
#include "model/item/master_no.hpp"
#include "state/global_chip.hpp"

// Texts that the details of several kinds of items have in common.
namespace DetailTexts {
std::string With(const std::string& key, const FormatArgument& value);  // in the place of <%parameter>
int PercentOf(int value, int full);                                     // 0 when there is nothing to reach
std::string ExplainOf(const Parameter::Item::MasterNO& item);
std::string WeaponKey(Definition::Item::TypeID weapon);  // of its name; with "wa_" before it, of its category
std::string IconOf(Definition::MagicAttribute element);  // empty for none
std::string Stars(int rarity);
std::string ChanceOf(float percent);  // in words
// What a child chip takes of the links, as signs: those that it takes because its parent is less rare look different.
// With room for more, what is left is seen too.
std::vector<std::string> SignsOf(GlobalChip::LinkCost cost, int room = 0);
}  // namespace DetailTexts
