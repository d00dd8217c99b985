/*
 * Shows parent chips with the chips linked to them, and the list from which a linked chip is
 * chosen. A link's cost depends on the child and on the rarity of its parent, so nearly everything
 * here needs both. ChildChipSlot draws one parent and passes it on to each of its places.
 * ChildChipWindow remembers the parent and the present child in Offer, and Mark uses them to judge
 * each entry against the palette in use; they must therefore be set before the list is filled.
 */
#include "scenes/lobby/palette/child_chips.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/child_chip_rules.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/palette_edits.hpp"
#include "ui/details/detail_texts.hpp"

using Contents::Text::Database::GetString_UI;
using Chip = ChipGrid::Chip;

namespace {
// What the chip does for its parent.
void MarkLink(ChipPaletteParameter& entry, const Chip& parent) {
  // At most one of the two marks is set; the PATE one goes first.
  entry.isPATELinkSkill = GlobalPlayer::IsPossibleMaterializeGhost(parent, *entry.chip);
  entry.isLinkSkill = !entry.isPATELinkSkill && GlobalChip::IsLinkSkill(parent, *entry.chip);
}

int CostUnder(const Chip& parent, const Chip& child) {
  return GlobalChip::GetChildChipLinkCost(child, parent.Rarity).GetTotalCost();
}
}  // namespace

// Gives none for 0, and also for an item that isn't a chip, because the cast then fails.
Ref<Chip> ChipOf(int64_t itemNO) {
  return itemNO > 0 ? std::dynamic_pointer_cast<Chip>(Global::item->Item(itemNO)) : nullptr;
}

void ShowTotalLinkCost(Signs& signs) {
  const auto cost = PaletteEdits::TotalLinkCost(PaletteEdits::InUse());
  signs.Show(DetailTexts::SignsOf(cost, PaletteEdits::LinkCostMax),
             Format("{0}/{1}", cost.GetTotalCost(), PaletteEdits::LinkCostMax));
}

void ChildChipPlace::Show(const Chip& parent, const Ref<Chip>& child) {
  // The empty look and the hidden cost are set before the return, so that a place that was filled
  // before doesn't keep its old cost.
  SetFilled(child != nullptr);
  cost->object->SetActive(child != nullptr);
  if (!child) return;
  ChipPaletteParameter entry;
  entry.chip = child;
  MarkLink(entry, parent);
  card->Setup(entry);
  const auto linkCost = GlobalChip::GetChildChipLinkCost(*child, parent.Rarity);
  cost->Show(DetailTexts::SignsOf(linkCost), ToText(linkCost.GetTotalCost()));
}

void ParentChipPlace::Show(const Ref<Chip>& chip) {
  SetFilled(chip != nullptr);
  if (!chip) return;
  card->SetUp(chip);
  // Relies on SetUp writing the name afresh; otherwise another number would be put in front with
  // each Show.
  card->ChipName->text = number + card->ChipName->text;
}

// Must run before the first Show, which puts parentChip->number in front of the chip's name.
void ChildChipSlot::SetName(const std::string& parentName, int slot) {
  parentChip->SetName(parentName);
  parentChip->number = SlotNumber(slot);
  parentChip->emptyText->text = parentChip->number + "-";
  for (int column = 0; auto& place : object->Children()) place->localPosition.x = static_cast<float>(column++);
  for (std::size_t i = 0; i < places.size(); ++i) {
    // Slot 2 and place 1 give "Chip21", which the editor takes apart by dividing by 10.
    places[i]->SetName(Format("Chip{0}{1}", slot, i));
    places[i]->emptyText->text = "+";
  }
  noPlaces->text = "No links";
  // Comes after the loop that numbers the columns, so that the text stands in the column of the
  // first place, which it replaces.
  noPlaces->object->Parent()->localPosition.x = places[0]->object->localPosition.x;
}

