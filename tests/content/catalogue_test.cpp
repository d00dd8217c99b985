/*
 * Deploys small hand-made tables and checks that the catalogue lookups find the right rows, paths
 * and titles. Tests fill table structs, add them to a ContentFile under their IDs and call Deploy;
 * the lookups then read the deployed group, not the local structs. The groups are global, so the
 * fixture releases them after each test.
 */
#include <gmock/gmock.h>

#include "content/asset_bundle_database.hpp"
#include "content/content_file.hpp"
#include "content/model_assign_database.hpp"
#include "content/player_textures.hpp"
#include "content/story_database.hpp"

using namespace Contents;

namespace {

struct Catalogue : testing::Test {
  ~Catalogue() override {
    for (ContentsID group : {ContentsID::AssetBundle, ContentsID::ModelAssign, ContentsID::Story})
      General::Database::Of(group).Release();
  }
};

}  // namespace

TEST_F(Catalogue, FindsBundles) {
  using namespace AssetBundle;
  using namespace AssetBundle::Database;
  Table<Enemy::Information> enemies;
  enemies.RootPath = "enemies/";
  enemies.Information.resize(1);
  enemies.Information[0].Number = 1203;
  Table<Voice_StoryEvent::Information> voices;
  for (uint32_t number : {102003u, 253479951u}) voices.Information.emplace_back().Number = number;
  Table<Icon_Mag::Information> icons;
  // Both rows carry number 4, and the lookup has to return the later one.
  for (const char* name : {"old", "new"}) {
    icons.Information.emplace_back().Number = 4;
    icons.Information.back().Filename = name;
  }
  SE_Weapon::Format sounds;
  sounds.RootPath = "sounds/";
  sounds.WeaponPath = {"sword/", "lance/"};
  sounds.Weapons.resize(2);
  // Nothing gives this row the number 77, yet asking weapon 1 for 77 must return a row. Weapon 0
  // has no rows and weapon 5 lies past the list, so both give none.
  sounds.Weapons[1].Information.resize(1);
  PlayerAnimation_Custom::Format animations;
  animations.Information.resize(2);
  animations.Searchs.resize(2);
  // The two search rows share their default keys, so 0, 0, 0, 0 fits both, and the answer 1 comes
  // from the later one. A third key of 1 fits neither and gives -1.
  animations.Searchs[1].InformationIndex = 1;
  ContentFile<AssetBundleID>()
      .Add(AssetBundleID::Enemy, enemies)
      .Add(AssetBundleID::Voice_StoryEvent, voices)
      .Add(AssetBundleID::Icon_Mag, icons)
      .Add(AssetBundleID::SE_Weapon, sounds)
      .Add(AssetBundleID::PlayerAnimation_Custom, animations)
      .Deploy();

  EXPECT_EQ(GetRootPath_Enemy(), "enemies/");
  // The two numbers join as 12 * 100 + 3 = 1203; 12 and 4 would need a row 1204.
  EXPECT_EQ(GetInformation_Enemy(12, 3)->Number, 1203u);
  EXPECT_FALSE(GetInformation_Enemy(12, 4));
  // The digits 1, 02 and 003 run together to 102003. The next name, whose last part has four
  // digits, is filed under a number that is not its digits.
  EXPECT_EQ(GetInformation_StoryEventVoice("veltrane_mst_1_02_003")->Number, 102003u);
  EXPECT_EQ(GetInformation_StoryEventVoice("veltrane_mst_3_01_0005")->Number, 253479951u);
  EXPECT_FALSE(GetInformation_StoryEventVoice("veltrane_mst_4"));
  EXPECT_EQ(GetInformation_IconMag(4)->Filename, "new");
  EXPECT_EQ(GetRootPath_SEWeapon(1), "sounds/lance/");
  EXPECT_TRUE(GetInformation_SEWeapon(1, 77));
  EXPECT_FALSE(GetInformation_SEWeapon(0, 77));
  EXPECT_FALSE(GetInformation_SEWeapon(5, 77));
  EXPECT_EQ(GetIndex_PlayerAnimationCustom(0, 0, 0, 0), 1);
  EXPECT_EQ(GetIndex_PlayerAnimationCustom(0, 0, 1, 0), -1);
}

