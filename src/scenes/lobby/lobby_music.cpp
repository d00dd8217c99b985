#include "scenes/lobby/lobby_music.hpp"

#include "framework/app/global.hpp"
#include "resources/main_audio.hpp"
#include "resources/resource_downloader.hpp"

Task CoPlayLobbyMusic() { return CoPlayLobbyMusic(Global::mainAudio->LobbySoundFileName()); }

Task CoPlayLobbyMusic(std::string fileName) {
  MainAudio& audio = *Global::mainAudio;
  const std::vector<std::string> names{fileName, "ui/LOBBY"};
  for (const std::string& name : names) {
    if (audio.BGM_IsPlayingLobbyByFileName(name, ResourceDatabase::BGMType::UI)) {
      if (!audio.BGM_IsPlayingLobby()) audio.BGM_PlayLobby();
      co_return;
    }
    const Asset music = Assets::BGMUI(name);
    if (!music.IsKnown()) continue;
    const auto ticket = co_await Global::resourceDB->CoReceive(music);
    if (!Global::resourceDB->IsArrive(ticket)) continue;
    audio.BGM_ReleaseLobby();
    audio.BGM_PlayLobby(ticket);
    co_return;
  }
}
