#pragma once
#include <optional>
#include <string_view>
#include <vector>

#include "definitions/character.hpp"
#include "net/calls/quests.hpp"
#include "net/messages/item.hpp"

// What there is to do in this world.
struct StandInQuest {
  uint32_t number;
  const char* name;
  int level, cost;  // of its enemies; in drive points
  // The rows from the start to the boss, each with three cells: i an item, h a recovery pot, e enemies, s somebody to
  // meet, B the boss, d an item that appears suddenly, - nothing and x no way. Before a row with a W a boss comes out
  // of turn.
  std::string_view route;
  std::vector<uint32_t> enemies;  // that wait on the way, in turn; the last one is the boss
  enum class Kind {
    Usual,
    Lent,  // the player borrows somebody who fights for him
    Hunt,  // only the boss counts: those beside it come back
    Told   // a story without a fight, and gone after it
  } kind = Kind::Usual;
  Definition::VessaClass onlyFor = Definition::VessaClass::None;
};
struct StandInAreaTraits {
  std::optional<GetQuestType> list = {};  // none: a chapter of a series, or a companion's story
  int number;
  const char* name;
  std::string_view stage = "Forest";  // where it is
  struct Story {
    int companion = 0, number = 0;  // from 1
    uint32_t opener = 0;            // a quest that has to be won before; none: the story has yet to be written
  } story = {};
  // When it can be won once more. All but the first are numbered as replies tell them.
  enum class Again { Always = -1, Never, Tomorrow, NextWeek } again = Again::Always;
};
struct StandInArea : StandInAreaTraits {
  std::vector<StandInQuest> quests;  // each opens when the one before it has been won

  static constexpr int OfNewcomers = 10009;  // the only one that they see, and that nobody else does
};
const std::vector<StandInArea>& StandInAreas();

// What is found in a row, and what a first victory in a quest or an area earns. Those of raids bring more as they grow.
Tarvex::Common::O::Item::CharaItemCommon MakeFoundItem(std::size_t row);
Tarvex::Common::O::Item::CharaItemCommon MakeRewardItem(uint32_t questNumber, int grownLevel = 0);
