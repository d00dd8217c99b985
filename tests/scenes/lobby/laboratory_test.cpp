/*
 * Plays the chip laboratory through its screens: grinding chips with material, releasing them to
 * their next form and awakening their skills. A chip's state exists twice, in the game, read with
 * Own, and in the server's pack, read with OnServer. Tests that prepare a chip often have to set
 * both, and those that spend something compare both afterwards. Enter opens the laboratory at the
 * page that a request names, Release and Raise prepare chips, and EndShow skips the show between a
 * decision and its result.
 */
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_request.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "model/item/chip.hpp"
#include "model/item/words.hpp"
#include "net/messages/chip_lab.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/chip_lab/chip_material.hpp"
#include "scenes/lobby/staging.hpp"
#include "stand_in/content/content.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/palette_edits.hpp"

using Definition::Scene::Request;
using Parameter::Item::Chip::Dynamic;
using Tarvex::Common::O::Item::CharaItemCommon;
using Chip = Parameter::Item::Chip::BaseData;

// Chips by their numbers in the pack: Ember has a next form, Star can be awakened. Material stands behind everything.
struct LaboratoryTest : LobbyScreen {
  // The server's stack is enlarged before the lobby opens, so that the game loads it with 60
  // pieces.
  LaboratoryTest() {
    for (auto& item : server.account.details.itemsInPack)
      if (item.masterno == MakeChip("Whetstone", 1).masterno)  // enough for every level
        ItemSerializer::WriteWords(Dynamic{.Level = 1, .AbilityLevel = 1, .Num = 60}, item);
    Open("LobbyScene");
  }
  // A chip keeps its number when it changes its form: after a release, Own(Ember) is the chip
  // named Blaze.
  static constexpr int64_t Ember = 20000001, Frost = 20000002, Thorn = 20000004, Scale = 20000006, Star = 20000010;
  // The request must be set before the scene opens, which starts on the page that it names.
  // Without one it starts with grinding.
  void Enter(Request request = Request::None) {
    Global::account->Account->passedNewTutorial = true;
    Global::system->SetTutorialProgress(5, false);
    Scene::request = request;
    Open("LobbyChipLabScene");
  }
  // Searches the chips that the game holds, so they must have been loaded. 0 means that no chip
  // has this name.
  int64_t Find(const char* name) {
    for (int64_t item : Global::item->ItemList(Definition::Item::KindID::Chip))
      if (Global::item->Item(item)->Name == name) return item;
    return 0;
  }
  Ref<Chip> Own(int64_t number) { return std::dynamic_pointer_cast<Chip>(Global::item->Item(number)); }
  // Unpacks the state from the server's pack; an unknown number gives a default state.
  Dynamic OnServer(int64_t number) {
    Dynamic state;
    for (auto& item : server.account.details.itemsInPack)
      if (item.itemno == number) ItemSerializer::ReadWords(item, state);
    return state;
  }
  // Changes the server's chip only, so a test sets the game's own copy as well. The experience
  // fits the level: level 1 gives 25 * 1 * 2 - 50 = 0, level 2 gives 100 and level 30 gives 23200.
  // Everything else about the chip falls back to defaults.
  void Raise(int64_t number, int level) {
    for (auto& item : server.account.details.itemsInPack)
      if (item.itemno == number)
        ItemSerializer::WriteWords(
            Dynamic{.Level = level, .LevelExp = 25 * level * (level + 1) - 50, .AbilityLevel = 1}, item);
  }
  // Tries to make Frost of Ember. The server names that many pieces for it, of which the game knows the first ones.
  void Release(std::size_t pieces, std::size_t known) {
    const int64_t spark = Find("Spark");
    server.On([=](StandInCall& call, Tarvex::Common::O::Response::EvolutionChipInfoResponse& reply) {
      for (auto& item : call.account.details.itemsInPack) {
        if (item.itemno == Frost) reply.EvolvedChips = {item};
        // The same Spark is named over and over, so one stack has to cover all the pieces.
        if (item.itemno == spark) reply.MaterialChips.assign(pieces, item);
      }
      // Without a number the game can't recognise a piece, so the entries from known onwards stay
      // unknown to it.
      for (std::size_t i = known; i < pieces; ++i) reply.MaterialChips[i].masterno = 0;
    });
    // Only the game's Ember grows; the server's stays as it was. The stack is given just as many
    // pieces as are asked for.
    Own(Ember)->Dynamic.Level = 30;
    Own(spark)->Dynamic.Num = static_cast<int>(pieces);
    Enter(Request::DirectGotoReleaseChip);
    driver.Press("ChipPaletteIcon9");
    driver.Press("UIDecisionButton");
    driver.Wait(1);
  }
  void ExpectTooYoung() {  // and leave
    driver.Press("UIDecisionButton");
    driver.Expect("level is too low");
    // The presses close the dialog, then the chip's page, then the list.
    for (auto* button : {"UIDialogCloseButton", "UIReturnButton", "UIReturnButton"}) driver.Press(button);
    driver.Expect("LobbyScene");
  }
  // The first wait lets the show begin before it is closed, the second lets the result appear.
  void EndShow() {  // and see the result
    driver.Wait(1);
    driver.Press("UICloseButton");
    driver.Wait(2);
  }
};

