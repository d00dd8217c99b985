/*
 * Converts the scratches on offer into screen parameters and books drawn prizes into an inventory.
 * ScratchTest covers the offers: which are listed, in what order, and how many draws remain until
 * each bonus. PrizeTest starts with ten pieces of a stack in the inventory and passes replies to
 * the two DoGachaSerializer functions, which change the inventory and newItems as they build the
 * prizes. The two read the number in a stack record differently: an ordinary scratch sends the new
 * total, a box sends the amount won.
 */
#include "model/scratch.hpp"

#include "model/item/inventory.hpp"
#include "model/item/scratch.hpp"
#include "model/item/stack.hpp"
#include "support/item_test.hpp"

using namespace ItemSerializer;
using namespace Parameter::Scrach;
using namespace Tarvex::Common::O::Item;
using namespace Tarvex::Common::O::Response;
using Definition::Scratch::VeltraneType;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

struct ScratchTest : ItemTest {
  static GachaCategory Category(int number, eGachaType type) {
    GachaCategory category;
    category.gachaNo = number;
    category.gachaType = static_cast<int32_t>(type);
    category.gachaPrice = 100;
    return category;
  }

  // Clears the banners first, since the conversion fills that list by reference, and then expects
  // one banner for each scratch that is listed. A test that calls this checks both results at
  // once.
  std::vector<int> NumbersOf(const std::vector<GachaCategory>& categories, bool isKestromID = true,
                             bool isTutorial = false) {
    banners.clear();
    std::vector<int> numbers;
    for (auto& scratch :
         ScratchSerializer::Scratch::GetScrachListResponse(categories, false, isKestromID, banners, isTutorial))
      numbers.push_back(scratch->gachaNo);
    EXPECT_EQ(banners.size(), numbers.size());
    return numbers;
  }

  std::vector<Bunner> banners;
};

// A template, so that it reads the ordinary bonuses as well as those in spBonus.
template <class Bonus>
std::vector<int> Remaining(const std::vector<Bonus>& bonuses) {
  std::vector<int> remaining;
  for (auto& bonus : bonuses) remaining.push_back(bonus.remainCount);
  return remaining;
}

}  // namespace

TEST_F(ScratchTest, PutsThePickupSecond) {
  using enum eGachaType;
  const auto a = Category(1, GACHA_TYPE_FUN), b = Category(2, GACHA_TYPE_MIX), c = Category(3, GACHA_TYPE_MIX);
  const auto pickup = Category(8, GACHA_TYPE_PICKUPFIX), other = Category(9, GACHA_TYPE_PICKUPFIX);
  // The pickup moves from third place to second, and the others keep their order.
  EXPECT_THAT(NumbersOf({a, b, pickup, c}), ElementsAre(1, 8, 2, 3));
  // Of two pickups the later one wins: 8 is shown and 9 disappears.
  EXPECT_THAT(NumbersOf({a, other, b, pickup, c}), ElementsAre(1, 8, 2, 3));
  // A pickup that already leads stays first.
  EXPECT_THAT(NumbersOf({pickup, a, b}), ElementsAre(8, 1, 2));
  EXPECT_THAT(NumbersOf({}), ElementsAre());
  // The tutorial shows neither the pickup nor the scratch for points.
  EXPECT_THAT(NumbersOf({a, pickup, Category(4, GACHA_TYPE_GACHA_POINT), b}, true, true), ElementsAre(1, 2));
}

