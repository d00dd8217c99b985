/*
 * Times the layout and drawing of whole scenes without running engine frames. Each benchmark first
 * makes an Engine, then has Show build a Menu or Battle and call its CallStart, and
 * Layout::Arrange runs before the first drawing. DrawMenu and DrawBattle paint a still scene
 * through Draw. DrawFigures and DrawEffects have loops of their own, since they move components
 * before each painting.
 */
#include <benchmark/benchmark.h>

#include "battle/effects/effect_rows.hpp"
#include "battle/placeholders/clips.hpp"
#include "battle/placeholders/creatures.hpp"
#include "battle/placeholders/landscape.hpp"
#include "character/figure_placeholders.hpp"
#include "drawing/layout.hpp"
#include "drawing/painter.hpp"
#include "engine/application.hpp"
#include "engine/camera.hpp"
#include "engine/engine.hpp"
#include "engine/render.hpp"
#include "engine/text_mesh.hpp"
#include "framework/scene/scene.hpp"
#include "resources/placeholders.hpp"
#include "ui/dialog/scroll_area.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_common_button.hpp"

namespace {
// A lobby with a list in a window before it.
struct Menu : Scene {
  struct Card : Group {
    using Group::Group;
    Child<TextMesh> title{this, "Title"}, time{this, "Time"};
    Child<UICommonButton> start{this, "Start"}, details{this, "Details"};
  } quest{world2D, "Quest"}, event{world2D, "Event"};
  Child<SceneObject> header{world2D, "Header"}, footer{world2D, "Footer"};
  Children<UICommonButton> info{header, "Info", 6}, ways{footer, "Way", 8}, places{world2D, "Place", 20};
  Child<CMotion::Possession> window{world2D, "Window"};
  // Members are built in the order of their declaration, so window must stand before the list that
  // is placed in it.
  ScrollArea list{window, "List"};

  void CallStart() override {
    for (auto& title : {quest.title, event.title}) title->text = "Forest of the first light";
    for (auto& time : {quest.time, event.time}) time->text = "<color=#ffcc33>12:30</color> left";
    for (int i = 0; i < 30; ++i) {
      SceneObject* row = SceneObject::New("Row", list.table->object);
      SceneObject::New("Name", row)->Add<TextMesh>()->text = "炎の長剣 +" + std::to_string(i);
      SceneObject::New("Price", row)->Add<TextMesh>()->text = std::to_string(100 + 250 * i);
      SceneObject::New("Buy", row)->Add<UICommonButton>();
      list.table->Add({row, {820, 66}});
    }
    list.table->OnFrame();  // lays out its rows
  }
};

// Bodies in a forest, a ring of light around the first one, and a few buttons.
struct Battle : Scene {
  Child<Camera> eye{world3D, "Eye"};
  Child<SceneObject> footer{world2D, "Footer"};
  Children<UICommonButton> attacks{footer, "Attack", 7};

