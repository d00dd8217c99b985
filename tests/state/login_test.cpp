/*
 * Logs in with a full account and looks at what arrives in the global player, item, chip and depot
 * objects. The fixture makes ten kinds of content and one reply, which a test may spoil before it
 * calls Login. Replies pass through MessagePack in both directions first, so the codec is
 * exercised along with the handling. Item numbers follow one scheme, kind * 1000 + i, on which the
 * palettes and the expectations rely.
 */
#include "model/item/words.hpp"
#include "model/quest/area.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/friend.hpp"
#include "net/messages/quest_counter.hpp"
#include "records/codec.hpp"
#include "state/global_chip.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "state/global_quest.hpp"
#include "support/state_test.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Character;
using namespace Tarvex::Common::O::Item;
using testing::ElementsAre;

namespace {

// The reply to a login with an account that has everything.
struct LoginTest : StateTest {
  // Must stay above 105, since the palettes use child chips up to 9105, and at most 1000, or the
  // numbers of two kinds would overlap.
  static constexpr int OfAKind = 400;

  LoginTest() {
    ChipExParams chip;
    chip.cost = 10;
    chip.element = 1;
    chip.paramuptable = 1;
    const Record kinds[] = {Make(KindID::Weapon, TypeID::WeaponSword, WeaponExParams()),
                            Make(KindID::Costume, TypeID::Costume1, CostumeExParams()),
                            Make(KindID::Stack, TypeID::StackTool, StackToolExParams()),
                            Make(KindID::Addon, TypeID::AddonArm, AddonExParams()),
                            Make(KindID::Parts, TypeID::PartsBody1, PartsExParams()),
                            Make(KindID::CraftItem, TypeID::None),
                            Make(KindID::PetEgg, TypeID::Egg, PetEggParams()),
                            Make(KindID::WeaponCamouflage, TypeID::WeaponCamouflageKatana),
                            Make(KindID::Chip, TypeID::Darker, chip),
                            Make(KindID::Chip, TypeID::StrengthMaterial, chip)};
    Deploy();
    response.charaBasicInfo = New<CharaBasicInfo>();
    response.charaBasicInfo->charano = 12;
    response.charaBasicInfo->charaname = "Ash";
    response.charaBasicInfo->classType = ClassType::Braver;
    auto& detail = *(response.charaDetailInfo = New<CharaDetailInfo>());
    detail.packMax = 250;
    detail.chipPackMax = 5000;
    detail.chipDepotMaxNum = 300;
    detail.maxdrive = 50;
    detail.drive = 60;  // as after a new level
    detail.charaParameter.resize(15);
    for (int number = 0; auto& parameter : detail.charaParameter) {
      // Levels run from 1 to 15 in order, so a level read later tells which class it came from.
      parameter.level = static_cast<int16_t>(++number);
      parameter.hp = 200;
    }
    // The kinds alternate, so an item lies at index 10 * i + kind - 1: index 0 is 1000, 10 is 1001
    // and 28 is 9002. Kinds 9 and 10 are the chips, which get their level and stack size written
    // into the record.
    for (int i = 0; i < OfAKind; ++i)
      for (int64_t kind = 0; const Record& record : kinds) {
        detail.itemsInPack.push_back(record);
        detail.itemsInPack.back().itemno = ++kind * 1000 + i;
        if (kind > 8)
          ItemSerializer::WriteWords(Parameter::Item::Chip::Dynamic{.Level = 1, .Num = 1}, detail.itemsInPack.back());
      }
    for (uint64_t i = 0; i < 6; ++i) {
      auto& palette = detail.palettes.emplace_back();
      palette.weapon = 1000 + i;
      palette.chipslot0 = 9000 + i;
      palette.Unit_ARM = 4000 + i;
      palette.childrenChip = {
          {.paletteNo = static_cast<int>(i), .childItemNos = {static_cast<int64_t>(9100 + i), 0, 0}}};
    }
    detail.selectPaletteNo = 5;
    detail.equip.equip_part3 = 2007;
  }

  void Login() {
    // As it comes from the server.
    auto received = MessagePack.Read<Response::GetVeltraneCharaInfoResponse>(MessagePack.Write(response));
    // A failed ASSERT leaves just this helper, so the calling test would go on with a player who
    // is not logged in.
    ASSERT_TRUE(received.record) << received.error;
    Global::player->Login(7, "Nick", *received.record->charaBasicInfo, *received.record->charaDetailInfo);
  }

  Response::GetVeltraneCharaInfoResponse response;
};

}  // namespace

