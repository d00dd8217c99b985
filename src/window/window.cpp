#include "window/window.hpp"

#if __has_include(<SDL.h>)
#include <SDL.h>
#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "base/log.hpp"
#include "base/text.hpp"
#include "definitions/global.hpp"
#include "drawing/layout.hpp"
#include "drawing/painter.hpp"
#include "engine/application.hpp"
#include "engine/device_notice.hpp"
#include "engine/engine.hpp"
#include "engine/input.hpp"
#include "framework/scene/scene.hpp"
#include "state/global_quest.hpp"
#include "ui/dialog/dialog_manager.hpp"
#include "window/hasty_taps.hpp"

namespace {
// Each button of the mouse is a finger of its own, numbered as SDL does from 1 on. 0 is the terminal's finger.
constexpr int MouseButtons = SDL_BUTTON_RIGHT, Wheel = MouseButtons + 1, FirstFinger = Wheel + 1;
constexpr int MostPasted = 5000;  // letters: more than any field takes. A whole book would stop the window

class SdlWindow : public Window {
 public:
  explicit SdlWindow(SDL_Window* window) : window_(window) { FollowSize(); }
  ~SdlWindow() override {
    SDL_FreeSurface(picture_);
    SDL_DestroyWindow(window_);
    SDL_Quit();
  }

  void Show(bool isPainted) override {
    taps_.Watch();
    for (SDL_Event event; SDL_PollEvent(&event);) Take(event);
    Roll();
    if (!ScreenKeyboard::IsOpen()) painter_.behindCursor = 0, painter_.composition.clear();  // the next text is another
    PlatformDevice& device = PlatformFeed::Device();
    if (device.clipboard != clipboard_) SDL_SetClipboardText((clipboard_ = device.clipboard).c_str());
    if (!device.browserAddress.empty()) SDL_OpenURL(std::exchange(device.browserAddress, "").c_str());
    if (!isPainted || SDL_GetWindowFlags(window_) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN)) return;
    Layout::Arrange();
    painter_.Draw(*canvas_);
    HandOver(canvas_->Picture());
  }

