/*
 * Turns the ability codes of an item into elements with their figures and text. Read splits a code
 * into family and ID, takes the rule from the table of that family and the text from the matching
 * one; GetElementList keeps what Read accepts.
 */
#include "model/item/element.hpp"

#include "content/regulation_database.hpp"
#include "content/text_database.hpp"

using Definition::Item::ElementType;
using namespace Contents::Regulation::Database;

namespace {

// False when the code names none that is known.
bool Read(uint16_t code, Parameter::Item::Element& element) {
  // The lower 9 bits are the ID, those above the family: 1029 is 2 * 512 + 5, so family 2 and ID
  // 5.
  element.Family = static_cast<ElementType>(code >> 9);
  element.ID = code & 511;
  auto describe = [&](Contents::TextID names, const auto& rule) {
    if (!rule) return false;
    element.Level = rule->Level;
    element.Rarity = rule->Rarity;
    element.Type = rule->Type;
    element.Text = Contents::Text::Database::GetInformation_Explain(names, element.ID);
    // A rule without a text is not enough. The element is partly filled by then, so it must not be
    // used after a false.
    return element.Text != nullptr;
  };
  using enum Contents::TextID;
  switch (element.Family) {
    case ElementType::Booster: return describe(Explain_Element_Booster, GetInformation_ElementBooster(element.ID));
    case ElementType::Abnormal: return describe(Explain_Element_Abnormal, GetInformation_ElementAbnormal(element.ID));
    case ElementType::Resist: return describe(Explain_Element_Resist, GetInformation_ElementResist(element.ID));
    case ElementType::Special: return describe(Explain_Element_Special, GetInformation_ElementSpecial(element.ID));
    case ElementType::UserSkill:
      return describe(Explain_Element_UserSkill, GetInformation_ElementUserSkill(element.ID));
    case ElementType::UserSkill2:
      return describe(Explain_Element_UserSkill2, GetInformation_ElementUserSkill2(element.ID));
    default: return false;
  }
}

}  // namespace

std::vector<Parameter::Item::Element> ItemSerializer::Element::GetElementList(const Codes& codes) {
  std::vector<Parameter::Item::Element> elements;
  // Unknown codes leave no gap, so a place in the result need not be the place of the code.
  for (uint16_t code : codes)
    if (Parameter::Item::Element element; Read(code, element)) elements.push_back(std::move(element));
  return elements;
}
