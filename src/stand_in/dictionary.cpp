/*
 * Keeps the book of chips that the player has held, shows it by category and gives presents for
 * progress. Whoever asks through KnownTo first has new chips from the pack and the chip depot
 * entered. An entry in the state Discover still waits to be told; Announce moves it on to Miravel,
 * and looking at it sets ViewInfo. Only chips past Discover count as discovered, so presents
 * depend on what has been announced and not on what is merely held.
 */
#include <algorithm>

#include "base/format.hpp"
#include "definitions/chip.hpp"
#include "model/item/master_no.hpp"
#include "net/messages/chip_dictionary.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/quests.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O::Response;
using Definition::ChipDictionaryState;
using Definition::Item::TypeID;
using Tarvex::Common::O::Item::CharaItemCommon;
using Tarvex::Common::O::Item::ChipDictionaryParam;
using KnownChip = StandInAccount::KnownChip;

namespace {
// The id is also the place of the category's bit in CategoriesOf, so the two have to change
// together.
constexpr struct {
  int id;
  const char *name, *explain;
} Categories[]{{7, "Rarities", "Seven ★ and more"},  // they are shown in the order of their numbers
               {1, "Companions", "They come along"},
               {5, "Enemies", "They fight you"},
               {6, "Things", "For every day"}};
// These are totals, not steps: the second present comes at 10 chips, five after the first.
constexpr int ChipsForPresent[]{5, 10, 14, 15, 20, 25, 31}, Present = 5;  // Plumkin coins: one draw

int CategoriesOf(const CharaItemCommon& chip) {
  const TypeID type = ItemSerializer::MasterNO::LongToMasterNO(chip.masterno).Type;
  const bool isEnemy =
      type == TypeID::Darker || type == TypeID::Native || type == TypeID::Dragon || type == TypeID::Mecha;
  // Each chip is in exactly one of the categories 1, 5 and 6, and from rarity 7 on in 7 as well. A
  // Darker chip of rarity 8 gets 32 + 128 = 160.
  return 1 << (type == TypeID::SpecialVessa ? 1 : isEnemy ? 5 : 6) | (chip.rarity >= 7) << 7;
}

// Whatever the player has held of what is listed.
std::vector<KnownChip>& KnownTo(StandInAccount& account) {
  // The list is made once and kept, as this runs for every single entry that is described.
  static const auto listed = MakeAllChips();
  auto& known = account.knownChips;
  for (auto* items : {&account.details.itemsInPack, &account.chipDepot})
    for (auto& item : *items)
      if (std::ranges::count(listed, item.masterno, &CharaItemCommon::masterno) > 0 &&
          std::ranges::count(known, item.masterno, &KnownChip::masterNo) == 0)
        known.push_back({item.masterno});
  return known;
}

int CountIn(StandInAccount& account, ChipDictionaryState state) {
  return static_cast<int>(std::ranges::count(KnownTo(account), static_cast<int32_t>(state), &KnownChip::state));
}
// With 12 known chips of which 3 haven't been announced yet, this is 9.
int DiscoveredBy(StandInAccount& account) {
  return static_cast<int>(KnownTo(account).size()) - CountIn(account, ChipDictionaryState::Discover);
}

ChipDictionaryParam Describe(StandInAccount& account, int number) {
  constexpr int pictureOnly = 2;
  auto& known = KnownTo(account);
  ChipDictionaryParam entry;
  const CharaItemCommon chip = MakeChip(number);
  const auto found = std::ranges::find(known, chip.masterno, &KnownChip::masterNo);
  // The entry gets a chip of its own, because its number is replaced in the next line.
  entry.baseData = Poly<CharaItemCommon>(New<CharaItemCommon>(chip));
  entry.baseData->itemno = number;  // newer chips have higher ones
  // 0 stands for a chip that the player has never held. It is below Discover, so it counts neither
  // as new nor as discovered.
  entry.chipState = static_cast<uint8_t>(found == known.end() ? 0 : found->state);
  entry.categoryBit = CategoriesOf(chip);
  entry.limitDetailBit = pictureOnly;
  entry.dictionaryNo = number;
  return entry;
}

std::vector<ChipDictionaryParam> ListOf(StandInAccount& account, int category) {
  std::vector<ChipDictionaryParam> chips;
  // The numbers of the chips start at 1. The shift comes before the &: 160 shifted by 5 is 5,
  // whose last bit is set, so that chip is listed; shifted by 6 it is 2, and the chip is left out.
  for (int number = 1; number <= std::ssize(MakeAllChips()); ++number)
    if (auto entry = Describe(account, number); entry.categoryBit >> category & 1) chips.push_back(entry);
  return chips;
}

// Chips until the next present.
int RestOf(StandInAccount& account) {
  // The number of presents given is also the index of the next goal. After two presents the goal
  // is 14, so with 12 discovered chips 2 are left. When all have been given it is 0 too, so 0
  // alone doesn't mean that a present is due.
  const auto given = static_cast<std::size_t>(account.dictionaryPresents);
  return given >= std::size(ChipsForPresent) ? 0 : std::max(ChipsForPresent[given] - DiscoveredBy(account), 0);
}

// Entering only counts and describes. The states and the presents stay as they are until Announce.
void Enter(StandInAccount& account, EnterChipDictionaryResponse& reply) {
  constexpr int star = 10;
  *reply.pickupChip = Describe(account, star);
  for (auto& [id, name, explain] : Categories) {
    const auto chips = ListOf(account, id);
    const auto isNew = [](auto& chip) {  // those that are announced in a moment are too
      return chip.chipState == static_cast<uint8_t>(ChipDictionaryState::Discover) ||
             chip.chipState == static_cast<uint8_t>(ChipDictionaryState::Miravel);
    };
    reply.categories.push_back({id, name, explain, id, static_cast<int32_t>(std::ranges::count_if(chips, isNew))});
  }
  // This counts only chips in the state Discover, while the numbers of the categories include
  // Miravel too, and so can be higher.
  reply.newCount = account.CountNewChips();
  reply.clearArea = static_cast<int32_t>(account.victories.size());
  reply.discover = DiscoveredBy(account);
  reply.presentRest = RestOf(account);
}

void Announce(StandInAccount& account, CheckNewChipInfoResponse& reply) {
  // The loop runs over the account's own list, so nothing in it may call KnownTo, which could add
  // entries and move them in memory.
  for (KnownChip& chip : KnownTo(account)) {
    if (chip.state != static_cast<int32_t>(ChipDictionaryState::Discover)) continue;
    // From here on the chip counts as discovered, and the next call won't announce it again.
    chip.state = static_cast<int32_t>(ChipDictionaryState::Miravel);
    const auto [kind, type, sub, index] = ItemSerializer::MasterNO::LongToMasterNO(chip.masterNo);
    const auto chips = MakeAllChips();
    const auto same = std::ranges::find(chips, chip.masterNo, &CharaItemCommon::masterno);
    // A known chip that isn't on the list of all chips is told with rarity 1.
    reply.newChipList.push_back({static_cast<int32_t>(kind), static_cast<int32_t>(type), 0, index,
                                 same == chips.end() ? uint8_t{1} : same->rarity, static_cast<uint64_t>(index)});
  }
  // This has to follow the announcements, which raise the number of discovered chips. A jump from
  // 4 to 11 passes two goals and brings two presents. The size is checked as well because RestOf
  // stays 0 after the last present, and the loop would never end.
  while (account.dictionaryPresents < static_cast<int32_t>(std::size(ChipsForPresent)) && RestOf(account) == 0) {
    account.Deliver(MakeMoney(StandInMoney::PlumkinCoins, Present), Present, "For the chips that you have discovered");
    ++account.dictionaryPresents;
    ++reply.getPresentNum;
  }
  reply.clearArea = static_cast<int32_t>(account.victories.size());
  // One call fills the list by category and returns the total. A chip of rarity 7 or more is in
  // two categories, so their sum can be higher than that total.
  reply.discover = account.CountDiscoveries(reply.chipDiscovers);
  reply.presentRest = RestOf(account);
}
}  // namespace

