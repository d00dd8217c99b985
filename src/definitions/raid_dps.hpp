#pragma once

// The limits of the damage ranking, and what the server is asked for.
namespace Definition::RaidDPS {
namespace Event {
inline constexpr int MinPage = 1;
}
namespace List {
inline constexpr int Min = 0, Max = 10;
}
namespace Response {
inline constexpr int Top = 0, Ranking = 1;
}
namespace TopRank {
inline constexpr int Min = 1, Max = 100;
}
namespace TopRankPage {
inline constexpr int Top = 1, Other = 2;
}
namespace Equipment {
inline constexpr int ChipMax = 6;
}
namespace EventState {
inline constexpr int Present = 0, Past = 1;
}
}  // namespace Definition::RaidDPS
