/*
 * Plays the guided first steps of a new character: the battle lesson, the first draw, the first
 * chip in the palette and the first grinding, with the ways out when the player declines, can't
 * pay or is refused. A test prepares server.account, whose tutorialFlags choose the lesson (BT2
 * the draw, BT3 the palette, BT4 the laboratory), then enters the lobby and follows the guide with
 * Listen and driver.Press. The client keeps its own copy of the account under Global, so a change
 * on the server is followed by IsGetCharaInfo or ForgetLogin before the lobby opens again.
 */
#include <gmock/gmock.h>

#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_manager.hpp"
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "model/item/chip.hpp"
#include "model/item/inventory.hpp"
#include "model/item/master_no.hpp"
#include "model/item/words.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/chip_lab.hpp"
#include "net/messages/gacha.hpp"
#include "net/messages/lobby.hpp"
#include "net/messages/quest_counter.hpp"
#include "net/messages/quest_field.hpp"
#include "net/result_id.hpp"
#include "records/codec.hpp"
#include "resources/main_audio.hpp"
#include "stand_in/content/content.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/global_tutorial.hpp"
#include "state/session.hpp"
#include "ui/quick_menu.hpp"
#include "ui/ui_2d.hpp"

namespace {
// Somebody who has just made a character.
struct NewcomerTest : LobbyScreen {
  // Without any flags the lobby leads into the battle lesson. Fight touches at most 20 times, so
  // the blows are strong here; a test that needs a longer fight lowers strike itself.
  NewcomerTest() {
    driver.patience = 15;
    server.account.tutorialFlags.clear();
    server.account.character.classType = Tarvex::Common::O::Character::ClassType::Bouncer;
    for (auto& figures : server.account.details.charaParameter) figures.strike = 2000;
  }
  // Opens the lobby twice, because the two fields of Global::system are set in between and only
  // the second opening runs with them. It may be called again within a test.
  void Enter() {
    Open("LobbyScene");
    Global::system->IsCommunication = true;
    Global::system->CharaNO = 1;
    Open("LobbyScene");
  }
  // Makes the next Enter a new login: the session starts empty and the character's data are asked
  // for again. Loops that enter once for each case call this at the end of a pass.
  static void ForgetLogin() {
    Global::session = std::make_unique<Session>();
    Global::system->IsGetCharaInfo = true;
  }
  // Stops where the dialog asks whether to show the palette. It overwrites tutorialFlags, so a
  // test that wants another lesson sets them after this call and opens the lobby again.
  void EnterWithFirstChips() {  // which have just been drawn
    server.account.tutorialFlags = {"BT3", "SH14", "LM5"};
    for (auto& chip : MakeLessonChips()) server.account.Give(chip);
    Enter();
    Listen("let me show you around", 2);
  }
  // Needs BT2 among the flags already. It doesn't wait for the draws to open, since some callers
  // expect the lesson next and others a dialog or the free lobby.
  void EnterFirstDraw() {
    Enter();
    Listen("You are doing well", 6, "UIMiravelImageCollision");
    Listen("go to the draws", 1);
    driver.Press("UIGotoGachanButton");
  }
  void ExpectQuestCounter() {  // nothing is locked any more
    driver.Press("UIGotoQuestButton");
    driver.Expect("UIGotoStoryButton");
  }
  // Checks the text of the first page only and then touches as many times as there are pages, with
  // a second after each touch. A wrong number of pages therefore shows up at the next step, which
  // doesn't find its text or button. Listen("Welcome back", 4, ...) looks once and touches four
  // times.
  void Listen(const char* text, int pages, const char* touch = "UIMiravelBalloonCollision") {
    driver.Expect(text);
    for (int i = 0; i < pages; ++i) {
      driver.Press(touch);
      driver.Wait(1);
    }
  }
  // From the greeting on. He has just touched "Equip" then.
  void PutInFirstChip() {
    // Has to follow directly on "Yes" in the dialog that offers the lesson.
    Listen("Welcome to the lobby", 1, "UIMiravelImageCollision");
    Listen("A quest costs drive", 2, "UIDialogTutorialButton");
    driver.Press("UIMiravelBalloonCollision");
    driver.Press("UIGotoFormationButton");
    driver.Wait(1);
    driver.Press("UIGotoEquipmentButton");
    driver.Expect("TutorialLobbyPaletteEquipmentScene");
    Listen("This is your palette", 2, "UITutorialGuideCollision");
    driver.Press("Palette0");
    Listen("Choose a chip", 1, "UITutorialGuideCollision");
    driver.Press("ChipPaletteIcon1");
    Listen("Touch \"Equip\"", 1, "UITutorialGuideCollision");
    // The outcome is left to the caller: "Well done" follows if the chip goes in, but a dialog has
    // to be closed first if it doesn't.
    driver.Press("UIEquipButton");
  }
  // With this touch, until the battle is won.
  void Fight(const char* touch, float pause = 0) {
    AwaitStart();
    // The limit of 20 ends the loop even if the battle is never won; the caller's next text then
    // fails to appear. The pause gives a touch time to take effect before the next one.
    for (int i = 0; i < 20 && IsShown("Playable"); ++i) {
      driver.Press(touch);
      driver.Wait(pause);
    }
  }
  void SeeResult() {  // which stays until the player has seen enough
    driver.Expect("Damage");
    driver.Wait(10);
    driver.Press("FlickTargetRect");
  }
  void AwaitStart() {
    // Both steps are needed: before START has appeared, waiting for its absence alone would
    // succeed at once and the touches would come too early.
    driver.Expect("START");
    driver.ExpectGone("START");
  }
  // Looks once at what is on the screen now, which suits loops and things that may or may not
  // come. Use driver.Expect for what has to come.
  bool IsShown(const char* text) { return driver.Run("show").find(text) != std::string::npos; }

