/*
 * Drives a scene from its building to the loading of the next one. OnWake makes it the current
 * scene and sets up its managers, and OnFrame deals with system errors, the back key and the quick
 * menu before the scene's own update. Messages wait in a queue, from which ProcessMessage offers
 * them to the dialogs, the tutorial and the quick menu before the scene. ChangeScene locks the
 * scene, and its tasks then prepare the textures and the background before they load.
 */
#include "framework/scene/scene.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "definitions/macro.hpp"
#include "definitions/system_error.hpp"
#include "definitions/timer.hpp"
#include "engine/application.hpp"
#include "engine/camera.hpp"
#include "engine/clock.hpp"
#include "engine/input.hpp"
#include "engine/scenes.hpp"
#include "framework/platform/binding.hpp"
#include "resources/cache_system.hpp"
#include "resources/item_icon_manager.hpp"
#include "resources/lobby_bg_loader.hpp"
#include "resources/main_audio.hpp"
#include "resources/texture_manager.hpp"
#include "scenes/lobby/purchase/ac_charge_manager.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/lessons.hpp"
#include "state/session.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/dummy_text.hpp"
#include "ui/dialog/message_dialogs.hpp"
#include "ui/frame_setting.hpp"
#include "ui/quick_menu.hpp"
#include "ui/ui_manager_2d.hpp"
#include "ui/web_view_manager.hpp"

// Shared by all scenes and set anew in each OnWake.
Handle<UIManager2D> Scene::uiManager;
Handle<DialogManager> Scene::dialogManager;
Handle<ItemIconManager> Scene::itemIconManager;
Handle<ACChargeManager> Scene::acChargeManager;
Handle<BindingObserver> Scene::bindingObserver;

namespace {
constexpr std::string_view TitleScene = "TitleScene";
std::vector<std::string> answeredTexts;  // new messages take their memory: some come in every frame

// The title destroys the characters: a battle still runs until it is there.
void ReleaseBgm() {
  Global::mainAudio->BGM_ReleaseTitle();
  Global::mainAudio->BGM_ReleaseLobby();
  Global::mainAudio->BGM_ReleaseField();
  Global::mainAudio->BGM_ReleaseBattleAll();
}
}  // namespace

// Adds the manager and the camera only where the scene has not brought its own.
void Scene::OnBuilt() {
  if (!world2D->Get<UIManager2D>()) world2D->Add<UIManager2D>();
  if (!world2D->Get<Camera>()) {
    auto* camera = world2D->Add<Camera>();
    camera->isOrthographic = true;
    camera->cullingMask = ~Layers::Solid();
  }
}

void Scene::OnWake() {
  Typedefine::Macro::WORLD_2D_MAT(world2D, Global::W, Global::H);
  Global::Create();
  // Reaching the title starts a new session and drops the old one.
  if (Scenes::ActiveName() == TitleScene) Global::session = std::make_unique<Session>();
  isSceneLock = false;
  // The static members are set before the hooks below, which may use them or send messages.
  scene = this;
  uiManager = world2D->Get<UIManager2D>();
  dialogManager = world2D->Add<DialogManager>();
  itemIconManager = world2D->Add<ItemIconManager>();
  acChargeManager = world2D->Add<ACChargeManager>();
  bindingObserver = world2D->Add<BindingObserver>();
  OnSceneAwakeing();
  CallAwake();
  if (auto* dummyText = DummyText::Instance()) dummyText->UpdateText();
  Run(monitor_.CoResolutionMonitor([this] { Typedefine::Macro::WORLD_2D_MAT(world2D, Global::W, Global::H); }));
}

void Scene::OnFirstFrame() {
  safeArea = Binding::GetSafeArea();
  if (Global::frameSetting) Global::frameSetting->UpdateFmraeByCurrentSceneName();
  if (Global::quickMenu) Global::quickMenu->StartQuickMenu();
  CallStart();
}

