/*
 * Plays the chosen story between two screens: the caller's destination waits in the session while
 * the scene changes, and is taken out again when the story scene starts.
 */
#include "scenes/story/lobby_story_event_play_scene.hpp"

#include "definitions/global.hpp"
#include "framework/scene/fade_manager.hpp"
#include "resources/main_audio.hpp"
#include "state/global_story_event.hpp"
#include "state/session.hpp"

namespace {
struct AfterStory {
  std::string scene = "LobbyScene";
  Scene::Change change{.request = Scene::Request::ReturnToTop};
};
}  // namespace

void LobbyStoryEventPlayScene::TellBefore(MenuBaseScene& screen, std::string next, Change change) {
  Global::session->Get<AfterStory>() = {std::move(next), change};
  screen.GotoNextScene("LobbyStoryEventPlayScene");
}

Task LobbyStoryEventPlayScene::CoShow() {
  // The exchange leaves the defaults behind, so a later start without TellBefore goes to
  // LobbyScene with ReturnToTop, not to an old destination.
  const AfterStory next = std::exchange(Global::session->Get<AfterStory>(), {});
  MainAudio& audio = *Global::mainAudio;
  audio.BGM_ReleaseTitle();
  audio.BGM_ReleaseLobby();
  audio.BGM_ReleaseField();
  audio.BGM_ReleaseBattleAll();
  if (Global::fade->IsMaskActived()) Global::fade->Fadein(0, {0, 0, 0, 1}, 0.7);
  co_await Global::storyEvent->CoPlay();
  GotoNextScene(next.scene, next.change);
}
