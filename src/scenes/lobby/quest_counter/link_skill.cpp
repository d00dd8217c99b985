/*
 * Runs the page that lists the chips taken into the quest, each with those linked to it, and opens
 * their details on a press. FilledSlots picks the slots that get a row, LinkSkillRow draws one of
 * them from LinkedChips::In, and the slot number that it puts into the names lets CoShowLinkSkills
 * find the chip again. Nothing is edited here; for that the player is sent to the equipment
 * screen.
 */
#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "scenes/lobby/palette/child_chips.hpp"
#include "scenes/lobby/quest_counter/linked_chips.hpp"
#include "scenes/lobby/quest_counter/lobby_quest_scene.hpp"
#include "scenes/lobby/quest_counter/quest_window.hpp"
#include "state/global_chip.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "ui/lists/list_window.hpp"

// Which chips are linked to those that the player takes along, and to the friend's.

using Contents::Text::Database::GetString_UI;
using ChipSlot = LinkedChips::ChipSlot;

namespace {
constexpr int Slots = 6, ChildSlots = 3;

// Row numbers are not slot numbers: if slots 0, 2 and 5 are filled, rows 0 to 2 show those.
std::vector<int> FilledSlots() {
  std::vector<int> slots;
  for (int slot = 0; slot < Slots; ++slot)
    if (LinkedChips::In(static_cast<ChipSlot>(slot)).parent) slots.push_back(slot);
  return slots;
}

// A chip with those under it, which are named "Chip" with the number of the slot and their own.
struct LinkSkillRow : ChildChipSlot {
  static constexpr const char* Name = "LinkSkill";
  static constexpr float Height = 105;

  void Show(int slot) {
    auto [parent, children, place, isGuest] = LinkedChips::In(static_cast<ChipSlot>(slot));
    SetName("Palette" + ToText(slot), slot);
    Limits(ChipPalette::Limits::OfQuest);
    // Pads the list with null chips, so that free places are drawn as well. A guest's list stays
    // empty, as a guest lends the parent chip alone.
    if (!isGuest) children.resize(ChildSlots);
    ChildChipSlot::Show(parent, children);
    for (auto& child : places) {  // it can't be filled here
      child->emptyText->text = "-";
      child->empty->Enable(false);
    }
  }
};

struct LinkSkillWindow : ListWindow<LinkSkillRow> {
  Child<WeakPoint> weakPoint{this, "WeekElement"};
  Child<PicturedLine> totalLinkCost{this, "TotalLinkCost"};
  Child<TextMesh> textFriendType{this, "Friend"};
  Child<UICommonButton> equipment{this, "UIEquipmentButton1"};
  Child<TextMesh> equipmentText{equipment, "Text", [](TextMesh& part) { part.text = "Equipment"; }};

  void Show() {
    const auto& quest = *Global::quest;
    windowTitle->text = quest.GetCurrentQuestName();
    weakPoint->Show(quest.IsNeedsLobbyTowerQuest ? "towerquest_fp_ls_weakpoint_title" : "quest_linkskill_week_element");
    // The index counts from 0, the text from 1: palette 0 is shown as 1.
    totalLinkCost->text->text =
        Format(GetString_UI("equip_pallet_children_chip_total_cost"), Global::player->Equipment->PaletteIndex + 1);
    textFriendType->text = QuestTexts::Companion();
    ShowTotalLinkCost(*totalLinkCost->signs);
    const std::vector<int> slots = FilledSlots();
    // The slots are copied into the callback, which may run after Show has returned and its local
    // list is gone.
    rows.Show(slots.size(), [slots](LinkSkillRow& row, int i) { row.Show(slots.at(static_cast<std::size_t>(i))); });
  }
};
}  // namespace

TaskOf<LobbyQuestScene::StateID> LobbyQuestScene::CoShowLinkSkills() {
  Show("quest_lobby_guide_01");
  const Child<LinkSkillWindow> window{world2D, "LinkSkillWindow", Hidden};
  window->Show();
  co_await CoOpenWindow(window);
  for (;;) {
    const Press press = co_await CoNext();
    if (press.IsLeave()) co_return StateID::None;
    if (returnButton->Sent(press)) co_return StateID::FinalPreparation;
    // The state is stored for the way back, so that the player returns to this page and not to the
    // preparation.
    if (window->equipment->Sent(press)) co_return VisitEquipment(StateID::LinkSkill);
    // A parent carries its slot as the number, a chip under it the slot times ten plus its place:
    // 41 is place 1 in slot 4. The chip is looked up anew by slot, without asking the row.
    if (const auto touch = TouchOf(press, "Palette"))
      co_await LinkedChips::In(static_cast<ChipSlot>(touch->number)).CoShow();
    else if (const auto child = TouchOf(press, "Chip"))
      co_await LinkedChips::In(static_cast<ChipSlot>(child->number / 10)).CoShowChild(child->number % 10);
  }
}
