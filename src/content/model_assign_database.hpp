#pragma once
#include <optional>

#include "content/lookup.hpp"
#include "content/records/model_assign.hpp"

// Looks up which folders hold the models and textures of what characters wear.
namespace Contents::ModelAssign::Database {
using namespace Lookup;

struct CostumeFolders {
  int model = 0, texture = 0;
};
Ref<const Costume::Information> GetInformation_Costume_Wear(int assign, ModelAssignID table);
std::optional<CostumeFolders> GetParameter_Costume_Wear(int assign, ModelAssignID table);
bool IsSuit_Costume_Wear(int assign);

Ref<const Costume::Information> GetInformation_Costume_Accessory(int assign);
std::optional<CostumeFolders> GetParameter_Costume_Accessory(int assign);

Ref<const Costume::Information> GetInformation_Costume_Hair(int assign);
std::optional<CostumeFolders> GetParameter_Costume_Hair(int assign);

// Faces and eyes may look different under a face paint. A face that is not listed lies in the folders of its numbers.
struct FaceFolders {
  int model1 = 0, model2 = 0, texture1 = 0, texture2 = 0;
};
Ref<const Face::Information> GetInformation_Face_Face(int assign, int facePaint);
std::optional<FaceFolders> GetParameter_Face_Face(int assign, int facePaint);

Ref<const Face::Information> GetInformation_Face_Eye(int assign, int facePaint);
std::optional<FaceFolders> GetParameter_Face_Eye(int assign, int facePaint);

}  // namespace Contents::ModelAssign::Database
