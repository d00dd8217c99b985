/*
 * Turns ordered pictures into assets and fetches them one at a time in a single coroutine. An
 * order puts an empty entry into pictures_ and its key into waiting_; CoLoad takes the keys from
 * the front and fills the entry or, on failure, erases it. So an entry without a texture is still
 * loading, and a missing one was not ordered, has failed or was dropped. Large chips are limited
 * through large_, the rest by FreeUnseen.
 */
#include "resources/item_icon_manager.hpp"

#include <set>

#include "definitions/global.hpp"
#include "definitions/item_icon.hpp"
#include "engine/render.hpp"
#include "engine/scenes.hpp"
#include "resources/resource_downloader.hpp"

namespace {
using Definition::CommonIconID;
using Definition::Item::KindID;
using TargetID = ItemIconManager::TargetID;

// Types count from first, so by default type 1 is place 0. A type outside the table, such as 0,
// gives Costume instead of reading past its ends.
template <class Icons>
CommonIconID At(const Icons& icons, int type, int first = 1) {
  const int place = type - first;
  return place >= 0 && place < std::ssize(icons) ? CommonIconID{icons[static_cast<std::size_t>(place)]}
                                                 : CommonIconID::Costume;
}

CommonIconID GetCommonIconID(KindID kind, int type) {
  using enum CommonIconID;
  constexpr CommonIconID Weapons[] = {WeaponSword, FIRST_WEAPONS, WeaponJetBoots, WeaponDualBlade, WeaponTact};
  constexpr CommonIconID Addons[] = {AddonRear, AddonArm, AddonLeg, AddonSub};
  constexpr CommonIconID Parts[] = {PartsBody, PartsBody, PartsArm, PartsArm, PartsLeg, PartsLeg};
  constexpr CommonIconID Gadgets[] = {RingL, RingR};
  // These are values of CommonIconID as bare numbers, placed by type from 1: type 3 gives 33. At
  // turns them into the enum.
  constexpr uint8_t Stacks[] = {31, 32, 33, 0,  34, 34, 35, 36, 37, 37, 37, 37, 37, 37, 36, 36, 36, 36, 38, 36, 39, 0,
                                36, 36, 36, 36, 36, 36, 36, 36, 33, 37, 37, 36, 36, 36, 36, 27, 27, 27, 27, 27, 27, 27,
                                27, 27, 27, 0,  0,  33, 33, 33, 33, 33, 33, 33, 33, 33, 33, 33, 33, 33, 33, 33, 33, 33,
                                33, 33, 33, 33, 33, 33, 33, 36, 0,  39, 0,  0,  0,  36, 36, 36, 36, 36, 36, 36, 36, 36,
                                36, 36, 36, 36, 36, 36, 36, 36, 36, 36, 36, 36, 36, 36, 36, 36, 36, 36};
  constexpr CommonIconID Charges[] = {
      SuperTriggerKey,      StackTicket,          UltraTriggerKey,      StackTicket,   StackTicket,    StackTicket,
      StackTicket,          EternalJewel,         StackTicket,          GearmaidPoint, VeltraneScCoin, StackTicket,
      ConfirmScratchTicket, ConfirmScratchTicket, ConfirmScratchTicket, StackTicket,   HyperTriggerKey};
  // The table begins with type 19, so type 26 is place 7, EternalJewel. Type 99 lies far behind
  // its end and is tested before the lookup.
  constexpr int FirstCharge = 19, LastCharge = 99;
  switch (kind) {
    case KindID::Weapon:
    case KindID::WeaponCamouflage: return At(Weapons, type);
    case KindID::Stack: return At(Stacks, type);
    case KindID::Addon: return At(Addons, type);
    case KindID::Parts: return At(Parts, type);
    case KindID::Disc: return Disc;
    case KindID::PetEgg: return PetEgg;
    case KindID::LimitQuestKey: return StackOrder;
    case KindID::Gadget: return At(Gadgets, type);
    case KindID::Charges: {
      if (type == LastCharge) return PlumkinMedal;
      const CommonIconID icon = At(Charges, type, FirstCharge);
      // Charges holds no Costume, so here Costume can only mean a type outside the table, such as
      // 36.
      return icon != Costume ? icon : StackTicket;
    }
    case KindID::Corran: return Corran;
    default: return Costume;
  }
}

Asset Common(CommonIconID icon) { return Assets::IconCommon(static_cast<uint32_t>(icon)); }

// A camouflage looks like the weapon whose number differs from its own in one digit.
uint32_t CamouflagedWeapon(uint32_t icon) {
  std::string digits = std::to_string(icon);
  // Only a 9 in fourth place counts: 1239567 becomes 1230567. Numbers of three digits or fewer
  // stay as they are.
  if (digits.size() > 3 && digits[3] == '9') digits[3] = '0';
  return static_cast<uint32_t>(std::stoul(digits));
}

Asset AssetOf(const ItemIconManager::Picture& picture) {
  constexpr uint32_t SpecialIcon = 6010001;
  const auto icon = static_cast<uint32_t>(picture.icon);
  // Tested before the switch, so this number gets StackPass whatever its target.
  if (icon == SpecialIcon) return Common(CommonIconID::StackPass);
  // Kind and type matter only in this fallback, for an asset that isn't known. The cases that
  // return without it rely on the icon number alone or, for RebootOnly, on a fixed picture.
  const auto orCommon = [&](Asset asset) {
    return asset.IsKnown() ? asset : Common(GetCommonIconID(picture.kind, static_cast<int>(picture.type)));
  };
  switch (picture.target) {
    case TargetID::ChipLarge: return Assets::ChipLarge(icon);
    case TargetID::ChipSmall: return Assets::ChipSmall(icon);
    case TargetID::MagSmall: return Assets::IconMag(icon);
    case TargetID::Enemy: return Assets::IconEnemy(icon);
    case TargetID::PetSmall: return Assets::IconPet(icon);
    case TargetID::DarkerBlast: return Assets::IconDarkerBlast(icon);
    case TargetID::DropIconLarge: return Assets::IconDropLarge(icon);
    case TargetID::DropIconSmall: return Assets::IconDropSmall(icon);
    case TargetID::Survival: return Assets::IconSurvival(icon);
    case TargetID::RebootOnly: return Common(CommonIconID::RebootOnlyItem);
    case TargetID::Weapon: return orCommon(Assets::IconWeapon(icon));
    case TargetID::Addon: return orCommon(Assets::IconAddon(icon));
    case TargetID::Costume: return orCommon(Assets::IconCostume(icon));
    case TargetID::Parts: return orCommon(Assets::IconParts(icon));
    case TargetID::ACShop: return orCommon(Assets::IconStack(icon));
    case TargetID::WeaponCamouflage: {
      // Three tries in order: the weapon it looks like, the camouflage's own picture, then the
      // common icon of its kind.
      Asset weapon = Assets::IconWeapon(CamouflagedWeapon(icon));
      return weapon.IsKnown() ? weapon : orCommon(Assets::IconWeaponCamouflage(icon));
    }
    default: return orCommon({});
  }
}
}  // namespace

