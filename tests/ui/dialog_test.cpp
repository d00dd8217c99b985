/*
 * Checks dialogs through what a player sees and presses: which texts and buttons a kind shows,
 * which callbacks an answer runs and when, and how high a window gets. The tests fill patterns,
 * open them through the dialog manager and use the driver to look, press and wait. Several of them
 * compare the layers that take touches with their value from before the dialog, because a dialog
 * that ends without giving them back leaves the screen dead.
 */
#include <gmock/gmock.h>

#include "base/log.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "engine/application.hpp"
#include "engine/scenes.hpp"
#include "engine/web_view.hpp"
#include "framework/scene/fade_manager.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/dialog/item_dialogs.hpp"
#include "ui/dialog/message_dialogs.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/dialog_screen.hpp"
#include "ui/scroll_table.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_manager_2d.hpp"

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using ButtonID = DialogManager::ButtonID;

namespace {
using DialogTest = DialogScreen;

// Fails in one of the ways that a kind can fail.
struct Broken : DialogManager::BasePattern {
  // Chooses between a window that fails while it is filled and one that opens and is then
  // destroyed by the test.
  bool throws = false;
};
// The text of the exception has to turn up in the log behind the name of this window, as
// "BrokenWindow: no data".
struct BrokenWindow : DialogWindow<Broken> {
  void Fill() override {
    if (pattern->throws) throw std::runtime_error("no data");
  }
};
// Gets no RegisterDialog call, so opening it takes the path where a kind has no window.
struct Unknown : DialogManager::BasePattern {};
}  // namespace

// Runs the kinds through Play, so each listed button has to give the order opened, answered,
// closed. The texts are looked for before the press, while the dialog is still there.
TEST_F(DialogTest, EveryKindShowsItsTextsAndAnswersItsButtons) {
  const std::vector<Answer> yesNo{{"UIDialogYesButton", &Pattern::OnYesCallback},
                                  {"UIDialogNoButton", &Pattern::OnNoCallback}};
  const std::vector<Answer> close{{"UIDialogCloseButton", &Pattern::OnCloseCallback}};
  Play(Dialog<DialogManager::Normal>(), TitleAndMessage, yesNo);
  Play(Dialog<DialogManager::Large>(), TitleAndMessage, yesNo);
  Play(Dialog<DialogManager::Scroll>(), TitleAndMessage, yesNo);
  Play(Dialog<DialogManager::FlexHeight>(), TitleAndMessage, yesNo);
  Play(Dialog<DialogManager::FlexHeightWithoutButton>(), TitleAndMessage, close);
  Play(Dialog<DialogManager::SingleColumnInput>(), TitleAndMessage, yesNo);
  Play(Dialog<DialogManager::Credit>(), TitleAndMessage, close);
  Play(Dialog<DialogManager::InputPassword>(), TitleAndMessage, close);

  // One pattern serves for three layouts, and its flags add up. Without a flag it offers the shop,
  // with IsMaterialOver the depot, and with IsChipOver on top of that the expand and lab buttons,
  // so the chip flag wins over the material flag.
  auto over = Dialog<DialogManager::ChipItemOver>();
  over->OverMessage = "5 too many";
  Play(over, {"A message", "5 too many"}, {{"UIDialogShopButton", &Pattern::OnShopCallback}});
  over->IsMaterialOver = true;
  Play(over, {"A message"}, {{"UIDialogDepotExpandButton", &Pattern::OnDepotExpandCallback}});
  over->IsChipOver = true;
  Play(over, {"A message"},
       {{"UIDialogExpandButton", &Pattern::OnExpandCallback}, {"UIDialogLabButton", &Pattern::OnLabCallback}});

  auto items = Dialog<DialogManager::GetItem>(ButtonID::Close);
  items->ItemNameArray = {"Potion", "Elixir"};
  Play(items, {"A title", "A message", "Potion", "Elixir"}, close);

  auto flexItems = Dialog<DialogManager::FlexGetItem>(ButtonID::Close);
  flexItems->ItemNames = items->ItemNameArray;
  Play(flexItems, {"A title", "A message", "Potion", "Elixir"}, close);
  auto missed = Dialog<DialogManager::AcceptBoxAcceptReceiveFailed>();
  missed->ItemNameArray = items->ItemNameArray;
  missed->ButtonText = {"Make room"};
  // A button is written as its name in brackets followed by its title, so this also checks that
  // the title belongs to this very button.
  Play(missed, {"A title", "A message", "Potion", "[UIDialogOkButton] Make room"},
       {{"UIDialogOkButton", &Pattern::OnOkCallback}, close.front()});
  auto scratch = Dialog<DialogManager::ScratchHeight>();
  scratch->resourceText = "Coins";
  scratch->resorceCountText = "7 of 9";
  scratch->limitDate = "tomorrow";
  Play(scratch, {"A title", "A message", "Coins", "7 of 9"}, yesNo);
  auto display = Dialog<DialogManager::DisplayItem>();
  display->ItemInfo = {{"Sword", 1, 12345}};
  // The number 12345 has to appear with a separator for thousands.
  Play(display, {"A title", "A message", "Sword", "12,345"}, yesNo);
  auto grind = Dialog<DialogManager::GrindItem>(ButtonID::OK);
  grind->GrindItemNameBefore = "Sword";
  grind->GrindItemNameAfter = "Sword+1";
  grind->ButtonText = {"Fine"};
  Play(grind, {"A title", "A message", "Sword+1", "[UIDialogOK2Button] Fine"},
       {{"UIDialogOK2Button", &Pattern::OnOK2Callback}});
  // With no texts given, Play checks just the button and the callbacks.
  Play(Dialog<DialogManager::ExpandChip>(), {}, close);

  Play(Dialog<DialogManager::WebView>(), {"A title"}, close);

  // The lobby answers its buttons.
  Open(Dialog<DialogManager::CharacterChange>());
  driver.Press("UIDialogGoToShip");
  // The whole list is compared and nothing has emptied it before. So it also shows that the
  // dialogs played above, which had their open callback set, passed no message on to the screen.
  EXPECT_THAT(Received(), ElementsAre("UIDialogOpen", "UIDialogGoToShip"));
}

