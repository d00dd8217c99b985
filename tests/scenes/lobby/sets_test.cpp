#include "base/format.hpp"
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/chip.hpp"
#include "net/messages/item_messages.hpp"
#include "net/messages/survival.hpp"
#include "net/result_id.hpp"
#include "state/give_away.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/my_sets.hpp"
#include "state/palette_edits.hpp"
#include "state/session.hpp"
#include "ui/item_ui_parameter.hpp"

using namespace Tarvex::Common::O;

namespace {
constexpr int64_t Ember = 20000001, Night = 20000003, Thorn = 20000004, OakBlade = 20000014, GreyBlade = 20000015,
                  ArmPlate = 20000019, FieldDress = 20000022, GalaDress = 20000023, SteelArms = 20000025,
                  BrassArms = 20000026, SteelLegs = 20000027;

struct EquipmentEditorsTest : LobbyScreen {
  // Refers to the server's side. Reading it shows what was sent, not what the screen believes.
  Character::CharaDetailInfo& details = server.account.details;

  // Gives the tests one filled palette. Slot 1 holds Night, slot 3 holds Ember and the slot
  // between them is empty, so a shift of chips would be noticed.
  EquipmentEditorsTest() {
    details.palettes.resize(1);
    details.palettes[0].weapon = OakBlade;
    details.palettes[0].Unit_ARM = ArmPlate;
    details.palettes[0].chipslot0 = Night;
    details.palettes[0].chipslot2 = Ember;
  }
  // Presses a button that asks for confirmation and agrees to it.
  void Answer(const char* button) {
    driver.Press(button);
    driver.Press("UIDialogYesButton");
    driver.Wait(1);
  }
  void Leave() {
    driver.Press("UIReturnButton");
    driver.Expect("LobbyScene");
  }
  // Another chip of the pack like Thorn, which costs so much under others.
  int64_t AddThorn(int linkCost) {
    auto chip = details.itemsInPack[3];
    // Copying the chip copies just references to its parameters. Both levels are cloned here,
    // because writing the cost into the shared object would change Thorn as well. The cast throws
    // if the fourth item is no chip.
    auto extras = New<Item::ChipExParams>(dynamic_cast<const Item::ChipExParams&>(*chip.exparams));
    extras->boostSkill = New<Item::ChipBoostSkill>(*extras->boostSkill);
    extras->boostSkill->skillCost = linkCost;
    chip.exparams = Ref<Item::CharaItemExParams>(extras);
    // One more than the last item's number. This is unique as long as the last item in the pack
    // has the highest number.
    chip.itemno = details.itemsInPack.back().itemno + 1;
    details.itemsInPack.push_back(chip);
    return chip.itemno;
  }
};
}  // namespace

TEST_F(EquipmentEditorsTest, ASetBringsBackWhatWasInThePalette) {
  details.palettes[0].childrenChip = {{.parentItemNo = Night, .childItemNos = {Thorn, 0, 0}}};
  Open("LobbyEquipmentScene");
  driver.Press("UIMySetMenuButton");
  // Moves on to the second set, which is why the later checks look at index 1.
  driver.Press("UISetRightButton");
  Answer("UI_SaveButton");
  driver.Press("UIReturnButton");
  driver.Press("ChipWeapon");
  driver.Press("ViewNameButton");
  driver.Press("Line/EquipPaletteIcon2");
  driver.Press("UIEquipButton");
  driver.Expect("Grey Blade 140");  // its power, which the list hides now
  // Declined first, to see that the chips stay, and then accepted, so that the set has something
  // to bring back.
  driver.Press("UIChipAllReleaseButton");
  driver.Press("UIDialogNoButton");
  driver.Wait(1);
  driver.Expect("Night");
  Answer("UIChipAllReleaseButton");
  driver.Press("UIMySetMenuButton");
  Answer("UI_CallButton");
  driver.Press("UIReturnButton");
  Leave();
  // The weapon and the chips were changed and restored, so comparing the end with the beginning
  // finds nothing to send.
  EXPECT_EQ(Calls("ChangeMobilePalette"), 0);  // all is as it was

  Open("LobbyEquipmentScene");  // the second time, on another palette
  driver.Press("UIMySetMenuButton");
  driver.Expect("2 / 10");
  // Calls the set into a palette that was empty on the server's side, so what arrives there, child
  // chips included, can come only from the set.
  driver.Press("UIPaletteRightButton");
  Answer("UI_CallButton");
  Answer("UIDeleteButton");
  driver.Press("UIReturnButton");
  Leave();
  EXPECT_EQ(details.selectPaletteNo, 1);
  EXPECT_EQ(details.palettes[1].weapon, uint64_t{OakBlade});
  EXPECT_EQ(details.palettes[1].Unit_ARM, uint64_t{ArmPlate});
  EXPECT_EQ(details.palettes[1].chipslot2, uint64_t{Ember});
  ASSERT_EQ(details.palettes[1].childrenChip.size(), 1u);
  EXPECT_THAT(details.palettes[1].childrenChip[0].childItemNos, testing::ElementsAre(Thorn, 0, 0));
  // Deleting empties the second set but must not shorten the list, or later sets would move up a
  // place.
  ASSERT_EQ(details.mySetPalette.size(), 10u);  // empty ones keep their place
  EXPECT_EQ(details.mySetPalette[1].palette[0].weapon, 0u);
}

