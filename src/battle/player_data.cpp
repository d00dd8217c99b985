/*
 * Works out how strong a player's or ghost's hit is, plus a few smaller figures for friends,
 * support effects and timing. Ids are turned into row numbers through the constant tables here,
 * and the numbers select rows in the regulation database. The two power methods combine those rows
 * with values from the global chip state, write each factor into the caller's AttackerParam, have
 * it recalculate and return the product field. An id without a row gives -1, which callers must
 * test before a lookup.
 */
#include "battle/player_data.hpp"

#include <algorithm>
#include <iterator>

#include "base/number.hpp"
#include "battle/actor/selector.hpp"
#include "battle/chips/chip_function.hpp"
#include "content/regulation_database.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "state/global_chip.hpp"
#include "status/damage_param.hpp"

using namespace Definition;
using Definition::Item::ChipSlot;
namespace Database = Contents::Regulation::Database;

namespace {
using ID = PlayerAttackSpecificID;
using ChipRef = GlobalChip::ChipRef;

// The hits in the order of the content's rows.
// clang-format off
constexpr ID PhotonArtRows[]{
    // RowOf returns an entry's position as its row number, so Rifle_A1a is row 0 and
    // Knuckle_GA1DamageA row 20. Inserting, removing or reordering an entry shifts everything
    // behind it, and those hits would then read another hit's strength.
    ID::Rifle_A1a, ID::Rifle_PA2Shot, ID::Rifle_PA2A, ID::Rifle_PA3A, ID::DSaber_GA1DamageB, ID::DSaber_GA2DamageB,
    ID::DSaber_GA3DamageB, ID::DSaber_PA1DamageB, ID::DSaber_Tornado1A, ID::DSaber_Tornado2A, ID::DSaber_Tornado3A,
    ID::GunSlash_GA1DamageA, ID::GunSlash_GA2DamageA, ID::GunSlash_GA3DamageA, ID::GunSlash_GR1DamageA,
    ID::GunSlash_GR2DamageA, ID::GunSlash_GR3DamageA, ID::GunSlash_PA6DamageA, ID::GunSlash_Specia1GA1DamageA,
    ID::GunSlash_Specia1GR1DamageA, ID::Knuckle_GA1DamageA, ID::Knuckle_GA2DamageA, ID::Knuckle_GA3DamageA,
    ID::Knuckle_PA3DamageA, ID::Launcher_A1Shot, ID::Launcher_A1a, ID::Launcher_A2Shot, ID::Launcher_A2a,
    ID::Launcher_A3Shot, ID::Launcher_A3a, ID::Launcher_PA5a, ID::Launcher_PA11a, ID::Partisan_GA1DamageA,
    ID::Partisan_GA2DamageA, ID::Partisan_GA3DamageA, ID::Partisan_PA2SDamageA, ID::Partisan_PA5SDamageA,
    ID::Partisan_PA5SBlowUpA, ID::Partisan_PA5LDamageA, ID::Partisan_PA5LBlowUpA, ID::Sword_GA1a, ID::Sword_GA2a,
    ID::Sword_GA3a, ID::Sword_PA1UpA, ID::Sword_PA1A, ID::Sword_PA2A, ID::Sword_PA2LA, ID::Sword_PA2MA,
    ID::Sword_PA2HA, ID::Sword_Specia1, ID::TDagger_GA1, ID::TDagger_GA2, ID::TDagger_GA3, ID::TDagger_SpinGear0,
    ID::TDagger_PA1Gear0, ID::TMachineGun_Shot1Gear0, ID::TMachineGun_Shot2Gear0, ID::TMachineGun_Shot3Gear0,
    ID::TMachineGun_ShotSA1Gear0, ID::TMachineGun_PA6_1Gear0, ID::TMachineGun_PA6_2Gear0, ID::WLance_GA1a,
    ID::WLance_GA2a, ID::WLance_GA3a, ID::WLance_PA5A, ID::WLance_PA5TriggerDamageA, ID::WLance_PA5SpinA,
    ID::Rod_GA1a, ID::Rod_GA2a, ID::Rod_GA3a, ID::Wand_GA1b, ID::Wand_GA2b, ID::Wand_GA3b, ID::Talis_GA1a,
    ID::Talis_GA2a, ID::Talis_GA3a, ID::Katana_GA1a, ID::Katana_GA2a, ID::Katana_GA3a, ID::Katana_PA5A,
    ID::CompoundBow_A1c0b, ID::CompoundBow_A2c0b, ID::CompoundBow_A3c0b, ID::CompoundBow_A1c1b,
    ID::CompoundBow_A2c1b, ID::CompoundBow_A3c1b, ID::CompoundBow_PA3c0a, ID::JetBoots_GA1Attack,
    ID::JetBoots_GA2Attack, ID::JetBoots_GA3Attack, ID::JetBoots_PA2Attack, ID::JetBoots_PA2HitAttack,
    ID::DBlade_GA1a, ID::DBlade_GA2a, ID::DBlade_GA3a, ID::DBlade_PA4SGear0, ID::DBlade_PA4EGear0, ID::JustCounter,
    ID::WLance_PA9A, ID::CompoundBow_PA7a, ID::DSaber_PA4DamageB, ID::DSaber_PA4SlashB, ID::DSaber_PA4BlowOutB,
    ID::GunSlash_PA9DamageA, ID::GunSlash_PA9BlowOutA, ID::TDagger_PA8_1Gear0, ID::TDagger_PA8_2Gear0,
    ID::JetBoots_PA4MAttack, ID::JetBoots_PA4MShiftAttack, ID::Sword_PA5LA, ID::Sword_PA5MA, ID::Sword_PA5HA,
    ID::Sword_PA5FinishA, ID::Katana_PA4CA, ID::Katana_PA4A, ID::Knuckle_PA5C1DamageA, ID::Knuckle_PA5C1BlowOutA,
    ID::TMachineGun_PA7_1Gear0, ID::TMachineGun_PA7_2Gear0, ID::TMachineGun_PA7_3Gear0, ID::Rifle_PA4A,
    ID::DBlade_PA7UGear0, ID::DBlade_PA7DGear0, ID::WLance_PA10A, ID::CompoundBow_PA10a, ID::Katana_PA11SlashA,
    ID::Katana_PA11SlashFA, ID::Launcher_PA4Shot, ID::Launcher_PA4a, ID::Launcher_PA4Pa, ID::TDagger_PA10_1Gear0,
    ID::TDagger_PA10_2Gear0, ID::TDagger_PA10_3Gear0, ID::TMachineGun_PA11_1Gear0, ID::TMachineGun_PA11_2Gear0,
    ID::Sword_PA9H, ID::Sword_PA9HBO, ID::DBlade_PA5BGear0, ID::DBlade_PA5EGear0, ID::DBlade_Bladed,
    ID::Knuckle_PA10A2DamageA, ID::Knuckle_PA10B2DamageA, ID::Knuckle_PA10C2DamageA, ID::JetBoots_PA1LAttack,
    ID::JetBoots_PA1LUpperAttack, ID::JetBoots_PA1ShiftAttack, ID::Partisan_PA11LDamageA, ID::Partisan_PA11LFinishA,
    ID::GunSlash_PA7DamageSA, ID::GunSlash_PA7DamageRA, ID::DSaber_PA6DamageB, ID::DSaber_PA6BlowUpB,
    ID::Rifle_PA9CA, ID::Katana_PA6A, ID::Katana_PA6EndA, ID::WLance_PA6TriggerDamageA, ID::WLance_PA6WireA,
    ID::Launcher_PA10Shot, ID::Launcher_PA10a, ID::JetBoots_PA3Attack, ID::JetBoots_PA3ShiftAttack,
    ID::Partisan_PA3SBlowUpA, ID::Partisan_PA3SDamageA, ID::Knuckle_PA8BlowUpA, ID::Knuckle_PA8DamageA,
    ID::Rifle_PA5A, ID::DBlade_PA6Gear0, ID::DBlade_PA6CGear0, ID::TDagger_PA9_1Gear0, ID::TDagger_PA9_2GGear0,
    ID::CompoundBow_PA1c1a, ID::Sword_PA11A, ID::Sword_PA11FinishLA, ID::TMachineGun_PA10_1_1Gear0,
    ID::TMachineGun_PA10_2_1Gear0, ID::DSaber_PA9DamageB, ID::GunSlash_PA11DamageSDA, ID::GunSlash_PA11DamageR3A};
// clang-format on
constexpr ID TechniqueRows[]{
    // Counting starts again at 0 because these rows belong to a separate database table: Barta1A
    // is row 4 here.
    ID::Foie1A,        ID::Foie2AA,       ID::Gifoie1A,        ID::Gifoie2AA,       ID::Barta1A,      ID::Barta2AA,
    ID::Gibarta1A,     ID::Gibarta2AA,    ID::Zonde1A,         ID::Zonde2AA,        ID::Gizonde1A,    ID::Gizonde2AA,
    ID::Razonde1A,     ID::Razonde2AA,    ID::Zan1A,           ID::Zan2AA,          ID::Gizan1A,      ID::Gizan2AA,
    ID::GizanExp2AA,   ID::Grantz1A,      ID::GrantzExp1A,     ID::Grantz2AA,       ID::GrantzExp2AA, ID::Gigrantz1A,
    ID::GigrantzExp1A, ID::Gigrantz2AA,   ID::GigrantzExp21AA, ID::GigrantzExp22AA, ID::Megido1A,     ID::Megido2AA,
    ID::MegidoExp1A,   ID::MegidoExp2AA,  ID::Gimegido1A,      ID::Gimegido2AA,     ID::Nafoie1A,     ID::Sazan1A,
    ID::Nazonde2AA,    ID::NazondeExp2AA, ID::Nabarta1A,       ID::Ilmegido1A,      ID::Ilmegido2AA,  ID::Ilgrantz1A,
    ID::Ilgrantz2AA};

// Their rows, by the weapon's and the element's thousand.
constexpr int PhotonArtBases[14][5]{
    {9, 10, 26, 38, 56},  {13, 20, 32, 46, -1}, {8, 7, 42, 50, -1},   {11, 24, 36, 54, -1}, {2, 22, 44, 58, -1},
    {4, 28, 40, 40, 51},  {3, 23, 43, 59, -1},  {0, 1, 30, 45, 52},   {5, 6, 35, 48, -1},   {12, 29, 37, 57, -1},
    {14, 27, 34, 47, -1}, {15, 21, 33, 55, -1}, {18, 25, 41, 49, -1}, {19, 31, 39, 53, -1}};
// Both tables cover the same id numbers: 1001 is row 0 here but row 9 among the photon arts. The
// number alone can't tell them apart, so the caller must choose the table. -1 marks a place
// without a row.
constexpr int TechniqueBases[6][7]{{0, 1, -1, -1, 2, 17, -1},    {3, 4, -1, -1, 5, 20, -1},
                                   {6, 7, 8, -1, -1, 19, -1},    {9, 10, -1, 18, -1, -1, -1},
                                   {11, 12, -1, 13, 14, -1, 22}, {15, 16, -1, -1, -1, -1, 21}};
// These two rows are absent from PhotonArtBases because they are chosen by weapon for special
// actions, not by id.
constexpr int GuardCounter = 16, ModeShift = 17;

// Splits an id into thousands for the line and the remainder for the column, both counted from 1.
// With the technique table, 1005 gives kind 0 and place 4, so row 2.
template <int Kinds, int Count>
int BaseOf(const int (&rows)[Kinds][Count], SpAttackID id) {
  const int number = static_cast<int>(WithoutCopy(id)), kind = number / 1000 - 1, place = number % 1000 - 1;
  // The bounds are tested before indexing, so 0, 1000 or a thousand beyond the table yields -1
  // instead of a read outside the array.
  return kind >= 0 && kind < Kinds && place >= 0 && place < Count ? rows[kind][place] : -1;
}

// The row of a hit. Bare hands are as strong as knuckles.
template <std::size_t Count>
int RowOf(const ID (&rows)[Count], ID id) {
  // The offset from the first bare hand hit is carried over to the first knuckle hit. This relies
  // on both groups of three having consecutive enum values in the same order.
  if (id >= ID::BareHands_GA1DamageA && id <= ID::BareHands_GA3DamageA)
    id = static_cast<ID>(static_cast<int>(id) - static_cast<int>(ID::BareHands_GA1DamageA) +
                         static_cast<int>(ID::Knuckle_GA1DamageA));
  auto found = std::find(std::begin(rows), std::end(rows), id);
  return found == std::end(rows) ? -1 : static_cast<int>(found - std::begin(rows));
}

// The chip under the one in the slot, which the ghost uses.
ChipRef GhostChip(ChipSlot slot) {
  auto children = Global::chip->GetChildChipList(slot);
  // An empty slot list becomes null, so each user of this function has to check the result.
  return children.empty() ? nullptr : children.front();
}

// A ghost is stronger with a chip whose ability has grown.
float GhostCoefficient(const ActorPartial::Selector& selector, ChipSlot slot) {
  // 1 is the neutral factor, returned for everyone but a ghost and for attacks that come from no
  // slot.
  if (selector.actorID != Actor::ID::Ghost || slot == ChipSlot::None) return 1;
  ChipRef chip = GhostChip(slot);
  // A maximum level of 0 has to be caught here, as the division below uses it.
  if (!chip || chip->Dynamic.AbilityMaxLevel == 0) return 1;
  // The cast to float keeps the fraction: level 5 of 20 gives 0.25. The cap holds the factor at 1
  // when the level exceeds the maximum.
  return std::min(static_cast<float>(chip->Dynamic.AbilityLevel) / static_cast<float>(chip->Dynamic.AbilityMaxLevel),
                  1.0f);
}
}  // namespace

