/*
 * Builds the sort orders of item lists as sequences of keys, in which a later key matters only
 * between entries that the earlier ones leave equal. The small functions at the top each read one
 * value from an entry. Most orders put a few urgent keys first, then the figure that the player
 * chose, then a fixed rest for the kind. StatusOf maps the same sort types to the figure that rows
 * show, so the two have to be kept in step.
 */
#include "ui/lists/item_orders.hpp"

#include "definitions/global.hpp"
#include "model/item/addon.hpp"
#include "model/item/weapon.hpp"
#include "state/global_item.hpp"
#include "state/item_names.hpp"

using Definition::StatusType;
using Definition::Item::KindID;
using Definition::Item::SortType;
using Entry = Ref<ItemUIParameter>;

namespace {
const Parameter::Item::Weapon::BaseData* Weapon(const Entry& entry) {
  return dynamic_cast<const Parameter::Item::Weapon::BaseData*>(entry->item.get());
}
const Parameter::Item::Addon::BaseData* Unit(const Entry& entry) {
  return dynamic_cast<const Parameter::Item::Addon::BaseData*>(entry->item.get());
}

bool IsEquip(const Entry& entry) { return entry->IsEquip(); }
bool IsLock(const Entry& entry) { return entry->IsLock(); }
bool IsOver(const Entry& entry) { return entry->item->IsPackOverFlow; }
// A special item is recognised by its reserved index, whatever its kind.
bool IsSpecial(const Entry& entry) { return entry->item->Index == ItemSerializer::CommonData::SpecialIndex; }
int Type(const Entry& entry) { return static_cast<int>(entry->item->Type); }
int Kind(const Entry& entry) { return static_cast<int>(entry->item->Kind); }
int Sub(const Entry& entry) { return static_cast<int>(entry->item->Sub); }
int SortOrder(const Entry& entry) { return entry->item->SortOrder; }
int Index(const Entry& entry) { return entry->item->Index; }
int64_t ItemNO(const Entry& entry) { return entry->item->ItemNO; }
int Rarity(const Entry& entry) { return entry->item->Rarity; }
int Palette(const Entry& entry) { return entry->EquipPaletteIdx(); }
// Fixes the order of the kinds independently of their enum values. What shares rank 4 is separated
// by the Kind key that follows in ByKind.
int KindRank(const Entry& entry) {
  switch (entry->item->Kind) {
    case KindID::Weapon: return 0;
    case KindID::Addon: return 1;
    case KindID::Costume: return 2;
    case KindID::Parts: return 3;
    default: return 4;
  }
}

bool IsEquipable(const Entry& entry) { return LobbyUtility::IsEquipableClass(entry->item->Type); }
int Category(const Entry& entry) { return LobbyUtility::GetSortCategory(entry->item->Type); }
// Works for weapons and units alike, and gives 0 for anything else.
int Grind(const Entry& entry) {
  if (auto* weapon = Weapon(entry)) return weapon->Dynamic.Grind;
  auto* unit = Unit(entry);
  return unit ? unit->Dynamic.Grind : 0;
}
bool IsGamma(const Entry& entry) {
  auto* weapon = Weapon(entry);
  return weapon && weapon->Spec.IsGammaWeapon;
}
int MainAttack(const Entry& entry) { return entry->MasteryAttack(); }
// The status is a template argument so that each figure yields a plain function that takes only
// the entry, as the keys need.
template <StatusType status>
int Mastery(const Entry& entry) {
  return entry->Mastery(status);
}
int Attribute(const Entry& entry) {  // none last
  auto* weapon = Weapon(entry);
  // The unsigned cast moves a negative value to the end of a rising order: -1 becomes 255.
  return weapon ? static_cast<uint8_t>(weapon->Dynamic.Attribute) : 0;
}
int AttributeValue(const Entry& entry) {
  auto* weapon = Weapon(entry);
  return weapon ? weapon->Dynamic.AttributeValue : 0;
}

using enum StatusType;
// Must stay above WeaponRest, which copies it: constants in one file are initialised from top to
// bottom.
const ItemKeys ByAttribute{Rising(Attribute), Falling(AttributeValue)};
const ItemKeys WeaponRest =
    ItemKeys{First(IsEquipable),  Rising(Category),         Rising(SortOrder),         Falling(Grind),
             Falling(MainAttack), Falling(Mastery<Strike>), Falling(Mastery<FireArm>), Falling(Mastery<Technic>)} +
    ByAttribute;
const ItemKeys UnitRest{Rising(Type),
                        Rising(SortOrder),
                        Falling(Grind),
                        Falling(Mastery<Defense>),
                        Falling(Mastery<Reflexes>),
                        Falling(Mastery<Mental>)};
const ItemKeys ByKind{Rising(KindRank), Rising(Kind), Rising(Type), Rising(Sub), Rising(SortOrder)};

// Weapons that only the sibling game knows stand last, by their type alone.
ItemKeys OfWeapons(ItemKeys keys) {
  for (auto& key : keys)
    key.value = [own = key.value](const Entry& entry) { return IsSpecial(entry) ? 0 : own(entry); };
  return ItemKeys{Last(IsSpecial)} + keys + ItemKeys{Rising(Type)};
}

// The figure that the player sorts by, largest first, except that AttributeValue groups by element
// before it compares values. Other types give no keys, which leaves the decision to whatever
// follows.
ItemKeys Chosen(SortType type) {
  switch (type) {
    case SortType::MainAttack: return {Falling(MainAttack)};
    case SortType::Strike: return {Falling(Mastery<Strike>)};
    case SortType::FireArm: return {Falling(Mastery<FireArm>)};
    case SortType::Technic: return {Falling(Mastery<Technic>)};
    case SortType::AttributeValue: return ByAttribute;
    case SortType::StrikeDefense: return {Falling(Mastery<Defense>)};
    case SortType::FireArmDefense: return {Falling(Mastery<Reflexes>)};
    case SortType::TechnicDefense: return {Falling(Mastery<Mental>)};
    default: return {};
  }
}
}  // namespace

