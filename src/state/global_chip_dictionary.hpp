#pragma once
#include <set>
#include <vector>

#include "base/dictionary.hpp"
#include "model/chip_dictionary.hpp"
#include "net/messages/chip_dictionary.hpp"

// The entries of the chip dictionary that have been received, by the chips' master numbers.
class GlobalChipDictionary {
 public:
  using Entry = Ref<Parameter::ChipDictionary::ChipDataForDictionary>;

  void Initialize() {  // another character, or there are new chips
    entries_.clear();
    categories_.clear();
  }

  // None when the chip makes no sense.
  static Entry ChipDictionaryParamSerializer(const Tarvex::Common::O::Item::ChipDictionaryParam& param);
  void UpdateChipData(const Entry& entry) {
    if (entry) entries_[entry->masterNO] = entry;
  }

  Entry GetChipData(int64_t masterNO) const;  // none when it was not received
  std::vector<Entry> GetChipDataByCategoryId(int category) const;
  // A chip can belong to several categories: some of its chips don't make a category.
  bool HasCategory(int category) const { return categories_.contains(category); }
  void AddCategory(int category) { categories_.insert(category); }

 private:
  Dictionary<int64_t, Entry> entries_;
  std::set<int> categories_;  // that were received as a whole
};