void PlayerData::AddFrinedTimer(int companion, float part) {
  float& timer = m_FriendTimer.at(static_cast<std::size_t>(companion));
  // Full is 1, and anything beyond it is dropped: 0.75 plus 0.5 leaves 1, not 1.25. There is no
  // lower limit for a negative part.
  timer = std::min(timer + part, 1.0f);
}
void PlayerData::RecoveryFriendAssistGauge(float ratio) {
  // The gauge is set to a share of the maximum, whatever it held before: with a maximum of 200, a
  // ratio of 0.5 gives 100. The ratio is not clamped here.
  FriendCurrent = To<int>(static_cast<float>(FriendMaximum) * ratio);
}

float PlayerData::GetPlayerSpecificMagnification(const ActorPartial::Selector& selector, bool usesSkill,
                                                 BattleUtility::AttackerParam& attacker, ID id, ChipSlot slot) {
  // Both lists are searched, but the art is tried first. The technique table is consulted only
  // when no art row was found.
  const int art = RowOf(PhotonArtRows, id), technique = RowOf(TechniqueRows, id);
  float power = 1;
  if (auto row = art < 0 ? nullptr : Database::GetInformation_PAIndividualParameter(art))
    power = row->Power;
  else if (auto other = technique < 0 ? nullptr : Database::GetInformation_TEIndividualParameter(technique))
    power = other->Power;
  else
    SystemError::IsCheck(false, SystemErrorCode::CODE_0661, "A hit has no strength", true);

  // A photon art counts as a skill even without a slot, whereas any other hit, techniques
  // included, needs a real one.
  const bool hasSkill = usesSkill && (art >= 0 || slot != ChipSlot::None);
  ChipFunction::SetSkillMagnification(hasSkill);
  attacker.m_SkillPowerCoeff = power;
  const bool isGhost = selector.actorID == Actor::ID::Ghost;
  attacker.m_PATEPowerCoeff = hasSkill ? ChipFunction::GetStrengtheningRatio(slot, isGhost) : 1;
  attacker.m_PATEPowerACoeff = hasSkill ? ChipFunction::GetStrengtheningRatioA() : 1;
  attacker.m_PATEPowerBCoeff = hasSkill ? ChipFunction::GetStrengtheningRatioB() : 1;
  // Without a skill, this factor and the three ratios above are set to 1 rather than skipped, so
  // values from an earlier hit can't linger in a reused attacker.
  attacker.m_GhostOnlyPATEPowerCoeff = hasSkill ? GhostCoefficient(selector, slot) : 1;
  // Keep this after the five assignments, since the value returned below is read back from the
  // attacker and not computed here.
  attacker.RecalculationSpAtkPowerCoeff(0);
  return attacker.m_SpAtkPowerCoeff;
}

