/*
 * Builds simple dolls from coloured solids to stand in for models of bodies, faces and hair.
 * RegisterFigurePlaceholders registers Build for each kind of model; Build adds the matching
 * DollPart and dresses it for a default look, and DressDoll dresses it again for a given one.
 * Dress turns the look into Wearer bits and a palette and gathers the pieces that fit into meshes.
 * From then on the body copies the bones of a Doll in its late frames and the face blinks by its
 * own clock, while the hair needs no work per frame.
 */
#include "character/figure_placeholders.hpp"

#include <algorithm>
#include <cmath>

#include "character/doll.hpp"
#include "character/figure_configuration.hpp"
#include "character/pl_texture.hpp"
#include "engine/clock.hpp"
#include "engine/render.hpp"
#include "resources/placeholders.hpp"

using Definition::Gender;
using Definition::Race;
using Look = FigureConfiguration;

namespace {
// Solids name their colour by these numbers, and PaletteOf returns its list in the same order. A
// new tone needs a place in both.
enum Tone { SkinTone, Cloth, Accent, Shirt, Trousers, Leather, Metal, Hair, Iris, White, Ink, Lip, ToneCount };
using Palette = std::array<Color, ToneCount>;

// Who wears a piece: with which cut of clothes, and which bodies. None of a kind stands for all of them.
enum Wearer {
  // Each single value is one bit. Cuts is 1 + 2 + 4 + 8 and Bodies is 16 + 32 + 64, the masks by
  // which Wears tells the two kinds apart. A new cut or body needs a free bit and must be added to
  // its mask, or Wears ignores it.
  Everybody = 0,
  Jacket = 1,
  Coat = 2,
  Tunic = 4,
  Armour = 8,
  Cuts = 15,
  Man = 16,
  Woman = 32,
  Cast = 64,
  Bodies = 112
};
struct Piece {
  int part;  // a bone, or a part of the face
  int wearer;
  Solid solid;
};

// Right limbs; the left ones mirror them. Each hangs down from its joint.
constexpr Piece Clothes[]{
    {Doll::Chest, Everybody, {Cloth, {0, 0.2f, 0}, {0.42f, 0.46f, 0.27f}, {}, 1.35f, 0, 0.62f}},
    {Doll::Chest, Everybody, {SkinTone, {0, 0.43f, 0}, {0.12f, 0.18f, 0.12f}}},
    {Doll::Chest, Man | Woman, {Accent, {0, 0.39f, 0.005f}, {0.25f, 0.13f, 0.23f}, {8, 0, 0}, 0.9f}},
    {Doll::Chest, Woman, {Cloth, {0, 0.235f, 0.07f}, {0.33f, 0.21f, 0.15f}}},
    {Doll::Chest, Man | Jacket | Coat, {Shirt, {0, 0.24f, 0.085f}, {0.17f, 0.34f, 0.13f}, {-5, 0, 0}, 2.2f, 0, 0.6f}},
    {Doll::Chest, Woman | Jacket | Coat, {Shirt, {0, 0.345f, 0.075f}, {0.17f, 0.1f, 0.13f}, {-20, 0, 0}, 1.6f}},
    {Doll::Chest, Tunic, {Accent, {0, 0.2f, 0.03f}, {0.09f, 0.5f, 0.23f}, {0, 0, 38}}},
    {Doll::Chest, Armour, {Metal, {0, 0.25f, 0.03f}, {0.36f, 0.28f, 0.25f}, {}, 1.2f, 0, 0.5f}},
    {Doll::Chest, Cast, {Iris, {0, 0.25f, 0.14f}, {0.1f, 0.1f, 0.06f}, {}, 1, 0, 1}},
    {Doll::Hips, Everybody, {Trousers, {0, -0.01f, 0}, {0.33f, 0.24f, 0.24f}, {}, 1, 0, 0.65f}},
    {Doll::Hips, Everybody, {Cloth, {0, 0.07f, 0}, {0.36f, 0.17f, 0.26f}, {}, 0.85f, 0, 0.6f}},
    {Doll::Hips, Everybody, {Leather, {0, 0.125f, 0}, {0.33f, 0.06f, 0.245f}, {}, 1, 0, 0.5f}},
    {Doll::Hips, Everybody, {Metal, {0, 0.125f, 0.12f}, {0.08f, 0.07f, 0.03f}, {}, 1, 0, 0.4f}},
    {Doll::Hips, Man | Woman, {Leather, {0.17f, 0.06f, 0.03f}, {0.07f, 0.11f, 0.11f}, {}, 1, 0, 0.5f}},
    {Doll::Hips, Coat, {Cloth, {0, -0.17f, -0.07f}, {0.42f, 0.52f, 0.22f}, {8, 0, 0}, 0.7f, 0, 0.6f}},
    {Doll::Hips, Tunic, {Cloth, {0, -0.05f, 0}, {0.46f, 0.38f, 0.36f}, {}, 0.66f, 0, 0.35f}},
    {Doll::Hips, Tunic, {Accent, {0, -0.21f, 0}, {0.48f, 0.055f, 0.38f}, {}, 1, 0, 0.35f}},
    {Doll::UpperArm, Everybody, {Cloth, {0, -0.11f, 0}, {0.13f, 0.34f, 0.135f}, {}, 1.15f, 0, 0.6f}},
    {Doll::UpperArm, Jacket | Armour, {Accent, {0.015f, 0, 0}, {0.17f, 0.13f, 0.18f}, {0, 0, 18}}},
    {Doll::Forearm, Everybody, {Cloth, {0, -0.08f, 0}, {0.115f, 0.26f, 0.12f}, {}, 1.1f, 0, 0.6f}},
    {Doll::Forearm, Everybody, {Leather, {0, -0.17f, 0}, {0.15f, 0.18f, 0.155f}, {}, 1.3f, 0, 0.55f}},
    {Doll::Hand, Everybody, {Leather, {0, 0, 0.005f}, {0.11f, 0.135f, 0.13f}, {}, 1, 0, 0.7f}},
    {Doll::Hand, Everybody, {Leather, {-0.04f, 0.01f, 0.045f}, {0.05f, 0.085f, 0.05f}, {0, 0, -20}}},
    {Doll::Thigh, Everybody, {Trousers, {0, -0.19f, 0}, {0.2f, 0.54f, 0.21f}, {}, 1.35f, 0, 0.6f}},
    {Doll::Thigh, Armour, {Metal, {0.03f, -0.16f, 0.02f}, {0.15f, 0.25f, 0.18f}, {}, 1.2f, 0, 0.5f}},
    {Doll::Shin, Everybody, {Leather, {0, -0.2f, -0.01f}, {0.18f, 0.48f, 0.19f}, {}, 1.25f, 0, 0.6f}},
    {Doll::Shin, Everybody, {Accent, {0, -0.05f, 0}, {0.2f, 0.09f, 0.21f}, {}, 1.1f, 0, 0.5f}},
    {Doll::Foot, Everybody, {Leather, {0, -0.015f, 0.05f}, {0.155f, 0.15f, 0.31f}, {}, 0.8f, 0, 0.6f}},
    {Doll::Foot, Everybody, {Ink, {0, -0.075f, 0.05f}, {0.16f, 0.035f, 0.32f}, {}, 1, 0, 0.5f}}};

constexpr Vec3 HeadAt{0, 0.16f, 0}, HeadSize{1.14f, 1.14f, 1.14f};
// The eyes are a mesh of their own, so that blinking can flatten them and leave the skull alone.
// The numbers also index the meshes and names in DollFace.
enum FacePart { Skull, Eyes, FacePartCount };
constexpr Piece Faces[]{{Skull, Everybody, {SkinTone, {0, 0.005f, 0}, {0.3f, 0.35f, 0.29f}, {}, 1.22f, 0, 0.9f}},
                        {Skull, Man | Woman, {SkinTone, {0, -0.035f, 0.14f}, {0.03f, 0.045f, 0.05f}, {}, 0.5f}},
                        {Skull, Everybody, {Lip, {0, -0.094f, 0.122f}, {0.05f, 0.014f, 0.02f}}}};
// Written for the side where x is positive; DollFace adds each piece twice, the second time with
// side -1.
constexpr Piece PairedFaces[]{
    {Skull, Everybody, {Lip, {0.029f, -0.089f, 0.12f}, {0.03f, 0.013f, 0.02f}, {0, 15, 28}}},  // a smile
    {Skull, Man | Woman, {SkinTone, {0.145f, -0.01f, -0.01f}, {0.045f, 0.09f, 0.06f}, {0, -20, 0}}},
    {Skull, Man, {Hair, {0.067f, 0.075f, 0.132f}, {0.088f, 0.024f, 0.03f}, {0, 20, 10}}},
    {Skull, Woman, {Hair, {0.069f, 0.083f, 0.13f}, {0.075f, 0.015f, 0.03f}, {0, 22, 8}}},
    {Skull, Cast, {Accent, {0.15f, 0.05f, 0}, {0.07f, 0.2f, 0.13f}, {}, 0.7f, 0, 0.5f}},
    {Skull, Cast, {Metal, {0.175f, 0.18f, -0.02f}, {0.03f, 0.22f, 0.05f}, {-20, 0, -8}, 0.3f}},
    {Eyes, Everybody, {White, {0.063f, 0, 0.122f}, {0.078f, 0.1f, 0.035f}, {0, 20, 0}, 1, 0, 1}},
    {Eyes, Everybody, {Iris, {0.059f, -0.002f, 0.132f}, {0.056f, 0.082f, 0.03f}, {0, 20, 0}, 1, 0, 1}},
    {Eyes, Everybody, {Ink, {0.058f, -0.002f, 0.138f}, {0.033f, 0.055f, 0.026f}, {0, 20, 0}, 1, 0, 1}},
    {Eyes, Everybody, {White, {0.067f, 0.021f, 0.15f}, {0.017f, 0.02f, 0.012f}, {}, 1, 0, 1}},
    {Eyes, Everybody, {Ink, {0.067f, 0.05f, 0.124f}, {0.088f, 0.015f, 0.035f}, {0, 22, 4}}}};
// Costumes and hair that hide the face bring a head of their own: a mask with a visor.
constexpr Solid FaceMask[]{{Cloth, {0, 0.005f, 0}, {0.34f, 0.39f, 0.33f}, {}, 1.15f, 0, 0.9f},
                           {Accent, {0, 0.15f, -0.01f}, {0.1f, 0.13f, 0.32f}, {}, 0.7f, 0, 0.6f},
                           {Iris, {0, 0.02f, 0.12f}, {0.25f, 0.09f, 0.11f}, {}, 1, 0, 0.8f},
                           {Metal, {0, -0.1f, 0.11f}, {0.14f, 0.08f, 0.1f}, {}, 0.7f, 0, 0.6f}};
// Of a few races.
constexpr Solid LongEar{SkinTone, {0.19f, 0.03f, -0.05f}, {0.04f, 0.2f, 0.07f}, {-25, 0, -58}, 0.15f};
constexpr Solid Horn{Metal, {0.09f, 0.2f, 0.08f}, {0.05f, 0.16f, 0.05f}, {15, 0, -18}, 0.1f, 0.04f};

// Around the head. Its number chooses one.
constexpr Solid Cap{Hair, {0, 0.055f, -0.035f}, {0.345f, 0.3f, 0.33f}, {-18, 0, 0}, 0.95f, 0, 0.9f};
// Shorter rows are filled up with zeros, and DollHair skips those by their width of 0. Nine locks
// are the most a row can hold.
constexpr Solid Styles[][9]{
    {{Hair, {0.1f, 0.128f, 0.11f}, {0.13f, 0.17f, 0.07f}, {-22, 0, -38}, 3, -0.05f},  // swept aside
     {Hair, {0.02f, 0.143f, 0.125f}, {0.17f, 0.17f, 0.08f}, {-22, 0, -30}, 2.5f, -0.05f},
     {Hair, {-0.075f, 0.128f, 0.12f}, {0.16f, 0.2f, 0.08f}, {-22, 0, -20}, 3, -0.05f},
     {Hair, {-0.01f, 0.15f, 0.02f}, {0.33f, 0.16f, 0.29f}, {-4, 0, 6}, 1, 0, 0.9f},
     {Hair, {0, -0.02f, -0.12f}, {0.28f, 0.26f, 0.15f}, {}, 1.5f},
     {Hair, {0.152f, 0.02f, 0.03f}, {0.045f, 0.17f, 0.1f}, {}, 2.5f},
     {Hair, {-0.152f, 0.02f, 0.03f}, {0.045f, 0.17f, 0.1f}, {}, 2.5f}},
    {{Hair, {0, 0.22f, 0.09f}, {0.15f, 0.2f, 0.15f}, {38, 0, 0}, 0.15f},  // spikes
     {Hair, {0.1f, 0.2f, 0.03f}, {0.16f, 0.23f, 0.16f}, {12, 0, -42}, 0.15f},
     {Hair, {-0.1f, 0.2f, 0.03f}, {0.16f, 0.23f, 0.16f}, {12, 0, 42}, 0.15f},
     {Hair, {0, 0.23f, -0.08f}, {0.19f, 0.26f, 0.19f}, {-35, 0, 0}, 0.15f},
     {Hair, {0.09f, 0.07f, -0.16f}, {0.18f, 0.24f, 0.17f}, {-100, 0, -25}, 0.15f},
     {Hair, {-0.09f, 0.07f, -0.16f}, {0.18f, 0.24f, 0.17f}, {-100, 0, 25}, 0.15f},
     {Hair, {0.085f, 0.118f, 0.115f}, {0.12f, 0.17f, 0.06f}, {-22, 0, 14}, 6, -0.05f},
     {Hair, {0, 0.123f, 0.13f}, {0.12f, 0.17f, 0.06f}, {-22, 0, -8}, 6, -0.05f},
     {Hair, {-0.085f, 0.118f, 0.115f}, {0.12f, 0.17f, 0.06f}, {-22, 0, -14}, 6, -0.05f}},
    {{Hair, {0.085f, 0.123f, 0.115f}, {0.15f, 0.17f, 0.07f}, {-22, 0, -32}, 3, -0.05f},  // a tail
     {Hair, {-0.03f, 0.138f, 0.125f}, {0.2f, 0.18f, 0.08f}, {-22, 0, -24}, 2.4f, -0.05f},
     {Hair, {0.152f, 0, 0.06f}, {0.045f, 0.26f, 0.08f}, {}, 3},
     {Hair, {-0.152f, 0, 0.06f}, {0.045f, 0.26f, 0.08f}, {}, 3},
     {Accent, {0, 0.14f, -0.2f}, {0.11f, 0.11f, 0.09f}},
     {Hair, {0, -0.02f, -0.29f}, {0.18f, 0.56f, 0.17f}, {16, 0, 0}, 2.2f}},
    {{Hair, {0.08f, 0.128f, 0.115f}, {0.17f, 0.17f, 0.08f}, {-22, 0, 30}, 2.2f, -0.05f},  // long
     {Hair, {-0.08f, 0.128f, 0.115f}, {0.17f, 0.17f, 0.08f}, {-22, 0, -30}, 2.2f, -0.05f},
     {Hair, {0.155f, -0.06f, 0.04f}, {0.07f, 0.4f, 0.13f}, {0, 0, 2}, 2},
     {Hair, {-0.155f, -0.06f, 0.04f}, {0.07f, 0.4f, 0.13f}, {0, 0, -2}, 2},
     {Hair, {0, -0.16f, -0.15f}, {0.36f, 0.64f, 0.15f}, {8, 0, 0}, 1.2f}},
    {{Hair, {0.085f, 0.123f, 0.115f}, {0.14f, 0.14f, 0.07f}, {-22, 0, 6}, 1.5f, -0.05f},  // to the chin
     {Hair, {0, 0.128f, 0.13f}, {0.14f, 0.14f, 0.07f}, {-22, 0, 0}, 1.5f, -0.05f},
     {Hair, {-0.085f, 0.123f, 0.115f}, {0.14f, 0.14f, 0.07f}, {-22, 0, -6}, 1.5f, -0.05f},
     {Hair, {0.152f, -0.03f, 0.02f}, {0.09f, 0.32f, 0.22f}, {0, 0, 4}, 0.8f},
     {Hair, {-0.152f, -0.03f, 0.02f}, {0.09f, 0.32f, 0.22f}, {0, 0, -4}, 0.8f},
     {Hair, {0, -0.03f, -0.11f}, {0.35f, 0.32f, 0.2f}, {}, 0.85f}}};

// By race, man and woman.
constexpr Doll::Build Builds[][2]{{{1, 1, 1, 1}, {0.94f, 0.83f, 1.02f, 0.84f}},
                                  {{0.95f, 0.9f, 0.95f, 0.88f}, {0.88f, 0.8f, 0.98f, 0.8f}},
                                  {{1.13f, 1.2f, 1.1f, 1.22f}, {1.02f, 0.92f, 1.02f, 0.92f}},
                                  {{1.07f, 1.08f, 1, 1.08f}, {0.99f, 0.84f, 1.02f, 0.85f}}};

// Both kinds must fit, and a kind fits if the piece names none of it or shares a bit with the
// wearer. Man | Jacket | Coat on a woman in a jacket passes for the cut, but fails for the body,
// since 16 and 32 have no bit in common.
bool Wears(int wearer, int who) {
  const auto fits = [&](int kind) { return !(wearer & kind) || (wearer & who & kind); };
  return fits(Cuts) && fits(Bodies);
}

int WhoIs(const Look& look) {
  // Spreads the costume numbers over the four cuts: 4 gives 28 / 3 = 9, and 9 % 4 = 1 makes it a
  // coat; 5 gives 11, then 3, which is armour. A negative number would give a negative shift,
  // hence the absolute value.
  const int cut = 1 << (std::abs(look.BodyAssign.AssignNo) * 7 / 3 % 4);
  // A cast is in armour whatever the number says. It has neither the bit of a man nor that of a
  // woman, so pieces for those, such as nose and brows, are left out.
  if (look.Race == Race::Cast) return Cast | Armour;
  return cut | (look.RealGender == Gender::Female ? Woman : Man);
}

// Light enough for its shape to be seen.
Color Of(const Look::ColorIndexer& color, float darkest) {
  float hue, saturation, value;
  Color{static_cast<float>(color.X) / 255, static_cast<float>(color.Y) / 255, static_cast<float>(color.Z) / 255}.ToHsv(
      hue, saturation, value);
  // Raises the value to at least the given one and keeps the hue. A grey of 51 has a value of 0.2
  // and comes out at 0.75 when that is the darkest allowed.
  return Color::FromHsv(hue, std::min(saturation * 1.25f, 1.0f), std::max(value, darkest));
}

Palette PaletteOf(const Look& look) {
  // Also true for a human skeleton if the costume has the main colour. It chooses the cloth and
  // leather; for the skin the race must be that of a cast as well.
  const bool isCast = !look.IsHuman() || look.IsMainColor;
  const Color cloth = Of(look.CostumeColor[isCast ? Look::Main : Look::Costume], 0.75f);
  float hue, saturation, value;
  cloth.ToHsv(hue, saturation, value);
  constexpr Color accents[]{{0.95f, 0.72f, 0.25f}, {0.9f, 0.3f, 0.25f}, {0.93f, 0.93f, 0.9f}, {0.3f, 0.75f, 0.7f}};
  // The costume number varies accent and trousers independently, by its remainders of 4 and 5.
  // Number 8 gets the first accent and, as 8 % 5 is 3, the plain trousers; 5 gets the second
  // accent and trousers in a dark shade of the cloth.
  const auto number = static_cast<std::size_t>(std::abs(look.BodyAssign.AssignNo));
  // A cast that isn't female has a face of pale metal, with 0.3 of the cloth's colour left in it.
  // Everybody else gets their skin colour, lightened and drawn a little over halfway to a warm
  // tone.
  const Color skin = isCast && look.Race == Race::Cast && look.RealGender != Gender::Female
                         ? Lerp(cloth, {0.85f, 0.88f, 0.92f}, 0.7f)
                         : Lerp(Of(look.CostumeColor[Look::Skin], 0.95f), {1.3f, 0.98f, 0.78f}, 0.55f);
  // Must stay in the order of Tone, because solids look up their colour by position.
  return {skin,
          cloth,
          accents[number % 4],
          {0.95f, 0.92f, 0.85f},
          number % 5 < 3 ? Color::FromHsv(hue, saturation * 0.5f, 0.34f) : Color{0.72f, 0.66f, 0.56f},
          isCast ? Color{0.3f, 0.32f, 0.38f} : Color{0.55f, 0.34f, 0.22f},
          {0.92f, 0.74f, 0.32f},
          Of(look.CostumeColor[Look::Hair], 0.35f),
          Lerp(Of(look.CostumeColor[Look::Eye], 0.55f), {0.2f, 0.42f, 0.7f}, 0.3f),
          {1, 1, 1},
          {0.09f, 0.08f, 0.14f},
          Lerp(skin, {0.65f, 0.2f, 0.2f}, 0.6f)};
}

// Dress can run more than once on the same model, and the mask and hair add their solids straight
// into this mesh. Without emptying it here, the pieces of the earlier look would stay.
MeshRenderer& Renew(SceneObject& object, const char* name) {
  auto* renderer = object.Demand<MeshRenderer>(name);
  renderer->mesh = {};
  renderer->material.color = {};
  renderer->material.renderQueue = Material::Solid;
  return *renderer;
}

// What can be dressed.
struct DollPart : Component {
  // DressDoll reaches each part through this alone. It must bear being called again, since Build
  // has already called it once for the default look.
  virtual void Dress(const Look& look, const Palette& palette) = 0;
};

// The body goes with the skeleton beside it.
struct DollBody : DollPart {
  void Dress(const Look& look, const Palette& palette) override {
    const int who = WhoIs(look);
    // Builds has four rows, so a race outside 0 to 3 takes the nearest one. The column is the
    // wearer's real gender, not that of the costume.
    build_ = Builds[std::clamp(static_cast<int>(look.Race), 0, 3)][look.RealGender == Gender::Female];
    for (int bone = 0; bone < Doll::Head; ++bone) {
      // This needs the bones in the order of Names, with all left limbs after the right ones and
      // the head last. A left limb borrows the pieces of its right counterpart, so LeftForearm
      // looks for Forearm, and mirrors them with -1.
      const bool isLeft = bone >= Doll::LeftUpperArm;
      Mesh mesh;
      for (auto& [part, wearer, solid] : Clothes)
        if (part == (isLeft ? bone - Doll::LeftUpperArm + Doll::UpperArm : bone) && Wears(wearer, who))
          mesh.Add(solid, palette, isLeft ? -1 : 1);
      MeshRenderer& renderer = Renew(*object, Names[bone]);
      renderer.mesh = std::move(mesh);
      const float width = bone == Doll::Chest ? build_.shoulders : bone == Doll::Hips ? build_.hips : build_.limbs;
      // The depth follows the width only in part: a width of 1.2 gives a depth of 1.14, and the
      // length stays 1. Height then scales all three.
      renderer.object->localScale = Vec3{width, 1, Lerp(width, 1, 0.3f)} * build_.height;
      limbs_[static_cast<std::size_t>(bone)] = renderer.object;
    }
    MeshRenderer& head = Renew(*object, "Mask");
    // A suit without a face of its own would otherwise leave the neck bare, so it gets the mask
    // too. In the other cases the mesh stays empty.
    if (look.IsFaceHidden() || (look.SuitFlag && !look.FaceAssign.IsExist))
      for (const Solid& solid : FaceMask) head.mesh.Add(solid, palette);
    head.object->localScale = HeadSize * build_.height;
    head_ = head.object;
    // Makes the next late frame look for the doll again.
    doll_ = nullptr;
    // Puts the limbs in place at once; they stand like this until a doll is found, and stay so if
    // there is none.
    Follow(Doll::Standing(build_));
  }
  // The skeleton comes before the body, and may be exchanged. One that somebody has drawn doesn't move a doll.
  void OnLateFrame() override {
    if (!doll_ && object->Parent()) doll_ = object->Parent()->GetBelow<Doll>(true);
    if (!doll_) return;
    // Written in each late frame that has a doll, so that one which has only just been found or
    // exchanged gets this body's build as well.
    doll_->build = build_;
    Follow(doll_->bones);
  }

