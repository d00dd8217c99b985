#pragma once
#include <cstdint>
#include <string>

#include "records/fields.hpp"

namespace SaveData {
struct SystemStorage {
  std::string APIIP;              // not used
  std::string AssetBundleIP;      // not used
  std::string ServiceServerIP;    // not used
  bool AlreadyFullDL = false;     // every resource was downloaded
  bool AlreadyCharaDL = false;    // not used
  bool AlreadyIconDL = false;     // the item icons were downloaded
  bool MsgPack = true;            // not used
  bool ServiceServerFlag = true;  // not used
  bool SoundOn = true;            // not used
  float BGMVolume = 0.5;          // 0 to 1
  float SEVolume = 0.5;           // 0 to 1
  float VoiceVolume = 0.5;        // 0 to 1
  int32_t PushSettingFlag = 2;    // bits, sent to the server
  std::string AndroidDeviceId;
  std::string DebugException;  // not used
  std::string MyShopVersion;   // a newer one refreshes the product list
  std::string assetBundleVersion;
  int64_t LastCacheClearDate = 0;  // ticks; older costume downloads count as lost
  FIELDS(SystemStorage, NoBase, APIIP, AssetBundleIP, ServiceServerIP, AlreadyFullDL, AlreadyCharaDL, AlreadyIconDL,
         MsgPack, ServiceServerFlag, SoundOn, BGMVolume, SEVolume, VoiceVolume, PushSettingFlag, AndroidDeviceId,
         DebugException, MyShopVersion, assetBundleVersion, LastCacheClearDate)
};
}  // namespace SaveData
