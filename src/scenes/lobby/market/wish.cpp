/*
 * Turns the player's wish into the parameter of a market search and back again, and keeps the
 * latest searches. Ask checks what was typed, looks up the numbers of names and translates places
 * in lists into codes; Of goes the other way for an earlier search. The history lives in the
 * stored user data, and Add saves it at once.
 */
#include "scenes/lobby/market/wish.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "definitions/global.hpp"
#include "state/global_system.hpp"

using namespace Definition::MyShop;
using Param = MarketWish::Param;
using Type = MarketCategory::Type;

namespace {
// Ties each place in the wish's abilities to the setter of its number and the field of its name.
// Of and Ask both go by index, so the order here must be that of the slots.
constexpr struct {
  void (Param::*number)(int);
  std::string Param::*name;
} Abilities[]{{&Param::SetElementMasterNO1, &Param::elementName1},
              {&Param::SetElementMasterNO2, &Param::elementName2},
              {&Param::SetElementMasterNO3, &Param::elementName3},
              {&Param::SetElementMasterNO4, &Param::elementName4}};

// A place that the list doesn't have becomes 0, which stands for any: in a list of 5, both 7 and
// -1 give 0. An empty list gives 0 as well.
int PlaceIn(std::size_t size, int place) { return place >= 0 && place < static_cast<int>(size) ? place : 0; }

// Nothing typed is 0, no limit; text that isn't a number gives no value, which Ask refuses.
std::optional<uint64_t> PriceOf(const std::string& typed) { return typed.empty() ? 0 : TryParse<uint64_t>(typed); }

// What changes a character's looks goes by the type of its ticket.
constexpr int TicketType = 2;
// Compares with Hair by order, so all sorts from Hair on count as tickets. A new sort placed
// behind it would become one too.
bool IsTicket(Type category, int sort) {
  return (category == Type::Item && sort >= static_cast<int>(SubCategoryItem::Hair)) ||
         (category == Type::LayeredCostume && sort >= static_cast<int>(SubCategoryLayered::Hair));
}
}  // namespace

// The category must come first, as the list of sorts depends on it, and the traits depend on both.
MarketWish MarketWish::Of(const Param& past) {
  MarketWish wish{.itemName = past.itemName};
  for (std::size_t i = 0; i < wish.abilities.size(); ++i) wish.abilities[i] = past.*Abilities[i].name;
  wish.category = static_cast<Type>(PlaceIn(static_cast<std::size_t>(Type::Num), past.itemKind));
  wish.sort = PlaceIn(MarketCategory::Of(wish.category).sorts.size(), past.itemType);
  const auto [traits, codes] = MarketTraits::Of(wish.category, wish.sort);
  const auto code = std::ranges::find(codes, past.itemTypeDetail) - codes.begin();
  // Without codes the trait was stored as the attribute itself. With codes it is found by its
  // code; an unknown one gives the place behind the last, say 5 of 5, which PlaceIn turns into 0
  // when there are as many traits as codes.
  wish.trait = PlaceIn(traits.size(), codes.empty() ? past.attribute : static_cast<int>(code));
  wish.elementValue = static_cast<int>(past.attributeValue);
  wish.grind = static_cast<int>(past.grindValue);
  wish.abilityCount = static_cast<int>(past.elementNum);
  wish.hasPotential = past.potential == 1;
  wish.rarity = static_cast<int>(past.rarity);
  wish.isRarityExact = past.rarityCondition == static_cast<int>(RarityCondition::only);
  wish.minPrice = std::to_string(past.minValue);
  wish.maxPrice = std::to_string(past.maxValue);
  return wish;
}

// Name, abilities, rarity and prices stay, for they don't hang on the category.
void MarketWish::Choose(Type type) {
  category = type;
  sort = trait = elementValue = grind = abilityCount = 0;
  hasPotential = false;
}

// Where the category has no element, the list of traits can change with the sort, and the old
// place would mean something else.
void MarketWish::ChooseSort(int place) {
  sort = place;
  if (!MarketCategory::Of(category).hasElement) trait = 0;
}

