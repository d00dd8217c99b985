/*
 * Builds simple models for enemies, players and maps out of plain nodes, flat meshes and bodies.
 * RegisterModels hands one builder for each kind of asset to Placeholders. The builders for
 * enemies and players share the helpers that add a body, named nodes and a posture node. Node
 * names are part of what other code may look for, so they have to be kept exactly, odd spellings
 * included.
 */
#include <cstdio>

#include "battle/differential_anim_handler.hpp"
#include "battle/effects/render_info.hpp"
#include "enemies/enemy_anim_event.hpp"
#include "engine/physics.hpp"
#include "engine/render.hpp"
#include "resources/placeholders.hpp"
#include "stand_in/clips.hpp"

namespace StandIn {
namespace {

// The posture has its own clip player, apart from the one that moves the model, and is turned by
// 270 degrees around x.
void AddPosture(SceneObject& object) {
  SceneObject* posture = SceneObject::New("Posture", &object);
  posture->localRotation = Quat::Euler({270, 0, 0});
  posture->Add<ClipPlayer>();
  posture->Add<DifferentialAnimHandler>();
}
void AddNodes(SceneObject& root, std::initializer_list<std::pair<const char*, Vec3>> nodes) {
  // Positions are relative to root, so the nodes move along with it.
  for (auto& [name, position] : nodes) SceneObject::New(name, &root)->localPosition = position;
}
void AddBody(SceneObject& object, float radius, float height) {
  auto* body = object.Add<CharacterController>();
  body->radius = radius;
  body->height = height;
  // Half the height up, so that the body stands on the object's origin: an enemy of 1.8 has its
  // center at 0.9.
  body->center = Up * (height / 2);
}

void BuildEnemy(SceneObject& object, const Asset& asset) {
  AddBody(object, 0.8f, 1.8f);
  object.Add<RenderInfo>();
  char name[32];
  // Filled up with zeros to four digits, so key 7 gives MeshRoot_0007. Even the longest int fits
  // into the 32 characters.
  std::snprintf(name, sizeof name, "MeshRoot_%04d", asset.keys[0]);
  SceneObject* mesh = SceneObject::New(name, &object);
  mesh->Add<MeshRenderer>()->mesh = Mesh::Quad();
  // Clips and their events belong to the mesh here and not to the object, as in BuildSkeleton,
  // because the named nodes are children of the mesh.
  mesh->Add<ClipPlayer>();
  mesh->Add<EnemyAnimEventNotifier>();
  // Those that the scripts name.
  AddNodes(*mesh, {{"targetmaeker_01", {0, 1, 0}},
                   {"spine", {0, 1, 0}},
                   {"spine01", {0, 1.2f, 0}},
                   {"hip", {0, 0.9f, 0}},
                   {"head", {0, 1.6f, 0.5f}},
                   {"L_foot_effl", {-0.3f, 0, 0}},
                   {"eff01__AqOf__", {0, 1, -0.5f}}});
  AddPosture(object);
}

void BuildSkeleton(SceneObject& object, const Asset&) {
  AddBody(object, 0.5f, 1.7f);
  object.Add<ClipPlayer>();
  AddNodes(object, {{"head", {0, 1.6f, 0}},
                    {"hip", {0, 0.9f, 0}},
                    {"spine", {0, 1.1f, 0}},
                    {"neck", {0, 1.4f, 0}},
                    {"L_weapon", {-0.4f, 0.9f, 0}},
                    {"R_weapon", {0.4f, 0.9f, 0}},
                    {"backadd", {0, 1.2f, -0.2f}},
                    {"L_forearm", {-0.35f, 1.1f, 0}},
                    {"L_hand", {-0.4f, 0.9f, 0}},
                    {"R_hand", {0.4f, 0.9f, 0}},
                    {"L_foot", {-0.15f, 0, 0}},
                    {"R_foot", {0.15f, 0, 0}}});
  AddPosture(object);
}

// A disc with a radius of 20.
void BuildMap(SceneObject& object, const Asset&) {
  SceneObject* ground = SceneObject::New("MeshRoot", &object);
  ground->Add<MeshRenderer>()->mesh = Mesh::Quad();
  // The collider's bounds are set by hand and don't follow from the quad that is drawn.
  ground->Add<MeshCollider>()->bounds = {{}, {20, 1, 20}};
}
}  // namespace

void RegisterModels() {
  Placeholders::Register(AssetKind::Enemy, BuildEnemy);
  Placeholders::Register(AssetKind::PlayerModelSkeleton, BuildSkeleton);
  Placeholders::Register(AssetKind::Map, BuildMap);
}

}  // namespace StandIn
