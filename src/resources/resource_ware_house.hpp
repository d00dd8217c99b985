#pragma once
#include <map>
#include <memory>
#include <string>

#include "engine/audio.hpp"
#include "engine/scene_object.hpp"
#include "engine/texture.hpp"
#include "resources/asset.hpp"

class ResourceDelivery;

// Hands out everything that is downloaded. Whoever needs a file orders it and keeps the ticket for as long as it uses
// what it received; the last ticket of a file unloads it.
//
//   ResourceWareHouse& resources = *Global::resourceDB;
//   ticket_ = co_await resources.CoReceive(Assets::Enemy(12, 0));
//   SceneObject* enemy = resources.Receipt(ticket_);
//
// There is always something to receive. What the catalogue doesn't have arrives at once, and in place of what has not
// arrived, or has failed, a placeholder is handed out.
class ResourceWareHouse : public Component {
 public:
  // A share in a delivery. A copy is a share of its own; without one the ticket is blank.
  class OrderTicket {
   public:
    bool IsBlank() const { return !delivery_; }
    bool operator==(const OrderTicket&) const = default;  // the same file

   private:
    friend class ResourceWareHouse;
    std::shared_ptr<ResourceDelivery> delivery_;
  };

  OrderTicket Order(const Asset& asset);
  // Orders it and waits until it has come. After the limit, in seconds, or a failure the game goes on without it.
  TaskOf<OrderTicket> CoReceive(Asset asset, float limit = 60);

  // There is nothing to download, be it that the catalogue has no such file.
  static bool IsCached(const Asset& asset);
  static bool IsInvalidOrder(const Asset& asset) { return !asset.IsKnown(); }

  // The same by the name of a kind: Order_Enemy(12, 0), IsCached_Enemy(12, 0), IsInvalidOrder_Enemy(12, 0).
#define ASSET_OPERATIONS(Kind, ...)                        \
  template <class... Keys>                                 \
  OrderTicket Order_##Kind(const Keys&... keys) {          \
    return Order(Assets::Kind(keys...));                   \
  }                                                        \
  template <class... Keys>                                 \
  static bool IsCached_##Kind(const Keys&... keys) {       \
    return IsCached(Assets::Kind(keys...));                \
  }                                                        \
  template <class... Keys>                                 \
  static bool IsInvalidOrder_##Kind(const Keys&... keys) { \
    return IsInvalidOrder(Assets::Kind(keys...));          \
  }
  ASSET_KINDS(ASSET_OPERATIONS)
  ASSET_OPERATIONS(BGM)
  ASSET_OPERATIONS(PlayerModelWear)
#undef ASSET_OPERATIONS

  // Of a blank ticket all of them are false.
  bool IsArrive(const OrderTicket& ticket) const;
  bool IsFailed(const OrderTicket& ticket) const;  // for good, or aborted
  bool IsOrderOf(const OrderTicket& ticket, const Asset& asset) const;

  // A blank ticket gives none.
  SceneObject* Receipt(const OrderTicket& ticket);  // a new one each time, in the active scene
  std::unique_ptr<Texture> Receipt_Texture(const OrderTicket& ticket);
  AudioClip* Receipt_AudioClip(const OrderTicket& ticket);  // lives as long as the order

  void Return(OrderTicket& ticket) { ticket = {}; }

  void OnFrame() override;

 private:
  std::map<std::string, std::weak_ptr<ResourceDelivery>, std::less<>> deliveries_;  // by address
};
