/*
 * Checks what a blow takes from an enemy, from the chips and ratios that raise it to time limits,
 * barriers and elements. The fixture gives enemies no defence and so much health that none falls;
 * Loss reads what is missing and fills it up again, so each reading covers only what came since
 * the last. Support equips chips that work by themselves, and ThrowAtAll one that hits all
 * enemies. The expected figures are worked out by hand from these chips and the attacker's values.
 */
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/fighter.hpp"
#include "battle/weapons/fan.hpp"
#include "content/records/regulation_enemy.hpp"
#include "enemies/enemy_script.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"

using Definition::EndTimingID;
using Definition::MagicAttribute;
using Definition::PutTimingID;
using Type = Definition::FunctionParamTypeID;

namespace {
// A companion's barrier around an enemy, from which a bomb takes 30.
struct Guarded : EnemyScript {
  Guarded() : EnemyScript(1534) {}
  Flow* ChooseAttack(int) override { return nullptr; }
  void Think(Guideline) override {}
  // Always active, so each hit on this enemy meets the barrier.
  bool IsBarrierActive() const override { return true; }
  void ChangeBarrierHP(float) override {}
};
void AddBarrierHits(Battlefield::Content& content) {
  Contents::Regulation::EGearmaid_BarrierAtkCoeff::Format hits;
  // Two rows with different values show whether a hit finds its own: a bomb takes 30, the other
  // would take 5.
  for (auto [hit, value] : {std::pair("Chip_DamageBomb", 30.0f), {"Chip_Judgement", 5.0f}}) {
    auto& row = hits.Information.emplace_back();
    row.AttackSpecificID = hit;
    row.AttackCoefficient = value;
  }
  content.Add(Contents::RegulationID::EGearmaid_BarrierAtkCoeff_Chip, hits);
}

struct BlowTest : FighterTest {
  static constexpr int64_t Full = 1000000;

  BlowTest() : FighterTest(AddBarrierHits) {}

  // Without any defence.
  EnemyAct& Enemy(Vec3 place, const char* race) {
    EnemyAct& enemy = Target(place);
    enemy.InitHP(Full, Full);
    enemy.RaceName = race;
    // Clears the resistances and other defences that the enemy came with.
    enemy.m_RcvParam = {};
    return enemy;
  }
  static int64_t Loss(EnemyAct& enemy) {
    // Reading has a side effect: a second call right after the first gives 0.
    const int64_t loss = Full - enemy.HP().Current;
    enemy.InitHP(Full, Full);
    return loss;
  }
  // By itself, at a moment.
  void Support(ChipSlot slot, PutTimingID timing, FunctionID function, std::array<Type, 2> types,
               std::array<float, 2> values) {
    Equip(slot, {.CostProbability = 100,
                 .PutTiming = timing,
                 .EndTiming = EndTimingID::EndOfBattle,
                 .Function = function,
                 .FunctionParamType1 = types[0],
                 .FunctionParamType2 = types[1],
                 .FunctionParam1 = values[0],
                 .FunctionParam2 = values[1]})
        ->Dynamic.AbilityType = 2;
  }
  void ThrowAtAll(ChipSlot slot) {
    Equip(slot, {.PutTiming = PutTimingID::Active,
                 .EndTiming = EndTimingID::Instancy,
                 .Terget = Definition::TergetID::AllEnemy,
                 .Function = FunctionID::DamageBom,
                 .FunctionParamType1 = Type::Attack,
                 .FunctionParam1 = 1000});
  }
};
}  // namespace

// Its first hit starts chips, which count for it already. One of them throws a bomb, when the blow is over.
TEST_F(BlowTest, StrikesEachEnemyAsItIs) {
  // Both stand within reach of the same blow and differ only in race and place.
  EnemyAct &dragon = Enemy({0, 0, 2}, "Dragon"), &native = Enemy({1, 0, 2}, "Native");
  Equip(ChipSlot::Slot1, {.Function = FunctionID::PhotonArts, .FunctionParam1 = 1001});
  // Adds 10 percent for photon arts and another 50 against dragons.
  Support(ChipSlot::Slot2, PutTimingID::BattleStart, FunctionID::RaceAndPTStrengthen_Shield,
          {Type::PhotonArts, Type::Dragon}, {10, 50});
  Support(ChipSlot::Slot3, PutTimingID::Hit, FunctionID::PTStrengthen_MotionUp, {Type::PhotonArts}, {20});
  Support(ChipSlot::Slot4, PutTimingID::Hit, FunctionID::ActiveChipUse_AtkPowerUp, {}, {50});
  ThrowAtAll(ChipSlot::Slot5);
  StartChips();
  auto& attacker = fighter.battleParameter.m_AtkParam;
  // Set after StartChips, so that these are the figures the blow uses. With no weapon, the base
  // alone counts.
  attacker.m_Base = {5000, 5000, 5000};
  attacker.m_WepMin = attacker.m_WepMax = {};

  PlayerHit hit{.chip = ChipSlot::Slot1};
  hit.info.SetPhotonArtsID(SpAttackID::PA_Sword1);
  // Each blow gets a new attack ID before it strikes.
  fighter.battleParameter.attackParameter.IncrementAtkID();
  fighter.Strike(hit, Fan{5, 10, 360});
  // The bonuses add up instead of multiplying: 1000 * 1.8 * 1.5 = 2700 for the dragon and 1000 *
  // 1.3 * 1.5 = 1950 for the other. The 20 percent come from a chip that this very hit starts;
  // slot 4's 50 shows in neither figure.
  EXPECT_NEAR(Loss(dragon), 5000 / 5 * (1 + 0.1 + 0.2 + 0.5) * 1.5, 1);
  EXPECT_NEAR(Loss(native), 5000 / 5 * (1 + 0.1 + 0.2) * 1.5, 1);
  // The bomb flies in the next frame. Its own 1000 joins the base, and none of the percentages
  // apply: 6000 / 5 * 1.5 = 1800 for both.
  Frames(1);
  for (EnemyAct* enemy : {&dragon, &native}) EXPECT_NEAR(Loss(*enemy), (5000 + 1000) / 5 * 1.5, 1);
  // What the bomb added to the attack must not stay with the attacker.
  EXPECT_EQ(attacker.AdditiveAttack[0], 0);
}

