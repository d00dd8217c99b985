#include "content/text_database.hpp"
#include "framework/app/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/palette/lobby_palette_equipment_scene.hpp"
#include "scenes/lobby/palette/palette_editors.hpp"
#include "scenes/lobby/palette/palette_slots.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/my_sets.hpp"
#include "state/palette_edits.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/ui_text_field.hpp"

using namespace PaletteEdits;
using Contents::Text::Database::GetString_UI;

namespace {
constexpr float LineHeight = 50, CardHeight = 118;

// A palette with its title, as three rows of a list. The names of its controls end with that of its side.
class FavoriteEquipmentPalette {
 public:
  struct Pages : Component {
    Child<TextMesh> text{this, "Palette"};
    Child<UIButton> left{this, "Left"}, right{this, "Right"};
    Child<TextMesh> previous{left, "Text"}, next{right, "Text"};
  };
  Child<Pages> pages;
  Child<CellRow> equipment, chips;
  Child<EquipSlot> weapon;
  Children<EquipSlot> units;
  Children<ChipSlotCard> chipSlots;

  FavoriteEquipmentPalette(ScrollArea& list, const std::string& buttons, const std::string& side)
      : pages(list.table, "Pages" + side),
        equipment(list.table, "Equipment" + side),
        chips(list.table, "Chips" + side),
        weapon(equipment, "Weapon"),
        units(equipment, "Unit", UnitSlots),
        chipSlots(chips, "Chip", ChipSlots) {
    list.table->Add({pages->object, {0, LineHeight}});
    for (auto& row : {equipment, chips}) {
      list.table->Add({row->object, {0, CardHeight}});
      for (int column = 0; auto& slot : row->object->Children()) slot->localPosition.x = static_cast<float>(column++);
    }
    pages->left->object->name = "UI" + buttons + "LeftButton";
    pages->right->object->name = "UI" + buttons + "RightButton";
    pages->previous->text = "<";
    pages->next->text = ">";
    weapon->SetName("FavoriteWeapon" + side);
    for (std::size_t i = 0; i < units.size(); ++i) units[i]->SetName("EquipPaletteIcon" + side + std::to_string(i));
    for (std::size_t i = 0; i < chipSlots.size(); ++i) chipSlots[i]->SetName("Palette" + side + std::to_string(i));
  }

  // Answers whether all of it can be used.
  bool Show(const std::string& title, const Palette& palette) {
    pages->text->text = title;
    Palette usable = palette;
    DropUnfit(usable);
    bool isAll = true;
    const auto mark = [&](auto& slot, int64_t wanted, int64_t there) {
      isAll &= wanted == there;
      slot.emptyText->text = wanted == there ? "-" : "?";
    };
    weapon->Show(usable.Weapon.ItemNO);
    mark(*weapon, palette.Weapon.ItemNO, usable.Weapon.ItemNO);
    for (std::size_t i = 0; i < units.size(); ++i) {
      units[i]->Show(usable.Unit[i].ItemNO);
      mark(*units[i], palette.Unit[i].ItemNO, usable.Unit[i].ItemNO);
    }
    for (std::size_t i = 0; i < chipSlots.size(); ++i) {
      chipSlots[i]->Show(usable, static_cast<int>(i));
      mark(*chipSlots[i], palette.Chip[i].ItemNO, usable.Chip[i].ItemNO);
    }
    const auto hasAll = [&](auto& child) {
      return child.ItemNO == 0 || ChildAt(usable, static_cast<ChipSlot>(child.ParentSlotNo), child.ChildSlotNo) != 0;
    };
    return isAll && std::ranges::all_of(palette.ChildrenChip, hasAll);
  }
};

// The palette in use beside one of the player's favourites.
class FavoriteEquipmentWindow : public CMotion::Possession {
 public:
  ScrollArea list{this, "List"};
  FavoriteEquipmentPalette inUse{list, "Palette", ""}, set{list, "Set", "Set"};
  Child<UITextField> mySetEditField{this, "MySetName"};
  Child<UICommonButton> save{this, "UI_SaveButton"}, call{this, "UI_CallButton"}, remove{this, "UIDeleteButton"};

