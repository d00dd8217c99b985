/*
 * Runs battle effects in a small scene and checks what can be seen of them as time passes. Two
 * ways of making them are covered: ParticleEffectManager hands out objects with handles, and
 * EffectInstance takes a name and returns a number with which to end the effect. Tests make
 * effects, let time run with Wait, and then count them or measure the corners of their meshes.
 * Much depends on reuse: an ended effect's object may serve the next one, so old handles, numbers
 * and settings must not reach it.
 */
#include <gmock/gmock.h>
#include <numbers>

#include "base/file.hpp"
#include "battle/effects/effect_data.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/effects/effect_looks.hpp"
#include "battle/effects/effect_rows.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/effects/render_info.hpp"
#include "battle/effects/running.hpp"
#include "engine/camera.hpp"
#include "engine/clip_player.hpp"
#include "engine/texture.hpp"
#include "resources/placeholders.hpp"
#include "support/allocations.hpp"
#include "support/battlefield.hpp"
#include "support/temporary_folder.hpp"

using Effects = ParticleEffectManager;
using Category = Effects::Category;

namespace {
// Battlefield is a base and therefore built before the members, so the manager exists when the
// reference below is bound to it.
struct EffectsTest : testing::Test, Battlefield {
  Effects& effects = *Global::particleEffectManager;

  // Of the effects that the game draws itself.
  int Shown(const std::string& name) const {
    // Counts by the name of the object that carries the particles, so it tells how many exist, not
    // whether they draw anything.
    int count = 0;
    for (auto* particles : effects.object->GetAllBelow<ParticleSystem>()) count += particles->object->name == name;
    return count;
  }
  // The corners of all their pieces, in the world.
  std::vector<Vec3> Corners(const std::string& name) const {
    std::vector<Vec3> corners;
    for (auto* particles : effects.object->GetAllBelow<ParticleSystem>())
      if (particles->object->name == name)
        for (auto* renderer : particles->object->GetAllBelow<MeshRenderer>())
          for (Vec3 corner : renderer->mesh.vertices) corners.push_back(renderer->object->LocalToWorld().Point(corner));
    return corners;
  }
  template <class Measure>
  float Most(const std::string& name, Measure measure) const {
    // Starting from 0, this also returns 0 when there are no corners or all measures are negative.
    float most = 0;
    for (Vec3 corner : Corners(name)) most = std::max(most, measure(corner));
    return most;
  }
  // The eye stands 10 behind the origin and 1 above it; the measure of width in KeepToTheirMoments
  // relies on this distance.
  static void LookOn() { SceneObject::New("Eye")->Add<Camera>()->object->localPosition = {0, 1, -10}; }
};
}  // namespace

TEST_F(EffectsTest, EndByThemselvesOrWhenTheyAreKilled) {
  effects.CreateOneShot_Direct({Category::Enemy, "EN1534_Breath_Hit"}, Effects::None, {1, 2, 3}, {});
  Handle<EntityEffect> loop = effects.CreateLoop_Direct({Category::Enemy, "EN1534_Breath"}, Effects::None, {}, {});
  Running held = KillAtEnd(effects.CreateLoop_Direct({Category::Buff, "Adverse_Blindness"}, Effects::None, {}, {}));
  EXPECT_EQ(CountEffects(), 3u);
  // The one-shot has run out by now, while the two loops go on until somebody ends them.
  Wait(5);
  EXPECT_EQ(CountEffects(), 2u);
  // Letting go of a Running ends its effect in the way chosen when it was wrapped: KillAtEnd at
  // once, FadeAtEnd after a while.
  held = nullptr;
  loop->End();
  EXPECT_FALSE(loop);
  Wait(0.1f);
  EXPECT_EQ(CountEffects(), 0u);

  loop = effects.CreateLoop_Direct({Category::Enemy, "EN1534_Breath"}, Effects::None, {}, {});
  // Breaking the loop only stops the particles; the effect and its handle stay until End.
  loop->ImmediateLoopBreak();
  Wait(1);
  ASSERT_TRUE(loop) << "whoever made it kills it";
  EXPECT_TRUE(loop->Root()->GetBelow<ParticleSystem>()->HasStopped());
  loop->End();

  Running fading = FadeAtEnd(effects.CreateLoop_Direct({Category::Enemy, "EN1534_Breath"}, Effects::None, {}, {}));
  fading = nullptr;
  // Still counted after 0.1 seconds, because it fades; a second later it is gone.
  Wait(0.1f);
  EXPECT_EQ(CountEffects(), 1u);
  Wait(1);
  EXPECT_EQ(CountEffects(), 0u);
}

