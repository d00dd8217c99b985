/*
 * Runs the tower screen as a loop of pages. CallStart prepares the shared quest state and starts
 * CoShow, which enters a tower and then runs the blocks or the ranking; each page waits for
 * presses and returns the page that comes next, until one returns Leave. CoEnterTower must come
 * before a page, because it picks the current tower and fetches what the pages read from
 * Global::quest and the account. Switching towers goes through CoEnterTower again and ends the
 * page, so its windows are built anew from the other tower's data.
 */
#include "scenes/lobby/tower/lobby_tower_quest_scene.hpp"

#include "base/change.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/quest/tower.hpp"
#include "net/calls/events.hpp"
#include "net/comm_handler.hpp"
#include "resources/lobby_bg_loader.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "scenes/lobby/offer_room.hpp"
#include "scenes/lobby/quest_counter/drive_check.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "scenes/lobby/tower/tower_blocks.hpp"
#include "scenes/lobby/tower/tower_ranking_window.hpp"
#include "scenes/lobby/tower/tower_texts.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/tower_dialogs.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/player_text.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using Status = Tarvex::Common::O::Response::TowerEventStatus;

namespace {
// These numbers serve twice: CoFail gets them to handle a failure, and CoFetch looks a result up
// among them to see whether the event may simply be over.
const FailureRoads TowerFailures{.lobby = {360, 361, 362, 363, 364, 365, 366, 367}};

Parameter::Account::AccountInfo& Account() { return *Global::account->Account; }
}  // namespace

void LobbyTowerQuestScene::CallStart() {
  GlobalQuest& quest = *Global::quest;
  auto& save = Global::system->UserData;
  // The player comes back to the tower that he has left.
  quest.UpdateCurrentTowerQuestInfo(quest.IsUraTowerEnabled() &&
                                    Account().CurrentUraTowerID == save.Chara().lastSeenTowerId);
  // Stays set while the scene runs. CoShow decides at the end whether it outlives the scene.
  quest.IsNeedsLobbyTowerQuest = true;
  quest.IsNeedsLobbySurvivalQuest = false;  // the player may come from one that he has chosen
  quest.IsTowerQuestBlockDetailShowed = false;
  Global::player->isQuestResultToQuestTop = GlobalPlayer::QuestResultPartern::None;
  // A player who comes from the lobby starts with a fresh list. On other ways in, such as from a
  // quest result, the stored position and floor are kept.
  if (request == Request::GoToTowerQuestFromLobby) {
    quest.DefaultTowerQuestBlockListScrollPos.reset();
    quest.DefaultTowerQuestLastFloor.reset();
  }
  isPlayGraphAnimetion_ =
      request == Request::GoToTowerQuestFromLobby || request == Request::ReturnToTowerQuestFromQuestResult;
  // The mark is cleared by the first visit, and the save is written only if it was set.
  if (std::exchange(save.Chara().isEternalNewMark, false)) save.Save();
  Begin(TowerTextKey("towerquest_top_guide_00"), CoShow());
}

// Reads the status that CoFetch has written, so it is right only after CoEnterTower. While a
// reward waits, the ranking comes first, since CoShowRanking is what collects it.
LobbyTowerQuestScene::Page LobbyTowerQuestScene::FirstPage() {
  return Account().towerEventStatus == Status::AcceptReward ? Page::Ranking : Page::Blocks;
}

void LobbyTowerQuestScene::OnSceneDestroying() {
  auto& save = Global::system->UserData;
  const int tower = Global::quest->CurrentTowerQuestID();
  // CallStart compares this number with the current ura tower's to choose where the player starts
  // next time. The save is written only when ChangeTo reports a change.
  if (ChangeTo(save.Chara().lastSeenTowerId, tower)) save.Save();
}