// A dialog blocks touches by setting the enabled layers to none. They have to stay blocked until
// it is gone, not just until it is told to close.
TEST_F(DialogTest, NothingElseReactsToTouchWhileADialogIsThere) {
  SceneObject* mine = SceneObject::New("MyButton", Scene::scene->world2D);
  auto* button = mine->Add<UICommonButton>();
  // Taken before the dialog opens, since this value has to come back, whatever it is.
  const LayerMask before = Scene::uiManager->enableLayer;
  EXPECT_TRUE(button->AcceptsTouch());

  auto dialog = Dialog<DialogManager::Normal>();
  Dialogs().Open(dialog);
  EXPECT_EQ(Scene::uiManager->enableLayer, Layers::None);
  driver.Expect("[UIDialogYesButton] Yes");
  EXPECT_FALSE(button->AcceptsTouch());
  Dialogs().Close();
  // Close only starts the end. No frame has run since, so the dialog is still there and a button
  // below it must not react yet.
  EXPECT_EQ(Scene::uiManager->enableLayer, Layers::None);
  driver.ExpectGone("A message");
  EXPECT_EQ(Scene::uiManager->enableLayer, before);
}

// The web page and the dialog around it end at different times: one frame after Close the page is
// gone while the dialog is still open.
TEST_F(DialogTest, APageGoesBeforeItsFrame) {
  Scene::scene->Run(CoShowPage("https://news.example"));
  for (int frame = 0; frame < 300 && !WebView::Current(); ++frame) driver.Frame();
  ASSERT_TRUE(WebView::Current());
  Dialogs().Close();
  driver.Frame();
  EXPECT_FALSE(WebView::Current());
  EXPECT_TRUE(Dialogs().IsOpen());
}

