/*
 * Plays sounds through the players found below a character. Find() has to come first, and again
 * when the objects change; until then nothing plays.
 */
#include "battle/actor/actor_sounds.hpp"

void ActorSounds::Find(const SceneObject& character) {
  const auto players = character.GetAllBelow<SndPlayer>(true);
  players_.assign(players.begin(), players.end());
}

SndPlayer* ActorSounds::FindIdle(std::string_view sound) const {
  for (auto& player : players_)
    if (player && player->object->name == sound && !player->IsPlaying()) return player;
  return nullptr;
}

Running ActorSounds::Play(std::string_view sound) const {
  SndPlayer* player = FindIdle(sound);
  if (!player) return nullptr;
  player->ReqPlay();
  constexpr int fade = 5;
  // Runs when the last holder lets go. The handle is tested because the player may be gone by
  // then.
  return Running(player, [handle = HandleTo(player)](void*) {
    if (handle) handle->ReqStop(fade);
  });
}
void ActorSounds::PlayOnce(std::string_view sound) const {
  if (SndPlayer* player = FindIdle(sound)) player->ReqPlay();
}
