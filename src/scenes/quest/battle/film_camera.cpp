/*
 * Chooses the camera film for a boss's entrance or fall and plays it in place of the battle's
 * camera. The boss's own settings give a number, which picks a row with clip, field of view and
 * place; the resulting Film goes to Begin. From then on each frame adds to the film's age unless
 * the world is paused, and Left tells how much remains. Begin puts the battle's camera to rest and
 * End wakes it, so the two belong together.
 */
#include "scenes/quest/battle/film_camera.hpp"

#include <algorithm>

#include "battle/game_system.hpp"
#include "enemies/enemy_act.hpp"
#include "enemies/target_collection.hpp"
#include "engine/clock.hpp"

namespace {
// The clip holds only the end of the name; MakeFilm puts the kind of film before it.
struct Row {
  const char* clip;
  float fieldOfView;
  Vec3 place;
};

// By the number that the boss has for them.
constexpr Row RaidEncounters[]{
    {"001", 30, {-3, 0, 10}},           {"002", 47, {-3, 0.5f, 10}},        {"003", 33, {-3, 0, 10}},
    {"004", 36, {-3, 0.86f, -11.4f}},   {"005", 32, {-3, 0, 10}},           {"006", 23, {-3, 0, 10}},
    {"006", 23, {-3, 0, 10}},           {"007", 35, {0, 0, -21.76f}},       {"007_L", 35, {0, 0, -21.76f}},
    {"008", 57, {-3, 0, 10}},           {"008_L", 57, {-3, 0, 10}},         {"009", 57, {-3.35f, 0, 28.5f}},
    {"009_L", 57, {-3.35f, 0, 28.5f}},  {"009_S", 57, {-3.35f, 0, 28.5f}},  {"010", 32, {-3.3f, -0.1f, 5}},
    {"010_L", 45, {-3.3f, 1, 9}},       {"010_S", 32, {-3.3f, -0.1f, 9}},   {"011", 25, {-3.55f, -1.08f, 6.48f}},
    {"011", 20, {-2.75f, 3.7f, 10}},    {"011_S", 30, {-3.1f, 0, 10}},      {"013", 40, {-3.11f, 0, 11.28f}},
    {"013_L", 40, {-3.11f, 0, 11.28f}}, {"013_S", 40, {-3.11f, 0, 11.28f}}, {"014", 32, {-4.4f, 0.4f, 12.4f}},
    {"015", 32, {10, 3, 15}},           {"015_L", 32, {20, 3, 12}},         {"016", 45, {-3, 0, 10}},
    {"016_L", 70, {-3, 0, 10}},         {"012", 30, {-2.9f, 1.34f, 8.59f}}};
// Indexed by the same RaidFilm as RaidEncounters, so both tables need the same order and length.
// Rows that look alike are needed: numbers 11, 12 and 13 enter with 009, 009_L and 009_S but all
// fall with 009.
constexpr Row RaidDeaths[]{{"001", 42, {}},
                           {"002", 44, {0, 0, -2}},
                           {"003", 35, {-1, 0, 0}},
                           {"004", 36, {0, 0.5f, -2}},
                           {"005", 32.5f, {0.2f, 0, 0}},
                           {"006_FormA", 30, {}},
                           {"006_FormB", 30, {}},
                           {"007", 53.4f, {}},
                           {"007", 53.4f, {}},
                           {"008", 57, {}},
                           {"008_L", 57, {}},
                           {"009", 32, {-1, 0, 2.6f}},
                           {"009", 32, {-1, 0, 2.6f}},
                           {"009", 32, {-1, 0, 2.6f}},
                           {"010", 30, {}},
                           {"010", 30, {}},
                           {"010", 30, {}},
                           {"011", 30, {}},
                           {"011", 30, {-1.37f, 1.22f, 1.79f}},
                           {"011", 40, {}},
                           {"013", 42, {0.73f, 0.93f, -1.81f}},
                           {"013", 40, {0, 1.08f, -4.71f}},
                           {"013", 44, {2.21f, 0.93f, -2.11f}},
                           {"014", 30, {0.05f, -0.15f, 0.28f}},
                           {"015", 32.5f, {2, 0, 2}},
                           {"015", 32.5f, {2, 0, 2}},
                           {"016", 45, {}},
                           {"016", 45, {}},
                           {"012", 40, {0, 1, 0}}};
// Has numbers of its own, from StoryFilm: 0 to 2.
constexpr Row StoryEncounters[]{
    {"001", 30, {-2.9f, 1.34f, 8.59f}}, {"002", 32, {-4.4f, 0.4f, 12.4f}}, {"002_L", 32, {-2, 0, 10}}};

// One without a film of its own is seen from the front.
template <std::size_t Count>
Film MakeFilm(const char* kind, const Row (&rows)[Count], const EnemyAct& boss, int number) {
  // Count comes from the table itself. StoryFilm 3, or -1, has no row among the three, and so gets
  // clip 001 of its kind with field of view 60, ten units from the boss along Forward.
  if (number < 0 || number >= static_cast<int>(Count))
    return {kind + std::string("001"), 60, boss.object->Position() - Forward * 10};
  return {kind + std::string(rows[number].clip), rows[number].fieldOfView, rows[number].place};
}
}  // namespace

