#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Quest {

// A special ability that an item can carry.
struct SellElement {
  int32_t kind = 0;
  int32_t id = 0;

  uint64_t toULong() const { return static_cast<uint64_t>(int64_t{id | kind << 9}); }  // for servers: both in one
  bool operator==(const SellElement&) const = default;
};

struct SellMask {
  uint32_t mask = 0;  // bit i: items of entry i may be sold

  void setSell(int32_t no, bool isSell) { isSell ? mask |= 1u << (no & 31) : mask &= ~(1u << (no & 31)); }
  bool isSell(int32_t no) const { return mask >> (no & 31) & 1; }

  FIELDS(SellMask, NoBase, mask)
};

// Which weapons, units and chips may be sold without asking.
struct AutoSellSetting {
  SellMask weapon;
  SellMask unit;
  SellMask chip;
  uint8_t weaponMaxRare = 0;                      // highest rarity sold, 0 is off
  uint8_t weaponElementNum = 0;                   // most element slots sold, 0 is off
  uint8_t unitMaxRare = 0;                        // highest rarity sold, 0 is off
  uint8_t unitElementNum = 0;                     // most element slots sold, 0 is off
  uint8_t chipMaxRare = 0;                        // highest rarity sold, 0 is off
  std::vector<int32_t> chipSellTypeArray{7, 18};  // entry i belongs to bit i of the mask
  std::string chipWebViewURL;

  // Entry i belongs to bit i of the mask.
  static const std::array<SellElement, 6> weaponSellElementArray;
  static const std::array<SellElement, 6> unitSellElementArray;

  bool isSellWeaponElement(int32_t kind, int32_t id) const;
  bool isSellUnitElement(int32_t kind, int32_t id) const;
  bool isSellChipType(int32_t type) const;  // for servers, which do the selling
  // The same choices; the list of chip types and the page are not part of them.
  bool Equals(const AutoSellSetting& other) const;

  FIELDS(AutoSellSetting, NoBase, weapon, unit, chip, weaponMaxRare, weaponElementNum, unitMaxRare, unitElementNum,
         chipMaxRare, chipSellTypeArray, chipWebViewURL)
};

}  // namespace Tarvex::Common::O::Quest

namespace Tarvex::Common::O::Response {

struct GetAutoSellSettingResponse : Response {
  Ref<Quest::AutoSellSetting> autoSellSetting;
  FIELDS(GetAutoSellSettingResponse, Response, autoSellSetting)
};

struct ChangeAutoSellSettingResponse : Response {
  FIELDS(ChangeAutoSellSettingResponse, Response)
};

}  // namespace Tarvex::Common::O::Response
