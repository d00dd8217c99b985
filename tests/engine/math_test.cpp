/*
 * Checks vectors, turns, matrices, colours and bounds against values worked out by hand, and turns
 * and matrices also against GLM. The Glm functions carry values over to that library, and the
 * ExpectNear and ExpectSame helpers compare what comes back within a tolerance. Turns holds the
 * angles that several tests share, among them negative ones, a pitch of 90 and a half turn.
 */
#include "engine/math.hpp"

#include <gmock/gmock.h>

#define GLM_ENABLE_EXPERIMENTAL
#include <glm/glm.hpp>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>

namespace {
const Vec3 Turns[] = {{0, 0, 0}, {10, 20, 30}, {-75, 200, 340}, {90, 45, 0}, {0, 180, 0}, {300, 90, 179}};

glm::vec3 Glm(Vec3 v) { return {v.x, v.y, v.z}; }
// GLM's constructor takes w first, while Quat lists it last.
glm::quat Glm(Quat q) { return {q.w, q.x, q.y, q.z}; }

void ExpectNear(Vec3 actual, Vec3 expected, float tolerance = 0.0001f) {
  EXPECT_LE(Distance(actual, expected), tolerance) << actual;
}
void ExpectNear(Vec3 actual, glm::vec3 expected) { ExpectNear(actual, Vec3{expected.x, expected.y, expected.z}); }

// Quaternions of opposite signs are the same turn.
void ExpectSameTurn(Quat actual, Quat expected) {
  // Three axes that land in the same places settle the whole turn, whatever the signs of the four
  // numbers.
  for (Vec3 axis : {Right, Up, Forward}) ExpectNear(actual * axis, expected * axis, 0.001f);
}
// Mat4 is indexed by row and then column, GLM by column and then row, so the indices change
// places.
void ExpectSame(const Mat4& actual, const glm::mat4& expected) {
  for (int row = 0; row < 4; ++row)
    for (int column = 0; column < 4; ++column) EXPECT_NEAR(actual.m[row][column], expected[column][row], 0.001f);
}
}  // namespace

TEST(Math, EulerAnglesTurnAboutZThenXThenY) {
  ExpectNear(Quat::Euler({0, 90, 0}) * Forward, Right);
  ExpectNear(Quat::Euler({90, 0, 0}) * Forward, -Up);
  ExpectNear(Quat::Euler({0, 0, 90}) * Right, Up);
  ExpectNear(Quat::Euler({90, 0, 90}) * Right, Forward);  // z first: to the top, then x: forward
  // Up goes to forward about x, then to right about y. In the other order it would end at forward.
  ExpectNear(Quat::Euler({90, 90, 0}) * Up, Right);
}

TEST(Math, EulerAnglesComeBackBetween0And360) {
  for (Vec3 degrees : Turns) {
    Quat turn = Quat::Euler(degrees);
    Vec3 back = turn.ToEuler();
    for (float angle : {back.x, back.y, back.z}) EXPECT_TRUE(angle >= 0 && angle < 360) << angle;
    // The angles themselves may differ from those given, as -75 has to come back in another form,
    // so the turns are compared.
    ExpectSameTurn(Quat::Euler(back), turn);
  }
  ExpectNear(Quat::Euler({350, 20, 30}).ToEuler(), Vec3{350, 20, 30}, 0.001f);
}

TEST(Math, RotationsAgreeWithAnIndependentLibrary) {
  // The uneven scale, mirrored in z, brings out a wrong order of scaling and turning.
  const Vec3 point{1, -2, 3}, scale{2, 0.5f, -1};
  for (Vec3 a : Turns)
    for (Vec3 b : Turns) {
      Quat first = Quat::Euler(a), second = Quat::Euler(b);
      ExpectNear(first * second * point, Glm(first) * Glm(second) * Glm(point));
      if (Dot(first * Forward, second * Forward) > -0.99f)  // half a turn has two shortest ways
        for (float t : {0.0f, 0.3f, 1.0f}) {
          glm::quat expected = glm::slerp(Glm(first), Glm(second), t);
          ExpectSameTurn(Slerp(first, second, t), {expected.x, expected.y, expected.z, expected.w});
        }

      Mat4 outer = Mat4::Place(a, first, scale), inner = Mat4::Place(b, second, {1, 1, 1});
      auto place = [](Vec3 position, Quat rotation, Vec3 size) {
        // The rightmost factor acts first: a point is scaled, then turned, then moved.
        return glm::scale(glm::translate(glm::mat4(1), Glm(position)) * glm::mat4_cast(Glm(rotation)), Glm(size));
      };
      glm::mat4 expected = place(a, first, scale) * place(b, second, {1, 1, 1});
      ExpectSame(outer * inner, expected);
      ExpectSame((outer * inner).Inverse(), glm::inverse(expected));
      ExpectNear(outer.Point(inner.Point({})), (outer * inner).Point({}), 0.001f);
    }
}

