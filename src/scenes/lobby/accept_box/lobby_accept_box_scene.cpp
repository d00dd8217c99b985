/*
 * Runs the accept box screen from the first fetch until the player leaves. CoShow waits for one
 * press at a time, hands it to receiving, selling, trading or the list, and redraws. Receiving and
 * selling ask the server first, and its reply decides what changes in the balance, the pack and
 * the list. news_ holds the last fetched reply, and the list window holds the entries made from
 * it. leaving_ carries the way out: a step sets it to a function, the loop ends, and the function
 * runs once the window has closed.
 */
#include "scenes/lobby/accept_box/lobby_accept_box_scene.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/util/reward_item_util.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "scenes/lobby/offer_room.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/wallet.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/item_dialogs.hpp"
#include "ui/dialog/sale_dialogs.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using Tarvex::Common::O::Response::ToAcceptBoxItemsResponse;
using Button = DialogManager::ButtonID;

namespace {
// Sets the number and the quick menu's mark together, so that they agree.
void CountEntries(std::size_t count) {
  Global::account->Account->newAcceptBoxNum = static_cast<uint32_t>(count);
  Global::quickMenu->uiParameter.isAcceptBox = count != 0;
}

// The texts are taken by value because a coroutine keeps references as they are, and they could
// outlive what they refer to.
Task CoTellItems(std::string title, std::string message, std::vector<std::string> names) {
  auto notice = New<DialogManager::GetItem>();
  notice->Title = GetString_UI(title);
  notice->Message = GetString_UI(message);
  notice->ButtonID = Button::Close;
  notice->ItemNameArray = std::move(names);
  co_await Ask(notice);
}
}  // namespace

Task LobbyAcceptBoxScene::CoShow() {
  Global::player->isQuestResultToQuestTop = GlobalPlayer::QuestResultPartern::None;
  Global::quickMenu->SetVisible(true);  // the lobby hides it on the way here
  co_await CoWindowHelp({"LM22"});
  co_await CoFetch();
  co_await CoOpenWindow(acceptBoxListWindow);
  // Told once for each visit; later fetches don't come back here.
  if (news_->dayFlag) co_await Tell("acceptbox_dialog_t_1", "acceptbox_dialog_b_1");
  AcceptBoxListWindow& list = *acceptBoxListWindow;
  // Ties each receive button to the kind that chooses the entries and is sent to the server.
  const std::pair<UICommonButton*, ReciveId> receives[]{{&*list.receiveButton, ReciveId::Check},
                                                        {&*list.pointReceiveButton, ReciveId::Point},
                                                        {&*list.receiveInBulkButton, ReciveId::Page}};
  // leaving_ is empty as long as the player stays.
  while (!leaving_) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) break;
    // The press then runs on through the checks below and ends in Show, which draws what has
    // changed.
    for (auto& [button, kind] : receives)
      if (button->Sent(press)) co_await CoReceive(kind);
    const auto tab = std::ranges::find_if(list.tabs, [&](auto& each) { return each->Sent(press); });
    // Negative when the press came from no trade button.
    const int product = trades->rows.Touched(press.message, "UITradeButton");
    if (settings->Sent(press)) {
      // Only noted here. Changing the scene at once would skip the closing of the window.
      leaving_ = [this] {
        GotoNextScene("LobbyAutoSaleSettingScene", {.request = Request::DirectGotoAutoSaleSetting});
      };
    } else if (tab != list.tabs.end()) {
      // The place among the tabs is the TabType: the third tab, at 2, is AllSale.
      if (co_await CoForgetSelection()) list.SwitchShow(static_cast<TabType>(tab - list.tabs.begin()));
    } else if (list.sortButton->Sent(press)) {
      if (co_await CoForgetSelection()) list.Sort();
    } else if (list.pager->Sent(press)) {
      // Choices don't carry over to another page. If the player would rather keep them, nothing
      // has changed and there is nothing to draw.
      if (!co_await CoForgetSelection()) continue;
      list.pager->MessageControl(press.message);
    } else if (list.allSelectButton->Sent(press)) {
      list.SelectPage();
      // SelectPage has already refreshed the rows and buttons.
      continue;
    } else if (list.saleButton->Sent(press) || list.allSaleButton->Sent(press)) {
      co_await CoSell(list.allSaleButton->Sent(press));
    } else if (trades->exclusion->Sent(press)) {
      co_await trades->CoChooseExclusion();
    } else if (product >= 0) {
      // After a trade that reports true, the whole box is fetched again, as the entries used for
      // it may have changed.
      if (co_await trades->CoTrade(product, list.box.All())) co_await CoFetch();
    } else if (list.Toggle(press.message)) {
      continue;
    }
    Show();
  }
  // Without a goal of its own this is the ordinary way back. Otherwise the window closes first,
  // then the noted function changes the scene.
  if (!leaving_) co_return co_await CoLeave();
  co_await CoCloseWindow();
  leaving_();
}

