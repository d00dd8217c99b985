/*
 * Runs the survival event: CallStart resets what an earlier run or another quest mode left behind,
 * and CoShow fetches, tells of final places, collects ranking rewards and then loops over the
 * pages. Choosing a quest and touching it again departs through CoDepart, which names the next
 * scene. info_ and orders_ come from CoFetch and are read by all pages, and ranking_ carries the
 * chosen kind of ranking from the quest page to the ranking page. If the event is over, CoTellOver
 * sends the player to the lobby and doesn't return.
 */
#include "scenes/lobby/events/lobby_survival_quest_scene.hpp"

#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "model/quest/survival_area.hpp"
#include "net/calls/events.hpp"
#include "net/comm_handler.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/events/raid_order_list.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "scenes/lobby/offer_room.hpp"
#include "scenes/lobby/quest_counter/drive_check.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/line_text.hpp"
#include "ui/quick_menu.hpp"
#include "ui/touch_pause.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Response::SBattleEventStatus;

void LobbySurvivalQuestScene::CallStart() {
  // Set for the time of the visit; CoShow decides at the end whether it stays.
  Global::quest->IsNeedsLobbySurvivalQuest = true;
  Global::quest->IsNeedsLobbyTowerQuest = false;  // the player may come from a block that he has chosen
  Global::quickMenu->uiParameter.isSurvival = false;
  Global::player->isQuestResultToQuestTop = GlobalPlayer::QuestResultPartern::None;
  // Whoever comes here has given up the run that he could have gone on with.
  auto& save = Global::system->UserData;
  save.Chara().survivalReturnData = {};
  save.ForgetSurvival();
  Global::quickMenu->SetVisible(true);  // the lobby hides it on the way here
  Begin("lobby_survival_guide", CoShow());
}

Task LobbySurvivalQuestScene::CoShow() {
  // Page values index this table, so both have to keep the same order; Leave ends the loop and has
  // no entry.
  static constexpr TaskOf<Page> (LobbySurvivalQuestScene::*pages[])(){&LobbySurvivalQuestScene::CoShowQuests,
                                                                      &LobbySurvivalQuestScene::CoShowMissions,
                                                                      &LobbySurvivalQuestScene::CoShowRanking};
  constexpr int music = 6;
  // An announced raid keeps the lobby music that is playing, so the screen's own isn't started
  // over it.
  const bool isRaidAnnounced = Global::quickMenu->uiParameter.isEmergency && Global::mainAudio->BGM_IsPlayingLobby();
  if (!isRaidAnnounced) Run(CoPlayScreenMusic(music));
  co_await CoWindowHelp({"LM45"});
  // Before the ranks, since CoTellRanks reads info_.
  co_await CoFetch();
  // The flag is cleared as it is read, so a second visit doesn't tell the places again.
  if (std::exchange(Global::quickMenu->uiParameter.isSurvivalRankingExists, false)) co_await CoTellRanks();
  co_await CoReceiveRewards();
  for (Page page = Page::Quests; page != Page::Leave;) page = co_await (this->*pages[static_cast<int>(page)])();
  // Stays set only if the scene is left with the request that CoDepart makes; the return button or
  // another way out clears it.
  Global::quest->IsNeedsLobbySurvivalQuest =
      Global::quickMenu->sceneParameter.orderRequest == Request::DirectGoToQuestCounterFriend;
  co_await CoLeave();
}

TaskOf<Ref<EventOrders>> LobbySurvivalQuestScene::CoFetch() {
  // Lives until the function returns and so spans both calls.
  const TouchPause pause;
  const auto list = co_await Global::comm->CoMust(Api::SBattleQuestList(Global::system->CharaNO));
  Global::quest->SurvivalQuestArea = SurvivalQuestSerializer::Area::SetupParameter(*list);
  // Nothing below runs for an event that is over, because CoTellOver doesn't come back.
  if (list->eventStatus == SBattleEventStatus::None) co_await CoTellOver();
  const auto reply = co_await Global::comm->CoMust(Api::SBattleQuestEventInfo(Global::system->CharaNO));
  info_ = reply;
  orders_ = EventOrders::Of(*info_, "合計討伐数");
  co_return orders_;
}

