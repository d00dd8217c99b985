// Which of the player's goods an exchange takes.
#include <algorithm>

#include "definitions/global.hpp"
#include "model/item/chip.hpp"
#include "scenes/lobby/shops/exchange_visit.hpp"
#include "state/give_away.hpp"
#include "state/global_player.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/item_ui_parameter.hpp"

using Definition::Item::KindID;
using Definition::Item::TypeID;
using RecycleShop::ConditionGroupType;
using Item = GivenGoods::Item;
using Chip = Parameter::Item::Chip::BaseData;

namespace {
// Chips and other goods take separate paths: a chip is settled by the first test and doesn't reach
// the ones after it.
bool CanGive(const Ref<Item>& item) {
  constexpr uint16_t tradeTool = 49;  // is there for nothing else
  if (const auto* chip = dynamic_cast<const Chip*>(item.get()))
    return GiveAway::IsFree(*chip) && !item->IsProhibitSale && GivenGoods::HeldOf(item) > 0;
  ItemUIParameter entry;
  entry.item = item;
  // Comes before the exception for the trade tool, so even that is refused while it is in use or
  // locked.
  if (GiveAway::IsInUse(item->ItemNO) || entry.IsLock() || entry.IsCorvanthEquip() || entry.IsSpecial()) return false;
  if (item->Kind == KindID::Stack && item->Type == TypeID::StackLuckyBag) return false;
  // Returns early because the last line would refuse the tool if it were marked as not for sale.
  if (item->Kind == KindID::Stack && item->Type == TypeID::StackTool && item->Index == tradeTool) return true;
  return !item->IsProhibitSale && !item->IsRebootItem() && !item->IsRebootedItem();
}

// Groups that take what has been paid for or what hasn't, of chips, of items or of both.
bool IsBillingMember(const Item& item, int group) {
  const bool isChip = item.Kind == KindID::Chip;
  // A number outside 1 to 6 sets no limit, so such a price takes everything that CanGive lets
  // through.
  switch (group) {
    case 1: return item.IsPaidScratch;
    case 2: return !item.IsPaidScratch;
    case 3: return !isChip && item.IsPaidScratch;
    case 4: return !isChip && !item.IsPaidScratch;
    case 5: return isChip && item.IsPaidScratch;
    case 6: return isChip && !item.IsPaidScratch;
    default: return true;
  }
}

// Keeps references, so the condition and the groups have to outlive it. The members are worked out
// once here instead of for each item, and must be declared last because they are built from the
// two fields above.
struct Price {
  const RecycleShop::Condition& condition;
  const RecycleShop::Groups& groups;
  std::vector<int64_t> members = RecycleShop::MembersOf(condition, groups);
};

// Says whether the price admits an item; whether the player may part with it is for CanGive. The
// type of the condition decides which of its fields are read and what they mean.
bool IsTaken(const Item& item, const ExchangeVisit& visit, const Price& price) {
  const auto& condition = price.condition;
  const auto isMember = [&] {
    return std::ranges::count(price.members, ItemSerializer::MasterNO::MasterNOToLong(item)) > 0;
  };
  const auto hasRarity = [&] { return RecycleShop::AdmitsRarity(condition, price.groups, item.Kind, item.Rarity); };
  switch (RecycleShop::GetConditionGroupType(condition)) {
    using enum ConditionGroupType;
    case Billing: return IsBillingMember(item, condition.index);
    case RaidChip: return item.Kind == KindID::Chip && isMember();
    case GroupItem: return isMember();
    case EXCUBE: return (item.Kind == KindID::Weapon || item.Kind == KindID::Addon) && hasRarity();
    // A chip without a rate would bring nothing, so it isn't offered.
    case GearmaidPointExChange: return PointsFor(visit, item) > 0;
    case Unit: return item.Kind == KindID::Addon && hasRarity();
    // Here sub holds the kind and index the rarity: with index 12 only goods of that kind with a
    // rarity of exactly 12 are taken.
    case RaritySpecified: return static_cast<int>(item.Kind) == condition.sub && item.Rarity == condition.index;
    default:
      // Names one single item, so all four parts of its number have to match.
      return static_cast<int>(item.Kind) == condition.kind && static_cast<int>(item.Type) == condition.type &&
             static_cast<int>(item.Sub) == condition.sub && item.Index == condition.index;
  }
}
}  // namespace

// By its rarity, and by whether it has been paid for: not all of them bring any.
int PointsFor(const ExchangeVisit& visit, const Item& item) {
  constexpr int companions = 89999;
  const auto* chip = dynamic_cast<const Chip*>(&item);
  // Only a GearmaidID from 1 to 89999 can bring points; 0 and 90000 both give 0.
  if (!chip || chip->Spec.GearmaidID < 1 || chip->Spec.GearmaidID > companions) return 0;
  const auto& rates = visit.news->gearmaidPointRate;
  // Both rarity and billing status must match, and the first such rate counts. The status is
  // compared as a number: 1 for what is marked IsPaidScratch, 0 for the rest.
  const auto rate = std::ranges::find_if(rates, [&](auto& each) {
    return each.rarity == item.Rarity && static_cast<int>(each.billingStatus) == item.IsPaidScratch;
  });
  return rate == rates.end() ? 0 : rate->Point;
}

std::vector<Ref<Item>> GoodsFor(const ExchangeVisit& visit, const RecycleShop::Shop& shop,
                                const RecycleShop::Product& product) {
  // Built before the loop, so the member list is made once for the whole inventory.
  const Price price{product.Price(), shop.groups};
  std::vector<Ref<Item>> goods;
  for (auto& [number, item] : Global::player->Equipment->Inventory->Item)
    if (CanGive(item) && IsTaken(*item, visit, price)) goods.push_back(item);
  return goods;
}

Task CoTellWhatItTakes(Ref<RecycleShop::Shop> shop, Ref<RecycleShop::Product> product) {
  const auto type = RecycleShop::GetConditionGroupType(product->Price());
  // Only these two types go by a list of members that could be named. For the others the player
  // gets a general message.
  if (type != ConditionGroupType::RaidChip && type != ConditionGroupType::GroupItem)
    co_return co_await Tell("rshop_dialog_t_00", "rshop_dialog_b_00");
  co_await RecycleShop::CoTellMembers(product->Price(), shop->groups);
}
