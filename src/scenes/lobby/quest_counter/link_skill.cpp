#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/quest_counter/lobby_quest_scene.hpp"
#include "scenes/lobby/quest_counter/quest_window.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "ui/details/show_item.hpp"
#include "ui/lists/chip_card.hpp"
#include "ui/lists/list_window.hpp"

// Which chips are linked to those that the player takes along, and to the friend's.

using Contents::Text::Database::GetString_UI;
using Definition::Item::ChipSlot;
using ChipRef = Ref<Parameter::Item::Chip::BaseData>;

namespace {
constexpr int Slots = 6, ChildSlots = 3;

struct LinkedChips {
  ChipRef parent;  // none in an empty slot
  std::vector<ChipRef> children;
};
LinkedChips ChipsIn(int slot) {
  const auto& quest = *Global::quest;
  const int palette = Global::player->Equipment->PaletteIndex;
  if (slot < static_cast<int>(ChipSlot::SlotFriend))
    return {Global::item->Chip(palette, static_cast<ChipSlot>(slot)),
            Global::item->GetChildChipList(palette, static_cast<ChipSlot>(slot))};
  return {quest.GetFriendChip(), quest.isGuest ? std::vector<ChipRef>() : quest.GetFriendChildChip()};
}

struct ChipButton : Component {
  Child<UILongPressButton> button{this, ""};
  Child<ItemPicture> picture{this, "Icon", [](ItemPicture& part) { part.placeholder = "d_0135"; }};
  Child<TextMesh> name{this, "Name"}, link{this, "Link"};

  void Show(const ChipRef& chip, const ChipRef& parent = nullptr) {
    object->SetActive(chip != nullptr);
    if (!chip) return;
    picture->Show(*chip);
    name->text = chip->Name;
    link->text = !parent ? "Lv." + ToText(chip->Dynamic.Level) : GlobalChip::IsLinkSkill(*parent, *chip) ? "Link" : "";
  }
};

// A chip with those under it, which are named "Child" with the number of the slot and their own.
struct LinkSkillRow : Component {
  static constexpr const char* Name = "LinkSkill";
  static constexpr float Height = 92;
  Child<ChipButton> parent{this, "Palette"};
  Children<ChipButton> children{this, "Child", ChildSlots};

  void Show(int slot) {
    const auto [chip, linked] = ChipsIn(slot);
    parent->object->name = "Palette" + ToText(slot);
    parent->Show(chip);
    for (std::size_t i = 0; i < children.size(); ++i) {
      children[i]->object->name = Format("Child{0}{1}", slot, i);
      children[i]->Show(chip && i < linked.size() ? linked[i] : nullptr, chip);
    }
  }
};

struct LinkSkillWindow : ListWindow<LinkSkillRow> {
  Child<TextMesh> textWeekElement{this, "WeekElement"}, textPalettIndex{this, "Palette"},
      totalLinkCost{this, "LinkCost"};

  void Show() {
    const auto& quest = *Global::quest;
    windowTitle->text = quest.GetCurrentQuestName();
    const std::string weak = QuestTexts::Attributes(quest.GetCurrentEffectiveAttributes());
    const char* title =
        quest.IsNeedsLobbyTowerQuest ? "towerquest_fp_ls_weakpoint_title" : "quest_linkskill_week_element";
    textWeekElement->text = weak.empty() ? "" : GetString_UI(title) + " " + weak;
    textPalettIndex->text =
        Format(GetString_UI("equip_pallet_children_chip_total_cost"), Global::player->Equipment->PaletteIndex + 1);
    totalLinkCost->text = ToText(GlobalChip::GetChildChipTotalLinkCost().GetTotalCost());
    rows.Show(Slots, [](LinkSkillRow& row, int slot) { row.Show(slot); });
  }
};
}  // namespace

TaskOf<LobbyQuestScene::StateID> LobbyQuestScene::CoShowLinkSkills() {
  Show("quest_lobby_guide_01");
  const Child<LinkSkillWindow> window{world2D, "LinkSkillWindow", Hidden};
  window->Show();
  co_await CoOpenWindow(window);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) co_return StateID::None;
    Global::mainAudio->System_InterfaceDecision();
    if (returnButton->Sent(press)) co_return StateID::FinalPreparation;
    if (const auto touch = TouchOf(press, "Palette")) {
      const auto [chip, children] = ChipsIn(touch->number);
      co_await CoShowChip(chip,
                          {.slot = static_cast<ChipSlot>(touch->number), .children = children, .isForQuest = true});
    } else if (const auto child = TouchOf(press, "Child")) {
      const auto [chip, children] = ChipsIn(child->number / 10);
      const ChipRef linked = children.at(static_cast<std::size_t>(child->number % 10));
      co_await CoShowChip(
          linked, {.isChild = true, .isLinked = GlobalChip::IsLinkSkill(*chip, *linked), .parentRarity = chip->Rarity});
    }
  }
}