// Ember helps its companion's weapon, the Grey Blade.
TEST_F(EquipmentEditorsTest, AWeaponHasTheHelpOfTheChipsInItsSet) {
  details.palettes[0].weapon = GreyBlade;
  Open("LobbyEquipmentScene");
  Global::player->Amass.Level = 1;  // 94 without that help
  driver.Press("UIMySetMenuButton");
  Answer("UI_SaveButton");
  // Turns to another palette, so that the power of 140 has to come from the Ember inside the set
  // and not from chips in use.
  driver.Press("UIPaletteRightButton");
  driver.Expect("Grey Blade 140");
}

TEST_F(EquipmentEditorsTest, SetsRememberWhatThePlayerHasLost) {
  Open("LobbyEquipmentScene");
  auto& worn = *Global::player->Equipment;
  // The second child place is used because the server's list knows just the first one. This link
  // can survive only in the user data.
  PaletteEdits::PutChild(worn.Palette[0], PaletteEdits::ChipSlot::Slot1, 1, Thorn);
  MySets::Put(9, worn.Palette[0]);
  EXPECT_EQ(worn.mySetPalettes.size(), 10u);
  // As long as a change is marked as unsent, the player's own copy would count in any case. With
  // the mark gone the two sources really have to be weighed.
  Global::system->UserData.Chara().favoriteEquipmentPalettes[9].Weapon.isChanged = false;  // it has been sent
  // As after the next login: the server knows only first child chips, and leaves out what isn't there.
  worn.mySetPalettes[9].ChildrenChip.clear();
  worn.mySetPalettes[9].Weapon = {};
  Global::player->RemoveItem(OakBlade);
  // An empty place in the server's list doesn't erase what is remembered, even though the blade
  // has left the pack.
  EXPECT_EQ(MySets::At(9).Weapon.ItemNO, OakBlade);
  EXPECT_EQ(PaletteEdits::ChildAt(MySets::At(9), PaletteEdits::ChipSlot::Slot1, 1), Thorn);
  // A weapon that the server does name wins over the remembered one.
  worn.mySetPalettes[9].Weapon.ItemNO = GreyBlade;  // changed on another device
  EXPECT_EQ(MySets::At(9).Weapon.ItemNO, GreyBlade);

  // Without the server's list the remembered set is used again. Its blade no longer exists, so
  // calling it leaves the weapon empty but still brings Night.
  worn.mySetPalettes.clear();
  MySets::Select(9);
  driver.Press("UIMySetMenuButton");
  driver.Expect("Some of this set is missing.");
  Answer("UI_CallButton");
  EXPECT_EQ(worn.Palette[0].Weapon.ItemNO, 0);
  EXPECT_EQ(worn.Palette[0].Chip[0].ItemNO, Night);
}

