/*
 * Runs the title and the login as a chain of states. CallStart loads the settings, asks FirstState
 * where to begin, resets the player and starts CoShow, which plays one state after another through
 * CoPlay: each state's coroutine returns the state to follow, and None ends the chain. CoTitle is
 * the start screen, and the flags it sets steer steps that come after it. CoOpenMenu, CoPress,
 * Uncover and CoDarken are shared helpers for opening windows, sounding presses and fading.
 */
#include "scenes/title/title_scene.hpp"

#include "base/text.hpp"
#include "battle/actor/player_manager.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "framework/scene/fade_manager.hpp"
#include "net/comm_handler.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"
#include "resources/version.hpp"
#include "scenes/title/title_logo.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_chip_dictionary.hpp"
#include "state/global_friend.hpp"
#include "state/global_pet.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_ghost.hpp"
#include "state/global_raid_event.hpp"
#include "state/global_raid_scratch.hpp"
#include "state/global_scrach.hpp"
#include "state/global_side_story.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/frame_setting.hpp"
#include "ui/quick_menu.hpp"
#include "ui/screen_anchor.hpp"

using Contents::Text::Database::GetString_UI;
using CreateReason = LoginSteps::CharacterCreateReason;

namespace {
constexpr Color Black{0, 0, 0, 1};

// Who has played here last.
struct TitleCharaInfoData : Component {
  Child<AtlasSprite> atlasClassIcon{this, "ClassIcon"};
  Child<TextMesh> textCharaName{this, "CharaName"}, textClassName{this, "ClassName"}, textLevel{this, "Level"},
      textLastLoginDay{this, "LastLoginDay"};

  void OnWake() override {
    auto& account = Global::system->AccountData;
    const bool isKnown = account.Exists();
    // Skipped when nothing was saved, and the panel is then hidden, as it is for a save without a
    // character name.
    if (isKnown) account.Load();
    const auto& saved = account.storage;
    object->SetActive(isKnown && !saved.characterName.empty());
    textCharaName->text = saved.characterName;
    const bool isFirst = saved.classType == "Min";  // another name of the first class
    const auto vessaClass = FromText<Definition::VessaClass>(isFirst ? "Hunter" : saved.classType);
    const std::string name = vessaClass ? Contents::Text::Database::GetName_UI_VessaClass(*vessaClass) : "";
    if (vessaClass) atlasClassIcon->SetIdentifier(Contents::Text::Database::GetIdentifer_UI_VessaIcon(*vessaClass));
    // The lookup can give back a key in lower case instead of a text: if a saved Hunter yields
    // hunter, the panel shows Hunter. A class that FromText doesn't know also falls back to the
    // saved word.
    const bool isKey = name == Lower(saved.classType);  // its text has yet to be loaded
    textClassName->text = name.empty() || isKey ? saved.classType : name;
    textLevel->text = "Lv." + saved.classLv;
    textLastLoginDay->text = saved.day;
  }
};

struct TitleScreen : Component {
  Child<StateAnimator> logo{this, "Logo", TitleLogoPart};
  Child<Sprite> logoSprite{logo, ""};
  Child<TextMesh> version{this, "Version"};
  Child<ScreenAnchor> corner{
      version, "", [](ScreenAnchor& anchor) { anchor.anchorPoint = ScreenAnchor::ANCHOR_POINT::BOTTOM_RIGHT; }};
  Child<TitleCharaInfoData> lastPlayed{this, "LastPlayed"};
  Child<SceneObject> buttons{this, "Buttons"};
  Child<UIButton> touch{buttons, "UITitleLogoTouchButton", Hidden};
  Child<UICommonButton> repair{buttons, "UIDataRecoveryButton", Hidden}, inherit{buttons, "UIInheritingButton", Hidden};

  TitleScreen() { LeadsOn(*touch); }

  // The buttons start hidden; CoTitle shows them after the logo has flamed in and hides them for
  // its fade-out.
  void ShowButtons(bool isShown) {
    for (UIButton* button : {touch.Get(), static_cast<UIButton*>(repair), static_cast<UIButton*>(inherit)})
      button->object->SetActive(isShown);
  }
};
}  // namespace