 private:
  // Needs limbs_ and head_, which are null until Dress has run. Build sees to that right after
  // adding the part.
  void Follow(const Doll::Bones& bones) {
    for (std::size_t i = 0; i < limbs_.size(); ++i) {
      limbs_[i]->localPosition = bones[i].at;
      limbs_[i]->localRotation = bones[i].turn;
    }
    const auto& [neck, turn] = bones[Doll::Head];
    // The offset from neck to head is turned with the head, so the mask swings about the neck when
    // it nods, and grows with the build like the limbs.
    head_->localPosition = neck + turn * (HeadAt * build_.height);
    head_->localRotation = turn;
  }

  // Indexed by bone, so the order must be that of the bones in Doll.
  static constexpr const char* Names[]{"Hips",       "Chest",     "RightUpperArm", "RightForearm", "RightHand",
                                       "RightThigh", "RightShin", "RightFoot",     "LeftUpperArm", "LeftForearm",
                                       "LeftHand",   "LeftThigh", "LeftShin",      "LeftFoot"};
  std::array<SceneObject*, Doll::Head> limbs_{};
  SceneObject* head_ = nullptr;
  Doll::Build build_;
  Handle<Doll> doll_;
};

// Sorts its pieces into two meshes, skull and eyes, and later moves nothing but the eyes.
struct DollFace : DollPart {
  void Dress(const Look& look, const Palette& palette) override {
    const int who = WhoIs(look);
    // These are the node names that FigureNodes looks for in a face: head2_null undoes the neck's
    // scale and head2 is laid on the head bone. So this face is fitted in the same way as a loaded
    // one.
    SceneObject* head = object->Demand("head2_null/head2");
    Mesh meshes[FacePartCount];
    for (auto& [part, wearer, solid] : Faces)
      if (Wears(wearer, who)) meshes[part].Add(solid, palette);
    for (const float side : {1.0f, -1.0f}) {
      for (auto& [part, wearer, solid] : PairedFaces)
        if (Wears(wearer, who)) meshes[part].Add(solid, palette, side);
      // Wearer has no bits for these races, so their ears and horns are added by hand, once for
      // each side.
      if (look.Race == Race::Riviru) meshes[Skull].Add(LongEar, palette, side);
      if (look.Race == Race::Zodedi) meshes[Skull].Add(Horn, palette, side);
    }
    constexpr const char* names[]{"Head", "Eyes"};
    for (int part = 0; part < FacePartCount; ++part) {
      MeshRenderer& renderer = Renew(*head, names[part]);
      renderer.object->localPosition = HeadAt;
      renderer.object->localScale = HeadSize;
      renderer.mesh = std::move(meshes[part]);
      // Remembered for OnFrame, which does nothing as long as this is null.
      if (part == Eyes) eyes_ = renderer.object;
    }
  }
  // It blinks now and then, and sometimes twice.
  void OnFrame() override {
    if (!eyes_) return;
    // The blinks repeat every 7 seconds; wrapping the age keeps it within the times below.
    age_ = std::fmod(age_ + Clock::Delta(), 7.0f);
    float open = 1;
    // An eye closes during the 0.08 seconds before each of these times and opens during the 0.08
    // after it: at 2.14 it is half open. The last two are 0.35 seconds apart and make the double
    // blink.
    for (const float blink : {2.1f, 5.6f, 5.95f}) open = std::min(open, std::abs(age_ - blink) / 0.08f);
    // A tenth of the height is left, so a closed eye shows as a thin line instead of vanishing.
    eyes_->localScale.y = HeadSize.y * std::max(open, 0.1f);
  }

