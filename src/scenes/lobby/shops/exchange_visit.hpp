#pragma once
#include <map>

#include "engine/task.hpp"
#include "net/api_call.hpp"
#include "scenes/lobby/shops/given_goods.hpp"
#include "scenes/lobby/shops/products.hpp"

class LobbyCorranShopScene;
namespace Tarvex::Common::O::Response {
struct GetRecycleShopInfoResponse;
struct RecycleItemResponse;
}  // namespace Tarvex::Common::O::Response

namespace RecycleShop {
// What the player pays with, which decides the balance that is shown.
enum class RecycleShopTypeID : uint8_t {
  None,
  EternalJewelView,
  ExcubeView,
  GearmaidPointView,
  RareEnemyPointView,
  OperationStar,
  MaterialZero,
  YellowStone,
  BonusPoint,
  LeisureCoin,
  Search  // what has been found in all shops
};
using ShopInfo = Tarvex::Common::O::Response::RecycleShopInfo;

struct Shop {
  ShopInfo info;
  std::vector<Ref<Product>> products;
  Groups groups;
};
std::string BalanceText(const ShopInfo& info);  // empty where the player pays with this and that
}  // namespace RecycleShop

// What the exchange shops have told the player since he has come.
struct ExchangeVisit {
  LobbyCorranShopScene& screen;
  Ref<Tarvex::Common::O::Response::GetRecycleShopInfoResponse> news = nullptr;
  std::map<int, Ref<RecycleShop::Shop>> shops = {};  // that he has looked into
};

// Until the player goes back to the shops.
Task CoBrowse(ExchangeVisit& visit, Ref<RecycleShop::Shop> shop);

// What a product takes decides how it is bought: for goods that the player puts together, for points, or all chips of
// rare enemies at once.
Task CoTradeGoods(ExchangeVisit& visit, Ref<RecycleShop::Shop> shop, Ref<RecycleShop::Product> product);
Task CoTradePoints(ExchangeVisit& visit, Ref<RecycleShop::Product> product);
Task CoTradeRareEnemies(ExchangeVisit& visit, Ref<RecycleShop::Shop> shop, Ref<RecycleShop::Product> product);

// Which of the player's goods the product takes.
std::vector<Ref<GivenGoods::Item>> GoodsFor(const ExchangeVisit& visit, const RecycleShop::Shop& shop,
                                            const RecycleShop::Product& product);
// What a companion's chip brings where chips are given for points.
int PointsFor(const ExchangeVisit& visit, const GivenGoods::Item& chip);
Task CoTellWhatItTakes(Ref<RecycleShop::Shop> shop, Ref<RecycleShop::Product> product);  // when there is none of it

// How many pieces the player has room for, once he has given these goods.
int64_t RoomFor(ExchangeVisit& visit, const RecycleShop::Product& product, const GivenGoods& given = {});
Task CoTellNoRoom(Ref<RecycleShop::Product> product, int64_t tooMany);

// Sends it and keeps what comes of it. False: nothing was traded, which the player knows by then.
TaskOf<bool> CoOrder(ExchangeVisit& visit, Ref<RecycleShop::Product> product,
                     ApiCall<Tarvex::Common::O::Response::RecycleItemResponse> call);