TEST_F(ScratchTest, LeavesOutWhatTheAccountCannotUse) {
  auto paid = [](int number, eGachaFlag flag, eTicketType ticket) {
    GachaCategory category = Category(number, eGachaType::GACHA_TYPE_MIX);
    category.gachaFlag = static_cast<uint8_t>(flag);
    category.ticketType = static_cast<int32_t>(ticket);
    return category;
  };
  using enum eGachaFlag;
  using enum eTicketType;
  // Numbers 2, 4 and 7 drop out because of their ticket type. 5 and 6 are alike but for the medals
  // they need: 5 asks for none and is left out.
  std::vector categories{paid(1, GACHA_FLAG_MAIN, TICKET_TYPE_GOLD),
                         paid(2, GACHA_FLAG_MAIN, TICKET_TYPE_PLATINUM),
                         paid(3, GACHA_FLAG_PREREBOOT, TICKET_TYPE_NONE),
                         paid(4, GACHA_FLAG_PREREBOOT, TICKET_TYPE_NORMAL),
                         paid(5, GACHA_FLAG_VELTRANE, TICKET_TYPE_PLUMKINMEDAL),
                         paid(6, GACHA_FLAG_VELTRANE, TICKET_TYPE_PLUMKINMEDAL),
                         paid(7, GACHA_FLAG_VELTRANE, TICKET_TYPE_VELTRANETICKET)};
  // Index 5 is scratch number 6.
  categories[5].needPlumkinMedalNum = 1;
  EXPECT_THAT(NumbersOf(categories), ElementsAre(1, 3, 6));
  // Without a Kestrom ID the main and prereboot scratches go too, which leaves only 6.
  EXPECT_THAT(NumbersOf(categories, false), ElementsAre(6));
  // Leaving a scratch out is an ordinary result and must not raise a system error.
  EXPECT_FALSE(SystemError::IsSystemError());
}

TEST_F(ScratchTest, TellsItsOwnScratchesApart) {
  // The six categories are identical, so only their position can tell them apart. The sixth has no
  // type of its own and shares Type5.
  const std::vector categories(6, Category(1, eGachaType::GACHA_TYPE_SPECIAL));
  std::vector<VeltraneType> types;
  for (auto& scratch : ScratchSerializer::Scratch::GetScrachListResponse(categories, false, true, banners, false)) {
    types.push_back(scratch->veltraneType);
    EXPECT_EQ(scratch->gachaName, "scratch_dialog_name_veltrane");
  }
  using enum VeltraneType;
  EXPECT_THAT(types, ElementsAre(Type1, Type2, Type3, Type4, Type5, Type5));
}

TEST_F(ScratchTest, CountsTheDrawsUpToItsBonuses) {
  // Each case holds the draws made, the target, the loop and the draws that remain. Without a loop
  // the count stops at 0 once the target is reached. With a loop of 5, 12 draws are 3 short of 15,
  // and exactly 15 draws start a new round of 5. Exactly at the first target the answer is still
  // 0.
  const std::array<int, 4> cases[] = {{7, 10, 0, 3}, {10, 10, 5, 0}, {12, 10, 0, 0}, {12, 10, 5, 3}, {15, 10, 5, 5}};
  for (auto [total, target, loop, expected] : cases)
    EXPECT_EQ(ScratchSerializer::Scratch::CalcBonusCount(total, target, loop), expected);

  // Three bonuses of the first stage, two of the second. The first has two prizes.
  GachaCategory category = Category(1, eGachaType::GACHA_TYPE_MIX);
  // The last entry repeats the count and stage of the first, so its prize joins that bonus and six
  // entries make five bonuses.
  for (auto [count, stage] : {std::pair(10, 1), {20, 1}, {30, 1}, {10, 2}, {20, 2}, {10, 1}})
    category.bonusParam.push_back({.gachaCount = count, .loopCount = 0, .itemParam = {}, .stage = stage});
  category.spGachaParam.push_back({.gachaCount = 40, .loopCount = 0, .itemParam = {}});
  // Captures category by reference, so each call overwrites its draw count. The .at(0) throws if
  // the scratch isn't listed.
  auto convert = [&](int draws) {
    category.gachaCount = draws;
    return ScratchSerializer::Scratch::GetScrachListResponse({category}, false, true, banners, false).at(0);
  };
  // At 25 draws the first stage lacks 5 for its last bonus. The second stage hasn't begun, so it
  // shows its full 10 and 20.
  EXPECT_THAT(Remaining(convert(25)->bonusList), ElementsAre(0, 0, 5, 10, 20));
  auto scratch = convert(35);
  // The first stage ends at 30, so 5 of the 35 draws count for the second: 10 - 5 = 5 and 20 - 5 =
  // 15.
  EXPECT_THAT(Remaining(scratch->bonusList), ElementsAre(0, 0, 0, 5, 15));
  EXPECT_EQ(scratch->bonusList[0].itemParam.size(), 2u);
  // Special bonuses know no stages and count all draws: 40 - 35 = 5.
  EXPECT_THAT(Remaining(scratch->spBonus.bonusList), ElementsAre(5));

  // The argument is the total number of draws, not an increase, so the counts can also go back up.
  scratch->UpdateBonusCount(25);
  EXPECT_THAT(Remaining(scratch->bonusList), ElementsAre(0, 0, 5, 10, 20));
  scratch->UpdateBonusCount(35);
  EXPECT_THAT(Remaining(scratch->bonusList), ElementsAre(0, 0, 0, -5, 5));
  scratch->bonusList[3].ConvertStageRemainCount(5, 20);
  EXPECT_EQ(scratch->bonusList[3].remainCount, 5);
  scratch->UpdateSPBonusCount(38);
  EXPECT_THAT(Remaining(scratch->spBonus.bonusList), ElementsAre(2));
}

