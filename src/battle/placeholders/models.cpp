/*
 * Builds the models of weapons, enemies, maps, obstacles and enemy attachments from simple solids.
 * RegisterModels hands one builder for each of these asset kinds to Placeholders. A builder
 * receives an object and an asset, whose keys choose the variant, and hangs named children and
 * components on that object. The names of the children are part of the contract, as they are what
 * other code can look up. Enemies also depend on the running quest, which decides who looks like a
 * boss.
 */
#include <algorithm>
#include <array>
#include <cstdio>

#include "battle/differential_anim_handler.hpp"
#include "battle/effects/render_info.hpp"
#include "battle/placeholders/clips.hpp"
#include "battle/placeholders/creatures.hpp"
#include "battle/placeholders/landscape.hpp"
#include "definitions/global.hpp"
#include "definitions/resource_database.hpp"
#include "enemies/enemy_anim_event.hpp"
#include "enemies/enemy_maker.hpp"
#include "engine/physics.hpp"
#include "engine/render.hpp"
#include "model/quest/encount.hpp"
#include "resources/placeholders.hpp"
#include "state/global_quest.hpp"

namespace BattlePlaceholders {
namespace {

// The mesh has the colour: the material shows ailments.
void Show(SceneObject& object, Mesh shape) { object.Add<MeshRenderer>()->ShowSolid(std::move(shape), {}); }
void Show(SceneObject& object, Mesh shape, Color color) {
  // There must be one colour for each vertex, so the list is resized to the vertices, and colours
  // the shape already had are lost.
  shape.colors.assign(shape.vertices.size(), color);
  object.Add<MeshRenderer>()->ShowSolid(std::move(shape), {});
}

// Great bosses strike and fire from high up, and their bodies reach there. These do, too.
float StatureOf(int enemy) {
  // These are tall whatever their death effect is called.
  constexpr int others[]{314, 506, 1328, 1329, 2302, 9121, 9123};
  const bool isGreat = EnemyMaker::GetDeathEffect(static_cast<uint32_t>(enemy), 0).ends_with("Boss");
  // The conditional binds last, so either test alone is enough for 1.8.
  return isGreat || std::ranges::find(others, enemy) != std::end(others) ? 1.8f : 1;
}

// Those who come with one don't look like one.
bool IsBoss(uint32_t enemy) {
  const GlobalQuest* quest = Global::quest.get();
  // Without a quest nobody is a boss, and in a survival battle neither, even if the quest is
  // marked as a boss battle.
  if (!quest || !quest->IsBossBattle || quest->IsSurvivalBattle()) return false;
  // Without a list of enemies, each one asked about counts as the boss. With a list, only the
  // number of its first entry does: if it holds 314 and then 20, 314 is the boss and 20 is not.
  // Further enemies with the first number pass as well.
  return !quest->Encount || quest->Encount->InformationList.empty() ||
         quest->Encount->InformationList[0].EnemyID == enemy;
}

// The object itself carries the body for collisions. What is seen hangs from a scaled child, so
// the size of the look and the size of the body are set apart from each other.
void BuildEnemy(SceneObject& object, const Asset& asset) {
  // One stands 40 away from the middle, beyond the edge, and must be in reach from there.
  const bool isColossus = asset.keys[0] == 9126;
  // The colossus gets its size from its shape further down. A stature other than 1 would enlarge
  // it a second time through the mesh.
  const float stature = isColossus ? 1 : StatureOf(asset.keys[0]);
  auto* body = object.Add<CharacterController>();
  // The player comes between the legs of tall ones, but not below claws, which would hide him.
  const bool hasClaws = asset.keys[0] == 316 || asset.keys[0] == 317;
  // The first match wins, so one with claws gets 2 even if it is tall. The colossus, 40 away,
  // reaches in to 40 - 20.5 = 19.5, just inside the fight's radius of 20.
  body->radius = isColossus ? 20.5f : hasClaws ? 2 : stature > 1 ? 1.1f : 0.8f;
  body->height = isColossus ? 20.5f : 1.8f * stature;
  // This is half of the height, so the body stands on the object's origin: a stature of 1.8 gives
  // a height of 3.24 and a centre at 1.62. For the colossus the centre stays at 0.9.
  body->center = {0, 0.9f * stature, 0};
  char name[32];
  // Pads the number to four digits, so 316 becomes MeshRoot_0316. The longest int needs 21 bytes
  // with the prefix and the final zero, which fits.
  std::snprintf(name, sizeof name, "MeshRoot_%04d", asset.keys[0]);
  SceneObject* mesh = SceneObject::New(name, &object);
  // The colossus is never built as a boss, which also keeps the factor of 1.4 below away from it.
  const bool isBoss = !isColossus && IsBoss(static_cast<uint32_t>(asset.keys[0]));
  mesh->Add<ClipPlayer>();
  mesh->Add<EnemyAnimEventNotifier>();
  // Those that the scripts name.
  constexpr struct {
    const char* name;
    Vec3 place;
  } nodes[]{{"targetmaeker_01", {0, 1, 0}}, {"spine", {0, 1, 0}},        {"spine01", {0, 1.2f, 0}},
            {"hip", {0, 0.9f, 0}},          {"head", {0, 1.6f, 0.5f}},   {"L_foot_effl", {-0.3f, 0, 0}},
            {"L_hand", {-0.6f, 1, 0.5f}},   {"R_hand", {0.6f, 1, 0.5f}}, {"eff01__AqOf__", {0, 1, -0.5f}}};
  // The places are for a stature of 1 and grow with the mesh: the head at 1.6 rises to 2.88 on one
  // of 1.8. For the colossus only the shape is scaled, so these nodes stay at the height of a man.
  for (auto& [node, place] : nodes) SceneObject::New(node, mesh)->localPosition = place;
  SceneObject* shape = BuildCreature(*mesh, asset.keys[0], isBoss);
  object.Add<RenderInfo>();  // it colours what is there
  if (isColossus) {          // up to its waist in the ground
    // The scale is 20.5 / 1.1, about 18.6, which lifts the point at 1.1 of the shape to 20.5.
    // Lowering it by the radius, also 20.5, brings that point to the ground. This holds only while
    // height and radius are equal.
    shape->localScale = Vec3{1, 1, 1} * (body->height / 1.1f);
    shape->localPosition = -Up * body->radius;
  }
  // A boss is 1.4 times larger to look at, and a tall one 1.4 * 1.8 = 2.52 times, but the
  // controller's body keeps the size that the stature gave it.
  mesh->localScale = Vec3{1, 1, 1} * (isBoss ? 1.4f * stature : stature);

  // Hangs from the object and not from the mesh, so the mesh's scale doesn't reach it, and has a
  // ClipPlayer of its own beside that of the mesh.
  SceneObject* posture = SceneObject::New("Posture", &object);
  posture->localRotation = Quat::Euler({270, 0, 0});
  posture->Add<ClipPlayer>();
  posture->Add<DifferentialAnimHandler>();
}

// The fight has a radius of 20.
void BuildMap(SceneObject& object, const Asset& asset) {
  SceneObject* ground = SceneObject::New("MeshRoot", &object);
  auto* landscape = ground->Add<Landscape>();
  // These may be set after the component is added, because Landscape::OnActivated stores only the
  // pointer and reads neither of them.
  landscape->map = asset.keys[0];
  landscape->isRoad = asset.keys[1] == static_cast<int>(ResourceDatabase::MapType::Field);
  // The 20 along x and z belongs to the fight's radius and has to change together with it.
  ground->Add<MeshCollider>()->bounds = {{}, {20, 1, 20}};
}

// The dark pillars around a survival battle.
void BuildObstacle(SceneObject& object, const Asset&) { Show(object, Mesh::Capsule(0.6f, 3), {0.25f, 0.15f, 0.35f}); }

// What some enemies carry.
void BuildAttachment(SceneObject& object, const Asset&) {
  // The asset's keys aren't read, so all attachments look alike.
  Show(object, Mesh::Capsule(0.28f, 0.9f), {0.3f, 0.34f, 0.4f});
}

// Along y, from the hand up. They appear as soon as somebody holds them.
void BuildWeapon(SceneObject& object, const Asset& asset) {
  using enum Definition::WeaponType;
  // A tone is the index of its colour in the palette, so both must keep the same order: Gold is 2,
  // the third colour.
  enum Tone { Steel, Iron, Gold, Light, Leather };
  constexpr Color palette[]{
      {0.86f, 0.92f, 1}, {0.33f, 0.36f, 0.45f}, {0.95f, 0.74f, 0.3f}, {0.35f, 0.88f, 1}, {0.45f, 0.28f, 0.2f}};
  // Shared by the wired lances, the twin daggers, both gunslash pieces and the dual blades, so a
  // change here reaches all of them. It is centred on the origin, where the hand holds it.
  constexpr Solid hilt{Leather, {0, 0, 0}, {0.05f, 0.24f, 0.05f}, {}, 1, 0, 0.5f};
  enum End { Plain, Barrel, Tip, Vernier };
  // The row is the End and the column tells right from left. Plain has no names and must be
  // skipped before the lookup. Tip has none for the left, so a piece with a Tip must not list a
  // left model.
  constexpr const char* ends[][2]{{}, {"eff_m01_r", "eff_m01_l"}, {"Locator0"}, {"Eff_Vernier_r", "Eff_Vernier_l"}};
  // Built once, at the first weapon, and shared by all later ones. A row is filled by position, so
  // one that needs its own turn must spell out end and endAt too, even if they are Plain and 0.
  static const struct {
    Definition::WeaponType type;
    // The row must stay a plain aggregate: only then do the arrays behind these lists live as long
    // as the table. A constructor taking the list would leave it pointing to an array that is
    // gone.
    std::initializer_list<const char*> names;
    std::vector<Solid> solids;
    End end = Plain;
    // How far from the hand the end lies, measured along the weapon before it is turned. A
    // negative value lies behind the hand.
    float endAt = 0;
    Vec3 turn{-90, 0, 0};  // along -z of the hand
  } pieces[]{{Sword,
              {"wp_sw_r_01"},
              {{Steel, {0, 0.8f, 0}, {0.25f, 1.25f, 0.05f}, {}, 0.8f, 0, 0.35f},
               {Steel, {0, 1.45f, 0}, {0.2f, 0.38f, 0.045f}, {}, 0.1f, 0, 0.6f},
               {Light, {0, 0.8f, 0}, {0.07f, 1.15f, 0.065f}},
               {Gold, {0, 0.2f, 0}, {0.46f, 0.1f, 0.1f}, {}, 1.2f},
               {Leather, {0, -0.06f, 0}, {0.055f, 0.46f, 0.055f}, {}, 1, 0, 0.5f},
               {Gold, {0, -0.3f, 0}, {0.1f, 0.1f, 0.1f}}}},
             {WiredLance,
              {"wp_wl_r_01", "wp_wl_l_01"},
              {hilt,
               {Steel, {0, 0.42f, 0}, {0.16f, 0.62f, 0.06f}, {}, 0.1f},
               {Light, {0, 0.36f, 0}, {0.05f, 0.45f, 0.075f}, {}, 0.3f},
               {Gold, {0, 0.12f, 0}, {0.2f, 0.08f, 0.12f}}}},
             {Partizan,
              {"wp_pt_r_01"},
              {{Leather, {0, 0.12f, 0}, {0.05f, 1.8f, 0.05f}, {}, 1, 0, 0.4f},
               {Steel, {0, 1.2f, 0}, {0.22f, 0.62f, 0.05f}, {}, 0.08f, 0, 0.6f},
               {Light, {0, 1.12f, 0}, {0.06f, 0.42f, 0.065f}, {}, 0.3f},
               {Gold, {0, 0.92f, 0}, {0.3f, 0.09f, 0.09f}},
               {Gold, {0, -0.78f, 0}, {0.07f, 0.14f, 0.07f}}}},
             {TwinDagger,
              {"wp_td_r_01", "wp_td_l_01"},
              {hilt,
               {Steel, {0, 0.3f, 0}, {0.12f, 0.5f, 0.04f}, {}, 0.15f, 0.06f},
               {Light, {0, 0.25f, 0}, {0.04f, 0.34f, 0.05f}, {}, 0.3f, 0.03f},
               {Gold, {0, 0.1f, 0}, {0.17f, 0.06f, 0.08f}}},
              Plain,
              0,
              {90, 0, 0}},  // its hands are turned over
             {DoubleSaber,
              {"wp_ds_r_01"},
              {{Leather, {0, 0, 0}, {0.055f, 0.62f, 0.055f}, {}, 1, 0, 0.5f},
               {Light, {0, 0.72f, 0}, {0.13f, 0.85f, 0.06f}, {}, 0.4f},
               {Light, {0, -0.72f, 0}, {0.13f, 0.85f, 0.06f}, {}, 2.5f},
               {Gold, {0, 0.32f, 0}, {0.2f, 0.1f, 0.11f}},
               {Gold, {0, -0.32f, 0}, {0.2f, 0.1f, 0.11f}}}},
             {Knuckle,
              {"wp_nk_r_01", "wp_nk_l_01"},
              {{Iron, {0, 0.03f, 0}, {0.19f, 0.2f, 0.18f}, {}, 1, 0, 0.5f},
               {Steel, {0, 0.14f, 0}, {0.22f, 0.09f, 0.16f}, {}, 1, 0, 0.5f},
               {Light, {0, 0.05f, 0.09f}, {0.1f, 0.12f, 0.04f}}}},
             {GunSlash,
              {"wp_gs_r_01"},
              {hilt,
               {Steel, {0, 0.5f, 0}, {0.14f, 0.8f, 0.045f}, {}, 0.5f, 0, 0.5f},
               {Light, {0, 0.45f, 0.03f}, {0.04f, 0.6f, 0.05f}},
               {Iron, {0, 0.2f, 0}, {0.12f, 0.24f, 0.11f}, {}, 1, 0, 0.4f}},
              Plain,
              0,
              {-90, 40, 0}},
             {GunSlash,
              {"wp_gs_r_02"},
              {hilt,
               {Iron, {0, 0.24f, 0.02f}, {0.09f, 0.46f, 0.12f}, {}, 1, 0, 0.35f},
               {Light, {0, 0.28f, 0.09f}, {0.04f, 0.3f, 0.03f}}},
              Barrel,
              0.45f,
              {-90, 40, 0}},
             {AssaultRifle,
              {"wp_ar_r_01"},
              {{Iron, {0, 0.2f, 0.05f}, {0.09f, 0.62f, 0.15f}, {}, 1, 0, 0.35f},
               {Steel, {0, 0.62f, 0.07f}, {0.055f, 0.5f, 0.055f}, {}, 1, 0, 0.4f},
               {Iron, {0, -0.24f, 0.01f}, {0.08f, 0.3f, 0.17f}, {}, 0.7f, 0, 0.4f},
               {Leather, {0, 0.02f, -0.07f}, {0.06f, 0.07f, 0.17f}, {}, 1, 0, 0.4f},
               {Light, {0, 0.22f, 0.135f}, {0.04f, 0.36f, 0.03f}},
               {Gold, {0, 0.2f, -0.06f}, {0.06f, 0.09f, 0.16f}, {}, 1, 0, 0.4f}},
              Barrel,
              0.85f},
             {Launcher,
              {"wp_la_r_01"},
              {{Iron, {0, 0.15f, 0.1f}, {0.25f, 1.2f, 0.25f}, {}, 1, 0, 0.4f},
               {Gold, {0, 0.72f, 0.1f}, {0.31f, 0.14f, 0.31f}, {}, 1.15f, 0, 0.5f},
               {Light, {0, 0.79f, 0.1f}, {0.19f, 0.04f, 0.19f}},
               {Steel, {0, -0.3f, 0.1f}, {0.28f, 0.2f, 0.28f}, {}, 1, 0, 0.4f},
               {Leather, {0, 0, -0.06f}, {0.06f, 0.07f, 0.18f}, {}, 1, 0, 0.4f}},
              Barrel,
              0.8f},
             {TwinMachineGun,
              {"wp_tm_r_01", "wp_tm_l_01"},
              {{Iron, {0, 0.14f, 0.05f}, {0.09f, 0.42f, 0.12f}, {}, 1, 0, 0.35f},
               {Steel, {0, 0.36f, 0.06f}, {0.06f, 0.16f, 0.06f}, {}, 1, 0, 0.4f},
               {Leather, {0, 0, -0.05f}, {0.055f, 0.07f, 0.16f}, {}, 1, 0, 0.4f},
               {Light, {0, 0.16f, 0.115f}, {0.035f, 0.26f, 0.03f}}},
              Barrel,
              0.43f},
             {Rod,
              {"wp_rd_r_01"},
              {{Leather, {0, 0.1f, 0}, {0.055f, 1.45f, 0.055f}, {}, 1, 0, 0.4f},
               {Gold, {0, 0.8f, 0}, {0.3f, 0.16f, 0.09f}, {}, 2.2f},
               {Light, {0, 0.97f, 0}, {0.19f, 0.24f, 0.19f}, {}, 1, 0, 1},
               {Gold, {0.14f, 0.98f, 0}, {0.05f, 0.36f, 0.05f}, {0, 0, 12}, 0.4f},
               {Gold, {-0.14f, 0.98f, 0}, {0.05f, 0.36f, 0.05f}, {0, 0, -12}, 0.4f}},
              Tip,
              0.95f},
             {Talis,
              {"wp_tl_r_01"},
              {{Steel, {0, 0.16f, 0}, {0.2f, 0.3f, 0.02f}, {0, 0, 14}, 1, 0, 0.25f},
               {Light, {0, 0.17f, 0.012f}, {0.2f, 0.3f, 0.02f}, {0, 0, -14}, 1, 0, 0.25f},
               {Gold, {0, 0.17f, 0.024f}, {0.09f, 0.12f, 0.02f}}}},
             {Wand,
              {"wp_wd_r_01"},
              {{Leather, {0, 0.12f, 0}, {0.05f, 0.5f, 0.05f}, {}, 1, 0, 0.5f},
               {Gold, {0, 0.38f, 0}, {0.16f, 0.12f, 0.1f}, {}, 1.6f},
               {Light, {0, 0.52f, 0}, {0.17f, 0.24f, 0.17f}, {}, 0.4f}},
              Tip,
              0.6f},
             {Katana,
              {"wp_kt_r"},
              {{Leather, {0, -0.04f, 0}, {0.045f, 0.34f, 0.045f}, {}, 1, 0, 0.5f},
               {Gold, {0, 0.13f, 0}, {0.13f, 0.03f, 0.13f}, {}, 1, 0, 0.6f},
               {Steel, {0, 0.62f, 0}, {0.035f, 0.98f, 0.075f}, {}, 0.5f, 0.08f, 0.5f},
               {Light, {0, 0.62f, 0.03f}, {0.04f, 0.9f, 0.02f}, {}, 0.5f, 0.08f}}},
             {Katana,
              {"wp_kt_l"},
              {{Iron, {0, 0.62f, 0}, {0.06f, 1, 0.1f}, {}, 0.9f, 0.08f, 0.5f},
               {Gold, {0, 0.18f, 0}, {0.07f, 0.06f, 0.11f}, {}, 1, 0, 0.5f}}},
             {BulletBow,
              {"wp_cb_l"},
              {{Leather, {0, 0, 0}, {0.06f, 0.26f, 0.07f}, {}, 1, 0, 0.5f},
               {Gold, {0, 0.4f, 0.03f}, {0.06f, 0.68f, 0.09f}, {}, 0.4f, 0.26f},
               {Gold, {0, -0.4f, 0.03f}, {0.06f, 0.68f, 0.09f}, {180, 180, 0}, 0.4f, 0.26f},
               {Light, {0, 0, 0.29f}, {0.015f, 1.42f, 0.015f}, {}, 1, 0, 0.4f}},
              Barrel,
              0,
              {}},
             {BulletBow,
              {"wp_cb_put"},
              {{Leather, {0, 0, 0}, {0.16f, 0.52f, 0.12f}, {}, 1.2f, 0, 0.5f},
               {Light, {0.03f, 0.3f, 0}, {0.03f, 0.2f, 0.03f}},
               {Light, {-0.03f, 0.3f, 0.02f}, {0.03f, 0.2f, 0.03f}}}},
             {JetBoots,
              {"wp_jb_r", "wp_jb_l"},
              {{Steel, {0, 0.04f, 0.02f}, {0.2f, 0.2f, 0.36f}, {}, 0.85f, 0, 0.5f},
               {Gold, {0, 0.02f, 0.2f}, {0.15f, 0.13f, 0.14f}, {}, 0.6f},
               {Light, {0, 0.12f, -0.2f}, {0.08f, 0.3f, 0.1f}, {-40, 0, 0}, 0.2f}},
              Vernier,
              -0.1f,
              {0, 0, -90}},  // on a foot, whose x is up
             {DualBlade,
              {"wp_db_r", "wp_db_l"},
              {hilt,
               {Gold, {0, 0.12f, 0}, {0.2f, 0.1f, 0.09f}, {}, 1.5f},
               {Light, {0, 0.5f, 0}, {0.17f, 0.72f, 0.045f}, {}, 0.2f, 0.05f},
               {Steel, {0, 0.42f, 0}, {0.08f, 0.55f, 0.06f}, {}, 0.2f, 0.03f}}}};
  for (auto& piece : pieces) {
    // The search goes on after a match, since some types have two rows: GunSlash, Katana and
    // BulletBow get the models of both. A type without a row gets no children at all.
    if (static_cast<int>(piece.type) != asset.keys[0]) continue;
    for (const std::string_view name : piece.names) {
      SceneObject* model = SceneObject::New(std::string(name), &object);
      model->SetActive(false);
      // The turn is on this child and not on the model, so the model's own rotation stays free for
      // whoever holds it.
      SceneObject* shape = SceneObject::New("model01", model);
      // The turn around x comes first and lays the weapon from y along -z. The others then swing
      // it from there: the 40 of a gunslash moves its direction from (0, 0, -1) to about (-0.64,
      // 0, -0.77).
      shape->localRotation = Quat::Euler({0, piece.turn.y, piece.turn.z}) * Quat::AngleAxis(piece.turn.x, Right);
      Mesh mesh;
      for (const Solid& solid : piece.solids) mesh.Add(solid, palette);
      // The solids took their colours from the palette, so this must be the Show without a colour,
      // as the other one would paint the whole weapon in a single tone.
      Show(*shape, std::move(mesh));
      if (piece.end == Plain) continue;
      // The search starts behind the five characters of the prefix. From the start, the "_l" in
      // "wp_la_r_01" would make the right-hand launcher a left one.
      const bool isLeft = name.find("_l", 5) != name.npos;
      SceneObject* end = SceneObject::New(ends[piece.end][isLeft], model);
      // The end is a child of the model and doesn't inherit the shape's turn, so the turn is
      // applied here. The rifle's 0.85 becomes (0, 0, -0.85). For the boots, whose y turns to x,
      // -0.1 becomes (-0.1, 0, 0), below the foot.
      end->localPosition = shape->localRotation * Up * piece.endAt;
      // Turns the end's z axis the way the weapon points: 180 makes it -z, and a gunslash with 40
      // more gets 220, the same direction as its barrel.
      if (piece.end == Barrel) end->localRotation = Quat::Euler({0, 180 + piece.turn.y, 0});
    }
  }
}
}  // namespace

// The builders are local to this file, so this is the only way to reach them. A new one has no
// effect until it is registered here under its kind.
void RegisterModels() {
  Placeholders::Register(AssetKind::PlayerModelWeapon, BuildWeapon);
  Placeholders::Register(AssetKind::Obstacle, BuildObstacle);
  Placeholders::Register(AssetKind::EnemyAttachment, BuildAttachment);
  Placeholders::Register(AssetKind::Enemy, BuildEnemy);
  Placeholders::Register(AssetKind::Map, BuildMap);
}

}  // namespace BattlePlaceholders
