// What the client asks the server for at each entry to the lobby.
#include "definitions/global.hpp"
#include "net/calls/account.hpp"
#include "net/calls/lobby.hpp"
#include "net/calls/quests.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/lobby.hpp"
#include "net/messages/purchase.hpp"
#include "net/messages/quest_result.hpp"
#include "resources/resource_downloader.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "scenes/lobby/top/friend_requests.hpp"
#include "scenes/lobby/top/lobby_companion.hpp"
#include "scenes/lobby/top/lobby_news.hpp"
#include "scenes/lobby/top/lobby_scene.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "state/global_chip.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/progress_dialogs.hpp"
#include "ui/touch_pause.hpp"

// A tip covers the screen while the server answers. For newcomers, who have seen nothing yet that it could be about,
// the screen stays black, and the window of the calls is seen.
TaskOf<LobbyScene::StateID> LobbyScene::CoCommunicate() {
  const TouchPause pause;
  if (Global::system->IsShowMiravelTips())
    co_await CoShowTip();
  else
    Global::comm->fadeControl = CommHandler::FadeControl();
  const StateID next = Global::system->IsCommunication ? co_await CoFetchAll() : StateID::ResourceWait;
  Global::comm->fadeControl.reset();
  Global::comm->CloseWindowCommNow();
  co_return next;
}

CallOptions LobbyScene::Calls() {
  return {.bAutoClose = false, .bHideWindowCommNow = dialogManager->IsOpenedWithQuestTipsBalloon()};
}

Task LobbyScene::CoShowTip() {
  constexpr int lobbyTips = 1000001;
  const Asset news = Assets::IllustTutorial("tu_sl_00_2_2");
  if (previouseScene == "TitleScene" && news.IsKnown()) {
    const auto ticket = co_await Global::resourceDB->CoReceive(news);
    if (Global::resourceDB->IsArrive(ticket)) updateNews_ = Global::resourceDB->Receipt_Texture(ticket);
  }
  co_await CoCoverWithTips(lobbyTips, "tips_now_loading", 0, updateNews_.get());
}

TaskOf<LobbyScene::StateID> LobbyScene::CoFetchAll() {
  co_await CoSendFriendRequests(Calls());
  co_await CoFetchCharacter();
  co_await CoFetchLobby();
  // Who has been through older lessons may still have flags of them.
  const bool isNewcomer = Global::system->GetTutorialProgress() == 0 || !Global::system->IsShowMiravelTips();
  if (isNewcomer) co_await CoFindFirstQuest();
  co_await CoCancelQuests();
  Global::comm->ForceResetCalledTime();
  Global::quest->GetQuestListTicks = {};  // the quest counter asks anew
  if (isNewcomer) {
    co_await CoStartFirstQuest();
    co_return StateID::None;
  }
  companionPicture_ = co_await LobbyCompanion::CoFetch();
  co_return StateID::ResourceWait;
}

Task LobbyScene::CoFetchCharacter() {
  if (!Global::system->IsGetCharaInfo) co_return;
  const CommResult result = co_await CoReloadCharacter(Calls());
  if (result.ID != 0) co_await CoFail(result);
  if (Global::system->IsAccountKestromID()) Global::chip->CheckChipEquip = true;
}

Task LobbyScene::CoFetchLobby() {
  auto& system = *Global::system;
  const auto lobby = co_await Global::comm->CoMust(Api::GetLobbyInfo(system.CharaNO), Calls());
  storyQuestNo_ = static_cast<uint32_t>(lobby->latestClearedQuestNo);
  const std::vector<std::string> unknownFlags = TakeLobbyInfo(*lobby);

  if (system.IsAccountKestromID() && std::exchange(system.IsGetLinkageExp, false)) co_await CoImportExp();
  if (!unknownFlags.empty())  // otherwise the next visit tells them
    co_await CoCallIfPossible(Api::ChangeTutorialStatus(system.CharaNO, unknownFlags), Calls());
  // Without it nothing is for sale until the next visit.
  if (const auto shop = co_await CoCallIfPossible(Api::GetACShopItemList(system.CharaNO), Calls()))
    Global::acShop->Take(*shop);
}

// What the player has earned in the sibling game since the last login.
Task LobbyScene::CoImportExp() {
  const auto news = co_await CoCallIfPossible(Api::LinkageExp(Global::system->CharaNO), Calls());
  if (!news) co_return;
  auto& account = *Global::account->Account;
  account.mainExpImported = news->mainExpImported;
  account.levelupByMainExpImported = news->levelupByMainExpImported;
  account.UpdateRequiredToMaxDrive(news->requiredToMaxDrive);
  account.newAcceptBoxNum += news->getLinkageExpItemCnt;
  Global::account->IsNeedLinkageExpSettingFirst = news->isLinkageExpFirstLogin == 1;
  if (news->mainExpImported) ReplyNews::TakeAllFigures(news->charaParameter);
  if (!news->levelupByMainExpImported) co_return;
  const CommResult result = co_await CoReloadCharacter(Calls());  // the highest drive and chip cost rise too
  if (result.ID != 0) co_await CoTellReloadFailure(result);
}

// Quests that the player has left without a result. The server tells of them at each login: one that can't forget them
// keeps him from the next quest at most.
Task LobbyScene::CoCancelQuests() {
  auto& system = *Global::system;
  if (std::exchange(system.NeedQuestCancel, false)) {
    co_await CoCallIfPossible(Api::CancelQuestOrder(system.CharaNO, std::nullopt), Calls());
  } else if (std::exchange(system.NeedRaidQuestCancel, false)) {
    co_await CoCallIfPossible(Api::CancelUrgentQuestOrder(system.CharaNO), Calls());
  }
}
