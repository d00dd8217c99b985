/*
 * Checks what the global player object derives from stored state: drive points that refill with
 * time, item buffs, removal of items, chip pairs, the character lent for an event battle and the
 * ranking title. The tests write straight into the shared Global objects and read the outcome back
 * through the player's methods. Buffs run on the fixture's clock, which one test moves forward by
 * hand. Several tests are sequences in which later expectations rest on the state left by earlier
 * calls, so their steps cannot be reordered.
 */
#include "net/messages/lobby.hpp"
#include "state/global_account.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "support/state_test.hpp"

using Definition::BuffID;
using Definition::FunctionID;
using Definition::WeaponType;

namespace {

struct PlayerStateTest : StateTest {
  static constexpr int64_t Pass = 0x10000000d003c, OtherItem = 0x100000012003c;
  static void AddBuff(BuffID id, int64_t item, int seconds, float factor) {
    // The finish date stays empty, so the time left on a buff comes from its seconds alone.
    Global::player->BuffList.push_back(
        {.masterno = item, .buffId = id, .buffParam = factor, .buffFinishDate = {}, .buffTime = seconds});
  }
};

}  // namespace

TEST_F(PlayerStateTest, DrivePointsComeBackOneByOne) {
  // One point is missing per started 300 seconds, taken off the larger of current and maximum. For
  // 40 of 50, 301 seconds leave 48 and 300 leave 49; 60 of 50 with 600 seconds gives 58. 9999
  // seconds against a maximum of 2 stop at 0 instead of going negative.
  struct {
    int now, maximum;
    uint32_t secondsToGo;
    int expected;
  } const cases[] = {{40, 50, 301, 48}, {40, 50, 300, 49}, {40, 50, 1, 49}, {40, 50, 0, 50},
                     {60, 50, 0, 60},   {60, 50, 600, 58}, {1, 2, 9999, 0}};
  for (auto& [current, maximum, secondsToGo, expected] : cases) {
    SCOPED_TRACE(testing::Message() << current << '/' << maximum << ", " << secondsToGo);
    Global::player->PointCurrent.DP = Global::player->PointCurrent.EXDP = current;
    Global::player->PointMaximum.DP = Global::player->PointMaximum.EXDP = maximum;
    Global::account->Account->UpdateRequiredToMaxDrive(secondsToGo);
    // An extra point takes four times as long, so four times the seconds lead to the same number.
    Global::account->Account->UpdateRequredToMaxExtraDrive(secondsToGo * 4);
    EXPECT_EQ(Global::player->CurrentDP(), expected);
    EXPECT_EQ(Global::player->CurrentEXDP(), expected);
  }
}

TEST_F(PlayerStateTest, MorePointsThanPossibleBlink) {
  auto& player = *Global::player;
  Global::account->Account->UpdateRequiredToMaxDrive(0);
  player.PointCurrent.DP = player.PointMaximum.DP = 50;
  EXPECT_EQ(player.CurrentDpPerMaxView(), "50/50");
  player.PointCurrent.DP = 60;
  EXPECT_EQ(player.CurrentDpPerMaxView(), "<color=#ff0000ff>60</color>/50");
}

TEST_F(PlayerStateTest, PassesStrengthenForAWhile) {
  auto& player = *Global::player;
  Global::account->Account->SetUpTimeBuff();
  AddBuff(BuffID::PowerUP, OtherItem, 9000, 9);
  AddBuff(BuffID::PowerUP, Pass, 100, 1.5f);
  AddBuff(BuffID::PowerUP, Pass, 50, 2);
  AddBuff(BuffID::DefenseUP, Pass, 3700, 3);
  // Entries of the other item are passed over, so its factor 9 does not count. Of the two Pass
  // entries for PowerUP the first gives 1.5, not the larger 2, and a buff without an entry gives
  // the neutral 1.
  EXPECT_EQ(player.GetOPRecoveryBonus(BuffID::PowerUP), 1.5f);
  EXPECT_EQ(player.GetOPRecoveryBonus(BuffID::CPRecoveryUP), 1);
  EXPECT_EQ(player.GetOPRecoveryBonusNum(), 3);
  EXPECT_EQ(player.GetOPRecoveryBonusTime(BuffID::PowerUP)->TotalSeconds(), 50);
  EXPECT_EQ(player.GetOPRecoveryBonusTime(BuffID::None)->TotalSeconds(), 3700);
  EXPECT_FALSE(player.GetOPRecoveryBonusTime(BuffID::CPRecoveryUP));

  // The second PowerUP entry has now run out and the first has 50 of its 100 seconds left, so the
  // answer stays 50 for another reason.
  now = now.AddSeconds(50);
  EXPECT_EQ(player.GetOPRecoveryBonusTime(BuffID::PowerUP)->TotalSeconds(), 50);
  EXPECT_EQ(player.GetOPRecoveryBonusNum(), 3) << "until it is dropped";
  player.UpdateOPRecoveryInfo();
  EXPECT_EQ(player.GetOPRecoveryBonusNum(), 2);
  EXPECT_EQ(player.BuffList.size(), 3u) << "others stay";
}

