/*
 * Turns one item entry into the icons and texts of a row. Show picks the entry to draw, then
 * ShowPower and ShowAttribute collect their strings in local variables that start empty and write
 * them to the children at the end. Because those writes happen on every path, a reused row keeps
 * nothing from its previous item. ShownStatusOf decides which figure counts, and both the number
 * and the icon follow from its answer.
 */
#include "ui/lists/item_figures.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "model/item/addon.hpp"
#include "model/item/costume.hpp"
#include "model/item/disc.hpp"
#include "model/item/gadget.hpp"
#include "model/item/quest_key.hpp"
#include "model/item/weapon.hpp"
#include "state/global_system.hpp"
#include "ui/lists/marks.hpp"

using namespace Parameter::Item;
using Contents::Text::Database::GetString_UI;
using Definition::MagicAttribute;
using Definition::StatusType;
using Definition::Item::TypeID;

// Any type that is not listed counts as a striking weapon, so a new shooting or technic type has
// to be added here.
StatusType MainStatusOf(TypeID weapon) {
  switch (weapon) {
    using enum TypeID;
    case WeaponAssaultRifle:
    case WeaponLauncher:
    case WeaponTwinMachineGun:
    case WeaponBulletBow: return StatusType::FireArm;
    case WeaponRod:
    case WeaponTalis:
    case WeaponWand:
    case WeaponJetBoots:
    case WeaponTact: return StatusType::Technic;
    default: return StatusType::Strike;
  }
}

namespace {
// The sprite names need the leading zero: 3 gives "03".
std::string TwoDigits(int number) { return Format("{0:00}", number); }

// The element that a unit protects from best, with its abilities, and how much in percent. None when there is none.
std::pair<MagicAttribute, float> BestResistanceOf(const Addon::BaseData& unit) {
  using Definition::Item::ElementResistType;
  // A reference to the fixed values; the array below is a copy, so adding the abilities leaves the
  // item itself unchanged.
  auto& spec = unit.Spec;
  // The position in this array is cast to MagicAttribute at the end, so the order must match both
  // that enum and the types below.
  std::array resists{spec.ResistFire, spec.ResistIce,   spec.ResistThunder,
                     spec.ResistWind, spec.ResistLight, spec.ResistDark};
  for (auto& ability : unit.Dynamic.ElementList) {
    if (ability.Family != Definition::Item::ElementType::Resist) continue;
    auto row = Contents::Regulation::Database::GetInformation_ElementResist(ability.ID);
    SystemError::IsCheck(row != nullptr, SystemErrorCode::CODE_0010,
                         "ContentsDatabase.GetElementResistInformation() returns null.", true);
    if (!row) continue;  // costs only itself
    static constexpr std::array types{ElementResistType::Fire, ElementResistType::Ice,   ElementResistType::Thunder,
                                      ElementResistType::Wind, ElementResistType::Light, ElementResistType::Dark};
    const auto type = static_cast<ElementResistType>(row->ElType);
    // An ability against All raises the six values alike and so can't change which is best. With
    // fire 3 and ice 5, an ability of 4 against fire makes fire the best with 7, while one of 2
    // against All gives 5 and 7 and leaves ice ahead.
    for (std::size_t i = 0; i < resists.size(); ++i)
      if (type == types[i] || type == ElementResistType::All) resists[i] += static_cast<float>(row->ElValue);
  }
  // Among equal values the first one wins, so the array order also settles ties.
  auto best = std::max_element(resists.begin(), resists.end());
  return {*best > 0 ? static_cast<MagicAttribute>(best - resists.begin()) : MagicAttribute::None, *best};
}
}  // namespace

// For a unit without a given status the largest of its three figures wins; a tie goes to Defense,
// then to Reflexes, because only a strictly larger one replaces the choice. The last line of each
// half turns any remaining status into Mental or Technic, so a unit never gets None, and a weapon
// gets it only when it is a WeaponTact.
StatusType ShownStatusOf(const ItemUIParameter& entry) {
  StatusType status = entry.statusType;
  if (entry.As<Addon::BaseData>()) {
    if (status == StatusType::None) {
      status = StatusType::Defense;
      for (StatusType other : {StatusType::Reflexes, StatusType::Mental})
        if (entry.Mastery(other) > entry.Mastery(status)) status = other;
    }
    return status == StatusType::Defense || status == StatusType::Reflexes ? status : StatusType::Mental;
  }
  auto* weapon = entry.As<Weapon::BaseData>();
  if (!weapon || weapon->Type == TypeID::WeaponTact) return StatusType::None;
  if (status == StatusType::None) status = MainStatusOf(weapon->Type);
  return status == StatusType::Strike || status == StatusType::FireArm ? status : StatusType::Technic;
}

// The entry must be a weapon or a unit, since anything else would dereference null here, and the
// status must belong to that kind. The number counts from the first status of the kind: Strike
// gives "atack_01", Defense "diffence_01". An extend level of 1 or more adds an "a", except for
// special entries.
std::string StatusIconOf(const ItemUIParameter& entry, StatusType status) {
  auto* weapon = entry.As<Weapon::BaseData>();
  const int extendLevel = weapon ? weapon->Spec.ExtendLevel : entry.As<Addon::BaseData>()->Spec.ExtendLevel;
  const StatusType first = weapon ? StatusType::Strike : StatusType::Defense;
  return (weapon ? "atack_" : "diffence_") + TwoDigits(static_cast<int>(status) - static_cast<int>(first) + 1) +
         (entry.IsSpecial() || extendLevel < 1 ? "" : "a");
}

