/*
 * Keeps one delivery for each file and shares it among the tickets. Order finds or makes the
 * delivery, whose constructor starts the transfer; the Receipt methods then load from its bundle
 * or fall back to a placeholder. The map holds only weak pointers, so the tickets own the
 * delivery, and its destructor runs with the last of them.
 */
#include "resources/resource_ware_house.hpp"

#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "engine/bundle.hpp"
#include "engine/clock.hpp"
#include "resources/asset_bundle_loader.hpp"
#include "resources/cache_system.hpp"
#include "resources/placeholders.hpp"

// One file, from its order to the return of its last ticket.
class ResourceDelivery {
 public:
  explicit ResourceDelivery(const Asset& asset) : asset(asset) {
    if (asset.IsKnown())
      transfer_ = Global::assetBundleLoader->Access(asset.Path(), asset.hashcode, asset.crc);
    else
      SystemError::IsCheck(false, asset.errorCode, asset.error, true);
  }
  ~ResourceDelivery() {
    if (!transfer_) return;
    transfer_->isAborted = true;
    if (transfer_->bundle) transfer_->bundle->Unload();
  }

  // Without a transfer it counts as arrived, so nobody waits for a file that can't come. While a
  // transfer is running, both this and IsFailed are false.
  bool IsArrive() const { return !transfer_ || (transfer_->isFinish && transfer_->bundle); }
  bool IsFailed() const { return transfer_ && transfer_->isFinish && !transfer_->bundle; }

  // The first asset of the bundle. None when it is of another class or hasn't come.
  template <class T>
  T* Content() const {
    // The test of transfer_ can't be left to IsArrive, which is also true without one.
    return transfer_ && IsArrive() ? transfer_->bundle->Load<T>(transfer_->bundle->Names().front()) : nullptr;
  }
  // Voices come as an object with a source for each line.
  void AddSounds(SceneObject& object) const {
    if (!transfer_ || !IsArrive()) return;
    for (auto& name : transfer_->bundle->Names())
      if (auto* clip = transfer_->bundle->Load<AudioClip>(name)) object.Demand<AudioSource>(name)->clip = clip;
  }
  AudioClip* Sound() {
    if (auto* clip = Content<AudioClip>()) return clip;
    // Made once and kept, so repeated calls give the same pointer. Whoever asked too early has to
    // ask again to get the real clip.
    if (!silence_) silence_ = std::make_unique<AudioClip>(asset.name);
    return silence_.get();
  }

  const Asset asset;

 private:
  Ref<AssetBundleLoader::Transfer> transfer_;  // none for a file that the catalogue doesn't have
  std::unique_ptr<AudioClip> silence_;
};

ResourceWareHouse::OrderTicket ResourceWareHouse::Order(const Asset& asset) {
  auto& known = deliveries_[asset.IsKnown() ? asset.Path() : asset.name];
  OrderTicket ticket;
  ticket.delivery_ = known.lock();
  // A failed delivery is replaced, so ordering again means trying again. Older tickets keep the
  // failed one.
  if (!ticket.delivery_ || ticket.delivery_->IsFailed())
    known = ticket.delivery_ = std::make_shared<ResourceDelivery>(asset);
  return ticket;
}

TaskOf<ResourceWareHouse::OrderTicket> ResourceWareHouse::CoReceive(Asset asset, float limit) {
  OrderTicket ticket = Order(asset);
  // The ticket is returned even when the time is up. The transfer goes on while somebody holds it,
  // and the file may still arrive later.
  for (float waited = 0; waited < limit && !IsArrive(ticket) && !IsFailed(ticket); waited += Clock::Delta())
    co_await NextFrame();
  co_return ticket;
}

void ResourceWareHouse::OnFrame() {
  // Order copes with expired entries by itself; this only keeps the map from growing.
  std::erase_if(deliveries_, [](auto& entry) { return entry.second.expired(); });
}

bool ResourceWareHouse::IsCached(const Asset& asset) {
  return !asset.IsKnown() || Global::cacheSystem->IsCache(asset.Path(), asset.hashcode, asset.crc);
}

bool ResourceWareHouse::IsArrive(const OrderTicket& ticket) const {
  return !ticket.IsBlank() && ticket.delivery_->IsArrive();
}
bool ResourceWareHouse::IsFailed(const OrderTicket& ticket) const {
  return !ticket.IsBlank() && ticket.delivery_->IsFailed();
}
bool ResourceWareHouse::IsOrderOf(const OrderTicket& ticket, const Asset& asset) const {
  return !ticket.IsBlank() && ticket.delivery_->asset.name == asset.name &&
         ticket.delivery_->asset.folder == asset.folder;
}

SceneObject* ResourceWareHouse::Receipt(const OrderTicket& ticket) {
  if (ticket.IsBlank()) return nullptr;
  auto* shape = ticket.delivery_->Content<TemplateAsset>();
  SceneObject* object = shape ? shape->Instantiate() : nullptr;
  if (!object) object = Placeholders::MakeObject(ticket.delivery_->asset);
  // Placeholders get the sounds too, so a bundle with clips but no template still yields an object
  // that can play them.
  ticket.delivery_->AddSounds(*object);
  return object;
}
std::unique_ptr<Texture> ResourceWareHouse::Receipt_Texture(const OrderTicket& ticket) {
  if (ticket.IsBlank()) return nullptr;
  auto* texture = ticket.delivery_->Content<Texture>();
  return texture ? texture->Copy() : Placeholders::MakeTexture(ticket.delivery_->asset);
}
AudioClip* ResourceWareHouse::Receipt_AudioClip(const OrderTicket& ticket) {
  return ticket.IsBlank() ? nullptr : ticket.delivery_->Sound();
}