TEST_F(LaboratoryTest, GrindsAChipWithStacksAndOthers) {
  Enter();
  driver.Expect("Choose a chip to grind");
  // Both are noted before the grind: the purse to work out the price, the number to find the stack
  // again.
  const int64_t corran = Global::player->Amass.Corran, stone = Find("Whetstone");
  driver.Press("ChipPaletteIcon8");
  driver.Press("UIDecisionButton");
  driver.Expect("Choose material first.");
  driver.Press("UIDialogCloseButton");

  driver.Press("UIMultipleSelectionButton");
  driver.Press("ChipPaletteIcon4");
  // A stack asks how many pieces to take, and confirming at once takes one.
  driver.Press("UIDialogYesButton");  // one of them
  driver.Expect("1/5");
  // Switches from the stacks to the regular chips; what was chosen in the first list stays chosen.
  driver.Press("UISwitchingButton");
  driver.Press("ChipPaletteIcon7");
  driver.Expect("2/5");
  driver.Press("UIDecisionButton");
  driver.Expect("To the next level: 100 → ");
  driver.Press("UIDecisionButton");
  EndShow();
  driver.Press("UICloseButton");
  driver.Expect("Grind it?");

  EXPECT_GT(Own(Frost)->Dynamic.Level, 1);
  EXPECT_EQ(Own(Frost)->Dynamic.AbilityLevel, 2) << "only the stone has the same ability";
  EXPECT_EQ(Own(Frost)->Dynamic.Level, OnServer(Frost).Level);
  // The regular chip is gone altogether, while the stack has only lost one piece.
  EXPECT_FALSE(Own(Thorn));
  EXPECT_EQ(Own(stone)->Dynamic.Num, 59);
  EXPECT_EQ(OnServer(stone).Num, 59);
  // Two pieces cost 3 * 31 = 93. A single piece costs 2 * 31, as the test of the price below
  // shows.
  EXPECT_EQ(corran - Global::player->Amass.Corran, 3 * 31);
  EXPECT_EQ(Global::player->Amass.Corran, server.account.details.corran);

  driver.Press("UIRecommendedButton");  // the second time: up to the highest level
  driver.Press("UIDecisionButton");
  driver.Expect("as far as they go");
  driver.Expect("Whetstone");
  driver.Press("UIDialogYesButton");
  driver.Wait(8);  // the show ends by itself
  driver.Press("UICloseButton");
  // The suggestion goes exactly up to the highest level, 30 for this chip.
  EXPECT_EQ(Own(Frost)->Dynamic.Level, 30);
  EXPECT_EQ(OnServer(Frost).Level, 30);
  EXPECT_EQ(Own(stone)->Dynamic.Num, OnServer(stone).Num);
}

TEST_F(LaboratoryTest, TheListOpensWhereThePlayerHasLeftIt) {
  Enter();
  driver.Flick("ChipPaletteIcon6", {0, 400});
  driver.Wait(1);
  // The list tells which rows it shows. Once it no longer starts at row 0 it has been scrolled,
  // and it must still be so after the way to the chip's page and back.
  driver.ExpectGone("(rows 0 to");
  driver.Press("ChipPaletteIcon16");
  driver.Press("UIReturnButton");
  driver.Expect("Choose a chip to grind");
  driver.Wait(1);
  driver.ExpectGone("(rows 0 to");
}

