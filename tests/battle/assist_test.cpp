/*
 * Checks the two helpers of the player: a friend who is called by a tap once a gauge is full, and
 * a ghost that appears when the player uses a chip with its own gauge at 100. Add builds either of
 * them and puts it into the handle of the player manager; GiveGhost links a child chip to the
 * player's chip in slot 2. The tests then tap, run frames until something happens and compare
 * gauges, health and support ratios. Both helpers are called repeatedly, so that anything left
 * over from one call would show in the next.
 */
#include "battle/fighter.hpp"
#include "content/records/regulation_companion.hpp"
#include "model/player/equipment.hpp"
#include "state/global_friend.hpp"

namespace {
struct AssistTest : FighterTest {
  // Bound after the base constructor has run, so Global::questPlayer has to point to its object by
  // then.
  GlobalQuestPlayer& points = *Global::questPlayer;

  AssistTest()
      : FighterTest([](Content& content) {
          Contents::Regulation::FriendAssist_ClassSkill::Format skills;
          skills.Information = {{.HP = 10, .CP = 15, .Attack = 20}};
          content.Add(Contents::RegulationID::FriendAssist_ClassSkill, skills);
        }) {}

  EntityPlayer& Add(Handle<EntityPlayer>& character, Actor::ID id) {
    // The handle is a reference to the player manager's own, so the character is already in place
    // when InitBattle runs below.
    character = SceneObject::New("Companion")->Add<EntityPlayer>();
    character->ActBattle.InitActor(id);
    FigureConfiguration look;
    look.WeaponType = Definition::WeaponType::Sword;
    look.WeaponAssign.IsExist = true;
    character->Figure->Show(look);
    // The figure takes some frames to get ready. The limit of 1000 keeps a figure that never does
    // from hanging the test.
    for (int i = 0; i < 1000 && !character->IsDone(); ++i) Frames(1);
    Frames(1);
    Global::playerManager->InitBattle(*manager);
    return *character;
  }
  // The player's attack in slot 2 calls the ghost, which uses the child chip.
  void GiveGhost(FunctionID kind, SpAttackID attack, SpAttackID ghosts) {
    auto parent = Equip(ChipSlot::Slot2, {.Function = kind, .FunctionParam1 = static_cast<float>(attack)});
    // The child carries the ghost's attack in FunctionBoostParam1, while the parent carries the
    // player's in FunctionParam1. The 7 is there to be recognised later through SettingOf.
    auto child = MakeChip({.CoolTimeSupportType = 5,
                           .Function = kind,
                           .FunctionParam3 = 7,
                           .FunctionBoostParam1 = static_cast<float>(ghosts)});
    child->ChildSkillEffect = {.SkillID = 1};
    for (auto& chip : {parent, child}) chip->Dynamic.LimitWeapon[0] = true;
    Parameter::Item::ChildrenChip place;
    place.Enable = true;
    place.ItemNO = child->ItemNO;
    // The child takes no slot of its own; it hangs on the parent by slot number and is found by
    // its ItemNO.
    place.ParentSlotNo = static_cast<int>(ChipSlot::Slot2);
    Global::player->Equipment->Palette[0].ChildrenChip.push_back(place);
    // Starts the chips only after the child has been linked and both chips have their weapon limit
    // set.
    StartChips();
    points.GhostMaterializeTriggerID = Contents::Ghost::GhostMaterializeTriggerID::ActivateSpAttackChip;
  }
};
}  // namespace

TEST_F(AssistTest, CallsTheFriendWhenTheGaugeIsFull) {
  EntityPlayer& companion = Add(Global::playerManager->supportUser, Actor::ID::Friend);
  EnemyAct& enemy = Target({0, 0, 8});
  enemy.InitHP(1000000, 1000000);
  ActorControlPanel::ChargeFriendAssistGauge = true;
  // Grows with the player's actions.
  Equip(ChipSlot::Slot2, {.CostProbability = 100,
                          .PutTiming = Definition::PutTimingID::BattleStart,
                          .EndTiming = Definition::EndTimingID::EndOfBattle,
                          .Function = FunctionID::ParamUp_ContinuousParamUp,
                          .FunctionParamType2 = Definition::FunctionParamTypeID::Fire,
                          .FunctionParam2 = 10,
                          .FunctionParam3 = 100})
      ->Dynamic.AbilityType = 2;
  StartChips();
  for (int call = 1; call <= 2; ++call) {
    EXPECT_FALSE(companion.object->IsActive());
    EXPECT_FALSE(input.RequestTapFriendIcon(Inputter::Player)) << "not yet";
    // Until counts frames, so this also fails if the gauge fills too early. The second round needs
    // as long again, as the gauge went back to 0.
    ASSERT_GE(Until([&] { return GameSystem::playerData.IsFriendGaugeMax(); }), 400);
    ASSERT_TRUE(input.RequestTapFriendIcon(Inputter::Player));
    ActorSequence::RunFriendAssist();
    EXPECT_TRUE(companion.object->IsActive());
    EXPECT_EQ(GameSystem::playerData.FriendCurrent, 0);
    const int64_t before = enemy.HP().Current;
    // Sets known values before the class skill takes effect within the next two frames: 500
    // becomes 600 and 50 becomes 65.
    points.SetHPLimit(500);
    points.SetCPLimit(50);
    Frames(2);
    EXPECT_EQ(points.GetCurrentHP(), 600) << "its class helps the player";
    EXPECT_EQ(points.GetCurrentCP(), 65);
    // Attack 20 gives 1.2, in the second call too, so the bonus of the first does not pile up.
    EXPECT_EQ(fighter.battleParameter.m_AtkParam.m_ClassSkillWepSupportRatio, 1.2f);
    ASSERT_GE(Until([&] { return ActorSequence::IsEndFriendAssist(); }), 60);
    EXPECT_LT(enemy.HP().Current, before);
    EXPECT_EQ(GameSystem::playerData.FriendCurrent, 0) << "it does not fill up meanwhile";
    // Puts the friend away, which the next round checks first of all.
    ActorSequence::KillFriendAssist();
  }
  // The chip in slot 2 has gained nothing, since the friend's attacks are not actions of the
  // player.
  EXPECT_EQ(points.Attribute.Fire, 0);
}

