#pragma once
#include <string>
#include <vector>

#include "definitions/auto_sale.hpp"
#include "net/messages/auto_sell.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/ui_common_button.hpp"

// What is spared when weapons, units and chips are sold or traded all at once.
namespace AllSaleUtility {
using SettingType = Definition::AutoSale::SettingType;
using AutoSellSetting = Tarvex::Common::O::Quest::AutoSellSetting;

std::vector<int> GetExclusions(SettingType type);  // the bits of its mask, in the order in which they are shown
std::string GetExclusionText(SettingType type, int exclusion);
Tarvex::Common::O::Quest::SellMask& MaskOf(AutoSellSetting& setting, SettingType type);
}  // namespace AllSaleUtility

struct ExclusionSettingItem : UICommonButton {
  Child<AtlasSprite> lockSprite{this, "Mark"};
};

// A button for each. Those that are spared are lit and locked.
class ExclusionSettingItems : public Component {
 public:
  void Show(AllSaleUtility::SettingType type, Tarvex::Common::O::Quest::SellMask mask, bool isEnabled = true);
  // Changes what the button that has sent the message stands for. False: it is for somebody else.
  bool Toggle(std::string_view message, Tarvex::Common::O::Quest::SellMask& mask) const;

 private:
  static constexpr int Most = 6;
  Children<ExclusionSettingItem> buttons_{this, "ExclusionSettingItem_", Most};
  std::vector<int> exclusions_;
};
