/*
 * Loads the friends and the requests in both directions, then runs a loop: open a window, wait for
 * a press, act on it, until CoFollow answers false. type_ and isSearching_ say which page is open,
 * and players_ holds a list for each type. Actions change these lists after the server has agreed,
 * and CoFollow redraws from them. When the server refuses a request, a release, a reply or a
 * cancellation, the lists are loaded again instead of being mended here. The shared list of
 * friends and the count of new requests in Global are kept in step.
 */
#include "scenes/lobby/community/friend_pages.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "net/calls/community.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/community/friend_info.hpp"
#include "scenes/lobby/community/friends_looks.hpp"
#include "scenes/lobby/community/vessa_card_window.hpp"
#include "state/global_account.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/quick_menu.hpp"

using namespace Parameter::Friend;

namespace {
uint32_t NumberOf(const FriendListWindow::Player& player) { return static_cast<uint32_t>(player->userNo); }

// The friend menu reads its count from the account and the quick menu has a field of its own, so
// both are set together.
void CountRequests(std::size_t received) {
  Global::account->Account->newFriendRequestNum = static_cast<uint32_t>(received);
  Global::quickMenu->uiParameter.friendCount = static_cast<int32_t>(received);
}
}  // namespace

Task FriendPages::CoShow() {
  co_await CoLoad();
  ShowPage();
  for (;;) {
    // The window is chosen anew in each round, since CoFollow may have turned isSearching_.
    co_await (isSearching_ ? screen_.CoOpenWindow(search_) : screen_.CoOpenWindow(list_));
    if (!co_await CoFollow(co_await screen_.presses.CoNext())) break;
  }
}

// Fills the page and the shared list from the same reply, so that they agree. CoReply uses it
// alone when a new friend has been accepted.
Task FriendPages::CoLoadFriends() {
  const auto reply = co_await Global::comm->CoMust(
      Api::GetFriendSummaryList(Global::player->CharacterNO(), FRIEND_LIST_TYPES::FRIEND));
  Of(Type::Friends) = PlayersOf(reply->friends);
  Global::friend_->Friends = reply->friends;
  Global::comm->SetCalledTime();  // from which on their waits count
  Global::friend_->RankingTitleJoinRankingNumber = static_cast<uint32_t>(reply->rankingTitleJoinRank);
}

// Both answers about requests are in before either list is replaced. The found players stay as
// they are, since they belong to a search and not to this state.
Task FriendPages::CoLoad() {
  co_await CoLoadFriends();
  const auto received = co_await Global::comm->CoMust(Api::GetFriendRequestListForMe(Global::player->CharacterNO()));
  const auto sent = co_await Global::comm->CoMust(Api::GetFriendRequestList(Global::player->CharacterNO()));
  Of(Type::Received) = PlayersOf(received->friendRequestParams);
  Of(Type::Sent) = PlayersOf(sent->friendRequestParams);
  CountRequests(Of(Type::Received).size());
}

void FriendPages::ShowPage() {
  using Page = FriendMenu::Page;
  // Both tables are indexed by type_ and must keep the order of WindowType; a further type needs
  // an entry in each and a place in players_. Received and sent requests share a guide and a tab,
  // found players mark no tab.
  constexpr const char* guides[]{"community_guide_06", "community_guide_07", "community_guide_07",
                                 "community_guide_09"};
  constexpr Page pages[]{Page::List, Page::Requests, Page::Requests, Page::None};
  const auto type = static_cast<std::size_t>(type_);
  // The search is tested first because type_ is already Found while the player still types.
  screen_.SetGuideMessage(isSearching_ ? "community_guide_08" : guides[type]);
  menu_.Show(isSearching_ ? Page::Search : pages[type]);
  const auto& system = *Global::system;
  menu_.lastCostumeDLDateText->text =
      system.UserData.MakeCostumeDownloadDate(system.SystemData.storage.LastCacheClearDate);
  if (!isSearching_) list_->Show(type_, Of(type_));
}