TEST_F(EffectsTest, AreUsedAgainAsTheyWereMade) {
  const Effects::ResourceKey key{Category::Enemy, "Glow"};
  const auto make = [&](const EffectOption& option) {
    return effects.CreateOneShot_Target(key, Effects::None, player, {0, 1, 0}, {0, 90, 0}, option);
  };
  // Sets as many options as possible, so that anything left over would show when the object is
  // used again.
  Handle<EntityEffect> first =
      make({.EffectScale = {3, 3, 3}, .EffectLife = 0.1f, .StartColor = Color{1, 0, 0}, .RootScale = {2, 2, 2}});
  first->Pause();
  first->Play();
  SceneObject& place = *first->object;
  const auto& particles = *place.GetBelow<ParticleSystem>();
  // Only x is given; the two empty values leave y and z at the 3 of EffectScale.
  first->ChangeObjectScale("@Scale", 5, {}, {});
  EXPECT_EQ(particles.object->localScale, (Vec3{5, 3, 3}));
  Wait(0.2f);
  EXPECT_FALSE(first);
  // The object is put to sleep rather than destroyed, which is why place and particles can still
  // be used below.
  EXPECT_FALSE(place.IsActive());

  Handle<EntityEffect> second = effects.CreateLoop_Direct(key, Effects::None, {}, {});
  // The same object returns for the same key, even though a loop is asked for now instead of a
  // one-shot.
  ASSERT_EQ(second->object, &place);
  EXPECT_FALSE(first) << "who had it before does not have the next one";
  // From here on, each value that the first effect changed must be back at its default: scales,
  // offset, colour and visibility.
  EXPECT_EQ(place.localScale, (Vec3{1, 1, 1}));
  EXPECT_EQ(particles.object->localScale, (Vec3{1, 1, 1}));
  EXPECT_EQ(particles.object->Position(), Vec3());
  EXPECT_EQ(particles.startColor, (Color{1, 0.9f, 0.7f}));
  EXPECT_TRUE(particles.object->IsActive() && particles.object->GetBelow<MeshRenderer>()->IsEnabled());
  Wait(5);
  EXPECT_TRUE(second) << "it repeats now";
  // An object at work is not handed out twice, so this request gets another one.
  EXPECT_NE(make({}), second) << "it is still at work";
  second->End();

  second = effects.CreateLoop_Direct(key, Effects::None, {}, {});
  // Switching off a trail changes the parts themselves, and such an object is not taken up again.
  second->SetActive_Trail(false);
  second->End();
  Wait(0.02f);
  EXPECT_NE(make({})->object, &place) << "its parts are no longer as they were made";
  effects.Kill(Category::All);
  effects.UnloadResource(Category::All);
  // Unloaded objects disappear with the next frame, so one has to pass before the children are
  // counted.
  Wait(0.02f);
  EXPECT_EQ(effects.object->ChildCount(), 0);

  make({});
  effects.Kill(Category::All);
  effects.UnloadResource(Category::All);
  // Made before that frame has passed, so the pending removal must leave this one alone.
  second = effects.CreateLoop_Direct(key, Effects::None, {}, {});
  Wait(0.02f);
  EXPECT_TRUE(second) << "it doesn't go with those that were unloaded";
}

