#pragma once
#include "engine/camera.hpp"
#include "engine/declared.hpp"
#include "engine/light.hpp"
#include "engine/particle_system.hpp"

// Light around the character while passes make quests easier. Each of their bonuses has a colour; several take turns,
// and a new colour comes from the inside. One that has ended fades at its next turn.
class LobbyAura : public Component {
 public:
  static constexpr int Lights = 5;
  Children<ParticleSystem> layers{this, "Light", Lights};

  void OnFirstFrame() override;
  void OnFrame() override;

 private:
  int from_ = -1, to_ = -1;  // which colours; -1 for none
  float age_ = 0;            // of the change from one to the other, in seconds
};

// The player's character between the background and the buttons of a screen.
class LobbyFigure : public Component {
 public:
  Child<Camera> background{this, "BackgroundCamera"}, camera{this, "Camera"};
  Child<SceneLight> light{this, "PlayerLight"};

  void StandBeside(float distance);  // in metres, to the right of a window and before the background

  void OnBuilt() override;
  void OnFrame() override;
  void OnActivated() override { Separate(true); }
  void OnDeactivated() override { Separate(false); }

 private:
  void Separate(bool isApart) const;

  Handle<SceneObject> turned_;  // from then on the player turns it
};

// While it lives, the player's character stands to the right of a window.
class FigureBeside {
 public:
  FigureBeside(SceneObject& window, float distance);  // in metres, the farther the wider the window
  ~FigureBeside();
  FigureBeside(const FigureBeside&) = delete;
  FigureBeside& operator=(const FigureBeside&) = delete;

 private:
  Handle<LobbyFigure> figure_;
};