Film RaidEncounterFilm(const EnemyAct& boss) {
  Film film = MakeFilm("RaidEncountCam_", RaidEncounters, boss, boss.individualSetting.RaidFilm);
  // The path is the same whichever row was picked; it moves the boss, not the camera.
  if (boss.individualSetting.IsOnRaidPath) film.path = "RaidEncountPath_007";
  return film;
}
Film RaidDeathFilm(const EnemyAct& boss) {
  return MakeFilm("RaidDeadCam_", RaidDeaths, boss, boss.individualSetting.RaidFilm);
}
Film StoryEncounterFilm(const EnemyAct& boss) {
  return MakeFilm("EventEncountCam_", StoryEncounters, boss, boss.individualSetting.StoryFilm);
}

void FilmCamera::Begin(const Film& film) {
  object->SetActive(true);
  object->localPosition = film.place;
  object->localRotation = Quat::Euler(film.degrees);
  camera_->cullingMask = Layers::Solid();
  camera_->depth = -1;
  camera_->fieldOfView = film.fieldOfView;
  anime_->Play(film.clip);
  // Decides whether OnLateFrame carries the boss along, so it must be set anew for each film.
  isLed_ = !film.path.empty();
  isStill_ = film.isStill;
  if (isLed_) path_->Play(film.path);
  age_ = 0;
  // There may be no battle camera, here as in End.
  if (BattleCam* camera = GameSystem::battleCam) camera->Deactivate();
}

float FilmCamera::Left() const {
  constexpr float still = 8.5f, longest = 30;  // with the fade that it begins with
  // A clip of 12 seconds has 9 left at age 3, and one of 45 counts as 30. A still film stands on
  // its first picture, so its clip's length says nothing and 8.5 is used. The result falls below
  // zero once the time is over.
  return (isStill_ ? still : std::min(anime_->Length(), longest)) - age_;
}

void FilmCamera::End() {
  object->SetActive(false);
  if (BattleCam* camera = GameSystem::battleCam) camera->Activate();
}

void FilmCamera::OnFrame() {
  const bool isPaused = GameSystem::IsPaused(GameSystem::Pause::World);
  // A still film holds only the camera's clip; the path keeps its speed, so a boss can move before
  // a resting camera.
  anime_->speed = isPaused || isStill_ ? 0 : 1;
  path_->speed = isPaused ? 0 : 1;
  if (!isPaused) age_ += Clock::Delta();
}

void FilmCamera::OnLateFrame() {
  // The boss is taken to be the enemy in place 0, and may be absent.
  const EnemyActBase* boss = TargetCollection::Current().GetEnemy(0);
  if (isLed_ && boss) boss->object->Position(path_->object->Position());
}
