/*
 * Keeps the friendship with the companions who live in chips, and decides which of their stories
 * are open. The state is stored twice: in the words of a companion's chips and in
 * account.friendships, from which Remember fills in a chip. Befriend runs for a quest result: it
 * reads the state through Friendship, lets Fill raise the gauge, raises the level for a first
 * victory in her story, and writes it back with Keep. Stage and gauge feed OpenStories, which
 * IsOpen combines with the quests won. Answer reports all this and notes who has been greeted.
 */
#include "stand_in/content/companions.hpp"

#include <algorithm>
#include <set>

#include "model/item/chip.hpp"
#include "model/item/words.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/chip.hpp"
#include "net/messages/gearmaid_quest.hpp"
#include "net/messages/quest_result.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/quests.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;

namespace {
constexpr int FullGauge = 100, LastStage = 4;

using State = Parameter::Item::Chip::Dynamic;

// All forms of her chip remember the same, in the depot too.
template <class Account, class Visit>
void EachChipOf(Account& account, int companion, Visit visit) {
  for (auto* items : {&account.details.itemsInPack, &account.chipDepot})
    for (auto& item : *items) {
      // Gives null for items that have no chip extras, which are passed over.
      const auto* extras = dynamic_cast<const Item::ChipExParams*>(item.exparams.get());
      if (extras && extras->gearmaidID == companion) visit(item, *extras);
    }
}

void Write(const StandInAccount::Friendship& now, Item::CharaItemCommon& chip) {
  State state;
  // Reads the words first because they also hold the level of the chip and other values that must
  // stay as they are.
  ItemSerializer::ReadWords(chip, state);
  state.FriendShipLv = now.level;
  state.StageLv = now.stage;
  state.ReleaseExp = now.exp;
  state.ReleaseExpMax = FullGauge;
  ItemSerializer::WriteWords(state, chip);
  TellBond(chip);
}

struct Friendship {
  int level = 0, stage = 1, exp = 0;  // level 0: the player doesn't have her chip
  bool isGrown = false;               // her chip is as strong as it gets

  Friendship(const StandInAccount& account, int companion) {
    EachChipOf(account, companion, [this](auto& item, auto& extras) {
      State state;
      ItemSerializer::ReadWords(item, state);
      // Comes before the check below, so that any form at its highest level counts, not just the
      // one with the best friendship.
      isGrown |= state.Level >= extras.maxlevel;
      // The highest friendship wins, and among equals the chip that comes later. A chip whose
      // words still hold 0 counts as level 1, so level stays 0 only when the player has none of
      // her chips.
      if (state.FriendShipLv < level) return;
      level = std::max(state.FriendShipLv, 1);
      stage = std::max(state.StageLv, 1);
      exp = state.ReleaseExp;
    });
  }
  void Keep(StandInAccount& account, int companion) const {
    const StandInAccount::Friendship now{companion, level, stage, exp};
    // Replaces the old entry, so there is at most one for a companion and the search in Remember
    // can't meet an outdated one.
    std::erase_if(account.friendships, [=](auto& known) { return known.companion == companion; });
    account.friendships.push_back(now);
    EachChipOf(account, companion, [&](auto& item, auto&) { Write(now, item); });
  }

