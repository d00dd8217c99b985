#pragma once
#include <filesystem>
#include <string>

#include "engine/math.hpp"

enum class PlatformKind { Android, Iphone, Desktop };

// The running program and the device under it. The client is an Android client wherever it runs.
namespace Application {
PlatformKind Platform();
void Quit();  // after this frame; a signal handler may call it
bool IsQuitting();
std::filesystem::path PersistentDataPath();
std::filesystem::path TemporaryCachePath();
void OpenBrowser(const std::string& address);
void Vibrate();

// Settings that are kept and read back.
struct Settings {
  int targetFrameRate = 60;
  bool runsInBackground = true, showsCursor = true;
  int sleepTimeout = 0;  // -1: the screen never goes dark
};
Settings& CurrentSettings();
}  // namespace Application

namespace Screen {
int Width();
int Height();
void Size(int width, int height);
}  // namespace Screen

namespace SystemInfo {
std::string OperatingSystem();
std::string Language();  // "ja", "zh", "ko", "en", or nothing for any other
std::string DeviceModel();
std::string Processor();
std::string GraphicsDevice();
int GraphicsMemory();  // megabytes
int SystemMemory();
}  // namespace SystemInfo

// Small texts that survive the program.
namespace Preferences {
std::string Text(const std::string& key);                     // empty when there is none
bool Text(const std::string& key, const std::string& value);  // false when it can't be stored
void Remove(const std::string& key);
}  // namespace Preferences