TEST_F(LaboratoryTest, ASlotTakesOneChipAndGivesItBack) {
  Enter();
  driver.Press("ChipPaletteIcon8");
  driver.Press("MaterialPalette0");
  driver.Press("UISwitchingButton");
  driver.Press("ChipPaletteIcon7");  // back at once
  driver.Expect("1/5");
  driver.Expect("Thorn");
  // Pressing a filled slot opens the list again, where its chip can be taken out.
  driver.Press("MaterialPalette0");
  driver.Press("UIChipReleaseButton");
  driver.Expect("0/5");
  driver.Press("MaterialPalette3");
  driver.Press("UIReturnButton");  // without a choice
  driver.Expect("0/5");
  driver.Press("UIReturnButton");
  driver.Expect("Choose a chip to grind");
  driver.Press("ChipPaletteIcon9");
  driver.Press("MaterialPalette0");
  driver.Expect("24/100");  // chips again, the list that was open last
  // The three presses leave the material, the chip's page and the list of chips.
  for (int page = 0; page < 3; ++page) driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
}

TEST_F(LaboratoryTest, AsksBeforeItUsesUpAStrengthenedOrRareChip) {
  // Thorn is raised on both sides, as the game decides whether to ask and the server has to agree
  // with it.
  Raise(Thorn, 30);
  Own(Thorn)->Dynamic.Level = 30;
  // Thorn brings up the question by its level. Star has not been raised, so it can only be its
  // rarity.
  for (auto& [chip, name] : {std::pair("ChipPaletteIcon7", "・Thorn"), {"ChipPaletteIcon1", "・Star"}}) {
    Enter();
    driver.Press("ChipPaletteIcon8");
    driver.Press("MaterialPalette0");
    driver.Press("UISwitchingButton");
    driver.Press(chip);
    driver.Press("UIDecisionButton");
    driver.Expect("strengthened chips");
    driver.Expect(name);
    driver.Press("UIDialogNoButton");
    // Refusing keeps the choice, so the player can still exchange the chip.
    driver.Expect("1/5");
  }
  EXPECT_EQ(Calls("GrindChipAsync"), 0);
}

TEST_F(LaboratoryTest, SuggestsNothingThatThePlayerWouldMiss) {
  const auto stones = Own(Find("Whetstone"));
  // Works out the suggestion anew at each call, so that it follows the changes made to the stones
  // below.
  const auto isSuggested = [&] { return !ChipMaterial::ForHighestLevel(Own(Frost)).empty(); };
  EXPECT_TRUE(isSuggested());
  stones->Dynamic.Level = 6;  // somebody has ground it
  EXPECT_FALSE(isSuggested());
  stones->Dynamic.Level = 1;
  stones->Index = 6413;  // which the player chooses himself or not at all
  EXPECT_FALSE(isSuggested());

  // Given the ability of Frost, Thorn becomes useful for raising it.
  Own(Thorn)->Dynamic.AbilityGroupID = Own(Frost)->Dynamic.AbilityGroupID;
  EXPECT_FALSE(ChipMaterial::ForAbility(Own(Frost)).empty());
  // Frost alone stays at level 1, and chips that are ahead of it are no longer suggested, whatever
  // their ability.
  for (int64_t chip : Global::item->ItemList(Definition::Item::KindID::Chip))
    if (chip != Frost) Own(chip)->Dynamic.Level = 2;  // they have grown further than it
  EXPECT_TRUE(ChipMaterial::ForAbility(Own(Frost)).empty());
}

