/*
 * Builds a stage from several sources and takes it down again. CoCreate clears the former map,
 * fetches the model, starts its clips and measures its ground, then sets up a light, which the
 * scene description from the server may refine. The same description fills cameras_, from which
 * ApplyCameraTR places cameras by name. DestroyMap undoes all of this, the fog included, and may
 * be called when there is no map.
 */
#include "resources/map_manager.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/text.hpp"
#include "content/records/scene_param.hpp"
#include "content/serializer.hpp"
#include "definitions/global.hpp"
#include "engine/camera.hpp"
#include "engine/clip_player.hpp"
#include "engine/light.hpp"
#include "engine/physics.hpp"
#include "net/calls/files.hpp"
#include "net/comm_handler.hpp"
#include "resources/resource_downloader.hpp"
#include "state/download_retry.hpp"
#include "ui/fog_control.hpp"

namespace {
using ::ResourceDatabase::MapType;

// The distance along z to the nearer end of the map's ground.
float CalcCollisionRadius(const SceneObject& map) {
  const auto* ground = map.GetBelow<MeshCollider>(true);
  if (!ground) return 0;
  // Ground from z = -40 to z = 55 gives 40. A map without a MeshCollider gives 0.
  return std::min(std::abs(ground->bounds.Min().z), std::abs(ground->bounds.Max().z));
}
}  // namespace

// Defined here because the header only declares CameraParam, and the vector of them needs the full
// type.
MapManager::MapManager() = default;
MapManager::~MapManager() = default;

uint32_t MapManager::GetResourceMapID_Field(uint32_t questMapID) {
  switch (questMapID) {
    case 290: return 210;
    case 591: return 520;
    default: return questMapID;
  }
}
uint32_t MapManager::GetResourceMapID_Battle(uint32_t questMapID, bool isBoss) {
  // Boss maps skip both tables: 290 stays 290 for a boss but becomes 210 in a normal battle, by
  // way of the field's table.
  if (isBoss) return questMapID;
  switch (questMapID) {
    case 232: return 231;
    case 333: return 332;
    case 413: return 411;
    default: return GetResourceMapID_Field(questMapID);
  }
}

Task MapManager::CoCreateFieldMap(uint32_t mapAssignID, SceneObject* parent) {
  return CoCreate(mapAssignID, MapType::Field, parent, "FieldMap");
}
Task MapManager::CoCreateBattleMap(uint32_t mapAssignID, bool isBoss, SceneObject* parent) {
  return CoCreate(mapAssignID, isBoss ? MapType::BattleBoss : MapType::BattleNormal, parent, "BattleMap");
}

// The parent comes as a Handle and the name by value, since both are used after waits during which
// the caller's own may be gone.
Task MapManager::CoCreate(uint32_t mapAssignID, MapType type, Handle<SceneObject> parent, std::string name) {
  // Also empties cameras_, so places of the former map can't linger when the new one has no
  // description.
  DestroyMap();
  ticket_ = co_await CoReceiveOrAsk(Assets::Map(mapAssignID, type));
  map_ = Global::resourceDB->Receipt(ticket_);
  map_->name = name;
  map_->Parent(parent);
  PlayAnimations();
  StageInformation.CollisionRadius = CalcCollisionRadius(*map_);

  // The map has a light of its own. Without its description it stands in a common one.
  light_ = SceneObject::New("Light_" + std::to_string(mapAssignID), parent)->Add<SceneLight>();
  // These values light the map while the description is awaited. They stay when it fails or has no
  // LightParam.
  light_->object->localRotation = Quat::Look({-0.6f, -0.7f, -0.25f});
  light_->intensity = 0.45f;
  light_->ambient = {0.5f, 0.5f, 0.5f, 1};
  light_->ambientIntensity = 1;
  // The number is padded to four digits: map 210 asks for sn_0210_scene.xml.
  auto reply = co_await Global::comm->CoCall(Api::GetSceneLightParam(Format("sn_{0:0000}_scene.xml", mapAssignID)));
  const auto scene =
      reply.result.ID == 0 ? Contents::Serializer::DeserializeMemory<SceneParam>(*reply.response) : nullptr;
  if (scene && scene->LightParam) {
    const LightParam& light = *scene->LightParam;
    light_->color = {light.DiffuseR, light.DiffuseG, light.DiffuseB, 1};
    light_->intensity = light.Intensity;
    light_->ambient = {light.AmbientR, light.AmbientG, light.AmbientB, 1};
    light_->ambientIntensity = light.AmbientIntensity;
    light_->object->Rotation(Quat::Euler({light.RotationX, light.RotationY, light.RotationZ}));
  }
  // The places of the cameras count even when the description lacks a LightParam. With no
  // description the light's name records that it is the common one.
  if (scene)
    cameras_ = scene->CameraParamList;
  else if (light_)
    light_->object->name = "Light_ParamNotFound_" + std::to_string(mapAssignID);
  FogControl::SetFog(mapAssignID, static_cast<uint32_t>(type));
}

