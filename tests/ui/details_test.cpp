#include <gmock/gmock.h>

#include "app/application_tables.hpp"
#include "content/records/regulation_equipment.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "model/item/costume.hpp"
#include "model/item/disc.hpp"
#include "model/item/gadget.hpp"
#include "model/item/master_no.hpp"
#include "model/item/pet_egg.hpp"
#include "model/item/stack.hpp"
#include "model/item/weapon_camouflage.hpp"
#include "net/calls/account.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/chip.hpp"
#include "net/messages/item_messages.hpp"
#include "resources/url.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/details/guard_window_status.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog_screen.hpp"
#include "ui/lists/signs.hpp"
#include "ui/quick_menu.hpp"

using namespace Parameter::Item;
using namespace Tarvex::Common::O::Response;
using Definition::MagicAttribute;
using Definition::Item::KindID;
using Definition::Item::TypeID;

namespace {
// The first number that Own gives out. The number just below it is never given out, so it can
// stand for an item that the player doesn't have.
constexpr int64_t FirstOwn = 10000001;

// The base fixture starts first, so its global objects exist when this constructor fills them.
// Sended is set here for each test because one of them switches it off.
struct DetailsTest : DialogScreen {
  DetailsTest() {
    StandInContent content;
    AddInterfaceTexts(content);
    content.text.Deploy();
    Global::player->Amass.Level = 50;
    Global::player->Personal.Sended = true;
    Global::account->Account->passedNewTutorial = true;
    Global::system->SetTutorialProgress(5, false);
  }

  template <class T>
  static Ref<T> Make(KindID kind, TypeID type, const char* name) {
    // The rarity of 4 is where the four stars in the expected texts come from.
    auto item = New<T>();
    item->Kind = kind;
    item->Type = type;
    item->Index = 7;
    item->Name = name;
    item->Rarity = 4;
    return item;
  }
  // Only the striking power is set; the other two attack figures stay 0 and are shown as such.
  static Ref<Weapon::BaseData> Sword(int strike) {
    auto sword = Make<Weapon::BaseData>(KindID::Weapon, TypeID::WeaponSword, "Blade");
    sword->Spec.StrikeMax = strike;
    return sword;
  }
  // That the player has from now on.
  template <class T>
  static Ref<T> Own(Ref<T> item) {
    // The item gets its number before it goes into the inventory. The counter is static and runs
    // on through all tests, so no two items share a number.
    item->ItemNO = ++lastNumber;
    Global::player->Equipment->Inventory->Item.Set(item);
    return item;
  }

  // Everything that the details say, seen or further down.
  std::string Texts(const SceneObject& object) {
    // The frame lets the views catch up before they are read. PlainText leaves out markup such as
    // colours, and each text ends in a bar, so an empty one still leaves a trace. A check for
    // colours has to read text instead.
    driver.Frame();
    std::string texts;
    for (TextMesh* mesh : object.GetAllBelow<TextMesh>())
      if (mesh->object->IsActive()) texts += mesh->PlainText() + "|";
    return texts;
  }
  static inline int64_t lastNumber = FirstOwn - 1;
};
}  // namespace

