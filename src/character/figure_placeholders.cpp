#include "character/figure_placeholders.hpp"

#include "engine/render.hpp"
#include "engine/scene_object.hpp"
#include "resources/placeholders.hpp"

namespace {
void AddPart(SceneObject& object, const char* name, Vec3 place, Mesh mesh) {
  auto* renderer = object.Demand<MeshRenderer>(name);
  renderer->object->localPosition = place;
  renderer->mesh = std::move(mesh);
  renderer->material.renderQueue = Material::Solid;
}

// Rounded parts in shades of the colour that the player has chosen.
struct Part {
  Vec3 place, size;
  Color shade = {};
  float roundness = 0.6f;
};
Mesh Join(std::initializer_list<Part> parts) {
  Mesh mesh;
  for (auto& [place, size, shade, roundness] : parts) mesh.Add(Mesh::Round(size, roundness), place, shade);
  return mesh;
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
  for (auto foot : {"L_foot", "R_foot"}) object.FindBelow(foot)->localRotation = Quat::AngleAxis(90, Forward);  // x up
}

constexpr Color Dark{0.35f, 0.33f, 0.38f}, Light{1.5f, 1.45f, 1.3f}, HandShade{2.4f, 1.6f, 1.2f};

void BuildBody(SceneObject& object, const Asset&) {
  AddPart(object, "Chest", {0, 1.2f, 0},
          Join({{{0, 0.06f, 0}, {0.38f, 0.36f, 0.24f}},
                {{0, -0.1f, 0}, {0.29f, 0.26f, 0.2f}},
                {{0, 0.06f, 0.075f}, {0.2f, 0.2f, 0.12f}, Light},
                {{0, 0.22f, 0}, {0.16f, 0.1f, 0.16f}, Light}}));
  AddPart(object, "Hips", {0, 0.93f, 0},
          Join({{{}, {0.35f, 0.2f, 0.24f}},
                {{0, 0.08f, 0}, {0.33f, 0.06f, 0.24f}, Dark},
                {{0, 0.08f, 0.11f}, {0.07f, 0.06f, 0.05f}, Light}}));
  for (const float side : {-1.0f, 1.0f}) {
    AddPart(object, side < 0 ? "LeftArm" : "RightArm", {0.25f * side, 1.2f, 0},
            Join({{{0, 0.12f, 0}, {0.17f, 0.15f, 0.18f}, Light},
                  {{0.02f * side, -0.02f, 0}, {0.11f, 0.3f, 0.12f}},
                  {{0.05f * side, -0.2f, 0.01f}, {0.12f, 0.2f, 0.12f}, Dark},
                  {{0.06f * side, -0.32f, 0.02f}, {0.09f, 0.11f, 0.1f}, HandShade, 0.9f}}));
    AddPart(object, side < 0 ? "LeftLeg" : "RightLeg", {0.095f * side, 0.43f, 0},
            Join({{{0, 0.2f, 0}, {0.17f, 0.5f, 0.19f}},
                  {{0, -0.16f, 0}, {0.15f, 0.44f, 0.17f}, Dark},
                  {{0, 0.03f, 0.02f}, {0.16f, 0.08f, 0.17f}, Light},
                  {{0, -0.38f, 0.05f}, {0.14f, 0.1f, 0.27f}, Dark}}));
  }
}

void BuildFace(SceneObject& object, const Asset&) {
  constexpr Color ink{0.12f, 0.14f, 0.25f}, mouth{0.7f, 0.35f, 0.35f};
  AddPart(*object.Demand("head2_null/head2"), "Head", {0, 0.16f, 0},
          Join({{{}, {0.26f, 0.29f, 0.26f}, {}, 0.8f},
                {{0, -0.15f, -0.01f}, {0.1f, 0.1f, 0.1f}},
                {{-0.058f, 0, 0.118f}, {0.042f, 0.062f, 0.03f}, ink, 1},
                {{0.058f, 0, 0.118f}, {0.042f, 0.062f, 0.03f}, ink, 1},
                {{0, -0.075f, 0.113f}, {0.05f, 0.014f, 0.03f}, mouth, 1}}));
}

void BuildHair(SceneObject& object, const Asset&) {
  AddPart(object, "Hair", {0, 0.2f, 0},
          Join({{{0, 0.05f, -0.03f}, {0.31f, 0.21f, 0.3f}, {}, 0.85f},
                {{0, -0.03f, -0.1f}, {0.25f, 0.22f, 0.13f}},
                {{-0.07f, 0.04f, 0.105f}, {0.15f, 0.1f, 0.08f}, {1.15f, 1.15f, 1.15f}},
                {{0.08f, 0.05f, 0.1f}, {0.13f, 0.08f, 0.08f}, {1.1f, 1.1f, 1.1f}}}));
}
}  // namespace

Quat HeldWeapon() { return Quat::Euler({WeaponRise, 180, 0}); }

void RegisterFigurePlaceholders() {
  Placeholders::Register(AssetKind::PlayerModelSkeleton, BuildSkeleton);
  for (auto kind : {AssetKind::PlayerModelCostume, AssetKind::PlayerModelBasewear, AssetKind::PlayerModelBody})
    Placeholders::Register(kind, BuildBody);
  Placeholders::Register(AssetKind::PlayerModelFace, BuildFace);
  Placeholders::Register(AssetKind::PlayerModelHair, BuildHair);
}