void Scene::OnFrame() {
  // The scene's flow stands still during an error or a system dialog, and goes on when both are
  // over.
  flow_.Pause(SystemError::IsSystemError() || dialogManager->isSystemDialog);
  if (SystemError::IsSystemError()) {
    ShowSystemError();
    return;
  }
  // Rounds to whole frames: at an FPS of 30, a delta of 0.04 is 1.2 frames and becomes 1 / 30,
  // while 0.01 is 0.3 frames and becomes 0.
  Typedefine::timerFix::deltaTime = static_cast<float>(std::nearbyint(Clock::Delta() * Global::FPS)) / Global::FPS;
  if (Input::IsPressed(Key::Back) && !isSceneLock && Scenes::ActiveName() != "BootScene") AnswerBackKey();
  if (Global::quickMenu) {
    Global::quickMenu->UpdateQuickMenu();
    if (Global::quickMenu->IsChangeScene()) {
      Message("UIReturnToLobbyButton");
      // Once the menu wants to change the scene, the scene gets no update in this frame.
      return;
    }
  }
  if (!dialogManager->isSystemDialog) CallUpdate();
}

void Scene::ShowSystemError() {
  // Runs in every frame of an error. The second condition keeps the dialog from opening again
  // after the player has closed it and the game is about to quit.
  if (dialogManager->isSystemDialog || quitApplication_) return;
  auto error = New<DialogManager::SystemErrorView>();
  error->Title = BuiltinText::GetTextString("quit_dialog_title");
  // An error code of 12 is shown as 10012.
  error->Message = BuiltinText::GetTextString("systemerror_dialog_message") +
                   "[ErrorCode:" + std::to_string(SystemError::ErrorCode() + 10000) + "]";
  if (dialogManager->OpenSystem(error)) CallDialogLock();
}

bool Scene::IsIdle() {
  return !isSceneLock && !uiManager->IsPaused() && dialogManager->IsPossibleOpen() && !dialogManager->HoldsTouch();
}

void Scene::AnswerBackKey() {
  using Sound = MainAudio::SystemID;
  // While a system dialog is open the key closes it instead of asking again.
  if (dialogManager->isSystemDialog) {
    Global::mainAudio->AnswerPress(Sound::InterfaceCancel);
    CloseSystemDialog();
    return;
  }
  // A lesson that can be left takes the key for itself, and the question about quitting is not
  // asked.
  if (Lessons::Leave()) return Global::mainAudio->AnswerPress(Sound::InterfaceCancel);
  Global::mainAudio->AnswerPress(Sound::InterfacePopupWindowAppearance);
  auto question = New<DialogManager::BackButton>();
  question->Title = BuiltinText::GetTextString("quit_dialog_title");
  question->Message = BuiltinText::GetTextString("quit_dialog_message");
  if (Global::quest->IsLostByLeaving()) question->Message += "\n" + BuiltinText::GetTextString("lost_quest_message");
  if (dialogManager->OpenSystem(question)) CallDialogLock();
}

// Tells whether there was a dialog to close. AnswerSystemMessage relies on this, so that a second
// press of the same button does nothing.
bool Scene::CloseSystemDialog() {
  if (!dialogManager->isSystemDialog) return false;
  if (dialogManager->CloseSystem()) CallDialogUnlock();
  return true;
}

void Scene::Message(std::string_view message, Any parameter, bool isImportant) {
  // Without a current scene the message is lost.
  if (scene) scene->Enqueue(message, std::move(parameter), isImportant);
}

void Scene::RemoveMessage() {
  if (scene) std::erase_if(scene->messages, [](const QueuedMessage& message) { return !message.isImportant; });
}

void Scene::SystemMessage(std::string_view message) {
  if (scene) scene->AnswerSystemMessage(message);
}

void Scene::Enqueue(std::string_view text, Any parameter, bool isImportant) {
  // A message that already waits with the same text and parameter is not queued twice, even if the
  // new one is important and the waiting one isn't.
  for (auto& waiting : messages)
    if (waiting.text == text && waiting.parameter.IsSame(parameter)) return;
  std::string own;
  if (!answeredTexts.empty()) {
    // Takes over a string that ProcessMessage has given back, so that its memory can be used for
    // the new text.
    own = std::move(answeredTexts.back());
    answeredTexts.pop_back();
  }
  own = text;
  messages.push_back({std::move(own), std::move(parameter), isImportant});
}

