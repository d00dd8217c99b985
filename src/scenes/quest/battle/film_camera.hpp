#pragma once
#include <string>

#include "engine/camera.hpp"
#include "engine/declared.hpp"
#include "engine/state_animator.hpp"

// How a boss appears, strikes or falls.
struct Film {
  std::string clip;  // moves the camera
  float fieldOfView = 60;
  Vec3 place, degrees{};  // where the clip plays
  std::string path{};     // leads the boss; empty: it moves by itself
  bool isStill = false;   // the camera stays where the clip begins
};

class EnemyAct;
Film RaidEncounterFilm(const EnemyAct& boss);
Film RaidDeathFilm(const EnemyAct& boss);
Film StoryEncounterFilm(const EnemyAct& boss);

// Shows films in place of the battle's camera.
class FilmCamera : public Component {
 public:
  void Begin(const Film& film);
  float Left() const;  // seconds; a film ends for everybody after half a minute
  void End();

  void OnFrame() override;
  void OnLateFrame() override;

 private:
  Child<StateAnimator> anime_{this, "Anime"}, path_{this, "Path"};
  Child<Camera> camera_{this, "Anime"};
  bool isLed_ = false, isStill_ = false;
  float age_ = 0;
};
