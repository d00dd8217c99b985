/*
 * Holds the parts of the window as named children, with fixed numbers of slots and material
 * palettes. Show refreshes them together and goes through ShowSlot for each slot in use. Presses
 * are not handled here; the page that owns the window compares them with its buttons.
 */
#pragma once
#include "scenes/lobby/chip_lab/awakening.hpp"
#include "ui/awake_skill_gauge.hpp"
#include "ui/dialog/scroll_area.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/chip_card.hpp"
#include "ui/ui_common_button.hpp"

// The awakening slots of a chip, and what the next step of the chosen one takes.
class AwakeChipInfoWindow : public CMotion::Possession {
 public:
  // Upper bounds for the loops in Show as well as the sizes of the child lists, so both change
  // together.
  static constexpr std::size_t Slots = 3, Materials = 5;

  struct Slot : Component {
    Child<UICommonButton> button{this, ""};
    Child<Signs> lock{this, "Lock"};
    Child<TextMesh> skill{this, "Skill"}, levels{this, "HighestLevel"};
    Child<AwakeSkillGauge> gauge{this, "Gauge"};
  };
  struct Material : Component {
    Child<UILongPressButton> button{this, ""};
    Child<ItemPicture> picture{this, "Icon"};
    Child<TextMesh> name{this, "Name"}, count{this, "Count"};
  };

  ScrollArea area{this, "Chips"};
  Child<CellRow> row{area.table, "Row"};
  Child<ChipPalette> chip{row, "ExtendPalette"}, awakened{row, "01_AwakePalette"};  // now and then
  Child<AtlasSprite> notYet{awakened, "AwakeNotYetEnd", Hidden};  // something else has to be done first
  // The page looks for presses by this same name, so the two must agree.
  Children<Material> material{row, "MaterialPalette{}", static_cast<int>(Materials)};
  Children<Slot> slots{this, "Slot{}", static_cast<int>(Slots)};
  Child<TextMesh> materialTextObject{this, "Message"};
  Child<UICommonButton> info{this, "InfoButton"}, next{this, "UISwitchingButton"};
  Child<UICommonButton> grind{this, "ChipLabButton"};
  Child<TextMesh> infoText{info, "Text"}, nextText{next, "Text"};

  // None is chosen: slot is -1.
  void Show(const Ref<Awakening::Chip>& shown, const Awakening::ChipAwakeningSet& set, int slot,
            const std::vector<Ref<Awakening::Chip>>& pieces);

  void OnBuilt() override;

 private:
  // The place must lie within the set's list, which Show checks first.
  void ShowSlot(std::size_t place, const Awakening::Chip& shown, const Awakening::ChipAwakeningSet& set, bool isChosen);
};
