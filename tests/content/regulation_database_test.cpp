/*
 * Checks the lookups over regulation tables: which row wins among several, what a miss gives, and
 * how levels, tags and thresholds lead to a row. Tests fill tables, deploy them through a
 * ContentFile and question the Database functions, comparing with a plain scan or with small
 * tables worked out by hand. The deployed group and SystemError are global, so the fixture
 * releases the one and clears the other after each test.
 */
#include "content/regulation_database.hpp"

#include <gmock/gmock.h>

#include "content/content_file.hpp"
#include "definitions/system_error.hpp"

using namespace Contents;
using namespace Contents::Regulation;
using namespace Contents::Regulation::Database;

namespace {

struct RegulationLookups : testing::Test {
  ~RegulationLookups() override {
    General::Database::Of(ContentsID::Regulation).Release();
    SystemError::Clear();
  }

  // Deploys a table whose rows are set by set(row, value).
  template <class Format, class Value = int, class Set>
  void Deploy(RegulationID id, std::initializer_list<Value> values, Set set) {
    Format table;
    for (auto& value : values) set(table.Information.emplace_back(), value);
    // The member file gathers the tables of a test that calls this several times.
    file.Add(id, table);
    file.Deploy();
  }

  ContentFile<RegulationID> file;
};

}  // namespace

TEST_F(RegulationLookups, FindWhatAScanFinds) {
  Chip_CostDownItem::Format table;
  uint32_t random = 1;
  // The unsigned product wraps around, and its top three bits give 0 to 7, less one -1 to 6. From
  // 1 the first step is 1015568748, whose top bits are 1, so the first draw is 0. The fixed start
  // makes every run alike, and 8 * 8 * 8 * 8 = 4096 possible keys for 2000 rows leave room for
  // misses and repeats.
  auto draw = [&] { return static_cast<int>((random = random * 1664525 + 1013904223) >> 29) - 1; };
  for (int i = 0; i < 2000; ++i) {
    auto& row = table.Information.emplace_back();
    row.Kind = draw();
    row.Type = draw();
    row.Sub = draw();
    row.Index = draw();
    // The row's position serves as its name, so the comparisons below check the order of the rows
    // as well.
    row.CostDownLv = i;
  }
  file.Add(RegulationID::Chip_CostDownItem, table).Deploy();

  using Row = Chip_CostDownItem::Information;
  constexpr auto id = RegulationID::Chip_CostDownItem;
  for (int i = 0; i < 500; ++i) {
    // Separate declarators are evaluated in order; as arguments of one call the draws could come
    // in any order.
    const int kind = draw(), type = draw(), sub = draw(), index = draw();
    std::vector<int> expected, found;
    for (auto& row : table.Information)
      if (row.Kind == kind && row.Type == type && row.Sub == sub && row.Index == index)
        expected.push_back(row.CostDownLv);
    for (auto& row :
         AllBy<Chip_CostDownItem::Format, &Row::Kind, &Row::Type, &Row::Sub, &Row::Index>(id, kind, type, sub, index))
      found.push_back(row->CostDownLv);
    EXPECT_EQ(found, expected);
    auto first = GetInformation_ChipCostDownItem(kind, type, sub, index);
    auto last =
        LastBy<Chip_CostDownItem::Format, &Row::Kind, &Row::Type, &Row::Sub, &Row::Index>(id, kind, type, sub, index);
    // Positions start at 0, so -1 can stand for no row on both sides.
    EXPECT_EQ(first ? first->CostDownLv : -1, expected.empty() ? -1 : expected.front());
    EXPECT_EQ(last ? last->CostDownLv : -1, expected.empty() ? -1 : expected.back());
  }
}

