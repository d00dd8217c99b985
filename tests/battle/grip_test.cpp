/*
 * Checks how the fighter gets out of what holds it: a stun, a failed key sequence and an enemy's
 * hand. The blows come from the tests themselves. Most cases run twice, to show that the first
 * grip leaves nothing behind that spoils the second.
 */
#include "battle/fighter.hpp"
#include "content/records/regulation_equipment.hpp"
#include "enemies/enemy_script.hpp"

namespace {
struct GripTest : FighterTest {
  enum { Stun = 1 };

  GripTest()
      : FighterTest([](Content& content) {
          Contents::Regulation::Element_AbnormalVeltraneCustom::Format table;
          auto& row = table.Information.emplace_back();
          row.ID = Stun;
          row.ElType = 7;
          row.Duration = 8;
          row.ActivePercentage = 100;
          content.Add(Contents::RegulationID::Element_AbnormalVeltraneCustom, table);
        }) {}
};

// Its hand is where the test wants it.
struct Holder : EnemyScript {
  Handle<SceneObject> hand = SceneObject::New("Hand");
  Holder() : EnemyScript(1534) {}
  // Neither attacks nor thinks, so nothing but the test's own blows reaches the fighter.
  Flow* ChooseAttack(int) override { return nullptr; }
  void Think(Guideline) override {}
  SceneObject* GetHoldTransform() const override { return hand; }
};
}  // namespace

TEST_F(GripTest, ShakesAStunOff) {
  Target({0, 0, 10});
  for (int i = 0; i < 2; ++i) {
    auto blow = Blow(static_cast<uint32_t>(i) + 1, 1);
    blow.m_AttackStatusID = Stun;
    fighter.Damage(blow, {}, 0);
    ASSERT_TRUE(Reaches(ActID::Shock));
    const int frames = Until([&] {
      // A flick in each frame. Left alone the stun would last 8 seconds, or 480 frames, so fewer
      // than 60 shows that the flicks shorten it.
      input.RequestFlick(Inputter::Player, Direct::Left);
      return fighter.GetActID() == ActID::Idle;
    });
    EXPECT_GT(frames, 2) << "one is not enough";
    EXPECT_LT(frames, 60);
  }
}

// Whether the blow hurts or not.
TEST_F(GripTest, IsFreeAfterTheBlowThatFollowsAFailure) {
  Target({0, 0, 3});
  fighter.OnBeginQTE();
  fighter.OnEndQTE(false);
  // Makes the coming blow harmless. It still has to end the waiting, or the fighter would never
  // accept a tap again.
  fighter.battleParameter.invincible.AtLeast(1000);
  Tap();
  Frames(1);
  EXPECT_EQ(fighter.GetActID(), ActID::Idle) << "it waits for it";
  auto blow = Blow(1);
  fighter.Damage(blow, {}, 0);
  Tap();
  Frames(1);
  EXPECT_EQ(fighter.GetActID(), ActID::Attack1);
}

TEST_F(GripTest, IsCarriedByTheHandThatHoldsIt) {
  auto& enemy = Bring<Holder>(1534, {0, 0, 3}, *manager);
  Frames(2);
  for (int i = 0; i < 2; ++i) {
    enemy.hand->Position({0, 4, 2});
    // Tilted, so the body lies along z. The hand at z 2 holds it half a metre above its feet,
    // which puts them at 1.5.
    enemy.hand->Rotation(Quat::Euler({90, 0, 0}));
    fighter.BeginHoldActor(enemy.ManagedIndex);
    auto blow = Blow(static_cast<uint32_t>(i) + 1, 1);
    blow.m_Type = BattleUtility::eDamageType::eHold;
    EXPECT_TRUE(fighter.Damage(blow, {}, enemy.ManagedIndex).m_bHold);
    ASSERT_TRUE(Reaches(ActID::Hold));
    Frames(2);
    EXPECT_LT(Distance(character.object->Position(), {0, 4, 1.5f}), 0.01f) << "by the middle of its body";

    fighter.EndHoldActor();
    // Another range of numbers than the holding blows, so that neither is taken for a repetition.
    blow = Blow(static_cast<uint32_t>(i) + 11, 1);
    blow.m_Type = BattleUtility::eDamageType::eBlowBack;
    fighter.Damage(blow, {}, enemy.ManagedIndex);
    ASSERT_TRUE(Reaches(ActID::Idle));
    // The tilt of the hand must not stay with the fighter after the release.
    EXPECT_NEAR((character.object->Rotation() * Up).y, 1, 0.001f);
    EXPECT_EQ(character.object->Position().y, 0);
    // Waits until the protection after the fall is over, so that the next round's hold can take
    // effect.
    Until([&] { return !fighter.IsInvincible(); });
  }
}