TEST_F(Catalogue, FindsTextures) {
  using namespace AssetBundle;
  using namespace AssetBundle::Database;
  PlayerTexture_Common::Format common;
  common.Muscle.resize(4);
  common.Muscle[3].Directory = "muscle/";
  // All the filenames here are the same, so only the directory tells which entry a lookup took.
  common.Muscle[3].Filename = "shared";
  common.Textures.resize(1);
  common.Textures[0].Assign = 5;
  common.Textures[0].PartsType = 4;
  for (auto* slot : {&common.Textures[0].Diffuse, &common.Textures[0].Multi}) {
    *slot = New<PlayerTexture_Common::Information>();
    (*slot)->Directory = "outer/";
    (*slot)->Filename = "shared";
  }
  PlayerTexture_Body::Format bodies;
  bodies.RootPath = "body/";
  bodies.GenderPath = {"m/", "f/"};
  bodies.Genders.resize(2);
  bodies.Genders[1].Textures.resize(1);
  bodies.Genders[1].Textures[0].Assign = 5;
  bodies.Genders[1].Textures[0].MainInformation = New<PlayerTexture_Body::Information>();
  bodies.Genders[1].Textures[0].MainInformation->SubDirectory = "5/";
  bodies.Genders[1].Textures[0].SubInformation.resize(2);
  ContentFile<AssetBundleID>()
      .Add(AssetBundleID::PlayerTexture_Common, common)
      .Add(AssetBundleID::PlayerTexture_Body, bodies)
      .Deploy();

  auto outerwear = GetInfoPlTexOuterwear(5, 1);
  EXPECT_EQ(outerwear.diffuse->RootPath, "outer/");
  EXPECT_FALSE(outerwear.control1);
  EXPECT_EQ(outerwear.muscle->RootPath, "muscle/");
  // Assign 5 fits here too, but the row's parts type 4 makes it outerwear, so the body lookup
  // passes it over.
  EXPECT_FALSE(GetInfoPlTexBodyNew(5, 1).diffuse);
  EXPECT_EQ(GetInfoPlTexOuterwearList().size(), 1);

  auto body = GetInfoPlTexBody(5, 1);
  EXPECT_EQ(body.main->RootPath + body.main->texture.SubDirectory, "body/f/5/");
  EXPECT_EQ(body.subs.size(), 2);
  EXPECT_FALSE(GetInfoPlTexBody(5, 0).main);
}

TEST_F(Catalogue, FindsFoldersOfFaces) {
  using namespace ModelAssign;
  using namespace ModelAssign::Database;
  auto folders = [](std::initializer_list<std::vector<int>> keys) {
    Face::Format table;
    int number = 0;
    for (auto& key : keys) {
      auto& row = table.Information.emplace_back();
      row.ModelFolderName = key;
      row.TextureFolderName = {++number, 0};
    }
    return table;
  };
  ContentFile<ModelAssignID>()
      .Add(ModelAssignID::Face, folders({{3, 0}, {3, 1}, {3, 1}}))
      .Add(ModelAssignID::Eye, folders({{5, 4, 0}, {5, -1}, {5, 4}}))
      .Deploy();
  // Rows 2 and 3 have the same key; the later one wins.
  EXPECT_EQ(GetParameter_Face_Face(3, 1)->texture1, 3);
  // A face without a row still gets a parameter. Its texture2 is the 2 that was asked for, since
  // the rows all hold 0 there.
  EXPECT_EQ(GetParameter_Face_Face(7, 2)->texture2, 2);
  // Row 1 has a key of three parts and does not fit. In row 2 the -1 accepts the 4, and it comes
  // before the exact row 3.
  EXPECT_EQ(GetParameter_Face_Eye(5, 4)->texture1, 2);
  EXPECT_FALSE(GetParameter_Face_Eye(6, 4));
  EXPECT_FALSE(GetParameter_Costume_Hair(1));
}

TEST_F(Catalogue, FindsTitles) {
  using namespace Story;
  using namespace Story::Database;
  Title::Format titles;
  titles.Information.resize(1);
  titles.Information[0].TitleID = 4;
  titles.Information[0].TitleList = {"One", "Two<%br>lines"};
  ContentFile<StoryID>().Add(StoryID::Side_Title, titles).Deploy();
  EXPECT_EQ(GetInformation_Title_Story(StoryID::Side_Title, 0, 1), "Two\nlines");
  // A title past the list and a row past the table both give an empty text instead of failing.
  EXPECT_EQ(GetInformation_Title_Story(StoryID::Side_Title, 0, 2), "");
  EXPECT_EQ(GetInformation_Title_Story(StoryID::Side_Title, 1, 0), "");
  EXPECT_EQ(GetInformation_Title_SideStory(4)->TitleList[1], "Two\nlines");
}
