/*
 * Gives each test a temporary folder, an engine, a local server and the global services, so that
 * orders run the whole way from the catalogue to the received asset. A test lists files with List,
 * orders them, and lets Ordered or Await step the engine until there is a result. What is static
 * or global is cleared again in the destructor, so that no test sees the state of another.
 */
#pragma once
#include <gtest/gtest.h>
#include <optional>

#include "content/content_file.hpp"
#include "content/records/asset_bundle.hpp"
#include "definitions/global.hpp"
#include "engine/audio.hpp"
#include "engine/bundle.hpp"
#include "engine/engine.hpp"
#include "engine/local_server.hpp"
#include "resources/asset_bundle_loader.hpp"
#include "resources/cache_system.hpp"
#include "resources/resource_downloader.hpp"
#include "resources/url.hpp"
#include "state/global_account.hpp"
#include "state/global_system.hpp"
#include "state/session.hpp"
#include "support/run_until.hpp"
#include "support/temporary_folder.hpp"

// The services of the downloads, with a server that has a bundle for every address.
struct ResourceTest : testing::Test {
  using Row = Contents::AssetBundle::Row;
  using OrderTicket = ResourceWareHouse::OrderTicket;

  TemporaryFolder folder;
  // The engine takes its data folder from the member above, so folder has to be declared first.
  Engine engine{{.dataFolder = folder.path}};
  // The bundle is read anew for each request, so a test changes later answers by assigning to it.
  // It is declared further down, which does no harm as nothing is requested before it exists.
  LocalServer server{[this](const ServerRequest&) { return ServerAnswer{.body = bundle}; }};
  std::string bundle = PictureBundle(8);
  Contents::AssetBundle::Illust_Tutorial::Format illustrations;

  ResourceTest() {
    std::string address = server.Url();
    address.pop_back();
    EXPECT_TRUE(URL::UseServers(address, address));
    Global::system = std::make_unique<GlobalSystem>();
    Global::account = std::make_unique<GlobalAccount>();
    Global::session = std::make_unique<Session>();
    Start();
    illustrations.RootPath = "Illust/";
  }
  ~ResourceTest() override {
    Global::cacheSystem = nullptr;
    Global::session = nullptr;
    Global::account = nullptr;
    Global::system = nullptr;
    URL::CurrentCDN.clear();
    Contents::General::Database::Of(Contents::ContentsID::AssetBundle).Release();
  }

  // As the application does it.
  void Start() {
    // The old services go before the cache they worked with is replaced.
    if (Global::resourceDB) Global::resourceDB->object->DestroyNow();
    SceneObject* services = SceneObject::New("Services");
    Global::cacheSystem = std::make_unique<CacheSystem>();
    Global::cacheSystem->Load();
    Global::cacheSystem->Save();
    Global::assetBundleLoader = services->Add<AssetBundleLoader>();
    Global::resourceDB = services->Add<ResourceDownloader>();
  }

  static std::string PictureBundle(int size) {
    Texture picture("picture", size, size);
    picture.pixels.resize(static_cast<std::size_t>(size * size));
    return MakeBundle({{"picture", &picture}});
  }

  // Lists an illustration in the catalogue.
  void List(const std::string& name, uint32_t crc = 0, const std::string& hashCode = "") {
    auto& rows = illustrations.Information;
    // An older row of the same name is removed first, so listing a file again changes its CRC and
    // hash code instead of adding a second row.
    std::erase_if(rows, [&](auto& row) { return row.Filename == name; });
    auto& row = rows.emplace_back();
    row.Filename = name;
    row.CRC = crc;
    row.HashCode = hashCode;
    ContentFile<Contents::AssetBundleID>().Add(Contents::AssetBundleID::Illust_Tutorial, illustrations).Deploy();
  }

  bool HasEnded(const OrderTicket& ticket) {
    return Global::resourceDB->IsArrive(ticket) || Global::resourceDB->IsFailed(ticket);
  }
  OrderTicket Ordered(const Asset& asset, float frameSeconds = 0.02f) {
    OrderTicket ticket = Global::resourceDB->Order(asset);
    // An order that never ends is reported here, and the ticket is still returned.
    EXPECT_TRUE(RunUntil(
        engine, [&] { return HasEnded(ticket); }, frameSeconds));
    return ticket;
  }
  int WidthOf(const OrderTicket& ticket) { return Global::resourceDB->Receipt_Texture(ticket)->width; }

  // Awaits the operation and gives its answer; none when it doesn't end.
  template <class T>
  std::optional<T> Await(TaskOf<T> task, float frameSeconds = 0.02f) {
    // The answer is shared because the task may still be running when RunUntil gives up; it then
    // writes to memory that it owns itself.
    auto answer = std::make_shared<std::optional<T>>();
    Global::resourceDB->Run(Store(std::move(task), answer));
    RunUntil(
        engine, [&] { return answer->has_value(); }, frameSeconds);
    return *answer;
  }
  // The parameters are taken by value, since a coroutine keeps copies of those in its own frame,
  // while references could dangle after the first wait.
  template <class T>
  static Task Store(TaskOf<T> task, std::shared_ptr<std::optional<T>> answer) {
    *answer = co_await std::move(task);
  }
};