TEST_F(LoginTest, OneReplyBecomesThePlayer) {
  Login();
  const auto& player = *Global::player;
  const auto& items = *Global::item;
  EXPECT_EQ(player.Personal.CharacterName, "Ash");
  EXPECT_EQ(player.Personal.Nickname, "Nick");
  EXPECT_EQ(player.Amass.Level, 7) << "the seventh class";
  EXPECT_EQ(player.AmassForClass[0].Level, 1);
  EXPECT_EQ(Global::chipDepot->maxDepotNum, 300);
  EXPECT_EQ(player.PointCurrent.DP, 60);

  EXPECT_EQ(Items().size(), 10u * OfAKind);
  // Of the 4000 items 3200 are not chips, and 2007 is worn. The remaining 3199 exceed packMax 250,
  // while the chips stay below 5000, so just one overflow flag is set.
  EXPECT_EQ(items.GetItemCount(), 8 * OfAKind - 1) << "without the costume that is worn";
  EXPECT_EQ(items.GetRegularChipCount(), OfAKind);
  EXPECT_EQ(items.GetMaterialChip().size(), std::size_t{OfAKind});
  EXPECT_TRUE(Equipment().Inventory->IsItemOverFlow);
  EXPECT_FALSE(Equipment().Inventory->IsChipOverFlow);

  EXPECT_EQ(Equipment().PaletteIndex, 5);
  ASSERT_TRUE(items.Weapon(5));
  EXPECT_EQ(items.Weapon(5)->ItemNO, 1005);
  ASSERT_TRUE(items.Chip(5, ChipSlot::Slot1));
  EXPECT_EQ(items.GetChildChipList(5, ChipSlot::Slot1).at(0)->ItemNO, 9105);
  // 4003 belongs to palette 3, which is not selected, and still counts as equipped.
  EXPECT_TRUE(items.IsEquipCheck(4003) && items.IsEquipCheck(2007) && !items.IsEquipCheck(4010));
  // The slot chip and its child chip have a cost of 10 each, yet the palette costs 10, so the
  // child adds nothing.
  EXPECT_EQ(Global::chip->GetPalletTotalCost(5), 10);
  EXPECT_EQ(log, "");
}

TEST_F(LoginTest, BadRecordsCostNothingElse) {
  auto& detail = *response.charaDetailInfo;
  // The unknown weapon 1000 stays in the inventory as a placeholder. The unknown kind and the
  // repeated number cost one entry each, hence 4000 - 2. Missing exparams cost none: 9002 is kept.
  detail.itemsInPack[0].masterno += int64_t{1} << 48;  // the content database does not know this weapon,
  detail.itemsInPack[10].masterno = 250;               // nor this kind,
  detail.itemsInPack[20].itemno = 1003;                // and this one's number occurs twice
  detail.itemsInPack[28].exparams = nullptr;
  detail.palettes.resize(2);
  // A reply without class parameters must not stop the login either.
  detail.charaParameter.clear();
  Login();
  EXPECT_EQ(Items().size(), 10u * OfAKind - 2);
  EXPECT_EQ(Global::item->Item(1000)->Name, "corvanth_item_dummy");
  EXPECT_TRUE(Global::item->IsEquipWeaponCheck(1000));
  EXPECT_EQ(Global::item->Weapon(0), nullptr) << "nobody can fight with a placeholder";
  // Palette 1 names weapon 1001, which was dropped for its unknown kind, so the slot is off; its
  // chip 9001 is untouched.
  EXPECT_FALSE(Equipment().Palette[1].Weapon.Enable);
  EXPECT_TRUE(Global::item->Chip(1, ChipSlot::Slot1));
  EXPECT_TRUE(Global::item->Item(9002));
  EXPECT_FALSE(SystemError::IsSystemError());
}

TEST_F(LoginTest, TheFriendsAndQuestsThatFollowAreThere) {
  Login();
  Response::GetFriendSummaryListResponse friends;
  friends.friends.resize(40);
  friends.guests.resize(10);
  for (uint32_t i = 0; auto& one : friends.friends) one.userno = ++i;
  auto friendsReceived = MessagePack.Read<Response::GetFriendSummaryListResponse>(MessagePack.Write(friends)).record;
  ASSERT_TRUE(friendsReceived);
  Global::friend_->Friends = friendsReceived->friends;
  Global::friend_->Guests = friendsReceived->guests;
  EXPECT_EQ(Global::friend_->Friends.at(39).userno, 40u);
  EXPECT_EQ(Global::friend_->Guests.size(), 10u);

  Response::GetQuestListResponse quests;
  quests.questCounterInfo = New<Quest::QuestCounterInfo>();
  quests.questCounterInfo->areaList.resize(30);
  for (int area = 0; auto& summary : quests.questCounterInfo->areaList) {
    // The thirtieth area gets 10010 + 10 * 29 = 10300, and its tenth quest 10300 * 100 + 10 =
    // 1030010, the numbers expected at the end.
    summary.areaNo = 10010 + 10 * area++;
    summary.category = Quest::AreaCategory::Vessa;
    summary.questList.resize(10);
    for (int quest = 0; auto& each : summary.questList) {
      each.areaNo = summary.areaNo;
      each.questNo = summary.areaNo * 100 + ++quest;
    }
  }
  auto questsReceived = MessagePack.Read<Response::GetQuestListResponse>(MessagePack.Write(quests)).record;
  ASSERT_TRUE(questsReceived);
  auto& areas = Global::quest->AreaList;
  areas = QuestSerializer::AreaList::SetupParameter(*questsReceived->questCounterInfo, nullptr, nullptr, false);
  ASSERT_EQ(areas.size(), 30u);
  EXPECT_EQ(areas[29]->AreaNO, 10300u);
  EXPECT_EQ(areas[29]->QuestList.at(9)->QuestNO, 1030010u);
}