  static constexpr auto Balloon = "UIMiravelBalloonCollision", Picture = "UIMiravelImageCollision",
                        Guide = "UITutorialGuideCollision";
};
}  // namespace

TEST_F(NewcomerTest, LearnsToFightAndComesHome) {
  Enter();
  Listen("There is an enemy", 1);
  // The lobby has led straight into the battle, so its own music must have given way.
  EXPECT_TRUE(Global::mainAudio->BGM_IsPlayingBattle() && !Global::mainAudio->BGM_IsPlayingLobby());
  Listen("Touch the enemy", 1, Guide);
  driver.Run("flick FlickTargetRect left");  // comes later
  Fight("FlickTargetRect");
  Listen("your first victory", 1);
  Listen("I lend you a chip", 1);
  Fight("ChipPanel01");
  Listen("the knack", 1);
  SeeResult();
  Listen("bring you medals", 2);
  Listen("your way through", 2);
  driver.Press("Center0");
  Listen("An item", 2);
  driver.Press("Center0");
  Listen("throws rocks", 2);
  Listen("Flick the way", 1, Guide);
  AwaitStart();
  // A touch where a flick is asked for must leave the arrows standing, and only the flick to the
  // left lets the lesson go on.
  driver.Press("FlickTargetRect");
  driver.Expect("<<<");  // a tap isn't enough
  driver.Run("flick FlickTargetRect left");
  Listen("has missed", 1);
  Listen("strike you with the rock", 2);
  Listen("Flick the way", 1, Guide);
  AwaitStart();
  // The second rock asks for another direction, so the arrows now point down.
  driver.Expect("v\n  v");
  driver.Run("flick FlickTargetRect down");
  Listen("Very good", 3);
  Fight("FlickTargetRect");  // against one who stands where the lesson began
  SeeResult();
  Listen("a strong one", 2);
  Listen("Your gauge", 2);
  driver.Press("Center0");
  Listen("Fresh", 2);
  driver.Press("Center0");
  Listen("There it is", 3);
  Fight("FlickTargetRect");
  SeeResult();
  Listen("have done it", 4);
  driver.Expect("QUEST CLEAR");
  // The number of pages depends on what was found, so this presses whichever button is there until
  // the guide speaks. The limit is 60 rounds of half a second, at least 30 seconds in all.
  for (int i = 0; i < 60 && !IsShown("the things that you have found"); ++i) {
    for (const char* way : {"UINextButton", "UIScreenTouch"})  // each new chip has a page
      if (IsShown(way)) driver.Press(way);
    driver.Wait(0.5f);
  }
  Listen("the things that you have found", 2);
  driver.Press("UIEndButton");
  driver.Press("UINextButton");

  Listen("You are doing well", 6, "UIMiravelImageCollision");
  // The server's pack is the measure: a lent chip that stayed with the client would make its
  // inventory larger.
  EXPECT_EQ(Global::player->Equipment->Inventory->Item.size(), server.account.details.itemsInPack.size())
      << "what was lent is gone";
  // This mode belongs to the lesson and must not last into later battles.
  EXPECT_FALSE(Global::playerManager->playerCharacter->ActBattle.config.TutorialBattle_PlayerNotDieMode);
  Listen("go to the draws", 1);
  driver.Wait(1);
  // A second without a touch must not take the hint away, as it goes only with the button it
  // points at.
  driver.Expect("go to the draws");  // it stays until then
  driver.Press("UIGotoGachanButton");
  driver.Expect("TutorialLobbyScratchScene");
}

