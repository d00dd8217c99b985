/*
 * Checks how owned items are found, counted and judged fit to wear, along with the friend's chip
 * and the chip depot. Items enter the player's inventory through Own and OwnChip, and palette or
 * costume slots then refer to them by ItemNO. The queries combine both, so many tests first own an
 * item, next equip it, and then watch the answers change. Capacity, premium status and account
 * type are set directly on the shared globals.
 */
#include "state/global_item.hpp"

#include "model/item/addon.hpp"
#include "model/item/costume.hpp"
#include "model/item/stack.hpp"
#include "net/messages/storage.hpp"
#include "state/give_away.hpp"
#include "state/global_account.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_friend.hpp"
#include "state/global_system.hpp"
#include "support/state_test.hpp"

using Definition::WeaponType;
using testing::ElementsAre;
using Costume = Parameter::Item::Costume::BaseData;

namespace {

struct ItemStateTest : StateTest {
  // The avatar needs a known gender because items can be limited to one. The test of the ban
  // reasons relies on Male when it clears IsMale.
  ItemStateTest() { Global::player->Avatar.Gender = Definition::Gender::Male; }
};

}  // namespace

TEST_F(ItemStateTest, FindsItems) {
  // Items are numbered from 1 in the order they are created: sword 1, rod 2, chip 3 and material
  // 4. The lists expected below contain these numbers.
  auto sword = Own<WeaponData>(KindID::Weapon, TypeID::WeaponSword),
       rod = Own<WeaponData>(KindID::Weapon, TypeID::WeaponRod);
  auto chip = OwnChip(), material = OwnChip(TypeID::TradeMaterial, 8);
  material->Dynamic.Num = 30;
  const auto& items = *Global::item;
  EXPECT_EQ(items.Item(1), sword);
  // Unknown numbers and 0 are ordinary questions with nullptr as the answer, so no system error
  // may be raised.
  EXPECT_EQ(items.Item(99), nullptr);
  EXPECT_EQ(items.Item(0), nullptr);
  EXPECT_FALSE(SystemError::IsSystemError());
  EXPECT_EQ(items.GetItemByMasterNo(*rod), rod);
  EXPECT_EQ(items.GetItemByMasterNo({.Kind = KindID::Weapon, .Type = TypeID::WeaponWand, .Index = 7}), nullptr);
  EXPECT_THAT(items.ItemList(KindID::Weapon), ElementsAre(1, 2));
  EXPECT_THAT(items.ItemList(KindID::Weapon, TypeID::WeaponRod), ElementsAre(2));
  EXPECT_THAT(items.ItemList(Definition::Item::ItemID::Chip), ElementsAre(3, 4));
  EXPECT_THAT(items.GetRegularChip(), ElementsAre(chip));
  EXPECT_THAT(items.GetMaterialChip(), ElementsAre(material));
  // The count is the Num of the material with this index, not the number of entries, so one owned
  // chip gives 30.
  EXPECT_EQ(items.GetMaterialChipItemCount(8), 30);
  EXPECT_EQ(items.GetMaterialChipItemCount(7), 0);

  Global::chipDepot->maxDepotNum = 100;
  Equipment().Inventory->MaterialChipMaxBonus = 50;
  EXPECT_EQ(items.GetMaterialChipStackMax(), 100);
  Global::account->Account->isPremium = 1;
  // Premium time that ends at this very moment still counts, so the bonus of 50 is added to the
  // depot's 100. Before that the bonus is ignored.
  Global::account->Account->premiumTime = static_cast<int32_t>(DateTime::Now().ToUnixTime());
  EXPECT_EQ(items.GetMaterialChipStackMax(), 150);
}

TEST_F(ItemStateTest, TakesInWhatLayBeyondTheCapacity) {
  auto& inventory = *Equipment().Inventory;
  std::vector<Ref<ChipData>> chips;
  for (int i = 0; i < 5; ++i) chips.push_back(OwnChip());
  // Two chips stay unmarked, so a capacity of 4 leaves room for two of the three marked ones.
  // Those with the lower numbers, at 1 and 3, move in, and the one at 4 stays outside and keeps
  // the inventory overflowing.
  for (int i : {4, 1, 3}) chips[static_cast<std::size_t>(i)]->IsPackOverFlow = true;
  inventory.ChipMax = 4;
  Global::item->UpdateChipPackOverFlow();
  EXPECT_FALSE(chips[1]->IsPackOverFlow || chips[3]->IsPackOverFlow);
  EXPECT_TRUE(chips[4]->IsPackOverFlow);
  EXPECT_TRUE(inventory.IsChipOverFlow);

  Own<WeaponData>(KindID::Weapon, TypeID::WeaponSword);
  // Only the weapon counts here; the five chips have their own capacity. At exactly 1 the
  // inventory is full: nothing more can be added, but nothing overflows either.
  for (auto [capacity, isAddable, isOverFlow] : {std::tuple(2, true, false), {1, false, false}, {0, false, true}}) {
    inventory.ItemMax = capacity;
    Global::item->UpdateItemPackOverFlow();
    EXPECT_EQ(inventory.IsItemAddable, isAddable) << capacity;
    EXPECT_EQ(inventory.IsItemOverFlow, isOverFlow) << capacity;
  }
}