void ChildChipSlot::Show(const Ref<Chip>& parent, const std::vector<Ref<Chip>>& children) {
  parentChip->Show(parent);
  // A parent with 2 places and a list of 3 children shows 2. Without a parent the count is 0, so
  // *parent below isn't reached and the text for no places appears.
  const auto count = std::min(static_cast<std::size_t>(parent ? parent->Spec.ChildrenChipNum : 0), children.size());
  for (std::size_t i = 0; i < places.size(); ++i) {
    places[i]->object->SetActive(i < count);
    if (i < count) places[i]->Show(*parent, children[i]);
  }
  noPlaces->object->Parent()->SetActive(count == 0);
}

void ChildChipWindow::OnBuilt() {
  ChipWindow::OnBuilt();
  panel_ = SetupChipSortFilterInfo<ChipSortFilter>(Definition::Item::SortFilterScene::ChildChip);
}

void ChildChipWindow::Fill(const Ref<Chip>& parent, const Ref<Chip>& present) { Offer(parent, present, false); }
void ChildChipWindow::FillToLend(const Ref<Chip>& parent, const Ref<Chip>& present) { Offer(parent, present, true); }

void ChildChipWindow::Offer(const Ref<Chip>& parent, const Ref<Chip>& present, bool isToLend) {
  // These three are set first, because Mark reads them for the entries made from the list.
  parent_ = parent;
  present_ = present;
  isToLend_ = isToLend;
  numText->text =
      GetString_UI("possess_num") + " " +
      Format(GetString_UI("equip_child_chip_total_num"), Global::item->GetRegularChipCount(), Global::item->ChipMax());
  for (auto* part : {paletteName->object, totalLinkCost->object}) part->SetActive(!isToLend);
  paletteName->text =
      Format(GetString_UI("equip_pallet_children_chip_total_cost"), Global::player->Equipment->PaletteIndex + 1);
  ShowTotalLinkCost(*totalLinkCost);

  const int palette = Global::player->Equipment->PaletteIndex;
  std::vector<Ref<Chip>> chips;
  // For the palette in use, chips that are already in it are left out; for lending, they are
  // offered too.
  for (auto& chip : Global::item->GetRegularChip())
    if (LobbyUtility::IsChildChipAttachable(parent, *chip) &&
        (isToLend || !Global::item->IsEquipChipCheck(palette, chip->ItemNO)))
      chips.push_back(chip);
  windowTitle->text = chips.empty() ? "None of your free chips can be linked to this one"
                                    : GetString_UI("equip_child_chip_window_title");
  panel_->Initialize(Definition::Item::SortFilterScene::ChildChip);  // without the element of the last parent
  // The filter is set only if some offered chip shares the parent's element. Otherwise the player
  // would start with an empty list although there are chips to link.
  const auto isAlike = [&](auto& chip) { return chip->Spec.Element == parent->Spec.Element; };
  if (parent->Type != Definition::Item::TypeID::Extra && std::ranges::any_of(chips, isAlike))
    panel_->SetElementFilter(*parent);
  SetupParameters(chips);
}

void ChildChipWindow::Mark(ChipPaletteParameter& entry) const {
  const int palette = entry.paletteIdx = Global::player->Equipment->PaletteIndex;
  MarkLink(entry, *parent_);
  // For lending, neither the palette nor the cost limit counts, so no chip is faded or banned.
  if (isToLend_) return;
  const bool isFree = LobbyUtility::IsChildChipEquipable(palette, parent_, *entry.chip);
  // The new chip takes the place of the present one, whose cost is given back: a total of 10, a
  // new chip of 4 and a present one of 3 make 11.
  const int cost = PaletteEdits::TotalLinkCost(PaletteEdits::InUse()).GetTotalCost() +
                   CostUnder(*parent_, *entry.chip) - (present_ ? CostUnder(*parent_, *present_) : 0);
  // A chip that is barred for another reason isn't also marked as too dear.
  entry.isCostOver = isFree && cost > PaletteEdits::LinkCostMax;
  entry.isFade = entry.isBan = !isFree || entry.isCostOver;
  // Has to follow MarkLink, which would set the marks again.
  if (entry.isBan) entry.isLinkSkill = entry.isPATELinkSkill = false;
}
