/*
 * Sorts and filters the goods a player can trade, and runs the window in which he picks how. An
 * item and a filter are described by the same group of bit sets: FilterOf writes down what an item
 * is, each filter button stands for one bit, and EachSet pairs the sets so that they can be
 * compared or changed. The window works on copies of the sort and filter. CoChooseTradeOrder fills
 * them from the character's saved choice before it opens the window, and writes them back only
 * when the player decides.
 */
#include "scenes/lobby/shops/trade_item_order.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "model/item/addon.hpp"
#include "model/item/costume.hpp"
#include "model/item/pet_egg.hpp"
#include "model/item/weapon.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"
#include "ui/lists/button_lines.hpp"
#include "ui/ui_trade_item_buttons.hpp"

using namespace Definition::Item;
using namespace Parameter::Item;
using Definition::MagicAttribute;
using Entry = Ref<ItemUIParameter>;

namespace {
// The four kinds named here lead in this order. The rest follow by their enum value, moved up by 4
// so that they can't mix with the first four.
int KindRank(KindID kind) {
  switch (kind) {
    case KindID::Weapon: return 0;
    case KindID::Addon: return 1;
    case KindID::Costume: return 2;
    case KindID::Parts: return 3;
    default: return 4 + static_cast<int>(kind);
  }
}
// Packs kind, gamma mark and type into one number that sorts in that order. A gamma weapon of sort
// category 5 gives 0 + 1000 + 5 = 1005, an addon of type 2 gives 1,000,002. This holds as long as
// sort categories stay below 1000 and types below a million.
int64_t Category(const Entry& entry) {
  constexpr int64_t gammaWeapons = 1000, kinds = 1'000'000;
  const int64_t kind = KindRank(entry->item->Kind) * kinds;
  const auto* weapon = entry->As<Weapon::BaseData>();
  if (!weapon) return kind + static_cast<int>(entry->item->Type);
  return kind + weapon->Spec.IsGammaWeapon * gammaWeapons + LobbyUtility::GetSortCategory(entry->item->Type);
}
int Stars(const Entry& entry) { return entry->item->Rarity; }
// Goods that aren't weapons count as 0, so in rising order they stand with the weapons that
// haven't been ground.
int Grind(const Entry& entry) {
  const auto* weapon = entry->As<Weapon::BaseData>();
  return weapon ? weapon->Dynamic.Grind : 0;
}
// The length of the ability list, which only weapons and addons have here; everything else counts
// as 0.
int Abilities(const Entry& entry) {
  if (const auto* weapon = entry->As<Weapon::BaseData>()) return static_cast<int>(weapon->Dynamic.ElementList.size());
  const auto* unit = entry->As<Addon::BaseData>();
  return unit ? static_cast<int>(unit->Dynamic.ElementList.size()) : 0;
}
// Used both for sorting and for the element filter, so the two agree on which goods have an
// attribute.
MagicAttribute AttributeOf(const ItemUIParameter& entry) {
  if (const auto* weapon = entry.As<Weapon::BaseData>()) return weapon->Dynamic.Attribute;
  const auto* egg = entry.As<PetEgg::BaseData>();
  return egg ? egg->Dynamic.Attribute : MagicAttribute::None;
}
int Attribute(const Entry& entry) { return static_cast<int>(AttributeOf(*entry)); }
int AttributeValue(const Entry& entry) {
  if (const auto* weapon = entry->As<Weapon::BaseData>()) return weapon->Dynamic.AttributeValue;
  const auto* egg = entry->As<PetEgg::BaseData>();
  return egg ? egg->Dynamic.AttributeValue : 0;
}
int Attack(const Entry& entry) { return entry->MasteryAttack(); }
int Defence(const Entry& entry) {
  const auto* unit = entry->As<Addon::BaseData>();
  return unit ? unit->Spec.Defense : 0;
}
int Index(const Entry& entry) { return entry->item->Index; }
int64_t ItemNO(const Entry& entry) { return entry->item->ItemNO; }

// What can be chosen first, and the names of the buttons for it.
const struct Sort {
  TradeItemSortType type;
  // The button is the part of the object's name after High_ or Low_; the title is a key into the
  // text database.
  const char *button, *title;
  // Kept rising for every entry; OrderOf sets the direction on its own copy.
  SortKey<Entry> key;
} Sorts[]{{TradeItemSortType::SortId, "Sort", "filter_nonelinkskill", Rising(Category)},
          {TradeItemSortType::Rarity, "rarity", "sort_rarity", Rising(Stars)},
          {TradeItemSortType::Element, "element", "sort_attributevalue", Rising(AttributeValue)},
          {TradeItemSortType::Attack, "attack", "sort_attack", Rising(Attack)},
          {TradeItemSortType::Defence, "defence", "sort_defence", Rising(Defence)},
          {TradeItemSortType::ReinForce, "reinforce", "sort_reinforce", Rising(Grind)},
          {TradeItemSortType::Ability, "ability_count", "sort_ability_count", Rising(Abilities)},
          {TradeItemSortType::Category, "category", "sort_category", Rising(Category)}};
const Sort& SortOf(const TradeItemSortInfo& info) {  // a save file may name one that nobody knows
  // Falling back to the first entry means that the title and the order exist for any saved value.
  const auto* found = std::ranges::find(Sorts, info.sortType, &Sort::type);
  return found == std::end(Sorts) ? Sorts[0] : *found;
}

// Calls use once for each pair of matching sets. Use has to be generic, since the sets have
// different enum types. A set that isn't listed here is neither shown, switched nor tested.
template <class Filter, class Use>
void EachSet(Filter& filter, const TradeItemFilterInfo& other, Use use) {
  use(filter.category, other.category);
  use(filter.element, other.element);
  use(filter.rare, other.rare);
  use(filter.weapon, other.weapon);
  use(filter.sex, other.sex);
  use(filter.awaking, other.awaking);
}

ItemCategoryFilterType CategoryOf(const CommonData& item) {
  using enum ItemCategoryFilterType;
  // Stack and CraftItem share one category, so a single button shows both. Kinds that have no
  // category give None.
  switch (item.Kind) {
    case KindID::Weapon: return Weapon;
    case KindID::WeaponCamouflage: return WeaponCamouflage;
    case KindID::Addon: return Addon;
    case KindID::Costume: return Costume;
    case KindID::Parts: return Parts;
    case KindID::Stack:
    case KindID::CraftItem: return Item;
    case KindID::PetEgg: return PetEgg;
    case KindID::LimitQuestKey: return Key;
    case KindID::Disc: return Disc;
    case KindID::Gadget: return Gadget;
    default: return None;
  }
}

// Clothes for both sexes get both bits and so pass either filter. The casts give null for whatever
// is neither costume nor parts, which leaves the set empty.
SexType SexesOf(const ItemUIParameter& entry) {
  const auto of = [](auto* clothes) {
    SexType sexes{};
    if (clothes && clothes->EquipInformation.IsMale) sexes |= SexType::Male;
    if (clothes && clothes->EquipInformation.IsFemale) sexes |= SexType::Female;
    return sexes;
  };
  return of(entry.As<Costume::BaseData>()) | of(entry.As<Parts::BaseData>());
}

// What an item is, as a filter would name it.
TradeItemFilterInfo FilterOf(const ItemUIParameter& entry) {
  TradeItemFilterInfo is;
  is.category = CategoryOf(*entry.item);
  const auto attribute = AttributeOf(entry);
  // The attribute's value becomes the position of its bit: value 3 gives 1 << 3 = 8. None gets no
  // bit.
  if (attribute != MagicAttribute::None) is.element = static_cast<ElementFilterType>(1 << static_cast<int>(attribute));
  constexpr int highest = 15;
  // Rarity counts from 1 and bits from 0: a rarity of 12 gives 1 << 11 = 2048, the same bit that
  // the twelfth name gets in Filters. A rarity outside 1 to 15 has no button and sets nothing.
  if (entry.item->Rarity >= 1 && entry.item->Rarity <= highest)
    is.rare = static_cast<RareFilterType>(1 << (entry.item->Rarity - 1));
  is.sex = SexesOf(entry);
  // Only weapons have these two sets, so any other item fails as soon as one of those filters is
  // on.
  if (const auto* weapon = entry.As<Weapon::BaseData>()) {
    is.weapon = weapon->Spec.IsGammaWeapon ? Definition::Item::WeaponType::Gamma : Definition::Item::WeaponType::Normal;
    is.awaking = weapon->Dynamic.Potential ? AwakingType::Awaking : AwakingType::Normal;
  }
  return is;
}

// Pairs each button's name with a filter in which one bit of one set is on.
std::vector<std::pair<std::string, TradeItemFilterInfo>> Filters() {
  std::vector<std::pair<std::string, TradeItemFilterInfo>> filters;
  // A name's place in its list decides its bit: the first gets 1, the second 2, the third 4.
  // Putting a name in the middle would therefore shift the meaning of all that follow it.
  const auto add = [&](auto TradeItemFilterInfo::*set, std::initializer_list<const char*> names) {
    for (int bit = 1; auto* name : names) {
      filters.emplace_back(name, TradeItemFilterInfo());
      // The set is reached through a member pointer, so its enum type is taken from the member and
      // the plain number is cast to it.
      filters.back().second.*set = static_cast<std::remove_reference_t<decltype(filters.back().second.*set)>>(bit);
      bit <<= 1;
    }
  };
  add(&TradeItemFilterInfo::category,
      {"Weapon", "WeaponCamouflage", "Addon", "Costume", "Parts", "Item", "Egg", "Key", "Disc", "Ring"});
  add(&TradeItemFilterInfo::element, {"Fire", "Ice", "Thunder", "Wind", "Light", "Darkness"});
  add(&TradeItemFilterInfo::rare, {"1", "2", "3", "4", "5", "6", "7", "8", "9", "10", "11", "12", "13", "14", "15"});
  add(&TradeItemFilterInfo::weapon, {"Normal_Weapon", "Gamma_Weapon"});
  add(&TradeItemFilterInfo::sex, {"Male", "Female"});
  add(&TradeItemFilterInfo::awaking, {"Release_Before", "Release_After"});
  return filters;
}

class TradeItemSortFilterWindow : public CMotion::Possession {
 public:
  Child<TextMesh> sortTitle{this, "SortTitle", [](TextMesh& part) { part.text = "Sort by"; }};
  ScrollArea sorts{this, "Sorts"};
  Child<TextMesh> filterTitle{this, "FilterTitle", [](TextMesh& part) { part.text = "Show only"; }};
  ScrollArea filters{this, "Filters"};
  Child<UIButton> filterOn{this, "Filter_On"};  // takes all filters away
  Child<UICommonButton> decide{this, "UISortDecisionButton"};