TEST_F(DetailsTest, EachKindOfItemHasItsOwn) {
  auto* details = SceneObject::New("Details", Scene::scene->world2D)->Add<ItemDetail>();
  auto sword = Sword(300);
  sword->Dynamic.Grind = 5;
  sword->Dynamic.Attribute = MagicAttribute::Ice;
  sword->Dynamic.AttributeValue = 30;
  // The places stand for classes: the first is Hunter and the fifth Gunner, the two that are
  // expected below.
  sword->EquipInformation.EquipableClass = {true, false, false, false, true};
  auto unit = Make<Addon::BaseData>(KindID::Addon, TypeID::AddonRear, "Wings");
  unit->Spec.Defense = 80;
  // The fraction is cut off and not rounded: 3.9 is shown as 3%.
  unit->Spec.ResistFire = 3.9f;
  auto costume = Make<Costume::BaseData>(KindID::Costume, TypeID::Costume1, "Suit");
  costume->Spec.isHiddenAccessory = costume->Dynamic.IsFondness = true;
  auto look = Make<WeaponCamouflage::BaseData>(KindID::WeaponCamouflage, TypeID::WeaponWand, "Umbrella");
  // The names are expected as wand, sword, katana, which isn't the order of this list.
  look->Spec.bWeaponType = {TypeID::WeaponKatana, TypeID::WeaponSword, TypeID::WeaponWand};
  auto everyLook = New<WeaponCamouflage::BaseData>(*look);
  // The loop empties the copied list and then uses its growing size as the next type, which gives
  // 1 to 17. With so many the view names only the exception, tact. New copies the item, so look
  // keeps its own three types.
  for (everyLook->Spec.bWeaponType.clear(); everyLook->Spec.bWeaponType.size() < 17;)
    everyLook->Spec.bWeaponType.push_back(static_cast<TypeID>(everyLook->Spec.bWeaponType.size() + 1));
  auto egg = Make<PetEgg::BaseData>(KindID::PetEgg, {}, "Egg");
  egg->Dynamic.PetLv = 12;
  egg->Dynamic.AddHP = 9;
  auto ring = Make<Gadget::BaseData>(KindID::Gadget, TypeID::RingL, "Ring");
  ring->Dynamic.GrindNum = 3;
  ring->Dynamic.MaxGrind = 10;
  ring->Dynamic.Strike = 4;
  // Bonuses of 0 are left out, so only this one and the striking power are listed. The minus sign
  // in the expected text is a wide one.
  ring->Dynamic.Mental = -2;
  auto disc = Make<Disc::BaseData>(KindID::Disc, TypeID::DiskCustom, "Disc");

  // The two discs differ only in type and name, and just the one that isn't DiskCustom points to
  // the sibling game. The last row has a kind that nothing knows: it falls back to name and stars
  // and must not raise a system error.
  const std::pair<Ref<CommonData>, std::string> cases[] = {
      {sword,
       "Blade+5 (Sword)\n★★★★|Parameters|300|0|0|Ice 30|Grinding +5 (100%)|Worn by|Class: Hunter|Class: Gunner|Mastery "
       "100%|"},
      {unit,
       "Wings\n★★★★|Parameters|80|0|0|Grinding +0 (100%)|Mastery 100%|Resists|Fire 3%|Ice 0%|Thunder 0%|Wind 0%|"
       "Light 0%|Dark 0%|"},
      {costume, "Suit\n★★★★|Star gem not received yet|Hides accessories|"},
      {look, "Umbrella\nThe sibling game tells more about it|For |wand|sword|katana|"},
      {everyLook, "Umbrella\nThe sibling game tells more about it|For All but these|tact|"},
      {Make<Stack::BaseData>(KindID::Stack, TypeID::StackRecovery, "Potion"),
       "Potion\nThe sibling game tells more about it|"},
      {egg, "Egg Lv.12\n★★★★|9|0|0|0|0|"},
      {ring, "Ring+3\n★★★★|3|of 10|100%|Bonuses|Striking +4|Technique defence －2|"},
      {disc, "Disc\n★★★★|"},
      {Make<Disc::BaseData>(KindID::Disc, static_cast<TypeID>(1), "Lesson"),
       "Lesson\nThe sibling game tells more about it|"},
      {Make<CommonData>(static_cast<KindID>(77), {}, "Thing"), "Thing\n★★★★|"},
  };
  for (auto& [item, texts] : cases) {
    // One view shows all rows in turn, so a line left over from the row before would make the
    // comparison fail.
    details->Show(item, {.isCompare = true});
    EXPECT_EQ(Texts(*details->object), texts);
  }
  // Row 5 is the potion. Its count is added at the end, with a comma between the thousands.
  details->Show(cases[5].first, {.count = 12000});
  EXPECT_EQ(Texts(*details->object), cases[5].second + "×12,000|");
  EXPECT_FALSE(SystemError::IsSystemError());
}

