#include <array>
#include <cstdio>

#include "battle/differential_anim_handler.hpp"
#include "battle/effects/render_info.hpp"
#include "battle/placeholders/clips.hpp"
#include "enemies/enemy_anim_event.hpp"
#include "engine/physics.hpp"
#include "engine/render.hpp"
#include "resources/placeholders.hpp"

namespace BattlePlaceholders {
namespace {

// By families.
constexpr std::array<Color, 5> Colors{
    {{0.5f, 0.3f, 0.6f}, {0.7f, 0.5f, 0.3f}, {0.5f, 0.5f, 0.6f}, {0.7f, 0.3f, 0.3f}, {0.3f, 0.5f, 0.7f}}};

// The mesh has the colour: the material shows ailments.
void Show(SceneObject& object, Mesh shape, Color color) {
  shape.colors.assign(shape.vertices.size(), color);
  object.Add<MeshRenderer>()->ShowSolid(std::move(shape), {});
}

void BuildEnemy(SceneObject& object, const Asset& asset) {
  auto* body = object.Add<CharacterController>();
  body->radius = 0.8f;
  body->height = 1.8f;
  body->center = {0, 0.9f, 0};
  object.Add<RenderInfo>();
  char name[32];
  std::snprintf(name, sizeof name, "MeshRoot_%04d", asset.keys[0]);
  SceneObject* mesh = SceneObject::New(name, &object);
  const Color color = Colors[static_cast<std::size_t>(asset.keys[0] / 100) % Colors.size()];
  Show(*mesh, Mesh::Capsule(body->radius, body->height), color);
  mesh->Add<ClipPlayer>();
  mesh->Add<EnemyAnimEventNotifier>();
  // Those that the scripts name.
  constexpr struct {
    const char* name;
    Vec3 place;
  } nodes[]{{"targetmaeker_01", {0, 1, 0}},  {"spine", {0, 1, 0}},      {"spine01", {0, 1.2f, 0}},
            {"hip", {0, 0.9f, 0}},           {"head", {0, 1.6f, 0.5f}}, {"L_foot_effl", {-0.3f, 0, 0}},
            {"eff01__AqOf__", {0, 1, -0.5f}}};
  for (auto& [node, place] : nodes) SceneObject::New(node, mesh)->localPosition = place;
  Show(*mesh->FindBelow("head"), Mesh::Capsule(0.3f, 0.6f), color);

  SceneObject* posture = SceneObject::New("Posture", &object);
  posture->localRotation = Quat::Euler({270, 0, 0});
  posture->Add<ClipPlayer>();
  posture->Add<DifferentialAnimHandler>();
}

// A disc with a radius of 20.
void BuildMap(SceneObject& object, const Asset&) {
  SceneObject* ground = SceneObject::New("MeshRoot", &object);
  ground->Add<MeshRenderer>()->ShowSolid(Mesh::Ground(20, 2), {});
  ground->Add<MeshCollider>()->bounds = {{}, {20, 1, 20}};
}

// The dark pillars around a survival battle.
void BuildObstacle(SceneObject& object, const Asset&) {
  Show(object, Mesh::Capsule(0.6f, 3), {0.25f, 0.15f, 0.35f});
}
}  // namespace

void RegisterModels() {
  Placeholders::Register(AssetKind::Obstacle, BuildObstacle);
  Placeholders::Register(AssetKind::Enemy, BuildEnemy);
  Placeholders::Register(AssetKind::Map, BuildMap);
}

}  // namespace BattlePlaceholders
