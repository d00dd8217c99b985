/*
 * Keeps count of the triggers that open raids and trades one kind of them for another. Each class
 * is a table of pointers to members of the global quest state and the save, so the same methods
 * serve all three. TakeUsed sets the counts from the raids of an area and CoOpen from the player's
 * choice, while Left, UsedFor and IsClosed only read them. IsTriggerOffered must be true before
 * CanTradeTriggers or CoTradeTriggers is called, as both read the first condition of the offer.
 */
#include "scenes/lobby/quest_counter/raids.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "state/global_system.hpp"
#include "state/wallet.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/number_dialogs.hpp"

using Contents::Text::Database::GetString_UI;
using SaveData::CharaData;

namespace {
// Names no count of used triggers, so CoOpen only asks and stores nothing, and its raids stay
// closed until they are accepted.
const RaidClass SuperClass{.texts = "quest_counter_raid_sp_dialog_", .held = &GlobalQuest::SPTriggerNum};
const RaidClass AbsoluteClass{.texts = "quest_counter_raid_sp_z_dialog_",
                              .held = &GlobalQuest::AbsoluteTriggerNum,
                              .most = 10,
                              .used = &GlobalQuest::AbsoluteTriggerUsedNum,
                              .wasUsed = &GlobalQuest::AbsoluteTriggerUsedFlg,
                              .isUsed = &CharaData::isAbsoluteTriggerUsed};
const RaidClass UnderWorldClass{.texts = "quest_counter_raid_hp_dialog_",
                                .held = &GlobalQuest::UWTriggerNum,
                                .used = &GlobalQuest::UWTriggerUsedNum,
                                .wasUsed = &GlobalQuest::UWTriggerUsedFlg,
                                .isUsed = &CharaData::isUWTriggerUsed};

const Tarvex::Common::O::Response::RecycleShopItemCondition& Price() {
  return Global::quest->TradeTrigger->conditions.front();
}
}  // namespace

// ---- Triggers

const RaidClass* RaidClass::Of(const RaidQuest& raid) {
  // Whoever gets a class back can therefore rely on the raid summary being there, as UsedFor and
  // IsClosed do.
  if (!raid.RaidQeustSummary) return nullptr;
  if (GlobalQuest::IsSPClassRaidQuest(raid.QuestNO)) return &SuperClass;
  if (GlobalQuest::IsAbsoluteClassRaidQuest(raid.QuestNO)) return &AbsoluteClass;
  return GlobalQuest::IsUnderWorldClassRaidQuest(raid.QuestNO) ? &UnderWorldClass : nullptr;
}

void RaidClass::TakeUsed(const Parameter::Quest::Area& raids) {
  auto& quest = *Global::quest;
  for (auto* each : {&AbsoluteClass, &UnderWorldClass}) {
    // The first raid of the class that is the player's own decides; those he helps with were given
    // triggers by others.
    const auto own = std::ranges::find_if(
        raids.QuestList, [=](auto& raid) { return RaidClass::Of(*raid) == each && !GlobalQuest::IsRelief(*raid); });
    const int used = own == raids.QuestList.end() ? 0 : (*own)->RaidQeustSummary->EnemyTriggerNum;
    quest.*each->used = used;
    quest.*each->wasUsed = used > 0;
    // Changes the mark in memory only; writing the save is left to others.
    if (used == 0) Global::system->UserData.Chara().*each->isUsed = false;
  }
}

int RaidClass::Left() const {
  const auto& quest = *Global::quest;
  // Triggers that are chosen but not yet used are taken off the stock: 5 held and 3 chosen leave
  // 2. Once wasUsed is set, the stock counts as it stands.
  return std::max(quest.*held - (used && !(quest.*wasUsed) ? quest.*used : 0), 0);
}

int RaidClass::UsedFor(const RaidQuest& raid) const {
  // A raid to help with brings its own number, while the player's raids of a class share one
  // count.
  return GlobalQuest::IsRelief(raid) ? raid.RaidQeustSummary->EnemyTriggerNum : used ? Global::quest.get()->*used : 0;
}

bool RaidClass::IsClosed(const RaidQuest& raid) const {
  return !GlobalQuest::IsRelief(raid) && raid.RaidQeustSummary->ReceivedCount < 1 && UsedFor(raid) < 1;
}

