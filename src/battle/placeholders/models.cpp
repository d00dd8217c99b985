#include <array>
#include <cstdio>

#include "battle/differential_anim_handler.hpp"
#include "battle/effects/render_info.hpp"
#include "battle/placeholders/clips.hpp"
#include "character/figure_placeholders.hpp"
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
  // One stands 40 away from the middle, beyond the edge, and must be in reach from there.
  const bool isColossus = asset.keys[0] == 9126;
  auto* body = object.Add<CharacterController>();
  body->radius = isColossus ? 20.5f : 0.8f;
  body->height = isColossus ? 20.5f : 1.8f;
  body->center = {0, 0.9f, 0};
  object.Add<RenderInfo>();
  char name[32];
  std::snprintf(name, sizeof name, "MeshRoot_%04d", asset.keys[0]);
  SceneObject* mesh = SceneObject::New(name, &object);
  const Color color = Colors[static_cast<std::size_t>(asset.keys[0] / 100) % Colors.size()];
  SceneObject* shape = mesh;
  if (isColossus) {  // up to its waist in the ground
    shape = SceneObject::New("body", mesh);
    shape->localPosition = -Up * body->radius;
  }
  Show(*shape, Mesh::Capsule(body->radius, shape == mesh ? body->height : 2 * body->radius), color);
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
void BuildObstacle(SceneObject& object, const Asset&) { Show(object, Mesh::Capsule(0.6f, 3), {0.25f, 0.15f, 0.35f}); }

// They appear as soon as somebody holds them.
void BuildWeapon(SceneObject& object, const Asset& asset) {
  using enum Definition::WeaponType;
  enum End { none, gun, rod, vernier };
  constexpr const char* ends[][2]{{}, {"eff_m01_r", "eff_m01_l"}, {"Locator0"}, {"Eff_Vernier_r", "Eff_Vernier_l"}};
  constexpr struct {
    Definition::WeaponType type;
    const char* name;
    float length, width, behind;  // the hand
    End end = none;
    bool isAcross = false;
  } pieces[]{{Sword, "wp_sw_r_01", 1.6f, 0.2f, 0.2f},
             {WiredLance, "wp_wl_r_01", 0.8f, 0.12f, 0.1f},
             {WiredLance, "wp_wl_l_01", 0.8f, 0.12f, 0.1f},
             {Partizan, "wp_pt_r_01", 2.1f, 0.08f, 0.8f},
             {TwinDagger, "wp_td_r_01", 0.5f, 0.09f, 0.05f},
             {TwinDagger, "wp_td_l_01", 0.5f, 0.09f, 0.05f},
             {DoubleSaber, "wp_ds_r_01", 2, 0.12f, 1},
             {Knuckle, "wp_nk_r_01", 0.3f, 0.22f, 0.1f},
             {Knuckle, "wp_nk_l_01", 0.3f, 0.22f, 0.1f},
             {GunSlash, "wp_gs_r_01", 0.9f, 0.12f, 0.1f},
             {GunSlash, "wp_gs_r_02", 0.5f, 0.16f, 0.1f, gun},
             {AssaultRifle, "wp_ar_r_01", 1, 0.14f, 0.3f, gun},
             {Launcher, "wp_la_r_01", 1.3f, 0.3f, 0.5f, gun},
             {TwinMachineGun, "wp_tm_r_01", 0.5f, 0.13f, 0.1f, gun},
             {TwinMachineGun, "wp_tm_l_01", 0.5f, 0.13f, 0.1f, gun},
             {Rod, "wp_rd_r_01", 1.5f, 0.07f, 0.6f, rod},
             {Talis, "wp_tl_r_01", 0.35f, 0.25f, 0.1f},
             {Wand, "wp_wd_r_01", 0.7f, 0.12f, 0.1f, rod},
             {Katana, "wp_kt_r", 1.1f, 0.07f, 0.2f},
             {Katana, "wp_kt_l", 0.95f, 0.1f, 0},
             {BulletBow, "wp_cb_l", 1.4f, 0.08f, 0.7f, gun, true},
             {BulletBow, "wp_cb_put", 0.5f, 0.14f, 0.25f},
             {JetBoots, "wp_jb_r", 0.35f, 0.18f, 0.12f, vernier},
             {JetBoots, "wp_jb_l", 0.35f, 0.18f, 0.12f, vernier},
             {DualBlade, "wp_db_r", 0.7f, 0.12f, 0.1f},
             {DualBlade, "wp_db_l", 0.7f, 0.12f, 0.1f}};
  for (auto& piece : pieces) {
    if (static_cast<int>(piece.type) != asset.keys[0]) continue;
    SceneObject* model = SceneObject::New(piece.name, &object);
    model->SetActive(false);
    SceneObject* shape = SceneObject::New("model01", model);
    // Blades rise a little in the hand, guns point ahead, bows lie across.
    const float rise = piece.end == vernier ? 90 : piece.end == gun ? -90 - WeaponRise : -90;
    shape->localRotation = piece.isAcross ? Quat::AngleAxis(90, Forward) : Quat::Euler({rise, 0, 0});
    shape->localPosition = shape->localRotation * Up * -piece.behind;
    shape->localScale = {0.4f, 1, 1};
    Show(*shape, Mesh::Capsule(piece.width / 2, piece.length),
         piece.end == gun ? Color{0.3f, 0.32f, 0.4f} : Color{0.75f, 0.85f, 0.95f});
    if (piece.end == none) continue;
    const bool isLeft = std::string_view(piece.name).find("_l", 5) != std::string_view::npos;
    SceneObject* end = SceneObject::New(ends[piece.end][isLeft], model);
    if (!piece.isAcross) end->localPosition = shape->localRotation * Up * (piece.length - piece.behind);
  }
}
}  // namespace

void RegisterModels() {
  Placeholders::Register(AssetKind::PlayerModelWeapon, BuildWeapon);
  Placeholders::Register(AssetKind::Obstacle, BuildObstacle);
  Placeholders::Register(AssetKind::Enemy, BuildEnemy);
  Placeholders::Register(AssetKind::Map, BuildMap);
}

}  // namespace BattlePlaceholders
