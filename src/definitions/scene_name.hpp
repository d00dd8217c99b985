/*
 * Lists the screens once in a macro and expands that list twice, for the enum and for its texts.
 * The two thus stay in step when a screen is added. The macro is undefined at the end, so
 * includers don't see it.
 */
#pragma once
#include "base/enum_text.hpp"

// The screens. Only who leads to one needs this: a further screen compiles all of them anew.
#define SCENE_NAMES                                                                                                    \
  BootScene, TitleScene, CharacterCreateScene, LobbyScene, LobbyQuestScene, LobbyCommunityScene, LobbyGachanScene,     \
      LobbyMagScene, LobbyGuardEquipmentScene, LobbyCorranShopScene, LobbyClassScene, FieldScene, PanelFieldScene,     \
      BattleScene, QuestResultScene, LobbyItemLabScene, LobbyACShopScene, LobbyMyShopScene,                            \
      TutorialLobbyPaletteEquipmentScene, TutorialLobbyScratchScene, LobbyReceiveCounterScene, LobbyChipDictionary,    \
      LobbyRaidScratchScene, LobbyRaidEventScene, LobbyCorvanthLinkScene, TutorialFieldScene, TutorialBattleScene,     \
      LobbyVessaExpeditionScene, LobbyLinkageDepotScene, LobbySummonerScene, LobbySideStoryScene, PlayEventScene,      \
      LobbyLookBackScene, LobbyAcceptBoxScene, DebugMenuScene, LobbyCollectSearchScene, PlayerEditSample,              \
      QuestPreview, LobbyChipDepotScene, LobbyEquipmentScene, LeisureScene, VidedoDudaScene, LobbyTowerQuestScene,     \
      DebugCanvasscene, LobbyDarkerBlastScene, DebugSoundMenuScene, LobbyChipLabScene, LobbyDailyOrderScene,           \
      LobbyRaidDPSScene, LobbyLinkageExpScene, LobbyAutoSaleSettingScene, LobbySurvivalQuestScene, SurvivalFieldScene, \
      LobbyRankingScene, LobbyAssistChipScene

namespace Definition::Scene {
// Values follow the list's order from BootScene as 0, so LobbyQuestScene is 4. A name put in the
// middle shifts all later ones; one added at the end shifts none.
enum class Name { None = -1, SCENE_NAMES };
// None isn't in the macro, so it is named here separately.
ENUM_TEXT(Name, None, SCENE_NAMES)
}  // namespace Definition::Scene
#undef SCENE_NAMES
