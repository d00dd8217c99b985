/*
 * Holds the medicine and equipment of the game and builds items from them. The place of a thing in
 * its table decides its master number, and the rows of names and effects are keyed by the same
 * place, so that all three agree. AddItems fills the tables of content, while the Make functions
 * build new items at each call, by way of MakeItem and, for equipment, MakeEquipment. Most lists
 * are a choice of stocks; MakeAllGoods joins them, and MakeGoods searches the result by master
 * number.
 */
#include <algorithm>
#include <array>
#include <map>

#include "content/records/regulation_equipment.hpp"
#include "content/records/text.hpp"
#include "content/text_database.hpp"
#include "model/item/chip.hpp"
#include "model/item/stack.hpp"
#include "model/item/weapon.hpp"
#include "model/item/words.hpp"
#include "net/messages/item_extras.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"
#include "state/item_names.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Contents::Text;
using Definition::Item::KindID;
using Definition::Item::TypeID;

namespace {
// The order counts: place + 1 is the index in the master number, so Small Tonic is 1 and Star Drop
// 3. A row put in between would renumber those after it.
constexpr struct {
  const char* name;
  // The first goes into the extras of the item, the second is how many the first items hold: 4 of
  // Large Tonic, with 10 carryable.
  int carryable, count;
} Medicine[]{{"Small Tonic", 10, 10}, {"Large Tonic", 10, 4}, {"Star Drop", 5, 2}};
// Weapons of the other kinds, to try; what men wear at first; clothes that draws bring; units with an effect of their
// own; weapons for later.
enum class Stock { First, Gamma, Others, Men, Draws, Rare, Late };
// With its strikes, shots and techniques, or what protects from them; clothes have the number of their model, costumes
// also their colour. Blows with a rod, a wand or jet boots are strikes.
constexpr struct {
  // As with medicine, the place in this table makes the master number, counted through all kinds
  // together. New rows belong at the end, or the later things change their numbers.
  KindID kind;
  TypeID type;
  const char* name;
  int rarity;
  // Figures left out are zero, so {50001} stands for {50001, 0, 0}. What the three mean depends on
  // the kind, as ExtrasOf and MakeEquipment read them.
  std::array<int, 3> figures;
  // Rows that name no stock are among the first items, as the 14 at the top are.
  Stock stock = Stock::First;
} Equipment[]{{KindID::Weapon, TypeID::WeaponSword, "Oak Blade", 1, {60, 0, 0}},
              {KindID::Weapon, TypeID::WeaponSword, "Grey Blade", 4, {140, 0, 0}},
              {KindID::Weapon, TypeID::WeaponAssaultRifle, "Long Rifle", 3, {0, 110, 0}},
              {KindID::Weapon, TypeID::WeaponRod, "Ash Rod", 3, {80, 0, 120}},
              {KindID::Addon, TypeID::AddonRear, "Back Plate", 2, {20, 15, 10}},
              {KindID::Addon, TypeID::AddonArm, "Arm Plate", 2, {15, 20, 10}},
              {KindID::Addon, TypeID::AddonLeg, "Leg Plate", 2, {10, 15, 20}},
              {KindID::Addon, TypeID::AddonSub, "Charm", 5, {18, 18, 18}},
              {KindID::Costume, TypeID::Costume2, "Field Dress", 3, {1, 0x466eb4}},
              {KindID::Costume, TypeID::Costume2, "Gala Dress", 7, {10002, 0xb43c5a}},
              {KindID::Parts, TypeID::PartsBody2, "Steel Body", 3, {50001}},
              {KindID::Parts, TypeID::PartsArm2, "Steel Arms", 3, {50001}},
              {KindID::Parts, TypeID::PartsArm2, "Brass Arms", 4, {50002}},
              {KindID::Parts, TypeID::PartsLeg2, "Steel Legs", 3, {50001}},
              {KindID::Weapon, TypeID::WeaponWand, "Bell Wand", 13, {100, 0, 100}, Stock::Gamma},
              {KindID::Weapon, TypeID::WeaponWiredLance, "Hook Lance", 3, {110, 0, 0}, Stock::Others},
              {KindID::Weapon, TypeID::WeaponPartizan, "Elm Partizan", 3, {110, 0, 0}, Stock::Others},
              {KindID::Weapon, TypeID::WeaponTwinDagger, "Twin Thorns", 3, {110, 0, 0}, Stock::Others},
              {KindID::Weapon, TypeID::WeaponDoubleSaber, "Reed Saber", 3, {110, 0, 0}, Stock::Others},
              {KindID::Weapon, TypeID::WeaponKnuckle, "Iron Fists", 3, {110, 0, 0}, Stock::Others},
              {KindID::Weapon, TypeID::WeaponGunSlash, "Flint Gunslash", 3, {90, 90, 0}, Stock::Others},
              {KindID::Weapon, TypeID::WeaponLauncher, "Brass Launcher", 3, {0, 120, 0}, Stock::Others},
              {KindID::Weapon, TypeID::WeaponTwinMachineGun, "Twin Hail", 3, {0, 100, 0}, Stock::Others},
              {KindID::Weapon, TypeID::WeaponTalis, "Paper Talis", 3, {0, 0, 110}, Stock::Others},
              {KindID::Weapon, TypeID::WeaponKatana, "Willow Katana", 3, {110, 0, 0}, Stock::Others},
              {KindID::Weapon, TypeID::WeaponBulletBow, "Yew Bow", 3, {0, 120, 0}, Stock::Others},
              {KindID::Weapon, TypeID::WeaponJetBoots, "Wind Boots", 3, {110, 0, 110}, Stock::Others},
              {KindID::Weapon, TypeID::WeaponDualBlade, "Dusk Blades", 3, {110, 0, 0}, Stock::Others},
              {KindID::Costume, TypeID::Costume1, "Field Coat", 3, {1, 0x466eb4}, Stock::Men},
              {KindID::Costume, TypeID::Costume1, "Gala Coat", 7, {2, 0x3c8c50}, Stock::Draws},
              {KindID::Parts, TypeID::PartsBody1, "Iron Body", 3, {40001}, Stock::Men},
              {KindID::Parts, TypeID::PartsArm1, "Iron Arms", 3, {40001}, Stock::Men},
              {KindID::Parts, TypeID::PartsLeg1, "Iron Legs", 3, {40001}, Stock::Men},
              {KindID::Addon, TypeID::AddonRear, "Hearth Plate", 7, {45, 40, 35}, Stock::Rare},
              {KindID::Addon, TypeID::AddonArm, "River Plate", 7, {40, 45, 35}, Stock::Rare},
              {KindID::Addon, TypeID::AddonLeg, "Marsh Plate", 7, {35, 40, 45}, Stock::Rare},
              {KindID::Addon, TypeID::AddonRear, "Old Wall", 10, {60, 55, 50}, Stock::Rare},
              {KindID::Costume, TypeID::Costume2, "Ochre Dress", 7, {10003, 0xd29632}, Stock::Draws},
              {KindID::Costume, TypeID::Costume2, "Lilac Dress", 8, {10005, 0x9664c8}, Stock::Draws},
              {KindID::Costume, TypeID::Costume2, "Fern Dress", 8, {10008, 0x50a064}, Stock::Draws},
              {KindID::Costume, TypeID::Costume2, "Ivory Dress", 9, {10006, 0xe6ebf0}, Stock::Draws},
              {KindID::Costume, TypeID::Costume1, "Ochre Coat", 7, {4, 0xd29632}, Stock::Draws},
              {KindID::Costume, TypeID::Costume1, "Plum Coat", 8, {5, 0x783c8c}, Stock::Draws},
              {KindID::Costume, TypeID::Costume1, "Ivory Coat", 9, {6, 0xe6ebf0}, Stock::Draws},
              {KindID::Parts, TypeID::PartsBody2, "Pearl Body", 7, {50002}, Stock::Draws},
              {KindID::Parts, TypeID::PartsBody2, "Lagoon Body", 8, {50003}, Stock::Draws},
              {KindID::Parts, TypeID::PartsBody2, "Coral Body", 8, {50009}, Stock::Draws},
              {KindID::Parts, TypeID::PartsBody2, "Honey Body", 9, {50004}, Stock::Draws},
              {KindID::Parts, TypeID::PartsBody1, "Marble Body", 7, {40002}, Stock::Draws},
              {KindID::Parts, TypeID::PartsBody1, "Jade Body", 8, {40003}, Stock::Draws},
              {KindID::Parts, TypeID::PartsBody1, "Copper Body", 8, {40009}, Stock::Draws},
              {KindID::Parts, TypeID::PartsBody1, "Amber Body", 9, {40004}, Stock::Draws},
              {KindID::Weapon, TypeID::WeaponSword, "River Blade", 8, {190, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponWiredLance, "Chain Lance", 8, {190, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponPartizan, "Rowan Partizan", 8, {190, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponTwinDagger, "Twin Needles", 8, {190, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponDoubleSaber, "Heron Saber", 8, {190, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponKnuckle, "Stone Fists", 8, {190, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponGunSlash, "Amber Gunslash", 8, {150, 150, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponAssaultRifle, "Heavy Rifle", 8, {0, 190, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponLauncher, "Copper Launcher", 8, {0, 190, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponTwinMachineGun, "Twin Sleet", 8, {0, 190, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponRod, "Elder Rod", 8, {130, 0, 190}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponTalis, "Silk Talis", 8, {0, 0, 190}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponWand, "Copper Wand", 8, {170, 0, 170}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponKatana, "Maple Katana", 8, {190, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponBulletBow, "Horn Bow", 8, {0, 190, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponJetBoots, "Cloud Boots", 8, {190, 0, 190}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponDualBlade, "Dawn Blades", 8, {190, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponSword, "Winter Blade", 12, {280, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponWiredLance, "Anchor Lance", 12, {280, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponPartizan, "Iron Partizan", 12, {280, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponTwinDagger, "Twin Icicles", 12, {280, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponDoubleSaber, "Harvest Saber", 12, {280, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponKnuckle, "Anvil Fists", 12, {280, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponGunSlash, "Thunder Gunslash", 12, {220, 220, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponAssaultRifle, "Quiet Rifle", 12, {0, 280, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponLauncher, "Mountain Launcher", 12, {0, 280, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponTwinMachineGun, "Twin Thunder", 12, {0, 280, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponRod, "Lantern Rod", 12, {200, 0, 280}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponTalis, "Feather Talis", 12, {0, 0, 280}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponWand, "Moon Wand", 12, {250, 0, 250}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponKatana, "Frost Katana", 12, {280, 0, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponBulletBow, "Night Bow", 12, {0, 280, 0}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponJetBoots, "Storm Boots", 12, {280, 0, 280}, Stock::Late},
              {KindID::Weapon, TypeID::WeaponDualBlade, "Evening Blades", 12, {280, 0, 0}, Stock::Late}};
// How much more fire or CP the wearer can have, and how many percent less he suffers from poison or the first hit.
constexpr struct {
  // Has to be spelt as in Equipment, because AddItems finds the unit by this name.
  const char* unit;
  int fire, cp, poison, damage;
} UnitEffects[]{{"Hearth Plate", 20, 0, 0, 0},
                {"River Plate", 0, 10, 0, 0},
                {"Marsh Plate", 0, 0, 50, 0},
                {"Old Wall", 0, 0, 0, 50}};
}  // namespace

// Makes the part that all items share. The index counts from one, so place 0 becomes 1, and it
// also sorts the items. The third part of the master number stays at its default, which matches
// the 0 in the keys of the names.
CharaItemCommon MakeItem(KindID kind, TypeID type, std::size_t place) {
  CharaItemCommon item;
  const auto index = static_cast<uint16_t>(place + 1);
  item.masterno = ItemSerializer::MasterNO::MasterNOToLong({kind, type, {}, index});
  item.sortindex = index;
  item.icon = "0";
  return item;
}
// Adds the names of medicine, then the names and rarities of equipment, then what the special
// units do. The keys have to follow the numbering of MakeItem, or an item would show another one's
// name.
void AddItems(StandInContent& content) {
  Item::Format medicine;
  // Star Drop, at place 2, gets the key of kind, type, 0 and 3.
  for (std::size_t i = 0; i < std::size(Medicine); ++i)
    AddRow<Assign::Type4Int>(medicine,
                             std::vector{static_cast<int>(KindID::Stack), static_cast<int>(TypeID::StackRecovery), 0,
                                         static_cast<int>(i + 1)},
                             Medicine[i].name);
  content.text.Add(Contents::TextID::Item_Stack_Heal, medicine);

  // Equipment mixes kinds and types, with swords at the top and again far below. The map collects
  // the rows of each text ID, so that a table is added once and complete.
  std::map<Contents::TextID, Item::Format> equipment;
  for (std::size_t i = 0; i < std::size(Equipment); ++i) {
    const auto& [kind, type, name, rarity, figures, stock] = Equipment[i];
    // The index runs through the whole of Equipment, not through one type: Long Rifle has 3,
    // though it is the first of its type.
    AddRow<Assign::Type4Int>(equipment[Database::GetTextID(kind, type, 0)],
                             std::vector{static_cast<int>(kind), static_cast<int>(type), 0, static_cast<int>(i + 1)},
                             name);
    // Counts on the row just added being the last of its table, so nothing may be added to that
    // table in between.
    equipment[Database::GetTextID(kind, type, 0)].Information.back().Rarity = rarity;
  }
  for (auto& [id, table] : equipment) content.text.Add(id, table);

  Contents::Regulation::SpecialEquipment_LimitBreakUnit::Format effects;
  for (auto& [unit, fire, cp, poison, damage] : UnitEffects) {
    constexpr int ofFire = 1, ofPoison = 6;
    // The whole item is built only for its master number, so that the effect follows the unit if
    // its place changes. Hearth Plate stands at place 33 and so gets the index 34.
    const auto sort = ItemSerializer::MasterNO::LongToMasterNO(MakeWeapon(unit).masterno);
    auto& row = effects.Information.emplace_back();
    row.Kind = static_cast<int>(sort.Kind);
    row.Type = static_cast<int>(sort.Type);
    row.Index = sort.Index;
    // An attribute is named only along with a value above zero. Hearth Plate gets ofFire and 20,
    // the other units 0 and 0; the type of ailment below works in the same way.
    row.Attribute = fire > 0 ? ofFire : 0;
    row.AttributeValue = fire;
    row.CPLimitBreak = cp;
    row.ResistAbnormalType = poison > 0 ? ofPoison : 0;
    row.AbnormalResistValue = poison;
    row.DamageCut = damage;
  }
  content.regulation.Add(Contents::RegulationID::SpecialEquipment_LimitBreakUnit, effects);
}

namespace {
// The classes that a weapon suits: from bit 15 down.
int ClassesFor(TypeID weapon) {
  int classes = 0;
  // The answer counts as 0 or 1 in the shift: class 0 sets 0x8000, class 1 sets 0x4000. There is
  // room for 16 classes, since a place of 16 would make the shift negative.
  for (int place = 0; place < static_cast<int>(Definition::VessaClass::Max); ++place)
    classes |= LobbyUtility::IsEquipableClass(weapon, static_cast<Definition::VessaClass>(place)) << (15 - place);
  return classes;
}

// The kind decides which type of extras comes back, and whoever casts the result relies on that.
// Whatever is no weapon, addon or costume gets the extras of parts.
Ref<CharaItemExParams> ExtrasOf(KindID kind, const std::array<int, 3>& figures) {
  if (kind == KindID::Weapon) {
    auto extras = New<WeaponExParams>();
    // std::tie assigns from a tuple, and std::tuple_cat makes one of the array, so the order of
    // the figures is the order of the names here.
    std::tie(extras->maxstrike, extras->maxfirearm, extras->maxtechnic) = std::tuple_cat(figures);
    // The least is half of the most: Oak Blade strikes for 30 to 60. A figure of zero stays zero
    // at both ends, by which AddAbilities knows what a weapon can't do.
    extras->minstrike = extras->maxstrike / 2;
    extras->minfirearm = extras->maxfirearm / 2;
    extras->mintechnic = extras->maxtechnic / 2;
    extras->attribute = -1;
    return extras;
  }
  if (kind == KindID::Addon) {
    auto extras = New<AddonExParams>();
    std::tie(extras->defence, extras->reflexes, extras->mental) = std::tuple_cat(figures);
    return extras;
  }
  if (kind == KindID::Costume) {
    auto extras = New<CostumeExParams>();
    // Only the model goes here; the colour in the second figure is set by MakeEquipment.
    extras->resourceassign = figures[0];
    return extras;
  }
  auto extras = New<PartsExParams>();
  extras->resourceassign = figures[0];
  return extras;
}

// Turns a row of Equipment into an item: MakeItem gives the number, the kind and type decide who
// may wear it, and ExtrasOf takes the figures. The item has no number of its own yet;
// MakeFirstItems gives those.
CharaItemCommon MakeEquipment(std::size_t place) {
  // The races are the top four of 16 bits: 0xd000 for humans and 0x2000 for casts. The two share
  // no bit, so no costume fits a cast and no parts fit a human.
  constexpr int Humans = 0b1101 << 12, Casts = 0b0010 << 12, Everybody = 0xffff;
  const auto& [kind, type, name, rarity, figures, stock] = Equipment[place];
  CharaItemCommon item = MakeItem(kind, type, place);
  item.rarity = static_cast<uint8_t>(rarity);
  const bool isForAll = kind == KindID::Weapon || kind == KindID::Addon;
  // Rests on the first type of each pair having an odd number. It says nothing about weapons and
  // addons, for which isForAll overrules it below.
  const bool isForMen = static_cast<int>(type) % 2 == 1;  // of each type of clothes the second is for women
  item.enablemale = isForAll || isForMen;
  item.enablefemale = isForAll || !isForMen;
  item.flagrace = kind == KindID::Parts ? Casts : kind == KindID::Costume ? Humans : Everybody;
  item.flagjob = kind == KindID::Weapon ? ClassesFor(type) : Everybody;
  // Grows with rarity alone: 100 for Oak Blade, 1300 for Bell Wand.
  item.saleValue = 100 * rarity;
  const auto extras = ExtrasOf(kind, figures);
  // The cast holds only while the Gamma stock has nothing but weapons, as now with Bell Wand. A
  // unit or clothes in that stock would have extras of another type.
  if (stock == Stock::Gamma) static_cast<WeaponExParams&>(*extras).gammaflag = 1;
  item.exparams = extras;
  // The colour of a costume, such as 0x466eb4 for Field Dress. Parts have no second figure and
  // leave param1 alone.
  if (kind == KindID::Costume) item.param1 = figures[1];
  return item;
}

// Appends to what the list already holds, in the order of the table.
void AddEquipment(Stock stock, std::vector<CharaItemCommon>& items) {
  // What is passed on is the place in the whole table, not within the stock, so a thing has the
  // same master number in whichever list it appears.
  for (std::size_t i = 0; i < std::size(Equipment); ++i)
    if (Equipment[i].stock == stock) items.push_back(MakeEquipment(i));
}
}  // namespace

// Finds any row of Equipment by its exact name, not just weapons: AddItems asks for units. The
// name has to be in the table; if two rows shared one, the first would count.
CharaItemCommon MakeWeapon(std::string_view name) {
  // Comparing as string_view compares the letters; the bare pointers would compare addresses.
  const auto* found = std::ranges::find(Equipment, name, [](auto& one) { return std::string_view(one.name); });
  return MakeEquipment(static_cast<std::size_t>(found - std::begin(Equipment)));
}

CharaItemCommon MakeLentWeapon() {
  // Far below the numbers from 20000001 up that MakeFirstItems gives, so a lent weapon can't be
  // mistaken for one of those.
  constexpr int number = 7;
  CharaItemCommon weapon = MakeWeapon("Oak Blade");
  weapon.itemno = number;
  return weapon;
}

// The order of the steps matters: the item numbers follow the places in this list, and MakeSample
// picks by place. Something new in the middle changes the number of all that comes after it.
std::vector<CharaItemCommon> MakeFirstItems() {
  constexpr int64_t firstNumber = 20000001;
  std::vector<CharaItemCommon> items = MakeFirstChips(false);
  for (std::size_t i = 0; i < std::size(Medicine); ++i) {
    // The reference is good only until the list grows again, so the item is finished before the
    // next one is added.
    auto& item = items.emplace_back(MakeItem(KindID::Stack, TypeID::StackRecovery, i));
    item.saleValue = 5;
    // The count of a stack is kept in the words of the item, as 16 bits, while how many can be
    // carried goes into the extras.
    ItemSerializer::WriteWords(Parameter::Item::Stack::Dynamic{.Count = static_cast<int16_t>(Medicine[i].count)}, item);
    auto extras = New<StackHealExParams>();
    extras->carryable = Medicine[i].carryable;
    item.exparams = Ref<CharaItemExParams>(extras);
  }
  AddEquipment(Stock::First, items);
  std::ranges::move(MakeFirstChips(true), std::back_inserter(items));
  // Both copies have the same master number and differ only by the item number they get below.
  for (int copy = 0; copy < 2; ++copy) AddEquipment(Stock::Gamma, items);  // one strengthens the other
  std::ranges::move(MakeForgeTools(), std::back_inserter(items));
  std::ranges::move(MakeEggs(), std::back_inserter(items));
  // Has to come last, when the list is complete: the first item gets 20000001, the next 20000002.
  for (std::size_t i = 0; i < items.size(); ++i) items[i].itemno = firstNumber + static_cast<int64_t>(i);
  return items;
}

// Place counts through the list of MakeFirstItems from zero; at() throws if it lies beyond the
// end.
CharaItemCommon MakeSample(std::size_t place) {
  CharaItemCommon item = MakeFirstItems().at(place);
  // Otherwise the sample would bear the number of the first item at that place, such as 20000001
  // for place 0.
  item.itemno = 0;
  return item;
}

// One weapon for each of 13 types, in the order of the table. Unlike the first items they get no
// item number here.
std::vector<CharaItemCommon> MakeOtherWeapons() {
  std::vector<CharaItemCommon> weapons;
  AddEquipment(Stock::Others, weapons);
  return weapons;
}

// Two weapons for each of the 17 types, 34 in all: first those of rarity 8, then those of rarity
// 12.
std::vector<CharaItemCommon> MakeLaterWeapons() {
  std::vector<CharaItemCommon> weapons;
  AddEquipment(Stock::Late, weapons);
  return weapons;
}

// Goes by kind instead of stock, so the rare units, the later weapons and Bell Wand are all among
// the treasures, besides the chips. Clothes are left out.
std::vector<CharaItemCommon> MakeTreasures() {
  auto treasures = MakeFirstChips(false);
  std::ranges::move(MakeRareChips(), std::back_inserter(treasures));
  for (std::size_t i = 0; i < std::size(Equipment); ++i)
    if (Equipment[i].kind == KindID::Weapon || Equipment[i].kind == KindID::Addon)
      treasures.push_back(MakeEquipment(i));
  return treasures;
}

// If they are not drawn, these are the four things that men wear at first: Field Coat and the
// three Iron parts.
std::vector<CharaItemCommon> MakeClothes(bool areDrawn) {
  std::vector<CharaItemCommon> clothes;
  AddEquipment(areDrawn ? Stock::Draws : Stock::Men, clothes);
  return clothes;
}

// Presents an amount of a currency as an item, with the amount in param0 instead of the words that
// stacks use.
CharaItemCommon MakeMoney(int64_t masterNo, int number) {
  CharaItemCommon money;
  money.masterno = masterNo;
  money.param0 = number;
  // The name of AC is set here; the other currencies are looked up by their master number.
  money.name = masterNo == Wallet::AC ? "AC" : LobbyUtility::GetItemName(masterNo);
  money.icon = "0";
  return money;
}

// Everything that MakeGoods can find. The first items already bring the stocks First and Gamma,
// and the loop below adds the other five. A new stock has to join that loop, or its things would
// not be found.
std::vector<CharaItemCommon> MakeAllGoods() {
  auto goods = MakeFirstItems();
  std::ranges::move(MakeRareChips(), std::back_inserter(goods));
  std::ranges::move(MakeMagDevices(), std::back_inserter(goods));
  std::ranges::move(MakeLessonChips(), std::back_inserter(goods));
  for (const bool isFirst : {true, false}) std::ranges::move(MakeArtChips(isFirst), std::back_inserter(goods));
  for (const Stock stock : {Stock::Others, Stock::Men, Stock::Draws, Stock::Rare, Stock::Late})
    AddEquipment(stock, goods);
  return goods;
}

// Builds the whole list anew for each call and returns a copy of the first item with this master
// number, or nothing if there is none. A thing from the first items still bears the item number
// given there, so it is no number to rely on.
std::optional<CharaItemCommon> MakeGoods(int64_t masterNo, int64_t count) {
  const auto goods = MakeAllGoods();
  const auto found = std::ranges::find(goods, masterNo, &CharaItemCommon::masterno);
  if (found == goods.end()) return {};
  CharaItemCommon item = *found;
  const auto kind = ItemSerializer::MasterNO::LongToMasterNO(masterNo).Kind;
  // Replaces the count that the first items came with: Small Tonic asked for with 3 holds 3, not
  // 10. The count has to fit into 16 bits.
  if (kind == KindID::Stack)
    ItemSerializer::WriteWords(Parameter::Item::Stack::Dynamic{.Count = static_cast<int16_t>(count)}, item);
  if (kind == KindID::Chip) {
    Parameter::Item::Chip::Dynamic state;
    ItemSerializer::ReadWords(item, state);
    // Only a chip that already has a number above zero is counted. Any other keeps its state,
    // whatever count was asked for.
    if (state.Num > 0) state.Num = static_cast<int32_t>(count);
    ItemSerializer::WriteWords(state, item);
  }
  // For other kinds the count has no effect: a weapon comes back once, even if more were asked
  // for.
  return item;
}
