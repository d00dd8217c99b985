// The call handler's small windows, which show that a call is under way.
#include <algorithm>
#include <array>

#include "base/change.hpp"
#include "definitions/global.hpp"
#include "definitions/macro.hpp"
#include "engine/clock.hpp"
#include "engine/declared.hpp"
#include "engine/layers.hpp"
#include "engine/text_mesh.hpp"
#include "net/comm_handler.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/motion/possession.hpp"
#include "ui/quick_menu.hpp"
#include "ui/sprite.hpp"

namespace {
// What the game is doing, with dots that pass by, and a second line when it takes long. What is done at once isn't
// worth a word.
struct WaitNotice : Component {
  Child<AtlasSprite> plate{this, "Plate", [](AtlasSprite& part) {
                             part.ChangeColor({0.05f, 0.08f, 0.18f, 0.85f});
                             part.object->localPosition.z = 1;
                           }};
  Child<TextMesh> text{this, "Text"};
  std::string doing = BuiltinText::GetTextString("loading_now");
  float age = 0;

  // A window that opens again starts afresh: with the text emptied and the plate scaled away,
  // nothing of the last wait shows during the first 0.3 seconds.
  void OnActivated() override {
    age = 0;
    text->text.clear();
    plate->object->localScale = {};
  }
  void OnFrame() override {
    constexpr float moment = 0.3f, patience = 5;
    constexpr std::array dots{"  ● ○ ○", "  ○ ● ○", "  ○ ○ ●"};
    age += Clock::Delta();
    if (age < moment) return;
    // The dots move on three times a second: at an age of 1.4 the product is 4.2, cut to 4, and 4
    // % 3 picks the second pattern.
    text->text = doing + dots[static_cast<std::size_t>(age * 3) % dots.size()];
    const bool isLate = age > patience;
    if (isLate) text->text += "\n" + BuiltinText::GetTextString("loading_late");
    plate->object->localScale = isLate ? Vec3{460, 90, 1} : Vec3{240, 50, 1};
  }
};

struct ErrorNotice : Component {
  Child<Sprite> plate{this, "Plate", [](Sprite& part) {
                        part.ChangeColor({0.3f, 0.05f, 0.05f, 0.9f});
                        part.object->localPosition.z = 1;
                        part.object->localScale = {560, 130, 1};
                      }};
  Child<TextMesh> text{this, "Text"};
};

// A window that is on its way to where it was wanted last.
struct CommWindow {
  using Action = CommHandler::Action;

  CommHandler& owner;
  Child<CMotion::Possession> motions;
  // isWanted is the goal that Move sets at once, isOpen the state that CoMove has reached. They
  // differ while a motion plays.
  bool isWanted = false, isOpen = false;
  bool isHidden = false;  // open, but not drawn
  std::vector<Action> onOpened = {}, onClosed = {};
  Action OnClosed = nullptr;  // each time
  // True while a CoMove runs, so that two of them never play motions on the same window.
  bool isMoving = false;

  CommWindow(CommHandler& owner, std::string_view path) : owner(owner), motions(&owner, path, Hidden) {}

  // Only notes the goal and queues the callback. A CoMove that is already running picks both up
  // after its current motion, so calls may come at any moment.
  void Move(bool isWantedNow, Action callback) {
    isWanted = isWantedNow;
    (isWanted ? onOpened : onClosed).push_back(std::move(callback));
    if (Once(isMoving)) owner.Run(CoMove());
  }

  // Goes round until the goal is reached and no callback is left. If Move(false) comes while the
  // window opens, the opening is played to its end and its callbacks run, then the next round
  // closes the window.
  Task CoMove() {
    for (;;) {
      if (isOpen != isWanted) {
        // Kept in a local because isWanted may change during the waits below, and isOpen must tell
        // which motion was really played.
        const bool opens = isWanted;
        if (opens) motions->object->SetActive(!isHidden);
        if (isHidden)
          co_await Seconds(0.15f);
        else
          co_await motions->CoPlay(opens ? 0 : 1);
        isOpen = opens;
        if (!isOpen) motions->object->SetActive(false);
        // Comes before the queued callbacks, so whoever waited for the closing finds the window
        // already reset.
        if (!isOpen && OnClosed) OnClosed();
      }
      // Who wanted it otherwise meanwhile has been overruled: nobody waits for ever.
      auto callbacks = std::exchange(isOpen ? onOpened : onClosed, {});
      // Open, close and open again during one opening motion leaves a callback in onClosed though
      // the window never closes. It runs here, once the goal is reached and the other queue is
      // empty.
      if (callbacks.empty() && isOpen == isWanted) callbacks = std::exchange(isOpen ? onClosed : onOpened, {});
      // The queue was emptied beforehand, so a callback may call Move on this window without
      // disturbing the loop. Its request waits for the next round.
      for (auto& callback : callbacks) owner.Run(CoDo(std::move(callback)));
      if (callbacks.empty() && isOpen == isWanted) break;
    }
    isMoving = false;
  }
  // By itself: one that fails doesn't keep the others from theirs.
  static Task CoDo(Action callback) {
    // Move queues empty callbacks too, for callers that pass nullptr.
    if (callback) callback();
    co_return;
  }
};

constexpr std::string_view DefaultLayer = "Forward2D";

void LockQuickMenu(bool isLocked) {
  if (Global::quickMenu) Global::quickMenu->SetMessageLock(isLocked);
}
}  // namespace