TEST_F(RegulationLookups, AnswerMisses) {
  // Nothing is deployed in this test, so each lookup shows its own answer for a missing table: no
  // row, a cost of 1, an empty text, -1 or nullopt.
  EXPECT_FALSE(GetInformation_ElementBooster(1));
  EXPECT_EQ(GetCost_EnemySurvivalCost(1u), 1u);
  EXPECT_EQ(GetAtlasID_EnemyRaidNameTextureAssign(1u), "");
  EXPECT_EQ(GetInformation_Ghost_AttackCoeff_PhotonArts(1), -1);
  EXPECT_EQ(GetChargeTime_TEChargeParameter(1, 2), std::nullopt);
  // The map lookups have answers even without their table.
  EXPECT_EQ(GetID_MapID("Desert"), 310);
  EXPECT_EQ(GetStage_MapID(7), "Forest");
  EXPECT_EQ(GetChangeHairNumber_HairConversionExceptionHair(1, 2), -1);
  EXPECT_EQ(GetInformation_MasteryClassLevel().DefaultAttenuationRate, 0.975f);
  EXPECT_EQ(GetInformation_EGearmaid_BarrierAtkCoeff(RegulationID{-1}, "x"), nullptr);
  // Gives a blank row instead of null, so the result can be used without a check.
  EXPECT_EQ(GetWeaponAvatarModelByMasterNo(5)->MasterNO, 0);
  EXPECT_EQ(GetGammaWeaponGrindMaterialPayment().size(), 15);
  // Has to come before the next lookup, the one miss here that raises a system error.
  EXPECT_FALSE(SystemError::IsSystemError());
  EXPECT_EQ(GetMaxEnergy_MagEnergyLevelSetting(), 0);
  EXPECT_EQ(SystemError::ErrorCode(), SystemErrorCode::CODE_0089);
}

TEST_F(RegulationLookups, CompareKeysByValue) {
  Deploy<Enemy_SurvivalCost::Format>(RegulationID::Enemy_SurvivalCost, {-1, 5}, [](auto& row, int id) {
    // The -1 becomes 0xffffffff, the largest ID there is.
    row.EnemyID = static_cast<uint32_t>(id);
    row.Cost = 9;
  });
  EXPECT_EQ(GetCost_EnemySurvivalCost(5), 9u);
  EXPECT_EQ(GetCost_EnemySurvivalCost(0xffffffffu), 9u);
  // A signed -1 equals no unsigned ID, though its bits are those of 0xffffffff. It finds no row
  // and gets the default cost of 1.
  EXPECT_EQ(GetCost_EnemySurvivalCost(-1), 1u);
}

TEST_F(RegulationLookups, SearchTheNearestLevel) {
  Deploy<Enemy_IndividualParameter::Format>(RegulationID::Enemy_IndividualParameter, {20, 10, 20, 30},
                                            [i = 0.f](auto& row, int level) mutable {
                                              row.ID = 7;
                                              row.Level = level;
                                              // HP records the row's position: level 20 has 0 and
                                              // 2, level 10 has 1 and level 30 has 3.
                                              row.HP = i++;
                                            });
  struct Case {
    int level;
    bool searchesBelow;
    float hp;  // -1: none
  };
  // For 15 the search goes up to 20 or down to 10. For 20 both directions take the first of the
  // two equal rows. Above 35 and below 5 there is nothing, while 35 searched downwards ends at 30.
  for (auto& [level, searchesBelow, hp] : {Case{15, false, 0},
                                           {15, true, 1},
                                           {20, false, 0},
                                           {20, true, 0},
                                           {35, false, -1},
                                           {35, true, 3},
                                           {5, true, -1}}) {
    auto row = GetInformation_EnemyIndividualParameter(7, level, searchesBelow);
    EXPECT_EQ(row ? row->HP : -1, hp) << level << searchesBelow;
  }
  EXPECT_FALSE(GetInformation_EnemyIndividualParameter(8, 20, true));
}

TEST_F(RegulationLookups, SumTheGrindMagnification) {
  Deploy<Grind_Magnification::Format>(RegulationID::Grind_Magnification, {"weapon_15", "addon_04", "addon_12"},
                                      [](auto& row, const char* tag) {
                                        row.Assign = tag;
                                        // The values are 5, 10 and 200. The last must be read as
                                        // unsigned; as a signed char it would be -56.
                                        row.Val = "\x05\x0a\xc8";
                                      });
  EXPECT_EQ(GetValue_GrindMagnification(GrindMagnificationType::Weapon, 0, 3), 0);
  // The last argument says how many values are added: two give 5 + 10 = 15. Rarity 20 reaches the
  // row tagged 15, while 0 and 1 do not and give 0.
  EXPECT_EQ(GetValue_GrindMagnification(GrindMagnificationType::Weapon, 20, 2), 15);
  // Nine is more than the three values there are, so all are added: 5 + 10 + 200 = 215.
  EXPECT_EQ(GetValue_GrindMagnification(GrindMagnificationType::AddOn, 14, 9), 215);
  EXPECT_EQ(GetValue_GrindMagnification(GrindMagnificationType::AddOn, 5, 1), 5);
  EXPECT_EQ(GetValue_GrindMagnification(GrindMagnificationType::Weapon, 1, 3), 0);
}