  // Stage 1 opens nothing, stage 3 opens two stories. The last stage opens its own story only when
  // the gauge is full: stage 4 with 80 gives 3, with 100 it gives 4.
  int OpenStories() const { return level == 0 ? 0 : stage - 1 + (stage == LastStage && exp == FullGauge); }
};

bool HasStories(int companion) {
  const auto found = std::ranges::find(StandInCompanions(), companion, &StandInCompanion::number);
  return found != StandInCompanions().end() && !found->stories.empty();
}

// What the gauge brings when it is full: the next story, between best friends a present, and with somebody who has no
// story the friendship itself.
void Fill(StandInAccount& account, Friendship& now, GearmaidQuestResult& result,
          std::vector<Quest::QuestResultItem>& items) {
  constexpr int gain = 40;
  // The caller must have set gearmaidID and questReleaseExp in the result: the first is looked up
  // here, and from the second addExp is worked out at the last stage.
  const bool hasStories = HasStories(result.gearmaidID), wasFull = now.exp == FullGauge;
  result.addExp = gain;
  now.exp += gain;
  // What goes beyond a full gauge is kept: 80 and 40 make 120, which leaves 20 for the next round.
  // At the last stage nothing is carried over.
  if (now.exp < FullGauge) return;
  if (now.level == BestFriends) {
    const auto present = *MakeGoods(StandInQuests::MakeFind(account, 0).masterno, 1);
    StandInQuests::Reward(account, items, present, Quest::ResultType::None);  // she hands it over in her own window
    result.presentMasterNo = present.masterno;
    result.presentNum = 1;
    now.exp -= FullGauge;
  } else if (!hasStories) {
    result.releaseStoryNo = ++now.level == BestFriends;
    now.exp -= FullGauge;
  } else if (now.stage < LastStage) {
    result.releaseStoryNo = now.stage++;
    now.exp -= FullGauge;
  } else {
    // The story is reported only when the gauge becomes full, not after each further quest. From
    // 80 the reply shows a gain of 20 rather than 40.
    result.releaseStoryNo = wasFull ? 0 : LastStage;
    result.addExp = FullGauge - result.questReleaseExp;  // it stays full
    now.exp = FullGauge;
  }
}

std::set<int> CompanionsInUse(const StandInAccount& account) {
  // A set, because several chips in the palette may belong to the same companion, who should gain
  // once for a quest.
  std::set<int> companions;
  const auto slots = account.details.palettes.at(account.details.selectPaletteNo).slots();
  for (auto& companion : StandInCompanions())
    EachChipOf(account, companion.number, [&](auto& item, auto&) {
      if (std::ranges::count(slots, static_cast<uint64_t>(item.itemno)) > 0) companions.insert(companion.number);
    });
  return companions;
}

Quest::AreaSummary Summarize(const StandInAccount& account, const StandInArea& area) {
  const auto& story = area.story;
  Quest::AreaSummary summary = StandInQuests::Summarize(account, area);
  summary.releaseQuestNo = static_cast<int32_t>(story.opener);
  summary.isReleaseQuestNoCleared = story.opener != 0 && account.HasWon(story.opener);
  summary.gearmaidStoryNo = story.number;
  // A first story can be listened to before it begins.
  if (!StandInStories::IsOpen(account, area))
    summary.areaStatus = story.number == 1 ? Quest::AreaStatus::Prologue : Quest::AreaStatus::None;
  for (auto& quest : summary.questList) {
    const auto found = MakeRewardItem(quest.questNo);
    quest.pickUpItemMasterNo = found.masterno;
    quest.pickUpItemIcon = found.icon;
    quest.pickUpItemRarity = found.rarity;
    quest.pickUpItemCommon = Poly<Item::CharaItemCommon>(New<Item::CharaItemCommon>(found));
  }
  return summary;
}

std::vector<int32_t> NewCompanions(const StandInAccount& account) {
  std::vector<int32_t> companions;
  for (auto& companion : StandInCompanions())
    if (Friendship(account, companion.number).level > 0 &&
        std::ranges::count(account.greetedCompanions, companion.number) == 0)
      companions.push_back(companion.number);
  return companions;
}
}  // namespace

bool StandInStories::IsOpen(const StandInAccount& account, const StandInArea& area) {
  const auto& [companion, number, opener] = area.story;
  const auto isLived = [&](const StandInArea& story) { return account.HasWon(story.quests.back().number); };
  // Looks at the area just before this one in memory, so area must be an element of StandInAreas()
  // and not a copy, and the stories of a companion must follow each other there. The first story
  // has no earlier one and stops before that look.
  const bool isNext = number == 1 || isLived(*(&area - 1)) || isLived(area);  // some were lived in another order
  return isNext && opener != 0 && account.HasWon(opener) && number <= Friendship(account, companion).OpenStories();
}

bool StandInStories::HasUnfinished(const StandInAccount& account) {
  return std::ranges::any_of(StandInAreas(), [&](auto& area) {
    return area.story.companion != 0 && IsOpen(account, area) && !account.HasWon(area.quests.back().number);
  });
}

bool StandInStories::HasNews(const StandInAccount& account) { return !NewCompanions(account).empty(); }

