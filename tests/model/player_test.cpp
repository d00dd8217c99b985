/*
 * Checks how records from the server become what the game shows of a player, a friend, a lent
 * character or a mag: attributes, classes, looks, figures, equipment and packed mag state. Tests
 * on equipment use EquipmentTest, whose detail record holds a small pack that palettes refer to by
 * item number. A test that needs rules or names of its own adds them first, then calls Deploy(),
 * and only then runs the conversion. Much of what is checked is how bad input ends: unknown enum
 * values, missing items and numbers beyond a limit lead to a neutral value.
 */
#include "content/records/regulation_chip.hpp"
#include "model/attribute.hpp"
#include "model/mag.hpp"
#include "model/player/player_information.hpp"
#include "model/quest/event_battle_chara_info.hpp"
#include "support/item_test.hpp"

using namespace PlayerSerializer;
using namespace Tarvex::Common::O::Character;
using namespace Tarvex::Common::O::Item;
using Definition::MagicAttribute;
using Definition::VessaClass;
using Parameter::Player::Attribute;
using testing::ElementsAre;

namespace {

// Holds one record for each of four kinds of item and a pack built from them. gtest makes a new
// fixture for each test, so a test may change detail and the records freely.
struct EquipmentTest : ItemTest {
  EquipmentTest() {
    weapon = Make(KindID::Weapon, TypeID::WeaponSword, WeaponExParams());
    chip = Make(KindID::Chip, TypeID::Darker, ChipExParams());
    unit = Make(KindID::Addon, TypeID::AddonArm, AddonExParams());
    costume = Make(KindID::Costume, TypeID::Costume1, CostumeExParams());
    detail.packMax = detail.chipPackMax = 100;
    // The pack has numbers 1 to 5, and the tests rely on them: 1 is the weapon, 2 and 3 are two
    // copies of the same chip, 4 the arm unit and 5 the costume. Any higher number therefore means
    // an item that is not there.
    detail.itemsInPack = {Numbered(weapon, 1), Numbered(chip, 2), Numbered(chip, 3), Numbered(unit, 4),
                          Numbered(costume, 5)};
  }

  // Works on a copy, so one record can go into the pack several times under different numbers.
  static Record Numbered(Record record, int64_t number) {
    record.itemno = number;
    return record;
  }
  template <class Slots>
  static std::vector<int64_t> NumbersIn(const Slots& slots) {
    std::vector<int64_t> numbers;
    for (auto& slot : slots) {
      // Checks on the way that a slot is enabled exactly when it has a number. Slots that keep a
      // number while disabled, such as base wear, must not be passed in here.
      EXPECT_EQ(slot.Enable, slot.ItemNO != 0);
      numbers.push_back(slot.ItemNO);
    }
    return numbers;
  }

  Record weapon, chip, unit, costume;
  CharaDetailInfo detail;
};

}  // namespace

TEST(Attribute, HoldsAValueForEachElement) {
  // The braces list the elements in order: Ice is the second and Dark the sixth.
  Attribute attribute = Attribute::Of(MagicAttribute::Ice, 5);
  EXPECT_EQ(attribute, (Attribute{0, 5, 0, 0, 0, 0}));
  attribute[MagicAttribute::Dark] += 2;
  // None has no value of its own. Writing to it is allowed, but the 7 is lost and must not end up
  // with a real element. From here on the attribute is {0, 5, 0, 0, 0, 2}, which the sums below
  // start from.
  attribute[MagicAttribute::None] += 7;
  EXPECT_EQ(attribute[MagicAttribute::None], 0);
  EXPECT_EQ(attribute + Attribute::All(1), (Attribute{1, 6, 1, 1, 1, 3}));
  EXPECT_EQ(attribute * 0.5f, (Attribute{0, 2.5f, 0, 0, 0, 1}));
  EXPECT_EQ(Attribute::Max(attribute, Attribute::All(3)), (Attribute{3, 5, 3, 3, 3, 3}));
  EXPECT_EQ(Attribute::Min(attribute, Attribute::All(3)), (Attribute{0, 3, 0, 0, 0, 2}));
}