Task LobbyTowerQuestScene::CoShow() {
  co_await CoEnterTower(Global::quest->IsCurrentTowerQuestIsUraTower);
  Page page = FirstPage();
  while (page != Page::Leave) page = page == Page::Ranking ? co_await CoShowRanking() : co_await CoShowBlocks();
  // The flag survives only if the player leaves for the quest counter with a chosen block, which
  // is the order that CoShowBlocks gives after CoDepart. Leaving for the shop or elsewhere clears
  // it.
  Global::quest->IsNeedsLobbyTowerQuest =
      Global::quickMenu->sceneParameter.orderRequest == Request::DirectGoToQuestCounterFriend;
  co_await CoLeave();
}

// Used on arrival and for a switch. The current tower is set before the first fetch, and the
// footer is written last because the jewels it shows come with the fetched data.
Task LobbyTowerQuestScene::CoEnterTower(bool isUraTower) {
  GlobalQuest& quest = *Global::quest;
  // On a switch the page of the other tower is still open.
  co_await CoCloseWindow();
  quest.UpdateCurrentTowerQuestInfo(isUraTower);
  if (!co_await CoLoadLobbyBg(isUraTower ? "bg_ura_towerquest" : "bg_towerquest")) {
    co_await CoTellLostData();
    co_await CoGoToTitle();
  }
  co_await CoChangeBGTexture();
  // Started without waiting for it, so the fetch doesn't have to wait for the music.
  Run(CoPlayScreenMusic(isUraTower ? "02_eternaluratower_top" : "02_eternaltower_top",
                        ResourceDatabase::BGMType::EternalTower));
  co_await CoFetch(isUraTower);
  // Remembered before the second fetch, which overwrites the status in the account. In reward time
  // the other tower is fetched too, as CoReceiveReward runs for both and looks up a block title
  // for each.
  const bool isRewardTime = Account().towerEventStatus == Status::AcceptReward;
  if (isRewardTime && quest.IsUraTowerEnabled()) co_await CoFetch(!isUraTower);
  if (quest.TowerQuestArea->HasReceivedTowerQuest) {  // a run that was never finished
    const auto reply = co_await Global::comm->CoCall(Api::CancelTowerQuestOrder(Global::system->CharaNO));
    if (reply.result.ID != 0) co_await CoFail(reply.result, TowerFailures);
    // Cleared only after the server has been asked to cancel, so that the local state doesn't run
    // ahead of it.
    quest.TowerQuestArea->HasReceivedTowerQuest = false;
  }
  // Without a ura tower there is nothing to switch to. The label names the tower that a press
  // leads to, not the one on the screen.
  towerToggle->object->SetActive(quest.IsUraTowerEnabled());
  towerToggle->Write(GetString_UI(isUraTower ? "tower_name" : "ura_tower_name"));
  epButton->Write("Eternal Jewels: " + Account().EternalJewelDisp());
}

// The stored scroll position and floor belong to the tower being left. The argument is worked out
// here, from the flag as it still stands, before CoEnterTower changes it.
Task LobbyTowerQuestScene::CoSwitchTower() {
  Global::quest->DefaultTowerQuestBlockListScrollPos.reset();
  Global::quest->DefaultTowerQuestLastFloor.reset();
  return CoEnterTower(!Global::quest->IsCurrentTowerQuestIsUraTower);
}

// Brings one tower's state from the server into the account and Global::quest. It comes back to
// its caller only if the event is running.
Task LobbyTowerQuestScene::CoFetch(bool isUraTower) {
  const auto reply = co_await Global::comm->CoCall(Api::GetTowerQuestInfo(Global::system->CharaNO, isUraTower));
  // One of the tower's own refusals may just mean that it is over.
  const bool isOver = reply.response && !reply.response->isTowerEventEnable &&
                      std::ranges::count(TowerFailures.lobby, reply.result.ID) > 0;
  if (reply.result.ID != 0 && !isOver) co_await CoFail(reply.result, TowerFailures);
  const auto& info = *reply.response;
  auto& account = Account();
  account.towerEventStatus = info.towerEventStatus;
  if (!info.isTowerEventEnable) {
    co_await Tell("towerquest_dialog_event_out_of_period_title", "towerquest_dialog_event_out_of_period_message");
    Global::comm->GotoLobbyTopScene();
    // The scene change has been asked for but this coroutine would otherwise go on. Waiting here
    // keeps the callers from building pages for a tower that is over.
    for (;;) co_await NextFrame();
  }
  account.newAcceptBoxNum = info.acceptBoxNum;
  account.eternalJewel = info.eternalJewel;
  account.UpdateRequiredToMaxDrive(info.requiredToMaxDrive);
  account.UpdateRequredToMaxExtraDrive(info.requiredToMaxExtraDrive);
  Global::quest->UpdateTowerQuestInfo(isUraTower, info);
}