// A server takes no palette with anything that lies there.
TEST_F(EquipmentEditorsTest, ASetBringsNothingFromBeyondThePacksRoom) {
  Open("LobbyEquipmentScene");
  PaletteEdits::PutChild(PaletteEdits::InUse(), PaletteEdits::ChipSlot::Slot1, 0, Thorn);
  MySets::Put(0, PaletteEdits::InUse());
  Answer("UIChipAllReleaseButton");
  // Another weapon is put on first, so that an empty place afterwards shows that the set was
  // really applied.
  PaletteEdits::PutWeapon(PaletteEdits::InUse(), GreyBlade);
  // Marks the items as lying beyond the pack's room. Night stays unmarked and is the one chip that
  // may come back.
  for (const int64_t item : {OakBlade, ArmPlate, Ember, Thorn}) Global::item->Item(item)->IsPackOverFlow = true;
  driver.Press("UIMySetMenuButton");
  driver.Expect("Some of this set is missing.");
  Answer("UI_CallButton");
  const auto& palette = PaletteEdits::InUse();
  EXPECT_EQ(palette.Weapon.ItemNO, 0);
  EXPECT_EQ(palette.Unit[1].ItemNO, ArmPlate);  // is still worn
  EXPECT_EQ(palette.Chip[0].ItemNO, Night);
  EXPECT_EQ(palette.Chip[2].ItemNO, 0);
  EXPECT_EQ(PaletteEdits::ChildAt(palette, PaletteEdits::ChipSlot::Slot1, 0), 0);
}

TEST_F(EquipmentEditorsTest, ASetThatTheServerHasNotGotOutlivesTheGame) {
  bool isBroken = true;
  // Chosen by the call's name, since this type of answer doesn't tell which request is meant.
  server.On("ChangeCharaMySet", [&](StandInCall& call, Response::ReceiveSBattleRankingRewardResponse&) {
    if (isBroken) call.result = ResultID::FAILED_ITEM_NOT_HAVING;
  });
  Open("LobbyEquipmentScene");
  driver.Press("UIMySetMenuButton");
  Answer("UI_SaveButton");
  driver.Press("UIReturnButton");
  driver.Press("UIDialogCloseButton");
  Leave();
  // A new session stands for a restart of the game; the set can come back only from what was
  // stored in the user data.
  Global::session = std::make_unique<Session>();
  auto& worn = *Global::player->Equipment;
  worn.mySetPalettes.assign(10, worn.Palette[5]);  // as the server has them: empty
  // The server's ten sets are empty, yet the unsent one is still shown, because its change was
  // never accepted.
  EXPECT_EQ(MySets::At(0).Weapon.ItemNO, OakBlade);
  isBroken = false;
  Open("LobbyEquipmentScene");
  driver.Press("UIMySetMenuButton");
  // Opening and leaving the menu without a new edit is enough to send the waiting set again. With
  // the refused attempt that makes two calls.
  driver.Press("UIReturnButton");
  Leave();
  EXPECT_EQ(Calls("ChangeCharaMySet"), 2);  // it has now
  EXPECT_EQ(MySets::At(0).Weapon.ItemNO, OakBlade);
}

TEST_F(EquipmentEditorsTest, ANewDeviceKeepsTheNamesOfSets) {
  // The server knows a name and no equipment. Saving into this set must send the name along
  // instead of overwriting it with nothing.
  details.mySetPalette.resize(1);
  details.mySetPalette[0].paletteName = "Dragons";
  Open("LobbyEquipmentScene");
  driver.Press("UIMySetMenuButton");
  driver.Expect("Dragons");
  Answer("UI_SaveButton");
  // Leaves by the quick menu and not by the return button, so the saving has to happen on this way
  // too.
  OrderToLeave("LobbyClassScene");  // straight from there
  driver.Expect("LobbyClassScene");
  ASSERT_EQ(details.mySetPalette.size(), 10u);
  EXPECT_EQ(details.mySetPalette[0].paletteName, "Dragons");
}

