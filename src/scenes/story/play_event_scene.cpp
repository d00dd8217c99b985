/*
 * Works through the events that wait in the save data, one for each turn of the loop: a story, a
 * closer friendship, a chip at its strongest. Then it goes to the lobby, or back to the field when
 * a quest is to be repeated. Offline the loop is skipped and the scene moves straight on.
 */
#include "scenes/story/play_event_scene.hpp"

#include "definitions/global.hpp"
#include "framework/scene/fade_manager.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "state/global_chip_dictionary.hpp"
#include "state/global_quest.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/companion_speech.hpp"

// An event stays in the save file until it has been shown.
Task PlayEventScene::CoShow() {
  auto& save = Global::system->UserData;
  auto& story = *Global::storyEvent;
  // The old setting is kept for this scene while the shared one goes back to true. It holds back
  // stories alone; friendships and speeches still come.
  const bool isTold = std::exchange(story.isPlaySideStory, true);  // the player may not want to see stories now
  Global::fade->Fadein(0, {0, 0, 0, 1}, 0.7);
  while (Global::system->IsCommunication) {
    const auto event = save.GetPlayEventParameter(SaveData::PlayEventRequestType::isRoot);
    const int companion = event.eventGearmaidID;
    // A companion number below 1 says that no event is left, and ends the loop.
    if (companion < 1) break;
    if (event.isSideStory && isTold && story.IsStory(companion, static_cast<uint32_t>(event.eventStoryNo)))
      co_await story.CoPlay();
    if (event.isBondsUP || event.isEnforceMax) Run(CoPlayScreenMusic(CompanionMusic));
    if (event.isBondsUP) co_await CoCelebrateFriendship(companion, event.friendshipLevel);
    if (event.isEnforceMax) co_await CoLetSpeak(CompanionSpeeches::Strongest(companion));
    save.Save();
  }
  const GlobalQuest& quest = *Global::quest;
  const bool isAgain = quest.isRematch && quest.CanRematchQuestType();
  GotoNextScene(!isAgain ? "LobbyScene" : quest.IsEternalTower() ? "PanelFieldScene" : "FieldScene");
}

void PlayEventScene::OnSceneDestroying() { Global::mainAudio->BGM_ReleaseField(); }

Task PlayEventScene::CoCelebrateFriendship(int companion, int level) {
  constexpr int closest = 5;
  co_await CoLetSpeak(CompanionSpeeches::CloserFriendship(companion, level));
  // The help windows belong to level 5 alone; lower levels end after the speech.
  if (level != closest) co_return;
  Global::chipDictionary->Initialize();  // it tells more now
  co_await CoWindowHelp({"LM21", "LM33"});
}
