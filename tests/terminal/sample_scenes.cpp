/*
 * Provides a title and a lobby scene whose controls react to typing, clicks, long presses and
 * flicks. Title takes a name from the screen keyboard, unlocks its enter button and loads the
 * lobby after two seconds; Lobby greets that name and offers three rows to buy from and a list to
 * flick. Both are built on Button, which turns touches into callbacks that the scenes set in
 * OnBuilt.
 */
#include "terminal/sample_scenes.hpp"

#include <functional>

#include "engine/application.hpp"
#include "engine/clock.hpp"
#include "engine/control.hpp"
#include "engine/input.hpp"
#include "engine/platform.hpp"
#include "engine/scenes.hpp"
#include "engine/text_mesh.hpp"

namespace {
// Lives outside the scenes, so the name that Title stores is still there when Lobby is built.
std::string playerName;

// Takes only touches that are meant for it: everything here lies at one place.
struct Button : Component, Control {
  Child<TextMesh> label{this, "Label"};
  std::function<void()> onClick, onLongPress;
  std::function<void(float)> onFlick;
  bool isLocked = false;

  bool AcceptsTouch() const override { return !isLocked; }
  void OnFrame() override {
    for (auto& touch : Input::Touches()) {
      // The lock is tested here too, so a button that is locked during a touch ignores the rest of
      // it.
      if (touch.aim != object || isLocked) continue;
      if (touch.phase == TouchPhase::Began) {
        heldFor_ = 0;
        start_ = touch.position;
      } else if (touch.phase == TouchPhase::Ended) {
        // Just the vertical way counts: a touch that moves sideways is still a click or a long
        // press.
        Release(touch.position.y - start_.y);
      }
      heldFor_ += Clock::Delta();
    }
  }

 private:
  // A flick goes before a long press and that before a click. A button without onLongPress clicks
  // however long it was held, and one with just onFlick, like the list, ignores a plain tap.
  void Release(float distance) {
    if (onFlick && distance != 0)
      onFlick(distance);
    else if (onLongPress && heldFor_ > 0.3f)
      onLongPress();
    else if (onClick)
      onClick();
  }

  Vec2 start_;
  float heldFor_ = 0;
};

struct Title : Component, ScreenState, PlatformListener {
  Child<TextMesh> caption{this, "Caption", [](TextMesh& mesh) { mesh.text = "<color=#ffaa00>Sample</color> title"; }};
  Child<TextMesh> clock{this, "Clock"}, battery{this, "Battery"};
  Child<TextMesh> invisible{this, "Invisible", [](TextMesh& mesh) {
                              mesh.text = "not to be seen";
                              // Fully transparent, so that the driver has a text to leave out of
                              // what it shows.
                              mesh.color.a = 0;
                            }};
  Child<Button> name{this, "NameField"}, enter{this, "EnterButton"};
  bool isTyping = false, isLoading = false;

  std::string StateText() const override { return isLoading ? "Loading" : "Start"; }
  void OnBuilt() override {
    name->label->text = "your name";
    name->onClick = [this] {
      ScreenKeyboard::Open({.text = playerName});
      isTyping = true;
    };
    enter->label->text = "Enter";
    enter->isLocked = true;
    enter->onClick = [this] { Run(CoEnter()); };
  }
  void OnFrame() override {
    clock->text = std::to_string(static_cast<int>(Clock::Now())) + " s";
    if (Input::IsPressed(Key::Back)) Application::Quit();
    // The text is taken once, in the first frame after the keyboard has closed. An empty name
    // keeps the enter button locked.
    if (!isTyping || ScreenKeyboard::IsOpen()) return;
    isTyping = false;
    playerName = name->label->text = ScreenKeyboard::Text();
    enter->isLocked = playerName.empty();
  }
  void OnPlatformMessage(PlatformMessage message, const std::string& text) override {
    if (message == PlatformMessage::Battery) battery->text = "Battery " + text;
  }
  Task CoEnter() {
    // Changes StateText to "Loading" for the two seconds before the lobby is loaded.
    isLoading = true;
    co_await Seconds(2);
    Scenes::Load("SampleLobby");
  }
};

struct Row : Component {
  Child<TextMesh> item{this, "Item"};
  Child<Button> buy{this, "BuyButton"};
};

struct Lobby : Component {
  Child<TextMesh> greeting{this, "Greeting"};
  Children<Row> rows{this, "Row_", 3};
  Child<Button> list{this, "List"};
  Child<TextMesh> message{this, "Message"};

  void OnBuilt() override {
    greeting->text = "Welcome, " + playerName;
    list->label->text = "page 1";
    list->onFlick = [this](float distance) { list->label->text = distance > 0 ? "page 2" : "page 1"; };
    for (int i = 0; i < 3; ++i) {
      std::string item = rows[i]->item->text = std::string("Potion ") + "ABC"[i];
      Button& buy = *rows[i]->buy;
      buy.label->text = "Buy";
      // The callbacks outlive this loop, so they hold their own copy of item.
      buy.onClick = [this, item] { message->text = "Bought " + item; };
      buy.onLongPress = [this, item] { message->text = item + " heals"; };
    }
  }
  void OnFrame() override {
    if (Input::IsPressed(Key::Back)) Scenes::Load("SampleTitle");
  }
};
}  // namespace

void RegisterSampleScenes() {
  // Clears what an earlier test typed, so that each one starts without a name.
  playerName.clear();
  Scenes::Register(Shape<Title>("SampleTitle"));
  Scenes::Register(Shape<Lobby>("SampleLobby"));
}