TEST_F(PlayerStateTest, RemovesItems) {
  auto weapon = Own<WeaponData>(KindID::Weapon, TypeID::WeaponSword);
  auto material = OwnChip(TypeID::StrengthMaterial);
  material->Dynamic.Num = 2;
  auto& player = *Global::player;
  player.NewItemNO = {weapon->ItemNO, 99};
  // With room for one of each, the weapon alone keeps the inventory full, so removing the chip
  // does not make items addable again.
  Equipment().Inventory->ItemMax = Equipment().Inventory->ChipMax = 1;
  // A stack loses one piece per call and leaves the inventory with its last one.
  player.RemoveItem(material->ItemNO);
  EXPECT_EQ(material->Dynamic.Num, 1);
  EXPECT_TRUE(Items().contains(material->ItemNO));
  player.RemoveItem(material->ItemNO);
  EXPECT_FALSE(Items().contains(material->ItemNO));
  EXPECT_FALSE(Equipment().Inventory->IsItemAddable);
  player.RemoveItem(weapon->ItemNO);
  EXPECT_TRUE(Equipment().Inventory->IsItemAddable);
  EXPECT_FALSE(Global::item->IsNewItem(weapon->ItemNO));
  player.RemoveItem(12345);  // nothing to remove
  player.RemoveItem(0);
  EXPECT_FALSE(SystemError::IsSystemError());
}

TEST_F(PlayerStateTest, PairsOfChipsBringTheGhost) {
  auto chip = [](FunctionID function, float parameter, std::initializer_list<WeaponType> weapons,
                 MagicAttribute element = MagicAttribute::Fire) {
    ChipData data;
    data.Static.Function = function;
    data.Static.FunctionParam1 = parameter;
    data.Spec.Element = element;
    for (auto weapon : weapons) data.Dynamic.LimitWeapon[static_cast<std::size_t>(weapon)] = true;
    data.ChildSkillEffect.emplace().SkillID = 1;
    return data;
  };
  using enum WeaponType;
  constexpr auto SpecialAction = FunctionID::SpecialAction, PhotonArts = FunctionID::PhotonArts,
                 Technic = FunctionID::Technic;
  const ChipData sword = chip(PhotonArts, 0, {Sword}), swordAndRod = chip(PhotonArts, 0, {Sword, Rod});
  const ChipData rod = chip(PhotonArts, 0, {Rod}), fire = chip(Technic, 0, {Rod});
  const ChipData ice = chip(Technic, 0, {Rod}, MagicAttribute::Ice),
                 gunSlash = chip(SpecialAction, 7002.5f, {GunSlash});
  ChipData loose = sword;
  loose.ChildSkillEffect.reset();
  // Function and element must agree, and the child needs a ChildSkillEffect, which loose lacks. A
  // shared weapon is not enough by itself: sword goes with swordAndRod, but rod does not.
  struct {
    const ChipData &parent, &child;
    bool expected;
  } const cases[] = {{sword, swordAndRod, true}, {rod, swordAndRod, false},  {sword, fire, false},
                     {fire, fire, true},         {fire, ice, false},         {fire, sword, false},
                     {sword, loose, false},      {gunSlash, gunSlash, true}, {sword, gunSlash, false}};
  for (int i = 0; auto& [parent, child, expected] : cases)
    EXPECT_EQ(GlobalPlayer::IsPossibleMaterializeGhost(parent, child), expected) << i++;

  auto parent = OwnChip(), child = OwnChip();
  parent->Static.Function = child->Static.Function = Technic;
  child->ChildSkillEffect.emplace().SkillID = 1;
  // Index 3 of the palette is Slot4. The parent alone brings nothing; the child must be linked to
  // that same slot.
  Palette().Chip[3] = Slot(parent);
  EXPECT_FALSE(Global::player->IsPossibleMaterializeGhost(true));
  Link(child, ChipSlot::Slot4);
  EXPECT_TRUE(Global::player->IsPossibleMaterializeGhost(true));
  EXPECT_TRUE(Global::player->IsPossibleMaterializeGhost(ChipSlot::Slot4, true));
  EXPECT_FALSE(Global::player->IsPossibleMaterializeGhost(ChipSlot::Slot3, true));

  // The friend brings the same pair.
  Palette().Chip[3].Enable = false;
  Global::friend_->Equipment = Global::player->Equipment;
  Palette().Chip[0] = Slot(parent);
  // The link still names index 3 and has to follow the parent to index 0.
  Palette().ChildrenChip.back().ParentSlotNo = 0;
  EXPECT_TRUE(Global::player->IsPossibleMaterializeGhost(ChipSlot::SlotFriend, false));
  EXPECT_FALSE(Global::player->IsPossibleMaterializeGhost(ChipSlot::SlotFriend, true)) << "a guest does not";
}

