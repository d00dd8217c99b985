#pragma once

// Of the client, as the servers are told it.
namespace Version {
inline constexpr const char* CLIENT_VERISON = "1.0.0";
}
