#pragma once
#include <string_view>
#include <vector>

#include "battle/effects/running.hpp"
#include "battle/snd_player.hpp"

// The sounds of a character and its weapon, by the names of their objects. Several objects of one name play at once.
class ActorSounds {
 public:
  void Find(const SceneObject& character);
  Running Play(std::string_view sound) const;  // until nobody holds it any more
  void PlayOnce(std::string_view sound) const;

 private:
  SndPlayer* FindIdle(std::string_view sound) const;

  std::vector<Handle<SndPlayer>> players_;
};
