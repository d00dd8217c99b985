#pragma once
#include <unordered_map>
#include <vector>

#include "base/dictionary.hpp"
#include "model/item/common_data.hpp"
#include "net/messages/character_detail.hpp"
#include "net/messages/friend_item.hpp"

namespace Parameter::Quest {
struct EventBattleCharaInfo;
}

namespace Parameter::Item {
// Items by their numbers, in the order in which they came.
class ItemMap : private Dictionary<int64_t, Ref<CommonData>> {
 public:
  using Dictionary::at, Dictionary::begin, Dictionary::contains, Dictionary::empty, Dictionary::end, Dictionary::size;

  // None when there is no such number.
  Ref<CommonData> Find(int64_t itemNO) const;
  // Those of a kind with an index: the same sword, or the same chip. In their order.
  const std::vector<Ref<CommonData>>& Find(Definition::Item::KindID kind, uint16_t index) const;

  void Set(const Ref<CommonData>& item);  // takes the place of the one with its number
  bool Remove(int64_t itemNO);

 private:
  mutable std::unordered_map<uint32_t, std::vector<Ref<CommonData>>> alike_;  // made when it is asked for
};

// The items and chips of a character. Palettes name them by their numbers.
struct Inventory {
  ItemMap Item;
  int32_t ItemMax = 0;  // capacity without the chips
  bool IsItemOverFlow = false;
  bool IsItemAddable = false;
  int32_t ChipMax = 0;
  bool IsChipOverFlow = false;
  int32_t MaterialChipMaxBonus = 0;
};
}  // namespace Parameter::Item

// An item that cannot be taken in, of an unknown kind or with the number of another one, is left out and reported as a
// tolerated error. One that the content database does not know is there as a placeholder.
namespace ItemSerializer::Inventory {

// The player's. None when the record gives no capacities, which raises the system error.
Ref<Parameter::Item::Inventory> SetupParameter(const Tarvex::Common::O::Character::CharaDetailInfo& detail);
// Of a character that an event battle lends.
Ref<Parameter::Item::Inventory> SetupParameter(const Parameter::Quest::EventBattleCharaInfo& character);
// Of a friend or guest: the looks and what is lent. A cast without arms or legs gets some, in the record too.
Ref<Parameter::Item::Inventory> SetupParameter(
    Tarvex::Common::O::Character::CharaBasicInfo& character,
    const Ref<Tarvex::Common::O::Item::FriendItemCommon>& weapon,
    const Ref<Tarvex::Common::O::Item::FriendItemCommon>& chip,
    const std::vector<Tarvex::Common::O::Item::FriendItemCommon>& childChips);

// Adds a received item, unless it is left out. Stacks and material chips of the same number become one: the record
// tells how many came, or how many there are now.
enum class Counts { Added, Total };
Ref<Parameter::Item::CommonData> AddParameter(Parameter::Item::Inventory& inventory,
                                              const Tarvex::Common::O::Item::CharaItemCommon& common,
                                              Counts counts = Counts::Added);
Ref<Parameter::Item::CommonData> AddParameter(Parameter::Item::Inventory& inventory,
                                              const Ref<Parameter::Item::CommonData>& item, Counts counts);

}  // namespace ItemSerializer::Inventory
