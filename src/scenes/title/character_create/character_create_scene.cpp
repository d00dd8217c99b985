/*
 * Runs the making of a character as a chain of steps, each a coroutine that opens its window,
 * waits for presses and returns the step to play next. CoCreate loops over them until one returns
 * None, then fades out and changes to TitleScene. The steps share info, which collects the choices
 * and is copied to sendParamAddMobileChara only when the last question is answered with yes.
 * Picture and figure load in tasks of their own beside the steps, and their tickets are kept so
 * that a newer choice can stop an older load.
 */
#include "scenes/title/character_create/character_create_scene.hpp"

#include <utility>

#include "base/format.hpp"
#include "character/player_information_converter.hpp"
#include "content/records/character_setting.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "model/player/player_information.hpp"
#include "net/calls/files.hpp"
#include "net/comm_handler.hpp"
#include "resources/resource_downloader.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Character::RaceType;
using Tarvex::Common::O::Character::SexType;
using CharacterType = CharacterCreateInformation::CharacterType;

ENUM_TEXT(CharacterCreateScene::StateID, DetailGender, DetailLooks, DetailName, Confirmation, ConfirmDialog)

namespace {
// Indexed by the number of the race or sex, so the order must follow the enums. raceNames serve
// for object paths and raceTexts for text keys, and the two differ in the last race; genderNames
// serve for both.
constexpr const char *raceNames[]{"human", "riviru", "cast", "zodedi"}, *genderNames[]{"male", "female"};
constexpr const char* raceTexts[]{"human", "riviru", "cast", "duman"};

template <class Number>
std::size_t IndexOf(Number number) {
  return static_cast<std::size_t>(number);
}
}  // namespace

void CharaMakeButton::Title(const std::string& key) { text->text = GetString_UI(key); }

CharacterCreateScene::CharacterCreateScene() {
  // The order matters: CallStart and ShowLooks take a position in raceTitles for the number of the
  // race.
  for (auto race : {RaceType::Human, RaceType::Riviru, RaceType::Cast, RaceType::Zodedi}) {
    raceTitles.push_back(Child<TextMesh>(looksWindow, std::string(raceNames[IndexOf(race)]) + "/Title"));
    for (auto sex : {SexType::Male, SexType::Female})
      for (auto type : {CharacterType::Type1, CharacterType::Type2, CharacterType::Type3}) {
        // Type number 0 of a human male gives "human/human_male_face1".
        const int number = static_cast<int>(type) + 1;
        const auto path = Format("{0}/{0}_{1}_face{2}", raceNames[IndexOf(race)], genderNames[IndexOf(sex)], number);
        faces.push_back({race, sex, type, Child<CharaMakeButton>(looksWindow, path)});
      }
  }
  NameEntry->letterMax = 24;                          // of a longer name nobody sees the end
  world3D->localRotation = Quat::AngleAxis(180, Up);  // the light comes from there
  camera->cullingMask = Layers::Solid();
  camera->depth = -1;
  camera->fieldOfView = 40;
  for (auto* window : {&genderWindow, &looksWindow, &nameWindow, &explanation, &confirmation, &confirmDialog})
    (*window)->object->localPosition = {200, 0, 0};
  // Has to come after the loop, which would put the window back to 200.
  looksWindow->object->localPosition.x = 340;  // a wide one gets smaller, so that the figure is seen beside it
}

// None is not among the names given to ENUM_TEXT, so it gets an empty text here.
std::string CharacterCreateScene::StateText() const { return state_ == StateID::None ? "" : ToText(state_); }

void CharacterCreateScene::CallStart() {
  male->Title("male");
  female->Title("female");
  for (std::size_t i = 0; i < raceTitles.size(); ++i) raceTitles[i]->text = GetString_UI(raceTexts[i]);
  for (auto& face : faces) face.button->text->text = std::to_string(IndexOf(face.type) + 1);
  question->text = "Begin with this character?";
  yes->text->text = BuiltinText::GetTextString("button_yes");
  no->text->text = BuiltinText::GetTextString("button_no");
  fixName->text->text = start->text->text = BuiltinText::GetTextString("button_ok");
  FooterNextButton->text->text = BuiltinText::GetTextString("button_next");
  FooterReturnButton->text->text = BuiltinText::GetTextString("button_return");
  SetBGExpand();
  Global::fade->Fadein(0, {0, 0, 0, 1}, 0.5);
  RunFlow(CoCreate());
}