float PlayerData::GetPlayerBasicAttackPower(BattleUtility::AttackerParam& attacker, ChipSlot slot, SpAttackID id,
                                            FunctionID function, WeaponType weapon, bool isGhost, bool isCompanion) {
  float percent = Global::chip->GetPalletAbility(slot).FunctionParam2;
  // For a ghost, the percentage of the chip in the slot is replaced: techniques and arts look
  // theirs up by attack id, and other functions use the ability of the chip in the first link
  // slot.
  if (isGhost) {
    const int number = static_cast<int>(id);
    percent = function == FunctionID::Technic ? Database::GetInformation_Ghost_AttackCoeff_Technic(number)
              : function == FunctionID::PhotonArts
                  ? Database::GetInformation_Ghost_AttackCoeff_PhotonArts(number)
                  : Global::chip->GetPalletChildChipAbility(slot, LinkSlotID::LinkSlot1).FunctionParam2;
    // A negative figure counts as no bonus, so -20 leaves the factor at 1 instead of 0.8. Only
    // ghosts get this floor.
    percent = std::max(percent, 0.0f);
  }

  // Being optional, this separates a row whose power is 0 from having no row at all, which matters
  // for the percentage below.
  std::optional<float> base;
  if (function == FunctionID::Technic) {
    const int place = BaseOf(TechniqueBases, id);
    if (auto row = place < 0 ? nullptr : Database::GetInformation_TEBaseParameter(place)) base = row->Power;
  } else {
    // Normal attacks, and special actions with weapons other than these two, get -1 and so stay
    // without a base.
    const int place = function == FunctionID::PhotonArts      ? BaseOf(PhotonArtBases, id)
                      : function != FunctionID::SpecialAction ? -1
                      : weapon == WeaponType::Sword           ? GuardCounter
                      : weapon == WeaponType::GunSlash        ? ModeShift
                                                              : -1;
    if (auto row = place < 0 ? nullptr : Database::GetInformation_PABaseParameter(place)) base = row->Power;
  }
  attacker.m_PATE_BasePowerCoeff = base.value_or(1);
  // The percentage counts only along with a base row: 30 gives 1.3 with one, but 1 without.
  attacker.m_PATE_Param2Power = base ? 1 + percent / 100 : 1;
  attacker.m_Chip_BasePower = isCompanion ? 1 : ChipFunction::GetBasePowerRatio();
  attacker.RecalculationBasePowerCoeff();
  return attacker.m_BasePowerCoeff;
}

