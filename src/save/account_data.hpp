#pragma once
#include "save/account_storage.hpp"
#include "save/save_file.hpp"

namespace SaveData {
// How the player signed in last, and with which character.
class AccountData : public SaveFile<AccountStorage> {
 public:
  AccountData() : SaveFile("FileAc.dat") {}
};
}  // namespace SaveData