TEST(PlayerInformation, TranslatesClasses) {
  using PlayerBaseInformation::VessaDefinitionServerToClient;
  // The client knows fewer classes than the server. Summoner is shown as Bouncer, and Job08 and
  // Hero become None, so a class does not always survive the way there and back.
  const std::pair<ClassType, VessaClass> cases[] = {{ClassType::Hunter, VessaClass::Hunter},
                                                    {ClassType::Bouncer, VessaClass::Bouncer},
                                                    {ClassType::Job08, VessaClass::None},
                                                    {ClassType::Summoner, VessaClass::Bouncer},
                                                    {ClassType::Hero, VessaClass::None}};
  for (auto [server, client] : cases) EXPECT_EQ(VessaDefinitionServerToClient(server), client);
  EXPECT_EQ(VessaDefinitionServerToClient(VessaClass::Braver), ClassType::Braver);
  // None has no counterpart on the server and turns into Hunter, not into an invalid value.
  EXPECT_EQ(VessaDefinitionServerToClient(VessaClass::None), ClassType::Hunter);
}

TEST(PlayerInformation, ShowsHowACharacterLooks) {
  CharaBasicInfo character;
  // Race 4 and sex 2 are values the client has no match for. They must come out as None instead of
  // being cast through.
  character.racetype = static_cast<RaceType>(4);
  character.sextype = static_cast<SexType>(2);
  character.classType = ClassType::Summoner;
  character.selecttype_mainparts = 20000;
  character.selecttype_acccessory1 = 100000;
  character.eyebrow_rate = 200;
  character.color_hair2 = {.a = 1, .r = 2, .g = 3, .b = 4};
  character.figure_castleg = {-1, -2, -3};

  auto avatar = PlayerInformation::SetupParameterAvatar(character);
  EXPECT_EQ(avatar.Race, Definition::Race::None);
  EXPECT_EQ(avatar.Gender, Definition::Gender::None);
  EXPECT_EQ(avatar.VessaClass, VessaClass::Bouncer);
  EXPECT_FALSE(avatar.IsAccessory);
  // The rate is read as a signed byte: 200 - 256 = -56.
  EXPECT_EQ(avatar.EyebrowRate, -56);
  // The a of the server's colour is dropped, and r, g and b become the three indices.
  EXPECT_EQ(avatar.HairColor2, (Parameter::Player::ColorIndexer{2, 3, 4}));
  EXPECT_EQ(avatar.FigureCastLeg, (Parameter::Player::ColorIndexer{-1, -2, -3}));

  auto data = PlayerBaseInformation::SetupParameterImportDataPlayer(character);
  // The same accessory number 100000 counts as worn here, although the avatar above says it has no
  // accessory. The two conversions answer differently on purpose of the check, so they cannot
  // replace each other.
  EXPECT_TRUE(data.IsLayering && data.IsEquipBody && data.IsEquipAccessory);
  EXPECT_FALSE(data.IsEquipArm);
  EXPECT_EQ(data.HairColor2, avatar.HairColor2);
}

TEST_F(EquipmentTest, TakesTheFiguresOfTheClassPlayed) {
  // Far above what can be displayed. CorranDisp() stops at twelve nines.
  detail.corran = 5'000'000'000'000;
  detail.drive = 60;
  detail.maxdrive = 50;
  detail.charaParameter.resize(3);
  detail.charaParameter[2] = {.level = 40, .exp = 9, .hp = 300, .pp = 110, .strike = 7, .mental = 8};
  detail.updateBuff.resize(2);
  detail.updateBuff[0].buffId = 4;
  detail.updateBuff[1].buffId = 5;
  PlayerStatus player;
  // The class has to be set before the figures are read, as it picks the entry: Force is index 2,
  // the one filled above. With another class the level of 40 would not reach Amass.
  player.Avatar.VessaClass = VessaClass::Force;
  PlayerInformation::SetupParameter(player, detail);

  EXPECT_EQ(player.Amass.Level, 40);
  EXPECT_EQ(player.Amass.CorranDisp(), "999,999,999,999");
  EXPECT_EQ(player.PointCurrent.HP, 300);
  // The current value is taken over even though it is above the maximum of 50.
  EXPECT_EQ(player.PointCurrent.DP, 60);
  EXPECT_EQ(player.PointMaximum.DP, 50);
  EXPECT_EQ(player.Status.Mental, 8);
  EXPECT_EQ(player.StatusForClass[2].Strike, 7);
  EXPECT_EQ(player.AmassForClass[7].Level, 0) << "the record does not tell";
  // Buff 4 is known to the client and 5 is not. The unknown one keeps its place in the list as
  // None, so the positions still match those of the server.
  EXPECT_EQ(player.BuffList[0].buffId, Definition::BuffID::FriendPowerUP);
  EXPECT_EQ(player.BuffList[1].buffId, Definition::BuffID::None);
}

