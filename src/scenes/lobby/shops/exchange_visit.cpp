/*
 * Runs a visit to the exchange shops. CoVisitExchange fetches the news of the shops, puts their
 * balances into the wallet, opens a shop at once if another screen has asked for one, and then
 * serves the top window press by press. CoEnter keeps each shop it fetches in visit.shops, while
 * CoSearch builds a shop from the search result that isn't kept there. Both use CoFetch to filter
 * and sort the products, and the result goes to CoBrowse. Leaving is up to the screen's CoGo.
 */
#include "scenes/lobby/shops/exchange_visit.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/scenes.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "scenes/lobby/shops/lobby_corran_shop_scene.hpp"
#include "scenes/lobby/shops/shop_pages.hpp"
#include "scenes/lobby/shops/trade_item_search_window.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"
#include "state/wallet.hpp"
#include "state/window_help.hpp"
#include "ui/banner.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using Definition::Item::TypeID;
using RecycleShop::RecycleShopTypeID;
using enum RecycleShop::RecycleShopTypeID;
using Wallet::Charge;

namespace {
RecycleShopTypeID TypeOf(const RecycleShop::ShopInfo& info) {
  const auto type = static_cast<RecycleShopTypeID>(info.shopType);
  // A shop without a type is known by its exact name here. Callers should use TypeOf and not
  // shopType, or they would miss this one.
  return type == None && info.shopName == "レアエネミーポイント交換" ? RareEnemyPointView : type;
}

// Looks in the wallet first and shows no more than its maximum, so 120 of at most 100 reads 100.
// What the wallet doesn't know is counted as an item, and what isn't found there either shows 0.
std::string HeldText(int64_t masterNo) {
  int64_t held = 0;
  if (const auto balance = Wallet::Get(masterNo))
    held = std::min(balance->amount, balance->max);
  else if (const auto item = Global::item->GetItemByMasterNo(ItemSerializer::MasterNO::LongToMasterNO(masterNo)))
    held = GivenGoods::HeldOf(item);
  return Format("{0}: {1:N0}", LobbyUtility::GetItemName(masterNo), held);
}

// Packs a master number: the kind from bit 0, the type from bit 16 and the index from bit 48. Bits
// 32 to 47 stay 0. The index must stay below 32768, or the number turns negative.
constexpr int64_t Token(int64_t index) {
  return static_cast<int64_t>(KindID::Stack) | static_cast<int64_t>(TypeID::StackOrder) << 16 | index << 48;
}
constexpr int64_t Jewels = Charge(26), GearmaidPoints = Charge(28), RareEnemyPoints = Charge(34),
                  BonusPoints = Charge(9);
}  // namespace

std::string RecycleShop::BalanceText(const ShopInfo& info) {
  switch (TypeOf(info)) {
    case EternalJewelView: return HeldText(Jewels);
    case GearmaidPointView: return HeldText(GearmaidPoints);
    case RareEnemyPointView: return HeldText(RareEnemyPoints);
    case OperationStar: return HeldText(Token(642));
    case MaterialZero: return HeldText(Token(662));
    case YellowStone: return HeldText(Token(851));
    case BonusPoint: return HeldText(BonusPoints);
    case LeisureCoin: return HeldText(Charge(24));
    case Search: return HeldText(Jewels) + "  " + HeldText(GearmaidPoints) + "  " + HeldText(RareEnemyPoints);
    default: return "";
  }
}

namespace {
struct RecycleShopListItem : Component {
  static constexpr const char* Name = "ShopListItem";
  static constexpr float Height = 112;

  Child<UICommonButton> button{this, ""};
  Child<TextMesh> ShopName{this, "ShopName"}, ShopExplain{this, "ShopExplain"}, EndDateTxt{this, "EndDate"};