TEST_F(EffectsTest, LookLikeTheLastWordOfTheirNames) {
  auto* particles = SceneObject::New("Shown")->Add<ParticleSystem>();
  // Returns the address of the layers, not their contents: two names are alike only if they lead
  // to the very same table. The component is shared by all calls.
  const auto layers = [&](std::string_view name) {
    ShowLook(*particles, name);
    return particles->Layers().data();
  };
  constexpr std::pair<const char*, const char*> cases[]{{"EN1111_DarknessMist_Spine", "EN1111_DarknessMist_Hand"},
                                                        {"BulletBow_PA07_Glow", "EN9125_Body"},
                                                        {"GunSlash_PA11_GunRicochet", "JetBoots_PA02_Spark"},
                                                        {"EN1338_Shockwave", "EN1338_Stamp"},
                                                        {"Adverse_Wirelock_Wire", "EN1540_Wire"}};
  for (auto& [name, like] : cases) EXPECT_EQ(layers(name), layers(like)) << name;
  // Ending in the same letters is not enough: the first name has no separate last word.
  EXPECT_NE(layers("SpecialVessaSign"), layers("EN1520_Laser_Sign"));
}

TEST_F(EffectsTest, OfFilesMoveEachTimeAndLoseTheirParts) {
  // Clip and builder have to be registered before the first effect asks for them. The builder
  // stands in for a file: a model with one clip of half a second and two numbered blades.
  Clips::Register("Unfold", {.length = 0.5f});
  Placeholders::Register(AssetKind::EffectBattle, [](SceneObject& fan, const Asset&) {
    fan.Add<ClipPlayer>()->Add("Unfold");
    for (const char* blade : {"Blade@Child_02", "Blade@Child_12"}) SceneObject::New(blade, &fan)->Add<ParticleSystem>();
  });
  Handle<EntityEffect> fan;
  // The second round gets its fan after the first has ended, and the clip must start from 0 again
  // instead of staying at its end.
  for (int time : {1, 2}) {
    if (fan) fan->End();
    fan = effects.CreateLoop_Direct({Category::Enemy, "Fan"}, Effects::None, {}, {});
    const auto& clips = *fan->object->GetBelow<ClipPlayer>();
    Wait(0.2f);
    EXPECT_NEAR(clips.Find("Unfold")->time, 0.2f, 0.05f) << time;
    Wait(1);
    // 1.2 seconds have passed, more than the clip's 0.5, so it has switched itself off.
    EXPECT_FALSE(clips.Find("Unfold")->isEnabled) << time;
  }
  // The number is compared as a whole: 2 means Child_02 and not Child_12, which ends in the same
  // digit.
  fan->Invalidate_Child(2);
  EXPECT_FALSE(fan->object->FindBelow("Blade@Child_02")->IsActive());
  EXPECT_TRUE(fan->object->FindBelow("Blade@Child_12")->IsActive());
}

TEST_F(EffectsTest, TakeNoMemoryAfterTheFirst) {
  const auto show = [&] {
    effects.CreateOneShot_Target({Category::Enemy, "EN1534_Breath_Hit"}, Effects::None, player);
    // Lives until the end of the lambda and is killed there, after the wait.
    const Running held =
        KillAtEnd(effects.CreateLoop_Direct({Category::Buff, "Adverse_Blindness"}, Effects::None, {}, {}));
    Wait(2);
  };
  show();
  // The loop of the first pass is killed only as that pass returns, so this second pass is the
  // first that can use it again. Counting starts after both.
  show();
  Allocations allocations;
  show();
  EXPECT_EQ(allocations.Stop(), 0);
}