TEST(FriendGuestInformation, TellsNoMoreThanTheServer) {
  using namespace FriendGuestSerializer::FriendGuestInformation;
  const CharaParameter parameter{.level = 40, .exp = 9, .requiredexp = 8, .startexp = 7, .hp = 0, .pp = 110};
  const auto point = SetupParameterPoint(parameter);
  EXPECT_EQ(point.CP, 110);
  // Without the two extra arguments DP gets a fixed 15, since the parameter record has no such
  // figure.
  EXPECT_EQ(point.DP, 15);
  EXPECT_EQ(SetupParameterPoint(parameter, 3, 4).EXDP, 4);
  const auto amass = SetupParameterAmass(parameter, 5);
  // RequiredExp and StartExp stay 0 although the record has 8 and 7 for them. The 5 is the second
  // argument, not part of the record.
  EXPECT_THAT((std::array<int64_t, 5>{amass.EXP, amass.Level, amass.Corran, amass.RequiredExp, amass.StartExp}),
              ElementsAre(9, 40, 5, 0, 0));
}

TEST_F(EquipmentTest, KeepsThePlayersOwnWhileAnotherCharacterIsLent) {
  PlayerStatus player;
  // Nothing has been saved yet, so there is nothing to load and the call says so.
  EXPECT_FALSE(player.LoadCache());
  player.Amass.Level = 80;
  player.SaveCache();
  // Saving moves the player's own figures away and leaves empty ones for the lent character.
  EXPECT_EQ(player.Amass.Level, 0);
  player.Amass.Level = 5;
  // A second save while one is held must not replace it. Otherwise the lent character's 5 would
  // come back below in place of the player's 80.
  player.SaveCache();
  EXPECT_TRUE(player.LoadCache());
  EXPECT_EQ(player.Amass.Level, 80);
  // Loading uses the saved state up, so the next save starts afresh.
  EXPECT_FALSE(player.IsEnableCache());
}

TEST_F(EquipmentTest, FillsPalettesFromTheInventory) {
  Palette first;
  first.weapon = 1;
  first.chipslot0 = 2;
  first.chipslot4 = 99;  // not there
  first.Unit_ARM = 4;
  // The three numbers belong to the chip in slot 1, and their position becomes ChildSlotNo. Number
  // 7 is not in the pack but still appears in the result, unlike the missing chip 99, which leaves
  // its slot empty.
  first.childrenChip = {{.paletteNo = 0, .chipSlotNo = 1, .childItemNos = {7, 0, 3}}};
  Palette second;
  second.weapon = 98;
  detail.palettes = {first, second};
  // An index without a palette falls back to the first one.
  detail.selectPaletteNo = 9;  // there is none
  detail.equip.equip_part3 = 5;
  detail.equip.equip_part4 = 97;
  detail.mySetPalette = {{0, "", {second, first}}, {1, "", {first}}};
  Deploy();

  auto equipment = PlayerInformation::SetupParameterEquipment(detail);
  ASSERT_TRUE(equipment);
  EXPECT_EQ(equipment->PaletteIndex, 0);
  auto& palette = equipment->Palette[0];
  EXPECT_EQ(palette.Weapon.ItemNO, 1);
  EXPECT_THAT(NumbersIn(palette.Chip), ElementsAre(2, 0, 0, 0, 0, 0));
  EXPECT_THAT(NumbersIn(palette.Unit), ElementsAre(0, 4, 0));
  EXPECT_THAT(NumbersIn(palette.ChildrenChip), ElementsAre(7, 0, 3));
  EXPECT_EQ(palette.ChildrenChip[2].ParentSlotNo, 1);
  EXPECT_EQ(palette.ChildrenChip[2].ChildSlotNo, 2);
  EXPECT_FALSE(equipment->Palette[1].Weapon.Enable);
  // Only two palettes were sent, but the sixth exists with all its six slots, so code can walk the
  // palettes without checking how many the server filled.
  EXPECT_EQ(equipment->Palette[5].Chip.size(), 6u);
  // The costume is put on the body, as 5 is in the pack. 97 is not, so the arm stays empty.
  EXPECT_THAT(NumbersIn(std::array{equipment->PartsBody, equipment->PartsArm}), ElementsAre(5, 0));
  ASSERT_EQ(equipment->mySetPalettes.size(), 2u);
  EXPECT_EQ(equipment->mySetPalettes[1].Weapon.ItemNO, 1);

  // A pack without any room counts as no inventory, and then there is no equipment at all rather
  // than an empty one.
  detail.packMax = 0;
  EXPECT_FALSE(PlayerInformation::SetupParameterEquipment(detail));
}