 private:
  Handle<SceneObject> eyes_;
  float age_ = 0;
};

// Has no head3 node of its own making, so FigureNodes treats it as hair without a neck and sets
// the whole of it on the head.
struct DollHair : DollPart {
  void Dress(const Look& look, const Palette& palette) override {
    MeshRenderer& hair = Renew(*object, "Hair");
    hair.object->localPosition = HeadAt;
    hair.object->localScale = HeadSize;
    const bool isWoman = look.RealGender == Gender::Female;
    const auto number = static_cast<std::size_t>(std::abs(look.HairAssign.AssignNo));
    hair.mesh.Add(Cap, palette);
    // Men choose among rows 0 to 2 and women among 2 to 4, so the tail serves both. Number 7
    // leaves 1, which is spikes for a man and long hair for a woman.
    for (const Solid& lock : Styles[(isWoman ? 2 : 0) + number % 3])
      if (lock.size.x > 0) hair.mesh.Add(lock, palette);
  }
};

// The asset is ignored: whichever model was wanted, the part starts with the default look, and its
// number and colours count only once DressDoll is called.
template <class Part>
void Build(SceneObject& object, const Asset&) {
  object.Add<Part>()->Dress({}, PaletteOf({}));
}
}  // namespace

// Tells whether the model is one of these dolls. Any other model has no DollPart and is left as it
// is, so this can be called on loaded models as well.
bool DressDoll(SceneObject& model, const FigureConfiguration& look) {
  auto* part = model.Get<DollPart>();
  if (part) part->Dress(look, PaletteOf(look));
  return part;
}

void RegisterFigurePlaceholders() {
  // A costume, base wear and a cast's body each fill the place of the whole body, so one doll does
  // for all three.
  for (auto kind : {AssetKind::PlayerModelCostume, AssetKind::PlayerModelBasewear, AssetKind::PlayerModelBody})
    Placeholders::Register(kind, Build<DollBody>);
  Placeholders::Register(AssetKind::PlayerModelFace, Build<DollFace>);
  Placeholders::Register(AssetKind::PlayerModelHair, Build<DollHair>);
}
