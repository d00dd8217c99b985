#include "scenes/quest/battle/battle_music.hpp"

#include "content/regulation_database.hpp"
#include "definitions/randomize.hpp"
#include "framework/app/global.hpp"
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
  if (!own && isBoss) own = Regulation::GetInformation_BGMBossParameter(AnyBoss);
  if (own)
    if (const std::string name = isBoss ? own->Base + own->Path : own->BaseNormal + own->PathNormal; !name.empty())
      return Assets::BGMBoss(name);
  const auto map = MapManager::GetResourceMapID_Battle(Global::quest->MapID, isBoss);
  const auto row = Regulation::GetInformation_BGMNormalParameter_Battle(map);
  if (!row || row->Path.empty()) return {};
  const auto chosen = Typedefine::randomize::systemrand().Range(static_cast<uint32_t>(row->Path.size()));
  return Assets::BGMBattle(row->Base + row->Path[chosen]);
}
}  // namespace

Task CoPlayBattleMusic() {
  MainAudio& audio = *Global::mainAudio;
  if (audio.BGM_PlayBattle()) co_return;
  const Asset music = ChooseMusic();
  if (!music.IsKnown()) co_return;
  const auto ticket = co_await Global::resourceDB->CoReceive(music);
  if (!Global::resourceDB->IsArrive(ticket)) co_return;
  audio.BGM_ReleaseField();
  audio.BGM_PlayBattle(ticket);
}