TEST_F(EquipmentTest, WeaponsMakeChipsCheaper) {
  using namespace Contents::Regulation;
  Parameter::Item::Weapon::BaseData sword;
  sword.Kind = KindID::Weapon;
  sword.Type = TypeID::WeaponSword;
  sword.Index = 7;
  sword.Dynamic.Grind = 30;
  sword.Dynamic.Attribute = MagicAttribute::Fire;
  sword.Dynamic.AttributeValue = 60;
  Chip_CostDownItem::Format items;
  auto& item = items.Information.emplace_back();
  // Kind, type and index together must match the sword. The index is changed to 8 at the end to
  // show that a near match lowers nothing.
  item.Kind = 1;
  item.Type = 1;
  item.Index = 7;
  item.CostDownLv = 2;
  Chip_CostDownParam::Format costs;
  auto& cost = costs.Information.emplace_back();
  cost.GrindNum = 30;
  cost.DownCosts = {3, 5};
  rules.Add(Contents::RegulationID::Chip_CostDownItem, items);
  rules.Add(Contents::RegulationID::Chip_CostDownParam, costs);
  Deploy();

  auto ability = PlayerInformation::SetupCostDownAbility(&sword);
  // The grind value of 30 finds the row, and level 2 picks the second entry of {3, 5}: levels
  // count from 1.
  EXPECT_EQ(ability.CostDownNum, 5);
  EXPECT_EQ(ability.Attribute, MagicAttribute::Fire);
  sword.Dynamic.AttributeValue = 0;
  // An attribute with value 0 is as good as none and gives no element for the reduction.
  EXPECT_EQ(PlayerInformation::SetupCostDownAbility(&sword).Attribute, MagicAttribute::None);
  sword.Index = 8;
  EXPECT_EQ(PlayerInformation::SetupCostDownAbility(&sword).CostDownNum, 0);
}

TEST_F(EquipmentTest, LendsACharacterForAnEventBattle) {
  Parameter::Quest::EventBattleCharaInfo character;
  // Takes the member by reference and makes an item of whatever type that member points to, so one
  // helper serves weapons, units, costumes and chips.
  auto lend = [](auto& item, int64_t number) {
    item = New<typename std::remove_reference_t<decltype(item)>::element_type>();
    item->ItemNO = number;
  };
  lend(character.weapon, 1);
  lend(character.arm, 2);
  lend(character.costume, 3);
  // One more than a palette has slots. The result still has six, so the surplus entry must not be
  // written past the end.
  character.chips.resize(7);
  lend(character.chips[4], 4);
  auto equipment = PlayerEventBattleInformation::SetupParameterEquipment(character);
  EXPECT_EQ(equipment->Palette[0].Weapon.ItemNO, 1);
  EXPECT_THAT(NumbersIn(equipment->Palette[0].Chip), ElementsAre(0, 0, 0, 0, 4, 0));
  EXPECT_THAT(NumbersIn(equipment->Palette[0].Unit), ElementsAre(0, 2, 0));
  EXPECT_EQ(equipment->PartsBody.ItemNO, 3);
  lend(character.partsBody, 5);
  // A costume and a body part cannot both be worn, and with both given neither is chosen.
  EXPECT_FALSE(PlayerEventBattleInformation::SetupParameterEquipment(character)->PartsBody.Enable) << "worn at once";
}

