#include "content/records/text.hpp"
#include "stand_in/content/content.hpp"

// What the server gives needs a name here, or the client takes it for a thing of the sibling game.
void AddItemNames(StandInContent& content) {
  constexpr int Stack = 3, Ticket = 20;
  Contents::Text::Item::Format tickets;
  for (auto& [index, name] : {std::pair(0, "Premium set for 30 days"),
                              {1, "Premium set for 60 days"},
                              {2, "Premium set for 90 days"},
                              {26, "Premium set for a day"}}) {
    auto key = New<Contents::Text::Assign::Type4Int>();
    key->Param = {Stack, Ticket, 0, index};
    auto& row = tickets.Information.emplace_back();
    row.Assign = Ref<Contents::Text::Base::Assign>(key);
    row.Name = name;
  }
  content.text.Add(Contents::TextID::Item_Stack_PaidTicket, tickets);
}
