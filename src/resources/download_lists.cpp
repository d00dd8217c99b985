/*
 * Walks the tables of the catalogue and turns their rows into assets, each with folder, name,
 * checksum and hash code. The three functions each fill a local List and hand over its vector.
 * Tables differ in how they are nested and in what decides a row's folder, so List has one way of
 * reading for each shape, and the callers pass in whatever is special about a table. A table that
 * cannot be had adds nothing, and the others are still read.
 */
#include "resources/download_lists.hpp"

#include "base/for_each.hpp"
#include "content/asset_bundle_database.hpp"
#include "content/player_textures.hpp"

using namespace Contents::AssetBundle;
using Contents::AssetBundleID;
using Contents::Lookup::Get, Contents::Lookup::PathAt;

namespace {
// Every row of a table is a file. Its folder lies below that of the table.
class List {
 public:
  std::vector<Asset> assets;

  void Add(const std::string& folder, const Row& row) {
    Asset asset;
    asset.folder = folder;
    asset.name = row.Filename;
    asset.crc = row.CRC;
    asset.hashcode = row.HashCode;
    // Rows whose asset is not known are left out without a word.
    if (asset.IsKnown()) assets.push_back(std::move(asset));
  }

  // FolderOf tells what follows for a row.
  template <class Format, class FolderOf>
  void Table(AssetBundleID id, FolderOf folderOf) {
    // The folder is worked out anew for each row, since rows of one table may lie in different
    // folders. folderOf gets the table too, because the path lists it picks from are kept there.
    if (auto table = Get<Format>(id))
      for (auto& row : table->Information) Add(table->RootPath + folderOf(*table, row), row);
  }
  template <class Format>
  void Table(AssetBundleID id) {
    // These rows lie directly in the table's root folder.
    Table<Format>(id, [](auto&, auto&) { return ""; });
  }
  // With a list and a folder for each gender or type of weapon.
  template <class Format, class Lists>
  void Table(AssetBundleID id, Lists Format::*lists, std::vector<std::string> Format::*folders) {
    // The member pointers say which lists to walk and which path list names their folders, so one
    // body serves both genders and weapons.
    auto table = Get<Format>(id);
    if (!table) return;
    int place = 0;
    for (auto& list : (*table).*lists) {
      // Lists and folders are matched by position: the first list takes PathAt(folders, 0), the
      // second PathAt(folders, 1). An empty list still counts, or the later ones would get the
      // wrong folder.
      const std::string folder = table->RootPath + PathAt((*table).*folders, place++);
      for (auto& row : list.Information) Add(folder, row);
    }
  }

  // Sets of textures, with a main one and others.
  template <class Texture>
  void Textures(const std::string& folder, const std::vector<Texture>& textures) {
    for (auto& texture : textures) {
      // The main texture may be missing; the others are added all the same.
      if (auto& row = texture.MainInformation) Add(folder + Database::SubDirectoryOf(*row), *row);
      for (auto& row : texture.SubInformation) Add(folder + Database::SubDirectoryOf(row), row);
    }
  }
  // Here each entry brings its own root path, and PlayerTextureCommon builds the asset whole, so
  // Add is not used.
  void Textures(const std::vector<Database::PlTexInfo>& textures) {
    for (auto& [rootPath, texture] : textures) assets.push_back(Assets::PlayerTextureCommon(rootPath, texture));
  }
};

// These macros expect a local variable called list. Kind serves twice, as the scope that holds
// Format and as the enumerator of AssetBundleID, so both must have the same name.
#define PLAIN(Kind) list.Table<Kind::Format>(AssetBundleID::Kind);
#define BY_GENDER(Kind) list.Table(AssetBundleID::Kind, &Kind::Format::Genders, &Kind::Format::GenderPath);
#define BY_WEAPON(Kind) list.Table(AssetBundleID::Kind, &Kind::Format::Weapons, &Kind::Format::WeaponPath);
}  // namespace

std::vector<Asset> DownloadLists::World() {
  List list;
  FOR_EACH(PLAIN, Enemy, Map, BGM_Field, BGM_Battle, BGM_Boss, BGM_UI)
  return std::move(list.assets);
}

std::vector<Asset> DownloadLists::ItemIcons() {
  List list;
  FOR_EACH(PLAIN, Icon_ChipLarge, Icon_ChipSmall, Icon_Enemy, Icon_Mag, Icon_DropLarge, Icon_DropMiddle, Icon_DropSmall,
           Icon_Weapon, Icon_WeaponCamouflage, Icon_Addon, Icon_Costume, Icon_Parts, Icon_Disk, Icon_Stack, Icon_Other,
           Icon_Common)
  return std::move(list.assets);
}