Task CharacterCreateScene::CoCreate() {
  auto& refused = Global::loginSequence->sendParamAddMobileChara;
  StateID next = StateID::DetailGender;
  if (!refused.charaname.empty()) {
    // The exchange empties the shared parameter while info takes the character. If the player then
    // leaves by the return button, the title finds no name there and has nothing to send.
    info.TakeBack(std::exchange(refused, {}));
    next = StateID::DetailName;
  }
  while (next != StateID::None) {
    state_ = next;
    next = co_await CoPlay(state_);
  }
  DisableUI();
  co_await CoCloseWindow();
  DisableUI();
  Global::fade->Fadeout(0, {0, 0, 0, 1}, 0.5);
  while (!Global::fade->IsFadeEnded()) co_await NextFrame();
  ChangeScene("TitleScene", {.isAsync = true});
}

TaskOf<CharacterCreateScene::StateID> CharacterCreateScene::CoPlay(StateID state) {
  switch (state) {
    case StateID::DetailGender: return CoChooseGender();
    case StateID::DetailLooks: return CoChooseLooks();
    case StateID::DetailName: return CoEnterName();
    case StateID::Confirmation: return CoConfirm();
    default: return CoConfirmAgain();
  }
}

// Confirmation and ConfirmDialog both count as step 4. Step 2 reads the key
// "charamake_progress_02" and shows "2/4" before its text.
void CharacterCreateScene::ShowStep(int step, bool hasReturn, bool hasNext) {
  ProgressText->text = Format("{0}/4  {1}", step, GetString_UI("charamake_progress_0" + std::to_string(step)));
  FooterReturnButton->object->SetActive(hasReturn);
  FooterNextButton->object->SetActive(hasNext);
}

// A second touch on what is chosen leads on, here and among the faces.
TaskOf<CharacterCreateScene::StateID> CharacterCreateScene::CoChooseGender() {
  ShowStep(1, true, true);
  // Race and type go back to the first human with each choice of sex. As this also runs on
  // entering the step, coming back here from the looks drops what was chosen there.
  const auto choose = [this](SexType sex) {
    info.sextype = sex;
    info.racetype = RaceType::Human;
    info.CharaType = CharacterType::Type1;
    male->ShowChosen(sex == SexType::Male);
    female->ShowChosen(sex == SexType::Female);
    ShowFigure();
  };
  choose(info.sextype);
  co_await CoOpenWindow(genderWindow);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (FooterReturnButton->Sent(press)) {
      // Only while this flag is set does the return button give the title a new reason; otherwise
      // the one already stored stays.
      if (Global::system->IsCommunication)
        Global::loginSequence->characterCreateReason = LoginSteps::CharacterCreateReason::TypeA_PlayIDSelect;
      co_return StateID::None;
    }
    // Has to be read before choose overwrites it. With male chosen, a touch on female finds before
    // still male and stays; the next touch finds female on both sides and leads on.
    const SexType before = info.sextype;
    if (male->Sent(press)) choose(SexType::Male);
    if (female->Sent(press)) choose(SexType::Female);
    const bool isAgain = (male->Sent(press) || female->Sent(press)) && info.sextype == before;
    if (isAgain || FooterNextButton->Sent(press)) co_return StateID::DetailLooks;
  }
}

void CharacterCreateScene::ShowLooks() {
  for (auto& face : faces) {
    // Of the 24 faces the 12 of the chosen sex are shown. The mark below ignores the sex, which
    // makes no difference on the hidden ones.
    face.button->object->SetActive(face.sex == info.sextype);
    face.button->ShowChosen(face.race == info.racetype && face.type == info.CharaType);
  }
  constexpr Color dimmed{0.55f, 0.62f, 0.72f};
  for (std::size_t race = 0; race < raceTitles.size(); ++race)
    raceTitles[race]->color = race == IndexOf(info.racetype) ? Color() : dimmed;
  TribeComment->text = GetString_UI(raceTexts[IndexOf(info.racetype)]);
  // Without the stop, a picture asked for earlier could arrive late and replace that of the newer
  // choice.
  picture_.Stop();
  picture_ = Run(CoShowPicture());
  ShowFigure();
}

void CharacterCreateScene::ShowFigure() {
  // Comes before the task starts, because CoShowFigure builds its data from info.
  info.ReplaceInformation();
  figureShown_.Stop();
  figureShown_ = Run(CoShowFigure());
}

