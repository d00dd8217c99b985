// What the lobby shows to newcomers after their first quest: how to draw chips, to equip them and to make them
// stronger.
#include <algorithm>
#include <utility>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "model/item/common_data.hpp"
#include "net/calls/chips.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/chip_lab.hpp"
#include "scenes/lobby/chip_lab/chip_material.hpp"
#include "scenes/lobby/top/lobby_scene.hpp"
#include "state/give_away.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_scrach.hpp"
#include "state/global_system.hpp"
#include "state/lessons.hpp"
#include "state/palette_changes.hpp"
#include "state/palette_edits.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/common_utils.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
using enum Lessons::Progress;

// Without this the newcomer could neither grind nor leave the laboratory. Who couldn't pay at first has been free
// since: he may have changed class, locked the material, put it into his palette, or raised the chip as far as it goes.
bool CanGrind() {
  const auto chip = std::dynamic_pointer_cast<ChipMaterial::Chip>(GlobalTutorial::GetTutorialChip());
  const auto material = std::dynamic_pointer_cast<ChipMaterial::Chip>(GlobalTutorial::GetTutorialMaterialChip());
  return chip && material && GiveAway::IsFree(*material) && chip->Dynamic.Level < chip->Spec.MaxLevel &&
         Global::player->Amass.Corran >= ChipMaterial::GrindCost(*chip, 1);
}

// Until the lessons are over chips can't be unlocked or stored, so that some players couldn't make room.
bool CanDraw() {
  return Global::account->Account->plumkinCoin >= Global::scrach->firstDrawPrice &&
         !CommonUtils::CheckChipItemOver(true, false) && !CommonUtils::CheckAcceptBoxOver();
}

// The lesson lists the first chip, or all if that has gone, and waits until one is chosen. Child chips can't be.
bool CanEquip() {
  const auto first = std::dynamic_pointer_cast<ChipMaterial::Chip>(GlobalTutorial::GetTutorialChip());
  const auto chips = first ? ChipMaterial::Chips{first} : Global::item->GetRegularChip();
  return !chips.empty() &&
         std::ranges::none_of(chips, [](auto& chip) { return Global::item->IsEquipChildChipCheck(0, chip->ItemNO); });
}

bool CanEnd(int lesson) {
  switch (lesson) {
    case Drawing: return CanDraw();
    case Equipping: return CanEquip();
    case Grinding: return CanGrind();
    default: return true;
  }
}

TaskOf<bool> CoWantsToSkip(int progress) {
  const std::string number = progress == Equipping ? "00" : "01";
  auto question = TextDialog("tutorial_skip_dialog_t_" + number, "tutorial_skip_dialog_b_" + number,
                             DialogManager::ButtonID::YesNoCustom);
  question->ButtonText = {GetString_UI("tutorial_skip_dialog_btn_00"), GetString_UI("tutorial_skip_dialog_btn_01")};
  question->isSudden = true;
  co_return co_await Ask(question) != "UIDialogYesButton";
}

Task CoEquipFirstChip() {
  PaletteChanges changes;
  Global::player->Equipment->PaletteIndex = 0;
  PaletteEdits::PutChip(PaletteEdits::InUse(), Definition::Item::ChipSlot::Slot1,
                        GlobalTutorial::GetTutorialChip()->ItemNO);
  if (co_await changes.CoSave()) Lessons::GoOnWith(Grinding);
}

// The lobby fetches what has come of it, with everything else.
Task CoGrindFirstChip() {
  const auto chip = static_cast<uint64_t>(GlobalTutorial::GetTutorialChip()->ItemNO);
  const auto material = static_cast<uint64_t>(GlobalTutorial::GetTutorialMaterialChip()->ItemNO);
  auto call = Api::GrindChip(Global::system->CharaNO, chip, material, 0, 0, 0, 0);
  call.road.hearsTrouble = true;
  const auto reply = co_await Global::comm->CoCall(call);
  if (reply.result.ID != 0) {
    Lessons::PutOff();
    co_return co_await CoTellFailure(reply.result);
  }
  Global::system->IsGetCharaInfo = true;
  Global::system->tutorialEquipOverflowDualbladeUnmounter.TryRemoveAndUmountTutorialDualblade(
      reply.response->equipRelease);
  Lessons::GoOnWith(Over);
}

bool HasOrder() { return Global::quickMenu->sceneParameter.IsOrderSceneName(); }

// By the menu, which has nothing else to offer yet. The reminder would lie on the menu once a list has opened.
Task CoLeadThroughMenu(std::vector<std::string> buttons, std::string reminder) {
  Global::quickMenu->OpenQuickMenu();
  for (auto& button : buttons) co_await CoLeadTo(button, {}, std::exchange(reminder, ""));
  if (!co_await Within(2, HasOrder)) Lessons::PutOff();
}
}  // namespace

// The server tells of the lesson again at each visit. Until then the player is as free as anybody.
void LobbyScene::PutOffLesson() {
  Lessons::Recall();
  if (!CanEnd(Global::system->GetTutorialProgress())) Global::system->SetTutorialProgress(Over, false);
}

// The game does what the lesson is about, if the player wants so.
Task LobbyScene::CoOfferToSkip() {
  for (int progress = Lessons::Next(); progress == Equipping || progress == Grinding; progress = Lessons::Next()) {
    co_await CoReveal();
    if (progress == Equipping)
      co_await CoSay({"tu_0001_n00_b", "tu_0001_n01_b"});
    else
      co_await CoSay({"tu_0003_n12_b"});
    if (!GlobalTutorial::GetTutorialChip() || !co_await CoWantsToSkip(progress)) co_return;
    if (progress == Equipping)
      co_await CoEquipFirstChip();
    else
      co_await CoGrindFirstChip();
    PutOffLesson();
    isOutdated_ = true;  // the whole lobby opens
  }
}

Task LobbyScene::CoGuideNewcomer() {
  const int progress = Lessons::Next();
  if (progress < Drawing || progress == Over) co_return;
  co_await CoReveal();
  EnableUI();  // the guide lets through what it waits for
  switch (progress) {
    case Drawing:
      co_await CoTalk(
          {"tu_0004_n11_b", "tu_0004_n12_b", "tu_0004_n00_b", "tu_0004_n01_b", "tu_0004_n02_b", "tu_0004_n03_b"});
      co_await CoSay({"tu_0004_n04_b"});
      co_await CoLeadThroughMenu({"UIGotoGachanButton"}, "tu_0004_n04_b");
      break;
    case Equipping:
      co_await CoTalk({"tu_0001_n07_b"});
      co_await CoExplain("tu_01", {"tu_0002_w00_b", "tu_0002_w01_b"});
      co_await CoSay({"tu_0001_n02_b"});
      co_await CoLeadThroughMenu({"UIGotoFormationButton", "UIGotoEquipmentButton"}, "tu_0001_n02_b");
      break;
    case Grinding:
      co_await CoTalk({"tu_0003_n00_b", "tu_0003_n01_b", "tu_0003_n02_b", "tu_0003_n03_b"});
      co_await CoSay({"tu_0003_n04_b"});
      co_await CoLeadThroughMenu({"UIGotoFormationButton", "UIGotoChipGrindButton"}, "tu_0003_n04_b");
      break;
    default: break;
  }
  isOutdated_ = !HasOrder();
}