TEST_F(PlayerStateTest, AnEventBattleLendsAnotherCharacter) {
  auto& player = *Global::player;
  player.InitializeEventBattle();
  player.Amass.Level = 80;
  const auto equipment = player.Equipment;
  // The cache must be filled before the second InitializeEventBattle, which sets the level back to
  // 1. The name given in between does not survive the loading.
  player.SaveEventBattleCache();
  player.InitializeEventBattle();
  EXPECT_EQ(player.Amass.Level, 1);
  player.EventPersonal.CharacterName = "Guest";
  player.LoadEventBattleCache();
  EXPECT_EQ(player.Amass.Level, 80);
  EXPECT_EQ(player.Equipment, equipment);
  EXPECT_NE(player.EventPersonal.CharacterName, "Guest");
}

TEST_F(PlayerStateTest, ShowsTheRankingTitle) {
  using namespace Tarvex::Common::O::Response;
  using RankingTitleDefinition::RankingQuestType;
  auto& player = *Global::player;
  GetLobbyInfoResponse lobby;
  lobby.rankingTitleJoinRank = 300;
  lobby.newRankingTitleList.resize(1);
  // Without a settingRankingTitle the whole reply is ignored: the join rank is 1000, not 300, and
  // the list entry is not taken over.
  player.SetRankingTitleData(lobby);
  EXPECT_EQ(player.rankingTitleJoinRankingNumber, 1000u);
  EXPECT_TRUE(player.newRankingTitleDataList.empty());

  lobby.settingRankingTitle = New<NewRankingTitleData>();
  lobby.settingRankingTitle->settingRankingType = RankingTitleType::DPS;
  lobby.settingRankingTitle->rank = 5;
  player.SetRankingTitleData(lobby);
  EXPECT_EQ(player.rankingTitleData.settingRankingType, RankingQuestType::Challenge);
  EXPECT_EQ(player.rankingTitleData.rank, 5u);
  EXPECT_EQ(player.rankingTitleJoinRankingNumber, 300u);
  EXPECT_EQ(player.newRankingTitleDataList.size(), 1u);

  lobby.settingRankingTitle = nullptr;
  // Since a reply without a title changes nothing, the reset has to clear the title of the
  // character before.
  player.ResetParameter();
  player.SetRankingTitleData(lobby);
  EXPECT_EQ(player.rankingTitleData.settingRankingType, RankingQuestType::None) << "the next character has none";

  player.UpdateRankingTitleData({});
  EXPECT_TRUE(player.rankingTitleData.isNotSetting);
  EXPECT_EQ(player.rankingTitleData.rank, 0u);
}