Task LobbySurvivalQuestScene::CoTellOver() {
  co_await Tell("quest_rematch_end_time_t", "quest_rematch_end_time_b");
  Global::comm->GotoLobbyTopScene();
  // Waits until the change of scene ends this coroutine. Callers count on it: returning would let
  // CoFetch or CoDepart go on with an event that is over.
  for (;;) co_await NextFrame();
}

// Once, when the places are final.
Task LobbySurvivalQuestScene::CoTellRanks() {
  const struct {
    const char* title;
    int64_t rank, score;
  } results[]{{"survival_ranking_exits_dialog_title", info_->ssRank, info_->totalScore},
              {"survival_max_score_ranking_exits_dialog_title", info_->maxScoreRanking, info_->maxScore}};
  // One dialog after the other: the total score first, the best single score when that is closed.
  for (auto& [title, rank, score] : results) {
    auto dialog = TextDialog(title, "", DialogManager::ButtonID::Close);
    dialog->Message =
        info_->eventName + "\n" + RankText(rank) + "\n" + Format(GetString_UI("lobby_survival_score_num"), score);
    co_await Ask(dialog);
  }
}

Task LobbySurvivalQuestScene::CoReceiveRewards() {
  auto& account = *Global::account->Account;
  // The server's status says that rewards are waiting; in any other state no call is made.
  if (account.survivalEventFlag != static_cast<uint8_t>(SBattleEventStatus::AcceptReward)) co_return;
  const auto reply = co_await CoCallAndStay(Api::ReceiveSBattleRankingReward(Global::system->CharaNO));
  if (!reply) co_return;  // the next visit asks again
  // Set here too, so that coming back before the account is fetched again doesn't ask twice. It
  // happens even when the lists are empty.
  account.survivalEventFlag = static_cast<uint8_t>(SBattleEventStatus::AcceptedRewardAlready);
  // Both rankings have their own list: 2 rewards from one and 1 from the other add 3 to the box.
  const auto count = reply->rankingRewardList.size() + reply->maxScoreRewardList.size();
  if (count == 0) co_return;
  account.newAcceptBoxNum += static_cast<uint32_t>(count);
  Run(LineText::CoShow({GetString_UI("sbattle_ranking_receive_reward_linetext")}));
}

TaskOf<LobbySurvivalQuestScene::Page> LobbySurvivalQuestScene::CoShowQuests() {
  const Child<SurvivalQuestSelect> quests{world2D, "SurvivalQuestSelect", Hidden};
  const Child<SurvivalQuestStatus> status{world2D, "SurvivalQuestStatus", Hidden};
  const Child<SurvivalQuestSummary> summary{world2D, "SurvivalQuestSummary", Hidden};
  SetGuideMessage("lobby_survival_guide");
  quests->Setup(*info_);
  status->Setup(*info_, *orders_);
  status->Show(*info_, ranking_);
  co_await CoOpenWindow(quests, status);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) co_return Page::Leave;
    // The summary takes its presses first, and the click is played here for it.
    if (summary->Turn(press)) {
      Global::mainAudio->System_InterfaceClick();
      continue;
    }
    const int touched = quests->Touched(press);
    // The first touch on quest 2 selects it and opens its summary, the second departs. Touching
    // quest 0 in between only moves the selection. Negative means that no quest was touched.
    if (touched >= 0 && touched == quests->Selected()) {
      if (co_await CoDepart(touched)) co_return Page::Leave;
    } else if (touched >= 0) {
      quests->Select(touched);
      summary->Setup(Global::quest->SurvivalQuestArea->questList[static_cast<std::size_t>(touched)]);
      status->banner->object->SetActive(false);  // gives way to the summary
      co_await CoOpenWindow(quests, status, summary);
    } else if (returnButton->Sent(press)) {
      // Return takes two steps: with a quest selected it only drops the selection, without one it
      // leaves.
      if (quests->Selected() < 0) co_return Page::Leave;
      quests->Select(-1);
      // Filled again because choosing a quest has hidden the banner.
      status->Setup(*info_, *orders_);
      co_await CoOpenWindow(quests, status);
    } else if (status->missions->Sent(press)) {
      co_return Page::Missions;
    } else if (status->ranking->Sent(press)) {
      co_return Page::Ranking;
    } else if (status->change->Sent(press)) {
      // Kept in the scene, so the ranking page opens with the same kind and the choice is still
      // there on return.
      ranking_ = ranking_ == SurvivalRanking::TotalScore ? SurvivalRanking::MaxScore : SurvivalRanking::TotalScore;
      status->Show(*info_, ranking_);
    } else if (const auto* page = status->banner->Touched(press)) {
      co_await CoShowPage(page->toUrl);
    } else if (const auto item = summary->Touched(press)) {
      co_await CoShowItem(item);
    }
  }
}

