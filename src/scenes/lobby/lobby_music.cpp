#include "scenes/lobby/lobby_music.hpp"

#include "content/lookup.hpp"
#include "content/records/asset_bundle.hpp"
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
    if (!music.IsKnown() && name != names.back()) continue;
    const auto ticket = co_await Global::resourceDB->CoReceive(music);
    if (!Global::resourceDB->IsArrive(ticket)) continue;
    audio.BGM_ReleaseLobby();
    audio.BGM_PlayLobby(ticket);
    co_return;
  }
}

Task CoPlayScreenMusic(int row) {
  using namespace Contents;
  const auto music = Lookup::Rows<AssetBundle::BGM_UI::Format>(AssetBundleID::BGM_UI).At(row);
  return CoPlayScreenMusic(music ? music->Filename : "", ResourceDatabase::BGMType::UI);
}

Task CoPlayScreenMusic(std::string fileName, ResourceDatabase::BGMType type) {
  MainAudio& audio = *Global::mainAudio;
  if (audio.BGM_IsPlayingField() && audio.BGM_IsPlayingFieldByFileName(fileName, type)) co_return;
  const Asset music = fileName.empty() ? Asset() : Assets::BGM(fileName, type);
  const auto ticket = music.IsKnown() ? co_await Global::resourceDB->CoReceive(music) : MainAudio::OrderTicket();
  audio.BGM_ReleaseField();
  if (!Global::resourceDB->IsArrive(ticket)) {
    if (!audio.BGM_IsPlayingLobby()) audio.BGM_PlayLobby();
    co_return;
  }
  audio.BGM_PlayField(ticket);
  audio.BGM_StopLobby();
}