void Scene::ProcessMessage() {
  // The queue is kept until the system dialog has closed.
  if (dialogManager->isSystemDialog) return;
  while (!messages.empty()) {
    // Taken out before it is answered, because an answer may add messages or remove them. Those
    // added are handled in this same loop.
    QueuedMessage message = std::move(messages.front());
    messages.erase(messages.begin());
    const auto& [text, parameter, isImportant] = message;
    QuickMenu* menu = Global::quickMenu;
    // The order decides who gets it: the first that returns true keeps the later ones from being
    // asked.
    const bool isTaken = dialogManager->CallMessage(text, parameter) ||
                         Global::system->tutorial.CallMessage(text, parameter) ||
                         (menu && menu->MessageControlQuickMenu(text, parameter));
    // A message that nobody has taken closes the quick menu before the scene sees it.
    if (!isTaken && menu) menu->CloseQuickMenu();
    if (!isTaken) CallMessage(text, parameter);
    // The name text refers to this string, so it can be given away only after the last call.
    answeredTexts.push_back(std::move(message.text));
  }
}

void Scene::AnswerSystemMessage(std::string_view message) {
  if (message == "UIBackButtonDialogNoButton" || message == "UIBackButtonDialogCloseButton") {
    CloseSystemDialog();
    Global::mainAudio->System_InterfaceCancel();
  } else if (message == "UIBackButtonDialogYesButton") {
    // Quitting takes two steps: the button sets the flag, and the later "UIDialogClose" starts the
    // end. After "No" the flag is unset and that message does nothing.
    if (CloseSystemDialog()) quitApplication_ = true;
  } else if (message == "UISystemErrorDialogCloseButton") {
    if (CloseSystemDialog()) quitApplication_ = true;
  } else if (message == "UIDialogClose") {
    if (!quitApplication_) return;
    // From here on no touch is wanted, as CoQuit still waits half a second.
    uiManager->systemLayer = Layers::None;
    uiManager->systemLock = true;
    Run(CoQuit());
  } else if (message == "CommHandlerCommunicationError") {
    // ChangeScene does nothing while another change is running. The flag reaches an asynchronous
    // one through CoLoadLevel and turns it towards the title.
    isAbortRequest_ = true;
    ReleaseBgm();
    ChangeScene(TitleScene);
  } else if (message == "CommHandlerCommunicationErrorLobbyTop") {
    ChangeScene("LobbyScene");
  } else if (message == "ACChargeCommunicationError") {
    ReleaseBgm();
    ChangeScene(TitleScene);
  }
}

Task Scene::CoQuit() {
  co_await Seconds(0.5f);
  Application::Quit();
}

void Scene::OnApplicationPause(bool isPaused) {
  if (Global::webViewManager) {
    // The web view also stays hidden on return if a system dialog is open.
    if (isPaused || dialogManager->isSystemDialog)
      Global::webViewManager->Hide();
    else
      Global::webViewManager->Show();
  }
  OnPause(isPaused);
}

void Scene::ChangeScene(std::string_view sceneName, Change change) {
  // The first change wins; the lock holds until the next OnWake, and requests in between are
  // dropped.
  if (SystemError::IsSystemError() || isSceneLock) return;
  isSceneLock = true;
  if (Global::cacheSystem) Global::cacheSystem->Save();
  Run(CoChange(std::string(sceneName), change));
}

Task Scene::CoChange(std::string sceneName, Change change) {
  if (change.wait > 0) co_await Seconds(change.wait);
  previouseScene = Scenes::ActiveName();
  request = change.request;
  while (dialogManager->isSystemDialog) co_await NextFrame();
  co_await CoLoadLevel(std::move(sceneName), change.isAsync);
}

Task Scene::CoLoadLevel(std::string sceneName, bool isAsync) {
  if (Global::resourceDB) {  // from the end of the boot logo on
    co_await CoPrepareTextures(sceneName);
    // The player may give up waiting for the background: then the game goes back to the title.
    const bool* isAborted = isAsync ? &isAbortRequest_ : nullptr;
    const bool isLoaded = co_await CoLoadLobbyBgOfScene(sceneName, isAborted);
    if (!isLoaded) sceneName = TitleScene;
  }
  // Called as late as possible, after all the waiting, since the scene keeps running until the
  // load.
  OnSceneDestroying();
  Scenes::Load(sceneName);
}
