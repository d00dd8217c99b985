#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/handle.hpp"
#include "engine/math.hpp"

class SceneObject;

// What fingers and keys do in this frame. Whoever drives the client without a screen feeds it through InputFeed.
enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

struct Touch {
  int fingerId = 0;
  TouchPhase phase = TouchPhase::Began;
  Vec2 position;            // pixels from the lower left corner
  Handle<SceneObject> aim;  // a touch meant for this object by name: it stands for the position
};

enum class Key { Back, Shift };

// How the device moves in the player's hands.
struct Gyroscope {
  bool isEnabled = false;
  float yaw = 0;            // degrees, 0 to 360
  float rotationRateX = 0;  // radians a second
};

namespace Input {
const std::vector<Touch>& Touches();
bool IsPressed(Key key);         // it went down in this frame
const std::string& TypedText();  // in this frame, on a keyboard of keys; '\b' is the backspace key
const Gyroscope& CurrentGyroscope();
}  // namespace Input

// From the next frame on. A finger stays down until it is lifted; a tap within one frame still takes two.
namespace InputFeed {
void FingerDown(int fingerId, Vec2 position, SceneObject* aim = nullptr);
void FingerMove(int fingerId, Vec2 position);
void FingerUp(int fingerId);
void FingerCancel(int fingerId);  // it leaves without clicking
void Press(Key key);
void Type(std::string_view text);
void Tilt(Gyroscope gyroscope);  // at once
}  // namespace InputFeed

// The device's keyboard for one text field.
enum class KeyboardKind { Default, Ascii, Number };

struct ScreenKeyboardOptions {
  std::string text = "", placeholder = "";
  KeyboardKind kind = KeyboardKind::Default;
  bool isMultiline = false, isSecret = false, hasCorrection = false, isAlert = false;
  std::function<bool(const std::string& text)> fits;  // whether the field has room for it; none: always
};

namespace ScreenKeyboard {
void Open(ScreenKeyboardOptions options);
bool IsOpen();
const ScreenKeyboardOptions& Options();
std::string Text();
void Text(std::string text);  // also what a player types
void Close();                 // the player is done, or the field is
}  // namespace ScreenKeyboard