// No frame runs between the two calls to Open, so the second request meets a dialog that is still
// opening. It is turned down, and its close callback runs at once, within Open.
TEST_F(DialogTest, TheFirstOfTwoIsOpened) {
  auto first = Dialog<DialogManager::Normal>(), second = Dialog<DialogManager::Normal>();
  second->Message = "Another message";
  bool isClosed = false;
  second->OnDialogCloseCallback = [&] { isClosed = true; };
  Dialogs().Open(first);
  Dialogs().Open(second);
  EXPECT_TRUE(isClosed) << "whoever waits for its end would wait for ever";
  driver.Expect("[UIDialogYesButton]");
  driver.Expect("A message");
  driver.ExpectGone("Another message");
}

// Here the second dialog is requested by the answer to the first. Unlike a request during opening
// it is accepted, and the first must have reported its end by the time the second is seen.
TEST_F(DialogTest, AShownDialogGivesWayAndHasClosed) {
  const LayerMask before = Scene::uiManager->enableLayer;
  std::string closed;
  auto first = Dialog<DialogManager::Normal>(), second = Dialog<DialogManager::Normal>();
  first->OnDialogCloseCallback = [&] { closed += "first "; };
  first->OnYesCallback = [&] { Dialogs().Open(second); };
  second->Message = "Another message";
  second->OnDialogCloseCallback = [&] { closed += "second"; };
  Open(first);
  driver.Press("UIDialogYesButton");
  driver.Expect("Another message");
  EXPECT_EQ(closed, "first ");
  driver.Expect("[UIDialogYesButton]");
  Dialogs().Close();
  driver.ExpectGone("Another message");
  EXPECT_EQ(closed, "first second");
  EXPECT_EQ(Scene::uiManager->enableLayer, before);
}

// Each case loses its dialog in another way. Afterwards the close callback must have run, the
// manager must accept a new dialog and the layers must be back; otherwise the screen would stay
// blocked with nothing on it to press.
TEST_F(DialogTest, TheScreenIsUsableAfterAFailure) {
  RegisterDialog<BrokenWindow>("Prefabs/Broken");
  const LayerMask before = Scene::uiManager->enableLayer;
  std::string errors;
  // The function writes to a local string, so it has to be taken away again before the test ends.
  LogErrorsTo([&](std::string_view text) { errors += text; });

  auto throwing = New<Broken>(), vanishing = New<Broken>(), vanishingLater = New<Broken>();
  throwing->throws = true;
  // Destroys the window directly, without telling the manager.
  auto destroy = [this] { Dialogs().GetPart<BrokenWindow>()->object->DestroyNow(); };
  struct {
    Ref<Pattern> dialog;
    std::function<void()> fail;
  } cases[] = {{New<Unknown>(), [] {}},
               {throwing, [] {}},
               {vanishing, destroy},
               {vanishingLater, [&] {
                  // Waits until the dialog is fully open, so that the window vanishes while it is
                  // closing. The case before loses it right after Open.
                  for (int i = 0; !Dialogs().IsPossibleOpen() && i < 300; ++i) driver.Frame();
                  Dialogs().Close();
                  destroy();
                }}};
  for (auto& [dialog, fail] : cases) {
    SCOPED_TRACE(&dialog - &cases[0].dialog);
    bool isClosed = false;
    dialog->OnDialogCloseCallback = [&] { isClosed = true; };
    Dialogs().Open(dialog);
    fail();
    driver.Frame();
    driver.Frame();
    EXPECT_TRUE(isClosed);
    EXPECT_TRUE(Dialogs().IsPossibleOpen());
    EXPECT_EQ(Scene::uiManager->enableLayer, before);
  }
  LogErrorsTo(nullptr);
  // The unregistered kind and the exception must both leave their text in the log; for the
  // destroyed windows no text is asked for.
  EXPECT_THAT(errors, AllOf(HasSubstr("there is no dialog for"), HasSubstr("BrokenWindow: no data")));
}

// A second touch may come when the dialog has just gone.
TEST_F(DialogTest, ClosingWhatIsNotThereDoesNothing) {
  const LayerMask before = Scene::uiManager->enableLayer;
  Dialogs().Close();
  Dialogs().TutorialClose();
  driver.Wait(1);
  EXPECT_FALSE(SystemError::IsSystemError());
  // With no dialog at all, the manager counts as ready for one.
  EXPECT_TRUE(Dialogs().IsPossibleOpen());
  EXPECT_EQ(Scene::uiManager->enableLayer, before);
}

