#include "state/global_chip.hpp"

#include <algorithm>
#include <cmath>

#include "content/regulation_database.hpp"
#include "definitions/chip_setting.hpp"
#include "definitions/global.hpp"
#include "definitions/sp_attack_id.hpp"
#include "definitions/system_error.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/palette_edits.hpp"
#include "status/gearmaid_release_effect.hpp"

using Definition::FunctionID;
using Definition::LinkSkillFunctionID;
using Definition::StatusType;
using Definition::WeaponType;
using Definition::Item::KindID;
using Definition::Item::TypeID;
using Parameter::Item::CostDownAbility;
using Parameter::Item::EquipmentPalette;
using ChipData = Parameter::Item::Chip::BaseData;
using PaletteChips = std::array<Ref<ChipData>, 5>;
using namespace Contents::Regulation::Database;

namespace {

const CostDownAbility& CostDownIn(int palette) { return Global::player->Equipment->PaletteAt(palette).CostDownAbility; }

// Rare chips make extra chips of this range cheaper.
bool IsExtraChipPATE(const ChipData& chip) {
  using enum Definition::Item::ExtraChipIndex;
  return chip.Type == TypeID::Extra && chip.Index >= static_cast<int>(PATEMin) &&
         chip.Index <= static_cast<int>(PATEMax);
}

int CostDownOf(const CostDownAbility& ability, const ChipData& chip) {
  return ability.Attribute == chip.Spec.Element ? ability.CostDownNum : 0;
}

// Calls visit for each chip of a palette, after its reductions there were written down.
template <class Visit>
void EachWithDownCost(const PaletteChips& chips, const CostDownAbility& ability, Visit visit) {
  for (auto& chip : chips) {
    if (!chip) continue;
    auto& down = *chip->DownCost;
    down.AttributeResonance = CostDownOf(ability, *chip);
    down.Rarity13ChipEffect =
        chip->Spec.Cost - down.AttributeResonance - GlobalChip::CalcChipCostWith13ChipByChipBase(chips, *chip);
    down.AwakeChipSkillEffect = chip->Awakening.GetTotalCostCut();
    visit(*chip);
  }
}
int TotalCost(const PaletteChips& chips, const CostDownAbility& ability) {
  int cost = 0;
  EachWithDownCost(chips, ability,
                   [&](auto& chip) { cost += std::max(chip.Spec.Cost - chip.DownCost->TotalDownCostCalc(), 0); });
  return cost;
}

// A figure of the column of a growth table; none beyond the table.
int ExpAt(const std::vector<int32_t>& columns, const ChipData& chip) {
  auto* exp = Contents::Lookup::ElementAt(columns, chip.Spec.LevelUpTable - 1);
  return exp ? *exp : 0;
}
int SumExp(const ChipData& chip, int level) {
  auto row = GetInformation_ChipExpBonusParameter(level);
  return row ? ExpAt(row->SumExps, chip) : 0;
}
int NextExp(const ChipData& chip, int level) {
  auto row = GetInformation_ChipExpBonusParameter(level);
  return row ? ExpAt(row->NextExps, chip) : 0;
}

// 0 when there is none. The choice in the lobby does not tell: some quests have no place there.
int QuestUnderWay() {
  const GlobalQuest& quest = *Global::quest;
  if (quest.QuestType == GlobalQuest::QuestStartType::Survival)
    return quest.SurvivalInformation ? static_cast<int>(quest.SurvivalInformation->questID) : 0;
  return quest.Information && quest.Information->Summary ? static_cast<int>(quest.Information->Summary->QuestNO) : 0;
}
// Whether the quest under way is one of these. 1 stands for towers.
bool IsQuestWithin(int start, int end) {
  if (Global::quest->IsEternalTower()) return start == 1 || end == 1;
  const int number = QuestUnderWay();
  return start <= number && number <= end;
}

bool IsSpAttackLinkSkill(const ChipData& parent, const ChipData& child) {
  const auto skill = static_cast<LinkSkillFunctionID>(child.ChildSkillEffect->SkillID);
  auto invalid = GetInformation_InvalidCombination_LinkSkillSetting(parent.Dynamic.AbilityID);
  if (invalid && std::count(invalid->LinkSkillIDs.begin(), invalid->LinkSkillIDs.end(), static_cast<int>(skill)))
    return false;
  const StatusType type = GlobalChip::GetSpAttackChip_AttackType(parent);
  if (skill >= LinkSkillFunctionID::Max || type == StatusType::None ||
      !GlobalChip::IsEqualsChipAttackType(parent, child))
    return false;
  const bool needsGhost =
      skill >= LinkSkillFunctionID::GhostAtkDamageUp && skill <= LinkSkillFunctionID::GhostAtkGrant_Hostility;
  return !needsGhost || GlobalPlayer::IsPossibleMaterializeGhost(parent, child);
}

bool IsChipLinkSkill(const ChipData& parent, const ChipData& child) {
  using enum LinkSkillFunctionID;
  const auto skill = static_cast<LinkSkillFunctionID>(child.ChildSkillEffect->SkillID);
  const bool isKnown = (skill >= PlayerParamUp1 && skill <= RecoverHP) ||
                       (skill >= AbilityLvPlayerParamUp1 && skill <= AbilityLvRecoverAbnormal);
  if (!isKnown || parent.Spec.Element != child.Spec.Element) return false;
  if (skill == ActivationProbabilityUp) return parent.Dynamic.AbilityType == 2;
  return skill != ReduceActivationCP || parent.Dynamic.AbilityType == 1;
}

}  // namespace

