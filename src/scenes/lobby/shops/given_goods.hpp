#pragma once
#include <string>
#include <vector>

#include "model/item/common_data.hpp"

// What the player has chosen to give away, in the order of his choice: chips, stacks of material, and then the rest.
class GivenGoods {
 public:
  using Item = Parameter::Item::CommonData;
  struct Entry {
    Ref<Item> item;
    int count;
  };

  static int HeldOf(const Ref<Item>& item);  // how many pieces there are

  int CountOf(const Ref<Item>& item) const;
  void Put(const Ref<Item>& item, int count);  // instead of what was chosen of it
  void Clear() { entries_.clear(); }
  const std::vector<Entry>& Entries() const { return entries_; }

  int Sum() const;
  int64_t SalePrice() const;
  std::vector<std::string> Names(const std::string& count) const;  // with their counts, which have this format
  bool HasRare() const;
  bool HasStarGems() const;  // which are lost with clothes, for players with a maker's account

  void LeavePack() const;

 private:
  std::vector<Entry> entries_;
};