// Only the technique table is searched, so pass technique ids only: an art numbered 1001 would
// find a technique's row. -1 means there is no attribute.
int PlayerData::GetPlayerBasicAttackAttributeStateID(SpAttackID id) {
  const int place = BaseOf(TechniqueBases, id);
  auto row = place < 0 ? nullptr : Database::GetInformation_TEBaseParameter(place);
  return row ? row->AttributeID : -1;
}

// The attack is stored as a number in the child chip's first boost parameter. Without a child chip
// the result is Dummy.
SpAttackID PlayerData::GetGhostAttack(ChipSlot slot) {
  ChipRef chip = GhostChip(slot);
  return chip ? static_cast<SpAttackID>(To<int>(chip->Static.FunctionBoostParam1)) : SpAttackID::Dummy;
}
float PlayerData::GetSupportTechnicEffectTime(ChipSlot slot) {
  ChipRef chip = GhostChip(slot);
  // The null test must come first, as the function is read through the same pointer.
  if (!chip || chip->Static.Function != FunctionID::Technic) return 0;
  const auto id = WithoutCopy(GetGhostAttack(slot));
  // WithoutCopy is applied before comparing, as in BaseOf, so ids are matched in the same form in
  // both places.
  const bool isSupport = id == SpAttackID::TEC_Shifta || id == SpAttackID::TEC_Deband;
  return isSupport ? static_cast<float>(chip->Static.CoolTimeSupportType) : 0;
}

// Overtime costs a point for each percent.
int PlayerData::CalculateNormalExtinctTime(float judgmentTime, float lapsedTime) {
  // Dropping the fraction first means a started unit isn't charged: with a limit of 60, a time of
  // 60.9 still scores 100.
  const float lapsed = std::trunc(lapsedTime);
  // A limit of 0 or less also gives full points, which keeps the division below from dividing by
  // zero.
  if (judgmentTime <= 0 || judgmentTime > lapsed) return 100;
  // A limit of 60 and a time of 75 is 25 percent over, leaving 75 points. From double the limit
  // onwards the result stays at 0.
  return std::max(100 - To<int>((lapsed - judgmentTime) / judgmentTime * 100), 0);
}
