#include "battle/fighter.hpp"
#include "battle/techniques/volley.hpp"
#include "character/player_figure.hpp"
#include "content/records/regulation_technique.hpp"
#include "enemies/target_collection.hpp"
#include "engine/render.hpp"
#include "support/allocations.hpp"

namespace {
void AddCharge(Battlefield::Content& content) {
  using namespace Contents::Regulation;
  TE_ChargeParameter::Format charge;
  auto& row = charge.Information.emplace_back();
  row.SpAttackID = static_cast<uint32_t>(SpAttackID::TEC_Gizan), row.Attribute = 3, row.ChargeTime = 0.5f;
  content.Add(Contents::RegulationID::TE_ChargeParameter, charge);
}

struct Lasting : Attack {
  Lasting() : Attack({.life = 10000}) {}
};

// Bullets that spread out and seek an enemy each.
struct Swarm : Attack {
  Swarm() : Attack({.count = 0, .life = 100}) {}
  void Begin() override {
    TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
      volley.Fire({.speed = 10, .life = 2, .turn = 720}, caster->entityAdapter.Node(ActorPartial::SkeletonNode::Spine),
                  Quat::Euler({-20, 90, 0}), &enemy);
    });
  }
  void Step(float frames) override { volley.Step(frames / 50); }
  Volley volley{*this};
};

// The player with a rod, which casts the technique of the chip in slot 2.
struct TechniqueTest : FighterTest {
  Ref<Chip> chip = Equip(ChipSlot::Slot2, {.CostCP = 10, .Function = FunctionID::Technic});

  TechniqueTest() : FighterTest(AddCharge) {
    Wear(Definition::WeaponType::Rod);
    fighter.ReInitBattle();
  }
  void Choose(SpAttackID technique) {
    chip->Static.FunctionParam1 = static_cast<float>(technique);
    StartChips();
  }
  EnemyAct& Target(Vec3 place) {
    EnemyAct& enemy = FighterTest::Target(place);
    enemy.InitHP(1000000, 1000000);
    return enemy;
  }
  static int64_t Lost(const EnemyAct& enemy) { return 1000000 - enemy.HP().Current; }
};
}  // namespace

TEST_F(TechniqueTest, HitsEverybodyAroundOnce) {
  Choose(SpAttackID::TEC_Gizan);
  EnemyAct &near = Target({0, 0, 3}), &behind = Target({0, 0, -6}), &far = Target({0, 0, 9});
  for (int cast = 1; cast <= 2; ++cast) {
    Global::questPlayer->SetCPLimit(50);
    const int64_t before = Lost(near);
    TapChip(ChipSlot::Slot2);
    EXPECT_EQ(fighter.GetActID(), ActID::ChipTechnique);
    EXPECT_EQ(Global::questPlayer->GetCurrentCP(), 40);
    ASSERT_GE(Until([&] { return Lost(near) > before; }), 0);
    const int64_t once = Lost(near);
    ASSERT_TRUE(Reaches(ActID::Idle));
    Frames(60);
    EXPECT_EQ(Lost(near), once) << "one wave";
    EXPECT_GT(Lost(behind), 0);
    EXPECT_EQ(Lost(far), 0);
  }
}

TEST_F(TechniqueTest, GathersStrengthFirst) {
  Choose(SpAttackID::TEC_Gizan);
  EnemyAct& enemy = Target({0, 0, 3});
  TapChip(ChipSlot::Slot2);
  EXPECT_GT(Until([&] { return Lost(enemy) > 0; }), 30);
  ASSERT_TRUE(Reaches(ActID::Idle));

  TapChip(ChipSlot::Slot2);
  Frames(10);
  auto blow = Blow(1, 100);
  blow.m_Type = BattleUtility::eDamageType::eBlowBack;
  fighter.Damage(blow, {}, 0);
  const int64_t lost = Lost(enemy);
  ASSERT_TRUE(Reaches(ActID::Idle));
  EXPECT_EQ(Lost(enemy), lost) << "a cast that was interrupted does nothing";
}

