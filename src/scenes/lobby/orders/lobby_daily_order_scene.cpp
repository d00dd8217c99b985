/*
 * Runs the screen of the daily orders: fetches the list, clears the marks of the quick menu, and
 * then answers presses until the player leaves or picks a way to another scene. An order's jump
 * button is looked up in a table by the kind of the order. The mark for weekly orders is handled
 * apart, since it goes only when their tab is open.
 */
#include "scenes/lobby/orders/lobby_daily_order_scene.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "net/calls/items.hpp"
#include "net/calls/lobby.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/quick_menu.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "scenes/lobby/top/lobby_news.hpp"
#include "state/global_account.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/quick_menu.hpp"

using Tarvex::Common::O::DailyOrder::eOrderKind;
using Tarvex::Common::O::DailyOrder::eSPID;
using Door = Definition::Scene::Name;

namespace {
using Request = Scene::Request;

// Where orders of that kind are done.
struct Jump {
  eOrderKind kind;
  Door scene;
  // Rows that name no request open the scene with None.
  Request request = Request::None;
};
// Searched from the top by kind. A kind that isn't listed leads to the top of the lobby, so a new
// kind needs a row here only if it has a place of its own.
constexpr Jump Jumps[]{
    {eOrderKind::DrawScratchF, Door::LobbyGachanScene, Request::GoToScratchForFUN},
    {eOrderKind::DrawScratchR, Door::LobbyGachanScene},
    {eOrderKind::DrawScratchA, Door::LobbyGachanScene},
    {eOrderKind::DrawScratchB, Door::LobbyRaidScratchScene},
    {eOrderKind::PlayQuestAny, Door::LobbyQuestScene, Request::OrderSpecial},
    {eOrderKind::PlayQuestDaily, Door::LobbyQuestScene, Request::OrderSpecial},
    {eOrderKind::PlayQuestSpecial, Door::LobbyQuestScene, Request::OrderSpecial},
    {eOrderKind::PlayQuestStory, Door::LobbyQuestScene, Request::OrderNewStory},
    {eOrderKind::PlayQuestSide, Door::LobbySideStoryScene, Request::DirectGoToSideStoryCharaSelect},
    {eOrderKind::PlayQuestSeries, Door::LobbyQuestScene, Request::OrderSeriesStory},
    {eOrderKind::PlayQuestTutorial, Door::LobbyQuestScene, Request::OrderTutorialQuest},
    {eOrderKind::PlayQuestDPS, Door::LobbyRaidDPSScene, Request::OrderDPSEmergency},
    {eOrderKind::PlayQuestEmergency, Door::LobbyRaidEventScene, Request::OrderEmergency},
    {eOrderKind::PlayQuestEternal, Door::LobbyTowerQuestScene, Request::GoToTowerQuestFromLobby},
    {eOrderKind::PlayLeisureDice, Door::LeisureScene},
    {eOrderKind::GrowChipExp, Door::LobbyChipLabScene, Request::DirectGotoGrindChip},
    {eOrderKind::GrowChipAbility, Door::LobbyChipLabScene, Request::DirectGotoGrindChip},
    {eOrderKind::GrowWeapon, Door::LobbyItemLabScene, Request::DirectGotoGrindItem},
    {eOrderKind::CallFriendPartner, Door::LobbyQuestScene, Request::OrderSpecial},
    {eOrderKind::GainLoginBonus, Door::LobbyScene},
    {eOrderKind::UseRecycleShopShop, Door::LobbyCorranShopScene, Request::DirectGotoRecycleShopItemList},
    {eOrderKind::UseRecycleShopItem, Door::LobbyCorranShopScene, Request::DirectGotoRecycleShopItemList},
    {eOrderKind::PlayQuickTreasure, Door::LobbyVessaExpeditionScene},
    {eOrderKind::PlayQuickCollect, Door::LobbyCollectSearchScene},
    {eOrderKind::GiveFoodCharaPet, Door::LobbySummonerScene},
    {eOrderKind::GiveFoodDarkerBlast, Door::LobbyDarkerBlastScene},
    {eOrderKind::EncountKingPlumkin, Door::LobbyQuestScene, Request::OrderSpecial},
    {eOrderKind::EncountQeenPlumkin, Door::LobbyQuestScene, Request::OrderSpecial},
    {eOrderKind::CallFriendRescue, Door::LobbyQuestScene, Request::OrderSpecial},
    {eOrderKind::OrderMissionClear, Door::LobbyQuestScene, Request::OrderSpecial},
};
}  // namespace

