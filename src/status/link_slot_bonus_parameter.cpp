/*
 * Passes a tenth of the child chips' HP, CP and element figures to the player, and adds a fixed
 * element bonus that some parents grant. CalcAllSlot clears the object and feeds each child
 * through AddChip. AddChip alone only accumulates, so it can also be called for single chips on a
 * fresh object.
 */
#include "status/link_slot_bonus_parameter.hpp"

#include "base/number.hpp"
#include "definitions/global.hpp"
#include "state/global_chip.hpp"
#include "status/chip_awakening_effect.hpp"
#include "status/chip_utility.hpp"
#include "status/gearmaid_release_effect.hpp"

using namespace ChipUtility;
using Definition::FunctionID;
using Definition::Item::ChipSlot;
using Parameter::Player::Attribute;

namespace GameCalc {

namespace {

constexpr float share = 0.1f;
// Rounds down, so a figure below 10 passes on nothing.
int ShareOf(float value) { return To<int>(std::floor(share * value)); }
int ShareOf(int value) { return ShareOf(static_cast<float>(value)); }

// What some chips add for each of their child chips.
float EffectOf(const Chip& parent) {
  switch (parent.Static.Function) {
    case FunctionID::AllAttrPowerUp_AttrSssistance_MaxAttrUp: return 50;
    case FunctionID::OverTimePowerUp2_Disable_MaxAttrUp: return parent.Static.FunctionBoostParam3;
    default: return 0;
  }
}

}  // namespace

void LinkSlotBonusParameter::AddChip(const Chip& child, bool hasCompanion) {
  GearmaidReleaseEffect companion;
  if (hasCompanion) companion.CalcChipData(0, child);
  const auto awakening = ChipAwakeningEffect::CalcSingleChip(child);
  const float ratio = Rule::ClassBonus::Ratio(child);
  // The three parts are rounded one by one, not as a sum: parts of 15 and 15 give 1 + 1 = 2, where
  // a tenth of 30 would be 3.
  additionHP += ShareOf(static_cast<float>(companion.AddPoint.HP) * ratio) +
                ShareOf(Rule::ClassBonus::GetHPAdd(child)) + ShareOf(awakening.HPAdditionUp);
  additionCP += ShareOf(Rule::ClassBonus::GetCPAdd(child));
  const Attribute own = Attribute::Of(child.Spec.Element, static_cast<float>(Rule::ClassBonus::GetElementAdd(child))) +
                        awakening.AttributeUp;
  // The bonuses of companion and awakening don't add up; the larger one counts. Unlike HP, the
  // elements are summed first and rounded once.
  const Attribute sum = own + companion.AddElement * ratio +
                        Attribute::Max(companion.Outputs[0].BonusElement * ratio, awakening.BonusAttribute);
  for (auto element : elements) additionAttribute[element] += static_cast<float>(ShareOf(sum[element]));
}

void LinkSlotBonusParameter::CalcAllSlot(bool addsFriendChip) {
  *this = {};
  for (auto& [slot, parent] : EquippedChips(addsFriendChip))
    for (auto& child : Global::chip->GetChildChipList(slot)) {
      AddChip(*child, slot != ChipSlot::SlotFriend);
      // Granted once for each child and booked under the child's element: a parent worth 50 with
      // three children gives 150, spread over their elements.
      chipEffectAttribute[child->Spec.Element] += EffectOf(*parent);
    }
}

}  // namespace GameCalc
