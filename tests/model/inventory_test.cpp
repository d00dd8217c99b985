/*
 * Checks how an inventory is filled from a login's item list, a friend's loan, an event character
 * and single additions, and what becomes of clashing numbers, unknown kinds and growing piles. The
 * fixture makes its records and deploys their names once; tests that need records then copy or
 * edit them and pass them to SetupParameter or AddParameter. The records start with the same item
 * number, so a test either renumbers them to keep items apart or leaves the number alone to have
 * them merged.
 */
#include "model/item/inventory.hpp"

#include "model/item/chip.hpp"
#include "model/item/costume.hpp"
#include "model/item/stack.hpp"
#include "model/item/weapon.hpp"
#include "model/quest/event_battle_chara_info.hpp"
#include "records/codec.hpp"
#include "support/item_test.hpp"

using namespace ItemSerializer::Inventory;
using namespace Parameter::Item;
using namespace Tarvex::Common::O::Character;
using namespace Tarvex::Common::O::Item;
using testing::ElementsAre;

namespace {

struct InventoryTest : ItemTest {
  InventoryTest() {
    StackToolExParams tool;
    tool.carryable = 12;
    weapon = Make(KindID::Weapon, TypeID::WeaponSword, WeaponExParams());
    stack = Make(KindID::Stack, TypeID::StackTool, tool);
    ChipExParams growing;
    growing.paramuptable = 1;
    chip = Make(KindID::Chip, TypeID::Darker, growing);
    // Bit 0 is the lock and the level starts at bit 1, so 2 reads as an unlocked chip of level 1.
    chip.param0 = 2;  // level 1
    material = Make(KindID::Chip, TypeID::StrengthMaterial, growing);
    // Has to follow the Make calls: they only collect names in the fixture's tables, and Deploy
    // hands those tables over.
    Deploy();
  }

  static Record Numbered(Record record, int64_t number) {
    record.itemno = number;
    return record;
  }
  // Lists numbers in the order the inventory iterates, which the tests expect to be the order of
  // first insertion, not ascending.
  static std::vector<int64_t> NumbersIn(const Inventory& inventory) {
    std::vector<int64_t> numbers;
    for (auto& [number, item] : inventory.Item) numbers.push_back(number);
    return numbers;
  }

  Record weapon, stack, chip, material;
};

}  // namespace

TEST_F(InventoryTest, TakesTheItemsOfALogin) {
  CharaDetailInfo detail;
  detail.packMax = 2;
  detail.chipPackMax = 5;
  detail.materialChipPremiumBonus = 100;
  Record unknown = Numbered(weapon, 4);
  // Changes the master number above its low 16 bits, so the kind stays weapon but no name row
  // matches. The item is kept under a dummy name and still takes a place in the pack.
  unknown.masterno += 65536 * 16;
  detail.itemsInPack = {Numbered(weapon, 3), Numbered(chip, 5), unknown, Numbered(weapon, 1), Numbered(chip, 2)};
  // Sets bit 0, the lock flag of a weapon.
  detail.itemsInPack[0].param0 = 1;
  // As it comes from the server.
  auto received = MessagePack.Read<CharaDetailInfo>(MessagePack.Write(detail));
  ASSERT_TRUE(received.record) << received.error;

  auto inventory = SetupParameter(*received.record);
  ASSERT_TRUE(inventory);
  EXPECT_THAT(NumbersIn(*inventory), ElementsAre(3, 5, 4, 1, 2));
  EXPECT_TRUE(dynamic_cast<const Weapon::BaseData&>(*inventory->Item.at(3)).Dynamic.IsLock);
  EXPECT_EQ(inventory->Item.at(4)->Name, "corvanth_item_dummy");
  EXPECT_EQ(inventory->ItemMax, 2);
  EXPECT_EQ(inventory->ChipMax, 5);
  EXPECT_EQ(inventory->MaterialChipMaxBonus, 100);
  // Chips are counted apart: three weapons exceed packMax 2, while two chips fit into chipPackMax
  // 5.
  EXPECT_TRUE(inventory->IsItemOverFlow);
  EXPECT_FALSE(inventory->IsItemAddable || inventory->IsChipOverFlow);

  detail.packMax = 3;  // just full
  // With three weapons and room for three, nothing can be added, yet nothing is over the limit
  // either.
  EXPECT_FALSE(SetupParameter(detail)->IsItemAddable || SetupParameter(detail)->IsItemOverFlow);

  detail.packMax = 0;
  // A pack without any room is refused as a whole: the result is null and a system error is set.
  EXPECT_FALSE(SetupParameter(detail));
  EXPECT_EQ(SystemError::ErrorCode(), SystemErrorCode::CODE_0210);
}

