#include <array>
#include <cstdio>

#include "battle/differential_anim_handler.hpp"
#include "battle/effects/render_info.hpp"
#include "battle/placeholders/clips.hpp"
#include "battle/placeholders/landscape.hpp"
#include "character/figure_placeholders.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_anim_event.hpp"
#include "engine/physics.hpp"
#include "engine/render.hpp"
#include "resources/placeholders.hpp"
#include "state/global_quest.hpp"

namespace BattlePlaceholders {
namespace {

// By families.
constexpr std::array<Color, 5> Colors{
    {{0.5f, 0.3f, 0.6f}, {0.7f, 0.5f, 0.3f}, {0.5f, 0.5f, 0.6f}, {0.7f, 0.3f, 0.3f}, {0.3f, 0.5f, 0.7f}}};

// Bodies by families, each in its colour. The head comes later, where the scripts look for it.
Mesh BodyOf(int family, Color color) {
  const Color dark = Lerp(color, {0, 0, 0}, 0.45f), light = Lerp(color, {}, 0.45f);
  Mesh mesh;
  const auto add = [&mesh](Vec3 place, Vec3 size, Color shade, float turn = 0, float roundness = 0.8f) {
    mesh.Add(Mesh::Round(size, roundness), place, shade, Quat::AngleAxis(turn, Forward));
  };
  const auto legs = [&](int pairs, float length, float spread, float lean) {
    for (int i = 0; i < 2 * pairs; ++i) {
      const float side = i % 2 ? 1.0f : -1.0f,
                  along = pairs > 1 ? static_cast<float>(i / 2) / static_cast<float>(pairs - 1) - 0.5f : 0;
      add({side * spread, length / 2, along * 0.95f}, {0.17f, length * 1.1f, 0.2f}, dark, side * lean, 0.7f);
    }
  };
  switch (family % 5) {
    case 1:  // a hound
      legs(2, 0.75f, 0.27f, 0);
      add({0, 0.95f, 0}, {0.66f, 0.62f, 1.35f}, color);
      add({0, 1.2f, 0.25f}, {0.5f, 0.4f, 0.6f}, dark);
      add({0, 1.2f, -0.8f}, {0.14f, 0.16f, 0.6f}, dark);
      break;
    case 2:  // on two legs
      legs(1, 0.7f, 0.25f, 0);
      add({0, 1.05f, 0}, {0.85f, 0.9f, 0.6f}, color);
      add({0, 0.95f, 0.2f}, {0.55f, 0.6f, 0.4f}, light);
      for (float side : {-1.0f, 1.0f}) add({side * 0.58f, 0.85f, 0.1f}, {0.28f, 0.95f, 0.3f}, dark, side * 12);
      break;
    case 3:  // low, with a shell
      legs(3, 0.5f, 0.62f, 35);
      add({0, 0.65f, 0}, {1.2f, 0.6f, 1.3f}, color);
      add({0, 0.9f, -0.1f}, {0.8f, 0.5f, 0.9f}, light);
      break;
    case 4:  // with wings
      add({0, 1, 0}, {0.6f, 0.85f, 0.8f}, color);
      for (float side : {-1.0f, 1.0f}) add({side * 0.75f, 1.35f, -0.15f}, {1.1f, 0.1f, 0.65f}, light, side * 25, 0.6f);
      add({0, 0.7f, -0.6f}, {0.2f, 0.16f, 0.8f}, dark);
      break;
    default:  // a guardian
      add({0, 0.5f, 0}, {0.8f, 0.9f, 0.8f}, dark, 0, 0.35f);
      add({0, 1.15f, 0}, {1.15f, 0.75f, 0.75f}, color, 0, 0.35f);
      add({0, 1.15f, 0.36f}, {0.35f, 0.35f, 0.1f}, light, 0, 1);
      for (float side : {-1.0f, 1.0f}) add({side * 0.72f, 0.85f, 0}, {0.35f, 1, 0.4f}, dark, 0, 0.35f);
  }
  mesh.Add(Mesh::Round({0.26f, 1, 0.28f}), {0, 1.25f, 0.3f}, dark, Quat::AngleAxis(25, Right));  // the neck
  return mesh;
}

// Plates, spikes along the back and horns: everybody sees whom to be afraid of.
Mesh ArmourOf(Color color) {
  constexpr Color gold{0.95f, 0.72f, 0.25f};
  Mesh mesh;
  for (int i = 0; i < 4; ++i) {
    const float along = 0.45f - 0.35f * static_cast<float>(i);
    mesh.Add(Mesh::Round({0.16f, 0.65f, 0.2f}), {0, 1.45f, along}, gold, Quat::AngleAxis(-25, Right));
  }
  for (float side : {-1.0f, 1.0f}) {
    mesh.Add(Mesh::Round({0.5f, 0.5f, 0.6f}, 0.6f), {side * 0.5f, 1.25f, 0.2f},
             Lerp(color, {0.1f, 0.02f, 0.05f}, 0.6f));
    mesh.Add(Mesh::Round({0.14f, 0.8f, 0.14f}), {side * 0.42f, 2.1f, 0.5f}, gold, Quat::AngleAxis(side * -35, Forward));
  }
  return mesh;
}

Mesh HeadOf(Color color, bool isBoss) {
  const Color eye = isBoss ? Color{1, 0.15f, 0.1f} : Color{1, 0.85f, 0.2f};
  const Color dark = Lerp(color, {0, 0, 0}, 0.35f);
  Mesh mesh;
  mesh.Add(Mesh::Round({0.46f, 0.42f, 0.5f}), {0, 0.1f, 0.1f}, color);
  mesh.Add(Mesh::Round({0.28f, 0.2f, 0.3f}), {0, 0, 0.36f}, dark);
  for (float side : {-1.0f, 1.0f}) {
    mesh.Add(Mesh::Round({0.09f, 0.07f, 0.06f}, 1), {side * 0.12f, 0.16f, 0.33f}, eye);
    mesh.Add(Mesh::Round({0.1f, 0.3f, 0.1f}), {side * 0.16f, 0.34f, 0}, dark, Quat::AngleAxis(side * -20, Forward));
  }
  return mesh;
}

// The mesh has the colour: the material shows ailments.
void Show(SceneObject& object, Mesh shape) { object.Add<MeshRenderer>()->ShowSolid(std::move(shape), {}); }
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
  const bool isBoss = Global::quest->IsBossBattle && !isColossus;
  Color color = Colors[static_cast<std::size_t>(asset.keys[0] / 100) % Colors.size()];
  if (isBoss) color = Lerp(color, {0.45f, 0.08f, 0.15f}, 0.55f);
  SceneObject* shape = mesh;
  if (isColossus) {  // up to its waist in the ground
    shape = SceneObject::New("body", mesh);
    shape->localPosition = -Up * body->radius;
  }
  if (isColossus)
    Show(*shape, Mesh::Capsule(body->radius, 2 * body->radius), color);
  else
    Show(*shape, BodyOf(asset.keys[0] / 100, color));
  mesh->Add<ClipPlayer>();
  mesh->Add<EnemyAnimEventNotifier>();
  // Those that the scripts name.
  constexpr struct {
    const char* name;
    Vec3 place;
  } nodes[]{{"targetmaeker_01", {0, 1, 0}}, {"spine", {0, 1, 0}},        {"spine01", {0, 1.2f, 0}},
            {"hip", {0, 0.9f, 0}},          {"head", {0, 1.6f, 0.5f}},   {"L_foot_effl", {-0.3f, 0, 0}},
            {"L_hand", {-0.6f, 1, 0.5f}},   {"R_hand", {0.6f, 1, 0.5f}}, {"eff01__AqOf__", {0, 1, -0.5f}}};
  for (auto& [node, place] : nodes) SceneObject::New(node, mesh)->localPosition = place;
  Show(*mesh->FindBelow("head"), HeadOf(color, isBoss));
  if (isBoss) {
    Show(*SceneObject::New("armour", mesh), ArmourOf(color));
    mesh->localScale = Vec3{1, 1, 1} * 1.4f;
  }

