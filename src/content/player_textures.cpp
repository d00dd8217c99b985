/*
 * Picks the rows for a character's textures and copies what identifies their files into sets or
 * lists. In the tables of single parts, the gender and for eyes also the race choose a list where
 * the table has such lists, and FindSet searches it. The common table is read by FindCommon for
 * one number and by ListCommon for a whole part, both using CommonFile. A missing table, list or
 * set gives an empty result, so callers have to test the optionals.
 */
#include "content/player_textures.hpp"

#include <set>

namespace Contents::AssetBundle::Database {
using namespace Lookup;
namespace {

// The order matters twice: the values are compared with the PartsType column, from Body as 0 to
// Innerwear as 5, and FindCommon treats Basewear and what follows it as wear.
enum class PartsType { Body, Arm, Leg, Basewear, Outerwear, Innerwear };

// The subdirectory is passed in because Row has no such column; only some of the types derived
// from it do.
General::PlayerTextureInformation FileOf(const Row& row, const std::string& subDirectory) {
  return {subDirectory, row.Category, row.Number, row.Filename, row.CRC, row.HashCode};
}

// The first set that passes the test.
template <class Texture, class Test>
PlTexSetVeltrane FindSet(const std::string& folder, const std::vector<Texture>& textures, Test test) {
  PlTexSetVeltrane set;
  auto found = std::find_if(textures.begin(), textures.end(), test);
  if (found == textures.end()) return set;
  auto take = [&](auto& row) { return PlTexInfo{folder, FileOf(row, SubDirectoryOf(row))}; };
  // A set may lack its main texture and still have others, so main can be none while subs is
  // filled.
  if (found->MainInformation) set.main = take(*found->MainInformation);
  std::transform(found->SubInformation.begin(), found->SubInformation.end(), std::back_inserter(set.subs), take);
  return set;
}

// The gender chooses both the list and the folder appended to RootPath, so the same key has to go
// to both.
template <class Format>
PlTexSetVeltrane FindPart(AssetBundleID id, int assign, NumberKey gender) {
  auto table = Get<Format>(id);
  auto* textures = table ? ElementAt(table->Genders, gender) : nullptr;
  if (!textures) return {};
  // The column is unsigned, so an assign of -1 is compared as 4294967295.
  return FindSet(table->RootPath + PathAt(table->GenderPath, gender), textures->Textures,
                 [=](auto& texture) { return texture.Assign == static_cast<uint32_t>(assign); });
}

// The folder of a row of the common table stands in the row. Rows without one don't count.
std::optional<PlTexInfo> CommonFile(const PlayerTexture_Common::Information* row) {
  if (!row || row->Directory.empty()) return std::nullopt;
  return PlTexInfo{row->Directory, FileOf(*row, "")};
}

PlTexSetCorvanth FindCommon(PartsType part, int assign, NumberKey gender) {
  PlTexSetCorvanth set;
  auto table = Get<PlayerTexture_Common::Format>(AssetBundleID::PlayerTexture_Common);
  if (!table) return set;
  // Both columns have to match, so a set of another part with the same number is passed over.
  auto found = std::find_if(table->Textures.begin(), table->Textures.end(), [=](auto& texture) {
    return texture.Assign == static_cast<uint32_t>(assign) && texture.PartsType == static_cast<int>(part);
  });
  // Muscle and fat don't depend on the number, yet a number that is not listed gets neither.
  if (found == table->Textures.end()) return set;
  set.diffuse = CommonFile(found->Diffuse.get());
  set.multi = CommonFile(found->Multi.get());
  set.control1 = CommonFile(found->Control1.get());
  set.control2 = CommonFile(found->Control2.get());
  // Muscle and Fat are ordered as body male, body female, wear male, wear female. Arm with gender
  // 0 gives 0, and Basewear with gender 1 gives 2 + 1 = 3. Any gender other than 0 counts as 1.
  const int figure = (part >= PartsType::Basewear ? 2 : 0) + (gender.value != 0 ? 1 : 0);
  set.muscle = CommonFile(ElementAt(table->Muscle, figure));
  set.fat = CommonFile(ElementAt(table->Fat, figure));
  return set;
}

// Muscle and fat come first, then the textures of the part in the order of the table.
std::vector<PlTexInfo> ListCommon(PartsType part) {
  std::vector<PlTexInfo> list;
  std::set<std::string> names;
  auto add = [&](const PlayerTexture_Common::Information* row) {
    // A row without a folder is dropped before its name is noted, so a later row with the same
    // Filename can still be listed. Among rows with a folder the first one wins, even if the
    // folders differ.
    if (auto file = CommonFile(row); file && names.insert(row->Filename).second) list.push_back(*std::move(file));
  };
  auto table = Get<PlayerTexture_Common::Format>(AssetBundleID::PlayerTexture_Common);
  if (!table) return list;
  // The list is not tied to a gender, and each part gets all four figures, those of body and wear
  // alike.
  for (int figure = 0; figure < 4; ++figure) {
    add(ElementAt(table->Muscle, figure));
    add(ElementAt(table->Fat, figure));
  }
  for (auto& texture : table->Textures) {
    if (texture.PartsType != static_cast<int>(part)) continue;
    // A set need not have all four; CommonFile turns a null row into no file.
    for (auto& row : {texture.Diffuse, texture.Multi, texture.Control1, texture.Control2}) add(row.get());
  }
  return list;
}

}  // namespace

PlTexSetVeltrane GetInfoPlTexCostume(int assign, NumberKey gender) {
  return FindPart<PlayerTexture_Costume::Format>(AssetBundleID::PlayerTexture_Costume, assign, gender);
}
PlTexSetVeltrane GetInfoPlTexBody(int assign, NumberKey gender) {
  return FindPart<PlayerTexture_Body::Format>(AssetBundleID::PlayerTexture_Body, assign, gender);
}
PlTexSetVeltrane GetInfoPlTexArm(int assign, NumberKey gender) {
  return FindPart<PlayerTexture_Arm::Format>(AssetBundleID::PlayerTexture_Arm, assign, gender);
}
PlTexSetVeltrane GetInfoPlTexLeg(int assign, NumberKey gender) {
  return FindPart<PlayerTexture_Leg::Format>(AssetBundleID::PlayerTexture_Leg, assign, gender);
}

// Searches only the list of the first race and compares FaceNumber alone, whatever the PaintNumber
// of the set.
PlTexSetVeltrane GetInformation_PlayerTextureRobotFace(NumberKey gender, int assign) {
  auto table = Get<PlayerTexture_Face::Format>(AssetBundleID::PlayerTexture_Face);
  auto* races = table ? ElementAt(table->Genders, gender) : nullptr;
  // Races[0] below needs at least one race.
  if (!races || races->Races.empty()) return {};
  return FindSet(table->RootPath + PathAt(table->GenderPath, gender), races->Races[0].Textures,
                 [=](auto& texture) { return texture.FaceNumber == static_cast<uint32_t>(assign); });
}
// The gender only chooses the list here. This table has no folders by gender, so the files lie in
// RootPath itself.
PlTexSetVeltrane GetInformation_PlayerTextureLayeringFace(NumberKey gender, int facePaint) {
  auto table = Get<PlayerTexture_LayeringFace::Format>(AssetBundleID::PlayerTexture_LayeringFace);
  auto* textures = table ? ElementAt(table->Genders, gender) : nullptr;
  if (!textures) return {};
  return FindSet(table->RootPath, textures->Textures,
                 [=](auto& texture) { return texture.PaintNumber == static_cast<uint32_t>(facePaint); });
}
PlTexSetVeltrane GetInformation_PlayerTextureEye(NumberKey gender, NumberKey race, int assign, int facePaint) {
  auto table = Get<PlayerTexture_Eye::Format>(AssetBundleID::PlayerTexture_Eye);
  auto* races = table ? ElementAt(table->Genders, gender) : nullptr;
  // A missing gender leaves textures null as well, so the one test below covers table, gender and
  // race.
  auto* textures = races ? ElementAt(races->Races, race) : nullptr;
  if (!textures) return {};
  return FindSet(table->RootPath + PathAt(table->GenderPath, gender) + PathAt(table->RacePath, race),
                 textures->Textures, [=](auto& texture) {
                   // Both numbers have to be equal. No paint number stands for all paints here,
                   // unlike the -1 in the folders of eye models.
                   return texture.FaceNumber == static_cast<uint32_t>(assign) &&
                          texture.PaintNumber == static_cast<uint32_t>(facePaint);
                 });
}
// Hair is not divided by gender, so the whole table is one list in one folder.
PlTexSetVeltrane GetInformation_PlayerTextureHair(int assign) {
  auto table = Get<PlayerTexture_Hair::Format>(AssetBundleID::PlayerTexture_Hair);
  if (!table) return {};
  return FindSet(table->RootPath, table->Textures,
                 [=](auto& texture) { return texture.Assign == static_cast<uint32_t>(assign); });
}
PlTexSetVeltrane GetInformation_PlayerTextureAccessory(int assign) {
  auto table = Get<PlayerTexture_Accessory::Format>(AssetBundleID::PlayerTexture_Accessory);
  if (!table) return {};
  return FindSet(table->RootPath, table->Textures,
                 [=](auto& texture) { return texture.Assign == static_cast<uint32_t>(assign); });
}

// A costume lies in the common table as a body.
PlTexSetCorvanth GetInfoPlTexCostumeNew(int assign, NumberKey gender) {
  return FindCommon(PartsType::Body, assign, gender);
}
// Gives the same set as GetInfoPlTexCostumeNew for the same number and gender.
PlTexSetCorvanth GetInfoPlTexBodyNew(int assign, NumberKey gender) {
  return FindCommon(PartsType::Body, assign, gender);
}
PlTexSetCorvanth GetInfoPlTexArmNew(int assign, NumberKey gender) { return FindCommon(PartsType::Arm, assign, gender); }
PlTexSetCorvanth GetInfoPlTexLegNew(int assign, NumberKey gender) { return FindCommon(PartsType::Leg, assign, gender); }
PlTexSetCorvanth GetInfoPlTexBasewear(int assign, NumberKey gender) {
  return FindCommon(PartsType::Basewear, assign, gender);
}
PlTexSetCorvanth GetInfoPlTexOuterwear(int assign, NumberKey gender) {
  return FindCommon(PartsType::Outerwear, assign, gender);
}
PlTexSetCorvanth GetInfoPlTexInnerwear(int assign, NumberKey gender) {
  return FindCommon(PartsType::Innerwear, assign, gender);
}

std::vector<PlTexInfo> GetInfoPlTexBodyList() { return ListCommon(PartsType::Body); }
std::vector<PlTexInfo> GetInfoPlTexArmList() { return ListCommon(PartsType::Arm); }
std::vector<PlTexInfo> GetInfoPlTexLegList() { return ListCommon(PartsType::Leg); }
std::vector<PlTexInfo> GetInfoPlTexBasewearList() { return ListCommon(PartsType::Basewear); }
std::vector<PlTexInfo> GetInfoPlTexOuterwearList() { return ListCommon(PartsType::Outerwear); }
std::vector<PlTexInfo> GetInfoPlTexInnerwearList() { return ListCommon(PartsType::Innerwear); }

}  // namespace Contents::AssetBundle::Database
