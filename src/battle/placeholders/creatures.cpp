/*
 * Builds enemy figures out of simple solids and moves their limbs by code. BuildCreature looks up
 * the enemy's number in Kinds, which gives a body plan and a base color, lets PaletteOf derive the
 * colors of the parts, and makes one scene object with one mesh for each limb. It also puts a
 * CreatureMotion on the mesh object, which from then on reads the clip being played and the lean
 * of the figure each frame and sets the rotation of all limbs. The tables give places in the whole
 * body, and BuildCreature converts them to places relative to the joints.
 */
#include "battle/placeholders/creatures.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <span>
#include <vector>

#include "battle/placeholders/clips.hpp"
#include "engine/clip_player.hpp"
#include "engine/clock.hpp"
#include "engine/render.hpp"

namespace BattlePlaceholders {
namespace {
// These are indices into the palette, so their order must be that of the list PaletteOf returns.
// The enum is unscoped to let a tone serve as an index without a cast, and ToneCount, being last,
// gives the size of the array.
enum Tone { Body, Dark, Light, Glow, Bone, Ink, ToneCount };

// How a limb moves. Those of a pair take turns, and the hind legs with the fore legs.
enum class Motion { Still, Step, StepBack, Arm, Wing, Tail, Head };
// A point around which one limb turns. Its position in the joint list is the number that pieces
// refer to, so inserting a joint in the middle shifts the pieces of each creature that uses the
// list.
struct Joint {
  Motion motion;
  // In the whole body, for the right limb. The left one of a pair gets x negated. Joints without a
  // partner have x = 0, and the mirroring of their pieces relies on that.
  Vec3 at;
  // When set, BuildCreature makes two limbs out of this joint, with sides 1 and -1.
  bool isPair = false;
};
// Places are those in the whole body. What is on both sides stands here for the right one. Paired limbs are alike, but
// for what is only in one hand.
enum class Side { Own, Both, Right, Left };
// One solid that moves with a limb. Own puts it once on each limb of its joint; Right and Left
// restrict it to one limb of a pair.
struct Piece {
  // Index into the joints of the same creature. It must be smaller than their number, since
  // nothing checks it.
  std::size_t joint;
  Solid solid;
  // Both is meant for joints without a partner, such as the head: the piece is added a second
  // time, mirrored about the joint. On a pair each limb would get it twice.
  Side side = Side::Own;
};
// A body plan. The spans don't own anything; they point to the constexpr tables in this namespace,
// which last as long as the program. Several creatures may share a joint list and differ only in
// their pieces.
struct Creature {
  std::span<const Joint> joints;
  std::span<const Piece> pieces;
  // Both are places in the whole body, like those of the pieces, and are used only for bosses. The
  // crown is that of the right horn; the left one is mirrored from it.
  Vec3 crown, back;  // where the horns of a boss grow, and the spikes
  // Makes the body hover and the wings beat all the time. A creature can have wings without it, as
  // the dragon does.
  bool isFlying = false;
};
// Lets a joint row say Pair where a bare true would tell nothing.
constexpr bool Pair = true;
constexpr Side Both = Side::Both;

// Numbers for the pieces below: 0 torso, 1 fore legs, 2 hind legs, 3 tail, 4 head. Since the hind
// legs use StepBack, the legs that swing together are those across from each other.
constexpr Joint FourLegs[]{{Motion::Still, {0, 1, 0}},
                           {Motion::Step, {0.3f, 0.95f, 0.42f}, Pair},
                           {Motion::StepBack, {0.27f, 0.95f, -0.5f}, Pair},
                           {Motion::Tail, {0, 1.12f, -0.8f}},
                           {Motion::Head, {0, 1.2f, 0.5f}}};
// The upper part of the fore leg is at {0.31, 0.7, 0.42} and its joint at {0.3, 0.95, 0.42}, so
// within the limb it hangs at {0.01, -0.25, 0}. A piece below its joint swings like a pendulum
// when the joint turns.
constexpr Piece HoundPieces[]{{0, {Body, {0, 1.02f, 0.25f}, {0.78f, 0.76f, 0.85f}}},
                              {0, {Body, {0, 1, -0.4f}, {0.58f, 0.56f, 0.85f}}},
                              {0, {Dark, {0, 1.3f, 0.12f}, {0.5f, 0.34f, 1}}},
                              {0, {Light, {0, 0.86f, 0.42f}, {0.46f, 0.5f, 0.5f}}},
                              {1, {Body, {0.31f, 0.7f, 0.42f}, {0.28f, 0.62f, 0.34f}, {}, 1.4f}},
                              {1, {Dark, {0.31f, 0.26f, 0.45f}, {0.19f, 0.5f, 0.2f}}},
                              {1, {Dark, {0.31f, 0.07f, 0.53f}, {0.25f, 0.15f, 0.34f}}},
                              {2, {Body, {0.28f, 0.74f, -0.48f}, {0.3f, 0.64f, 0.42f}, {12, 0, 0}, 1.5f}},
                              {2, {Dark, {0.28f, 0.3f, -0.6f}, {0.18f, 0.52f, 0.2f}, {-12, 0, 0}}},
                              {2, {Dark, {0.28f, 0.07f, -0.48f}, {0.23f, 0.14f, 0.32f}}},
                              {3, {Dark, {0, 1.3f, -1.1f}, {0.24f, 0.85f, 0.24f}, {-58, 0, 0}, 0.3f, -0.15f}},
                              {4, {Body, {0, 1.3f, 0.62f}, {0.5f, 0.56f, 0.6f}}},
                              {4, {Body, {0, 1.5f, 0.85f}, {0.58f, 0.5f, 0.52f}}},
                              {4, {Dark, {0, 1.68f, 0.72f}, {0.4f, 0.22f, 0.5f}}},
                              {4, {Light, {0, 1.42f, 1.15f}, {0.32f, 0.26f, 0.42f}}},
                              {4, {Ink, {0, 1.49f, 1.34f}, {0.14f, 0.1f, 0.1f}}},
                              {4, {Dark, {0, 1.26f, 1.08f}, {0.26f, 0.12f, 0.4f}, {8, 0, 0}}},
                              {4, {Bone, {0.1f, 1.28f, 1.27f}, {0.06f, 0.16f, 0.06f}, {}, 5}, Both},
                              {4, {Glow, {0.17f, 1.57f, 1.06f}, {0.15f, 0.08f, 0.08f}, {0, 25, 20}}, Both},
                              {4, {Dark, {0.24f, 1.85f, 0.72f}, {0.2f, 0.46f, 0.12f}, {-12, 0, -22}, 0.2f}, Both}};

// The same joints as the hound's. The two pieces of the head at z 0.62 and 0.5 are larger than the
// face at 0.88 and stand behind it, so that they show as a ring around it. They belong to joint 4
// and so turn with the face.
constexpr Piece CatPieces[]{{0, {Body, {0, 1.05f, 0.3f}, {0.76f, 0.7f, 0.8f}}},
                            {0, {Body, {0, 1, -0.4f}, {0.62f, 0.6f, 0.9f}}},
                            {0, {Dark, {0, 1.28f, 0}, {0.3f, 0.24f, 1.3f}}},
                            {1, {Body, {0.32f, 0.68f, 0.42f}, {0.3f, 0.7f, 0.34f}, {}, 1.3f}},
                            {1, {Body, {0.32f, 0.28f, 0.44f}, {0.24f, 0.5f, 0.24f}}},
                            {1, {Dark, {0.32f, 0.09f, 0.55f}, {0.34f, 0.2f, 0.4f}}},
                            {1, {Bone, {0.32f, 0.07f, 0.78f}, {0.22f, 0.06f, 0.16f}}},
                            {2, {Body, {0.29f, 0.7f, -0.5f}, {0.34f, 0.7f, 0.46f}, {10, 0, 0}, 1.4f}},
                            {2, {Dark, {0.29f, 0.2f, -0.52f}, {0.23f, 0.42f, 0.3f}}},
                            {3, {Body, {0, 1.25f, -1.2f}, {0.17f, 1.1f, 0.17f}, {-50, 0, 0}, 0.6f, -0.3f}},
                            {4, {Light, {0, 1.45f, 0.62f}, {1.0f, 0.95f, 0.42f}}},
                            {4, {Dark, {0, 1.45f, 0.5f}, {1.16f, 1.1f, 0.36f}}},
                            {4, {Body, {0, 1.5f, 0.88f}, {0.56f, 0.54f, 0.5f}}},
                            {4, {Light, {0, 1.38f, 1.1f}, {0.36f, 0.26f, 0.3f}}},
                            {4, {Ink, {0, 1.47f, 1.24f}, {0.14f, 0.09f, 0.08f}}},
                            {4, {Bone, {0.1f, 1.22f, 1.18f}, {0.07f, 0.24f, 0.07f}, {}, 6}, Both},
                            {4, {Glow, {0.16f, 1.57f, 1.1f}, {0.14f, 0.08f, 0.07f}, {0, 25, 18}}, Both},
                            {4, {Body, {0.25f, 1.8f, 0.8f}, {0.18f, 0.24f, 0.1f}, {0, 0, -25}, 0.5f}, Both}};

// What hangs down in front, at z 1.14, is a piece of the head and has no joint of its own, so it
// only sways as the head does. The same holds for the Bone pieces and the flat ones at the sides,
// which are listed once and mirrored by Both.
constexpr Piece MammothPieces[]{
    {0, {Body, {0, 1.25f, 0}, {1.15f, 1.15f, 1.6f}}},
    {0, {Dark, {0, 1.0f, -0.05f}, {1.2f, 0.8f, 1.5f}, {}, 1, 0, 0.6f}},
    {1, {Dark, {0.36f, 0.4f, 0.42f}, {0.38f, 0.85f, 0.4f}, {}, 1, 0, 0.6f}},
    {1, {Bone, {0.36f, 0.06f, 0.58f}, {0.3f, 0.12f, 0.14f}}},
    {2, {Dark, {0.34f, 0.4f, -0.5f}, {0.38f, 0.85f, 0.4f}, {}, 1, 0, 0.6f}},
    {3, {Dark, {0, 1.1f, -0.95f}, {0.1f, 0.6f, 0.1f}, {20, 0, 0}}},
    {4, {Body, {0, 1.6f, 0.8f}, {0.78f, 0.8f, 0.66f}}},
    {4, {Dark, {0, 1.95f, 0.72f}, {0.5f, 0.3f, 0.5f}}},
    {4, {Body, {0, 1.1f, 1.14f}, {0.26f, 1.1f, 0.28f}, {-8, 0, 0}, 1.8f}},
    {4, {Bone, {0.3f, 1.15f, 1.2f}, {0.13f, 0.9f, 0.13f}, {115, 0, -12}, 0.25f, -0.45f}, Both},
    {4, {Glow, {0.24f, 1.68f, 1.1f}, {0.12f, 0.09f, 0.08f}}, Both},
    {4, {Body, {0.52f, 1.6f, 0.66f}, {0.45f, 0.6f, 0.12f}, {0, 25, -10}}, Both}};

// Numbers for the pieces: 0 torso, 1 legs, 2 arms, 3 tail, 4 head. Creatures that don't need a
// joint have no pieces for it; its limb is still made, with an empty mesh.
constexpr Joint TwoLegs[]{{Motion::Still, {0, 1, 0}},
                          {Motion::Step, {0.24f, 0.75f, 0}, Pair},
                          {Motion::Arm, {0.55f, 1.42f, 0.05f}, Pair},
                          {Motion::Tail, {0, 0.9f, -0.3f}},
                          {Motion::Head, {0, 1.55f, 0.15f}}};
// There is nothing on joint 3, so this one has no tail. The forearms and fists hang on the same
// joint as the upper arms: an arm swings as one stiff whole, without an elbow.
constexpr Piece BrutePieces[]{{0, {Body, {0, 1.12f, 0}, {1.02f, 1, 0.72f}, {8, 0, 0}, 1.4f}},
                              {0, {Light, {0, 1.05f, 0.2f}, {0.62f, 0.72f, 0.42f}, {}, 1.2f}},
                              {0, {Dark, {0, 1.5f, -0.12f}, {1.08f, 0.5f, 0.62f}}},
                              {1, {Body, {0.27f, 0.45f, 0}, {0.38f, 0.74f, 0.4f}, {}, 1.2f}},
                              {1, {Dark, {0.29f, 0.09f, 0.1f}, {0.38f, 0.2f, 0.52f}}},
                              {2, {Body, {0.66f, 1.18f, 0.05f}, {0.36f, 0.74f, 0.38f}, {0, 0, 10}, 1.2f}},
                              {2, {Body, {0.74f, 0.72f, 0.14f}, {0.4f, 0.62f, 0.42f}, {-12, 0, 0}, 0.8f}},
                              {2, {Dark, {0.74f, 0.38f, 0.22f}, {0.42f, 0.36f, 0.42f}}},
                              {2, {Bone, {0.74f, 0.3f, 0.42f}, {0.3f, 0.08f, 0.12f}}},
                              {4, {Body, {0, 1.74f, 0.38f}, {0.52f, 0.5f, 0.46f}}},
                              {4, {Dark, {0, 1.87f, 0.5f}, {0.5f, 0.13f, 0.26f}}},
                              {4, {Light, {0, 1.6f, 0.52f}, {0.42f, 0.26f, 0.3f}}},
                              {4, {Ink, {0, 1.6f, 0.66f}, {0.26f, 0.05f, 0.05f}}},
                              {4, {Bone, {0.13f, 1.65f, 0.66f}, {0.07f, 0.2f, 0.07f}, {}, 0.2f}, Both},
                              {4, {Glow, {0.13f, 1.78f, 0.6f}, {0.12f, 0.09f, 0.06f}, {0, 15, 15}}, Both}};

// The hands differ. The Bone and Dark pieces marked Right go only to the right arm, the Light and
// Glow ones marked Left only to the left. Those of the left hand are written at x 0.62 all the
// same, because places are always given for the right side and mirrored later.
constexpr Piece KnightPieces[]{
    {0, {Body, {0, 1.22f, 0}, {0.78f, 0.72f, 0.5f}, {}, 1.4f, 0, 0.6f}},
    {0, {Light, {0, 1.3f, 0.17f}, {0.4f, 0.42f, 0.24f}, {}, 1.3f, 0, 0.5f}},
    {0, {Glow, {0, 1.32f, 0.3f}, {0.12f, 0.14f, 0.05f}}},
    {0, {Dark, {0, 0.85f, 0}, {0.56f, 0.36f, 0.42f}, {}, 0.7f, 0, 0.5f}},
    {0, {Dark, {0, 0.95f, -0.3f}, {0.9f, 1.2f, 0.1f}, {8, 0, 0}, 0.7f}},
    {1, {Dark, {0.2f, 0.52f, 0}, {0.26f, 0.55f, 0.28f}, {}, 1.2f}},
    {1, {Body, {0.21f, 0.24f, 0.02f}, {0.3f, 0.48f, 0.34f}, {}, 1.2f, 0, 0.5f}},
    {1, {Dark, {0.21f, 0.06f, 0.1f}, {0.26f, 0.13f, 0.42f}}},
    {2, {Light, {0.55f, 1.48f, 0}, {0.44f, 0.32f, 0.46f}, {0, 0, -14}}},
    {2, {Dark, {0.6f, 1.12f, 0.05f}, {0.2f, 0.55f, 0.22f}}},
    {2, {Body, {0.6f, 0.84f, 0.14f}, {0.27f, 0.4f, 0.28f}, {-20, 0, 0}, 1, 0, 0.5f}},
    {2, {Bone, {0.6f, 1.1f, 0.85f}, {0.2f, 1.4f, 0.07f}, {58, 0, 0}, 0.5f, 0, 0.5f}, Side::Right},
    {2, {Dark, {0.6f, 0.8f, 0.32f}, {0.38f, 0.1f, 0.12f}}, Side::Right},
    {2, {Light, {0.62f, 1, 0.36f}, {0.62f, 0.95f, 0.12f}, {0, 15, 0}, 1.3f, 0, 0.6f}, Side::Left},
    {2, {Glow, {0.62f, 1.04f, 0.43f}, {0.2f, 0.32f, 0.06f}, {0, 15, 0}}, Side::Left},
    {4, {Body, {0, 1.75f, 0.05f}, {0.4f, 0.46f, 0.42f}, {}, 0.9f, 0, 0.6f}},
    {4, {Ink, {0, 1.74f, 0.22f}, {0.3f, 0.12f, 0.12f}}},
    {4, {Glow, {0.08f, 1.75f, 0.275f}, {0.1f, 0.045f, 0.04f}, {0, 0, 12}}, Both},
    {4, {Bone, {0.25f, 1.95f, 0}, {0.11f, 0.42f, 0.11f}, {0, 0, -35}, 0.15f, 0.1f}, Both}};

// The Glow piece on the chest has x = 0 and is listed without Both: mirrored, it would lie a
// second time in the same place. The eyes at x 0.09 need Both to become two.
constexpr Piece GolemPieces[]{{0, {Body, {0, 1.2f, 0}, {1.1f, 0.85f, 0.75f}, {}, 1.25f, 0, 0.32f}},
                              {0, {Glow, {0, 1.2f, 0.38f}, {0.3f, 0.3f, 0.1f}, {0, 0, 45}, 1, 0, 0.3f}},
                              {0, {Dark, {0, 0.75f, 0}, {0.62f, 0.3f, 0.55f}, {}, 1, 0, 0.3f}},
                              {1, {Body, {0.28f, 0.32f, 0}, {0.42f, 0.62f, 0.46f}, {}, 0.8f, 0, 0.32f}},
                              {1, {Dark, {0.29f, 0.08f, 0.05f}, {0.48f, 0.18f, 0.6f}, {}, 1, 0, 0.3f}},
                              {2, {Light, {0.74f, 1.45f, 0}, {0.5f, 0.5f, 0.56f}, {0, 0, 10}, 1, 0, 0.32f}},
                              {2, {Dark, {0.78f, 1.05f, 0.05f}, {0.28f, 0.5f, 0.3f}, {}, 1, 0, 0.4f}},
                              {2, {Body, {0.8f, 0.62f, 0.12f}, {0.5f, 0.64f, 0.5f}, {}, 0.75f, 0, 0.3f}},
                              {4, {Light, {0, 1.78f, 0.2f}, {0.46f, 0.36f, 0.42f}, {}, 1, 0, 0.32f}},
                              {4, {Dark, {0, 1.79f, 0.36f}, {0.36f, 0.12f, 0.14f}, {}, 1, 0, 0.3f}},
                              {4, {Glow, {0.09f, 1.79f, 0.43f}, {0.09f, 0.07f, 0.04f}, {}, 1, 0, 0.4f}, Both}};

// The thin piece at x 0.2 and the Glow one on top of it are deliberately not mirrored: Own on a
// joint without a partner leaves them on the right side only. The legs bend by 28 degrees one way
// and back again, but turn as a whole around the hip.
constexpr Piece WalkerPieces[]{{0, {Body, {0, 1.35f, 0}, {0.85f, 0.62f, 0.8f}, {}, 0.85f, 0, 0.4f}},
                               {0, {Light, {0, 1.5f, -0.05f}, {0.6f, 0.45f, 0.55f}, {}, 0.7f, 0, 0.45f}},
                               {0, {Dark, {0, 1.0f, 0}, {0.36f, 0.3f, 0.36f}, {}, 1, 0, 0.5f}},
                               {0, {Dark, {0.2f, 1.9f, -0.25f}, {0.04f, 0.6f, 0.04f}}},
                               {0, {Glow, {0.2f, 2.2f, -0.25f}, {0.09f, 0.09f, 0.09f}}},
                               {1, {Light, {0.36f, 0.95f, 0.02f}, {0.28f, 0.34f, 0.34f}, {}, 1, 0, 0.5f}},
                               {1, {Body, {0.38f, 0.68f, -0.14f}, {0.2f, 0.6f, 0.24f}, {28, 0, 0}, 1, 0, 0.45f}},
                               {1, {Dark, {0.38f, 0.28f, -0.1f}, {0.16f, 0.58f, 0.18f}, {-28, 0, 0}, 1.3f, 0, 0.5f}},
                               {1, {Body, {0.38f, 0.06f, 0.1f}, {0.32f, 0.13f, 0.6f}, {}, 1, 0, 0.4f}},
                               {2, {Light, {0.58f, 1.4f, 0.05f}, {0.26f, 0.36f, 0.4f}, {}, 1, 0, 0.4f}},
                               {2, {Dark, {0.62f, 1.25f, 0.4f}, {0.2f, 0.72f, 0.2f}, {90, 0, 0}, 0.9f, 0, 0.4f}},
                               {2, {Glow, {0.62f, 1.25f, 0.78f}, {0.12f, 0.12f, 0.05f}}},
                               {4, {Dark, {0, 1.38f, 0.42f}, {0.46f, 0.4f, 0.2f}, {}, 1, 0, 0.6f}},
                               {4, {Glow, {0, 1.38f, 0.52f}, {0.26f, 0.26f, 0.1f}, {}, 1, 0, 1}},
                               {4, {Light, {0, 1.43f, 0.57f}, {0.08f, 0.08f, 0.04f}, {}, 1, 0, 1}}};

// Numbers for the pieces: 0 torso, 1 front legs, 2 rear legs, 3 arms, 4 head. There is no tail
// here, so 3 means something else than in the lists above, and pieces can't be copied between them
// unchanged.
constexpr Joint Insect[]{{Motion::Still, {0, 0.8f, 0}},
                         {Motion::Step, {0.25f, 0.75f, 0.25f}, Pair},
                         {Motion::StepBack, {0.25f, 0.75f, -0.3f}, Pair},
                         {Motion::Arm, {0.3f, 1.25f, 0.3f}, Pair},
                         {Motion::Head, {0, 1.4f, 0.3f}}};
// Each leg has two pieces, one going outward from the joint at x 0.25 and one standing at x 0.84.
// The long Bone pieces belong to the arm joint, and thus swing out when the figure leans back
// before a blow.
constexpr Piece MantisPieces[]{{0, {Body, {0, 1.1f, 0.15f}, {0.5f, 0.9f, 0.5f}, {20, 0, 0}, 1.2f}},
                               {0, {Dark, {0, 0.85f, -0.62f}, {0.62f, 1.15f, 0.56f}, {-72, 0, 0}, 0.5f}},
                               {0, {Glow, {0, 1.05f, 0.36f}, {0.16f, 0.4f, 0.1f}, {15, 0, 0}}},
                               {1, {Dark, {0.55f, 0.78f, 0.35f}, {0.13f, 0.75f, 0.13f}, {0, -25, -115}}},
                               {1, {Body, {0.84f, 0.45f, 0.45f}, {0.13f, 0.98f, 0.13f}, {0, 0, 8}, 3}},
                               {2, {Dark, {0.55f, 0.78f, -0.45f}, {0.13f, 0.75f, 0.13f}, {0, 25, -115}}},
                               {2, {Body, {0.84f, 0.45f, -0.62f}, {0.13f, 0.98f, 0.13f}, {0, 0, 8}, 3}},
                               {3, {Dark, {0.48f, 1.35f, 0.45f}, {0.16f, 0.6f, 0.16f}, {30, 0, -40}}},
                               {3, {Bone, {0.66f, 1.3f, 0.85f}, {0.1f, 1.15f, 0.26f}, {150, 0, 0}, 0.12f, 0.4f}},
                               {4, {Body, {0, 1.66f, 0.45f}, {0.5f, 0.36f, 0.4f}, {}, 1.6f}},
                               {4, {Glow, {0.2f, 1.72f, 0.56f}, {0.2f, 0.2f, 0.2f}, {0, 0, -25}, 1, 0, 1}, Both},
                               {4, {Bone, {0.08f, 1.46f, 0.62f}, {0.07f, 0.2f, 0.07f}, {0, 0, -20}, 4}, Both},
                               {4, {Dark, {0.15f, 2, 0.5f}, {0.04f, 0.6f, 0.04f}, {20, 0, -25}, 0.4f, 0.2f}, Both}};

// Both tips of a claw, at x 0.58 and 0.88, are written out. Both could not do this, as it mirrors
// about the joint at x 0.3 and not about the middle of the claw at 0.72.
constexpr Piece CrabPieces[]{{0, {Body, {0, 0.85f, -0.05f}, {1.5f, 0.85f, 1.3f}, {}, 0.7f}},
                             {0, {Dark, {0, 0.6f, 0.05f}, {1.35f, 0.4f, 1.25f}}},
                             {0, {Light, {0, 1.22f, -0.1f}, {0.55f, 0.36f, 0.55f}, {}, 0.4f}},
                             {0, {Light, {0.42f, 1.05f, -0.2f}, {0.36f, 0.42f, 0.4f}, {0, 0, -35}, 0.3f}, Both},
                             {0, {Light, {0, 1, -0.55f}, {0.4f, 0.5f, 0.4f}, {-45, 0, 0}, 0.3f}},
                             {1, {Dark, {0.8f, 0.5f, 0.25f}, {0.18f, 0.6f, 0.2f}, {0, -20, 65}}},
                             {1, {Body, {1.02f, 0.28f, 0.35f}, {0.17f, 0.62f, 0.18f}, {0, 0, 8}, 3}},
                             {2, {Dark, {0.8f, 0.5f, -0.4f}, {0.18f, 0.6f, 0.2f}, {0, 20, 65}}},
                             {2, {Body, {1.02f, 0.28f, -0.5f}, {0.17f, 0.62f, 0.18f}, {0, 0, 8}, 3}},
                             {3, {Dark, {0.7f, 0.8f, 0.65f}, {0.22f, 0.6f, 0.24f}, {60, 0, -20}}},
                             {3, {Light, {0.72f, 1.05f, 1.02f}, {0.5f, 0.7f, 0.32f}, {25, 0, 0}, 1.3f}},
                             {3, {Bone, {0.58f, 1.45f, 1.15f}, {0.15f, 0.42f, 0.17f}, {25, 0, -15}, 0.2f}},
                             {3, {Bone, {0.88f, 1.42f, 1.15f}, {0.2f, 0.48f, 0.19f}, {25, 0, 15}, 0.2f}},
                             {4, {Body, {0.2f, 1.2f, 0.6f}, {0.09f, 0.5f, 0.09f}, {15, 0, -10}}, Both},
                             {4, {Glow, {0.24f, 1.48f, 0.68f}, {0.2f, 0.2f, 0.2f}, {}, 1, 0, 1}, Both},
                             {4, {Ink, {0.24f, 1.48f, 0.77f}, {0.08f, 0.12f, 0.06f}, {}, 1, 0, 1}, Both},
                             {4, {Ink, {0, 0.72f, 0.66f}, {0.42f, 0.1f, 0.1f}}}};

// Numbers for the pieces: 0 torso, 1 wings, 2 legs, 3 tail, 4 head. Wings take the place that legs
// have in the other lists.
constexpr Joint Winged[]{{Motion::Still, {0, 1.2f, 0}},
                         {Motion::Wing, {0.2f, 1.45f, 0}, Pair},
                         {Motion::Step, {0.14f, 0.9f, -0.05f}, Pair},
                         {Motion::Tail, {0, 1.15f, -0.4f}},
                         {Motion::Head, {0, 1.45f, 0.3f}}};
// The wing pieces reach from x 0.62 to 1.25 while the joint is at 0.2, so the tips travel furthest
// when it beats. At 26 degrees a place one unit away from the joint rises and falls by about 0.44.
constexpr Piece BirdPieces[]{{0, {Body, {0, 1.22f, 0}, {0.62f, 0.7f, 0.95f}, {-20, 0, 0}}},
                             {0, {Light, {0, 1.14f, 0.2f}, {0.44f, 0.54f, 0.6f}, {-20, 0, 0}}},
                             {1, {Body, {0.62f, 1.5f, 0}, {0.26f, 0.95f, 0.5f}, {0, 0, -82}, 0.9f, 0, 0.7f}},
                             {1, {Dark, {1.25f, 1.52f, -0.12f}, {0.12f, 1.1f, 0.62f}, {-8, 0, -95}, 0.35f}},
                             {1, {Light, {0.75f, 1.45f, -0.35f}, {0.08f, 1.0f, 0.55f}, {0, 0, -88}, 0.5f}},
                             {2, {Dark, {0.15f, 0.76f, 0}, {0.12f, 0.42f, 0.14f}}},
                             {2, {Bone, {0.15f, 0.52f, 0.1f}, {0.2f, 0.12f, 0.32f}, {20, 0, 0}}},
                             {3, {Dark, {0, 1.05f, -0.85f}, {0.6f, 0.85f, 0.1f}, {-78, 0, 0}, 1.8f}},
                             {4, {Body, {0, 1.62f, 0.4f}, {0.44f, 0.46f, 0.46f}}},
                             {4, {Dark, {0, 1.92f, 0.22f}, {0.12f, 0.5f, 0.2f}, {-45, 0, 0}, 0.2f}},
                             {4, {Bone, {0, 1.56f, 0.78f}, {0.2f, 0.5f, 0.2f}, {100, 0, 0}, 0.1f, 0.08f}},
                             {4, {Glow, {0.16f, 1.7f, 0.56f}, {0.11f, 0.11f, 0.08f}, {0, 35, 0}}, Both}};

// A long body in coils, with fins.
constexpr Piece SerpentPieces[]{{0, {Body, {0, 1.48f, 0.2f}, {0.48f, 0.72f, 0.48f}, {35, 0, 0}}},
                                {0, {Body, {0, 1.12f, 0.08f}, {0.54f, 0.66f, 0.54f}, {-10, 0, 0}}},
                                {0, {Light, {0, 1.22f, 0.14f}, {0.58f, 0.17f, 0.58f}, {5, 0, 0}, 1, 0, 0.5f}},
                                {0, {Light, {0, 0.96f, 0.08f}, {0.56f, 0.15f, 0.56f}, {-15, 0, 0}, 1, 0, 0.5f}},
                                {0, {Glow, {0, 1.38f, 0.42f}, {0.2f, 0.2f, 0.12f}, {}, 1, 0, 1}},
                                {1, {Dark, {0.62f, 1.6f, -0.05f}, {0.1f, 1.0f, 0.46f}, {0, 0, -62}, 0.2f}},
                                {1, {Light, {0.55f, 1.38f, -0.12f}, {0.08f, 0.85f, 0.36f}, {0, 0, -92}, 0.2f}},
                                {3, {Body, {0, 0.78f, -0.14f}, {0.48f, 0.66f, 0.48f}, {35, 0, 0}}},
                                {3, {Light, {0, 0.72f, -0.2f}, {0.5f, 0.14f, 0.5f}, {40, 0, 0}, 1, 0, 0.5f}},
                                {3, {Body, {0, 0.58f, -0.55f}, {0.4f, 0.72f, 0.4f}, {-95, 0, 0}, 0.8f}},
                                {3, {Dark, {0, 0.68f, -1}, {0.3f, 0.66f, 0.3f}, {-65, 0, 0}, 0.5f}},
                                {3, {Glow, {0, 0.98f, -1.32f}, {0.5f, 0.6f, 0.1f}, {-40, 0, 0}, 0.2f}},
                                {4, {Body, {0, 1.72f, 0.5f}, {0.5f, 0.42f, 0.6f}, {}, 1, 0, 0.6f}},
                                {4, {Dark, {0, 1.66f, 0.86f}, {0.34f, 0.26f, 0.46f}, {}, 1, 0, 0.55f}},
                                {4, {Bone, {0.1f, 1.5f, 0.98f}, {0.05f, 0.15f, 0.05f}, {}, 5}, Both},
                                {4, {Glow, {0.19f, 1.78f, 0.74f}, {0.08f, 0.1f, 0.18f}, {0, 0, 0}}, Both},
                                {4, {Bone, {0.2f, 2, 0.3f}, {0.12f, 0.62f, 0.12f}, {-55, 0, -18}, 0.15f, 0.15f}, Both}};

// The only list with six joints: 0 torso, 1 fore legs, 2 hind legs, 3 wings, 4 tail, 5 head. Note
// that the head is 5 here and 4 elsewhere. Horns are not affected, since they look for the motion
// Head and not for a number.
constexpr Joint Dragonlike[]{{Motion::Still, {0, 1, 0}},
                             {Motion::Step, {0.36f, 0.85f, 0.35f}, Pair},
                             {Motion::StepBack, {0.36f, 0.85f, -0.5f}, Pair},
                             {Motion::Wing, {0.3f, 1.5f, -0.1f}, Pair},
                             {Motion::Tail, {0, 1, -0.7f}},
                             {Motion::Head, {0, 1.45f, 0.45f}}};
// Three thin Light pieces at x 0.72, 1.2 and 1.68 form the skin of the wing. They overlap, and
// each lies 0.02 further back than the one before, which keeps their surfaces from coinciding. All
// three turn with joint 3 as one stiff sheet.
constexpr Piece DragonPieces[]{
    {0, {Body, {0, 1.02f, -0.05f}, {0.95f, 0.92f, 1.5f}, {}, 1, 0, 0.9f}},
    {0, {Light, {0, 0.93f, 0.17f}, {0.64f, 0.86f, 1.22f}, {-8, 0, 0}, 1, 0, 0.95f}},
    {0, {Dark, {0, 1.5f, 0.1f}, {0.12f, 0.4f, 0.3f}, {-25, 0, 0}, 0.15f}},
    {0, {Dark, {0, 1.48f, -0.3f}, {0.12f, 0.4f, 0.3f}, {-25, 0, 0}, 0.15f}},
    {1, {Body, {0.45f, 0.52f, 0.38f}, {0.36f, 0.86f, 0.42f}, {}, 1.5f}},
    {1, {Dark, {0.46f, 0.12f, 0.48f}, {0.34f, 0.24f, 0.46f}}},
    {1, {Bone, {0.46f, 0.06f, 0.74f}, {0.28f, 0.08f, 0.16f}}},
    {2, {Body, {0.42f, 0.54f, -0.5f}, {0.42f, 0.9f, 0.58f}, {}, 1.6f}},
    {2, {Dark, {0.44f, 0.12f, -0.42f}, {0.34f, 0.24f, 0.5f}}},
    {3, {Dark, {0.62f, 1.88f, -0.1f}, {0.17f, 1.05f, 0.17f}, {0, 0, -40}, 0.7f}},
    {3, {Dark, {1.5f, 2.12f, -0.1f}, {0.12f, 1.5f, 0.12f}, {0, 0, -102}, 0.4f}},
    {3, {Bone, {0.95f, 2.36f, -0.08f}, {0.09f, 0.3f, 0.09f}, {0, 0, -15}, 0.1f}},
    {3, {Light, {0.72f, 1.62f, -0.12f}, {0.95f, 1.2f, 0.05f}, {0, 0, -12}, 2.2f}},
    {3, {Light, {1.2f, 1.66f, -0.14f}, {0.9f, 1.25f, 0.05f}, {0, 0, 4}, 2.2f}},
    {3, {Light, {1.68f, 1.68f, -0.16f}, {0.8f, 1.05f, 0.05f}, {0, 0, 18}, 2.2f}},
    {4, {Body, {0, 0.92f, -1.05f}, {0.5f, 0.95f, 0.5f}, {-95, 0, 0}, 0.6f}},
    {4, {Body, {0, 0.95f, -1.7f}, {0.3f, 0.95f, 0.3f}, {-80, 0, 0}, 0.3f}},
    {4, {Bone, {0, 1.1f, -2.1f}, {0.36f, 0.42f, 0.1f}, {-70, 0, 0}, 0.2f}},
    {5, {Body, {0, 1.5f, 0.62f}, {0.48f, 0.98f, 0.52f}, {28, 0, 0}, 0.8f}},
    {5, {Light, {0, 1.42f, 0.78f}, {0.28f, 0.7f, 0.3f}, {28, 0, 0}, 0.8f}},
    {5, {Body, {0, 1.92f, 0.92f}, {0.5f, 0.42f, 0.56f}}},
    {5, {Body, {0, 1.86f, 1.26f}, {0.36f, 0.26f, 0.5f}, {}, 1, 0, 0.65f}},
    {5, {Dark, {0, 1.72f, 1.16f}, {0.36f, 0.16f, 0.56f}, {8, 0, 0}, 1, 0, 0.65f}},
    {5, {Bone, {0.12f, 1.72f, 1.4f}, {0.06f, 0.17f, 0.06f}, {}, 5}, Both},
    {5, {Glow, {0.2f, 2, 1.1f}, {0.1f, 0.1f, 0.17f}, {0, -15, 0}}, Both},
    {5, {Bone, {0.2f, 2.22f, 0.68f}, {0.13f, 0.66f, 0.13f}, {-48, 0, -18}, 0.15f, 0.2f}, Both}};

// It stands on two legs with the body held level, so it shares the joints of the upright figures:
// the small fore limbs are arms on joint 2, and the long piece at the back is the tail on joint 3.
constexpr Piece RaptorPieces[]{{0, {Body, {0, 1.12f, -0.1f}, {0.76f, 0.72f, 1.1f}, {-15, 0, 0}}},
                               {0, {Light, {0, 1.05f, 0.12f}, {0.54f, 0.6f, 0.85f}, {-15, 0, 0}}},
                               {1, {Body, {0.34f, 0.78f, -0.08f}, {0.38f, 0.68f, 0.5f}, {-15, 0, 0}, 1.5f}},
                               {1, {Dark, {0.36f, 0.32f, -0.12f}, {0.2f, 0.56f, 0.2f}, {20, 0, 0}}},
                               {1, {Bone, {0.36f, 0.07f, 0.1f}, {0.34f, 0.14f, 0.48f}}},
                               {2, {Dark, {0.46f, 1.25f, 0.4f}, {0.17f, 0.55f, 0.17f}, {50, 0, -15}, 1.4f}},
                               {2, {Bone, {0.5f, 1.12f, 0.66f}, {0.26f, 0.2f, 0.2f}, {50, 0, 0}, 3}},
                               {3, {Body, {0, 1.15f, -0.95f}, {0.42f, 1.3f, 0.42f}, {-82, 0, 0}, 0.2f, 0.15f}},
                               {4, {Body, {0, 1.48f, 0.48f}, {0.44f, 0.75f, 0.46f}, {30, 0, 0}}},
                               {4, {Body, {0, 1.8f, 0.78f}, {0.6f, 0.46f, 0.58f}}},
                               {4, {Light, {0, 1.7f, 1.05f}, {0.42f, 0.26f, 0.44f}, {}, 1, 0, 0.65f}},
                               {4, {Ink, {0, 1.66f, 1.24f}, {0.3f, 0.05f, 0.08f}}},
                               {4, {Bone, {0.13f, 1.58f, 1.16f}, {0.07f, 0.17f, 0.06f}, {}, 5}, Both},
                               {4, {Glow, {0.22f, 1.89f, 0.98f}, {0.15f, 0.13f, 0.1f}, {0, 25, 15}}, Both},
                               {4, {Dark, {0.2f, 2.08f, 0.6f}, {0.14f, 0.6f, 0.3f}, {-50, 0, -20}, 0.2f}, Both},
                               {4, {Dark, {0, 2.12f, 0.6f}, {0.12f, 0.6f, 0.34f}, {-50, 0, 0}, 0.2f}}};

// Nobody sees what is below their robes.
constexpr Piece WraithPieces[]{{0, {Body, {0, 0.85f, 0}, {0.95f, 1.35f, 0.8f}, {}, 0.5f, 0, 0.7f}},
                               {0, {Dark, {0, 1.4f, -0.02f}, {0.84f, 0.5f, 0.55f}}},
                               {0, {Dark, {0.2f, 0.26f, -0.08f}, {0.3f, 0.5f, 0.3f}, {}, 4}, Both},
                               {0, {Glow, {0, 1.22f, 0.3f}, {0.13f, 0.2f, 0.08f}, {0, 0, 0}, 1, 0, 1}},
                               {2, {Body, {0.56f, 1.2f, 0.15f}, {0.34f, 0.75f, 0.36f}, {-25, 0, 22}, 0.5f}},
                               {2, {Bone, {0.68f, 0.86f, 0.3f}, {0.15f, 0.22f, 0.15f}}},
                               {2, {Ink, {0.7f, 1.15f, 0.34f}, {0.07f, 2.1f, 0.07f}}, Side::Right},
                               {2, {Glow, {0.36f, 2.1f, 0.38f}, {0.28f, 1, 0.08f}, {0, 0, 78}, 0.12f}, Side::Right},
                               {2, {Glow, {0.7f, 1, 0.4f}, {0.24f, 0.24f, 0.24f}, {}, 1, 0, 1}, Side::Left},
                               {4, {Dark, {0, 1.82f, 0.02f}, {0.58f, 0.68f, 0.56f}, {}, 0.6f}},
                               {4, {Ink, {0, 1.76f, 0.19f}, {0.38f, 0.44f, 0.24f}}},
                               {4, {Glow, {0.085f, 1.79f, 0.3f}, {0.12f, 0.06f, 0.05f}, {0, 0, 18}}, Both}};

// The joints are those of the winged ones: the fins use joint 1 and move as wings do. As the
// creature isn't marked as flying, they only stir with the breath and the lean. The stalk over the
// head and its Glow end have x = 0 and appear once.
constexpr Piece FishPieces[]{{0, {Body, {0, 1, 0}, {0.95f, 0.95f, 1.35f}}},
                             {0, {Light, {0, 0.82f, 0.15f}, {0.75f, 0.64f, 1.15f}}},
                             {0, {Dark, {0, 1.55f, -0.15f}, {0.1f, 0.75f, 0.7f}, {-25, 0, 0}, 0.2f}},
                             {1, {Dark, {0.72f, 1, 0.1f}, {0.1f, 0.85f, 0.5f}, {-10, 0, -105}, 0.3f}},
                             {2, {Body, {0.3f, 0.5f, -0.05f}, {0.26f, 0.5f, 0.3f}}},
                             {2, {Dark, {0.32f, 0.27f, 0.1f}, {0.36f, 0.1f, 0.46f}}},
                             {3, {Body, {0, 1, -0.8f}, {0.44f, 0.7f, 0.4f}, {-90, 0, 0}, 0.5f}},
                             {3, {Dark, {0, 1.1f, -1.25f}, {0.1f, 0.9f, 0.5f}, {-35, 0, 0}, 0.6f}},
                             {4, {Ink, {0, 0.86f, 0.58f}, {0.62f, 0.24f, 0.25f}}},
                             {4, {Bone, {0.1f, 0.94f, 0.69f}, {0.07f, 0.16f, 0.06f}, {}, 5}, Both},
                             {4, {Bone, {0.24f, 0.94f, 0.63f}, {0.07f, 0.16f, 0.06f}, {}, 5}, Both},
                             {4, {Glow, {0.3f, 1.25f, 0.5f}, {0.22f, 0.22f, 0.18f}, {0, 30, 0}, 1, 0, 1}, Both},
                             {4, {Ink, {0.33f, 1.25f, 0.58f}, {0.08f, 0.13f, 0.06f}, {0, 30, 0}, 1, 0, 1}, Both},
                             {4, {Dark, {0, 1.75f, 0.5f}, {0.05f, 0.7f, 0.05f}, {25, 0, 0}, 1, 0.3f}},
                             {4, {Glow, {0, 2.02f, 0.98f}, {0.18f, 0.18f, 0.18f}, {}, 1, 0, 1}}};

// Nothing is on the joints of legs and arms, so a step clip moves no feet. The stalk on joint 3
// uses the motion of a tail and sways from side to side; being Own on a joint without a partner,
// it grows on the right only.
constexpr Piece PlantPieces[]{{0, {Dark, {0, 0.6f, 0}, {0.34f, 1.2f, 0.34f}, {}, 0.7f, 0.1f}},
                              {0, {Dark, {0.42f, 0.2f, 0.2f}, {0.4f, 0.9f, 0.12f}, {0, 30, -68}, 0.2f, 0.15f}, Both},
                              {0, {Dark, {0.4f, 0.2f, -0.25f}, {0.4f, 0.9f, 0.12f}, {0, -35, -68}, 0.2f, 0.15f}, Both},
                              {3, {Dark, {0.5f, 1.05f, 0.2f}, {0.12f, 0.85f, 0.12f}, {20, 0, -50}, 0.6f, 0.2f}},
                              {3, {Bone, {0.8f, 1.42f, 0.48f}, {0.14f, 0.42f, 0.14f}, {50, 0, -20}, 0.1f}},
                              {4, {Body, {0, 1.5f, 0.2f}, {0.8f, 0.72f, 0.7f}}},
                              {4, {Ink, {0, 1.45f, 0.48f}, {0.5f, 0.36f, 0.24f}}},
                              {4, {Bone, {0.1f, 1.56f, 0.6f}, {0.08f, 0.18f, 0.06f}, {}, 5}, Both},
                              {4, {Bone, {0.1f, 1.35f, 0.6f}, {0.08f, 0.18f, 0.06f}, {}, 0.2f}, Both},
                              {4, {Light, {0.45f, 1.75f, 0.1f}, {0.42f, 0.6f, 0.12f}, {-15, 0, -48}, 0.5f}, Both},
                              {4, {Light, {0.44f, 1.25f, 0.1f}, {0.42f, 0.6f, 0.12f}, {15, 0, -130}, 0.5f}, Both},
                              {4, {Light, {0, 2, 0.08f}, {0.42f, 0.6f, 0.12f}, {-15, 0, 0}, 0.5f}},
                              {4, {Glow, {0.2f, 1.76f, 0.48f}, {0.13f, 0.1f, 0.1f}, {0, 20, 15}}, Both}};

// Each entry joins a joint list, the pieces numbered for that list, and the places of crown and
// back; a wrong list would hang pieces on wrong joints without any error. Those that end in true
// hover: the wraith, the bird and the serpent.
constexpr Creature Hound{FourLegs, HoundPieces, {0.15f, 1.75f, 0.85f}, {0, 1.42f, 0}},
    Cat{FourLegs, CatPieces, {0.18f, 1.8f, 0.9f}, {0, 1.4f, -0.1f}},
    Mammoth{FourLegs, MammothPieces, {0.25f, 2, 0.85f}, {0, 1.85f, 0}},
    Brute{TwoLegs, BrutePieces, {0.18f, 1.95f, 0.35f}, {0, 1.7f, -0.3f}},
    Knight{TwoLegs, KnightPieces, {0.12f, 1.98f, 0.05f}, {0, 1.5f, -0.3f}},
    Golem{TwoLegs, GolemPieces, {0.16f, 1.95f, 0.2f}, {0, 1.6f, -0.3f}},
    Walker{TwoLegs, WalkerPieces, {0.25f, 1.7f, 0}, {0, 1.7f, -0.25f}},
    Wraith{TwoLegs, WraithPieces, {0.16f, 2.1f, 0}, {0, 1.6f, -0.25f}, true},
    Mantis{Insect, MantisPieces, {0.12f, 1.8f, 0.4f}, {0, 1.2f, -0.5f}},
    Crab{Insect, CrabPieces, {0.35f, 1.2f, 0.4f}, {0, 1.3f, -0.2f}},
    Bird{Winged, BirdPieces, {0.14f, 1.8f, 0.35f}, {0, 1.55f, -0.15f}, true},
    Serpent{Winged, SerpentPieces, {0.1f, 1.92f, 0.5f}, {0, 1.65f, -0.05f}, true},
    Fish{Winged, FishPieces, {0.25f, 1.45f, 0.4f}, {0, 1.4f, -0.3f}},
    Dragon{Dragonlike, DragonPieces, {0.1f, 2.1f, 0.9f}, {0, 1.5f, -0.2f}},
    Raptor{TwoLegs, RaptorPieces, {0.12f, 1.95f, 0.75f}, {0, 1.5f, -0.2f}},
    Plant{TwoLegs, PlantPieces, {0.3f, 2, 0.2f}, {0, 1.2f, -0.2f}};

// Base colors only. PaletteOf shifts their hue and brightness by the enemy's number, so a figure
// seldom shows exactly these.
constexpr Color Gloom{0.42f, 0.34f, 0.56f}, Fur{0.72f, 0.5f, 0.3f}, Snow{0.82f, 0.88f, 0.95f}, Clay{0.66f, 0.5f, 0.38f},
    Steel{0.56f, 0.64f, 0.74f}, Rust{0.85f, 0.5f, 0.25f}, Scales{0.35f, 0.62f, 0.4f}, Fire{0.85f, 0.32f, 0.22f},
    Crystal{0.1f, 0.65f, 1}, Sea{0.22f, 0.58f, 0.68f}, Night{0.26f, 0.24f, 0.36f}, Leaf{0.8f, 0.35f, 0.5f};
// Up to that number, from the one before.
constexpr struct {
  // The number itself is included, and the rows must rise, since the first one that fits is taken.
  // Enemy 104 passes 101 and 103 and stops at 105, a mantis. Gaps belong to the next row: 600
  // falls to the one of 1101.
  int last;
  const Creature* creature;
  Color color;
} Kinds[]{{101, &Hound, Gloom},     {103, &Brute, Gloom},     {105, &Mantis, Gloom},   {106, &Golem, Gloom},
          {107, &Bird, Gloom},      {109, &Plant, Leaf},      {111, &Mantis, Gloom},   {112, &Knight, Gloom},
          {114, &Plant, Leaf},  // small maws
          {210, &Brute, Gloom},     {301, &Crab, Gloom},      {305, &Hound, Gloom},    {307, &Knight, Gloom},
          {309, &Brute, Gloom},     {311, &Knight, Gloom},    {314, &Golem, Gloom},    {317, &Crab, Gloom},
          {501, &Bird, Gloom},      {506, &Wraith, Gloom},    {508, &Knight, Gloom},   {509, &Serpent, Gloom},
          {510, &Bird, Gloom},      {513, &Knight, Night},    {520, &Wraith, Gloom},   {1101, &Raptor, Fur},
          {1102, &Brute, Fur},      {1106, &Hound, Fur},      {1107, &Bird, Fur},      {1112, &Brute, Snow},
          {1113, &Mammoth, Fur},    {1115, &Mammoth, Snow},   {1122, &Cat, Fur},       {1124, &Plant, Leaf},
          {1304, &Walker, Steel},   {1306, &Mantis, Steel},   {1312, &Golem, Steel},   {1318, &Walker, Clay},
          {1321, &Crab, Steel},     {1329, &Serpent, Rust},   {1331, &Walker, Rust},   {1334, &Hound, Steel},
          {1338, &Walker, Steel},   {1340, &Cat, Steel},      {1343, &Dragon, Steel},  {1508, &Knight, Scales},
          {1513, &Raptor, Scales},  {1514, &Serpent, Scales}, {1517, &Dragon, Scales}, {1519, &Dragon, Fire},
          {1521, &Dragon, Crystal}, {1531, &Dragon, Night},   {1534, &Serpent, Steel}, {1537, &Mammoth, Scales},
          {1541, &Dragon, Crystal}, {1701, &Dragon, Fire},    {1705, &Fish, Sea},      {1708, &Brute, Sea},
          {1713, &Fish, Sea},       {1720, &Crab, Sea},       {1923, &Brute, Night},   {1924, &Raptor, Night},
          {1929, &Knight, Night},   {1932, &Wraith, Night},   {2109, &Bird, Steel},    {2302, &Wraith, Fire},
          {9107, &Bird, Crystal},   {9121, &Golem, Steel},    {9122, &Walker, Rust},   {9123, &Knight, Rust},
          {9125, &Wraith, Crystal}, {9999, &Golem, Night}};

// Relatives differ a little.
std::array<Color, ToneCount> PaletteOf(Color color, int enemy, bool isBoss) {
  float hue, saturation, value;
  color.ToHsv(hue, saturation, value);
  // The remainder is 0 to 4, so the hue moves by -0.07 to 0.07. Doubling the number sets neighbors
  // further apart: 101 stays at 0, 102 gets 0.07 and 103 gets -0.035.
  hue += 0.035f * static_cast<float>(enemy * 2 % 5 - 2);
  // Subtracting the floor wraps the hue into the circle from 0 to 1, so -0.03 becomes 0.97. The
  // brightness takes three steps, 0.85, 0.95 and 1.05, in turn with the number.
  color = Color::FromHsv(hue - std::floor(hue), saturation, value * (0.85f + 0.1f * static_cast<float>(enemy % 3)));
  constexpr Color boss{0.62f, 0.1f, 0.18f};
  // This comes after the shift, so bosses of one kind still differ a little, and before the other
  // tones are mixed, so that Dark and Light turn red along with the body.
  if (isBoss) color = Lerp(color, boss, 0.45f);
  // The eyes must stand out from the body: a warm color with more red than blue, such as Fur, gets
  // yellow, a cold one such as Gloom gets a reddish tone. The comparison uses the changed color,
  // not the one from the table.
  const Color glow = isBoss              ? Color{1, 0.35f, 0.12f}
                     : color.r > color.b ? Color{1, 0.85f, 0.25f}
                                         : Color{1, 0.4f, 0.3f};
  // In the order of Tone: Body, Dark, Light, Glow, Bone, Ink. Dark goes half the way to a near
  // black, and Light 42 percent of the way to a cream white. Only Ink is the same for all.
  return {color,
          Lerp(color, {0.08f, 0.06f, 0.12f}, 0.5f),
          Lerp(color, {1, 0.96f, 0.88f}, 0.42f),
          glow,
          isBoss ? Color{0.98f, 0.78f, 0.32f} : Color{0.94f, 0.9f, 0.78f},
          {0.1f, 0.07f, 0.12f}};
}

// Animates one figure built by BuildCreature. It sits on the mesh object, whose clip and tilt it
// reads, and writes only to the children: the rotation of the limbs and the height of the body. It
// doesn't disturb what a clip does to the mesh object itself.
class CreatureMotion : public Component {
 public:
  struct Limb {
    // Not owned; the limb has to live as long as this component uses it.
    SceneObject* object;
    Motion motion;
    // 1 for the right limb and for one without a partner, -1 for the left. As a factor it makes a
    // pair swing in opposite directions.
    float side;
  };
  std::vector<Limb> limbs;
  // Has to be set before the first frame if isFlying is, because it is used there without a check.
  SceneObject* body = nullptr;  // hovers
  bool isFlying = false;

