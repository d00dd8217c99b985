/*
 * Checks that survival music fades from one track to the other over two seconds, also while the
 * world is paused, and gives both channels their full volume back when it is destroyed.
 */
#include "scenes/quest/battle/battle_music.hpp"

#include "resources/main_audio.hpp"
#include "support/battlefield.hpp"

using Channel = MainAudio::Channel;

TEST(SurvivalMusicTest, OneTrackTakesThePlaceOfTheOther) {
  Battlefield battle;
  MainAudio& audio = *Global::mainAudio;
  auto* music = SceneObject::New("Music")->Add<SurvivalMusic>();
  const auto volumes = [&] {
    return std::pair(audio.GetVelocity(Channel::Battle1), audio.GetVelocity(Channel::Battle2));
  };
  music->Play(0);
  battle.Wait(1);
  EXPECT_EQ(volumes().first, 1) << "the first one begins at once";
  music->Play(1);
  battle.Wait(1);
  EXPECT_NEAR(volumes().first, 0.5f, 0.02f);
  EXPECT_NEAR(volumes().second, 0.5f, 0.02f);
  {
    GameSystem::PauseOn(GameSystem::Pause::World, *music);  // the music goes on in menus
    // Half of the fade is done after the first second; 1.1 more cover the rest with a little to
    // spare.
    battle.Wait(1.1f);
    GameSystem::PauseOff(GameSystem::Pause::World, *music);
  }
  EXPECT_EQ(volumes(), std::pair(0.0f, 1.0f));
  music->object->Destroy();
  battle.Wait(0.1f);
  EXPECT_EQ(volumes(), std::pair(1.0f, 1.0f)) << "other battles are heard";
}
