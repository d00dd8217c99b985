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
