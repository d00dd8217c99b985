/*
 * Translates a scene's name into sets of textures and brings those that are missing into the
 * cache, one at a time. No ticket is kept, so the scene has to order its textures again when it
 * shows them.
 */
#include "resources/texture_manager.hpp"

#include "definitions/global.hpp"
#include "resources/resource_downloader.hpp"
#include "state/global_login_sequence.hpp"

namespace {
using Names = std::vector<const char*>;

Names TexturesOf(std::string_view sceneName) {
  static const Names common{"03_battle_parts"}, title{"11_login_parts", "14_chmake_a", "14_chmake_b"},
      lobby{"07_lobbytop_parts", "19_loginbonus", "20_chip_dictionary", "atlas", "11_login_parts"},
      scratch{
          "frame_scratch_veltrane_chip", "frame_scratch_fun_chip", "frame_scratch_cosutume", "frame_scratch_ac_normal",
          "frame_scratch_ac_gold",       "frame_scratch_bonus",    "54_scrachanime"},
      battle{"02_quest_result_parts", "05_result_parts", "13_quest_field", "52_boss_encount"},
      leisure{"22_leisure_effect", "22_leisure_ui"}, quest{"25_quest_parts"}, rankingTitle{"58_rankingtitle"};
  static const std::map<std::string_view, std::vector<Names>> scenes{
      {"UserCalled_TitleScene", {common, title}},
      {"LobbyQuestScene", {quest, battle, lobby, rankingTitle}},
      {"LobbySideStoryScene", {quest, lobby}},
      {"LobbyVessaExpeditionScene", {quest, lobby}},
      {"LobbyTowerQuestScene", {quest, lobby}},
      {"Lobby", {lobby, scratch, rankingTitle}},  // the other screens of the lobby
      {"FieldScene", {battle, rankingTitle}},
      {"TutorialFieldScene", {battle}},
      {"SurvivalFieldScene", {battle}},
      {"QuestPreview", {common, battle}},
      {"LeisureScene", {leisure}},
      {"QuestResultScene", {rankingTitle}}};
  // A player who changes the character comes back to the title.
  const bool isReturning = Global::loginSequence->characterChangeType != Definition::ChangeCharacter::Type::Default;
  // The plain "TitleScene" has no entry in the table, so nothing is fetched for it unless a change
  // of character is under way.
  if (sceneName == "TitleScene" && isReturning) sceneName = "UserCalled_TitleScene";
  auto found = scenes.find(sceneName);
  // The exact name goes first: "LobbyQuestScene" has its own sets, while a lobby name without an
  // entry gets those of "Lobby". Other unknown names give an empty list.
  if (found == scenes.end() && sceneName.starts_with("Lobby")) found = scenes.find("Lobby");
  Names textures;
  if (found != scenes.end())
    for (auto& set : found->second) textures.insert(textures.end(), set.begin(), set.end());
  return textures;
}
}  // namespace

Task CoPrepareTextures(std::string sceneName) {
  constexpr float Limit = 20;
  std::vector<Asset> textures;
  for (const char* name : TexturesOf(sceneName)) textures.push_back(Assets::IllustTutorial(name));
  // The first texture that fails or exceeds the limit ends the loop. With six missing and no
  // connection that costs at most about 20 seconds instead of 120. The limit applies to each file,
  // so slow but successful ones may take longer together.
  for (auto& texture : ResourceDownloader::Missing(std::move(textures)))
    if (!Global::resourceDB->IsArrive(co_await Global::resourceDB->CoReceive(texture, Limit))) break;
}
