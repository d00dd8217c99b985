/*
 * Takes the player from the title to the login with current files, or to a wipe of what is stored.
 * CoDownload runs CoPrepareData, which has CoNeedsWipe decide on the wipe, repeats CoUpdateData
 * until it succeeds and then registers the device, while CoOfferWayBack watches for a server that
 * stays silent. The content tables have to be deployed before the first files are listed, because
 * part of that list is read from them. Two saved marks tell what is still good: a checksum for
 * each content group and the version of the last complete download of first files.
 */
#include <filesystem>
#include <utility>

#include "base/text.hpp"
#include "content/asset_bundle_database.hpp"
#include "content/general_database.hpp"
#include "content/version.hpp"
#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "engine/clock.hpp"
#include "engine/crypto.hpp"
#include "engine/worker.hpp"
#include "framework/platform/pnote_client.hpp"
#include "framework/scene/fade_manager.hpp"
#include "net/calls/account.hpp"
#include "net/calls/files.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/result_id.hpp"
#include "resources/cache_system.hpp"
#include "resources/main_audio.hpp"
#include "resources/resource_downloader.hpp"
#include "resources/url.hpp"
#include "resources/version.hpp"
#include "save/contents_cache_data.hpp"
#include "save/data_path_utility.hpp"
#include "save/filer.hpp"
#include "scenes/title/title_scene.hpp"
#include "state/global_system.hpp"
#include "state/global_tips.hpp"
#include "ui/awake_screen.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/progress_dialogs.hpp"
#include "ui/ui_progress_bar.hpp"

using Contents::ContentsID;
using Button = DialogManager::ButtonID;
using Progress = ResourceDownloader::Progress;
using Tarvex::Common::O::User::PlayerType;

