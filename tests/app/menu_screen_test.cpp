/*
 * Runs a sample menu screen from start to end and checks the rules that such screens share. Its
 * one flow shows the list, waits for a press, asks, acts and listens again, until it is told to
 * leave. The tests press controls, count sounds and send orders at awkward moments: while the flow
 * is busy, while the quit question is open, or after a system error. Times matter here, as
 * drinking takes 2 seconds and several tests step in before these are over.
 */
#include <gtest/gtest.h>
#include <initializer_list>

#include "app/application_tables.hpp"
#include "base/text.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "definitions/system_error.hpp"
#include "engine/engine.hpp"
#include "engine/input.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "support/temporary_folder.hpp"
#include "terminal/driver.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/quick_menu.hpp"
#include "ui/touch_pause.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_highlight_button.hpp"

namespace {
// A menu screen as all of them are written: windows as fields, what happens as one operation.
struct PotionRow : Component {
  Child<UICommonButton> drink{this, ""};
  Child<TextMesh> name{this, "Name"};
};

// The rows follow the order of potions, so the entry of a touched row is also the index into that
// vector.
struct PotionScene : MenuBaseScene {
  MenuLayout layout{world2D, ""};
  Child<CMotion::Possession> window{world2D, "PotionWindow", Hidden};
  Child<UICommonButton> back{window, "UIReturnButton"};
  ScrollArea list{window, "List"};
  Template<PotionRow> row{list.table, "PotionRow"};
  CellList<PotionRow> rows{list, row};

  std::vector<std::string> potions{"Red potion", "Blue potion", "Green potion"};

  void CallStart() override {
    SetQuickMenuFooter();
    // Has to come before the flow, whose first step already fills the rows.
    rows.Build({.space = {0, 90}});
    RunFlow(CoShow());
  }

  Task CoShow() {
    ShowPotions();
    co_await CoOpenWindow(window);
    for (;;) {
      // Presses are taken one at a time. While CoDrink runs nobody asks for the next one, so an
      // order to leave waits until the potion is gone.
      const Press press = co_await presses.CoNext();
      if (press.IsLeave() || back->Sent(press)) break;
      if (auto touch = TouchOf(press, "PotionRow")) co_await CoDrink(rows.EntryOf(touch->number));
    }
    co_await CoLeave();
  }

  Task CoDrink(int potion) {
    // The index is checked first, as potions[potion] must not be read with a negative one. A
    // refusal ends here too, with the list unchanged.
    if (potion < 0 || !co_await Confirm("Drink it?", potions[potion])) co_return;
    // Lives until the coroutine ends, so touches stay paused during the wait and until the list is
    // shown anew.
    TouchPause pause;
    co_await Seconds(2);  // it takes its time
    // The index still holds after the wait, because CoShow starts no second drink meanwhile.
    // Without entry 1, "Green potion" moves from 2 to 1, so the rows have to be filled again.
    potions.erase(potions.begin() + potion);
    ShowPotions();
  }

  void ShowPotions() {
    rows.Show(potions.size(), [this](PotionRow& cell, int potion) { cell.name->text = potions[potion]; });
  }
};

struct MenuScreenTest : testing::Test {
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};
  Driver driver;

  MenuScreenTest() {
    SystemError::Clear();
    Scenes::Register(Shape<PotionScene>("PotionScene"));
    RegisterScenesAndTemplates();
    Scenes::Load("TitleScene");
    driver.Frame();
    Global::AnyInitializeSingleton();
    // Comes last, so that the screen starts with the global objects in place.
    Scenes::Load("PotionScene");
    driver.patience = 5;
  }
  PotionScene& Current() { return dynamic_cast<PotionScene&>(*Scene::scene); }
  // Gives the order as the quick menu would: the goal, then the input switched off, then the
  // message. A screen that does not leave therefore needs its input back.
  void OrderToLeave() {
    Global::quickMenu->SetGotoScene(Definition::Scene::Name::LobbyClassScene, Scene::Request::None);
    Current().DisableUI();
    Scene::Message("UIReturnToLobbyButton");
  }
};
}  // namespace

TEST_F(MenuScreenTest, AsksBeforeItActsAndLeadsBackToTheLobby) {
  driver.Press("Blue potion");
  driver.Press("UIDialogNoButton");
  driver.Press("Blue potion");  // the second time
  driver.Press("UIDialogYesButton");
  driver.ExpectGone("Blue potion");
  driver.Expect("Green potion");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(Scene::request, Scene::Request::ReturnToTop);
}

