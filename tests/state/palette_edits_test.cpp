/*
 * Checks how an equipment palette changes when chips, child chips and weapons are put into it, and
 * what RecommendEquipment proposes from the player's items. The fixture makes items whose cost,
 * rarity or weapon type a test can choose, and they go into the inventory at once. Tests then pass
 * item numbers to the edits, on the palette in use or on a copy, and read back which numbers are
 * left. Number 0 means an empty slot, both as an argument and as a result.
 */
#include "state/palette_edits.hpp"

#include "model/item/addon.hpp"
#include "state/global_item.hpp"
#include "state/recommended_equipment.hpp"
#include "support/state_test.hpp"

using namespace PaletteEdits;
using Definition::FunctionID;
using Definition::WeaponType;
using testing::ElementsAre;
using Misfit = RecommendedEquipment::Misfit;
using UnitData = Parameter::Item::Addon::BaseData;

namespace {
struct PaletteEditsTest : StateTest {
  PaletteEditsTest() {
    // The tests count against this limit of 20 unless they set their own.
    Global::player->Amass.ChipCostMax = 20;
    Global::player->Amass.Level = 50;
  }

  Ref<WeaponData> OwnWeapon(TypeID type, WeaponType weaponType, int strike = 10) {
    auto weapon = Own<WeaponData>(KindID::Weapon, type);
    weapon->Static.WeaponType = weaponType;
    weapon->Spec.StrikeMax = static_cast<float>(strike);
    return Wearable(weapon);
  }
  Ref<UnitData> OwnUnit(TypeID type, int defense) {
    auto unit = Own<UnitData>(KindID::Addon, type);
    unit->Spec.Defense = defense;
    return Wearable(unit);
  }
  // Opens the item to both sexes and all races, so that these conditions never decide a test.
  template <class T>
  static Ref<T> Wearable(const Ref<T>& item) {
    item->EquipInformation.IsMale = item->EquipInformation.IsFemale = true;
    std::ranges::fill(item->EquipInformation.EquipableRace, true);
    return item;
  }
  Ref<ChipData> Chip(int cost, int rarity = 1) {
    auto chip = OwnChip();
    chip->Spec.Cost = cost;
    chip->Rarity = rarity;
    chip->Spec.ChildrenChipNum = 3;
    // Item numbers are unique, so no two chips share an ability group until a test makes them.
    chip->Dynamic.AbilityGroupID = static_cast<int>(chip->ItemNO);
    std::ranges::fill(chip->Dynamic.LimitWeapon, true);
    return chip;
  }
  Ref<ChipData> LinkChip(int linkCost) {
    auto chip = Chip(1);
    chip->ChildSkillEffect.emplace().SkillCost = linkCost;
    return chip;
  }
  Ref<ChipData> Art(FunctionID function, WeaponType weapon, int rarity = 1) {
    auto chip = Chip(5, rarity);
    chip->Static.Terget = Definition::TergetID::Action;
    chip->Static.Function = function;
    // With None the chip keeps what Chip() has set and goes with all weapons; otherwise it goes
    // with this one alone.
    if (weapon != WeaponType::None) {
      std::ranges::fill(chip->Dynamic.LimitWeapon, false);
      chip->Dynamic.LimitWeapon[static_cast<std::size_t>(weapon)] = true;
    }
    return chip;
  }
  static std::vector<int64_t> Chips(const PaletteEdits::Palette& palette = InUse()) {
    std::vector<int64_t> numbers;
    for (int i = 0; i < ChipSlots; ++i) numbers.push_back(palette.Chip[static_cast<std::size_t>(i)].ItemNO);
    return numbers;
  }
};
}  // namespace

TEST_F(PaletteEditsTest, AChipChangesPlacesWithinItsPalette) {
  const auto a = Chip(1)->ItemNO, b = Chip(1)->ItemNO;
  PutChip(InUse(), ChipSlot::Slot1, a);
  PutChip(InUse(), ChipSlot::Slot3, b);
  // b is already in Slot3, so the two change places and a isn't lost.
  PutChip(InUse(), ChipSlot::Slot1, b);
  EXPECT_THAT(Chips(), ElementsAre(b, 0, a, 0, 0));
  PutChip(InUse(), ChipSlot::Slot2, b);  // into an empty slot
  EXPECT_THAT(Chips(), ElementsAre(0, b, a, 0, 0));
  EXPECT_FALSE(InUse().Chip[0].Enable);
}