namespace {

struct PrizeTest : ItemTest {
  // Deploy() comes after the items are made and before the stack is added, so that their
  // definitions are in place when the record is converted. The stack can be carried up to 99
  // times, and 10 are held.
  PrizeTest() {
    StackToolExParams tool;
    tool.carryable = 99;
    stack = Make(KindID::Stack, TypeID::StackTool, tool);
    stack.param0 = 10;
    costume = Make(KindID::Costume, TypeID::Costume1, CostumeExParams());
    costume.itemno = 1;
    corran.masterno = static_cast<int64_t>(KindID::Corran);
    corran.name = "Corran";
    corran.param0 = 1000;
    // Has the shape of a costume, but its master number belongs to no item that was made. It
    // stands for a prize that can't be resolved.
    unknown = costume;
    unknown.itemno = 2;
    unknown.masterno = 4;
    Deploy();
    ItemSerializer::Inventory::AddParameter(inventory, stack);
  }

  // Throws if item 77 is missing or isn't a stack, which fails the test at once.
  int Held() const {
    return dynamic_cast<const Parameter::Item::Stack::BaseData&>(*inventory.Item.at(77)).Dynamic.Count;
  }
  // Copies the record, so later changes to the fixture's records don't reach a response that is
  // already filled. They have to be shared again.
  static Poly<CharaItemCommon> Share(const Record& record) { return Ref<CharaItemCommon>(New<Record>(record)); }

  Record stack, costume, corran, unknown;
  Parameter::Item::Inventory inventory;
  std::unordered_set<int64_t> newItems;
};

}  // namespace

TEST_F(PrizeTest, OfAScratchComeWithTheirTotal) {
  DoGachaResponse response;
  // The new total, not the amount drawn: the inventory goes from 10 to 12, not to 22.
  stack.param0 = 12;
  for (auto* prize : {&costume, &unknown, &stack})
    response.gachaItemList.push_back({.gachaItem = Share(*prize), .isPopular = prize == &stack, .isHighlight = false});
  // An entry without an item is skipped, as is the unknown one. Three prizes remain: the costume,
  // the stack and the one from the overflow list.
  response.gachaItemList.emplace_back();
  Record stored = costume;
  stored.itemno = 3;
  // Prizes in this list are shown but not put into the inventory, nor counted as new.
  response.gachaItemOverStackList.push_back({Share(stored), false, false});

  auto prizes = ScratchSerializer::Scratch::DoGachaSerializer(response, inventory, newItems);
  ASSERT_EQ(prizes.size(), 3u);
  EXPECT_EQ(prizes[0].commonData->ItemNO, 1);
  EXPECT_TRUE(prizes[1].isPopular);
  EXPECT_EQ(Held(), 12);
  // The stack was already held, so only the costume is new.
  EXPECT_THAT(newItems, UnorderedElementsAre(1));
  EXPECT_FALSE(inventory.Item.contains(3));
  EXPECT_FALSE(SystemError::IsSystemError());
}

