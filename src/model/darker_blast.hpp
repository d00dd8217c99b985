#pragma once
#include "model/item/chip.hpp"
#include "net/messages/darker_blast.hpp"

// Darker blasts, which grow by being fed chips.
namespace Parameter::DarkerBlast {

struct DarkerBlastType : Tarvex::Common::O::DarkerBlast::DarkerBlastList {
  TimeSpan timeSpan;  // until the next reset

  void Updatetime() {
    if (synthNum != synthMaxNum) timeSpan = nextResetTime - DateTime::Now();
  }
};

// What the steps of its screen share.
struct DarkerBlasParameter {
  using ChipExperiencePoint = Tarvex::Common::O::DarkerBlast::ChipExperiencePointList;

  std::vector<DarkerBlastType> darkerBlastList;
  std::vector<ChipExperiencePoint> rarityExpList, categoryExpList, indexExpList, bonusExpList;
  int32_t selectType = 0;                             // the chosen darker blast
  std::vector<Ref<Item::CommonData>> selectChipList;  // the food, one entry for each piece
  Ref<Item::Chip::BaseData> chipDetail;               // whose details are shown
  int32_t prevStateId = 0, CurrentStateId = 0;
};

}  // namespace Parameter::DarkerBlast
