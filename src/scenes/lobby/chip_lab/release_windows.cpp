/*
 * Works out whether the player has what a release takes, and fills the list and the window that
 * show it. Match assigns stacks piece by piece for the window and for the call to the server,
 * while IsHeld merely counts, which is enough to mark entries of the list. Show takes a finished
 * ChipRelease and needs its next form to be set.
 */
#include "scenes/lobby/chip_lab/release_windows.hpp"

#include <map>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "scenes/lobby/chip_lab/lobby_chip_lab_scene.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "status/chip_utility.hpp"
#include "ui/details/detail_texts.hpp"

using ChipMaterial::Chip;
using ChipMaterial::Chips;
using Contents::Text::Database::GetString_UI;
using Definition::Item::TypeID;

// Goes through the pieces in order and takes the first stack of the same Index that has some left.
// The map counts what earlier pieces have taken, so a stack isn't promised twice. With A, A and B
// needed and a single A held, the result is that stack, null, null.
Chips ReleaseMaterial::Match(const Chips& needed) {
  std::map<int64_t, int> used;
  Chips held;
  for (auto& piece : needed) {
    held.push_back(nullptr);
    for (auto& stack : Global::item->GetChip(TypeID::EvolutionMaterial))
      if (stack->Index == piece->Index && used[stack->ItemNO] < stack->Dynamic.Num) {
        ++used[stack->ItemNO];
        held.back() = stack;
        break;
      }
  }
  return held;
}

// Adds up equal IDs first and skips zeros, which are empty places: 5, 5, 0 means two of 5, so
// holding one isn't enough. A chip that lists no material gives false, though nothing is lacking.
bool ReleaseMaterial::IsHeld(const Chip& chip) {
  std::map<uint16_t, int> needed;
  for (uint16_t index : chip.Spec.ReleaseMaterialID)
    if (index != 0) ++needed[index];
  return !needed.empty() && std::ranges::all_of(needed, [](auto& need) {
    return Global::item->GetMaterialChipItemCount(need.first) >= need.second;
  });
}

bool ChipRelease::IsElementChange() const { return after && GlobalChip::IsElementEvolution(*after); }

void ReleaseChipWindow::OnBuilt() {
  ChipGrid::OnBuilt();
  SetupChipSortFilterInfo(Definition::Item::SortFilterScene::CRMainChip);
}

void ReleaseChipWindow::Mark(ChipPaletteParameter& entry) const {
  const Chip& chip = *entry.chip;
  // An EvolutionID of 0 means that there is no further form. Such a chip is banned and faded, and
  // the mark for a possible release below is ruled out too.
  entry.isReleaseOver = entry.isBan = entry.isFade = chip.Spec.EvolutionID == 0;
  entry.isRelease = !entry.isBan && chip.Dynamic.Level == chip.Spec.MaxLevel && ReleaseMaterial::IsHeld(chip);
}

// The base has to build first. The row is put into the scrolling table, and its cards get their
// place among the children as x: 0, 1, 2 and so on.
void ReleaseChipInfoWindow::OnBuilt() {
  Possession::OnBuilt();
  constexpr float height = 155;
  area.viewport->ScrollRange = {1150, height};
  area.table->Add({row->object, {0, height}});
  for (int column = 0; auto& card : row->object->Children()) card->localPosition.x = static_cast<float>(column++);
  // The cards were found as Material and are now named Palette1, Palette2 and so on, after
  // Palette0 for the chip itself. CoRelease relies on these numbers to tell which card was
  // touched.
  for (int place = 1; auto& card : material) card->object->name = "Palette" + std::to_string(place++);
  grindText->text = LobbyChipLabScene::NameOf(LabPage::Grind);
}

namespace {
// A faded card stands for something that the player doesn't have.
void ShowCard(ChipPalette& card, const Ref<Chip>& chip, bool isHeld, bool isReady = false) {
  ChipPaletteParameter entry;
  entry.chip = chip;
  entry.paletteIdx = Global::player->Equipment->PaletteIndex;
  entry.isFade = !isHeld;
  entry.isRelease = isReady;
  card.Setup(entry);
}
}  // namespace

void ReleaseChipInfoWindow::Show(const ChipRelease& release) {
  const Chip &from = *release.before, &to = *release.after;
  const bool isElementChange = release.IsElementChange();
  title->text = GetString_UI(isElementChange ? "ui_chip_button_release_attribute_change" : "ui_chip_button_release") +
                ": " + GetString_UI(isElementChange ? "ui_chip_release_attribute_change_info" : "ui_chip_release_info");
  ShowCard(*before, release.before, true, release.HasMaterial() && from.Dynamic.Level >= from.Spec.MaxLevel);
  ShowCard(*after, release.after, to.Spec.IsAlreadyHave);
  for (std::size_t i = 0; i < material.size(); ++i) {
    material[i]->object->SetActive(i < release.material.size());
    // Held has at least as many entries as material, so the index fits. Cards beyond the material
    // are switched off.
    if (i < release.material.size()) ShowCard(*material[i], release.material[i], release.held[i] != nullptr);
  }
  const auto marked = [](const std::string& text, bool isNew) {
    return isNew ? "<color=orange>" + text + "</color>" : text;
  };
  // Orange marks what the release changes: 120 after 100 gives an orange +120, while 100 after 100
  // stays a plain +100.
  const auto figure = [&](int value, int old) { return marked("+" + ToText(value), value != old); };
  const auto &was = from.Dynamic, &is = to.Dynamic;
  const std::string cost = to.Type == TypeID::Mag ? GetString_UI("chip_details_cost_mag") : ToText(to.Spec.Cost);
  using namespace ChipUtility::Checker;
  // A chip that is neither a support nor an active one leaves this empty.
  std::string use;  // how often it works, or what it takes
  if (IsSupportChip(is.AbilityType))
    use = Format(GetString_UI("chipequip_rate"), DetailTexts::ChanceOf(to.Static.CostProbability));
  else if (IsActiveChip(is.AbilityType))
    use = Format(GetString_UI("chipequip_consume_cp"), to.Static.CostCP);
  const std::string level =
      is.AbilityLevel < is.AbilityMaxLevel ? ToText(is.AbilityLevel) : GetString_UI("chip_details_max");
  status->text =
      Format("{0} {1}   Cost {2}   Highest level {3} → {4}\nElement {5}   HP {6}   CP {7}\n{8}   {9}   {10}", to.Name,
             DetailTexts::Stars(to.Rarity), cost, from.Spec.MaxLevel,
             marked(ToText(to.Spec.MaxLevel), to.Spec.MaxLevel != from.Spec.MaxLevel),
             marked(Format("{0} +{1}", ToText(to.Spec.Element), is.ElementAdd),
                    is.ElementAdd != was.ElementAdd || to.Spec.Element != from.Spec.Element),
             figure(is.HpAdd, was.HpAdd), figure(is.CpAdd, was.CpAdd),
             Format(GetString_UI("chipequip_ability"), marked(is.AbilityName, is.AbilityName != was.AbilityName)),
             Format(GetString_UI("chipequip_ability_lv"), level), use);
  lackingMsg->object->SetActive(!release.HasMaterial());
  lackingMsg->text = GetString_UI("labo_dialog_b_26");
  // Grinding is offered only while the old chip is below its highest level, which is also what
  // CoMayRelease would refuse.
  grind->object->SetActive(was.Level < from.Spec.MaxLevel);
}
