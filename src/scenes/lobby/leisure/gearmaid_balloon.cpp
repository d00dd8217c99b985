/*
 * Shows a message for some seconds, then plays the closing motion. One ticket holds whichever task
 * runs, so a new message or an early close stops the former first.
 */
#include "scenes/lobby/leisure/gearmaid_balloon.hpp"

void GearmaidBalloon::Talk(std::string message, float seconds) {
  talk_.Stop();
  message_text->text = std::move(message);
  object->SetActive(true);
  talk_ = Run(CoTalk(seconds));
}

void GearmaidBalloon::Close() {
  if (!talk_.IsRunning()) return;
  talk_.Stop();
  talk_ = Run(CoClose());
}

Task GearmaidBalloon::CoTalk(float seconds) {
  SelectPlay(0);
  Flush();
  co_await Seconds(seconds);
  co_await CoClose();
}

Task GearmaidBalloon::CoClose() {
  co_await CoPlay(1);
  object->SetActive(false);
}