TEST_F(ItemStateTest, WornClothesCountOnlyForDeviceAccounts) {
  Equipment().PartsBody = Slot(Own<Costume>(KindID::Costume, TypeID::Costume1));
  Own<Costume>(KindID::Costume, TypeID::Costume1);
  // Of the two costumes only the one that is not worn counts.
  EXPECT_EQ(Global::item->GetItemCount(), 1);
  Equipment().PartsArm = Slot(Own<Parameter::Item::Stack::BaseData>(KindID::Stack, {}));  // of the sibling game
  EXPECT_EQ(Global::item->GetItemCount(), 1);
  Global::system->AccountType = GlobalLoginSequence::IDType::TypeVeltraneID;
  // With this account type worn things count as well: two costumes and the stack item make 3.
  EXPECT_EQ(Global::item->GetItemCount(), 3);
}

TEST_F(ItemStateTest, KnowsWhatIsWorn) {
  auto weapon = Own<WeaponData>(KindID::Weapon, TypeID::WeaponKatana);
  weapon->Static.WeaponType = WeaponType::Katana;
  auto unit = Own<Parameter::Item::Addon::BaseData>(KindID::Addon, TypeID::AddonArm);
  auto parent = OwnChip(), child = OwnChip(), loose = OwnChip();
  // The weapon goes into palette 4 and the rest into the current one, which separates questions
  // about one palette from questions about all of them.
  Equipment().Palette[4].Weapon = Slot(weapon);
  Palette().Unit[1] = Slot(unit);
  Palette().Chip[2] = Slot(parent);
  Link(child, ChipSlot::Slot3);
  Link(loose, ChipSlot::Slot1);  // below no chip
  const auto& items = *Global::item;

  EXPECT_EQ(items.Weapon(4), weapon);
  EXPECT_EQ(items.Weapon(0), nullptr);
  EXPECT_EQ(items.Weapon(-1), nullptr);
  EXPECT_EQ(items.Chip(0, ChipSlot::Slot3), parent);
  // Index -1 stands for the current palette, where the parent sits in the third slot.
  EXPECT_EQ(items.GetEquipmentParentChipList(-1)[2], parent);
  EXPECT_EQ(items.GetAddonData(0, Definition::Item::UnitSlot::Slot2), unit);
  EXPECT_THAT(items.GetChildChipList(0, ChipSlot::Slot3), ElementsAre(child));
  // A link to an empty slot does not count, so the loose chip is not listed.
  EXPECT_TRUE(items.GetChildChipList(0, ChipSlot::Slot1).empty());
  // Without a palette number every palette is searched. With 0 only that one is, and the weapon is
  // not there.
  EXPECT_TRUE(items.IsEquipWeaponCheck(weapon->ItemNO) && !items.IsEquipWeaponCheck(0, weapon->ItemNO));
  EXPECT_TRUE(items.IsEquipCheck(weapon->ItemNO) && items.IsEquipCheck(unit->ItemNO));
  EXPECT_TRUE(items.IsEquipChipCheck(parent->ItemNO) && !items.IsEquipChipCheck(child->ItemNO));
  EXPECT_TRUE(items.IsEquipChildChipCheck(child->ItemNO) && !items.IsEquipChildChipCheck(0));
  EXPECT_FALSE(items.IsEquipCheck(parent->ItemNO)) << "chips are asked for apart";
  EXPECT_EQ(items.GetEquipWeaponType(false), WeaponType::None);
  Equipment().PaletteIndex = 4;
  EXPECT_EQ(items.GetEquipWeaponType(false), WeaponType::Katana);

  // Nobody gives away what other palettes hold, or what friends are lent.
  auto lent = OwnChip();
  EXPECT_FALSE(GiveAway::IsInUse(lent->ItemNO));
  Equipment().AssistChipItemNo = lent->ItemNO;
  // PaletteIndex is still 4 while parent and child belong to palette 0, so being in use must not
  // depend on the selected palette.
  for (auto& chip : {parent, child, lent}) EXPECT_TRUE(GiveAway::IsInUse(chip->ItemNO)) << chip->ItemNO;
}

