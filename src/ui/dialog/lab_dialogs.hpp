#pragma once
#include <cstdint>

#include "ui/dialog/dialog_pattern.hpp"

namespace Parameter::Item::Chip {
struct BaseData;
}

// What feeding a darker blast has brought.
struct DialogManager::DarkerBlastGrindResultWindow : BasePattern {
  uint32_t succcessType = 0;
  uint32_t darkerPoint = 0, darkerTotalPoint = 0;
};

// The material that takes a chip to its highest level.
struct DialogManager::LvMaxCostMaterialDialog : BasePattern {
  std::vector<Ref<Parameter::Item::Chip::BaseData>> materialChipList;  // what is needed twice is there twice
};

// Whether to awaken a chip or to raise the skill that awakening has given it.
struct DialogManager::AwakeningConfirmDialog : BasePattern {
  bool isAwake = false;  // awaken it
  bool isRareMaterial = false;
  std::vector<std::string> MaterialTextList;  // for each material how much there is and how much it takes
  std::vector<int64_t> MaterialMasterNoList;
  std::vector<uint64_t> MaterialIconList;
  int LvTxt_BeforeNum = 0, LvTxt_AfterNum = 0;  // highest levels of the chip
  std::string SkillTxt, SkillTxt2;              // the skill's name and explanation
  int nowSkillLv = 0, maxSkillLv = 0;
};

// What has come of it.
struct DialogAwakeningResultInfo : DialogManager::BasePattern {
  bool isAwake = false;
  int LvTxt_BeforeNum = 0, LvTxt_AfterNum = 0;
  std::string SkillName, SkillTxt;
  int befSkillLevel = 0, maxSkillLv = 0;
  bool isSkillLevelMax = false;
};

void RegisterLabDialogs();
