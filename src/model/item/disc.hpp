#pragma once
#include "model/item/common_data.hpp"
#include "net/messages/item.hpp"

// Photon arts and techniques. Those of customized discs have a merit, a demerit and an effect, each with a rolled
// value.
namespace Parameter::Item::Disc {

struct Dynamic {
  bool IsLock = false;
  uint8_t Level = 0;
  uint8_t CustomizeType = 0, CustomizeLank = 0;  // the recipe
  uint8_t ElementKind = 0;
  int16_t ElementValue = 0;
  uint8_t TechnicCustomizeSub = 0;
  uint8_t MeritCutomizeKind = 0;
  int16_t MeritCutomizeValue = 0;
  uint8_t DemeritCutomizeKind = 0;
  int16_t DemeritCutomizeValue = 0;
  int16_t PATECType = 0, PATECIndex = 0;
  uint8_t PATECCostomizeID = 0;
  // How good the values are, from 0 to 100 within the range of the recipe.
  float MeritScore = 0, DemeritScore = 0, ElementScore = 0;

  template <class Words>
  void Layout(Words& words) {
    words.param0(IsLock, 1)(Level, 8)(CustomizeType, 8)(CustomizeLank, 8)(ElementKind, 8)(ElementValue, 16);
    words.param0(TechnicCustomizeSub, 8);
    words.param1(MeritCutomizeKind, 8)(MeritCutomizeValue, 16)(DemeritCutomizeKind, 8)(DemeritCutomizeValue, 16);
    words.param1(PATECType, 16);
    words.param2(PATECIndex, 16)(PATECCostomizeID, 8);
  }
};

struct BaseData : CommonData {
  Disc::Dynamic Dynamic;
};

bool SetupDetails(BaseData& disc, const Tarvex::Common::O::Item::CharaItemCommon& common);

}  // namespace Parameter::Item::Disc
