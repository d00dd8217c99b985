/*
 * Shows a reward with its picture, frame, glow, stars and number, each chosen by the item's kind
 * and rarity. Show sets or hides each part anew, so one card can serve different rewards; isFramed
 * and isRated must be set before it.
 */
#include "ui/lists/reward_item.hpp"

#include <array>

#include "base/format.hpp"
#include "definitions/item_icon.hpp"
#include "ui/lists/item_ui.hpp"

using Definition::Item::KindID;

bool IsCounted(KindID kind) {
  return kind == KindID::Stack || kind == KindID::Chip || kind == KindID::Charges || kind == KindID::Corran;
}

namespace {
Definition::DropIconID FrameOf(const Parameter::Item::CommonData& item) {
  using enum Definition::DropIconID;
  // The comparisons count as 0 or 1, so rarity up to 6 gives 0, 7 to 12 gives 1 and 13 or more
  // gives 2, the index into the arrays below.
  const std::size_t grade = (item.Rarity > 6) + (item.Rarity > 12);
  switch (item.Kind) {
    case KindID::Weapon: return std::array{SwordNormal, SwordRare, SwordSuper}[grade];
    case KindID::Costume:
    case KindID::Addon:
    case KindID::Parts: return std::array{AddonBodyNormal, AddonBodyRare, AddonBodySuper}[grade];
    case KindID::Chip: return grade == 0 ? Chip : ChipRare;
    case KindID::Corran: return Corran;
    default: return grade == 0 ? ItemGreen : ItemRed;
  }
}
}  // namespace

void RewardItem::Show(const Parameter::Item::CommonData& item, int64_t count) {
  const bool isWeapon = item.Kind == KindID::Weapon;
  picture->placeholder = item.Kind == KindID::Chip ? "d_0135" : "d_0138";
  picture->Show(item);
  frame->object->SetActive(isFramed);
  if (isFramed) frame->Show({ItemIconManager::TargetID::DropIconSmall, static_cast<uint64_t>(FrameOf(item))});
  rarityEffect->Show(item.Rarity, item.Kind);
  grade->Show(item);
  const bool isEquipment = isWeapon || item.Kind == KindID::Addon;
  // Unless the card is rated, only weapons and units get stars.
  const bool hasStars =
      item.Rarity > 0 &&  // not every server tells them
      (isRated ? item.Kind != KindID::Stack && item.Index != ItemSerializer::CommonData::SpecialIndex : isEquipment);
  hasStars ? rarity->Show(item.Rarity) : rarity->Hide();
  ShowMark(*weaponType, isWeapon ? ConstItem::MiniIconOf(item) : "");
  // Stacks and money tell even a single one, "×1", while chips and the rest start at "×2". A count
  // of 0 shows nothing.
  const bool isAmount = IsCounted(item.Kind) && item.Kind != KindID::Chip;
  number->text = count > (isAmount ? 0 : 1) ? Format("×{0:N0}", count) : "";
}