TEST_F(PrizeTest, AStackWithoutANameIsCountedLikeOthers) {
  // Deploying again without names makes the conversion fall back to "Dummy Stack", while the limit
  // of 99 still comes from the item data.
  itemNames.clear();
  Deploy();
  stack.itemno = 78;
  stack.param0 = 99;
  DoGachaResponse response;
  response.gachaItemList.push_back({.gachaItem = Share(stack), .isPopular = false, .isHighlight = false});
  auto draw = [&] { return ScratchSerializer::Scratch::DoGachaSerializer(response, inventory, newItems); };
  auto prizes = draw();
  ASSERT_EQ(prizes.size(), 1u);
  auto& drawn = dynamic_cast<const Parameter::Item::Stack::BaseData&>(*prizes[0].commonData);
  EXPECT_EQ(drawn.Name, "Dummy Stack");
  EXPECT_EQ(drawn.ItemNO, 78);
  EXPECT_EQ(drawn.Dynamic.Count, 99);
  EXPECT_EQ(drawn.Spec.Carryable, 99);
  EXPECT_EQ(draw().size(), 1u) << "just as many as one can carry";
  // One above the limit of 99, so the prize is left out. The record must be shared again for the
  // change to arrive.
  stack.param0 = 100;
  response.gachaItemList[0].gachaItem = Share(stack);
  EXPECT_EQ(draw().size(), 0u);
}

TEST_F(PrizeTest, OfABoxComeWithTheirNumber) {
  DoBoxGachaResponse response;
  // For a box this is the amount won, so 10 + 3 = 13 are held afterwards.
  stack.param0 = 3;
  response.boxGachaItemList = {stack, corran, costume};
  response.boxGachaItemOverStackList = {stack};
  std::vector<int32_t> counts;
  auto prizes = RaidScratchSerializer::DoGachaSerializer(response, inventory, counts, newItems);
  ASSERT_EQ(prizes.size(), 4u);
  EXPECT_EQ(prizes[1]->Name, "Corran");
  // One count for each prize, in the same order, with 0 for whatever isn't a stack. The fourth
  // belongs to the overflow list.
  EXPECT_THAT(counts, ElementsAre(3, 0, 0, 3));
  EXPECT_EQ(Held(), 13);
  EXPECT_THAT(newItems, UnorderedElementsAre(1));
  // Only the stack and the costume are stored. Corran is shown as a prize but makes no inventory
  // entry.
  EXPECT_EQ(inventory.Item.size(), 2u);

  // More than one can carry: nothing is lost but this prize, and the counts still belong to their prizes.
  stack.param0 = 87;
  costume.itemno = 5;
  response.boxGachaItemList = {stack, costume};
  counts.clear();
  // 13 + 87 = 100 passes the limit of 99, so the stack is dropped together with its count. The
  // costume and the overflow entry filled earlier remain.
  EXPECT_EQ(RaidScratchSerializer::DoGachaSerializer(response, inventory, counts, newItems).size(), 2u);
  EXPECT_THAT(counts, ElementsAre(0, 3));
  EXPECT_EQ(Held(), 13);
}

TEST_F(PrizeTest, TriggersHaveTheRarityOfTheirQuest) {
  DoBoxGachaResponse response;
  corran.rarity = 7;
  response.boxGachaItemList = {corran, corran};
  // Both records carry rarity 7. Only the trigger may take it over, while Corran shows 0.
  response.boxGachaItemList[1].masterno =
      ItemSerializer::MasterNO::MasterNOToLong({KindID::Charges, TypeID::VeltraneBillingVeltraneTrigger, {}, 1});
  std::vector<int32_t> counts;
  const auto prizes = RaidScratchSerializer::DoGachaSerializer(response, inventory, counts, newItems);
  ASSERT_EQ(prizes.size(), 2u);
  EXPECT_EQ(prizes[0]->Rarity, 0);
  EXPECT_EQ(prizes[1]->Rarity, 7);
}

TEST(RaidScratchTest, KeepsItsPoints) {
  BoxGachaCategory box;
  box.boxGachaNo = 7;
  // This is 2^32 + 5, which would shrink to 5 if it passed through 32 bits anywhere.
  box.myTicketNum = 4294967301;
  auto boxes = RaidScratchSerializer::GetScrachListResponse({box});
  ASSERT_EQ(boxes.size(), 1u);
  EXPECT_EQ(boxes[0]->boxGachaNo, 7);
  EXPECT_EQ(boxes[0]->bonusPoint, 4294967301);
}