Task LobbyAcceptBoxScene::CoFetch() {
  const auto reply = co_await Global::comm->CoMust(Api::AcceptBoxItems(Global::system->CharaNO));
  news_ = reply;
  // Makes all entries anew, which also clears the selection and goes back to the first page.
  acceptBoxListWindow->Setup(news_->acceptBoxList);
  trades->Setup(news_);
  // The cast takes its type from the field, so it follows if that changes.
  Global::account->Account->eternalJewel =
      static_cast<decltype(Parameter::Account::AccountInfo::eternalJewel)>(news_->eternalJewelNum);
  Global::account->Account->rareEnemyPoint =
      static_cast<decltype(Parameter::Account::AccountInfo::rareEnemyPoint)>(news_->rareEnemyPoint);
  Show();
}

void LobbyAcceptBoxScene::Show() {
  acceptBoxListWindow->Show();
  trades->object->SetActive(acceptBoxListWindow->Tab() == TabType::Recycle);
  // Counted on each redraw, so the number follows every removal and fetch.
  CountEntries(acceptBoxListWindow->box.All().size());
}

TaskOf<bool> LobbyAcceptBoxScene::CoForgetSelection() {
  // With nothing chosen the question is skipped and the answer is true.
  if (!acceptBoxListWindow->Selected().empty() && !co_await Confirm("acceptbox_dialog_t_2", "acceptbox_dialog_b_2"))
    co_return false;
  acceptBoxListWindow->ClearSelected();
  co_return true;
}

// Each scratch has tickets of its own. False when the player would have too many for one.
bool LobbyAcceptBoxScene::AddTickets(std::vector<Tickets>& held, const AcceptBoxEntry& entry) const {
  // held is a running count that the caller passes on from entry to entry. With 990 held and two
  // entries of 5, the first makes 995 and the second is refused, as 1000 is more than 999.
  constexpr int64_t most = 999;
  const auto& links = news_->acceptScratchTicketList;
  const auto link = std::ranges::find(links, entry.record.id, &Tarvex::Common::O::Item::LinkGachaNoParam::id);
  // An entry without a link is no scratch ticket, and this limit doesn't concern it.
  if (link == links.end()) return true;
  const auto known = std::ranges::find(held, link->linkGachaNo, &Tickets::linkGachaNo);
  if (known == held.end()) return true;
  // Checked before adding, so a refused entry leaves the count as it was and a smaller one may
  // still fit.
  if (known->num + entry.record.num > most) return false;
  known->num += static_cast<uint32_t>(entry.record.num);
  return true;
}