TEST_F(RegulationLookups, PlaceGammaWeaponsOnTheirLevels) {
  GWeapon_GrindRarityTable::Format rarities;
  rarities.Information.resize(1);
  // The shared tag leads from the rarity row to the thresholds and the rates.
  rarities.Information[0].Tag = "g";
  rarities.Information[0].MaxRarity = 15;
  GWeapon_GrindTable::Format thresholds;
  thresholds.Information.resize(1);
  thresholds.Information[0].Tag = "g";
  thresholds.Information[0].Table = {100, 300, 600};
  GWeapon_MagnificationTable::Format rates;
  rates.Information.resize(1);
  rates.Information[0].Tag = "g";
  rates.Information[0].Table = {1, 1.5f, 2, 0};
  file.Add(RegulationID::GWeapon_GrindRarityTable, rarities)
      .Add(RegulationID::GWeapon_GrindTable, thresholds)
      .Add(RegulationID::GWeapon_GrindMagnification, rates)
      .Deploy();

  struct Case {
    int experience, level, current, next;
    float rate;
  };
  // Experience 150 has passed 100 but not 300: level 1, 50 into it, 150 to go. A threshold counts
  // as soon as it is reached, so 300 is level 2. At the last level both remainders are 0, even
  // with 100 to spare. Level 1 takes the first rate, and level 0 has none.
  for (auto& [experience, level, current, next, rate] :
       {Case{50, 0, 50, 50, 0}, {150, 1, 50, 150, 1}, {300, 2, 0, 300, 1.5f}, {600, 3, 0, 0, 2}, {700, 3, 0, 0, 2}}) {
    auto point = GetPoint_GammaWeapon(15, experience);
    EXPECT_EQ(point.level, level) << experience;
    EXPECT_EQ(point.current, current) << experience;
    EXPECT_EQ(point.next, next) << experience;
    EXPECT_EQ(point.grindRate, rate) << experience;
    EXPECT_EQ(GetGrindRate_GammaWeapon(15, level), rate) << level;
  }
  // Rarity 16 is above MaxRarity, so no row applies and the 150 that gave level 1 before gives 0.
  EXPECT_EQ(GetPoint_GammaWeapon(16, 150).level, 0);

  // Rates that are missing cost the weapon its grinding, and nobody the game.
  SystemError::Clear();
  // A new file, so that the full rates gathered in the member are not deployed with it.
  ContentFile<RegulationID>()
      .Add(RegulationID::GWeapon_GrindRarityTable, rarities)
      .Add(RegulationID::GWeapon_GrindTable, thresholds)
      .Add(RegulationID::GWeapon_GrindMagnification, GWeapon_MagnificationTable::Format())
      .Deploy();
  EXPECT_EQ(GetPoint_GammaWeapon(15, 150).level, 0);
  EXPECT_FALSE(SystemError::IsSystemError());
}

