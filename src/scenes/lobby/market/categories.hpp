#pragma once
#include <span>
#include <string_view>
#include <vector>

#include "definitions/my_shop.hpp"
#include "scenes/lobby/market/catalogue.hpp"

// A category of the market, the sorts into which it falls, and by what else players may search in it.
struct MarketCategory {
  using Type = Definition::MyShop::SelectCategoryType;
  using Texts = std::span<const std::string_view>;  // keys; the first stands for any
  using Codes = std::span<const int>;               // the server's

  Texts sorts = {};      // empty when there are none
  Codes codes = {};      // of the sorts
  Texts easySorts = {};  // those of the easy search, where they differ
  int highestGrind = 0;  // 0: nothing is ground
  bool hasElement = false, hasAbilities = false;
  bool isWeapon = false;  // has the value of an element and a potential too

  static const MarketCategory& Of(Type type);
  Texts EasySorts() const { return easySorts.empty() ? sorts : easySorts; }
};

// What the third list of the search offers: elements, or for whom clothes are. Elements have no codes of their own.
struct MarketTraits {
  MarketCategory::Texts texts;
  MarketCategory::Codes codes;

  static MarketTraits Of(MarketCategory::Type type, int sort);
};

// The products of a sort of the easy search. Categories without sorts take any.
std::vector<MarketCatalogue::Product> ProductsOf(const MarketCatalogue& catalogue, MarketCategory::Type type, int sort);
