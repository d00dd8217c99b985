/*
 * Shows dictionary chips as far as the player may know them, in a grid, singly or with details.
 * KnownPartOf makes a fresh chip for each entry with the secrets taken out, and entries_ leads
 * from that chip's address back to the entry. Drawing, touches and the steps to a neighbour all go
 * through that map, so it has to match the chips that the grid was given. CoShowDictChip walks
 * along the grid's present order and answers with the entry about which more is wanted.
 */
#include "scenes/lobby/dictionary/dict_chip_window.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "framework/scene/interlude.hpp"
#include "resources/main_audio.hpp"
#include "ui/details/chip_details.hpp"

using Chip = Parameter::Item::Chip::BaseData;
using Contents::Text::Database::GetString_UI;
using Definition::ChipDictionaryState;
using Definition::Item::NewChipSortType;
using Parameter::ChipDictionary::ChipDataForDictionary;

// Darkens a picture that is released but not yet discovered. One that is not released keeps the
// normal colour, as KnownPartOf has put the secret icon in its place.
Color ShadeOf(const ChipDataForDictionary& entry) {
  const bool isDark = entry.isReleaseImage() && entry.chipState == ChipDictionaryState::NonDiscover;
  return isDark ? Color{0.25f, 0.25f, 0.25f} : Color();
}

namespace {
int64_t Cost(const Ref<ChipPaletteParameter>& entry) { return entry->chip->Spec.Cost; }

// No palette makes these chips cheaper.
class DictSortWindow : public NewChipSortWindow {
  // Replaces just the order by cost, using the chip's own Spec.Cost; chips of equal cost then
  // follow the rising order of the None type.
  ChipKeys Order() const override {
    if (sortInfo.sortType != NewChipSortType::Cost) return NewChipSortWindow::Order();
    return ChipKeys{sortInfo.isAcendingOrder ? Rising(Cost) : Falling(Cost)} +
           OrderOf({.sortType = NewChipSortType::None, .isAcendingOrder = true});
  }
};

struct DictChipDetailWindow : CMotion::Possession {
  Child<ChipDetails> details{this, "Details"};
  Child<UICommonButton> previous{this, "UIPrevButton"}, next{this, "UINextButton"};
};
}  // namespace

// Works on a copy, so the dictionary's own data keeps its name and icon.
Ref<Chip> KnownPartOf(const ChipDataForDictionary& entry) {
  auto chip = New<Chip>(*entry.baseData);  // keeps its number, by which lists sort
  if (!entry.isReleaseImage()) chip->IconID = ItemPicture::Secret;
  if (!entry.isReleaseName()) chip->Name = "???";
  return chip;
}

void DictChipWindow::OnBuilt() {
  ChipGrid::OnBuilt();
  SetupChipSortFilterInfo<DictSortWindow>(Definition::Item::SortFilterScene::ChipLab);
  detailOff->object->SetActive(false);  // there are no levels to see
}

void DictChipWindow::Setup(const std::string& title, const std::vector<DictEntry>& entries) {
  entries_.clear();
  std::vector<Ref<Chip>> chips;
  // The key is the address of the chip, not of its Ref in the vector, so it stays right when the
  // vector grows.
  for (auto& entry : entries) entries_[&*chips.emplace_back(KnownPartOf(*entry))] = entry;
  // Anything other than NonDiscover counts as found: 3 of 10 entries give 3/10.
  const auto found = std::ranges::count_if(
      entries, [](const DictEntry& entry) { return entry->chipState != ChipDictionaryState::NonDiscover; });
  windowTitle->text = title;
  // PlainText works on the text that the part already has, so the title is set first and then
  // replaced.
  windowTitle->text = windowTitle->PlainText();
  numText->text = GetString_UI("dict_discover_num") + Format(" {0}/{1}", found, entries.size());
  SetupParameters(chips);
  Sort();
}

// The signs are set before the grid's own drawing and the rest after it, so that the colour, the
// new sign and the number here have the last word. The lookup uses at, which throws for a chip
// that did not come from the latest Setup.
void DictChipWindow::Draw(ChipPalette& card, ChipPaletteParameter& entry) {
  const ChipDataForDictionary& data = *entries_.at(&*entry.chip);
  card.signs = {.isWorn = false, .isLocked = false, .isNew = false, .hasStory = false, .hasValue = false};
  ChipGrid::Draw(card, entry);
  card.picture->icon->ChangeColor(ShadeOf(data));
  card.iconNew->object->SetActive(data.chipState == ChipDictionaryState::Miravel);  // nobody has looked at it yet
  if (!card.ShowSortValue(entry)) card.value->Show(data.dictionaryNo, 4);
  // Comes last so that the chip's own cost stands there, whatever ShowSortValue has written.
  if (entry.newSortType == NewChipSortType::Cost) card.value->Show(entry.chip->Spec.Cost, 2);
}

