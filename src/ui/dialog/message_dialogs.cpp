/*
 * Gives the patterns for messages, system notices, long texts, typed input and a few fixed choices
 * the windows that show them. A window names its parts as children, by their path in its prefab,
 * and its Fill adjusts them to what the pattern holds. Windows whose buttons need more than the
 * common handling override OnMessage, which writes the answer into the pattern and then closes
 * through Scene::dialogManager. The two windows with a moving text also extend CoShow, so that the
 * text starts after the window has been shown.
 */
#include "ui/dialog/message_dialogs.hpp"

#include "framework/scene/scene.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/dialog/flexible_body.hpp"
#include "ui/dialog/scrolling_text.hpp"
#include "ui/ui_system_button.hpp"
#include "ui/ui_text_field.hpp"

namespace {
using enum DialogManager::ButtonID;

struct NormalWindow : DialogWindow<DialogManager::Normal> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  Child<SceneObject> buttons{window, "ButtonOffset"};

  void Fill() override { TakeButtonText(OK); }
};

struct LargeWindow : DialogWindow<DialogManager::Large> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  Child<SceneObject> buttons{window, "ButtonOffset"};
  Child<UICommonButton> close{window, "UIDialogCloseButton"};
};

// A button of the system's dialogs, with a built-in text for its title.
auto Titled(std::string text, void (*setUp)(UIButton&) = LeadsBack) {
  // Captures by value, because the set-up runs after Titled has returned and its parameters are
  // gone. The text is a key for BuiltinText, not the words themselves.
  return [=](UISystemButton& button) {
    setUp(button);
    button.object->Demand<TextMesh>("ButtonTitle")->text = BuiltinText::GetTextString(text);
  };
}

struct BackButtonWindow : DialogWindow<DialogManager::BackButton> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  Child<UISystemButton> yes{window, "Buttons/UIBackButtonDialogYesButton", Titled("button_yes", LeadsOn)};
  Child<UISystemButton> no{window, "Buttons/UIBackButtonDialogNoButton", Titled("button_no", LeadsBack)};

  void Fill() override { object->localPosition.z = -1000; }  // above everything
};

struct SystemErrorWindow : DialogWindow<DialogManager::SystemErrorView> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  Child<UISystemButton> close{window, "UISystemErrorDialogCloseButton", Titled("button_close")};
};

struct FlexHeightWithoutButtonWindow : DialogWindow<DialogManager::FlexHeightWithoutButton> {
  // The pattern derives from FlexHeight, so the same Fit serves both windows. Without buttons or
  // decoration there are no further parts to hand over, hence the empty list.
  FlexibleBody body{window, "Body/Offset"};

  void Fill() override { body.Fit(*pattern, {}); }
};

struct FlexHeightWindow : DialogWindow<DialogManager::FlexHeight> {
  FlexibleBody body{window, "Body/Offset"};
  Child<AtlasSprite> decoration{window, "Body/Offset/AtlasSprite"};
  Child<SceneObject> buttons{window, "Body/Offset/ButtonOffset"};
  Child<SceneObject> notice{window, "Body/Offset/SCCButtonOffset"};
  // Sought beneath notice, not window, so notice has to be declared first: members are initialised
  // in the order of their declaration.
  Child<UICommonButton> noticeButton{notice, "SCCButton_UseAC"};

  void Fill() override {
    body.Fit(*pattern, {decoration->object, buttons});
    // Read after Fit, so that the notice takes the height at which Fit has left the title. Earlier
    // it would copy the height from the prefab.
    notice->localPosition.y = body.title->object->localPosition.y;
    TakeButtonText(Close);
  }
};

struct SingleColumnInputWindow : DialogWindow<DialogManager::SingleColumnInput> {
  Child<Sprite> frame{window, "Window"};
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  Child<UITextField> field{window, "TextField"};
  Child<SceneObject> buttons{window, "ButtonOffset"};