int GlobalChip::CalcChipCostWith13ChipByChipBase(const PaletteChips& others, const Chip& chip) {
  const int cost = chip.Spec.Cost - chip.DownCost->AttributeResonance;
  auto halves = [&](const ChipRef& other) {
    return other && other->ItemNO != chip.ItemNO && other->Rarity == 13 &&
           (other->Spec.EvolutionID == 0 || IsElementEvolution(*other) || other->Spec.Element == chip.Spec.Element);
  };
  const bool isHalved = IsExtraChipPATE(chip) && std::any_of(others.begin(), others.end(), halves);
  return isHalved ? To<int>(static_cast<float>(cost) * 0.5f) : cost;
}

int GlobalChip::GetPalletTotalCost(int palette) const {
  return TotalCost(Global::item->GetEquipmentParentChipList(palette), CostDownIn(palette));
}
int GlobalChip::GetPalletTotalCost(const Parameter::Item::Weapon::BaseData* weapon, int palette) const {
  return TotalCost(Global::item->GetEquipmentParentChipList(palette),
                   PlayerSerializer::PlayerInformation::SetupCostDownAbility(weapon));
}
int GlobalChip::GetPalletDownCost(int palette) const {
  int saved = 0;
  EachWithDownCost(Global::item->GetEquipmentParentChipList(palette), CostDownIn(palette),
                   [&](auto& chip) { saved += std::min(chip.Spec.Cost, chip.DownCost->TotalDownCostShow()); });
  return saved;
}

bool GlobalChip::IsCostOverChangeEquip(int palette, ChipSlot slot, int64_t itemNO) const {
  auto chip = std::dynamic_pointer_cast<Chip>(Global::item->Item(itemNO));
  auto chips = Global::item->GetEquipmentParentChipList(palette);
  if (!chip || std::find(chips.begin(), chips.end(), chip) != chips.end()) return false;
  chips.at(static_cast<std::size_t>(slot)) = chip;
  return TotalCost(chips, CostDownIn(palette)) > Global::player->Amass.ChipCostMax;
}

GlobalChip::BanReason GlobalChip::IsBanCheckChip(int64_t itemNO, ChipSlot slot) const {
  auto chip = std::dynamic_pointer_cast<Chip>(Global::item->Item(itemNO));
  if (!chip || chip->Type == TypeID::LiquidationMaterial || chip->Type == TypeID::EvolutionMaterial)
    return BanReason::Material;
  if (chip->IsPackOverFlow) return BanReason::PackOverFlow;
  const int palette = Global::player->Equipment->PaletteIndex;
  if (Global::item->IsEquipChipCheck(palette, itemNO, slot)) return BanReason::AlreadyEquipped;
  if (chip->Type == TypeID::Mag) return BanReason::Mag;
  if (IsCostOverChangeEquip(palette, slot, itemNO)) return BanReason::CostOver;
  return Global::item->CheckEquipableChip(*chip) ? BanReason::None : BanReason::Weapon;
}

