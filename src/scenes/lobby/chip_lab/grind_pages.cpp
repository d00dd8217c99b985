// The laboratory's pages for grinding a chip.
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/tutorial.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/chip_lab/grind_windows.hpp"
#include "scenes/lobby/chip_lab/grinding.hpp"
#include "scenes/lobby/chip_lab/lobby_chip_lab_scene.hpp"
#include "state/global_item.hpp"
#include "state/global_tutorial.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/lab_dialogs.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::SortFilterScene;

// The chosen chip is handed on through lab.chip, which CoGrind reads. The return button and
// leaving both end with LabPage::Leave, as this list is the first page of grinding.
TaskOf<LabPage> CoListToGrind(LobbyChipLabScene& lab) {
  const Child<GrindChipWindow> list{lab.world2D, "GrindChipWindow", Hidden};
  lab.SetGuideMessage("labo_guide_01");
  lab.useCorran->Show(0);
  // The cast gives null if the tutorial's item is missing or no chip. The full list is shown then.
  const auto first = std::dynamic_pointer_cast<ChipMaterial::Chip>(GlobalTutorial::GetTutorialChip());
  list->SetupParameters(lab.isTutorial && first ? ChipMaterial::Chips{first} : Global::item->GetRegularChip());
  list->numText->text = PossessionText(Global::item->GetRegularChipCount(), Global::item->ChipMax());
  co_await lab.CoOpenList(*list);
  lab.Lead("ChipPaletteIcon0", {"tu_0003_s00_b", "tu_0003_s01_b"});
  // A touch that neither chooses nor leaves, such as one for the details that CoChoose shows,
  // starts another turn.
  for (;;) {
    const auto choice = co_await lab.CoChoose(*list);
    if (choice.chip) {
      lab.chip = choice.chip;
      co_return LabPage::Grind;
    }
    if (choice.press.IsLeave() || lab.returnButton->Sent(choice.press)) co_return LabPage::Leave;
  }
}

namespace {
// One dialog for two uses. As a question it has Yes and No. Otherwise it has just a Close button,
// so the answer is false and CoGrind ignores it.
TaskOf<bool> CoAskForHighestLevel(const ChipMaterial::Chips& chips, bool isQuestion) {
  auto dialog = New<DialogManager::LvMaxCostMaterialDialog>();
  dialog->Title = GetString_UI("labo_dialog_t_32");
  dialog->Message = GetString_UI(isQuestion ? "labo_dialog_b_32_1_1" : "labo_dialog_b_32_1_2");
  dialog->ButtonID = isQuestion ? DialogManager::ButtonID::YesNo : DialogManager::ButtonID::Close;
  dialog->materialChipList = chips;
  co_return co_await Ask(dialog) == "UIDialogYesButton";
}

// Whether the chip is to be ground now; says why it can't be.
TaskOf<bool> CoMayGrind(const LobbyChipLabScene& lab, const GrindMaterial& material) {
  // The order matters: an empty choice is reported before the price is looked at, and the player
  // is asked last, when nothing else stands in the way.
  if (material.chips.empty()) {
    co_await Tell("labo_dialog_t_25", "labo_dialog_b_25");
    co_return false;
  }
  // Refers to the cost that CoGrind showed at the start of its turn, which fits material as long
  // as Show runs after each change.
  if (!lab.useCorran->IsPayable()) {
    co_await Tell("labo_dialog_t_02", "labo_dialog_b_02");
    co_return false;
  }
  // The dialog with the whole list of material takes the place of the question about valuable
  // chips.
  if (material.isForHighestLevel) co_return co_await CoAskForHighestLevel(material.chips, true);
  co_return co_await ChipMaterial::CoMayUse(material.chips);
}

// Replaces whatever was chosen before, even when nothing suitable is found.
Task CoSuggest(const Ref<ChipMaterial::Chip>& chip, GrindMaterial& material, bool isForHighestLevel) {
  material.chips = isForHighestLevel ? ChipMaterial::ForHighestLevel(chip) : ChipMaterial::ForAbility(chip);
  // Stays false for an empty list. Otherwise the window would lock its places for a recommendation
  // that takes nothing.
  material.isForHighestLevel = isForHighestLevel && !material.chips.empty();
  // A chip that has reached its highest level or ability needs no material, so an empty list is no
  // news then and no message is shown.
  const bool isGrown = isForHighestLevel ? chip->Dynamic.Level >= chip->Spec.MaxLevel
                                         : chip->Dynamic.AbilityLevel >= chip->Dynamic.AbilityMaxLevel;
  if (!material.chips.empty() || isGrown) co_return;
  const std::string number = isForHighestLevel ? "33" : "34";
  co_await Tell("labo_dialog_t_" + number, "labo_dialog_b_" + number);
}
}  // namespace

