#include "definitions/global.hpp"
#include "drawing/picture_choice.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "net/messages/character_messages.hpp"
#include "net/result_id.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/palette_edits.hpp"
#include "status/palette_status.hpp"
#include "ui/quick_menu.hpp"

using Definition::Item::ChipSlot;
using Tarvex::Common::O::Response::ChangeMobilePaletteResponse;

struct PaletteTest : LobbyScreen {
  // The tests rely on the costs of these chips: Star costs 20, Ember 6 (26 with Star) and Frost 6
  // (12 with Ember).
  static constexpr int64_t Ember = 20000001, Frost = 20000002, Star = 20000010;

  // The order counts: the slot opens the list, the chip in it is chosen, and only the last button
  // puts it in. Where a refusal is expected, its dialog is still open when this returns.
  void Equip(const char* slot, const char* chip) {
    driver.Press(slot);
    driver.Press(chip);
    driver.Press("UIEquipButton");
  }
  // Reads what the server holds, so edits not yet sent don't show here. A number beyond the last
  // palette throws instead of giving a wrong one.
  const Tarvex::Common::O::Character::Palette& Saved(std::size_t palette = 0) const {
    return server.account.details.palettes.at(palette);
  }
};

TEST_F(PaletteTest, TheServerHearsOfChangesWhenThePlayerLeaves) {
  Open("LobbyClassScene");
  Global::account->Account->passedNewTutorial = true;
  Global::system->SetTutorialProgress(5, false);
  Global::quickMenu->SetVisible(true);
  for (auto* button : {"UIQuickMenuButton", "UIGotoFormationButton", "UIGotoEquipmentButton"}) driver.Press(button);
  Equip("Palette0", "Ember");
  Equip("Palette4", "Frost");
  driver.Expect("12/60");  // what they cost
  driver.Expect("741");    // and how good they are together
  // Paging left from the first palette wraps round to the sixth, which has index 5 in the checks
  // below.
  driver.Press("PagingButtonL");
  driver.Expect("6 / 6");
  Equip("Palette0", "Ember");
  EXPECT_EQ(Calls("ChangeMobilePalette"), 0);
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  // One call carries the changes to both palettes as well as the number of the selected one.
  EXPECT_EQ(Calls("ChangeMobilePalette"), 1);
  EXPECT_EQ(Saved().chipslot0, Ember);
  EXPECT_EQ(Saved().chipslot4, Frost);
  EXPECT_EQ(Saved(5).chipslot0, Ember);
  EXPECT_EQ(server.account.details.selectPaletteNo, 5);

  Open("LobbyEquipmentScene");  // the second time
  driver.Expect("Ember");
  // Right from the sixth palette wraps to the first, where Frost was put in slot 4. Paging back
  // restores the selection, so nothing differs from what was saved and no second call is made.
  driver.Press("PagingButtonR");
  driver.Expect("Frost");
  driver.Press("PagingButtonL");  // back to what it was
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(Calls("ChangeMobilePalette"), 1);
}

TEST_F(PaletteTest, ALinkedChipMakesThePlayerStronger) {
  constexpr int64_t tower = 20000009;
  auto& palette = server.account.details.palettes[0];
  palette.chipslot0 = Star;
  // The palette is changed on the server only, so each measurement logs in again to bring the
  // change to the device before the status is computed.
  const auto defence = [this] {
    LogIn();
    return GameCalc::PaletteStatus(false).Status.Defense;
  };
  const int before = defence();
  // A link names its parent chip by item number, and a 0 among the children is an empty place.
  // That is why Child0 has a picture below and Child1 doesn't.
  palette.childrenChip = {{.parentItemNo = Star, .childItemNos = {tower, 0, 0}}};
  EXPECT_GT(defence(), before);
  Open("LobbyEquipmentScene");
  const auto seenAt = [](const char* place) { return PictureChoice::OfIcon(*Scene::scene->world2D->FindBelow(place)); };
  EXPECT_NE(seenAt("Child0"), "empty");
  EXPECT_EQ(seenAt("Child1"), "empty");
  driver.Press("Palette1");
  driver.Press("Tower", 0.5f);  // can only be looked at here
  driver.Expect("UICloseButton");
  driver.ExpectGone("UIEquipButton");
}