TEST_F(ItemStateTest, TellsWhyAnItemCannotBeWorn) {
  using enum GlobalItem::BanReason;
  auto outer = Own<Costume>(KindID::Costume, TypeID::Outer1);
  // Outerwear depends on the number of the basewear worn: 25000 goes with it, while 19999 and
  // 40000, below and above, do not.
  for (auto [basewear, reason] : {std::pair(19999, Basewear), {25000, None}, {40000, Basewear}}) {
    Global::player->Avatar.BasewearAssign = basewear;
    EXPECT_EQ(Global::item->IsBanCheck(outer->ItemNO), reason) << basewear;
  }
  auto weapon = Own<WeaponData>(KindID::Weapon, TypeID::WeaponTact);
  EXPECT_EQ(Global::item->IsBanCheck(weapon->ItemNO), Tact);
  // Each step adds an obstacle and leaves the earlier ones in place. The answers therefore show
  // the precedence: overflow, then character, then already equipped, then Tact.
  Palette().Weapon = Slot(weapon);
  EXPECT_EQ(Global::item->IsBanCheck(weapon->ItemNO), AlreadyEquipped);
  weapon->EquipInformation.IsMale = false;
  EXPECT_EQ(Global::item->IsBanCheck(weapon->ItemNO), Character);
  weapon->IsPackOverFlow = true;
  EXPECT_EQ(Global::item->IsBanCheck(weapon->ItemNO), PackOverFlow);
}

TEST_F(ItemStateTest, ChipsWorkWithSomeWeapons) {
  auto katana = Own<WeaponData>(KindID::Weapon, TypeID::WeaponKatana);
  katana->Static.WeaponType = WeaponType::Katana;
  ChipData chip;
  chip.Dynamic.LimitWeaponUnarmed = true;
  EXPECT_TRUE(Global::item->CheckEquipableChip(chip));
  // ItemNO 0 means no weapon, so the flag for unarmed use decides. With the katana its own flag in
  // LimitWeapon is needed, and that is not set yet.
  EXPECT_TRUE(Global::item->CheckEquipableAssistChip(chip, 0));
  EXPECT_FALSE(Global::item->CheckEquipableAssistChip(chip, katana->ItemNO));
  Palette().Weapon = Slot(katana);
  EXPECT_FALSE(Global::item->CheckEquipableChip(chip));
  chip.Dynamic.LimitWeapon[static_cast<std::size_t>(WeaponType::Katana)] = true;
  EXPECT_TRUE(Global::item->CheckEquipableChip(chip));
  chip.Dynamic.LimitWeapon[static_cast<std::size_t>(WeaponType::DualBlade)] = true;
  // DualBlade is left out of the list although its flag is set.
  EXPECT_THAT(GlobalItem::GetEquipableWeaponTypeList(chip), testing::ElementsAre(WeaponType::Katana));
  EXPECT_TRUE(GlobalItem::GetEquipableWeaponTypeList(ChipData()).empty());
  // The slot names an item that the inventory does not have. That must not pass for being unarmed,
  // which this chip would allow.
  Palette().Weapon.ItemNO = 99;  // lost
  EXPECT_FALSE(Global::item->CheckEquipableChip(chip));
}

TEST_F(ItemStateTest, TheFriendBringsAChip) {
  auto& support = *Global::friend_;
  auto chip = OwnChip();
  // The friend's palette is resolved through the friend's inventory, so the chip has to be placed
  // there too.
  support.Equipment->Inventory->Item.Set(chip);
  support.Equipment->Palette[0].Chip[0] = Slot(chip);
  support.SentFriendRequestCount = 3;
  EXPECT_EQ(Global::item->FriendChip(0, ChipSlot::Slot1), chip);
  // Initialize drops the friend's equipment but must keep the number of requests sent.
  support.Initialize();
  EXPECT_EQ(Global::item->FriendChip(0, ChipSlot::Slot1), nullptr);
  EXPECT_EQ(support.SentFriendRequestCount, 3) << "that is the player's";
}

TEST_F(ItemStateTest, TheDepotIsFetchedOnce) {
  Tarvex::Common::O::Response::GetChipDepotListResponse response;
  response.maxDepotNum = 690;
  auto& depot = *Global::chipDepot;
  depot.SetChipDepotInfo(response);
  response.maxDepotNum = 1;
  // The depot is already set, so this second answer is ignored. Otherwise the maximum would be 1
  // and the final 700 could not be reached.
  depot.SetChipDepotInfo(response);
  // 690 + 10 reaches 700 exactly and is allowed. One more is refused and leaves the size
  // unchanged.
  EXPECT_TRUE(depot.ExpandChipDepotSize(10));
  EXPECT_FALSE(depot.ExpandChipDepotSize(1));
  EXPECT_EQ(depot.maxDepotNum, 700);
  depot.Initialize();
  EXPECT_FALSE(depot.IsSetting());
}
