/*
 * Checks the pictures made of people, weapons and enemies by comparing their whole pixel lists and
 * by counting opaque pixels. The number of root scene objects is taken before and compared
 * afterwards, so a stage built for a picture has to be gone again.
 */
#include "drawing/portraits.hpp"

#include <algorithm>
#include <gtest/gtest.h>

#include "drawing/pictures.hpp"
#include "engine/scenes.hpp"
#include "engine/texture.hpp"
#include "resources/placeholders.hpp"
#include "support/game_engine.hpp"

namespace {
struct PortraitsTest : testing::Test {
  GameEngine engine;

  static std::vector<Color32> Picture(AssetKind kind, std::string name) {
    return Placeholders::MakeTexture({.kind = kind, .name = std::move(name)})->pixels;
  }
};
constexpr auto Story = AssetKind::IllustStoryEventCharacter, Companion = AssetKind::IllustLobbyGearmaid;
}  // namespace

TEST_F(PortraitsTest, ShowWhoeverTheNameTells) {
  const std::size_t before = Scenes::Roots().size();
  const auto ember = Picture(Companion, "chara_weapon_00001");
  EXPECT_EQ(Picture(Companion, "chara_weapon_00001_2"), ember) << "another picture of the same person";
  EXPECT_NE(Picture(Companion, "chara_weapon_00007"), ember);

  for (const auto& person : {ember, Picture(Story, "chara_80000_0")}) {
    // The tenth pixel from the end lies near the last corner, away from the figure.
    EXPECT_EQ(person[person.size() - 10].a, 0) << "the stage is seen around her";
    // More than a sixth of the pixels must be opaque, so an empty picture fails.
    EXPECT_GT(std::ranges::count(person, 255, &Color32::a), std::ssize(person) / 6);
  }

  EXPECT_TRUE(Pictures::IsPerson("t_01_Dortan Image"));
  EXPECT_NE(Pictures::Get("t_01_Dortan Image", 40).pixels, Pictures::Get("Miravel", 40).pixels);
  EXPECT_EQ(Scenes::Roots().size(), before) << "nothing stays on the screen";
}

TEST_F(PortraitsTest, ShowWeaponsAndEnemiesAsTheyAreInAFight) {
  const std::size_t before = Scenes::Roots().size();
  const auto& sword = Pictures::Get("Oak Blade", 40).pixels;
  EXPECT_EQ(Pictures::Get("weapon_01", 40).pixels, sword) << "by its icon and by its name";
  EXPECT_EQ(sword.back().a, 0);
  // Differing from the sword isn't enough, since an empty picture would differ too; hence the
  // count of opaque pixels.
  for (const std::string name : {"weapon_02", "weapon_17", "enemy 101", "enemy 316"}) {
    const auto& picture = Pictures::Get(name, 40).pixels;
    EXPECT_NE(picture, sword) << name;
    EXPECT_GT(std::ranges::count(picture, 255, &Color32::a), 60) << name;
  }
  // Asks for full alpha as well, because the clear background may have a low red value too.
  const auto isDark = [](Color32 color) { return color.a == 255 && color.r < 128; };
  EXPECT_TRUE(std::ranges::any_of(Pictures::Get("enemy 9126", 40).pixels, isDark))
      << "however far a giant has to stand";
  EXPECT_EQ(Scenes::Roots().size(), before) << "nothing stays on the screen";
}