std::vector<Asset> DownloadLists::CharacterData() {
  List list;
  FOR_EACH(BY_GENDER, PlayerModel_Costume, PlayerModel_Basewear, PlayerModel_Outerwear, PlayerModel_Body,
           PlayerModel_Arm, PlayerModel_Leg)
  list.Table<PlayerModel_Skeleton::Format>(AssetBundleID::PlayerModel_Skeleton, [](auto& table, auto& row) {
    return PathAt(table.SkeletonPath, row.SkeletonID) + PathAt(table.GenderPath, row.SubID);
  });
  // Faces are nested by gender and race, but that does not show in their folders: the rows go
  // straight below the root path.
  if (auto faces = Get<PlayerModel_Face::Format>(AssetBundleID::PlayerModel_Face))
    for (auto& gender : faces->Genders)
      for (auto& race : gender.Races)
        for (auto& row : race.Information) list.Add(faces->RootPath, row);
  FOR_EACH(PLAIN, PlayerModel_Hair, PlayerModel_Accessory)
  FOR_EACH(BY_WEAPON, PlayerModel_Weapon, PlayerModel_WeaponBase)

  const auto motions = [](auto category) {
    return [category](auto& table, auto& row) {
      return PathAt(table.SkeletonPath, row.SkeletonID) + PathAt(table.GenderPath, row.SubID) +
             PathAt(table.CategoryPath, category(row)) + PathAt(table.WearerPath, row.WearerID) +
             PathAt(table.RolePath, row.RoleID);
    };
  };
  // This table has no category of its own in its rows, so each takes place 0 of CategoryPath.
  list.Table<PlayerAction_Default::Format>(AssetBundleID::PlayerAction_Default, motions([](auto&) { return 0; }));
  list.Table<PlayerAction_VessaClass::Format>(AssetBundleID::PlayerAction_VessaClass,
                                              motions([](auto& row) { return row.ClassID; }));
  list.Table<PlayerAction_Weapon::Format>(AssetBundleID::PlayerAction_Weapon,
                                          motions([](auto& row) { return row.WeaponID; }));
  // Differs from the other motions: the role's folder comes first, then one fixed folder of the
  // table.
  list.Table<PlayerAnimation_Custom::Format>(AssetBundleID::PlayerAnimation_Custom, [](auto& table, auto& row) {
    return PathAt(table.RolePath, row.Mv) + table.CustomPath;
  });

  for (auto& textures : {Database::GetInfoPlTexBasewearList(), Database::GetInfoPlTexOuterwearList(),
                         Database::GetInfoPlTexInnerwearList(), Database::GetInfoPlTexBodyList(),
                         Database::GetInfoPlTexArmList(), Database::GetInfoPlTexLegList()})
    list.Textures(textures);
  // Takes the table by value and may get none, in which case the loop ends at once. The second
  // gender's third race lies below RootPath + PathAt(GenderPath, 1), followed by PathAt(RacePath,
  // 2) when hasRacePath is set.
  const auto faces = [&](auto table, bool hasRacePath) {
    for (int gender = 0; table && gender < std::ssize(table->Genders); ++gender) {
      // Starts again for each gender, as places in RacePath are counted within one.
      int race = 0;
      for (auto& textures : table->Genders[static_cast<std::size_t>(gender)].Races) {
        const std::string folder = table->RootPath + PathAt(table->GenderPath, gender);
        list.Textures(folder + (hasRacePath ? PathAt(table->RacePath, race) : ""), textures.Textures);
        ++race;
      }
    }
  };
  faces(Get<PlayerTexture_Face::Format>(AssetBundleID::PlayerTexture_Face), false);
  faces(Get<PlayerTexture_Eye::Format>(AssetBundleID::PlayerTexture_Eye), true);
  if (auto table = Get<PlayerTexture_LayeringFace::Format>(AssetBundleID::PlayerTexture_LayeringFace))
    for (auto& gender : table->Genders) list.Textures(table->RootPath, gender.Textures);
  if (auto table = Get<PlayerTexture_Hair::Format>(AssetBundleID::PlayerTexture_Hair))
    list.Textures(table->RootPath, table->Textures);
  if (auto table = Get<PlayerTexture_Accessory::Format>(AssetBundleID::PlayerTexture_Accessory))
    list.Textures(table->RootPath, table->Textures);
  // A member of a local variable is not moved on its own; without std::move the whole vector would
  // be copied.
  return std::move(list.assets);
}
