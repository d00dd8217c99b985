#pragma once
#include <string>

#include "records/fields.hpp"

namespace SaveData {
struct AccountStorage {
  std::string VeltraneID;
  std::string VeltraneIDCharaNo;      // decimal text
  std::string KestromID;              // kept only on request
  std::string KestromIDPassword;      // kept only on request
  std::string KestromIDSelectShipNo;  // decimal text, "0" reads as "1"
  std::string KestromIDCharaNo;       // decimal text
  std::string characterName;
  std::string classType;  // name of a VessaClass member
  std::string classLv;    // decimal text
  std::string day;        // date of the last login, yyyy年MM月dd日
  FIELDS(AccountStorage, NoBase, VeltraneID, VeltraneIDCharaNo, KestromID, KestromIDPassword, KestromIDSelectShipNo,
         KestromIDCharaNo, characterName, classType, classLv, day)
};
}  // namespace SaveData
