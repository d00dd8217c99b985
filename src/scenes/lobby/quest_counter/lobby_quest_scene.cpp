/*
 * Drives the quest counter as a chain of pages: CoShow works out the first state, then plays one
 * page after another, each answering with the next, until a negative state ends the loop. What was
 * chosen lives partly in Global::quest, which other screens share, and partly in category_ and
 * part_, which are settled before the first page runs. Leaving for another screen takes two steps:
 * GoTo places an order with the quick menu, and the None that it returns ends the loop.
 */
#include "scenes/lobby/quest_counter/lobby_quest_scene.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "resources/main_audio.hpp"
#include "resources/quest_counter_bg_loader.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "scenes/lobby/quest_counter/quest_category.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;

std::string LobbyQuestScene::StateText() const { return state_ == StateID::None ? "" : ToText(state_); }

void LobbyQuestScene::CallStart() {
  Global::player->isQuestResultToQuestTop = GlobalPlayer::QuestResultPartern::None;
  Begin("questcounter_guide_01", CoShow());
}

Task LobbyQuestScene::CoShow() {
  // Has to come before the music and the background, since both read the category_ that it sets.
  StateID next = FirstState();
  // That of the screens that belong to the counter goes on, if it had come yet.
  const bool isVisit =
      request == Request::DirectGoToQuestCounterFriend || request == Request::ReturnToQuestCounterEquip;
  const MainAudio& audio = *Global::mainAudio;
  // Run is not awaited, so the pages don't wait for the music.
  if (!isVisit || !(audio.BGM_IsPlayingField() || audio.BGM_IsPlayingLobby())) Run(CoPlayMusic());
  co_await CoShowBackground();
  // InMenu, which is 0, and the states above it are pages. None (-1) and Departed (-2) end the
  // loop and are told apart below it.
  while (next > StateID::None) {
    state_ = next;
    next = co_await CoPlay(state_);
  }
  if (next == StateID::None)
    co_await CoLeave();
  else
    co_await CoDepart();
}

TaskOf<LobbyQuestScene::StateID> LobbyQuestScene::CoPlay(StateID state) {
  switch (state) {
    case StateID::AreaSelectEmergency: return CoEnterRaids();
    // One state serves two lists: the series while part_.series is 0, and the areas once one has
    // been picked.
    case StateID::SeriesQuestSelect: return part_.series == 0 ? CoSelectSeries() : CoSelectArea();
    case StateID::QuestSelect: return CoSelectRaid();
    case StateID::QuestSelect2: return CoSelectQuest();
    case StateID::Communication: return CoFetchFriends();
    case StateID::CommEventBattle: return CoFetchEventCharacters();
    case StateID::Friend: return CoSelectFriend();
    case StateID::FinalPreparation: return CoPrepare();
    case StateID::LinkSkill: return CoShowLinkSkills();
    // States without a page of their own, such as AreaSelect and AreaNewStory, end up here.
    default: return CoSelectArea();
  }
}

// What the screen before this one has ordered, or the first story. Towers and survival quests are chosen elsewhere and
// come for a friend. The lobby asks for the category after the quest, and leads back there.
LobbyQuestScene::StateID LobbyQuestScene::FirstState() {
  auto& quest = *Global::quest;
  if (request == Request::ReturnToQuestCounterEquip) return Restore();
  if (request == Request::DirectGoToQuestCounterFriend) {
    // Without a current area category_ keeps the value it had.
    if (auto area = quest.GetCurrentArea()) category_ = QuestCategory::IDOf(*area);
    quest.SelectAreaCategory = Category::NewStory;
    return IsEventBattle() ? StateID::CommEventBattle : StateID::Communication;
  }
  // The flags outlast a visit. Left set, they would make Title and BackToQuests take an ordinary
  // quest for one of a tower or for a survival quest.
  quest.IsNeedsLobbyTowerQuest = quest.IsNeedsLobbySurvivalQuest = false;
  const auto* ordered = QuestCategory::OrderedBy(request);
  quest.SelectAreaCategory = ordered ? ordered->id : Category::NewStory;
  return TurnTo(quest.SelectAreaCategory);
}

LobbyQuestScene::StateID LobbyQuestScene::Restore() {
  const auto area = Global::quest->GetCurrentArea();
  if (area) {
    category_ = QuestCategory::IDOf(*area);
    // The series number is kept only for series stories; elsewhere 0 stands for no restriction.
    part_ = {.isHard = area->isHard(), .series = category_ == Category::SeriesStory ? area->seriesNo() : 0};
  } else {  // a tower or survival quest is being prepared
    // Called for the category that it sets. The page it returns is dropped, as the stored state
    // decides below.
    TurnTo(Category::NewStory);
  }
  // Any stored state other than LinkSkill leads to the preparation.
  return Global::quest->BackFromEquipmentStateID == static_cast<int>(StateID::LinkSkill) ? StateID::LinkSkill
                                                                                         : StateID::FinalPreparation;
}