TEST_F(DetailsTest, FiguresAreComparedWithWhatIsWorn) {
  auto* details = SceneObject::New("Details", Scene::scene->world2D)->Add<ItemDetail>();
  const auto worn = Own(Sword(200));
  auto& palette = Global::player->Equipment->Palette.front();
  // The sword has to be in the palette and enabled there; owning it alone doesn't make it the one
  // to compare with.
  palette.Weapon = {.Enable = true, .ItemNO = worn->ItemNO};
  // Takes the raw text of the mesh, since the colour tags are what is checked. The default view
  // compares, so only the last call has to switch that off.
  const auto colorOf = [&](const Ref<CommonData>& item, ItemDetailView view = {}) {
    details->Show(item, view);
    driver.Frame();
    for (TextMesh* mesh : details->object->GetAllBelow<TextMesh>())
      if (mesh->object->name == "Strike") return mesh->text;
    return std::string();
  };
  EXPECT_EQ(colorOf(Sword(201)), "<color=orange>201</color>");
  EXPECT_EQ(colorOf(Sword(200)), "200");
  EXPECT_EQ(colorOf(Sword(199)), "<color=aqua>199</color>");
  EXPECT_EQ(colorOf(Sword(199), {.isCompare = false}), "199");
}

TEST_F(DetailsTest, AbilitiesAddUpAsFarAsTheyAreKnown) {
  using namespace Contents;
  Regulation::Element_Booster::Format boosters;
  auto& booster = boosters.Information.emplace_back();
  booster.ID = 3;
  booster.HP = 5;
  booster.Strike = -4;
  Regulation::Element_Resist::Format resists;
  auto& resist = resists.Information.emplace_back();
  resist.ID = 3;
  resist.ElType = 8;
  resist.ElValue = 2;  // dark
  ContentFile<RegulationID>()
      .Add(RegulationID::Element_Booster, boosters)
      .Add(RegulationID::Element_Resist, resists)
      .Deploy();
  auto unit = Make<Addon::BaseData>(KindID::Addon, TypeID::AddonRear, "Wings");
  using enum Definition::Item::ElementType;
  // Number 3 is in both tables and number 4 in neither. All four abilities get a row, but only the
  // known ones count towards the sums: striking -4, HP +5 and dark +2%. The unknown ones must not
  // raise a system error either.
  for (auto [family, id] : {std::pair(Resist, 3), {Booster, 3}, {Resist, 4}, {Booster, 4}})
    unit->Dynamic.ElementList.push_back({.Family = family, .ID = id});
  auto* details = SceneObject::New("Details", Scene::scene->world2D)->Add<ItemDetail>();
  details->Show(unit);
  EXPECT_THAT(Texts(*details->object),
              testing::EndsWith("Light 0%|Dark 2%|Abilities|\n|\n|\n|\n|"  // without texts
                                "Bonuses|Striking －4|HP +5|Dark resisted +2%|"));
  EXPECT_FALSE(SystemError::IsSystemError());
  Global::player->Personal.Sended = false;  // all that only matters in the sibling game
  details->Show(unit);
  EXPECT_THAT(Texts(*details->object), testing::EndsWith("Mastery 0%, all of it from level 1|"));
  // The tables lie in a global database, so they are released to keep them out of the tests that
  // follow.
  General::Database::Of(ContentsID::Regulation).Release();
}

TEST_F(DetailsTest, GammaWeaponsGrowByExperience) {
  auto* details = SceneObject::New("Details", Scene::scene->world2D)->Add<ItemDetail>();
  auto sword = Sword(300);
  sword->Spec.IsGammaWeapon = true;
  auto& state = sword->Dynamic;
  // The limit is 30 plus the steps unlocked, so 30 with one step is "30 of 31". At the limit the
  // experience gives way to a hint that it can be unlocked, and at 35 with five steps there is
  // nothing left to gain.
  const struct {
    int level, unlocked, next;
    const char* text;
  } cases[] = {{29, 0, 1, "+29 of 30|1|"},
               {30, 0, 1, "+30 of 30|Can be unlocked|"},
               {30, 1, 40, "+30 of 31|40|"},
               {35, 5, 0, "+35|Highest level|"}};
  for (auto& [level, unlocked, next, text] : cases) {
    state.Grind = static_cast<uint8_t>(level);
    state.Magnification = static_cast<uint8_t>(unlocked);
    state.GammaNextExp = next;
    details->Show(sword);
    EXPECT_THAT(Texts(*details->object), testing::HasSubstr(std::string("Grinding ") + text));
  }
}

