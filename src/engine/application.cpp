/*
 * Answers what the game asks about its program, screen, device and stored preferences. Whatever
 * can change is kept in the state of the current engine, so those calls need one, and a request
 * such as quitting or vibrating only leaves a mark there. Questions about the hardware get fixed
 * answers. Preferences are files, one for each key, below the same data folder as the persistent
 * files and the cache.
 */
#include "engine/application.hpp"

#include <cstdlib>
#include <stdexcept>

#include "base/file.hpp"
#include "base/log.hpp"
#include "engine/state.hpp"

namespace {
Engine::State& State() { return Engine::Current().state(); }

std::filesystem::path PreferencePath(const std::string& key) {
  // The key serves as the file name, so reading, storing and removing throw alike for one that
  // IsPlainFileName refuses.
  if (!IsPlainFileName(key)) throw std::invalid_argument("no key for preferences: " + key);
  return State().DataFolder() / "preferences" / key;
}
}  // namespace

// A folder from the options is taken as it is; the others get the application's name appended.
// With only HOME=/home/a set, an application "game" gets /home/a/.local/share/game.
std::filesystem::path Engine::State::DataFolder() const {
  if (!options.dataFolder.empty()) return options.dataFolder;
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data)
    return std::filesystem::path(data) / options.application;
  const char* home = std::getenv("HOME");
  return std::filesystem::path(home ? home : ".") / ".local/share" / options.application;
}

PlatformKind Application::Platform() { return PlatformKind::Android; }
void Application::Quit() { State().isQuitting = true; }
bool Application::IsQuitting() { return State().isQuitting; }
std::filesystem::path Application::PersistentDataPath() { return State().DataFolder() / "files"; }
std::filesystem::path Application::TemporaryCachePath() { return State().DataFolder() / "cache"; }
void Application::OpenBrowser(const std::string& address) { State().device.browserAddress = address; }
void Application::Vibrate() { ++State().device.vibrations; }
Application::Settings& Application::CurrentSettings() { return State().settings; }

int Screen::Width() { return State().screenWidth; }
int Screen::Height() { return State().screenHeight; }
void Screen::Size(int width, int height) {
  State().screenWidth = width;
  State().screenHeight = height;
}

std::string SystemInfo::OperatingSystem() { return "Android OS 13 / API-33"; }
std::string SystemInfo::Language() {
  const char* locale = std::getenv("LANG");
  // Only the beginning counts: ja_JP.UTF-8 gives ja, while de_DE or an unset LANG matches none.
  for (const char* language : {"ja", "zh", "ko", "en"})
    if (locale && std::string_view(locale).starts_with(language)) return language;
  return "";
}
std::string SystemInfo::DeviceModel() { return "Text terminal"; }
std::string SystemInfo::Processor() { return "ARM64"; }
std::string SystemInfo::GraphicsDevice() { return "None"; }
int SystemInfo::GraphicsMemory() { return 1024; }
int SystemInfo::SystemMemory() { return 4096; }

std::string Preferences::Text(const std::string& key) { return ReadFile(PreferencePath(key)).value_or(""); }
bool Preferences::Text(const std::string& key, const std::string& value) {
  return WriteFile(PreferencePath(key), value);
}
void Preferences::Remove(const std::string& key) {
  // With an error code to fill, removing a preference that was never stored doesn't throw.
  std::error_code ignored;
  std::filesystem::remove(PreferencePath(key), ignored);
}
