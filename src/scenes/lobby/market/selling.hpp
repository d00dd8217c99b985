#pragma once
#include "engine/task.hpp"

// The seller's pages of the market.
namespace Market {
Task CoSell();       // puts items on sale
Task CoTakeBack();   // those that nobody has bought
Task CoShowSales();  // and collects the money
}  // namespace Market
