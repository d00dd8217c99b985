/*
 * Builds chips from the records of the player's own items and of those that friends lend. Both
 * SetupDetails overloads go through the Setup template, which joins the received extras with the
 * ability row of the content database, then add the awakening and work out the stats for the
 * level. The order matters: the ability must be in Dynamic before its cost is updated, and Spec
 * and Awakening must be set before UpdateParam. UpdateAbilityInfo and UpdateParam start from base
 * values each time, so they can be run again after a level has changed.
 */
#include "model/item/chip.hpp"

#include "base/format.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/system_error.hpp"
#include "model/item/conversion.hpp"

using Contents::TextID;
using Definition::FunctionParamTypeID;
using Definition::MagicAttribute;
using Definition::WeaponType;
using namespace Contents::Regulation;
using namespace Contents::Regulation::Database;
using namespace Parameter::Item::Chip;
using namespace Tarvex::Common::O::Item;

namespace {

// An id found among the active abilities is taken from there, even if the support table has it
// too. Null when neither knows it.
Ref<const Chip_AbilityParameter::Information> FindAbility(int id) {
  auto active = GetInformation_ChipAbilityActiveParameter(id);
  return active ? active : GetInformation_ChipAbilitySupportParameter(id);
}

// Looks in the same order as FindAbility, so that an id present in both tables gets the name that
// belongs to its parameters.
Ref<const Contents::Text::Name::Information> FindAbilityName(int id) {
  using Contents::Text::Database::GetInformation_Name;
  auto active = GetInformation_Name(TextID::Name_Chip_ActiveName, id);
  return active ? active : GetInformation_Name(TextID::Name_Chip_SupportName, id);
}

// The cost and probability are those of the row, without the ability level. UpdateAbilityInfo
// overwrites them for the player's own chips.
Static MakeStatic(const Chip_AbilityParameter::Information& row) {
  return {.RepeatForbid = row.RepeatForbid,
          .CostCP = row.CostCP,
          .CostProbability = row.CostProb,
          .PutTiming = static_cast<Definition::PutTimingID>(row.PutTiming),
          .PutTimingDamageHp = row.PutTimingDmHp,
          .PutTimingDamageVariation = row.PutTimingDmVar,
          .PutTimingDeadHp = row.PutTimingDeadHp,
          .CoolTime = row.CoolTime,
          .EndTiming = static_cast<Definition::EndTimingID>(row.EndTiming),
          .CoolTimeSupportType = row.EndTimingValue,
          .Terget = static_cast<Definition::TergetID>(row.Terget),
          .Function = static_cast<Definition::FunctionID>(row.Func),
          .FunctionParamType1 = static_cast<FunctionParamTypeID>(row.FuncParamType1),
          .FunctionParamType2 = static_cast<FunctionParamTypeID>(row.FuncParamType2),
          .FunctionParam1 = row.FuncParam1,
          .FunctionParam2 = row.FuncParam2,
          .FunctionParam3 = row.FuncParam3,
          .FunctionBoostParamType1 = static_cast<FunctionParamTypeID>(row.FuncBoostParamType1),
          .FunctionBoostParamType2 = static_cast<FunctionParamTypeID>(row.FuncBoostParamType2),
          .FunctionBoostParam1 = static_cast<float>(row.FuncBoostParam1),
          .FunctionBoostParam2 = static_cast<float>(row.FuncBoostParam2),
          .FunctionBoostParam3 = static_cast<float>(row.FuncBoostParam3),
          .AbilityEffectId = static_cast<Definition::AbilityEffectID>(row.AbilityEffectId)};
}

void SetAbility(Dynamic& state, const Chip_AbilityParameter::Information& row) {
  using enum WeaponType;
  // In the order of the row's flags; none stands for bare hands.
  static constexpr WeaponType weapons[] = {
      GunSlash,   Sword,       Partizan, WiredLance,     AssaultRifle, Launcher,  Rod,  Talis,    Knuckle,
      TwinDagger, DoubleSaber, Wand,     TwinMachineGun, Katana,       BulletBow, None, JetBoots, DualBlade};
  state.AbilityID = row.ID;
  state.AbilityGroupID = row.AbilityID;
  state.AbilityMaxLevel = row.MaxLV;
  state.AbilityType = row.Type;
  // Flag i belongs to weapons[i], not to the weapon whose enum value is i: flag 0 goes to GunSlash
  // and flag 15 to LimitWeaponUnarmed, as None has no place in LimitWeapon. Taking the smaller
  // size keeps a row with more or fewer flags within both arrays; weapons without a flag keep what
  // they had.
  for (std::size_t i = 0; i < std::min(row.LimitWeapons.size(), std::size(weapons)); ++i)
    (weapons[i] == None ? state.LimitWeaponUnarmed : state.LimitWeapon[static_cast<std::size_t>(weapons[i])]) =
        row.LimitWeapons[i];
  // Cut to the shorter of the two in the same way.
  std::copy_n(row.BonusClasses.begin(), std::min(row.BonusClasses.size(), state.BonusClass.size()),
              state.BonusClass.begin());
}

// Works for both kinds of extras, which must therefore share these field names.
template <class Extras>
Spec MakeSpec(const Extras& extras) {
  // The record counts elements from 1 and uses 0 for none, while the enum starts at 0: 1 becomes
  // the enum's value 0, and Max becomes Max - 1, the last one allowed. Anything outside that range
  // becomes None.
  const bool hasElement = extras.element > 0 && extras.element <= static_cast<int>(MagicAttribute::Max);
  return {.Cost = extras.cost,
          .MaxLevel = extras.maxlevel,
          .Element = hasElement ? static_cast<MagicAttribute>(extras.element - 1) : MagicAttribute::None,
          .ElementBaseParam = extras.elementbase,
          .HpBaseParam = extras.hpbase,
          .CpBaseParam = extras.cpbase,
          .LevelUpTable = extras.leveluptable,
          .ElementGrowth = extras.elementgrowth,
          .HpGrowth = extras.hpgrowth,
          .CpGrowth = extras.tpgrowth,
          .ParamUpTable = extras.paramuptable,
          .GearmaidID = extras.gearmaidID,
          .ChildrenChipNum = extras.chipSlotNum};
}

// None when one of the effects is unknown.
std::optional<LimitedEffects> MakeLimitedEffects(const Ref<ChipLimitEffect>& received) {
  if (!received) return std::nullopt;
  // Valid ids run from 1 to Max - 1. The first one outside is reported, and the whole limit is
  // dropped with its times and quests, not just that effect.
  for (auto& effect : received->effects)
    if (effect.effectID <= 0 || effect.effectID >= static_cast<int>(Definition::LimitedEffectID::Max)) {
      SystemError::IsCheck(false, SystemErrorCode::CODE_0594, Format("Illegal EffectID is {0}", effect.effectID), true);
      return std::nullopt;
    }
  return LimitedEffects{received->startTime, received->endTime, received->startQuestNO, received->endQuestNO,
                        received->effects};
}

// The caller must have checked that there is an ability. An effect that is not released yet is
// converted too, with isRelease telling the difference.
WPCAbilityReleaseEffect MakeReleaseEffect(const GearmaidAbility& received) {
  return {.Function = static_cast<Definition::WPCAbilityReleaseFunctionID>(received.effectID),
          .FunctionParamType1 = static_cast<FunctionParamTypeID>(received.effectParamA),
          .FunctionParamType2 = static_cast<FunctionParamTypeID>(received.effectParamB),
          .FunctionParam1 = static_cast<float>(received.effectValueA),
          .FunctionParam2 = static_cast<float>(received.effectValueB),
          .FunctionParam3 = static_cast<float>(received.effectValueC),
          .Trigger = received.trigger,
          .isRelease = received.isRelease,
          .isForceRelease = received.isForceRelease};
}

std::optional<ChildSkillEffect> MakeLinkSkill(const Ref<ChipBoostSkill>& received) {
  // A record with ability 0 counts as no link skill, the same as no record at all.
  if (!received || received->abilityid == 0) return std::nullopt;
  return ChildSkillEffect{.SkillCost = received->skillCost,
                          .SkillID = received->skillType,
                          .PutTiming = static_cast<Definition::LinkSkillPutTimingID>(received->triggerId),
                          .FunctionParamType1 = static_cast<FunctionParamTypeID>(received->skillParam1),
                          .FunctionParamType2 = static_cast<FunctionParamTypeID>(received->skillParam2),
                          .FunctionParam1 = static_cast<float>(received->skillValue1),
                          .FunctionParam2 = static_cast<float>(received->skillValue2),
                          .FunctionParam3 = static_cast<float>(received->skillValue3),
                          .Abilityid = received->abilityid};
}

// What the records of all chips tell. False when the content database does not know the ability.
template <class Extras>
bool Setup(BaseData& chip, const Extras& extras) {
  auto ability = FindAbility(extras.abilityid);
  // Returns before anything is written to the chip.
  if (!ability) return false;
  chip.Static = MakeStatic(*ability);
  SetAbility(chip.Dynamic, *ability);
  // A missing name is no failure here, so a friend's chip goes through without one. The overload
  // for the player's own chips checks the name itself.
  if (auto name = FindAbilityName(extras.abilityid)) chip.Dynamic.AbilityName = name->Name;
  chip.Spec = MakeSpec(extras);
  chip.LimitedEffects = MakeLimitedEffects(extras.limitEffect);
  chip.ChildSkillEffect = MakeLinkSkill(extras.boostSkill);
  return true;
}

using GrowthRow = Chip_GrowthParameter::Information;
using GrowthColumn = std::vector<int32_t> GrowthRow::*;

// Adds up one column of the growth rows, scales the sum and adds the base. With rows of 10, 20 and
// 30 at level 3, a scale of 1.5 and a base of 5 this is 60 * 1.5 + 5 = 95. An awakened chip adds a
// second sum on top, from the column of its awakening table and without the scale: three rows of 2
// make it 101.
int CalcLevelUpAddParam(const BaseData& chip, GrowthColumn column, int baseParam, float growthScale) {
  const auto rows = GetInformation_ChipGrowthParameterByMaxLevel(chip.Dynamic.Level);
  const auto& awakening = chip.Awakening;
  auto valueOf = [column](const GrowthRow& row, int table) {
    // Tables are numbered from 1, the values in a row from 0. A row without a value for the table
    // counts as 0.
    const int32_t* value = ElementAt(row.*column, table - 1);
    return value ? *value : 0;
  };
  // Once awakened, the ordinary growth stops at the level limit from before the awakening, and the
  // awakening table accounts for the rest.
  const auto levels = static_cast<std::size_t>(awakening.IsAwakeninged() ? awakening.BaseMaxLevel : chip.Dynamic.Level);
  int sum = 0;
  // The span may hold fewer rows than there are levels, and first() must not be asked for more
  // than it has.
  for (auto& row : rows.first(std::min(levels, rows.size()))) sum += valueOf(row, chip.Spec.ParamUpTable);
  float value = static_cast<float>(sum) * growthScale + static_cast<float>(baseParam);
  // This sum runs over all the rows, not just those above BaseMaxLevel.
  if (awakening.IsAwakeninged())
    for (auto& row : rows) value += static_cast<float>(valueOf(row, awakening.ParamUpTable));
  return To<int>(Calc::ToHalfAdjust(value, 1));
}

// Shared by both record types. A master number of another kind and a chip that cannot be converted
// end alike: an error with the item number, and null.
template <class Record>
Ref<BaseData> Convert(const Record& common) {
  const auto kind = ItemSerializer::MasterNO::LongToMasterNO(common.masterno).Kind;
  if (kind == Definition::Item::KindID::Chip)
    if (auto chip = ItemSerializer::CommonData::Convert<BaseData>(common)) return chip;
  SystemError::IsCheck(false, SystemErrorCode::CODE_0275, Format("ItemNO[{0}]:Not chip items.", common.itemno), true);
  return nullptr;
}

}  // namespace

