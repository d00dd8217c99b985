/*
 * A name becomes a person here: it picks hair, clothes and colours, these dress a doll, and a
 * painter draws the doll onto a canvas finer than the picture, whose covered samples give colour
 * and alpha. Names outside the table get their look from a hash, so the same name brings the same
 * person again. Weapons and enemies go a shorter way: their objects are measured first, so that
 * they fill the picture, then taken by the same camera. Scene objects live only as long as one
 * drawing; what stays is a small store of finished pixels for the registered kinds.
 */
#include "drawing/portraits.hpp"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <map>
#include <string>
#include <vector>

#include "base/name_hash.hpp"
#include "base/text.hpp"
#include "battle/placeholders/clips.hpp"
#include "character/doll.hpp"
#include "character/figure_configuration.hpp"
#include "character/figure_placeholders.hpp"
#include "drawing/solid.hpp"
#include "engine/camera.hpp"
#include "engine/texture.hpp"
#include "resources/placeholders.hpp"

using Definition::Gender;

namespace {
using Tone = FigureConfiguration::ColorIndexer;

// An unused place in numbers holds -1, which is also what NumberIn returns without digits;
// PersonOn therefore compares numbers only from 0 on.
struct Person {
  std::string_view name;
  std::array<int, 2> numbers;  // of the pictures
  Gender gender;
  int hair, clothes;  // see figure_placeholders.cpp
  Tone hairColor, cloth, eyes;
};
constexpr Gender Man = Gender::Male, Woman = Gender::Female;
// The first match wins, by a part of the name or by number. Names must be in lower case, since
// PersonOn lowers the text it searches.
constexpr Person People[]{
    {"mira", {80000, -1}, Woman, 1, 4, {110, 215, 205}, {235, 238, 250}, {120, 70, 200}},  // Miravel, the guide
    {"ember", {1, -1}, Woman, 0, 2, {215, 80, 40}, {230, 170, 70}, {200, 120, 30}},
    {"blaze", {-1, -1}, Woman, 0, 2, {215, 80, 40}, {190, 45, 35}, {200, 120, 30}},  // other forms of her chip
    {"first light", {-1, -1}, Woman, 0, 2, {215, 80, 40}, {245, 230, 190}, {200, 120, 30}},
    {"frost", {2, -1}, Woman, 2, 4, {205, 225, 250}, {70, 130, 215}, {50, 130, 220}},
    {"joss", {80005, 91001}, Man, 1, 0, {105, 65, 35}, {65, 130, 80}, {90, 140, 60}},
    {"dortan", {-1, -1}, Man, 0, 3, {165, 165, 175}, {120, 50, 50}, {70, 90, 110}},
    {"halbrecht", {-1, -1}, Man, 1, 4, {60, 50, 60}, {60, 60, 110}, {140, 90, 40}},
    {"pella", {-1, -1}, Woman, 2, 2, {235, 190, 90}, {215, 110, 150}, {70, 150, 90}}};

// Reads the first run of digits: "window_80005_2" gives 80005. Without digits from_chars gets an
// empty range, and a number too large for an int isn't stored either, so both leave -1.
int NumberIn(std::string_view name) {
  const std::size_t start = std::min(name.find_first_of("0123456789"), name.size());
  int number = -1;
  std::from_chars(name.data() + start, name.data() + name.size(), number);
  return number;
}

// The same for all pictures of somebody.
Person PersonOn(std::string_view picture) {
  const std::string name = Lower(picture);
  const int number = NumberIn(name);
  for (const Person& person : People)
    if (name.find(person.name) != name.npos || (number >= 0 && std::ranges::count(person.numbers, number) > 0))
      return person;
  // A number is hashed without the words around it, so differently named pictures with one number
  // show one person.
  const uint32_t hash =
      0x9e3779b1u * (number >= 0 ? NameHash(std::to_string(number)) : NameHash(name));  // neighbours differ, too
  // Each colour takes its hue from other bits of the hash. With firstHue 80 the hue is 80 +
  // something below 280, so it stays within 80 to 359.
  const auto tone = [hash](int place, float saturation, float value, uint32_t firstHue = 0) {
    const uint32_t hue = firstHue + (hash >> place) % (360 - firstHue);
    const Color32 color = Color32::From(Color::FromHsv(static_cast<float>(hue) / 360, saturation, value));
    return Tone{color.r, color.g, color.b};
  };
  // One value from 0 to 255 is split like digits, so that hair, clothes and gender vary
  // independently. 100 gives hair 100 % 3 = 1, clothes 2 + 33 % 3 = 2, and 11 % 4 = 3, a woman;
  // one in four or so is a man.
  const auto choice = static_cast<int>(hash >> 4 & 0xFF);
  return {"",
          {},
          choice / 9 % 4 == 0 ? Man : Woman,
          choice % 3,
          2 + choice / 3 % 3,
          tone(0, 0.5f, 0.75f),
          tone(9, 0.6f, 0.75f, 80),  // unlike skin
          tone(18, 0.7f, 0.6f)};
}

// Reads neither name nor numbers, which is why a person made from a hash may leave them blank. The
// weapon isn't set here; whoever wants one adds it afterwards.
FigureConfiguration LookOf(const Person& person) {
  FigureConfiguration look;
  look.Gender = look.RealGender = person.gender;
  look.BodyAssign.AssignNo = person.clothes;
  look.HairAssign.AssignNo = person.hair;
  look.CostumeColor[look.Costume] = look.CostumeColor[look.Main] = person.cloth;
  look.CostumeColor[look.Hair] = person.hairColor;
  look.CostumeColor[look.Eye] = person.eyes;
  look.CostumeColor[look.Skin] = {205, 155, 125};
  return look;
}

// Seen from so near, round things need more corners. New ones lie halfway between two, and bulge as those face.
Mesh Rounder(const Mesh& mesh) {
  const auto key = [](Vec3 at) { return std::array{at.x, at.y, at.z}; };
  std::map<std::array<float, 3>, Vec3> normals;  // several corners may lie in one place
  for (std::size_t i = 0; i + 2 < mesh.triangles.size(); i += 3) {
    const auto corner = [&](std::size_t which) {
      return mesh.vertices[static_cast<std::size_t>(mesh.triangles[i + which])];
    };
    // Left at its full length, which is twice the triangle's area, so large triangles weigh more
    // in the sum for a corner.
    const Vec3 normal = Cross(corner(1) - corner(0), corner(2) - corner(0));
    for (const std::size_t which : {0, 1, 2}) normals[key(corner(which))] += normal;
  }
  // The old corners keep their indices because new ones are only appended. The uv go, as no new
  // ones are reckoned.
  Mesh rounder = mesh;
  rounder.uv.clear();
  rounder.triangles.clear();
  // Both triangles at an edge share the one corner made for it. The key is sorted, so that 3 to 7
  // and 7 to 3 are the same edge.
  std::map<std::pair<int, int>, int> between;
  const auto halfway = [&](int one, int other) {
    // The size before the push is the index the new corner is about to get.
    const auto [entry, isNew] = between.try_emplace(std::minmax(one, other), static_cast<int>(rounder.vertices.size()));
    if (!isNew) return entry->second;
    const Vec3 from = mesh.vertices[static_cast<std::size_t>(one)], to = mesh.vertices[static_cast<std::size_t>(other)];
    const Vec3 middle = Lerp(from, to, 0.5f);
    // Sums how far each end stands out from the middle along its own normal. On a flat face this
    // is zero and the middle stays where it is.
    Vec3 bulge;
    for (const Vec3 end : {from, to}) {
      const Vec3 normal = Normalize(normals[key(end)]);
      bulge += normal * Dot(end - middle, normal);
    }
    // On a quarter of a circle from (1, 0) to (0, 1) the middle is (0.5, 0.5) and the bulge (0.5,
    // 0.5). This gives (0.6875, 0.6875), 0.97 from the centre instead of 0.71.
    rounder.vertices.push_back(middle + bulge * 0.375f);
    // Needs a colour for each corner of the mesh. It is taken from one end, not mixed.
    rounder.colors.push_back(mesh.colors[static_cast<std::size_t>(one)]);
    return entry->second;
  };
  for (std::size_t i = 0; i + 2 < mesh.triangles.size(); i += 3) {
    const int a = mesh.triangles[i], b = mesh.triangles[i + 1], c = mesh.triangles[i + 2];
    const int ab = halfway(a, b), bc = halfway(b, c), ca = halfway(c, a);
    // Three triangles at the corners and one between them, all wound like the old one, so that
    // they face the same way.
    for (const int corner : {a, ab, ca, ab, b, bc, ca, bc, c, ab, bc, ca}) rounder.triangles.push_back(corner);
  }
  return rounder;
}

// Nobody sees it before it is drawn.
struct Model {
  // Owned by the model and destroyed with it, together with the camera that Photograph hangs below
  // it. Hence no copies: two would destroy the same object.
  SceneObject* root = SceneObject::New("Portrait");
  // Height of the highest corner of face or hair in the pose taken; Draw hangs the picture's upper
  // edge on it.
  float top = 0;