std::vector<Parameter::Item::ChangedSlot> GlobalChip::PaletteInfoToComm() {
  using namespace Definition::ChipSetting;
  std::vector<Parameter::Item::ChangedSlot> changed;
  for (int paletteNo = 0; const EquipmentPalette& palette : Global::player->Equipment->Palette) {
    auto add = [&](int slotNo, const Parameter::Item::Equipment& slot) {
      if (slot.isChanged) changed.push_back({paletteNo, slotNo, slot.ItemNO});
    };
    for (int i = 0; auto& slot : palette.Unit) add(CHIP_SLOT_TYPE_RIA + i++, slot);
    add(CHIP_SLOT_TYPE_WEP, palette.Weapon);
    for (int i = CHIP_SLOT_TYPE_CHIP0; i < MAX_SLOT; ++i)
      add(i, palette.Chip[static_cast<std::size_t>(i - CHIP_SLOT_TYPE_CHIP0)]);
    ++paletteNo;
  }
  return changed;
}

std::vector<Parameter::Item::ChildrenChip> GlobalChip::PaletteChildChipInfoToComm() {
  std::vector<Parameter::Item::ChildrenChip> changed;
  for (const EquipmentPalette& palette : Global::player->Equipment->Palette)
    for (auto& child : palette.ChildrenChip)
      if (child.isChanged) {
        changed.push_back(child);
        changed.back().ParentSlotNo += Definition::ChipSetting::CHIP_SLOT_TYPE_CHIP0;
      }
  return changed;
}

GlobalChip::ChipRef GlobalChip::GetChipBaseData(ChipSlot slot) const {
  auto chip = slot == ChipSlot::SlotFriend
                  ? Global::item->FriendChip(Global::friend_->Equipment->PaletteIndex, ChipSlot::Slot1)
                  : Global::item->Chip(Global::player->Equipment->PaletteIndex, slot);
  return chip && chip->Index != 0 ? chip : nullptr;
}
std::vector<GlobalChip::ChipRef> GlobalChip::GetChildChipList(ChipSlot slot) const {
  return slot == ChipSlot::SlotFriend ? Global::item->GetSupportUserChildChipList()
                                      : Global::item->GetChildChipList(Global::player->Equipment->PaletteIndex, slot);
}

namespace {

GlobalChip::Ability AbilityOf(const ChipData& chip, GlobalChip::ChipSlot slot) {
  const auto& rules = chip.Static;
  const bool isBoosted = slot == GlobalChip::ChipSlot::Slot1 || slot == GlobalChip::ChipSlot::SlotFriend;
  return {.ChipIndex = chip.Index,
          .CostCP = rules.CostCP,
          .Function = rules.Function,
          .FunctionParamType1 = isBoosted ? rules.FunctionBoostParamType1 : rules.FunctionParamType1,
          .FunctionParamType2 = isBoosted ? rules.FunctionBoostParamType2 : rules.FunctionParamType2,
          .FunctionParam1 = isBoosted ? rules.FunctionBoostParam1 : rules.FunctionParam1,
          .FunctionParam2 = isBoosted ? rules.FunctionBoostParam2 : rules.FunctionParam2,
          .FunctionParam3 = isBoosted ? rules.FunctionBoostParam3 : rules.FunctionParam3,
          .Terget = rules.Terget,
          .EffectID = rules.AbilityEffectId,
          .GroupID = chip.Dynamic.AbilityGroupID};
}

}  // namespace

GlobalChip::Ability GlobalChip::GetPalletAbility(ChipSlot slot) const {
  auto chip = GetChipBaseData(slot);
  return chip ? AbilityOf(*chip, slot) : Ability();
}
GlobalChip::Ability GlobalChip::GetPalletChildChipAbility(ChipSlot parent, Definition::LinkSlotID child) const {
  auto children = GetChildChipList(parent);
  auto place = static_cast<std::size_t>(child);
  return place < children.size() ? AbilityOf(*children[place], parent) : Ability();
}

std::vector<Tarvex::Common::O::Item::ChipLimitEffectParam> GlobalChip::GetLimitedEffectChipFunctionParam(
    ChipSlot slot) const {
  auto chip = GetChipBaseData(slot);
  if (!chip || !chip->LimitedEffects) return {};
  const auto& effects = *chip->LimitedEffects;
  const int start = effects.startQuestNO, end = effects.endQuestNO;
  const bool isEverywhere = start == 0 || end == 0;
  return isEverywhere || IsQuestWithin(start, end) ? effects.functionParams : decltype(effects.functionParams)();
}