// False means that a check has stopped the departure and the quest page stays. The number is a
// place in SurvivalQuestArea's questList, the same that quests answers with.
TaskOf<bool> LobbySurvivalQuestScene::CoDepart(int number) {
  GlobalQuest& quest = *Global::quest;
  const auto& chosen = quest.SurvivalQuestArea->questList[static_cast<std::size_t>(number)];
  if (!co_await CoCheckAcceptBox()) co_return false;
  quest.SelectQuestIdx = number;
  // A quest that is free once skips the check of its cost.
  if (!chosen.isFreeOnce && !co_await CoCheckExtraDrive(static_cast<uint32_t>(chosen.consumeOpValue))) co_return false;
  // Checked after the dialogs above, as the event may end while one of them is open.
  if (info_->endDate.HasPassed()) co_await CoTellOver();
  quest.MapID = Contents::Regulation::Database::GetID_MapID(chosen.stage);
  Global::system->UserData.Chara().survivalQuestEndDate = info_->endDate;
  Global::quickMenu->SetGotoScene(Definition::Scene::Name::LobbyQuestScene, Request::DirectGoToQuestCounterFriend);
  co_return true;
}

TaskOf<LobbySurvivalQuestScene::Page> LobbySurvivalQuestScene::CoShowMissions() {
  SetGuideMessage("lobby_survival_guide_mission");
  const Child<RaidOrderList> list{world2D, "RaidOrderList", Hidden};
  list->Show(orders_);
  co_await CoOpenWindow(list);
  // Back leads to the quests, whose window is then set up from the latest info_ and orders_.
  co_return co_await list->CoGoBack(presses, returnButton, [this] { return CoFetch(); }) ? Page::Quests : Page::Leave;
}

TaskOf<LobbySurvivalQuestScene::Page> LobbySurvivalQuestScene::CoShowRanking() {
  SetGuideMessage("lobby_survival_guide_ranking");
  const Child<SurvivalQuestRankingWindow> window{world2D, "SurvivalQuestRanking", Hidden};
  co_await window->CoStart(ranking_);
  // Without a place in the chosen ranking there is no own rank to jump to.
  window->myRank->Enable((ranking_ == SurvivalRanking::MaxScore ? info_->maxScoreRanking : info_->ssRank) > 0);
  co_await CoOpenWindow(window);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) co_return Page::Leave;
    if (returnButton->Sent(press)) co_return Page::Quests;
    // Presses other than the reward button go to the window; the reward page opens only if the
    // event has a banner for it.
    if (!window->reward->Sent(press))
      co_await window->CoTurn(press.message);
    else if (info_->ssRankingBanner)
      co_await CoShowPage(info_->ssRankingBanner->toUrl);
  }
}
