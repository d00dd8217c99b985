/*
 * Lists the dictionary's categories and the presents for discovering chips. Each window keeps its
 * own copy of the data, fills rows from it by index and turns a touched row back into its entry by
 * the same index. The presents stand in two lists behind two buttons, and isYet_ remembers which
 * is open, also across a new Setup.
 */
#include "scenes/lobby/dictionary/dict_lists.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "state/item_names.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using Definition::Item::TypeID;

void ChipDictionaryCategoryWindow::Show(std::vector<Category> categories) {
  categories_ = std::move(categories);
  rows.ShowInPlace(categories_.size(), [this](ChipDictionaryCategoryListItem& row, int i) {
    const Category& category = categories_[static_cast<std::size_t>(i)];
    row.categoryName->text = (category.newNum > 0 ? "● " : "") + category.name;
    row.categoryExplain->text = LobbyUtility::GetMultiLineName(category.explain, 18);
  });
}

// Points into categories_, so the answer must not be kept beyond the next Show. None if no row was
// touched.
const ChipDictionaryCategoryWindow::Category* ChipDictionaryCategoryWindow::Touched(std::string_view message) const {
  const int entry = rows.Touched(message, row.name);
  return entry < 0 ? nullptr : &categories_[static_cast<std::size_t>(entry)];
}

void DictPresentWindow::Setup(std::vector<Present> still, std::vector<Present> yet, int discovered) {
  still_ = std::move(still);
  yet_ = std::move(yet);
  windowTitle->text = Format(GetString_UI("dict_current_chip_num"), discovered);
  btnStill->Write("To come");
  btnYet->Write("Received");
  // Opens the list that was open before, so new data does not throw the player back to the other
  // one.
  Show(isYet_);
}

// The choice is stored before the rows are drawn from Current(), from which Touched later reads as
// well.
void DictPresentWindow::Show(bool isYet) {
  isYet_ = isYet;
  btnStill->ShowChosen(!isYet);
  btnYet->ShowChosen(isYet);
  rows.Show(Current().size(),
            [this](DictPresentListItem& row, int i) { Fill(row, Current()[static_cast<std::size_t>(i)]); });
}

void DictPresentWindow::Fill(DictPresentListItem& row, const Present& present) const {
  using enum Present::PresentType;
  row.RequestNumText->text = Format(GetString_UI("dict_collect_num"), present.requestNum);
  row.achievement->text = present.isGet ? "✓" : "";
  const bool isChip = present.presentType == Chip;
  // A chip present without an entry has no button, and its row ends below with just the number
  // needed and the mark.
  row.button->object->SetActive(!isChip || present.chip);
  // Emptied before the early return, so that a row used before does not keep another present's
  // name and number.
  row.PresentNameText->text = row.PresentNumText->text = "";
  if (isChip && !present.chip) return;
  Parameter::Item::CommonData money;
  money.Kind = present.presentType == Corran ? KindID::Corran : KindID::Charges;
  if (present.presentType == PlumkinMedal) money.Type = TypeID::VeltraneBillingPlumkinCoin;
  // The chip's picture comes from KnownPartOf and ShadeOf, so an undiscovered one stays secret or
  // dark here too.
  row.icon->Show(isChip ? *KnownPartOf(*present.chip) : money);
  row.icon->picture->icon->ChangeColor(isChip ? ShadeOf(*present.chip) : Color());
  row.PresentNameText->text = isChip
                                  ? present.chip->baseData->Name
                                  : GetString_UI(present.presentType == Corran ? "dict_corran" : "dict_plumkin_medal");
  // Corran is written as the plain number followed by its word, 500 for example; the others put
  // the number into a counting text.
  row.PresentNumText->text =
      present.presentType == Corran
          ? ToText(present.presentNum) + GetString_UI("dict_corran")
          : Format(GetString_UI(isChip ? "dict_present_num_ko" : "dict_present_num_mai"), present.presentNum);
}

// Answers whether the press was for one of the two buttons, also when that list was already open
// and just the error sound is played.
bool DictPresentWindow::MessageControl(std::string_view message) {
  const bool isYet = btnYet->Sent(message);
  if (!isYet && !btnStill->Sent(message)) return false;
  if (isYet == isYet_) {
    Global::mainAudio->System_InterfaceError();
  } else {
    Show(isYet);
  }
  return true;
}

DictEntry DictPresentWindow::Touched(std::string_view message) const {
  const int entry = rows.Touched(message, "Icon");
  if (entry < 0) return nullptr;
  const Present& present = Current()[static_cast<std::size_t>(entry)];
  // A present without a chip, such as money, answers none. Otherwise the caller gets a copy of the
  // entry, which as a Ref is not the same as the one in the list.
  return present.chip ? New<Parameter::ChipDictionary::ChipDataForDictionary>(*present.chip) : nullptr;
}
