#pragma once
#include "model/item/common_data.hpp"
#include "model/item/equip_information.hpp"

namespace Parameter::Item::Chip {

struct Dynamic {
  bool IsLock = false;
  int32_t Level = 0;
  int32_t LevelExp = 0;
  int32_t AbilityLevel = 0;
  bool GetEventFlag = false;
  int32_t FriendShipLv = 0;
  int32_t StageLv = 0;
  int32_t ReleaseExp = 0, ReleaseExpMax = 0;
  int32_t Num = 0;  // how many material chips there are

  template <class Words>
  void Layout(Words& words) {
    words.param0(IsLock, 1)(Level, 8)(LevelExp, 32)(AbilityLevel, 8).Skip(1)(GetEventFlag, 1)(FriendShipLv, 4);
    words.param3(StageLv, 4)(ReleaseExp, 16)(ReleaseExpMax, 16)(Num, 16);
  }
};

struct BaseData : CommonData {
  Chip::Dynamic Dynamic;
  Item::EquipInformation EquipInformation;

  bool IsMaterialChip() const;  // material is counted
};

bool SetupDetails(BaseData& chip, const Tarvex::Common::O::Item::CharaItemCommon& common);
bool SetupDetails(BaseData& chip, const Tarvex::Common::O::Item::FriendItemCommon& common);  // lent by a friend

}  // namespace Parameter::Item::Chip
