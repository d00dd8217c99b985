/*
 * Ties the session object to its save files and turns the tutorial's flags into a progress number.
 * The flags live in the tutorial object; SetFlag changes one there first and then copies it into
 * the user record, and the progress methods build on the flags BT1 to BT5.
 */
#include "state/global_system.hpp"

#include "definitions/global.hpp"
#include "engine/platform.hpp"
#include "save/android_uuid_utility.hpp"
#include "save/filer.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"

namespace {
constexpr int AfterFirstQuest = 2, LastProgress = 5;
std::string ProgressFlag(int progress) { return "BT" + std::to_string(progress); }
}  // namespace

void GlobalSystem::Initialize() { deviceUniqueIdentifier = PlatformPlugin::GetAndroidId(); }

void GlobalSystem::Load() {
  if (SystemData.Exists())
    SystemData.Load();
  else
    SystemData.Save();
}
void GlobalSystem::LoadUserData() { UserData.Load(); }  // a new file has nothing of the account before
void GlobalSystem::LoadAndroidDeviceId() { deviceUniqueIdentifier = AndroidUuidUtility::LoadUuid(SystemData); }

void GlobalSystem::DeleteSaveData() {
  AccountData.Delete();
  SaveData::Filer::Delete("FileUs_");
}

void GlobalSystem::ClearProtocolBuffersCache() {
  CharacterSettingCache.clear();
  for (auto* files : {&figureParamCache, &lightParamCache})
    for (auto& [name, bytes] : *files) bytes.clear();  // a late answer may still write there
}

bool GlobalSystem::SetFlag(std::string_view name, bool flag, bool save) {
  if (!tutorial.SetFlag(name, flag)) return false;
  tutorial.StoreFlag(UserData, name);
  if (save) UserData.Save();
  return true;
}

// Searches from BT5 downwards and stops at 2 even when no flag is set, so BT1 alone and no flag at
// all both read as 2 once the account has passed the new tutorial.
int GlobalSystem::GetTutorialProgress() const {
  if (!Global::account->Account->passedNewTutorial) return 0;
  int progress = LastProgress;
  while (progress > AfterFirstQuest && !GetFlag(ProgressFlag(progress))) --progress;
  return progress;
}

void GlobalSystem::SetTutorialProgress(int progress, bool save) {
  if (progress < 0 || progress > LastProgress) return;
  // At most one stage stays set, and 0 clears all five. No step writes the file, so it is written
  // once at the end.
  for (int stage = 1; stage <= LastProgress; ++stage) SetFlag(ProgressFlag(stage), stage == progress, false);
  if (save) UserData.Save();
}

bool GlobalSystem::IsShowMiravelTips() const {
  for (int stage = 1; stage <= LastProgress; ++stage)
    if (GetFlag(ProgressFlag(stage))) return true;
  return false;
}
