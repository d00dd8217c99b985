/*
 * Checks the figures that go into an attack before it lands: base power and hit factor from
 * tables, what a weapon gains from its element, and which element suits an enemy best. The fixture
 * fills small tables whose values differ from row to row, so a wrong row shows in the result. The
 * tests then ask PlayerData, the quest player and CalcEnemyWeakPoint directly, without striking
 * anyone.
 */
#include <gtest/gtest.h>

#include "battle/actor/selector.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/player_data.hpp"
#include "content/records/regulation_equipment.hpp"
#include "content/records/regulation_photon_art.hpp"
#include "content/records/regulation_technique.hpp"
#include "model/item/chip.hpp"
#include "state/global_player.hpp"
#include "support/battlefield.hpp"

namespace {
using Definition::MagicAttribute;
using ID = Definition::PlayerAttackSpecificID;
using enum Definition::SpAttackID;

struct AttackStrengthTest : testing::Test, Battlefield {
  AttackStrengthTest()
      : Battlefield([](Content& content) {
          using namespace Contents::Regulation;
          TE_BaseParameter::Format techniques;
          PA_IndividualParameter::Format hits;
          // Row i gets power i + 2, attribute i + 30 and hit factor i + 0.5, so the second rows
          // hold 3, 31 and 1.5.
          for (int i = 0; i < 3; ++i) {
            auto& row = techniques.Information.emplace_back();
            row.Power = static_cast<float>(i + 2);
            row.AttributeID = 30 + i;
            hits.Information.emplace_back().Power = static_cast<float>(i) + 0.5f;
          }
          SpecialEquipment_AttributeResonance::Format resonances;
          resonances.Information.emplace_back().AttributeResonanceRate = 20;
          content.Add(Contents::RegulationID::TE_BaseParameter, techniques)
              .Add(Contents::RegulationID::PA_IndividualParameter, hits)
              .Add(Contents::RegulationID::SpecialEquipment_AttributeResonance, resonances);
        }) {}
  BattleUtility::AttackerParam attacker;
};
}  // namespace

TEST_F(AttackStrengthTest, AttacksAndTheirHitsHaveRows) {
  const auto base = [&](Definition::SpAttackID id) {
    return PlayerData::GetPlayerBasicAttackPower(attacker, Definition::Item::ChipSlot::Slot1, id,
                                                 Definition::FunctionID::Technic, Definition::WeaponType::Rod, false,
                                                 true);
  };
  EXPECT_EQ(base(TEC_Foie), 2);
  EXPECT_EQ(base(TEC_GifoieEx), 3) << "as strong as the one that it copies";
  // Without a row the power is a neutral 1, and the attribute ID further down is -1.
  EXPECT_EQ(base(TEC_Barta), 1) << "without a row";
  auto chip = New<Parameter::Item::Chip::BaseData>();
  chip->ItemNO = chip->Index = 1;
  chip->Static.FunctionBoostParam2 = 50;
  Global::player->Equipment->Inventory->Item.Set(chip);
  // The palette refers to the chip by ItemNO, so it must be in the inventory as well. Its 50
  // percent turns Foie's 2 into 3.
  Global::player->Equipment->Palette[0].Chip[0] = {.Enable = true, .ItemNO = 1};
  EXPECT_EQ(base(TEC_Foie), 3) << "half as strong again by its chip";
  EXPECT_EQ(PlayerData::GetPlayerBasicAttackAttributeStateID(TEC_Gifoie), 31);
  EXPECT_EQ(PlayerData::GetPlayerBasicAttackAttributeStateID(TEC_Barta), -1);

  const auto hit = [&](ID id) {
    return PlayerData::GetPlayerSpecificMagnification({}, false, attacker, id, Definition::Item::ChipSlot::None);
  };
  EXPECT_EQ(hit(ID::Rifle_PA2Shot), 1.5f);
  EXPECT_EQ(hit(ID::Sword_GA1a), 1) << "without a row";
}

TEST_F(AttackStrengthTest, AWeaponGainsFromItsElementUpToTheLimit) {
  auto weapon = New<Parameter::Item::Weapon::BaseData>();
  weapon->Spec.StrikeMax = 100;
  weapon->Dynamic.Attribute = MagicAttribute::Fire;
  // At a rate of 20 percent, 200 fire on a weapon of 100 gives 100 * 2 * 0.2 = 40. 300 would give
  // 60 but stops at 50, and a negative element takes nothing away. The attacker is the same in
  // each round, so the gain must be replaced, not added up.
  for (const auto& [fire, gained] : {std::pair(200.0f, 40.0f), {300, 50}, {-200, 0}}) {
    Global::questPlayer->Attribute.Fire = fire;
    Global::questPlayer->UpdateResonance(attacker, weapon);
    EXPECT_EQ(attacker.AttributeResonanceneMax[0], gained);
  }
}

TEST_F(AttackStrengthTest, TheWeakPointIsTheElementThatDoesMost) {
  EnemyAct& enemy = Add(101, {0, 0, 5});
  auto& resist = enemy.m_RcvParam.m_BaseResistAttr;
  auto& own = Global::questPlayer->Attribute;
  const auto find = [&](bool isPanel = false) {
    return CalcEnemyWeakPoint::GetTargetEnemyWeakPoint(Actor::ID::Player, attacker, &enemy, isPanel);
  };
  attacker.m_WepMax = {100, 100, 100};
  attacker.m_WepSupportRatio = attacker.m_AttributeRatio = 1;
  resist = {};
  // The enemy resists nothing, but without an element of one's own there is no weak point.
  EXPECT_EQ(find(), MagicAttribute::None);
  own.Fire = 20;
  own.Ice = 10;
  EXPECT_EQ(find(), MagicAttribute::Fire);
  // Entry 0 is Fire. Half resisted, its 20 loses to an Ice of 10 that meets no resistance.
  resist[0] = 0.5f;
  EXPECT_EQ(find(), MagicAttribute::Ice);
  // Only Wind gets through now, and the player has none of it.
  resist = {1, 1, 1, 0, 1, 1};
  EXPECT_EQ(find(), MagicAttribute::None);
  EXPECT_EQ(find(true), MagicAttribute::Wind) << "the panel shows what one could use";
}
