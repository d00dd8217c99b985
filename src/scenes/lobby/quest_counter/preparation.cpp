// The quest counter's last page: a look at the equipment before the player departs.
#include "base/change.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/quest_counter/drive_check.hpp"
#include "scenes/lobby/quest_counter/lobby_quest_scene.hpp"
#include "scenes/lobby/quest_counter/preparation_window.hpp"
#include "scenes/lobby/quest_counter/raids.hpp"
#include "scenes/quest/auto_rematch.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/palette_changes.hpp"
#include "state/recommended_equipment.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/tower_dialogs.hpp"

namespace {
// Looks at the palette in use at the moment of the call, so the answer can change after a save. An
// event battle counts as armed, whatever the player wears.
bool IsArmed(bool isEventBattle) {
  const auto& worn = *Global::player->Equipment;
  return isEventBattle || worn.PaletteAt(worn.PaletteIndex).Weapon.Enable;
}

Task CoShowBlock() { co_await Ask(New<DialogManager::TowerQuestBlockDetailInfoDialog>()); }
}  // namespace

// Each turn of the loop draws the window anew and handles one press. Every way out needs a
// successful save first; if it fails, the next turn begins and the player stays on this page.
TaskOf<LobbyQuestScene::StateID> LobbyQuestScene::CoPrepare() {
  auto& quest = *Global::quest;
  auto& worn = *Global::player->Equipment;
  const bool isEventBattle = IsEventBattle();
  PaletteChanges changes;
  const auto save = [&](bool keepsSlots) {  // another palette stays chosen in any case
    // The index is remembered and set again so that Undo can't take back the choice of palette.
    // Only the edits to the slots are dropped, and only if keepsSlots is false.
    const int palette = worn.PaletteIndex;
    if (!keepsSlots) changes.Undo();
    worn.PaletteIndex = palette;
    return changes.CoSave();
  };
  Show(isEventBattle ? "quest_lobby_guide_02" : "quest_lobby_guide_00");
  // Has to follow Show, which has just written the quest's name into the title.
  if (quest.IsNeedsLobbySurvivalQuest)  // whose name stands below
    HeaderMenuTitle->text = Contents::Text::Database::GetString_UI("survival_quest_name");
  const Child<PreparationWindow> window{world2D, "FinalPreparation", Hidden};
  for (;;) {
    window->Show(isEventBattle ? quest.GetEventChara() : nullptr);
    co_await CoOpenWindow(window);
    // Opens the block's details unasked the first time only, as the flag is kept in Global::quest.
    // The block button shows them again later.
    if (quest.IsNeedsLobbyTowerQuest && Once(quest.IsTowerQuestBlockDetailShowed)) co_await CoShowBlock();
    const Press press = co_await CoNext();
    if (press.IsLeave()) {
      if (co_await save(false)) co_return StateID::None;
      continue;
    }
    const int step = window->pages->right->Sent(press) ? 1 : window->pages->left->Sent(press) ? -1 : 0;
    if (step != 0 && isEventBattle) {
      quest.ChangeEventChara(step);
    } else if (step != 0) {
      // Wraps around at both ends. Adding the count keeps the remainder from going negative: with
      // 5 palettes, a step of -1 from index 0 gives (0 - 1 + 5) % 5 = 4.
      const int palettes = static_cast<int>(worn.Palette.size()),
                next = (worn.PaletteIndex + step + palettes) % palettes;
      // Edits that aren't saved don't follow the player to another palette. The new index is set
      // after Undo, so that it stands.
      changes.Undo();
      worn.PaletteIndex = next;
    } else if (returnButton->Sent(press)) {
      // An event battle goes from its characters straight to this page without a friend being
      // chosen, so the way back leads to the quests.
      if (co_await save(false)) co_return isEventBattle ? BackToQuests() : StateID::Communication;
    } else if (window->equipment->Sent(press)) {
      if (co_await save(true)) co_return VisitEquipment(StateID::FinalPreparation);
    } else if (window->recommend->Sent(press)) {
      // Changes the palette in use without saving it. The result is stored on departure or on the
      // way to the equipment or the links. Without a friend's chip the ability group is 0.
      const auto weak = quest.GetCurrentEffectiveAttributes();
      const auto chip = quest.GetFriendChip();
      PaletteEdits::InUse() = RecommendEquipment({.elements = {weak.begin(), weak.end()},
                                                  .friendAbilityGroup = chip ? chip->Dynamic.AbilityGroupID : 0})
                                  .palette;
    } else if (window->linkSkill->Sent(press)) {
      if (co_await save(true)) co_return StateID::LinkSkill;
    } else if (window->block->Sent(press)) {
      co_await CoShowBlock();
    } else if (window->rematch->Sent(press)) {
      co_await CoSetRematches();
    } else if (window->depart->Sent(press)) {
      // Taken before the save, to tell a weapon that was lost in it from a player who has agreed
      // to go unarmed. Only the first case goes round again, and the next press on depart then
      // asks.
      const bool wasArmed = IsArmed(isEventBattle);
      // Consent comes before the save: if the player declines or the drive check fails, nothing is
      // stored.
      if (!co_await CoMayDepart() || !co_await save(true)) continue;
      if (wasArmed && !IsArmed(isEventBattle)) continue;  // the weapon was refused: the player is asked first
      if (Global::system->IsTutorialOver() && IsArmed(isEventBattle)) co_await CoHearCompanion(window);
      co_return StateID::Departed;
    } else {
      co_await window->CoLookAt(press.message);
    }
  }
}

// How often the quest repeats itself. It has to be won first.
Task LobbyQuestScene::CoSetRematches() {
  if (!Global::quest->IsPossibleAutoRematch())
    co_return co_await Tell("auto_rematch_not_clear_quest_dialog_title", "auto_rematch_not_clear_quest_dialog_message");
  // Makes room for the rematch settings. CoPrepare opens its window again in its next turn.
  co_await CoCloseWindow();
  co_await CoOpenAutoRematch(*this, presses, UIReOrderSettingWindow::CurrentScene::Lobby);
}

// Damage rankings cost extra drive points, which may have gone meanwhile. Whoever is unarmed is asked.
TaskOf<bool> LobbyQuestScene::CoMayDepart() {
  // During the tutorial the player departs without the drive check and without being asked about
  // the weapon.
  if (!Global::system->IsTutorialOver()) co_return true;
  const auto quest = ChosenQuest();
  // The drive check comes first, so nobody is asked about a missing weapon for a quest that can't
  // be paid for. Without a chosen quest, as in towers, it is skipped.
  if (quest && GlobalQuest::IsDPSQuest(quest->QuestNO) &&
      !co_await CoCheckExtraDrive(Global::quest->ConsumeDriveOf(*quest), 1))
    co_return false;
  if (IsArmed(IsEventBattle())) co_return true;
  co_return co_await Confirm("quest_counter_unarmed_t", "quest_counter_unarmed_b");
}
