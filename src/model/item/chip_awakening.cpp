/*
 * Builds the awakening part of a chip from a received record and answers what can still be raised.
 * The record gives the skills in slot order, while their levels come apart from it in packed bits,
 * so NewChipAwakening joins the two by position. An acquired skill is held twice, as separate
 * copies in AllSkills and Skills, so a change of level has to reach both. Texts are looked up by
 * chip, slot and skill together.
 */
#include "model/item/chip_awakening.hpp"

#include "content/text_database.hpp"
#include "model/item/words.hpp"

using namespace Contents::Text::Database;

namespace Parameter::Item::Chip {

std::string ChipAwakening::Skill::Name() const {
  return GetInformation_ChipAwakeningSkillName(static_cast<uint64_t>(MasterNo), SlotNo, static_cast<int>(SkillId));
}
std::string ChipAwakening::Skill::Description() const {
  return GetInformation_ChipAwakeningSkillDescription(static_cast<uint64_t>(MasterNo), SlotNo,
                                                      static_cast<int>(SkillId));
}
std::string ChipAwakening::Skill::ShortDescription() const {
  return GetInformation_ChipAwakeningSkillDescriptionShort(static_cast<uint64_t>(MasterNo), SlotNo,
                                                           static_cast<int>(SkillId));
}

ChipAwakening::Skill ChipAwakening::Skill::MakeAwakeningSkillPreview() const {
  // Raises the level in a copy, so the chip's own skill stays as it is. MaxLevel is not checked
  // here.
  Skill preview = *this;
  ++preview.Level;
  return preview;
}

ChipAwakening ChipAwakening::NewChipAwakening(int64_t masterNo, int maxAwakeningNum, int paramUpTable,
                                              const Ref<Tarvex::Common::O::Item::ChipExAwakening>& awakening,
                                              int64_t levels) {
  ChipAwakening made;
  if (!awakening || !awakening->isAwakening) return made;
  made.IsAwakening = true;
  made.MaxAwakeningNum = static_cast<uint8_t>(maxAwakeningNum);
  made.ParamUpTable = static_cast<uint8_t>(paramUpTable);
  made.BaseMaxLevel = static_cast<uint8_t>(awakening->baseMaxLevel);
  made.MasterNo = masterNo;
  ItemSerializer::BitReader nextLevel(levels);
  for (auto& received : awakening->skills) {
    Skill& skill = made.AllSkills.emplace_back();
    // Has to run for each slot, also one at level 0, or the later slots would get the wrong bits.
    nextLevel(skill.Level, 7);
    skill.MaxLevel = received.maxLevel;
    skill.FunctionType = static_cast<Definition::FunctionParamTypeID>(received.functionTypeId);
    skill.PutTiming = static_cast<Definition::PutTimingID>(received.putTimingId);
    // Takes at most three values; a shorter list leaves the rest at 0.
    std::copy_n(received.values.begin(), std::min(received.values.size(), skill.Values.size()), skill.Values.begin());
    skill.SkillId = static_cast<Definition::ChipAwakeningID>(received.skillId);
    skill.MasterNo = masterNo;
    skill.SlotNo = static_cast<uint8_t>(made.AllSkills.size() - 1);
    if (skill.Level != 0) made.Skills.push_back(skill);
  }
  return made;
}

bool ChipAwakening::CanSkillsLevelup() const {
  // A free slot is enough, since its skill can still go from level 0 to 1.
  return CanAwakening() || !std::all_of(Skills.begin(), Skills.end(), [](auto& skill) { return skill.IsMaxLevel(); });
}

std::vector<ChipAwakening::Skill> ChipAwakening::GetMargeSkills() const {
  std::vector<Skill> skills = Skills;
  // AllSkills holds the acquired skills too, so only those at level 0 are added, or some would
  // appear twice.
  std::copy_if(AllSkills.begin(), AllSkills.end(), std::back_inserter(skills),
               [](auto& skill) { return skill.IsAwakeningable(); });
  return skills;
}

}  // namespace Parameter::Item::Chip
