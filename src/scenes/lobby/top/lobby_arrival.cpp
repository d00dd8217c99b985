// What the player hears when he comes back to the lobby.
#include "base/format.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "engine/wait.hpp"
#include "framework/scene/fade_manager.hpp"
#include "model/event_flag.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "scenes/lobby/offer_room.hpp"
#include "scenes/lobby/top/lobby_news.hpp"
#include "scenes/lobby/top/lobby_scene.hpp"
#include "scenes/lobby/top/login_bonus.hpp"
#include "scenes/lobby/top/quest_rewards.hpp"
#include "state/global_account.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "state/story_events.hpp"
#include "state/tutorial_player.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/common_utils.hpp"
#include "ui/dialog/scrolling_text.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/line_text.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using Button = DialogManager::ButtonID;
using Door = Definition::Scene::Name;
using Parameter::StoryEvent::PlayScene;

namespace {
using Request = Scene::Request;
using ResultPartern = GlobalPlayer::QuestResultPartern;

// A long one scrolls, or its letters would get too small.
Ref<DialogManager::BasePattern> Notice(const std::string& title, const std::string& text) {
  constexpr int mostLines = 12;
  // Counted after the text has been broken as the scrolling dialog breaks it, so that long
  // paragraphs count with all their lines.
  const int lines = LineCount(ScrollingText::Broken(text));
  Ref<DialogManager::BasePattern> dialog = New<DialogManager::Scroll>();
  if (lines <= mostLines) {
    const auto whole = New<DialogManager::FlexHeight>();
    whole->MaxLineCount = lines + 1;
    dialog = whole;
  }
  dialog->Title = title;
  dialog->Message = text;
  dialog->ButtonID = Button::Close;
  return dialog;
}

// Where the player has chosen the last quest.
struct QuestPlace {
  // Left at None, there is no place to go back to, and CoArrive shows the lobby instead.
  Door scene = Door::None;
  Request request = Request::None;
};
// The order of the tests decides. Tower and side quests are told by the pattern alone, then a raid
// by its area category whatever the pattern is, and after that survival and the accept box. What
// is left must be an ordinary quest, or there is no place to return to.
QuestPlace PlaceOfLastQuest() {
  using enum Definition::AreaSelectCategory;
  const auto& quest = *Global::quest;
  const ResultPartern pattern = Global::player->isQuestResultToQuestTop;
  if (pattern == ResultPartern::Tower) return {Door::LobbyTowerQuestScene, Request::ReturnToTowerQuestFromQuestResult};
  if (pattern == ResultPartern::Side) {
    if (quest.SelectQuestGearmaidID != 0 || quest.SelectGearmaidEventNo != 0) return {Door::LobbySideStoryScene};
    return {Door::LobbyQuestScene, Request::OrderNewStory};
  }
  if (quest.SelectAreaCategory == DPSEmergency)
    return Global::quest->IsDPSEnable ? QuestPlace{Door::LobbyRaidDPSScene}
                                      : QuestPlace{Door::LobbyScene, Request::ReturnToTop};
  if (pattern == ResultPartern::Survival) return {Door::LobbySurvivalQuestScene, Request::GoToSurvivalQuest};
  if (pattern == ResultPartern::Acceptbox) return {Door::LobbyAcceptBoxScene};
  if (pattern != ResultPartern::Quest) return {};
  // These categories keep their own request even when releaseSeasonNumStateFlg is set; the ones in
  // the second switch give way to it. With the flag up, Special still leads to OrderSpecial, but
  // Season2 to what GetQuestRequest says.
  switch (quest.SelectAreaCategory) {
    case SeriesStory: return {Door::LobbyQuestScene, Request::OrderSeriesStory};
    case Special: return {Door::LobbyQuestScene, Request::OrderSpecial};
    case Emergency: return {Door::LobbyQuestScene, Request::OrderEmergency};
    case TutorialQuest: return {Door::LobbyQuestScene, Request::OrderTutorialQuest};
    default: break;
  }
  if (quest.releaseSeasonNumStateFlg) return {Door::LobbyQuestScene, Global::quest->GetQuestRequest()};
  switch (quest.SelectAreaCategory) {
    case Vessa: return {Door::LobbyQuestScene, Request::OrderVessa};
    case Season2: return {Door::LobbyQuestScene, Request::OrderSeason2};
    case Season3: return {Door::LobbyQuestScene, Request::OrderSeason3};
    default: return {Door::LobbyQuestScene, Request::OrderNewStory};
  }
}
}  // namespace