  explicit Model(const FigureConfiguration& look, const DollPose& pose = {.trunk = {0, 6, 2}}) {
    root->SetActive(false);
    auto* doll = SceneObject::New("Skeleton", root)->Add<Doll>();
    SceneObject* neck = doll->object->FindBelow("neck");
    // Face and hair hang on the neck, so they follow the head, and the search for the top below
    // finds them without the costume.
    for (auto kind : {AssetKind::PlayerModelCostume, AssetKind::PlayerModelFace, AssetKind::PlayerModelHair}) {
      SceneObject* part = Placeholders::MakeObject({.kind = kind, .name = "Part"});
      part->Parent(kind == AssetKind::PlayerModelCostume ? root : neck);
      DressDoll(*part, look);
    }
    Move();  // from here on it has the build of its body
    doll->Take(pose);
    // Carries the pose to the parts. The measuring that follows would otherwise see the head where
    // it was before.
    Move();
    for (auto* part : neck->GetAllBelow<MeshRenderer>(true))
      for (const Vec3 corner : part->mesh.vertices) top = std::max(top, part->object->LocalToWorld().Point(corner).y);
  }
  ~Model() { root->DestroyNow(); }
  Model(const Model&) = delete;
  Model& operator=(const Model&) = delete;

  // In the hands, or on the feet. A quiver would hang behind the back, and a gun slash is a blade until it shoots.
  void Hold(Definition::WeaponType weapon) {
    using enum Definition::WeaponType;
    // Comes after the constructor, which builds the skeleton whose hands and feet are looked up
    // here.
    SceneObject* held = Placeholders::MakeObject(
        {.kind = AssetKind::PlayerModelWeapon, .keys = {static_cast<int>(weapon)}, .name = "Weapon"});
    held->Parent(root->FindBelow("R_weapon"));
    // Gathered first, because giving a piece another parent or destroying it changes the very list
    // of children.
    std::vector<SceneObject*> pieces;
    for (auto& piece : held->Children()) pieces.push_back(piece.get());
    for (SceneObject* piece : pieces) {
      if (piece->name.ends_with("_put") || piece->name.ends_with("_02")) {
        piece->DestroyNow();
        continue;
      }
      // The search starts at 5 to skip the letters of the kind: the "_l" at 2 in "wp_la_r_01" is
      // passed over, while "wp_la_l_01" has one at 5.
      const bool isLeft = piece->name.find("_l", 5) != piece->name.npos;  // "wp_la_r_01" is a launcher
      piece->Parent(root->FindBelow((isLeft ? "L" : "R") + std::string(weapon == JetBoots ? "_foot" : "_weapon")));
      const bool isReversed = weapon == TwinDagger || (weapon == Katana && isLeft);
      if (isReversed) piece->localRotation = Quat::AngleAxis(180, {1, 0, 0});
      if (weapon == GunSlash) piece->localRotation = Quat::AngleAxis(-40, Up);
    }
  }
  // Two roundings make 16 triangles of each, on copies, so the meshes themselves stay as they are.
  // The place is applied last, which lets the root remain where it is.
  void Draw(SolidPainter& painter, const Mat4& place = {}) const {
    for (auto* part : root->GetAllBelow<MeshRenderer>(true))
      painter.Draw(Rounder(Rounder(part->mesh)), part->material, place * part->object->LocalToWorld());
  }