TEST_F(PaletteEditsTest, AWeaponTakesOutWhatDoesNotGoWithIt) {
  const auto sword = OwnWeapon(TypeID::WeaponSword, WeaponType::Sword);
  const auto first = Chip(8), other = Art(FunctionID::PhotonArts, WeaponType::Rod), second = Chip(9), third = Chip(5),
             last = Chip(3);
  // Written directly and not with PutChip, because the five chips cost 30 together and the limit
  // is still 20.
  for (int slot = 0; auto& chip : {first, other, second, third, last})
    InUse().Chip[static_cast<std::size_t>(slot++)] = Slot(chip);
  // Without the art for rods, 8 + 9 + 5 + 3 = 25 remains.
  Global::player->Amass.ChipCostMax = 25;
  auto palette = InUse();
  PutWeapon(palette, sword->ItemNO);
  EXPECT_THAT(Chips(palette), ElementsAre(first->ItemNO, 0, second->ItemNO, third->ItemNO, last->ItemNO));
  EXPECT_EQ(TotalCost(palette), 25) << "exactly the limit";
  // 8 + 9 = 17 fits and the third would make it 22. The last would only bring 17 to 20, but it
  // goes as well.
  Global::player->Amass.ChipCostMax = 21;
  PutWeapon(palette, sword->ItemNO);
  EXPECT_THAT(Chips(palette), ElementsAre(first->ItemNO, 0, second->ItemNO, 0, 0)) << "the last would fit alone";
  // The palette still holds the number of the sword, and DropUnfit has to notice that no item
  // belongs to it any more.
  Items().Remove(sword->ItemNO);  // sold meanwhile
  DropUnfit(palette);
  EXPECT_FALSE(palette.Weapon.Enable);
}

TEST_F(PaletteEditsTest, ChildChipsStayAsLongAsTheyCanBeLinked) {
  const auto parent = Chip(1, 3), other = Chip(1, 1), two = LinkChip(2), three = LinkChip(3);
  PutChip(InUse(), ChipSlot::Slot2, parent->ItemNO);
  PutChild(InUse(), ChipSlot::Slot2, 0, two->ItemNO);
  PutChild(InUse(), ChipSlot::Slot2, 2, three->ItemNO);
  // Links of 2 and 3 reach the limit exactly, so nothing may be dropped here.
  DropUnfit(InUse());
  EXPECT_EQ(TotalLinkCost(InUse()).GetTotalCost(), LinkCostMax);
  EXPECT_EQ(ChildAt(InUse(), ChipSlot::Slot2, 2), three->ItemNO);
  three->Rarity = 2;  // dearer below a chip of less rarity
  PutChip(InUse(), ChipSlot::Slot2, other->ItemNO);
  // The child in the first place gives way, although the other one is the dearer.
  EXPECT_EQ(ChildAt(InUse(), ChipSlot::Slot2, 0), 0);
  EXPECT_EQ(ChildAt(InUse(), ChipSlot::Slot2, 2), three->ItemNO);
  // Taking the parent out takes its child chips out too.
  PutChip(InUse(), ChipSlot::Slot2, 0);
  EXPECT_EQ(ChildAt(InUse(), ChipSlot::Slot2, 2), 0);
}

// For a moment all their child chips are below the one that gives way.
TEST_F(PaletteEditsTest, ChipsThatChangePlacesLoseLinksThatCostTooMuch) {
  for (const bool isDearer : {false, true}) {
    const auto plain = Chip(1, 1), rare = Chip(1, 3), two = LinkChip(2), three = LinkChip(3);
    if (isDearer) three->Rarity = 2;  // below a chip of less rarity
    // A copy, so the second round starts from a palette that the first one hasn't filled.
    auto palette = InUse();
    PutChip(palette, ChipSlot::Slot2, plain->ItemNO);
    PutChip(palette, ChipSlot::Slot4, rare->ItemNO);
    PutChild(palette, ChipSlot::Slot2, 0, two->ItemNO);
    PutChild(palette, ChipSlot::Slot4, 0, three->ItemNO);
    // Child chips belong to the slot and not to the chip. After the change, three is below plain,
    // whose rarity 1 is less than its own 2 in the second round.
    PutChip(palette, ChipSlot::Slot2, rare->ItemNO);
    EXPECT_EQ(ChildAt(palette, ChipSlot::Slot2, 0), isDearer ? 0 : two->ItemNO);
    EXPECT_EQ(ChildAt(palette, ChipSlot::Slot4, 0), isDearer ? 0 : three->ItemNO);
  }
}

// The ghost fights with the first one.
TEST_F(PaletteEditsTest, ChildChipsCountByTheirPlacesNotByWhenTheyCame) {
  const auto first = LinkChip(1), second = LinkChip(1);
  PutChip(InUse(), ChipSlot::Slot2, Chip(1)->ItemNO);
  // The second place is filled first, so an order by arrival would give the opposite list.
  PutChild(InUse(), ChipSlot::Slot2, 1, second->ItemNO);
  PutChild(InUse(), ChipSlot::Slot2, 0, first->ItemNO);
  EXPECT_THAT(Global::item->GetChildChipList(0, ChipSlot::Slot2), ElementsAre(first, second));
}

TEST_F(PaletteEditsTest, ChildChipsNeedAPlaceBelowTheNewParent) {
  const auto other = Chip(1), first = LinkChip(1), last = LinkChip(1);
  // Chip() allows three child chips. With one place left, only the child in place 0 can stay.
  other->Spec.ChildrenChipNum = 1;
  PutChip(InUse(), ChipSlot::Slot2, Chip(1)->ItemNO);
  PutChild(InUse(), ChipSlot::Slot2, 0, first->ItemNO);
  PutChild(InUse(), ChipSlot::Slot2, 1, last->ItemNO);
  PutChip(InUse(), ChipSlot::Slot2, other->ItemNO);
  EXPECT_EQ(ChildAt(InUse(), ChipSlot::Slot2, 0), first->ItemNO);
  EXPECT_EQ(ChildAt(InUse(), ChipSlot::Slot2, 1), 0) << "nobody would see it";
}