 private:
  // The game is made for wide screens. In a taller window figures were cut off, and chips lay over the fight: there
  // it stays in the middle.
  void FollowSize() {
    SDL_Surface* surface = SDL_GetWindowSurface(window_);
    if (!surface) return LogError(std::string("the window has no surface: ") + SDL_GetError());
    const int width = surface->w, height = std::min(surface->h, width - width / 4);  // never 0
    used_ = static_cast<float>(height) / static_cast<float>(surface->h);
    SDL_FillRect(surface, nullptr, 0);
    Screen::Size(width, height);
    canvas_ = std::make_unique<Canvas>(width, height);
    SDL_FreeSurface(picture_);
    picture_ = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGB888);
    PlaceInputMethod();
  }

  // Its list of words stands below the field in which they are typed. Here y runs down, in the window's own units.
  void PlaceInputMethod() {
    int width, height;
    SDL_GetWindowSize(window_, &width, &height);
    const Rect field = Painter::KeyboardArea();
    const float unit = static_cast<float>(width) / static_cast<float>(Screen::Width());
    const auto pixels = [unit](float length) { return static_cast<int>(length * unit); };
    const int bottom = static_cast<int>(static_cast<float>(height) * (1 + used_) / 2);
    const SDL_Rect area{pixels(field.x), bottom - pixels(field.YMax()), pixels(field.width), pixels(field.height)};
    SDL_SetTextInputRect(&area);
  }

  // Windows begin with the highest row.
  void HandOver(const Texture& picture) {
    SDL_Surface* surface = SDL_GetWindowSurface(window_);
    if (!surface || !picture_) return;
    for (int y = 0; y < picture.height; ++y) {
      const Color32* from = picture.pixels.data() + std::size_t(picture.height - 1 - y) * picture.width;
      auto* to =
          reinterpret_cast<uint32_t*>(static_cast<char*>(picture_->pixels) + std::ptrdiff_t(y) * picture_->pitch);
      for (int x = 0; x < picture.width; ++x) to[x] = uint32_t{from[x].r} << 16 | uint32_t{from[x].g} << 8 | from[x].b;
    }
    SDL_Rect place{0, (surface->h - picture.height) / 2, 0, 0};
    SDL_BlitSurface(picture_, nullptr, surface, &place);
    SDL_UpdateWindowSurface(window_);
  }

  void Take(const SDL_Event& event) {
    switch (event.type) {
      case SDL_QUIT: Close(); break;
      case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) FollowSize();
        if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) Engine::Current().ApplicationPause(true);
        if (event.window.event == SDL_WINDOWEVENT_RESTORED) Engine::Current().ApplicationPause(false);
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) {
          ReadClipboard();
          Engine::Current().ApplicationFocus(true);
        }
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
          const int fingers = FirstFinger + static_cast<int>(fingers_.size());
          for (int finger = 1; finger < fingers; ++finger)
            InputFeed::FingerCancel(finger);  // who knows where they leave
          Engine::Current().ApplicationFocus(false);
        }
        break;
      case SDL_MOUSEBUTTONDOWN:
        if (IsFinger(event.button)) Touch(event.button.button, MousePlace(event.button.x, event.button.y));
        break;
      case SDL_MOUSEMOTION:
        for (int button = 1; button <= MouseButtons; ++button)
          InputFeed::FingerMove(button, MousePlace(event.motion.x, event.motion.y));
        break;
      case SDL_MOUSEBUTTONUP:
        if (IsFinger(event.button)) InputFeed::FingerUp(event.button.button);
        break;
      case SDL_MOUSEWHEEL: way_ -= event.wheel.preciseY * Notch(); break;
      case SDL_FINGERDOWN: Touch(FingerOf(event.tfinger), Place(event.tfinger.x, event.tfinger.y)); break;
      case SDL_FINGERMOTION:
        InputFeed::FingerMove(FingerOf(event.tfinger), Place(event.tfinger.x, event.tfinger.y));
        break;
      case SDL_FINGERUP:
        InputFeed::FingerUp(FingerOf(event.tfinger));
        fingers_[FingerOf(event.tfinger) - FirstFinger].reset();
        break;
      case SDL_TEXTEDITING: painter_.composition = event.edit.text; break;
#ifdef SDL_HINT_IME_SUPPORT_EXTENDED_TEXT
      case SDL_TEXTEDITING_EXT:
        painter_.composition = event.editExt.text;
        SDL_free(event.editExt.text);
        break;