TEST_F(PaletteTest, SaysWhyAChipDoesNotGoIntoTheSlot) {
  // The limit leaves room for Star and Ember and nothing more: 20 + 6 = 26. It is set before the
  // scene opens so that the device learns of it.
  server.account.details.chipCost = 26;
  Open("LobbyEquipmentScene");
  Equip("Palette0", "Star");   // 20
  Equip("Palette1", "Ember");  // exactly the limit
  driver.Expect("26/26");
  // With 26 of 26 used, another chip is refused and slot 2 stays empty for the move further down.
  Equip("Palette2", "Bread");
  driver.Expect("Your chips would cost more");
  driver.Press("UIDialogCloseButton");
  Equip("Palette0", "Star");
  driver.Expect("is there already");
  driver.Press("UIDialogCloseButton");
  // A chip can be in one slot only, so its old slot is emptied. Its 20 is not counted twice
  // either, or the move would break the limit.
  Equip("Palette2", "Star");  // it moves there
  EXPECT_EQ(PaletteEdits::InUse().Chip[0].ItemNO, 0);
  EXPECT_EQ(PaletteEdits::InUse().Chip[2].ItemNO, Star);
  driver.Press("Palette1");
  driver.Press("UIChipReleaseButton");
  driver.ExpectGone("Ember");

  Equip("Palette0", "Ember");
  // Without Ember the palette still costs 20, twice the new limit, so releasing Ember means that
  // Star has to go too. The limit is lowered only now because Ember could not have been put in
  // under it.
  Global::player->Amass.ChipCostMax = 10;  // as if it made the other one cheaper
  for (auto* answer : {"UIDialogNoButton", "UIDialogYesButton"}) {
    // Checked at the start of both rounds: the second time it shows that answering no left Star
    // where it was.
    EXPECT_EQ(PaletteEdits::InUse().Chip[2].ItemNO, Star);
    driver.Press("Palette0");
    driver.Press("UIChipReleaseButton");
    driver.Press(answer);
  }
  driver.ExpectGone("Ember");
  EXPECT_EQ(PaletteEdits::InUse().Chip[2].ItemNO, 0);
}

TEST_F(PaletteTest, AsksBeforeAnotherWeaponTakesChipsOut) {
  Open("LobbyEquipmentScene");
  using enum Definition::WeaponType;
  const auto chips = Global::item->GetRegularChip();
  // Looks for a chip that a sword takes and an assault rifle doesn't, so that changing to the Long
  // Rifle must raise the question. The search doesn't depend on the order of the test items, and
  // the assertion below stops the test before an end iterator is dereferenced.
  const auto art = std::ranges::find_if(chips, [](auto& chip) {
    return GlobalItem::CheckEquipableChip(Sword, *chip) && !GlobalItem::CheckEquipableChip(AssaultRifle, *chip);
  });
  ASSERT_NE(art, chips.end());
  for (auto* button : {"ChipWeapon", "ViewNameButton", "UIReturnButton"}) driver.Press(button);
  for (auto& [chip, question] :
       {std::pair((*art)->ItemNO, "This weapon needs other chips"), {Star, "Some chips cost too much"}}) {
    // Star fits a limit of exactly 20 and is too dear once it is 10. The limit is raised again in
    // each round because the round before left it at 10.
    Global::player->Amass.ChipCostMax = 20;
    PaletteEdits::PutChip(PaletteEdits::InUse(), ChipSlot::Slot1, chip);
    Global::player->Amass.ChipCostMax = 10;  // as if the old weapon made chips cheaper
    for (auto* button : {"ChipWeapon", "Long Rifle", "UIEquipButton"}) driver.Press(button);
    driver.Expect(question);
    for (auto* button : {"UIDialogNoButton", "UICloseButton", "UIReturnButton"}) driver.Press(button);
    // Answering no must leave the old chip in its slot, and the way back out of the weapon pages
    // must not drop it either.
    EXPECT_EQ(PaletteEdits::InUse().Chip[0].ItemNO, chip);
  }
}

// The server would refuse the whole palette.
TEST_F(PaletteTest, NothingFromBeyondThePacksRoomIsLinked) {
  constexpr int64_t night = 20000003, thorn = 20000004;
  server.account.details.palettes[0].chipslot0 = night;
  Open("LobbyEquipmentScene");
  // The mark is set on the device's own item, after the scene has opened. The link must be refused
  // on the device, before a save is tried.
  Global::item->Item(thorn)->IsPackOverFlow = true;
  driver.Press("UIChildEquipmentButton");
  Equip("Chip00", "Thorn");
  driver.Expect("no room for it in your pack");
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(PaletteEdits::ChildAt(PaletteEdits::InUse(), ChipSlot::Slot1, 0), 0);
}

