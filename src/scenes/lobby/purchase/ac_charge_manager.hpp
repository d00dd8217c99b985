#pragma once
#include <memory>
#include <optional>
#include <string>

#include "base/object.hpp"
#include "engine/platform.hpp"
#include "engine/scene_object.hpp"

namespace Tarvex::Common::O::Response {
struct ChargeContent;
}

// How a purchase of premium currency has ended, after the player has been told.
enum class ChargeEnd {
  Success,
  Cancel,    // also when there is no store, or the player doesn't say how old he is
  Failed,    // nothing was credited. What was paid all the same is credited later
  Pending,   // the store waits for the money, and credits it later
  Declined,  // the player wants to buy none
  Back,      // nothing was chosen, another purchase is under way, or the account may buy nothing
};

// Sells the premium currency through the device's store. Every scene has one.
//   const ChargeEnd end = co_await Scene::acChargeManager->CoBuy();
// What the store has sold is credited once, to the account that has paid, whatever becomes of the program or of the
// connection meanwhile.
class ACChargeManager : public Component, public PlatformListener {
 public:
  // Meanwhile only dialogs react to touch. A player with enough needs no more: the store may have told late what he has
  // paid already.
  TaskOf<ChargeEnd> CoBuy(bool isMinimum = false, int64_t enough = INT64_MAX);
  // Credits what is left of earlier purchases. The top of the lobby does this each time.
  Task CoCheckQueryInventory();

  void OnPlatformMessage(PlatformMessage message, const std::string& text) override;

 private:
  using Product = Tarvex::Common::O::Response::ChargeContent;
  struct StoreAnswer {
    PlatformMessage message;
    std::string receipt;
  };
  using StoreVisit = std::optional<StoreAnswer>;

  TaskOf<ChargeEnd> CoBuyFromStore(Ref<Product> product, bool isMinimum);
  Task CoCommit();

  // Each lives as long as the operation that it belongs to.
  std::weak_ptr<char> purchase_, commit_;
  std::weak_ptr<StoreVisit> storeVisit_;
  std::optional<std::string> unfinished_;  // the sale that the store names, or nothing; none until it has answered
};