TEST_F(EffectsTest, AreKilledByOwnerOrKind) {
  // Each call gives a label of its own, which tells two owners within one category apart.
  const auto mine = effects.OrderLabel(Category::Enemy), others = effects.OrderLabel(Category::Enemy);
  auto make = [&](Category category, Effects::Label label) {
    effects.CreateLoop_Direct({category, "Glow"}, label, {}, {});
    effects.CreateOneShot_Direct({category, "Glow"}, label, {}, {});
  };
  make(Category::Enemy, mine);
  make(Category::Enemy, others);
  make(Category::Chip, Effects::None);
  auto left = [&] {
    // A killed effect leaves the count only after a frame has run.
    Wait(0.02f);
    return CountEffects();
  };
  effects.Kill(Category::Enemy, mine, Effects::Control::OneShot);
  // Six were made. This takes one one-shot of mine, the next call my remaining loop, the third
  // both effects of the other owner; the two of the chip are left for the last.
  EXPECT_EQ(left(), 5u);
  effects.Kill(Category::Enemy, mine);
  EXPECT_EQ(left(), 4u);
  effects.Kill(Category::Enemy);
  EXPECT_EQ(left(), 2u);
  effects.Kill(Category::All);
  EXPECT_EQ(left(), 0u);
}

TEST_F(EffectsTest, GoWithTheirTargetsAndStayWhenThoseAreGone) {
  SceneObject *from = SceneObject::New("From"), *to = SceneObject::New("To");
  from->localPosition = {0, 3, 0};
  to->localPosition = {4, 3, 0};
  from->localRotation = Quat::Euler({0, 90, 0});
  const Effects::ResourceKey key{Category::Enemy, "Glow"};
  auto* worn = effects.CreateLoop_Target(key, Effects::None, from, {0, 1, 0});
  // The target stands at a height of 3 and is turned by 90 degrees; these options keep the effect
  // at height 0 and unturned.
  auto* onGround = effects.CreateLoop_Target(key, Effects::None, from, {}, {},
                                             {.DisableAttachRotation = true, .EnableLockPositionY = true});
  auto* wire = effects.CreateLoop_Connect(key, Effects::None, from, to);
  // The offset of 1 belongs to the root, while the effect's object stands exactly at the target.
  // This is why the object is compared with the bare target further down.
  EXPECT_EQ(worn->Root()->Position(), (Vec3{0, 4, 0}));
  EXPECT_EQ(onGround->object->Position(), (Vec3{0, 0, 0}));
  EXPECT_EQ(onGround->object->Rotation(), Quat());
  // A connecting effect is as long as the way between its ends, here from x = 0 to 4, and points
  // along it.
  EXPECT_FLOAT_EQ(wire->Root()->Get<ParticleSystem>()->length, 4);
  EXPECT_NEAR((wire->object->Rotation() * Forward).x, 1, 1e-5f);
  from->localPosition = {2, 3, 0};
  Wait(0.02f);
  EXPECT_EQ(worn->object->Position(), (Vec3{2, 3, 0}));
  EXPECT_FLOAT_EQ(wire->Root()->Get<ParticleSystem>()->length, 2);
  // With its target gone, the effect keeps the last place instead of ending or jumping to the
  // origin.
  from->DestroyNow();
  Wait(0.1f);
  EXPECT_EQ(worn->object->Position(), (Vec3{2, 3, 0}));
}

TEST_F(EffectsTest, StandStillInPausesAndDelays) {
  // The speed shortens the delay as well: 0.5 / 2 = 0.25 seconds, followed by half of the
  // particles' life.
  auto* effect = effects.CreateOneShot_Direct({Category::Enemy, "Glow"}, Effects::None, {}, {},
                                              {.DelayTime = 0.5f, .EffectLife = 1, .Speed = 2});
  Handle<EntityEffect> handle = effect;
  auto isVisibleAfter = [&](float seconds) {
    Wait(seconds);
    // Tells whether the effect still exists, not whether it is drawn; for that the test asks
    // picture.
    return static_cast<bool>(handle);
  };
  const float life = effect->Root()->Get<ParticleSystem>()->Life() / 2;  // at twice the speed
  const auto& picture = *effect->Root()->GetBelow<MeshRenderer>();
  EXPECT_TRUE(isVisibleAfter(0.1f));
  EXPECT_FALSE(picture.IsEnabled()) << "nobody sees it before it begins";
  // Together with the first 0.1 this makes 0.2 + life, about 0.05 seconds before the end at 0.25 +
  // life.
  EXPECT_TRUE(isVisibleAfter(0.14f + life - 0.04f));
  EXPECT_TRUE(picture.IsEnabled());
  // Two pauses at once, by the manager and by the effect's owner. Each must be lifted by its own
  // Play, and the time in between does not count.
  effects.Pause();
  effect->Pause();
  EXPECT_TRUE(isVisibleAfter(3));
  effects.Play();
  EXPECT_TRUE(isVisibleAfter(3)) << "its owner has paused it, too";
  effect->Play();
  // Only about 0.05 seconds were left, so 0.12 are enough to finish it.
  EXPECT_FALSE(isVisibleAfter(0.12f));
}

