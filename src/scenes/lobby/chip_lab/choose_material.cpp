// The list from which the player takes the chips to be used up.
#include "definitions/global.hpp"
#include "definitions/tutorial.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/chip_lab/grind_windows.hpp"
#include "scenes/lobby/chip_lab/grinding.hpp"
#include "scenes/lobby/chip_lab/lobby_chip_lab_scene.hpp"
#include "scenes/lobby/choose_chip.hpp"
#include "scenes/lobby/purchase/premium_end.hpp"
#include "state/global_item.hpp"

using Definition::Item::SortFilterScene;

namespace {
using ChipMaterial::Chip;
using ChipMaterial::Chips;

// Pieces of one stack are the same Ref listed several times, so counting equal Refs gives the
// number of pieces taken of it.
int CountOf(const Chips& chips, const Ref<Chip>& chip) { return static_cast<int>(std::ranges::count(chips, chip)); }

// Takes the chip into the place, or out of it. False: all that there is of it lies in other places.
bool Put(Chips& chips, std::size_t place, const Ref<Chip>& chip) {
  // Touching the chip that already lies in this place takes it out. The chips behind it move up by
  // one, so the list has no gaps.
  const bool isThere = place < chips.size() && chips[place] == chip;
  if (isThere) {
    chips.erase(chips.begin() + static_cast<std::ptrdiff_t>(place));
    return true;
  }
  // The place holds something else here, so the count is of the other places. A Num of 0 counts as
  // one piece. With a stack of 3 in places 0, 1 and 2, a touch for place 3 finds 3 >= 3 and is
  // refused.
  if (CountOf(chips, chip) >= std::max(chip->Dynamic.Num, 1)) return false;
  // A place past the end appends. With two chips chosen, a chip for place 4 lands at index 2.
  if (place < chips.size())
    chips[place] = chip;
  else
    chips.push_back(chip);
  return true;
}

// The values in which the two lists differ. CoChooseMaterial builds its window anew from one of
// them at each switch.
struct MaterialList {
  const char* name;
  ChipGrid::SwitchType type;
  SortFilterScene sorting;
};
constexpr MaterialList Regular{"GrindChipRegularWindow", ChipGrid::SwitchType::Regular,
                               SortFilterScene::CGMaterialChip};
constexpr MaterialList Stacks{"GrindChipMaterialWindow", ChipGrid::SwitchType::Material, SortFilterScene::MaterialChip};

// In the tutorial just the chips with the lesson's Index are left, otherwise trade material is
// taken out. The vector is a copy, so erasing from it leaves the one it came from as it is.
Chips ChipsOf(const MaterialList& list, const LobbyChipLabScene& lab) {
  using enum Definition::TutorialGrindChipNo;
  const bool isRegular = list.type == ChipGrid::SwitchType::Regular;
  Chips chips = isRegular ? Global::item->GetRegularChip() : Global::item->GetMaterialChip();
  const int first = static_cast<int>(isRegular ? RegularChip : MaterialChip);
  std::erase_if(chips, [&](auto& chip) {
    return lab.isTutorial ? chip->Index != first : chip->Type == Definition::Item::TypeID::TradeMaterial;
  });
  return chips;
}
}  // namespace

// Works on a copy and writes it to chips when the choice is decided, so going back keeps the
// earlier choice. True comes both after a decision and after the return button. False comes when
// the player leaves the laboratory.
TaskOf<bool> CoChooseMaterial(LobbyChipLabScene& lab, Chips& chips, int place) {
  Chips chosen = chips;
  lab.SetGuideMessage("labo_guide_02");
  for (;;) {
    const MaterialList& kind = lab.usesRegularChips ? Regular : Stacks;
    const Child<GrindMaterialWindow> list{lab.world2D, kind.name, Hidden};
    list->ground = lab.chip;
    list->Setup(kind.type, kind.sorting, place, ChipsOf(kind, lab));
    // The buttons of the list report through these flags, which are looked at once CoChoose has
    // come back.
    bool isSwitched = false, isEmptied = false;
    list->onSwitch = [&](ChipGrid::SwitchType) { isSwitched = true; };
    list->onRelease = list->onReleaseAll = [&] { isEmptied = true; };
    co_await lab.CoOpenList(*list);
    if (!lab.usesRegularChips && !lab.isTutorial) co_await CoTellPremiumEnd();
    lab.Lead("ChipPaletteIcon1", {"tu_0003_s03_b", "tu_0003_s04_b", "tu_0003_s05_b"});

    // One turn for each touch. The turn starts by showing the choice anew, as the touch before may
    // have changed it. A switch ends the loop, and chosen outlives the window, so chips from both
    // lists can be mixed.
    while (!isSwitched) {
      list->SetChosen(chosen);
      // Also offered when nothing is chosen now but something was before, so that an emptied
      // choice can be confirmed.
      if (place == GrindMaterialWindow::AllPlaces) lab.decide->Offer(!chosen.empty() || !chips.empty());
      lab.useCorran->Show(ChipMaterial::GrindCost(*lab.chip, chosen.size()));
      Chips taken = chosen;
      taken.insert(taken.end(), chips.begin(), chips.end());  // they are again when the player goes back
      const auto choice = co_await lab.CoChoose(*list, std::move(taken));
      if (choice.press.IsLeave()) co_return false;
      if (lab.returnButton->Sent(choice.press)) co_return true;
      bool isDecided = lab.decide->Sent(choice.press);
      // The exchange resets the flag, or the next touch would count as a release too.
      if (std::exchange(isEmptied, false)) {
        if (place == GrindMaterialWindow::AllPlaces) {  // at once, whatever the player does then
          chosen.clear();
          chips.clear();
        } else if (static_cast<std::size_t>(place) < chosen.size())
          chosen.erase(chosen.begin() + place);
        // Emptying a single place is a decision by itself and closes the list. After emptying all
        // places the list stays open for a new choice.
        isDecided = place != GrindMaterialWindow::AllPlaces;
      } else if (choice.chip && place != GrindMaterialWindow::AllPlaces) {
        // For a single place one touch decides. If Put refuses, the error sounds and the list
        // stays open.
        isDecided = Put(chosen, static_cast<std::size_t>(place), choice.chip);
        if (!isDecided) Global::mainAudio->System_InterfaceError();
      } else if (choice.chip && choice.chip->IsMaterialChip()) {
        // Erasing nothing means that the chip was not chosen yet, so it is added. Otherwise the
        // test itself has already taken it out.
        co_await CoChooseCount(chosen, choice.chip, ChipMaterial::Most);
      } else if (choice.chip && std::erase(chosen, choice.chip) == 0) {
        chosen.push_back(choice.chip);
      }
      if (!isDecided) continue;
      chips = chosen;
      co_return true;
    }
    // Kept in the lab, so the next opening starts with the kind used last.
    lab.usesRegularChips = !lab.usesRegularChips;
  }
}