  // Works out three signals, the step, the breath and the lean, and mixes them for each limb by
  // its motion. All angles are in degrees and are set anew each frame, so no error adds up.
  void OnLateFrame() override {
    const ClipState* playing = PlayingOn(*object);
    const std::string_view name = playing ? std::string_view(playing->name) : "";
    // True if the clip's name contains any of the words, wherever it stands. With no clip the name
    // is empty and contains none, so the figure rests.
    const auto has = [&](auto... words) { return ((name.find(words) != name.npos) || ...); };
    // The limbs follow the speed of the clip, but at most at double pace. Without a clip, time
    // runs normally.
    const float passed = Clock::Delta() * (playing ? std::min(playing->speed, 2.0f) : 1);
    // A dying figure freezes in its last pose. The second test also guards the clamp below, whose
    // lower bound must not exceed the upper one, as it would with negative time.
    if (has("dead") || passed <= 0) return;
    // Attacks that carry the figure along count too: "atk_dash_f" contains "dash" and
    // "atk_elec_turn_l" contains "turn".
    const bool isOnTheWay = has("mov", "walk", "run", "step", "dash", "turn");
    // Goes toward 1 or 0 by at most 4 a second, so the legs need a quarter of a second to reach
    // full swing or come to rest and don't snap when the clip changes.
    pace_ += std::clamp((isOnTheWay ? 1.0f : 0.0f) - pace_, -4 * passed, 4 * passed);
    // The phase is summed up instead of taken from the clock, so a change of speed doesn't make
    // the limbs jump. At full pace it runs half as fast again.
    age_ += passed * (1 + 0.5f * pace_);

    // The legs swing by up to 28 degrees, scaled by the pace, and so not at all at rest. With the
    // faster phase a full stride takes 2 pi / 10.5, about 0.6 seconds; a breath at rest takes
    // nearly 2.9.
    const float step = std::sin(age_ * 7) * 28 * pace_, breath = std::sin(age_ * 2.2f);
    // Brings the angle into -180 to 180: a small tilt backward may be read as 350 and has to count
    // as -10, or the limbs would be flung around.
    const float lean = std::remainder(object->localRotation.ToEuler().x, 360.0f);  // back before a blow, then ahead
    // Hovers between 0.04 and 0.2 above its place, never below it.
    if (isFlying) body->localPosition.y = 0.12f + 0.08f * std::sin(age_ * 2.6f);
    for (auto& [limb, motion, side] : limbs) {
      Vec3 turn;
      switch (motion) {
        // The legs turn back by 70 percent of the lean, so that the feet stay near the ground
        // while the body tilts: a lean of -10 gives them 7.
        case Motion::Step: turn.x = step * side - lean * 0.7f; break;
        // The sign of the step is reversed against the fore leg on the same side, which yields a
        // diagonal gait. The lean is countered alike.
        case Motion::StepBack: turn.x = -step * side - lean * 0.7f; break;
        // The arms swing against the legs of their side. A lean of -10, drawing back, gives -26
        // degrees, and a lean of 10 gives -6. Both formulas give 0 at no lean, so there is no jump
        // between them.
        case Motion::Arm: turn = {-step * 0.7f * side + 3 * breath + (lean < 0 ? 2.6f : -0.6f) * lean, 0, 0}; break;
        case Motion::Wing:
          // A fixed sweep of 22 degrees; the factor side keeps both wings symmetrical here and in
          // the beat below.
          turn.y = 22 * side;
          turn.z = side * (isFlying ? 26 * std::sin(age_ * 9) : 8 * breath + lean * 0.6f);
          break;
        // Wags 16 degrees to either side, faster when the figure is on its way. The side plays no
        // part, as a tail has no partner.
        case Motion::Tail: turn = {4 * breath, 16 * std::sin(age_ * (2.4f + 4 * pace_)), 0}; break;
        // Takes back half of the lean so that the head keeps facing forward, and looks around
        // slowly by 7 degrees, one round in about 7 seconds at rest.
        case Motion::Head: turn = {2.5f * breath - 0.5f * lean, 7 * std::sin(age_ * 0.9f), 0}; break;
        case Motion::Still: break;
      }
      // Replaces the limb's whole rotation; a resting tilt must therefore be in the solids, not in
      // the limb.
      limb->localRotation = Quat::Euler(turn);
    }
  }

