#pragma once
#include <functional>
#include <string>
#include <typeinfo>

#include "engine/scenes.hpp"
#include "engine/text_mesh.hpp"
#include "ui/dialog/dialog_buttons.hpp"
#include "ui/motion/possession.hpp"

// The window of a dialog: a component that declares its parts and fills them from the pattern that has been opened.
//
//   struct PotionsDialog : DialogManager::BasePattern {
//     std::vector<std::string> names;
//     Action onDrink;
//   };
//   struct PotionsWindow : DialogWindow<PotionsDialog> {
//     Child<TextMesh> title{window, "DialogTitle"}, names{window, "Names"};
//     Child<SceneObject> buttons{window, "ButtonOffset"};
//     Child<UICommonButton> drink{window, "DrinkButton"};
//
//     void Fill() override { names->text = Join(pattern->names, "\n"); }
//     void OnMessage(const std::string& message, const Any&) override {
//       if (!drink->Sent(message)) return;
//       if (pattern->onDrink) pattern->onDrink();
//       pattern->answer = message;  // for Ask
//       Scene::dialogManager->Close();
//     }
//   };
//   RegisterDialog<PotionsWindow>("Prefabs/DialogPotions");  // in RegisterDialogs: dialogs.cpp
//
// Only kinds that the game's designers have named stand in dialog_manager.hpp.
// Parts named DialogTitle, DialogMessage and ButtonOffset take the pattern's Title, Message and row of buttons by
// themselves, directly below the window or below its Body/Offset. UIDialogCloseButton appears when there is no such row
// or the pattern asks for it; SCCButtonOffset, with the button of the legal notice, when the pattern asks for it. A
// button sends its name: the pattern's callbacks answer.
class DialogWindowBase : public Component {
 public:
  Child<CMotion::Possession> window{this, "WindowDialog"};  // moves in with motion 0 and out with motion 1
  Handle<DialogButtons> buttonRow;                          // none without a ButtonOffset

  // What is seen when the window moves in.
  virtual void Fill() {}
  // Moves it in. The dialog reacts to touch when this has ended.
  virtual Task CoShow();
  virtual Task CoHide();  // moves it out
  // Every message of the screen, before the pattern's callbacks.
  virtual void OnMessage(const std::string& /*message*/, const Any& /*parameter*/) {}
  // What the message that it has closed carries.
  virtual Any Answer() const { return {}; }

  // For the dialog manager.
  static DialogWindowBase* Make(const Ref<DialogManager::BasePattern>& pattern, SceneObject* parent);
  Task CoOpen();

 protected:
  // With this row of buttons, a single ButtonText becomes the title of the button.
  void TakeButtonText(DialogManager::ButtonID row);

 private:
  virtual void Bind(const Ref<DialogManager::BasePattern>& pattern) = 0;
  virtual DialogManager::BasePattern& GetPattern() const = 0;
  SceneObject* Part(std::string_view name) const;
};

template <class PatternClass>
class DialogWindow : public DialogWindowBase {
 public:
  using Pattern = PatternClass;
  Ref<Pattern> pattern;

 private:
  void Bind(const Ref<DialogManager::BasePattern>& opened) override {
    pattern = std::static_pointer_cast<Pattern>(opened);
  }
  DialogManager::BasePattern& GetPattern() const override { return *pattern; }
};

// Makes a kind of dialog known: its window, and the path of its template and of the smaller variant.
void RegisterDialog(const std::type_info& pattern, std::function<void(SceneObject&)> build, std::string path,
                    std::string minimumPath);
template <class Window>
void RegisterDialog(std::string path, std::string minimumPath = "") {
  RegisterDialog(
      typeid(typename Window::Pattern), [](SceneObject& object) { object.GetOrAdd<Window>(); }, std::move(path),
      std::move(minimumPath));
}
