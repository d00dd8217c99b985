#pragma once
#include "scenes/lobby/palette/palette_slots.hpp"
#include "scenes/lobby/quest_counter/linked_chips.hpp"
#include "scenes/lobby/quest_counter/quest_window.hpp"
#include "ui/details/window_status.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/ui_common_button.hpp"

namespace Parameter::Quest {
struct EventBattleCharaInfo;
}

// What a character has that an event battle lends the player, under the same names as the slots of a palette.
class LentCards : public Component {
 public:
  static constexpr float Width = 640, Height = 195;  // leaves room for the figures beside the cards

  void Show(const Parameter::Quest::EventBattleCharaInfo& character);
  SceneObject* ChipAt(std::size_t slot) const { return chips_.at(slot)->object; }

  void OnBuilt() override;

 private:
  ScrollArea area_{this, "Slots"};
  Child<CellRow> row_{area_.table, "Row"};
  Child<EquipPalette> weapon_{row_, "ChipWeapon", ForSlot};
  Children<ChipPalette> chips_{row_, "Palette", 5,
                               [](ChipPalette& part) { part.limits = ChipPalette::Limits::OfQuest; }};
};

// What the friend lends, with the places of its child chips.
struct FriendChipCard : ChipSlotCard {
  void Show(const LinkedChips& lent);
};

// The last look before a quest: what the player takes along, and what works well there. An event battle lends him one
// of several characters in place of his own equipment.
class PreparationWindow : public CMotion::Possession {
 public:
  struct Pages : Component {
    Child<ItemPicture> portrait{this, "Portrait", [](ItemPicture& part) { part.placeholder = "d_0135"; }};
    Child<TextMesh> whose{this, "Equipment"}, page{this, "Palette"};
    Child<UICommonButton> left{this, "PagingButtonL"}, right{this, "PagingButtonR"};
    Child<TextMesh> previous{left, "Text", [](TextMesh& part) { part.text = "<"; }};
    Child<TextMesh> next{right, "Text", [](TextMesh& part) { part.text = ">"; }};
  };

  ScrollArea top{this, "Top"};
  Child<Pages> pages{top.table, "Pages"};
  ScrollArea cards{this, "Equipment"};
  PaletteRows palette{cards, LentCards::Height, {}};
  Child<FriendChipCard> friendChip{palette.chips.front()->object->Parent(), "FriendSlot"};
  Child<LentCards> lentCards{this, "EventCharacter"};
  Child<TextMesh> textQuestName{this, "QuestName"};
  Child<WeakPoint> weakPoint{this, "WeakPoint"};
  Child<WindowStatus> status{this, "Status"};
  Child<TextMesh> friendType{this, "Friend"};
  Child<UICommonButton> block{this, "UITowerQuestButton"};  // of the tower
  Child<TextMesh> blockText{block, "Text", [](TextMesh& part) { part.text = "The block"; }};
  Child<UICommonButton> rematch{this, "UIAutoRematchButtonOn"};
  Child<TextMesh> rematchText{rematch, "ButtonTitle"};
  Child<UICommonButton> recommend{this, "UIRecommendEquipmentButton"}, linkSkill{this, "UILinkSkillButton"};
  Child<UICommonButton> equipment{this, "UIEquipmentButton1"};
  Child<TextMesh> equipmentText{equipment, "Text", [](TextMesh& part) { part.text = "Equipment"; }};
  Child<UICommonButton> depart{this, "UIGotoQuestFieldButton", LeadsOn};
  Child<TextMesh> departText{depart, "Text", [](TextMesh& part) { part.text = "Depart"; }};
  Child<UICommonButton> skip{this, "UISkipButton", Hidden};  // while a companion speaks

  void Show(Ref<Parameter::Quest::EventBattleCharaInfo> lent);  // in an event battle
  Task CoLookAt(std::string message) const;                     // the details of what was touched
  SceneObject* ChipAt(std::size_t slot) const;                  // behind the player's own comes the friend's

  void OnBuilt() override;

 private:
  Ref<Parameter::Quest::EventBattleCharaInfo> lent_;
};
