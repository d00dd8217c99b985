#pragma once
#include <array>
#include <vector>

#include "content/records/text.hpp"
#include "definitions/item_list.hpp"

namespace Parameter::Item {
// A special ability of a weapon or unit. Its figures stand in the rules of its family, under its ID.
struct Element {
  Definition::Item::ElementType Family{};
  int32_t ID = 0;
  int32_t Level = 0, Rarity = 0;
  int32_t Type = 0;                                      // within the family
  Ref<const Contents::Text::Explain::Information> Text;  // its name and explanation
};
}  // namespace Parameter::Item

namespace ItemSerializer::Element {

// Items name their abilities by codes of 12 bits: the family above, the ID below.
using Codes = std::array<uint16_t, 8>;

// The abilities that the content database knows, in the order of their codes.
std::vector<Parameter::Item::Element> GetElementList(const Codes& codes);

}  // namespace ItemSerializer::Element
