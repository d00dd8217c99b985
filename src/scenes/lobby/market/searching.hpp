#pragma once
#include "scenes/lobby/market/search_windows.hpp"

// The buyer's pages of the market: three ways to search, which lead to each other. The detailed search keeps its
// conditions and its order as long as the player is on the market.
class MarketSearch {
 public:
  Task CoShow();

 private:
  TaskOf<SearchRoad> CoByConditions();
  TaskOf<SearchRoad> CoByCatalogue();
  TaskOf<SearchRoad> CoByHistory(SearchRoad before);

  TaskOf<std::optional<SearchRoad>> CoShowProducts(MarketCategory::Type category, int sort);
  Task CoSearch(uint32_t order);
  Task CoChooseCategory();
  Task CoChooseSort();
  Task CoChooseTrait();
  Task CoWriteAbilities();

  Ref<const MarketCatalogue> catalogue_;
  MarketWish wish_;
  Definition::Item::SortType sort_ = Definition::Item::SortType::Price;  // of what it finds
};
