/*
 * Fills the picture and the marks of one item, then animates two of them. Show reads signs, so a
 * list has to set those before it calls Show. ShowUse and ShowMastery can be called again on their
 * own to correct a mark. OnFrame lets the mark of a changed look alternate with traceTurn while
 * both are active.
 */
#include "ui/lists/item_icon.hpp"

#include <cmath>
#include <numbers>

#include "definitions/global.hpp"
#include "model/item/addon.hpp"
#include "model/item/weapon.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"

using namespace Parameter::Item;
using Definition::Item::KindID;

void ItemIcon::Show(const ItemUIParameter& entry) {
  auto& item = *entry.item;
  picture->Show(item);
  auto* weapon = entry.As<Weapon::BaseData>();
  auto* unit = entry.As<Addon::BaseData>();
  const bool isPlain = !entry.IsSpecial();
  rarityEffect->Show(item.Rarity, item.Kind);
  item.Kind == KindID::Stack || !isPlain ? rarity->Hide() : rarity->Show(item.Rarity);
  ShowMark(*itemLock, signs.isLocked && entry.IsLock() ? "lock" : "");
  ShowMark(*iconDepot, entry.isDepotItem ? "depot_mark" : "");
  ShowMark(*specialWeaponMark, weapon && !isPlain ? "special_mark" : "");
  uiHalvardItemIcon->Setup(entry);

  const bool isWorn = entry.IsEquip() || (weapon && entry.IsAssist());
  // A weapon must be in current use and a unit must be in the player's active palette; other items
  // have no palette, so worn anywhere means worn here.
  const bool isHere =
      weapon
          ? entry.IsCurrentEquip()
          : isWorn && (!unit || Global::item->IsEquipUnitCheck(Global::player->Equipment->PaletteIndex, entry.itemID));
  ShowUse(isPlain && isHere, isPlain && isWorn);

  ShowMark(*traceIcon, signs.isChanged && isPlain && weapon && weapon->Dynamic.ModelChangeFlag ? "trace_icon" : "");
  ShowMastery(isPlain && entry.MasteryPercent() >= 1);

  itemIconBase->SetIdentifier(isPlain && weapon && weapon->Dynamic.Potential ? "d_0134" : "d_0021");
  itemIconBase->object->SetActive(!entry.isPaidItem);
  pickupBase->SetActive(entry.isPaidItem);
  ShowMark(*pickupIcon, entry.isPickup ? "pickup_mark" : "");
  frame->Show(item);
  ShowMark(*ringIcon, unit && unit->Dynamic.skillId > 0 ? "ring_mark" : "");
}

void ItemIcon::ShowUse(bool isHere, bool isAnywhere) {
  ShowMark(*iconStage, !signs.isWorn ? "" : isHere ? "d_0051" : isAnywhere ? "d_0050" : "");
}

void ItemIcon::ShowMastery(bool isMastered) {
  ShowMark(*masterStar, signs.isMastered && isMastered ? "master_star" : "");
  // Half a turn is the peak of the sine in OnFrame.
  turn_ = 0.5f;  // the other mark is there at once
  traceTurn->color.a = 1;
}

void ItemIcon::OnFrame() {
  if (!traceIcon->object->IsActiveSelf()) return;
  const bool takesTurns = traceTurn->object->IsActiveSelf();
  constexpr float seconds = 3;
  turn_ = std::fmod(turn_ + Clock::Delta() / seconds, 2.0f);
  // Each mark has three seconds. Twice the sine reaches 1 at a sixth of a turn, so a mark fades in
  // for half a second, stays full for two and fades out for another half.
  const float alpha = takesTurns ? 2 * std::abs(std::sin(std::numbers::pi_v<float> * turn_)) : 1;
  const bool isOther = takesTurns && turn_ < 1;
  traceTurn->color.a = isOther ? alpha : 0;
  traceIcon->color.a = isOther ? 0 : alpha;
}
