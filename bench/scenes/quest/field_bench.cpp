#include <benchmark/benchmark.h>

#include "app/application_tables.hpp"
#include "definitions/global.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "net/calls/account.hpp"
#include "net/calls/quests.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/quest_counter.hpp"
#include "resources/url.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "terminal/driver.hpp"

namespace {
// A player in the lobby who has chosen a quest.
struct Client {
  // The order of these members matters: the engine and the server both take their paths from the
  // folder.
  const std::filesystem::path folder = std::filesystem::temp_directory_path() / "field_bench";
  Engine engine{{.dataFolder = folder}};
  StandIn server{folder / "account.json"};
  Driver driver;

  Client() {
    StandInContent content = MakeStandInContent();
    content.text.Deploy();
    content.regulation.Deploy();
    RegisterScenesAndTemplates();
    driver.waitsForServers = false;
    Global::AnyInitializeSingleton();
    URL::CurrentServiceAPI = server.Url();
    const std::string address = server.Url().substr(0, server.Url().size() - 1);
    URL::UseServers(address, address);
    Scenes::Load("LobbyScene");
    driver.Frame();
    Await(Api::VeltraneLogin("ID", "", 1, "device", "1.0.0", "android"));
    Global::player->Login(server.account.userNo, "", server.account.character, server.account.details);
    Global::system->IsCommunication = true;
    Global::system->CharaNO = 1;
    Scenes::Load("LobbyScene");
    driver.Expect("LobbyScene: Top");
  }
  ~Client() {
    URL::CurrentServiceAPI.clear();
    std::filesystem::remove_all(folder);
  }

  template <class Reply>
  Ref<Reply> Await(ApiCall<Reply> call) {
    Ref<Reply> answer;
    // The callback writes to a local variable, which stays alive because the loop below doesn't
    // end before the answer is there. The reply is copied, as it is only lent to the callback.
    // There is no limit, so the call must be one that gets answered.
    Global::comm->Call(std::move(call), [&](const CommResult&, const Reply& reply) { answer = New<Reply>(reply); });
    while (!answer) driver.Frame();
    return answer;
  }

  void Choose() {
    Scenes::Load("LobbyScene");
    driver.Expect("LobbyScene: Top");
    // Resets what an earlier departure may have left in the account, so that each pass starts out
    // alike.
    server.account.details.drive = 50, server.account.orderedQuest = 0;
    const auto reply = Await(Api::GetVessaQuestList(1, 0, 0, false));
    GlobalQuest& quest = *Global::quest;
    quest.AreaList = QuestSerializer::AreaList::SetupParameter(*reply->questCounterInfo, nullptr, nullptr, false, 0);
    quest.SelectAreaIdx = quest.SelectQuestIdx = 0;
    quest.QuestStart(Definition::UrgentType::None, false, quest.CalcQuestStartType());
    Global::friend_->nSelectedPlayerUserNo = -1;
    Global::system->IsReceiveQuestOrder = true;
  }
  void Depart() {
    Scenes::Load("FieldScene");
    driver.Expect("Boss Distance");
  }
};
}  // namespace

// With everything told, the character and its aura.
static void LobbyFrame(benchmark::State& state) {
  Client client;
  // Set before the lobby is loaded again, so that it opens with this date.
  client.server.account.lastBonus = DateTime::Now();
  Scenes::Load("LobbyScene");
  client.driver.Expect("UIGotoQuestButton");
  client.driver.Wait(5);
  for (auto _ : state) client.engine.Frame(1 / 60.0f);
}
BENCHMARK(LobbyFrame);

static void FieldFrame(benchmark::State& state) {
  Client client;
  client.Choose();
  client.Depart();
  client.driver.Wait(1);
  // The engine is driven directly here, which keeps the driver's own work out of the time.
  for (auto _ : state) client.engine.Frame(1 / 60.0f);
}
BENCHMARK(FieldFrame);

// Until the player can take the first step.
static void Departure(benchmark::State& state) {
  Client client;
  for (auto _ : state) {
    // Going back to the lobby and asking the server for quests is preparation and isn't timed.
    state.PauseTiming();
    client.Choose();
    state.ResumeTiming();
    client.Depart();
  }
}
// The CPU time is that of the whole process, since by default only the main thread's would count.
BENCHMARK(Departure)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