// All clips of the map play at once.
void MapManager::PlayAnimations() {
  constexpr float Fade = 0.3f;
  auto& parts = map_->Children();
  auto root = std::find_if(parts.begin(), parts.end(), [](auto& part) { return Contains(part->name, "MeshRoot"); });
  // The clips are looked for in one spot, the single child of the part named MeshRoot. With
  // another layout the map simply stands still.
  auto* player = root != parts.end() && (*root)->ChildCount() == 1 ? (*root)->Child(0)->Get<ClipPlayer>() : nullptr;
  if (!player) return;
  int layer = 0;
  for (auto& state : player->States()) {
    // Each clip gets a layer of its own, 0, 1 and 2 for three of them, so that they can run side
    // by side.
    state->layer = layer++;
    player->Play(state->name, Fade);
  }
}

void MapManager::DestroyMap() {
  // The model is destroyed before the ticket that holds its order is given up.
  if (map_) map_->Destroy();
  if (light_) light_->object->Destroy();
  map_ = nullptr;
  light_ = nullptr;
  ticket_ = {};
  cameras_.clear();
  StageInformation = {};
  FogControl::ResetFog();
}

// The scene takes its map along. Only the fog would stay.
void MapManager::OnRemoved() { FogControl::ResetFog(); }

void MapManager::SetResultCameraLight(const Camera& camera) {
  if (!light_) return;
  // Height is dropped from both directions, so the camera's tilt has no influence.
  const auto alongGround = [](Quat rotation) {
    const Vec3 direction = rotation * Forward;
    return Normalize(Vec3{direction.x, 0, direction.z});
  };
  SceneObject& light = *light_->object;
  const Vec3 from = alongGround(light.Rotation()), to = alongGround(camera.object->Rotation());
  const float angle = Angle(from, to);
  // The angle has no sign, so the cross product supplies it. For a light along +x and a camera
  // along +z its y is -1, and the light turns by minus a right angle onto +z. Turning about Up
  // leaves the light's slope unchanged.
  light.Rotation(Quat::AngleAxis(Cross(from, to).y < 0 ? -angle : angle, Up) * light.Rotation());
}

void MapManager::ApplyCameraTR(SceneObject& camera, std::string_view name) const {
  auto place = std::find_if(cameras_.begin(), cameras_.end(),
                            [=](const CameraParam& place) { return place.Enable && place.Name == name; });
  // A place that is unknown or not enabled leaves the camera where it is. Otherwise position and
  // rotation are relative to the camera's parent.
  if (place == cameras_.end()) return;
  camera.localPosition = {place->PositionX, place->PositionY, place->PositionZ};
  camera.localRotation = Quat::Euler({place->RotationX, place->RotationY, place->RotationZ});
}

void MapManager::SetCollisionEnable(bool isEnabled) {
  // This is the same collider that CalcCollisionRadius measures. Without a map or ground nothing
  // happens.
  if (auto* ground = map_ ? map_->GetBelow<MeshCollider>(true) : nullptr) ground->Enabled(isEnabled);
}