TEST_F(DialogTest, AnyButtonClosesOnce) {
  auto dialog = Dialog<DialogManager::Normal>(ButtonID::Close);
  Open(dialog);
  driver.Press("UIDialogCloseButton");  // without an action
  driver.ExpectGone("A message");

  // One answer is enough, and none comes after the end.
  Open(dialog);
  // The callbacks are set when the dialog is already open and still count, so they are looked up
  // when an answer arrives.
  std::string answers;
  dialog->OnYesCallback = [&] { answers += "yes "; };
  dialog->OnNoCallback = [&] { answers += "no "; };
  // The messages are sent directly, which reaches the dialog even though it was opened with a
  // close button alone. Of yes, no and a late yes only the first may run its callback, so the
  // answers hold a single "yes ".
  Scene::Message("UIDialogYesButton");
  Scene::Message("UIDialogNoButton");
  driver.Wait(1);
  Scene::Message("UIDialogYesButton");
  driver.Wait(1);
  EXPECT_EQ(answers, "yes ");
  EXPECT_FALSE(SystemError::IsSystemError());
}

// CloseForce runs no close callback and sends no closing message: the screen has received the
// opening message and nothing more.
TEST_F(DialogTest, CloseForceTellsNobody) {
  auto dialog = Dialog<DialogManager::Normal>();
  dialog->OnDialogCloseCallback = [] { FAIL(); };
  Open(dialog);
  Dialogs().CloseForce();
  driver.ExpectGone("A message");
  driver.Wait(0.1f);
  EXPECT_THAT(Received(), ElementsAre("UIDialogOpen"));
}

// Entered text travels in two ways. The single column dialog sends it to the screen as the
// parameter of a message, even when it is closed without a button, and the password dialog passes
// it to OnSendPasswordCallback.
TEST_F(DialogTest, EnteredTextsComeBack) {
  Open(Dialog<DialogManager::SingleColumnInput>());
  driver.Type("TextField", "Ada");
  Dialogs().Close();
  driver.ExpectGone("A message");
  EXPECT_EQ(dynamic_cast<Screen&>(*Scene::scene).lastText, "Ada");

  auto password = Dialog<DialogManager::InputPassword>();
  password->btnText = "Send it";
  std::string received;
  password->OnSendPasswordCallback = [&](const std::string& text) { received = text; };
  Open(password);
  driver.Expect("Send it");
  driver.Type("UITextField", "secret");
  driver.Press("UIDialogSendButton");
  driver.ExpectGone("A message");
  EXPECT_EQ(received, "secret");
}

TEST_F(DialogTest, TheFingerMovesWhatIsLongerThanItsWindow) {
  auto items = Dialog<DialogManager::GetItem>();
  items->ItemNameArray.resize(30, "Potion");
  auto text = Dialog<DialogManager::Scroll>();
  for (int line = 0; line < 40; ++line) text->Message += "A line\n";
  for (const Ref<Pattern>& dialog : {Ref<Pattern>(items), Ref<Pattern>(text)}) {
    Open(dialog);
    auto* table = Dialogs().GetPart<ScrollTable>();
    const float before = table->object->localPosition.y;
    driver.Flick("AdjustViewport", {0, 200});
    // The flick asks for 200 units, and the table has to follow by more than 100 of them.
    EXPECT_GT(table->object->localPosition.y, before + 100);
    Dialogs().Close();
    driver.ExpectGone("A title");
  }
}

TEST_F(DialogTest, TheLegalNoticeTakesThePlaceOfADialog) {
  std::string events;
  auto purchase = Dialog<DialogManager::FlexHeight>();
  purchase->isSCCButtonActive = true;
  purchase->OnDialogCloseCallback = [&] { events += "closed "; };
  // Opens the same pattern again from within its own callback. The purchase has to be back, with
  // its buttons and message, once the page is closed.
  purchase->ONSCCButtonUseACCallback = [&] {
    events += "read ";
    Dialogs().Open(purchase);
  };
  Open(purchase);
  driver.Press("SCCButton_UseAC");
  driver.Expect("(web page)");
  driver.Press("UIDialogCloseButton");
  driver.Expect("[UIDialogYesButton]");
  driver.Expect("A message");
  driver.ExpectGone("(web page)");
  // There is no "closed " here: giving way to the page does not count as the end of the purchase,
  // so whoever waits for its close callback keeps waiting.
  EXPECT_EQ(events, "read ");
}

