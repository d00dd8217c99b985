/*
 * Names the tickets and balances that a player can own, and gives the premium shop its
 * explanations. A row of names is keyed by four numbers, the last of them the index or, for
 * balances, a constant. One list of tickets feeds both the names and the shop's details. The table
 * of balances is used twice, the second time with the groups of the exchange shops added.
 */
#include <map>

#include "content/records/regulation_equipment.hpp"
#include "content/text_database.hpp"
#include "definitions/item.hpp"
#include "definitions/item_type_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"

using namespace Contents::Text;
using Definition::Item::KindID;
using Definition::Item::TypeID;

// What the server gives needs a name here, or the client takes it for a thing of the sibling game.
void AddItemNames(StandInContent& content) {
  // The index is the last number of the key as it stands, not the place in this list, so it may
  // leap from 2 to 26.
  constexpr struct {
    TypeID type;
    int index;
    const char* name;
  } Tickets[]{{TypeID::StackTicket, 0, "30-day premium set"}, {TypeID::StackTicket, 1, "60-day premium set"},
              {TypeID::StackTicket, 2, "90-day premium set"}, {TypeID::StackTicket, 26, "1-day premium set"},
              {TypeID::StackPass, 6, "Ticket for a draw"},    {TypeID::StackPass, 7, "Gold ticket for a draw"}};
  // The rows are gathered by text ID first, so that each ID is added once with all its rows,
  // whichever types share a table.
  std::map<Contents::TextID, Item::Format> tables;
  for (auto& [type, index, name] : Tickets)
    AddRow<Assign::Type4Int>(tables[Database::GetTextID(KindID::Stack, type, 0)],
                             std::vector{static_cast<int>(KindID::Stack), static_cast<int>(type), 0, index}, name);
  for (auto& [id, table] : tables) content.text.Add(id, table);

  Charged::Format balances;
  constexpr std::pair<int, const char*> names[]{
      {9, "Bonus points"},      {13, "Drive passes"},       {14, "AP passes"},
      {15, "Scape dolls"},      {17, "Small drive passes"}, {18, "Market tickets"},
      {19, "Super triggers"},   {21, "Absolute triggers"},  {22, "Companion ticket"},
      {24, "Dice coins"},       {25, "Dice tickets"},       {26, "Eternal jewels"},
      {28, "Companion points"}, {34, "Rare enemy points"},  {98, "FUN"},
      {99, "Plumkin coins"}};
  for (auto& [type, name] : names)
    AddRow<Assign::Type4Int>(balances, std::vector{static_cast<int>(KindID::Charges), type, 0, 1}, name);
  // The same table then grows by three rows for Condition_Group, which so has the 16 balances and
  // the groups, 19 rows in all.
  content.text.Add(Contents::TextID::Charged_Item, balances);

  // What exchange shops take: these, or any of a group.
  AddRow<Assign::Type4Int>(balances, std::vector{251, 94, 0, 0}, "Unit with 2 stars");
  AddRow<Assign::Type4Int>(balances, std::vector{251, 95, 0, 0}, "Chip of a companion");
  AddRow<Assign::Type4Int>(balances, std::vector{251, 98, 0, 1}, "Chip of a rare enemy");
  content.text.Add(Contents::TextID::Condition_Group, balances);

  // What the premium shop tells about its goods.
  Contents::Regulation::IndividualItemDetail_Setting::Format details;
  // Passes get a name above but no details here: four of the six rows pass the test.
  for (auto& [type, index, name] : Tickets)
    if (type == TypeID::StackTicket)
      details.Information.push_back(
          {.Kind = static_cast<int32_t>(KindID::Stack),
           .Type = static_cast<int32_t>(type),
           .Index = index,
           .Explanation = "Use it under \"Premium tickets\", and trades on the market take no tickets.",
           .DetailFlag = 1});
  content.regulation.Add(Contents::RegulationID::IndividualItemDetail_Setting, details);
}