// One thing after the other. What there is nothing of is passed over. Whoever passes through stays as soon as he is
// told something, but for stories and the guide, who speak over the tip.
Task LobbyScene::CoArrive() {
  PutOffLesson();
  co_await CoTellStory();
  // asksForSeason_ is used up only when the flag is set, so until then the wish stays open. It has
  // to come before the news are fetched below.
  if (Global::quest->releaseSeasonNumStateFlg && std::exchange(asksForSeason_, false))
    Global::account->ForceGetPopInfo = true;
  const bool hasNews = co_await CoUpdateLobbyNews(request == Request::ReturnToTop);
  if (hasNews) co_await CoDecorate();  // there may be another picture, or other music
  if (hasNews || Global::quest->needsReturnQuestCounterFlag()) co_await CoTellNotices();
  if (IsLoginBonusDue()) {
    co_await CoReveal();
    co_await CoTellLoginBonus();
  }
  Global::comm->ForgetWhatLedToTitle();
  co_await CoTellSupport();
  co_await CoOfferToSkip();

  GlobalTutorial::PlayerList tutorials;
  tutorials.RegistPlayer(std::make_unique<PlayerWindowHelp>("SH14"));
  RegistStoryEvents(tutorials);
  for (auto* help : {"LM5", "LM10", "LM11", "LM16", "LM23"})
    tutorials.RegistPlayer(std::make_unique<PlayerWindowHelp>(help));
  // The list is passed by reference and lives in this coroutine, so CoHearGuide must be awaited
  // and not left to run beside it.
  co_await CoHearGuide(tutorials);
  co_await CoGuideNewcomer();
  if (Global::system->IsTutorialOver()) {
    // Handed over as a function so that whoever tells the results can lift the tip when there is
    // something to tell, and not before.
    const auto reveal = [this] { return CoReveal(); };
    if (Global::quest->needsReturnQuestCounterFlag()) co_await CoTellClearedQuests(reveal);
    GlobalTutorial::PlayerList results;  // all quests have been won; what a full pack means
    for (auto* help : {"SH15", "SH1"}) results.RegistPlayer(std::make_unique<PlayerWindowHelp>(help));
    co_await CoHearGuide(results);
    if (Global::quest->needsReturnQuestCounterFlag()) co_await CoTellRaidResults(reveal);
    // Two ways lead out of the wait: the dialog's answer, or no dialog being open any more.
    // Without the second, a dialog that closes without calling back would hold up the arrival for
    // ever.
    bool isTold = false;
    if (Global::system->tutorialEquipOverflowDualbladeUnmounter.TryOpenRemoveAndUmountTutorialDualbladeNoticeDialog(
            [&isTold] { isTold = true; }))
      while (!isTold && dialogManager->IsOpen()) co_await NextFrame();

    // Taking the count sets it to 0, so the line appears once. It runs beside the arrival, which
    // doesn't wait for it.
    if (std::exchange(Global::account->Account->rankingRewardCount, 0) > 0)
      Run(LineText::CoShow({GetString_UI("sbattle_ranking_receive_reward_linetext")}));
    // The survival scene has been ordered already. Going on would let the place of the last quest
    // replace it.
    if (co_await CoReturnToSurvival()) co_return;

    // Once, until there has been room again, and one in a visit.
    auto& system = *Global::system;
    // True the first time a character is found full, then false until room has been found in
    // between. Full, full, free, full gives true, false, false, true, because the free visit
    // erases the character from the set.
    const auto isNew = [&](bool isOver, std::set<uint32_t>& told) {
      if (!isOver) told.erase(system.CharaNO);
      return isOver && told.insert(system.CharaNO).second;
    };
    if (isNew(CommonUtils::CheckChipItemOver() != nullptr, system.toldOfFullPack)) {
      co_await CoReveal();
      co_await CoMakeRoom(Incoming::Both);
    } else if (isNew(CommonUtils::CheckAcceptBoxOver() != nullptr, system.toldOfFullDeliveries)) {
      co_await CoReveal();
      co_await CoCheckAcceptBox();
    }
  }
  // CoReveal clears isPassingThrough_, so whatever made the player stop above also keeps him here.
  // The way onward leaves isQuestResultToQuestTop as it is; it is reset for those who stay.
  const QuestPlace place = isPassingThrough_ ? PlaceOfLastQuest() : QuestPlace();
  if (place.scene != Door::None) co_return Global::quickMenu->SetGotoScene(place.scene, place.request);
  co_await CoReveal();
  Global::player->isQuestResultToQuestTop = ResultPartern::None;  // the next visit is like any other
}