// As when a late payment tells that the player has logged in elsewhere.
TEST_F(DialogTest, NothingOfADialogReachesTheNextScreen) {
  // The index of the mask that is on while a dialog is open, as the first check in the loop shows.
  constexpr int shadow = 3;
  auto purchase = Dialog<DialogManager::FlexHeight>();
  purchase->isSCCButtonActive = true;
  // The first round leaves the screen with the dialog alone, the second with the web page opened
  // from it. The pattern is opened again after the change of screen, so the manager has to work
  // there too.
  for (const bool hasPage : {false, true}) {
    Open(purchase);
    EXPECT_TRUE(Global::fade->IsMaskActived(shadow));
    if (hasPage) {
      driver.Press("SCCButton_UseAC");
      driver.Expect("(web page)");
    }
    // The screen is replaced without closing the dialog first. The mask is reached through Global
    // and not through the screen, so it has to be switched off separately.
    Scenes::Load("Screen");
    driver.Wait(1);
    driver.ExpectGone("(web page)");
    EXPECT_FALSE(Global::fade->IsMaskActived(shadow));
  }
}

// The question comes on top of an open dialog. No gives that dialog back, and yes quits the game
// after a delay.
TEST_F(DialogTest, TheBackKeyAsksWhetherToQuit) {
  Open(Dialog<DialogManager::Normal>());
  driver.Back();
  driver.Expect("Do you want to quit the game?");
  driver.Press("UIBackButtonDialogNoButton");
  driver.ExpectGone("Do you want to quit the game?");
  driver.Expect("[UIDialogYesButton] Yes");  // the dialog below reacts again
  driver.Back();
  driver.Press("UIBackButtonDialogYesButton");
  driver.ExpectGone("Do you want to quit the game?");
  // The two waits enclose the moment of quitting: not yet after 0.4 seconds, but done after 0.6.
  driver.Wait(0.4f);
  EXPECT_FALSE(Application::IsQuitting());
  driver.Wait(0.2f);
  EXPECT_TRUE(Application::IsQuitting());
}

TEST_F(DialogTest, ButtonTitles) {
  using Texts = std::vector<std::string>;
  // The texts are used by the custom kinds and by OK, and ignored by YesNo and Close. YesNoCustom
  // needs both of them: with "a" alone it falls back to Yes and No instead of mixing. Where
  // several buttons are shown, the string spans their lines and so fixes their order too.
  struct {
    ButtonID buttons;
    Texts texts;
    std::string shown;
  } cases[] = {{ButtonID::YesNo, {"a", "b"}, "[UIDialogYesButton] Yes\n  [UIDialogNoButton] No"},
               {ButtonID::YesNoCustom, {"a", "b"}, "[UIDialogYesButton] a\n  [UIDialogNoButton] b"},
               {ButtonID::YesNoCustom, {"a"}, "[UIDialogYesButton] Yes\n  [UIDialogNoButton] No"},
               {ButtonID::TripleCustom,
                {"a", "b", "c"},
                "[UIDialogFirstButton] a\n  [UIDialogSecondButton] b\n  [UIDialogThirdButton] c"},
               {ButtonID::OK, {"a"}, "[UIDialogOK2Button] a"},
               {ButtonID::Close, {"a"}, "[UIDialogCloseButton] Close"}};
  for (auto& [buttons, texts, shown] : cases) {
    auto dialog = Dialog<DialogManager::Normal>(buttons);
    dialog->ButtonText = texts;
    Open(dialog);
    driver.Expect(shown);
    Dialogs().Close();
    driver.ExpectGone("A message");
  }
}