  void Fill() override {
    // Lines beyond the three that the prefab has room for; 0 keeps its layout. With a MaxLineCount
    // of 5 there are 2 more, so the field and the buttons go down by 80, the frame goes down by 40
    // and its vertical scale grows by 100. The steps are relative to the prefab's values, so
    // running Fill twice on one window would apply them twice.
    auto lines = static_cast<float>(pattern->MaxLineCount > 0 ? pattern->MaxLineCount - 3 : 0);
    field->object->localPosition.y -= 40 * lines;
    buttons->localPosition.y -= 40 * lines;
    frame->object->localPosition.y -= 20 * lines;
    frame->object->localScale.y += 50 * lines;
  }
  // Stores the text in the pattern and returns it in one go, so both hold the same. It can write
  // although it is const, as that covers the pointer and not the pattern behind it. The field is
  // read anew at each call.
  Any Answer() const override { return pattern->text = field->textField; }
};

struct ScrollWindow : DialogWindow<DialogManager::Scroll> {
  Child<TextMesh> title{window, "DialogTitle"};
  ScrollingText text{window, "Scroll"};
  Child<SceneObject> buttons{window, "ButtonOffset"};

  // Only the room is made here; the text itself comes in CoShow. Both must get the same message,
  // or the room would not match the text.
  void Fill() override { text.MakeRoom(pattern->Message); }
  // Waits for the window's own showing to end before the text begins.
  Task CoShow() override {
    co_await DialogWindow::CoShow();
    co_await text.CoShow(pattern->Message);
  }
};

struct CreditWindow : DialogWindow<DialogManager::Credit> {
  Child<TextMesh> title{window, "DialogTitle"};
  ScrollingText text{window, "Scroll"};
  // The logo lies inside the scrolling table, so that it moves with the text. This needs text to
  // be declared before it.
  Child<Sprite> logo{text.table, "KestromLogo"};
  Child<UICommonButton> close{window, "UIDialogCloseButton"};

  void Fill() override {
    text.table->isUseGyro = true;
    // The room for the message goes in before the logo, which puts the logo after the text. The
    // logo is an entry of its own, 340 high, and needs no room in the message.
    text.MakeRoom(pattern->Message);
    text.table->SetSpace({0, 85});
    text.table->Add({logo->object, {0, 340}});
  }
  Task CoShow() override {
    co_await DialogWindow::CoShow();
    co_await text.CoShow(pattern->Message);
  }
};

struct InputPasswordWindow : DialogWindow<DialogManager::InputPassword> {
  Child<TextMesh> title{window, "DialogTitle"}, label{window, "Label"};
  ScrollingText text{window, "Scroll"};
  Child<UITextField> field{window, "UITextField", [](UITextField& part) { part.keyboard.isSecret = true; }};
  Child<UICommonButton> send{window, "UIDialogSendButton"}, close{window, "UIDialogCloseButton"};
  Child<TextMesh> sendTitle{send, "ButtonTitle"};

  // Puts the whole text in place at once, as this window has no CoShow of its own. Lines are
  // counted after Broken has wrapped the message, since the wrapped lines are what needs the room.
  // One more is added as a margin: if LineCount gives 4 and lineSpacing is 1, the entry is 1 * 25
  // * 5 = 125 high.
  void Fill() override {
    label->text = pattern->labelText;
    sendTitle->text = pattern->btnText;
    text.message->text = text.Broken(pattern->Message);
    const auto lines = static_cast<float>(LineCount(text.message->text) + 1);
    text.table->Add({text.message->object, {0, text.message->lineSpacing * 25 * lines}});
  }
  // Reacts to the send button alone, and without a callback not even to that, so the dialog then
  // stays open. The callback gets the password while the dialog is still open, and closing follows
  // whatever it does with it. The answer carries the name of the button, not the password, and is
  // replaced only if the pattern's answer already tests true.
  void OnMessage(const std::string& message, const Any&) override {
    if (message != "UIDialogSendButton" || !pattern->OnSendPasswordCallback) return;
    pattern->OnSendPasswordCallback(field->textField);
    if (pattern->answer) pattern->answer = message;
    Scene::dialogManager->Close();
  }
};

