/*
 * Shows the banners of events and leads from an event to its screen. One table gives each EventWay
 * a name, a scene and a request; NameOf and Order both read it. A banner is shown either alone
 * under a given name or as a series that changes by itself, with the button's text following the
 * picture.
 */
#include "scenes/lobby/events/event_banner.hpp"

#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "definitions/scene_request.hpp"
#include "ui/quick_menu.hpp"

using Scene = Definition::Scene::Name;
using Request = Definition::Scene::Request;

namespace {
constexpr struct Door {
  const char* name;
  Scene scene;
  Request request;
} Doors[]{{"Draws", Scene::LobbyGachanScene, Request::None},
          {"Exchange shop", Scene::LobbyCorranShopScene, Request::DirectGotoRecycleShopItemList},
          {"Raids", Scene::LobbyQuestScene, Request::OrderEmergency},
          {"Raid boxes", Scene::LobbyRaidScratchScene, Request::None},
          {"Premium shop", Scene::LobbyACShopScene, Request::None}},
    Lobby{"Lobby", Scene::LobbyScene, Request::ReturnToTop};

// The value is the position in the table, so the order of Doors has to match EventWay. 4 is the
// last entry; 5 leads to the lobby, and so does -1, which becomes a huge unsigned number.
const Door& DoorOf(EventWay way) {
  const auto number = static_cast<std::size_t>(way);
  return number < std::size(Doors) ? Doors[number] : Lobby;
}
}  // namespace

void Order(EventWay way) { Global::quickMenu->SetGotoScene(DoorOf(way).scene, DoorOf(way).request); }
std::string NameOf(EventWay way) { return DoorOf(way).name; }

void EventBanner::Show(const Ref<Record>& banner, const std::string& name, const std::string& folder) {
  banners_.clear();
  if (banner) banners_ = {*banner};
  object->SetActive(banner != nullptr);
  button_->Write(name);
  if (banner) SetUpBanner(folder, {banner->imageUrl});
}

void EventBanner::Show(std::vector<Record> banners) {
  banners_ = std::move(banners);
  object->SetActive(!banners_.empty());
  if (banners_.empty()) return;
  // Captures only this, so it can be called after Show has returned. It reads banners_ at that
  // moment, so it must get a position within the current series.
  const auto write = [this](int shown) {
    button_->Write(NameOf(static_cast<EventWay>(banners_[static_cast<std::size_t>(shown)].sceneType)));
  };
  std::vector<std::string> pictures;
  for (auto& banner : banners_) pictures.push_back(banner.imageUrl);
  write(0);
  SetUpAutoChangeBanner(Folder, pictures, write);
}

// The pointer leads into banners_ and is good until the next Show. A number outside the series
// gives none, even if the button was pressed.
const EventBanner::Record* EventBanner::Touched(std::string_view message) const {
  const auto shown = static_cast<std::size_t>(GetShowBannerNo());
  return button_->Sent(message) && shown < banners_.size() ? &banners_[shown] : nullptr;
}
