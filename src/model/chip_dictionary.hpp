#pragma once
#include "definitions/chip.hpp"
#include "model/item/chip.hpp"

namespace Parameter::ChipDictionary {
struct ChipDataForDictionary {
  int64_t masterNO = 0;
  Ref<Item::Chip::BaseData> baseData;
  Definition::ChipDictionaryState chipState{};
  int32_t categoryBit = 0;  // bit n: belongs to category n
  int32_t limitBit = 0;     // what shows before the chip is discovered
  int32_t dictionaryNo = 0;

  bool isReleaseName() const { return IsRelease(1); }
  bool isReleaseImage() const { return IsRelease(2); }
  bool isReleaseInfo() const { return IsRelease(4); }
  bool isReleaseAbility() const { return IsRelease(8); }
  int LinkSkillCost() const {
    return baseData && baseData->ChildSkillEffect ? baseData->ChildSkillEffect->SkillCost : 0;
  }

 private:
  bool IsRelease(int bit) const {
    return (limitBit & bit) != 0 || chipState != Definition::ChipDictionaryState::NonDiscover;
  }
};

// What discovering a number of chips earns.
struct ChipDictionaryPresent {
  enum class PresentType { Chip, Corran, PlumkinMedal };

  PresentType presentType{};
  std::optional<ChipDataForDictionary> chip;
  int32_t requestNum = 0;  // chips needed
  int32_t presentNum = 0;
  bool isGet = false;  // earned
};
}  // namespace Parameter::ChipDictionary