// Nothing else strikes there, so that nobody would come closer to the enemy again.
TEST_F(NewcomerTest, TheLentChipReachesWhomItHasPushedAway) {
  server.account.character.classType = Tarvex::Common::O::Character::ClassType::Hunter;
  // With 50 instead of the usual 2000 the enemy outlasts a single blow, so the chip has to reach
  // him again after pushing him back.
  for (auto& figures : server.account.details.charaParameter) figures.strike = 50;
  Enter();
  Listen("There is an enemy", 1);
  Listen("Touch the enemy", 1, Guide);
  Fight("FlickTargetRect", 1);
  Listen("your first victory", 1);
  Listen("I lend you a chip", 1);
  Fight("ChipPanel01", 3);
  driver.Expect("the knack");
}

TEST_F(NewcomerTest, MaySkipWhatFollowsAndIsNotLedAgain) {
  auto& account = server.account;
  EnterWithFirstChips();
  ExpectSeenFirst("Shall I show you how to equip chips?", "UIDialogNoButton");
  driver.Press("UIDialogNoButton");
  Listen("Shall I show you the laboratory", 1);
  driver.Press("UIDialogNoButton");
  driver.Press("UILoginBonusCloseButton");
  driver.Expect("UIGotoQuestButton");
  // Both lessons count as done although they were declined: the flags began at BT3 and the
  // progress is now 5. The chip has gone into the palette all the same, as the next check shows.
  EXPECT_EQ(account.Progress(), 5);
  EXPECT_NE(account.details.palettes.at(0).chipslot0, 0u);
  // Entering once more proves that the progress is kept and that no guide returns.
  Open("LobbyScene");
  driver.Expect("UIGotoQuestButton");
  EXPECT_EQ(Global::system->GetTutorialProgress(), 5);
}

// Medals are the account's, and its other characters may have spent them.
TEST_F(NewcomerTest, WhoCannotPayTheFirstDrawEarnsSomethingFirst) {
  server.account.tutorialFlags = {"BT2", "SH14", "LM5"};
  server.account.plumkinCoin = 0;
  EnterFirstDraw();
  // The lobby goes on as for anybody, with the login bonus, instead of insisting on the draw.
  driver.Press("UILoginBonusCloseButton");
  ExpectQuestCounter();
  // Ten are enough for the draw, so the lesson that was passed over has to come back. Without
  // IsGetCharaInfo the client would still reckon with the old amount.
  server.account.plumkinCoin = 10;
  Global::system->IsGetCharaInfo = true;
  Open("LobbyScene");
  driver.Expect("You are doing well");
}