TEST_F(DetailsTest, ChipsShowWhatMattersWhereTheyAreSeen) {
  auto* details = SceneObject::New("Details", Scene::scene->world2D)->Add<ChipDetails>();
  auto chip = Own(Make<Chip::BaseData>(KindID::Chip, TypeID::Darker, "Spark"));
  chip->Spec.MaxLevel = 30;
  chip->Spec.Cost = 12;
  chip->Spec.Element = MagicAttribute::Fire;
  chip->Dynamic.Level = 30;
  // The three additions are shown a fifth higher and without their fraction: 25 becomes 30, 5
  // becomes 6, and 8 becomes 9.6 and so 9.
  chip->Dynamic.HpAdd = 25;
  chip->Dynamic.CpAdd = 5;
  chip->Dynamic.ElementAdd = 8;
  chip->Dynamic.AbilityType = 1;
  chip->Dynamic.AbilityLevel = 2;
  chip->Dynamic.AbilityMaxLevel = 5;
  // The player's class serves as the index, so the bonus fits whichever class the fixture starts
  // with.
  chip->Dynamic.BonusClass[static_cast<std::size_t>(Global::player->Avatar.VessaClass)] = true;
  chip->Static.CostCP = 20;
  const auto rows = [&] { return Texts(*details->object->Find("Detail")); };

  details->Show(chip);
  EXPECT_EQ(rows(),
            "Level 30 of 30|Cost 12|Element +9|HP +30|CP +6|Bonus for|Hunter|Ability: \nLv.2 of 5\nCP: 20|"
            "The chip's next level in 0 pt|");
  EXPECT_TRUE(details->object->Find("UIChipFavoriteButton")->IsActive());
  // Under another chip the cost row has to go, and the note about the link bonus takes its place
  // after the level.
  details->Show(chip, {.isChild = true, .isLinked = true});
  EXPECT_THAT(rows(), testing::StartsWith("Level 30 of 30|Link bonus\nWhat it adds under another chip|Element "));
  EXPECT_THAT(rows(), testing::Not(testing::HasSubstr("Cost")));

  // This has to be a copy, or lowering its levels would lower those of the chip too. The
  // differences are 30 - 27 = 3 and 2 - 1 = 1.
  auto before = New<Chip::BaseData>(*chip);
  before->Dynamic.Level = 27;
  before->Dynamic.AbilityLevel = 1;
  details->Show(chip, {.before = before});
  EXPECT_THAT(rows(), testing::StartsWith("Level 30 of 30 +3|"));
  EXPECT_THAT(rows(), testing::HasSubstr("Lv.2 +1\n"));

  Parameter::ChipDictionary::ChipDataForDictionary entry;
  entry.baseData = chip;
  entry.dictionaryNo = 40;
  entry.limitBit = 4;  // its figures are known, its name and ability aren't
  details->ShowEntry(entry, false);
  EXPECT_EQ(rows(), "Highest level 30|Cost 12|Element +9|Highest HP +30|Highest CP +6|Bonus for|Hunter|Ability:\n?|");
  EXPECT_THAT(Texts(*details->object), testing::HasSubstr("No.40|?|"));
  EXPECT_EQ(chip->Dynamic.AbilityLevel, 2);  // showing it at its highest level hasn't changed it
}

