#pragma once
#include <cstdint>
#include <string>

struct StandInAccount;

// A server that has been running for years. Its replies also hold what the handlers leave out: banners, campaigns,
// notices, limited bonuses, boosts that run out, where chips are found, flags and dates. Its texts are Japanese. A seed
// chooses what it sends: 1 all that interrupts nobody, so that scripts play on, 0 nothing.
namespace StandInBustle {
uint32_t Ordered();  // the seed in BUSY_SERVER, a variable of the environment

std::string Fill(const std::string& api, const std::string& body, const StandInAccount& account, const std::string& url,
                 uint32_t seed);
std::string Picture(const std::string& path);  // a banner; empty for what is none
}  // namespace StandInBustle