TaskOf<CharacterCreateScene::StateID> CharacterCreateScene::CoChooseLooks() {
  ShowStep(2, true, true);
  ShowLooks();
  co_await CoOpenWindow(looksWindow);
  StateID next = StateID::None;
  while (next == StateID::None) {
    const Press press = co_await presses.CoNext();
    if (FooterReturnButton->Sent(press)) next = StateID::DetailGender;
    if (FooterNextButton->Sent(press)) next = StateID::DetailName;
    // Asks again only when no request is running and none has brought a picture, so repeated
    // touches don't start the load anew.
    if (preview->Sent(press) && !picture_.IsRunning() && !image_) ShowLooks();
    for (auto& face : faces) {
      if (!face.button->Sent(press)) continue;
      // Compares with the old choice, so it must stand before the two assignments. A touch on the
      // chosen face leads on, and ShowLooks is then skipped because the window is about to be
      // left.
      if (face.race == info.racetype && face.type == info.CharaType) next = StateID::DetailName;
      info.racetype = face.race;
      info.CharaType = face.type;
      if (next == StateID::None) ShowLooks();
    }
  }
  // The loading notice is a task of its own and would outlive the picture's, so both are stopped.
  // The figure goes on loading, as the name step shows it too.
  picture_.Stop();
  loading_.Stop();
  co_return next;
}

Task CharacterCreateScene::CoShowPicture() {
  preview->object->SetActive(false);
  CharaImageTexture->object->SetActive(false);
  image_ = nullptr;
  preview->text->text.clear();
  // A picture task that was stopped while waiting never got to stop its notice, so the next one
  // does it here before starting its own.
  loading_.Stop();
  loading_ = Run(CoShowLoading());
  const int gender = info.sextype == SexType::Male ? 100 : 200;
  // Thousands stand for the race, hundreds for the sex, the rest for the type. Race 0, male, type
  // 0 gives 1101; race 3, female, type 2 gives 4203.
  const int number = (static_cast<int>(info.racetype) + 1) * 1000 + gender + 1 + static_cast<int>(info.CharaType);
  const auto ticket = co_await Global::resourceDB->CoReceive(Assets::IllustCharaMakeCharaImage(number));
  // The notice has to stop before the text is cleared, or it could still write its own over the
  // result.
  loading_.Stop();
  preview->text->text.clear();
  if (Global::resourceDB->IsArrive(ticket)) image_ = Global::resourceDB->Receipt_Texture(ticket);
  if (image_)
    CharaImageTexture->ShowTexture(*image_);
  else
    preview->Title("charamake_fail_gainpicture01");
  CharaImageTexture->object->SetActive(image_ != nullptr);
  // CharaImageTexture is a child of preview, so this hides or shows both. With no image the button
  // stays visible with the failure text, ready for another touch; an image without pixels hides it
  // altogether.
  preview->object->SetActive(!image_ || !image_->pixels.empty());  // the figure shows what nobody has drawn
}

// While the picture is on its way, if it takes some time.
Task CharacterCreateScene::CoShowLoading() {
  constexpr float patience = 0.5f;
  co_await Seconds(patience);
  preview->text->text = BuiltinText::GetTextString("loading_now");
  preview->object->SetActive(true);
}

// Nobody waits for the figure: a character can be made without seeing it.
Task CharacterCreateScene::CoShowFigure() {
  figure->object->SetActive(true);
  // Asked for once and kept for later figures. After a failure settings_ stays empty: this figure
  // is built with a null pointer and the next one asks again.
  if (!settings_) {
    const auto reply = co_await Global::comm->CoCall(Api::GetCharacterParam(), {.bHideWindowCommNow = true});
    if (reply.result.ID == 0) settings_ = reply.response;
  }
  const auto data = PlayerBaseInformation::SetupParameterImportDataPlayer(info);
  figure->Show(PlayerInformationConverter::InformationToConfiguration(data, settings_.get()));
  figure->VisibleShadow(true);
  // The height is known from info at once, but the foot offset is read only after the figure is
  // done. Until then the camera works with the previous offset. Both take effect when the camera
  // next places itself.
  view->UpdateHeight(info.figure_body.x);
  while (!figure->IsDone()) co_await NextFrame();
  view->UpdateFootOffset(figure->Nodes.FootOffsetY);
}

