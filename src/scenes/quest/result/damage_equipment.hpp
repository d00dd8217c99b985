#pragma once
#include "net/messages/raid.hpp"
#include "scenes/quest/result/result_item.hpp"
#include "ui/lists/cell_list.hpp"

// With what somebody has dealt his damage: a weapon and six chips. A touch of one asks for its details.
class DamageEquipment : public CellRow {
 public:
  using Item = Ref<Parameter::Item::CommonData>;

  bool isSmall = false;  // only pictures

  void Show(const Tarvex::Common::O::Quest::RaidDPSInfo& info);
  void SetNumber(int number);                    // among several on the screen
  Item Touched(std::string_view message) const;  // none: something else has sent it

 private:
  static constexpr int Places = 7;
  Children<ItemResultThumbnail> icons_{this, "Palette{}", Places};
  std::vector<Item> items_;
  int number_ = 0;
};
