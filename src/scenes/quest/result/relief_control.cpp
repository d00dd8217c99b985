/*
 * Asks the player whom to call for help and answers with their user numbers. Open builds one list,
 * friends first and guests behind them, and each tab is only a stretch of that list. The choice is
 * kept in the list's entries and not in the rows, so it survives turning to another tab, and the
 * limit counts over all tabs together. CoChooseRelief runs the window: it hands presses to
 * MessageControl until somebody is sent for or the player goes back.
 */
#include "scenes/quest/result/relief_control.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "model/quest/information.hpp"
#include "net/messages/friend.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/community/friend_list_window.hpp"
#include "state/global_friend.hpp"
#include "state/global_quest.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
// Without raid information the limit is 0: then nobody is chosen from the beginning, and ToggleSW
// refuses everyone.
std::ptrdiff_t MostCalled() {
  const auto& raid = Global::quest->RaidBossInformation;
  return raid ? std::ptrdiff_t{raid->ReliefRequestMax} : 0;
}
}  // namespace

// The number goes behind the names of the parts that can be touched, which is how a press is
// traced to its row. It is appended, so a second call on the same row would leave both numbers in
// the name.
void ReliefListItem::SetNumber(int number) {
  for (SceneObject* part : {select->object, chipPaletteIcon->object}) part->name += ToText(number);
}

void ReliefListItem::Setup(const CompanionUiInfo& one, bool isChosen) {
  select->ShowChosen(isChosen);
  check->text = isChosen ? "✓" : "";
  charaName->text = PlayerText::Line(one.charaName);
  classIcon->SetIdentifier(Contents::Text::Database::GetIdentifer_UI_VessaIcon(one.vessaClass));
  className->text = Contents::Text::Database::GetName_UI_VessaClass(one.vessaClass);
  classLevel->text = GetString_UI("relief_level", {{"<%level>", one.classLevel}});
  loginTime->text = GetString_UI("relief_login", {{"<%login>", LoginText(one.friendGuest->difdateminute)}});
  // A chip with index 0 counts as none, just like a missing one.
  const bool hasChip = one.chip && one.chip->Index != 0;
  chipPaletteIcon->object->SetActive(hasChip);
  noChip->object->SetActive(!hasChip);
  if (hasChip) chipPaletteIcon->SetUp(one.chip);
}

void ReliefControl::Open(bool enableGuests) {
  constexpr std::size_t perTab = 25;
  // A copy, so sorting leaves the order of the global list alone. Friends with equal times keep
  // their order.
  auto friends = Global::friend_->Friends;
  std::ranges::stable_sort(friends, {}, &Tarvex::Common::O::Friend::FriendSummary::difdateminute);
  const auto add = [this](const auto& people, bool isGuest) {
    // The size is taken before the entry is added, so it is the entry's own index: with a limit of
    // 3, entries 0, 1 and 2 start chosen, and guests only if friends haven't used up the limit.
    for (auto& one : people)
      entries_.push_back({CompanionUiInfo::MakeCompanionUiInfo(one, isGuest), std::ssize(entries_) < MostCalled()});
  };
  entries_.clear();
  add(friends, false);
  if (enableGuests) add(Global::friend_->Guests, true);

  tabs_.clear();
  const std::size_t count = friends.size();
  // With 40 friends the tabs cover entries 0 to 24, 25 to 39, and the guests from 40 on. Without
  // friends the guests' tab comes first; if there are no guests either, an empty friends' tab
  // stays, so that SelectTab(0) has something to show.
  if (count > 0 || !enableGuests) tabs_.push_back({"d_0100_1", "Friends", 0, std::min(count, perTab)});
  if (count > perTab) tabs_.push_back({"d_0100_2", "More friends", perTab, count - perTab});
  if (enableGuests) tabs_.push_back({"d_0100_3", "Guests", count, entries_.size() - count});
  for (std::size_t i = 0; i < tabButtons_.size(); ++i) {
    tabButtons_[i]->object->SetActive(i < tabs_.size());
    if (i >= tabs_.size()) continue;
    tabIcons_[i]->SetIdentifier(tabs_[i].icon);
    tabButtons_[i]->Write(tabs_[i].name);
  }
  windowTitle->text = GetString_UI("relief_dialog_no_select_t");
  send->Write("Call");
  SelectTab(0);
  ShowCount();
}

void ReliefControl::SelectTab(std::size_t tab) {
  // Must be set before the rows are filled, because the function that fills them reads tab_.
  tab_ = tab;
  for (std::size_t i = 0; i < tabs_.size(); ++i) MarkTab(*tabButtons_[i], i == tab);
  rows.Show(tabs_[tab].count, [this](ReliefListItem& row, int i) {
    const Entry& entry = entries_[tabs_[tab_].first + static_cast<std::size_t>(i)];
    row.Setup(entry.one, entry.isChosen);
  });
}

void ReliefControl::MessageControl(const Press& press) {
  for (std::size_t i = 0; i < tabs_.size(); ++i) {
    if (!tabButtons_[i]->Sent(press)) continue;
    Global::mainAudio->System_InterfaceClick();
    return SelectTab(i);
  }
  ToggleSW(rows.Touched(press, "ReliefListButton_"));
}

// Takes a row of the current tab; a negative one means that no row was touched. Giving somebody up
// is possible even at the limit, but one more than the limit only sounds an error.
void ReliefControl::ToggleSW(int entry) {
  if (entry < 0) return;
  bool& isChosen = entries_[tabs_[tab_].first + static_cast<std::size_t>(entry)].isChosen;
  if (!isChosen && std::ssize(GetReliefFriendList()) >= MostCalled()) return Global::mainAudio->System_InterfaceError();
  Global::mainAudio->System_InterfaceClick();
  isChosen = !isChosen;
  rows.Refresh();
  ShowCount();
}

void ReliefControl::ShowCount() {
  selectedNum_->text =
      GetString_UI("relief_select_num", {{"<%num>", std::ssize(GetReliefFriendList())}, {"<%max>", MostCalled()}});
}

// The pointer leads into entries_, so it holds only until Open fills them again.
const CompanionUiInfo* ReliefControl::GetFriendInfo(int entry) const {
  return entry < 0 ? nullptr : &entries_[tabs_[tab_].first + static_cast<std::size_t>(entry)].one;
}

std::vector<int32_t> ReliefControl::GetReliefFriendList() const {
  std::vector<int32_t> users;
  for (auto& entry : entries_)
    if (entry.isChosen) users.push_back(entry.one.friendGuest->userno);
  return users;
}

TaskOf<std::vector<int32_t>> CoChooseRelief(bool enableGuests) {
  std::vector<int32_t> called;
  if (!InterludeBase::Screen()) co_return called;
  Interlude<ReliefControl> choice;
  choice.window->Open(enableGuests);
  co_await choice.CoOpen();
  while (called.empty()) {
    const auto press = co_await choice.CoNext();
    if (!press) break;
    if (choice.window->send->Sent(*press)) {
      called = choice.window->GetReliefFriendList();
      // Nobody is chosen, so the loop goes on and the window stays open.
      if (called.empty()) co_await Tell("relief_dialog_no_select_t", "relief_dialog_no_select_b");
    } else if (const auto* one =
                   choice.window->GetFriendInfo(choice.window->rows.Touched(*press, "UIChipDetailButton"))) {
      co_await CoShowChip(one->chip, {});
    } else {
      choice.window->MessageControl(*press);
    }
  }
  co_await choice.CoEnd();
  co_return called;
}
