/*
 * Compile-time constants only: sizes of lists and palettes, highest values, recovery times, bounds
 * of item numbers and the stops of counters. Their types matter as much as their values, since
 * some don't fit an int.
 */
#pragma once
#include <cstdint>
#include <string_view>

// The limits of the game's rules.
namespace Definition::GameSetting {
inline constexpr int MaxBattleEnemy = 15;
inline constexpr int MaxGrind = 15;
inline constexpr int MaxRarity = 15;
inline constexpr int MaxQuestFriend = 1;
inline constexpr int MaxChip = 5;
inline constexpr int MaxChildChip = 3;
inline constexpr int MaxTotalChildChipCost = 5;
inline constexpr int MaxFriendChip = 1;
inline constexpr int MaxPalette = 6;
inline constexpr int MaxBGMPattern = 6;
inline constexpr int MaxFriendNum = 50;
inline constexpr int MaxFavoritePalette = 10;
inline constexpr int MaxAttribute = 250;
inline constexpr int MaxCPSystem = 200;
// Ten nines are beyond a 32-bit int, which ends at 2147483647, so sums of damage need 64 bits too.
inline constexpr int64_t MaxDamage = 9999999999;
inline constexpr int MaxAbnormalDamage = 99999999;
// One span in two units, 5 minutes and 300 seconds; change both together.
inline constexpr int DriveRecoveryMin = 5, DriveRecoverySec = 300;
// Likewise 20 minutes and 1200 seconds, four times the plain recovery.
inline constexpr int ExDriveRecoveryMin = 20, ExDriveRecoverySec = 1200;
inline constexpr int ChipAwakeningRankMax = 3;
inline constexpr std::string_view DefaultStage = "Forest";
inline constexpr uint32_t DefaultMapID = 310;
inline constexpr int MaxGearmaidID = 89999;
inline constexpr int LowestItemNo = 10000000;  // of what players own
inline constexpr int TowerQuestLimitedEffectQuestNo = 1;
// As a 16-bit number this can't be raised beyond 65535.
inline constexpr uint16_t RebootItemIndexLowerLimit = 10000;
inline constexpr int RebootItemAssignIDLowerLimit = 100000;
inline constexpr int RebootItemDuplicateIndex = 20000;
// One below the highest 16-bit value, so it still fits an index of that width.
inline constexpr int UndefinedItemIndex = 65534;

// Where the counters of currencies, points, medals, tickets and coins stop.
inline constexpr int ACCounterStop = 999999999;
// Nine nines are the longest row of nines that an int holds.
inline constexpr int FunCounterStop = 999999999;
inline constexpr int PlumkinMedalCounterStop = 9999;
inline constexpr int TicketCounterStop = 9999;
inline constexpr int BonusPointCounterStop = 999999999;
inline constexpr int ScratchPointCounterStop = 999999999;
// Twelve nines need 64 bits; holding this count in an int would cut it off.
inline constexpr int64_t LeisureCoinCounterStop = 999999999999;
inline constexpr int RecoveryPointCounterStop = 999;
inline constexpr int RizazOzevtCounterStop = 999;
inline constexpr int MyShopTicketCounterStop = 999;
inline constexpr int SpecialTicketCounterStop = 999;
}  // namespace Definition::GameSetting
