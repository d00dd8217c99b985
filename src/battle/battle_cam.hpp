#pragma once
#include "base/unbuilt.hpp"
#include "definitions/battle.hpp"
#include "engine/scene_object.hpp"

// The camera of a battle: it follows the player and looks at the enemy in focus.
class BattleCam : public Component {
 public:
  enum class Mode { Playable, Result, Fixed, None = -1 };
  enum class CameraType { A, B };  // some enemies need a wider view

  void Activate() UNBUILT
  void Deactivate() UNBUILT
  void Invalidation() UNBUILT  // it stays as it is from now on

  void ChangeMode(Mode) UNBUILT
  void RenewResultCamera() UNBUILT
  void SetFixedCameraSetting(Vec3 /*position*/, Quat) UNBUILT
  void SetFPV(bool) UNBUILT      // through the player's eyes
  void SetSetting(bool) UNBUILT  // the settings show what they change

  void SetBattleCameraViewSetting(Definition::BattleCameraView) UNBUILT
  void SetEnemyIndividualCameraType(CameraType) UNBUILT
  void SetBattleMapInformation(float /*radius*/) UNBUILT

  // Frames: 60 in a second.
  void Shake(Vec3 /*center*/, float /*power*/, float /*frames*/, bool /*isFromEnemy*/ = false) UNBUILT
  void EnableShakeLock() UNBUILT
  void SetBattleWin() UNBUILT
  bool IsZoomOut(float /*degrees*/) const UNBUILT_RETURN(false);
};