TEST_F(EquipmentTest, FriendsBringAWeaponAndAChip) {
  // The extras come by value, so decltype names their plain type and New makes a copy for each
  // lent item.
  auto lend = [](const Record& record, auto extras) {
    FriendItemCommon lent;
    lent.masterno = record.masterno;
    lent.icon = record.icon;
    lent.exparams = Ref<FriendItemExParams>(New<decltype(extras)>(extras));
    return lent;
  };
  Deploy();
  CharaBasicInfo character;
  character.selecttype_mainparts = 30000;
  auto lentWeapon = New<FriendItemCommon>(lend(weapon, FriendWeaponExParams()));
  // A record that is there but names no item. It has to leave the chip slots empty, just as a
  // missing one would.
  auto noChip = New<FriendItemCommon>();
  std::vector childChips(2, lend(chip, FriendChipExParams()));
  auto equipment =
      FriendGuestSerializer::FriendGuestInformation::SetupParameterEquipment(character, lentWeapon, noChip, childChips);
  // Lent items have no number in the player's pack, so they are given numbers from 1000 on. The
  // number is also written back into the record that was passed in. The two child chips are equal
  // but get 1005 and 1006, which keeps them apart in the inventory.
  EXPECT_EQ(equipment->Palette[0].Weapon.ItemNO, 1000);
  EXPECT_EQ(lentWeapon->itemno, 1000);
  EXPECT_THAT(NumbersIn(equipment->Palette[0].Chip), testing::Each(0));
  EXPECT_THAT(NumbersIn(equipment->Palette[0].ChildrenChip), ElementsAre(1005, 1006));
  EXPECT_TRUE(equipment->Inventory->Item.contains(1006));
  // The body has its number but is not enabled, so both have to be looked at.
  EXPECT_EQ(equipment->PartsBody.ItemNO, 1002);
  EXPECT_FALSE(equipment->PartsBody.Enable) << "base wear shows";
  EXPECT_FALSE(equipment->PartsArm.Enable) << "no cast";
}

TEST_F(EquipmentTest, MagsUnpackTheirState) {
  using namespace MagSerializer::MagInformation;
  Contents::Text::Name::Format names;
  Add<Contents::Text::Assign::Type2Int>(names, std::vector{2, -32767}, "Mag");
  chipNames[Contents::TextID::Name_Actor_MagName] = names;
  Deploy();
  MagParam mag;
  // The upper 16 bits are the type, 2, and the lower 16 the ID. 32769 does not fit a signed 16-bit
  // value and becomes 32769 - 65536 = -32767, the very key the name is filed under.
  mag.masterNo = 2 << 16 | 32769;
  mag.energy = -5;
  mag.paramLevel0 = 1;
  mag.paramLevel3 = 4;
  mag.paramLevel6 = 7;
  mag.photonblast = 0x23;
  // Unlike photonblast, which splits into two digits of four bits, this splits at 32: 0x45 = 69 =
  // 2 * 32 + 5, giving category 2 and index 5.
  mag.autoAction = 0x45;
  mag.actionSlot0 = 0x00030201;
  // Each byte is read as signed, from the lowest up: action, rule, level. So 0xff gives -1 for
  // action and level, while the rule between them is still 2. Slot 0 above gives 1, 2 and 3 in the
  // same order.
  mag.actionSlot7 = static_cast<int32_t>(0xffff02ff);

  auto personal = SetupParameterPersonal(mag);
  EXPECT_EQ(personal.Name, "Mag");
  EXPECT_THAT((std::array{personal.Type, personal.ID}), ElementsAre(2, -32767));
  auto amass = SetupParameterAmass(mag);
  EXPECT_THAT((std::array{amass.Energy, amass.StrikeLv, amass.DefenseLv, amass.SkillLv, amass.Level()}),
              ElementsAre(0, 1, 4, 7, 12));
  auto action = SetupParameterAction(mag);
  EXPECT_THAT((std::array{action.PhotonBlastType, action.PhotonBlastIndex}), ElementsAre(2, 3));
  EXPECT_THAT((std::array{action.AoutActionCategory, action.AoutActionIndex}), ElementsAre(2, 5));
  EXPECT_THAT((std::array{action.TriggerLevel[0], action.TriggerRule[0], action.TriggerAction[0]}),
              ElementsAre(3, 2, 1));
  EXPECT_THAT((std::array{action.TriggerLevel[7], action.TriggerRule[7], action.TriggerAction[7]}),
              ElementsAre(-1, 2, -1));
  // 255 means no photon blast. Splitting it like other values would give type 15.
  mag.photonblast = 255;
  EXPECT_EQ(SetupParameterAction(mag).PhotonBlastType, -1);

  // Type 0 with ID 1 has no name. That yields an empty text and must not raise a system error.
  mag.masterNo = 1;
  EXPECT_EQ(SetupParameterPersonal(mag).Name, "") << "unknown, but there";
  EXPECT_FALSE(SystemError::IsSystemError());
}