// The server counts the lesson when it hears of the first chip, which may be there since the player was free.
TEST_F(NewcomerTest, WhoWearsTheFirstChipAlreadyIsNotAskedForEver) {
  auto& account = server.account;
  for (auto& chip : MakeLessonChips()) account.Give(chip);
  const auto& pack = account.details.itemsInPack;
  // The lesson's chips were given last, so they end the pack, and the one before the last is the
  // chip that the lesson puts in.
  const auto first = static_cast<uint64_t>(pack.at(pack.size() - 2).itemno);
  constexpr uint64_t other = 20000031;
  // Looks the palette up anew at each use, as a reference kept across the calls could dangle if
  // the server replaced the list.
  const auto palette = [&]() -> auto& { return account.details.palettes.at(0); };
  // Declining comes first, then the whole lesson. Flags and slots are set again in each pass,
  // because the pass before has already moved the progress from 3 to 4.
  for (const bool isShown : {false, true}) {
    account.tutorialFlags = {"BT3", "SH14", "LM5"};
    palette().chipslot0 = first;
    palette().chipslot1 = other;
    Enter();
    Listen("let me show you around", 2);
    driver.Press(isShown ? "UIDialogYesButton" : "UIDialogNoButton");
    if (isShown) {
      PutInFirstChip();
      Listen("Well done", 3);
      driver.Press("UIGotoToLobbyButton");
    }
    Listen("Shall I show you the laboratory", 1);
    EXPECT_EQ(account.Progress(), 4);
    EXPECT_EQ(palette().chipslot0, first);
    // Neither way may send an empty palette in place of the player's own: the second slot has to
    // survive the change to the first.
    EXPECT_EQ(palette().chipslot1, other) << "which the player had chosen before";
    ForgetLogin();
  }
}

// From the title too, the lobby would only lead back to the same answer.
TEST_F(NewcomerTest, ARefusedFirstDrawKeepsNobodyOutOfTheLobby) {
  using namespace Tarvex::Common::O::Response;
  server.account.tutorialFlags = {"BT2", "SH14", "LM5"};
  server.On([](StandInCall& call, DoGachaResponse&) { call.result = ResultID::FAILED_DB_ERROR; });
  // First the draws open and only the draw itself is refused; then the list of draws is refused as
  // well. The order matters, because the second handler stays in place once it is set.
  for (const bool isOpen : {true, false}) {
    if (!isOpen)
      server.On([](StandInCall& call, GetGachaCategoryResponse&) {
        call.result = ResultID::FAILED_SCRATCH_NOT_SCRATCH_LIST;
      });
    EnterFirstDraw();
    if (isOpen) {
      Listen("where you draw chips", 2);
      driver.Press("PayPlumkinButton");
      driver.Press("UIDialogYesButton");
    }
    driver.Press("UIDialogCloseButton");
    // The login bonus has to be closed in the first pass only.
    if (isOpen) driver.Press("UILoginBonusCloseButton");
    ExpectQuestCounter();
    ForgetLogin();
  }
}

TEST_F(NewcomerTest, WhoHasTooFewTicketsForTheFirstDrawIsNotLedRound) {
  using Tarvex::Common::O::Response::GetGachaCategoryResponse;
  server.account.tutorialFlags = {"BT2", "SH14", "LM5"};
  // Changes the server's answer on its way to the client: the body is read into a message, altered
  // and written again. Answers of other kinds go through as they are.
  server.spoil = [](const std::string& api, std::string body) {
    const auto reply = Tarvex::Common::O::Response::Response::ResponseFromObject(api, body).response;
    // Points into reply, which therefore has to live until the body is written.
    auto* draws = dynamic_cast<GetGachaCategoryResponse*>(reply.get());
    if (!draws) return body;
    // One ticket where three are needed, so the draw can't be paid and the lobby must not lead
    // there.
    draws->gachaCategory.at(0).haveVeltraneTicketNum = 1;
    draws->gachaCategory.at(0).needVeltraneTicketNum = 3;
    return MessagePack.Write(*reply);
  };
  EnterFirstDraw();
  driver.Press("UILoginBonusCloseButton");
  ExpectQuestCounter();
}

TEST_F(NewcomerTest, WhoMakesRoomForTheFirstDrawFindsBackFromTheLaboratory) {
  server.account.tutorialFlags = {"BT2", "SH14", "LM5"};
  EnterFirstDraw();
  Listen("where you draw chips", 2);
  int32_t& room = Global::player->Equipment->Inventory->ChipMax;
  // Shrinks the pack on the client alone, so that the draw finds it full and offers the
  // laboratory. The old size is put back before the laboratory is used.
  const int32_t before = std::exchange(room, 1);
  driver.Press("PayPlumkinButton");
  driver.Press("UIDialogLabButton");
  room = before;
  driver.Press("ChipPaletteIcon5");
  driver.Press("UIReturnButton");
  driver.Press("UIReturnButton");
  // Nothing was drawn, so the account is still at BT2 and the lesson starts from its beginning.
  driver.Expect("You are doing well");
}

