#include "ui/lists/reward_item.hpp"

#include "base/format.hpp"
#include "ui/lists/item_ui.hpp"

using Definition::Item::KindID;

bool IsCounted(KindID kind) {
  return kind == KindID::Stack || kind == KindID::Chip || kind == KindID::Charges || kind == KindID::Corran;
}

void RewardItem::Show(const Parameter::Item::CommonData& item, int64_t count) {
  const bool isWeapon = item.Kind == KindID::Weapon;
  picture->placeholder = item.Kind == KindID::Chip ? "d_0135" : "d_0138";
  picture->Show(item);
  rarityEffect->Show(item.Rarity, item.Kind);
  const bool hasStars = item.Rarity > 0 && (isWeapon || item.Kind == KindID::Addon);  // not every server tells them
  hasStars ? rarity->Show(item.Rarity) : rarity->Hide();
  ShowMark(*weaponType, isWeapon ? ConstItem::MiniIconOf(item) : "");
  number->text = count < 2 ? "" : Format("×{0:N0}", count);
}