TaskOf<bool> FriendPages::CoFollow(Press press) {
  // On the page of found players the return button isn't the way out: it passes this test and
  // leads back to the search through the table below. A press that leaves outright ends the pages
  // from here too.
  const bool hasFound = !isSearching_ && type_ == Type::Found;
  if (press.IsLeave() || (!hasFound && screen_.IsOver(press))) co_return false;
  if (!isSearching_ && list_->MessageControl(press)) co_return true;

  // Ways to other pages, compared by button. The entry for the return button is reached from the
  // found players only, since elsewhere IsOver has already taken that press.
  const struct {
    const Child<UICommonButton>& button;
    Type type;
    bool isSearch = false;
  } pages[]{{menu_.friendListButton, Type::Friends},       {menu_.requestListButton, Type::Received},
            {menu_.friendSearchButton, Type::Found, true}, {screen_.returnButton, Type::Found, true},
            {list_->receivedTab, Type::Received},          {list_->sentTab, Type::Sent}};
  const auto page = std::ranges::find_if(pages, [&](auto& way) { return way.button->Sent(press); });
  const bool isByName = search_->charaSearch->Sent(press), isByID = search_->playerSearch->Sent(press);
  // While the search is open the list isn't asked, so the branches about its rows are passed over.
  const auto touched = [&](const char* control) { return isSearching_ ? nullptr : list_->Touched(press, control); };
  if (page != std::end(pages)) {
    // Only this way empties the fields. After a search without success they keep what was typed,
    // so the player can correct it.
    if (page->isSearch) search_->Clear();
    type_ = page->type;
    isSearching_ = page->isSearch;
  } else if (isByName || isByID) {
    constexpr int name = 1, id = 2;
    // Success closes the search, and as type_ has been Found since it was opened, the list then
    // shows the hits. Otherwise isSearching_ stays true and the search remains.
    isSearching_ = !co_await CoSearch(isByName ? name : id,
                                      (isByName ? search_->charaTextField : search_->playerTextField)->textField);
  } else if (menu_.costumeDLButton->Sent(press)) {
    co_await CoDownloadFriendsLooks();
    Of(Type::Friends) = PlayersOf(Global::friend_->Friends);  // it has asked for them anew
  } else if (const auto player = touched("ChipButton"); player && player->boostChip) {
    co_await CoShowBoostChip(player->boostChip);
    // Looking at a chip changes no list, so the page isn't drawn again.
    co_return true;
  } else if (const auto player = touched("SelectButton")) {
    co_await CoMeet(player);
  } else if (const auto player = touched("ApprovalButton")) {
    co_await CoReply(player, true);
  } else if (const auto player = touched("RejectionButton")) {
    co_await CoReply(player, false);
  } else if (const auto player = touched("CancelButton")) {
    co_await CoCancel(player);
  } else {
    co_return true;
  }
  // Besides the lists this puts back the guide of the page, which CoMeet has replaced by its own.
  ShowPage();
  co_return true;
}

// True when at least one player was found. An empty text is refused here, without a call to the
// server.
TaskOf<bool> FriendPages::CoSearch(int kind, std::string text) {
  if (text.empty()) {
    co_await Tell("friend_vessa_search_error_t", "friend_vessa_search_error_b");
    co_return false;
  }
  const auto [result, reply] =
      co_await Global::comm->CoCall(Api::SearchVessa(Global::player->CharacterNO(), static_cast<uint32_t>(kind), text));
  if (result.ID != 0) {
    co_await CoFail(result, {.stay = {ResultID::FAILED_INVALID_INPUT}});
    co_return false;
  }
  Global::friend_->RankingTitleJoinRankingNumber = static_cast<uint32_t>(reply->rankingTitleJoinRank);
  // An answer without hits replaces the earlier ones as well; a failed call returns before this
  // and keeps them.
  Of(Type::Found) = PlayersOf(reply->searchVessaListParams);
  if (!Of(Type::Found).empty()) co_return true;
  co_await Tell("friend_dialog_t_06", "friend_dialog_b_06");
  co_return false;
}

// The kind of object decides what the card offers: a friend can be released, a hit can be asked if
// none of its three flags is 1, and the rest, such as requests or a hit with requestFlg 1, get a
// card without a button. The player is taken by value, since the lists may be replaced while the
// card is open and the lambdas refer to this copy.
Task FriendPages::CoMeet(Player player) {
  screen_.SetGuideMessage("community_guide_10");
  const auto* found = dynamic_cast<const VessaSearchInfo*>(player.get());
  const bool canAsk = found && found->friendFlgMobile != 1 && found->requestFlg != 1 && found->responseFlg != 1;
  if (dynamic_cast<const VessaFriendInfo*>(player.get())) {
    co_await CoShowVessaCard(player, "UIFriendReleaseButton", "friend_release", [&] { return CoRelease(player); });
  } else if (canAsk) {
    co_await CoShowVessaCard(player, "UIFriendRequestButton", "friend_request", [&] { return CoRequest(player); });
  } else {
    co_await CoShowVessaCard(player);
  }
}