Task LobbyScene::CoReveal() {
  // The first call does the work and the later ones return at once, so each step of the arrival
  // may call this before it tells something.
  if (!std::exchange(isPassingThrough_, false)) co_return;
  co_await CoPlayMusic();
  dialogManager->CloseWithQuestTipsBalloon(false);
  // The wait is limited, so a balloon that doesn't close can't keep the player out of the lobby.
  co_await Within(5, [] { return !dialogManager->IsOpenedWithQuestTipsBalloon(); });
  DisableUI();  // the tip has given back what reacted to touch before it
  if (!Global::fade->IsMaskActived()) co_return;
  Global::fade->Fadein(0, {0, 0, 0, 1}, 0.7);
  // As long as the fade itself, so that a dialog opened by the caller comes up over a lit screen.
  co_await Seconds(0.7f);
}

// On the way back to the quest counter she keeps nobody from it.
Task LobbyScene::CoHearGuide(GlobalTutorial::PlayerList& guide) {
  // The loop below asks each frame until the guide has played. With nobody playable it would never
  // end.
  if (!guide.IsPlayable()) co_return;
  if (Global::player->isQuestResultToQuestTop != ResultPartern::Quest) co_await CoReveal();
  const bool hasOwnMusic = guide.IsFirstPlayablePlayerEsOrEf();
  if (hasOwnMusic) co_await CoPlayLobbyMusic("ui/LOBBY");
  while (!guide.PlayIfConditionTrue()) co_await NextFrame();
  if (hasOwnMusic) co_await CoPlayMusic();
}

Task LobbyScene::CoTellStory() {
  // A newcomer has no last quest yet, so his story is looked up by the first one.
  if (!Global::system->IsTutorialOver()) storyQuestNo_ = FirstQuest;
  auto& story = *Global::storyEvent;
  if (!story.IsStory(storyQuestNo_, PlayScene::Lobby_0)) co_return;
  // The question is put to those who come from the title with the tutorial behind them. For all
  // others the story starts at once.
  const bool asks = previouseScene == "TitleScene" && Global::system->IsTutorialOver();
  if (!asks || co_await Confirm("check_story_play_dialog_title", "check_story_play_dialog_message")) {
    co_await story.CoPlay();
    co_return co_await CoPlayMusic();  // a story has its own
  }
  // All that the player doesn't want to see counts as read. A server that doesn't remember it isn't asked for ever.
  while (story.IsStory(storyQuestNo_, PlayScene::Lobby_0)) {
    // Kept to compare with the list after the answer. If nothing was added, the same story would
    // come up again and again, so the loop gives up.
    const std::vector<int64_t> before = story.GetAlreadyRead(GlobalStoryEvent::GetStoryType(storyQuestNo_));
    // Shared with the callback, which holds it by value, so it stays alive for as long as either
    // side needs it.
    auto answer = New<std::optional<CommResult>>();
    story.ChangeEventFlag([answer](const CommResult& result) { *answer = result; });
    while (!*answer) co_await NextFrame();
    // The failure's own number is put among those to stay for, whichever it is. The comparison
    // below then decides whether to go on.
    if ((*answer)->ID != 0) co_await CoFail(**answer, {.stay = {(*answer)->ID}});
    if (before == story.GetAlreadyRead(GlobalStoryEvent::GetStoryType(storyQuestNo_))) break;
  }
}

