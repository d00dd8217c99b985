/*
 * Draws small scenes into a canvas of 60 by 40 pixels and judges them by the colour of the centre
 * pixel. Squares go in through Add, and Middle renders whatever the scene holds at that moment, so
 * a test can change lights, fog or maps between two calls and compare the results. Maps and
 * sprites get an engine.Frame(0) before the draw.
 */
#include "drawing/painter.hpp"

#include <gtest/gtest.h>
#include <limits>

#include "battle/placeholders/landscape.hpp"
#include "engine/application.hpp"
#include "engine/camera.hpp"
#include "engine/light.hpp"
#include "engine/render.hpp"
#include "framework/scene/scene.hpp"
#include "support/game_engine.hpp"
#include "ui/sprite.hpp"

namespace {
constexpr Color Red{1, 0, 0}, Green{0, 1, 0}, Blue{0, 0, 1};

// A camera that looks along z at squares of the 3D world.
struct PainterTest : testing::Test {
  GameEngine engine;
  Scene* scene = SceneObject::New("Scene")->Add<Scene>();
  Painter painter;

  PainterTest() {
    Screen::Size(60, 40);
    SceneObject::New("Eye", scene->world3D)->Add<Camera>()->depth = -1;
  }
  void Add(Color color, float distance, int queue) {
    auto* renderer = SceneObject::New("Square", scene->world3D)->Add<MeshRenderer>();
    renderer->mesh = Mesh::Quad();
    renderer->object->localPosition.z = distance;
    // Wide enough to cover the centre pixel at each distance used here, up to 70.
    renderer->object->localScale = {1000, 1000, 1};
    renderer->material.color = color;
    renderer->material.renderQueue = queue;
  }
  Color Middle() {
    Canvas canvas(60, 40);
    painter.Draw(canvas);
    return canvas.Picture().pixels[20 * 60 + 30].ToColor();
  }
};
}  // namespace

TEST_F(PainterTest, TransparentThingsLieOverEachOtherByDistanceOnly) {
  // Added from near to far, so painting in the order of adding would fail. From the back, red
  // under half green is (0.5, 0.5, 0), and half blue over that is (0.25, 0.25, 0.5). With the two
  // swapped, green would be 0.5 and blue 0.25.
  Add({0, 0, 1, 0.5f}, 2, Material::Transparent);
  Add({0, 1, 0, 0.5f}, 3, Material::Transparent);
  Add(Red, 4, Material::Solid);
  Add(Green, 5, Material::Solid);
  Add({1, 1, 1, 0.5f}, 6, Material::Transparent);  // hidden
  Color seen = Middle();
  EXPECT_NEAR(seen.b, 0.5f, 0.02f);
  EXPECT_NEAR(seen.g, 0.25f, 0.02f);
  EXPECT_GT(seen.r, 0.1f);
}

TEST_F(PainterTest, LightsAddUpOnWhatFacesThem) {
  Add({}, 4, Material::Solid);
  // Yaw 0 shines along z as the camera looks, so it meets the side that is seen; 180 meets the
  // back.
  auto add = [&](Color color, float intensity, float yaw) {
    auto* light = SceneObject::New("Light", scene->world3D)->Add<SceneLight>();
    light->color = color;
    light->intensity = intensity;
    light->object->localRotation = Quat::AngleAxis(yaw, Up);
    return light;
  };
  const Color daylight = Middle();
  SceneLight* red = add(Red, 0.5f, 0);
  add(Blue, 1, 180);  // from behind
  Color seen = Middle();
  EXPECT_NEAR(seen.r, 0.5f, 0.01f);
  EXPECT_EQ(seen.b, 0);
  // Ambient light has no direction, so it reaches blue as well: red is 0.5 + 0.25, blue 0 + 0.25,
  // and green, 9 + 0.25, is cut to 1.
  red->ambientIntensity = 0.25f;
  add(Green, 9, 0);
  seen = Middle();
  EXPECT_NEAR(seen.r, 0.75f, 0.01f);
  EXPECT_EQ(seen.g, 1) << "no brighter than the colour itself";
  EXPECT_NEAR(seen.b, 0.25f, 0.01f);
  // Goes over a copy, because destroying a light may change the list being walked.
  for (SceneLight* light : std::vector(SceneLight::All())) light->object->DestroyNow();
  EXPECT_EQ(Middle(), daylight);
}

TEST_F(PainterTest, FogHidesWhatIsFar) {
  // Linear from 2 to 10, so the square at 12 is all fog. With 12 to 20 it lies just at the start
  // and keeps its colour.
  Fog::Current() = Fog{Blue, Fog::Mode::Linear, 0, 2, 10};
  Add(Red, 12, Material::Transparent);
  EXPECT_EQ(Middle(), Blue);
  Fog::Current()->startDistance = 12;
  Fog::Current()->endDistance = 20;
  EXPECT_EQ(Middle(), Red);
}

TEST_F(PainterTest, WhatIsFarFadesIntoTheHazeOfItsMap) {
  Add(Red, 70, Material::Solid);
  const auto isNear = [this](Color haze) {
    const Color seen = Middle();
    return std::abs(seen.r - haze.r) + std::abs(seen.g - haze.g) + std::abs(seen.b - haze.b) < 0.02f;
  };
  // Without a Landscape the haze is that of the terrace, and it must come back once the map is
  // destroyed.
  EXPECT_TRUE(isNear(Landscape::LookOf(Landscape::OnTerrace).colors.haze));
  auto* map = SceneObject::New("Map", scene->world3D)->Add<Landscape>();
  map->map = 510;
  engine.Frame(0);
  EXPECT_TRUE(isNear(Landscape::LookOf(510).colors.haze));
  map->object->DestroyNow();
  EXPECT_TRUE(isNear(Landscape::LookOf(Landscape::OnTerrace).colors.haze));
}

TEST_F(PainterTest, TheInterfaceLiesBeforeTheWorldAndNotInIt) {
  Add(Red, 4, Material::Solid);
  auto* sprite = SceneObject::New("Sprite", scene->world2D)->Add<Sprite>();
  sprite->object->localScale = {100, 100, 1};
  sprite->color = Green;
  engine.Frame(0);
  EXPECT_EQ(Middle(), Green);
  scene->world2D->Get<Camera>()->Enabled(false);
  EXPECT_EQ(Middle().g, 0);  // no camera of the 3D world shows it
}

// A touch area fills the screen however small its window is, which is without end in one that has closed.
TEST_F(PainterTest, NothingIsDrawnOfAWindowThatHasClosed) {
  SceneObject* window = SceneObject::New("Window", scene->world2D);
  // Zero times infinity is not a number; the test passes if drawing such a size throws nothing.
  window->localScale = {};
  auto* sprite = SceneObject::New("Sprite", window)->Add<Sprite>();
  constexpr float endless = std::numeric_limits<float>::infinity();
  sprite->object->Arrange() = {.size = {endless, endless}, .picture = "player"};
  engine.Frame(0);
  EXPECT_NO_THROW(Middle());
}
