/*
 * The battle light copies an active camera's rotation, pitched 15 degrees further, each frame; the
 * field light takes only the camera's yaw.
 */
#include "battle/light_settings.hpp"

#include "battle/battle_cam.hpp"
#include "battle/game_system.hpp"

void BattleLightSettings::OnFrame() {
  const BattleCam* camera = GameSystem::battleCam;
  if (camera && camera->object->IsActive())
    object->Rotation(camera->object->Rotation() * Quat::AngleAxis(15, {1, 0, 0}));
}

void FieldLightSettings::SetCameraTransform(const SceneObject& camera) {
  object->Rotation(Quat::AngleAxis(camera.Rotation().ToEuler().y, Up));
}
