/*
 * Lets the player choose an expedition, pays for it and shows what it brought, as often as the
 * player likes. Each round of CoShow fetches the list anew with CoLearn, waits in CoChoose until a
 * quest is agreed on and sent, and then shows the rewards. The list, the day it holds for and the
 * selection are shared by these steps, and rows, names of controls and selected_ all count quests
 * by their index in list_.
 */
#include "scenes/lobby/expeditions/lobby_vessa_expedition_scene.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/util/reward_item_util.hpp"
#include "model/item/common_data_converter.hpp"
#include "net/calls/events.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/offer_room.hpp"
#include "scenes/lobby/purchase/balances.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/search_dialogs.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
// The number at the end of a control's name; none for other controls.
std::optional<int> NumberOf(std::string_view message, std::string_view control) {
  // "UIQuestButton3(Clone)_2" gives 2 for the control "UIQuestButton": the digits behind the last
  // underscore count, not the 3 of the kind.
  if (!message.starts_with(control)) return {};
  return TryParse<int>(message.substr(message.rfind('_') + 1));
}
}  // namespace

Task LobbyVessaExpeditionScene::CoShow() {
  co_await CoWindowHelp({"LM17"});
  for (;;) {
    co_await CoLearn();
    co_await CoOpenWindow(questSelect, questInfo);
    co_await CoWarnOfLostExp(*this);
    const Result result = co_await CoChoose();
    // An empty result means that the player wants to leave, not that an expedition failed.
    if (!result) break;
    co_await CoDarkenAndClose(*this);
    co_await CoShowRewards(result);
    Global::quickMenu->SetVisible(true);
  }
  co_await CoLeave();
}

Task LobbyVessaExpeditionScene::CoLearn() {
  using namespace ResultID;
  auto [result, list] = co_await Global::comm->CoCall(Api::ExpeditionList(Global::system->CharaNO));
  auto& quests = list->expeditionCounterInfo;
  // Works on the reply itself, which becomes list_, so the indices of the rows and of list_ agree.
  // Kinds without a caption in the row's table go.
  std::erase_if(quests, [](const Quest& quest) { return KindOf(quest) >= ExpeditionKind::Max; });
  // An empty list counts as a failure even if the call succeeded, since the selection below needs
  // at least one quest.
  if (result.ID == 0 && quests.empty()) result.ID = FAILED_EXPEDITION_NO_QUEST;
  if (result.ID != 0) co_await CoFail(result);
  list_ = list;
  day_ = CounterDay(list->enableTime);
  Global::quickMenu->uiParameter.isVessaExpedition =
      std::ranges::any_of(quests, [](const Quest& quest) { return KindOf(quest) == ExpeditionKind::Free; });
  questSelect->Show(*list);
  // After an expedition the same quest is selected again, even if it has moved. If it is gone, its
  // old place is used while that still exists: place 4 in a list of three falls back to 0.
  const auto last = std::ranges::find(quests, selectedNo_, &Quest::questNo);
  const int place = selected_ < std::ssize(quests) ? selected_ : 0;
  Select(last == quests.end() ? place : static_cast<int>(last - quests.begin()));
}

// Keeps index, quest number, list and panel together. The index must be valid, as it isn't checked
// here.
void LobbyVessaExpeditionScene::Select(int quest) {
  const Quest& selected = list_->expeditionCounterInfo[static_cast<std::size_t>(quest)];
  selected_ = quest;
  selectedNo_ = selected.questNo;
  questSelect->Select(quest);
  questInfo->Show(selected, day_);
}

// Waits for a quest to depart to. The first touch of a quest only selects it; a later one asks and
// sends. Refusing a question returns to waiting.
TaskOf<LobbyVessaExpeditionScene::Result> LobbyVessaExpeditionScene::CoChoose() {
  using Row = VessaExpQuestButton;
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) co_return nullptr;
    const auto row = NumberOf(press, Row::Quest), once = NumberOf(press, Row::Once);
    const auto allTimes = NumberOf(press, Row::AllTimes);
    const int touched = row ? *row : once ? *once : allTimes.value_or(-1);
    // Covers presses of other controls, which give -1, as well as numbers beyond the list.
    if (touched < 0 || touched >= std::ssize(list_->expeditionCounterInfo)) continue;

    const Quest quest = list_->expeditionCounterInfo[static_cast<std::size_t>(touched)];
    // Room for what comes in is asked for before the touch has any effect, even one that would
    // only select. An Ended quest brings nothing and skips this.
    if (KindOf(quest) != ExpeditionKind::Ended && !co_await CoMakeRoom(Incoming::Both)) continue;
    if (touched != selected_) {
      Global::mainAudio->System_InterfaceClick();
      Select(touched);
    } else if (KindOf(quest) == ExpeditionKind::Ended) {
      Global::mainAudio->System_InterfaceError();
    } else if (KindOf(quest) != ExpeditionKind::Paid || !row) {
      const auto type = co_await CoAgree(quest, allTimes.has_value());
      if (type) co_return co_await CoSend(*type);
    }
  }
}