// What the makers of the game announce, a dialog for each page.
Task LobbyScene::CoTellNotices() {
  if (!Global::system->IsTutorialOver()) co_return;
  // The list is taken out of the account first, so a later visit doesn't go through it again, and
  // the loop walks over a list of its own while the dialogs are open.
  for (auto& notice : std::exchange(Global::account->Account->pops, {})) {
    // When the save can't say, the notice counts as unread.
    if (Global::system->UserData.HasReadInfo(notice.popID, notice.rule).value_or(false)) continue;
    for (auto& page : notice.pages) {
      co_await CoReveal();
      if (page.body.empty())
        co_await CoShowPage(page.url);
      else
        co_await Ask(Notice(notice.title, page.body));
    }
    // Noted after the last page, so a notice broken off halfway comes again.
    Global::system->UserData.ManagementInfoLogSave(notice.popID);
    Global::system->UserData.Save();
  }
}

Task LobbyScene::CoTellSupport() {
  auto& save = Global::system->UserData;
  // The tests stand in this order on purpose of the flag: during the tutorial it isn't touched and
  // waits. Later it is used up even if there is nothing saved to tell.
  if (!Global::system->IsTutorialOver() || !std::exchange(Global::account->SupportDialogIsEnabled, false) ||
      !save.HasLobbySupportInfo())
    co_return;
  co_await CoReveal();
  const auto& told = save.storage;
  co_await Ask(Notice(
      GetString_UI("lobby_support_title"),
      Format(GetString_UI("lobby_support_body"), told.lastSupportedCharaName, told.supportNum, told.receiveFunTotal)));
  // told refers to the save itself, so the numbers may be cleared only after the text has been
  // made from them and shown.
  save.StoreLobbySupportInfo(0, 0, "");
  save.Save();
}

// A survival battle was interrupted, if only on the way there, and its quest still goes on. What has been fought out is
// offered after that too: only the server's answer was lost. No order ends one whose result nobody wants: the server
// forgets it with the next.
TaskOf<bool> LobbyScene::CoReturnToSurvival() {
  auto& save = Global::system->UserData;
  const auto& saved = save.Chara();
  const auto& interrupted = saved.survivalData;
  // An unfinished battle is offered until its quest ends. With a result saved, the end date no
  // longer matters.
  const bool isDue = Global::system->IsCommunication && interrupted.field.survival &&
                     (interrupted.result || !interrupted.field.survival->questEndDate.HasPassed());
  if (!isDue) co_return false;
  co_await CoReveal();
  auto question = TextDialog("survival_return_dialog_title", "survival_return_dialog_message", Button::YesNoCustom);
  question->ButtonText = {GetString_UI("survival_return_dialog_return_button"),
                          GetString_UI("survival_return_dialog_end_button")};
  question->isSudden = true;
  // Every answer but yes drops the saved battle, so the question doesn't return for it.
  if (co_await Ask(question) != "UIDialogYesButton") {
    save.ForgetSurvival();
    co_return false;
  }
  const auto& record = saved.survivalReturnData;
  GlobalQuest& quest = *Global::quest;
  GlobalFriend& companion = *Global::friend_;
  quest.QuestStart(Definition::UrgentType::None, false, GlobalQuest::QuestStartType::Survival);
  quest.MapID = static_cast<uint32_t>(record.mapID);
  quest.IsNeedsLobbySurvivalQuest = true;
  // Saved numbers of 0 or below become -1, which stands for nobody chosen.
  companion.nSelectedPlayerUserNo = record.selectedPlayerUserNo > 0 ? record.selectedPlayerUserNo : -1;
  companion.bIsGuestPlayerSelected = record.isGuestPlayerSelected;
  companion.nSelectedPlayerVessaClass = static_cast<Definition::VessaClass>(record.selectedPlayerVessaClass);
  // Friends and guests both get the one saved companion, so he is found in either list, whichever
  // kind he was.
  companion.Friends = companion.Guests = {SaveData::UserData::ConvertFriendSummary(record.friendSummaryData)};
  Global::comm->ForceResetCalledTime();
  Global::quickMenu->SetGotoScene(Door::SurvivalFieldScene, Request::None);
  co_return true;
}