// First comes what a friend has achieved.
void LobbyTowerQuestScene::ShowGuide() {
  // The report may be missing or have no friend's name; then the usual guide text is shown at
  // once.
  const auto report = Global::quest->GetTowerFriendReport();
  LobbyGuide* guide = GetGuide();
  if (!guide) return;
  // Takes itself off the guide before it sets the text, so as a callback it does its work once.
  const auto usual = While(this, [guide] {
    guide->LoopCallback(nullptr);
    guide->SetGuideMessage(TowerTextKey("towerquest_top_guide_00"));
  });
  if (!report || !report->friendName) return usual();
  // The usual text is put in line to follow the friend's message.
  guide->LoopCallback(usual);
  guide->SetGuideMessageDirect(
      GetString_UI(TowerTextKey("towerquest_top_guide_friend"),
                   {{"<%name1>", PlayerText::Line(*report->friendName)}, {"<%value1>", report->value}}),
      true, true);
}

LobbyTowerQuestScene::Page LobbyTowerQuestScene::GoToShop() {
  SceneObject::New("FromTower")->KeepAcrossScenes();  // it opens the right one
  return GoTo(Door::LobbyCorranShopScene, Request::DirectGotoRecycleShopItemList);
}

// Only notes where to go. The scene is left because the caller returns this Leave to the loop in
// CoShow, so the result must not be dropped.
LobbyTowerQuestScene::Page LobbyTowerQuestScene::GoTo(Door scene, Request order) {
  Global::quickMenu->SetGotoScene(scene, order);
  return Page::Leave;
}

// Two presses are needed to depart: the first on a block selects it and opens its details, the
// second on the same block sets out. Touching another block moves the selection. Return first
// drops the selection and goes back to the score, and only without a selection leaves the scene.
TaskOf<LobbyTowerQuestScene::Page> LobbyTowerQuestScene::CoShowBlocks() {
  GlobalQuest& quest = *Global::quest;
  const Child<TowerQuestBlockSelect> blocks{world2D, "TowerQuestBlockSelect", Hidden};
  const Child<TowerQuestBlockScore> score{world2D, "TowerQuestBlockScore", Hidden};
  const Child<TowerQuestBlockDetails> details{world2D, "TowerQuestBlockInfo", Hidden};
  blocks->Setup();
  score->Setup(isPlayGraphAnimetion_);
  ShowGuide();
  co_await CoOpenWindow(blocks, score);
  if (quest.IsCurrentTowerQuestIsUraTower)
    co_await CoWindowHelp({"LM36"});
  else
    co_await CoWindowHelp({"LM25", "LM29", "LM35"});
  // Comes before the quick menu is shown; true means that the player has to leave this screen.
  if (co_await LobbyUtility::CoWarnOfLinkageExp()) co_return Page::Leave;
  Global::quickMenu->SetVisible(true);
  Global::quickMenu->SetMessageLock(false);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) co_return Page::Leave;
    // Both are read before Select runs, since the branches compare the touched block with the one
    // selected until now.
    const Block touched = blocks->Touched(press), before = blocks->Selected();
    if (touched && touched == before) {
      // Stored before the scene may change, so that TowerQuestBlockSelect::Setup can put the list
      // back where it was.
      quest.DefaultTowerQuestBlockListScrollPos = blocks->list.viewport->CaptureScrollPos().scrollPos;
      if (co_await CoDepart(touched)) co_return GoTo(Door::LobbyQuestScene, Request::DirectGoToQuestCounterFriend);
    } else if (touched || (before && returnButton->Sent(press))) {
      // A null block, from the return button, clears the selection.
      blocks->Select(touched);
      if (touched) {
        details->info->SetupParameter(touched, false);
        details->info->Show();
        SetGuideMessage(TowerTextKey("towerquest_top_guide_01"));
        co_await CoOpenWindow(blocks, details);
      } else {
        SetGuideMessage(TowerTextKey("towerquest_top_guide_00"));
        co_await CoOpenWindow(blocks, score);
      }
    } else if (returnButton->Sent(press)) {
      co_return Page::Leave;
    } else if (details->rewards->Sent(press)) {
      co_await CoShowBlockRewards(before);
    } else if (score->ranking->Sent(press)) {
      co_return Page::Ranking;
    } else if (const auto* page = score->banner->Touched(press)) {
      co_await CoShowPage(page->toUrl);
    } else if (epButton->Sent(press)) {
      co_return GoToShop();
    } else if (IsSwitch(press)) {
      co_await CoSwitchTower();
      // The windows of this page still hold the old tower's blocks, so the page ends and is built
      // again. FirstPage is asked because the new tower may have a reward waiting.
      co_return FirstPage();
    }
  }
}

