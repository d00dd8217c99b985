#pragma once
#include <optional>

#include "definitions/item.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "state/palette_changes.hpp"
#include "ui/lists/chip_card.hpp"
#include "ui/ui_common_button.hpp"

class WindowTop;

// Where the player equips the character: a weapon, units and chips for each of the palettes. The server hears of it
// when the screen is left. See palette_editors.hpp for what the player can do here.
class LobbyPaletteEquipmentScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};
  Child<TextMesh> returnText{returnButton, "Text"};

  // Only what works in the quest that the player is about to start counts then.
  bool IsFromQuestCounter() const { return request == Request::FromQuestCounter; }

  ChipPalette::Limits Limits() const {
    return IsFromQuestCounter() ? ChipPalette::Limits::OfQuest : ChipPalette::Limits::All;
  }

  virtual bool IsTutorial() const { return false; }  // lists only offer the chip that the lessons are about

  // The companion on the chip that was put there says something when the top is back.
  void Greet(Definition::Item::ChipSlot slot) { greeting_ = slot; }

  void CallStart() override { Begin("equip_guide_01", CoShow()); }

 private:
  Task CoShow();
  Task CoShowTop();
  Task CoUse(const Press& press);
  TaskOf<bool> CoSave(bool isNotified);

  PaletteChanges changes_;
  std::optional<Definition::Item::ChipSlot> greeting_;
  Handle<WindowTop> top_;
};