TEST_F(LaboratoryTest, ChosenMaterialIsNotLockedMeanwhile) {
  Enter();
  driver.Press("ChipPaletteIcon8");
  driver.Press("UIMultipleSelectionButton");
  driver.Press("UISwitchingButton");
  for (const bool isChosen : {true, false}) {
    // The same press chooses Thorn in the first round and takes it back in the second. The
    // favourite button must do nothing in the first and lock the chip in the second.
    driver.Press("ChipPaletteIcon7");
    driver.Press("ChipPaletteIcon7", 0.5f);
    driver.Press("UIChipFavoriteButton");
    driver.Wait(1);
    EXPECT_EQ(Own(Thorn)->Dynamic.IsLock, !isChosen);
    driver.Press("UICloseButton");
  }
  driver.Press("ChipPaletteIcon5");
  driver.Press("UIDecisionButton");
  driver.Press("UIMultipleSelectionButton");
  // Takes Scale back, but only in the open list: the page behind still has it, and leaving without
  // a decision would restore it.
  driver.Press("ChipPaletteIcon5");
  driver.Press("ChipPaletteIcon5", 0.5f);
  driver.Press("UIChipFavoriteButton");
  driver.Wait(1);
  EXPECT_FALSE(Own(Scale)->Dynamic.IsLock) << "it is chosen again when the player goes back";
}

TEST_F(LaboratoryTest, PaysTheWholePriceOrNothing) {
  const int64_t price = 2 * 31;
  for (int64_t held : {price - 1, price}) {
    // Both purses get the same amount, so that game and server agree on whether it is enough.
    Global::player->Amass.Corran = server.account.details.corran = held;
    Enter();
    driver.Press("ChipPaletteIcon8");
    driver.Press("MaterialPalette0");
    driver.Press("ChipPaletteIcon4");
    driver.Press("UIDecisionButton");
    if (held < price) {
      driver.Expect("enough Corran");
      driver.Press("UIDialogCloseButton");
      // The shortage is noticed before anything is sent, so the purse stays as it was.
      EXPECT_EQ(Calls("GrindChipAsync"), 0);
      driver.Press("UIReturnButton");
      driver.Press("UIReturnButton");
      driver.Expect("LobbyScene");
    } else {
      EndShow();
      driver.Press("UICloseButton");
      driver.Expect("Grind it?");
      EXPECT_EQ(Global::player->Amass.Corran, 0);
      EXPECT_EQ(server.account.details.corran, 0);
    }
  }
}

TEST_F(LaboratoryTest, ReleasesAChipToItsNextForm) {
  auto& details = server.account.details;
  details.palettes[0].chipslot0 = Ember;
  // Ember is put into use on both sides, as the release has to take it out of the palettes in
  // both.
  PaletteEdits::Put(PaletteEdits::InUse().Chip[0], Ember);
  // The next form costs 14, so it could not stay in a palette that allows 7.
  details.chipCost = 7;  // too little for the next form
  Enter(Request::DirectGotoReleaseChip);
  driver.Press("ChipPaletteIcon9");
  ExpectTooYoung();

  Own(Ember)->Dynamic.Level = 30;
  for (auto& item : details.itemsInPack)
    if (item.itemno == Ember)
      ItemSerializer::WriteWords(Dynamic{.IsLock = true, .Level = 30, .AbilityLevel = 2, .FriendShipLv = 5}, item);
  Enter(Request::DirectGotoReleaseChip);
  driver.Expect("Choose a chip to release");
  driver.Press("ChipPaletteIcon9");
  driver.Expect("Release this chip?");
  driver.Expect("Lv.2   CP: 14");
  const int64_t corran = Global::player->Amass.Corran, spark = Find("Spark");
  driver.Press("UIDecisionButton");
  EndShow();
  driver.Expect("Blaze");
  driver.Press("UIEquipButton");  // on to grinding
  driver.Expect("Grind it?");
  EXPECT_EQ(Own(Ember)->Name, "Blaze");
  // Only the part that identifies the chip is taken, to look up whether the new form is still
  // known to the regulation.
  const auto [kind, type, sub, index] = static_cast<const Parameter::Item::MasterNO&>(*Own(Ember));
  EXPECT_TRUE(Contents::Regulation::Database::GetInformationByChipIndex_GearmaidBoost(kind, type, sub, index))
      << "her weapon has become weaker";
  // The new form was too expensive, so it must have left the palettes of the game and of the
  // server.
  EXPECT_FALSE(Global::item->IsEquipChipCheck(Ember));
  EXPECT_EQ(details.palettes[0].chipslot0, 0u);
  const Dynamic& kept = Own(Ember)->Dynamic;
  EXPECT_THAT((std::array{kept.Level, kept.AbilityLevel, kept.FriendShipLv}), testing::ElementsAre(30, 2, 5));
  EXPECT_TRUE(kept.IsLock);
  EXPECT_EQ(corran - Global::player->Amass.Corran, 2 * 3 * 60);
  EXPECT_EQ(Global::player->Amass.Corran, server.account.details.corran);
  EXPECT_EQ(Own(spark)->Dynamic.Num, 1);
  EXPECT_EQ(OnServer(spark).Num, 1);
}

