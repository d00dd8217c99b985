/*
 * Fills a card from an entry: Setup draws the icon, its marks and the fading, then ShowFigures
 * decides between name and figures. That follows one saved setting for all cards, except on a card
 * that stands for a slot, which shows both. Figures have two places: a weapon puts its value in
 * the first and its element in the second, a unit its slot in the first and its value in the
 * second. The value is coloured by comparison with the worn item.
 */
#include "ui/lists/equip_card.hpp"

#include "base/rich_text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"
#include "status/mastery_level.hpp"
#include "status/palette_effects.hpp"
#include "ui/lists/item_ui.hpp"

using Definition::MagicAttribute;
using Definition::StatusType;
using WeaponData = Parameter::Item::Weapon::BaseData;
using UnitData = Parameter::Item::Addon::BaseData;

namespace {
constexpr int StatusView = 1, NameView = 2;  // as they are saved

using Palette = const Parameter::Item::EquipmentPalette*;  // none: the one in use

// The cast gives null for anything but a weapon, so callers check the kind first.
GameCalc::WeaponBoost BoostOf(const ItemUIParameter& entry, Palette palette) {
  return GameCalc::WeaponBoost(std::dynamic_pointer_cast<WeaponData>(entry.item), palette);
}

// With its companion a weapon gives all that it can.
int FigureOf(const ItemUIParameter& entry, StatusType status, Palette palette = nullptr) {
  // Anything but a weapon, and a weapon whose boost isn't active, gives its present mastery;
  // otherwise the maximum is read, with the status as index.
  const auto* weapon = entry.As<WeaponData>();
  if (!weapon || !BoostOf(entry, palette).isActive) return entry.Mastery(status);
  return GameCalc::MasteryLevelWeapon(*weapon, Global::player->Amass.Level, true).Max[static_cast<std::size_t>(status)];
}

std::string SlotNameOf(const UnitData& unit) {
  constexpr const char* names[]{"equip_palette_rear", "equip_palette_arm", "equip_palette_leg", "equip_palette_sub"};
  // Type 1 is the first name. Type 0 wraps round to a huge number, fails the test below and gives
  // an empty text.
  const auto slot = static_cast<std::size_t>(unit.Type) - 1;
  return slot < std::size(names) ? Contents::Text::Database::GetString_UI(names[slot]) : "";
}
}  // namespace

bool EquipPalette::IsStatusView() { return Global::system->UserData.storage.weaponEquipView == StatusView; }
void EquipPalette::SwitchView() {
  auto& save = Global::system->UserData;
  // A setting of 0 isn't StatusView, so the first switch leads to figures. SuggestView relies on
  // this.
  save.storage.weaponEquipView = IsStatusView() ? NameView : StatusView;
  save.Save();
}
void EquipPalette::SuggestView() {
  if (Global::system->UserData.storage.weaponEquipView == 0) SwitchView();
}

void EquipPalette::Setup(const ItemUIParameter& entry, const ItemUIParameter* worn, bool isFaded) {
  icon->Show(entry);
  if (entry.As<WeaponData>() && !entry.IsSpecial()) {
    icon->ShowUse(entry.IsCurrentEquip(), entry.IsEquip());  // not whether it is lent
    // ShowFigures comes later and takes this off again if the card shows no figures.
    if (BoostOf(entry, palette).isActive) icon->ShowMastery(true);
  }
  ShowMark(*wepCtgIcon, entry.IsSpecial() ? "" : ConstItem::MiniIconOf(*entry.item));
  iconMaskLarge->SetActive(isFaded);
  button->Paint(isFaded ? button->disableColor : Color());
  const bool isOver = entry.item->IsPackOverFlow;
  // "Over" takes the place of "New", so the two never show together. A card for a slot has isNew
  // off and shows neither.
  iconOver->object->SetActive(icon->signs.isNew && isOver);
  iconNew->object->SetActive(icon->signs.isNew && !isOver && Global::item->IsNewItem(entry.itemID));
  ShowFigures(entry, worn);
}

void EquipPalette::ShowFigures(const ItemUIParameter& entry, const ItemUIParameter* worn) {
  const StatusType status = ShownStatusOf(entry);
  const bool hasFigures = (isForSlot_ || IsStatusView()) && status != StatusType::None;
  nameText->text = hasFigures && !isForSlot_ ? "" : LobbyUtility::GetMultiLineName(entry.name, 12);
  if (entry.IsSpecial() && !nameText->text.empty()) nameText->text = RichText::Color(nameText->text, RichText::aqua);
  // Units say first for which slot they are.
  const auto* unit = entry.As<UnitData>();
  // From here to the first return each icon and text is set, if only to empty, so a card that is
  // set up again keeps nothing of its last entry.
  ShowMark(*iconAtk, !hasFigures ? "" : unit ? ConstItem::MiniIconOf(*unit) : StatusIconOf(entry, status));
  ShowMark(*iconAttr, hasFigures && unit ? StatusIconOf(entry, status) : "");
  textAtk->text = hasFigures && unit ? SlotNameOf(*unit) : "";
  textAttr->text = "";
  if (!hasFigures) return icon->ShowMastery(false);
  // Leaves before a real figure is read: a special entry shows only question marks.
  if (entry.IsSpecial()) {
    ShowMark(*iconAttr, "question");
    textAtk->text = textAttr->text = "?";
    return;
  }

  if (const auto* weapon = entry.As<WeaponData>()) {
    const GameCalc::WeaponBoost boost = BoostOf(entry, palette);
    const MagicAttribute element = weapon->Dynamic.Attribute;
    // A weapon without a value of its own shows no element, even if the boost would add to it.
    if (weapon->Dynamic.AttributeValue != 0 && element != MagicAttribute::None) {
      ShowMark(*iconAttr, Format("zokusei_{0:00}", static_cast<int>(element) + 1));
      // Own value and boost together: 30 with a boost of 5 shows 35.
      textAttr->text = ToText(weapon->Dynamic.AttributeValue + To<int>(boost.Attribute[element]));
    }
  }
  // The worn item is measured in the palette in use, the entry in the card's own. With nothing
  // worn both numbers are equal, so the text stays plain; against 100, a value of 120 turns orange
  // and 80 aqua.
  const int value = FigureOf(entry, status, palette), other = worn ? FigureOf(*worn, status) : value;
  TextMesh& power = unit ? *textAttr : *textAtk;
  power.text = value > other   ? RichText::Color(ToText(value), RichText::orange)
               : value < other ? RichText::Color(ToText(value), RichText::aqua)
                               : ToText(value);
}
