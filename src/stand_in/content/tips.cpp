// What the screens tell while the player waits.
#include "base/format.hpp"
#include "content/records/regulation_quest.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/quests.hpp"
#include "stand_in/content/text_rows.hpp"
#include "stand_in/content/towers.hpp"

// Fills two tables that belong together: the tips, each under its number, and for each place a row
// that says which of them count there. Both go by the order of the array.
void AddTips(StandInContent& content) {
  constexpr int lobby = 1000001, survival = 70001;
  // By number. The first ones are about the lobby, the others about quests.
  constexpr const char* tips[]{"Rest your finger on the picture of an item to read more about it.",
                               "What you have locked can't be sold or used up.",
                               "Some orders are there every day. Look what they bring!",
                               "What your pack has no room for waits in the delivery box.",
                               "Drive comes back by itself, also while you don't play.",
                               "Keep your favourite palettes under a name, and put them on again at once.",
                               "You can choose which of your companions stands in the lobby.",
                               "Plumkin coins pay for draws. The login bonus brings some each day.",
                               "Better equipment makes quests easier.",
                               "Attack with the element to which an enemy is weak.",
                               "A friend who comes along brings a chip that helps you too.",
                               "When an enemy is about to strike, flick aside.",
                               "Chips need CP. It comes back in the course of the fight.",
                               "Chips are the best finds. The strongest enemies have the rarest ones.",
                               "There is more than one way to most bosses. Look what lies on each.",
                               "When your level rises, your drive is full again."};
  // The split is by position: tips 0 to 7 are for the lobby and 8 to 15 for quests. A new lobby
  // tip has to go in before the first quest tip, and this number has to grow with it.
  constexpr int aboutLobby = 8, all = std::size(tips);
  Contents::Text::UI::Format texts;
  for (int i = 0; i < all; ++i) AddRow<Contents::Text::Assign::TypeString>(texts, FormatValue(i, "0000"), tips[i]);
  content.text.Add(Contents::TextID::UI_QuestTips, texts);

  Contents::Regulation::QuestTips::Format rows;
  // Each row holds one priority for every tip, in the order of the array, so tip 3 is judged by
  // entry 3. In the lobby tip 7 gets 1 and tip 8 gets 0; everywhere else it is the reverse.
  const auto add = [&](int place, bool isLobby) {
    auto& row = rows.Information.emplace_back();
    row.ID = place;
    for (int i = 0; i < all; ++i) row.Priority.push_back((i < aboutLobby) == isLobby);
  };
  add(lobby, true);
  add(survival, false);
  // Quests and tower blocks go into the same table as the lobby, so their numbers must not meet.
  for (auto& area : StandInAreas())
    for (auto& quest : area.quests) add(static_cast<int>(quest.number), false);
  for (auto& tower : StandInTowers())
    for (auto& block : tower.blocks) add(block.number, false);
  content.regulation.Add(Contents::RegulationID::QuestTips, rows);
}
