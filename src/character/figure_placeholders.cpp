#include "character/figure_placeholders.hpp"

#include "engine/render.hpp"
#include "engine/scene_object.hpp"
#include "resources/placeholders.hpp"

namespace {
Mesh Box(Vec3 size) {
  Mesh mesh;
  for (int corner = 0; corner < 8; ++corner) {
    mesh.vertices.push_back({(corner & 1 ? 0.5f : -0.5f) * size.x, (corner & 2 ? 0.5f : -0.5f) * size.y,
                             (corner & 4 ? 0.5f : -0.5f) * size.z});
    mesh.uv.push_back({corner & 1 ? 1.0f : 0.0f, corner & 2 ? 1.0f : 0.0f});
  }
  mesh.triangles = {0, 2, 1, 1, 2, 3, 4, 5, 6, 5, 7, 6, 0, 1, 4, 1, 5, 4,
                    2, 6, 3, 3, 6, 7, 0, 4, 2, 2, 4, 6, 1, 3, 5, 3, 7, 5};
  return mesh;
}

void AddBox(SceneObject& object, const char* name, Vec3 place, Vec3 size) {
  auto* renderer = object.Demand<MeshRenderer>(name);
  renderer->object->localPosition = place;
  renderer->mesh = Box(size);
  renderer->material.renderQueue = Material::Solid;
}

void BuildSkeleton(SceneObject& object, const Asset&) {
  constexpr struct {
    const char* path;
    Vec3 place;
  } bones[]{{"MeshRoot_0/hip_null/hip", {0, 0.95f, 0}},
            {"MeshRoot_0/hip_null/hip/spine", {0, 0.2f, 0}},
            {"MeshRoot_0/hip_null/hip/spine/backadd", {0, 0.15f, 0}},
            {"MeshRoot_0/hip_null/hip/spine/neck", {0, 0.35f, 0}},
            {"MeshRoot_0/hip_null/hip/spine/neck/head", {}},
            {"MeshRoot_0/hip_null/hip/spine/L_forearm", {-0.32f, 0.05f, 0}},
            {"MeshRoot_0/hip_null/hip/spine/L_forearm/L_hand", {0, -0.25f, 0}},
            {"MeshRoot_0/hip_null/hip/spine/L_forearm/L_hand/L_weapon", {}},
            {"MeshRoot_0/hip_null/hip/spine/R_hand", {0.32f, -0.2f, 0}},
            {"MeshRoot_0/hip_null/hip/spine/R_hand/R_weapon", {}},
            {"MeshRoot_0/hip_null/hip/L_foot", {-0.12f, -0.9f, 0}},
            {"MeshRoot_0/hip_null/hip/R_foot", {0.12f, -0.9f, 0}}};
  for (auto& [path, place] : bones) object.Demand(path)->localPosition = place;

  // What hangs on a back is placed by axes of the spine's own: x down, y ahead.
  SceneObject* spine = object.FindBelow("spine");
  spine->localRotation = Quat::Look({-1, 0, 0}, Forward);
  const Quat back = spine->localRotation.Inverse();
  for (auto& child : spine->Children()) {
    child->localPosition = back * child->localPosition;
    if (child->name != "backadd") child->localRotation = back;
  }
  for (auto hand : {"L_weapon", "R_weapon"}) object.FindBelow(hand)->localRotation = HeldWeapon();
}

void BuildBody(SceneObject& object, const Asset&) {
  AddBox(object, "Chest", {0, 1.25f, 0}, {0.42f, 0.5f, 0.24f});
  AddBox(object, "Hips", {0, 0.93f, 0}, {0.36f, 0.16f, 0.22f});
  for (float side : {-1.0f, 1.0f}) {
    AddBox(object, side < 0 ? "LeftArm" : "RightArm", {0.29f * side, 1.2f, 0}, {0.12f, 0.6f, 0.14f});
    AddBox(object, side < 0 ? "LeftLeg" : "RightLeg", {0.11f * side, 0.43f, 0}, {0.16f, 0.86f, 0.18f});
  }
}

void BuildFace(SceneObject& object, const Asset&) {
  AddBox(*object.Demand("head2_null/head2"), "Head", {0, 0.16f, 0}, {0.22f, 0.26f, 0.22f});
}

void BuildHair(SceneObject& object, const Asset&) { AddBox(object, "Hair", {0, 0.24f, -0.03f}, {0.26f, 0.16f, 0.26f}); }
}  // namespace

Quat HeldWeapon() { return Quat::Euler({WeaponRise, 180, 0}); }

void RegisterFigurePlaceholders() {
  Placeholders::Register(AssetKind::PlayerModelSkeleton, BuildSkeleton);
  for (auto kind : {AssetKind::PlayerModelCostume, AssetKind::PlayerModelBasewear, AssetKind::PlayerModelBody})
    Placeholders::Register(kind, BuildBody);
  Placeholders::Register(AssetKind::PlayerModelFace, BuildFace);
  Placeholders::Register(AssetKind::PlayerModelHair, BuildHair);
}
