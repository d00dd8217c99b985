/*
 * Checks which battle modes may run side by side and when a battle counts as over. Possible writes
 * the modes that could start now as letters, so one string shows the whole state after each step.
 * The later tests kill enemies or set the time-up flag and read the battle's condition, which
 * tells the end of play from the end of the battle itself.
 */
#include "battle/battle_manager.hpp"

#include "support/battlefield.hpp"

using Mode = BattleManager::Mode;

namespace {
struct BattleManagerTest : testing::Test, Battlefield {
  // What is possible, by the first letters of the modes.
  std::string Possible() const {
    std::string all;
    // The order of this list is the order of the letters in the expected strings.
    for (auto [mode, letter] : {std::pair{Mode::Battle, 'B'},
                                {Mode::QTE, 'Q'},
                                {Mode::LopsidedFromEnemy, 'L'},
                                {Mode::Dead, 'D'},
                                {Mode::Menu, 'M'},
                                {Mode::Event, 'E'},
                                {Mode::Finish, 'F'}})
      if (manager->IsPossible(mode)) all += letter;
    return all;
  }
};
}  // namespace

TEST_F(BattleManagerTest, ModesExcludeEachOther) {
  EXPECT_EQ(Possible(), "B");
  manager->Run(Mode::Menu);
  EXPECT_FALSE(manager->IsRunning(Mode::Menu)) << "there is no battle yet";
  manager->Run(Mode::Battle);
  // Battle itself is missing because it already runs; the other modes need it to run first.
  EXPECT_EQ(Possible(), "QLDMEF");
  for (Mode mode : {Mode::QTE, Mode::Dead, Mode::Menu, Mode::Event}) {
    manager->Run(mode);
    EXPECT_TRUE(manager->IsRunning(mode));
    EXPECT_EQ(Possible(), "");
    manager->End(Mode::Finish);
    EXPECT_EQ(Possible(), "") << "that one does not run";
    manager->End(mode);
    EXPECT_EQ(Possible(), "QLDMEF");
  }
  manager->Run(Mode::QTE);
  // The finish goes through although the QTE lets no other mode start. It ends the QTE and leaves
  // the battle running.
  manager->RunFinish(Definition::BattleEndID::Victory);
  EXPECT_FALSE(manager->IsRunning(Mode::QTE));
  EXPECT_TRUE(manager->IsRunning(Mode::Battle));
  EXPECT_EQ(Possible(), "");
}

TEST_F(BattleManagerTest, AGripLetsTheMenuOpenAndEndsWithTheEnemy) {
  manager->Run(Mode::Battle);
  // The grip has to end both when the enemy is destroyed and when it is killed.
  for (bool isKilled : {false, true}) {
    EnemyAct& enemy = Add(101, {0, 0, 5});
    manager->Run(Mode::LopsidedFromEnemy, &enemy);
    EXPECT_EQ(Possible(), "M");
    manager->Run(Mode::Menu);
    EXPECT_TRUE(manager->IsRunning(Mode::LopsidedFromEnemy));
    manager->End(Mode::Menu);
    EXPECT_EQ(Possible(), "M");
    // Time alone does not end the grip, so what follows is due to the enemy.
    Wait(0.1f);
    EXPECT_EQ(Possible(), "M");
    isKilled ? enemy.Kill() : enemy.object->Destroy();
    Wait(0.1f);
    EXPECT_EQ(Possible(), "QLDMEF");
  }
}

TEST_F(BattleManagerTest, TheNextGripWaitsForTheAnswerToTheLast) {
  // Without a running QTE the input is not accepted.
  manager->BeginQTEInput({});
  EXPECT_FALSE(manager->GetQTEInput());
  manager->Run(Mode::Battle);
  manager->Run(Mode::QTE);
  manager->BeginQTEInput({.limit = 30});
  ASSERT_TRUE(manager->GetQTEInput());
  EXPECT_EQ(manager->GetQTEInput()->limit, 30);
  manager->SetQTEResult(BattleManager::QTEParameter::QTEResult::Failure);
  manager->End(Mode::QTE);
  // The QTE is over but its input is still open, which holds back both QTE and grip.
  EXPECT_EQ(Possible(), "DMEF");
  manager->EndQTEInput();
  manager->SetQTEResult(BattleManager::QTEParameter::QTEResult::Failure);
  EXPECT_EQ(Possible(), "QLDMEF") << "an answer that comes too late";
}

TEST_F(BattleManagerTest, IsOverWhenNobodyCanComeBack) {
  EnemyAct& target = Add(101, {0, 0, 5});
  EnemyAct& escort = Add(101, {3, 0, 5});
  target.IsSubjugationTargetEnemy = true;
  escort.EnableRespawn();
  // It is already dead and could come back, but must not keep the battle going.
  EnemyAct& fallen = Add(101, {-3, 0, 5});
  fallen.EnableRespawn();
  fallen.Kill();
  BattleState& state = manager->Condition;
  state.CountSlayTargetQuantity();
  EXPECT_EQ(state.SlayTargetQuantity, 1);
  manager->WatchBattle();
  EXPECT_FALSE(escort.IsDeadHP());
  EXPECT_FALSE(state.IsPlayableEnd());

  target.Kill();
  Wait(0.1f);
  // Time passing is not enough: the end of play is noticed only when WatchBattle is called.
  EXPECT_FALSE(state.IsPlayableEnd());
  manager->WatchBattle();
  EXPECT_TRUE(escort.IsDeadHP()) << "it falls with the last target";
  EXPECT_TRUE(state.IsPlayableEnd());
  EXPECT_FALSE(state.IsBattleEnd()) << "they are still to be seen";
  // No further WatchBattle is needed; the battle ends once the fallen have had time to go.
  Wait(5);
  EXPECT_TRUE(state.IsBattleEnd());
}

TEST_F(BattleManagerTest, TimeEndsItWhoeverLives) {
  Add(101, {0, 0, 5});
  manager->Condition.IsTimeUp = true;
  // The flag works at once, without WatchBattle and with the enemy still alive.
  EXPECT_TRUE(manager->Condition.IsPlayableEnd());
  EXPECT_TRUE(manager->Condition.IsBattleEnd());
}