TEST_F(EffectsTest, OfTheGameTakeTurns) {
  // Nine requests, but no more than three of this name exist at a time.
  for (int i = 0; i < 9; ++i) EffectInstance::Request("SlashHitmark", Vec3{});
  EXPECT_EQ(Shown("SlashHitmark"), 3);
  SceneObject* enemy = SceneObject::New("Enemy");
  std::vector<int> held;
  for (int i = 0; i < 7; ++i) held.push_back(EffectInstance::Request("EN1518_Fireball", enemy));
  Wait(2);
  EXPECT_EQ(Shown("SlashHitmark"), 0);
  EXPECT_EQ(Shown("EN1518_Fireball"), 7) << "as long as they are asked for";
  // Kill lets this effect run out, so it still counts right away and is gone a second later.
  EffectInstance::Kill(held[1]);
  EXPECT_EQ(Shown("EN1518_Fireball"), 7) << "it runs out";
  Wait(1);
  EXPECT_EQ(Shown("EN1518_Fireball"), 6);
  const int next = EffectInstance::Request("EN1518_Fireball", enemy);
  // The number was used up by the first Kill. Were it given out again, this would end the new
  // fireball.
  EffectInstance::Kill(held[1]);
  Wait(1);
  EXPECT_EQ(Shown("EN1518_Fireball"), 7) << "an old number does not end the next one";
  EXPECT_NE(next, held[1]);
  // Without their target the held effects end too, though nobody has killed them.
  enemy->DestroyNow();
  Wait(1);
  EXPECT_EQ(Shown("EN1518_Fireball"), 0);

  for (const char* effect : {"JustAttackMark", "EN1510_Shield"}) {
    // These two do not run out: Kill removes them at once.
    EffectInstance::Kill(EffectInstance::Request(effect, player));
    EXPECT_EQ(Shown(effect), 0) << "the moment is over";
  }
  EffectInstance::Request("PressSmoke", Vec3{});
  // During this pause the smoke does not age, so two seconds later it is still there. Kill without
  // a number removes it all the same.
  GameSystem::PauseOn(GameSystem::Pause::EFFECT, *player);
  Wait(2);
  EXPECT_EQ(Shown("PressSmoke"), 1);
  EffectInstance::Kill();
  EXPECT_EQ(Shown("PressSmoke"), 0);
}

TEST_F(EffectsTest, OfEveryRowShowAndEnd) {
  LookOn();
  std::vector<std::pair<const EffectRow*, int>> held;
  std::vector<std::string> unseen;
  // Every row of these tables is requested at once on the same target. A row passes if it draws
  // something at some moment, stays if it is held, and leaves nothing behind.
  for (auto& rows : {EffectRows::Hits, EffectRows::Bodies, EffectRows::Arts, EffectRows::Darkers, EffectRows::Natives,
                     EffectRows::Machines, EffectRows::Dragons, EffectRows::Spare})
    for (const EffectRow& row : rows) {
      const int number = EffectInstance::Request(row.name, player, EffectForm{});
      // Rows that are not held must end by themselves, so their numbers are not kept.
      if (row.usual.isHeld) held.emplace_back(&row, number);
      unseen.emplace_back(row.name);
    }
  player->localPosition.x = 1;  // trails need a way
  for (int i = 0; i < 15; ++i) {
    Wait(0.1f);
    // Looks every tenth of a second, because short effects are visible for a moment only; having
    // been seen once is enough.
    std::erase_if(unseen, [&](const std::string& name) { return !Corners(name).empty(); });
  }
  // Compared with an empty list so that a failure prints the names that were never seen.
  EXPECT_THAT(unseen, testing::ElementsAre());
  Wait(2);
  for (auto& [row, number] : held) {
    // 3.5 seconds have passed, and each held effect must still exist exactly once.
    EXPECT_EQ(Shown(std::string(row->name)), 1) << row->name;
    EffectInstance::Kill(number);
  }
  Wait(1.2f);  // the smoke behind a grenade stays for a second
  for (auto* particles : effects.object->GetAllBelow<ParticleSystem>()) ADD_FAILURE() << particles->object->name;
}

