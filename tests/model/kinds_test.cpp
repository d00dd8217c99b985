/*
 * Checks, kind by kind, how the packed parameter words and the extras of an item record become
 * typed items. A test builds words from bit positions, adds the names and rules the kind needs,
 * converts the record and compares state and spec. Where the state can be written back,
 * ExpectWords also demands the same words as before, so reading and writing must agree on each
 * field used. The last tests cover what the kinds share: common values, special names, the range
 * of known types and the placeholder for items that can't be shown.
 */
#include "model/item/addon.hpp"
#include "model/item/charges.hpp"
#include "model/item/chip.hpp"
#include "model/item/conversion.hpp"
#include "model/item/costume.hpp"
#include "model/item/disc.hpp"
#include "model/item/gadget.hpp"
#include "model/item/pet_egg.hpp"
#include "model/item/quest_key.hpp"
#include "model/item/stack.hpp"
#include "model/item/weapon.hpp"
#include "model/item/weapon_camouflage.hpp"
#include "support/item_test.hpp"

using namespace Contents;
using namespace Contents::Regulation;
using namespace Parameter::Item;
using namespace Tarvex::Common::O::Item;
using Definition::MagicAttribute;
using testing::ElementsAre;

namespace {

// A parameter word by the places of its fields.
int64_t Word(std::initializer_list<std::pair<int, uint64_t>> fields) {
  uint64_t word = 0;
  for (auto [firstBit, value] : fields) word |= value << firstBit;
  return static_cast<int64_t>(word);
}

struct ItemKinds : ItemTest {
  // The state of an item is written as it was read.
  template <class State>
  static void ExpectWords(const State& state, const Record& record) {
    Record written;
    // Starts with all bits set, so a param3 that the writer leaves alone or fills only in part
    // shows up as a mismatch.
    written.param3 = -1;
    ItemSerializer::WriteWords(state, written);
    EXPECT_THAT((std::array{written.param0, written.param1, written.param2, written.param3, written.param4}),
                ElementsAre(record.param0, record.param1, record.param2, record.param3, record.param4));
  }

  // Each byte of the string is the percentage gained by one grind step. The tag names the item
  // kind and a rarity group. The table only takes effect with the next Deploy.
  void AddGrindTable(const char* tag, std::string percents) {
    Grind_Magnification::Format table;
    auto& row = table.Information.emplace_back();
    row.Assign = tag;
    row.Val = std::move(percents);
    rules.Add(RegulationID::Grind_Magnification, table);
  }
};

}  // namespace

TEST_F(ItemKinds, WeaponsUnpackTheirState) {
  Record record = Make(KindID::Weapon, TypeID::WeaponKatana, WeaponExParams());
  record.corvanthEquipment = 1;
  // Lock at bit 0, attribute from 1, its value from 5, grind from 12, magnification from 19, then
  // three ability codes of 12 bits each from 27 and the ownership flag at 63.
  record.param0 = Word({{0, 1}, {1, 2}, {5, 60}, {12, 35}, {19, 200}, {27, 0x203}, {39, 0xe01}, {51, 0x402}, {63, 1}});
  record.param1 = Word({{0, 0x604}, {48, 0x205}});
  record.param2 = Word({{0, 120}});
  record.param3 = Word({{24, 40000}});
  record.param4 = Word({{0, 1}, {1, 1}, {2, 1}, {10, 14}, {18, 65000}});
  Element_Booster::Format boosters;
  // Both abilities get rules, but only number 3 gets a text below, so number 5 is the one without
  // a name.
  for (int id : {3, 5}) {
    auto& row = boosters.Information.emplace_back();
    row.ID = id;
    row.Level = 4;
  }
  rules.Add(RegulationID::Element_Booster, boosters);
  Add<Text::Assign::TypeInt>(explanations[TextID::Explain_Element_Booster], 3, "Power");
  // The potential in param2 is looked up by its number written as text, hence the key "120".
  Add<Text::Assign::TypeString>(explanations[TextID::Explain_Potential], "120", "Edge Lv.2");

  auto weapon = Convert<Weapon::BaseData>(record);
  ASSERT_TRUE(weapon);
  EXPECT_EQ(weapon->Static.WeaponType, Definition::WeaponType::Katana);
  auto& state = weapon->Dynamic;
  EXPECT_TRUE(state.IsLock && state.IsOwnerShip && state.TraceFlag && state.ModelChangeFlag);
  EXPECT_EQ(state.Attribute, MagicAttribute::Ice);
  EXPECT_THAT((std::array<int, 3>{state.AttributeValue, state.Grind, state.Magnification}), ElementsAre(60, 35, 200));
  EXPECT_EQ(state.GammaFullExp, 40000);
  EXPECT_THAT((std::array{state.ModelKind, state.ModelType, state.ModelIndex}), ElementsAre(1, 14, 65000));
  EXPECT_EQ(state.IsCorvanthEquip, 1);
  // Left out: a family that is none, abilities without rules and one without a name.
  ASSERT_EQ(state.ElementList.size(), 1u);
  const Element& ability = state.ElementList[0];
  EXPECT_EQ(ability.Family, Definition::Item::ElementType::Booster);
  EXPECT_EQ(ability.ID, 3);
  // The level comes from the rule's row, not from the ability code.
  EXPECT_EQ(ability.Level, 4);
  EXPECT_EQ(ability.Text->Name, "Power");
  ASSERT_TRUE(state.Potential);
  EXPECT_EQ(state.Potential->Name, "Edge Lv.2");
  ExpectWords(state, record);
}

