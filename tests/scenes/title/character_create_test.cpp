/*
 * Plays character creation by pressing its buttons by name, from the choice of the sex to the
 * return to the title. The fixture boots the engine with an empty scene in place of the title, so
 * the result stays readable in Global::loginSequence. That same object carries data into the
 * scene: what Made holds before Enter is what the scene starts with.
 */
#include <gmock/gmock.h>

#include "app/application_tables.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "scenes/title/character_create/character_create_scene.hpp"
#include "state/global_login_sequence.hpp"
#include "support/temporary_folder.hpp"
#include "terminal/driver.hpp"

using namespace Tarvex::Common::O::Character;

namespace {
struct CharacterCreateTest : testing::Test {
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};
  Driver driver;

  CharacterCreateTest() {
    // The error state is static and could still hold something from an earlier test.
    SystemError::Clear();
    Scenes::Register(Shape<Scene>("TitleScene"));  // the real one would take the new character at once
    RegisterScenesAndTemplates();
    Scenes::Load("BootScene");
    driver.Frame();
    Global::AnyInitializeSingleton();
  }
  void Enter() {
    Scenes::Load("CharacterCreateScene");
    driver.Frame();
  }
  // The cast throws when another scene is active, so a test that has strayed stops here.
  static CharacterCreateScene& Current() { return dynamic_cast<CharacterCreateScene&>(*Scene::scene); }
  static CharaBasicInfo& Made() { return Global::loginSequence->sendParamAddMobileChara; }
  void TypeName(std::string_view name) {
    driver.Type("UINameEntryTextField", name);
    driver.Press("UIInputNameFix");
  }
};
}  // namespace

// Walks through all steps once, with the refusals on the way: no name, a name with a space, and a
// "No" at the last question, after which the start button has to work again.
TEST_F(CharacterCreateTest, ANewcomerMakesACharacter) {
  Enter();
  driver.Press("02_Female_Button");
  EXPECT_TRUE(Current().figure->object->IsActive()) << "who is to be is seen from the first step on";
  driver.Press("UINextButton");
  driver.Press("cast_female_face3");
  driver.Press("UINextButton");
  driver.Wait(1);
  EXPECT_FALSE(Current().FooterReturnButton->object->IsActiveSelf());  // until the explanation is read
  driver.Press("TouchScreen");
  driver.Press("UIInputNameFix");  // no name yet
  driver.Expect("title_dialog_b_12");
  driver.Press("UIDialogCloseButton");
  TypeName("Ada Lovelace");
  driver.Press("UIDialogCloseButton");  // no spaces
  driver.Type("UINameEntryTextField", std::string(40, 'A'));
  driver.Expect(std::string(24, 'A'));  // and nothing that others wouldn't see
  TypeName("Ada");
  driver.Expect("Ada");
  driver.Press("UI01_StartButton");
  driver.Press("UINoButton");
  driver.Press("UI01_StartButton");
  driver.Press("UIYesButton");
  driver.Expect("TitleScene");
  EXPECT_EQ(Made().charaname, "Ada");
  EXPECT_EQ(Made().sextype, SexType::Female);
  EXPECT_EQ(Made().racetype, RaceType::Cast);
  EXPECT_EQ(Made().selecttype_mainparts, 50004);
}

TEST_F(CharacterCreateTest, ARefusedNameLeadsBackToTheName) {
  CharacterCreateInformation refused;
  refused.racetype = RaceType::Zodedi;
  refused.CharaType = CharacterCreateInformation::CharacterType::Type2;
  refused.ReplaceInformation();
  refused.charaname = "Taken";
  // Only a CharaBasicInfo is handed over, as after a refusal by the server. The scene has to find
  // the race and Type2 again from it, which the last check confirms.
  Made() = refused;
  Enter();
  driver.Expect("Taken");
  TypeName("Free");
  for (auto state : {"Confirmation", "DetailName", "DetailLooks"}) {
    driver.Wait(1);
    EXPECT_EQ(Current().StateText(), state);
    // The steps are walked backwards, and the last one is only looked at. The string_view makes
    // this compare text, since two const char* would compare addresses.
    if (state != std::string_view("DetailLooks")) driver.Press("UIReturnButton");
  }
  EXPECT_EQ(Current().info.CharaType, CharacterCreateInformation::CharacterType::Type2);
}

TEST_F(CharacterCreateTest, ASecondTouchOnWhatIsChosenLeadsOn) {
  Enter();
  // The male button leads on at once because he is chosen from the beginning, while the female one
  // in the first test needs UINextButton. The face below is not chosen yet, so its first touch
  // stays on DetailLooks and its second leads on.
  driver.Press("01_Male_Button");
  driver.Press("riviru_male_face2");
  EXPECT_EQ(Current().StateText(), "DetailLooks");
  driver.Press("riviru_male_face2");
  driver.Press("TouchScreen");
  driver.Press("UIReturnButton");
  driver.Press("UIReturnButton");
  driver.Press("UIReturnButton");
  driver.Expect("TitleScene");
  EXPECT_EQ(Global::loginSequence->characterCreateReason, LoginSteps::CharacterCreateReason::TypeA_PlayIDSelect);
  EXPECT_EQ(Made().charaname, "");
}

TEST_F(CharacterCreateTest, ATypedNameStaysWhileTheLooksChange) {
  Enter();
  driver.Press("UINextButton");
  driver.Press("UINextButton");
  driver.Press("TouchScreen");
  // UIInputNameFix is not pressed, so leaving the step has to keep the text by itself.
  driver.Type("UINameEntryTextField", "Ada");
  driver.Press("UIReturnButton");
  driver.Press("UINextButton");
  driver.Expect("Ada");
}