  void SetUp(const RecycleShop::ShopInfo& info) {
    constexpr int lastYear = 2099;
    const auto type = TypeOf(info);
    ShopName->text = "<color=\"yellow\">" + info.shopName + "</color>";
    ShopExplain->text = info.shopExplain;
    EndDateTxt->text = "";
    // The three point shops show the balance in the place of the end date. For others the date
    // appears only up to the year 2099; a later one counts as no end and leaves the line empty.
    if (type == EternalJewelView || type == GearmaidPointView || type == RareEnemyPointView)
      EndDateTxt->text = RecycleShop::BalanceText(info);
    else if (info.endDate.Year() <= lastYear)
      EndDateTxt->text = Format(GetString_UI("recycle_shop_shop_limit"), info.endDate.ToText("yyyy/MM/dd"));
  }
};

struct ShopBanner : Component {
  Child<UICommonButton> button{this, ""};
  Child<Banner> banner{this, "Banner", [](Banner& part) { part.width = 250; }};  // three stand beside each other
};

struct RecycleTopWindow : ListWindow<RecycleShopListItem> {
  Children<ShopBanner> banners{head, "BannerImage", 3};
  Child<UICommonButton> searchButton{this, "SearchButton"};

  void Show(const Tarvex::Common::O::Response::GetRecycleShopInfoResponse& news) {
    // The row filler refers to news and doesn't copy it, so the reply must outlive its use. In
    // CoVisitExchange the visit holds it for as long as the window.
    rows.Show(news.recycleShops.size(),
              [&news](RecycleShopListItem& row, int i) { row.SetUp(news.recycleShops[static_cast<std::size_t>(i)]); });
    for (std::size_t i = 0; i < banners.size(); ++i) {
      // There are three places; those without a banner in the news are hidden, and a fourth banner
      // wouldn't be shown.
      const bool isThere = i < news.recycleShopBanner.size();
      banners[i]->object->SetActive(isThere);
      if (isThere) banners[i]->banner->SetUpBanner("img/banner/", {news.recycleShopBanner[i].imageUrl});
    }
  }
};

// Turns a reply into a shop. The info comes by value because it is needed after the wait, when a
// caller's object might be gone.
TaskOf<Ref<RecycleShop::Shop>> CoFetch(ApiCall<Api::GetRecycleShopItemListResponse> call, RecycleShop::ShopInfo info) {
  const auto reply = co_await Global::comm->CoMust(std::move(call));
  auto shop = New<RecycleShop::Shop>();
  shop->info = std::move(info);
  shop->products = RecycleShop::ItemSerializeForRecycleShop(reply->recycleShopItem);
  shop->groups = reply->recycleConditionGroups;
  const bool isFound = TypeOf(shop->info) == Search, isPremium = Global::account->Account->isPremium != 0;
  // Premium products are dropped for accounts without premium, so later steps don't see them.
  std::erase_if(shop->products, [=](auto& product) { return product->isPremiumOnly && !isPremium; });
  // Search results are grouped by SearchType and then sorted by sortID. In a plain shop the first
  // part is 0 throughout, so sortID alone decides, and equal ones keep the server's order.
  std::ranges::stable_sort(
      shop->products, {}, [=](auto& product) { return std::pair(isFound ? product->SearchType : 0, product->sortID); });
  co_return shop;
}

TaskOf<Ref<RecycleShop::Shop>> CoEnter(ExchangeVisit& visit, int shopID) {
  // An empty place means that the shop hasn't been fetched in this visit. Later calls get the same
  // object, whose products CoOrder keeps up to date.
  auto& shop = visit.shops[shopID];
  const auto& all = visit.news->recycleShops;
  const auto info = std::ranges::find(all, shopID, &RecycleShop::ShopInfo::shopID);
  // A shopID that the news doesn't list, as a banner might name, gets an info with nothing but
  // that number set.
  if (!shop)
    shop = co_await CoFetch(Api::GetRecycleShopItemListAsync(Global::system->CharaNO, static_cast<uint32_t>(shopID)),
                            info == all.end() ? RecycleShop::ShopInfo{.shopID = shopID} : *info);
  co_return shop;
}

TaskOf<Ref<RecycleShop::Shop>> CoSearch() {
  auto question = New<DialogTradeItemSearchWindow>();
  question->Title = GetString_UI("dialog_title_collect_search_use_free");  // "Search"
  if (co_await Ask(question) != "UIDialogYesButton") co_return nullptr;
  // The result poses as a shop of type Search, which makes CoFetch group it and BalanceText show
  // three balances.
  RecycleShop::ShopInfo found;
  found.shopType = static_cast<uint8_t>(Search);
  found.shopName = GetString_UI("trade_item_search_result_dialog_title");
  co_return co_await CoFetch(Api::RecycleShopItemSearch(Global::system->CharaNO, question->searchList), found);
}

struct ShopOrder {
  const char* mark;
  RecycleShopTypeID type;
  const char* name;  // of shops without a type
};

// Other screens lead to a shop and leave a mark behind that says which.
const ShopOrder* TakeOrder() {
  static constexpr ShopOrder orders[]{{"FromEmergency", BonusPoint, "ボーナスポイント"},
                                      {"FromTower", EternalJewelView, "エターナルジュエル交換"}};
  const ShopOrder* taken = nullptr;
  // Goes through all marks even after a match, so none is left for the next visit. If both are
  // there, the first in the table wins. The table is static, so the returned pointer stays valid.
  for (auto& order : orders) {
    SceneObject* found = Scenes::Find(order.mark);
    if (!found) continue;
    found->Destroy();
    Global::quickMenu->isForceLock = false;
    Global::quickMenu->SetMessageLock(false);
    if (!taken) taken = &order;
  }
  return taken;
}

// Sets the balances as they stand at the start of the visit; after that, CoOrder updates the
// wallet from its replies.
void TakeBalances(const Tarvex::Common::O::Response::GetRecycleShopInfoResponse& news) {
  Wallet::Set(Jewels, news.eternalJewelNum);
  Wallet::Set(GearmaidPoints, news.gearmaidPoint);
  Wallet::Set(RareEnemyPoints, news.rareEnemyPoint);
  Wallet::Set(BonusPoints, news.bonusPoint);
  Wallet::Set(Charge(19), news.specialTrigger);
  Wallet::Set(Charge(21), news.absoluteTrigger);
}
}  // namespace

