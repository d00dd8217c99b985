#pragma once
#include "save/save_file.hpp"
#include "save/system_storage.hpp"

namespace SaveData {
// What belongs to the installation: settings, download flags, the device's identifier.
class SystemData : public SaveFile<SystemStorage> {
 public:
  SystemData() : SaveFile("FileSy.dat") {}
  void Clear() override;
};
}  // namespace SaveData
