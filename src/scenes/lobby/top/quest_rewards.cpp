/*
 * Books raid rewards the moment results arrive and tells of them later, together with quest
 * rewards, in dialogs that run one after another. TakeUrgentResults puts items and money in place
 * and queues a record in Global::quest->lobbyRewardInfo, which CoTellRaidResults later empties.
 * Quest rewards take another path: CoTellRewards works through questClearRewardInfos and lets the
 * server's replies replace that list. The state is shared through Global::quest, so whatever has
 * been told must be taken out of it there, or the next call tells it again.
 */
#include "scenes/lobby/top/quest_rewards.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/event_flag.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/inventory.hpp"
#include "net/calls/items.hpp"
#include "net/calls/quests.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/quest_reward.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/room_for_goods.hpp"
#include "state/wallet.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/item_dialogs.hpp"
#include "ui/dialog/quest_reward_dialog.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetString_UI;
using Button = DialogManager::ButtonID;
using Definition::Item::KindID;
using Tarvex::Common::O::Response::UrgentQuestLobbyInfo;

// Keeps itemCommon in step with the rewards: one entry for each, in the same order, since the
// dialog later finds an item by the number of its icon. Money has no item, so a null entry holds
// its place.
void TakeUrgentResults(const std::vector<UrgentQuestLobbyInfo>& results) {
  for (auto& result : results) {
    // A result without a reward list isn't queued either, so no dialog will tell of that raid.
    if (!result.urgentQuestRewards) continue;
    GlobalQuest::LobbyUrgentQuestRewardInfo shown{.rewardInfo = result};
    for (auto& reward : *result.urgentQuestRewards) {
      const auto number = ItemSerializer::MasterNO::LongToMasterNO(reward.masterno);
      const auto kind = number.Kind;
      // Only a stack that the player already holds can count as full here. A kind he doesn't have
      // yet goes to AddParameter without this question.
      const bool isFull =  // a stack in the pack
          kind == KindID::Stack && Global::item->GetItemByMasterNo(number) &&
          RoomForGoods().Take(number, reward.param0) != RoomForGoods::Limit::None;
      Ref<Parameter::Item::CommonData> item;
      if (kind == KindID::Corran)
        Wallet::Add(reward.masterno, reward.param0);
      else if (kind != KindID::Charges && reward.itemno != 0 && !isFull)
        item = ItemSerializer::Inventory::AddParameter(*Global::player->Equipment->Inventory, reward);
      // Has to come before the next line. At this point an item exists only if it went into the
      // inventory; afterwards it may be one made just for the dialog, which mustn't be marked as
      // new.
      if (item) Global::player->NewItemNO.insert(reward.itemno);
      if (!item && kind != KindID::Corran) item = ItemSerializer::CommonData::CommonDataConverter(reward);
      shown.itemCommon.push_back(item);
    }
    Global::quest->lobbyRewardInfo.push_back(std::move(shown));
  }
}

// What the server doesn't mark as told is told again with the next visit. It must not keep anybody out of the lobby.
static Task CoTellRewards(std::function<Task()> reveal) {
  auto& quest = *Global::quest;
  const uint32_t charaNO = Global::system->CharaNO;

  // The end of the tenth chapter is told once.
  constexpr uint32_t isOver = 2, isTold = 3;
  // The two defaults differ on purpose of the test: if a flag can't be read, the chapter counts as
  // not over and as already told, so nothing is shown.
  if (EventFlag::TryCheckEventFlag(quest.commonEventFlag, isOver).value_or(false) &&
      !EventFlag::TryCheckEventFlag(quest.commonEventFlag, isTold).value_or(true)) {
    co_await reveal();
    co_await Tell("story_chapter10_clear_dialog_title", "story_chapter10_clear_dialog_body");
    const std::vector<uint32_t> digits{isTold};
    const std::vector<uint8_t> flags{1};
    // The local flags change only with a reply. After a failed call the chapter still counts as
    // untold.
    if (const auto reply =
            co_await CoCallIfPossible(Api::ChangeEventFlag(charaNO, EventFlag::GroupID::Common, 0, digits, flags)))
      quest.commonEventFlag = reply->flags;
  }

  // The server says what is left to tell. One that forgets to take a reward off its list isn't heard twice.
  std::size_t left = quest.questClearRewardInfos.size();
  // Bounded by the length at the start: with two entries there are at most two dialogs, whatever
  // the replies hold. An entry without an item list ends the loop as well.
  for (; left > 0 && !quest.questClearRewardInfos.empty() && quest.questClearRewardInfos[0].itemList; --left) {
    // A copy, so that the dialog and the call below don't depend on the list staying as it is
    // during the waits.
    const auto reward = quest.questClearRewardInfos[0];
    const auto text = [&](const std::string& key) {
      // A quest may have its own wording. For quest 12 the key ending in "_12" is tried first;
      // getting the key itself back means that there is no such text, and the general one is used.
      const std::string own = key + "_" + ToText(reward.questNo), found = GetString_UI(own);
      return found == own ? GetString_UI(key) : found;
    };
    auto dialog = New<DialogManager::FlexGetItem>();
    dialog->Title = text("quest_clear_reward_dialog_title");
    dialog->Message = text("quest_clear_reward_dialog_body");
    dialog->ItemNames = *reward.itemList;
    dialog->ButtonID = Button::Close;
    co_await reveal();
    co_await Ask(dialog);
    const auto rest = co_await CoCallIfPossible(Api::ChangeQuestClearRewardStatus(charaNO, reward.questNo));
    // Cleared before the reply is looked at, so a failed call leaves the list empty and ends the
    // loop instead of telling the same reward again.
    quest.questClearRewardInfos.clear();
    if (rest) quest.questClearRewardInfos = rest->questClearRewardInfos;
  }
}