TEST_F(LaboratoryTest, AwakensAChipAndRaisesItsSkill) {
  Enter(Request::DirectGotoAwakeLimitUp);
  driver.Press("ChipPaletteIcon0");
  driver.Press("Chip_AwakeStatus0");
  ExpectTooYoung();

  // The level has to be reached on both sides: the game allows the awakening by its own copy, and
  // the server checks its own.
  Own(Star)->Dynamic.Level = 30;
  Raise(Star, 30);
  Enter(Request::DirectGotoAwakeLimitUp);
  driver.Press("ChipPaletteIcon0");
  driver.Press("Chip_AwakeStatus0");
  // Only the game's purse is emptied, and it gets the same amount back, so the two purses agree
  // again afterwards.
  const auto corran = std::exchange(Global::player->Amass.Corran, 0);
  driver.Press("UIDecisionButton");
  driver.Expect("enough Corran");
  driver.Press("UIDialogCloseButton");
  Global::player->Amass.Corran = corran;
  driver.Press("UIDecisionButton");
  driver.Expect("Dawn Dust");  // what it takes
  driver.Press("UIDialogYesButton");
  EndShow();
  driver.Expect("Awakened!");
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(Own(Star)->Awakening.Skills.size(), 1);
  // The first awakening does two things: it adds a skill and lifts the highest level to 40.
  EXPECT_EQ(Own(Star)->Spec.MaxLevel, 40);
  EXPECT_EQ(Own(Find("Dawn Dust"))->Dynamic.Num, 5);

  driver.Press("UIDecisionButton");  // the same slot: its skill
  driver.Press("UIDialogYesButton");
  driver.Expect("The skill is stronger!");
  driver.Press("UIDialogCloseButton");
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  // Two raises after the awakening bring the skill to its last level.
  EXPECT_TRUE(Own(Star)->Awakening.Skills.at(0).IsMaxLevel());
  EXPECT_EQ(Own(Find("Dusk Dust"))->Dynamic.Num, 3);
  EXPECT_EQ(Global::player->Amass.Corran, server.account.details.corran);
}

TEST_F(LaboratoryTest, SkillsDoWhatTheySay) {
  CharaItemCommon star = MakeChip("Star", 60);
  // The levels of the three skills lie seven bits apart in one number: 1 + 128 + 16384 = 16513.
  // Skill 2, the third, is the one that lowers the cost.
  star.param4 = 1 | 1 << 7 | 1 << 14;  // the first level of each
  const auto chip = ItemSerializer::Chip::BaseData::SetupParameter(star);
  EXPECT_EQ(chip->Awakening.Skills.at(2).ShortDescription(), "Cost down");
  EXPECT_EQ(chip->Awakening.GetTotalAttribute(), 11);
  EXPECT_EQ(chip->Awakening.GetTotalHP(), 11);
  EXPECT_EQ(chip->Awakening.GetTotalCostCut(), 1);
}

TEST_F(LaboratoryTest, TheShowLeavesOutWhatTheServerHasNotDescribed) {
  // The null entry takes the place of a chip that could not be described. The show has to pass
  // over it and still come to its end with the other one.
  Play([&]() -> Task { co_await CoStage({.made = Own(Star), .material = {nullptr, Own(Frost)}}); });
  EndShow();
  driver.Expect("LobbyScene");
}