namespace {
constexpr CallOptions WithWayBack{.bKeepTouch = true};  // see CoOfferWayBack

// The texts of the start ship with the application.
template <class Kind = DialogManager::FlexHeight>
Ref<Kind> BuiltinDialog(const std::string& titleKey, const std::string& textKey, Button buttons) {
  auto dialog = New<Kind>();
  dialog->Title = BuiltinText::GetTextString(titleKey);
  dialog->Message = BuiltinText::GetTextString(textKey);
  dialog->ButtonID = buttons;
  return dialog;
}

// Very old versions kept the files in the application's own folder. Whatever they have left has to go.
bool HasOldFiles() {
  namespace Database = Contents::General::Database;
  using namespace SaveData;
  // The paths are global and stay as set last. On Android the application's own folder is tried
  // first, and a find there returns with that folder still set; otherwise the function ends on the
  // paths now in use.
  if (Application::Platform() == PlatformKind::Android) {
    Filer::applicationPersistentDataPath = Application::PersistentDataPath();
    Filer::applicationTemporaryCachePath = Application::TemporaryCachePath();
    Database::ChangeNotUsedDataPath();
    if (ContentsCacheData::Exists(true)) return true;
  }
  Filer::applicationPersistentDataPath = DataPathUtility::ApplicationPersistentDataPath();
  Filer::applicationTemporaryCachePath = DataPathUtility::ApplicationTemporaryCachePath();
  Database::ChangeUsedDataPath();
  return ContentsCacheData::Exists(true);
}

// From a version on the server wants all stored data to be fetched anew.
TaskOf<bool> CoNeedsWipe() {
  // An error and an answer that is no number both leave reset empty. It is read further down
  // without another test, so CoGoToTitle must not come back here.
  const auto reply = co_await Global::comm->CoCall(Api::GetContentsDeleteVersion());
  const auto reset = reply.result.ID == 0 ? TryParse<int>(*reply.response) : std::nullopt;
  if (!reset) {
    co_await Ask(BuiltinDialog<DialogManager::Scroll>("error_dialog_t_02", "error_dialog_b_02", Button::Close));
    co_await CoGoToTitle();
  }
  if (HasOldFiles()) co_return true;
  const auto stored = Contents::General::Database::Of(ContentsID::AssetBundle).GetFileVersion();
  if (stored.failed) Contents::General::Database::DeleteFileAll();
  // A stored version that isn't a number counts as 0, which asks for no wipe. With 120 from the
  // server, stored 100 and 120 are wiped, while 121 stays.
  const int version = TryParse<int>(stored.version).value_or(0);
  co_return version != 0 && *reset >= version;
}

// A stored file counts as long as it has the checksum with which it came.
std::string ChecksumKey(ContentsID group) { return "content_" + std::to_string(static_cast<int>(group)); }

// A worker fills a group of its own: screens look things up meanwhile.
TaskOf<bool> CoLoad(ContentsID id) {
  Contents::Group& group = Contents::General::Database::Of(id);
  if (group.IsDeploy()) co_return true;
  const auto fresh = New<Contents::Group>(id);
  const auto load = [fresh, hash = Preferences::Text(ChecksumKey(id))] {
    // The order matters: the checksum is compared first, so a changed or cut-off file isn't
    // parsed, and only a file that loads is deployed.
    return fresh->GetFileHash() == hash && fresh->LoadFromFile() && fresh->Deploy();
  };
  const bool isLoaded = co_await CoOnWorker(load);
  if (isLoaded) group = std::move(*fresh);
  co_return isLoaded;
}
// What can't be stored, as on a full disk, can be played all the same.
TaskOf<bool> CoTake(ContentsID id, Ref<std::string> bytes, Ref<bool> isStored) {
  Contents::Group& group = Contents::General::Database::Of(id);
  group.Release();  // or who leaves now would keep the old tables beside the new file
  const auto fresh = New<Contents::Group>(id);
  const std::string hash = ToHex(Md5(*bytes));
  bool isKept = false;
  const auto take = [&] {
    if (!fresh->CreateGeneralFromMemory(*bytes)) return false;
    // Kept means that the written file has the checksum of the bytes received. It doesn't decide
    // the return value, so with a full disk the tables still come from memory and the download
    // goes on.
    isKept = fresh->SaveFromDatabase() && fresh->GetFileHash() == hash;
    return fresh->Deploy();
  };
  const bool isTaken = co_await CoOnWorker(take);
  if (isTaken) group = std::move(*fresh);
  // Saved only for a verified file, as CoLoad later compares the file with it. isStored turns
  // false just when a group was taken but not kept; one that failed altogether leaves it alone,
  // since that already makes the update incomplete.
  if (isKept) Preferences::Text(ChecksumKey(id), hash);
  *isStored &= isKept || !isTaken;
  co_return isTaken;
}

// What the tutorial, the first quest and the lobby show.
std::vector<Asset> FirstFiles() {
  using namespace Assets;
  using Contents::AssetBundleID;
  std::vector<Asset> files;
  for (auto name : {"tu_00", "tu_00_1", "tu_01", "tu_02", "tu_05_02", "tu_sl_00", "tu_sl_00_2_2", "bg_lobby"})
    files.push_back(IllustTutorial(name));
  using enum ResourceDatabase::MapType;
  for (auto type : {Field, BattleNormal, BattleBoss}) files.push_back(Map(310, type));
  files.push_back(BGMField("forest/field/forest_n"));
  files.push_back(BGMBattle("forest/battle/forest_b"));
  files.push_back(BGMBoss("boss/boss_zaco"));
  for (auto name : {"ui/menu", "ui/lobby", "ui/plumkin_fever_scrach", "ui/clear", "ui/questcounter"})
    files.push_back(BGMUI(name));
  using namespace Contents::AssetBundle;
  // These two lists come from the deployed content tables, so CoUpdateData takes missing contents
  // before it calls CoFetchFirstFiles.
  for (auto& row : Contents::Lookup::Rows<Icon_DropLarge::Format>(AssetBundleID::Icon_DropLarge))
    files.push_back(IconDropLarge(static_cast<uint32_t>(row.Number)));
  for (auto& row : Contents::Lookup::Rows<Icon_DropMiddle::Format>(AssetBundleID::Icon_DropMiddle))
    files.push_back(IconDropMiddle(static_cast<uint32_t>(row.Number)));
  for (auto name : {"chara_80000_2", "chara_80002_0", "chara_80002_2"})
    files.push_back(IllustStoryEventCharacter(name));
  files.push_back(IllustStoryEventBG("bg_lobby_0"));
  files.push_back(BGMStoryEvent("11_bgm_myroom_edit_loop"));
  std::erase_if(files, [](const Asset& file) { return !file.IsKnown(); });
  return files;
}

// The dialog that shows tips while files come. The screen is dark while it opens and closes.
Task CoSwitchDownloadDialog(bool opens) {
  constexpr Color black{0, 0, 0, 1};
  Global::fade->Fadeout(0, black, 0.8);
  while (!Global::fade->IsFadeEnded()) co_await NextFrame();
  while (!Scene::dialogManager->IsPossibleOpen()) co_await NextFrame();
  if (opens) {
    auto dialog = New<DialogManager::WithTipsBalloon>();
    dialog->Message = BuiltinText::GetTextString("コンテンツデータのダウンロード中");
    dialog->MaxProgress = 1;
    dialog->tipsChangeTimerSpan = 15;
    dialog->fromMenuDL = true;  // it can be left
    dialog->OnCloseCallback = [] { Global::comm->GotoTitleScene(); };
    const std::string_view word = Global::system->isAppleReview ? "appdll_" : "assetdl_";
    for (auto& [key, lines] : BuiltinText::BuiltInTipsTextList)
      if (Contains(key, word)) dialog->balloonMessage.push_back(BuiltinText::GetTipsTextString(key) + "\r\n");
    Scene::dialogManager->Open(dialog);
  } else {
    Scene::dialogManager->Close();
  }
  // A frame passes before IsPossibleOpen is asked again, so that the manager can begin the change.
  // The screen lights up only when it is ready once more.
  co_await NextFrame();
  while (!Scene::dialogManager->IsPossibleOpen()) co_await NextFrame();
  Global::fade->Fadein(0, black, 0.8);
}

Task CoShowProgress(Ref<Progress> progress) {
  // Runs until its ticket is stopped. The wait is the loop's step, so continue also lets a frame
  // pass instead of spinning. A total of 0 is skipped because the percentage divides by it; 37 of
  // 250 gives 3700 / 250, shown as 14%.
  for (;; co_await NextFrame()) {
    auto* bar = Scene::dialogManager->GetProgressBar();
    if (!bar || progress->total == 0) continue;
    bar->SetPos(progress->done, progress->total);
    bar->SetPos2(progress->done, progress->total);
    bar->SetText(BuiltinText::GetTextString("ファイルのダウンロード中") + " " +
                 std::to_string(progress->done * 100 / progress->total) + "%");
  }
}
TaskOf<bool> CoFetchFirstFiles() {
  if (auto* bar = Scene::dialogManager->GetProgressBar())
    bar->SetText(BuiltinText::GetTextString("ダウンロードするファイルのチェック中"));
  auto progress = New<Progress>();
  // Runs beside the download and reads the counts from the shared progress. It has no end of its
  // own, so it is stopped on success and failure alike.
  Ticket display = Scene::scene->Run(CoShowProgress(progress));
  const bool isComplete = co_await Global::resourceDB->CoDownload(FirstFiles(), progress);
  display.Stop();
  if (!isComplete) co_return false;
  // Recorded only after a complete download: CoUpdateData compares it with the server's version,
  // so first files that were broken off are asked for again.
  Global::system->SystemData.storage.assetBundleVersion = Global::ContentsVersion->AssetBundle;
  Global::system->SystemData.Save();
  co_return true;
}
}  // namespace

