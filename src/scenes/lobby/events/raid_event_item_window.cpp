/*
 * Fills the rows and heads of reward lists from event orders, and maps a press back to the order
 * behind it. RaidEventItemWindow takes the orders over, lets each row draw one by its index, and
 * later answers a touch with a pointer into that same vector. Claiming is left to the caller.
 */
#include "scenes/lobby/events/raid_event_item_window.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_system.hpp"

using Contents::Text::Database::GetString_UI;

void RaidItemList::SetNumber(int number) {
  // The number tells the rows apart when a press arrives. It is appended, so a second call on the
  // same row would make a name such as ItemIcon33.
  for (SceneObject* control : {iconButton_->object, getButton_->object}) control->name += ToText(number);
}

void RaidItemList::Show(const EventOrders::Order& order) {
  const auto reward = EventOrders::RewardOf(order);
  const std::string condition = GetString_UI(
      Format("{0}_Achievement_Text_{1}-{2}-{3}", texts_, order.cycleType, order.summaryType, order.category));
  const bool isOpen = !order.hasReceived && order.currentValue < order.targetValue;
  // Progress is capped at the target: 12 of 10 reads as 10 of 10.
  text_->text = Format("{0}\n<color=\"{1}\">{2} {3}</color>", reward->Name, isOpen ? "#ffffff" : "#b3b3b3",
                       GetString_UI("入手条件:"),
                       Format(condition, std::min(order.currentValue, order.targetValue), order.targetValue));
  icon_->Show(*reward, IsCounted(reward->Kind) ? order.itemNum : 0);
  getButton_->object->SetActive(!order.hasReceived);
  getButton_->Enable(order.currentValue >= order.targetValue);
  getIcon_->Show({}, "GET");
  getIcon_->object->SetActive(order.hasReceived);
}

void RaidEventItemWindow::Show(std::vector<EventOrders::Order> orders) {
  orders_ = std::move(orders);
  const int sort = Global::system->UserData.storage.raidEventSortType;
  // Stored types start at 0, the text keys at 1. Other values leave the name blank.
  textSortName->text = sort == 0 || sort == 1 ? GetString_UI("raidEvent_SortType_" + ToText(sort + 1)) : "";
  rows.Show(orders_.size(), [this](RaidItemList& row, int i) { row.Show(orders_[static_cast<std::size_t>(i)]); });
}

// The pointer holds until the next Show replaces the orders.
const EventOrders::Order* RaidEventItemWindow::Touched(std::string_view message, std::string_view control) const {
  const int entry = rows.Touched(message, control);
  return entry < 0 ? nullptr : &orders_[static_cast<std::size_t>(entry)];
}

void RaidItemCategoryList::SetUpUI(const RaidItemCategoryParm& parm) {
  const Rest rest = parm.restItemType;
  categoryTypeName->text = parm.categoryTypeName;
  getItemButton->object->name = parm.msgItemButton;
  getItemButton->Write(parm.getItemButtonName);
  getAllButton->object->name = parm.msgAllItemButton;
  getAllButton->Write(parm.getAllButtonName);
  getAllButton->object->SetActive(rest != Rest::Complete);
  // With Rest::None the button stays visible but disabled.
  getAllButton->Enable(rest == Rest::Some);
  completeIcon->Show({}, "COMPLETE");
  completeIcon->object->SetActive(rest == Rest::Complete);
}
