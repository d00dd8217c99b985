#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "definitions/scene_request.hpp"
#include "engine/any.hpp"
#include "engine/control.hpp"
#include "engine/declared.hpp"
#include "framework/scene/resolution_monitor.hpp"

class ACChargeManager;
class BindingObserver;
class DialogManager;
class ItemIconManager;
class UIManager2D;

// Base of every screen. A screen is a component on the root object of an engine scene. What happens on it is one
// operation, which CallStart hands to RunFlow. Controls report to the screen with messages, which reach CallMessage
// late in the same frame.
class Scene : public Component, public ScreenState {
 public:
  using Request = ::Definition::Scene::Request;

  Child<SceneObject> world2D{this, "World2D"};  // root of the 2D UI; its scale fits 960 x 640 units into the screen
  Child<SceneObject> world3D{this, "World3D"};

  // The current scene and its managers.
  static inline Handle<Scene> scene;
  static Handle<UIManager2D> uiManager;
  static Handle<DialogManager> dialogManager;
  static Handle<ItemIconManager> itemIconManager;
  static Handle<ACChargeManager> acChargeManager;
  static Handle<BindingObserver> bindingObserver;

  // How the game got here.
  static inline std::string previouseScene;
  static inline Request request = Request::None;
  static inline bool isSceneLock = false;  // a change is under way; further ones are refused
  static inline Rect safeArea;
  static bool IsIdle();  // no change, no call and no dialog keeps the screen from reacting to touch

  // Queues a message for the current scene unless the same one, with the same parameter object, waits already. An
  // important message survives RemoveMessage, which is for screens that start anew in the middle of a frame.
  static void Message(std::string_view message, Any parameter = {}, bool isImportant = false);
  static void RemoveMessage();
  // Answered at once: the quit road and the exits after lost communication.
  static void SystemMessage(std::string_view message);

  // The waiting messages, for scenes that look at them before ProcessMessage.
  struct QueuedMessage {
    std::string text;
    Any parameter;
    bool isImportant;
  };
  std::vector<QueuedMessage> messages;

  // Changes the screen. The first accepted change wins: others are ignored until the next scene exists. The next scene
  // finds the request in Scene::request.
  struct Change {
    Request request = Request::None;
    float wait = 0;        // seconds until the change starts
    bool isAsync = false;  // can be abandoned by the exit after lost communication
  };
  void ChangeScene(std::string_view sceneName, Change change);
  void ChangeScene(std::string_view sceneName) { ChangeScene(sceneName, Change{}); }

  // What a screen overrides.
  virtual void OnSceneAwakeing() {}  // before CallAwake, for what kinds of scenes share
  virtual void CallAwake() {}
  virtual void CallStart() {}
  virtual void CallUpdate() {}
  virtual void CallLateUpdate() { ProcessMessage(); }
  virtual void CallMessage(const std::string&, const Any&) {}
  virtual void CallDialogLock() {}
  virtual void CallDialogUnlock() {}
  virtual void OnFocus(bool) {}
  virtual void OnPause(bool) {}
  virtual void OnSceneDestroying() {}                      // the next scene is about to be loaded
  virtual bool TakesLatePayments() const { return true; }  // otherwise what the store tells late waits for the lobby

  // What happens on the screen. Like CallUpdate it stands still while the system has a dialog.
  void RunFlow(Task flow) { flow_ = Run(std::move(flow)); }

  // Hands every waiting message to the first taker: dialog, purchase, tutorial, quick menu, CallMessage.
  void ProcessMessage();

  void OnBuilt() override;
  void OnWake() override;
  void OnFirstFrame() override;
  void OnFrame() override;
  void OnLateFrame() override { CallLateUpdate(); }
  void OnApplicationPause(bool isPaused) override;
  void OnApplicationFocus(bool isFocused) override { OnFocus(isFocused); }
  std::string StateText() const override { return {}; }

 private:
  void Enqueue(std::string_view message, Any parameter, bool isImportant);
  void AnswerSystemMessage(std::string_view message);
  void AnswerBackKey();
  void ShowSystemError();
  bool CloseSystemDialog();
  Task CoQuit();
  Task CoChange(std::string sceneName, Change change);
  Task CoLoadLevel(std::string sceneName, bool isAsync);

  ResolutionMonitor monitor_;
  Ticket flow_;
  bool quitApplication_ = false;
  bool isAbortRequest_ = false;
};