TEST_F(LaboratoryTest, WhoIsRefusedTheCostsOfAwakeningGoesOnGrinding) {
  // The refusal is the same for both ways in. From the grinding page the player stays there, while
  // a direct request has no page to fall back on.
  server.On([](StandInCall& call, Tarvex::Common::O::Response::ChipAwakeningSetResponse&) {
    call.result = ResultID::FAILED_NO_EVOLUTION_CHIP;
  });
  Enter();
  driver.Press("ChipPaletteIcon0");
  driver.Press("UISwitchingButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("Grind it?");
  Enter(Request::DirectGotoAwakeLimitUp);  // there is nothing to go on with
  driver.Press("UIDialogCloseButton");
  driver.Expect("TitleScene");
}

TEST_F(LaboratoryTest, APageLeavesNoDeadButtonToTheNext) {
  Enter(Request::DirectGotoAwakeLimitUp);
  driver.Press("ChipPaletteIcon0");
  EXPECT_ANY_THROW(driver.Press("UIDecisionButton")) << "no slot is chosen";
  // Both pages have a UIDecisionButton. The one that was blocked for want of a slot must work
  // again after the switch.
  driver.Press("UISwitchingButton");
  driver.Expect("Grind it?");
  driver.Press("MaterialPalette0");
  driver.Press("ChipPaletteIcon4");
  driver.Press("UIDecisionButton");
  EndShow();
  // Any experience at all proves that the decision was carried out.
  EXPECT_GT(Own(Star)->Dynamic.LevelExp, 0);
}

TEST_F(LaboratoryTest, TakingAllMaterialBackHoldsWhateverThePlayerDoesThen) {
  Enter();
  driver.Press("ChipPaletteIcon8");
  driver.Press("MaterialPalette0");
  driver.Press("ChipPaletteIcon4");
  driver.Expect("1/5");
  driver.Press("UIMultipleSelectionButton");
  driver.Press("UIAllReleaseButton");
  // Left without a decision: taking everything back counts at once and must not be undone by going
  // back.
  driver.Press("UIReturnButton");
  driver.Expect("0/5");
}

// Some have a stack for it, others a regular chip, which stands in the other list.
TEST_F(LaboratoryTest, TheLessonFindsItsMaterial) {
  // Turns the given number of guide pages, with time for the next one to appear. The counts below
  // have to match the lesson, as the presses between them are the ones that it waits for.
  const auto read = [this](int pages) {
    for (; pages > 0; --pages) {
      driver.Press("UITutorialGuideCollision");
      driver.Wait(1);
    }
  };
  Own(Frost)->Index = 6113;
  Global::account->Account->passedNewTutorial = true;
  // One step before the value that Enter sets, so that the lesson still runs; for the same reason
  // the scene is opened directly.
  Global::system->SetTutorialProgress(4, false);
  Open("LobbyChipLabScene");
  read(2);
  driver.Press("ChipPaletteIcon0");
  read(1);
  driver.Press("MaterialPalette0");
  read(3);
  driver.Press("ChipPaletteIcon1");
  driver.Expect("1/5");
}

TEST_F(LaboratoryTest, AReleaseTakesFivePiecesAtMost) {
  refusals = {"EvolutionChipAsync 209"};  // the chip hasn't grown there
  Release(8, 8);
  // Eight pieces are named and in stock, and the release is still sent, once.
  EXPECT_EQ(Calls("EvolutionChipAsync"), 1);
}

TEST_F(LaboratoryTest, AsksBeforeAReleaseTakesWhatIsLockedOrRare) {
  const int64_t spark = Find("Spark");
  // The lock is set on the game's chip and the rarity on the server's, because the reply that
  // names the material is copied from there.
  Own(spark)->Dynamic.IsLock = true;
  std::ranges::find(server.account.details.itemsInPack, spark, &CharaItemCommon::itemno)->rarity = 7;
  Release(2, 2);
  driver.Expect("One of these chips is a favourite");
  // Agreeing to use a favourite doesn't cover the rarity, which is asked about separately.
  // Refusing there sends nothing.
  driver.Press("UIDialogYesButton");
  driver.Expect("・Spark");
  driver.Press("UIDialogNoButton");
  EXPECT_EQ(Calls("EvolutionChipAsync"), 0);
}

TEST_F(LaboratoryTest, NobodyHasMaterialThatTheGameDoesNotKnow) {
  // The first piece is known and in stock, but one unknown piece is enough to hold back the whole
  // release.
  Release(2, 1);
  EXPECT_EQ(Calls("EvolutionChipAsync"), 0);
}
