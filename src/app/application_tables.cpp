/*
 * Fills the tables through which the program finds its scenes, templates and clips by name.
 * RegisterScenesAndTemplates is the one entry point: it runs the three functions above it that
 * hold the lists, then the registration functions of other modules, and last sets a hook for
 * placeholder sounds. Scenes and templates are both wrapped in a Shape, which ties a C++ type to a
 * name, while clips are registered as data with small functions that act on a scene object.
 * Nothing is returned, as the results live in the registries, so the entry point has to run before
 * code that looks up these names.
 */
#include "app/application_tables.hpp"

#include <algorithm>
#include <cmath>
#include <functional>
#include <numbers>

#include "app/picture_captions.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/placeholders/clips.hpp"
#include "character/figure_placeholders.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "drawing/portraits.hpp"
#include "enemies/enemy_manager.hpp"
#include "engine/audio.hpp"
#include "engine/clip_player.hpp"
#include "engine/scenes.hpp"
#include "framework/platform/noah_handler.hpp"
#include "framework/platform/pnote_client.hpp"
#include "framework/scene/boot_scene.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/scene/unbuilt_scene.hpp"
#include "net/comm_handler.hpp"
#include "resources/asset_bundle_loader.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"
#include "resources/placeholders.hpp"
#include "resources/resource_downloader.hpp"
#include "scenes/lobby/accept_box/lobby_accept_box_scene.hpp"
#include "scenes/lobby/assist_chip/lobby_assist_chip_scene.hpp"
#include "scenes/lobby/auto_sale/lobby_auto_sale_setting_scene.hpp"
#include "scenes/lobby/chip_depot/lobby_chip_depot_scene.hpp"
#include "scenes/lobby/chip_lab/lobby_chip_lab_scene.hpp"
#include "scenes/lobby/class_counter/lobby_class_scene.hpp"
#include "scenes/lobby/collecting/lobby_collect_search_scene.hpp"
#include "scenes/lobby/community/lobby_community_scene.hpp"
#include "scenes/lobby/darker_blast/lobby_darker_blast_scene.hpp"
#include "scenes/lobby/dictionary/lobby_chip_dictionary_scene.hpp"
#include "scenes/lobby/events/lobby_raid_dps_scene.hpp"
#include "scenes/lobby/events/lobby_raid_event_scene.hpp"
#include "scenes/lobby/events/lobby_survival_quest_scene.hpp"
#include "scenes/lobby/exp_shares/lobby_linkage_exp_scene.hpp"
#include "scenes/lobby/expeditions/lobby_vessa_expedition_scene.hpp"
#include "scenes/lobby/guard/lobby_guard_equipment_scene.hpp"
#include "scenes/lobby/item_lab/lobby_item_lab_scene.hpp"
#include "scenes/lobby/leisure/leisure_scene_manager.hpp"
#include "scenes/lobby/leisure/videdo_duda_scene_mng.hpp"
#include "scenes/lobby/mag/lobby_mag_scene.hpp"
#include "scenes/lobby/market/lobby_my_shop_scene.hpp"
#include "scenes/lobby/orders/lobby_daily_order_scene.hpp"
#include "scenes/lobby/palette/lobby_palette_equipment_scene.hpp"
#include "scenes/lobby/palette/tutorial_palette_scene.hpp"
#include "scenes/lobby/pets/lobby_summoner_scene.hpp"
#include "scenes/lobby/purchase/charge_dialogs.hpp"
#include "scenes/lobby/purchase/lobby_ac_shop_scene.hpp"
#include "scenes/lobby/quest_counter/lobby_quest_scene.hpp"
#include "scenes/lobby/receive_counter/lobby_receive_counter_scene.hpp"
#include "scenes/lobby/scratch/lobby_gachan_scene.hpp"
#include "scenes/lobby/scratch/lobby_scratch_scene.hpp"
#include "scenes/lobby/scratch/raid_lobby_gachan_scene.hpp"
#include "scenes/lobby/shared_depot/lobby_linkage_depot_scene.hpp"
#include "scenes/lobby/shops/lobby_corran_shop_scene.hpp"
#include "scenes/lobby/titles/lobby_ranking_scene.hpp"
#include "scenes/lobby/top/lobby_scene.hpp"
#include "scenes/lobby/tower/lobby_tower_quest_scene.hpp"
#include "scenes/quest/battle/battle_scene.hpp"
#include "scenes/quest/field/field_scene.hpp"
#include "scenes/quest/result/quest_result_scene.hpp"
#include "scenes/quest/survival/survival_field_scene.hpp"
#include "scenes/quest/tower/panel_field_scene.hpp"
#include "scenes/quest/tutorial/tutorial_battle_scene.hpp"
#include "scenes/quest/tutorial/tutorial_field_scene.hpp"
#include "scenes/story/lobby_look_back_scene.hpp"
#include "scenes/story/lobby_story_event_play_scene.hpp"
#include "scenes/story/play_event_scene.hpp"
#include "scenes/story/side/lobby_side_story_scene.hpp"
#include "scenes/story/story_resources_manager.hpp"
#include "scenes/title/character_create/character_create_scene.hpp"
#include "scenes/title/lobby_corvanth_link_scene.hpp"
#include "scenes/title/title_scene.hpp"
#include "ui/dialog/android_dialog_manager.hpp"
#include "ui/dialog/android_permission_manager.hpp"
#include "ui/dialog/bg_save.hpp"
#include "ui/dialog/dialogs.hpp"
#include "ui/dialog/dummy_text.hpp"
#include "ui/frame_setting.hpp"
#include "ui/line_text.hpp"
#include "ui/quick_menu.hpp"
#include "ui/sprite.hpp"
#include "ui/touch_effect.hpp"
#include "ui/web_view_manager.hpp"

