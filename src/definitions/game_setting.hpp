#pragma once
#include <cstdint>

// The limits of the game's rules.
namespace Definition::GameSetting {
inline constexpr int MaxGrind = 15;
inline constexpr int MaxRarity = 15;
inline constexpr int MaxFavoritePalette = 10;
inline constexpr int MaxAttribute = 250;
inline constexpr int MaxCPSystem = 200;
inline constexpr int64_t MaxDamage = 9999999999;
inline constexpr int DriveRecoverySec = 300;
inline constexpr int ExDriveRecoverySec = 1200;
inline constexpr uint32_t DefaultMapID = 310;
inline constexpr int MaxGearmaidID = 89999;

// Where the counters of currencies, points, medals, tickets and coins stop.
inline constexpr int ACCounterStop = 999999999;
inline constexpr int FunCounterStop = 999999999;
inline constexpr int PlumkinMedalCounterStop = 9999;
inline constexpr int TicketCounterStop = 9999;
inline constexpr int ScratchPointCounterStop = 999999999;
inline constexpr int64_t LeisureCoinCounterStop = 999999999999;
inline constexpr int RecoveryPointCounterStop = 999;
inline constexpr int RizazOzevtCounterStop = 999;
inline constexpr int MyShopTicketCounterStop = 999;
inline constexpr int SpecialTicketCounterStop = 999;
}  // namespace Definition::GameSetting