Task LobbyDailyOrderScene::CoShow() {
  // A reference, so that clearing the marks below changes the quick menu itself.
  auto& marks = Global::quickMenu->uiParameter;
  returnText->text = Contents::Text::Database::GetString_UI("dailyorder_goto_lobby");
  co_await CoWindowHelp({"LM30"});
  const auto reply = co_await Global::comm->CoMust(Api::GetDailyOrderList(Global::system->CharaNO));
  orderWindow->Setup(*reply);
  if (reply->Announce && reply->Announce->totalCount > 0) {  // there are new deliveries
    // Set before the news is updated, so that it already holds during that update.
    Global::account->ForceGetPopInfo = true;
    co_await CoUpdateLobbyNews(false);
  }
  // Opening the screen is enough for these two; the weekly mark has its own condition.
  marks.isDailyOrder = marks.isLimitedOrder = false;
  // The window may start on the weekly tab. It has to be set up by now, as its tab is asked for.
  co_await CoNoteWeekly();
  raidOrders->object->SetActive(Global::quest->IsEventEnable);
  co_await CoOpenWindow(orderWindow);
  // Not awaited: the loop below starts answering presses without waiting for the announcement to
  // end.
  Run(orderWindow->CoShowCompleteAnnounce());

  // Door::None means that no way has been chosen yet and keeps the loop going. The kind in it is
  // only a filler; after the loop just scene and request are read.
  Jump next{eOrderKind::OrderCount, Door::None};
  while (next.scene == Door::None) {
    const Press press = co_await presses.CoNext();
    // Leaving returns from here, so what follows the loop is only for jumps to another scene.
    if (press.IsLeave() || returnButton->Sent(press)) co_return co_await CoLeave();
    // The window gets the press before the buttons below. It may have changed the tab, so the
    // weekly mark is checked again.
    if (orderWindow->MessageControl(press)) {
      co_await CoNoteWeekly();
    } else if (raidOrders->Sent(press)) {
      next = {eOrderKind::PlayQuestEmergency, Door::LobbyRaidEventScene, Request::OrderEmergencyOrder};
    } else if (const auto* order = orderWindow->Touched(press, "JumpButton")) {
      // GrowWeapon, for example, gives LobbyItemLabScene with DirectGotoGrindItem, and
      // GainLoginBonus gives LobbyScene with no request.
      const auto jump = std::ranges::find(Jumps, static_cast<eOrderKind>(order->info.OrderKind), &Jump::kind);
      next = jump == std::end(Jumps) ? Jump{{}, Door::LobbyScene, Request::ReturnToTop} : *jump;
    } else if (const auto* viewed = orderWindow->Touched(press, "iconButton")) {
      // Sets no destination, so the player is back at the list afterwards.
      co_await CoShowItem(viewed->reward);
    }
  }
  // The window is closed before the next scene is asked for.
  co_await CoCloseWindow();
  GotoNextScene(ToText(next.scene), {.request = next.request});
}

// The player has seen the orders of the week.
Task LobbyDailyOrderScene::CoNoteWeekly() {
  using Mark = Tarvex::Common::O::QuickMenu::QuickMenuInfo::eAttentionKind;
  // Also a reference. Once the mark is cleared, later calls return at the next line, so switching
  // tabs doesn't tell the server again.
  auto& isWeeklyOrder = Global::quickMenu->uiParameter.isWeeklyOrder;
  if (!isWeeklyOrder || orderWindow->TabID() != static_cast<int>(eSPID::Weekly)) co_return;
  // The result isn't looked at: the mark goes here even when the call didn't get through.
  co_await CoCallIfPossible(
      Api::ChangeCharaAttentionInfo(Global::system->CharaNO, static_cast<int32_t>(Mark::WeeklyOrderExists), 1));
  isWeeklyOrder = false;
  // Comes after the mark is cleared, so that the window is drawn from the new state.
  orderWindow->Refresh();
}