  SceneObject* posture = SceneObject::New("Posture", &object);
  posture->localRotation = Quat::Euler({270, 0, 0});
  posture->Add<ClipPlayer>();
  posture->Add<DifferentialAnimHandler>();
}

// A disc with a radius of 20.
void BuildMap(SceneObject& object, const Asset& asset) {
  SceneObject* ground = SceneObject::New("MeshRoot", &object);
  ground->Add<Landscape>()->map = asset.keys[0];
  Mesh mesh = Mesh::Ground(48, 2.5f);
  for (Color& color : mesh.colors) color = Lerp(color, Landscape::ColorsOf(asset.keys[0]).ground, 0.5f);
  ground->Add<MeshRenderer>()->ShowSolid(std::move(mesh), {});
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
    if (piece.end == vernier) shape->localRotation = Quat::AngleAxis(-90, Forward) * shape->localRotation;  // on a foot
    shape->localPosition = shape->localRotation * Up * -piece.behind;
    shape->localScale = {0.4f, 1, 1};
    constexpr Color steel{0.8f, 0.88f, 0.98f}, iron{0.3f, 0.32f, 0.4f}, gold{0.9f, 0.7f, 0.25f}, glow{0.35f, 0.85f, 1};
    const float width = piece.width * 2.5f;  // its object is thin
    Mesh weapon;
    weapon.Add(Mesh::Round({width, piece.length, piece.width * 0.7f}, piece.end == gun ? 0.3f : 0.7f),
               {0, piece.length / 2, 0},
               piece.end == gun   ? iron
               : piece.end == rod ? gold
                                  : steel);
    weapon.Add(Mesh::Round({width * 0.5f, piece.length * 0.8f, piece.width * 0.8f}), {0, piece.length * 0.55f, 0},
               glow);
    if (piece.end == none) weapon.Add(Mesh::Round({width * 2.4f, 0.06f, 0.08f}), {0, piece.behind, 0}, gold);
    if (piece.end == rod) weapon.Add(Mesh::Round({0.45f, 0.18f, 0.18f}, 1), {0, piece.length, 0}, glow);
    if (piece.end == gun && !piece.isAcross)
      weapon.Add(Mesh::Round({width, 0.09f, 0.22f}, 0.4f), {0, piece.behind, -0.1f}, gold);
    Show(*shape, std::move(weapon));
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