TaskOf<CharacterCreateScene::StateID> CharacterCreateScene::CoEnterName() {
  ShowStep(3, true, false);
  NameEntry->SetText(info.charaname);
  // After a refusal the scene begins at this step, and no earlier one has started the figure.
  if (!figure->object->IsActiveSelf()) figureShown_ = Run(CoShowFigure());
  co_await CoOpenWindow(nameWindow);
  // With a name already there, as after a refusal or on the way back from the confirmation, the
  // explanation is skipped.
  if (info.charaname.empty()) co_await CoExplain("charamake_name_explanation");
  for (;;) {
    const Press press = co_await presses.CoNext();
    // The check runs only after a press on fixName. When it fails, the loop goes on and the player
    // can type again.
    if (fixName->Sent(press) && co_await CoCheckName()) co_return StateID::Confirmation;
    if (!FooterReturnButton->Sent(press)) continue;
    // Going back keeps what was typed without checking it, and an empty field leaves the earlier
    // name in place. The check comes when the player next presses fixName.
    if (!NameEntry->textField.empty()) info.charaname = NameEntry->textField;
    co_return StateID::DetailLooks;
  }
}

Task CharacterCreateScene::CoExplain(std::string key) {
  InformationTextWindow->SetBalloon("", GetString_UI(key));
  InformationTextWindow->pageNextIconSprite->object->SetActive(false);  // the button says so
  InformationTextWindow->object->SetActive(true);
  nameWindow->object->SetActive(false);  // nothing else reacts meanwhile
  FooterReturnButton->object->SetActive(false);
  for (bool isRead = false; !isRead;) {
    // Presses from anything but the touch screen are taken and dropped, so they can't act after
    // the explanation closes.
    const Press press = co_await presses.CoNext();
    isRead = touchScreen->Sent(press);
  }
  nameWindow->object->SetActive(true);
  FooterReturnButton->object->SetActive(true);
  InformationTextWindow->object->SetActive(false);
}

// True only for a name that passed every test; it is then in info.charaname. An empty name gets a
// message and changes nothing more, while a bad word or a space also clears both info and the
// field.
TaskOf<bool> CharacterCreateScene::CoCheckName() {
  constexpr int spaceInName = 3;  // among the server's errors
  info.charaname = NameEntry->textField;
  if (info.charaname.empty()) {
    co_await Tell("title_dialog_t_12", "title_dialog_b_12");
    co_return false;
  }
  // The second search is for the full-width space, which in the string is a different sequence of
  // bytes from the plain one.
  const bool hasSpace = info.charaname.find(' ') != std::string::npos || info.charaname.find("　") != std::string::npos;
  if (SmutFilterUtils::IsNGWord(info.charaname)) {
    co_await Tell("title_dialog_t_09", "title_dialog_b_09");
  } else if (hasSpace) {
    // Nothing is sent here. The result is made up with the server's number for a space, so that
    // CoFail can treat it like a server's answer.
    CommResult result{.ID = spaceInName};
    FailureRoads roads{.stay = {spaceInName}};
    co_await CoFail(std::move(result), std::move(roads));
  } else {
    co_return true;
  }
  // Reached only by the two refused cases. The cleared name also makes the explanation appear
  // again if the player leaves this step and returns.
  info.charaname.clear();
  NameEntry->SetText("");
  co_return false;
}

TaskOf<CharacterCreateScene::StateID> CharacterCreateScene::CoConfirm() {
  ShowStep(4, true, false);
  name->text = PlayerText::Line(info.charaname);
  race->text = GetString_UI(raceTexts[IndexOf(info.racetype)]);
  gender->text = GetString_UI(genderNames[IndexOf(info.sextype)]);
  co_await CoOpenWindow(confirmation);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (start->Sent(press)) co_return StateID::ConfirmDialog;
    if (FooterReturnButton->Sent(press)) co_return StateID::DetailName;
  }
}

TaskOf<CharacterCreateScene::StateID> CharacterCreateScene::CoConfirmAgain() {
  // Both footer buttons are hidden, so yes and no are the only ways out: no returns to the
  // summary, yes ends the loop in CoCreate.
  ShowStep(4, false, false);
  co_await CoOpenWindow(confirmDialog);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (no->Sent(press)) co_return StateID::Confirmation;
    if (!yes->Sent(press)) continue;
    // The title reads the character from here after the scene change, so it must be stored before
    // None is returned.
    Global::loginSequence->sendParamAddMobileChara = info;
    co_return StateID::None;
  }
}