TaskOf<bool> RaidClass::CoOpen() const {
  auto& quest = *Global::quest;
  const std::string key = texts;
  // The smaller of stock and limit: 14 held with a limit of 10 allows 10, and 3 held allow 3.
  const int most = std::min(quest.*held, this->most);
  if (most < 1) {
    co_await Tell(key + "00_t", key + "00_b");
    co_return false;
  }
  const auto question = New<DialogTriggerBurst>();
  // Built even when the other dialog is asked, since that one takes its title and message from
  // here.
  const auto simple = TextDialog(key + "01_t", key + "01_b", DialogManager::ButtonID::YesNo);
  question->Title = simple->Title;
  question->Message = simple->Message = Format(simple->Message, quest.*held);
  question->LabelCaption = GetString_UI("stack_chip_window_label");
  question->YesButtonCaption = GetString_UI("button_decide");
  question->NoButtonCaption = GetString_UI("return");
  question->ConsumeTriggerMaxNum = most;
  const bool isMany = this->most > 1;
  // Any other answer leaves the counts and the save as they were.
  if (co_await Ask(isMany ? Ref<DialogManager::BasePattern>(question) : simple) != "UIDialogYesButton") co_return false;
  if (!used) co_return true;
  quest.*used = isMany ? question->SelectTriggerNum : 1;
  // Marks the choice as not used yet, so that Left takes it off the stock.
  quest.*wasUsed = false;
  auto& save = Global::system->UserData;
  save.Chara().*isUsed = true;
  if (const auto area = quest.GetCurrentArea()) save.Chara().raidEventNo = area->EventNo;
  save.Save();
  co_return true;
}

// ---- The trade

bool IsTriggerOffered() {
  const auto& offer = Global::quest->TradeTrigger;
  // The order matters: the first condition may be read only after the offer and its list are known
  // to be there.
  return offer && !offer->conditions.empty() && offer->conditions.front().requestNum > 0;
}
bool CanTradeTriggers() { return Global::quest->SPTriggerNum >= Price().requestNum; }

Task CoTradeTriggers() {
  const auto& quest = *Global::quest;
  // Holds the offer for itself, because the loop below goes on reading it after TradeTrigger may
  // have been set to null.
  const auto offer = quest.TradeTrigger;
  const auto price = Price();
  const std::string key = "emergency_quest_trade_trigger_";
  if (!CanTradeTriggers()) {
    const auto notice =
        TextDialog(key + "disable_dialog_title", key + "disable_dialog_message", DialogManager::ButtonID::Close);
    notice->Message = Format(notice->Message, price.requestNum);
    co_await Ask(notice);
    co_return;
  }
  const auto question = New<DialogTradeTriggerPattern>();
  question->Title = GetString_UI(key + "dialog_title");
  question->Message = Format(GetString_UI(key + "dialog_message"), price.requestNum, offer->number);
  question->SuperTriggerNum = quest.SPTriggerNum;
  question->AbsoluteTriggerNum = quest.AbsoluteTriggerNum;
  question->TradeTriggerNum = price.requestNum;
  question->AbsoluteTriggetGetNum = offer->number;
  question->mostTrades = offer->exchangeableNum;
  if (co_await Ask(question) != "UIDialogYesButton") co_return;
  const int64_t paid = ItemSerializer::MasterNO::MasterNOToLong(
      {static_cast<Definition::Item::KindID>(price.kind), static_cast<Definition::Item::TypeID>(price.type),
       static_cast<Definition::Item::SubID>(price.sub), static_cast<uint16_t>(price.index)});
  // The price is sent for all trades together: 3 trades at 5 triggers each send 15.
  const auto [result, reply] = co_await Global::comm->CoCall(
      Api::RecycleItemByPoint(Global::system->CharaNO, offer->productID, paid,
                              int64_t{question->selectNum} * price.requestNum, question->selectNum));
  if (result.ID != 0) co_return co_await CoFail(result, {.stay = {ResultID::FAILED_ITEM_NOT_HAVING}});
  // The new stocks are taken from the reply and not worked out here.
  if (const auto& rest = reply->tradePoint) Wallet::Set(rest->masterNo, rest->number);
  if (reply->updateChargesItem != 0) Wallet::Set(reply->updateChargesItem, reply->chargesItemNum);
  for (auto& info : reply->exchangeInfoList) {
    if (info.productID != offer->productID) continue;
    offer->exchangeableNum = info.exchangeableNum;
    // Without the offer IsTriggerOffered turns false, and the next Show of the list hides the
    // trade button.
    if (info.exchangeableNum == 0) Global::quest->TradeTrigger = nullptr;  // that was the last one
  }
  co_await Tell(key + "finish_dialog_title", key + "finish_dialog_message");
}