Task CoTellClearedQuests(std::function<Task()> reveal) {
  if (!Global::quest->nonAllQuestClear && !Global::system->GetFlag("SH15")) {
    Global::quest->IsVessaQuestCompDialog = true;
    co_await reveal();
    co_await Tell("story_clear_dialog_t_00", "story_clear_dialog_b_00");
  }
  co_await CoTellRewards(reveal);
}

Task CoTellRaidResults(std::function<Task()> reveal) {
  auto& quest = *Global::quest;
  std::vector<GlobalQuest::LobbyUrgentQuestRewardInfo> results;
  // The swap empties the shared queue before the first wait. Results that come in while dialogs
  // are open stay there for the next call, and during the tutorial the queue is left untouched.
  if (Global::system->IsTutorialOver()) results.swap(quest.lobbyRewardInfo);  // newcomers hear of them later
  if (!results.empty()) {
    co_await reveal();
    const std::vector<std::string> greeting{"reward_miravel"};
    co_await CoSay(greeting);
  }
  for (std::size_t i = 0; i < results.size(); ++i) {
    const auto& result = results[i].rewardInfo;
    const auto name = Contents::Text::Database::GetInformation_Name(Contents::TextID::Name_Quest_QuestName,
                                                                    static_cast<uint32_t>(result.questNo));
    auto dialog = New<DialogManager::Reward>();
    dialog->Title = GetString_UI("reward_dialog_title");
    dialog->ButtonID = Button::Close;
    // With three results the buttons read next, next, close.
    dialog->ButtonText = {GetString_UI(i + 1 < results.size() ? "reward_button_next" : "reward_button_close")};
    dialog->questName = GetString_UI("reward_dialog_text", {{"<%chara>", PlayerText::Line(result.encountCharaName)},
                                                            {"<%quest>", name ? name->Name : ""}});
    dialog->rewardInfo = New<GlobalQuest::LobbyUrgentQuestRewardInfo>(results[i]);
    dialog->urgentQuestParticipantInfos = result.urgentQuestParticipantInfos;
    dialog->dropRateUp = result.dropRateUp > 0;
    dialog->isDropNumUp = result.isDropNumUp != 0;
    MainAudio& audio = *Global::mainAudio;
    if (result.resultRank == 3) audio.System_InterfaceRaidCompensationS();
    if (result.resultRank == 2) audio.System_InterfaceRaidCompensationA();
    if (result.resultRank == 1) audio.System_InterfaceRaidCompensationB();
    // The lookup refers to results, which lives in this coroutine until the dialog has been
    // answered. It may return null, for money.
    co_await CoAskWithItems(
        dialog, [&items = results[i].itemCommon](int icon) { return items.at(static_cast<std::size_t>(icon)); });
  }
  // The medals are taken out only when there was a raid to tell of. Otherwise the number stays in
  // Global::quest and waits for the next results.
  if (const int medals = results.empty() ? 0 : std::exchange(quest.raidAreaBonusPlumkinMedal, 0); medals > 0) {
    auto notice = New<PlumkinGetDialog>();
    notice->Message = GetString_UI("reward_plumkin_get", {{"<%num>", medals}});
    co_await Ask(notice);
  }

  // Three separate exchanges, as a chain of || would stop at the first true one and leave the
  // others set for a second notice. However many are set, the player reads one message.
  bool isDelivered = std::exchange(quest.urgentQuestAcceptBox, false);
  isDelivered |= std::exchange(quest.kestromIdLoginBonusAcceptBox, false);
  isDelivered |= std::exchange(quest.loginBonusCorranAcceptBox, false);
  if (!isDelivered) co_return;
  co_await reveal();
  co_await Tell("system_dialog_t_acceptbox01", "system_dialog_b_acceptbox01");
}

Task CoTellQuestRewards() {
  // The screen is already in view on this path, so the reveal does nothing.
  const auto isSeen = []() -> Task { co_return; };
  co_await CoTellRewards(isSeen);
  co_await CoTellRaidResults(isSeen);
}
