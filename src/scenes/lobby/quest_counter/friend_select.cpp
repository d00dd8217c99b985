// The quest counter's page of those who may come along.
#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/quest/event_battle_chara_info.hpp"
#include "net/calls/community.hpp"
#include "net/calls/quests.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/event_battle.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/quest_counter/friend_window.hpp"
#include "scenes/lobby/quest_counter/lobby_quest_scene.hpp"
#include "scenes/lobby/quest_counter/quest_window.hpp"
#include "state/global_friend.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/session.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/touch_pause.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
// They stay the same for so long, apart from the minutes that some have to wait.
constexpr double MaxInterval = 600;

// Guests without a character number are left out, while friends are all kept.
Companions Read(const std::vector<Tarvex::Common::O::Friend::FriendSummary>& people, bool isGuest) {
  Companions companions;
  for (auto& person : people)
    if (!isGuest || person.charano != 0) companions.push_back(CompanionUiInfo::MakeCompanionUiInfo(person, isGuest));
  return companions;
}
}  // namespace

// Friends and guests are fetched apart, each with a clock of its own, so one list may be renewed
// while the other is kept. Without communication both stay as they are.
TaskOf<LobbyQuestScene::StateID> LobbyQuestScene::CoFetchFriends() {
  const TouchPause pause;
  CommHandler& comm = *Global::comm;
  auto& support = *Global::friend_;
  const uint32_t charaNO = Global::system->CharaNO;
  if (Global::system->IsCommunication && comm.GetLastCalledSinceTime() > MaxInterval) {
    const auto reply = co_await comm.CoCall(Api::GetFriendSummaryList(charaNO, FRIEND_LIST_TYPES::FRIEND));
    if (reply.result.ID != 0) co_await CoFail(reply.result);
    support.Friends = reply.response->friends;
    support.RankingTitleJoinRankingNumber = reply.response->rankingTitleJoinRank;
    // Set only once the new list is stored, since CompanionUiInfo::Wait subtracts the time since
    // this call from the minutes that came with it.
    comm.SetCalledTime();
  }
  if (Global::system->IsCommunication && comm.GetLastCalledSinceTimeGuest() > MaxInterval) {
    const auto reply = co_await comm.CoCall(Api::GetFriendSummaryList(charaNO, FRIEND_LIST_TYPES::GUEST));
    if (reply.result.ID != 0) co_await CoFail(reply.result);
    support.Guests = reply.response->guests;
    comm.SetCalledTimeGuest();
  }
  co_return StateID::Friend;
}

TaskOf<LobbyQuestScene::StateID> LobbyQuestScene::CoSelectFriend() {
  auto& quest = *Global::quest;
  auto& storage = Global::system->UserData.storage;
  FriendFilter& filter = Global::session->Get<FriendFilter>();
  // Type and order are taken from the saved settings, but the switch for limited effects lives
  // only in the session.
  filter.FilterType = storage.QuestFellowListFilterType;
  filter.OrderType = static_cast<FriendFilter::SortType>(storage.QuestFellowListSortOrderType);
  // Read once for the whole visit, so the entries and their minutes do not change while the page
  // is open.
  const Companions friends = Read(Global::friend_->Friends, false), guests = Read(Global::friend_->Guests, true);
  // Any number of seconds but 0 counts as true here, so the page opens with the guests if every
  // friend still has to wait. It does so without friends too, as the test holds for an empty list.
  bool isGuestPage = std::ranges::all_of(friends, &CompanionUiInfo::Wait);

  Show("questcounter_guide_02");
  const Child<FriendWindow> window{world2D, "FriendWindow", Hidden};
  // The player is offered to go alone only if no friend can come at once and there are no guests.
  window->goAlone->object->SetActive(isGuestPage && guests.empty());
  // Everything is captured by reference, so each call shows the tab and the filter as they are at
  // that moment.
  const auto show = [&] { window->Show(isGuestPage ? guests : friends, filter, isGuestPage, !friends.empty()); };
  show();
  co_await CoOpenWindow(window);
  for (;;) {
    const Press press = co_await CoNext();
    if (press.IsLeave()) co_return StateID::None;
    const auto row = TouchOf(press, "UIFellowButton"), chip = TouchOf(press, "UIChipDetailButton"),
               child = TouchOf(press, "UIChildChipButton"), weapon = TouchOf(press, "UIWeaponDetailButton");
    if (chip || child) {
      // The number of a child's button holds both places: 42 is child 2 in row 4.
      const CompanionUiInfo& one = *window->At(chip ? chip->number : child->number / 10);
      const LinkedChips lent{one.chip, one.childrenChips};
      if (chip)
        co_await lent.CoShow();
      else
        co_await lent.CoShowChild(child->number % 10);
      // Nothing has changed, so the list is neither drawn nor saved again.
      continue;
    }
    if (weapon) {
      co_await CoLookAtItem(window->At(weapon->number)->weaponBaseData);
      continue;
    }
    if (returnButton->Sent(press)) co_return BackToQuests();
    const auto tab = TouchOf(press, "TabButton");
    // Without friends every tab leads to the guests.
    const bool isGuestTab = tab && (tab->number == 1 || friends.empty());
    // The tab that is already open does nothing, not even a sound.
    if (tab && isGuestPage == isGuestTab) continue;
    if (tab) Global::mainAudio->System_InterfaceClick();
    if (row || window->goAlone->Sent(press)) {
      // Going alone leaves this null. The guest flag below may then still be set, but
      // TakeCompanionAlong heeds it only together with a companion.
      quest.friendSummary = row ? window->At(row->number)->friendGuest : nullptr;
      quest.isGuest = isGuestPage;
      co_return StateID::FinalPreparation;
    }
    if (tab) {
      isGuestPage = isGuestTab;
    } else if (press.message == "UISortChangeButton") {
      auto question = New<FellowListSortInfo>();
      question->Title = GetString_UI("fellow_list_sort_dialog_title");
      question->ButtonID = DialogManager::ButtonID::None;
      // The order goes straight into the session's filter, and is shown and saved below once the
      // dialog has closed.
      question->OnSortButton = [&filter](FriendFilter::SortType type) { filter.OrderType = type; };
      co_await Ask(question);
    } else {
      // Whatever was not recognised above ends here, and the list is drawn and saved again in any
      // case.
      window->ChangeFilter(press, filter);
    }
    show();
    storage.QuestFellowListFilterType = filter.FilterType;
    storage.QuestFellowListSortOrderType = static_cast<int32_t>(filter.OrderType);
    Global::system->UserData.Save();
  }
}

// An event battle lends the player a character, with whom nobody comes along.
TaskOf<LobbyQuestScene::StateID> LobbyQuestScene::CoFetchEventCharacters() {
  const auto quest = Global::quest->GetCurrentQuestSummary();
  const auto reply = co_await Global::comm->CoMust(Api::GetEventBattleCharaDetail(quest->eventBattleCharaList));
  // The summary outlives this page, so on a second visit the characters would be in the list
  // twice.
  quest->eventBattleCharaInfo.clear();
  for (auto& character : reply->eventBattleCharaDetailList)
    quest->eventBattleCharaInfo.push_back(QuestSerializer::EventBattleSystem::SetupEventBattleCharaInfo(character));
  // A companion may still be chosen from an earlier quest, and StartQuest would take him along.
  Global::quest->friendSummary = nullptr;
  Global::quest->isGuest = false;
  co_return StateID::FinalPreparation;
}
