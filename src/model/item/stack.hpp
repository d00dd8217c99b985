#pragma once
#include "model/item/common_data.hpp"
#include "model/item/equip_information.hpp"

// Items that are counted: medicine, tools, tickets, materials.
namespace Parameter::Item::Stack {

struct Dynamic {
  bool IsLock = false;
  int16_t Count = 1;
  int16_t DropCount = 0;  // how many came with this draw or drop

  template <class Words>
  void Layout(Words& words) {
    words.param0(Count, 16)(IsLock, 1);
  }
};

struct Spec {
  int32_t Carryable = 1;  // the most that a stack may hold
  int32_t DisplayCategory = 0;
  int32_t Usable = 1;
  // The received extras. Their class goes with the ItemID: a StackCharaMakeExParams has the assignID of a look, a
  // StackMagHTExParams the magindex of a form, and so on.
  Ref<const Tarvex::Common::O::Item::CharaItemExParams> Extras;
};

struct BaseData : CommonData {
  Stack::Dynamic Dynamic;
  Item::EquipInformation EquipInformation;
  Stack::Spec Spec;
  bool IsRebootedItem() const override { return Index >= 20000; }
};

bool SetupDetails(BaseData& stack, const Tarvex::Common::O::Item::CharaItemCommon& common);

}  // namespace Parameter::Item::Stack

namespace ItemSerializer::Stack::BaseData {

// Stands for an item that this client cannot show, and takes its place in the inventory.
Ref<Parameter::Item::Stack::BaseData> SetupDummyParameter(const Tarvex::Common::O::Item::CharaItemCommon& common = {});

// A drawn stack, also one without a name. None when the record cannot be converted.
Ref<Parameter::Item::Stack::BaseData> ScratchSetUpParameter(const Tarvex::Common::O::Item::CharaItemCommon& common);

}  // namespace ItemSerializer::Stack::BaseData