TEST(Math, ZeroDirectionsTurnNothing) {
  const Quat none;
  // A length of 0.00001 already counts as zero, so there is no division by a tiny number.
  EXPECT_EQ(Normalize(Vec3{0, 0.00001f, 0}), Vec3{});
  EXPECT_EQ(Quat::Look({}), none);
  EXPECT_EQ(Quat::FromTo({}, Up), none);
  EXPECT_EQ(Quat::AngleAxis(90, {}), none);
  EXPECT_EQ(Angle(Vec3{}, Up), 0);
  EXPECT_EQ(RotateToward(Up, {}, 90), Up);
  // A scale of 0 flattens y, which cannot be undone; the default matrix comes back instead.
  EXPECT_EQ(Mat4::Place({}, {}, {1, 0, 1}).Inverse(), Mat4{});
}

TEST(Math, LooksWhereItIsTold) {
  // Straight back leaves the axis of the half turn open, and straight up leaves no sideways
  // direction to be had from Up. Both must still give a turn.
  for (Vec3 direction : {Vec3{1, 0, 0}, Vec3{-1, 2, 3}, Vec3{0, 0, -1}, Vec3{-1, 0, -0.001f}, Vec3{0, 1, 0}}) {
    ExpectNear(Quat::Look(direction) * Forward, Normalize(direction));
    ExpectNear(Quat::FromTo(Forward, direction) * Forward, Normalize(direction));
  }
  ExpectNear(Quat::Look({1, 0, 1}).ToEuler(), Vec3{0, 45, 0}, 0.001f);
  EXPECT_GT((Quat::Look({1, 5, 1}) * Up).y, 0);
}

TEST(Math, DirectionsTurnAtAnEvenSpeed) {
  // The length is blended too: halfway from 1 to 3 is 2, and at 45 degrees each part is 2 *
  // 0.7071, the root of 2.
  ExpectNear(Slerp(Forward, Right * 3, 0.5f), Vec3{std::sqrt(2.0f), 0, std::sqrt(2.0f)});
  ExpectNear(RotateToward(Forward * 2, Right, 30), Quat::Euler({0, 30, 0}) * Forward * 2);
  // Only 90 degrees lie between them, so the turn stops at its target instead of going on to 200.
  ExpectNear(RotateToward(Forward, Right, 200), Right);
  // Opposite directions leave the way round open, so only the angle is checked: a quarter of 180.
  EXPECT_NEAR(Angle(Slerp(Up, -Up, 0.25f), Up), 45, 0.001f);
  EXPECT_NEAR(Angle(Quat::Euler({0, 10, 0}), Quat::Euler({0, 350, 0})), 20, 0.01f);
}

TEST(Math, ColorsChangeTheirSpace) {
  struct {
    // Hue goes round once from 0 to 1, so green is at 1/3. Greys and black have none and give 0.
    Color color;
    float hue, saturation, value;
  } const cases[] = {{{1, 0, 0}, 0, 1, 1},        {{0, 0.5f, 0}, 1 / 3.0f, 1, 0.5f},
                     {{1, 0, 1}, 5 / 6.0f, 1, 1}, {{0.5f, 0.5f, 0.5f}, 0, 0, 0.5f},
                     {{0, 0, 0}, 0, 0, 0},        {{1, 1, 0.5f}, 1 / 6.0f, 0.5f, 1}};
  for (auto& each : cases) {
    float hue, saturation, value;
    each.color.ToHsv(hue, saturation, value);
    ExpectNear(Vec3{hue, saturation, value}, Vec3{each.hue, each.saturation, each.value});
    Color back = Color::FromHsv(hue, saturation, value);
    ExpectNear(Vec3{back.r, back.g, back.b}, Vec3{each.color.r, each.color.g, each.color.b});
  }
  // What is above 1 is cut to 255, and NaN becomes 0.
  EXPECT_EQ(Color32::From({0.5f / 255, 1.5f / 255, 2, NAN}), (Color32{0, 2, 255, 0}));  // halves to the even step
}

TEST(Math, BoundsGrowToHoldOthers) {
  Bounds bounds{{0, 0, 0}, {1, 1, 1}};
  // The second vector is half the size: x reaches 4 + 1 = 5, and z reaches 2 to both sides.
  bounds.Include({{4, 0, 0}, {1, 0.5f, 2}});
  EXPECT_EQ(bounds.Min(), (Vec3{-1, -1, -2}));
  EXPECT_EQ(bounds.Max(), (Vec3{5, 1, 2}));
}