TEST_F(NewcomerTest, WhoCannotPayTheLaboratoryEarnsSomethingFirst) {
  EnterWithFirstChips();
  server.account.details.corran = 0;
  // Set after EnterWithFirstChips, which would put BT3 here. Reopening the lobby with
  // IsGetCharaInfo then brings both the flag and the empty purse to the client.
  server.account.tutorialFlags = {"BT4", "SH14", "LM5"};
  Global::system->IsGetCharaInfo = true;
  Open("LobbyScene");
  driver.Press("UILoginBonusCloseButton");  // like anybody
  ExpectQuestCounter();
  server.account.details.corran = 10000;
  Global::system->IsGetCharaInfo = true;
  Open("LobbyScene");
  // With money in hand the same account is offered the lesson that it was spared before.
  Listen("Shall I show you the laboratory", 1);
}

// Neither the lesson nor the server would take the material then, and another class has another chip.
TEST_F(NewcomerTest, WhoHasBeenFreeIsOnlyLedToALessonThatHeCanEnd) {
  EnterWithFirstChips();
  server.account.tutorialFlags = {"BT4", "SH14", "LM5"};
  for (const bool isLocked : {true, false}) {
    // The last chip in the pack is the lesson's material. It is locked in the first pass and
    // unlocked again in the second, so that there only the changed class stands in the way.
    ItemSerializer::WriteWords(
        Parameter::Item::Chip::Dynamic{.IsLock = isLocked, .Level = 1, .AbilityLevel = 1, .Num = 1},
        server.account.details.itemsInPack.back());
    if (!isLocked) Global::player->Avatar.VessaClass = Definition::VessaClass::Hunter;
    Global::system->IsGetCharaInfo = true;
    Open("LobbyScene");
    if (isLocked) driver.Press("UILoginBonusCloseButton");
    ExpectQuestCounter();
  }
}

// The guide would wait for what can't be done, at every login.
TEST_F(NewcomerTest, NobodyIsLedToALessonWithoutRoomOrAChipThatGoesIn) {
  constexpr int64_t Frost = 20000002;
  auto& account = server.account;
  auto& details = account.details;
  // The kind is worked out from the master number, so this holds for whatever item is in the pack.
  const auto isChip = [](auto& item) {
    return ItemSerializer::MasterNO::LongToMasterNO(item.masterno).Kind == Definition::Item::KindID::Chip;
  };
  EnterWithFirstChips();
  // Asks the client which chip the lesson would use. This has to come after entering, when the
  // inventory is filled, and before the third case takes the chips away.
  const auto first = GlobalTutorial::GetTutorialChip()->ItemNO;
  // Each case pairs the flag of a lesson with a change that makes it impossible: the first chip
  // already hangs below the chip in slot 1, the pack holds only one chip, or there are no chips at
  // all. The changes aren't undone, so later cases run on top of earlier ones.
  const std::pair<const char*, std::function<void()>> cases[]{
      {"BT3",
       [&] {
         details.palettes.at(0).chipslot1 = Frost;
         details.palettes.at(0).childrenChip = {
             {.parentItemNo = Frost, .chipSlotNo = 1, .childItemNos = {first, 0, 0}}};
       }},
      {"BT2", [&] { details.chipPackMax = 1; }},
      {"BT3", [&] { std::erase_if(details.itemsInPack, isChip); }}};
  for (auto& [flag, change] : cases) {
    change();
    account.tutorialFlags = {flag, "SH14", "LM5", "SH1"};
    Global::system->IsGetCharaInfo = true;
    Open("LobbyScene");
    driver.Wait(3);
    // Which of the two comes depends on the case, so each is closed only if it is there. The login
    // bonus is looked for first.
    for (auto* button : {"UILoginBonusCloseButton", "UIDialogCloseButton"})
      if (IsShown(button)) {
        driver.Press(button);
        driver.Wait(2);
      }
    ExpectQuestCounter();
  }
}

