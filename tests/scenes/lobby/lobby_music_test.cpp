#include "definitions/global.hpp"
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