// Grind 2 adds up the first two steps, 10 + 8 = 18 percent, and leaves the third untouched. The
// exact float comparison pins the order of the arithmetic, since another order changes the last
// digit.
TEST_F(ItemKinds, GrindingMultipliesInSinglePrecision) {
  AddGrindTable("weapon_01", "\x0a\x08\x14");
  Record record = Make(KindID::Weapon, TypeID::WeaponSword, WeaponExParams());
  record.param0 = Word({{12, 2}});
  // Rarity 0 finds no matching table here, so the factor stays 1; rarity 3 falls under the
  // "weapon_01" tag.
  EXPECT_EQ(Convert<Weapon::BaseData>(record)->Spec.GrindStrikeMin, 1);  // rarity 0
  record.rarity = 3;
  const auto spec = Convert<Weapon::BaseData>(record)->Spec;
  const float expected = 1.18000007f;  // (18 + 100) / 100 would be 1.17999995
  EXPECT_THAT((std::array{spec.GrindStrikeMin, spec.GrindStrikeMax, spec.GrindFireArmMin, spec.GrindFireArmMax,
                          spec.GrindTechnicMin, spec.GrindTechnicMax}),
              testing::Each(expected));
}

// The grind level of such a weapon is worked out from its experience: the rarity picks a tag, and
// the tag picks the level and magnification rows.
TEST_F(ItemKinds, GammaWeaponsGrowByExperience) {
  WeaponExParams extras;
  extras.gammaflag = 2;
  Record record = Make(KindID::Weapon, TypeID::WeaponSword, extras);
  record.rarity = 13;
  // A grind of 99 is stored on purpose: the result below is 1, so the stored value doesn't count.
  record.param0 = Word({{12, 99}});
  record.param3 = Word({{24, 120}});
  GWeapon_GrindRarityTable::Format rarities;
  auto& rarity = rarities.Information.emplace_back();
  rarity.Tag = "r";
  // The record's rarity 13 lies within this row's maximum of 15, which leads to tag "r".
  rarity.MaxRarity = 15;
  GWeapon_GrindTable::Format levels;
  auto& level = levels.Information.emplace_back();
  level.Tag = "r";
  // Total experience needed per level. 120 lies between 100 and 300, which makes level 1 with 20
  // gained since and 300 - 120 = 180 still to go.
  level.Table = {100, 300, 900};
  GWeapon_MagnificationTable::Format rates;
  auto& rate = rates.Information.emplace_back();
  rate.Tag = "r";
  rate.Table = {0.1f, 20, 30, 0};
  rules.Add(RegulationID::GWeapon_GrindRarityTable, rarities)
      .Add(RegulationID::GWeapon_GrindTable, levels)
      .Add(RegulationID::GWeapon_GrindMagnification, rates);

  auto weapon = Convert<Weapon::BaseData>(record);
  EXPECT_EQ(weapon->Dynamic.Grind, 1);
  EXPECT_EQ(weapon->Dynamic.GammaExp, 20);
  EXPECT_EQ(weapon->Dynamic.GammaNextExp, 180);
  // Level 1 takes the first entry of the magnification table, so the list is read at level minus
  // one.
  EXPECT_EQ(weapon->Dynamic.GammaMagnification, 0.1f);
  EXPECT_EQ(weapon->Spec.GrindTechnicMax, 1.00099993f);  // 0.1 / 100 + 1 would be 1.00100005
  EXPECT_TRUE(weapon->Spec.IsGammaWeapon);
}