void ItemIconManager::OrderAddItemIcon(const Picture& picture) {
  // try_emplace adds nothing when the key exists, so a picture can't be queued twice while it
  // loads or is there.
  if (!pictures_.try_emplace(picture).second) return;
  waiting_.push_back(picture);
  // A running CoLoad looks at waiting_ again after each picture and finds the new one by itself. A
  // second run would load side by side with it.
  if (!loading_.IsRunning()) loading_ = Run(CoLoad());
}

bool ItemIconManager::IsLoading(const Picture& picture) const {
  auto found = pictures_.find(picture);
  return found != pictures_.end() && !found->second;
}

// The texture still belongs to pictures_. The pointer ends with its entry, which a later load may
// drop, so ask again rather than keep it.
Texture* ItemIconManager::Receipt(const Picture& picture) const {
  auto found = pictures_.find(picture);
  return found == pictures_.end() ? nullptr : found->second.get();
}

Task ItemIconManager::CoLoad() {
  constexpr std::size_t most = 300;
  // Checked once at the start of a run, and entries still waiting count too. A long queue can
  // therefore take the map past 300 until the next run.
  if (pictures_.size() > most) {
    for (int i = 0; i < 2; ++i) co_await NextFrame();  // whoever waited for the last one shows it by then
    FreeUnseen();
  }
  while (!waiting_.empty()) {
    // A copy, because pop_front destroys the element.
    const Picture picture = waiting_.front();
    waiting_.pop_front();
    auto ticket = co_await Global::resourceDB->CoReceive(AssetOf(picture), 10);
    if (!Global::resourceDB->IsArrive(ticket)) {
      // If the empty entry stayed, IsLoading would remain true and a new order would be refused as
      // a duplicate.
      pictures_.erase(picture);
      continue;
    }
    pictures_[picture] = Global::resourceDB->Receipt_Texture(ticket);
    if (picture.target != TargetID::ChipLarge) continue;
    large_.push_back(picture);
    // The seventeenth large picture pushes out the oldest. Both containers lose it together, so
    // large_ names just the large ones that are there.
    if (large_.size() <= MostLarge) continue;
    pictures_.erase(large_.front());
    large_.pop_front();
  }
}

void ItemIconManager::FreeUnseen() {
  std::set<const Texture*> seen;
  for (auto* roots : {&Scenes::Survivors(), &Scenes::Roots()})
    for (auto& root : *roots)
      for (auto* renderer : root->GetAllBelow<MeshRenderer>(true)) seen.insert(renderer->material.mainTexture.Get());
  std::erase_if(pictures_, [&](auto& entry) {
    // Large chips stay because large_ keeps count of them, and empty entries stay because CoLoad
    // has yet to fill them.
    return entry.first.target != TargetID::ChipLarge && entry.second && !seen.contains(entry.second.get());
  });
}