// Goes by the item type alone, so neither the ability nor the level plays a part.
bool Parameter::Item::Chip::BaseData::IsMaterialChip() const {
  using enum Definition::Item::TypeID;
  switch (Type) {
    case StrengthMaterial:
    case LiquidationMaterial:
    case EvolutionMaterial:
    case AwakeningMaterial:
    case AwakeningSkillMaterial:
    case TradeMaterial: return true;
    default: return false;
  }
}

bool Parameter::Item::Chip::SetupDetails(BaseData& chip, const CharaItemCommon& common) {
  auto* extras = ItemSerializer::CommonData::ExtrasOf<ChipExParams>(common);
  // Setup has already written to the chip when the name turns out to be missing, so after false
  // its contents are incomplete and not to be used.
  if (!extras || !Setup(chip, *extras) || !FindAbilityName(extras->abilityid)) return false;
  chip.Spec.SynthesisParam = extras->synthesisparam;
  chip.Spec.ReleaseMaterialID = {
      static_cast<uint16_t>(extras->releasematerialid1), static_cast<uint16_t>(extras->releasematerialid2),
      static_cast<uint16_t>(extras->releasematerialid3), static_cast<uint16_t>(extras->releasematerialid4),
      static_cast<uint16_t>(extras->releasematerialid5)};
  chip.Spec.EvolutionID = static_cast<uint16_t>(extras->evolutionid);
  chip.Spec.IsAlreadyHave = extras->chipalreadyhave != 0;
  // Needs both a gearmaid id and the ability record. The effect is stored even while it is not
  // released, but it lowers the equip cost only once it is, and only if that is its function.
  if (extras->gearmaidID > 0 && extras->gearmaidAbility) {
    auto& effect = chip.WPCAbiReleaseEffect.emplace(MakeReleaseEffect(*extras->gearmaidAbility));
    if (effect.isRelease && effect.Function == Definition::WPCAbilityReleaseFunctionID::ChipEquipCostDown)
      chip.DownCost->GearmaidEffect = To<int32_t>(effect.FunctionParam1);
  }
  // Has to come before UpdateParam, which reads the awakening to choose the growth tables and
  // levels.
  chip.Awakening = ChipAwakening::NewChipAwakening(common.masterno, extras->maxAwakeningNum,
                                                   extras->awakeningParamUpTable, extras->chipAwakening, common.param4);
  // Relies on the ability id, type and level in Dynamic; the first two were put there by Setup.
  ItemSerializer::Chip::BaseData::UpdateAbilityInfo(chip);
  ItemSerializer::Chip::BaseData::UpdateParam(chip);
  return true;
}