Task LobbyAcceptBoxScene::CoReceive(ReciveId kind) {
  using Limit = RoomForGoods::Limit;
  // The selection serves for Check. Page takes the current page without marked entries, Point
  // takes the points from all pages of the list.
  AcceptBoxEntries wanted = acceptBoxListWindow->Selected();
  if (kind == ReciveId::Page) wanted = acceptBoxListWindow->Page();
  if (kind == ReciveId::Page) std::erase_if(wanted, [](auto& entry) { return entry->IsAllSale(); });
  if (kind == ReciveId::Point) wanted = acceptBoxListWindow->box.Shown();
  if (kind == ReciveId::Point) std::erase_if(wanted, [](auto& entry) { return !entry->IsPoints(); });

  // A trial run before the server is asked: entries go through in order, and those that don't fit
  // are put aside under the limit they hit.
  RoomForGoods room;
  // A copy, so that the trial count doesn't touch the real one in news_.
  auto tickets = news_->scratchTicketList;
  std::vector<int64_t> ids;
  std::map<Limit, AcceptBoxEntries> over;
  bool isInHalvardItem = false;
  for (auto& entry : wanted) {
    const bool hasRoom = AddTickets(tickets, *entry);
    // Too many tickets are told like too many points. Such an entry doesn't ask for room at all.
    const Limit limit = hasRoom ? room.Take(entry->masterNO, entry->record.num) : Limit::Points;
    if (limit != Limit::None) {
      over[limit].push_back(entry);
      continue;
    }
    ids.push_back(entry->record.id);
    isInHalvardItem |= !ItemSerializer::CommonData::IsClassicAvailableItem(entry->masterNO);
  }
  // The server isn't asked when nothing fits. With nothing wanted either, over is empty and
  // CoMakeRoom ends without a notice.
  if (ids.empty()) co_return co_await CoMakeRoom(over);

  const auto reply = co_await Global::comm->CoMust(
      Api::ToAcceptBoxItems(Global::system->CharaNO, static_cast<int32_t>(kind), ids, isInHalvardItem));
  ToAcceptBoxItemsResponse& got = *reply;
  // Looked up now because the entries leave the box further down.
  const auto received = acceptBoxListWindow->box.Find(got.acceptBoxIds);
  // Each received entry must have its counterpart in the reply: points need pointCommon, chips and
  // other items a pack that isn't empty.
  ReplyNews::Expect(!received.empty() && std::ranges::all_of(received, [&](auto& entry) {
    return entry->IsPoints() ? got.pointCommon != nullptr
                             : !(entry->IsChip() ? got.chipPackItems : got.itemPackItems).empty();
  }));
  RewardItemUtil::TakeItems(got.itemPackItems);
  RewardItemUtil::TakeItems(got.chipPackItems);
  if (got.pointCommon) {
    RewardItemUtil::AddAmounts(*got.pointCommon);
    const auto named = RewardItemUtil::GainsOf(*got.pointCommon);
    for (auto& entry : received) {  // it has no place for all: the points of some shops, the premium currency
      const int64_t currency = entry->record.masterNo;
      const bool isNamed = std::ranges::count(named, currency, &RewardItemUtil::Gain::currency) > 0;
      // What the reply names has been added above; isNamed keeps it from being added twice.
      if (!isNamed && (entry->Is(KindID::Charges) || currency == Wallet::AC)) Wallet::Add(currency, entry->record.num);
    }
    for (auto& ticket : got.pointCommon->scratchTicketList) {
      auto& held = news_->scratchTicketList;
      const auto known = std::ranges::find(held, ticket.linkGachaNo, &Tickets::linkGachaNo);
      // Keeps the ticket counts up to date for the next check against the limit, without a fetch.
      // A scratch not yet known gets an entry of its own.
      known == held.end() ? held.push_back({ticket.linkGachaNo, ticket.addNum}) : void(known->num += ticket.addNum);
    }
  }
  ReplyNews::TakeSideStory(got.isGearmaidNewStory);
  // Entries put aside before the request join those refused by the server, so that one notice
  // names both. Material chips share the list of the other chips.
  const auto add = [&](Limit limit, std::vector<int64_t>& refused) {
    for (auto& entry : over[limit]) refused.push_back(entry->record.id);
  };
  add(Limit::Items, got.overItemPackIds);
  add(Limit::Chips, got.overChipPackIds);
  add(Limit::MaterialChips, got.overChipPackIds);
  add(Limit::Points, got.overPointItemIds);
  // Must come before Remove, since the notices look up the names in the box.
  co_await CoTellResult(reply, kind);

  // Received, sent to the warehouse or failed: these leave the list. What was refused for lack of
  // room stays.
  std::vector<int64_t> gone = got.acceptBoxIds;
  for (auto* more : {&got.warehouseIds, &got.failedIds}) gone.insert(gone.end(), more->begin(), more->end());
  acceptBoxListWindow->Remove(gone);
  // The player is on the way to another scene, so a fetch would be of no use.
  if (leaving_) co_return;
  if (gone.empty()) co_return co_await CoFetch();  // nobody has said what has come
}