Task CoVisitExchange(LobbyCorranShopScene& screen) {
  const ShopOrder* order = TakeOrder();  // whatever becomes of this visit, the next one starts anew
  co_await CoWindowHelp({"LM8"});
  const auto reply = co_await Global::comm->CoCall(Api::GetRecycleShopInfo(Global::system->CharaNO));
  if (reply.result.ID != 0) co_await CoFail(reply.result, {.lobby = {reply.result.ID}});
  ExchangeVisit visit{screen, reply.response};
  TakeBalances(*visit.news);
  const Child<RecycleTopWindow> top{screen.world2D, "RecycleTop", Hidden};
  if (order) {
    const auto& all = visit.news->recycleShops;
    // A shop fits by its type or by a part of its name, so one without a type can still be found.
    // If none fits, the visit goes on with the top window.
    const auto shop = std::ranges::find_if(all, [order](auto& info) {
      return TypeOf(info) == order->type || info.shopName.find(order->name) != std::string::npos;
    });
    if (shop != all.end()) co_await CoBrowse(visit, co_await CoEnter(visit, shop->shopID));
  }
  // The loop has no end condition. Refresh runs after each press that is dealt with, so the rows
  // show what a trade has changed.
  for (top->Show(*visit.news);; top->rows.Refresh()) {  // balances may have changed
    screen.SetGuideMessage("mshop_guide_05");
    screen.decide->object->SetActive(false);
    co_await screen.CoOpenWindow(top);
    const Press press = co_await screen.presses.CoNext();
    if (press.IsLeave() || screen.returnButton->Sent(press)) co_await screen.CoGo();
    const int row = top->rows.Touched(press, RecycleShopListItem::Name);
    const auto& banners = visit.news->recycleShopBanner;
    const auto banner = TouchOf(press, "BannerImage");
    Ref<RecycleShop::Shop> shop;
    if (row >= 0) {
      shop = co_await CoEnter(visit, visit.news->recycleShops[static_cast<std::size_t>(row)].shopID);
    } else if (banner && banner->number < std::ssize(banners)) {
      // Reached only if the news has a banner for the touched place, which keeps the index in
      // range.
      shop = co_await CoEnter(visit, banners[static_cast<std::size_t>(banner->number)].shopID);
    } else if (top->searchButton->Sent(press)) {
      shop = co_await CoSearch();
    }
    // Empty if the search was called off or the press was for nothing here; then the top window
    // simply waits for the next press.
    if (shop) co_await CoBrowse(visit, shop);
  }
}
