/*
 * Shows a line of help that stands still if it is short and passes leftwards if it is too long.
 * Setting a message puts it at Start, Rest decides how long it stays there, and OnFrame moves it
 * out on the left and in again on the right until it reaches Start, where it rests once more.
 */
#include "ui/lobby_guide.hpp"

#include <limits>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "engine/clock.hpp"

namespace {
constexpr float Start = -465, Edge = 480;
}

void LobbyGuide::SetGuideMessage(const std::string& assign) {
  SetGuideMessageDirect(Contents::Text::Database::GetString_UI(assign));
}

void LobbyGuide::SetGuideMessageDirect(const std::string& message, bool initPos, bool forceLoop) {
  GuideText->text = message;
  forceLoop_ = forceLoop;
  if (!initPos) return;
  GuideText->object->localPosition.x = Start;
  Rest();
}

void LobbyGuide::Rest() {
  constexpr int LongestStill = 40;
  constexpr double StopTime = 10;
  bool isMoving = forceLoop_ || Length(GuideText->PlainText()) > LongestStill;
  stopLimit_ = isMoving ? Clock::Now() + StopTime : std::numeric_limits<double>::infinity();
}

void LobbyGuide::OnFrame() {
  constexpr float Speed = 160, CharacterWidth = 2.2f;
  if (GuideText->text.empty() || Clock::Now() < stopLimit_) return;
  float& x = GuideText->object->localPosition.x;
  float width = GuideText->characterSize * static_cast<float>(Length(GuideText->text)) * CharacterWidth;
  if (x < -Edge - width) {
    x = Edge;
    isLoopCallbackNew_ = false;
    auto callback = std::exchange(loopCallback_, nullptr);  // it may set another one, or none
    if (callback) callback();
    if (!isLoopCallbackNew_) loopCallback_ = std::move(callback);
    return;
  }
  // Noted before the step, so that Rest is called only in the frame that crosses Start and not in
  // those after it.
  bool wasBeforeStart = x > Start;
  x -= Speed * Clock::Delta();
  if (wasBeforeStart && x <= Start) Rest();
}