TEST_F(DetailsTest, ChipsShowInPicturesWhatTheyTakeAndWhomTheyHelp) {
  // The fixture deployed only the interface texts; this content has the texts of the chips as
  // well.
  StandInContent content;
  AddInterfaceTexts(content);
  AddChips(content);
  content.text.Deploy();
  auto* details = SceneObject::New("Details", Scene::scene->world2D)->Add<ChipDetails>();
  auto chip = Own(Make<Chip::BaseData>(KindID::Chip, TypeID::Darker, "Spark"));
  const auto pictures = [&](const ChipDetailView& view) {
    details->Show(chip, view);
    driver.Frame();
    std::string seen;
    // The counter starts again at 0 for each set of signs, since Framed is a position within its
    // own set. The framed picture is marked with an exclamation mark, and sets named "Icon" are
    // left out.
    for (auto* signs : details->object->Find("Detail")->GetAllBelow<Signs>())
      for (int i = 0; auto& picture : signs->Pictures())
        if (signs->object->name != "Icon") seen += picture + (i++ == signs->Framed() ? "! " : " ");
    return seen;
  };
  // A chip that is rarer than its parent takes one more, drawn with a picture of its own. A parent
  // rarity of -1 means that there is no parent, so it must not count as a lower one, although it
  // is the smaller number. A cost of 0 still gets a picture.
  const struct {
    int cost, parentRarity;
    const char* marks;
  } cases[] = {{2, chip->Rarity - 1, "cost_num cost_num cost_num2 "},
               {2, chip->Rarity, "cost_num cost_num "},
               {2, -1, "cost_num cost_num "},
               {0, -1, "cost_0 "}};
  for (auto& [cost, parentRarity, marks] : cases) {
    chip->ChildSkillEffect = {.SkillCost = cost, .Abilityid = 1};
    EXPECT_EQ(pictures({.isChild = true, .parentRarity = parentRarity}), marks);
  }
  Global::player->Avatar.VessaClass = Definition::VessaClass::Force;
  // The marked places are 0, 2 and 6, for hunter, force and braver. The player is a Force, so the
  // middle one is framed.
  chip->Dynamic.BonusClass = {true, false, true, false, false, false, true, false};
  EXPECT_EQ(pictures({}), "class_hunter class_force! class_braver ");
}

TEST_F(DetailsTest, LeadToTheQuestsOnlyWhereThePlayerMayLeave) {
  auto* details = SceneObject::New("Details", Scene::scene->world2D)->Add<ChipDetails>();
  const auto chip = Own(Make<Chip::BaseData>(KindID::Chip, TypeID::Darker, "Spark"));
  const auto source = New<Tarvex::Common::O::Item::ChipDropSource>();
  source->dropText = "Special quests";
  source->isQuestOpen = true;
  Global::chipDropSouceDataList = {{ItemSerializer::MasterNO::MasterNOToLong(*chip), source}};
  // The quest is open in both rounds, so only the quick menu decides whether the button works. The
  // source itself is named either way.
  for (const bool isFree : {false, true}) {
    Global::quickMenu->SetVisible(isFree);
    details->Show(chip, {.hasDropSource = true});
    EXPECT_THAT(Texts(*details->object), testing::HasSubstr("Special quests"));
    EXPECT_EQ(details->object->FindBelow("ChipDropJump")->Get<UIButton>()->bEnable, isFree);
  }
}

TEST_F(DetailsTest, DefencesStandOutWhereLinkSkillsRaiseThem) {
  auto* status = SceneObject::New("Status", Scene::scene->world2D)->Add<GuardWindowStatus>();
  // Nothing is linked here, so the figures appear unchanged, in the order defence, reflexes,
  // mental.
  Global::player->Status = {.Defense = 10, .Reflexes = 20, .Mental = 30};
  status->SetViewStatus();
  EXPECT_EQ(Texts(*status->object), "10|20|30|");
}

namespace {
// A small scene with a list that makes way for the details of one item. Scenes are loaded by name
// alone, so the item comes in through the static member shown, which has to be set before Load and
// reset afterwards.
struct DetailScreen : MenuBaseScene {
  MenuLayout layout{world2D, ""};
  Child<CMotion::Possession> list{world2D, "List", Hidden};
  // Has to be declared after list, because members are built in the order of their declaration and
  // this one is placed inside it.
  Child<TextMesh> listTitle{list, "Title", [](TextMesh& part) { part.text = "The list"; }};
  static inline Ref<CommonData> shown;

  void CallStart() override { Run(CoShow()); }
  Task CoShow() {
    co_await CoOpenWindow(list);
    // Nothing has to follow here to bring the list back: it is expected to be in view again once
    // the details are closed.
    co_await CoShowItem(shown);
  }
};
}  // namespace

