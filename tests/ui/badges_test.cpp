/*
 * Each test puts a badge component on a bare scene object, sets it up and compares the sprite
 * identifiers and texts in view with an expected list. The same component is set up several times
 * in a row, so the later checks also show that nothing of an earlier state stays in view. Only the
 * limited effects change with time, and the test moves that time on by hand through the engine's
 * frames.
 */
#include <gmock/gmock.h>

#include "engine/engine.hpp"
#include "ui/ui_chip_awakening_rank_icon.hpp"
#include "ui/ui_chip_limited_icon.hpp"
#include "ui/ui_ranking_title_banner.hpp"

using testing::ElementsAre;

namespace {
struct BadgesTest : testing::Test {
  Engine engine;

  // The pictures and texts that are seen.
  static std::vector<std::string> Shown(const Component& badge) {
    std::vector<std::string> shown;
    // The lambda is handed to itself as self because it has no name to call itself by. An inactive
    // object ends the walk for its whole subtree. Parents come before their children, and a sprite
    // before a text on the same object, so the expected lists depend on this order.
    auto add = [&](auto& self, const SceneObject& object) -> void {
      if (!object.IsActive()) return;
      if (auto* sprite = object.Get<AtlasSprite>()) shown.push_back(sprite->atlasIdentifier);
      if (auto* text = object.Get<TextMesh>()) shown.push_back(text->text);
      for (auto& child : object.Children()) self(self, *child);
    };
    add(add, *badge.object);
    return shown;
  }
};
}  // namespace

TEST_F(BadgesTest, AFlameForEachAwakenedSkill) {
  auto* icon = SceneObject::New("Icon")->Add<UIChipAwakeningRankIcon>();
  SceneObject* chip = SceneObject::New("Chip");
  chip->localPosition = {10, 20, 0};
  chip->localScale = {64, 64, 1};
  Parameter::Item::Chip::ChipAwakening awakening;
  // Four entries give three pictures, and the one for the finished skill (3 of 3) leads although
  // that skill stands second in the list.
  awakening.Skills = {{0, 3}, {3, 3}, {1, 3}, {1, 3}};
  icon->Init(awakening, 7979, *chip);
  EXPECT_THAT(Shown(*icon),
              ElementsAre("chipawk_flameicon_s_max_n", "chipawk_flameicon_s_blue_n", "chipawk_flame_s_blank_n"));
  EXPECT_EQ(icon->object->localPosition, chip->localPosition);
  // The position is taken over from the chip, but its scale of 64 isn't: the icon ends at 0.5.
  EXPECT_EQ(icon->object->localScale, (Vec3{0.5f, 0.5f, 1}));
  icon->iconSize = UIChipAwakeningRankIcon::IconSize::Large;
  awakening.Skills = {{0, 3}};
  icon->Init(awakening, 7979, *chip);
  EXPECT_THAT(Shown(*icon), ElementsAre("chipawk_flame_l_blank_n2"));
  // An awakening without skills has to take away the flame that the Init before it left.
  icon->Init({}, 0, *chip);
  EXPECT_THAT(Shown(*icon), ElementsAre());
}

TEST_F(BadgesTest, LimitedEffectsTakeTurns) {
  auto* icon = SceneObject::New("Icon")->Add<UIChipLimitedIcon>();
  std::vector<Tarvex::Common::O::Item::ChipLimitEffectParam> effects(4);
  effects[0].effectID = 5;  // has no badge
  effects[1].effectID = 2;  // shares one with the next
  effects[2].effectID = 8;
  effects[3].effectID = 4;
  icon->InitChipLimitedIcon(effects, {1, 2, 3});
  // Four effects leave two badges: 5 drops out, 2 and 8 share 01_drop, and 4 gives 03_attack. The
  // third round is therefore back at the first badge.
  for (auto badge : {"01_drop", "03_attack", "01_drop"}) {
    EXPECT_THAT(Shown(*icon), ElementsAre(badge));
    EXPECT_EQ(icon->object->Find(badge)->localPosition, (Vec3{1, 2, 3}));
    // Six frames of half a second are 3 seconds, which brings on exactly the next badge.
    for (int i = 0; i < 6; ++i) engine.Frame(0.5f);
  }
  icon->InitChipLimitedIcon({}, {});
  EXPECT_THAT(Shown(*icon), ElementsAre());
}

TEST_F(BadgesTest, TheBannerNamesThePlace) {
  using enum RankingTitleDefinition::RankingQuestType;
  auto* banner = SceneObject::New("Banner")->Add<UIRankingTitleBanner>();
  struct {
    RankingTitleDefinition::RankingQuestType type;
    // join works as a limit: rank 150 with 100 is only told as taken part, while rank 4070 with
    // 5000 is still named. The last two rows expect nothing, which also means that the banner of
    // the row before has to go.
    uint32_t rank, join;
    std::vector<std::string> shown;
  } cases[] = {
      {Challenge, 2, 100, {"02_2nd_challenge_banner", "quest_counter_header_dps: rank 2"}},
      {Challenge, 150, 100, {"05_join_challenge_banner", "quest_counter_header_dps: taken part"}},
      {Challenge, 15, 100, {"04_rank_challenge_banner", "quest_counter_header_dps: rank 15"}},
      {Uergent, 4070, 5000, {"04_rank_emergency_banner", "quest_counter_header_emergency: rank 4070"}},
      {SurvivalMaxScore, 1, 100, {"01_top_survival_banner", "survival_quest_max_score_name: rank 1"}},
      {None, 1, 100, {}},
      {NightmareTower, 0, 100, {}},
  };
  for (auto& [type, rank, join, shown] : cases) {
    banner->Setup(type, rank, join);
    EXPECT_EQ(Shown(*banner), shown) << rank;
  }
}