TaskOf<TitleScene::StateID> TitleScene::CoDownload() {
  Ticket wayBack = Run(CoOfferWayBack());
  const StateID next = co_await CoPrepareData();
  // Stopped before the footer is hidden, or the watcher could show it again over the next state.
  wayBack.Stop();
  Footer->object->SetActive(false);
  co_return next;
}

// Nobody has to sit out a server that doesn't answer.
Task TitleScene::CoOfferWayBack() {
  constexpr float patience = 5;
  // Only an unbroken wait counts: a frame without access or with a dialog open sets it back to 0.
  // If a dialog opens after 4 seconds, the full 5 have to pass again.
  for (float waited = 0; waited < patience; co_await NextFrame())
    waited = Global::comm->IsAccess() && !dialogManager->IsOpen() ? waited + Clock::Delta() : 0;
  Footer->object->SetActive(true);
  returnButton->object->SetActive(true);
  while (!returnButton->Sent(co_await presses.CoNext())) {
  }
  co_await CoGoToTitle();
}

TaskOf<TitleScene::StateID> TitleScene::CoPrepareData() {
  Global::mainAudio->BGM_ReleaseTitle();
  Global::mainAudio->BGM_PlayTitleMenu();
  Global::system->ClearProtocolBuffersCache();
  // Comes before the other calls, because the reply names the servers to use.
  if (Global::system->useServiceServer) co_await CoCheckService();
  if (co_await CoNeedsWipe()) co_return StateID::CacheDelete;
  while (!co_await CoUpdateData())
    if (!co_await Global::comm->CoAskForRetry(ResultID::FAILED_RETRYOVER)) co_await CoGoToTitle();

  // An update can take long, so an answer older than 300 seconds is fetched again: after a
  // download of six minutes yes, after two minutes no.
  constexpr int64_t checkedFor = 300 * TimeSpan::TicksPerSecond;
  if (Global::system->useServiceServer && DateTime::Now().ticks - serviceChecked_.ticks > checkedFor)
    co_await CoCheckService();
  // A closed service is acted on only after the update, so the files can come even while it is
  // closed. The device must not be registered then, which relies on CoFail not returning.
  const CommResult closed{.ID = ResultID::FAILED_VELTRANE_MAINTENANCE};
  if (!isInService_) co_await CoFail(closed);
  co_await CoRegisterDevice();
  if (!isFromTitle_) co_return StateID::UserPolicyEx;
  co_await CoDarken();
  co_return StateID::Inheriting;
}