// Each turn draws the page from lab.chip and material, waits for one press and acts on it.
// Branches therefore change just the data and leave the drawing to the next turn. Material lives
// as long as the page, so going to another page drops the choice.
TaskOf<LabPage> CoGrind(LobbyChipLabScene& lab) {
  const Child<GrindChipInfoWindow> window{lab.world2D, "GrindChipInfoWindow", Hidden};
  GrindMaterial material;
  const auto lesson = lab.isTutorial ? GlobalTutorial::GetTutorialMaterialChip() : nullptr;
  // Decides which of the two lists CoChooseMaterial opens first, so that the lesson's chip is in
  // it.
  if (lesson) lab.usesRegularChips = lesson->Index == static_cast<int>(Definition::TutorialGrindChipNo::RegularChip);
  lab.Lead("MaterialPalette0", {"tu_0003_s02_b"});
  for (;;) {
    // Read anew in each turn, because grinding puts a new object into lab.chip.
    const Ref<ChipMaterial::Chip> chip = lab.chip;
    const LabPage next = lab.NextFor(*chip);
    lab.SetGuideMessage("labo_guide_03");
    lab.useCorran->Show(ChipMaterial::GrindCost(*chip, material.chips.size()));
    lab.decide->Offer();
    window->Show(chip, material.chips, material.isForHighestLevel);
    // LabPage::Leave from NextFor means that there is no further page for this chip.
    window->next->object->SetActive(next != LabPage::Leave);
    window->nextText->text = LobbyChipLabScene::NameOf(next);
    co_await lab.CoOpenWindow(window);

    const Press press = co_await lab.presses.CoNext();
    if (press.IsLeave()) co_return LabPage::Leave;
    const auto slot = TouchOf(press, "MaterialPalette");
    const auto place = static_cast<std::size_t>(slot ? slot->number : 0);
    // A recommendation counts as a whole, so its places can't be changed singly. A long touch on
    // an empty place is dropped as well, since material.chips[place] is read below: with two
    // chips, place 2 has nothing to show. A short touch there goes on to the lists.
    if (slot && (material.isForHighestLevel || (slot->isLong && place >= material.chips.size()))) continue;
    // Just the sound. The material is reset further down.
    if (window->cancel->Sent(press)) Global::mainAudio->System_InterfaceCancel();
    if (lab.returnButton->Sent(press) || window->chip->button->Sent(press)) co_return LabPage::GrindList;
    if (window->next->Sent(press)) co_return next;

    if (UILongPressButton::IsLongTap(press, window->chip->object->name)) {
      co_await CoShowChip(chip, {.hasDropSource = true});
    } else if (slot && slot->isLong) {
      co_await CoShowChip(material.chips[place], {.hasDropSource = true, .isImpossibleLock = true});
    } else if (window->choose->Sent(press) || slot) {
      // The lists share this button, and CoChooseMaterial offers it just when all places are
      // chosen at once. The next turn of this loop brings it back.
      lab.decide->object->SetActive(false);
      const int wanted = slot ? slot->number : GrindMaterialWindow::AllPlaces;
      if (!co_await CoChooseMaterial(lab, material.chips, wanted)) co_return LabPage::Leave;
      lab.Lead("UIDecisionButton", {"tu_0003_s06_b"});
    } else if (window->ability->Sent(press)) {
      co_await CoSuggest(chip, material, false);
    } else if (window->recommended->Sent(press)) {
      co_await CoSuggest(chip, material, true);
    } else if (window->cancel->Sent(press)) {
      material = {};
    } else if (window->materials->Sent(press)) {
      co_await CoAskForHighestLevel(material.chips, false);
    } else if (lab.decide->Sent(press) && co_await CoMayGrind(lab, material)) {
      // The exchange hands the material over and leaves an empty choice here, since the pieces are
      // used up. If the answer is Grind, the loop goes on with the ground chip in the same window.
      const LabPage page = co_await CoGrindChip(lab, std::exchange(material, {}));
      if (page != LabPage::Grind) co_return page;
    }
  }
}
