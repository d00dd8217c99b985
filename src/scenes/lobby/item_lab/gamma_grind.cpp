/*
 * Works out what a gamma weapon gains when others are fed to it, and what that costs. Results are
 * computed anew from the weapon, the material and the support on each call and nothing is written
 * back, so a caller can change the material or the support and simply ask again. Experience is
 * summed over the material, turned into a level by Grown and cut off at what the weapon may reach.
 * ChangesAnything compares the state before with the full result, while IsUseful leaves the chosen
 * support out, so that an item is judged by what the material alone achieves.
 */
#include "scenes/lobby/item_lab/gamma_grind.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "content/regulation_database.hpp"
#include "scenes/lobby/item_lab/grinding.hpp"

using namespace Contents::Regulation::Database;
using Definition::Item::TypeID;

namespace {
constexpr int UsualLimit = 30;
constexpr int LimitItem = 1000;  // for any weapon; those for one type have its number besides

Ref<const Contents::Regulation::GWeapon_GrindInfo::Information> InfoOf(const GammaGrind::Weapon& weapon) {
  return GetGammaWeaponGrindInfo(weapon.Rarity);
}
}  // namespace

// Only the name of the potential tells its level: "Clear Tone Lv.2".
int GammaGrind::PotentialOf(const Weapon& weapon) {
  constexpr std::string_view mark = "Lv.";
  const std::string name = weapon.Dynamic.Potential ? weapon.Dynamic.Potential->Name : "";
  const std::size_t place = name.rfind(mark);
  if (place == name.npos) return 0;
  // Reads a single digit after the mark: "Lv.2" gives 2. Anything but a digit gives 0.
  return std::clamp(TryParse<int>(name.substr(place + mark.size(), 1)).value_or(0), 0, 3);
}

// 10, 20 and 30 for the potentials 0 to 2; potential 3 would give 40 and is held at 35.
int GammaGrind::LimitOf(int potential) { return std::min(10 * (potential + 1), HighestLevel); }

bool GammaGrind::CanAwaken(const Weapon& weapon) {
  const int potential = PotentialOf(weapon);
  // The level has to be exactly the limit: with potential 1 the weapon is ready at 20, not at 19.
  return weapon.Spec.IsGammaWeapon && potential < 3 && weapon.Dynamic.Grind == LimitOf(potential);
}

int64_t GammaGrind::PaymentOf(const Weapon& weapon) {
  return GetGammaWeaponGrindMaterialPayment()[static_cast<uint32_t>(weapon.Rarity)];
}

bool GammaGrind::IsMaterial(const Weapon& other) { return InfoOf(other) != nullptr; }

bool GammaGrind::IsSame(const Weapon& other) const {
  // Only the master number counts, so copies may differ in level, attribute or potential.
  return static_cast<const Parameter::Item::MasterNO&>(other) == *weapon;
}

GammaGrind::Experience GammaGrind::ExpOf(const Weapon& other) const {
  const auto info = InfoOf(other);
  if (!info) return {};
  constexpr int sameType = 5;
  const uint32_t likeness =
      (other.Rarity == weapon->Rarity ? info->SameRarityBonus : 0) + (IsSame(other) ? info->SameItemBonus : 0);
  // The bonuses for rarity, item and type add up. Half of the experience the other weapon has
  // taken in is passed on, rounded down: 301 gives 150.
  Experience exp{.own = static_cast<int>(info->GetGrindPoint),
                 .likeness = static_cast<int>(likeness) + (other.Type == weapon->Type ? sameType : 0),
                 .inherited = other.Dynamic.GammaFullExp / 2};
  for (auto& element : other.Dynamic.ElementList) {
    if (element.Family != Definition::Item::ElementType::Special) continue;
    // A bonus has to match both the element and its level; an element without one adds nothing.
    const auto bonus = std::ranges::find_if(
        bonuses, [&](auto& each) { return each.index == element.ID && each.kind == element.Level; });
    if (bonus != bonuses.end()) exp.inherited += bonus->value;
  }
  return exp;
}

int GammaGrind::Exp() const {
  int sum = 0;
  for (auto& each : material) sum += ExpOf(*each).Sum();
  return sum;
}

int GammaGrind::Grinders() const {
  uint32_t count = 0;
  for (auto& each : material)
    if (const auto info = InfoOf(*each)) count += info->UseGrinder;
  return static_cast<int>(count);
}

int64_t GammaGrind::Corran() const {
  int64_t price = 0;
  for (auto& each : material) price += PaymentOf(*each);
  return price;
}

int GammaGrind::GreatSuccessRate() const {
  const auto info = InfoOf(*weapon);
  return info && !material.empty() ? static_cast<int>(info->GreatSuccessRate) : 0;
}

