#pragma once
#include "net/messages/banner.hpp"
#include "ui/banner.hpp"
#include "ui/ui_common_button.hpp"

// Where pictures and buttons of an event lead, as the server numbers it. Other numbers lead to the lobby.
enum class EventWay : uint8_t { Scratch, ExchangeShop, RaidQuests, RaidScratch, PremiumShop };
void Order(EventWay way);  // as the quick menu does
std::string NameOf(EventWay way);

// A picture of an event that leads to a page, or several that lead to screens, one after the other. Hidden when there
// is none.
class EventBanner : public Banner {
 public:
  using Record = Tarvex::Common::O::Response::Bunner;

  void Show(const Ref<Record>& banner, const std::string& name, const std::string& folder = Folder);
  void Show(std::vector<Record> banners);
  const Record* Touched(std::string_view message) const;  // the one that is seen; none: something else was touched

 protected:
  bool OnMissing() override { return true; }  // the button has a name

 private:
  static constexpr const char* Folder = "img/raidEvent/";

  Child<UICommonButton> button_{this, ""};
  std::vector<Record> banners_;
};