TEST_F(RegulationLookups, FollowTheOrderOfTheRows) {
  Deploy<Ring_LevelExpSetting::Format>(RegulationID::Ring_LevelExpSetting, {50, 100, 300},
                                       [](auto& row, int experience) { row.AccumulationExp = experience; });
  // The last row whose experience is reached counts: none for 10, the one of 100 for 299, and the
  // final one for anything beyond 300.
  EXPECT_FALSE(GetInformationByRingExp_RingLevelExpSetting(10));
  EXPECT_EQ(GetInformationByRingExp_RingLevelExpSetting(299)->AccumulationExp, 100u);
  EXPECT_EQ(GetInformationByRingExp_RingLevelExpSetting(5000)->AccumulationExp, 300u);
  EXPECT_FALSE(GetInformationByRingLv_RingLevelExpSetting(3));

  Deploy<DeckEvaluation_Rank::Format>(RegulationID::DeckEvaluation_Rank, {1000, 500, 0},
                                      [](auto& row, int score) { row.Score = row.Rank = score; });
  // The rows run downwards, and the first score that is reached counts: 999 misses 1000 and takes
  // 500. A score below them all still gets the last rank.
  EXPECT_EQ(GetRank_DeckEvaluation(999), 500);
  EXPECT_EQ(GetRank_DeckEvaluation(-5), 0);

  Deploy<Mag_FoodAdjustSetting::Format>(RegulationID::Mag_FoodAdjustSetting, {-1, 7}, [](auto& row, int index) {
    row.Type = 2;
    row.Index = index;
  });
  // The row with -1 accepts any index and stands first, so it wins over the exact row behind it.
  EXPECT_EQ(GetInformation_MagFoodAdjustSetting(2, 7)->Index, -1);

  Deploy<Chip_GrowthParameter::Format>(RegulationID::Chip_GrowthParameter, {1, 2, 3, 4, 2},
                                       [](auto& row, int level) { row.LV = static_cast<uint8_t>(level); });
  // Four rows have a level of at most 3, yet three come back: the second 2, which stands behind
  // the 4, adds nothing.
  EXPECT_EQ(GetInformation_ChipGrowthParameterByMaxLevel(3).size(), 3);

  Deploy<EGearmaid_EnemyLvEnduranceValue::Format>(RegulationID::EGearmaid_EnemyLvEnduranceValue, {10, 20},
                                                  [](auto& row, int level) { row.EnemyLevel = level; });
  // Takes the first row whose level is not below the one asked for, so 5 gets 10; past the end the
  // last row serves, so 99 gets 20.
  for (auto [level, found] : {std::pair(5, 10), {20, 20}, {99, 20}})
    EXPECT_EQ(GetInformation_EGearmaid_EnemyLvEnduranceValue(level)->EnemyLevel, found);
}

TEST_F(RegulationLookups, FindWeapons) {
  Deploy<WeaponSpecific::Format>(RegulationID::WeaponSpecific_Compoundbow, {3},
                                 [](auto& row, int index) { row.Index = index; });
  // The type BulletBow is served by the table named Compoundbow; None has no table to look in.
  EXPECT_TRUE(GetRegulationID_WeaponSpecific(Definition::WeaponType::BulletBow, 3));
  EXPECT_FALSE(GetRegulationID_WeaponSpecific(Definition::WeaponType::None, 3));
  EXPECT_EQ(GetRegulationID_WeaponAvatarModel(18), RegulationID::WeaponAvatarModel_Tact);
  // One past the last known weapon gives the ID -1, which stands for no table.
  EXPECT_EQ(GetRegulationID_WeaponAvatarModel(19), RegulationID{-1});

  // The shift binds first: 18 * 65536 + 10 = 1179658. The 18 in the upper bits is the weapon
  // number that leads to the Tact table, so the row has to lie there to be found.
  constexpr int64_t masterNo = 10 | 18 << 16;
  Deploy<WeaponAvatarModel::Format>(RegulationID::WeaponAvatarModel_Tact, {masterNo},
                                    [](auto& row, int64_t number) { row.MasterNO = number; });
  EXPECT_EQ(GetWeaponAvatarModelByMasterNo(masterNo)->MasterNO, masterNo);
  EXPECT_EQ(GetInformationDict_WeaponAvatarModel().count(masterNo), 1);

  Deploy<WeaponAttachmentSetting::Format>(RegulationID::WeaponAttachmentSetting, {"Blade", "blade", "long"},
                                          [](auto& row, const char* name) { row.WeaponName = name; });
  // The name asked for contains both "blade" and "long", and the earlier row wins. "Blade" comes
  // earlier still but does not fit, because case counts.
  EXPECT_EQ(GetInformation_WeaponAttachmentSetting(Definition::WeaponType::Sword, "longblade")->WeaponName, "blade");
}