  // Working copies. Touch changes them at once, but nothing reaches the save until the player
  // decides.
  TradeItemSortInfo sortInfo;
  TradeItemFilterInfo filterInfo;

  void OnBuilt() override {
    Possession::OnBuilt();
    for (ScrollArea* area : {&sorts, &filters}) area->viewport->ScrollRange = {1050, 400};
    for (auto& sort : Sorts)
      for (const bool isRising : {false, true}) {
        // The size before the button is added serves as its position. Each sort gets two
        // neighbours, the falling one first, such as High_rarity and then Low_rarity.
        sortButtons_.push_back(AddButton<UITradeItemSortButton>(
            sorts, sortButtons_.size(), (isRising ? "Low_" : "High_") + std::string(sort.button)));
        sortButtons_.back()->info = {sort.type,
                                     isRising && sort.type != TradeItemSortType::SortId};  // which only falls
      }
    for (auto& [name, criteria] : Filters()) {
      filterButtons_.push_back(AddButton<UITradeItemFilterButton>(filters, filterButtons_.size(), name));
      filterButtons_.back()->criteria = criteria;
      // The rarity names are bare numbers, which serve to find the button; only the caption gets
      // the star.
      if (static_cast<int>(criteria.rare) != 0) filterButtons_.back()->Write("★" + name);
    }
  }
  void Setup() {
    for (auto& button : sortButtons_)
      button->ShowChosen(button->info.sortType == sortInfo.sortType &&
                         button->info.isAcendingOrder == sortInfo.isAcendingOrder);
    // A button has a bit in one set only. The sets where it has none are skipped, so they can't
    // make it look chosen.
    for (auto& button : filterButtons_) {
      bool isChosen = false;
      EachSet(filterInfo, button->criteria,
              [&](auto& set, auto bits) { isChosen |= static_cast<int>(bits) != 0 && Has(set, bits); });
      button->ShowChosen(isChosen);
    }
  }
  // Takes any message: one that belongs to no button changes nothing, and the window is merely
  // shown again.
  void Touch(std::string_view message) {
    // Clears the filters only; the sort stays as it was.
    if (filterOn->Sent(message)) filterInfo.FlagReset();
    for (auto& button : sortButtons_)
      if (button->Sent(message)) sortInfo = button->info;
    // Switches the button's bit and leaves the others. With a set of 5, a bit of 4 gives 5 & ~4 =
    // 1, and a bit of 2 gives 7 & ~0 = 7. Sets where the button has no bit come out unchanged.
    for (auto& button : filterButtons_)
      if (button->Sent(message))
        EachSet(filterInfo, button->criteria, [](auto& set, auto bits) { set = (set | bits) & ~(set & bits); });
    Setup();
  }