#endif
      case SDL_TEXTINPUT: Type(event.text.text); break;
      case SDL_KEYDOWN:
        if (event.key.keysym.sym == SDLK_v && event.key.keysym.mod & KMOD_CTRL)
          Type(Substring(clipboard_, 0, MostPasted));
        PressKey(event.key.keysym.sym, event.key.repeat != 0);
        break;
    }
  }

  // Nobody loses a quest without the question of the back key. Whoever closes the window again means it.
  void Close() {
    const bool isAsking = Scene::dialogManager && Scene::dialogManager->isSystemDialog;
    const bool wasAsked = std::exchange(isAsked_, true) || isAsking;
    if (!wasAsked && Global::quest && Global::quest->IsLostByLeaving())
      InputFeed::Press(Key::Back);
    else
      Application::Quit();
  }

  // In parts of the window, from its upper left corner.
  Vec2 Place(float x, float y) const {
    const float fromBottom = ((1 + used_) / 2 - y) / used_;
    return {x * static_cast<float>(Screen::Width()), fromBottom * static_cast<float>(Screen::Height())};
  }
  Vec2 MousePlace(int x, int y) const {
    int width, height;  // in other units than the screen's on a display with small pixels
    SDL_GetWindowSize(window_, &width, &height);
    return Place((static_cast<float>(x) + 0.5f) / static_cast<float>(width),
                 (static_cast<float>(y) + 0.5f) / static_cast<float>(height));
  }
  static bool IsFinger(const SDL_MouseButtonEvent& button) {
    return button.button <= MouseButtons && button.which != SDL_TOUCH_MOUSEID;
  }

  // The lowest number that is free.
  int FingerOf(const SDL_TouchFingerEvent& event) {
    auto place = std::ranges::find(fingers_, event.fingerId);
    if (place == fingers_.end()) place = std::ranges::find(fingers_, false, &std::optional<SDL_FingerID>::has_value);
    if (place == fingers_.end()) place = fingers_.emplace(place);
    *place = event.fingerId;
    return FirstFinger + static_cast<int>(place - fingers_.begin());
  }

  // The wheel is a finger that drags what lies under the mouse and clicks nothing. Touchpads send parts of a notch,
  // which are collected.
  static float Notch() { return static_cast<float>(Screen::Height()) / 8; }
  void Roll() {
    if (!isRolling_ && std::abs(way_) < Notch()) return InputFeed::FingerCancel(Wheel);
    if (!isRolling_) {
      int x, y;
      SDL_GetMouseState(&x, &y);
      InputFeed::FingerDown(Wheel, wheel_ = MousePlace(x, y));
    }
    const float most = static_cast<float>(Screen::Height()) / 24, step = std::clamp(way_, -most, most);
    if (isRolling_) InputFeed::FingerMove(Wheel, wheel_ = {wheel_.x, wheel_.y + step}), way_ -= step;
    isRolling_ = way_ != 0;
  }

  // Others can only change it while another window has the keyboard.
  void ReadClipboard() {
    char* text = SDL_GetClipboardText();
    PlatformFeed::Device().clipboard = clipboard_ = text;
    SDL_free(text);
  }

  void Touch(int finger, Vec2 place) {
    isAsked_ = false;
    if (ScreenKeyboard::IsOpen()) {
      if (Painter::KeyboardArea().Contains(place)) return;
      ScreenKeyboard::Close();  // its field takes the text before the finger is lifted
    }
    auto notices = DeviceNotice::All();
    auto touched = std::ranges::find_if(notices, [&](auto& notice) { return notice.area.Contains(place); });
    if (touched != notices.end())
      PlatformFeed::Send(touched->end, touched->endText);
    else if (!taps_.IsHasty(place)) {
      taps_.Touch(place);
      InputFeed::FingerDown(finger, place);
    }
  }

  void Type(std::string_view text) {
    painter_.composition.clear();
    if (ScreenKeyboard::IsOpen())
      Replace(0, text);
    else
      InputFeed::Type(text);
  }

  // So many letters before the cursor, with as much of a text as has room there. The cursor then stands behind it.
  void Replace(int letters, std::string_view text) {
    const std::string old = ScreenKeyboard::Text();
    const int cursor = std::max(Length(old) - painter_.behindCursor, 0);
    const int kept = std::max(cursor - letters, 0);
    const std::string before = Substring(old, 0, IsWithinLetter(old, kept) ? kept - 1 : kept);
    const std::string behind = Substring(old, cursor, painter_.behindCursor);
    const auto with = [&](int count) { return before + Substring(text, 0, count) + behind; };
    const auto& fits = ScreenKeyboard::Options().fits;
    int least = 0, most = Length(text);
    while (least < most) {
      const int count = (least + most + 1) / 2;
      !fits || fits(with(count)) ? least = count : most = count - 1;
    }
    ScreenKeyboard::Text(with(IsWithinLetter(text, least) ? least - 1 : least));
  }

  // Some, such as emoji, count as two.
  static bool IsWithinLetter(std::string_view text, int place) {
    const std::u16string units = ToUtf16(text);
    return place > 0 && place < std::ssize(units) && (units[static_cast<std::size_t>(place)] & 0xFC00) == 0xDC00;
  }

  void MoveCursor(int behind) {
    const std::string text = ScreenKeyboard::Text();
    const int all = Length(text), before = painter_.behindCursor;
    if (IsWithinLetter(text, all - behind)) behind += behind < before ? -1 : 1;
    painter_.behindCursor = std::clamp(behind, 0, all);
  }

  void PressKey(SDL_Keycode key, bool isRepeated) {
    isAsked_ = false;
    const bool isBack = key == SDLK_ESCAPE || key == SDLK_AC_BACK, isEnter = key == SDLK_RETURN || key == SDLK_KP_ENTER;
    if (isBack && isRepeated) return;  // it would open and close the question whether to leave
    if (!ScreenKeyboard::IsOpen()) {
      if (isBack) InputFeed::Press(Key::Back);
      if (key == SDLK_LSHIFT || key == SDLK_RSHIFT) InputFeed::Press(Key::Shift);
      if (key == SDLK_BACKSPACE) InputFeed::Type("\b");
      return;
    }
    const int behind = painter_.behindCursor;
    if (isEnter && ScreenKeyboard::Options().isMultiline) return Replace(0, "\n");
    if (isEnter || isBack) return ScreenKeyboard::Close();
    switch (key) {
      case SDLK_BACKSPACE: Replace(1, ""); break;
      case SDLK_DELETE:
        if (behind == 0) break;
        MoveCursor(behind - 1);
        Replace(1, "");
        break;
      case SDLK_LEFT: MoveCursor(behind + 1); break;
      case SDLK_RIGHT: MoveCursor(behind - 1); break;
      case SDLK_HOME: MoveCursor(Length(ScreenKeyboard::Text())); break;
      case SDLK_END: MoveCursor(0); break;
    }
  }

  SDL_Window* window_;
  SDL_Surface* picture_ = nullptr;
  std::unique_ptr<Canvas> canvas_;
  Painter painter_;
  HastyTaps taps_;
  std::string clipboard_;
  float used_ = 1;  // of the window's height
  Vec2 wheel_;
  float way_ = 0;  // that the wheel still has to go
  bool isRolling_ = false, isAsked_ = false;
  std::vector<std::optional<SDL_FingerID>> fingers_;
};
}  // namespace

