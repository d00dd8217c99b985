#pragma once

// Which page of the damage-ranking event the server is asked for.
namespace Definition::RaidDPS::Response {
inline constexpr int Top = 0, Ranking = 1;
}