// One notice after the other. One of them may send the player to where he can make room.
Task LobbyAcceptBoxScene::CoTellResult(Ref<ToAcceptBoxItemsResponse> reply, ReciveId kind) {
  const auto names = [this](const std::vector<int64_t>& ids) {
    return TextsOf(LinesOf(acceptBoxListWindow->box.Find(ids)));
  };
  // The value of the kind picks the texts: a kind of 1 takes those ending in 4. Changing the
  // values of ReciveId would change the texts.
  const std::string number = std::to_string(3 + static_cast<int>(kind));
  if (!reply->acceptBoxIds.empty())
    co_await CoTellItems("acceptbox_dialog_t_" + number, "acceptbox_dialog_b_" + number, names(reply->acceptBoxIds));
  if (!reply->warehouseIds.empty())
    co_await CoTellItems("acceptbox_dialog_t_6", "acceptbox_dialog_b_6", names(reply->warehouseIds));
  // Each of these calls ends at once if it has no entries or if an earlier notice has set
  // leaving_. So the first place the player agrees to go to silences the rest.
  co_await CoTellFailure("message", "acceptbox_over_close", reply->failedIds, nullptr);
  std::function<void()> toDepot;
  // For other characters the function stays empty, and OK merely closes the notice.
  if (Global::player->IsCorvanthCharacter()) toDepot = [this] { GotoNextScene("LobbyLinkageDepotScene"); };
  co_await CoTellFailure("linkagedepot_over", "depot_title", reply->overWarehouseIds, toDepot);
  co_await CoTellFailure("chippack_over", "chip_sale", reply->overChipPackIds, [this] { GotoSaleScene(true); });
  co_await CoTellFailure("itempack_over", "sell", reply->overItemPackIds, [this] { GotoSaleScene(false); });
  co_await CoTellFailure("point_overflow", "acceptbox_over_close", reply->overPointItemIds, nullptr);
}

Task LobbyAcceptBoxScene::CoTellFailure(const char* text, const char* button, std::vector<int64_t> ids,
                                        std::function<void()> goOn) {
  if (ids.empty() || leaving_) co_return;
  // text is the end of the message key and also tells the cases apart: only "message" takes the
  // title for failed entries.
  const bool isExpired = std::string_view(text) == "message";
  auto notice = New<DialogManager::AcceptBoxAcceptReceiveFailed>();
  notice->Title = GetString_UI(isExpired ? "acceptbox_accept_failed_dialog_title" : "item_over_dialog_title");
  notice->Message = GetString_UI(std::string("acceptbox_accept_failed_dialog_") + text);
  notice->ButtonID = Button::OK;
  notice->ButtonText = {GetString_UI(button)};
  notice->ItemNameArray = TextsOf(LinesOf(acceptBoxListWindow->box.Find(ids)));
  // An empty goOn leaves leaving_ empty too, so the player stays here.
  if (co_await Ask(notice) == "UIDialogOkButton") leaving_ = std::move(goOn);
}

