#pragma once
#include "definitions/battle.hpp"
#include "engine/scene_object.hpp"

class Camera;
class EnemyActBase;
class EntityPlayer;

// The camera of a battle: it follows the player and looks at the enemy in focus.
class BattleCam : public Component {
 public:
  enum class Mode { Playable, Result, Fixed, None = -1 };
  enum class CameraType { A, B };  // some enemies need a wider view

  void Activate() { object->SetActive(true); }
  void Deactivate() { object->SetActive(false); }

  void InitCamera();                          // behind the player, at once
  void FaceEnemy(const EnemyActBase& enemy);  // until the camera moves again
  void ChangeMode(Mode mode);
  void RenewResultCamera();
  void SetFixedCameraSetting(Vec3 position, Quat rotation) {
    fixedPosition_ = position;
    fixedRotation_ = rotation;
  }
  void SetSetting(bool isSetting) { isSetting_ = isSetting; }  // the settings show what they change

  void SetBattleCameraViewSetting(Definition::BattleCameraView view) { view_ = view; }
  void SetEnemyIndividualCameraType(CameraType type) { type_ = type; }

  struct Obstacle {
    Handle<SceneObject> object;
    float radius;
  };
  std::vector<Obstacle> obstacles;  // stand on the map besides the enemies, and are hidden when they are in the way

  // Frames: those of Frame::SettingFPS. Shakes add up.
  void Shake(Vec3 center, float power, float frames, bool isFromEnemy = false);
  void EnableShakeLock() { isShakeLocked_ = true; }  // enemies don't shake it any more
  void SetBattleWin() { isWon_ = true; }             // it draws back slowly
  bool IsZoomOut(float degrees) const;               // it sees that much more than usual

  void OnBuilt() override;
  void OnWake() override;
  void OnFirstFrame() override { InitCamera(); }
  void OnLateFrame() override;

 private:
  Vec3 GetSettingOffset() const;
  Vec3 CalcBasicOffset(Vec3 player) const;
  Vec3 CalcShakeOffset();
  Vec3 CalcWinOffset(Vec3 player);
  void FollowPlayer(EntityPlayer& player);
  void LookPast(Vec3 player);
  void Dodge(float distance, Vec3& offset);

  Handle<Camera> camera_;
  float defaultFieldOfView_ = 60, defaultNearPlane_ = 0.3f;
  Mode mode_ = Mode::Playable;
  CameraType type_ = CameraType::A;
  Definition::BattleCameraView view_ = Definition::BattleCameraView::LittleNear;
  bool isSetting_ = false;
  Vec3 fixedPosition_;
  Quat fixedRotation_;

  float shakePower_ = 0, shakeFrames_ = 0, shakeLength_ = 0;
  bool isShakeLocked_ = false;
  bool isWon_ = false;
  float winRange_ = 0;
  Vec3 enemyPosition_;        // of the last one in focus
  float enemyDistance_ = -1;  // smoothed; below 0: none yet
};