int32_t StandInAccount::CountDiscoveries(std::vector<Tarvex::Common::O::Chip::ChipDiscoverParam>& categories) {
  for (auto& category : Categories) {
    const auto chips = ListOf(*this, category.id);
    const auto isDiscovered = [](auto& chip) {
      return chip.chipState > static_cast<uint8_t>(ChipDictionaryState::Discover);
    };
    categories.push_back({category.id, static_cast<int32_t>(std::ranges::count_if(chips, isDiscovered))});
  }
  return DiscoveredBy(*this);
}

// As the count goes through KnownTo, chips that have just come into the pack are included.
int32_t StandInAccount::CountNewChips() { return CountIn(*this, ChipDictionaryState::Discover); }

void AnswerDictionary(StandIn& server) {
  server.On([](StandInCall& call, EnterChipDictionaryResponse& reply) { Enter(call.account, reply); });
  server.On([](StandInCall& call, CheckNewChipInfoResponse& reply) { Announce(call.account, reply); });
  server.On([](StandInCall& call, GetChipDictionaryResponse& reply) {
    // The mask keeps the category between 0 and 31, as ListOf shifts a 32-bit number by it and a
    // larger or negative shift isn't defined. 33 becomes 1.
    reply.chipList = ListOf(call.account, static_cast<int>(call.Number("CATEGORYID")) & 31);
  });
  server.On([](StandInCall& call, ChangeChipViewStateResponse&) {
    // The list ends at the first number that is missing. Chips that aren't known are passed over,
    // and none are entered here.
    for (int i = 0;; ++i) {
      const int64_t masterNo = call.Optional(Format("MASTERNO_[{0}]", i));
      const auto chip = std::ranges::find(call.account.knownChips, masterNo, &KnownChip::masterNo);
      if (masterNo == 0) return;
      if (chip != call.account.knownChips.end()) chip->state = static_cast<int32_t>(ChipDictionaryState::ViewInfo);
    }
  });
  server.On([](StandInCall& call, GetChipDictionaryPresentResponse& reply) {
    constexpr uint8_t coins = 2;
    for (int i = 0; i < static_cast<int>(std::size(ChipsForPresent)); ++i) {
      // Presents are given in the order of their goals, so the number given is enough to tell them
      // apart: with 2 given, those for 5 and 10 chips are done and the one for 14 is still to
      // come.
      const bool isGet = i < call.account.dictionaryPresents;
      ChipDictionaryPresentStruct present;
      present.presentType = coins;
      present.requestNum = ChipsForPresent[i];
      present.presentNum = Present;
      present.isGet = isGet;
      (isGet ? reply.presentsYet : reply.presentsStill).push_back(present);
    }
  });
}
