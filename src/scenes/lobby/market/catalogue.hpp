#pragma once
#include "content/records/text.hpp"
#include "engine/task.hpp"
#include "scenes/lobby/market/names.hpp"

// What may be traded on the market, and the abilities that players can search for.
struct MarketCatalogue {
  struct Product {
    int64_t masterNo;
    Ref<const Contents::Text::Item::Information> text;
  };
  std::vector<Product> products;  // in the server's order
  MarketNames items, abilities;
};

// The server publishes both lists as files, which the client keeps. Every half an hour it asks for a newer version.
// Whoever waits can try again after a failure, or goes back to the title.
TaskOf<Ref<const MarketCatalogue>> CoLoadMarketCatalogue();
