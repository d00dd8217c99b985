/*
 * Turns the report of a quest and the names of the equipment into comma-separated text, and reads
 * the names back. The position of a value is its only label, so the order and number of values
 * must stay the same on both sides.
 */
#include "net/messages/play_report.hpp"

#include "base/number.hpp"
#include "base/text.hpp"
#include "records/tables.hpp"

using namespace Tarvex::Common::O::Quest;

RECORDS(PlayReport, FormData)

namespace Tarvex::Common::O::Quest {

void PlayReport::setFlag(int32_t flag, bool onActive) {
  // Only the low five bits of flag count: 33 addresses bit 1, just as in checkFlag.
  uint32_t bit = 1u << (flag & 31);
  ctrlMask = onActive ? ctrlMask | bit : ctrlMask & ~bit;
}

uint32_t PlayReport::getCheckSum(int32_t charaNo) const {
  // Only the low 32 bits of the two wider values enter: an attackDamage of 4294967301 counts as 5.
  return static_cast<uint32_t>(charaNo) ^ ctrlMask ^ attackUpBuffTotal ^ maxCpUpBuffTotal ^ attributeUpBuffTotal ^
         static_cast<uint32_t>(attackDamage) ^ takenDamage ^ numOfTimesTakenDamaged ^ consumCP ^
         normalAttackActionCount ^ avoidActionCount ^ chipInvokeCount0 ^ chipInvokeCount1 ^ chipInvokeCount2 ^
         chipInvokeCount3 ^ chipInvokeCount4 ^ chipInvokeCount5 ^ battleLapsedTime ^
         static_cast<uint32_t>(deckEvaluationScore) ^ paletteTotalCost ^ linkChipTotalCost;
}

std::string PlayReport::toString(int32_t charaNo) {
  // Must come before the fields are visited, because the checksum is itself one of the values
  // written.
  checksum = getCheckSum(charaNo);
  std::vector<std::string> values;
  VisitFields([&](auto, auto, const auto&... members) { (values.push_back(ToText(members)), ...); });
  // Counting from 0, totalRarity is 44 and totalCost 45; a field added before them would move
  // both.
  std::swap(values[44], values[45]);  // the server takes the cost before the rarity

  auto text = ToUtf16(Join(values, ","));
  // The commas are shifted too. For character 4660, 4660 >> 8 is 18 and 18 & 15 is 2, so each unit
  // moves by 2 plus the constant.
  for (char16_t& unit : text) unit += (charaNo >> 8 & 15) + CLIENT_REPORT_SHIFT;
  return FromUtf16(text);
}

std::string FormData::toString() const {
  std::vector<std::string> parts{weaponName};
  auto add = [&](std::vector<std::string> names, std::size_t count) {
    // Pads or cuts a copy of the list, which keeps the total at 1 + 3 + 6 + 6 + 1 = 17 parts.
    names.resize(count);
    parts.insert(parts.end(), names.begin(), names.end());
  };
  add(unitNames, 3);
  add(chipNames, 6);
  add(childChipNames, 6);
  parts.push_back(className);
  // A comma within a name would shift all names after it.
  for (auto& part : parts) part = Replace(part, ",", "");
  return Join(parts, ",");
}

FormData FormData::fromString(std::string_view formDataStr) {
  auto parts = Split(formDataStr, ",");
  // Short or empty text gets empty names, so the fixed ranges below stay within the list; parts
  // after the 17th are dropped.
  parts.resize(17);
  // questType and EventId are not in the text and keep their defaults.
  FormData data;
  data.weaponName = parts[0];
  data.unitNames.assign(parts.begin() + 1, parts.begin() + 4);
  data.chipNames.assign(parts.begin() + 4, parts.begin() + 10);
  data.childChipNames.assign(parts.begin() + 10, parts.begin() + 16);
  data.className = parts[16];
  return data;
}

}  // namespace Tarvex::Common::O::Quest