TEST_F(ItemKinds, FriendsLendWeapons) {
  const Record owned = Make(KindID::Weapon, TypeID::WeaponSword);
  const Record tact = Make(KindID::Weapon, TypeID::WeaponTact);
  // Needed here because the friend's record goes straight to the converter and not through the
  // fixture's Convert, which would deploy by itself.
  Deploy();
  FriendWeaponExParams extras;
  extras.maxstrike = 700;
  // An attribute of 6 in the extras ends up as None in the spec, although a pet egg's state reads
  // 6 as Dark.
  extras.attribute = 6;
  FriendItemCommon lent;
  lent.masterno = owned.masterno;
  lent.icon = "5";
  lent.extendlevel = 9;
  lent.flagjob = 1 << 14;
  lent.param0 = Word({{0, 1}, {5, 60}});
  lent.exparams = Ref<FriendItemExParams>(New<FriendWeaponExParams>(extras));
  auto weapon = ItemSerializer::CommonData::Convert<Weapon::BaseData>(lent);
  ASSERT_TRUE(weapon);
  EXPECT_EQ(weapon->Name, "Thing");
  EXPECT_EQ(weapon->Dynamic.AttributeValue, 60);
  EXPECT_EQ(weapon->Spec.StrikeMax, 700);
  EXPECT_EQ(weapon->Spec.Attribute, MagicAttribute::None);
  EXPECT_EQ(weapon->Spec.ExtendLevel, 9);
  EXPECT_TRUE(weapon->EquipInformation.IsMale);
  // Classes are read from bit 15 downwards, so bit 14 stands for the second entry.
  EXPECT_THAT(weapon->EquipInformation.EquipableClass, ElementsAre(0, 1, 0, 0, 0, 0, 0, 0));
  lent.masterno = tact.masterno;
  // The same loan under the master number of a Tact is turned down with null.
  EXPECT_FALSE(ItemSerializer::CommonData::Convert<Weapon::BaseData>(lent));
}

TEST_F(ItemKinds, Units) {
  // A single step of 18 percent. The unit has grind 10, so steps beyond the end of the table add
  // nothing.
  AddGrindTable("addon_01", "\x12");
  AddonExParams extras;
  extras.resourceid = 123;
  extras.resistice = 3;
  // Only 1 would count as set; 2 must read as not awakening.
  extras.awakeningflag = 2;
  Record record = Make(KindID::Addon, TypeID::AddonLeg, extras);
  record.rarity = 1;
  // The eight ability codes take 12 bits each: four from bit 16 fill param0 to its end, and four
  // more start at bit 0 of param1.
  record.param0 = Word({{0, 1}, {1, 10}, {16, 0x203}, {28, 0x204}, {40, 0x205}, {52, 0x206}});
  record.param1 = Word({{0, 0x207}, {12, 0x208}, {24, 0x209}, {36, 0x20a}, {48, 1}, {63, 1}});
  record.param4 = Word({{32, 40}, {48, 3}});
  auto unit = Convert<Addon::BaseData>(record);
  ASSERT_TRUE(unit);
  auto& state = unit->Dynamic;
  EXPECT_TRUE(state.IsLock && state.IsOwnerShip && state.IsSkillTrace);
  EXPECT_EQ(state.Grind, 10);
  // Units keep the raw codes, whereas weapons resolve theirs to abilities and drop the unknown
  // ones.
  EXPECT_THAT(state.ElementCodes, ElementsAre(0x203, 0x204, 0x205, 0x206, 0x207, 0x208, 0x209, 0x20a));
  EXPECT_EQ(state.skillId, 40);
  EXPECT_EQ(state.skillLevel, 3);
  EXPECT_EQ(unit->Spec.GrindMental, 1.18000007f);  // (18 + 100) / 100 would be 1.17999995
  EXPECT_EQ(unit->Spec.ResistIce, 3);
  EXPECT_EQ(unit->Spec.ResourceAssign, "123");
  EXPECT_FALSE(unit->Spec.IsAwakening);
  ExpectWords(state, record);
}