TEST_F(NewcomerTest, AChipThatDoesNotGoInKeepsNobodyInTheLesson) {
  server.account.character.classType = Tarvex::Common::O::Character::ClassType::Hunter;  // who draws another one
  // Leaves too little for the chip's cost, so "Equip" ends in a dialog. The lesson has to go on
  // after that as if the chip were in.
  server.account.details.chipCost = 1;
  EnterWithFirstChips();
  PutInFirstChip();
  driver.Press("UIDialogCloseButton");
  Listen("Well done", 3);
  driver.Press("UIGotoToLobbyButton");
  driver.Press("UILoginBonusCloseButton");
  driver.Press("UIGotoQuestButton");
}

TEST_F(NewcomerTest, ARefusedLessonKeepsNobodyOutOfTheLobby) {
  using namespace Tarvex::Common::O::Response;
  for (const auto code :
       {ResultID::FAILED_ILLEGAL_SEND_ITEMNO1, ResultID::FAILED_ILLEGAL_PARAMETER, ResultID::FAILED_DB_ERROR}) {
    // The handlers outlive the pass and so take the code by value. Each pass sets both again with
    // its own code.
    server.On([=](StandInCall& call, ChangeMobilePaletteResponse&) { call.result = code; });
    server.On([=](StandInCall& call, GrindChipResponse&) { call.result = code; });
    EnterWithFirstChips();
    // Declining still asks the server to put the chip in, which is why the refusal shows up here.
    // The same happens further down when the laboratory is declined.
    driver.Press("UIDialogNoButton");
    driver.Press("UIDialogCloseButton");
    driver.Press("UIDialogYesButton");  // without the chip
    Listen("Shall I show you the laboratory", 1);
    driver.Press("UIDialogNoButton");
    driver.Press("UIDialogCloseButton");
    if (code == ResultID::FAILED_ILLEGAL_SEND_ITEMNO1) driver.Press("UILoginBonusCloseButton");
    ExpectQuestCounter();
    ForgetLogin();
  }
}

// The lessons from the first word on. Where the guide points at something, the next step touches that.
struct LessonTest : NewcomerTest {
  // One step of a lesson: press control, wait a second, then read text and touch it away, pages
  // times at touch. {"UIGotoGachanButton", "where you draw chips", 2} presses the button and
  // touches the balloon twice; {"PayPlumkinButton"} only presses.
  struct Step {
    std::string_view control;
    const char* text = "";
    int pages = 0;
    const char* touch = Balloon;

    // True where the player has to find a control that the guide points at. Steps that only listen
    // don't count, nor do dialogs, which bring their own buttons.
    bool IsAwaited() const { return !control.empty() && !control.starts_with("UIDialog"); }
  };
  // Tests take lessons by their position, 0 for the draw and 2 for the laboratory, so the order
  // has to stay. Within a lesson each awaited control may occur only once, because PlayUntil stops
  // at the first step that names it.
  const std::vector<std::pair<const char*, std::vector<Step>>> lessons{
      {"BT2",
       {{"", "You are doing well", 6, Picture},
        {"", "go to the draws", 1},
        {"UIGotoGachanButton", "where you draw chips", 2},
        {"PayPlumkinButton"}}},
      {"BT3",
       {{"", "let me show you around", 2},
        {"UIDialogYesButton", "Welcome to the lobby", 1, Picture},
        {"", "A quest costs drive", 2, "UIDialogTutorialButton"},
        {"", "", 1},
        {"UIGotoFormationButton"},
        {"UIGotoEquipmentButton", "This is your palette", 2, Guide},
        {"Palette0", "Choose a chip", 1, Guide},
        {"ChipPaletteIcon1", "Touch \"Equip\"", 1, Guide},
        {"UIEquipButton", "Well done", 3},
        {"UIGotoToLobbyButton"}}},
      {"BT4",
       {{"", "Shall I show you the laboratory", 1},
        {"UIDialogYesButton", "Welcome back", 4, Picture},
        {"", "choose \"Grind chips\"", 1},
        {"UIGotoFormationButton"},
        {"UIGotoChipGrindButton", "the chip that you want to grind", 2, Guide},
        {"ChipPaletteIcon0", "the chips that it may use up", 1, Guide},
        {"MaterialPalette0", "what it will cost", 3, Guide},
        {"ChipPaletteIcon1", "Touch \"OK\"", 1, Guide},
        {"UIDecisionButton"}}}};

