/*
 * Shows a chip's state before grinding and, if there is material, the state after it.
 * SetUpChipStatus fills both halves through the same Show, which marks in yellow the values that
 * exceed those of the chip given for comparison. Null entries in the material count as empty
 * places.
 */
#include "scenes/lobby/chip_lab/cg_grind_info_window.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/system_error.hpp"
#include "state/global_chip.hpp"

using ChipMaterial::Chip;

namespace {
// Yellow where it is more than it was.
void Show(const CGGrindInfoWindow::Status& status, const Chip& chip, const Chip& was, int nextPoint) {
  const auto text = [](const char* sign, int now, int before) {
    return Format(now > before ? "<color=yellow>{0}{1}</color>" : "{0}{1}", sign, now);
  };
  const auto &state = chip.Dynamic, &old = was.Dynamic;
  status.Level->text = "Lv." + text("", state.Level, old.Level);
  status.NextPoint->text = std::to_string(nextPoint) + " pt";
  status.HP->text = text("+", state.HpAdd, old.HpAdd);
  status.CP->text = text("+", state.CpAdd, old.CpAdd);
  status.EP->text = text("+", state.ElementAdd, old.ElementAdd);
  const int element = static_cast<int>(chip.Spec.Element);
  // Elements count from 0 and pictures from 1: element 2 takes zokusei_03. Other values leave the
  // icon as it is.
  if (element >= 0 && element < 6) status.ElementIcon->SetIdentifier("zokusei_0" + std::to_string(element + 1));
}

// With what the material adds, for as long as there is room for more.
std::string AbilityText(const Chip& chip, const ChipMaterial::Chips& materials) {
  int gained = 0;
  for (auto& material : materials)
    if (material && GlobalChip::IsAbilityUp(chip, *material)) gained += material->Dynamic.AbilityLevel;
  const int level = chip.Dynamic.AbilityLevel + gained;
  // At level 4 of 6 a gain of 1 shows 5, and a gain of 2 or more shows MAX.
  const std::string text = level < chip.Dynamic.AbilityMaxLevel ? std::to_string(level) : "MAX";
  return Format(Contents::Text::Database::GetString_UI("chip_grind_ability_level_up"),
                gained > 0 ? "<color=yellow>" + text + "</color>" : text);
}
}  // namespace

void CGGrindInfoWindow::SetUpChipStatus(const Ref<Chip>& mainChip, const ChipMaterial::Chips& materialChipList) {
  if (SystemError::IsCheck(mainChip != nullptr, SystemErrorCode::CODE_0019, "No base chip data")) return;
  // Compared with itself, the chip has nothing that is higher, so these values stay without
  // yellow.
  Show(before, *mainChip, *mainChip, GlobalChip::GetLevelNext(*mainChip));
  before.Ability->text = AbilityText(*mainChip, {});
  const bool hasMaterial = std::ranges::any_of(materialChipList, [](auto& chip) { return chip != nullptr; });
  after.Root()->SetActive(hasMaterial);
  // The hidden half is not filled, and AddExp is not asked about material that is not there.
  if (!hasMaterial) return;
  const auto ground = GlobalChip::AddExp(mainChip, materialChipList);
  Show(after, *ground, *mainChip, ground->Dynamic.LevelNext);
  after.Ability->text = AbilityText(*ground, materialChipList);
}