void StandInStories::Remember(const StandInAccount& account, Item::CharaItemCommon& chip) {
  const auto* extras = dynamic_cast<const Item::ChipExParams*>(chip.exparams.get());
  if (!extras) return;
  const auto known = std::ranges::find(account.friendships, extras->gearmaidID, &StandInAccount::Friendship::companion);
  if (known != account.friendships.end()) Write(*known, chip);
}

void StandInStories::Befriend(StandInAccount& account, const StandInArea& area, bool isFirstVictory,
                              QuestResultResponse& reply) {
  // Kept apart from the set below: only those whose chips are in the palette gain on the gauge,
  // while the companion of the story gets her level for it even when she stayed at home.
  const std::set<int> inUse = CompanionsInUse(account);
  std::set<int> companions = inUse;
  if (isFirstVictory && area.story.companion != 0) companions.insert(area.story.companion);
  for (const int companion : companions) {
    Friendship now(account, companion);
    auto& result = reply.gearmaidQuestResultList.emplace_back();
    result.gearmaidID = companion;
    const auto chip = MakeChip(ChipOf(companion));
    result.masterNoBeforeEvolution = chip.masterno;
    result.iconBeforeEvolution = chip.icon;
    result.friendshipLevelBefore = now.level;
    result.questReleaseLevelBefore = now.stage;
    // The values from before the quest must be noted before Fill changes them; Fill also reads
    // this one.
    result.questReleaseExp = now.exp;
    result.questReleaseMaxExp = result.nextQuestReleaseMaxExp = FullGauge;
    if (inUse.contains(companion)) Fill(account, now, result, reply.resultItems);
    // The level goes up inside the condition, after the other checks, so a repeated victory or
    // somebody else's quest leaves it alone. Becoming best friends ends the stages and empties the
    // gauge, which from then on brings presents.
    if (companion == area.story.companion && isFirstVictory && now.level < BestFriends && ++now.level == BestFriends) {
      now.stage = BestFriends;
      now.exp = 0;
    }
    result.friendshipLevelAfter = now.level;
    result.questReleaseLevelAfter = now.stage;
    result.isGrindFriendshipMax = now.level == BestFriends && now.isGrown;
    now.Keep(account, companion);
  }
}

void StandInStories::Answer(StandIn& server) {
  server.On([](StandInCall& call, GetGearmaidQuestListResponse& reply) {
    const StandInAccount& account = call.account;
    reply.hasReceivedGearmaidQuest = account.orderedQuest != 0;
    reply.newGearmaidIdList = NewCompanions(account);
    reply.isNotCleraQuest = StandInStories::HasUnfinished(account);
    for (auto& companion : StandInCompanions()) {
      const Friendship now(account, companion.number);
      auto& summary = reply.gearmaidQuestSummaryList.emplace_back();
      summary.gearmaidID = companion.number;
      const auto chip = MakeChip(ChipOf(companion.number));
      summary.masterNoBeforeEvolution = chip.masterno;
      summary.iconBeforeEvolution = chip.icon;
      summary.isGearmaidChipAcquired = now.level > 0;
      summary.friendshipLevel = now.level;
      summary.questReleaseLevel = now.level == BestFriends ? BestFriends : now.OpenStories();
      summary.questReleaseExp = now.exp;
      summary.questReleaseMaxExp = FullGauge;
      // The stage of best friends is set to BestFriends, so it is held to the last real one here.
      summary.stageNo = std::min(now.stage, LastStage);
      summary.isGrindFriendShipMax = now.level == BestFriends && now.isGrown;
      summary.sortId = static_cast<int32_t>(reply.gearmaidQuestSummaryList.size());
      for (auto& area : StandInAreas())
        if (area.story.companion == companion.number) summary.areaList.push_back(Summarize(account, area));
    }
  });
  server.On([](StandInCall& call, SetGearmaidEventFlagResponse&) {
    // What isn't a number is passed over, and a companion is noted once even if the client sends
    // her again.
    for (auto& companion : call.List("GEARMAIDID"))
      if (const auto number = TryParse<int32_t>(companion);
          number && std::ranges::count(call.account.greetedCompanions, *number) == 0)
        call.account.greetedCompanions.push_back(*number);
  });
}