// The bullet strikes one enemy, its burst the others.
TEST_F(TechniqueTest, FliesToItsTargetAndBursts) {
  Choose(SpAttackID::TEC_Megido);
  EnemyAct &target = Target({0, 0, 8}), &beside = Target({3, 0, 9}), &behind = Target({0, 0, -8});
  TapChip(ChipSlot::Slot2);
  ASSERT_GE(Until([&] { return Lost(target) > 0; }), 60) << "it takes a while";
  const int64_t bullet = Lost(target);
  EXPECT_EQ(Lost(beside), 0);
  Frames(60);
  EXPECT_EQ(Lost(target), bullet);
  EXPECT_GT(Lost(beside), 0);
  EXPECT_EQ(Lost(behind), 0);
}

TEST_F(TechniqueTest, EndsWithTheBattle) {
  Choose(SpAttackID::TEC_Megido);
  EnemyAct& target = Target({0, 0, 8});
  TapChip(ChipSlot::Slot2);
  ASSERT_TRUE(Reaches(ActID::Idle));
  fighter.ExitBattle();
  fighter.ReInitBattle();
  Frames(120);
  EXPECT_EQ(Lost(target), 0);
  EXPECT_TRUE(fighter.attacks.HasRoomFor(*New<Lasting>()));
}

// Eight at once: one more is refused before it is paid for.
TEST_F(TechniqueTest, NeedsRoomAndATarget) {
  Choose(SpAttackID::TEC_Sazan);
  Global::questPlayer->SetCPLimit(50);
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(fighter.GetActID(), ActID::Idle) << "nobody is there";
  Target({0, 0, 8});
  for (int i = 0; i < 8; ++i) EXPECT_TRUE(fighter.attacks.Start(New<Lasting>(), fighter));
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(fighter.GetActID(), ActID::Idle);
  EXPECT_EQ(Global::questPlayer->GetCurrentCP(), 50);
  fighter.attacks.CancelAll();
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(fighter.GetActID(), ActID::ChipTechnique);
}

TEST_F(TechniqueTest, ReachesEachEnemyWithEachWave) {
  Choose(SpAttackID::TEC_Sazan);
  EnemyAct& enemy = Target({0, 0, 8});
  TapChip(ChipSlot::Slot2);
  int hits = 0;
  int64_t last = 0;
  for (int i = 0; i < 200; ++i, Frames(1)) {
    enemy.object->Position({0, 0, 8});  // each gust throws it back
    if (std::exchange(last, Lost(enemy)) != last) ++hits;
  }
  EXPECT_EQ(hits, 3);
}

TEST_F(TechniqueTest, SendsBulletsAfterSeveralEnemies) {
  const std::array enemies{&Target({0, 0, 6}), &Target({6, 0, 0}), &Target({-5, 0, -5})};
  StartChips();
  Frames(60);
  fighter.attacks.Start(New<Swarm>(), fighter);
  Frames(2);
  Allocations allocations;
  Frames(10);
  EXPECT_EQ(allocations.Stop(), 0) << "while they fly";
  Frames(110);
  for (const EnemyAct* enemy : enemies) EXPECT_GT(Lost(*enemy), 0);
}

TEST_F(TechniqueTest, BeginsWhereTheCardIs) {
  Wear(Definition::WeaponType::Talis);
  fighter.ReInitBattle();
  Choose(SpAttackID::TEC_Gizan);
  EnemyAct &target = Target({0, 0, 12}), &beside = Target({4, 0, 12});
  Tap();
  Frames(1);
  EXPECT_EQ(fighter.GetActID(), ActID::Attack1);
  ASSERT_GE(Until([&] { return Lost(target) > 0; }), 0);
  EXPECT_EQ(Lost(beside), 0);
  ASSERT_GE(Until([&] { return fighter.actionParameter.cancel.ByAttack; }), 0);
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(fighter.GetActID(), ActID::ChipTechnique);
  EXPECT_GE(Until([&] { return Lost(beside) > 0; }), 0);
}

TEST_F(TechniqueTest, VanishesWhileItAvoids) {
  Target({0, 0, 8});
  const float& alpha = character.Figure->Part(PlayerFigure::Weapon)->Add<MeshRenderer>()->material.color.a;
  for (int time = 1; time <= 2; ++time) {
    input.RequestFlick(Inputter::Player, Direct::Left);
    EXPECT_GE(Until([&] { return alpha < 0.5f; }), 0);
    input.RequestFlick(Inputter::Player, Direct::Right);
    Frames(1);
    EXPECT_EQ(fighter.GetActID(), ActID::AvoidL) << "not before it is back";
    ASSERT_TRUE(Reaches(ActID::Idle));
    Frames(1);
    EXPECT_EQ(alpha, 1);
  }
}