ItemKeys OrderBySortType(SortType type) {
  switch (type) {
    // Ignores the figures altogether: worn, then locked, then by type.
    case SortType::Favorite: return {First(IsEquip), First(IsLock), Rising(Type), Rising(SortOrder)};
    case SortType::TechnicDefense: return OrderOfGoods(type);  // unlike the two other defences
    default: return ItemKeys{First(IsEquip)} + OrderOfGoods(type);
  }
}

// The chosen key comes up again in the rest, where it has no effect because entries that get that
// far are equal in it. Favorite and Standard are among the types that end in ByKind.
ItemKeys OrderOfGoods(SortType type) {
  switch (type) {
    case SortType::MainAttack:
    case SortType::Strike:
    case SortType::FireArm:
    case SortType::Technic:
    case SortType::AttributeValue: return Chosen(type) + WeaponRest;
    case SortType::StrikeDefense:
    case SortType::FireArmDefense:
    case SortType::TechnicDefense: return Chosen(type) + UnitRest;
    default: return ByKind;
  }
}

// Only Rarity and Grind add a key in front; any other type starts with the gamma weapons. ItemNO
// comes last to separate items that are otherwise alike.
ItemKeys OrderToGrind(SortType type) {
  const ItemKeys chosen = type == SortType::Rarity  ? ItemKeys{Falling(Rarity)}
                          : type == SortType::Grind ? ItemKeys{Falling(Grind)}
                                                    : ItemKeys();
  return chosen + ItemKeys{First(IsGamma), Rising(Category), Rising(Type), Rising(Sub), Rising(Index), Rising(ItemNO)};
}

// MainAttack and AttributeValue belong to no single status, so they give None and the row decides
// for itself.
StatusType StatusOf(SortType type) {
  switch (type) {
    case SortType::Strike: return Strike;
    case SortType::FireArm: return FireArm;
    case SortType::Technic: return Technic;
    case SortType::StrikeDefense: return Defense;
    case SortType::FireArmDefense: return Reflexes;
    case SortType::TechnicDefense: return Mental;
    default: return StatusType::None;
  }
}

ItemKeys OrderToLend(SortType type, int64_t lentWeapon) {
  // Captures the number by value, because the key is used after this function has returned.
  const SortKey<Entry> isLent{[lentWeapon](const Entry& entry) { return entry->item->ItemNO == lentWeapon; }, true};
  // Items over the pack's limit and the weapon already lent come ahead of the chosen figure; a
  // lock counts only between equals in it.
  return OfWeapons(ItemKeys{First(IsOver), isLent} + Chosen(type) + ItemKeys{First(IsLock)} + WeaponRest);
}

// The palette matters only to weapons, where those worn in it precede those worn elsewhere. For
// clothes and for the default kinds the sort type has no influence either.
ItemKeys OrderOfPicker(SortType type, KindID kind, int palette) {
  switch (kind) {
    case KindID::Weapon: {
      const SortKey<Entry> isHere{
          [palette](const Entry& entry) { return Global::item->IsEquipWeaponCheck(palette, entry->item->ItemNO); },
          true};
      return OfWeapons(ItemKeys{First(IsOver), isHere, First(IsEquip), Rising(Palette)} + Chosen(type) +
                       ItemKeys{First(IsLock)} + WeaponRest);
    }
    case KindID::Addon:
      return ItemKeys{First(IsOver), First(IsEquip)} + Chosen(type) + ItemKeys{First(IsLock)} + UnitRest;
    case KindID::Costume:
    case KindID::Parts:
      return {First(IsOver), First(IsEquip), First(IsLock), Rising(Kind), Rising(Type), Rising(SortOrder)};
    default: return ItemKeys{First(IsOver)} + ByKind;
  }
}