// Nothing that the player wants fits. The first of the limits is told, and by how much it is exceeded already.
Task LobbyAcceptBoxScene::CoMakeRoom(std::map<RoomForGoods::Limit, AcceptBoxEntries> over) {
  using Limit = RoomForGoods::Limit;
  const GlobalItem& pack = *Global::item;
  // Gives no text unless the limit is exceeded: 105 of 100 tells 5, exactly 100 tells nothing.
  const auto excess = [](const char* key, const char* place, int count) {
    return count < 1 ? "" : GetString_UI(key, {{place, count}});
  };
  // Also chooses the text for chips, which then speaks of items and chips together.
  const bool isFull = over.contains(Limit::Items) && pack.GetItemCount() >= pack.ItemMax();  // or only a stack is
  // Only one notice is shown, in the order chips, material chips, items, points.
  if (over.contains(Limit::Chips))
    co_return co_await CoOfferRoom(
        Limit::Chips, GetString_UI(isFull ? "acceptbox_item_chip_over_message" : "acceptbox_chip_over_message"),
        excess("chip_over_num", "<%chip_over>", pack.GetRegularChipCount() - pack.ChipMax()));
  if (over.contains(Limit::MaterialChips))
    co_return co_await CoOfferRoom(Limit::MaterialChips, GetString_UI("acceptbox_materialchip_over_message"));
  if (over.contains(Limit::Items))
    co_return co_await CoOfferRoom(
        Limit::Items,
        GetString_UI(isFull ? "acceptbox_item_over_message" : "acceptbox_accept_failed_dialog_itempack_over"),
        excess("item_over_num", "<%item_over>", pack.GetItemCount() - pack.ItemMax()));
  if (!over.contains(Limit::Points)) co_return;
  const auto rank = [](const Ref<AcceptBoxEntry>& entry) {  // drive passes first, then dolls and FUN
    constexpr int types[]{13, 17, 15, 98};
    return std::ranges::find(types, static_cast<int>(entry->masterNO.Type)) - types;
  };
  // The list can't be empty here, as its key is made along with its first entry. Types not listed
  // rank 4, behind the others, and of equals the earlier one is told.
  const auto told = std::ranges::min(over[Limit::Points], {}, rank);
  auto notice = New<DialogManager::Normal>();
  notice->Title = GetString_UI("item_over_dialog_title");
  notice->Message = GetString_UI("acceptbox_point_over_message", {{"<%item_name>", told->itemName}});
  notice->ButtonID = Button::Close;
  co_await Ask(notice);
}

TaskOf<bool> LobbyAcceptBoxScene::CoConfirmSale(AcceptBoxEntries entries, bool isAllSale) {
  const auto lines = LinesOf(entries);
  int64_t total = 0;
  // The price of a line is already the sum for its entries, so it isn't multiplied by their
  // number.
  for (auto& line : lines) total += line.price;
  if (isAllSale) {
    auto question = New<DialogManager::AcceptBoxAllSaleConfirmDialog>();
    question->itemNameList = TextsOf(lines);
    question->corranValue = total;
    // Whatever isn't Yes counts as a refusal, and so does closing the dialog in another way.
    if (co_await Ask(question) != "UIDialogYesButton") co_return false;
  } else {
    // Both are copies for the text. The real balance changes in CoSell, after the reply.
    auto now = Global::player->Amass, after = now;
    after.Corran += total;
    auto question = New<SaleAcceptBoxInfo>();
    question->Title = GetString_UI("acceptbox_sale_confirm_dialog_title");
    question->Message = GetString_UI("acceptbox_sale_confirm_dialog_text", {{"<%corran>", Format("{0:N0}", total)}});
    for (auto& line : lines) question->items.push_back({line.text, ""});
    question->CorranTitle = GetString_UI("acceptbox_sale_now_corran_title");
    question->CorranValue =
        GetString_UI("acceptbox_sale_a_corran_to_b_corran",
                     {{"<%now_corran>", now.CorranDisp()}, {"<%result_corran>", after.CorranDisp()}});
    if (co_await Ask(question) != "UIDialogYesButton") co_return false;
  }
  constexpr int highRarity = 7;
  const struct {
    bool isDue;
    std::string text;
  } warnings[]{{std::ranges::any_of(entries, [](auto& entry) { return entry->record.rarity >= highRarity; }),
                "acceptbox_sale_rare_warning_dialog_"},
               {Global::system->IsAccountKestromID() &&
                    std::ranges::any_of(entries, [](auto& entry) { return entry->record.isFondness != 0; }),
                "acceptbox_sale_stargem_warning_dialog_"}};
  // Asked one after the other, and each needs a yes. A sale with a piece of rarity 7 that also
  // meets the second condition asks twice more, while a single refusal ends it.
  for (auto& [isDue, text] : warnings)
    if (isDue && !co_await Confirm(text + "title", text + "text")) co_return false;
  co_return true;
}