 private:
  // The root is inactive, so the late frame that moves the parts is called by hand.
  void Move() {
    for (Component* part : root->GetAllBelow<Component>(true)) part->OnLateFrame();
  }
};

// How many metres of somebody are seen, from his hair down, and what is behind him.
struct Frame {
  float height;
  enum { Nothing, Disc, Wall } ground;
};
constexpr Frame Icon{0.78f, Frame::Disc}, Large{1, Frame::Wall}, OnStage{1.15f, Frame::Nothing},
    CutIn{0.95f, Frame::Nothing};

// Gives four samples for a pixel, so alpha from FigureAt goes in quarters.
constexpr int Finer = 2;  // rows and columns of a pixel

// How much of a pixel somebody covers is its alpha.
Color FigureAt(Canvas& canvas, int x, int y) {
  constexpr float nothing = 2;  // so deep lies what nobody has painted
  Color sum{0, 0, 0, 0};
  for (int row = Finer * y; row < Finer * (y + 1); ++row)
    for (int column = Finer * x; column < Finer * (x + 1); ++column) {
      if (canvas.DepthRow(row)[column] >= nothing) continue;
      const Color color = canvas.Row(row)[column].ToColor();
      sum.r += color.r;
      sum.g += color.g;
      sum.b += color.b;
      // Until the end this counts covered samples.
      ++sum.a;
    }
  // Colour is averaged over the covered samples only, so the empty canvas doesn't tint the
  // outline. Three of four give their mean colour and alpha 0.75; none gives zeros, with 1 as
  // divisor.
  const float count = std::max(sum.a, 1.0f);
  return {sum.r / count, sum.g / count, sum.b / count, sum.a / (Finer * Finer)};
}

// Places go from -1 to 1.
Color Framed(Color figure, Frame frame, float x, float y, float pixel) {
  if (frame.ground == Frame::Nothing) {
    // Alpha climbs from 0 at y = -1 to full at -0.75, the lowest eighth of the picture.
    figure.a *= std::min((y + 1) * 4, 1.0f);  // nobody is cut off
    return figure;
  }
  const Color ground =
      Lerp(Color{0.5f, 0.7f, 0.9f}, Color{0.94f, 0.98f, 1}, std::clamp(0.6f + 0.4f * y - 0.3f * x, 0.0f, 1.0f));
  // The outline is a square with rounded corners; a radius of 1 makes it a disc, where beyond is
  // just the distance from the middle.
  const float round = frame.ground == Frame::Disc ? 1 : 0.08f, line = 0.02f + pixel;
  const float beyond = std::hypot(std::max(std::abs(x) - 1 + round, 0.0f), std::max(std::abs(y) - 1 + round, 0.0f));
  const float edge = round - beyond;
  // A rim as wide as line keeps the plain Color. In a disc with a pixel of 0.02 the line is 0.04,
  // so at 0.97 from the middle, where edge is 0.03, only rim is seen.
  Color color = Lerp(Color(), Lerp(ground, figure, figure.a), std::clamp((edge - line) / pixel, 0.0f, 1.0f));
  // Fades over the outermost pixel, so the outline is smooth.
  color.a = std::clamp(edge / pixel, 0.0f, 1.0f);
  return color;
}

// From that side of a place, around which so much is seen upwards and downwards.
template <class Paint>
void Photograph(Canvas& canvas, SceneObject* root, Vec3 middle, float half, Vec3 ahead, const Paint& paint) {
  // A narrow angle from further off, so near parts don't look swollen.
  constexpr float angle = 14;
  auto* camera = SceneObject::New("Eye", root)->Add<Camera>();
  camera->fieldOfView = angle;
  // Far enough that half fills half the angle: 0.39 gives 0.39 / tan(7°), about 3.2. ahead must
  // have length 1.
  camera->object->localPosition = middle + ahead * (half / std::tan(angle / 2 * DegreesToRadians));
  camera->object->localRotation = Quat::Look(-ahead);

  Eye eye = Eye::Of(*camera);
  eye.view = canvas.Area();
  // The canvas is square, so width has to be scaled like height, whatever shape the camera
  // reckoned with.
  eye.projection.m[0][0] = eye.projection.m[1][1];
  const Air air{{{Normalize({0.7f, 0.7f, 0.9f}), {0.62f, 0.6f, 0.56f}}},
                {0.55f, 0.56f, 0.6f},
                {{}, Fog::Mode::Exponential, 0}};  // none, however far away a giant has to stand
  SolidPainter painter(canvas, eye, air);
  paint(painter);
}

void Draw(std::string_view who, const Frame& frame, Texture& into) {
  constexpr float aside = 18;
  const int size = into.width;
  const Model model(LookOf(PersonOn(who)));
  const float half = frame.height / 2, room = 0.08f * frame.height;
  Canvas canvas(Finer * size, Finer * size);
  // With a top of 1.6 and a height of 0.78 the middle lies at 1.6 + 0.062 - 0.39 = 1.27, and the
  // view reaches from 0.88 to 1.66, a little above the hair.
  Photograph(canvas, model.root, Up * (model.top + room - half), half, Quat::AngleAxis(aside, Up) * Forward,
             [&](SolidPainter& painter) { model.Draw(painter); });

  const float pixel = 2 / static_cast<float>(size);
  // The centre of a pixel: with a size of 4 they lie at -0.75, -0.25, 0.25 and 0.75.
  const auto place = [pixel](int at) { return (static_cast<float>(at) + 0.5f) * pixel - 1; };
  into.pixels.clear();
  for (int y = 0; y < size; ++y)
    for (int x = 0; x < size; ++x)
      into.pixels.push_back(Color32::From(Framed(FigureAt(canvas, x, y), frame, place(x), place(y), pixel)));
}

// Keeps finished pixels, since drawing a doll is much dearer than copying. The key has no size, so
// a name is expected to come back with a texture as large as before.
void DrawFile(Texture& into, const Asset& asset) {
  constexpr std::size_t most = 16;
  static std::map<std::pair<AssetKind, std::string>, std::vector<Color32>> drawn;
  // Emptied before the lookup, so that the entry found next stays valid.
  if (drawn.size() >= most) drawn.clear();
  auto [entry, isNew] = drawn.try_emplace({asset.kind, asset.name});
  if (isNew) {
    const bool isInWindow = asset.name.starts_with("window_");
    const bool isCutIn =
        asset.kind == AssetKind::IllustCutinGearmaid || asset.kind == AssetKind::IllustCutinEnemyGearmaid;
    // A window's prefix goes before the kind: even a cut-in named so gets the wall.
    Draw(asset.name, isInWindow ? Large : isCutIn ? CutIn : OnStage, into);
    entry->second = into.pixels;
  } else {
    into.pixels = entry->second;
  }
}
}  // namespace