std::optional<int> GammaGrind::RateWithSupport() const {
  const int effect = support[Support].effect;
  // From LimitItem on, the effect raises the highest level and is no percentage, so there is no
  // rate to show.
  if (effect == 0 || effect >= LimitItem) return {};
  return std::clamp(GreatSuccessRate() + effect, 0, 100);
}

int GammaGrind::LimitBefore() const { return std::min(UsualLimit + weapon->Dynamic.Magnification, HighestLevel); }

int GammaGrind::LimitOfMaterial() const {
  int raised = weapon->Dynamic.Magnification;
  for (auto& each : material)
    if (IsSame(*each)) raised += 1 + each->Dynamic.Magnification;
  return std::min(UsualLimit + raised, HighestLevel);
}

int GammaGrind::LimitAfter() const {
  return std::min(LimitOfMaterial() + (support[Support].effect >= LimitItem ? 1 : 0), HighestLevel);
}

// The level is cut by the given limit and by the potential. Beyond that the whole range counts as
// filled and nothing is left to gain, which shows as a full gauge.
GammaGrind::Level GammaGrind::Grown(int exp, int limit) const {
  const auto point = GetPoint_GammaWeapon(weapon->Rarity, weapon->Dynamic.GammaFullExp + exp);
  const int highest = std::min(limit, LimitOf(PotentialOf(*weapon)));
  if (point.level > highest) return {highest, point.current + point.next, 0};
  return {point.level, point.current, point.next};
}

GammaGrind::Level GammaGrind::Before() const { return Grown(0, HighestLevel); }

GammaGrind::Level GammaGrind::After() const {
  const bool isGreat = RateWithSupport() == 100;
  // Only a certain great success counts, half as much again and rounded down: 125 becomes 187.
  return Grown(isGreat ? Exp() * 3 / 2 : Exp(), LimitAfter());
}

// A weapon that may not reach the next level lacks its last point for ever.
bool GammaGrind::IsGrowth(const Level& before, const Level& after) {
  return after.level > before.level || (after.next != before.next && before.next > 1);
}

Definition::MagicAttribute GammaGrind::Attribute() const {
  const int effect = support[AttributeChange].effect;
  return effect > 0 ? static_cast<Definition::MagicAttribute>(effect - 1) : weapon->Dynamic.Attribute;
}

int GammaGrind::HighestAttribute() const { return weapon->Rarity >= ForgeGrinding::UltraRarity ? 60 : 50; }

int GammaGrind::AttributeOfMaterial() const {
  const auto& own = weapon->Dynamic;
  int value = own.AttributeValue;
  if (own.Attribute == Definition::MagicAttribute::None) return value;
  for (auto& each : material) {
    // Only weapons of the same rarity and type add to the value. From 20, a copy with the same
    // attribute and 15 brings 35, and another item makes it 36.
    if (each->Rarity != weapon->Rarity || each->Type != weapon->Type) continue;
    constexpr int otherAttribute = 10, otherItem = 1;
    if (!IsSame(*each))
      value += otherItem;
    else
      value += each->Dynamic.Attribute == own.Attribute ? each->Dynamic.AttributeValue : otherAttribute;
  }
  // The outer max keeps a weapon that is already above the limit from losing value.
  return std::max<int>(std::min(value, HighestAttribute()), own.AttributeValue);
}

int GammaGrind::AttributeValue() const {
  const int value = AttributeOfMaterial();
  return std::max(std::min(value + support[AttributeUp].effect, HighestAttribute()), value);
}

bool GammaGrind::ChangesAnything() const {
  return IsGrowth(Before(), After()) || LimitAfter() > LimitBefore() ||
         AttributeValue() > weapon->Dynamic.AttributeValue || Attribute() != weapon->Dynamic.Attribute;
}

bool GammaGrind::IsUseful(Slot slot, int effect) const {
  const bool hasAttribute = weapon->Type != TypeID::WeaponTact;
  if (slot == AttributeUp) return hasAttribute && AttributeOfMaterial() < HighestAttribute();
  if (slot == AttributeChange) return hasAttribute && effect != static_cast<int>(weapon->Dynamic.Attribute) + 1;
  if (effect >= LimitItem)
    return (effect == LimitItem || effect == LimitItem + static_cast<int>(weapon->Type)) &&
           LimitOfMaterial() < HighestLevel;
  const Level after = Grown(Exp(), LimitOfMaterial());
  // A negative effect names the highest level it serves: -20 is of use while the level after
  // feeding is 20 or less.
  return IsGrowth(Before(), after) && (effect >= 0 || -effect >= after.level);
}
