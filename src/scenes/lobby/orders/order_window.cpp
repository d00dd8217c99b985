/*
 * Turns the server's list of orders into tabs and shows one tab at a time. Setup groups the orders
 * by tab, drops what can't be shown, sorts, and ends in ChangeTab, which draws the buttons and the
 * rows of the open tab. MessageControl leads presses back to ChangeTab, and Touched leads them to
 * the order behind a row. They share tabs_ and tab_: tabs_ has at least one entry and tab_ stays
 * inside it, because Orders() and TabID() index without a check. The announcement is kept by
 * Setup, so CoShowCompleteAnnounce has nothing to tell before it.
 */
#include "scenes/lobby/orders/order_window.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/layers.hpp"
#include "framework/scene/scene.hpp"
#include "model/item/common_data_converter.hpp"
#include "scenes/quest/result/result_item.hpp"
#include "ui/item_ui_parameter.hpp"
#include "ui/line_text.hpp"
#include "ui/quick_menu.hpp"

using namespace Tarvex::Common::O::DailyOrder;
using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Response::GetDailyOrderListResponse;

namespace {
// Shown from 2 on.
int CountOf(const Ref<Parameter::Item::CommonData>& item) {
  ItemUIParameter reward;
  reward.Setup(item);
  const int count = reward.GetStackCount();
  return count > 1 ? count : 0;
}

std::string EndText(const DailyOrder& order) {
  constexpr int longest = 366;  // days; what ends later is there for good
  // An end 400 days off gives an empty text, one 30 days off is written out below.
  if ((order.end - DateTime::Now()).Days() > longest) return "";
  if (order.info.isMainteExpire())
    return Format(GetString_UI("dailyorder_mainte_expire"), order.end.ToText("yyyy/MM/dd"));
  return order.end.ToText("yyyy/MM/dd HH:mm");
}

// The first item that the order earns; none when there is nothing.
Ref<Parameter::Item::CommonData> RewardOf(const DailyOrderInfo& order, const GetDailyOrderListResponse& response) {
  // A matching reward with an empty item list is passed over and the search goes on, so
  // ItemCommonList[0] exists where it is read.
  for (auto& reward : response.RewardList)
    if (reward.RewardID == order.RewardID && !reward.ItemCommonList.empty())
      return ItemSerializer::CommonData::CommonDataConverter(reward.ItemCommonList[0]);
  return nullptr;
}

// The order of the tabs: those for a limited time come first.
int PlaceOf(int tabID) { return tabID == static_cast<int>(eSPID::Seasonal) ? -1 : tabID; }

// Tuples compare from left to right and false comes before true: open orders come first, then the
// done ones, each by OrderId and then OrderIndex.
auto OrderOf(const DailyOrder& order) {
  return std::tuple(order.IsComplete(), order.info.OrderId, order.info.OrderIndex);
}
}  // namespace

bool DailyOrder::CanJump() const {
  const auto kind = static_cast<eOrderKind>(info.OrderKind);
  return !IsComplete() && kind != eOrderKind::OrderCount && kind != eOrderKind::SyncMissionClear &&
         kind != eOrderKind::QuestExp;
}

// The number is appended, not replaced, so a row takes it once: with 3 the button becomes
// "JumpButton3", and a second call would make it "JumpButton33".
void OrderListItem::SetNumber(int number) {
  for (SceneObject* control : {iconButton->object, jumpButton->object}) control->name += std::to_string(number);
}

// Needs an order with a reward, which is dereferenced here; Setup keeps no order without one.
void OrderListItem::Show(const DailyOrder& order) {
  constexpr Color open, done{0.6f, 0.6f, 0.6f};
  const auto& info = order.info;
  // The score is capped for the text only: 12 of 10 reads as 10 of 10.
  const std::string progress =
      Format(GetString_UI("dailyorder_level"), FormatValue(std::min(info.Score, info.NeedScore), "N0"),
             FormatValue(info.NeedScore, "N0"));
  ItemUIParameter goods;
  goods.Setup(order.reward);
  const std::string reward = Format(GetString_UI("dailyorder_reward"), goods.name);
  text->text = Format("{0}{1}\n{2}  {3}\n{4}{5}", order.IsComplete() ? "✓ " : "", info.Note, progress, reward,
                      info.isRepeat() ? "↻ " : "", EndText(order));
  text->color = order.IsComplete() ? done : open;
  icon->Show(*order.reward, CountOf(order.reward));
  iconButton->Enable(CanOpenDetailWindow(*order.reward));
  jumpButton->object->SetActive(order.CanJump());
}