void Portraits::Register() {
  for (auto kind : {AssetKind::IllustStoryEventCharacter, AssetKind::IllustLobbyGearmaid,
                    AssetKind::IllustCutinGearmaid, AssetKind::IllustCutinEnemyGearmaid})
    Placeholders::Register(kind, DrawFile);
}

void Portraits::DrawHeroes(SolidPainter& painter) {
  using enum Definition::WeaponType;
  // A turn of 180 faces against Forward; these are 10, 25 and 15 degrees off it.
  constexpr struct {
    std::string_view who;
    Vec3 place;
    float turn;
    Definition::WeaponType weapon;
  } heroes[]{{"ember", {0, 0, 1.5f}, 170, Sword},
             {"frost", {-0.95f, 0, 2.1f}, 155, Rod},
             {"joss", {0.95f, 0, 2.1f}, 195, Partizan}};
  for (auto& hero : heroes) {
    FigureConfiguration look = LookOf(PersonOn(hero.who));
    look.WeaponType = hero.weapon;
    DrawPerson(painter, look, hero.place, hero.turn);
  }
}

void Portraits::DrawPerson(SolidPainter& painter, const FigureConfiguration& look, Vec3 place, float turn) {
  const Mesh shadow = Mesh::Ring(0, 0.45f, {0, 0, 0, 0.5f}, {0, 0, 0, 0});
  // A centimetre above the ground, so that the two don't flicker through each other.
  painter.Draw(shadow, {}, Mat4::Place(place + Up * 0.01f, {}, {1, 1, 1}));
  using enum Definition::WeaponType;
  const bool isArmed = look.WeaponType != None;
  // The pose has to be given at construction. Empty hands borrow the stance of Knuckle, but Hold
  // is then left out.
  Model model(look, BattlePlaceholders::PoseAtHome(isArmed ? look.WeaponType : Knuckle));
  if (isArmed) model.Hold(look.WeaponType);
  model.Draw(painter, Mat4::Place(place, Quat::AngleAxis(turn, Up), {1, 1, 1}));
}