TEST_F(PaletteEditsTest, RecommendsAWeaponThatThePlayerHasArtsFor) {
  // The strongest weapon, but the player has no art for swords, so strength alone must not decide.
  OwnWeapon(TypeID::WeaponSword, WeaponType::Sword, 300);
  const auto katana = OwnWeapon(TypeID::WeaponKatana, WeaponType::Katana, 100);
  const auto better = OwnWeapon(TypeID::WeaponKatana, WeaponType::Katana, 200);
  const auto art = Art(FunctionID::PhotonArts, WeaponType::Katana, 5);
  Art(FunctionID::PhotonArts, WeaponType::Katana, 4);
  auto best = RecommendEquipment();
  EXPECT_EQ(best.palette.Weapon.ItemNO, better->ItemNO);
  // The art goes into the last slot, and the one of rarity 5 wins over the one of rarity 4.
  EXPECT_EQ(best.palette.Chip[4].ItemNO, art->ItemNO);
  better->IsPackOverFlow = true;  // the palette refuses it
  EXPECT_EQ(RecommendEquipment().palette.Weapon.ItemNO, katana->ItemNO);
  EXPECT_FALSE(InUse().Weapon.Enable) << "it only proposes";
}

TEST_F(PaletteEditsTest, WishesForWeaponsMayFindNothing) {
  const auto rod = OwnWeapon(TypeID::WeaponRod, WeaponType::Rod);
  rod->Dynamic.Attribute = MagicAttribute::Fire;
  using enum WeaponType;
  // Gives the reason for a failure together with the proposed weapon, whose number is 0 if there
  // is none.
  const auto wish = [](std::set<WeaponType> types, std::set<MagicAttribute> elements = {}) {
    const auto best = RecommendEquipment({.elements = elements, .weapons = types});
    return std::pair(best.misfit, best.palette.Weapon.ItemNO);
  };
  EXPECT_EQ(wish({Sword}), std::pair(Misfit::NoWeapon, int64_t{0}));
  EXPECT_EQ(wish({Rod}), std::pair(Misfit::NoTechnique, int64_t{0}));
  EXPECT_EQ(wish({Rod}, {MagicAttribute::Ice}), std::pair(Misfit::None, rod->ItemNO)) << "without the element then";
  Art(FunctionID::Technic, None);
  EXPECT_EQ(wish({Rod}), std::pair(Misfit::None, rod->ItemNO));
  // One wished type that the player lacks is enough to fail, although the rod alone has just been
  // accepted.
  EXPECT_EQ(wish({Rod, Sword}), std::pair(Misfit::NoWeapon, int64_t{0}));
}

TEST_F(PaletteEditsTest, RecommendsTheBestChipsThatThePlayerCanAfford) {
  const auto striking = Art(FunctionID::Technic, WeaponType::None);  // costs 5
  const auto rare = Chip(10, 9), second = Chip(5, 8), cheap = Chip(4, 2), same = Chip(1, 7);
  // Both chips now have one ability group, which the friend's group below is compared with.
  same->Dynamic.AbilityGroupID = rare->Dynamic.AbilityGroupID;
  // 5 for the technique, 10 and 5 make 20, so not even the chip that costs 1 has room.
  EXPECT_THAT(Chips(RecommendEquipment().palette), ElementsAre(rare->ItemNO, second->ItemNO, 0, 0, striking->ItemNO))
      << "exactly the limit";
  // Chips of the friend's group come after the others, whatever their rarity. After 5 + 5 + 4 = 14
  // the rare one would make 24, while the other of its group makes 15.
  EXPECT_THAT(Chips(RecommendEquipment({.friendAbilityGroup = rare->Dynamic.AbilityGroupID}).palette),
              ElementsAre(second->ItemNO, cheap->ItemNO, same->ItemNO, 0, striking->ItemNO));
  // A wished element counts before rarity: this chip of rarity 2 now comes before the one of
  // rarity 9.
  cheap->Spec.Element = MagicAttribute::Wind;
  EXPECT_EQ(RecommendEquipment({.elements = {MagicAttribute::Wind}}).palette.Chip[0].ItemNO, cheap->ItemNO);
}

TEST_F(PaletteEditsTest, UnitsForAnyPlaceStandInForMissingOnes) {
  // The two units for any place fill what the rear unit leaves open, the one with more defense
  // first.
  const auto rear = OwnUnit(TypeID::AddonRear, 10), anywhere = OwnUnit(TypeID::AddonSub, 5),
             better = OwnUnit(TypeID::AddonSub, 50);
  auto units = RecommendEquipment().palette.Unit;
  EXPECT_EQ(units[0].ItemNO, rear->ItemNO);
  EXPECT_EQ(units[1].ItemNO, better->ItemNO);
  EXPECT_EQ(units[2].ItemNO, anywhere->ItemNO);
}