// The second check runs only if the first has let the player through. The index stays set even if
// he then stays, and the next attempt overwrites it.
TaskOf<bool> LobbyTowerQuestScene::CoDepart(Block block) {
  Global::quest->SelectQuestIdx = Global::quest->CalcSelectTowerQuestIdx(block);  // whose cost the questions tell
  co_return co_await CoCheckAcceptBox() && co_await CoCheckExtraDrive(block->ConsumeDriveValue);
}

Task LobbyTowerQuestScene::CoShowBlockRewards(Block block) {
  auto dialog = New<DialogManager::TowerQuestBlockRewardDialog>();
  dialog->Title = GetString_UI("EternalTop_Block_reward_title");
  dialog->ButtonID = DialogManager::ButtonID::Close;
  dialog->rewardInfo = block->rewardItemList;
  dialog->pickupInfo = block->pickupItemList;
  dialog->clearRankInfo = Global::quest->GetTowerQuestClearRank(block->QuestNO);
  // Icons are numbered through both lists: 0 to 3 are rewards, and from 4 on they are pickups, so
  // icon 5 is the second pickup. The block is captured by value, which keeps it alive while the
  // dialog is open.
  co_await CoAskWithItems(dialog, [block](int icon) {
    constexpr int rewards = 4;
    using ItemSerializer::CommonData::CommonDataConverter;
    return icon < rewards ? CommonDataConverter(block->rewardItemList[static_cast<std::size_t>(icon)])
                          : CommonDataConverter(block->pickupItemList[static_cast<std::size_t>(icon - rewards)]);
  });
}