TEST_F(ItemKinds, CostumesAndParts) {
  CostumeExParams extras;
  extras.resourceassign = 10620;
  extras.colorpx = 1;
  extras.colorpy = 2;
  extras.colorsaturation = 3;
  extras.offsetNode = 1;
  Record record = Make(KindID::Costume, TypeID::Outer2, extras);
  record.param0 = Word({{0, 1}, {1, 1}, {17, 2}, {33, 65535}, {62, 1}, {63, 1}});
  // Packed from the top byte down as alpha, red, green and blue: 0x80, 0xff, 0x00 and 0x03, each
  // divided by 255.
  record.param1 = 0x80ff0003;
  // The low 16 bits are signed, so 0xfffe reads as -2.
  record.param3 = Word({{0, 0xfffe}});
  auto costume = Convert<Costume::BaseData>(record);
  ASSERT_TRUE(costume);
  auto& state = costume->Dynamic;
  EXPECT_TRUE(state.IsLock && state.IsFondness && costume->IsRebootedItem());
  // These picker places belong to the item's state, while the extras hold a separate set that goes
  // to the spec.
  EXPECT_EQ(state.Indexer, (Parameter::Player::ColorIndexer{1, 2, 65535}));
  EXPECT_EQ(state.FondnessVal, -2);
  EXPECT_EQ(state.color, (Color{1, 0, 0.0117647061f, 128 / 255.0f}));  // 3 times 1 / 255 would be 0.011764707
  EXPECT_EQ(costume->Spec.Indexer, (Parameter::Player::ColorIndexer{1, 2, 3}));
  EXPECT_FALSE(costume->Spec.isColorChange);
  EXPECT_TRUE(costume->Spec.isHiddenAccessory);
  ExpectWords(state, record);

  PartsExParams partExtras;
  partExtras.resourceassign = 40001;
  record = Make(KindID::Parts, TypeID::PartsLeg2, partExtras);
  // Bit 63 marks the reboot flag for parts. The 5 from bit 33 isn't checked by itself but has to
  // survive being written back.
  record.param0 = Word({{33, 5}, {63, 1}});
  auto part = Convert<Parts::BaseData>(record);
  ASSERT_TRUE(part);
  EXPECT_EQ(part->Spec.ResourceAssign, 40001);
  EXPECT_TRUE(part->IsRebootedItem());
  ExpectWords(part->Dynamic, record);
}

TEST_F(ItemKinds, Rings) {
  GadgetExParams extras;
  extras.Grindable = 1;
  // A value of -1 means the ring can't be ground for skill, while Grindable covers the ring as a
  // whole.
  extras.Skill = -1;
  Record record = Make(KindID::Gadget, TypeID::RingR, extras);
  // The ring's skill number is a signed 32-bit field from bit 8, so 0xfffffffe becomes -2. The
  // bonus of 200 in the top byte is unsigned and must not turn negative.
  record.param0 = Word({{0, 1}, {1, 100}, {8, 0xfffffffe}, {40, 1}, {48, 2}, {56, 200}});
  record.param1 = Word({{0, 4}, {8, 5}, {16, 6}, {24, 7}, {32, 1}, {33, 20}, {40, 1}});
  record.param2 = 30;
  auto ring = Convert<Gadget::BaseData>(record);
  ASSERT_TRUE(ring);
  auto& state = ring->Dynamic;
  EXPECT_TRUE(state.IsLock && state.IsOwnerShip && state.IsSkillTrace);
  EXPECT_EQ(state.SkillRingID, -2);
  EXPECT_THAT((std::array{state.GrindNum, state.Strike, state.FireArm, state.Technic, state.Defense, state.Reflexes,
                          state.Mental, state.Skill, state.MaxGrind, state.BattleLv}),
              ElementsAre(100, 1, 2, 200, 4, 5, 6, 7, 20, 30));
  EXPECT_TRUE(ring->Spec.Grindable);
  EXPECT_FALSE(ring->Spec.SkillGrindable);
  ExpectWords(state, record);
}