struct ChipItemOverWindow : DialogWindow<DialogManager::ChipItemOver> {
  Child<TextMesh> message{window, "DialogMessage"}, over{window, "DialogMessageOver"};
  Child<DialogButtons> item{
      window, "Buttons/Single",
      ButtonRow({{"UIDialogShopButton", "button_shop"}, {"UIDialogCloseButton", "button_close"}})};
  Child<DialogButtons> chip{window, "Buttons/Triple",
                            ButtonRow({{"UIDialogExpandButton", "button_expand"},
                                       {"UIDialogLabButton", "button_lab"},
                                       {"UIDialogShopButton", "button_shop"},
                                       {"UIDialogCloseButton", "button_close"}})};
  // Differs from the chip row in its first button only. The caption is the same, but the name is
  // another one, so that whoever gets the message can tell the depot from the chip pack.
  Child<DialogButtons> material{window, "Buttons/Material",
                                ButtonRow({{"UIDialogDepotExpandButton", "button_expand"},
                                           {"UIDialogLabButton", "button_lab"},
                                           {"UIDialogShopButton", "button_shop"},
                                           {"UIDialogCloseButton", "button_close"}})};

  // Shows exactly one of the three rows. Chips come first: if both flags are set, the chip row
  // appears and the material row stays hidden. With neither flag it is the row for items, which
  // has no button to expand anything.
  void Fill() override {
    over->text = pattern->OverMessage;
    chip->object->SetActive(pattern->IsChipOver);
    material->object->SetActive(!pattern->IsChipOver && pattern->IsMaterialOver);
    item->object->SetActive(!pattern->IsChipOver && !pattern->IsMaterialOver);
  }
};

struct CharacterChangeWindow : DialogWindow<DialogManager::CharacterChange> {
  Child<DialogButtons> buttons{window, "Buttons",
                               ButtonRow({{"UIDialogGoToTitle", "button_title"},
                                          {"UIDialogGoToShip", "button_ship"},
                                          {"UIDialogCloseButton", "button_close"}})};

  // Takes the two ways to leave and ignores other messages, the close button's among them. A press
  // is also dropped while the manager cannot open a dialog or the pattern's answer tests false.
  // The answer is written before Close, so that what runs on closing finds the choice there.
  void OnMessage(const std::string& message, const Any&) override {
    const bool isAnswer = message == "UIDialogGoToTitle" || message == "UIDialogGoToShip";
    if (!isAnswer || !pattern->answer || !Scene::dialogManager->IsPossibleOpen()) return;
    pattern->answer = message;
    Scene::dialogManager->Close();
  }
};
}  // namespace

// The paths in a window must match the parts of the prefab named here, so a part renamed in one
// has to be renamed in the other. Where a second prefab is given, one window type serves both, and
// its paths have to fit both.
void RegisterMessageDialogs() {
  RegisterDialog<NormalWindow>("Prefabs/DialogNormal", "Prefabs/DialogNormalMinimum");
  RegisterDialog<BackButtonWindow>("Prefabs/DialogSystem");
  RegisterDialog<SystemErrorWindow>("Prefabs/DialogSystemError");
  RegisterDialog<FlexHeightWindow>("Prefabs/FlexHeightDialog", "Prefabs/FlexHeightDialogMinimum");
  RegisterDialog<FlexHeightWithoutButtonWindow>("Prefabs/FlexHeightDialogWithoutButton");
  RegisterDialog<SingleColumnInputWindow>("Prefabs/SingleColumnInputDialog");
  RegisterDialog<ScrollWindow>("Prefabs/DialogScroll");
  RegisterDialog<CreditWindow>("Prefabs/DialogCredit");
  RegisterDialog<InputPasswordWindow>("Prefabs/DialogInputPassword");
  RegisterDialog<LargeWindow>("Prefabs/DialogLarge");
  RegisterDialog<ChipItemOverWindow>("Prefabs/DialogOver");
  RegisterDialog<CharacterChangeWindow>("Prefabs/DialogCharacterChange");
}
