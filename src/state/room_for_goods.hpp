#pragma once
#include <map>

#include "model/item/common_data.hpp"

// Whether goods fit into what the player carries. What fits is added up, so that a list is judged as a whole:
//   RoomForGoods room;
//   for (auto& gift : gifts) if (room.Take(gift.masterNO, gift.num) == RoomForGoods::Limit::None) Receive(gift);
class RoomForGoods {
 public:
  enum class Limit { None, Items, Chips, MaterialChips, Points };  // that it would exceed
  Limit Take(const Parameter::Item::MasterNO& goods, int64_t count);

  // Places that get free first, as the player gives something away.
  void Free(int items, int chips) {
    items_ -= items;
    chips_ -= chips;
  }
  struct Room {
    Limit limit;     // that is reached first
    int64_t pieces;  // that fit until the limit is reached
  };
  Room For(const Parameter::Item::CommonData& goods) const;

 private:
  Room Of(const Parameter::Item::MasterNO& goods) const;

  std::map<int64_t, int64_t> counted_;  // by master number
  int64_t items_ = 0, chips_ = 0;       // places
};