// Scores show where a customized value lies in its recipe's range, in percent. The recipe is found
// by sub, index, recipe type and rank, so the 1, 7, 3 and 4 set here have to match the record.
TEST_F(ItemKinds, CustomizedDiscsAreRated) {
  CustomizeDisc_Technic::Format recipes;
  auto& recipe = recipes.Information.emplace_back();
  recipe.ItemSub = 1;
  recipe.ItemIndex = 7;
  recipe.RecipeType = 3;
  recipe.RecipeLank = 4;
  recipe.MeritMin = 10;
  recipe.MeritMax = 13;
  recipe.MeritSize = 1;
  recipe.DemeritMin = -10;
  recipe.DemeritMax = 10;
  recipe.DemeritSize = -1;
  // Minimum equal to maximum leaves no range to divide by, and the score has to be 0.
  recipe.EffectMin = recipe.EffectMax = recipe.EffectSize = 1;
  rules.Add(RegulationID::CustomizeDisc_Technic, recipes);

  Record record = Make(KindID::Disc, TypeID::DiskCustom);
  record.param0 = Word({{0, 1}, {1, 16}, {9, 3}, {17, 4}, {25, 5}, {33, 6}, {49, 8}});
  // The demerit value is a signed 16-bit field, so 0xfff1 reads as -15.
  record.param1 = Word({{0, 9}, {8, 11}, {24, 12}, {32, 0xfff1}, {48, 13}});
  record.param2 = Word({{0, 14}, {16, 15}});
  auto disc = Convert<Disc::BaseData>(record);
  ASSERT_TRUE(disc);
  auto& state = disc->Dynamic;
  EXPECT_THAT(
      (std::array<int, 11>{state.Level, state.ElementKind, state.ElementValue, state.TechnicCustomizeSub,
                           state.MeritCutomizeKind, state.MeritCutomizeValue, state.DemeritCutomizeKind,
                           state.DemeritCutomizeValue, state.PATECType, state.PATECIndex, state.PATECCostomizeID}),
      ElementsAre(16, 5, 6, 8, 9, 11, 12, -15, 13, 14, 15));
  // Merit 11 in the range 10 to 13 is one step out of three.
  EXPECT_EQ(state.MeritScore, 33.3333359f);  // 1 * 100 / 3 would be 33.3333321
  // With a step size of -1 the score is measured from the maximum: (10 - -15) * 100 / 20 = 125. It
  // isn't cut off at 100.
  EXPECT_EQ(state.DemeritScore, 125);        // the lower the better, and beyond the range
  EXPECT_EQ(state.ElementScore, 0);
  ExpectWords(state, record);

  // Leaves only the lock bit, so the level is 0 and the converter gives no disc.
  record.param0 = 1;
  EXPECT_FALSE(Convert<Disc::BaseData>(record)) << "a disc without level";
}

TEST_F(ItemKinds, WeaponCamouflages) {
  Record record = Make(KindID::WeaponCamouflage, TypeID::WeaponCamouflageKatana);
  record.param0 = Word({{0, 1}, {2, 1}, {10, 2}, {18, 255}, {26, 1}});
  WeaponAvatarModel::Format models;
  auto& model = models.Information.emplace_back();
  // The model row is found by the full master number, in the table that belongs to the
  // camouflage's type.
  model.MasterNO = record.masterno;
  model.ModelID = {5, 6, 0, -1, 7};
  rules.Add(RegulationID::WeaponAvatarModel_Katana, models);
  auto camouflage = Convert<WeaponCamouflage::BaseData>(record);
  ASSERT_TRUE(camouflage);
  auto& state = camouflage->Dynamic;
  EXPECT_TRUE(state.IsLock && state.TraceFlag);
  EXPECT_FALSE(state.IsColorSetting || camouflage->IsRebootedItem());
  EXPECT_THAT((std::array<int, 3>{state.ColorX, state.ColorY, state.ColorZ}), ElementsAre(1, 2, 255));
  // Each position in ModelID stands for a weapon type, counted from 1. Entries of 0 and -1 mean no
  // model, which leaves types 1, 2 and 5.
  EXPECT_THAT(camouflage->Spec.bWeaponType, ElementsAre(TypeID{1}, TypeID{2}, TypeID{5}));
  ExpectWords(state, record);
}