std::vector<int> GlobalChip::GetLimitedEffects(Definition::LimitedEffectID effect) const {
  std::vector<int> values;
  for (int slot = 0; slot < static_cast<int>(ChipSlot::Max); ++slot)
    for (const auto& one : GetLimitedEffectChipFunctionParam(static_cast<ChipSlot>(slot)))
      if (one.effectID == static_cast<int>(effect)) values.push_back(one.effectValue);
  return values;
}

std::optional<Parameter::Item::Chip::WPCAbilityReleaseEffect> GlobalChip::GetWPCAbilityReleaseEffectParam(
    ChipSlot slot) const {
  auto chip = slot == ChipSlot::SlotFriend ? nullptr : GetChipBaseData(slot);
  const bool isReleased =
      chip && chip->Spec.GearmaidID != 0 && chip->WPCAbiReleaseEffect && chip->WPCAbiReleaseEffect->isRelease;
  return isReleased ? chip->WPCAbiReleaseEffect : std::nullopt;
}

bool GlobalChip::IsLinkSkill(const Chip& parent, const Chip& child) {
  if (!child.ChildSkillEffect) return false;
  const bool isSpAttack = child.ChildSkillEffect->SkillID >= static_cast<int>(LinkSkillFunctionID::SpAtkDamageUp);
  return isSpAttack ? IsSpAttackLinkSkill(parent, child) : IsChipLinkSkill(parent, child);
}

StatusType GlobalChip::GetSpAttackChip_AttackType(const Chip& chip) {
  using enum WeaponType;
  auto worksWith = [&](std::initializer_list<WeaponType> weapons) {
    return std::any_of(weapons.begin(), weapons.end(),
                       [&](WeaponType weapon) { return GlobalItem::CheckEquipableChip(weapon, chip); });
  };
  switch (chip.Static.Function) {
    case FunctionID::SpecialAction: {
      const auto action = static_cast<Definition::SpAttackID>(To<int>(chip.Static.FunctionParam1));
      return action == Definition::SpAttackID::SA_GunSlash_ModeShift1 ||
                     action == Definition::SpAttackID::SA_GunSlash_ModeShift2
                 ? StatusType::Strike
                 : StatusType::None;
    }
    case FunctionID::PhotonArts:
      if (worksWith({Sword, WiredLance, Partizan, TwinDagger, DoubleSaber, Knuckle, GunSlash, Katana, DualBlade}))
        return StatusType::Strike;
      if (worksWith({AssaultRifle, Launcher, TwinMachineGun, BulletBow})) return StatusType::FireArm;
      return worksWith({JetBoots}) ? StatusType::Technic : StatusType::None;
    case FunctionID::Technic: return StatusType::Technic;
    default: return StatusType::None;
  }
}

std::vector<GlobalChip::ChipRef> GlobalChip::GetLinkSkillEffectParamList(const Chip& parent,
                                                                         const std::vector<ChipRef>& children) {
  std::vector<ChipRef> working;
  std::copy_if(children.begin(), children.end(), std::back_inserter(working),
               [&](auto& child) { return child && IsLinkSkill(parent, *child); });
  return working;
}
std::vector<GlobalChip::ChipRef> GlobalChip::GetLinkSkillEffectParamList(ChipSlot slot) const {
  auto parent = GetChipBaseData(slot);
  if (!parent || (slot == ChipSlot::SlotFriend && Global::friend_->IsGests)) return {};
  return GetLinkSkillEffectParamList(*parent, GetChildChipList(slot));
}

GlobalChip::LinkCost GlobalChip::GetChildChipLinkCost(const Chip& child, int parentRarity) {
  return {.cost = child.ChildSkillEffect ? child.ChildSkillEffect->SkillCost : 0,
          .extraCost = parentRarity < child.Rarity ? 1 : 0};
}
GlobalChip::LinkCost GlobalChip::GetChildChipTotalLinkCost() {
  return PaletteEdits::TotalLinkCost(Global::player->Equipment->PaletteAt(Global::player->Equipment->PaletteIndex));
}

