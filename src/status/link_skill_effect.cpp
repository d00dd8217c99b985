/*
 * Walks through the equipped parent chips and their child chips with link skills and sums what the
 * skills give. The two public methods reset the whole object first, so one object holds either the
 * player's figures or the ghost's, never both. For the player, Add sorts each skill by its id into
 * status, points, elements or the boost of the parent's slot; the ghost's method picks out a
 * single skill and bypasses Add.
 */
#include "status/link_skill_effect.hpp"

#include "base/number.hpp"
#include "definitions/global.hpp"
#include "state/global_chip.hpp"
#include "state/global_player.hpp"
#include "status/chip_utility.hpp"
#include "status/gearmaid_release_effect.hpp"

using namespace ChipUtility;
using Definition::FunctionParamTypeID;
using Definition::LinkSkillFunctionID;
using Definition::Item::ChipSlot;
using Parameter::Player::Status;

namespace GameCalc {

namespace {

// Rounds down after multiplying: 2.5 percent of 130 is 3.25 and gives 3.
int Percent(float ratio, int value) { return To<int>(std::floor(ratio / 100 * static_cast<float>(value))); }

// Adds to the figures that the type names what the amount makes of the character's own.
template <class Amount>
void AddStatus(Status& status, FunctionParamTypeID type, Amount amount) {
  using enum FunctionParamTypeID;
  // A figure is raised when the type names it alone or names its whole group, so Attack raises
  // three figures at once. The amount is worked out from the global player's Status as it stands
  // at the call, which must therefore be up to date beforehand.
  auto add = [&](int32_t Status::*figure, FunctionParamTypeID one, FunctionParamTypeID all) {
    if (type == one || type == all) status.*figure += amount(Global::player->Status.*figure);
  };
  add(&Status::Strike, AttackStrike, Attack);
  add(&Status::FireArm, AttackFireArm, Attack);
  add(&Status::Technic, AttackTech, Attack);
  add(&Status::Defense, DefenceStrike, Defence);
  add(&Status::Reflexes, DefenceFireArm, Defence);
  add(&Status::Mental, DefenceTech, Defence);
}

}  // namespace

void LinkSkillEffect::CalcAllSlotPlayer(bool addsFriendChip) {
  *this = {};
  for (auto& [slot, parent] : EquippedChips(addsFriendChip))
    for (auto& child : Global::chip->GetLinkSkillEffectParamList(slot)) Add(slot, *parent, *child);
}

void LinkSkillEffect::CalcAllSlotGhost() {
  *this = {};
  // The friend's chip is included without asking, unlike for the player, where the caller decides.
  for (auto& [slot, parent] : EquippedChips(true))
    for (auto& child : Global::chip->GetLinkSkillEffectParamList(slot))
      if (child->ChildSkillEffect->SkillID == static_cast<int>(LinkSkillFunctionID::GhostAtkDamageUp))
        GhostAttackBoostParams[static_cast<std::size_t>(slot)].SpAttackDamageUpRatio +=
            To<int>(child->ChildSkillEffect->FunctionParam1);
}

void LinkSkillEffect::Add(ChipSlot slot, const Chip& parent, const Chip& child) {
  const auto& skill = *child.ChildSkillEffect;
  auto& boost = ParentChipBoostParams[static_cast<std::size_t>(slot)];

  auto addStatus = [&](FunctionParamTypeID type, float ratio) {
    AddStatus(PlayerStatus, type, [=](int own) { return Percent(ratio, own); });
  };
  // Takes a percentage of the parent chip's figures, not of the player's, and books it under the
  // slot of that parent.
  auto boostParent = [&](FunctionParamTypeID type, float ratio) {
    // A fresh object holds the companion of this parent alone; position 0 is merely a place to put
    // it. Friends' chips are left without a companion.
    GearmaidReleaseEffect companion;
    if (slot != ChipSlot::SlotFriend) companion.CalcChipData(0, parent);
    if (type == FunctionParamTypeID::HP)
      boost.AddMaxHP += Percent(ratio, companion.AddPoint.HP + Rule::ClassBonus::GetHPAdd(parent));
    if (type == FunctionParamTypeID::CP) boost.AddBaseCP += Percent(ratio, Rule::ClassBonus::GetCPAdd(parent));
    for (auto element : elements) {
      if (type != FunctionParamTypeID::AllElement && element != Converter::TypeToAttribute(type)) continue;
      // The chip's own figure counts only for its own element; other elements get a share of the
      // companion's part alone. With ratio 10, own 40 and companion 25, the sum of 65 gives 6.
      const int own = element == parent.Spec.Element ? Rule::ClassBonus::GetElementAdd(parent) : 0;
      boost.AddAttribute[element] += static_cast<float>(Percent(ratio, own + To<int>(companion.AddElement[element])));
    }
  };
  // Adds a fixed amount, so the lambda for the status ignores the character's own figure. HP, CP
  // and elements are tried in turn, and those the type doesn't name stay as they are.
  auto addByLevel = [&](FunctionParamTypeID type, int value) {
    AddStatus(PlayerStatus, type, [=](int) { return value; });
    if (type == FunctionParamTypeID::HP) PlayerPoint.HP += value;
    if (type == FunctionParamTypeID::CP) PlayerPoint.CP += value;
    Attribute += Converter::ToAttribute(type, static_cast<float>(value));
    // The weak point isn't known here, so the parent's element stands in for it, in the sum kept
    // for assessment.
    if (type == FunctionParamTypeID::WeakPointElement)
      DeckEvaluationAttribute[parent.Spec.Element] += static_cast<float>(value);
  };
  // Drops the fraction before the elements are filled: 7.5 counts as 7.
  auto whole = [](FunctionParamTypeID type, float value) { return Converter::ToAttribute(type, std::trunc(value)); };

  const auto type1 = skill.FunctionParamType1, type2 = skill.FunctionParamType2;
  const float param1 = skill.FunctionParam1, param2 = skill.FunctionParam2;
  switch (static_cast<LinkSkillFunctionID>(skill.SkillID)) {
    using enum LinkSkillFunctionID;
    // Skills with two parameters handle the second and then fall through to the case for the
    // first, so each such pair has to stay adjacent and in this order.
    case PlayerParamUp2: addStatus(type2, param2); [[fallthrough]];
    case PlayerParamUp1: addStatus(type1, param1); break;
    case OriginalChipParamUp2: boostParent(type2, param2); [[fallthrough]];
    case OriginalChipParamUp1: boostParent(type1, param1); break;
    case WeakPointAttrDamageUp2: WeakAttributeDamageUpRatio += whole(type2, param2); [[fallthrough]];
    case WeakPointAttrDamageUp1: WeakAttributeDamageUpRatio += whole(type1, param1); break;
    case MaximumAttrParamUp2: MaxAttribute += whole(type2, param2); [[fallthrough]];
    case MaximumAttrParamUp1: MaxAttribute += whole(type1, param1); break;
    // The first parameter is the base and the second the gain for each ability level: 5 and 2 at
    // level 3 give 5 + 3 * 2 = 11.
    case AbilityLvPlayerParamUp1:
      addByLevel(type1, To<int>(param1) + child.Dynamic.AbilityLevel * To<int>(param2));
      break;
    default: break;
  }
}

}  // namespace GameCalc