TEST_F(PaletteTest, ARefusedSaveLosesNothingUnasked) {
  int refusals = 2;
  // Refuses the first two calls and leaves the third alone: the counter is 2, then 1, then 0 when
  // it is compared. The three calls counted at the end are these.
  server.On([&](StandInCall& call, ChangeMobilePaletteResponse&) {
    if (refusals-- > 0) call.result = ResultID::FAILED_ITEM_NOT_HAVING;
  });
  Open("LobbyEquipmentScene");
  Equip("Palette0", "Ember");
  driver.Press("UIReturnButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("Do you want to leave without them?");
  // No keeps the player on the page with the edit intact, so the same chip can be sent again by
  // the next attempt to leave.
  driver.Press("UIDialogNoButton");
  driver.Expect("Ember");
  // An order to leave from elsewhere takes the same path as the button: it saves first and asks
  // after a refusal.
  OrderToLeave("LobbyClassScene");
  driver.Press("UIDialogCloseButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("LobbyClassScene");
  // Having left without the changes, the device must not go on believing that Ember is worn.
  EXPECT_FALSE(Global::item->IsEquipChipCheck(Ember));

  Open("LobbyEquipmentScene");  // the next one is taken
  Equip("Palette0", "Frost");
  OrderToLeave("LobbyClassScene");
  driver.Expect("Your equipment is saved");
  driver.Expect("LobbyClassScene");
  EXPECT_TRUE(Global::item->IsEquipChipCheck(Frost));
  EXPECT_EQ(Calls("ChangeMobilePalette"), 3);
}

TEST_F(PaletteTest, WhoIsSentToTheLobbyWearsWhatTheServerKnows) {
  // This result, unlike a missing item, asks no question: closing its dialog leads straight to the
  // lobby, and the edit is dropped in favour of what the server has.
  server.On([&](StandInCall& call, ChangeMobilePaletteResponse&) { call.result = ResultID::FAILED_QUEST_RECEIVED; });
  Open("LobbyEquipmentScene");
  Global::system->IsCommunication = true;
  Equip("Palette0", "Ember");
  driver.Press("UIReturnButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("UIGotoMailButton");
  EXPECT_FALSE(Global::item->IsEquipChipCheck(Ember));
}

TEST_F(PaletteTest, WhoStaysAfterAllFindsTheListsAsTheyWere) {
  server.On([&](StandInCall& call, ChangeMobilePaletteResponse&) { call.result = ResultID::FAILED_ITEM_NOT_HAVING; });
  Open("LobbyEquipmentScene");
  Equip("Palette0", "Ember");
  driver.Press("Palette1");
  // Fire is picked in the filter but not confirmed. When the refused save has closed these pages
  // and the player stays, the list must open unfiltered, or Frost could not be pressed below.
  driver.Press("Filter_Off");
  driver.Press("Fire");
  OrderToLeave("LobbyClassScene");
  driver.Press("UIDialogCloseButton");
  driver.Press("UIDialogNoButton");
  driver.Press("Palette1");
  driver.Press("Frost");  // the filter was never confirmed
  driver.Expect("What this chip does");
  driver.Press("UICloseButton");
  driver.Expect("Choose a chip");
  driver.Press("UIReturnButton");
  driver.Expect("Your equipment");
}

TEST_F(PaletteTest, TheQuickMenuLeadsAwayFromEverywhere) {
  // Each entry lists the presses that lead from the main page to the place to leave from; the
  // empty one leaves from the main page itself. The scene is opened anew for each, so no page is
  // inherited from the entry before.
  const std::vector<std::vector<const char*>> ways{{},
                                                   {"Palette0"},
                                                   {"Palette0", "Ember"},
                                                   {"Palette0", "Filter_Off"},
                                                   {"ChipWeapon"},
                                                   {"ChipWeapon", "Line/EquipPaletteIcon2"},
                                                   {"EquipPaletteIcon1"},
                                                   {"UIMySetMenuButton"},
                                                   {"UIChildEquipmentButton"},
                                                   {"UIRecommendEquipmentButton"},
                                                   {"UIRecommendEquipmentButton", "Palette0"},
                                                   {"UIRecommendEquipmentButton", "ChangeToDetailSettingButton"}};
  for (auto& way : ways) {
    Open("LobbyEquipmentScene");
    for (auto* control : way) driver.Press(control);
    OrderToLeave("LobbyClassScene");
    driver.Expect("LobbyClassScene");
  }
}

TEST_F(PaletteTest, TheQuestCounterGetsThePlayerBack) {
  Scene::request = Scene::Request::FromQuestCounter;
  Open("LobbyEquipmentScene");
  Equip("Palette0", "Ember");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyQuestScene");
  // The request is replaced on the way out, which tells the quest scene where the player comes
  // back from. The chip is saved on this path as well.
  EXPECT_EQ(Scene::request, Scene::Request::ReturnToQuestCounterEquip);
  EXPECT_EQ(Saved().chipslot0, Ember);
}

TEST_F(PaletteTest, DetailsTellWhatWorksInTheQuest) {
  server.account.details.palettes.at(0).chipslot0 = Ember;
  for (const auto request : {Scene::Request::None, Scene::Request::FromQuestCounter}) {
    Scene::request = request;
    Open("LobbyEquipmentScene");
    // The effect is added after opening, to the chip that the device holds, and is limited to
    // quest 1. The details show it when no quest is being prepared and leave it out when the
    // player comes from the quest counter.
    auto& effects = Global::item->Chip(0, ChipSlot::Slot1)->LimitedEffects.emplace();
    effects.startQuestNO = effects.endQuestNO = 1;
    effects.functionParams.push_back({.effectComment = "Stronger in May"});
    driver.Press("Palette0", 0.5f);
    driver.Expect("UICloseButton");
    request == Scene::Request::None ? driver.Expect("Stronger in May") : driver.ExpectGone("Stronger in May");
  }
}

TEST_F(PaletteTest, APageExplainsLinks) {
  Open("LobbyEquipmentScene");
  driver.Press("UIChildEquipmentButton");
  driver.Press("OpenWebViewButton");
  driver.Expect("(web page) Linked chips");
}

TEST_F(PaletteTest, ThePlayerTakesWhatIsRecommended) {
  WithoutPracticeGear();
  // Takes the addons out of the pack before the scene opens, so the recommendation has to be made
  // from what remains.
  std::erase_if(server.account.details.itemsInPack, [](auto& item) {
    return ItemSerializer::MasterNO::LongToMasterNO(item.masterno).Kind == Definition::Item::KindID::Addon;
  });
  Open("LobbyEquipmentScene");
  driver.Press("UIRecommendEquipmentButton");
  driver.Expect("Ash Rod");
  driver.Expect("[Palette4] 5. Tower");  // its technique
  driver.Press("ChangeToDetailSettingButton");
  driver.Press("SettingByWeaponTypeButton_Katana");
  driver.Expect("No weapon fits your choice");
  driver.Press("UIDialogCloseButton");
  // After a choice that no weapon fits, the button must not be pressable, since deciding would
  // have no recommendation to put on.
  EXPECT_ANY_THROW(driver.Press("UIDecideButton")) << "there is nothing to take";
  driver.Press("SettingByWeaponTypeButton_Katana");
  driver.Press("SettingByWeaponTypeButton_AssaultRifle");
  driver.Expect("Long Rifle");
  // Sent as a message, as if the slot had been touched; the recommendation must survive it and
  // still be there to decide on.
  Scene::Message("EquipPaletteIcon0");  // an empty slot
  driver.Wait(1);
  driver.Expect("Long Rifle");
  driver.Press("UIDecideButton");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(Global::item->Weapon(0)->Name, "Long Rifle");
  EXPECT_EQ(Saved().weapon, Global::item->Weapon(0)->ItemNO);
  EXPECT_LE(PaletteEdits::TotalCost(PaletteEdits::InUse()), 60);
}

TEST_F(PaletteTest, TheGuideLeadsNewcomersToTheirFirstChip) {
  Open("LobbyEquipmentScene");
  Global::account->Account->passedNewTutorial = true;
  Global::system->SetTutorialProgress(3, false);
  // Saving is refused from here on, so that both ways out of the tutorial below run into a refusal
  // first.
  server.On([&](StandInCall& call, ChangeMobilePaletteResponse&) { call.result = ResultID::FAILED_ITEM_NOT_HAVING; });
  Open("TutorialLobbyPaletteEquipmentScene");
  const auto listen = [&](int pages) {
    for (int i = 0; i < pages; ++i) driver.Press("UITutorialGuideCollision");
  };
  listen(2);
  // While the guide is speaking the other controls do nothing, so the first palette stays in view.
  driver.Press("PagingButtonR");  // not now
  driver.Expect("1 / 6");
  driver.Press("Palette0");
  listen(1);
  driver.Press("ChipPaletteIcon1");
  listen(1);
  driver.Press("UIEquipButton");
  for (int i = 0; i < 3; ++i) {
    driver.Press("UIMiravelBalloonCollision");
    driver.Wait(1);
  }
  driver.Wait(1);
  driver.Press("UIGotoToLobbyButton");
  // Closes the notice of the refusal and declines to leave without the changes. Yes would lose the
  // chip that the last check looks for.
  const auto keepWhatWasRefused = [&] {
    driver.Press("UIDialogCloseButton");
    driver.Press("UIDialogNoButton");
  };
  keepWhatWasRefused();
  driver.Press("UIQuickMenuButton");
  driver.Press("UIGotoToLobbyButton");
  keepWhatWasRefused();
  // Puts the usual answers back in place of the refusing one. The chip kept through two refusals
  // is saved now, and the tutorial moves from step 3 to 4.
  AnswerEquipment(server);  // the server takes it now
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  EXPECT_NE(Saved().chipslot0, 0u);
  EXPECT_EQ(Global::system->GetTutorialProgress(), 4);
}