// A lent chip keeps the cost and probability of the ability row, as UpdateAbilityInfo is not
// called for it.
bool Parameter::Item::Chip::SetupDetails(BaseData& chip, const FriendItemCommon& common) {
  auto* extras = ItemSerializer::CommonData::ExtrasOf<FriendChipExParams>(common);
  if (!extras || !Setup(chip, *extras)) return false;
  chip.EquipInformation = {};  // everybody can equip it, whatever the record says
  // This record is not asked for a number of slots: the skills received are counted instead, and
  // without an awakening there are 0.
  const int slots = extras->chipAwakening ? static_cast<int>(extras->chipAwakening->skills.size()) : 0;
  chip.Awakening = ChipAwakening::NewChipAwakening(common.masterno, slots, extras->awakeningParamUpTable,
                                                   extras->chipAwakening, common.param4);
  ItemSerializer::Chip::BaseData::UpdateParam(chip);
  return true;
}

namespace ItemSerializer {

Ref<BaseData> Chip::BaseData::SetupParameter(const CharaItemCommon& common) { return Convert(common); }
Ref<BaseData> Chip::BaseData::FriendSetupParameter(const FriendItemCommon& common) {
  // Number 0 gives null quietly; passed on to Convert, it would be judged by its kind like any
  // other number.
  return common.masterno == 0 ? nullptr : Convert(common);  // not everybody lends one
}

// Starts from the database row and not from chip.Static, so repeated calls don't pile up the
// bonuses. Type 1 is looked up among the active abilities and type 2 among the support ones; with
// another type or an unknown id the chip keeps its costs.
void Chip::BaseData::UpdateAbilityInfo(Parameter::Item::Chip::BaseData& chip) {
  const auto& state = chip.Dynamic;
  auto ability = state.AbilityType == 1   ? GetInformation_ChipAbilityActiveParameter(state.AbilityID)
                 : state.AbilityType == 2 ? GetInformation_ChipAbilitySupportParameter(state.AbilityID)
                                          : nullptr;
  if (!ability) return;
  int cost = ability->CostCP;
  float probability = ability->CostProb;
  if (state.AbilityLevel > 1) {
    // Level 1 has no bonus, so level 4 gets it three times: a cost of 10 with a bonus of -2
    // becomes 10 - 6 = 4.
    cost += GetCPBonus_ChipAbilityLevelBonusParameter() * (state.AbilityLevel - 1);
    const float bonus = GetCostProbabilityBonus_ChipAbilityLevelBonusParameter();
    for (int level = 1; level < state.AbilityLevel; ++level) probability += bonus;
  }
  // However large the bonuses, the cost stays at 1 or more and the probability at 100 or less: 90
  // with three steps of 4 would be 102 and becomes 100.
  chip.Static.CostCP = std::max(cost, 1);
  chip.Static.CostProbability = std::min(probability, 100.f);
}

// Must run again whenever the level or the awakening changes, since the three results are stored
// and not worked out on reading.
void Chip::BaseData::UpdateParam(Parameter::Item::Chip::BaseData& chip) {
  auto& state = chip.Dynamic;
  const auto& spec = chip.Spec;
  // Without a table or a level there is nothing to add up. The error is reported and the earlier
  // results stay; SetupDetails still succeeds.
  if (spec.ParamUpTable <= 0 || state.Level <= 0) {
    SystemError::IsCheck(false, SystemErrorCode::CODE_0300,
                         Format("ItemNO[{0}]:ParamUpTable or Level is 0.", chip.ItemNO), true);
    return;
  }
  // The three stats differ in column, base and scale, but share the table number and the level.
  // None of them reads an earlier result, so their order is free.
  state.ElementAdd = CalcLevelUpAddParam(chip, &GrowthRow::Attributes, spec.ElementBaseParam, spec.ElementGrowth);
  state.HpAdd = CalcLevelUpAddParam(chip, &GrowthRow::HPs, spec.HpBaseParam, spec.HpGrowth);
  state.CpAdd = CalcLevelUpAddParam(chip, &GrowthRow::CPs, spec.CpBaseParam, spec.CpGrowth);
}

}  // namespace ItemSerializer