namespace {
// T can't be deduced from the path, so every call has to name it. The path is the key in
// Resources, and the same type may be registered under several paths.
template <class T>
void Add(std::string_view path) {
  // The shape is named after the last part of the path: "Prefabs/__Hidden/Global" gives "Global".
  // For a path without a slash, rfind returns npos, and adding 1 wraps it to 0, so the whole path
  // becomes the name.
  Resources::Register(path, Shape<T>(std::string(path.substr(path.rfind('/') + 1))));
}

// Without an argument the scene goes by the name of its type, so renaming such a class also
// renames its scene. If the old name is in the scene enum, the loop at the end of RegisterScenes
// would then quietly fill it with an UnbuiltScene. Pass the name explicitly wherever type and
// scene differ.
template <class T>
void AddScene(std::string name = TypeName(typeid(T))) {
  Scenes::Register(Shape<T>(std::move(name)));
}

void RegisterScenes() {
  AddScene<BootScene>();  // the game begins with the first one
  AddScene<BattleScene>();
  AddScene<CharacterCreateScene>();
  AddScene<FieldScene>();
  AddScene<LeisureSceneManager>("LeisureScene");
  AddScene<LobbyACShopScene>();
  AddScene<LobbyAcceptBoxScene>();
  AddScene<LobbyAssistChipScene>();
  AddScene<LobbyAutoSaleSettingScene>();
  AddScene<LobbyChipDepotScene>();
  AddScene<LobbyChipDictionaryScene>("LobbyChipDictionary");
  AddScene<LobbyChipLabScene>();
  AddScene<LobbyClassScene>();
  AddScene<LobbyCollectSearchScene>();
  AddScene<LobbyCommunityScene>();
  AddScene<LobbyCorranShopScene>();
  AddScene<LobbyCorvanthLinkScene>();
  AddScene<LobbyDailyOrderScene>();
  AddScene<LobbyDarkerBlastScene>();
  AddScene<LobbyGachanScene>();
  AddScene<LobbyGuardEquipmentScene>();
  AddScene<LobbyItemLabScene>();
  AddScene<LobbyLinkageDepotScene>();
  AddScene<LobbyLinkageExpScene>();
  AddScene<LobbyLookBackScene>();
  AddScene<LobbyMagScene>();
  AddScene<LobbyMyShopScene>();
  // Goes by a name without "Palette", whereas its tutorial counterpart further down keeps the name
  // of its type.
  AddScene<LobbyPaletteEquipmentScene>("LobbyEquipmentScene");
  AddScene<LobbyQuestScene>();
  AddScene<LobbyRaidDPSScene>();
  AddScene<LobbyRaidEventScene>();
  AddScene<LobbyRankingScene>();
  AddScene<LobbyReceiveCounterScene>();
  AddScene<LobbyScene>();
  AddScene<LobbyScratchScene>();
  AddScene<LobbySideStoryScene>();
  AddScene<LobbyStoryEventPlayScene>();
  AddScene<LobbySummonerScene>();
  AddScene<LobbySurvivalQuestScene>();
  AddScene<LobbyTowerQuestScene>();
  AddScene<LobbyVessaExpeditionScene>();
  AddScene<PanelFieldScene>();
  AddScene<PlayEventScene>();
  AddScene<QuestResultScene>();
  // Both the words and their order differ from the type's name here. LobbyGachanScene and
  // LobbyScratchScene are two separate types, each under its own name, so "Gachan" can't simply be
  // read as "Scratch" throughout this list.
  AddScene<RaidLobbyGachanScene>("LobbyRaidScratchScene");
  AddScene<SurvivalFieldScene>();
  AddScene<TitleScene>();
  AddScene<TutorialBattleScene>();
  AddScene<TutorialFieldScene>();
  AddScene<TutorialLobbyGachanScene>("TutorialLobbyScratchScene");
  AddScene<TutorialLobbyPaletteEquipmentScene>();
  AddScene<VidedoDudaSceneMng>("VidedoDudaScene");
  // Must stay after the calls above: it gives an UnbuiltScene to each name in the enum that has no
  // scene yet, and run earlier it would find those names still free. Entries with negative values
  // are passed over.
  for (auto& [name, value] : EnumNames(::Definition::Scene::Name()))
    if (!Scenes::IsRegistered(name) && value >= 0) Scenes::Register(Shape<UnbuiltScene>(std::string(name)));
}

void RegisterTemplates() {
  Add<Global>("Prefabs/__Hidden/Global");
  Add<AssetBundleLoader>("Prefabs/__Hidden/AssetBundleLoader");
  Add<ParticleEffectManager>("Prefabs/ParticleEffectManager");
  Add<MainAudio>("Prefabs/MainAudioSpeaker2D");
  Add<FadeManager>("Prefabs/Fade");
  Add<CommHandler>("Prefabs/CommHandler");
  Add<ResourceDownloader>("Prefabs/ResourceDL");
  Add<PlayerManager>("Prefabs/PlayerManager");
  Add<EnemyManager>("Prefabs/EnemyManager");
  Add<BGSave>("Prefabs/BGSave");
  Add<WebViewManager>("Prefabs/WebViewManager");
  Add<NoahHandler>("Prefabs/Noah");
  Add<Pnote::PnoteClient>("Prefabs/Pnote");
  Add<StoryResourcesManager>("Prefabs/StoryResourcesManager");
  Add<DummyText>("Prefabs/DummyText");
  Add<AndroidDialogManager>("Prefabs/AndroidDialogManager");
  Add<AndroidPermissionManager>("Prefabs/AndroidPermissionManager");
  Add<GearmaidVoiceManager>("Prefabs/VoiceManager");
  Add<QuickMenu>("Prefabs/UIQuickMenu");
  Add<FrameSetting>("Prefabs/Frame");
  Add<TouchEffect>("Prefabs/TouchEffect");
  // One type serves five paths. Each still gets its own shape, named after its own path.
  Add<LineText>("Prefabs/LineText");
  Add<LineText>("Prefabs/OpgetLineText");
  Add<LineText>("Prefabs/SideStoryNotify");
  // This path has no folder, so key and shape name are the same text.
  Add<LineText>("TowerQuestBlockInfoLineText");
  Add<LineText>("Prefabs/OrderProgressLineText");
}

// Clips of which the game awaits more than their end.
void RegisterClips() {
  // Does nothing on an object without a Sprite. Only the alpha changes, so the sprite keeps its
  // tint.
  constexpr auto fadeSprite = [](SceneObject& object, float alpha) {
    if (auto* sprite = object.Get<Sprite>()) sprite->color.a = alpha;
  };
  // The track takes alpha from 1, fully visible, to 0 over the clip's length.
  Clips::Register("Circle_L_Fadeout", {.length = 0.5f, .tracks = {{fadeSprite, 1, 0}}});
  // The sine gives 0 at turn 0, its peak of 1 at 0.25 and practically 0 again at 0.5. From there
  // min holds the angle at pi, so the chip stays at its initial colour for the second half.
  constexpr auto lightChip = [](SceneObject& effect, float turn) {  // in the first half, all that some wait for
    constexpr Color light{1, 0.8f, 0.25f};
    // The button is sought from the effect's parent, not from the effect itself. With no parent or
    // no button the step is skipped.
    UIButton* chip = effect.Parent() ? effect.Parent()->GetBelow<UIButton>() : nullptr;
    // Blends from initColor rather than the current colour, so repeated steps don't add up and the
    // chip ends as it began. A colour set by other code while the clip plays is overwritten.
    if (chip)
      chip->SetColor(Lerp(chip->initColor, light, std::sin(std::min(2 * turn, 1.0f) * std::numbers::pi_v<float>)));
  };
  // Length and track range are left at their defaults, unlike in the other two clips.
  Clips::Register("GearmaidChip_Blink", {.tracks = {{lightChip}}});
  // Scales the parent, so whatever else hangs below it grows and shrinks too. The size is
  // absolute: a parent that had another scale before ends at the track's last value.
  constexpr auto sizeOfMark = [](SceneObject& effect, float size) {
    if (effect.Parent()) effect.Parent()->localScale = {size, size, 1};
  };
  // The mark starts at three times its size and shrinks to 1; z stays 1 throughout.
  Clips::Register("Valid_Attribute", {.length = 0.6f, .tracks = {{sizeOfMark, 3, 1}}});
}
}  // namespace

// RegisterScenes goes first because the game begins with the first scene registered. A call that
// adds scenes must not be put ahead of it.
void RegisterScenesAndTemplates() {
  RegisterScenes();
  RegisterTemplates();
  RegisterDialogs();
  RegisterChargeDialogs();
  RegisterClips();
  RegisterPictureCaptions();
  RegisterFigurePlaceholders();
  Portraits::Register();
  BattlePlaceholders::RegisterClips();
  BattlePlaceholders::RegisterModels();
  BattlePlaceholders::RegisterDolls();
  // An assignment rather than a table entry: it hands over the function, and no sound is made at
  // this point.
  AudioClip::makePlaceholder = Placeholders::MakeSound;
}