std::string TitleScene::StateText() const { return state_ == StateID::None ? "" : ToText(state_); }

void TitleScene::CallStart() {
  Global::AnyInitializeSingletonGamestart();
  auto& system = *Global::system;
  // Must come before the volumes, which are read from the loaded settings.
  system.Load();
  const auto& settings = system.SystemData.storage;
  Global::mainAudio->SetVolumeBGM(settings.BGMVolume);
  Global::mainAudio->SetVolumeSE(settings.SEVolume);
  Global::mainAudio->SetVolumeVoice(settings.VoiceVolume);
  Global::gearmaidVoiceManager->ChangeVolume(settings.VoiceVolume);
  if (previouseScene != "CharacterCreateScene") Global::mainAudio->BGM_ReleaseALL();
  system.LoadAndroidDeviceId();
  system.IsGetLinkageExp = true;
  ShowHeader(false);
  Footer->object->SetActive(false);
  BGFade();

  const StateID first = FirstState();
  Global::playerManager->SetActive(false, false, true);
  Global::playerManager->DestroyCharacters();
  Global::player->ResetParameter();
  Global::player->ResetParameterLogoutOnly();
  Global::quickMenu->SetVisible(false);
  RunFlow(CoShow(first));
}

TitleScene::StateID TitleScene::FirstState() {
  // Taking the reason also resets it, so one return from character creation can't steer a later
  // start. Without a reason, a return from that scene is treated like any other start.
  const CreateReason reason = std::exchange(Global::loginSequence->characterCreateReason, CreateReason::TypeNone);
  if (previouseScene == "CharacterCreateScene" && reason != CreateReason::TypeNone)
    return reason == CreateReason::TypeA_VeltraneID ? StateID::VeltraneLogin : StateID::FirstLogin;
  // On the way from the lobby only the character is forgotten: the login sequence isn't reset, as
  // it is further down, and the title and the download are skipped.
  if (request == Request::GotoSelectShip || request == Request::GotoSelectCharacter) {
    isFromLobby_ = true;
    Global::InitializeChangeCharacter();
    ForgetCharacter();
    return StateID::UserPolicyEx;
  }
  ForgetCharacter();
  Global::loginSequence->ResetParameter();
  Global::system->UserData.Clear();
  Global::system->IsHeaderInfoEnable = false;
  Global::fade->Fadein(0, Black, 0.5);
  return StateID::Title;
}

// Nothing of the last character reaches the next one, who may be another account's.
void TitleScene::ForgetCharacter() {
  Global::quest->OffSleep_AutoRematch(false);
  const auto renew = [](auto&... states) { ((*states = {}), ...); };  // in their places, where others may know them
  renew(Global::quest, Global::friend_, Global::questFriend, Global::questGhost, Global::account, Global::pet,
        Global::scrach, Global::raidScratch, Global::raidEvent, Global::sidestory, Global::acShop);
  Global::storyEvent->Reset();
  Global::chipDepot->Initialize();
  Global::chipDictionary->Initialize();
  GlobalSystem& system = *Global::system;
  system.IsReceiveQuestOrder = system.NeedQuestCancel = system.NeedRaidQuestCancel = false;
  system.UserData.StoreLobbySupportInfo(0, 0, "");
  Global::player->isQuestResultToQuestTop = GlobalPlayer::QuestResultPartern::None;
  Global::player->NewItemNO.clear();
}

Task TitleScene::CoShow(StateID next) {
  // A state is finished before the next begins, so the coroutines don't nest however often the
  // player goes to and fro. state_ is set first, because StateText reports it while the state
  // runs.
  while (next != StateID::None) {
    state_ = next;
    next = co_await CoPlay(state_);
  }
}

