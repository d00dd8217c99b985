/*
 * Picks between the external folder and the application's own one, separately for persistent data
 * and for the cache, and remembers each pick while the program runs.
 */
#include "save/data_path_utility.hpp"

#include "engine/application.hpp"
#include "engine/platform.hpp"

namespace {
// What was chosen for the application's own folder.
struct Choice {
  std::filesystem::path own, used;

  // The lookup runs again only when the own path differs from the last one seen. An empty answer
  // falls back to the own path.
  const std::filesystem::path& For(const std::filesystem::path& newOwn, std::filesystem::path (*findExternal)()) {
    if (own != newOwn) {
      own = newOwn;
      used = findExternal();
      if (used.empty()) used = own;
    }
    return used;
  }
};
}  // namespace

std::filesystem::path DataPathUtility::ApplicationPersistentDataPath() {
  static Choice choice;
  return choice.For(Application::PersistentDataPath(), PlatformPlugin::GetExternalFilesDir);
}

std::filesystem::path DataPathUtility::ApplicationTemporaryCachePath() {
  static Choice choice;
  return choice.For(Application::TemporaryCachePath(), PlatformPlugin::GetExternalCacheDir);
}