TEST_F(ItemKinds, PetEggs) {
  PetEggParams extras;
  extras.attrType = 2;
  extras.maxSkill = 50;
  Record record = Make(KindID::PetEgg, TypeID::Egg, extras);
  record.param0 = Word({{0, 1}, {1, 99}, {8, 1}, {16, 2}, {24, 3}, {32, 4}, {40, 5}, {48, 6}});
  record.param1 = Word({{0, 7}, {32, 6}, {35, 1}, {40, 1}, {41, 1}, {48, 8}});
  // The name is stored as UTF-16 units of 16 bits each. The emoji's surrogate pair is split
  // between the end of param2 and the start of param3, so both words must be joined before
  // decoding.
  record.param2 = Word({{0, 0x30d4}, {16, 0x30a7}, {32, 0x30ea}, {48, 0xd83d}});
  record.param3 = Word({{0, 0xde00}});
  auto egg = Convert<PetEgg::BaseData>(record);
  ASSERT_TRUE(egg);
  auto& state = egg->Dynamic;
  EXPECT_TRUE(state.IsLock && state.IsOwnerShip && state.IsHatching && state.IsLimitBreak);
  EXPECT_THAT((std::array{state.AttributeValue, state.PetLv, state.AddStrike, state.AddFireArm, state.AddTechnic,
                          state.AddSkill, state.AddHP, state.PotentialID, state.Exp}),
              ElementsAre(99, 1, 2, 3, 4, 5, 6, 7, 8));
  // The state's attribute 6 is the egg's own, while attrType 2 in the extras gives the spec's Ice.
  EXPECT_EQ(state.Attribute, MagicAttribute::Dark);
  EXPECT_EQ(state.PetName(), "ピェリ😀");
  EXPECT_EQ(egg->Spec.Attribute, MagicAttribute::Ice);
  EXPECT_EQ(egg->Spec.SkillMax, 50);
  ExpectWords(state, record);
}

TEST_F(ItemKinds, QuestKeys) {
  Record record = Make(KindID::LimitQuestKey, TypeID::None);
  // The limit is stored in seconds since 1970 from bit 32, and the expected text is that moment in
  // UTC.
  record.param0 = Word({{0, 3}, {8, 1}, {32, 1614834367}});
  auto key = Convert<QuestKey::BaseData>(record);
  ASSERT_TRUE(key);
  EXPECT_TRUE(key->Dynamic.IsLock);
  EXPECT_EQ(key->Dynamic.LimitDifficult, 3);
  EXPECT_EQ(key->Dynamic.LimitEpochTicks.ToText(), "2021/03/04 05:06:07");
  ExpectWords(key->Dynamic, record);
}

TEST_F(ItemKinds, Stacks) {
  StackMagHTExParams extras;
  extras.carryable = 99;
  extras.magindex = 4;
  // The high index of 20000 is what makes the stack count as a rebooted item; the extras carry no
  // flag set for it.
  Record record = Make(KindID::Stack, TypeID::StackMagHT, extras, 20000);
  record.param0 = Word({{0, 5}, {16, 1}});
  auto stack = Convert<Stack::BaseData>(record);
  ASSERT_TRUE(stack);
  EXPECT_TRUE(stack->Dynamic.IsLock && stack->IsRebootedItem());
  EXPECT_EQ(stack->Dynamic.Count, 5);
  // The drop count starts out equal to the count.
  EXPECT_EQ(stack->Dynamic.DropCount, 5);
  EXPECT_EQ(stack->Spec.Carryable, 99);
  // The extras are kept whole, so values particular to one stack type can still be reached by a
  // cast.
  EXPECT_EQ(dynamic_cast<const StackMagHTExParams&>(*stack->Spec.Extras).magindex, 4);
  ExpectWords(stack->Dynamic, record);
  record.exparams = nullptr;
  // Without extras nothing tells the limit, so the stack's own count of 5 stands in for it.
  EXPECT_EQ(Convert<Stack::BaseData>(record)->Spec.Carryable, 5);

  record.masterno = 3;
  // Drawn items have their own setup, which still returns a named stack for a master number
  // without type or index.
  auto drawn = ItemSerializer::Stack::BaseData::ScratchSetUpParameter(record);
  EXPECT_EQ(drawn->Name, "Dummy Stack");
  EXPECT_EQ(drawn->Dynamic.Count, 5);
}

