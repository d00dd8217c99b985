/*
 * Lets the player pay for shop products with entries of the accept box. Setup turns the server's
 * answer into rows; CoTrade then picks the entries that fit a product's price, works out how many
 * orders they cover, asks the player twice and sends the trade. What the player wants to keep is
 * in setting_, which Setup and CoChooseExclusion replace and which Candidates reads through
 * IsSpared. Setup has to run before CoTrade, because reply_ and products_ are filled there.
 */
#include "scenes/lobby/accept_box/trade_window.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "framework/util/reward_item_util.hpp"
#include "net/calls/items.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "scenes/lobby/auto_sale/exclusions.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_system.hpp"
#include "state/wallet.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/item_dialogs.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using RecycleShop::ConditionGroupType;
using Button = DialogManager::ButtonID;
using enum Definition::AutoSale::SettingType;

void TradeWindow::OnBuilt() {
  list.viewport->ScrollRange = {1000, 3 * TradeItemUI::Height};
  ListWindow::OnBuilt();
  SceneObject::New("Text", exclusion->object)->Add<TextMesh>()->text =
      GetString_UI("accept_box_item_trade_exclusion_finish_dialog_title");
}

void TradeWindow::Setup(Ref<Reply> reply) {
  reply_ = std::move(reply);
  // An answer without a setting leaves the one already held, so an earlier choice isn't reset.
  if (reply_->itemTradeSetting) setting_ = *reply_->itemTradeSetting;
  products_ = RecycleShop::ItemSerializeForRecycleShop(reply_->recycleShopItemList);
  rows.Show(products_.size(), [this](AcceptBoxTradeRow& row, int i) {
    const auto& product = *products_[static_cast<std::size_t>(i)];
    row.Setup(product);
    // Only an exchangeableNum of exactly 0 turns the button off.
    row.trade->Enable(product.exchangeableNum != 0);
  });
}

// Weapons and units with an ability that the player wants to keep.
bool TradeWindow::IsSpared(const AcceptBoxEntry& entry) const {
  // One element is enough: an entry is spared as soon as a single one of its elements isn't marked
  // for sale. An entry without elements, or one that is neither weapon nor unit, is not spared.
  return std::ranges::any_of(entry.record.Elements(), [&](auto& element) {
    return (entry.Is(KindID::Weapon) && !setting_.isSellWeaponElement(element.kind, element.id)) ||
           (entry.Is(KindID::Addon) && !setting_.isSellUnitElement(element.kind, element.id));
  });
}

// The oldest come first.
AcceptBoxEntries TradeWindow::Candidates(const RecycleShop::Condition& condition, const AcceptBoxEntries& box) const {
  const auto& groups = reply_->recycleConditionGroups;
  const auto members = RecycleShop::MembersOf(condition, groups);
  const auto hasRarity = [&](const AcceptBoxEntry& entry) {
    return RecycleShop::AdmitsRarity(condition, groups, entry.masterNO.Kind, entry.record.rarity);
  };
  const auto isWanted = [&](const AcceptBoxEntry& entry) {
    const auto& masterNO = entry.masterNO;
    switch (RecycleShop::GetConditionGroupType(condition)) {
      case ConditionGroupType::RaidChip:
        // Chips are matched by their number against the members of the group. The exclusions
        // aren't asked here, nor in the default case.
        return entry.IsChip() && std::ranges::count(members, entry.record.masterNo) > 0;
      case ConditionGroupType::EXCUBE: return entry.Is(KindID::Weapon) && hasRarity(entry) && !IsSpared(entry);
      case ConditionGroupType::Unit: return entry.Is(KindID::Addon) && hasRarity(entry) && !IsSpared(entry);
      // The fields mean something else here than in the default case: sub holds the kind and index
      // the rarity, while the default compares kind, type, sub and index one to one.
      case ConditionGroupType::RaritySpecified:
        return static_cast<int>(masterNO.Kind) == condition.sub && entry.record.rarity == condition.index &&
               !IsSpared(entry);
      default:
        return static_cast<int>(masterNO.Kind) == condition.kind && static_cast<int>(masterNO.Type) == condition.type &&
               static_cast<int>(masterNO.Sub) == condition.sub && masterNO.Index == condition.index;
    }
  };
  AcceptBoxEntries found;
  std::ranges::copy_if(box, std::back_inserter(found), [&](auto& entry) { return isWanted(*entry); });
  // Divide takes from the front, so this order decides which entries are used up first. Entries
  // sent at the same time keep their order in the box.
  std::ranges::stable_sort(found, {}, [](auto& entry) { return entry->record.sendDate.ticks; });
  return found;
}