TEST_F(EffectsTest, KeepToTheirMoments) {
  LookOn();
  // Width as the eye sees it: a corner at x = 2 and z = 10 is 20 away from the eye and counts as
  // 1.
  const auto aside = [](Vec3 at) { return std::abs(at.x) * 10 / (at.z + 10); };  // at the player's distance
  const auto away = [](Vec3 at) { return std::hypot(at.x, at.z); };
  const auto height = [](Vec3 at) { return at.y; };
  const auto isRed = [&] {
    // The first colour found decides for the whole picture.
    for (auto* picture : effects.object->GetAllBelow<MeshRenderer>())
      for (Color color : picture->mesh.colors) return color.r > color.b;
    return false;
  };
  player->localPosition = {};
  EffectInstance::Request("JustAttackMark", player);
  Wait(0.02f);
  // The mark begins wide and without red, then draws together to a width of 1 and turns red within
  // 0.14 seconds.
  EXPECT_NEAR(Most("JustAttackMark", aside), 2.7f, 0.2f);
  EXPECT_FALSE(isRed());
  Wait(0.12f);
  EXPECT_NEAR(Most("JustAttackMark", aside), 1, 0.01f);
  EXPECT_TRUE(isRed());
  Wait(5);
  EXPECT_NEAR(Most("JustAttackMark", aside), 1, 0.01f) << "as long as the moment lasts";
  EffectInstance::Kill();

  EffectInstance::Request("CommonSlash", Vec3{},
                          Slash{.radius = 6, .inner = 5, .count = 2, .space = 1, .seconds = 0.5f});
  Wait(0.24f);
  EXPECT_NEAR(Most("CommonSlash", away), 6, 0.01f);
  // Two arcs with a space of 1 lie evenly around the middle, the upper one at 0.5.
  EXPECT_NEAR(Most("CommonSlash", height), 0.5f + 0.3f, 0.01f) << "half the space, and some thickness";
  float last = 0;
  // Keeps the angle of the last corner only, which is the front end of the arc.
  for (Vec3 corner : Corners("CommonSlash")) last = std::atan2(corner.z, corner.x);
  // The arc starts at -75 degrees, nearly behind, and sweeps 330 in all. An even sweep reaches
  // 0.48 * 330 - 75 = 83.4 after 0.24 seconds, within the 8 allowed around 90.
  EXPECT_NEAR(last * 180 / std::numbers::pi_v<float>, 330 / 2 - 75, 8) << "half its way, from behind over the right";
  EffectInstance::Request("CommonSlash", Vec3{}, 2);
  // By now 0.54 seconds have passed and the first slash of 0.5 is over, so only the second is
  // measured.
  Wait(0.3f);
  EXPECT_NEAR(Most("CommonSlash", away), 2, 0.01f) << "the next one has its own form";
  EffectInstance::Kill();

  EffectInstance::Request("TwinDaggar_PA01_Slash", Vec3{});
  Wait(0.1f);
  EXPECT_LT(Most("TwinDaggar_PA01_Slash", height), 0.5f);
  Wait(0.17f);
  EXPECT_NEAR(Most("TwinDaggar_PA01_Slash", height), 2.6f, 0.1f);
  EffectInstance::Kill();

  EffectInstance::Request("EN1518_FlamePillar", Vec3{}, EffectForm{.size = 2.5f, .length = 7.5f, .lead = 1.25f});
  Wait(1.2f);
  // 1.2 seconds are still within the lead of 1.25; half a second later the pillar has its full
  // length.
  EXPECT_LT(Most("EN1518_FlamePillar", height), 4);
  Wait(0.5f);
  EXPECT_NEAR(Most("EN1518_FlamePillar", height), 7.5f, 0.1f);
}

