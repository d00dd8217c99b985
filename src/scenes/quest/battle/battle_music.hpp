#pragma once
#include <array>

#include "engine/scene_object.hpp"
#include "resources/resource_ware_house.hpp"

// Plays the music of the quest's encounter, unless that of a battle is there already: it goes on. Without a file the
// battle stays silent. Small fights in the tower don't interrupt its music.
Task CoPlayBattleMusic();

// The two tracks of a survival battle. One plays at a time; the next one takes its place within two seconds.
class SurvivalMusic : public Component {
 public:
  Task CoLoad();
  void Play(int track);

  void OnFrame() override;
  void OnRemoved() override;

 private:
  std::array<ResourceWareHouse::OrderTicket, 2> tracks_;
  int channel_ = -1;  // that plays
};
