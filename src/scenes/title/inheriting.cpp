/*
 * Moves an account from another device to this one, in steps of the title scene that each return
 * the next StateID. CoInheriting lets the player choose between a game ID and an account service,
 * and either choice leads to a window for the pass phrase. Both windows hand the typed phrase to
 * CoChangeDevice, which asks the server for the move and then updates this device. The steps share
 * isInheriting_ and the global login parameters. The account window sends the ID, password and
 * ship number from those parameters, so they must be filled in before it opens.
 */
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "net/calls/account.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/result_id.hpp"
#include "resources/main_audio.hpp"
#include "scenes/title/account_data.hpp"
#include "scenes/title/title_scene.hpp"
#include "scenes/title/typed_codes.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/common_utils.hpp"

using Contents::Text::Database::GetString_UI;
using IDType = LoginSteps::IDType;

namespace {
struct KindWindow : CMotion::Possession {
  Child<UICommonButton> gameID{this, "InheritingSelectVeltrane"}, accountService{this, "InheritingSelectKestrom"};
};

// The phrase that the player has seen on the old device.
struct PhraseInput : Group {
  using Group::Group;
  // The phrase is spread over four fields, each limited to a quarter of PassPhraseLength. Text
  // joins them again in the same order.
  Children<UITextField> parts{this, "PassPhrase", 4, [](UITextField& part) { part.letterMax = PassPhraseLength / 4; }};
  Child<UICommonButton> paste{this, "UIPasteButton2"}, send{this, "UISendButton"};

  std::string Text() const {
    std::string phrase;
    for (auto& part : parts) phrase += part->textField;
    return phrase;
  }
  bool IsComplete() const {
    return std::all_of(parts.begin(), parts.end(), [](auto& part) { return IsCode(part->textField); });
  }
  // The size is a lower limit, so the same test can serve the game ID as well as a quarter of the
  // phrase.
  static bool IsCode(const std::string& text) {
    return text.size() >= PassPhraseLength / 4 && SmutFilterUtils::CheckMigrationVeltraneID(text);
  }
};
struct GameIDWindow : CMotion::Possession {
  Child<TextMesh> explanation{this, "Explanation"};
  Child<UITextField> gameID{this, "GameID"};
  Child<UICommonButton> pasteID{this, "UIPasteButton"};
  PhraseInput phrase{this, "Phrase"};
};
struct AccountWindow : CMotion::Possession {
  Child<TextMesh> explanation{this, "Explanation"};
  PhraseInput phrase{this, "Phrase"};
  Child<UICommonButton> mail{this, "InheritingMailButton"};
};
}  // namespace

// Spreads the clipboard text over the fields in order. With a length of 16 and four fields each
// takes 4 characters: a text of 10 becomes 4, 4, 2 and an empty last field, which replaces
// whatever was typed there.
Task CoPaste(std::vector<Handle<UITextField>> fields, int length) {
  // The callback holds this pointer too, so an answer that comes after the wait has ended still
  // has a place to go.
  auto copied = New<std::optional<std::string>>();
  CommonUtils::GetClipBoard([copied](const std::string& text) { *copied = Replace(Trim(text), "\r", ""); });
  // Without an answer in time the text stays empty, and the fields keep what they hold.
  co_await Within(2, [&] { return copied->has_value(); });
  std::string text = copied->value_or("");
  const auto lines = Split(text, "\n");  // the lobby copies the ID with the phrase
  // A lone field takes the first of the two lines, several fields take the second. Any other text
  // is joined into one line and cut to the length.
  if (lines.size() == 2 && lines[1].size() == PassPhraseLength) text = lines[fields.size() == 1 ? 0 : 1];
  text = Substring(Replace(text, "\n", ""), 0, length);
  if (text.empty()) co_return;
  const std::size_t part = static_cast<std::size_t>(length) / fields.size();
  for (std::size_t i = 0; i < fields.size(); ++i)
    fields[i]->SetText(i * part < text.size() ? text.substr(i * part, part) : "");
}

TaskOf<TitleScene::StateID> TitleScene::CoInheriting() {
  auto& login = *Global::loginSequence;
  // This choice stands when the window below is skipped.
  IDType type = IDType::TypeVeltraneID;
  if (!Global::system->isAppleReview) {
    const Child<KindWindow> window{world2D, "InheritingKindWindow", Hidden};
    co_await CoOpenMenu(window, "");
    Press press = co_await CoPress();
    while (!window->gameID->Sent(press) && !window->accountService->Sent(press) && !returnButton->Sent(press))
      press = co_await CoPress();
    if (returnButton->Sent(press)) {
      isInheriting_ = false;
      co_await CoCloseWindow();
      co_await CoDarken();
      if (std::exchange(isFromTitle_, false)) {  // it has music of its own, and nothing to return to
        Global::mainAudio->BGM_StopTitle();
        Uncover();
        Footer->object->SetActive(false);
        co_return StateID::Title;
      }
      co_return login.deviceParams.hasPlayed ? StateID::ChangeCharacter : StateID::FirstLogin;
    }
    if (window->accountService->Sent(press)) type = IDType::TypeKestromID;
  }
  // Going back clears this flag, and so does CoChangeDevice once the move has succeeded.
  isInheriting_ = true;
  returnState_ = StateID::Inheriting;
  Global::system->AccountType = type;
  co_await CoDarken();
  co_return type == IDType::TypeVeltraneID ? StateID::InheritingVeltraneID : StateID::SelectShip;
}