 private:
  std::vector<Handle<UITradeItemSortButton>> sortButtons_;
  std::vector<Handle<UITradeItemFilterButton>> filterButtons_;
};
}  // namespace

// The chosen key comes first and the others break ties one after another, down to ItemNO.
ItemKeys OrderOf(const TradeItemSortInfo& info) {
  SortKey<Entry> first = SortOf(info).key;
  // Only the chosen key turns round. The tie-breakers stay rising, so goods that are equal in it
  // keep the same order among themselves either way.
  first.isFalling = !info.isAcendingOrder;
  return {first,
          Rising(Category),
          Rising(Stars),
          Rising(Grind),
          Rising(Abilities),
          Rising(Attribute),
          Rising(AttributeValue),
          Rising(Index),
          Rising(ItemNO)};
}

// Bits within one set are alternatives, but every set in use has to match; an empty set lets
// everything through. With rarities 1 and 2 and Male chosen, a costume of rarity 2 for both sexes
// passes, while a weapon of rarity 2 fails because it has no sex.
bool Passes(const TradeItemFilterInfo& filter, const ItemUIParameter& entry) {
  bool passes = true;
  EachSet(filter, FilterOf(entry), [&](auto set, auto is) {
    passes = passes && (static_cast<int>(set) == 0 || static_cast<int>(set & is) != 0);
  });
  return passes;
}

std::string TitleOf(const TradeItemSortInfo& info) {
  return Contents::Text::Database::GetString_UI(SortOf(info).title);
}

Task CoChooseTradeOrder() {
  // A reference into the user data, so the assignments below change the character's own settings
  // and Save then stores them.
  auto& saved = Global::system->UserData.Chara();
  Interlude<TradeItemSortFilterWindow> panel;
  panel.window->sortInfo = saved.tradeItemSortInfo;
  panel.window->filterInfo = saved.tradeItemFilterInfo;
  panel.window->Setup();
  co_await panel.CoOpen();
  // The loop also ends when no further press comes. The saved choice is then untouched, and the
  // panel is still closed by CoEnd below.
  while (const auto press = co_await panel.CoNext()) {
    if (panel.window->decide->Sent(*press)) {
      saved.tradeItemSortInfo = panel.window->sortInfo;
      saved.tradeItemFilterInfo = panel.window->filterInfo;
      Global::system->UserData.Save();
      break;
    }
    panel.window->Touch(*press);
  }
  co_await panel.CoEnd();
}