// Hands back the state's coroutine without waiting for it, which CoShow does. Title and any state
// without a case lead to CoTitle.
TaskOf<TitleScene::StateID> TitleScene::CoPlay(StateID state) {
  switch (state) {
    case StateID::Download: return CoDownload();
    case StateID::UserPolicyEx: return CoUserPolicy();
    case StateID::FirstLogin: return CoFirstLogin();
    case StateID::Inheriting: return CoInheriting();
    case StateID::InheritingKestromID: return CoInheritingKestromID();
    case StateID::InheritingVeltraneID: return CoInheritingVeltraneID();
    case StateID::WebView: return CoLoginMenu();
    case StateID::SelectShip: return CoSelectShip();
    case StateID::InputKestromID: return CoInputKestromID();
    case StateID::InputOneTimePass: return CoInputOneTimePass();
    case StateID::SelectCharacter: return CoSelectCharacter();
    case StateID::SelectClass: return CoSelectClass();
    case StateID::ChangeCharacter: return CoChangeCharacter();
    case StateID::VeltraneLogin: return CoVeltraneLogin();
    case StateID::OptionMenu: return CoOptionMenu();
    case StateID::Push: return CoPush();
    case StateID::CacheDelete: return CoCacheDelete();
    default: return CoTitle();
  }
}

TaskOf<TitleScene::StateID> TitleScene::CoTitle() {
  const Child<TitleScreen> screen{world2D, "TitleScreen"};
  screen->version->text = std::string("ver.") + Version::CLIENT_VERISON;
  Global::frameSetting->EnableFrame(false);
  if (!Global::mainAudio->BGM_IsPlayingTitle()) Global::mainAudio->BGM_PlayTitle();
  // The limit lets the buttons appear even if the logo stays in its first animation.
  co_await Within(10, [&] { return screen->logo->State() != "Circle_L_Flamein"; });
  screen->ShowButtons(true);

  StateID next = StateID::None;
  // Presses of anything but the three buttons are dropped. isWipeWanted_ later chooses the wording
  // in CoCacheDelete, and isFromTitle_ makes CoPrepareData go on to Inheriting.
  while (next == StateID::None) {
    const Press press = co_await presses.CoNext();
    if (screen->repair->Sent(press)) {
      isWipeWanted_ = true;
      next = StateID::CacheDelete;
    } else if (screen->inherit->Sent(press)) {
      isFromTitle_ = true;
      next = StateID::Download;
    } else if (screen->touch->Sent(press)) {
      Global::mainAudio->System_InterfaceTitleGameStart();
      // Hidden first, so that no second press comes during the fade-out. The trigger starts the
      // animation that TitleLogoPart ties to it, and the wait ends when the logo is transparent or
      // the limit is reached.
      screen->ShowButtons(false);
      screen->logo->Trigger("touchscreen");
      co_await Within(3, [&] { return screen->logoSprite->color.a <= 0; });
      next = StateID::Download;
    }
  }
  // Has to happen before CoDownload, where CoRegisterDevice fills the login sequence.
  if (next == StateID::Download) Global::loginSequence->ResetParameter();
  screen->object->Destroy();
  Global::frameSetting->ForceUpdateFrameByCurrentSceneName();
  co_return next;
}

// The guide text is taken by value, so it stays alive in the coroutine's frame. The screen is
// uncovered before the window opens, so that the opening can be seen.
Task TitleScene::CoOpenMenu(Handle<CMotion::Possession> window, std::string guide, bool hasReturn) {
  Footer->object->SetActive(true);
  returnButton->object->SetActive(hasReturn);
  SetGuideMessage(guide);
  Uncover();
  co_await CoOpenWindow(window);
}

TaskOf<Press> TitleScene::CoPress() {
  Press press = co_await presses.CoNext();
  // Looks for parts of the message, so one word can cover several buttons. Other presses make no
  // sound here, and the press is returned unchanged either way.
  const auto isAny = [&](auto... words) { return (Contains(press.message, words) || ...); };
  if (isAny("Toggle", "Paste", "UIPushSettingButton"))
    Global::mainAudio->System_InterfaceClick();
  else if (isAny("Dissent"))
    Global::mainAudio->System_InterfaceCancel();
  co_return press;
}

void TitleScene::Uncover() {
  // Without a mask there is nothing to fade, so CoOpenMenu can call this for each window.
  if (Global::fade->IsMaskActived()) Global::fade->Fadein(0, Black, 0.2);
}

// Counterpart of Uncover: returns once the screen is dark, or at the limit if the fade doesn't
// report its end.
Task TitleScene::CoDarken() {
  Global::fade->Fadeout(0, Black, 0.2);
  co_await Within(1, [] { return Global::fade->IsFadeEnded(); });
}
