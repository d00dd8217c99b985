// What the web tells about the game. The lines are short, as some devices show them without breaking any.
#include <algorithm>

#include "stand_in/content/content.hpp"

namespace {
// The order counts, since MakePage takes the first row that fits. A longer path has to stand
// before a shorter one that it begins with: if "help" came before "help/quests", the page about
// quests would never show. The empty path at the end fits everything, so it has to stay last.
constexpr struct {
  // Without a slash in front. "help/quests/1" leads to the quests, and "help/other" falls through
  // to the general help.
  std::string_view path;  // whatever begins with it
  // Up to six lines; those not given are null.
  const char *title, *lines[6];
} Pages[]{
    {"veltrane/players/news",
     "News",
     {"Welcome! This is a server of your own.", "The tower, the raids and the survival battles are open.",
      "A present for each day waits in the lobby.", "The item code LUCKY CLOVER LEAF brings another one."}},
    {"veltrane/sp/players/news",
     "Draws",
     {"Plumkin coins, tickets, FUN or AC pay for a draw.", "Eleven draws at once cost as much as ten.",
      "\"Chances\" tells how likely each chip is."}},
    {"help/ranking",
     "Rankings",
     {"All that you do in an event counts.", "Rewards come when the event is over.",
      "Each month there are new ones, also in the towers.", "You may show one of your places to others."}},
    {"help/quests",
     "Quests",
     {"A quest takes drive, which comes back with time.", "Each one that you win opens the next.",
      "Quick victories without a scratch earn medals.", "All medals of an area earn a reward."}},
    {"help/chips",
     "Chips",
     {"A palette holds a weapon and five chips.", "Together they must not cost too much.",
      "The laboratory makes them stronger,", "and gives some of them a new form."}},
    {"help/links",
     "Linked chips",
     {"A chip carries up to three others below it.", "They do nothing themselves, but make it stronger.",
      "What they add, and below which chips, stands", "on the second page of their details.",
      "Together they must not cost too much."}},
    {"help/recommendation",
     "Recommended equipment",
     {"The game chooses your strongest weapon,", "the best units and the rarest chips.",
      "With \"Choose by wishes\" you tell it", "which elements and weapons you like.",
      "Linked chips have to be chosen anew."}},
    {"help",
     "Help",
     {"Touch the field to strike, and a chip to use it.", "Flick to the side or back to avoid a blow.",
      "Whoever falls can get up for a coin or a doll.", "Under \"Equipment\" you make chips,",
      "weapons and units stronger."}},
    {"legal",
     "Terms of sale",
     {"AC is the currency that money buys.", "This server takes no real money:", "whatever you buy here is free."}},
    {"privacy", "Privacy", {"All that you do here stays on this device,", "in the folder of the game's data."}},
    {"terms", "Terms of use", {"This server is yours: play as you like.", "Be kind to your companions."}},
    {"account", "Your account", {"Any ID and any password lead to your character here."}},
    {"profile_oem", "Your account", {"Any ID and any password lead to your character here."}},
    {"social", "Social services", {"This server knows none, so there is", "no account that you could link."}},
    {"leisure",
     "Dice games",
     {"There are three new games every day.", "Your winnings are coins for the exchange shop."}},
    {"dice",
     "The dice game",
     {"You and your challenger throw three dice each.", "The higher sum wins, but three of a kind beat all else.",
      "Whoever wins may meet the next challenger."}},
    {"", "The game's pages", {"There is nothing to read here."}},
};
}  // namespace

// Builds the whole page from the first row that fits the path. Title and lines go into the HTML as
// they stand, so signs such as < or & have to be written as entities in the table.
std::string MakePage(std::string_view path) {
  // The result can be read without a check for the end, because the last row has an empty path and
  // every path begins with that.
  const auto& [start, title, lines] =
      *std::ranges::find_if(Pages, [=](auto& page) { return path.starts_with(page.path); });
  // One side of each + has to be a std::string, as two bare pointers can't be added.
  std::string text = "<html><head><title>" + std::string(title) + "</title></head><body><h1>" + title + "</h1>";
  // Goes through all six places, so the null ones of shorter pages have to be skipped: the page
  // about privacy has two lines and four nulls.
  for (const char* line : lines)
    if (line) text += "<p>" + std::string(line) + "</p>";
  return text + "</body></html>";
}