// The player's own blows and those of the friend.
TEST_F(BlowTest, GrowsWithWhatTheWayAndTheShopHaveBrought) {
  EnemyAct& enemy = Enemy({0, 0, 2}, "Native");
  StartChips();
  auto& attacker = fighter.battleParameter.m_AtkParam;
  attacker.m_Base = {};
  // With minimum and maximum the same, the weapon's figure has no spread and the results can be
  // compared exactly.
  attacker.m_WepMin = attacker.m_WepMax = {1000, 1000, 1000};
  // A limit of 0 means none, as the unlimited 230 shows; a limit of 100 cuts the same blow to 100.
  const auto strike = [&](bool isFriend, int64_t limit = 0) {
    attacker.m_AtkID = fighter.battleParameter.attackParameter.NextAreaAttack();
    enemy.Damage(attacker, {}, Definition::AttackType::Attack, 0, limit, isFriend, false);
    return Loss(enemy);
  };
  EXPECT_EQ(strike(false), 230) << "a weapon counts for more than its figures";
  EXPECT_EQ(strike(false, 100), 100);
  Global::quest->QuestType = QuestRun::QuestStartType::Survival;
  // Three of the ratios double only the player's blows and two only the friend's. Each goes back
  // to 1 after its turn, so that it is tested alone.
  for (const auto& [ratio, own, friends] : {std::tuple{&attacker.m_PSEAttackRatio, 460, 230},
                                            {&attacker.m_OPRecoveryBonusAttackRatio, 460, 230},
                                            {&attacker.m_StoreSkillAttackRatio, 460, 230},
                                            {&attacker.m_PSEFriendRatio, 230, 460},
                                            {&attacker.m_OPRecoveryBonusFriendRatio, 230, 460}}) {
    *ratio = 2;
    EXPECT_EQ(strike(false), own);
    EXPECT_EQ(strike(true), friends);
    *ratio = 1;
  }
}

TEST_F(BlowTest, DoesNothingOnceTheTimeIsUp) {
  EnemyAct& enemy = Enemy({0, 0, 2}, "Native");
  fighter.battleParameter.m_IsTimeUp = true;
  for (const bool isNextBattle : {false, true}) {
    // Preparing for the next battle has to clear the flag, after which the same blow does harm
    // again.
    if (isNextBattle) fighter.ReInitBattle();
    fighter.battleParameter.attackParameter.IncrementAtkID();
    fighter.Strike(PlayerHit{}, Fan{5, 10, 360});
    EXPECT_EQ(Loss(enemy) > 0, isNextBattle);
  }
}

TEST_F(BlowTest, BombsBreakBarriers) {
  auto& enemy = Bring<Guarded>(1534, {0, 0, 3}, *manager);
  Frames(2);
  float& barrier = enemy.m_AtkParam.m_EnemyGearmaidParam.CurrentBarrierHP;
  // Set after the first frames, so that nothing done while the enemy starts up can change it.
  barrier = 100;
  ThrowAtAll(ChipSlot::Slot5);
  StartChips();
  TapChip(ChipSlot::Slot5);
  ASSERT_GE(Until([&] { return barrier < 100; }), 0);
  // The bomb takes its 30 from the barrier value itself, although ChangeBarrierHP does nothing
  // here.
  EXPECT_EQ(barrier, 70);
}

TEST_F(BlowTest, TheFriendHasElementsOfItsOwn) {
  EnemyAct& enemy = Enemy({0, 0, 3}, "Native");
  // Only Ice and Thunder get through, so the choice depends on which of the two the attacker has.
  enemy.m_RcvParam.m_BaseResistAttr = {1, 0, 0, 1, 1, 1};
  Global::questPlayer->Attribute.Thunder = 50;
  Global::questFriend->Attribute.Ice = 300;
  BattleUtility::AttackerParam attacker;
  attacker.m_WepMax = {100, 100, 100};
  // The friend's Ice is read from Global::questFriend and held at 250 instead of 300, while the
  // player's Thunder of 50 stays as it is.
  for (const auto& [id, element, value] :
       {std::tuple(Actor::ID::Player, MagicAttribute::Thunder, 50), {Actor::ID::Friend, MagicAttribute::Ice, 250}}) {
    // The element has to be chosen first, since SetAttributeValue fills in the value that belongs
    // to it.
    attacker.m_AttackAttr = CalcEnemyWeakPoint::GetTargetEnemyWeakPoint(id, attacker, &enemy);
    CalcEnemyWeakPoint::SetAttributeValue(attacker, id);
    EXPECT_EQ(attacker.m_AttackAttr, element);
    EXPECT_EQ(attacker.m_Attribute, value);
  }
}
