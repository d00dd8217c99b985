/*
 * Shows players in one window that serves as friend list, request list or search result, and lets
 * the player pick a friend from it. Show stores the players and Refresh sorts and draws them; the
 * sort button leads back to Refresh. Row numbers are indices into players_ as last sorted, so
 * Touched finds the player who is on the screen.
 */
#include "scenes/lobby/community/friend_list_window.hpp"

#include "base/change.hpp"
#include "base/format.hpp"
#include "base/sort_keys.hpp"
#include "content/text_database.hpp"
#include "definitions/game_setting.hpp"
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "state/global_friend.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetString_UI;
using Player = FriendListWindow::Player;

// Below an hour the text gives minutes, below a day whole hours: 150 minutes give 2.
std::string LoginText(uint32_t minutes) {
  constexpr uint32_t hour = 60, day = 24 * hour;
  if (minutes < hour) return Format(GetString_UI("friend_login_1"), minutes);
  if (minutes < day) return Format(GetString_UI("friend_login_2"), minutes / hour);
  int step = 3;
  // Adds one for each limit reached. Eight days pass the limits of 3 and 7, so step is 5; less
  // than three days stays at 3, and 30 days or more give 7.
  for (const uint32_t days : {3, 7, 10, 30}) step += minutes >= days * day;
  return GetString_UI("friend_login_" + ToText(step));
}

namespace {
int64_t Number(const Player& player) { return player->userNo; }
int64_t Level(const Player& player) { return player->level; }
int64_t SinceLogin(const Player& player) { return player->diffLoginDate; }
int64_t FriendSince(const Player& player) {
  // The list holds the common type, so the date needs a cast. A player who is not a friend record
  // gets 0.
  const auto* friend_ = dynamic_cast<const Parameter::Friend::VessaFriendInfo*>(&*player);
  return friend_ ? friend_->friendAllowDate.ticks : 0;
}
}  // namespace

void FriendListItem::SetNumber(int number) {
  for (SceneObject* control : {boostChip->object, select->object, approve->object, reject->object, cancel->object})
    control->name += std::to_string(number);
}

void FriendListItem::Show(const Parameter::Friend::VessaCommonInfo& player) {
  uiRankingTitleBanner->Setup(player.rankingTitleQuestType, static_cast<uint32_t>(player.rankingTitleRankingNumber),
                              Global::friend_->RankingTitleJoinRankingNumber);
  names->text = PlayerText::Line(player.charaName);
  // The second line is left out when it would repeat the first.
  if (player.playerIDName != player.charaName) names->text += "\n" + PlayerText::Line(player.playerIDName);
  loginText->text = LoginText(player.diffLoginDate);
  boostChip->Show(player.boostChip);
}

void FriendListWindow::Show(WindowType type, std::vector<Player> players) {
  const bool isSame = !ChangeTo(windowType, type);
  // The place is taken before the rows are rebuilt and restored only if the window still shows the
  // same kind of list, since it means nothing in another one.
  const auto place = list.viewport->CaptureScrollPos();
  players_ = std::move(players);
  Refresh();
  if (isSame) list.viewport->ApplyScrollPos(place);
}

void FriendListWindow::Refresh() {
  using enum WindowType;
  const bool isFriends = windowType == Friends, isRequests = windowType == Received || windowType == Sent;
  // Indexed by SortOrder, so the entries must stand in the order of its enumerators.
  static constexpr struct {
    const char* name;
    int64_t (*key)(const Player&);
    bool isFalling;
  } orders[]{
      {"friend_register_date", FriendSince, false}, {"friend_login_info", SinceLogin, false}, {"level", Level, true}};
  const auto& order = orders[static_cast<int>(sortOrder_)];
  // The user number settles ties, which keeps equal entries in a fixed order. Requests and search
  // results stay in the order in which they were given.
  if (isFriends) SortBy(players_, {order.isFalling ? Falling(order.key) : Rising(order.key), Falling(Number)});

  windowTitle->text = GetString_UI(isFriends    ? "friend_list"
                                   : isRequests ? "friend_request_list"
                                                : "friend_search_result");
  sortButton->object->SetActive(isFriends);
  sortText->text = GetString_UI(order.name);
  if (isFriends) windowTitle->text += Format(" {0}/{1}", players_.size(), Definition::GameSetting::MaxFriendNum);
  for (auto& [tab, type] : {std::pair{receivedTab, Received}, {sentTab, Sent}}) {
    tab->object->SetActive(isRequests);
    MarkTab(*tab, windowType == type);
  }
  // The callback reads players_ through this, so the rows follow the sorted order.
  rows.Show(players_.size(), [this](FriendListItem& row, int i) {
    row.Show(*players_[static_cast<std::size_t>(i)]);
    row.loginText->object->SetActive(windowType == Friends || windowType == Found);
    row.approve->object->SetActive(windowType == Received);
    row.reject->object->SetActive(windowType == Received);
    row.cancel->object->SetActive(windowType == Sent);
  });
}

// Steps through the three orders and wraps around: 0, 1, 2, then 0. The 3 has to match the number
// of SortOrder values and of table entries.
bool FriendListWindow::MessageControl(std::string_view message) {
  if (!sortButton->Sent(message)) return false;
  sortOrder_ = static_cast<SortOrder>((static_cast<int>(sortOrder_) + 1) % 3);
  Refresh();
  return true;
}

Player FriendListWindow::Touched(std::string_view message, std::string_view control) const {
  const int entry = rows.Touched(message, control);
  return entry < 0 ? nullptr : players_[static_cast<std::size_t>(entry)];
}

// Runs until a friend is selected or no further press comes. In the second case chosen is still
// null, and the window is closed either way before the result is returned.
TaskOf<Player> CoChooseFriend(std::vector<Player> friends) {
  Interlude<FriendListWindow> list;
  list.window->Show(FriendListWindow::WindowType::Friends, std::move(friends));
  co_await list.CoOpen();
  Player chosen;
  while (const auto press = co_await list.CoNext()) {
    if (list.window->MessageControl(*press)) continue;
    // A player without a chip is skipped here, so the details never open on null.
    if (const auto player = list.window->Touched(*press, "ChipButton"); player && player->boostChip)
      co_await CoShowBoostChip(player->boostChip);
    if ((chosen = list.window->Touched(*press, "SelectButton"))) break;
  }
  co_await list.CoEnd();
  co_return chosen;
}
