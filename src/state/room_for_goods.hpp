#pragma once
#include <map>

#include "model/item/master_no.hpp"

// Whether goods fit into what the player carries. What fits is added up, so that a list is judged as a whole:
//   RoomForGoods room;
//   for (auto& gift : gifts) if (room.Take(gift.masterNO, gift.num) == RoomForGoods::Limit::None) Receive(gift);
class RoomForGoods {
 public:
  enum class Limit { None, Items, Chips, MaterialChips, Points };  // that it would exceed
  Limit Take(const Parameter::Item::MasterNO& goods, int64_t count);

 private:
  std::map<int64_t, int64_t> counted_;  // of stacks, material chips and currencies, by master number
  int items_ = 0, chips_ = 0;
};