TaskOf<TitleScene::StateID> TitleScene::CoInheritingVeltraneID() {
  const Child<GameIDWindow> window{world2D, "CharacterMigrationWindow", Hidden};
  window->explanation->text = GetString_UI("title_dialog_b_01");
  const std::vector<Handle<UITextField>> gameIDField{window->gameID};
  // The window lives outside the loop, so after a refusal it opens again with the codes still in
  // their fields.
  for (;;) {
    co_await CoOpenMenu(window, "title_guide_07");
    Press press = co_await CoPress();
    for (; !window->phrase.send->Sent(press) && !returnButton->Sent(press); press = co_await CoPress()) {
      if (window->pasteID->Sent(press)) co_await CoPaste(gameIDField);
      if (window->phrase.paste->Sent(press)) co_await CoPaste(window->phrase.parts);
    }
    if (returnButton->Sent(press)) {
      co_await CoDarken();
      // In this mode CoInheriting shows no window and would lead straight back here, so the way
      // back has to pass it by.
      co_return Global::system->isAppleReview ? StateID::FirstLogin : StateID::Inheriting;
    }
    co_await CoCloseWindow();
    const std::string gameID = window->gameID->textField;
    // Both codes are tested before the call, so a malformed one does not reach the server.
    if (!window->phrase.IsComplete() || !PhraseInput::IsCode(gameID)) {
      co_await Tell("title_dialog_t_04", "title_dialog_b_04");
    } else if (co_await CoChangeDevice(gameID, window->phrase.Text())) {
      SetGameID(gameID);
      co_return StateID::VeltraneLogin;
    }
  }
}

TaskOf<TitleScene::StateID> TitleScene::CoInheritingKestromID() {
  auto& login = *Global::loginSequence;
  const auto& use = login.useLoginParam;
  const Child<AccountWindow> window{world2D, "CharacterMigrationSyncWindow", Hidden};
  window->explanation->text = GetString_UI("title_dialog_b_02");
  const FailureRoads mailRoads{.stay = {270, 271, 272, 273}};  // the mail did not go out
  window->mail->Enable(true);
  for (;;) {
    co_await CoOpenMenu(window, "title_guide_06");
    Press press = co_await CoPress();
    while (!window->phrase.send->Sent(press) && !window->mail->Sent(press) && !returnButton->Sent(press)) {
      if (window->phrase.paste->Sent(press)) co_await CoPaste(window->phrase.parts);
      press = co_await CoPress();
    }
    if (returnButton->Sent(press)) co_return StateID::InputKestromID;
    if (window->mail->Sent(press) && co_await Confirm("title_dialog_t_13", "title_dialog_b_13")) {
      const auto sent = co_await Global::comm->CoCall(
          Api::SendPassPhrase(login.deviceParams.deviceNo, use.kestromID, use.kestromIDPassword, login.selectShipNO));
      if (sent.result.ID == 0) {
        // The button stays off for the rest of this visit once a mail has gone out. A failure
        // leaves it enabled.
        window->mail->Enable(false);
        co_await Tell("title_dialog_t_14", "title_dialog_b_14");
      } else {
        co_await CoFail(sent.result, mailRoads);
      }
    }
    // After the mail button the loop opens the window again, as the phrase has yet to be entered.
    if (!window->phrase.send->Sent(press)) continue;
    co_await CoCloseWindow();
    // There is no game ID on this way, so CoChangeDevice gets an empty one.
    if (!window->phrase.IsComplete()) {
      co_await Tell("title_dialog_t_04", "title_dialog_b_04");
    } else if (co_await CoChangeDevice("", window->phrase.Text())) {
      SetAccountType(IDType::TypeKestromID);
      // CoLoginMenu reads this to choose between the two kinds of login.
      login.deviceParams.latestPlayIDType = IDType::TypeKestromID;
      co_return StateID::SelectCharacter;
    }
  }
}

// Moves the account to this device. False: the player may try again.
TaskOf<bool> TitleScene::CoChangeDevice(std::string gameID, std::string passPhrase) {
  auto& device = Global::loginSequence->deviceParams;
  const auto reply = co_await Global::comm->CoCall(Api::ChangeDevice(passPhrase, gameID, device.deviceNo));
  if (reply.result.ID != 0) {
    // These are the codes after which another try makes sense. The false below brings the caller's
    // window up again.
    const FailureRoads roads{.stay = {ResultID::FAILED_VELTRANEID_INPUT_MISS, ResultID::FAILED_MIGRATION_INPUT_ERROR,
                                      ResultID::FAILED_MIGRATION_RETRY_OVER}};
    co_await CoFail(reply.result, roads);
    co_return false;
  }
  isInheriting_ = false;
  // An empty token in the reply leaves the present one in place.
  if (!reply.result.Token.empty()) device.deviceToken = reply.result.Token;
  // What this device remembers of the characters is older than what they have become elsewhere.
  for (int charaNo : reply.response->CharaNos) {
    // Setup picks the user and character that Delete then acts on, so the order matters.
    Global::system->UserData.Setup(reply.response->UserNo, charaNo);
    Global::system->UserData.Delete();
  }
  co_await Tell("title_chara_transfer_finish_t", "title_chara_transfer_finish_b");
  co_return true;
}