TEST_F(EquipmentEditorsTest, ChipsAreLinkedUpToTheLimit) {
  // Copies of Thorn that differ in cost, so the cards can be told apart by their order and the
  // limit of 5 can be met exactly.
  const int64_t three = AddThorn(3), two = AddThorn(2);
  AddThorn(1);
  Open("LobbyEquipmentScene");
  // Reads the child chips of Night, which lies in slot 1, from the player's own palette before
  // anything is sent.
  const auto child = [](int place) {
    return PaletteEdits::ChildAt(PaletteEdits::InUse(), PaletteEdits::ChipSlot::Slot1, place);
  };
  const auto link = [&](const char* place, const char* card) {
    driver.Press(place);
    driver.Press(card);
    driver.Press("UIEquipButton");
  };
  driver.Press("UIChildEquipmentButton");
  link("Chip00", "ChipPaletteIcon1");  // the dearest comes first
  EXPECT_EQ(child(0), three);
  link("Chip01", "ChipPaletteIcon2");  // 3 + 2: just enough
  EXPECT_EQ(child(1), two);
  driver.Expect("5/5");

  driver.Press("Chip01");
  driver.Press("ChipPaletteIcon1");  // it is in use here
  // The first card is the chip already linked at the first place, so it may be looked at but not
  // linked a second time.
  driver.ExpectGone("UIEquipButton");
  driver.Press("UIChipReleaseButton");
  EXPECT_EQ(child(1), 0);
  driver.Press("UIReturnButton");
  Leave();
  ASSERT_EQ(details.palettes[0].childrenChip.size(), 1u);
  // Just the chip that was kept is sent; the released place is 0 again.
  EXPECT_THAT(details.palettes[0].childrenChip[0].childItemNos, testing::ElementsAre(three, 0, 0));
}

TEST_F(EquipmentEditorsTest, FriendsGetWhatThePlayerLends) {
  Open("LobbyAssistChipScene");
  driver.Press("ChipWeapon");
  driver.Press("Line/EquipPaletteIcon2");
  driver.Press("UIEquipButton");
  driver.Press("BoostPalettIcon");
  driver.Press("Night");
  driver.Press("UIEquipButton");
  driver.Press("Chip00");
  driver.Press("Thorn");
  driver.Press("UIEquipButton");
  // Until the server has agreed, the choice lives on the screen alone. The player's data follow
  // after leaving.
  EXPECT_EQ(Global::player->Equipment->AssistChipItemNo, 0);
  Leave();
  EXPECT_EQ(details.assistChipItemNo, Night);
  EXPECT_EQ(details.assistChildChipItemNo, Thorn);
  EXPECT_EQ(details.assistWeaponItemNo, Global::player->Equipment->AssistWeaponItemNo);
  // Things that are lent count as in use, so they can't be given away or sold, neither the child
  // chip nor the weapon.
  EXPECT_TRUE(GiveAway::IsInUse(Thorn));
  ItemUIParameter weapon;
  weapon.Setup(details.assistWeaponItemNo);
  EXPECT_TRUE(weapon.ProhibitSale());

  Open("LobbyAssistChipScene");  // the second time
  driver.Expect("Thorn");
  driver.Press("BoostPalettIcon");
  driver.Press("UIChipReleaseButton");
  driver.ExpectGone("Thorn");  // it was linked to the chip
  server.On([](StandInCall& call, Response::AssistChipResponse&) { call.result = ResultID::FAILED_ITEM_NOT_HAVING; });
  driver.Press("UIReturnButton");
  driver.Press("UIDialogCloseButton");
  // The refusal restores both the chip and the one linked to it. Leaving has to work afterwards,
  // although the handler would still refuse.
  driver.Expect("Thorn");  // refused: all is as it was
  EXPECT_EQ(Global::player->Equipment->AssistChipItemNo, Night);
  Leave();
}

// What is lent has gone from the pack, and the server doesn't want to hear of it.
TEST_F(EquipmentEditorsTest, NobodyIsKeptWhereHisFriendsAreLentChips) {
  constexpr int64_t lost = 123;
  server.On([](StandInCall& call, Response::AssistChipResponse& reply) {
    // The server reports a lent chip that isn't in the pack. Only requests that name a chip are
    // refused, so opening the screen still works.
    reply.chipItemNo = lost;
    if (call.fields.contains("CHIPITEMNO")) call.result = ResultID::FAILED_ITEM_NOT_HAVING;
  });
  Open("LobbyAssistChipScene");
  // The first attempt to leave ends in the refusal. The second, inside `Leave`, must get out
  // instead of meeting the same dialog again.
  driver.Press("UIReturnButton");
  driver.Press("UIDialogCloseButton");
  Leave();
}