// The leading colons are needed: inside this namespace the plain name would find only the
// functions of Portraits.
void Portraits::Draw(std::string_view who, Texture& into) { ::Draw(who, Icon, into); }

namespace {
// What stands for it, as large as the picture has room for.
struct Exhibit {
  SceneObject* root;
  // Points into what hangs below root, so it is good only while the exhibit lives.
  std::vector<std::pair<const MeshRenderer*, Mat4>> parts = {};
  // Turned inside out, so that the first corner sets both. If nothing is put in, the size is
  // negative and Draw falls back to 0.1.
  Vec3 low{1e6f, 1e6f, 0}, high = -low;

  explicit Exhibit(const Asset& asset) : root(Placeholders::MakeObject(asset)) { root->SetActive(false); }
  ~Exhibit() { root->DestroyNow(); }
  Exhibit(const Exhibit&) = delete;
  Exhibit& operator=(const Exhibit&) = delete;

  // Widens the box seen from the front. Depth is left at 0, so only width and height decide how
  // large the thing appears.
  void Put(const MeshRenderer& part, const Mat4& place) {
    parts.emplace_back(&part, place);
    for (const Vec3 corner : part.mesh.vertices) {
      const Vec3 at = place.Point(corner);
      low = {std::min(low.x, at.x), std::min(low.y, at.y), 0};
      high = {std::max(high.x, at.x), std::max(high.y, at.y), 0};
    }
  }
  void Draw(Texture& into) const {
    constexpr float room = 1.04f;
    const Vec3 size = high - low;
    Canvas canvas(Finer * into.width, Finer * into.width);
    Photograph(canvas, root, (low + high) / 2, room * std::max({size.x, size.y, 0.1f}) / 2, Forward,
               [this](SolidPainter& painter) {
                 for (auto& [part, place] : parts) painter.Draw(Rounder(part->mesh), part->material, place);
               });
    // Overwrites pixels in place, so they must be there already. With a width of 64, 130 is column
    // 2 of row 2.
    for (int i = 0; i < into.width * into.height; ++i)
      into.pixels[static_cast<std::size_t>(i)] = Color32::From(FigureAt(canvas, i % into.width, i / into.width));
  }
};
}  // namespace