// Compares user numbers and not pointers, because the same player can be a different object in
// another list. Nothing happens if he isn't there.
void FriendPages::Drop(Type type, const Player& player) {
  std::erase_if(Of(type), [&](const Player& other) { return other->userNo == player->userNo; });
}

// When the server knows better how things stand between the two, the lists are asked for again.

TaskOf<bool> FriendPages::CoRequest(Player player) {
  // Checked against the list at hand, before the player is asked to confirm something that can't
  // be done.
  if (IsFull()) {
    co_await Tell("friend_dialog_t_13", "friend_dialog_b_13");
    co_return false;
  }
  if (!co_await Confirm("friend_dialog_t_01", "friend_dialog_b_01")) co_return false;
  const auto reply =
      co_await Global::comm->CoCall(Api::FriendRequest(Global::player->CharacterNO(), NumberOf(player), ""));
  if (reply.result.ID != 0) {
    co_await CoFail(reply.result, {.stay = {401, 402, 403, 404, 405, 412, 413}});
    co_await CoLoad();
    // True although it was refused: the player did go through with it, and false is kept for his
    // backing out.
    co_return true;
  }
  // Marks the hit itself, so that CoMeet doesn't offer the request a second time when he is chosen
  // again.
  if (auto* found = dynamic_cast<VessaSearchInfo*>(player.get())) found->requestFlg = 1;
  auto request = New<VessaFriendRequestInfo>();
  // Copies just the part that both kinds have in common; the date comes from the local clock, as
  // the reply isn't asked for one.
  static_cast<VessaCommonInfo&>(*request) = *player;
  request->requestDate = DateTime::Now();
  // Dropping before adding keeps one entry for each user, even if an older request was still
  // listed.
  Drop(Type::Sent, player);
  Of(Type::Sent).push_back(request);
  co_await Tell("friend_dialog_t_05", "friend_dialog_b_05");
  co_return true;
}

TaskOf<bool> FriendPages::CoRelease(Player player) {
  if (!co_await Confirm("friend_dialog_t_00", "friend_dialog_b_00")) co_return false;
  const auto reply = co_await Global::comm->CoCall(Api::ReleaseFriend(Global::player->CharacterNO(), NumberOf(player)));
  if (reply.result.ID != 0) {
    co_await CoFail(reply.result, {.stay = {407}});
    co_await CoLoad();
    co_return true;
  }
  Drop(Type::Friends, player);
  // The shared list must lose him too: CoFollow rebuilds the page from it after the download of
  // looks, and he would come back.
  std::erase_if(Global::friend_->Friends, [&](auto& friend_) { return friend_.userno == player->userNo; });
  co_await Tell("friend_dialog_t_04", "friend_dialog_b_04");
  co_return true;
}

// A full list stops an acceptance but not a rejection. Neither asks for confirmation, unlike a
// request, a release or a cancellation.
Task FriendPages::CoReply(Player player, bool isAccepted) {
  if (isAccepted && IsFull()) co_return co_await Tell("friend_dialog_t_13", "friend_dialog_b_13");
  const auto reply = co_await Global::comm->CoCall(
      Api::FriendRequestReply(Global::player->CharacterNO(), NumberOf(player), static_cast<uint32_t>(isAccepted)));
  if (reply.result.ID != 0) {
    co_await CoFail(reply.result, {.stay = {402, 403, 442, 443, 444}});
    // Loading also counts the requests again, so the early return leaves no old number behind.
    co_return co_await CoLoad();
  }
  if (isAccepted) co_await CoLoadFriends();  // only the server knows all about the new one
  Drop(Type::Received, player);
  // Must follow the drop, else the one just answered would still be counted.
  CountRequests(Of(Type::Received).size());
  co_await (isAccepted ? Tell("friend_dialog_t_08", "friend_dialog_b_08")
                       : Tell("friend_dialog_t_10", "friend_dialog_b_10"));
}

// The number of new requests isn't touched, since it counts the received ones and this removes a
// sent one.
Task FriendPages::CoCancel(Player player) {
  if (!co_await Confirm("friend_dialog_t_11", "friend_dialog_b_11")) co_return;
  const auto reply =
      co_await Global::comm->CoCall(Api::CancelFriendRequest(Global::player->CharacterNO(), NumberOf(player)));
  if (reply.result.ID != 0) {
    co_await CoFail(reply.result, {.stay = {406}});
    co_return co_await CoLoad();
  }
  Drop(Type::Sent, player);
  co_await Tell("friend_dialog_t_12", "friend_dialog_b_12");
}