TEST_F(InventoryTest, LosesNothingToABadItem) {
  CharaDetailInfo detail;
  detail.packMax = detail.chipPackMax = 100;
  Record unknownKind = Numbered(weapon, 9);
  unknownKind.masterno = 8;
  detail.itemsInPack = {Numbered(weapon, 1), unknownKind, Numbered(weapon, 1), Numbered(chip, 1), Numbered(weapon, 2)};
  auto inventory = SetupParameter(detail);
  ASSERT_TRUE(inventory);
  // Number 9 is dropped for its unknown kind. The second weapon and the chip that reuse number 1
  // are dropped too, so the first holder of a number wins.
  EXPECT_THAT(NumbersIn(*inventory), ElementsAre(1, 2));
  EXPECT_EQ(inventory->Item.at(1)->Kind, KindID::Weapon);
  EXPECT_EQ(log,
            "tolerated error 10221: ItemNO[9]:Definition of unexpected came.\n"
            "tolerated error 10225: ItemNOが重複しています。ItemNo=1\n");
  // Tolerated errors are logged without raising the system error state.
  EXPECT_FALSE(SystemError::IsSystemError());
}

TEST_F(InventoryTest, MakesOneOfStacksWithTheSameNumber) {
  Inventory inventory;
  auto countOf = [&] { return dynamic_cast<const Stack::BaseData&>(*inventory.Item.at(77)).Dynamic.Count; };
  stack.param0 = 5;
  AddParameter(inventory, stack);
  AddParameter(inventory, Numbered(weapon, 1));
  stack.param0 = 7;
  AddParameter(inventory, stack);
  // 5 + 7 gives 12, exactly the carryable amount set in the fixture, so the next single piece
  // changes nothing.
  EXPECT_EQ(countOf(), 12);
  stack.param0 = 1;
  AddParameter(inventory, stack);
  EXPECT_EQ(countOf(), 12) << "more than one can carry";
  // Merging keeps the pile at its first place, ahead of the weapon added in between.
  EXPECT_THAT(NumbersIn(inventory), ElementsAre(77, 1));
}

// Such a record doesn't tell how many one can carry.
TEST_F(InventoryTest, KeepsWhatIsAddedByARecordWithoutExtras) {
  Inventory inventory;
  // Returns a copy, so each call reads the pile as it is at that moment.
  const auto held = [&] { return dynamic_cast<const Stack::BaseData&>(*inventory.Item.at(77)); };
  stack.param0 = 5;
  AddParameter(inventory, stack);
  Record sparse = stack;
  sparse.exparams = nullptr;
  sparse.param0 = 2;
  EXPECT_TRUE(AddParameter(inventory, sparse));
  EXPECT_EQ(held().Dynamic.Count, 7);
  // The limit learned from the first record survives the merge; 5 + 2 gives 7, well below 12.
  EXPECT_EQ(held().Spec.Carryable, 12);

  Inventory other;
  AddParameter(other, sparse);
  EXPECT_TRUE(AddParameter(other, sparse)) << "none has told it";
}

TEST_F(InventoryTest, CountsMaterialChips) {
  Inventory inventory;
  auto countOf = [&] { return dynamic_cast<const Chip::BaseData&>(*inventory.Item.at(77)).Dynamic.Num; };
  // The number of material chips sits in param3 from bit 36 upwards.
  material.param3 = int64_t{3} << 36;
  AddParameter(inventory, material);
  material.param3 = int64_t{4} << 36;
  AddParameter(inventory, material);
  EXPECT_EQ(countOf(), 7);
  // By default counts are added, 3 + 4 = 7. With Counts::Total the record's 4 replaces the 7.
  AddParameter(inventory, material, Counts::Total);
  EXPECT_EQ(countOf(), 4);
  // An ordinary chip under the same number leaves the material's count alone.
  AddParameter(inventory, chip, Counts::Total);
  EXPECT_EQ(countOf(), 4);
}

