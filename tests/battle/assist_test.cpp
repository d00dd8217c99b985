#include "battle/actor/actor_sequence.hpp"
#include "battle/fighter.hpp"
#include "model/player/equipment.hpp"
#include "state/global_friend.hpp"

namespace {
struct AssistTest : FighterTest {
  GlobalQuestPlayer& points = *Global::questPlayer;

  EntityPlayer& Add(Handle<EntityPlayer>& character, Actor::ID id) {
    character = SceneObject::New("Companion")->Add<EntityPlayer>();
    character->ActBattle.InitActor(id);
    FigureConfiguration look;
    look.WeaponType = Definition::WeaponType::Sword;
    look.WeaponAssign.IsExist = true;
    character->Figure->Show(look);
    for (int i = 0; i < 1000 && !character->IsDone(); ++i) Frames(1);
    Frames(1);
    Global::playerManager->InitBattle(*manager);
    return *character;
  }
  // The player's attack in slot 2 calls the ghost, which uses the child chip.
  void GiveGhost(FunctionID kind, SpAttackID attack, SpAttackID ghosts) {
    auto parent = Equip(ChipSlot::Slot2, {.Function = kind, .FunctionParam1 = static_cast<float>(attack)});
    auto child = MakeChip({.CoolTimeSupportType = 5,
                           .Function = kind,
                           .FunctionParam1 = static_cast<float>(ghosts),
                           .FunctionParam3 = 7});
    child->ChildSkillEffect = {.SkillID = 1};
    for (auto& chip : {parent, child}) chip->Dynamic.LimitWeapon[0] = true;
    Parameter::Item::ChildrenChip place;
    place.Enable = true, place.ItemNO = child->ItemNO, place.ParentSlotNo = static_cast<int>(ChipSlot::Slot2);
    Global::player->Equipment->Palette[0].ChildrenChip.push_back(place);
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
  for (int call = 1; call <= 2; ++call) {
    EXPECT_FALSE(companion.object->IsActive());
    EXPECT_FALSE(input.RequestTapFriendIcon(Inputter::Player)) << "not yet";
    ASSERT_GE(Until([&] { return GameSystem::playerData.IsFriendGaugeMax(); }), 400);
    ASSERT_TRUE(input.RequestTapFriendIcon(Inputter::Player));
    ActorSequence::RunFriendAssist();
    EXPECT_TRUE(companion.object->IsActive());
    EXPECT_EQ(GameSystem::playerData.FriendCurrent, 0);
    const int64_t before = enemy.HP().Current;
    ASSERT_GE(Until([&] { return ActorSequence::IsEndFriendAssist(); }), 60);
    EXPECT_LT(enemy.HP().Current, before);
    EXPECT_EQ(GameSystem::playerData.FriendCurrent, 0) << "it does not fill up meanwhile";
    ActorSequence::KillFriendAssist();
  }
  ActorControlPanel::ChargeFriendAssistGauge = false;
}

TEST_F(AssistTest, BringsTheGhostWhenItsGaugeIsFull) {
  EntityPlayer& ghost = Add(Global::playerManager->ghostPlayerCharacter, Actor::ID::Ghost);
  GiveGhost(FunctionID::PhotonArts, SpAttackID::PA_Sword1, SpAttackID::PA_Sword3);
  Target({0, 0, 3}).InitHP(1000000, 1000000);
  EXPECT_EQ(ghost.ActBattle.SettingOf(ChipSlot::Slot2), 7) << "its own chip tunes what it does";
  EXPECT_EQ(fighter.SettingOf(ChipSlot::Slot2), 0);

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
    EXPECT_FALSE(ghost.object->IsActive());
    ASSERT_TRUE(Reaches(ActID::Idle));
  }
}

TEST_F(AssistTest, TheGhostsHelpOutlastsIt) {
  Add(Global::playerManager->ghostPlayerCharacter, Actor::ID::Ghost);
  GiveGhost(FunctionID::Technic, SpAttackID::TEC_Foie, SpAttackID::TEC_Shifta);
  Target({0, 0, 3}).InitHP(1000000, 1000000);
  points.SetGhostMaterializeGaugePoint(100);
  TapChip(ChipSlot::Slot2);
  const float& ratio = fighter.battleParameter.m_AtkParam.m_GhostAssistSupportRatio;
  ASSERT_GE(Until([&] { return ratio > 0; }), 0);
  EXPECT_GE(Until([&] { return !Global::playerManager->IsGhostMaterializeNow(); }), 0);
  EXPECT_GT(ratio, 0);
  EXPECT_GE(Until([&] { return ratio == 0; }), 100);
}