// Stops at the first thing that is wrong and returns the number of its text with an empty
// parameter. A null refusal means that the parameter can be sent.
MarketWish::Question MarketWish::Ask(const MarketCatalogue& catalogue) const {
  const auto min = PriceOf(minPrice), max = PriceOf(maxPrice);
  if (!min || !max) return {{}, "27"};
  // A highest price of 0 is no limit: 500 to 0 passes, 500 to 300 is refused, and equal prices
  // pass.
  if (*max != 0 && *max < *min) return {{}, "28"};
  Param param;
  param.SetMinValue(*min);
  param.SetMaxValue(*max);
  if (!itemName.empty()) {
    const int64_t number = catalogue.items.NumberOf(itemName);
    if (number == 0) return {{}, "07"};
    param.SetItemMasterNO(number);
    param.itemName = itemName;
  }
  for (std::size_t i = 0; i < abilities.size(); ++i) {
    // An empty slot is skipped, but those behind it don't move up.
    if (abilities[i].empty()) continue;
    const int64_t number = catalogue.abilities.NumberOf(abilities[i]);
    if (number == 0) return {{}, "07"};
    (param.*Abilities[i].number)(static_cast<int>(number));
    param.*Abilities[i].name = abilities[i];
  }

  const auto traits = MarketTraits::Of(category, sort);
  if (category != Type::NotSpecified) {
    const auto codeOf = [](Type type) { return MyShopList::MainCategoryMap[static_cast<int>(type)]; };
    const bool isTicket = IsTicket(category, sort);
    // AllWeapon asks for two codes at once, that of Weapon and that of NewWeapon; the others pass
    // -1 for the second. Tickets are asked for under Item, even when they were chosen among
    // layered costumes.
    param.SetItemKind(static_cast<int>(category),
                      codeOf(category == Type::AllWeapon ? Type::Weapon
                             : isTicket                  ? Type::Item
                                                         : category),
                      category == Type::AllWeapon ? codeOf(Type::NewWeapon) : -1);
    if (const auto& codes = MarketCategory::Of(category).codes; !codes.empty()) {
      const int code = codes[static_cast<std::size_t>(sort)];
      // For a ticket the type is fixed and the sort's code goes into the detail. With a code of 31
      // that gives type 2 and detail 31; anything else has 31 as its type.
      param.SetItemType(sort, isTicket ? TicketType : code);
      if (isTicket) param.SetItemTypeDetail(code);
    }
  }
  // The trait goes into one field or the other, by the same test with which Of reads it back.
  if (traits.codes.empty())
    param.SetAttribute(trait);
  else
    param.SetItemTypeDetail(traits.codes[static_cast<std::size_t>(trait)]);
  param.SetAttributeValue(static_cast<uint32_t>(elementValue));
  param.SetGrindValue(static_cast<uint32_t>(grind));
  param.SetElementNum(static_cast<uint32_t>(abilityCount));
  param.SetPotential(hasPotential);
  param.SetRarity(static_cast<uint32_t>(rarity),
                  static_cast<uint8_t>(isRarityExact ? RarityCondition::only : RarityCondition::many));
  if (!param.CheckParameter()) return {{}, "06"};
  return {param};
}

// A reference to the stored list itself: changes to it last once the user data is saved.
std::vector<Param>& MarketHistory::Searches() { return Global::system->UserData.storage.myshopSearchHistory; }

// A search made again moves to the front instead of standing there twice. Date and names don't
// count in the comparison; with the date, no two would ever be equal.
void MarketHistory::Add(Param search) {
  constexpr std::size_t Most = 10;
  const auto wanted = [](const Param& param) {
    return std::tuple(param.itemMasterNO, param.elementMasterNO1, param.elementMasterNO2, param.elementMasterNO3,
                      param.elementMasterNO4, param.itemKind, param.itemType, param.itemTypeDetail, param.attribute,
                      param.attributeValue, param.grindValue, param.elementNum, param.potential, param.rarity,
                      param.rarityCondition, param.minValue, param.maxValue);
  };
  search.searchDate = DateTime::Now();
  auto& searches = Searches();
  // Must come before the insertion, which would otherwise be erased as its own double, and before
  // search is moved from.
  std::erase_if(searches, [&](const Param& old) { return wanted(old) == wanted(search); });
  searches.insert(searches.begin(), std::move(search));
  // Only ever shortens: an eleventh search pushes out the oldest, while 4 remain 4.
  searches.resize(std::min(searches.size(), Most));
  Global::system->UserData.Save();
}