TEST_F(EffectsTest, LeaveSmokeWhereTheirTargetsWere) {
  LookOn();
  // Frames per second: the smoke must lie along the same way at either rate.
  for (int frames : {30, 60}) {  // a second
    player->localPosition = {};
    const int trail = EffectInstance::Request("SnowTracer", player, 0.1f);
    for (int i = 0; i < frames / 2; ++i) {
      engine.Frame(1.0f / static_cast<float>(frames));
      // 20 units a second for half a second, moved after each frame, so the first frame still sees
      // the target at 0.
      player->localPosition.x += 20.0f / static_cast<float>(frames);
    }
    // Starts from the far end of the way, so that the first corner found can only lower it.
    float first = 10, last = 0;
    for (Vec3 corner : Corners("SnowTracer")) {
      first = std::min(first, corner.x);
      last = std::max(last, corner.x);
    }
    EXPECT_NEAR(first, 0, 0.3f) << frames;
    EXPECT_GT(last, 7) << frames;
    EffectInstance::Kill(trail);
    // Old smoke has to be gone before the next rate is measured, since the corners are found by
    // name alone.
    Wait(2);
  }
}

TEST_F(EffectsTest, OfTheGameTakeNoMemoryAfterTheFirst) {
  LookOn();
  const auto show = [&] {
    for (const char* effect : {"EN1518_Breath", "DigSmoke", "SlashHitmark", "EN0110_Electric"})
      EffectInstance::Request(effect, player, EffectForm{.seconds = 0.5f});
    Wait(3);
  };
  show();
  Allocations allocations;
  show();
  EXPECT_EQ(allocations.Stop(), 0);
}

TEST_F(EffectsTest, OfTheGameAreCutFromADeliveredSheet) {
  // The sheet is shared by all particle systems, so the drawn one is kept here and put back at the
  // end.
  const ParticleSheet drawn = ParticleSystem::Sheet();
  const TemporaryFolder folder;
  const auto file = folder.path / "effects.png";
  EXPECT_FALSE(EffectData::ShowSheet(file));
  ASSERT_TRUE(WriteFile(file, "a letter"));
  EXPECT_FALSE(EffectData::ShowSheet(file));
  // Neither a missing file nor one that is no picture may replace the sheet in use.
  EXPECT_EQ(ParticleSystem::Sheet().texture, drawn.texture);

  // Red grows to the right, green downwards, by one for each cell of the grid.
  Texture sheet("", 64, 64);
  // Rows are stored from the bottom up, so the loop starts with the lowest. The pixel at x = 30, y
  // = 42 gets 30 / 8 = 3 and 42 / 8 = 5: column 3, row 5, the cell expected for Star.
  for (int y = 63; y >= 0; --y)
    for (int x = 0; x < 64; ++x) sheet.pixels.push_back({static_cast<uint8_t>(x / 8), static_cast<uint8_t>(y / 8)});
  ASSERT_TRUE(WriteFile(file, EncodePng(sheet)));
  ASSERT_TRUE(EffectData::ShowSheet(file));
  LookOn();
  using L = ParticleLayer;
  const struct {
    L::Cell cell;
    int column, row;
    bool isMirrored = false;
    // With a painted number this one chooses the cell of the sheet: the last case names Beam but
    // expects column 7, row 6 instead of 0, 0.
    int painted = -1;
  } cases[]{{L::Smoke, 7, 0}, {L::Star, 3, 5},  {L::Flame, 6, 1, true},
            {L::Beam, 0, 0},  {L::Plain, 1, 1}, {L::Beam, 7, 6, false, EffectData::STONE_0}};
  for (const auto& one : cases) {
    const L layers[]{{.kind = L::Line, .cell = one.cell, .painted = one.painted, .isHeld = true}};
    auto* particles = SceneObject::New("Shown")->Add<ParticleSystem>();
    particles->Show(layers);
    particles->Restart();
    Wait(0.1f);
    const auto* shown = particles->object->GetBelow<MeshRenderer>();
    ASSERT_FALSE(shown->mesh.uv.empty());
    const Texture& texture = *shown->material.mainTexture;
    for (Vec2 uv : shown->mesh.uv) {
      // Works only for corners slightly inside their cell: one exactly on the right or upper edge
      // would read the neighbour.
      const auto pixel = texture.pixels[static_cast<std::size_t>(uv.y * 64) * 64 + static_cast<std::size_t>(uv.x * 64)];
      EXPECT_EQ(pixel.r * 10 + pixel.g, one.column * 10 + one.row) << one.cell;
    }
    // A mirrored cell runs from right to left, so its first corner has the greater u.
    EXPECT_EQ(shown->mesh.uv.front().x > shown->mesh.uv.back().x, one.isMirrored) << one.cell;
    particles->object->Destroy();
  }
  ParticleSystem::Sheet() = drawn;
}