namespace {
// What each entry gives of so many pieces. Those that give nothing are left out, as the newest are when they aren't
// needed.
std::vector<int32_t> Divide(AcceptBoxEntries& entries, int64_t pieces) {
  std::vector<int32_t> counts;
  AcceptBoxEntries giving;
  for (auto& entry : entries) {
    const int64_t given = std::min(pieces, entry->record.num);
    if (given < 1) continue;
    counts.push_back(static_cast<int32_t>(given));
    giving.push_back(entry);
    pieces -= given;
  }
  // Callers pair entries[i] with counts[i], so both lists have to leave out the same entries.
  entries = std::move(giving);
  return counts;
}

// What the player is told about the goods that a trade takes, and whose exclusions matter for it.
struct TradeText {
  // The ending of a text key, which CoTrade appends to its common beginning.
  const char* text;
  AllSaleUtility::SettingType type;
};
TradeText TextOf(const RecycleShop::Condition& condition) {
  constexpr int gold = 6507;
  switch (RecycleShop::GetConditionGroupType(condition)) {
    case ConditionGroupType::RaidChip: return {"raidchip", Chip};
    case ConditionGroupType::EXCUBE: return {"excube", Weapon};
    case ConditionGroupType::Unit: return {"unit", Unit};
    case ConditionGroupType::RaritySpecified:
      if (condition.sub == static_cast<int>(KindID::Addon)) return {"rarity_unit", Unit};
      if (condition.sub == static_cast<int>(KindID::Weapon)) return {"weapon", Weapon};
      // A rarity price of any other kind goes on to the gold or silver text below.
      break;
    default: break;
  }
  // All four fields must match for gold; whatever else gets here is told as silver. Both come with
  // Chip, for which CoTrade lists no exclusions.
  const bool isGold = condition.kind == static_cast<int>(KindID::Chip) && condition.type == 10 && condition.sub == 0 &&
                      condition.index == gold;
  return {isGold ? "gold" : "silver", Chip};
}
}  // namespace

// The box is taken by value because the coroutine waits for the player and the server, and a
// reference could outlive the caller's list. An index outside products_ makes at() throw.
TaskOf<bool> TradeWindow::CoTrade(int index, AcceptBoxEntries box) {
  const auto product = products_.at(static_cast<std::size_t>(index));
  const auto condition = product->Price();
  const auto item = product->goods;
  AcceptBoxEntries entries = Candidates(condition, box);
  int64_t all = 0;
  // A negative count is taken as 0 so that it can't lower the sum. Divide skips such entries as
  // well, which keeps the two in step.
  for (auto& entry : entries) all += std::max<int64_t>(entry->record.num, 0);
  if (all < product->Requested()) {
    if (RecycleShop::GetConditionGroupType(condition) == ConditionGroupType::RaidChip)
      co_await RecycleShop::CoTellMembers(condition, reply_->recycleConditionGroups);
    else
      co_await Tell("accept_box_item_trade_short_dialog_title", "accept_box_item_trade_short_dialog_message");
    co_return false;
  }
  // Two limits go in: how often the goods cover the price, and how many pieces there is still room
  // for. With 25 pieces at a price of 10 the first is 2, and the 5 left over stay in the box.
  const int32_t orderNum = product->Orders(all / product->Requested(), RoomForGoods().For(*item).pieces);
  // Widened before the multiplication, so that a large order can't overflow 32 bits.
  const int64_t gain = int64_t{orderNum} * product->number;
  // From here on entries holds only what this trade takes, in step with counts.
  const std::vector<int32_t> counts = Divide(entries, int64_t{orderNum} * product->Requested());
  // Too few goods have already been answered above, so no orders at this point is told as a lack
  // of room, worded by the kind of the product.
  if (orderNum == 0) {
    const char* what = item->Kind == KindID::Charges ? "point_over"
                       : item->Kind == KindID::Chip  ? "chip_over"
                                                     : "item_over";
    co_await Tell("acceptbpx_item_trade_over_dialog_title", std::string("acceptbpx_item_trade_over_dialog_") + what);
    co_return false;
  }

  // What is spared, and a last chance to change that.
  const std::string texts = "accept_box_item_trade_exclusion_check_dialog_message_";
  const TradeText text = TextOf(condition);
  auto check = New<DialogManager::FlexHeight>();
  check->Title = GetString_UI("accept_box_item_trade_window_title");
  check->Message = Format(GetString_UI(texts + text.text), condition.index, item->Name) + "\n" +
                   Format(GetString_UI(texts + "requestnum"), all);
  const std::string heading = GetString_UI("accept_box_item_trade_exclusion_finish_dialog_title");
  std::string spared;
  // Chips are left out because Candidates doesn't spare them, so there is nothing to list.
  for (int each : AllSaleUtility::GetExclusions(text.type))
    if (text.type != Chip && !AllSaleUtility::MaskOf(setting_, text.type).isSell(each))
      spared += "\n" + AllSaleUtility::GetExclusionText(text.type, each);
  if (!spared.empty()) check->Message += "\n\n" + heading + ":" + spared;
  check->ButtonID = Button::TripleCustom;
  check->ButtonText = {GetString_UI(texts + "trade_button"), heading, GetString_UI(texts + "close_button")};
  const std::string answer = co_await Ask(check);
  // After a look at the exclusions the trade ends, even if they were changed: entries and counts
  // were picked under the old setting. A new call of CoTrade picks them afresh.
  if (answer == "UIDialogSecondButton") co_await CoChooseExclusion();
  if (answer != "UIDialogFirstButton") co_return false;

  auto question = New<DialogManager::FlexGetItem>();
  question->Title = GetString_UI("accept_box_item_trade_window_title");
  question->Message = Format(GetString_UI("accept_box_item_trade_check_dialog_message"), item->Name, gain);
  // Runs backwards, so the newest of the used entries is listed first. The index is unsigned and
  // is tested before it is lowered: with two entries the body sees 1, then 0.
  for (std::size_t i = entries.size(); i-- > 0;)
    question->ItemNames.push_back(Format("{0} × {1}", entries[i]->itemName, counts[i]));
  if (co_await Ask(question) != "UIDialogYesButton") co_return false;

  std::vector<int64_t> ids;
  // Built from the shortened list, so that ids[i] belongs to counts[i] in the request.
  for (auto& entry : entries) ids.push_back(entry->record.id);
  const auto reply = co_await Global::comm->CoMust(
      Api::RecycleItem(Global::system->CharaNO, product->productID, {}, counts, ids, orderNum));
  ReplyNews::Expect(!reply->buyProducts.empty() || reply->updateChargesItem != 0);
  RewardItemUtil::TakeItems(reply->buyProducts);
  ReplyNews::TakeOrders(reply->dailyOrderState);
  // The answer carries the amount to set, not a difference to add; an updateChargesItem of 0 means
  // that there is none to set.
  if (reply->updateChargesItem != 0) Wallet::Set(reply->updateChargesItem, reply->chargesItemNum);
  co_await Tell("accept_box_item_trade_finish_dialog_title", "accept_box_item_trade_finish_dialog_message");
  // Reached only after the server has answered the trade; each earlier way out returns false,
  // since nothing was sent.
  co_return true;
}

