/*
 * Turns received dictionary records into entries and looks them up by master number or category.
 * Records without usable chip data become null, which UpdateChipData then ignores.
 */
#include "state/global_chip_dictionary.hpp"

GlobalChipDictionary::Entry GlobalChipDictionary::ChipDictionaryParamSerializer(
    const Tarvex::Common::O::Item::ChipDictionaryParam& param) {
  auto chip = param.baseData ? ItemSerializer::Chip::BaseData::SetupParameter(*param.baseData) : nullptr;
  if (!chip) return nullptr;
  return New<Parameter::ChipDictionary::ChipDataForDictionary>(Parameter::ChipDictionary::ChipDataForDictionary{
      .masterNO = param.baseData->masterno,
      .baseData = chip,
      .chipState = static_cast<Definition::ChipDictionaryState>(param.chipState),
      .categoryBit = param.categoryBit,
      .limitBit = param.limitDetailBit,
      .dictionaryNo = param.dictionaryNo});
}

GlobalChipDictionary::Entry GlobalChipDictionary::GetChipData(int64_t masterNO) const {
  // Find gives a pointer to the stored entry, so a missing number must be caught before
  // dereferencing.
  auto* entry = entries_.Find(masterNO);
  return entry ? *entry : nullptr;
}

std::vector<GlobalChipDictionary::Entry> GlobalChipDictionary::GetChipDataByCategoryId(int category) const {
  std::vector<Entry> found;
  // Each category is one bit of categoryBit; the mask keeps the shift within 0 to 31, so category
  // 33 tests bit 1.
  for (auto& [masterNO, entry] : entries_)
    if (entry->categoryBit >> (category & 31) & 1) found.push_back(entry);
  return found;
}