TEST_F(EffectsTest, TexturesMoveOnModels) {
  auto* model = SceneObject::New("Model");
  // Keeps the parts from starting while names and textures are still being filled in.
  model->SetActive(false);  // as long as it is made
  auto add = [&](const char* name, const char* material) {
    auto* renderer = SceneObject::New(name, model)->Add<MeshRenderer>();
    renderer->material.name = material;
    return renderer;
  };
  MeshRenderer *water = add("MeshRoot_1", "water_A (Instance)"), *sign = add("Sign", "sign");
  std::vector<MeshRenderer*> stones;
  for (int i = 0; i < 3; ++i) stones.push_back(add("rand_stone", ""));
  auto* info = model->Add<RenderInfo>();
  info->m_Scale = 2;
  // Names are matched without the "(Instance)" that a material may carry, and an entry that fits
  // no material does no harm.
  info->textures = {{"water_A", {0.3f, -0.5f}}, {"sign", {}, {{0.1f, 0}, {0.2f, 0}}}, {"none", {1, 1}}};
  info->pause = GameSystem::Pause::BG;
  info->ManualInit();
  // A second call must change nothing: the scale stays 2 instead of becoming 4, and one stone out
  // of three stays visible.
  info->ManualInit();
  EXPECT_EQ(water->object->localScale, (Vec3{2, 2, 2}));
  EXPECT_EQ(std::count_if(stones.begin(), stones.end(), [](auto* stone) { return stone->IsEnabled(); }), 1);
  for (int i = 0; i < 4; ++i) info->OnFixedStep();
  // Four steps of 0.3 make 1.2, of which 0.2 remains; four of -0.5 make -2, which is 0 again.
  EXPECT_NEAR(water->material.textureOffset.x, 0.2f, 1e-5f);
  EXPECT_NEAR(water->material.textureOffset.y, 0, 1e-5f);
  // The sign jumps between two given offsets instead of sliding, and the fourth step ends on the
  // second.
  EXPECT_FLOAT_EQ(sign->material.textureOffset.x, 0.2f);
  GameSystem::PauseOn(GameSystem::Pause::BG, *player);
  info->OnFixedStep();
  EXPECT_FLOAT_EQ(sign->material.textureOffset.x, 0.2f);
}

TEST_F(EffectsTest, WhatAModelWearsIsHiddenAndColouredWithIt) {
  auto& look = *SceneObject::New("Model")->Add<RenderInfo>();
  SceneObject& machine = *SceneObject::New("Machine");
  auto& renderer = *machine.Add<MeshRenderer>();
  // The machine is no child of the model; being added is enough for it to be hidden and coloured
  // along with it.
  look.Add(machine);
  look.EnableRender(false);
  look.SetRenderColor({1, 0, 0});
  EXPECT_FALSE(renderer.IsEnabled());
  EXPECT_EQ(renderer.material.color, (Color{1, 0, 0}));
}
