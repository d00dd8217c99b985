/*
 * Runs a PlayerFigure through engine frames and checks which parts it holds, which of them are
 * seen and when a replacement takes over. The fixture boots a scene and adds a figure; tests edit
 * the shared look, hand it to Show and run frames until IsDone. The last two tests turn to the
 * characters of Global::playerManager instead.
 */
#include "character/player_figure.hpp"

#include <gmock/gmock.h>

#include "app/application_tables.hpp"
#include "battle/actor/player_manager.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "engine/clip_player.hpp"
#include "engine/engine.hpp"
#include "engine/render.hpp"
#include "engine/scenes.hpp"
#include "state/global_friend.hpp"
#include "support/allocations.hpp"
#include "support/temporary_folder.hpp"
#include "terminal/driver.hpp"

namespace {
struct PlayerFigureTest : testing::Test {
  TemporaryFolder folder;
  // Must stay below folder, whose path its initializer reads; members are built in this order and
  // destroyed in reverse.
  Engine engine{{.dataFolder = folder.path}};
  Driver driver;
  FigureConfiguration look;
  PlayerFigure* figure = nullptr;

  PlayerFigureTest() {
    SystemError::Clear();
    RegisterScenesAndTemplates();
    Scenes::Load("BootScene");
    driver.Frame();
    Global::AnyInitializeSingleton();
    figure = SceneObject::New("Player")->Add<PlayerFigure>();
    look.BodyAssign.IsExist = look.FaceAssign.IsExist = look.HairAssign.IsExist = look.isFace = true;
    look.FaceAssign.ID_Model = 1;
  }
  void Build() {
    figure->Show(look);
    for (int frame = 0; !figure->IsDone() && frame < 5000; ++frame) driver.Frame();
    ASSERT_TRUE(figure->IsDone());
  }
  void AwaitCharacters() {
    for (int frame = 0; !Global::playerManager->IsDonePreparation() && frame < 20000; ++frame) driver.Frame();
  }
  // Needs a part that exists, because the result of Part is used unchecked and is null for one the
  // look lacks.
  bool IsSeen(PlayerFigure::PartID part) const { return figure->Part(part)->GetBelow<MeshRenderer>(true)->IsEnabled(); }
};
}  // namespace

TEST_F(PlayerFigureTest, IsPutTogetherFromItsParts) {
  Build();
  EXPECT_EQ(figure->Part(PlayerFigure::Accessory), nullptr);
  EXPECT_NEAR(figure->Part(PlayerFigure::Face)->Position().y, 1.5f, 0.01f);  // on the neck, which breathes
  EXPECT_TRUE(IsSeen(PlayerFigure::Hair));
  figure->VisiblePlayer(PlayerFigure::ChangeReason::PhotonArts, false);
  EXPECT_FALSE(IsSeen(PlayerFigure::Hair));
  figure->VisiblePlayer(PlayerFigure::ChangeReason::BattleScene, true);  // also ends what a photon art has hidden
  EXPECT_TRUE(IsSeen(PlayerFigure::Hair));
}

TEST_F(PlayerFigureTest, FadesAndFlickersWithoutAllocating) {
  Build();
  const auto flicker = [&] {
    for (bool isVisible : {false, true}) figure->VisiblePlayer(PlayerFigure::ChangeReason::BattleGhostBlink, isVisible);
  };
  // One round before counting, so that allocations made only the first time are left out.
  // SetRenderAlpha gets no such round and must do without from its first call.
  flicker();
  Allocations allocations;
  figure->SetRenderAlpha(0.5f);
  flicker();
  EXPECT_EQ(allocations.Stop(), 0);
  EXPECT_EQ(figure->Part(PlayerFigure::Hair)->GetBelow<MeshRenderer>(true)->material.color.a, 0.5f);
  EXPECT_TRUE(IsSeen(PlayerFigure::Hair));
}

TEST_F(PlayerFigureTest, AChangeMakesOnlyWhatDiffers) {
  Build();
  const Handle<SceneObject> face(figure->Part(PlayerFigure::Face)), hair(figure->Part(PlayerFigure::Hair));
  look.HairAssign.ID_Model = 5;
  look.AccessoryAssign.IsExist = true;
  look.AccessoryPlaces[0].AttachNodeName = "Head";
  figure->Show(look);
  EXPECT_TRUE(hair);  // until the other one is there
  // Switched off in mid-change, the figure may not report that it is done; switched on again, it
  // must still finish in Build below.
  figure->object->SetActive(false);
  EXPECT_FALSE(figure->IsDone());
  figure->object->SetActive(true);
  // No frame has run since hair 5 was asked for, so 7 overtakes a request that is still open.
  look.HairAssign.ID_Model = 7;
  Build();  // the newer one counts
  driver.Frame();
  EXPECT_TRUE(face);
  EXPECT_FALSE(hair);
  EXPECT_NEAR(figure->Part(PlayerFigure::Accessory)->Position().y, 1.66f, 0.01f);
  // Six with the accessory and five without it; a hair left behind would make one more.
  EXPECT_EQ(figure->object->ChildCount(), 6);
  look.AccessoryAssign.IsExist = false;
  Build();
  driver.Frame();
  EXPECT_EQ(figure->object->ChildCount(), 5);
}

TEST_F(PlayerFigureTest, NobodyIsSeenHalfAsSomebodyElse) {
  Build();
  const Handle<SceneObject> hair(figure->Part(PlayerFigure::Hair));
  look.Race = Definition::Race::Riviru;
  look.HairAssign.ID_Model = 5;
  figure->Show(look);
  EXPECT_TRUE(IsSeen(PlayerFigure::Face));
  int frames = 0;
  for (; !figure->IsDone() && frames < 5000; ++frames) {
    // The old face may be seen with the old hair only. Once Part gives another hair, the face has
    // to be hidden until the whole change is done.
    EXPECT_FALSE(IsSeen(PlayerFigure::Face) && figure->Part(PlayerFigure::Hair) != hair.Get());
    driver.Frame();
  }
  EXPECT_TRUE(IsSeen(PlayerFigure::Face));
  EXPECT_NE(figure->Part(PlayerFigure::Hair), hair.Get());
}

TEST_F(PlayerFigureTest, CharactersDontDependOnTheirFigures) {
  PlayerManager& players = *Global::playerManager;
  EXPECT_TRUE(players.IsDonePreparation());
  players.CreatePlayer();
  players.CreateFriend();  // nobody comes along
  ASSERT_TRUE(players.playerCharacter);
  EXPECT_FALSE(players.supportUser);
  EXPECT_FALSE(players.IsDonePreparation());
  AwaitCharacters();
  EXPECT_TRUE(players.playerCharacter->IsDone());
  // No frame runs between the two calls, so the characters are destroyed when the renewal has just
  // begun.
  players.RenewPlayer();
  players.DestroyCharacters();
  EXPECT_FALSE(players.playerCharacter);
  EXPECT_TRUE(players.IsDonePreparation());
}

TEST_F(PlayerFigureTest, AFriendHasLooksOfHisOwn) {
  using Definition::Gender;
  PlayerManager& players = *Global::playerManager;
  Global::friend_->Companion = 1;
  // The second round meets a friend who is already there, so a figure that kept the male look
  // would fail.
  for (const Gender gender : {Gender::Male, Gender::Female}) {
    Global::friend_->Avatar.Gender = gender;
    players.CreateFriend();
    AwaitCharacters();
    EXPECT_EQ(players.supportUser->Figure->GetConfiguration()->RealGender, gender);
  }
}