// A window that is larger than the screen has its title and buttons where nobody can reach them.
static void FitIn(SDL_Window* window) {
  SDL_Rect room;
  int width, height, top = 0, left = 0, bottom = 0, right = 0;
  SDL_GetWindowSize(window, &width, &height);
  // It gets its title a moment after it has opened.
  for (int waits = 0; waits < 10 && SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right) == 0 && top == 0;
       ++waits) {
    SDL_Delay(10);
    SDL_PumpEvents();
  }
  if (SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window), &room) == 0 &&
      (left + width + right > room.w || top + height + bottom > room.h))
    SDL_MaximizeWindow(window);
}

// Without one SDL would take a console's screen.
static bool HasDisplay() {
  return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY") || std::getenv("SDL_VIDEODRIVER");
}

std::unique_ptr<Window> Window::Open(const std::string& title) {
  if (!HasDisplay()) return nullptr;
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");  // otherwise the surface goes through OpenGL
#ifdef SDL_HINT_IME_SUPPORT_EXTENDED_TEXT
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");  // otherwise only the end of a long composition comes
#endif
  if (SDL_Init(SDL_INIT_VIDEO) == 0) {
    if (SDL_Window* window =
            SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_UNDEFINED, SDL_WINDOWPOS_UNDEFINED, Screen::Width(),
                             Screen::Height(), SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI)) {
      SDL_SetWindowMinimumSize(window, 640, 360);  // letters are readable
      FitIn(window);
      return std::make_unique<SdlWindow>(window);
    }
  }
  LogError(std::string("no window can be opened: ") + SDL_GetError());
  SDL_Quit();
  return nullptr;
}

void Window::Tell(const std::string& title, const std::string& text) {
  if (HasDisplay()) SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr);
}

#else
std::unique_ptr<Window> Window::Open(const std::string&) { return nullptr; }
void Window::Tell(const std::string&, const std::string&) {}
#endif