TaskOf<LobbyTowerQuestScene::Page> LobbyTowerQuestScene::CoShowRanking() {
  GlobalQuest& quest = *Global::quest;
  const bool isUraTower = quest.IsCurrentTowerQuestIsUraTower;
  const auto reply =
      co_await Global::comm->CoCall(Api::GetTowerQuestRankingInfo(Global::system->CharaNO, isUraTower, 1));
  if (reply.result.ID != 0) co_await CoFail(reply.result);
  const Status status = reply.response->towerEventStatus;
  // Both reward states mean that this ranking has ended. That also decides where the return button
  // leads: out of the scene, or to the blocks while the event runs.
  const bool isOver = status == Status::AcceptReward || status == Status::AcceptedRewardAlready;
  quest.TowerQuestArea->currentRank = reply.response->currentRank;
  SetGuideMessage(TowerTextKey(status == Status::OnRankingEvent ? "towerquest_top_guide_ranking"
                                                                : "towerquest_top_guide_ranking_result"));
  if (status == Status::AcceptReward) {
    co_await CoReceiveReward(false);
    co_await CoReceiveReward(true);  // also when that tower has closed
    // Keeps FirstPage from sending the player back here to collect again. The next fetch replaces
    // it with the server's own status.
    Account().towerEventStatus = Status::AcceptedRewardAlready;
    Global::account->ForceGetPopInfo = true;  // the next ranking may be under way
  }

  if (!Global::quickMenu->IsVisible()) Global::quickMenu->SetVisible(true);  // the lobby hides it on the way here
  const Child<TowerQuestRankingInfo> window{world2D, "TowerQuestRankingInfo", Hidden};
  window->Setup(reply.response, isOver);
  for (;;) {
    // Opened on every round, because CoShowReward closes the window when it is done.
    co_await CoOpenWindow(window);
    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) co_return Page::Leave;
    if (returnButton->Sent(press)) co_return isOver ? Page::Leave : Page::Blocks;
    if (epButton->Sent(press)) co_return GoToShop();
    if (window->page->Sent(press)) co_await CoShowPage(quest.TowerQuestArea->RewardInformationUrl);
    if (const int rank = window->Touched(press); rank > 0) {
      TowerReward reward = RewardFor(reply.response->rankingRewardList, rank);
      reward.title = GetString_UI("towerquest_top_ranking", {{"<%value2>", rank}});
      co_await CoShowReward(std::move(reward));
    }
    if (IsSwitch(press)) {
      co_await CoSwitchTower();
      // Stays with the ranking instead of asking FirstPage: CoShow calls this method again, and it
      // collects a waiting reward itself.
      co_return Page::Ranking;
    }
  }
}

// What the player's place has earned goes into the delivery box.
Task LobbyTowerQuestScene::CoReceiveReward(bool isUraTower) {
  const auto reply = co_await CoCallAndStay(Api::ReceiveTowerRankingReward(Global::system->CharaNO, isUraTower));
  if (!reply) co_return;  // the next visit asks again
  const auto& received = *reply;
  if (received.rankingRewardList.empty() && received.eternalJewel == 0) co_return;
  // Each reward counts as one parcel and the jewels together as one more: three rewards and 50
  // jewels add 4.
  Account().newAcceptBoxNum += static_cast<uint32_t>(received.rankingRewardList.size()) + (received.eternalJewel > 0);
  TowerReward reward = RewardOf(received.rankingRewardList);
  reward.title = GetString_UI("towerquest_ranking_reward_received");
  reward.text = GetString_UI(isUraTower ? "ura_tower_name" : "tower_name") + "\n";
  const std::string block = Global::quest->GetTowerQuestBlockTitle(received.rankingGrade, isUraTower);
  if (!block.empty())  // unknown once the tower has closed
    reward.text +=
        GetString_UI("towerquest_ranking_reward_fixed_rank", {{"<%title>", block}, {"<%rank>", received.currentRank}}) +
        "\n";
  reward.text += GetString_UI("towerquest_ranking_reward_send_to_mail");
  reward.eternalJewel = received.eternalJewel;
  reward.caption = GetString_UI("towerquest_ranking_reward_title");
  co_await CoShowReward(std::move(reward));
}

// Takes the reward by value, so it lives as long as the window does. Shared by the received reward
// and by the ranks that the player touches in the ranking.
Task LobbyTowerQuestScene::CoShowReward(TowerReward reward) {
  const Passing<TowerQuestClearUI> window{world2D, "TowerQuestReward"};
  window->SetContent(reward);
  co_await CoOpenWindow(window);
  for (;;) {
    const Press press = co_await presses.CoNext();
    // This loop has used up the press, so it is handed on for the page underneath, which has to
    // leave as well.
    if (press.IsLeave()) presses.PassLeaveOn();
    if (press.IsLeave() || window->close->Sent(press) || returnButton->Sent(press)) break;
    if (const auto item = window->Touched(press)) co_await CoShowItem(item);
  }
  co_await CoCloseWindow();
}
