#pragma once
#include <string>

#include "model/item/master_no.hpp"
#include "net/messages/exchange_shop.hpp"

// What an exchange shop takes for its products: certain goods, or any of a group.
namespace RecycleShop {
using Condition = Tarvex::Common::O::Response::RecycleShopItemCondition;
using Groups = std::vector<Tarvex::Common::O::Response::RecycleConditionGroup>;

enum class ConditionGroupType {
  Billing,
  RaidChip,
  GroupItem,
  Point,
  None,  // certain goods
  EXCUBE,
  GearmaidPointExChange,
  Unit,
  RaritySpecified,
  RareEnemyPointExChange
};
ConditionGroupType GetConditionGroupType(const Condition& condition);
std::string GetConditionName(const Condition& condition);  // with how many it takes

// The goods that a group admits by name.
std::vector<int64_t> MembersOf(const Condition& condition, const Groups& groups);
// Others admit weapons and units by their rarity.
bool AdmitsRarity(const Condition& condition, const Groups& groups, Definition::Item::KindID kind, int rarity);
}  // namespace RecycleShop