  // Given once for all passes, before the first login, since the palette and the laboratory can't
  // be taught without them.
  LessonTest() {
    for (auto& chip : MakeLessonChips()) server.account.Give(chip);
  }
  // Plays a lesson up to the step that would press awaited and returns before pressing it, so the
  // guide is left pointing at that control. A name that doesn't occur plays the lesson to its end.
  void PlayUntil(const char* flag, const std::vector<Step>& steps, std::string_view awaited) {
    // Written anew for each call, because an earlier pass may have moved the progress on.
    server.account.tutorialFlags = {flag, "SH14", "LM5", "LM24", "LM28"};
    Enter();
    for (const Step& step : steps) {
      if (step.control == awaited) return;
      if (!step.control.empty()) driver.Press(step.control);
      driver.Wait(1);
      Listen(step.text, step.pages, step.touch);
    }
  }
  void ExpectFreedom() {  // until the next login
    driver.Wait(4);
    if (IsShown("UILoginBonusCloseButton")) driver.Press("UILoginBonusCloseButton");
    driver.Press("UIGotoFormationButton");
    driver.Press("UIGotoEquipmentButton");
    // During the lesson the same button opens TutorialLobbyPaletteEquipmentScene, so this name
    // proves that the guide has let go. Paging and returning then show that the buttons answer
    // again.
    driver.Expect("LobbyEquipmentScene");
    driver.Press("PagingButtonR");
    driver.Press("PagingButtonL");
    driver.Press("UIReturnButton");
    driver.Expect("LobbyScene");
    EXPECT_TRUE(server.account.IsTutorialOver());  // the events are open to him, too
    ForgetLogin();
  }
};

// It is offered again at the next login, so that this plays each lesson many times.
TEST_F(LessonTest, HasAWayOutAtEachGuide) {
  // Two ways out take turns over the 14 awaited controls of the table, 2 in the draw and 6 in each
  // of the others. The flag is flipped before it is used, so the first control is left with the
  // back key, the second by hiding it, and so on.
  bool hasKey = false;
  for (auto& [flag, steps] : lessons)
    for (const Step& step : steps) {
      if (!step.IsAwaited()) continue;
      SCOPED_TRACE(std::string(flag) + " " + std::string(step.control));
      PlayUntil(flag, steps, step.control);
      driver.Wait(10);  // slow readers are left alone
      if (hasKey = !hasKey; hasKey) {
        driver.Back();
      } else {
        // The awaited control may belong to the scene or to the quick menu, so both are searched,
        // and whatever sends its name is hidden. The guide then points at nothing and has to give
        // up within the five seconds.
        for (SceneObject* root : {Scene::scene->object, Global::quickMenu->object})
          for (auto* control : root->GetAllBelow<UI2D>())
            if (control->Sent(step.control)) control->object->SetActive(false);
        driver.Wait(5);
      }
      ExpectFreedom();
    }
}

TEST_F(LessonTest, TheReturnButtonLeadsOutWhereNoGuideIsLeft) {
  PlayUntil("BT2", lessons[0].second, "PayPlumkinButton");
  // The small pack makes the draw fail with a dialog after the guide has done its part. Closing it
  // leaves the player among the draws with only the return button.
  int32_t& room = Global::player->Equipment->Inventory->ChipMax;
  const int32_t before = std::exchange(room, 1);
  driver.Press("PayPlumkinButton");
  driver.Press("UIDialogCloseButton");
  room = before;
  driver.Press("UIReturnButton");
  ExpectFreedom();
  PlayUntil("BT4", lessons[2].second, "UIDecisionButton");
  // Taken away only now and only from the client: an account without money would not have been led
  // to the laboratory at all.
  Global::player->Amass.Corran = 0;
  driver.Press("UIDecisionButton");
  driver.Press("UIDialogCloseButton");
  driver.Press("UIReturnButton");
  ExpectFreedom();
}

TEST_F(NewcomerTest, BeginsAnewAfterABreak) {
  Enter();
  driver.Expect("There is an enemy");
  EXPECT_EQ(server.account.orderedQuest, 1000903u);
  Enter();
  // The first order is still noted on the server when the lobby is entered again, and that must
  // not keep the quest from starting over.
  driver.Expect("There is an enemy");
  EXPECT_EQ(server.account.orderedQuest, 1000903u);
}

