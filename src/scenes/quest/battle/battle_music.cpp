/*
 * Chooses, loads and starts the music of a battle, and crossfades the tracks of a survival battle.
 * For ordinary battles the encounter and the map lead to an asset, which is fetched only if no
 * battle music can go on. SurvivalMusic must have loaded its tracks before one is played; it then
 * alternates between the two battle channels, and its frame update moves their volumes.
 */
#include "scenes/quest/battle/battle_music.hpp"

#include <algorithm>

#include "content/regulation_database.hpp"
#include "definitions/game_setting.hpp"
#include "definitions/global.hpp"
#include "definitions/randomize.hpp"
#include "engine/clock.hpp"
#include "resources/main_audio.hpp"
#include "resources/map_manager.hpp"
#include "resources/resource_downloader.hpp"
#include "state/global_quest.hpp"

namespace {
namespace Regulation = Contents::Regulation::Database;

// Some enemies bring their own, and bosses always have one.
Asset ChooseMusic() {
  constexpr int AnyBoss = 9999;
  const auto& encount = *Global::quest->Encount;
  const bool isBoss = encount.IsBossBattle;
  Ref<const Contents::Regulation::BGM_BossParameter::Information> own;
  for (auto& enemy : encount.InformationList)
    if (!own) own = Regulation::GetInformation_BGMBossParameter(enemy.EnemyIDOrigin);
  std::string name = !own ? "" : isBoss ? own->Base + own->Path : own->BaseNormal + own->PathNormal;
  if (name.empty() && isBoss)
    if (const auto any = Regulation::GetInformation_BGMBossParameter(AnyBoss)) name = any->Base + any->Path;
  if (!name.empty()) return Assets::BGMBoss(name);
  const auto map = MapManager::GetResourceMapID_Battle(Global::quest->MapID, isBoss);
  const auto row = Regulation::GetInformation_BGMNormalParameter_Battle(map);
  // Without a list of pieces the map's number makes the name: map 12 gives battle12, or boss12 for
  // a boss.
  const std::string number = std::to_string(map);
  if (!row || row->Path.empty())
    return isBoss ? Assets::BGMBoss("boss" + number) : Assets::BGMBattle("battle" + number);
  // The random index must stay within the list, so the count is the smaller of its size and the
  // allowed number of patterns.
  const int pieces = std::min(static_cast<int>(row->Path.size()), Definition::GameSetting::MaxBGMPattern);
  return Assets::BGMBattle(row->Base +
                           row->Path[Typedefine::randomize::systemrand().Range(static_cast<uint32_t>(pieces))]);
}

constexpr std::array Channels{MainAudio::Channel::Battle1, MainAudio::Channel::Battle2};
}  // namespace

Task CoPlayBattleMusic() {
  MainAudio& audio = *Global::mainAudio;
  if (Global::quest->IsEternalTower() && !Global::quest->Encount->IsBossBattle) co_return;
  if (audio.BGM_IsPlayingBattle() || audio.BGM_PlayBattle()) co_return;
  const auto ticket = co_await Global::resourceDB->CoReceive(ChooseMusic());
  if (!Global::resourceDB->IsArrive(ticket)) co_return;
  // The field music is given up only after the new piece has arrived.
  audio.BGM_ReleaseField();
  audio.BGM_PlayBattle(ticket);
}

Task SurvivalMusic::CoLoad() {
  for (int i = 0; i < 2; ++i)
    tracks_[i] = co_await Global::resourceDB->CoReceive(Assets::BGMSurvival("Survival_Battle" + std::to_string(i + 1)));
}

void SurvivalMusic::Play(int track) {
  MainAudio& audio = *Global::mainAudio;
  const bool isFirst = channel_ == -1;
  if (isFirst) audio.BGM_ReleaseLobby();  // whoever returns to an interrupted battle comes straight from there
  // From -1 the channel goes to 0, then 1, then 0 again, so a new track takes the channel that
  // isn't the current one.
  channel_ = (channel_ + 1) % 2;
  audio.Release(Channels[channel_]);
  audio.PlayTicket(Channels[channel_], tracks_.at(track));
  // The first track starts at full volume, as there is nothing to fade from. Later ones start
  // silent and OnFrame raises them.
  audio.Velocity(Channels[channel_], isFirst ? 1.0f : 0.0f);
}

void SurvivalMusic::OnFrame() {
  constexpr float Fade = 2;  // seconds
  if (channel_ == -1) return;
  MainAudio& audio = *Global::mainAudio;
  for (int i = 0; i < 2; ++i) {
    // A full fade is 1, so at 60 frames per second each step is about 0.008 and the change takes
    // 120 frames.
    const float step = Clock::Delta() / Fade, volume = audio.GetVelocity(Channels[i]) + (i == channel_ ? step : -step);
    audio.Velocity(Channels[i], std::clamp(volume, 0.0f, 1.0f));
    if (volume <= 0) audio.Release(Channels[i]);
  }
}

void SurvivalMusic::OnRemoved() {
  // A fade can be cut short here. Full volume on both channels keeps the next music from starting
  // muted.
  for (auto channel : Channels) Global::mainAudio->Velocity(channel, 1);
}