void OrderWindow::Setup(const GetDailyOrderListResponse& response) {
  tabs_.clear();
  const auto find = [this](int id) { return std::ranges::find(tabs_, id, &Tab::id); };
  for (auto& group : response.TabList) {  // some share a tab, and the last one names it
    if (find(group.TabID) == tabs_.end()) tabs_.push_back({group.TabID, "", {}});
    // Looked up again, since push_back may have moved the tabs and made an earlier iterator
    // invalid.
    find(group.TabID)->title = group.Title;
  }
  for (auto& group : response.TabList)
    for (auto& info : response.InfoList) {
      // The group gives an order its tab and its end; an order whose OrderId is in no group isn't
      // shown.
      if (info.OrderId != group.OrderID) continue;
      const auto reward = RewardOf(info, response);
      if (!reward) continue;
      // The missions shared with the sibling game go together, also those of the week.
      const bool isShared = info.SPID == static_cast<int>(eSPID::Weekly) &&
                            info.OrderKind == static_cast<int>(eOrderKind::SyncMissionClear);
      const auto shared = find(static_cast<int>(eSPID::Sync));
      // Without a Sync tab in the reply, a shared mission stays in the tab of its group. The
      // reference holds because tabs_ doesn't grow in this loop.
      Tab& tab = isShared && shared != tabs_.end() ? *shared : *find(group.TabID);
      tab.orders.push_back({info, reward, group.endDateTime});
    }
  // Comes before the cut to the number of buttons, so that an empty tab doesn't take the place of
  // a filled one.
  std::erase_if(tabs_, [](const Tab& tab) { return tab.orders.empty(); });
  std::ranges::stable_sort(tabs_, {}, [](const Tab& tab) { return PlaceOf(tab.id); });
  for (Tab& tab : tabs_) std::ranges::stable_sort(tab.orders, {}, OrderOf);
  // With no tabs left, this makes one with id -1 and no orders for ChangeTab to open; of seven
  // tabs, the last two are dropped.
  tabs_.resize(std::clamp<std::size_t>(tabs_.size(), 1, tabButtons.size()));
  announce_ = response.Announce;
  ChangeTab(0);
}

void OrderWindow::ChangeTab(int tab) {
  // With two tabs, 4 becomes 1. Refresh and MessageControl pass their index through here too.
  tab_ = std::clamp(tab, 0, static_cast<int>(tabs_.size()) - 1);
  for (std::size_t i = 0; i < tabButtons.size(); ++i) {
    UICommonButton& button = *tabButtons[i];
    // The empty tab that stands in for none at all gets no button.
    const bool isThere = i < tabs_.size() && !tabs_[i].orders.empty();
    button.object->SetActive(isThere);
    if (!isThere) continue;
    const bool isNew = tabs_[i].id == static_cast<int>(eSPID::Weekly) && Global::quickMenu->uiParameter.isWeeklyOrder;
    MarkTab(button, static_cast<int>(i) == tab_);
    button.object->Demand<TextMesh>("Text")->text = tabs_[i].title + (isNew ? " !" : "");
  }
  windowTitle->text = Orders().empty() ? GetString_UI("dailyorder_no_item") : "";
  rows.Show(Orders().size(), [this](OrderListItem& row, int i) { row.Show(Orders()[static_cast<std::size_t>(i)]); });
}

bool OrderWindow::MessageControl(std::string_view message) {
  const auto tab = std::ranges::find_if(tabButtons, [&](auto& button) { return button->Sent(message); });
  if (tab == tabButtons.end()) return false;
  ChangeTab(static_cast<int>(tab - tabButtons.begin()));
  return true;
}

// The pointer leads into tabs_, so it holds only until the next Setup.
const DailyOrder* OrderWindow::Touched(std::string_view message, std::string_view control) const {
  const int entry = rows.Touched(message, control);
  return entry < 0 ? nullptr : &Orders()[static_cast<std::size_t>(entry)];
}

Task OrderWindow::CoShowCompleteAnnounce() {
  // Taken out before the first wait, so that a second call finds nothing, even while the lines are
  // still showing.
  const auto announce = std::exchange(announce_, nullptr);
  if (!announce || announce->totalCount <= 0) co_return;
  using enum LineText::LineTextType;
  std::vector<std::string> lines = announce->announceList;
  // Chosen before the line for the others is added: two names and that line are three lines, but
  // still Default.
  const auto type = lines.size() < 3 ? Default : TowerQuestBlockInfo;
  // With a total of 5 and 2 names, 3 others are left and get one line together.
  const int others = announce->totalCount - static_cast<int>(lines.size());
  if (others > 0) lines.push_back(Format(GetString_UI("ほか {0}件を達成しました"), others));
  // One line stays for 1 second, three for 1.5.
  const float seconds = static_cast<float>(lines.size()) * 0.25f + 0.75f;
  co_await LineText::CoShow(std::move(lines), seconds, type);
}