// Nothing of an item that this game can't use.
void ItemFigures::Show(const ItemUIParameter& entry) {
  // An unusable item is replaced by an empty entry instead of being skipped, so that both parts
  // still run and overwrite what the row showed before.
  static const ItemUIParameter none;
  const ItemUIParameter& shown = entry.item->IsClassicAvailable() ? entry : none;
  ShowPower(shown);
  ShowAttribute(shown);
}

// What it is good for: a figure of a weapon or unit, the level of a disc, the skill of a ring, the time of a key.
void ItemFigures::ShowPower(const ItemUIParameter& entry) {
  std::string icon, value, limit;
  // The first matching branch wins. A weapon or unit is recognised by having a status, which is
  // why a WeaponTact falls through to the later branches and ends up with no figure.
  if (auto* disc = entry.As<Disc::BaseData>()) {
    const bool isCustom = disc->Type == TypeID::DiskCustom || disc->Type == TypeID::DiskPACustom;
    if (!isCustom) value = GetString_UI("base_item_lv") + std::to_string(disc->Dynamic.Level);
  } else if (StatusType status = ShownStatusOf(entry); status != StatusType::None) {
    // The search starts from the weapon's main status and accepts equal figures, so the last one
    // tried wins a tie. A rifle with FireArm 400, Technic 300 and Strike 400 shows Strike.
    if (showsLargest && entry.statusType == StatusType::None && entry.As<Weapon::BaseData>())
      for (StatusType other : {StatusType::Technic, StatusType::FireArm, StatusType::Strike})
        if (entry.Mastery(other) >= entry.Mastery(status)) status = other;
    value = entry.IsSpecial() ? GetString_UI("base_item_special_weapon") : std::to_string(entry.Mastery(status));
    icon = StatusIconOf(entry, status);
  } else if (auto* ring = entry.As<Gadget::BaseData>()) {
    auto skill = Contents::Text::Database::GetInformation_Explain(Contents::TextID::Explain_SkillRing,
                                                                  std::to_string(ring->Spec.SkillRingID));
    // A ring whose skill has no text shows neither icon nor level.
    if (skill) {
      icon = "ringskill_icon";
      value = Format("{0} {1}{2}", skill->Name, GetString_UI("base_item_lv"), ring->Dynamic.GrindNum);
    }
  } else if (auto* key = entry.As<QuestKey::BaseData>()) {
    // The offset is added before both the comparison and the text, so they agree on the same time.
    const DateTime end = key->Dynamic.LimitEpochTicks + UtcOffset();
    limit = end.ToText(GetString_UI(end < DateTime::Now() ? "questkey_timelimit_over" : "questkey_timelimit"));
  } else {
    // Takes the pointer as auto because costumes and parts are unrelated types here. The pointer
    // is null for the kind that the item is not, so at most one of the two calls sets the label.
    auto fondness = [&](auto* worn) {
      if (worn && worn->Dynamic.IsFondness)
        value = GetString_UI(worn->Dynamic.FondnessVal < 0 ? "stargem_label_1" : "stargem_label_0");
    };
    fondness(entry.As<Costume::BaseData>());
    fondness(entry.As<Parts::BaseData>());
  }
  ShowMark(*atkIcon, icon);
  atkValue->object->name = entry.As<Addon::BaseData>() ? "Defence" : "Attack";
  atkValue->text = value;
  timeLimitText->text = limit;
}

void ItemFigures::ShowAttribute(const ItemUIParameter& entry) {
  std::string icon, value, abilities;
  auto* weapon = entry.As<Weapon::BaseData>();
  auto* unit = entry.As<Addon::BaseData>();
  // From here on a WeaponTact is treated as neither weapon nor unit, which leaves all three
  // strings empty.
  if (weapon && weapon->Type == TypeID::WeaponTact) weapon = nullptr;
  if (weapon && entry.IsSpecial()) {
    icon = "question";
    value = GetString_UI("base_item_special_weapon");
  } else if (weapon) {
    // Element and value are tested apart, so an icon can stand without a number. The sprites count
    // from 1: an enum value of 0 gives "zokusei_01".
    if (weapon->Dynamic.Attribute != MagicAttribute::None)
      icon = "zokusei_" + TwoDigits(static_cast<int>(weapon->Dynamic.Attribute) + 1);
    if (weapon->Dynamic.AttributeValue != 0) value = std::to_string(weapon->Dynamic.AttributeValue);
  } else if (unit) {
    auto [element, percent] = BestResistanceOf(*unit);
    if (element != MagicAttribute::None) {
      icon = "zokusei_t" + TwoDigits(static_cast<int>(element) + 1);
      value = ToText(percent) + GetString_UI("base_item_per");
    }
  }
  // This condition also guards the next line: when weapon is null, unit is not.
  if ((weapon || unit) && !Global::system->IsAccountVeltraneID()) {
    const std::size_t count = (weapon ? weapon->Dynamic.ElementList : unit->Dynamic.ElementList).size();
    abilities = Format(GetString_UI("base_item_num_format"),
                       entry.IsSpecial() ? GetString_UI("base_item_special_weapon") : std::to_string(count));
  }
  ShowMark(*atrIcon, icon);
  atrValue->text = value;
  abiNum->text = abilities;
}
