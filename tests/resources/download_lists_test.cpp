/*
 * Checks which files the download lists name for a set of catalogues. The test fills small
 * catalogues, deploys them as content and compares the resulting paths in order. At the end it
 * orders single assets the way a screen does and expects the same paths, since a different path
 * would miss the downloaded file.
 */
#include "resources/download_lists.hpp"

#include <gmock/gmock.h>

#include "content/player_textures.hpp"
#include "resources/resource_test.hpp"

using namespace Contents::AssetBundle;
using Contents::AssetBundleID;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {
struct DownloadListsTest : ResourceTest {
  template <class Rows>
  static void Name(Rows& rows, std::initializer_list<const char*> names) {
    // Adds one row per name and leaves its other members at their defaults, so the IDs of a row
    // start at 0.
    for (const char* name : names) rows.emplace_back().Filename = name;
  }
  static std::vector<std::string> PathsOf(const std::vector<Asset>& assets) {
    std::vector<std::string> paths;
    for (auto& asset : assets) paths.push_back(asset.Path());
    return paths;
  }
};
}  // namespace

TEST_F(DownloadListsTest, EveryRowOfTheCatalogueIsAFile) {
  // Without deployed catalogues the list is simply empty.
  EXPECT_THAT(PathsOf(DownloadLists::CharacterData()), IsEmpty());
  Map::Format maps;
  maps.RootPath = "map/";
  // The row without a name yields no file, so three rows give two paths.
  Name(maps.Information, {"a", "", "b"});
  Icon_Stack::Format icons;
  icons.RootPath = "icon/";
  Name(icons.Information, {"c"});
  PlayerModel_Costume::Format costumes;
  costumes.RootPath = "costume/";
  costumes.GenderPath = {"m/", "f/"};
  costumes.Genders.resize(2);
  // The place in Genders selects the part of the path: 1 takes "f/". The rows at 0 stay empty and
  // add nothing.
  Name(costumes.Genders[1].Information, {"d"});
  PlayerAction_Weapon::Format motions;
  motions.RootPath = "motion/";
  motions.SkeletonPath = {"human/", "cast/"};
  motions.GenderPath = {"m/", "f/"};
  motions.CategoryPath = {"sword/"};
  motions.WearerPath = {"all/"};
  motions.RolePath = {"skin/", "move/"};
  Name(motions.Information, {"e"});
  // IDs are places in the path lists. Skeleton 1 is "cast/" and role 1 is "move/", while the rest
  // stay at 0, which gives motion/cast/m/sword/all/move/e.
  motions.Information[0].SkeletonID = motions.Information[0].RoleID = 1;
  PlayerTexture_Eye::Format eyes;
  eyes.RootPath = "eye/";
  eyes.GenderPath = {"m/"};
  eyes.RacePath = {"human/", "cast/"};
  eyes.Genders.resize(1);
  eyes.Genders[0].Races.resize(2);
  auto& eye = eyes.Genders[0].Races[1].Textures.emplace_back();
  eye.MainInformation = New<PlayerTexture_Eye::Information>();
  eye.MainInformation->Filename = "f";
  eye.MainInformation->SubDirectory = "sub/";
  // A row of SubInformation has no directory of its own here, so g lands right in eye/m/cast/
  // while f goes to sub/ below it.
  Name(eye.SubInformation, {"g"});
  PlayerTexture_LayeringFace::Format paints;
  paints.RootPath = "paint/";
  auto& paint = paints.Genders.emplace_back().Textures.emplace_back();
  paint.MainInformation = New<PlayerTexture_LayeringFace::Information>();
  paint.MainInformation->Filename = "h";
  // For face paint the directory does not enter the path: the file is expected at paint/h.andab.
  paint.MainInformation->SubDirectory = "sub/";
  ContentFile<AssetBundleID>()
      .Add(AssetBundleID::Map, maps)
      .Add(AssetBundleID::Icon_Stack, icons)
      .Add(AssetBundleID::PlayerModel_Costume, costumes)
      .Add(AssetBundleID::PlayerAction_Weapon, motions)
      .Add(AssetBundleID::PlayerTexture_Eye, eyes)
      .Add(AssetBundleID::PlayerTexture_LayeringFace, paints)
      .Deploy();
  EXPECT_THAT(PathsOf(DownloadLists::World()), ElementsAre("map/a.andab", "map/b.andab"));
  EXPECT_THAT(PathsOf(DownloadLists::ItemIcons()), ElementsAre("icon/c.andab"));
  // The order counts too: models come first, then motions, then textures.
  EXPECT_THAT(PathsOf(DownloadLists::CharacterData()),
              ElementsAre("costume/f/d.andab", "motion/cast/m/sword/all/move/e.andab", "eye/m/cast/sub/f.andab",
                          "eye/m/cast/g.andab", "paint/h.andab"));
  // A screen that orders one of them finds it in the cache.
  EXPECT_EQ(Assets::PlayerModelCostume(Definition::Gender::Female, 0).Path(), "costume/f/d.andab");
  const auto set = Database::GetInformation_PlayerTextureLayeringFace(Definition::Gender::Male, 0);
  EXPECT_THAT(PathsOf(Assets::TexturesOf(set)), ElementsAre("paint/h.andab"));
}
