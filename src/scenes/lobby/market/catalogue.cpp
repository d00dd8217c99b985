/*
 * Brings the market catalogue from the nearest source that has it: the session, then the two files
 * on the device, then the server. CoLoadMarketCatalogue first asks the server for its version if
 * the last check is too old, and a new version replaces both the files and the session's
 * catalogue. CoBuild then joins the listed numbers with the game's own texts.
 */
#include "scenes/lobby/market/catalogue.hpp"

#include "base/file.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/worker.hpp"
#include "net/calls/files.hpp"
#include "net/comm_handler.hpp"
#include "save/filer.hpp"
#include "state/global_account.hpp"
#include "state/global_system.hpp"
#include "state/session.hpp"
#include "ui/touch_pause.hpp"

namespace {
constexpr const char *ItemFile = "item_contents.xml", *AbilityFile = "element_contents.xml";

std::filesystem::path PathOf(const char* file) { return SaveData::Filer::applicationPersistentDataPath / file; }

// The communicating window, which the first call opens, stays from one to the next and while the names are read.
struct WindowForAll {
  ~WindowForAll() {
    if (Global::comm) Global::comm->CloseWindowCommNow();
  }
};

// Only a reply with result 0 leaves the loop. The calls don't close their window themselves, so it
// is closed here before the player is asked about a retry.
TaskOf<std::string> CoDownload(FileCall<std::string> call) {
  call.hasWindow = true;
  for (;;) {
    const auto reply = co_await Global::comm->CoCall(call, {.bAutoClose = false});
    if (reply.result.ID == 0) co_return *reply.response;
    Global::comm->CloseWindowCommNow();
    if (!co_await Global::comm->CoAskForRetry(reply.result.ID)) co_await CoGoToTitle();
  }
}

struct Lists {
  std::string items, abilities;
  bool isKept = true;  // on this device
};

TaskOf<Lists> CoDownloadLists() {
  Lists lists;
  lists.items = co_await CoDownload(Api::GetMyShopContents(ItemFile));
  lists.abilities = co_await CoDownload(Api::GetMyShopContents(AbilityFile));
  // The texts are returned even if a write fails, so this visit can go on without the files.
  lists.isKept = WriteFile(PathOf(ItemFile), lists.items) && WriteFile(PathOf(AbilityFile), lists.abilities);
  co_return lists;
}

// Both or nothing: if one file is missing, the caller downloads the two again, so they stay a
// pair.
std::optional<Lists> ReadLists() {
  auto items = ReadFile(PathOf(ItemFile)), abilities = ReadFile(PathOf(AbilityFile));
  if (!items || !abilities) return {};
  return Lists{std::move(*items), std::move(*abilities)};
}

// One to a line. Everything else is markup.
std::vector<int64_t> NumbersIn(const std::string& text) {
  std::vector<int64_t> numbers;
  for (auto& line : Split(text, "\n"))
    if (const auto number = TryParse<int64_t>(Trim(line))) numbers.push_back(*number);
  return numbers;
}

// The names of all texts; those whose numbers are not in the list can't be traded. Rows that only keep a place explain
// themselves with a dash.
template <class Texts, class OnListed>
std::vector<MarketNames::Entry> NamesOf(Texts texts, const std::vector<int64_t>& list, OnListed onListed) {
  std::vector<MarketNames::Entry> names;
  for (const int64_t number : list) {
    // Taking the row out of the copied map marks it as done. With texts 5, 6, 7 and the list 5, 7,
    // 5, the second 5 finds nothing, and only 6 is left for the loop below.
    const auto text = texts.extract(static_cast<typename Texts::key_type>(number));
    if (!text) continue;
    // Called before the dash is looked at, so a row that keeps a place becomes a product but gets
    // no name.
    onListed(number, text.mapped());
    if (!text.mapped()->Explain.starts_with("-")) names.push_back({number, text.mapped()->Name, true});
  }
  for (auto& [number, text] : texts) names.push_back({number, text->Name, false});
  return names;
}

TaskOf<Ref<const MarketCatalogue>> CoBuild(Lists lists) {
  using namespace Contents::Text::Database;
  auto catalogue = New<MarketCatalogue>();
  auto items = NamesOf(GetInformationDict_Item_ItemAll(), NumbersIn(lists.items), [&](int64_t number, auto& text) {
    catalogue->products.push_back({number, text});
  });
  auto abilities = NamesOf(GetInformation_Explain_ElementAll(), NumbersIn(lists.abilities), [](auto&&...) {});
  // The worker's function owns the names, so it shares nothing with this coroutine while it runs.
  catalogue->items = co_await CoOnWorker([names = std::move(items)] { return MarketNames(names); });
  catalogue->abilities = co_await CoOnWorker([names = std::move(abilities)] { return MarketNames(names); });
  co_return catalogue;
}
}  // namespace

TaskOf<Ref<const MarketCatalogue>> CoLoadMarketCatalogue() {
  constexpr double MinutesBetweenChecks = 30;
  const TouchPause pause;
  const WindowForAll window;
  auto& known = Global::session->Get<Ref<const MarketCatalogue>>();
  auto& system = Global::system->SystemData;
  std::optional<Lists> lists;
  // The clock may have been set back.
  const double age = (DateTime::Now() - Global::account->MyShopContentsCheckTicks).TotalMinutes();
  if (age < 0 || age > MinutesBetweenChecks) {
    const std::string version = co_await CoDownload(Api::GetMyShopContentsVersion());
    // Noted only after the version has arrived, so a check that was broken off is due again.
    Global::account->MyShopContentsCheckTicks = DateTime::Now();
    if (version != system.storage.MyShopVersion) {
      lists = co_await CoDownloadLists();
      system.storage.MyShopVersion = lists->isKept ? version : "";
      system.Save();
      // It was built from the older lists.
      known = nullptr;
    }
  }
  if (known) co_return known;
  // Lists that were just downloaded are used as they are, not read back.
  if (!lists) lists = ReadLists();
  if (!lists) lists = co_await CoDownloadLists();
  known = co_await CoBuild(std::move(*lists));
  co_return known;
}
