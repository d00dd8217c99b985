#include <benchmark/benchmark.h>
#include <filesystem>

#include "engine/engine.hpp"
#include "framework/app/global.hpp"
#include "net/calls/account.hpp"
#include "net/calls/lobby.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/lobby.hpp"
#include "resources/url.hpp"
#include "stand_in/stand_in.hpp"
#include "state/global_chip.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"

// What a call costs from Call to its callback, with the frames that pass and with the server's part of the work, which
// runs in the same process. The time is that of all threads.
static void LobbyCall(benchmark::State& state) {
  const auto folder = std::filesystem::temp_directory_path() / "calls_bench";
  Engine engine({.dataFolder = folder});
  StandIn server(folder / "account.json");
  const std::string address = server.Url().substr(0, server.Url().size() - 1);
  URL::UseServers(address, address);
  Global::system = std::make_unique<GlobalSystem>();
  Global::quest = std::make_unique<GlobalQuest>();
  Global::chip = std::make_unique<GlobalChip>();
  Global::comm = SceneObject::New("Services")->Add<CommHandler>();

  const auto callOnce = [&](auto call) {
    bool isDone = false;
    Global::comm->Call(std::move(call), [&](auto&, auto&) { isDone = true; });
    while (!isDone) engine.Frame(0.1f);
  };
  callOnce(Api::VeltraneLogin("ID", "", 1, "device", "1.0.0", ""));
  for (auto _ : state) callOnce(Api::GetLobbyInfo(1));
  std::filesystem::remove_all(folder);
}
BENCHMARK(LobbyCall)->MeasureProcessCPUTime()->Unit(benchmark::kMicrosecond);