Task LobbyAcceptBoxScene::CoSell(bool isAllSale) {
  // A copy, so the questions that follow can't change what is sold.
  const AcceptBoxEntries entries = isAllSale ? acceptBoxListWindow->box.Shown() : acceptBoxListWindow->Selected();
  std::vector<int64_t> ids;
  for (auto& entry : entries) ids.push_back(entry->record.id);
  // Find brings the entries into the order of the list, whereas the selection is in the order of
  // choice. An empty sale ends without a question.
  if (ids.empty() || !co_await CoConfirmSale(acceptBoxListWindow->box.Find(ids), isAllSale)) co_return;
  const auto reply = co_await Global::comm->CoMust(Api::SaleAcceptBoxItems(Global::system->CharaNO, ids));
  const auto& sale = *reply;
  ReplyNews::Expect(sale.pointCommon != nullptr);
  // The amount is added only when the reply marks the balance as changed.
  if (sale.pointCommon && sale.pointCommon->updateCorran == 1) Global::player->Amass.Corran += sale.pointCommon->corran;
  // The lines are made before Remove rebuilds the list they are looked up in.
  const auto failed = LinesOf(acceptBoxListWindow->box.Find(sale.failedAcceptBoxIds));
  acceptBoxListWindow->Remove(sale.acceptBoxIds);

  // A sale that succeeds in part shows this notice and then the one for failures.
  if (!sale.acceptBoxIds.empty()) {
    Global::mainAudio->System_InterfaceShopRegister();
    co_await Tell("acceptbox_sale_successed_dialog_title", "acceptbox_sale_successed_dialog_text");
  }
  if (!failed.empty()) {
    auto notice = New<SaleAcceptBoxInfo>();
    notice->Title = GetString_UI("acceptbox_sale_failed_dialog_title");
    notice->Message = GetString_UI("acceptbox_sale_failed_dialog_text");
    notice->ButtonID = Button::Close;
    for (auto& line : failed)
      notice->items.push_back(
          {line.text, GetString_UI("acceptbox_sale_failed_dialog_item_price", {{"<%corran>", line.price}})});
    notice->CorranTitle = GetString_UI("acceptbox_sale_now_corran_title");
    // The proceeds of what did sell are already in this balance.
    notice->CorranValue = Global::player->Amass.CorranDisp();
    co_await Ask(notice);
  }
  if (sale.isCorranLimitOver != 0)
    co_await Tell("acceptbox_sale_corran_over_dialog_title", "acceptbox_sale_corran_over_dialog_text");
  // After a clean sale the local removal is enough. Otherwise the list may no longer match the
  // server's and is fetched anew.
  if (!failed.empty() || sale.acceptBoxIds.empty()) co_return co_await CoFetch();  // they may be gone
}