// The three windows come before the notices because members are built in the order of declaration,
// and each notice is attached to the motions of its window.
struct CommHandler::Windows {
  CommWindow now, error, loading;
  Child<WaitNotice> nowNotice{now.motions, "Notice"}, loadingNotice{loading.motions, "Notice"};
  Child<ErrorNotice> errorNotice{error.motions, "Notice"};

  explicit Windows(CommHandler& owner)
      : now(owner, "WindowCommNow"), error(owner, "WindowCommError"), loading(owner, "WindowLoading") {
    for (CommWindow* window : {&now, &error, &loading}) {
      window->motions->object->localPosition = {0, 0, -2000};
      window->motions->object->Layer(Layers::Number(DefaultLayer));
    }
    // A layer set for the window and its hidden state last for one showing only. The quick menu is
    // released here and not in the close call, so it stays locked until the closing motion is
    // over.
    now.OnClosed = [this] {
      now.motions->object->Layer(Layers::Number(DefaultLayer));
      now.isHidden = false;
      LockQuickMenu(false);
    };
  }
  // One at a time.
  void Open(CommWindow& window, Action callback) {
    // The others begin to close, but the new window doesn't wait for them, so their motions
    // overlap.
    for (CommWindow* other : {&now, &error, &loading})
      if (other != &window && other->isWanted) other->Move(false, nullptr);
    window.Move(true, std::move(callback));
  }
};

// Has to run before the other methods, which use windows_ without checking it.
void CommHandler::OnBuilt() {
  Typedefine::Macro::WORLD_2D_MAT(object, Global::W, Global::H);
  windows_ = New<Windows>(*this);
}

void CommHandler::OpenWindowCommNow(WindowBasicText text, Action callback) {
  // While the window is wanted, a further request leaves its text and plate as they are.
  if (!windows_->now.isWanted) {
    const bool isLoading = text == WindowBasicText::ResourceLoad || text == WindowBasicText::DataDelete;
    windows_->nowNotice->doing = BuiltinText::GetTextString(isLoading ? "loading_now" : "communication_now");
    windows_->nowNotice->plate->SetIdentifier(isLoading ? "loading_base2" : "loading_base");
  }
  LockQuickMenu(true);
  windows_->Open(windows_->now, std::move(callback));
}

// With runs still in windowUsers_ the window stays open, and the callback runs at once so that its
// caller can go on.
void CommHandler::CloseWindowCommNow(Action callback) {
  if (windowUsers_.empty())
    windows_->now.Move(false, std::move(callback));
  else if (callback)
    callback();
}

// Covers the motions too: isWanted is true from the request on, isOpen until the closing has
// ended.
bool CommHandler::IsOpenWindowCommNow() const { return windows_->now.isWanted || windows_->now.isOpen; }

void CommHandler::OpenWindowLoading() { windows_->Open(windows_->loading, nullptr); }
void CommHandler::CloseWindowLoading(Action callback) { windows_->loading.Move(false, std::move(callback)); }

void CommHandler::OpenWindowCommError(const std::string& text, const std::string& apiName, int code, Action callback) {
  // Set even when the window is already up, so the latest error replaces the one shown.
  windows_->errorNotice->text->text = text + "\nError API Name:" + apiName + "\nError code:" + std::to_string(code);
  windows_->Open(windows_->error, std::move(callback));
}
void CommHandler::CloseWindowCommError(Action callback) { windows_->error.Move(false, std::move(callback)); }

void CommHandler::ForceDispose() {
  for (CommWindow* window : {&windows_->now, &windows_->error, &windows_->loading})
    if (window->isWanted) window->Move(false, nullptr);
}

void CommHandler::SetCurrentWindowPos(Vec3 position) { windows_->now.motions->object->localPosition = position; }

// Refused while the window is up or moving. The layer goes back to the default after the next
// closing, so it must be set again before each opening.
bool CommHandler::SetCommWindowLayerName(const std::string& layerName) {
  if (IsOpenWindowCommNow()) return false;
  windows_->now.motions->object->Layer(Layers::Number(layerName));
  return true;
}

Task CommHandler::CoOpenWindow(Ref<AnyRun> run, WindowBasicText text) {
  CommWindow& window = windows_->now;
  // Entered before the wait, so that another run that ends meanwhile doesn't close the window.
  windowUsers_.insert(run.get());
  if (!window.isWanted && !window.isOpen)
    window.isHidden = run->options.bHideWindowCommNow;
  else if (window.isHidden && !run->options.bHideWindowCommNow) {
    // A run that wants the window seen reveals one that a hidden run opened. The reverse doesn't
    // happen: a visible window stays visible.
    window.isHidden = false;
    window.motions->object->SetActive(true);
  }
  // Shared with the callback, which may still be queued when this coroutine is gone.
  auto isOpen = New<bool>(false);
  OpenWindowCommNow(text, [isOpen] { *isOpen = true; });
  while (!*isOpen) co_await NextFrame();
}

Task CommHandler::CoCloseWindow(Ref<AnyRun> run, bool closes) {
  // Must come before the close, which does nothing to the window while users remain. Without
  // closes the window is left up for a later call.
  windowUsers_.erase(run.get());
  if (!closes) co_return;
  auto isClosed = New<bool>(false);
  CloseWindowCommNow([isClosed] { *isClosed = true; });
  while (!*isClosed) co_await NextFrame();
}
