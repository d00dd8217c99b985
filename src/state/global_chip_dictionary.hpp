#pragma once
#include <vector>

#include "base/dictionary.hpp"
#include "model/chip_dictionary.hpp"
#include "net/messages/chip_dictionary.hpp"

// The entries of the chip dictionary that have been received, by the chips' master numbers.
class GlobalChipDictionary {
 public:
  using Entry = Ref<Parameter::ChipDictionary::ChipDataForDictionary>;

  void Initialize() { entries_.clear(); }  // another character

  // None when the chip makes no sense.
  static Entry ChipDictionaryParamSerializer(const Tarvex::Common::O::Item::ChipDictionaryParam& param);
  void UpdateChipData(const Entry& entry) {
    if (entry) entries_[entry->masterNO] = entry;
  }

  Entry GetChipData(int64_t masterNO) const;  // none when it was not received
  std::vector<Entry> GetChipDataByCategoryId(int category) const;

 private:
  Dictionary<int64_t, Entry> entries_;
};