// Asks the question that fits the kind and returns how to run, or nothing if the player declines.
// The quest comes by value, so it stays valid while the coroutine waits for the answer.
TaskOf<std::optional<LobbyVessaExpeditionScene::RunType>> LobbyVessaExpeditionScene::CoAgree(Quest quest,
                                                                                             bool isAllTimes) {
  using Type = std::optional<RunType>;
  switch (KindOf(quest)) {
    case ExpeditionKind::Free:
      co_return co_await Confirm("dialog_title_vessaexpedition_use_free", "dialog_body_vessaexpedition_use_free")
          ? RunType::Free
          : Type();
    case ExpeditionKind::Bonus:
      co_return co_await Confirm("bonus_expedition_dialog_title", "bonus_expedition_dialog_message") ? RunType::Bonus
                                                                                                     : Type();
    default: {
      // With a questCount of 3, the one button asks for three runs at the price acAll, the other
      // for one run at ac.
      const int count = isAllTimes ? quest.questCount : 1;
      if (!co_await CoAgreeToRun("vessaexpedition_use_ac", isAllTimes ? quest.acAll : quest.ac, ToText(count)))
        co_return Type();
      co_return isAllTimes ? RunType::AllTimes : RunType::Once;
    }
  }
}

TaskOf<LobbyVessaExpeditionScene::Result> LobbyVessaExpeditionScene::CoSend(RunType type) {
  // The scene may have stayed open past the end of the day for which the list was fetched.
  if (day_.IsOver()) co_await CoFail({.ID = ResultID::FAILED_EXPEDITION_QUEST_END});
  const auto reply = co_await Global::comm->CoCall(
      Api::ExpeditionResult(Global::system->CharaNO, static_cast<uint8_t>(type), selectedNo_));
  // The account may have paid elsewhere.
  if (reply.result.ID != 0) co_await CoFail(reply.result, {.lobby = {ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE}});

  const auto& response = *reply.response;
  ReplyNews::Expect(!response.expeditionResultInfoList.empty());
  // One reply can hold several runs. Items and Corran are taken run by run, the balances and the
  // character's state once for all of them.
  for (auto& run : response.expeditionResultInfoList) {
    RewardItemUtil::TakeItems(run.items);
    Global::player->Amass.Corran += run.corran;
  }
  TakeBalances(response);
  TakeRun(response.charaParameter, response.healedDriveValue != 0, response.isLinkageExpCap);
  auto& deliveries = Global::account->Account->newAcceptBoxNum;
  // A negative count is raised to 0 first: cast directly, -1 would become 4294967295 waiting
  // deliveries.
  deliveries = static_cast<uint32_t>(std::max(response.newAcceptBoxNum, 0));
  // The state of the orders is taken over only when no deliveries are waiting.
  if (deliveries == 0) ReplyNews::TakeOrders(response.dailyOrderState);
  Global::quickMenu->uiParameter.isAcceptBox = deliveries != 0;
  co_return reply.response;
}

// A page for each expedition. The player can look at what it has brought.
Task LobbyVessaExpeditionScene::CoShowRewards(Result result) {
  // A local pointer, so that it can be dropped below without touching the reply.
  auto orders = result->dailyOrderState;
  for (auto& run : result->expeditionResultInfoList) {
    auto page = New<DialogManager::VessaExpeditionReward>();
    page->Title = GetString_UI("vessa_exp_reward_dialog_title", {{"<%number>", run.dailyCount}});
    page->ButtonID = DialogManager::ButtonID::Close;
    // Compares addresses to find the last run, which works because run is a reference into the
    // list. Only that page gets the closing caption.
    page->ButtonText = {GetString_UI(&run == &result->expeditionResultInfoList.back()
                                         ? "vessa_exp_reward_button_close"
                                         : "vessa_exp_reward_button_next")};
    page->roundMax = result->questCountMax;
    page->rewardInfo = New<Parameter::VessaExpedition::LobbyVessaExpRewardInfo>();
    page->rewardInfo->rewardInfo = run;
    // Converted in the order of the run's items, since the number of a touched icon is used as an
    // index below.
    for (auto& item : run.items)
      page->rewardInfo->itemCommon.push_back(ItemSerializer::CommonData::CommonDataConverter(item));
    Global::mainAudio->System_InterfaceFinishBattle();
    // Appears with each page until the player looks at an item, which clears orders.
    if (orders) lineText->OrderProgressLineText(*orders, "Forward2D");
    // The callback refers to locals of this loop, which live on because the page is awaited here.
    co_await CoAskWithItems(page, [&](int icon) {
      orders = nullptr;  // the player has turned to other things
      return page->rewardInfo->itemCommon.at(static_cast<std::size_t>(icon));
    });
  }
  if (result->isAcceptBox != 0) co_await Tell("system_dialog_t_acceptbox01", "system_dialog_b_acceptbox01");
}