  // Answers the new renderer without a mesh; callers give it one or use only its object.
  MeshRenderer& Add(const char* name, Vec3 place) {
    SceneObject* made = SceneObject::New(name, world3D);
    made->localPosition = place;
    return *made->Add<MeshRenderer>();
  }
  // The dragon counts as the first body, so 6 gives it and five others, while 0 and 1 both give
  // the dragon alone.
  void Fill(int bodies) {
    eye->depth = -1;
    eye->fieldOfView = 50;
    eye->object->localPosition = {0, 4.2f, -8.5f};
    eye->object->localRotation = Quat::Euler({20, 0, 0});
    SceneObject::New("Ground", world3D)->Add<Landscape>()->map = 310;
    Add("Dragon", {2.2f, 0, 4}).ShowSolid(Mesh::Capsule(1.3f, 4.2f), {0.8f, 0.2f, 0.25f});
    // Nine columns to a row: body 1 stands at x -3.7 and z -2, body 10 at the same x and z -0.5.
    // Column 0 of the first row stays empty, as i starts at 1.
    for (int i = 1; i < bodies; ++i)
      Add("Body", {static_cast<float>(i % 9) * 1.3f - 5, 0, static_cast<float>(i / 9) * 1.5f - 2})
          .ShowSolid(Mesh::Capsule(0.4f, 1.8f), {0.25f, 0.6f, 1});
    Add("Light", {2.2f, 0.05f, 4}).mesh = Mesh::Ring(0.8f, 2.4f, {1, 0.8f, 0.2f, 0.9f}, {1, 0.3f, 0, 0});
  }
};

// Without the services of the client, which frames would need.
template <class Screen>
Screen& Show() {
  auto* scene = SceneObject::New("Scene")->Add<Screen>();
  scene->CallStart();
  return *scene;
}

void Arrange(benchmark::State& state) {
  Engine engine;
  Show<Menu>();
  for (auto _ : state) Layout::Arrange();
}
BENCHMARK(Arrange)->Unit(benchmark::kMillisecond);

// Expects the caller to have made an Engine and shown a scene. Canvas and painter are made once
// outside the loop, so the time is that of painting alone.
void Draw(benchmark::State& state) {
  Layout::Arrange();
  Canvas canvas(Screen::Width(), Screen::Height());
  Painter painter;
  for (auto _ : state) painter.Draw(canvas);
}

void DrawMenu(benchmark::State& state) {
  Engine engine;
  Show<Menu>();
  Draw(state);
}
BENCHMARK(DrawMenu)->Unit(benchmark::kMillisecond);

void DrawBattle(benchmark::State& state) {
  Engine engine;
  Show<Battle>().Fill(static_cast<int>(state.range(0)));
  std::size_t triangles = 0;
  // Each triangle takes three indices. The camera's view plays no part in the count.
  for (auto* renderer : Scene::scene->world3D->GetAllBelow<MeshRenderer>())
    triangles += renderer->mesh.triangles.size() / 3;
  state.counters["triangles"] = static_cast<double>(triangles);
  Draw(state);
}
BENCHMARK(DrawBattle)->Arg(6)->Arg(135)->Unit(benchmark::kMillisecond);

// As before, with five fighters and a dragon in place of the bodies. They move.
void DrawFigures(benchmark::State& state) {
  Engine engine;
  RegisterFigurePlaceholders();
  BattlePlaceholders::RegisterDolls();
  Battle& battle = Show<Battle>();
  battle.Fill(0);
  // The creature built next takes the place of the dragon's capsule at the same point, while the
  // ground and the ring from Fill stay.
  battle.world3D->FindBelow("Dragon")->SetActive(false);
  BattlePlaceholders::BuildCreature(*battle.Add("Enemy", {2.2f, 0, 4}).object, 1701, false);
  // Five figures stand in a line from x -3.7 to 1.5, each put together from four separate parts.
  for (int i = 1; i < 6; ++i) {
    SceneObject& figure = *battle.Add("Figure", {static_cast<float>(i) * 1.3f - 5, 0, -2}).object;
    for (auto kind : {AssetKind::PlayerModelSkeleton, AssetKind::PlayerModelCostume, AssetKind::PlayerModelFace,
                      AssetKind::PlayerModelHair})
      Placeholders::MakeObject({.kind = kind, .name = "Part"})->Parent(&figure);
  }
  std::size_t triangles = 0;
  for (auto* renderer : battle.world3D->GetAllBelow<MeshRenderer>()) triangles += renderer->mesh.triangles.size() / 3;
  state.counters["triangles"] = static_cast<double>(triangles);
  Layout::Arrange();
  Canvas canvas(Screen::Width(), Screen::Height());
  Painter painter;
  // Collected once, so the set of components must not change during the loop: new ones would be
  // missed and destroyed ones left as dangling pointers.
  const auto moving = battle.world3D->GetAllBelow<Component>();
  for (auto _ : state) {
    // All components finish their animation step before the first late step, so late work can rely
    // on the poses of the same frame.
    for (Component* one : moving) one->OnAnimationFrame();
    for (Component* one : moving) one->OnLateFrame();
    painter.Draw(canvas);
  }
}
BENCHMARK(DrawFigures)->Unit(benchmark::kMillisecond);

// Ten enemies fight at once, each with an effect of its own, and four blows land.
void DrawEffects(benchmark::State& state) {
  Engine engine;
  Battle& battle = Show<Battle>();
  battle.Fill(10);
  std::vector<ParticleSystem*> effects;
  for (const char* name : {"EN1103_Tackle", "EN0301_Spin", "EN1518_FlamePillar", "EN1111_Anger", "EN0110_Lightning",
                           "EN1303_Beam", "EN0107_Tackle", "EN1505_GunBullet", "DigSmoke", "EN1311_Booster",
                           "SlashHitmark", "SlashHitmark", "BulletHitmark", "FoieHitmark"}) {
    // Each name must have a row, as the answer is dereferenced at once.
    const EffectRow& row = *EffectRows::Find(name);
    auto* shown = SceneObject::New(name, battle.world3D)->Add<ParticleSystem>();
    const auto place = static_cast<float>(effects.size());
    shown->object->localPosition = {1.1f * (place - 6), 1, 0.4f * place};
    // Settings are in place before Show and Restart, and looping is switched on because the number
    // of frames drawn is not known beforehand.
    shown->size = row.usual.size, shown->length = row.usual.length, shown->startColor = row.usual.color;
    shown->isDark = row.usual.isDark, shown->isLooping = shown->isRepeating = true;
    shown->Show(row.layers);
    shown->Restart();
    effects.push_back(shown);
  }
  Layout::Arrange();
  Canvas canvas(Screen::Width(), Screen::Height());
  Painter painter;
  for (auto _ : state) {
    for (ParticleSystem* shown : effects) shown->OnLateFrame();
    painter.Draw(canvas);
  }
}
BENCHMARK(DrawEffects)->Unit(benchmark::kMillisecond);
}  // namespace
