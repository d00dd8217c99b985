// The application object: makes what all screens share, and lets it go at the end.
#include "definitions/global.hpp"

#include "base/change.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/chips/chip_common_effect.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "content/general_database.hpp"
#include "enemies/enemy_manager.hpp"
#include "engine/application.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/scene/scene.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/chip.hpp"
#include "net/messages/lobby.hpp"
#include "resources/asset_bundle_loader.hpp"
#include "resources/cache_system.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"
#include "resources/resource_downloader.hpp"
#include "resources/url.hpp"
#include "save/data_path_utility.hpp"
#include "save/filer.hpp"
#include "scenes/story/story_resources_manager.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "state/global_chip.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_chip_dictionary.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_mag.hpp"
#include "state/global_object_factory.hpp"
#include "state/global_pet.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_ghost.hpp"
#include "state/global_quest_player.hpp"
#include "state/global_raid_event.hpp"
#include "state/global_raid_scratch.hpp"
#include "state/global_recommend_equipment.hpp"
#include "state/global_scrach.hpp"
#include "state/global_side_story.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "state/global_tips.hpp"
#include "state/session.hpp"
#include "ui/dialog/bg_save.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/dummy_text.hpp"
#include "ui/frame_setting.hpp"
#include "ui/quick_menu.hpp"
#include "ui/touch_effect.hpp"
#include "ui/web_view_manager.hpp"

// Owned here. ForEachState lists the states from here to session: OnWake makes them through it and
// SharedState frees them.
std::unique_ptr<GlobalSystem> Global::system;
std::unique_ptr<GlobalPlayer> Global::player;
std::unique_ptr<GlobalMag> Global::mag;
std::unique_ptr<GlobalQuestPlayer> Global::questPlayer;
std::unique_ptr<GlobalFriend> Global::friend_;
std::unique_ptr<GlobalQuestFriend> Global::questFriend;
std::unique_ptr<GlobalQuestGhost> Global::questGhost;
std::unique_ptr<GlobalQuest> Global::quest;
std::unique_ptr<GlobalItem> Global::item;
std::unique_ptr<GlobalChip> Global::chip;
std::unique_ptr<GlobalAccount> Global::account;
std::unique_ptr<GlobalLoginSequence> Global::loginSequence;
std::unique_ptr<GlobalScrach> Global::scrach;
std::unique_ptr<GlobalACShop> Global::acShop;
std::unique_ptr<GlobalTips> Global::tips;
std::unique_ptr<GlobalRaidScratch> Global::raidScratch;
std::unique_ptr<GlobalStoryEvent> Global::storyEvent;
std::unique_ptr<GlobalPet> Global::pet;
std::unique_ptr<GlobalRaidEvent> Global::raidEvent;
std::unique_ptr<GlobalSideStory> Global::sidestory;
std::unique_ptr<GlobalChipDepot> Global::chipDepot;
std::unique_ptr<GlobalRecommendEquipment> Global::recommendEquipment;
std::unique_ptr<GlobalChipDictionary> Global::chipDictionary;
std::unique_ptr<GlobalObjectFactory> Global::objectFactory;
std::unique_ptr<ChipCommonEffect> Global::chipCommonEffect;
std::unique_ptr<Session> Global::session;
// Not among the states of ForEachState: null until AnyInitializeSingleton makes it, and emptied
// separately in SharedState::OnRemoved.
std::unique_ptr<CacheSystem> Global::cacheSystem;
// The services are components of scene objects, which Global finds but doesn't own. AddService
// sets each handle, to null when the template or the component is missing.
Handle<ParticleEffectManager> Global::particleEffectManager;
Handle<MainAudio> Global::mainAudio;
Handle<FadeManager> Global::fade;
Handle<CommHandler> Global::comm;
Handle<AssetBundleLoader> Global::assetBundleLoader;
Handle<ResourceDownloader> Global::resourceDB;
Handle<PlayerManager> Global::playerManager;
Handle<EnemyManager> Global::enemyManager;
Handle<BGSave> Global::bgSave;
Handle<WebViewManager> Global::webViewManager;
Handle<StoryResourcesManager> Global::storyResourcesManager;
Handle<GearmaidVoiceManager> Global::gearmaidVoiceManager;
Handle<QuickMenu> Global::quickMenu;
Handle<FrameSetting> Global::frameSetting;
Handle<TouchEffect> Global::touchEffect;
// These plain values belong to no state, so SharedState::OnRemoved has to name each of them to
// empty it.
Ref<Contents::Version> Global::ContentsVersion;
Ref<Contents::AssetBundleSize> Global::assetBundleSize;
std::vector<Tarvex::Common::O::Response::ChipDropSourceData> Global::chipDropSouceDataList;
std::vector<Tarvex::Common::O::BoostCampaigns::BoostCampaignInfo> Global::boostCampaignInfoContainer;