TEST_F(DialogTest, AScratchDialogMakesRoomForItsDate) {
  // Finds a part of the opened window by its path, which starts with the name of the instance and
  // not of the prefab.
  auto part = [](std::string path) {
    return Scene::scene->world2D->Find("DialogScratch(Clone)/WindowDialog/Body/Offset/" + path)->localPosition;
  };
  auto dialog = Dialog<DialogManager::ScratchHeight>();
  dialog->MaxLineCount = 3;
  dialog->limitDate = "tomorrow";
  dialog->resourceText = "Coins";
  Open(dialog);
  EXPECT_EQ(part("Window"), (Vec3{0, -20, 0}));
  EXPECT_EQ(part("ButtonOffset"), (Vec3{0, -40, 0}));
  EXPECT_EQ(part("AtlasSprite"), (Vec3{0, -60, 0}));
  EXPECT_EQ(part("OldResourceIcon"), (Vec3{-142, 53, 0}));
  EXPECT_EQ(part("ResourceCount"), (Vec3{-114, 66, 0}));
}

// Without a MaxLineCount the height follows from the message. Four lines are one more than the
// layout has, which adds 40 to the scale of 1 and gives 41. A single line leaves it at 1, so a
// short message does not shrink the window.
TEST_F(DialogTest, AMessageMayGrowUntilItsWindowOpens) {
  for (auto& [message, height] : {std::pair{"One\nTwo\nThree\nFour", 41.0f}, {"One", 1.0f}}) {
    auto dialog = Dialog<DialogManager::FlexHeight>();
    dialog->Message = message;
    Dialogs().Open(dialog);
    // Read right after Open, before a frame runs, so the height must already be set within that
    // call.
    EXPECT_EQ(Scene::scene->world2D->Find("FlexHeightDialog(Clone)/WindowDialog/Body/Offset/Window")->localScale.y,
              height);
    driver.Expect("[UIDialogYesButton]");
    Dialogs().Close();
    driver.ExpectGone("A title");
  }
}

// MaxLineCount sets the height, with 40 for each line above or below three. Zero and negative
// counts leave the layout as it is. Unlike a short message, a count of 1 or 2 does shrink the
// window.
TEST_F(DialogTest, AWindowIsAsHighAsItsMessage) {
  struct {
    int lines;
    // The columns fit together: title is frame plus half of height, and below is frame minus half
    // of height. With five lines, 80 more in height and a frame at -20 move the upper edge by 20
    // and the lower one by -60. With four lines the upper edge stays and the lower one moves by
    // -40.
    float height, frame, below, message, title;  // differences from the layout for three lines
  } cases[] = {{3, 0, 0, 0, 0, 0},        {0, 0, 0, 0, 0, 0},     {-1, 0, 0, 0, 0, 0},   {4, 40, -20, -40, 0, 0},
               {5, 80, -20, -60, 20, 20}, {1, -80, 40, 80, 6, 0}, {2, -40, 20, 40, 4, 0}};
  for (auto& [lines, height, frame, below, message, title] : cases) {
    SCOPED_TRACE(lines);
    auto dialog = Dialog<DialogManager::FlexHeight>();
    dialog->MaxLineCount = lines;
    Dialogs().Open(dialog);
    auto part = [](std::string path) {
      return Scene::scene->world2D->Find("FlexHeightDialog(Clone)/WindowDialog/Body/Offset/" + path);
    };
    // The height is a scale that starts from 1, so five lines give 81.
    EXPECT_EQ(part("Window")->localScale.y, 1 + height);
    EXPECT_EQ(part("Window")->localPosition.y, frame);
    EXPECT_EQ(part("TextBase")->localPosition.y, frame);
    EXPECT_EQ(part("ButtonOffset")->localPosition.y, below);
    EXPECT_EQ(part("AtlasSprite")->localPosition.y, below);
    EXPECT_EQ(part("DialogMessage")->localPosition.y, message);
    EXPECT_EQ(part("DialogTitle")->localPosition.y, title);
    driver.Expect("[UIDialogYesButton]");
    driver.ExpectGone("UIDialogCloseButton");
    Dialogs().Close();
    driver.ExpectGone("A message");
  }
}