TEST_F(MenuScreenTest, EachPressHasOneSound) {
  // The first wait lets earlier sounds and movements end before the list is cleared. What is heard
  // from the command until 0.8 seconds after it is the result, so a second sound makes the
  // comparison fail.
  const auto heard = [this](const std::string& command) {
    driver.Wait(1.5f);
    driver.heard.clear();
    driver.Run(command);
    driver.Wait(0.8f);
    return Join(driver.heard, " ");
  };
  struct Case {
    const char *command, *sound;
  };
  driver.Expect("Red potion");
  EXPECT_EQ(Join(driver.heard, " "), "InterfacePopupWindowClear") << "the window came by itself";
  for (auto [command, sound] : std::initializer_list<Case>{{"press Red potion", "InterfaceDecision"},
                                                           {"press UIDialogNoButton", "InterfaceDecision"},
                                                           {"back", "InterfacePopupWindowAppearance"},
                                                           {"press UIBackButtonDialogNoButton", "InterfaceCancel"}})
    EXPECT_EQ(heard(command), sound) << command;
  // It captures nothing, so the coroutine needs nothing from the lambda object when it goes on
  // after the wait.
  constexpr auto tellLater = []() -> Task {
    co_await Seconds(1.5f);
    co_await Tell("A title", "Some news");
  };
  driver.heard.clear();
  Current().Run(tellLater());
  driver.Expect("Some news");
  EXPECT_EQ(Join(driver.heard, " "), "InterfacePopupWindowAppearance");
  EXPECT_EQ(heard("press UIDialogCloseButton"), "InterfaceCancel");

  // One finger on two controls, of which one answers when it comes and the other when it leaves.
  SceneObject* corner = SceneObject::New("Corner", Current().world2D);
  corner->localPosition = {300, 200, 0};
  corner->localScale = {50, 50, 1};
  // The finger goes to the middle of this area, where both controls lie. Two answers must still
  // make one sound.
  const Rect area = corner->Add<UIHighlightButton>()->Area();
  SceneObject::New("Everywhere", corner)->Add<UIButton>();
  driver.heard.clear();
  InputFeed::FingerDown(0, {area.x + area.width / 2, area.y + area.height / 2});
  driver.Wait(0.1f);
  InputFeed::FingerUp(0);
  driver.Wait(0.5f);
  EXPECT_EQ(Join(driver.heard, " "), "InterfaceDecision");
}

TEST_F(MenuScreenTest, AnOrderToLeaveWaitsUntilTheScreenListens) {
  driver.Press("Red potion");
  driver.Press("UIDialogYesButton");
  // The drink is now about half a second under way. One more second after the order leaves it
  // short of its 2 seconds, so the screen must still be there, and may change only afterwards.
  driver.Wait(0.5f);
  OrderToLeave();
  driver.Wait(1);
  driver.Expect("PotionScene");  // it is still busy
  driver.Expect("LobbyClassScene");
}

TEST_F(MenuScreenTest, ARefusedOrderToLeaveGivesTheInputBack) {
  // Takes each press and counts the orders to leave, but never leaves.
  struct Stubborn : Component {
    Task CoRefuse(Presses* presses, int* heard) {
      while (true) *heard += (co_await presses->CoNext()).IsLeave();
    }
  };
  driver.Expect("Red potion");
  int heard = 0;
  Current().RunFlow(SceneObject::New("Other")->Add<Stubborn>()->CoRefuse(&Current().presses, &heard));
  OrderToLeave();
  driver.Wait(0.5f);
  // The order arrived once and nobody followed it. It must then be forgotten, and the button,
  // switched off by OrderToLeave, must take touches again.
  EXPECT_EQ(heard, 1);
  EXPECT_FALSE(Global::quickMenu->sceneParameter.IsOrderSceneName());
  EXPECT_TRUE(Current().back->AcceptsTouch());
}

TEST_F(MenuScreenTest, QuestionsComeOneAfterTheOtherAndAnswerWhenTheyVanish) {
  // Notes an answer only when Ask returns, so the string also shows the order in which the
  // questions ended.
  struct Asker : Component {
    std::string answers;
    Task CoAsk(std::string text) {
      auto question = TextDialog("A title", text, DialogManager::ButtonID::YesNo);
      std::string answer = co_await Ask(question);
      answers += text + ":" + answer + " ";
    }
  };
  driver.Expect("Red potion");
  auto* asker = SceneObject::New("Asker")->Add<Asker>();
  // All three ask at once, but only one dialog shows at a time and the others wait their turn.
  for (auto text : {"one", "two", "three"}) asker->Run(asker->CoAsk(text));
  driver.Press("UIDialogYesButton");
  driver.Expect("two");
  {
    TouchPause pause;  // the dialog reacts all the same
    driver.Press("UIDialogNoButton");
    driver.Expect("three");
    driver.Wait(0.5f);
    // The dialog vanishes without a button. Ask must still return, with an empty answer, or the
    // asker would wait for ever.
    Scene::dialogManager->GetPart<DialogWindowBase>()->object->Destroy();
  }
  driver.Wait(1);
  EXPECT_EQ(asker->answers, "one:UIDialogYesButton two:UIDialogNoButton three: ");
  driver.Press("Red potion");  // the screen lives
  driver.Expect("Drink it?");
}

TEST_F(MenuScreenTest, AFlowStandsStillBehindTheQuitQuestion) {
  driver.Press("Red potion");
  driver.Press("UIDialogYesButton");
  // One of the 2 seconds has passed. The 5 seconds behind the question would be more than enough
  // for the rest, so three potions prove that the flow stood still. After "No" it goes on and
  // removes one.
  driver.Wait(1);
  driver.Back();
  driver.Expect("UIBackButtonDialogNoButton");
  driver.Wait(5);
  EXPECT_EQ(Current().potions.size(), 3u);
  driver.Press("UIBackButtonDialogNoButton");
  driver.ExpectGone("Red potion");
}

TEST_F(MenuScreenTest, AFlowStandsStillAfterASystemError) {
  driver.Press("Red potion");
  driver.Press("UIDialogYesButton");
  driver.Wait(1);
  SystemError::IsCheck(false, SystemErrorCode::CODE_0129, "something is missing");
  // Longer than the rest of the drink, which must not be completed once the error is raised.
  driver.Wait(5);
  EXPECT_EQ(Current().potions.size(), 3u);
  SystemError::Clear();
}
