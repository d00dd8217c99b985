#pragma once
#include "model/item/chip.hpp"

// What the windows of the chip lab share.
namespace Parameter::ReleaseChip {

enum class FromChipDetail { Main, Info };

struct ReleaseChipParamater {
  Ref<Item::Chip::BaseData> beforeReleaseChip, afterReleaseChip;
  std::vector<Ref<Item::Chip::BaseData>> materialChipList;
  Ref<Item::Chip::BaseData> detailChip;  // whose details are shown
  FromChipDetail returnFromChipDetail{};
  int32_t materialCount = 0;  // how many of the materials the player has
};

struct ChipReleaseInfo {
  ReleaseChipParamater releaseChipData;
  bool isRelease = false;  // it has succeeded
};

}  // namespace Parameter::ReleaseChip

namespace Parameter::GrindChip {

enum class FromChipDetail { SelectGrind, GrindInfo, SelectRegular, SelectMaterial };
enum class ExpPrizeType { None = -1, Normal, Double, Triple };
enum class FromTutorialScene { none = -1, fromTop, fromChips };

struct GrindChipParamater {
  Ref<Item::Chip::BaseData> beforeGrindChip, afterGrindChip;
  std::vector<Ref<Item::Chip::BaseData>> materialChipList;   // one entry for each piece
  std::vector<Ref<Item::Chip::BaseData>> temporaryChipList;  // while the player still chooses
  Ref<Item::Chip::BaseData> detailChip;                      // whose details are shown
  FromChipDetail returnFromChipDetail{};
  bool isMultipleSelection = false;
  int32_t materialPaletteNo = 0;
  ExpPrizeType expPrizeType = ExpPrizeType::Normal;
  bool isMaterialWindow = true;
  bool isMaxGrind = false;
  FromTutorialScene returnFromTutorialScene = FromTutorialScene::fromTop;

  void DecisionTemporaryChip() { materialChipList = std::exchange(temporaryChipList, {}); }
};

}  // namespace Parameter::GrindChip
