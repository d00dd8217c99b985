/*
 * Chooses between two music channels, one for the lobby and one for the current screen, and loads
 * files on the way. Every request takes an order number before it waits, and gives up afterwards
 * if a newer one has come. The screen's music stops that of the lobby once it plays; when its file
 * can't be had, the lobby's is brought back.
 */
#include "scenes/lobby/lobby_music.hpp"

#include <array>

#include "content/lookup.hpp"
#include "content/records/asset_bundle.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "resources/resource_downloader.hpp"

Task CoPlayLobbyMusic() { return CoPlayLobbyMusic(Global::mainAudio->LobbySoundFileName()); }

Task CoPlayLobbyMusic(std::string fileName) {
  MainAudio& audio = *Global::mainAudio;
  const int order = audio.OrderMusic();
  audio.Release(MainAudio::Channel::Field);  // the music of the last screen
  const std::vector<std::string> names{fileName, "ui/LOBBY"};
  for (const std::string& name : names) {
    // The right file may be loaded but stopped; then it is started again without another download.
    if (audio.BGM_IsPlayingLobbyByFileName(name, ResourceDatabase::BGMType::UI)) {
      if (!audio.BGM_IsPlayingLobby()) audio.BGM_PlayLobby();
      co_return;
    }
    const Asset music = Assets::BGMUI(name);
    // An unknown name is skipped in favour of the usual file, which is last and is tried even when
    // unknown.
    if (!music.IsKnown() && name != names.back()) continue;
    const auto ticket = co_await Global::resourceDB->CoReceive(music);
    // The player may have moved on during the download, and late music must not replace the newer
    // choice.
    if (!audio.IsNewestOrder(order)) co_return;
    if (!Global::resourceDB->IsArrive(ticket)) continue;
    audio.BGM_ReleaseLobby();
    audio.BGM_PlayLobby(ticket);
    co_return;
  }
}

Task CoPlayScreenMusic(int row) {
  using namespace Contents;
  // Without the table these names tell what stands in.
  constexpr std::array names{"ui/leisure", "ui/companions", "ui/dictionary", "ui/menu",         "ui/clear",
                             "ui/lobby",   "ui/event",      "ui/orders",     "ui/questcounter", "ui/scratch"};
  std::string name;
  if (const auto music = Lookup::Rows<AssetBundle::BGM_UI::Format>(AssetBundleID::BGM_UI).At(row))
    name = music->Filename;
  else if (row >= 0 && row < std::ssize(names))
    name = names[static_cast<std::size_t>(row)];
  // Row 1 without a table entry gives ui/companions. A row outside both leaves the name empty,
  // which ends in the lobby's music.
  return CoPlayScreenMusic(name, ResourceDatabase::BGMType::UI);
}

Task CoPlayScreenMusic(std::string fileName, ResourceDatabase::BGMType type) {
  MainAudio& audio = *Global::mainAudio;
  const int order = audio.OrderMusic();
  // The order was taken before this check, so an older request still loading can't replace the
  // music that plays.
  if (audio.BGM_IsPlayingField() && audio.BGM_IsPlayingFieldByFileName(fileName, type)) co_return;
  const auto ticket =
      fileName.empty() ? MainAudio::OrderTicket() : co_await Global::resourceDB->CoReceive(Assets::BGM(fileName, type));
  if (!audio.IsNewestOrder(order)) co_return;
  audio.BGM_ReleaseField();
  if (!Global::resourceDB->IsArrive(ticket)) {
    // Resumes what the lobby's channel still holds, and loads it anew only if that fails.
    if (!audio.BGM_IsPlayingLobby() && !audio.BGM_PlayLobby()) co_await CoPlayLobbyMusic();
    co_return;
  }
  audio.BGM_PlayField(ticket);
  audio.BGM_StopLobby();
}