LobbyQuestScene::StateID LobbyQuestScene::VisitEquipment(StateID comesBackTo) {
  // Has to be set before the player leaves, for Restore reads it on the way back.
  Global::quest->BackFromEquipmentStateID = static_cast<int>(comesBackTo);
  return GoTo(Door::LobbyEquipmentScene, Request::FromQuestCounter);
}

// Of what the quest belongs to.
std::string LobbyQuestScene::Title() const {
  const auto& quest = *Global::quest;
  // The two flags are asked before the area, which may be absent; the last case therefore checks
  // it for null.
  if (quest.IsNeedsLobbyTowerQuest) return quest.GetCurrentTowerName() + "  " + quest.GetCurrentTowerQuestName();
  if (quest.IsNeedsLobbySurvivalQuest) return quest.GetCurrentQuestName();
  const auto area = quest.GetCurrentArea();
  const bool isSideStory = area && area->Category == Definition::AreaCategory::Gearmaid;
  return GetString_UI(isSideStory ? "SideSt_Title" : QuestCategory::Of(category_).title);
}

void LobbyQuestScene::Show(const char* guide) {
  HeaderMenuTitle->text = Title();
  SetGuideMessage(guide);
  // Sets the footer back to the same start for each page, so one that wants autoPlay has to switch
  // it on after this call.
  returnButton->object->SetActive(true);
  autoPlay->object->SetActive(false);
  Global::quickMenu->SetVisible(true);
  Global::quickMenu->SetMessageLock(false);
}

TaskOf<Press> LobbyQuestScene::CoNext() {
  for (;;) {
    const Press press = co_await presses.CoNext();
    // Presses on the passes are answered here and the wait goes on, so no page that uses CoNext
    // gets to see them.
    if (!boosts->passes->Sent(press)) co_return press;
    co_await LobbyBoosts::CoExplainPasses();
  }
}

LobbyQuestScene::StateID LobbyQuestScene::TurnTo(Category category) {
  category_ = category;
  // For raids the shared choice stays as it was, and only category_ changes.
  if (category != Category::Emergency) Global::quest->SelectAreaCategory = category;
  return QuestCategory::Of(category).page;
}

LobbyQuestScene::StateID LobbyQuestScene::GoTo(Door scene, Request order) {
  Global::quickMenu->SetGotoScene(scene, order);
  return StateID::None;
}

LobbyQuestScene::StateID LobbyQuestScene::GoToLobby() { return GoTo(Door::LobbyScene, Request::ReturnToTop); }
LobbyQuestScene::StateID LobbyQuestScene::GoToRaidEvent() { return GoTo(Door::LobbyRaidEventScene, Request::None); }

// To where the quest was chosen.
LobbyQuestScene::StateID LobbyQuestScene::BackToQuests() {
  const auto& quest = *Global::quest;
  const auto area = quest.GetCurrentArea();
  // The flags come first because Restore gives a tower or survival quest without an area the
  // category NewStory, which by itself would lead to QuestSelect2.
  if (quest.IsNeedsLobbyTowerQuest)
    return GoTo(Door::LobbyTowerQuestScene, Request::ReturnToTowerQuestFromQuestCounterFriend);
  if (quest.IsNeedsLobbySurvivalQuest) return GoTo(Door::LobbySurvivalQuestScene, Request::GoToSurvivalQuest);
  if (category_ == Category::DPSEmergency) return GoTo(Door::LobbyRaidDPSScene, Request::None);
  if (area && area->Category == Definition::AreaCategory::Gearmaid)
    return GoTo(Door::LobbySideStoryScene, Request::ReturnToSideStoryQuestSelect);
  return category_ == Category::Emergency ? StateID::QuestSelect : StateID::QuestSelect2;
}

// Raids are announced over the music of the lobby.
Task LobbyQuestScene::CoPlayMusic() {
  constexpr int None = -1, CounterMusic = 8;
  return CoPlayScreenMusic(category_ == Category::Emergency ? None : CounterMusic);
}

// Pictures that are not to be had leave the one that is there.
Task LobbyQuestScene::CoShowBackground() {
  const std::string name = QuestCategory::Of(category_).Background(Global::quest->AreaList);
  // The result is kept under its name even if it is null, so a picture is not loaded twice while
  // this scene lives.
  if (!backgrounds_.contains(name)) backgrounds_[name] = co_await CoLoadQuestCounterBG(name);
  SetBGTexture(backgrounds_[name]);
}