TEST_F(DetailsTest, AreOpenUntilThePlayerClosesThem) {
  StandIn server(folder.path / "account.json");
  URL::CurrentServiceAPI = server.Url();
  const std::string address = server.Url().substr(0, server.Url().size() - 1);
  URL::UseServers(address, address);
  std::vector<std::string> locks;
  // The first lock is asked for twice but must get here only once, so the second entry is the
  // unlocking. That one is refused with the result 250.
  server.On([&](StandInCall& call, ChangeItemStateResponse&) {
    locks.push_back(call.fields.at("ITEMNO") + " " + call.fields.at("LOCK"));
    if (locks.size() == 2) call.result = 250;
  });
  Global::comm->Call(Api::VeltraneLogin("ID", "", 1, "device", "1.0.0", "android"));
  driver.Wait(1);

  auto sword = Own(Sword(300));
  sword->Dynamic.Attribute = MagicAttribute::Ice;
  sword->Dynamic.AttributeValue = 30;
  DetailScreen::shown = sword;
  Scenes::Register(Shape<DetailScreen>("DetailScreen"));
  Scenes::Load("DetailScreen");
  driver.Expect("Blade");
  driver.ExpectGone("The list");

  Scene::Message("MasteryLevel");
  driver.Expect("The higher your level");
  driver.Press("UIDialogCloseButton");

  const std::string number = std::to_string(sword->ItemNO);
  // std::exchange returns the old value and leaves true behind, so the first request gets garbage
  // and all later ones pass. The lambda is mutable because it changes its own flag. It is set only
  // after the login, so that the request to lock is the one it hits.
  server.fault = [isOver = false](auto&) mutable {
    return std::exchange(isOver, true) ? StandIn::Fault::None : StandIn::Fault::Garbage;
  };
  driver.Press("UIFavoriteButton");
  driver.Press("UIDialogYesButton");  // ask again for the answer, which was no good
  driver.Wait(1);
  EXPECT_TRUE(sword->Dynamic.IsLock);
  // The item must stay locked, so the view may not change its state before the server has agreed.
  driver.Press("UIFavoriteButton");  // the server refuses
  driver.Press("UIDialogCloseButton");
  EXPECT_TRUE(sword->Dynamic.IsLock);
  EXPECT_THAT(locks, testing::ElementsAre(number + " 1", number + " 0"));
  driver.Press("UICloseButton");
  driver.Expect("The list");
  driver.ExpectGone("Blade");
  URL::CurrentServiceAPI.clear();
  // The static reference would otherwise keep the item alive beyond the test.
  DetailScreen::shown = nullptr;
}

TEST_F(DetailsTest, TheChipOpensItsPictureAndItsPages) {
  auto chip = Own(Make<Chip::BaseData>(KindID::Chip, TypeID::Darker, "Spark"));
  chip->Awakening.IsAwakening = true;
  // Each state has its own text on the second page: 2 of 5 reads "Level 2", 5 of 5 reads "MAX",
  // and the entry at level 0 reads "No skill yet".
  chip->Awakening.Skills = {{.Level = 2, .MaxLevel = 5}, {.Level = 5, .MaxLevel = 5}};
  chip->Awakening.AllSkills.push_back({.Level = 0, .MaxLevel = 5});
  DetailScreen::shown = chip;
  Scenes::Register(Shape<DetailScreen>("DetailScreen"));
  Scenes::Load("DetailScreen");
  driver.Press("UIChipPageButton");
  for (auto text : {"Page 2 of 2", "Level 2", "MAX", "No skill yet"}) driver.Expect(text);
  driver.Press("UIChipPageButton");  // and round again
  driver.Expect("Page 1 of 2");
  driver.Press("ChipImage");
  // The picture opens as a dialog above the details, so it has to be closed before their own close
  // button is pressed.
  driver.Press("UIDialogCloseButton");
  driver.Press("UICloseButton");
  driver.Expect("The list");
  DetailScreen::shown = nullptr;

  auto* details = SceneObject::New("Details", Scene::scene->world2D)->Add<ChipDetails>();
  // Ownership goes by the number: the chip was given to the player above, but under another one,
  // so the button to lock it has to go.
  chip->ItemNO = FirstOwn - 1;  // somebody else's
  details->Show(chip);
  EXPECT_FALSE(details->object->Find("UIChipFavoriteButton")->IsActive());
}
