/*
 * Runs the page on which boxes are drawn from for points. CoShow resets the shared state in
 * Global::raidScratch, shows the boxes and takes one press after another until the player goes
 * back or leaves. CoUse answers a press with a draw, a web page or another choice of box, and then
 * has CoShowBoxes build the page again from that state. The free functions turn a box into what
 * the windows show: its entry in the list, its text and its prices.
 */
#include "scenes/lobby/scratch/raid_lobby_gachan_scene.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "scenes/lobby/scratch/box_draws.hpp"
#include "scenes/lobby/scratch/prizes.hpp"
#include "state/global_raid_scratch.hpp"
#include "ui/dialog/web_dialogs.hpp"

using Contents::Text::Database::GetString_UI;
using Box = ScratchDraw::Box;

namespace {
// The order matters: OfferOf adds one price for each of these, and CoUse takes the number of the
// touched price as the place in here.
constexpr struct {
  const char* button;
  BoxDraws draws;
} Ways[]{
    {"PlayBonusButton", BoxDraws::One}, {"PlayBonus11Button", BoxDraws::Ten}, {"PlayBonusAllButton", BoxDraws::All}};

ScratchListWindow::Entry EntryOf(const Box& box) {
  // How many single draws the points pay for, rounded down: 950 points at 100 each make 9. A price
  // of 0 gives 0 instead of a division by zero. The mark 99+ starts at 100.
  const int64_t draws = box.ticketNum > 0 ? box.bonusPoint / box.ticketNum : 0;
  const bool isNow = Global::raidScratch->IsNowRaidScratch(box);
  return {.name = box.eventName,
          .mark = isNow ? "New" : "",
          .count = draws > 99 ? "99+" : ToText(draws),
          .title = Format(GetString_UI("raid_scratch_title"), box.eventName),
          .banner = box.bannerUrl,
          .picture = isNow ? "sc_enemyicon01" : "sc_enemyicon02"};
}

// A picture has no title.
std::string TextOf(const Box& box) {
  // The stage shown stops at the last one: step 7 of 5 reads as 5, and from there on the text
  // speaks of a reset.
  const int stage = std::min(box.stepCount, box.maxStageNum);
  const std::string points = Format(GetString_UI("raid_scratch_bonus_new_point"), Format("{0:N0}", box.bonusPoint));
  const char* left = stage < box.maxStageNum ? "raid_scratch_all_items" : "raid_scratch_all_items_reset";
  return (box.bannerUrl.empty() ? "" : Format(GetString_UI("raid_scratch_title"), box.eventName) + "\n") + points +
         "\n" + Format(GetString_UI("raid_scratch_now_stage"), stage) + Format(GetString_UI(left), box.stockNum) +
         "\n" + Format(GetString_UI("raid_scratch_stage_info"), stage);
}

ScratchOfferWindow::Offer OfferOf(const Box& box) {
  if (box.ticketType != 0) return {};  // not for points
  ScratchOfferWindow::Offer offer{.text = TextOf(box)};
  for (auto& [button, draws] : Ways) {
    // At least 1, so that a count of 0 doesn't make the price 0. Ten stays at 10 even if fewer are
    // left, and is then not offered.
    const int count = draws == BoxDraws::Ten ? 10 : std::max(CountOf(draws, box), 1);
    const int64_t price = int64_t{box.ticketNum} * count;
    // At 100 points a draw, ten cost 1000: with 1000 points but 9 prizes left, the price is listed
    // but not offered. Leaving it out instead would shift the places that CoUse relies on.
    offer.prices.push_back({.button = button,
                            .count = count,
                            .price = price,
                            .unit = "Points",
                            .isOffered = price > 0 && box.bonusPoint >= price && box.stockNum >= count});
  }
  return offer;
}
}  // namespace

Task RaidLobbyGachanScene::CoShow() {
  constexpr int ScratchMusic = 9;
  Label(*help, "menu_main_button_help");
  Label(*prizes, "ac_detail_button_text");
  *Global::raidScratch = {};  // nothing stays of an earlier visit
  Run(CoPlayScreenMusic(ScratchMusic));
  co_await CoShowBoxes();
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) co_return co_await CoLeave();
    // Going back closes the window before the scene changes, whereas an order to leave is left to
    // CoLeave.
    if (IsBack(press)) break;
    co_await CoUse(press);
  }
  co_await CoCloseWindow();
  GotoNextScene("LobbyRaidEventScene");
}

Task RaidLobbyGachanScene::CoShowBoxes() {
  GlobalRaidScratch& boxes = *Global::raidScratch;
  // This runs after every press, so it fetches again just when the state is marked as outdated.
  if (boxes.isOutdated) co_await CoFetchBoxes();
  std::vector<ScratchListWindow::Entry> entries;
  for (auto& box : boxes.ScrachList) entries.push_back(EntryOf(*box));
  const auto chosen = boxes.GetScratch();
  // Without a chosen box the offer is empty and the page about prizes can't be opened, which is
  // why CoUse may read the box there unchecked.
  ShowTop(entries, boxes.selectScratchNo, "img/raidScratch/", chosen ? OfferOf(*chosen) : ScratchOfferWindow::Offer());
  prizes->object->SetActive(chosen && !chosen->lineUpUrl.empty());
  help->object->SetActive(!boxes.helpUrl.empty());
  co_await CoOpenTop("raid_scratch_guide_00");
}

Task RaidLobbyGachanScene::CoUse(const Press& press) {
  GlobalRaidScratch& boxes = *Global::raidScratch;
  // A negative number means that the press was for none of the prices.
  if (const int price = offer->PriceOf(press); price >= 0) {
    if (const auto draw = co_await CoDrawFromBox(boxes.GetScratch(), Ways[price].draws, progress))
      co_await CoShowPrizes(*this, draw);
  } else if (prizes->Sent(press)) {
    co_await CoShowPage(boxes.GetScratch()->lineUpUrl);
  } else if (help->Sent(press)) {
    co_await CoShowPage(boxes.helpUrl);
  } else {
    boxes.selectScratchNo = PlaceAfter(press, boxes.selectScratchNo);
  }
  co_await CoShowBoxes();
}
