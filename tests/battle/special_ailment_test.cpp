/*
 * Leads an AttributeStatusManager by hand through ailments that end in ways of their own: by time,
 * flicks, a friend's help, avoiding or a last bite. A test begins one with Start, acts on the
 * SpecialAilment it returns and moves time on with IsOverAfter. The rows the fixture adds to the
 * content set how long each lasts and what it takes. Where HP or CP are lost, they are read from
 * Global::questPlayer.
 */
#include "battle/special_ailment.hpp"

#include <gtest/gtest.h>

#include "support/battlefield.hpp"

namespace {
using namespace BattleUtility;
using Result = eAttrStatusManagerResult;

struct SpecialAilmentTest : testing::Test, Battlefield {
  // IDs of the rows added below, by which the tests ask for an ailment.
  enum { Blind = 1, Wire, Bombs, Prey };

  SpecialAilmentTest()
      : Battlefield([](Content& content) {
          Contents::Regulation::Element_AbnormalVeltraneCustom::Format table;
          auto add = [&](int id, int type, int seconds, int count, float value, float value1) {
            auto& row = table.Information.emplace_back();
            row.ID = id;
            row.ElType = type;
            row.Duration = seconds;
            row.SubDuration = count;
            row.PercentageArg0 = value;
            row.PercentageArg1 = value1;
            row.ActivePercentage = 100;
          };
          // The tests count on these numbers: blindness lasts 5 s, the wire has no time but takes
          // six flicks, and a bite of Prey takes 40 of 100 CP.
          add(Blind, 13, 5, 0, 0, 0);
          add(Wire, 14, 0, 6, 0, 0);
          add(Bombs, 15, 5, 2, 10, 0);
          add(Prey, 16, 0, 2, 1, 40);
          content.Add(Contents::RegulationID::Element_AbnormalVeltraneCustom, table);
        }) {}

  SpecialAilment& Start(int id) {
    // The calculation only accepts the ailment; it is the next update that starts it, so both are
    // needed before it is fetched.
    EXPECT_TRUE(status.CalculationSpecialState(id, 0, 0));
    EXPECT_EQ(status.UpdateSpecialState(1), Result::eStateStart);
    return *status.GetSpecialAilment();
  }
  bool IsOverAfter(float seconds) {
    // One update is 1/50 s. Adding 0.5 rounds to the nearest count, so 1.1 s gives 55 updates even
    // if the product falls a little short of it.
    for (int i = 0; i < static_cast<int>(seconds * 50 + 0.5f); ++i) status.UpdateSpecialState(1);
    return !status.IsActiveSpecialState();
  }
  AttributeStatusManager status{AttributeStatusManager::eOwnerType::ePlayer};
};
}  // namespace

TEST_F(SpecialAilmentTest, FlicksShortenBlindness) {
  SpecialAilment& blindness = Start(Blind);
  EXPECT_FALSE(status.CalculationSpecialState(Wire, 0, 0)) << "one at a time";
  // After 3 of 5 s another 2 would remain. The first flick makes it end between 1.4 and 1.6 s from
  // here, and the second shortens nothing more.
  EXPECT_FALSE(IsOverAfter(3));
  blindness.Flick();
  EXPECT_FALSE(IsOverAfter(0.1f));
  blindness.Flick();  // it lifts already
  EXPECT_FALSE(IsOverAfter(1.3f));
  EXPECT_TRUE(IsOverAfter(0.2f));
}

TEST_F(SpecialAilmentTest, AnotherBiteChangesNothing) {
  GlobalQuestPlayer& points = *Global::questPlayer;
  points.PointMaximum.CP = 100;
  points.SetCPLimit(100);
  SpecialAilment& prey = Start(Prey);
  prey.StartPredation();
  EXPECT_FALSE(IsOverAfter(1.1f));
  EXPECT_EQ(points.GetCurrentCP(), 60);
  // The request is accepted, yet the bites are counted on: a new first bite would leave 60 - 40 =
  // 20 CP instead of none.
  EXPECT_TRUE(status.CalculationSpecialState(Prey, 0, 0));
  EXPECT_FALSE(IsOverAfter(1.1f));
  EXPECT_EQ(points.GetCurrentCP(), 0) << "the second meal is the last";
}

TEST_F(SpecialAilmentTest, FlicksOrAFriendBreakTheWire) {
  SpecialAilment* wire = &Start(Wire);
  for (int i = 0; i < 5; ++i) wire->Flick();
  // The wire has no time limit, so one flick too few holds even after 20 s.
  EXPECT_FALSE(IsOverAfter(20));
  wire->Flick();
  EXPECT_TRUE(IsOverAfter(0.02f));

  wire = &Start(Wire);
  wire->CallFriend();
  wire->CallFriend();
  EXPECT_TRUE(IsOverAfter(0.02f));

  Start(Wire);
  // This ends the state at once, without another update.
  status.BlowBackResetState();
  EXPECT_FALSE(status.IsActiveSpecialState());
}

TEST_F(SpecialAilmentTest, AvoidingShakesBombsOff) {
  SpecialAilment& bombs = Start(Bombs);
  for (int i = 0; i < 5; ++i) bombs.Avoid();
  EXPECT_FALSE(IsOverAfter(1));
  // The sixth one ends it early: at most 3 s have passed by then, while the bombs would stay for
  // 5.
  bombs.Avoid();
  EXPECT_TRUE(IsOverAfter(2)) << "the last one has to fall";
}

// Whoever falls loses all ailments, the bombs that are just going off among them.
TEST_F(SpecialAilmentTest, BombsKill) {
  PlayerActBattle& player = Arm();
  auto& own = player.statusAilment.m_AttributeStatus;
  Global::questPlayer->SetHPLimit(21);
  ASSERT_TRUE(own.CalculationSpecialState(Bombs, 0, 0));
  own.UpdateSpecialState(1);
  // With the update before, these make 250, the whole 5 s, and no HP are lost yet. The blast comes
  // within the next three.
  for (int i = 0; i < 249; ++i) own.UpdateSpecialState(1);
  EXPECT_EQ(Global::questPlayer->GetCurrentHP(), 21);
  for (int i = 0; i < 3; ++i) own.UpdateSpecialState(1);
  EXPECT_FALSE(player.IsAlive());
  EXPECT_FALSE(own.IsActiveSpecialState());
}

TEST_F(SpecialAilmentTest, AnEnemyEatsCPWhileItHoldsThePlayer) {
  auto& points = *Global::questPlayer;
  points.PointMaximum.CP = 100;
  points.SetCPLimit(100);
  ASSERT_EQ(points.GetCurrentCP(), 100);
  SpecialAilment& prey = Start(Prey);
  EXPECT_FALSE(IsOverAfter(5));
  EXPECT_EQ(points.GetCurrentCP(), 100) << "it has not begun";
  prey.StartPredation();
  IsOverAfter(1.1f);
  EXPECT_EQ(points.GetCurrentCP(), 60);
  IsOverAfter(1);
  EXPECT_EQ(points.GetCurrentCP(), 0) << "the last bite takes the rest";
}
