#pragma once
#include <optional>

#include "content/lookup.hpp"
#include "content/records/model_assign.hpp"

// Looks up which folders hold the models and textures of what characters wear, and lists what there is to choose from.
// What is not there is none or 0.
namespace Contents::ModelAssign::Database {
using namespace Lookup;

struct CostumeFolders {
  int model = 0, texture = 0;
};
Ref<const Costume::Information> GetInformation_Costume_Wear(int assign, ModelAssignID table);
std::optional<CostumeFolders> GetParameter_Costume_Wear(int assign, ModelAssignID table);
int GetCount_Costume_Wear(ModelAssignID table);
Ref<const Costume::Information> GetInformationByIndex_Costume_Wear(int place, ModelAssignID table);
bool IsSuit_Costume_Wear(int assign);

Ref<const Costume::Information> GetInformation_Costume_Accessory(int assign);
std::optional<CostumeFolders> GetParameter_Costume_Accessory(int assign);
int GetCount_Costume_Accessory();
Ref<const Costume::Information> GetInformationByIndex_Costume_Accessory(int place);

Ref<const Costume::Information> GetInformation_Costume_Hair(int assign);
std::optional<CostumeFolders> GetParameter_Costume_Hair(int assign);
int GetCount_Costume_Hair();
Ref<const Costume::Information> GetInformationByIndex_Costume_Hair(int place);

// Faces and eyes may look different under a face paint. A face that is not listed lies in the folders of its numbers.
struct FaceFolders {
  int model1 = 0, model2 = 0, texture1 = 0, texture2 = 0;
};
Ref<const Face::Information> GetInformation_Face_Face(int assign, int facePaint);
std::optional<FaceFolders> GetParameter_Face_Face(int assign, int facePaint);
int GetCount_Face_Face();
Ref<const Face::Information> GetInformationByIndex_Face_Face(int place);

Ref<const Face::Information> GetInformation_Face_Eye(int assign, int facePaint);
std::optional<FaceFolders> GetParameter_Face_Eye(int assign, int facePaint);
int GetCount_Face_Eye();
Ref<const Face::Information> GetInformationByIndex_Face_Eye(int place);

}  // namespace Contents::ModelAssign::Database