namespace {
// The one application object. Create checks it before making another, and OnWake before setting
// anything up.
Handle<Global> instance;
// Let each group of services be added once for an application object. OnWake and
// SharedState::OnRemoved clear both, so that the next object adds its services again.
bool hasServices = false, hasGameStartServices = false;

// Calls the action for each state from left to right, which is the order in which they are made as
// well as freed. A new state has to be entered here, or its pointer stays null.
template <class Action>
void ForEachState(Action action) {
  auto all = [action](auto&... states) { (action(states), ...); };
  all(Global::system, Global::player, Global::mag, Global::questPlayer, Global::friend_, Global::questFriend,
      Global::questGhost, Global::quest, Global::item, Global::chip, Global::account, Global::loginSequence,
      Global::scrach, Global::acShop, Global::tips, Global::raidScratch, Global::storyEvent, Global::pet,
      Global::raidEvent, Global::sidestory, Global::chipDepot, Global::recommendEquipment, Global::chipDictionary,
      Global::objectFactory, Global::chipCommonEffect, Global::session);
}

// The pointer is set before Initialize runs, so code in there can already reach the new state
// through Global. States without an Initialize are merely made.
template <class T>
void Renew(std::unique_ptr<T>& state) {
  state = std::make_unique<T>();
  if constexpr (requires { state->Initialize(); }) state->Initialize();
}

// What all screens share goes with the application object, so that the next one starts anew.
struct SharedState : Component {
  // Runs when the application object goes, as the component sits on it. The states are freed
  // first, while the cache system and the shared values still exist; the contents databases are
  // released last.
  void OnRemoved() override {
    // Assigns an empty value to each argument, whatever its type: null for the pointers, an empty
    // list for the vectors.
    auto reset = [](auto&... values) { ((values = {}), ...); };
    ForEachState([](auto& state) { state = nullptr; });
    reset(Global::cacheSystem, Global::ContentsVersion, Global::assetBundleSize, Global::chipDropSouceDataList,
          Global::boostCampaignInfoContainer, Scene::previouseScene, URL::CurrentSyncAPI, URL::CurrentAsyncAPI,
          URL::CurrentCDN);
    hasServices = hasGameStartServices = false;
    Scene::request = Scene::Request::None;
    using enum Contents::ContentsID;
    for (auto group : {AssetBundle, Regulation, ModelAssign, Text, Story})
      Contents::General::Database::Of(group).Release();
  }
};

// The service's component may stand below the object that the template makes.
template <class T>
void AddService(Handle<T>& service, std::string_view path, std::string_view name) {
  // The object stays in the scene even if it has no such component; then only the handle is null.
  SceneObject* object = Global::AddStaticObject(path, name);
  service = object ? object->GetBelow<T>(true) : nullptr;
}
}  // namespace

// Can be called again at will. The new object isn't stored here: it enters itself as the instance
// in OnWake.
void Global::Create() {
  if (!instance) AddStaticObject("Prefabs/__Hidden", "Global");
}

// Path and name are joined for loading, "Prefabs/__Hidden" and "Global" to
// "Prefabs/__Hidden/Global", but the object bears the name alone. Gives null when there is no
// template or nothing could be made from it.
SceneObject* Global::AddStaticObject(std::string_view path, std::string_view name) {
  const ObjectTemplate* objectTemplate = Resources::Load(std::string(path) + "/" + std::string(name));
  SceneObject* object = objectTemplate ? Instantiate(*objectTemplate) : nullptr;
  if (!object) return nullptr;
  object->name = name;
  object->KeepAcrossScenes();
  return object;
}