namespace {
struct AcceptBoxTradeExclusionWindow : CMotion::Possession {
  Child<TextMesh> weaponTitle{this, "Weapons"};
  Child<ExclusionSettingItems> weapons{this, "WeaponExclusion"};
  Child<TextMesh> unitTitle{this, "Units"};
  Child<ExclusionSettingItems> units{this, "UnitExclusion"};
  Child<TextMesh> chipTitle{this, "Chips"};
  Child<ExclusionSettingItems> chips{this, "ChipExclusion"};
  Child<UICommonButton> save{this, "UISaveButton"};

  // Draws all three groups from the given setting. CoChooseExclusion calls it again after each
  // press that doesn't save, so that the marks follow the edits.
  void Show(AllSaleUtility::AutoSellSetting& setting) {
    for (auto& [rows, title, type, key] :
         std::initializer_list<std::tuple<ExclusionSettingItems*, TextMesh*, AllSaleUtility::SettingType, const char*>>{
             {&*weapons, &*weaponTitle, Weapon, "weapon"},
             {&*units, &*unitTitle, Unit, "unit"},
             {&*chips, &*chipTitle, Chip, "chip"}}) {
      title->text = GetString_UI(std::string("auto_sale_setting_exclusion_dialog_title_") + key);
      rows->Show(type, AllSaleUtility::MaskOf(setting, type));
    }
  }
};
}  // namespace

Task TradeWindow::CoChooseExclusion() {
  // The edits go to a copy, so closing the dialog without saving leaves setting_ as it was.
  AutoSellSetting edited = setting_;
  bool isSaved = false;
  {
    // The inner block destroys the dialog before the request is sent and the closing message is
    // shown.
    Interlude<AcceptBoxTradeExclusionWindow> dialog;
    dialog.window->Show(edited);
    dialog.window->save->Write(GetString_UI("accept_box_item_trade_exclusion_dialog_save_button"));
    co_await dialog.CoOpen();
    // An empty press ends the loop with isSaved still false, which then skips the request.
    while (const auto press = co_await dialog.CoNext()) {
      isSaved = dialog.window->save->Sent(*press);
      if (isSaved) break;
      // The groups are asked in turn, and the first that takes the press keeps the others from
      // seeing it.
      dialog.window->weapons->Toggle(*press, edited.weapon) || dialog.window->units->Toggle(*press, edited.unit) ||
          dialog.window->chips->Toggle(*press, edited.chip);
      dialog.window->Show(edited);
    }
    co_await dialog.CoEnd();
  }
  if (!isSaved) co_return;
  const auto reply =
      co_await Global::comm->CoMust(Api::ChangeAcceptBoxItemTradeSetting(Global::system->CharaNO, edited));
  // The server's version wins; without one, the edited copy counts as accepted.
  setting_ = reply->setting ? *reply->setting : edited;
  co_await Tell("accept_box_item_trade_exclusion_finish_dialog_title",
                "accept_box_item_trade_exclusion_finish_dialog_message");
}