GlobalChip::AbilityCost GlobalChip::CalcChipAbilityCostCpAndProbability(const Chip& chip,
                                                                        const std::vector<ChipRef>& children) {
  constexpr int active = 1, support = 2;
  GameCalc::GearmaidReleaseEffect companion;
  companion.CalcChipData(0, chip);
  auto sum = [linked = GetLinkSkillEffectParamList(chip, children)](std::initializer_list<LinkSkillFunctionID> skills) {
    float total = 0;
    for (auto& child : linked)
      for (auto skill : skills)
        if (child->ChildSkillEffect->SkillID == static_cast<int>(skill))
          total += child->ChildSkillEffect->FunctionParam1;
    return total;
  };

  float costCP = static_cast<float>(chip.Static.CostCP) - static_cast<float>(companion.CostCPMitigationAmount);
  float probability = chip.Static.CostProbability + companion.IncreaseActivateProbability;
  probability += chip.Awakening.GetTotalProbability();
  if (chip.Dynamic.AbilityType == active) {
    costCP -= chip.Awakening.GetCPCutPoint();
    const float reduction = sum({LinkSkillFunctionID::SpAtkGrant_ReduceCP, LinkSkillFunctionID::ReduceActivationCP});
    if (reduction > 0) costCP = (100 - reduction) / 100 * costCP;
    costCP = std::max(costCP, 1.0f);
  } else if (chip.Dynamic.AbilityType == support) {
    probability = std::min(probability + sum({LinkSkillFunctionID::ActivationProbabilityUp}), 100.0f);
  }
  return {costCP, probability};
}

float GlobalChip::calcAddExp(const Chip& chip, const Chip& material) {
  auto row = GetInformation_ChipExperienceMagnificationParameter(material.Dynamic.Level);
  if (!row) return 0;
  return row->Ratio * static_cast<float>(material.Spec.SynthesisParam) *
         (chip.Spec.Element == material.Spec.Element ? 1.5f : 1.0f);
}

GlobalChip::ChipRef GlobalChip::AddExp(const ChipRef& chip, const std::vector<ChipRef>& materials) {
  if (!chip) {
    SystemError::IsCheck(false, SystemErrorCode::CODE_0157, "base chip is NULL", true);
    return New<Chip>();
  }
  if (chip->Dynamic.Level >= chip->Spec.MaxLevel || chip->Spec.ParamUpTable == 0) return chip;
  float sum = 0;
  for (auto& material : materials)
    if (material) sum += calcAddExp(*chip, *material);
  int gained = To<int>(std::floor(sum + 0.5f));

  auto grown = New<Chip>(*chip);
  auto& state = grown->Dynamic;
  state.LevelExp += gained;
  state.LevelNext = GetLevelNext(*chip);
  while (gained >= state.LevelNext && GetInformation_ChipExpBonusParameter(state.Level + 1)) {
    if (++state.Level >= grown->Spec.MaxLevel) {
      state.Level = grown->Spec.MaxLevel;
      state.LevelExp = SumExp(*grown, state.Level);
      state.LevelNext = gained = 0;
      break;
    }
    gained -= state.LevelNext;
    state.LevelNext = NextExp(*grown, state.Level + 1);
  }
  state.LevelNext = std::max(state.LevelNext - gained, 0);
  ItemSerializer::Chip::BaseData::UpdateParam(*grown);
  return grown;
}

int GlobalChip::GetLevelNext(const Chip& chip) {
  if (chip.Dynamic.Level == chip.Spec.MaxLevel) return 0;
  const int next = SumExp(chip, chip.Dynamic.Level + 1) - chip.Dynamic.LevelExp;
  SystemError::IsCheck(next > 0, SystemErrorCode::CODE_0158, "name = " + chip.Name + "\n nextExp = " + ToText(next),
                       true);
  return std::max(next, 0);
}

bool GlobalChip::IsAbilityUp(const Chip& chip, const Chip& material) {
  const auto& state = chip.Dynamic;
  const int group = material.Dynamic.AbilityGroupID;
  if (state.AbilityLevel == state.AbilityMaxLevel) return false;
  return state.AbilityGroupID == group ||
         (material.Type == TypeID::LiquidationMaterial &&
          GetAbilityLevelUpParameter(static_cast<int>(chip.Spec.Element), chip.Rarity, group));
}

bool GlobalChip::IsElementEvolution(const Chip& chip) {
  return Contents::Regulation::Database::IsElementEvolution(chip.Index);
}
bool GlobalChip::IsMaterialChip(const Parameter::Item::CommonData& item) {
  auto* chip = dynamic_cast<const Chip*>(&item);
  return chip && chip->IsMaterialChip() && chip->Type != TypeID::TradeMaterial;
}
