#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

#include "definitions/resource_database.hpp"
#include "model/stage.hpp"
#include "resources/resource_ware_house.hpp"

class Camera;
class SceneLight;
struct CameraParam;

// The stage of a field, a battle or a result: its model, its light and the places of its cameras.
//
//   co_await maps->CoCreateBattleMap(MapManager::GetResourceMapID_Battle(questMapID, isBoss), isBoss, object);
class MapManager : public Component {
 public:
  MapManager();
  ~MapManager() override;

  // Some maps of quests look like others.
  static uint32_t GetResourceMapID_Field(uint32_t questMapID);
  static uint32_t GetResourceMapID_Battle(uint32_t questMapID, bool isBoss);

  // Loads the map, with the window of the download open, and puts it below the parent.
  Task CoCreateFieldMap(uint32_t mapAssignID, SceneObject* parent);
  Task CoCreateBattleMap(uint32_t mapAssignID, bool isBoss, SceneObject* parent);
  void DestroyMap();

  Parameter::Stage::Information StageInformation;  // of the map

  void SetResultCameraLight(const Camera& camera);                       // the light comes from where the camera looks
  void ApplyCameraTR(SceneObject& camera, std::string_view name) const;  // puts it where the map has a place for it
  void SetCollisionEnable(bool isEnabled);

  void OnRemoved() override;

 private:
  Task CoCreate(uint32_t mapAssignID, ::ResourceDatabase::MapType type, Handle<SceneObject> parent, std::string name);
  void PlayAnimations();

  ResourceWareHouse::OrderTicket ticket_;
  Handle<SceneObject> map_;
  Handle<SceneLight> light_;
  std::vector<CameraParam> cameras_;
};
