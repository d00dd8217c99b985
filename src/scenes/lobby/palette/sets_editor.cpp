// The player's favourite palettes.
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "scenes/lobby/palette/lobby_palette_equipment_scene.hpp"
#include "scenes/lobby/palette/palette_editors.hpp"
#include "scenes/lobby/palette/palette_slots.hpp"
#include "state/give_away.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/my_sets.hpp"
#include "state/palette_edits.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/ui_text_field.hpp"

using namespace PaletteEdits;
using Contents::Text::Database::GetString_UI;

namespace {
// What a palette can take of a set. As from the lists, nothing goes there that lies beyond the pack's room, unless it
// is worn already: the server would refuse the whole palette.
void KeepUsable(Palette& set) {
  // An empty slot has no item to look up, and a number for which the lookup gives null stays as it
  // is. Put(slot, 0) empties the slot in place, so this has to work on a palette that may be
  // changed.
  const auto drop = [](Parameter::Item::Equipment& slot) {
    const auto item = slot.ItemNO > 0 ? Global::item->Item(slot.ItemNO) : nullptr;
    if (item && item->IsPackOverFlow && !GiveAway::IsInUse(slot.ItemNO)) Put(slot, 0);
  };
  drop(set.Weapon);
  for (auto* slots : {&set.Unit, &set.Chip}) std::ranges::for_each(*slots, drop);
  std::ranges::for_each(set.ChildrenChip, drop);
  // Comes last, so that it judges the set as the drops above have left it.
  DropUnfit(set);
}

// The palette in use beside one of the player's favourites.
class FavoriteEquipmentWindow : public CMotion::Possession {
 public:
  static constexpr auto Kind = PaletteRows::Kind::Favorite;
  ScrollArea left{this, "InUse"}, right{this, "Set"};
  PaletteRows inUse{left, 200, {"FavoriteWeapon", "", "UIPaletteLeftButton", "UIPaletteRightButton"}, Kind};
  PaletteRows set{right, 200, {"FavoriteWeapon", "Set", "UISetLeftButton", "UISetRightButton"}, Kind};
  Child<UITextField> mySetEditField{this, "MySetName"};
  Child<UICommonButton> save{this, "UI_SaveButton"}, call{this, "UI_CallButton"},
      remove{this, "UIDeleteButton", Irrevocable};

  void OnBuilt() override {
    Possession::OnBuilt();
    left.viewport->ScrollRange = right.viewport->ScrollRange = {600, 450};  // all of it can be seen
  }
  // The left side shows the palette in use and the right side the selected set. The answer is that
  // of set.Show, which gets the trimmed set together with the stored one.
  bool Show() {  // answers whether all of the set can be used
    const int slot = MySets::Selected();
    inUse.pages->text->text = PaletteName();
    inUse.Show(InUse());
    // Slots count from 0 but are shown from 1: slot 0 reads as 1.
    set.pages->text->text = Format("{0} <color=\"#688ca7\">/</color> {1}", slot + 1, MySets::Count);
    mySetEditField->SetText(MySets::NameOf(slot));
    // A copy, since KeepUsable empties slots in what it is given. The stored favourite has to stay
    // whole: an item that can't be used now may be usable later.
    Palette usable = MySets::At(slot);
    KeepUsable(usable);
    return set.Show(usable, MySets::At(slot));
  }
  static std::string PaletteName() {
    return Format(GetString_UI("equip_favorite_pallet"), Global::player->Equipment->PaletteIndex + 1);
  }
};

// Takes the set by value for the same reason: the trimming must not reach the stored one. The
// palette in use is a reference, so the assignments below change the player's equipment directly.
void CallSet(Palette set) {
  KeepUsable(set);
  Palette& palette = InUse();
  palette.Weapon = set.Weapon;
  palette.Unit = set.Unit;
  palette.Chip = set.Chip;
  // The child chips are copied one by one by their parent slot and child number, after the parents
  // are in place.
  for (int parent = 0; parent < ChipSlots; ++parent)
    for (int child = 0; child < ChildSlots; ++child) {
      const auto slot = static_cast<ChipSlot>(parent);
      PutChild(palette, slot, child, ChildAt(set, slot, child));
    }
  palette.CostDownAbility = set.CostDownAbility;
}

// "to" is lost.
TaskOf<bool> CoMayReplace(std::string to, std::string from) {
  // The text of the dialog is itself a pattern: {0} becomes what is lost and {1} what takes its
  // place. Any answer but the Yes button counts as a refusal.
  auto question = TextDialog("equip_dialog_t_14", "equip_dialog_b_14", DialogManager::ButtonID::YesNo);
  question->Message = Format(question->Message, to, from);
  co_return co_await Ask(question) == "UIDialogYesButton";
}
TaskOf<bool> CoMayDelete(std::string name) {
  auto question = TextDialog("equip_dialog_t_15", "equip_dialog_b_15", DialogManager::ButtonID::YesNo);
  question->Message = Format(question->Message, name);
  co_return co_await Ask(question) == "UIDialogYesButton";
}
}  // namespace

