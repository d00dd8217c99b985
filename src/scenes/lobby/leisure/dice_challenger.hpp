#pragma once
#include <array>
#include <string>

#include "resources/resource_ware_house.hpp"
#include "scenes/lobby/leisure/gearmaid_balloon.hpp"
#include "ui/screen_anchor.hpp"

// When a challenger says something. She tells it from her side: Lose is for the player's victory.
enum class GearmaidVoice {
  None,
  StartBattle,
  StartDice,
  StartPlayerTurn,
  StartPlayerTurnNegative,
  Win,
  Lose,
  Draw,
  CutINPositive,
  CutINNegative,
  MAX
};

// The companion whom the player has to beat at dice.
class DiceChallenger : public Component {
 public:
  Child<ScreenAnchor> edge{this, "Edge", [](ScreenAnchor& edge) {
                             edge.anchorPoint = ScreenAnchor::ANCHOR_POINT::BOTTOM_LEFT;
                             edge.object->localPosition.z = -100;  // above the windows
                           }};
  Child<GearmaidBalloon> balloon{edge, "Balloon", Hidden};

  void Meet(int challengerId);                  // it is somebody else from now on
  void Greet() { greeting_ = Run(CoGreet()); }  // as soon as her voice has come
  int GearmaidID() const { return gearmaidID_; }
  std::string Name() const;

  // One of the lines for it, in the balloon and aloud. Both answer how long her voice lasts.
  float Say(GearmaidVoice occasion);
  float Speak(GearmaidVoice occasion);  // only aloud
  void Hush();

 private:
  Task CoGreet();

  std::array<ResourceWareHouse::OrderTicket, static_cast<std::size_t>(GearmaidVoice::MAX)> voices_;
  Child<AudioSource> speaker_{this, "Voice"};
  Ticket greeting_;
  int id_ = 0, gearmaidID_ = -1;
};