TEST_F(EquipmentEditorsTest, ClothesAreChangedInOneRequest) {
  details.equip.equip_part3 = FieldDress;
  Open("LobbyGuardEquipmentScene");
  driver.Press("ChipCostume");
  driver.Press("Field Dress");
  driver.Press("UIEquipButton");
  driver.Expect("You wear this already");
  driver.Press("UIDialogCloseButton");
  driver.Press("UICloseButton");
  driver.Press("Gala Dress");
  driver.Press("UIEquipButton");
  // `Leave` presses the same button right after this message. The two presses together may send
  // the change just once.
  Scene::Message("UIReturnButton");
  Leave();
  EXPECT_EQ(Calls("ChangeEquipAsync"), 1);
  EXPECT_EQ(details.equip.equip_part3, uint64_t{GalaDress});

  Open("LobbyGuardEquipmentScene");
  driver.Press("ChipCostume");
  driver.Press("Field Dress");
  driver.Press("UIEquipButton");
  // Registered after the choice, so it meets the request sent on leaving. Here a refusal leads to
  // the title and not back to the screen.
  server.On([](StandInCall& call, Response::ChangeEquipResponse&) { call.result = ResultID::FAILED_ITEM_NOT_HAVING; });
  driver.Press("UIReturnButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("TitleScene");
}

TEST_F(EquipmentEditorsTest, CastsDoNotGoOutWithoutTheArmsThatTheyHave) {
  server.account.character.racetype = Character::RaceType::Cast;
  // Legs without arms: the screen must hold the player back until arms are chosen, and then send
  // them without losing the legs.
  details.equip.equip_part5 = SteelLegs;
  Open("LobbyGuardEquipmentScene");
  driver.Press("UIReturnButton");
  driver.Expect("Choose arms.");
  driver.Press("UIDialogCloseButton");
  driver.Press("ChipParts2");
  driver.Press("Brass Arms");
  driver.Press("UIEquipButton");
  Leave();
  EXPECT_EQ(details.equip.equip_part4, uint64_t{BrassArms});
  EXPECT_EQ(details.equip.equip_part5, uint64_t{SteelLegs});

  details.equip.equip_part4 = 0;
  // With both pairs of arms gone from the pack there is nothing to choose, so the same rule must
  // not lock the player in.
  std::erase_if(details.itemsInPack, [](auto& item) { return item.itemno == SteelArms || item.itemno == BrassArms; });
  Open("LobbyGuardEquipmentScene");
  Leave();
}

TEST_F(EquipmentEditorsTest, TheQuickMenuLeadsAwayFromEverywhere) {
  // Each place is a scene and the presses that lead deeper into it, from the bare screen to an
  // open dialog or a chosen card. A new state of these screens belongs in this table.
  const struct {
    const char* scene;
    std::vector<const char*> presses;
  } places[]{{"LobbyEquipmentScene", {"UIChildEquipmentButton"}},
             {"LobbyEquipmentScene", {"UIChildEquipmentButton", "Chip00"}},
             {"LobbyEquipmentScene", {"UIChildEquipmentButton", "Chip00", "Thorn"}},
             {"LobbyEquipmentScene", {"UIMySetMenuButton"}},
             {"LobbyEquipmentScene", {"UIMySetMenuButton", "UI_SaveButton", "UIDialogNoButton"}},
             {"LobbyEquipmentScene", {"ChipWeapon"}},
             {"LobbyEquipmentScene", {"ChipWeapon", "Line/EquipPaletteIcon1"}},
             {"LobbyAssistChipScene", {}},
             {"LobbyAssistChipScene", {"BoostPalettIcon"}},
             {"LobbyAssistChipScene", {"BoostPalettIcon", "Night"}},
             {"LobbyAssistChipScene", {"ChipWeapon"}},
             {"LobbyGuardEquipmentScene", {}},
             {"LobbyGuardEquipmentScene", {"ChipCostume"}},
             {"LobbyGuardEquipmentScene", {"ChipCostume", "Field Dress"}}};
  for (auto& [scene, presses] : places) {
    // The scene and the last press name the place in a failure; without presses the scene stands
    // alone, since `back()` needs an element.
    SCOPED_TRACE(scene + std::string(presses.empty() ? "" : presses.back()));
    Open(scene);
    for (auto* press : presses) driver.Press(press);
    // The order comes with dialogs and choices still open, and the lobby must be reached without a
    // further press.
    OrderToLeave("LobbyScene");
    driver.Expect("LobbyScene");
  }
}
