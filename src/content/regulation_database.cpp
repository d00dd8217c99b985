/*
 * Answers lookups in the regulation tables: a caller passes a level, key, rarity or experience and
 * gets a row, a value from it or a small collection. A RegulationID picks the table and a Format
 * type says how to read it, so the two have to match. Many searches take the first row that fits,
 * which makes the order of the rows part of the data's meaning. A miss gives null, a neutral value
 * or a row of defaults, depending on the function, and some misses are also reported through
 * SystemError::IsCheck. The functions keep no state of their own between calls.
 */
#include "content/regulation_database.hpp"

#include "base/format.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "definitions/system_error.hpp"

namespace Contents::Regulation::Database {
namespace {

// Of rows that are equally near the first counts. Levels of 0 and less are never found from above.
template <class Format, class Test>
Ref<const RowOf<Format>> Nearest(const Rows<Format>& rows, int level, bool searchesBelow, Test test) {
  // Points into rows, which the caller keeps alive during the search; only the winner is turned
  // into a Ref.
  const RowOf<Format>* best = nullptr;
  // The bound starts at the far end and moves to the best level so far, so one pass over unsorted
  // rows is enough. With rows at 10, 20 and 30 and level 25, searching below ends at 20 and
  // searching above at 30. From above, only levels under 99999 can be found.
  int bound = searchesBelow ? 0 : 99999;
  for (auto& row : rows) {
    const bool isNearer =
        searchesBelow ? row.Level <= level && row.Level > bound : row.Level >= level && row.Level < bound;
    // The bound moves only for rows that pass the test, so a rejected row cannot hide a farther
    // one that fits.
    if (!isNearer || !test(row)) continue;
    best = &row;
    bound = row.Level;
  }
  return best ? rows.Share(*best) : nullptr;
}

// Gives -1 when there is no row, which keeps a miss apart from a stored coefficient of 0; callers
// have to check for it before multiplying.
float GhostAttackCoeff(RegulationID table, NumberKey spAttackID) {
  auto row = FirstBy<Ghost_AttackCoeff::Format, &Ghost_AttackCoeff::Information::SpAttackID>(table, spAttackID);
  return row ? static_cast<float>(row->AttackCoeff) : -1;
}

// Keeps the order of the rows and any repeated IDs.
template <class Format>
std::vector<int> IDsOf(RegulationID table) {
  std::vector<int> ids;
  for (auto& row : Rows<Format>(table)) ids.push_back(row.ID);
  return ids;
}

// Of a table with a single row.
template <class Format>
auto OnlyRow(RegulationID id) {
  // Information is a single Ref here and not a list, so null can mean a missing table or a table
  // without its row.
  auto table = Get<Format>(id);
  return table ? table->Information : nullptr;
}

using LimitBreak = SpecialEquipment_LimitBreakUnit::Information;
// The member pointer names the column that matters. A key may have several rows that raise
// different limits, so rows with 0 in that column are passed over: of two rows with CPLimitBreak 0
// and 10, a search for that column gives the second.
Ref<const LimitBreak> LimitBreakWith(int32_t LimitBreak::*value, NumberKey kind, NumberKey type, NumberKey sub,
                                     NumberKey index) {
  for (auto& row :
       AllBy<SpecialEquipment_LimitBreakUnit::Format, &LimitBreak::Kind, &LimitBreak::Type, &LimitBreak::Sub,
             &LimitBreak::Index>(RegulationID::SpecialEquipment_LimitBreakUnit, kind, type, sub, index))
    if (row.get()->*value != 0) return row;
  return nullptr;
}

}  // namespace

// The level alone decides, so the test accepts every row.
Ref<const Enemy_BaseParameter::Information> GetInformation_EnemyBaseParameter(int level, bool searchesBelow) {
  return Nearest(Rows<Enemy_BaseParameter::Format>(RegulationID::Enemy_BaseParameter), level, searchesBelow,
                 [](auto&) { return true; });
}
Ref<const Enemy_IndividualParameter::Information> GetInformation_EnemyIndividualParameter(uint32_t id, int level,
                                                                                          bool searchesBelow) {
  // The id is tested within the search, so the nearest level is chosen among the rows of this
  // enemy only.
  auto found = Nearest(Rows<Enemy_IndividualParameter::Format>(RegulationID::Enemy_IndividualParameter), level,
                       searchesBelow, [id](auto& row) { return row.ID == id; });
  // The result of the check is not used: a miss is reported, and the caller still gets null.
  SystemError::IsCheck(found != nullptr, SystemErrorCode::CODE_0088, "EnemyIndividualParameter set dummy.", true);
  return found;
}

// Takes the first row whose level reaches that of the enemy, which is the closest one only while
// the rows ascend. With rows at 50 and 100, level 60 gives the row of 100.
Ref<const EGearmaid_EnemyLvEnduranceValue::Information> GetInformation_EGearmaid_EnemyLvEnduranceValue(int enemyLevel) {
  Rows<EGearmaid_EnemyLvEnduranceValue::Format> rows(RegulationID::EGearmaid_EnemyLvEnduranceValue);
  auto found = rows.First([=](auto& row) { return row.EnemyLevel >= enemyLevel; });
  // An enemy above the highest listed level gets the last row.
  return found ? found : rows.At(std::ssize(rows) - 1);
}

float GetInformation_Ghost_AttackCoeff_PhotonArts(NumberKey spAttackID) {
  return GhostAttackCoeff(RegulationID::Ghost_AttackCoeff_PhotonArts, spAttackID);
}
float GetInformation_Ghost_AttackCoeff_Technic(NumberKey spAttackID) {
  return GhostAttackCoeff(RegulationID::Ghost_AttackCoeff_Technic, spAttackID);
}

// The tables of the weapon types have consecutive ids in the order of Definition::WeaponType,
// beginning with the sword, so the number of the type serves as the offset.
Ref<const WeaponSpecific::Information> GetRegulationID_WeaponSpecific(Definition::WeaponType weaponType, int index) {
  const int place = static_cast<int>(weaponType);
  // A value outside the enum would otherwise be turned into the id of an unrelated table.
  if (place < 0 || weaponType >= Definition::WeaponType::Max) return nullptr;
  return GetInformation_WeaponSpecific(
      static_cast<RegulationID>(static_cast<int>(RegulationID::WeaponSpecific_Sword) + place), index);
}

// Item types count from 1, hence the - 1: type 1 is the sword table and type 2 the one after it.
// Types outside the run from Sword to Tact give RegulationID{-1}.
RegulationID GetRegulationID_WeaponAvatarModel(NumberKey itemType) {
  auto table = static_cast<RegulationID>(static_cast<int>(RegulationID::WeaponAvatarModel_Sword) + itemType.value - 1);
  return table >= RegulationID::WeaponAvatarModel_Sword && table <= RegulationID::WeaponAvatarModel_Tact
             ? table
             : RegulationID{-1};
}

std::map<int64_t, Ref<const WeaponAvatarModel::Information>> GetInformationDict_WeaponAvatarModel() {
  std::map<int64_t, Ref<const WeaponAvatarModel::Information>> models;
  // Runs until the id function answers -1, so a table added between Sword and Tact is included
  // without a change here.
  for (int type = 1; GetRegulationID_WeaponAvatarModel(type) != RegulationID{-1}; ++type) {
    Rows<WeaponAvatarModel::Format> rows(GetRegulationID_WeaponAvatarModel(type));
    // An existing entry is left alone by emplace, so the first row with a master number stays.
    for (auto& row : rows) models.emplace(row.MasterNO, rows.Share(row));
  }
  return models;
}

Ref<const WeaponAvatarModel::Information> GetWeaponAvatarModelByMasterNo(int64_t masterNo) {
  // The item type lies in bits 16 to 31 of the master number, and the cast drops everything above.
  // For 0x30005 the shift gives 3, the table two after that of the sword.
  const auto itemType = static_cast<int16_t>(masterNo >> 16);
  auto row = FirstBy<WeaponAvatarModel::Format, &WeaponAvatarModel::Information::MasterNO>(
      GetRegulationID_WeaponAvatarModel(itemType), masterNo);
  // A miss gives a new row with default values, so callers need no null test but cannot see from
  // the Ref that nothing was found.
  return row ? row : New<WeaponAvatarModel::Information>();
}

Ref<const WeaponAttachmentSetting::Information> GetInformation_WeaponAttachmentSetting(
    Definition::WeaponType weaponType, const std::string& weaponName) {
  // The names are compared by containment, not equality, so several rows may fit one weapon and
  // the earliest wins. The leading :: selects the global text function over the table test of the
  // same name.
  return Rows<WeaponAttachmentSetting::Format>(RegulationID::WeaponAttachmentSetting).First([&](auto& row) {
    return row.WeaponType == static_cast<int>(weaponType) && ::Contains(weaponName, row.WeaponName);
  });
}

Rows<Chip_GrowthParameter::Format> GetInformation_ChipGrowthParameterByMaxLevel(int maxLevel) {
  // Cuts the table at the first row above maxLevel. The rows have to ascend by LV, as a lower
  // level after that point would be lost.
  return Rows<Chip_GrowthParameter::Format>(RegulationID::Chip_GrowthParameter).Until([=](auto& row) {
    return row.LV > maxLevel;
  });
}

Ref<const Chip_AbilityLevelBonusParameter::Information> GetInformation_ChipAbilityLevelBonusParameter() {
  return OnlyRow<Chip_AbilityLevelBonusParameter::Format>(RegulationID::Chip_AbilityLevelBonusParameter);
}
Ref<const Mag_EnergyLevelSetting::Information> GetInformation_MagEnergyLevelSetting() {
  return OnlyRow<Mag_EnergyLevelSetting::Format>(RegulationID::Mag_EnergyLevelSetting);
}
Ref<const Mag_FoodExcludeRaritySetting::Information> GetInformation_MagFoodExcludeRaritySetting() {
  return OnlyRow<Mag_FoodExcludeRaritySetting::Format>(RegulationID::Mag_FoodExcludeRaritySetting);
}

// A column of such a row, which has to be there.
#define REQUIRED(Type, Name, Find, column, code, text)                                               \
  Type Name() {                                                                                      \
    auto row = Find();                                                                               \
    return SystemError::IsCheck(row != nullptr, SystemErrorCode::code, text) ? Type() : row->column; \
  }
// Each use makes a getter that looks up the row anew and copies one column. IsCheck answers true
// when its condition fails, and the getter then returns Type(), which is 0 or an empty list. The
// codes differ by getter, so a report shows which column was wanted.
REQUIRED(int, GetCPBonus_ChipAbilityLevelBonusParameter, GetInformation_ChipAbilityLevelBonusParameter, CostCPBonus,
         CODE_0095, "GetChipAbilityLevelBonusParameterInformation returns null.")
REQUIRED(float, GetCostProbabilityBonus_ChipAbilityLevelBonusParameter, GetInformation_ChipAbilityLevelBonusParameter,
         CostProbabilityBonus, CODE_0096, "GetChipAbilityLevelBonusParameterInformation returns null.")
REQUIRED(int, GetMaxEnergy_MagEnergyLevelSetting, GetInformation_MagEnergyLevelSetting, MaxEnergy, CODE_0089,
         "Mag_EnergyLevelSetting returns null.")
REQUIRED(int, GetIncEnergy_MagEnergyLevelSetting, GetInformation_MagEnergyLevelSetting, IncEnergyByGiveFoodAtATime,
         CODE_0090, "Mag_EnergyLevelSetting returns null.")
REQUIRED(int, GetLevelCap_MagEnergyLevelSetting, GetInformation_MagEnergyLevelSetting, MagTotalLevelCap, CODE_0091,
         "Mag_EnergyLevelSetting returns null.")
REQUIRED(std::vector<int>, GetLevelExpTable_MagEnergyLevelSetting, GetInformation_MagEnergyLevelSetting,
         MagStatusLevelExp, CODE_0092, "Mag_EnergyLevelSetting returns null.")
REQUIRED(std::vector<int>, GetRarityListCommon_MagFoodExcludeRaritySetting, GetInformation_MagFoodExcludeRaritySetting,
         RarityListCommon, CODE_0093, "MagFoodExcludeRaritySetting returns null.")
REQUIRED(std::vector<int>, GetRarityListEquip_MagFoodExcludeRaritySetting, GetInformation_MagFoodExcludeRaritySetting,
         RarityListEquip, CODE_0094, "MagFoodExcludeRaritySetting returns null.")

int GetDownCost_ChipCostDownParam(int grindCount, int costDownLevel) {
  auto row = FirstBy<Chip_CostDownParam::Format, &Chip_CostDownParam::Information::GrindNum>(
      RegulationID::Chip_CostDownParam, grindCount);
  // Levels count from 1 while the list counts from 0. With DownCosts of 1, 2 and 4, level 3 gives
  // 4, and levels 0 and 4 both give 0.
  const bool isListed = row && costDownLevel > 0 && costDownLevel <= std::ssize(row->DownCosts);
  return isListed ? row->DownCosts[static_cast<std::size_t>(costDownLevel - 1)] : 0;
}

bool GetAbilityLevelUpParameter(int element, int rarity, int abilityGroup) {
  using Row = Chip_AbilityLevelParameter::Information;
  // The table numbers elements one higher than the callers do, so element 0 is looked up as 1.
  auto row = FirstBy<Chip_AbilityLevelParameter::Format, &Row::Element, &Row::Rarity, &Row::AbilityGroup>(
      RegulationID::Chip_AbilityLevelParameter, element + 1, rarity, abilityGroup);
  // A combination without a row counts as one that does not level up.
  return row && row->IsLevelUp;
}

int GetValue_GrindMagnification(GrindMagnificationType type, uint32_t rarity, uint32_t grind) {
  struct Band {
    const char* tag;
    uint32_t maxRarity;
  };
  // A band covers the rarities above the previous maxRarity up to its own, so the entries have to
  // ascend. Rarity 5 passes weapon_01 and stops at weapon_04.
  static constexpr Band weapons[] = {{"weapon_01", 3},  {"weapon_04", 6},  {"weapon_07", 9},
                                     {"weapon_10", 10}, {"weapon_11", 11}, {"weapon_12", 12},
                                     {"weapon_13", 13}, {"weapon_14", 14}, {"weapon_15", 15}};
  // Add-ons have one band for 12 to 15, where weapons have four.
  static constexpr Band addOns[] = {{"addon_01", 3},  {"addon_04", 6},  {"addon_07", 9},
                                    {"addon_10", 10}, {"addon_11", 11}, {"addon_12", 15}};
  // Rarity 0 would otherwise fall into the first band.
  if (rarity == 0) return 0;
  // The walk has no end test. It stops because the rarity is capped at 15 and both lists close
  // with a band that reaches 15; lowering that last maxRarity would let it run past the array.
  const Band* band = type == GrindMagnificationType::Weapon ? weapons : addOns;
  while (std::min(rarity, 15u) > band->maxRarity) ++band;
  auto row = GetInformation_GrindMagnification(band->tag);
  int sum = 0;
  // Adds up the first values, one for each grind. With values 1, 2 and 3, grind 2 gives 3 and
  // grind 10 gives 6. A missing row ends the loop before Val is touched, and the cast makes each
  // value count as 0 to 255.
  for (std::size_t i = 0; row && i < std::min<std::size_t>(grind, row->Val.size()); ++i)
    sum += static_cast<uint8_t>(row->Val[i]);
  return sum;
}

Mastery_ClassLevel::Information GetInformation_MasteryClassLevel() {
  // Returns a copy, so callers can change it without touching the table.
  if (auto row = OnlyRow<Mastery_ClassLevel::Format>(RegulationID::Mastery_ClassLevel)) return *row;
  // Without the table, these two rates are set here and the other members keep their defaults.
  Mastery_ClassLevel::Information settings;
  settings.DefaultAttenuationRate = 0.975f;
  settings.AppropriateClassBonus = 0.01f;
  return settings;
}

// Passes its own column, so this and the ResistAbnormal lookup can give different rows for the
// same key.
Ref<const LimitBreak> GetInformation_SpecialEquipmentLimitBreakUnit_CP(NumberKey kind, NumberKey type, NumberKey sub,
                                                                       NumberKey index) {
  return LimitBreakWith(&LimitBreak::CPLimitBreak, kind, type, sub, index);
}
Ref<const LimitBreak> GetInformation_SpecialEquipmentLimitBreakUnit_ResistAbnormal(NumberKey kind, NumberKey type,
                                                                                   NumberKey sub, NumberKey index) {
  return LimitBreakWith(&LimitBreak::AbnormalResistValue, kind, type, sub, index);
}

std::string GetTagFromRarity(int rarity) {
  // Both ends belong to the band, and where bands overlap the earlier row wins. The tag found here
  // is the key into the other GWeapon tables.
  auto row = Rows<GWeapon_GrindRarityTable::Format>(RegulationID::GWeapon_GrindRarityTable).First([=](auto& row) {
    return row.MinRarity <= rarity && rarity <= row.MaxRarity;
  });
  return row ? row->Tag : "";
}

// Shared by GetPoint_GammaWeapon and GetGrindRate_GammaWeapon, so that both read the rate of a
// level from the same row.
static Ref<const GWeapon_MagnificationTable::Information> GammaRates(const std::string& tag) {
  return FirstBy<GWeapon_MagnificationTable::Format, &GWeapon_MagnificationTable::Information::Tag>(
      RegulationID::GWeapon_GrindMagnification, tag);
}

// Works out level, progress and rate from the total experience. The rarity gives a tag, and the
// tag gives two lists: the experience thresholds and the rate of each level.
GammaPoint GetPoint_GammaWeapon(int rarity, int64_t experience) {
  for (auto [table, text] :
       {std::pair{RegulationID::GWeapon_GrindRarityTable,
                  "Regulation.bin : GWeapon_GrindRarityTable rarityFormat is null."},
        {RegulationID::GWeapon_GrindTable, "Regulation.bin : GWeapon_GrindTable tableFormat is null."},
        {RegulationID::GWeapon_GrindMagnification,
         "Regulation.bin : GWeapon_GrindMagnification magnificationFormat is null."}})
    if (SystemError::IsCheck(Contains(table), SystemErrorCode::CODE_0587, text)) return {};

  const std::string tag = GetTagFromRarity(rarity);
  auto thresholds =
      FirstBy<GWeapon_GrindTable::Format, &GWeapon_GrindTable::Information::Tag>(RegulationID::GWeapon_GrindTable, tag);
  // A tag without thresholds ends here without a report, unlike one without rates.
  if (!thresholds) return {};
  auto rates = GammaRates(tag);
  SystemError::IsCheck(rates != nullptr, SystemErrorCode::CODE_0587,
                       Format("GetPoint_GammaWeapon : maginificationTable for {0} is null", tag), true);
  if (!rates) return {};  // who has such a weapon can go on playing

  // The levels end before the first zero that follows another rate.
  auto end = std::adjacent_find(rates->Table.begin(), rates->Table.end(), [](float a, float b) { return a && !b; });
  // The position of the last rate plus one is the number of levels. Rates of 0, 0.1, 0.2, 0 and 0
  // give 3, since the leading zero does not end the list. A list without such a closing zero gives
  // 0.
  const auto maxLevel = end == rates->Table.end() ? 0 : end - rates->Table.begin() + 1;

  // Thresholds are running totals in ascending order. The position of the first one not yet
  // reached equals the number already reached, and experience equal to a threshold counts as
  // reaching it.
  auto above = std::find_if(thresholds->Table.begin(), thresholds->Table.end(),
                            [=](uint32_t threshold) { return threshold > experience; });
  // Further thresholds can be passed after the last level that has a rate, so the level is capped.
  const auto level = std::min(above - thresholds->Table.begin(), maxLevel);
  GammaPoint point;
  point.level = static_cast<uint8_t>(level);
  // Past the last threshold there is nothing to measure against, so current and next keep their
  // defaults.
  if (above != thresholds->Table.end()) {
    // With thresholds of 100, 300 and 600 and 350 experience, the level is 2, current is 50 and
    // next is 250, provided that there are more than two levels. Below the first threshold,
    // current is the whole experience.
    point.current = static_cast<int>(experience - (above == thresholds->Table.begin() ? 0 : above[-1]));
    point.next = level == maxLevel ? 0 : static_cast<int>(*above - experience);
  }
  // Level 1 uses the first rate; at level 0 there is none and the default stays. The cap on the
  // level keeps the index within the list.
  if (level > 0) point.grindRate = rates->Table[static_cast<std::size_t>(level - 1)];
  return point;
}

float GetGrindRate_GammaWeapon(int rarity, int level) {
  const auto rates = GammaRates(GetTagFromRarity(rarity));
  // For level 0 or less the cast wraps to a huge number, so the single size test below refuses
  // levels that are too low as well as too high.
  const auto place = static_cast<std::size_t>(level - 1);
  return rates && place < rates->Table.size() ? rates->Table[place] : 0;
}

std::vector<uint64_t> GetMasterNO_GWeaponList() {
  // Only the first row is read; the result is a copy of its list, or an empty one.
  auto row = Rows<GWeapon_List::Format>(RegulationID::GWeapon_List).At(0);
  return row ? row->MasterNo : std::vector<uint64_t>();
}

// Goes through the tag, so all rarities of one band share the same row.
Ref<const GWeapon_GrindInfo::Information> GetGammaWeaponGrindInfo(int rarity) {
  return FirstBy<GWeapon_GrindInfo::Format, &GWeapon_GrindInfo::Information::Tag>(RegulationID::GWeapon_GrindInfo,
                                                                                  GetTagFromRarity(rarity));
}

Ref<const GWeapon_GrindItem::Information> GetGammaWeaponGrindGrinder(int rarity) {
  return FirstBy<GWeapon_GrindItem::Format, &GWeapon_GrindItem::Information::Tag>(RegulationID::GWeapon_GrindItem,
                                                                                  GetTagFromRarity(rarity));
}

std::map<uint32_t, uint32_t> GetGammaWeaponGrindMaterialPayment() {
  std::map<uint32_t, uint32_t> payments;
  // Fills in 1 to 15 first, so each of these rarities has an entry even when the table lacks it.
  for (uint32_t rarity = 1; rarity <= 15; ++rarity) payments[rarity] = 0;
  // Assignment replaces the zero, and among rows of equal rarity the last one wins.
  for (auto& row : Rows<GWeapon_GrindPayment::Format>(RegulationID::GWeapon_GrindPayment))
    payments[row.Rarity] = row.Payment;
  return payments;
}

Ref<const Ring_LevelExpSetting::Information> GetInformationByRingExp_RingLevelExpSetting(uint32_t experience) {
  Rows<Ring_LevelExpSetting::Format> rows(RegulationID::Ring_LevelExpSetting);
  // Finds the first row that is still out of reach, and the row before it is the current one. This
  // needs ascending totals: with 0, 100 and 300, an experience of 250 gives the row of 100, and
  // exactly 300 gives the row of 300.
  auto above = std::find_if(rows.begin(), rows.end(), [=](auto& row) { return row.AccumulationExp > experience; });
  return rows.At(above - rows.begin() - 1);
}

// Reads the setting from the row with ID 0, and gives 0 if that row is absent.
int GetCount_RingMaxGrindSetting() {
  auto row = FirstBy<Ring_MaxGrindSetting::Format, &Ring_MaxGrindSetting::Information::ID>(
      RegulationID::Ring_MaxGrindSetting, 0);
  return row ? static_cast<int>(row->Value) : 0;
}

Ref<const Mag_FoodSetting::Information> GetInformation_MagFoodSetting(NumberKey kind, NumberKey type,
                                                                      NumberKey rarity) {
  using Row = Mag_FoodSetting::Information;
  // Type 6 uses the rows of type 5, so rows listed under 6 would not be found by this function.
  return FirstBy<Mag_FoodSetting::Format, &Row::Kind, &Row::Type, &Row::Rarity>(RegulationID::Mag_FoodSetting, kind,
                                                                                type.value == 6 ? 5 : type, rarity);
}

Ref<const Mag_FoodAdjustSetting::Information> GetInformation_MagFoodAdjustSetting(int type, int index) {
  // An Index of -1 in a row fits any index. The first fit wins, so a row for one specific index
  // has to stand before the general row of its type.
  return Rows<Mag_FoodAdjustSetting::Format>(RegulationID::Mag_FoodAdjustSetting).First([=](auto& row) {
    return row.Type == type && (row.Index == index || row.Index == -1);
  });
}

std::vector<int> GetIDList_QuestTips() {
  auto ids = IDsOf<QuestTips::Format>(RegulationID::QuestTips);
  // Removes every 0, so such rows never reach the callers as a choice.
  std::erase(ids, 0);
  return ids;
}
Rows<QuestTipsGroupTips::Format> GetInformation_QuestTipsGroupTips() {
  return Rows<QuestTipsGroupTips::Format>(RegulationID::QuestTipsGroupTips);
}

Ref<const Tutorial_BaseParameter::Information> GetInfomation_TutorialBaseParameter(
    TutorialSettingInfo::BaseParameterID id) {
  // The key is text: what ToText gives for the id has to equal ParameterName, or the row is not
  // found.
  return FirstBy<Tutorial_BaseParameter::Format, &Tutorial_BaseParameter::Information::ParameterName>(
      RegulationID::Tutorial_BaseParameter, ToText(id));
}

Ref<const FriendAssist_ClassSkill::Information> GetInformation_FriendAssistClassSkill(NumberKey vessaClass) {
  auto table = Get<FriendAssist_ClassSkill::Format>(RegulationID::FriendAssist_ClassSkill);
  // Reports only a table that is there but empty; a missing one passes the check. The lookup below
  // is made in either case.
  SystemError::IsCheck(!table || !table->Information.empty(), SystemErrorCode::CODE_0694, " format.Information is null",
                       true);
  return FirstBy<FriendAssist_ClassSkill::Format, &FriendAssist_ClassSkill::Information::ClassID>(
      RegulationID::FriendAssist_ClassSkill, vessaClass);
}

std::optional<Data::ActorAIScript::ScriptType> FindBotType_ActorAI_AutoBattleBot(NumberKey function, float parameter) {
  using Row = ActorAI_AutoAttackBot_DivideTable::Information;
  // The parameter arrives as a float but the column is matched as a whole number, so it is
  // converted first.
  auto row = FirstBy<ActorAI_AutoAttackBot_DivideTable::Format, &Row::FunctionID, &Row::PATEType>(
      RegulationID::ActorAI_AutoAttackBot_DivideTable, function, To<int>(parameter));
  // An empty optional keeps a miss apart from a script type whose value is 0.
  if (!row) return std::nullopt;
  return static_cast<Data::ActorAIScript::ScriptType>(row->ScriptType);
}

// Three script types have tables of their own, and any other value falls through to the Other
// table, so a new type uses that one until it is given a branch.
Ref<const ActorAI_ScriptRecord::Format> GetFormat_ActorAI_AutoBattleBot(Data::ActorAIScript::ScriptType type) {
  using Data::ActorAIScript::ScriptType;
  return Get<ActorAI_ScriptRecord::Format>(
      type == ScriptType::NFire        ? RegulationID::ActorAI_ScriptRecord_AutoAttackBot_NFire
      : type == ScriptType::GunSlash   ? RegulationID::ActorAI_ScriptRecord_AutoAttackBot_GunSlash
      : type == ScriptType::MiddleFire ? RegulationID::ActorAI_ScriptRecord_AutoAttackBot_MiddleFire
                                       : RegulationID::ActorAI_ScriptRecord_AutoAttackBot_Other);
}

// The row's content does not matter; being listed is the answer.
bool Is_HairConversionTargetAccessory(NumberKey resourceAssign) {
  return FirstBy<HairConversion_TargetAccessory::Format, &HairConversion_TargetAccessory::Information::Number>(
             RegulationID::HairConversion_TargetAccessory, resourceAssign) != nullptr;
}

Ref<const BuildParameter_Accessory::BillboardInformation> GetBuildParameterAccessoryBillboard(int assignID) {
  using Row = BuildParameter_Accessory::Information;
  // The TypeID column and the actual type of TypeInformation are separate data. The cast gives
  // null when they disagree, and the search then goes on to the next row.
  for (auto& row : AllBy<BuildParameter_Accessory::Format, &Row::AssignID, &Row::TypeID>(
           RegulationID::BuildParameter_Accessory, assignID, BuildParameter_Accessory::TypeID::Billboard))
    if (auto billboard =
            std::dynamic_pointer_cast<const BuildParameter_Accessory::BillboardInformation>(row->TypeInformation))
      return billboard;
  return nullptr;
}

int GetRank_DeckEvaluation(int64_t score) {
  // The first score that is reached decides, so the rows have to descend. With 300, 200 and 100, a
  // score of 250 gives the rank of 200; in ascending order it would give that of 100. A score
  // below all of them gives rank 0.
  auto row = Rows<DeckEvaluation_Rank::Format>(RegulationID::DeckEvaluation_Rank).First([=](auto& row) {
    return row.Score <= score;
  });
  return row ? row->Rank : 0;
}

std::map<Definition::FunctionID, float> GetTable_DeckEvaluationTimeEvaluation() {
  std::map<Definition::FunctionID, float> magnifications;
  // For a repeated ID the first magnification stays, as emplace does not overwrite.
  for (auto& row : Rows<DeckEvaluation_TimeEvaluation::Format>(RegulationID::DeckEvaluation_TimeEvaluation))
    magnifications.emplace(static_cast<Definition::FunctionID>(row.ID), row.Magnification);
  return magnifications;
}

Ref<const DeckEvaluation_PATEEvaluation::Information> GetInformation_DeckEvaluationPATEEvaluation(int id1, int id2) {
  // An id2 of -1 leaves the second id open and gives the first row with id1.
  return Rows<DeckEvaluation_PATEEvaluation::Format>(RegulationID::DeckEvaluation_PATEEvaluation).First([=](auto& row) {
    return row.ID1 == id1 && (id2 == -1 || row.ID2 == id2);
  });
}

}  // namespace Contents::Regulation::Database
