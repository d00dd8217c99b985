/*
 * Plays tutorials frame by frame. A player sets up its steps once, loads their pictures behind a
 * loading window, then runs one step after the other and finishes after the last. The list asks
 * its players in order and stops at the first that is still busy, so those behind it wait.
 */
#include "state/tutorial_player.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "net/comm_handler.hpp"
#include "resources/resource_downloader.hpp"
#include "state/download_retry.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/quick_menu.hpp"

GlobalTutorial::Player::~Player() {
  // Stopping the load halfway skips the closing call at the end of CoLoad, so the window is closed
  // here.
  if (!loading_.IsRunning()) return;
  loading_.Stop();
  if (Global::comm) Global::comm->CloseWindowLoading();
}

bool GlobalTutorial::Player::Play() {
  // A condition that turns false midway ends the tutorial here, without finishTutorial.
  if (!CheckCondition()) return true;
  if (!isSetup_) {
    isSetup_ = true;
    Setup();
    loading_ = Scene::scene->Run(CoLoad());
  }
  if (loading_.IsRunning()) {
    Global::system->tutorial.SwallowMessages();
    return false;
  }
  if (step_ >= items_.size()) return true;
  // With two steps, the first true makes step_ 1 and waits for the next frame; the second makes it
  // 2 and goes on to the finish.
  if (!items_[step_]->Play() || ++step_ < items_.size()) return false;
  finishTutorial();
  pictures_.clear();
  return true;
}

Task GlobalTutorial::Player::CoLoad() {
  std::vector<PlayItem::Picture> wanted;
  for (auto& item : items_)
    for (auto& picture : item->GetRegisterdTextures())
      if (!picture.name.empty()) wanted.push_back(picture);
  if (wanted.empty()) co_return;

  Global::comm->OpenWindowLoading();
  for (auto& [name, place] : wanted) {
    auto& picture = pictures_[name];
    // Pages that share a picture name load it once and point to the same texture.
    if (!picture) picture = Global::resourceDB->Receipt_Texture(co_await CoReceiveOrAsk(Assets::IllustTutorial(name)));
    *place = picture.get();
  }
  Global::comm->CloseWindowLoading();
}

bool GlobalTutorial::PlayerList::PlayIfConditionTrue() {
  isPlaying_ = !std::all_of(players_.begin(), players_.end(), [](auto& player) { return player->Play(); });
  // On the way to another screen the menu stays hidden.
  const bool isStaying = Global::player->isQuestResultToQuestTop == GlobalPlayer::QuestResultPartern::None;
  if (Global::quickMenu && Global::system->IsTutorialOver()) Global::quickMenu->SetVisible(!isPlaying_ && isStaying);
  return !isPlaying_;
}

const GlobalTutorial::Player* GlobalTutorial::PlayerList::FirstPlayable() const {
  auto found = std::find_if(players_.begin(), players_.end(), [](auto& player) { return player->CheckCondition(); });
  return found == players_.end() ? nullptr : found->get();
}

bool GlobalTutorial::PlayerList::IsFirstPlayablePlayerEsOrEf() const {
  const Player* first = FirstPlayable();
  return first && first->IsStoryEvent();
}