// The lobby has nothing for him before, not even a menu.
TEST_F(NewcomerTest, WhoKnowsOnlyOlderLessonsPlaysTheFirstQuest) {
  using Tarvex::Common::O::Response::GetLobbyInfoResponse;
  server.spoil = [](const std::string& api, std::string body) {
    const auto reply = Tarvex::Common::O::Response::Response::ResponseFromObject(api, body).response;
    auto* lobby = dynamic_cast<GetLobbyInfoResponse*>(reply.get());
    if (!lobby) return body;
    // The new entry carries nothing but its category. Its mere presence must not pass for progress
    // beyond the battle lesson.
    lobby->tutorialStatus.emplace_back().category = "BT5";
    return MessagePack.Write(*reply);
  };
  Enter();
  driver.Expect("There is an enemy");
}

// The lobby would only lead back to the same answer.
TEST_F(NewcomerTest, ARefusedOrderLeadsToTheTitle) {
  for (const ResultID::Code result :
       {ResultID::FAILED_QUEST_NOT_FOUND, ResultID::FAILED_DRIVE_NOT_ENOUGH, ResultID::SUCCESS}) {  // without a quest
    // With SUCCESS the handler leaves the answer without a quest, which has to end in the same
    // dialog and at the title as the two refusals do.
    server.On(
        [=](StandInCall& call, Tarvex::Common::O::Response::ReceiveQuestOrderResponse&) { call.result = result; });
    Enter();
    driver.Press("UIDialogCloseButton");
    driver.Expect("TitleScene");
  }
}

TEST_F(NewcomerTest, ReadsWhyThereIsNoFirstQuest) {
  // The handler adds nothing, so the call succeeds with an empty list of quests.
  server.On([](StandInCall&, Tarvex::Common::O::Response::GetQuestListResponse&) {});
  Enter();
  driver.Expect("UIDialogCloseButton");
  driver.Wait(1);
  driver.ExpectGone("Connecting");  // or it lies over the dialog
  driver.Press("UIDialogCloseButton");
  driver.Expect("TitleScene");
}

TEST_F(NewcomerTest, IsLedToTheFirstOwnChipAndMakesItStronger) {
  using Definition::Item::SortFilterScene;
  auto& account = server.account;
  EnterWithFirstChips();
  // Whoever has been free before a lesson may have set filters, which leave out its chips.
  for (const auto list : {SortFilterScene::Equipment, SortFilterScene::CGMainChip, SortFilterScene::MaterialChip})
    Global::system->UserData.SortFilter(list).filterType = {Definition::Item::FilterType::rare13};
  driver.Press("UIDialogYesButton");
  PutInFirstChip();
  Listen("Well done", 3);
  driver.Press("UIGotoToLobbyButton");
  Listen("Shall I show you the laboratory", 1);
  // The palette lesson has moved the progress from 3 to 4; the laboratory brings it to 5 at the
  // end.
  EXPECT_EQ(account.Progress(), 4);
  driver.Press("UIDialogYesButton");
  Listen("Welcome back", 4, "UIMiravelImageCollision");
  Listen("choose \"Grind chips\"", 1);
  driver.Press("UIGotoFormationButton");
  driver.Wait(1);
  driver.Press("UIGotoChipGrindButton");
  driver.Expect("LobbyChipLabScene");
  Listen("the chip that you want to grind", 2, "UITutorialGuideCollision");
  // The first icon is the chip to be ground; the icon pressed after "MaterialPalette0" is the one
  // it uses up.
  driver.Press("ChipPaletteIcon0");
  Listen("the chips that it may use up", 1, "UITutorialGuideCollision");
  driver.Press("MaterialPalette0");
  Listen("what it will cost", 3, "UITutorialGuideCollision");
  driver.Press("ChipPaletteIcon1");
  Listen("Touch \"OK\"", 1, "UITutorialGuideCollision");
  driver.Press("UIDecisionButton");
  driver.Wait(1);
  driver.Press("UICloseButton");  // the show
  Listen("It has become stronger", 4);
  driver.Press("UIGotoToLobbyButton");
  // The login bonus waits until the guide has finished, and only then is the lobby free.
  driver.Press("UILoginBonusCloseButton");
  driver.Expect("UIGotoQuestButton");
  EXPECT_EQ(account.Progress(), 5);
}