  void OnBuilt() override {
    Possession::OnBuilt();
    list.viewport->ScrollRange = {900, 2 * (LineHeight + 2 * CardHeight)};
  }
  bool Show() {
    const int slot = MySets::Selected();
    inUse.Show(PaletteName(), InUse());
    mySetEditField->SetText(MySets::NameOf(slot));
    return set.Show(Format("{0} <color=\"#688ca7\">/</color> {1}", slot + 1, MySets::Count), MySets::At(slot));
  }
  static std::string PaletteName() {
    return Format(GetString_UI("equip_favorite_pallet"), Global::player->Equipment->PaletteIndex + 1);
  }
};

void CallSet(const Palette& set) {
  Palette& palette = InUse();
  palette.Weapon = set.Weapon;
  palette.Unit = set.Unit;
  palette.Chip = set.Chip;
  for (int parent = 0; parent < ChipSlots; ++parent)
    for (int child = 0; child < ChildSlots; ++child) {
      const auto slot = static_cast<ChipSlot>(parent);
      PutChild(palette, slot, child, ChildAt(set, slot, child));
    }
  DropUnfit(palette);
}

// "to" is lost.
TaskOf<bool> CoMayReplace(std::string to, std::string from) {
  auto question = TextDialog("equip_dialog_t_14", "equip_dialog_b_14", DialogManager::ButtonID::YesNo);
  question->Message = Format(question->Message, to, from);
  co_return co_await Ask(question) == "UIDialogYesButton";
}
TaskOf<bool> CoMayDelete(std::string name) {
  auto question = TextDialog("equip_dialog_t_15", "equip_dialog_b_15", DialogManager::ButtonID::YesNo);
  question->Message = Format(question->Message, name);
  co_return co_await Ask(question) == "UIDialogYesButton";
}

// The item that the player wants to look at.
Task CoLookAt(std::string message) {
  for (const std::string side : {"", "Set"}) {
    const Palette palette = side.empty() ? InUse() : MySets::At(MySets::Selected());
    const auto show = [](const auto& slots, int number) {
      return number >= 0 && number < std::ssize(slots) ? slots[static_cast<std::size_t>(number)].ItemNO : 0;
    };
    const auto unit = TouchOf(message, "EquipPaletteIcon" + side), chip = TouchOf(message, "Palette" + side);
    const int64_t itemNO = UILongPressButton::IsLongTap(message, "FavoriteWeapon" + side) ? palette.Weapon.ItemNO
                           : unit && unit->isLong ? show(palette.Unit, unit->number)
                           : chip && chip->isLong ? show(palette.Chip, chip->number)
                                                  : 0;
    const auto item = itemNO > 0 ? Global::item->Item(itemNO) : nullptr;
    if (!item) continue;
    Global::mainAudio->System_InterfaceDecision();
    if (auto own = std::dynamic_pointer_cast<Parameter::Item::Chip::BaseData>(item))
      co_return co_await CoShowChip(own, {.slot = static_cast<ChipSlot>(chip->number), .set = palette});
    co_return co_await CoShowItem(item);
  }
}
}  // namespace

Task CoEditSets(LobbyPaletteEquipmentScene& screen, int) {
  const Child<FavoriteEquipmentWindow> window{screen.world2D, "FavoriteEquipmentWindow", Hidden};
  auto& worn = *Global::player->Equipment;
  const int palettes = static_cast<int>(worn.Palette.size());
  for (;;) {
    screen.SetGuideMessage(window->Show() ? "equip_favorite_guide_01" : "equip_favorite_guide_02");
    co_await screen.CoOpenWindow(window);
    const Press press = co_await screen.presses.CoNext();
    const int slot = MySets::Selected();
    const std::string& typed = window->mySetEditField->textField;
    MySets::Rename(slot, typed.empty() ? MySets::DefaultNameOf(slot) : typed);
    const std::string name = MySets::NameOf(slot);
    if (press.IsLeave()) break;

    const auto sent = [&](auto& button) {
      const bool isSent = button->Sent(press);
      if (isSent) Global::mainAudio->System_InterfaceDecision();
      return isSent;
    };
    if (sent(screen.returnButton)) break;
    if (sent(window->inUse.pages->left)) {
      worn.PaletteIndex = (worn.PaletteIndex + palettes - 1) % palettes;
    } else if (sent(window->inUse.pages->right)) {
      worn.PaletteIndex = (worn.PaletteIndex + 1) % palettes;
    } else if (sent(window->set.pages->left)) {
      MySets::Select((slot + MySets::Count - 1) % MySets::Count);
    } else if (sent(window->set.pages->right)) {
      MySets::Select((slot + 1) % MySets::Count);
    } else if (sent(window->save)) {
      if (co_await CoMayReplace(name, window->PaletteName())) MySets::Put(slot, InUse());
    } else if (sent(window->call)) {
      if (co_await CoMayReplace(window->PaletteName(), name)) CallSet(MySets::At(slot));
    } else if (sent(window->remove)) {
      if (co_await CoMayDelete(name)) MySets::Put(slot, {});
    } else {
      co_await CoLookAt(press.message);
    }
  }
  co_await MySets::CoSave();
}
