#include "scenes/quest/tutorial/tutorial_field_scene.hpp"

#include "definitions/global.hpp"
#include "model/item/inventory.hpp"
#include "net/calls/account.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "resources/main_audio.hpp"
#include "resources/resource_downloader.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"

using Battle = GlobalTutorial::TutorialBattleFlagValue;

void TutorialFieldScene::CallStart() {
  autoRun->object->SetActive(false);
  FieldScene::CallStart();
}

// With the chips that the lessons are about.
Task TutorialFieldScene::CoOrder() {
  constexpr uint8_t chips = 0;
  Global::quest->IsEnableFieldAutoMove = false;
  Global::system->tutorial.CurrentTutorialBattleFlagValue = Battle::None;
  co_await FieldScene::CoOrder();
  if (!Global::system->IsCommunication) co_return;
  const auto lent = co_await Global::comm->CoMust(Api::GetTutorialPalette(Global::system->CharaNO, chips),
                                                  {.bHideWindowCommNow = true});
  for (auto& chip : lent->chipList)
    ItemSerializer::Inventory::AddParameter(*Global::player->Equipment->Inventory, chip);
}

// The first battle, which follows at once, has its own.
Task TutorialFieldScene::CoLoadMusic() {
  if (Global::quest->IsQuest) co_return co_await FieldScene::CoLoadMusic();
  Global::mainAudio->BGM_ReleaseLobby();
  co_await Global::resourceDB->CoReceive(ChooseMusic(), 30);
}

// It begins with a battle.
Task TutorialFieldScene::CoWalk() {
  if (!Global::quest->IsQuest) {
    StartQuest();
    PassRow();
    co_await CoFight();
  }
  co_await FieldScene::CoWalk();
}

void TutorialFieldScene::ContinueQuest() {
  FieldScene::ContinueQuest();
  Global::questPlayer->SetCPLimit(Global::questPlayer->GetMaximumCP());
}

// Fights and containers bring something, but not the first lesson.
void TutorialFieldScene::ShowGains(float seconds) {
  const bool isFirst =
      said_ == 0 && Global::system->tutorial.CurrentTutorialBattleFlagValue == Battle::ntu_01_FieldMove;
  if (isFirst) return fieldPlayerUI->EndGains();
  if (!RouteRow(ReachedRow()).Has(Definition::GridEvent::HPRecover)) FieldScene::ShowGains(seconds);
}

Task TutorialFieldScene::CoExplain() {
  constexpr int pages = 4;  // two at first, two after what the first step has brought
  if (said_ >= pages) co_return;
  co_await Seconds(0.7f);  // until everything can be seen
  const bool isFirst = Global::system->tutorial.CurrentTutorialBattleFlagValue == Battle::ntu_01_FieldMove;
  const std::string key = isFirst ? "tutorial_battle_ntu_01_0" : "tutorial_battle_ntu_03_0";
  const int page = std::exchange(said_, said_ + 2);
  co_await CoSay({key + std::to_string(page), key + std::to_string(page + 1)}, true);
  if (isFirst && page == 0) Run(CoLeadToOneOf({"Left0", "Center0", "Right0"}));
}

// Whatever the way is like, each boss is the last lesson.
Task TutorialFieldScene::CoFight() {
  Task fight = FieldScene::CoFight();
  Battle& battle = Global::system->tutorial.CurrentTutorialBattleFlagValue;
  battle = battle == Battle::None        ? Battle::ntu_00_1stBattle
           : Global::quest->IsBossBattle ? Battle::ntu_04_BossBattle
                                         : Battle::ntu_02_1stBattle;
  return fight;
}