Task TitleScene::CoCheckService() {
  const auto reply = co_await Global::comm->CoCall(
      Api::GetServiceState(Global::system->deviceUniqueIdentifier, Version::CLIENT_VERISON), WithWayBack);
  const auto& service = *reply.response;
  const CommResult unusable{.ID = ResultID::FAILED_HTTP_ERROR};
  if (reply.result.ID != 0 || !URL::UseServers(service.veltraneGameServerUrl, service.assetBundleDLUrl))
    co_await CoFail(unusable);
  serviceChecked_ = DateTime::Now();
  isInService_ = service.veltraneServiceState;
  Global::system->isAppleReview = service.iOSApply;
}

// Brings the content database and the first files up to date. False when something could not be had.
TaskOf<bool> TitleScene::CoUpdateData() {
  AwakeScreen awake;
  const auto size = co_await Global::comm->CoCall(Api::GetAssetBundleSize());
  Global::assetBundleSize = Contents::AssetBundleSize::ToAssetBundleSize(*size.response);
  if (!Global::assetBundleSize) co_return false;
  const auto version = co_await Global::comm->CoCall(Api::GetContentsVersion());
  Global::ContentsVersion = Contents::Version::ToVersion(*version.response);
  if (!Global::ContentsVersion) co_return false;

  namespace Database = Contents::General::Database;
  // One flag for each content group, its index being the ContentsID. With {true, false, true}
  // groups 0 and 2 are loaded from disk; if 2 can't be read, it joins 1 in the download below.
  auto isCurrent =
      Database::VersionCheck(Database::GetFileVersion(), *Global::ContentsVersion, Global::system->isXMLForceDL);
  for (std::size_t i = 0; i < isCurrent.size(); ++i)  // a stored file that can't be read comes anew
    if (isCurrent[i]) isCurrent[i] = co_await CoLoad(static_cast<ContentsID>(i));
  // CoFetchFirstFiles saves this version when it has finished, so a difference means that the
  // first files are still to come, even if the contents are current.
  const bool hasFiles = Global::system->SystemData.storage.assetBundleVersion == Global::ContentsVersion->AssetBundle;
  const bool hasContents = std::count(isCurrent.begin(), isCurrent.end(), false) == 0;
  if (hasContents) Global::tips->Setup();
  if (hasContents && hasFiles) co_return true;

  if (!std::exchange(isUpdateAnnounced_, true))
    co_await Ask(BuiltinDialog<DialogManager::Scroll>("boot_dialog_title", "boot_dialog_contents", Button::Close));
  co_await CoSwitchDownloadDialog(true);
  bool isComplete = true;
  const auto isStored = New<bool>(true);
  // The first failure ends the loop, and nothing is taken from a call that failed. Tips and first
  // files follow only when no group is missing.
  for (std::size_t i = 0; isComplete && i < isCurrent.size(); ++i) {
    if (isCurrent[i]) continue;
    const auto file = co_await Global::comm->CoCall(Api::GetContents(static_cast<ContentsID>(i)));
    if (auto* bar = dialogManager->GetProgressBar())
      bar->SetText(BuiltinText::GetTextString("コンテンツデータの読み込み中"));
    isComplete = file.result.ID == 0 && co_await CoTake(static_cast<ContentsID>(i), file.response, isStored);
  }
  if (isComplete) {
    Global::tips->Setup();
    isComplete = co_await CoFetchFirstFiles();
  }
  // Closed on success and failure alike, so that the notice below or the retry question in
  // CoPrepareData doesn't meet the download dialog.
  co_await CoSwitchDownloadDialog(false);
  if (isComplete && !*isStored)
    co_await Ask(BuiltinDialog("unstored_dialog_title", "unstored_dialog_message", Button::Close));
  co_return isComplete;
}