// Goes by shown_, so the neighbour is the one in the list's present order. From the first entry,
// way -1 gives place -1 and so none; an entry that is not in the list has no neighbour either.
DictEntry DictChipWindow::GetChipDataForDetail(const DictEntry& entry, int way) const {
  const auto place = std::ranges::find_if(shown_, [&](auto& shown) { return entries_.at(&*shown->chip) == entry; });
  const auto next = place - shown_.begin() + way;
  return place == shown_.end() || next < 0 || next >= std::ssize(shown_)
             ? nullptr
             : entries_.at(&*shown_[static_cast<std::size_t>(next)]->chip);
}

TaskOf<DictEntry> CoShowDictChip(Handle<DictChipWindow> list, DictEntry entry,
                                 std::function<void(const DictEntry&)> onSeen) {
  Interlude<DictChipDetailWindow> detail;
  DictChipDetailWindow& window = *detail.window;
  const auto show = [&] {
    window.details->ShowEntry(*entry, true);
    // Without a list both buttons are hidden, which is why the step below can use list without a
    // check.
    for (auto* button : {&*window.previous, &*window.next}) button->object->SetActive(list);
    if (onSeen) onSeen(entry);
  };
  bool isMoreWanted = false;
  double pauseEnd = 0;  // after each step to another chip
  // Called from within MessageControl; the loop looks at the flag right after that and ends.
  window.details->onMiravelNote = [&] { isMoreWanted = true; };
  show();
  co_await detail.CoOpen();
  while (const auto press = co_await detail.CoNext()) {
    // 1 for the next, -1 for the previous, 0 for any other press.
    const int way = window.next->Sent(*press) - window.previous->Sent(*press);
    if (way != 0) {
      const DictEntry next = list->GetChipDataForDetail(entry, way);
      if (!next) Global::mainAudio->System_InterfaceError();
      // A press within half a second of the last step is dropped silently, while the end of the
      // list has already made its sound.
      if (!next || Clock::Now() < pauseEnd) continue;
      entry = next;
      pauseEnd = Clock::Now() + 0.5;
      show();
    } else {
      window.details->MessageControl(press->message);
      if (isMoreWanted) break;
    }
  }
  co_await detail.CoEnd();
  // The entry that is open now, which may not be the one it started with.
  co_return isMoreWanted ? entry : nullptr;
}

void DictChip::Show(const DictEntry& entry, bool isLarge) {
  const auto chip = KnownPartOf(*entry);
  picture_->Show(*chip, isLarge && entry->isReleaseImage());
  picture_->icon->ChangeColor(ShadeOf(*entry));
  name_->text = chip->Name;
}

// For 0 the part is hidden and keeps its old name and picture. A chip without a row in the text
// database gets an empty name.
void DictChip::ShowMaterial(int chipID) {
  object->SetActive(chipID != 0);
  if (chipID == 0) return;
  const auto row =
      Contents::Text::Database::GetInformation_Name(Contents::TextID::Name_Chip_EvolutionMaterialName, chipID);
  name_->text = row ? row->Name : "";
  picture_->Show(ItemIconManager::Picture{ItemIconManager::TargetID::ChipSmall, static_cast<uint64_t>(chipID)});
}

void DictPickupChip::Show(const DictEntry& entry, const std::string& categoryName) {
  chipCategoryName->text = categoryName;
  chipCategoryName->text = chipCategoryName->PlainText();
  chipNOText->text = "No." + ToText(entry->dictionaryNo);
  chip->Show(entry);
}

// Goes through all the parts, not the materials: with two given, the other three get 0 and are
// hidden, and any beyond the fifth are not shown.
void DictMaterialChipList::Show(const std::vector<int>& materialChips) {
  for (std::size_t i = 0; i < chips.size(); ++i)
    chips[i]->ShowMaterial(i < materialChips.size() ? materialChips[i] : 0);
}
