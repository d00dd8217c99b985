/*
 * Opens dialogs on a bare screen and answers them as a player would, for the tests that build on
 * it. The constructor loads the screen and runs one frame; after that Open brings a dialog to
 * where it takes touches, and Play does so for each answer and compares the order of the
 * callbacks. The screen collects the messages that reach it, and Received hands them over.
 */
#include "ui/dialog_screen.hpp"

#include <utility>

#include "app/application_tables.hpp"
#include "content/content_file.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "engine/scenes.hpp"

DialogScreen::DialogScreen() {
  SystemError::Clear();
  Scenes::Register(Shape<Screen>("Screen"));
  RegisterScenesAndTemplates();
  Scenes::Load("Screen");
  driver.Frame();
  Global::AnyInitializeSingleton();
  driver.patience = 5;
}

DialogScreen::~DialogScreen() { SystemError::Clear(); }

void DialogScreen::Texts(std::initializer_list<std::pair<const char*, const char*>> texts) {
  Contents::Text::Table<Contents::Text::UI::Information> table;
  for (auto& [key, text] : texts) {
    auto assign = New<Contents::Text::Assign::TypeString>();
    assign->Param = key;
    auto& row = table.Information.emplace_back();
    row.Assign = Ref<Contents::Text::Base::Assign>(assign);
    row.Text = text;
  }
  ContentFile<Contents::TextID>().Add(Contents::TextID::UI_Text, table).Deploy();
}

std::vector<std::string> DialogScreen::Received() {
  return std::exchange(dynamic_cast<Screen&>(*Scene::scene).received, {});
}

void DialogScreen::Open(const Ref<Pattern>& dialog) {
  Dialogs().Open(dialog);
  // The limit ends the wait for a dialog that never gets ready, so that the check below fails
  // instead of the test hanging.
  for (int frame = 0; frame < 1000 && !Dialogs().IsPossibleOpen(); ++frame) driver.Frame();
  ASSERT_TRUE(Dialogs().IsOpen() && Dialogs().IsPossibleOpen());
}

void DialogScreen::Play(const Ref<Pattern>& dialog, const std::vector<std::string>& texts,
                        const std::vector<Answer>& answers) {
  for (auto& [button, callback] : answers) {
    SCOPED_TRACE(button);
    std::string events;
    dialog->OnDialogOpenCallback = [&] { events += "opened "; };
    (*dialog).*callback = [&] { events += "answered "; };
    dialog->OnDialogCloseCallback = [&] { events += "closed"; };
    Open(dialog);
    for (auto& text : texts) driver.Expect(text);
    driver.Press(button);
    for (int frame = 0; frame < 300 && !events.ends_with("closed"); ++frame) driver.Frame();
    EXPECT_EQ(events, "opened answered closed");
    EXPECT_FALSE(Dialogs().IsOpen());
    // The callbacks refer to events, which ends with this round, while the dialog lives on and may
    // be opened again.
    dialog->OnDialogOpenCallback = (*dialog).*callback = dialog->OnDialogCloseCallback = nullptr;
  }
}
