#pragma once
#include <optional>

#include "content/lookup.hpp"
#include "content/records/asset_bundle.hpp"

namespace Contents::General {
// What identifies the file of a texture.
struct PlayerTextureInformation {
  std::string SubDirectory;
  int32_t Category = 0;
  uint32_t Number = 0;
  std::string Filename;
  uint32_t CRC = 0;
  std::string HashCode;
};
}  // namespace Contents::General

// Looks up the textures of characters. There are two layouts: one table for each part with a main texture and others
// that go with it, and one common table with a texture for each purpose. The parts of the body are asked for in the
// common table first.
namespace Contents::AssetBundle::Database {

// Where the file of a row lies below the folder of its table. Painted faces lie in the folder itself.
template <class Row>
std::string SubDirectoryOf(const Row& row) {
  return std::is_same_v<Row, PlayerTexture_LayeringFace::Information> ? "" : row.SubDirectory;
}

struct PlTexInfo {
  std::string RootPath;  // folder of its bundle
  General::PlayerTextureInformation texture;
};
struct PlTexSetVeltrane {
  std::optional<PlTexInfo> main;
  std::vector<PlTexInfo> subs;
};
struct PlTexSetCorvanth {
  std::optional<PlTexInfo> diffuse, multi, control1, control2, muscle, fat;
};

PlTexSetVeltrane GetInfoPlTexCostume(int assign, Lookup::NumberKey gender);
PlTexSetVeltrane GetInfoPlTexBody(int assign, Lookup::NumberKey gender);
PlTexSetVeltrane GetInfoPlTexArm(int assign, Lookup::NumberKey gender);
PlTexSetVeltrane GetInfoPlTexLeg(int assign, Lookup::NumberKey gender);

PlTexSetVeltrane GetInformation_PlayerTextureRobotFace(Lookup::NumberKey gender, int assign);
PlTexSetVeltrane GetInformation_PlayerTextureLayeringFace(Lookup::NumberKey gender, int facePaint);
PlTexSetVeltrane GetInformation_PlayerTextureEye(Lookup::NumberKey gender, Lookup::NumberKey race, int assign,
                                                 int facePaint);
PlTexSetVeltrane GetInformation_PlayerTextureHair(int assign);
PlTexSetVeltrane GetInformation_PlayerTextureAccessory(int assign);

PlTexSetCorvanth GetInfoPlTexCostumeNew(int assign, Lookup::NumberKey gender);
PlTexSetCorvanth GetInfoPlTexBodyNew(int assign, Lookup::NumberKey gender);
PlTexSetCorvanth GetInfoPlTexArmNew(int assign, Lookup::NumberKey gender);
PlTexSetCorvanth GetInfoPlTexLegNew(int assign, Lookup::NumberKey gender);
PlTexSetCorvanth GetInfoPlTexBasewear(int assign, Lookup::NumberKey gender);
PlTexSetCorvanth GetInfoPlTexOuterwear(int assign, Lookup::NumberKey gender);
PlTexSetCorvanth GetInfoPlTexInnerwear(int assign, Lookup::NumberKey gender);

// Every file of the common table that a part may need, each once.
std::vector<PlTexInfo> GetInfoPlTexBodyList();
std::vector<PlTexInfo> GetInfoPlTexArmList();
std::vector<PlTexInfo> GetInfoPlTexLegList();
std::vector<PlTexInfo> GetInfoPlTexBasewearList();
std::vector<PlTexInfo> GetInfoPlTexOuterwearList();
std::vector<PlTexInfo> GetInfoPlTexInnerwearList();

}  // namespace Contents::AssetBundle::Database