 private:
  // The age is the phase for all the waves, and the pace goes from 0 at rest to 1 when moving.
  float age_ = 0, pace_ = 0;
};
}  // namespace

// Returns the new child of mesh that holds all limbs. It is made anew with each call, together
// with another CreatureMotion, so a mesh should be given to this once.
SceneObject* BuildCreature(SceneObject& mesh, int enemy, bool isBoss) {
  // The row of 9999 accepts any number, so the search always finds something and the result can be
  // dereferenced. For that, the row has to remain the last.
  const auto& kind = *std::ranges::find_if(Kinds, [enemy](auto& row) { return enemy <= row.last || row.last == 9999; });
  const Creature& creature = *kind.creature;
  const auto palette = PaletteOf(kind.color, enemy, isBoss);
  auto* motion = mesh.Add<CreatureMotion>();
  SceneObject* body = motion->body = SceneObject::New("body", &mesh);
  motion->isFlying = creature.isFlying;
  // This has to be a reference: pieces are matched further down by the joint's address, and a copy
  // would match none.
  for (const Joint& joint : creature.joints) {
    const Vec3 at = joint.at;
    // The right limb first, then the left one if the joint is a pair.
    for (const float side : {1.0f, -1.0f}) {
      if (side < 0 && !joint.isPair) continue;
      Mesh shape;
      const auto add = [&](Solid solid, float ownSide) {
        // The solid comes as a copy, so the table's entry stays untouched. Its place becomes
        // relative to the joint of the right side, and only then does the mesh mirror it by
        // ownSide.
        solid.place -= at;
        shape.Add(solid, palette, ownSide);
      };
      for (auto& piece : creature.pieces) {
        if (&creature.joints[piece.joint] != &joint) continue;
        // The right limb leaves out pieces marked Left, and the left limb those marked Right; all
        // others are added.
        if (piece.side != (side < 0 ? Side::Right : Side::Left)) add(piece.solid, side);
        // The second half of a mirrored piece: an eye at x 0.17 appears at -0.17 as well.
        if (piece.side == Both) add(piece.solid, -side);
      }
      // Each joint list has one joint with this motion, so a boss gets a single pair of horns. For
      // the hound the right one is at {0.27, 2, 0.8}, seen in the whole body; as they are added to
      // the head's mesh, they nod with it.
      if (isBoss && joint.motion == Motion::Head)
        for (const float horn : {1.0f, -1.0f})
          add({Bone, creature.crown + Vec3{0.12f, 0.25f, -0.05f}, {0.16f, 0.75f, 0.16f}, {-15, 0, -32}, 0.12f, 0.2f},
              horn);
      // Three spikes in a row along the torso, at 0.3, -0.02 and -0.34 from the place of the back.
      // They have x = 0 and are added once.
      if (isBoss && joint.motion == Motion::Still)
        for (int i = 0; i < 3; ++i)
          add({Bone,
               creature.back + Vec3{0, 0.12f, 0.3f - 0.32f * static_cast<float>(i)},
               {0.16f, 0.6f, 0.22f},
               {-32, 0, 0},
               0.12f},
              1);
      SceneObject* limb = SceneObject::New("limb", body);
      // The limb's origin is the joint, so that the rotation set each frame goes around it. Here
      // the left side is mirrored, as its solids already are.
      limb->localPosition = {side * at.x, at.y, at.z};
      // The mesh is handed over and not copied; the next limb starts with an empty one, since it
      // is declared inside the loop.
      limb->Add<MeshRenderer>()->ShowSolid(std::move(shape), {});
      motion->limbs.push_back({limb, joint.motion, side});
    }
  }
  return body;
}

}  // namespace BattlePlaceholders
