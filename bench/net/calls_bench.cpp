#include <benchmark/benchmark.h>
#include <filesystem>

#include "app/application_tables.hpp"
#include "definitions/global.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/scene.hpp"
#include "net/calls/account.hpp"
#include "net/calls/lobby.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/lobby.hpp"
#include "resources/url.hpp"
#include "stand_in/stand_in.hpp"
#include "terminal/driver.hpp"

// What a call costs from Call to its callback, with the frames that pass and with the server's part of the work, which
// runs in the same process. The time is that of all threads.
static void LobbyCall(benchmark::State& state) {
  const auto folder = std::filesystem::temp_directory_path() / "calls_bench";
  std::filesystem::create_directories(folder);
  Engine engine({.dataFolder = folder});
  StandIn server(folder / "account.json");
  const std::string address = server.Url().substr(0, server.Url().size() - 1);
  URL::UseServers(address, address);
  struct Room : Scene {};
  Scenes::Register(Shape<Room>("RoomScene"));
  RegisterScenesAndTemplates();
  Scenes::Load("RoomScene");
  Driver driver;  // gives the server real time, which costs no processor time
  driver.Frame();
  Global::AnyInitializeSingleton();

  const auto callOnce = [&](auto call) {
    bool isDone = false;
    Global::comm->Call(std::move(call), [&](auto&, auto&) { isDone = true; });
    while (!isDone) driver.Frame();
  };
  callOnce(Api::VeltraneLogin("ID", "", 1, "device", "1.0.0", "android"));
  for (auto _ : state) callOnce(Api::GetLobbyInfo(1));
  std::filesystem::remove_all(folder);
}
BENCHMARK(LobbyCall)->Iterations(100)->MeasureProcessCPUTime()->Unit(benchmark::kMicrosecond);