TEST_F(AssistTest, BringsTheGhostWhenItsGaugeIsFull) {
  EntityPlayer& ghost = Add(Global::playerManager->ghostPlayerCharacter, Actor::ID::Ghost);
  GiveGhost(FunctionID::PhotonArts, SpAttackID::PA_Sword1, SpAttackID::PA_Sword3);
  Target({0, 0, 3}).InitHP(1000000, 1000000);
  EXPECT_EQ(ghost.ActBattle.SettingOf(ChipSlot::Slot2), 7) << "its own chip tunes what it does";
  EXPECT_EQ(fighter.SettingOf(ChipSlot::Slot2), -1);

  // At 50 the player attacks alone. The second 100 shows that the ghost can come back after its
  // gauge was emptied.
  for (float gauge : {50.0f, 100.0f, 100.0f}) {
    points.SetGhostMaterializeGaugePoint(gauge);
    TapChip(ChipSlot::Slot2);
    ASSERT_EQ(fighter.GetActID(), ActID::ChipPhotonArts);
    EXPECT_EQ(Global::playerManager->IsGhostMaterializeNow(), gauge == 100);
    if (gauge == 100) {
      EXPECT_GE(Until([&] { return ghost.ActBattle.GetActID() == ActID::ChipPhotonArts; }), 0);
      EXPECT_EQ(ghost.ActBattle.actionParameter.m_LastAttackInfo.SpAttackID, SpAttackID::PA_Sword3);
      EXPECT_GE(Until([&] { return !Global::playerManager->IsGhostMaterializeNow(); }), 0);
      EXPECT_EQ(points.GetGhostMaterializeGaugePoint(), 0);
    }
    EXPECT_FALSE(ghost.IsActing());
    // The next tap has to find the player at rest.
    ASSERT_TRUE(Reaches(ActID::Idle));
  }
}

TEST_F(AssistTest, WhatTheGhostHasCastStrikesWithoutIt) {
  EntityPlayer& ghost = Add(Global::playerManager->ghostPlayerCharacter, Actor::ID::Ghost);
  GiveGhost(FunctionID::Technic, SpAttackID::TEC_Shifta, SpAttackID::TEC_Nafoie);
  EnemyAct& enemy = Target({0, 0, 12});
  enemy.InitHP(1000000, 1000000);
  ghost.ActBattle.battleParameter.m_AtkParam.m_GhostAttackDamageCorrectionRatio = 1;
  for (int call = 1; call <= 2; ++call) {
    points.SetGhostMaterializeGaugePoint(100);
    TapChip(ChipSlot::Slot2);
    // Sent away right after the tap, before it has acted, the ghost costs nothing, so the second
    // tap can call it with the same gauge.
    Global::playerManager->DeMaterializeGhost();
    EXPECT_EQ(points.GetGhostMaterializeGaugePoint(), 100) << "it has not been there";
    ASSERT_TRUE(Reaches(ActID::Idle));
    TapChip(ChipSlot::Slot2);
    ASSERT_GE(Until([&] { return ghost.IsActing(); }), 0);
    ASSERT_GE(Until([&] { return !ghost.IsActing(); }), 0);
    // Health is read only after the ghost has stopped acting, so the loss awaited next comes from
    // what it left behind.
    const int64_t before = enemy.HP().Current;
    EXPECT_GE(Until([&] { return enemy.HP().Current < before; }), 0);
    ASSERT_TRUE(Reaches(ActID::Idle));
  }
}

TEST_F(AssistTest, TheGhostsHelpOutlastsIt) {
  Add(Global::playerManager->ghostPlayerCharacter, Actor::ID::Ghost);
  GiveGhost(FunctionID::Technic, SpAttackID::TEC_Foie, SpAttackID::TEC_Shifta);
  Target({0, 0, 3}).InitHP(1000000, 1000000);
  points.SetGhostMaterializeGaugePoint(100);
  TapChip(ChipSlot::Slot2);
  // A reference, so that the conditions below read the current value in each frame.
  const float& ratio = fighter.battleParameter.m_AtkParam.m_GhostAssistSupportRatio;
  ASSERT_GE(Until([&] { return ratio > 0; }), 0);
  EXPECT_GE(Until([&] { return !Global::playerManager->IsGhostMaterializeNow(); }), 0);
  EXPECT_GT(ratio, 0);
  // The ratio goes back to exactly 0, but not before 100 more frames.
  EXPECT_GE(Until([&] { return ratio == 0; }), 100);
}
