#include "resources/map_manager.hpp"

#include "content/records/scene_param.hpp"
#include "engine/camera.hpp"
#include "engine/clip_player.hpp"
#include "engine/light.hpp"
#include "engine/physics.hpp"
#include "engine/render.hpp"
#include "net/comm_handler.hpp"
#include "resources/placeholders.hpp"
#include "resources/resource_test.hpp"

namespace {
struct MapManagerTest : ResourceTest {
  MapManager& maps = *SceneObject::New("Field")->Add<MapManager>();

  MapManagerTest() {
    Global::comm = SceneObject::New("CommHandler")->Add<CommHandler>();
    Placeholders::Register(AssetKind::Map, [](SceneObject& map, const Asset&) {
      auto* water = map.Demand("01_MeshRoot/Water")->Add<ClipPlayer>();
      water->Add("waves");
      water->Add("fish");
      map.Demand("Ground")->Add<MeshCollider>()->bounds = {{0, 0, 3.5f}, {9, 1, 6.5f}};  // from -3 to 10
    });
  }
  void Create(Task task) {
    Ticket creation = maps.Run(std::move(task));
    ASSERT_TRUE(RunUntil(engine, [&] { return !creation.IsRunning(); }));
  }
};
}  // namespace

TEST_F(MapManagerTest, SomeMapsLookLikeOthers) {
  EXPECT_EQ(MapManager::GetResourceMapID_Field(290), 210u);
  EXPECT_EQ(MapManager::GetResourceMapID_Field(232), 232u);
  EXPECT_EQ(MapManager::GetResourceMapID_Battle(232, false), 231u);
  EXPECT_EQ(MapManager::GetResourceMapID_Battle(591, false), 520u);
  // With the flag set, 290 keeps its own number, though as a field it is shown as 210.
  EXPECT_EQ(MapManager::GetResourceMapID_Battle(290, true), 290u);
}

TEST_F(MapManagerTest, AMapStandsInItsOwnLight) {
  SceneParam param;
  param.LightParam = New<LightParam>();
  param.LightParam->Intensity = 0.8f;
  param.LightParam->RotationY = 90;
  param.LightParam->DiffuseR = 0.5f;
  param.CameraParamList.resize(3);
  for (auto& camera : param.CameraParamList) camera.Name = "QuestResult";
  // All three cameras bear the same name, so the position of 7 shows that the enabled one is taken
  // and not simply the first.
  param.CameraParamList[1].Enable = true;
  param.CameraParamList[1].PositionX = 7;
  server.answer = [&](auto&) { return ServerAnswer{.body = Contents::Serializer::SerializeMemory(param)}; };
  Create(maps.CoCreateBattleMap(7, false, maps.object));
  // The number is filled up to four digits, so 7 becomes 0007; longer ones such as 12345 stay
  // whole.
  EXPECT_TRUE(server.requests.at(0).path.ends_with("/XML/sn_0007_scene.xml"));
  const SceneObject* map = maps.object->Find("BattleMap");
  ASSERT_TRUE(map);
  // The ground reaches 9 to either side, 10 forwards and 3 backwards. The radius is the shortest
  // of these, so that the circle stays on the ground; the height of 1 does not count.
  EXPECT_FLOAT_EQ(maps.StageInformation.CollisionRadius, 3);
  auto& clips = map->Find("01_MeshRoot/Water")->Get<ClipPlayer>()->States();
  EXPECT_TRUE(clips[0]->layer == 0 && clips[1]->layer == 1) << "they play at once";
  const SceneLight& light = *maps.object->Find("Light_7")->Get<SceneLight>();
  EXPECT_FLOAT_EQ(light.intensity, 0.8f);
  EXPECT_FLOAT_EQ(light.color.r, 0.5f);

  Camera& camera = *SceneObject::New("Camera")->Add<Camera>();
  maps.ApplyCameraTR(*camera.object, "QuestResult");
  EXPECT_EQ(camera.object->localPosition, (Vec3{7, 0, 0}));
  // The light takes over the direction of the camera. The repeated 250 shows that a second call
  // sets the angle anew and does not add to it.
  for (float direction : {30.0f, 250.0f, 250.0f}) {
    camera.object->Rotation(Quat::Euler({20, direction, 0}));
    maps.SetResultCameraLight(camera);
    EXPECT_NEAR(light.object->Rotation().ToEuler().y, direction, 0.01f);
  }
  maps.SetCollisionEnable(false);
  EXPECT_FALSE(map->Find("Ground")->Get<MeshCollider>()->IsEnabled());
  maps.DestroyMap();
  // A second call with no map left must do no harm. The children are counted after a further
  // frame.
  maps.DestroyMap();
  engine.Frame(0.02f);
  EXPECT_EQ(maps.object->ChildCount(), 0);
}

TEST_F(MapManagerTest, WithoutADescriptionTheLightIsACommonOne) {
  server.answer = [](auto&) { return ServerAnswer{.status = 404}; };
  Create(maps.CoCreateFieldMap(12345, maps.object));
  EXPECT_TRUE(server.requests.at(0).path.ends_with("/XML/sn_12345_scene.xml"));
  EXPECT_TRUE(maps.object->Find("FieldMap"));
  EXPECT_FLOAT_EQ(maps.object->Find("Light_ParamNotFound_12345")->Get<SceneLight>()->intensity, 0.45f);
}
