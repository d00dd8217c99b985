#pragma once
#include <vector>

#include "model/item/common_data.hpp"
#include "net/messages/item_lab.hpp"

// What the forge uses up besides money: grinders, and items that help.
namespace ForgeItems {
using Item = Parameter::Item::CommonData;
using OptionList = std::vector<Tarvex::Common::O::Response::GrindOptionItem>;

inline constexpr int64_t Grinder = 0x1'0000'0007'0003, LambdaGrinder = 0x17'0000'0007'0003;

int CountHeld(int64_t masterNo);  // in all stacks

// An item that the player adds to a grind. Its effect depends on what it is for.
struct Option {
  Ref<Item> item;  // none: nothing is added
  int effect = 0;
  bool isUseless = false;  // now

  int64_t ItemNO() const { return item ? item->ItemNO : 0; }
  std::string Name() const;
};
std::vector<Option> HeldOf(const OptionList& list);
}  // namespace ForgeItems
