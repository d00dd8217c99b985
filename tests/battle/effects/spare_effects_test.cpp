// Shows what no fight asks for yet. To look at it: PICTURES=FOLDER build/test/battle_effects_test
// --gtest_filter='Spare*'
#include <cstdlib>

#include "battle/effects/effect_instance.hpp"
#include "battle/effects/effect_rows.hpp"
#include "battle/effects/render_info_model_effect.hpp"
#include "drawing/painter.hpp"
#include "engine/application.hpp"
#include "engine/camera.hpp"
#include "engine/clip_player.hpp"
#include "support/battlefield.hpp"

namespace {
// Screen::Size comes first because Look makes its canvas as large as the screen, and `seen` can be
// compared only with a picture of the same size.
struct SpareEffectsTest : testing::Test, Battlefield {
  SpareEffectsTest() {
    Screen::Size(480, 270);
    auto* eye = SceneObject::New("Eye")->Add<Camera>();
    eye->object->localPosition = {3, 3, -6};
    // From (3, 3, -6) the way (-3, -2, 6) leads to (0, 1, 0), a metre above the spot where the
    // player is put for each effect.
    eye->object->localRotation = Quat::Look(Vec3{-3, -2, 6});
    auto* ground = SceneObject::New("Ground")->Add<MeshRenderer>();
    ground->ShowSolid(Mesh::Quad(), {0.35f, 0.4f, 0.35f});
    ground->object->localScale = {30, 30, 1};
    ground->object->localRotation = Quat::Euler({90, 0, 0});
    // Just below zero, so that effects lying at height 0 are not in the same plane as the ground.
    ground->object->localPosition = {0, -0.01f, 0};
    SceneObject::New("Body", player)->Add<MeshRenderer>()->ShowSolid(Mesh::Capsule(0.3f, 1.8f), {0.7f, 0.7f, 0.8f});
  }
  // How many points of the picture differ from the one before.
  int Look(const std::string& name) {
    Canvas canvas(Screen::Width(), Screen::Height());
    Painter().Draw(canvas);
    const Texture& picture = canvas.Picture();
    // Pictures are written only when PICTURES names a folder; the count below is made either way.
    if (const char* folder = std::getenv("PICTURES")) SavePicture(std::string(folder) + "/" + name + ".png");
    int changed = 0;
    // On the first call `seen` is empty, so nothing is compared and the result is 0. That is why a
    // test looks once at the empty scene before it counts.
    for (std::size_t i = 0; i < seen.size(); ++i) changed += seen[i] != picture.pixels[i];
    seen = picture.pixels;
    return changed;
  }
  std::vector<Color32> seen;
};
}  // namespace

TEST_F(SpareEffectsTest, AreSeen) {
  Look("None");
  for (const EffectRow& row : EffectRows::Spare) {
    player->localPosition = {};
    // The offset lifts most effects to the middle of the body, while upright ones start at the
    // feet.
    const float height = row.name == "DamageBomField" ? 3 : row.usual.isUpright ? 0 : 1;
    const int number = EffectInstance::Request(row.name, player, EffectForm{.offset = Up * height});
    const std::string name(row.name);
    int most = 0;
    for (int i = 1; i <= 25; ++i) {
      Wait(0.02f);
      // Tracers need a moving carrier. The sideways step grows with i, so the path bends: after 25
      // steps the player is at x 3.75 and z 3.25.
      if (name.ends_with("Tracer")) player->localPosition += Vec3{0.15f, 0, 0.01f * static_cast<float>(i)};
      // True for i = 7, 16 and 25, which is 0.14, 0.32 and 0.5 seconds after the request. The
      // largest change counts, so an effect may be faint at two of these moments.
      if (i % 9 == 7) most = std::max(most, Look(name + "_" + std::to_string(i)));
    }
    EXPECT_GT(most, 500) << name;
    EffectInstance::Kill(number);
    EffectInstance::Kill();
    player->localPosition = {};
    Wait(0.02f);
    // Makes the empty scene the picture to compare with again. Otherwise the next effect would
    // also be credited with the disappearance of this one.
    Look("None");
  }
}

TEST_F(SpareEffectsTest, ModelsLookAsTheirCarriersSay) {
  // The carrier's tiny values stand for looks, a hundredth being one whole. Halfway through the
  // clip x is 0.005, which shifts the texture by -0.5, from 0.2 to -0.3.
  const auto carry = [](SceneObject& model, float part) {
    SceneObject& carrier = *model.FindBelow("ef_anim_Ring");
    carrier.localPosition = {part * 0.01f, 0, 0.01f};
    carrier.localRotation = Quat::Euler({0, part * 0.01f, 0});
  };
  Clips::Register("Glow", {.length = 0.5f, .tracks = {{carry}}});
  SceneObject* model = SceneObject::New("Model");
  // Stays inactive until its parts, carriers, clip and settings are all in place.
  model->SetActive(false);
  model->localPosition = {1, 1, 0};
  std::vector<MeshRenderer*> parts;
  for (const char* name : {"Ring", "Core"}) {
    parts.push_back(SceneObject::New(name, model)->Add<MeshRenderer>());
    parts.back()->ShowSolid(Mesh::Round({1, 1, 1}), {1, 1, 1});
    parts.back()->material.textureOffset = {0.2f, 0};
  }
  SceneObject::New("ef_anim_Ring", model);
  SceneObject::New("ef_anim_Other", model);
  model->Add<ClipPlayer>()->Add("Glow");
  auto* info = model->Add<RenderInfoModelEffect>();
  // One repetition after the first run: two runs of 0.5 seconds, so one second in all.
  info->m_loopCount = 1;
  info->m_materialColorScale = {0.5f, 1, 1, 0.8f};
  model->SetActive(true);
  Wait(0.1f);
  Look("Model_None");
  EXPECT_FALSE(info->IsPlaying() || parts[0]->IsEnabled());

  info->Play();
  Wait(0.26f);
  EXPECT_GT(Look("Model"), 100);
  const Material &ring = parts[0]->material, &core = parts[1]->material;
  EXPECT_NEAR(ring.textureOffset.x, 0.2f - 0.5f, 0.05f);
  EXPECT_NEAR(ring.color.g, 0.5f, 0.06f);
  EXPECT_FLOAT_EQ(ring.color.r, 0.5f);
  EXPECT_NEAR(ring.color.a, 0.8f, 1e-4f);
  EXPECT_FLOAT_EQ(core.textureOffset.x, 0.2f) << "a carrier belongs to one part";

  GameSystem::PauseOn(GameSystem::Pause::EFFECT, *player);
  info->Pause();
  // Twice as long as the whole play, so it would be over if time ran on during the pause.
  // Afterwards 0.26 + 0.5 seconds lie in the second run, and 0.5 more are past its end.
  Wait(2);
  EXPECT_TRUE(info->IsPause() && info->IsPlaying());
  GameSystem::PauseOff(GameSystem::Pause::EFFECT, *player);
  info->Resume();
  Wait(0.5f);
  EXPECT_TRUE(info->IsPlaying()) << "once more";
  Wait(0.5f);
  EXPECT_FALSE(info->IsPlaying() || parts[0]->IsEnabled());

  // With -1 it repeats until PlayKill; 3 seconds are six runs of the clip.
  info->m_loopCount = -1;
  info->Play();
  Wait(3);
  EXPECT_TRUE(info->IsPlaying());
  info->PlayKill();
  Wait(0.1f);
  EXPECT_FALSE(info->IsPlaying() || parts[0]->IsEnabled());
}
