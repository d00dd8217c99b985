#include "battle/actor/battle_actor_ai.hpp"
#include "battle/fighter.hpp"
#include "battle/ground.hpp"
#include "battle/weapons/weapon_info.hpp"

using Definition::WeaponType;

struct WeaponTest : FighterTest {
  void Take(WeaponType weapon) {
    SCOPED_TRACE(static_cast<int>(weapon));
    Wear(weapon);
    fighter.ReInitBattle();
    player->Position({});
    player->Rotation({});
    Frames(2);
  }
  // An enemy that can take everything.
  EnemyAct& Dummy(Vec3 place) {
    EnemyAct& enemy = Target(place);
    enemy.InitHP(1000000000, 1000000000);
    return enemy;
  }
  // The arts of a weapon have IDs one after another.
  static std::vector<SpAttackID> Arts(SpAttackID first, int count) {
    std::vector<SpAttackID> arts;
    for (int i = 0; i < count; ++i) arts.push_back(static_cast<SpAttackID>(static_cast<int>(first) + i));
    return arts;
  }
  void Use(SpAttackID art) {
    auto chip = Equip(ChipSlot::Slot2, {.CostCP = 20, .Function = FunctionID::PhotonArts});
    chip->Static.FunctionParam1 = static_cast<float>(art);
    StartChips();
    Global::questPlayer->SetCPLimit(50);
    TapChip(ChipSlot::Slot2);
  }
};

struct Armed {
  WeaponType weapon;
  SpAttackID first;
  int arts;
};
constexpr Armed Weapons[]{{WeaponType::TwinDagger, SpAttackID::PA_TwinDagger, 4},
                          {WeaponType::Knuckle, SpAttackID::PA_Knuckle, 5},
                          {WeaponType::AssaultRifle, SpAttackID::PA_AssaultRifle1, 5},
                          {WeaponType::Katana, SpAttackID::PA_Katana, 4}};

// Every art strikes, ends, costs its CP once, and leaves the character on the ground. What it has sent out may follow.
TEST_F(WeaponTest, UseTheirPhotonArts) {
  for (auto& [weapon, first, count] : Weapons) {
    Take(weapon);
    for (SpAttackID art : Arts(first, count)) {
      SCOPED_TRACE(static_cast<int>(art));
      EnemyAct& enemy = Dummy({0, 0, 2.5f});
      Use(art);
      EXPECT_EQ(fighter.GetActID(), ActID::ChipPhotonArts);
      EXPECT_EQ(Global::questPlayer->GetCurrentCP(), 30);
      ASSERT_TRUE(Reaches(ActID::Idle));
      EXPECT_GE(Until([&] { return enemy.HP().Current < 1000000000; }), 0) << "no hit";
      EXPECT_GE(Until([&] { return player->Position().y == 0 && fighter.attacks.IsIdle(); }), 0);
      enemy.Kill();
      Take(weapon);
    }
  }
}

TEST_F(WeaponTest, WinByThemselves) {
  auto* ai = SceneObject::New("AutoBattle")->Add<Battle::BattleActorAI>();
  ai->Initialize(input, fighter.stateNotifier);
  ai->ScriptRecordLoad();
  for (auto& armed : Weapons) {
    SCOPED_TRACE(static_cast<int>(armed.weapon));
    Take(armed.weapon);
    auto& attacker = fighter.battleParameter.m_AtkParam;
    attacker.m_Base = attacker.m_WepMin = attacker.m_WepMax = {250, 250, 250};
    Global::questPlayer->PointCurrent.HP = 1000;
    EnemyAct& enemy = Add(1534, {0, 0, 8});
    ai->Activate();
    for (int i = 0; i < 3600 && !enemy.IsDeadHP(); ++i) Frames(1);
    EXPECT_TRUE(enemy.IsDeadHP());
    EXPECT_TRUE(fighter.IsAlive());
    ai->Deactivate();
  }
}
