#include "scenes/lobby/lobby_music.hpp"

#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "resources/main_audio.hpp"

using LobbyMusicTest = LobbyScreen;

// Whoever comes back from a quest has no music yet.
TEST_F(LobbyMusicTest, EveryScreenHasItsOwnOrThatOfTheLobby) {
  MainAudio& audio = *Global::mainAudio;
  for (auto [scene, hasItsOwn] :
       {std::pair("LobbyGachanScene", true), {"LobbyQuestScene", true}, {"LobbyClassScene", false}}) {
    SCOPED_TRACE(scene);
    Open("LobbyScene");
    audio.BGM_ReleaseALL();
    Open(scene);
    driver.Wait(1);
    EXPECT_EQ(audio.BGM_IsPlayingField(), hasItsOwn);
    EXPECT_EQ(audio.BGM_IsPlayingLobby(), !hasItsOwn);
  }
}

// Whoever is quick hears a story, or leaves, before the screen's own has come.
TEST_F(LobbyMusicTest, WhatComesLateReplacesNothingNewer) {
  MainAudio& audio = *Global::mainAudio;
  Open("LobbyClassScene");
  driver.Wait(1);
  Scene::scene->Run(CoPlayScreenMusic(0));
  audio.BGM_StopAll();  // for a story
  driver.Wait(1);
  EXPECT_FALSE(audio.BGM_IsPlayingField() || audio.BGM_IsPlayingLobby());
  for (const int row : {0, 9}) Scene::scene->Run(CoPlayScreenMusic(row));
  driver.Wait(1);
  EXPECT_TRUE(audio.BGM_IsPlayingField());
  EXPECT_TRUE(audio.BGM_IsPlayingFieldByFileName("ui/scratch", ResourceDatabase::BGMType::UI));
  Scene::scene->Run(CoPlayLobbyMusic());
  driver.Wait(1);
  EXPECT_TRUE(audio.BGM_IsPlayingLobby() && !audio.BGM_IsPlayingField()) << "one tune at a time";
}