TEST_F(ItemKinds, Chips) {
  Record record = Make(KindID::Chip, TypeID::StrengthMaterial, ChipExParams());
  record.param0 = Word({{0, 1}, {1, 80}, {9, 123456789}, {41, 10}, {50, 1}, {51, 5}});
  record.param3 = Word({{0, 2}, {4, 300}, {20, 40000}, {36, 50}});
  Deploy();
  Chip::Dynamic state;
  // Reads the words straight into a state, so neither rules nor extras take part in the result.
  ItemSerializer::ReadWords(record, state);
  EXPECT_TRUE(state.IsLock && state.GetEventFlag);
  EXPECT_THAT((std::array{state.Level, state.LevelExp, state.AbilityLevel, state.FriendShipLv, state.StageLv,
                          state.ReleaseExp, state.ReleaseExpMax, state.Num}),
              ElementsAre(80, 123456789, 10, 5, 2, 300, 40000, 50));
  ExpectWords(state, record);
}

TEST_F(ItemKinds, CurrenciesBringTheirName) {
  Record record;
  record.masterno = 254;
  record.name = "Corran";
  record.icon = "x";
  record.rarity = 3;
  record.param0 = 1500;
  auto corran = Convert<Charges::BaseData>(record);
  ASSERT_TRUE(corran);
  // The name comes with the record, and no text row is registered for it. The icon "x" isn't a
  // number, yet the log stays empty.
  EXPECT_EQ(corran->ItemID, Definition::Item::ItemID::Corran);
  EXPECT_EQ(corran->Name, "Corran");
  EXPECT_EQ(corran->Dynamic.Count, 1500);
  // The record's rarity of 3 is not taken over.
  EXPECT_EQ(corran->Rarity, 0);
  EXPECT_EQ(log, "");
}

TEST_F(ItemKinds, ShareTheirCommonValues) {
  Record record = Make(KindID::CraftItem, TypeID::None);
  record.rarity = 4;
  record.sortindex = 5;
  record.basevalue = 600;
  record.saleValue = 300;
  record.commonflag2 = 1;
  record.packOverFlow = 1;
  record.paidScratchFlag = 2;
  record.flagrace = 1 << 15;
  record.flagjob = 1 << 8;
  auto item = Convert<CommonData>(record);
  EXPECT_EQ(item->Kind, KindID::CraftItem);
  EXPECT_EQ(item->ItemID, Definition::Item::ItemID::CraftItem);
  EXPECT_EQ(item->ItemNO, 77);
  EXPECT_EQ(item->Name, "Thing");
  EXPECT_EQ(item->IconID, 1010001u);
  EXPECT_THAT(
      (std::array<int64_t, 4>{item->Rarity, item->SortOrder, static_cast<int64_t>(item->Price), item->SalePrice}),
      ElementsAre(4, 5, 600, 300));
  EXPECT_TRUE(item->IsProhibitSale && item->IsPackOverFlow);
  // paidScratchFlag was set to 2, and as with other flags only 1 counts as true.
  EXPECT_FALSE(item->IsProhibitDiscard || item->IsPaidScratch || item->IsPCOnly);

  const auto conditions = ItemSerializer::EquipInformation::SetupParameter(record);
  EXPECT_FALSE(conditions.IsMale || conditions.IsFemale);
  // Race and class flags are both read from bit 15 down: bit 15 is the first race, bit 8 the
  // eighth class.
  EXPECT_THAT(conditions.EquipableRace, ElementsAre(1, 0, 0, 0));
  EXPECT_THAT(conditions.EquipableClass, ElementsAre(0, 0, 0, 0, 0, 0, 0, 1));
}

// Index 65534 takes its name from the system texts by a fixed key, even though Make has also
// registered "Thing" for it.
TEST_F(ItemKinds, SpecialItemsHaveTheirOwnNames) {
  Record weapon = Make(KindID::Weapon, TypeID::WeaponSword, WeaponExParams(), 65534);
  Record egg = Make(KindID::PetEgg, TypeID::Egg, PetEggParams(), 65534);
  Add<Text::Assign::TypeString>(explanations[TextID::Explain_System], "SP_WEAPON", "Special weapon");
  Add<Text::Assign::TypeString>(explanations[TextID::Explain_System], "SP_EGG", "Special egg");
  EXPECT_EQ(Convert<CommonData>(weapon)->Name, "Special weapon");
  EXPECT_EQ(Convert<CommonData>(egg)->Name, "Special egg");
}