Task TitleScene::CoRegisterDevice() {
  auto& system = *Global::system;
  int& flags = system.SystemData.storage.PushSettingFlag;
  // The bit of value 1 marks that a choice exists, the bit of value 2 is the choice itself. A
  // stored 0 becomes 3, while 1, news switched off, stays 1.
  if ((flags & 1) == 0) {
    flags |= 3;  // from now on the player's choice, and news are on
    system.SystemData.Save();
  }
  Pnote::UpdateTagAdminAllEnable();
  auto* push = Pnote::PnoteClient::Instance();
  const std::string pushToken = push ? push->DeviceToken() : "";
  const auto reply = co_await Global::comm->CoCall(
      Api::DeviceDiscerment(system.deviceUniqueIdentifier, Version::CLIENT_VERISON, pushToken, flags), WithWayBack);
  // Has to be tested before the general check below, which fails whatever isn't 0. The forwarding
  // is started again and the player returns to the title, so nothing from this reply enters the
  // login sequence.
  if (reply.result.ID == ResultID::SUCCESS_NOT_FORWARD_VELTRANE_CHARACTER) {
    co_await Tell("title_connect_t", "title_connect_b");
    co_await Global::comm->CoMust(Api::ForwardVeltraneDataRestart());
    co_await Tell("menu_dialog_t_07", "menu_dialog_b_07");
    co_await CoGoToTitle();
  }
  if (reply.result.ID != 0) co_await CoFail(reply.result);

  const auto& known = *reply.response;
  // Accounts are bound to devices. One that can't keep its own identifier would lose them at the next start.
  const CommResult full{.ID = ResultID::FAILED_VERSIONCHECK_CAPACITY_SHORTAGE};
  if (!known.hasPlayerd && !system.SystemData.Save()) co_await CoFail(full);
  // CoTitle resets the login sequence before the download starts; a reset after this point would
  // lose these values.
  auto& login = *Global::loginSequence;
  auto& device = login.deviceParams;
  device.deviceToken = reply.result.Token;
  device.deviceNo = known.deviceNo;
  device.isNewDevice = known.isNewDevice;
  device.needToAcceptTerm = known.needToAcceptTerm;
  device.hasPlayed = known.hasPlayerd;
  device.latestPlayIDType = known.latestPlayIDType == PlayerType::VeltraneID  ? LoginSteps::IDType::TypeVeltraneID
                            : known.latestPlayIDType == PlayerType::KestromID ? LoginSteps::IDType::TypeKestromID
                                                                              : LoginSteps::IDType::TypeNone;
  device.latestPlayID = known.latestPlayID;
  device.veltraneID = login.useLoginParam.veltraneID = known.veltraneID;
  const auto pictures = [](auto banners) {
    std::erase_if(banners, [](auto& banner) { return banner.imageUrl.empty(); });
    return banners;
  };
  login.TitleBanner = pictures(known.TitleBanner);
  login.UpdateTipsBanner = pictures(known.UpdateTipsBanner);
  newsPage_ = known.loginWebViewURL;
  termsPage_ = known.TermsOfServiceUrl;
}

