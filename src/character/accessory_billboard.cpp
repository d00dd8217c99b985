/*
 * Late in the frame, finds the mesh and the world camera anew and points the one at the other,
 * with adjustAngle applied on top; if either is missing, the rotation stays as it is.
 */
#include "character/accessory_billboard.hpp"

#include "engine/camera.hpp"

namespace {
// Depth first, with the object itself before its children; part of the name is enough.
SceneObject* FindMesh(SceneObject& object) {
  if (object.name.find("MeshRoot") != std::string::npos) return &object;
  for (auto& child : object.Children())
    if (SceneObject* found = FindMesh(*child)) return found;
  return nullptr;
}

// The one that shows the world.
const Camera* WorldCamera() {
  for (const Camera* camera : Camera::All())
    if (camera->cullingMask & 1) return camera;
  return nullptr;
}
}  // namespace

void AccessoryBillboard::OnLateFrame() {
  const Camera* camera = WorldCamera();
  SceneObject* mesh = FindMesh(*object);
  if (camera && mesh)
    mesh->Rotation(Quat::Look(camera->object->Position() - mesh->Position()) * Quat::Euler(adjustAngle));
}