void Portraits::DrawWeapon(int number, Texture& into) {
  constexpr float lean = 45, aside = 25;
  // Numbers begin at 1, the keys at 0.
  Exhibit weapon({.kind = AssetKind::PlayerModelWeapon, .keys = {number - 1}, .name = "Weapon"});
  for (auto& model : weapon.root->Children()) {
    const bool isFirst = weapon.parts.empty(), isLeft = model->name.find("_l", 5) != model->name.npos;
    if (!isFirst && !isLeft) break;  // its other form, or what belongs to it
    const Quat turn = Quat::AngleAxis(isFirst ? lean : -lean, Forward) * Quat::AngleAxis(aside, Up);
    // A left piece leans the other way, so a pair crosses, and 0.2 in depth keeps the two from
    // cutting through each other. A piece without any mesh makes at(0) throw.
    weapon.Put(*model->GetAllBelow<MeshRenderer>(true).at(0),
               Mat4::Place({0, 0, isFirst ? 0.0f : -0.2f}, turn, {1, 1, 1}));
  }
  weapon.Draw(into);
}

void Portraits::DrawEnemy(int number, Texture& into) {
  constexpr float aside = 35;
  Exhibit enemy({.kind = AssetKind::Enemy, .keys = {number}, .name = "Enemy"});
  // Each part keeps its own place in the enemy, and the whole is turned afterwards. Weapons skip
  // this and are placed afresh.
  for (auto* part : enemy.root->GetAllBelow<MeshRenderer>(true))
    enemy.Put(*part, Mat4::Place({}, Quat::AngleAxis(aside, Up), {1, 1, 1}) * part->object->LocalToWorld());
  enemy.Draw(into);
}