// Without a name, an item of a known type is still told apart from a placeholder.
TEST_F(ItemKinds, HaveTypesOfTheirOwn) {
  Deploy();
  auto isKnown = [](KindID kind, int type) {
    Record record;
    record.icon = "1";
    record.masterno = ItemSerializer::MasterNO::MasterNOToLong({kind, static_cast<TypeID>(type)});
    // IsPCOnly is set on an item whose type is known but whose name is missing, while a
    // placeholder leaves it false.
    return ItemSerializer::CommonData::CommonDataConverter(record)->IsPCOnly;
  };
  // The first entry spells out std::pair so that the list's type can be deduced; the braced
  // entries then follow it.
  for (auto [kind, lastType] : {std::pair(KindID::Weapon, 18),
                                {KindID::WeaponCamouflage, 18},
                                {KindID::Costume, 4},
                                {KindID::Addon, 4},
                                {KindID::Parts, 6},
                                {KindID::Gadget, 5},
                                {KindID::Disc, 5},
                                {KindID::Stack, 106},
                                {KindID::Chip, 19}}) {
    SCOPED_TRACE(static_cast<int>(kind));
    // Type 0 is valid for stacks only, among the kinds in this list.
    EXPECT_EQ(isKnown(kind, 0), kind == KindID::Stack);
    EXPECT_TRUE(isKnown(kind, 1) && isKnown(kind, lastType));
    EXPECT_FALSE(isKnown(kind, lastType + 1));
  }
  // These are gaps inside the ranges above, so comparing with the last type alone would not be
  // enough.
  EXPECT_FALSE(isKnown(KindID::Disc, 4) || isKnown(KindID::Chip, 13));
  EXPECT_TRUE(isKnown(KindID::PetEgg, 0) && isKnown(KindID::LimitQuestKey, 9));
}

TEST_F(ItemKinds, WhatCannotBeShownLeavesAPlaceholder) {
  using ItemSerializer::CommonData::CommonDataConverter;
  Deploy();
  // A placeholder is always a stack without an item ID that can't be sold, whatever kind was asked
  // for.
  auto isPlaceholder = [](const Ref<CommonData>& item) {
    return item->Kind == KindID::Stack && item->ItemID == Definition::Item::ItemID::None && item->IsProhibitSale;
  };
  // Records without extras, with those of another kind and with a broken icon.
  Record record = Make(KindID::Weapon, TypeID::WeaponSword, WeaponExParams(), 10000);
  for (auto breakIt : std::initializer_list<void (*)(Record&)>{
           [](Record& broken) { broken.exparams = nullptr; },
           [](Record& broken) { broken.exparams = Ref<CharaItemExParams>(New<PetEggParams>()); },
           [](Record& broken) { broken.icon = "abc"; }}) {
    // Each case damages a fresh copy, so the faults don't add up.
    Record broken = record;
    breakIt(broken);
    auto item = Convert<CommonData>(broken);
    EXPECT_TRUE(isPlaceholder(item));
    EXPECT_EQ(item->ItemNO, 77);
    EXPECT_EQ(item->Name, "corvanthreboot_item_dummy");
    EXPECT_EQ(item->IconID, 999999999u);
  }
  // The log holds a single line although three records were refused.
  EXPECT_EQ(log, "tolerated error 10603: ItemNO[77]:Illegal item.\n");
  EXPECT_FALSE(SystemError::IsSystemError());

  record.masterno = 8;
  EXPECT_TRUE(isPlaceholder(CommonDataConverter(record)));
  auto none = CommonDataConverter(Ref<Record>());
  EXPECT_TRUE(isPlaceholder(none));
  EXPECT_EQ(none->Name, "corvanth_item_dummy");

  // What only the content database lacks is marked instead.
  record.masterno = 1 + 65536;
  auto unknown = CommonDataConverter(record);
  EXPECT_EQ(unknown->Kind, KindID::Weapon);
  EXPECT_TRUE(unknown->IsPCOnly);
}
