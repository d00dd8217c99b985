/*
 * Keeps the tutorial progress twice: in Global::system, which Next reads, and as the step reached
 * in this session. GoOnWith moves both and PutOff just the second, so Next goes on naming the
 * lesson until Recall lifts the first to the second.
 */
#include "state/lessons.hpp"

#include <algorithm>
#include <string_view>

#include "definitions/global.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/scene.hpp"
#include "net/comm_handler.hpp"
#include "state/global_system.hpp"
#include "state/session.hpp"

namespace {
struct Reached {
  Lessons::Progress progress = Lessons::Drawing;
};

constexpr std::string_view Screens[]{"LobbyScene", "TutorialLobbyScratchScene", "TutorialLobbyPaletteEquipmentScene",
                                     "LobbyChipLabScene"};
}  // namespace

Lessons::Progress Lessons::Next() { return Progress{Global::system->GetTutorialProgress()}; }

void Lessons::GoOnWith(Progress next) {
  Global::session->Get<Reached>().progress = next;
  Global::system->SetTutorialProgress(next, true);
}
void Lessons::PutOff() { Global::session->Get<Reached>().progress = Over; }
Task Lessons::CoPutOff(CommResult result) {
  PutOff();
  co_await CoFail(result, {.lobby = {result.ID}});  // from the title the next login would lead to the same answer
}

bool Lessons::CanLeave() {
  return Next() >= Drawing && Next() < Over && std::ranges::count(Screens, Scenes::ActiveName()) > 0 && Scene::IsIdle();
}
bool Lessons::Leave() {
  if (!CanLeave()) return false;
  PutOff();
  Global::comm->GotoLobbyTopScene();
  return true;
}

void Lessons::Recall() {
  const Progress reached = Global::session->Get<Reached>().progress;
  // With Drawing (2) told and Grinding (4) reached, 4 is set; after PutOff it is Over (5).
  // Progress below Drawing stays, as no lesson is due yet.
  if (Next() >= Drawing && Next() < reached) Global::system->SetTutorialProgress(reached, false);
}