void Global::OnWake() {
  // A second application object removes itself before it touches anything shared. It has no
  // SharedState yet, so its going doesn't clear the states of the first.
  if (instance) {
    object->Destroy();
    return;
  }
  instance = this;
  hasServices = hasGameStartServices = false;

  // Paths, settings and built-in texts are set before the states are made below, so that an
  // Initialize can rely on them.
  SaveData::Filer::applicationPersistentDataPath = DataPathUtility::ApplicationPersistentDataPath();
  SaveData::Filer::applicationTemporaryCachePath = DataPathUtility::ApplicationTemporaryCachePath();
  auto& settings = Application::CurrentSettings();
  settings.runsInBackground = true;
  settings.showsCursor = false;
  settings.targetFrameRate = FPS;

  BuiltinText::ConstructBuiltInText(Resources::Text("XML/UI_TEXT_BUILTIN"));
  BuiltinText::ConstructBuiltInServerText(Resources::Text("XML/UI_TEXT_SERVER"));
  BuiltinText::ConstructBuiltInTipsText(Resources::Text("XML/UI_TEXT_TIPS"));

  ForEachState([](auto& state) { Renew(state); });
  // Added only once this object is the instance, as removing it empties everything the screens
  // share.
  object->Add<SharedState>();

  AddService(particleEffectManager, "Prefabs", "ParticleEffectManager");
  // Used at once, so this template has to hold its component. The other services wait for
  // AnyInitializeSingleton.
  particleEffectManager->Init();
}

void Global::AnyInitializeSingleton() {
  // Further calls return here; a second pass would make every service object twice and leave the
  // handles on the newer ones.
  if (!Once(hasServices)) return;
  AddService(mainAudio, "Prefabs", "MainAudioSpeaker2D");
  AddService(fade, "Prefabs", "Fade");
  // Made and loaded before the services that follow, so that they find the cache in place when
  // they wake.
  cacheSystem = std::make_unique<CacheSystem>();
  cacheSystem->Load();
  cacheSystem->Save();
  AddService(comm, "Prefabs", "CommHandler");
  AddService(assetBundleLoader, "Prefabs/__Hidden", "AssetBundleLoader");
  AddService(resourceDB, "Prefabs", "ResourceDL");
  AddService(playerManager, "Prefabs", "PlayerManager");
  AddService(enemyManager, "Prefabs", "EnemyManager");
  AddService(bgSave, "Prefabs", "BGSave");
  AddService(webViewManager, "Prefabs", "WebViewManager");
  // Objects added without a service get no handle in Global; they too are kept across scenes.
  AddStaticObject("Prefabs", "Noah");
  AddStaticObject("Prefabs", "Pnote");
  AddService(storyResourcesManager, "Prefabs", "StoryResourcesManager");
  AddStaticObject("Prefabs", "DummyText");
  AddStaticObject("Prefabs", "AndroidDialogManager");
  AddStaticObject("Prefabs", "AndroidPermissionManager");
  AddService(gearmaidVoiceManager, "Prefabs", "VoiceManager");
  AddService(quickMenu, "Prefabs", "UIQuickMenu");
}

void Global::AnyInitializeSingletonGamestart() {
  // Has a flag of its own, so that these two can come later than the services above and still only
  // once.
  if (!Once(hasGameStartServices)) return;
  AddService(frameSetting, "Prefabs", "Frame");
  frameSetting->EnableFrame(true);
  AddService(touchEffect, "Prefabs", "TouchEffect");
}

// Prepares for another character without making the states anew: the objects stay and are only
// reset, so pointers to them remain valid. What the current character has reached is written into
// the login list first.
void Global::InitializeChangeCharacter() {
  using namespace Tarvex::Common::O::Character;
  // Has to come before player->ResetParameter, since class and level are read from the player
  // here. Entries of other characters stay as they are.
  for (CharaBasicInfo& character : loginSequence->recvCharaList) {
    if (character.charano != system->CharaNO) continue;
    character.classType = PlayerBaseInformation::VessaDefinitionServerToClient(player->Avatar.VessaClass);
    // Narrowed to 16 bits, which hold levels up to 32767.
    character.level = static_cast<int16_t>(player->Amass.Level);
    character.mobileplayflag = MobilePlayed::Played;
  }
  // The characters are switched off before they are destroyed.
  playerManager->SetActive(false, false, true);
  playerManager->DestroyCharacters();
  player->ResetParameter();
  // Initialize is called on the existing objects here, whereas Renew would replace them.
  chipDepot->Initialize();
  chipDictionary->Initialize();
  quest->InitializeAreaList();
  quest->lobbyRewardInfo.clear();
  system->IsHeaderInfoEnable = false;
}

// Passes the late step on to the battle; the call is static and needs no game system at hand.
void Global::OnLateFrame() { GameSystem::LateUpdate(); }