TEST_F(InventoryTest, FindsItemsThatAreAlike) {
  Inventory inventory;
  for (auto& record : {Numbered(weapon, 3), Numbered(chip, 2), Numbered(weapon, 1)}) AddParameter(inventory, record);
  // Matches by kind and index; 7 is the index Make gives by default.
  auto weapons = inventory.Item.Find(KindID::Weapon, 7);
  ASSERT_EQ(weapons.size(), 2u);
  EXPECT_EQ(weapons[0]->ItemNO, 3);
  EXPECT_TRUE(inventory.Item.Find(KindID::Weapon, 8).empty());
  inventory.Item.Remove(3);
  EXPECT_EQ(inventory.Item.Find(KindID::Weapon, 7).size(), 1u);
  // Searching again after a removal and an addition shows that the results follow later changes.
  AddParameter(inventory, Numbered(weapon, 9));
  EXPECT_EQ(inventory.Item.Find(KindID::Weapon, 7).size(), 2u);
}

TEST_F(InventoryTest, HoldsWhatAFriendLends) {
  auto lend = [](const Record& record, int64_t number, auto extras) {
    auto lent = New<FriendItemCommon>();
    lent->itemno = number;
    lent->masterno = record.masterno;
    lent->icon = record.icon;
    // Takes the type of the extras from the argument, then stores them through the base type that
    // the record expects.
    lent->exparams = Ref<FriendItemExParams>(New<decltype(extras)>(extras));
    return lent;
  };
  auto lentWeapon = lend(weapon, 1000, FriendWeaponExParams());
  auto lentChip = lend(chip, 1001, FriendChipExParams());
  CharaBasicInfo character;
  character.selecttype_mainparts = 45000;
  auto inventory = SetupParameter(character, lentWeapon, lentChip, {*lend(chip, 1005, FriendChipExParams()), {}});
  // Lent items keep their numbers, while the character's own three pieces get 1002 to 1004. The
  // empty entry in the chip list is skipped.
  EXPECT_THAT(NumbersIn(*inventory), ElementsAre(1000, 1001, 1005, 1002, 1003, 1004));
  // The limits match what is held: one weapon and three worn pieces, and two chips.
  EXPECT_EQ(inventory->ItemMax, 4);
  EXPECT_EQ(inventory->ChipMax, 2);
  // SetupParameter also writes to the character it is given, filling in the arm and leg parts.
  EXPECT_EQ(character.selecttype_arm, 40001);
  EXPECT_EQ(character.selecttype_leg, 40001);

  // A chip in the place of the weapon is left out. Outer wear has a colour of its own.
  character.selecttype_mainparts = 35000;
  character.color_shell.g = 255;
  inventory = SetupParameter(character, lentChip, nullptr, {});
  // With 35000 as main parts there is a single worn piece instead of three.
  EXPECT_THAT(NumbersIn(*inventory), ElementsAre(1002));
  EXPECT_EQ(dynamic_cast<const Costume::BaseData&>(*inventory->Item.at(1002)).Dynamic.color, (Color{0, 1, 0, 1}));

  // Who was made in this game has places on the colour picker.
  character.color_shell = {.r = 0, .g = 30000, .b = 10000};
  inventory = SetupParameter(character, nullptr, nullptr, {});
  EXPECT_EQ(dynamic_cast<const Costume::BaseData&>(*inventory->Item.at(1002)).Dynamic.color, (Color{1, 0, 0, 1}));
}

TEST_F(InventoryTest, HoldsTheEquipmentOfAnEventBattle) {
  Parameter::Quest::EventBattleCharaInfo character;
  character.weapon = New<Weapon::BaseData>();
  character.weapon->ItemNO = 5;
  // The null stands for an empty chip slot and must be passed over.
  character.chips = {nullptr, New<Chip::BaseData>()};
  character.chips[1]->Kind = KindID::Chip;
  character.chips[1]->ItemNO = 3;
  auto inventory = SetupParameter(character);
  EXPECT_THAT(NumbersIn(*inventory), ElementsAre(5, 3));
  EXPECT_EQ(inventory->ItemMax, 1);
  EXPECT_EQ(inventory->ChipMax, 1);
  // Stays true although one weapon already meets ItemMax 1, unlike the full pack of a login.
  EXPECT_TRUE(inventory->IsItemAddable);
}
