#pragma once
#include <memory>
#include <string_view>
#include <vector>

#include "base/object.hpp"
#include "engine/scene_object.hpp"

class AssetBundleLoader;
class BGSave;
class CacheSystem;
class ChipCommonEffect;
class CommHandler;
class EnemyManager;
class FadeManager;
class FrameSetting;
class GearmaidVoiceManager;
class GlobalACShop;
class GlobalAccount;
class GlobalChip;
class GlobalChipDepot;
class GlobalChipDictionary;
class GlobalFriend;
class GlobalItem;
class GlobalLoginSequence;
class GlobalMag;
class GlobalObjectFactory;
class GlobalPet;
class GlobalPlayer;
class GlobalQuest;
class GlobalQuestFriend;
class GlobalQuestGhost;
class GlobalQuestPlayer;
class GlobalRaidEvent;
class GlobalRaidScratch;
class GlobalRecommendEquipment;
class GlobalScrach;
class GlobalSideStory;
class GlobalStoryEvent;
class GlobalSystem;
class GlobalTips;
class MainAudio;
class ParticleEffectManager;
class PlayerManager;
class QuickMenu;
class ResourceDownloader;
class Session;
class StoryResourcesManager;
class TouchEffect;
class WebViewManager;
namespace Contents {
struct AssetBundleSize;
struct Version;
}  // namespace Contents
namespace Tarvex::Common::O::BoostCampaigns {
struct BoostCampaignInfo;
}
namespace Tarvex::Common::O::Response {
struct ChipDropSourceData;
}

// The application object. The first scene makes it, it survives every scene change, and its class-wide members hold
// what all screens share: the state objects that they read and fill, and the services.
class Global : public Component {
 public:
  static constexpr int W = 960, H = 640;  // the 2D screen in UI units
  static constexpr int SCREEN_W = 1280, SCREEN_H = 640;
  static constexpr int BG_W = 1024, BG_H = 640;
  static constexpr float BG_PIXEL_RATIO = 1.25f;
  static constexpr int FPS = 60;

  // Makes the application object unless there is one.
  static void Create();
  // An object from the template at `path/name` that is kept across scenes.
  static SceneObject* AddStaticObject(std::string_view path, std::string_view name);

  // The services, once the boot logo has faded in; what the title scene adds; a new character.
  static void AnyInitializeSingleton();
  static void AnyInitializeSingletonGamestart();
  static void InitializeChangeCharacter();

  // State objects: there from the first scene on.
  static std::unique_ptr<GlobalSystem> system;
  static std::unique_ptr<GlobalPlayer> player;
  static std::unique_ptr<GlobalMag> mag;
  static std::unique_ptr<GlobalQuestPlayer> questPlayer;
  static std::unique_ptr<GlobalFriend> friend_;
  static std::unique_ptr<GlobalQuestFriend> questFriend;
  static std::unique_ptr<GlobalQuestGhost> questGhost;
  static std::unique_ptr<GlobalQuest> quest;
  static std::unique_ptr<GlobalItem> item;
  static std::unique_ptr<GlobalChip> chip;
  static std::unique_ptr<GlobalAccount> account;
  static std::unique_ptr<GlobalLoginSequence> loginSequence;
  static std::unique_ptr<GlobalScrach> scrach;
  static std::unique_ptr<GlobalACShop> acShop;
  static std::unique_ptr<GlobalTips> tips;
  static std::unique_ptr<GlobalRaidScratch> raidScratch;
  static std::unique_ptr<GlobalStoryEvent> storyEvent;
  static std::unique_ptr<GlobalPet> pet;
  static std::unique_ptr<GlobalRaidEvent> raidEvent;
  static std::unique_ptr<GlobalSideStory> sidestory;
  static std::unique_ptr<GlobalChipDepot> chipDepot;
  static std::unique_ptr<GlobalRecommendEquipment> recommendEquipment;
  static std::unique_ptr<GlobalChipDictionary> chipDictionary;
  static std::unique_ptr<GlobalObjectFactory> objectFactory;
  static std::unique_ptr<ChipCommonEffect> chipCommonEffect;
  static std::unique_ptr<Session> session;

  // Services: there from the end of the boot logo on.
  static Handle<ParticleEffectManager> particleEffectManager;  // already in the first scene
  static Handle<MainAudio> mainAudio;
  static Handle<FadeManager> fade;
  static std::unique_ptr<CacheSystem> cacheSystem;
  static Handle<CommHandler> comm;
  static Handle<AssetBundleLoader> assetBundleLoader;
  static Handle<ResourceDownloader> resourceDB;
  static Handle<PlayerManager> playerManager;
  static Handle<EnemyManager> enemyManager;
  static Handle<BGSave> bgSave;
  static Handle<WebViewManager> webViewManager;
  static Handle<StoryResourcesManager> storyResourcesManager;
  static Handle<GearmaidVoiceManager> gearmaidVoiceManager;
  static Handle<QuickMenu> quickMenu;
  static Handle<FrameSetting> frameSetting;  // from the title scene on, like the next
  static Handle<TouchEffect> touchEffect;

  // As the content server told them last.
  static Ref<Contents::Version> ContentsVersion;
  static Ref<Contents::AssetBundleSize> assetBundleSize;

  // From the lobby's replies: where chips drop, and the campaigns that boost experience.
  static std::vector<Tarvex::Common::O::Response::ChipDropSourceData> chipDropSouceDataList;
  static std::vector<Tarvex::Common::O::BoostCampaigns::BoostCampaignInfo> boostCampaignInfoContainer;

  void OnWake() override;
  void OnLateFrame() override;
};
