#pragma once
#include <array>
#include <string>
#include <vector>

#include "definitions/chip_ability.hpp"
#include "definitions/function_param_type_id.hpp"
#include "net/messages/chip.hpp"

namespace Parameter::Item::Chip {

// The skills that a chip can acquire in the chip lab, one in each of its slots. Once it has one, the chip grows beyond
// its highest level. Chips that cannot awaken have none.
struct ChipAwakening {
  struct Skill {
    uint8_t Level = 0;  // 0: not acquired
    uint8_t MaxLevel = 0;
    Definition::FunctionParamTypeID FunctionType{};  // what the values apply to
    Definition::PutTimingID PutTiming{};
    std::array<int32_t, 3> Values{};  // the first is the base, the second is added for each level
    Definition::ChipAwakeningID SkillId{};
    int64_t MasterNo = 0;  // of the chip
    uint8_t SlotNo = 0;

    std::string Name() const;
    std::string Description() const;
    std::string ShortDescription() const;

    bool IsMaxLevel() const { return Level >= MaxLevel; }
    bool IsAwakeningable() const { return Level == 0; }
    Skill MakeAwakeningSkillPreview() const;  // one level higher
  };

  bool IsAwakening = false;  // the chip can awaken
  uint8_t MaxAwakeningNum = 0;
  uint8_t ParamUpTable = 0;      // column of the growth table for the levels gained by awakening, from 1
  uint8_t BaseMaxLevel = 0;      // highest level before awakening
  std::vector<Skill> Skills;     // the acquired ones, in the order of their slots
  std::vector<Skill> AllSkills;  // by slot
  int64_t MasterNo = 0;

  // The levels of the skills are packed, seven bits for each slot.
  static ChipAwakening NewChipAwakening(int64_t masterNo, int maxAwakeningNum, int paramUpTable,
                                        const Ref<Tarvex::Common::O::Item::ChipExAwakening>& awakening, int64_t levels);

  bool IsAwakeninged() const { return !Skills.empty(); }
  bool CanAwakening() const { return Skills.size() != MaxAwakeningNum; }
  bool CanSkillsLevelup() const;
  std::vector<Skill> GetMargeSkills() const;  // the acquired ones, then the others

  // What the acquired skills add.
  int GetTotalAttribute() const { return Total<int>(Definition::ChipAwakeningID::AttributeUp); }
  int GetTotalHP() const { return Total<int>(Definition::ChipAwakeningID::HPAdditionUp); }
  float GetCPCutPoint() const { return Total<float>(Definition::ChipAwakeningID::CostCPMitigationAmount); }
  float GetTotalProbability() const { return Total<float>(Definition::ChipAwakeningID::IncreaseActivateProbability); }
  int GetTotalCostCut() const { return Total<int>(Definition::ChipAwakeningID::ChipCostDown); }

 private:
  template <class Number>
  Number Total(Definition::ChipAwakeningID skillId) const {
    Number total = 0;
    for (auto& skill : Skills)
      if (skill.SkillId == skillId) total += static_cast<Number>(skill.Values[0] + skill.Values[1] * skill.Level);
    return total;
  }
};

}  // namespace Parameter::Item::Chip