TaskOf<TitleScene::StateID> TitleScene::CoCacheDelete() {
  const std::string number = isWipeWanted_ ? "" : "02";  // otherwise the server wants it
  const auto question = BuiltinDialog<DialogManager::Scroll>(
      "confirm_dialog_t_asset_bundle_clear" + number, "confirm_dialog_b_asset_bundle_clear" + number, Button::YesNo);
  if (co_await Ask(question) != "UIDialogYesButton") co_await CoGoToTitle();

  struct DeleteWindow : CMotion::Possession {
    Child<TextMesh> guide{this, "Guide"}, info{this, "Info"};
  };
  const Child<DeleteWindow> window{world2D, "CacheDeleteWindow", Hidden};
  window->guide->text = BuiltinText::GetTextString("title_chash_delete_01");
  window->info->text = BuiltinText::GetTextString("title_chash_delete_02");
  co_await CoOpenWindow(window);
  // The worker gets its own copy of the folder's path. With an error_code, remove_all reports a
  // file it can't remove instead of throwing, so the steps below still run.
  const auto clear = [folder = Global::cacheSystem->GetCachePath("")] {
    std::error_code ignored;
    return std::filesystem::remove_all(folder, ignored);
  };
  co_await CoOnWorker(clear);
  Global::cacheSystem->Clear();  // the list too, which others use meanwhile
  // The cleared version no longer matches the server's, which makes CoUpdateData fetch the first
  // files again.
  auto& saved = Global::system->SystemData.storage;
  saved.AlreadyFullDL = saved.AlreadyCharaDL = saved.AlreadyIconDL = false;
  saved.assetBundleVersion.clear();
  saved.LastCacheClearDate = DateTime::Now().ticks;
  Global::system->SystemData.Save();
  Contents::General::Database::DeleteFileAll();
  // HasOldFiles looks for the true one; if it stayed, CoNeedsWipe would lead here again.
  for (bool utf8Save : {false, true}) SaveData::ContentsCacheData::Delete(utf8Save);
  co_await CoCloseWindow();
  co_await Ask(
      BuiltinDialog("confirm_dialog_t_asset_bundle_clear03", "confirm_dialog_b_asset_bundle_clear03", Button::Close));
  co_await CoGoToTitle();
  co_return StateID::None;
}
