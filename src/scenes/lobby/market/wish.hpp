#pragma once
#include <array>
#include <string>

#include "model/my_shop.hpp"
#include "scenes/lobby/market/categories.hpp"

// What the player looks for, as the detailed search shows it. Sorts and traits go by their places in the lists of the
// category, where 0 stands for any.
struct MarketWish {
  using Param = Parameter::MyShop::SearchMyShopItemParam;

  std::string itemName;
  std::array<std::string, 4> abilities;
  MarketCategory::Type category{};
  int sort = 0, trait = 0;
  int elementValue = 0, grind = 0, abilityCount = 0;
  bool hasPotential = false;
  int rarity = Definition::MyShop::Setting::MIN_RARITY;
  bool isRarityExact = false;
  std::string minPrice = "0", maxPrice = "0";  // as they are typed; 0 for any

  static MarketWish Of(const Param& past);
  void Choose(MarketCategory::Type type);  // what doesn't go with it is forgotten
  void ChooseSort(int place);

  // The question for the server, or the number of the text that says why there is none.
  struct Question {
    Param param;
    const char* refusal = nullptr;
  };
  Question Ask(const MarketCatalogue& catalogue) const;
};

// The latest searches, newest first. They outlive the game.
namespace MarketHistory {
std::vector<MarketWish::Param>& Searches();
void Add(MarketWish::Param search);
}  // namespace MarketHistory
