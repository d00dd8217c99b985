#pragma once
#include <cstdint>

// What the premium shop sells and what it is paid with, by master number.
namespace PURCHASE_CHARGE_ITEM_TYPE {
constexpr int64_t Charged(int64_t type) { return 60 | type << 16 | int64_t{1} << 48; }
constexpr int64_t PremiumSet(int64_t index) { return 3 | 20 << 16 | index << 48; }

enum Code : int64_t {
  HEALDRIVE = Charged(1),
  EXTENDCHIPPACK = Charged(2),
  RIZAZOZEV = Charged(3),
  OPRECOVERYPOINT = Charged(13),  // passes for one recovery each
  APRECOVERYPOINT = Charged(14),
  RIZAZOZEVPOINT = Charged(15),
  OPRECOVERY = Charged(16),  // one recovery, paid with the premium currency
  OP1PTRECOVERYPASS = Charged(17),
  MYSHOPTICKET = Charged(18),
  PETMIXRECOVERY = Charged(20),
  EXTENDCHIPDEPOT = Charged(23),
  DARKERBLASTMIXRECOVERY = Charged(27),
  PREMIUMSET_30DAY = PremiumSet(0),
  PREMIUMSET_60DAY = PremiumSet(1),
  PREMIUMSET_90DAY = PremiumSet(2),
  PREMIUMSET_1DAY = PremiumSet(26),
  FUN = Charged(98),
  PLUMKINCOIN = Charged(99),
  AC = 999'999'999'999,  // the premium currency
};
}  // namespace PURCHASE_CHARGE_ITEM_TYPE

// Where it is bought.
enum class PURCHASE_CHARGE_ITEM_SCENE : uint8_t { RECVQUEST = 1, HALFWAYQUEST, ACSHOP, LOBBY, SCRATCH, CHIPDEPOT };