// One pass of the loop draws both sides from the current state, waits for one press and acts on
// it. The branches therefore change just the state and leave the drawing to the next pass.
Task CoEditSets(LobbyPaletteEquipmentScene& screen, int) {
  const Child<FavoriteEquipmentWindow> window{screen.world2D, "FavoriteEquipmentWindow", Hidden};
  window->inUse.limits = window->set.limits = screen.Limits();
  auto& worn = *Global::player->Equipment;
  const int palettes = static_cast<int>(worn.Palette.size());
  for (;;) {
    screen.SetGuideMessage(window->Show() ? "equip_favorite_guide_01" : "equip_favorite_guide_02");
    co_await screen.CoOpenWindow(window);
    const Press press = co_await screen.presses.CoNext();
    const int slot = MySets::Selected();
    const std::string& typed = window->mySetEditField->textField;
    // Stored before the press is acted on, whatever it was: the next Show overwrites the field,
    // and an arrow would select another slot. It also precedes both ways out, so that the last
    // name typed is saved too. An empty field brings back the default name.
    MySets::Rename(slot, typed.empty() ? MySets::DefaultNameOf(slot) : typed);
    // Read after the renaming, so that the questions below show the new name.
    const std::string name = MySets::NameOf(slot);
    if (press.IsLeave()) break;

    const auto sent = [&](auto& button) {
      const bool isSent = button->Sent(press);
      return isSent;
    };
    if (sent(screen.returnButton)) break;
    if (sent(window->inUse.pages->left)) {
      // Adding the count before taking one off keeps the number from going negative: with 6
      // palettes, index 0 gives (0 + 6 - 1) % 6 = 5. The remainder needs at least one palette.
      worn.PaletteIndex = (worn.PaletteIndex + palettes - 1) % palettes;
    } else if (sent(window->inUse.pages->right)) {
      worn.PaletteIndex = (worn.PaletteIndex + 1) % palettes;
    } else if (sent(window->set.pages->left)) {
      MySets::Select((slot + MySets::Count - 1) % MySets::Count);
    } else if (sent(window->set.pages->right)) {
      MySets::Select((slot + 1) % MySets::Count);
    } else if (sent(window->save)) {
      // Saving overwrites the set, so its name goes first, as the one that is lost. Calling goes
      // the other way and swaps the two names.
      if (co_await CoMayReplace(name, window->PaletteName())) MySets::Put(slot, InUse());
    } else if (sent(window->call)) {
      if (co_await CoMayReplace(window->PaletteName(), name)) CallSet(MySets::At(slot));
    } else if (sent(window->remove)) {
      // An empty palette takes the place of the set, and the slot stays selected.
      if (co_await CoMayDelete(name)) MySets::Put(slot, {});
    } else {
      // Whatever is none of the buttons above is offered to both sides in turn.
      for (auto* side : {&window->inUse, &window->set})
        co_await CoLookAt(*side, press.message, screen.IsFromQuestCounter());
    }
  }
  // The one place that saves. Both ways out of the loop lead here, so changes of several passes go
  // together.
  co_await MySets::CoSave();
}
