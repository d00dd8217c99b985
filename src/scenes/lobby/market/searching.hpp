#pragma once
#include "framework/scene/presses.hpp"
#include "scenes/lobby/market/search_windows.hpp"

// The buyer's pages of the market: three ways to search, which lead to each other. The detailed search keeps its
// conditions and its order as long as the player is on the market. The latest searches open over the page that is
// there.
class MarketSearch {
 public:
  Task CoShow();

 private:
  TaskOf<SearchRoad> CoByConditions();
  TaskOf<SearchRoad> CoByCatalogue();
  TaskOf<std::optional<SearchRoad>> CoByHistory();  // none: the player goes back

  // In the catalogue: the way that the player has chosen instead, or what he has touched. Neither: he goes back.
  struct Step {
    std::optional<SearchRoad> road;
    std::optional<int> chosen;
  };
  TaskOf<Step> CoChooseEasily(std::string titleKey, MarketCategory::Texts keys);
  TaskOf<std::optional<SearchRoad>> CoLeaveCatalogue(const SearchRoads& roads, Press press);
  TaskOf<std::optional<SearchRoad>> CoShowProducts(MarketCategory::Type category, int sort);
  Task CoSearch(uint32_t order);
  Task CoChooseCategory();
  Task CoChooseSort();
  Task CoChooseTrait();
  Task CoWriteAbilities();

  Ref<const MarketCatalogue> catalogue_;
  MarketWish wish_;
  Definition::Item::SortType sort_ = Definition::Item::SortType::Price;  // of what it finds
  bool isByRarity_ = false;                                              // the catalogue
};
