// Plays the client at random: touches whatever reacts, goes back, waits, types nonsense. It prefers what it has touched
// least. Tells when the client raises an error, gives an order that the server refuses, leaves the player without
// anything to touch, or with a control below another one, plays no music or two tunes at once, or holds other money and
// goods than the server, with the steps before that. Only a crash or a hang makes it fail.
//   player_fuzz SEED [TOUCHES [FAULTS [LIES [REFUSALS [ACCOUNT [GAPS]]]]]]
// FAULTS: one request in so many goes wrong. LIES: one reply in so many holds a value that no honest server sends.
// REFUSALS: one call in so many is refused, and as many answers leave out lists and records. Now and then that ends,
// and the player must get to the lobby, where every button reacts. 0 for none. ACCOUNT: a file with the player's
// account to begin with, "" for none. GAPS: one table in so many of the content lacks rows, numbers and texts. SIGTERM
// and SIGINT end it with its summary. BUSY_SERVER=SEED in the environment: see stand_in/busy.hpp.
#include <algorithm>
#include <chrono>
#include <cmath>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <deque>
#include <filesystem>
#include <map>
#include <random>
#include <sanitizer/common_interface_defs.h>
#include <set>
#include <tuple>
#include <unistd.h>

#include "app/application_tables.hpp"
#include "base/date_time.hpp"
#include "base/file.hpp"
#include "base/log.hpp"
#include "base/text.hpp"
#include "content/identifiers.hpp"
#include "content/records/general.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "drawing/layout.hpp"
#include "drawing/painter.hpp"
#include "engine/application.hpp"
#include "engine/audio.hpp"
#include "engine/control.hpp"
#include "engine/device_notice.hpp"
#include "engine/engine.hpp"
#include "engine/input.hpp"
#include "engine/scene_object.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "model/item/chip.hpp"
#include "model/item/weapon.hpp"
#include "model/player/equipment.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/response.hpp"
#include "records/codec.hpp"
#include "records/record_info.hpp"
#include "resources/url.hpp"
#include "scenes/lobby/quick_menu/entries.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/japanese.hpp"
#include "stand_in/pack.hpp"
#include "stand_in/stand_in.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_mag.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "support/thin_reply.hpp"
#include "terminal/driver.hpp"
#include "terminal/screen.hpp"
#include "ui/item_ui_parameter.hpp"
#include "ui/quick_menu.hpp"

namespace {
using Fault = StandIn::Fault;

std::mt19937 chance;
int Draw(int count) { return static_cast<int>(chance() % static_cast<unsigned>(count)); }

volatile std::sig_atomic_t isOver = false;
std::deque<std::string> steps;  // the last ones
std::map<std::string, int> touched, errors, scenes, calls;
int touches = 0, starts = 0, lied = 0, refusals = 0, thinned = 0, returns = 0, faultsMade = 0, problems = 0,
    compared = 0;
double gameSeconds = 0;
struct {
  int faults = 0, lies = 0, refusals = 0, gaps = 0;
} rates;  // one in so many; 0 for none

// The player comes back later: things are over, have come back or are there anew each day.
int64_t hoursPassed = 0;
DateTime Later() {
  const std::chrono::duration<double> now = std::chrono::system_clock::now().time_since_epoch();
  return DateTime{DateTime::UnixEpochTicks}.AddSeconds(now.count() + 3600.0 * static_cast<double>(hoursPassed));
}

void Report(const std::string& what) {
  ++problems;
  std::printf("\n=== %s\n", what.c_str());
  for (auto& step : steps) std::printf("  %s\n", step.c_str());
  std::printf("%s\n", TextScreen::Text().c_str());
  std::fflush(stdout);
}

void Die(const char* why) {
  std::fprintf(stderr, "=== %s after\n", why);
  for (auto& step : steps) std::fprintf(stderr, "  %s\n", step.c_str());
}

void Note(std::string step) {
  steps.push_back(std::move(step));
  if (steps.size() > 25) steps.pop_front();
  if (std::getenv("TRACE")) std::fprintf(stderr, "%s\n", steps.back().c_str());
}

Rect AreaOf(const SceneObject& object) {
  for (auto* part : object.GetAll<Control>())
    if (Rect area = part->Area(); area.width > 0 && !part->IsCovered()) return area;
  return {};
}

std::string Nonsense() {
  const std::string texts[] = {"Ada",
                               "",
                               "<color=#ff0000><size=999>X",
                               std::string(5000, 'W'),
                               "\x01\x02\x7f\n\r\t",
                               "-1",
                               "99999999999999999999",
                               "0",
                               "1",
                               "1234",
                               "5",
                               "{0}%s%n",
                               "\xf0\x9f\x98\x80",
                               "\xff\xfe"};
  return texts[Draw(std::size(texts))];
}

// One member of a record, somewhere in it, becomes something else.
struct Place {
  std::string name;
  const Records::Type* type;
  void* at;
};
void Collect(const Records::Type& type, void* at, const std::string& name, std::vector<Place>& places, int depth);
void Collect(const Records::RecordInfo& info, void* record, const std::string& name, std::vector<Place>& places,
             int depth) {
  if (depth > 12) return;
  for (auto* member : info.places)
    if (member->name != "Header")
      Collect(*member->type, static_cast<char*>(record) + member->offset, name + "." + member->name, places, depth + 1);
}
void Collect(const Records::Type& type, void* at, const std::string& name, std::vector<Place>& places, int depth) {
  using enum Records::Kind;
  places.push_back({name, &type, at});
  if (type.kind == Record) Collect(type.record(), at, name, places, depth);
  if (type.kind == Ref)
    if (void* object = type.ref->get(at)) Collect(type.ref->classOf(object), object, name, places, depth);
  if (type.kind == List && type.list->data && type.element)
    for (std::size_t i = 0; i < std::min<std::size_t>(type.list->size(at), 3); ++i)
      Collect(*type.element, static_cast<char*>(const_cast<void*>(type.list->data(at))) + i * type.element->size,
              name + "[" + std::to_string(i) + "]", places, depth);
}
std::string Lie(const Place& place) {
  using enum Records::Kind;
  const Records::Type& type = *place.type;
  switch (type.kind) {
    case Integer:
    case Enum: {
      const uint64_t values[] = {0, ~uint64_t(0), uint64_t(1) << (8 * type.size - 1),
                                 (uint64_t(1) << (8 * type.size - 1)) - 1, 77};
      const uint64_t value = values[Draw(5)];
      std::memcpy(place.at, &value, type.size);
      return std::to_string(value);
    }
    case Float: {
      const float values[] = {NAN, INFINITY, -1e30f, 0};
      const float value = values[Draw(4)];
      std::memcpy(place.at, &value, sizeof value);
      return std::to_string(value);
    }
    case Double: {
      const double values[] = {NAN, INFINITY, -1e300, 0};
      const double value = values[Draw(4)];
      std::memcpy(place.at, &value, sizeof value);
      return std::to_string(value);
    }
    case Bool: *static_cast<bool*>(place.at) ^= true; return "flipped";
    case String: {
      auto& text = *static_cast<std::string*>(place.at);
      text = Nonsense();
      return "'" + text.substr(0, 20) + "'";
    }
    case Date: {
      const int64_t values[] = {0, -1, INT64_MAX, INT64_MIN};
      const int64_t value = values[Draw(4)];
      std::memcpy(place.at, &value, sizeof value);
      return "date " + std::to_string(value);
    }
    case Ref: type.ref->set(place.at, nullptr); return "none";
    case List:
      if (type.list->grow && Draw(2)) {
        type.list->grow(place.at, Draw(2) ? 1 : 300);
        return "longer";
      }
      type.list->clear(place.at);
      return "empty";
    default: return "";
  }
}
std::string Spoil(const std::string& api, std::string body) {
  using Tarvex::Common::O::Response::Response;
  auto reply = Response::ResponseFromObject(api, body).response;
  if (!reply) return body;
  std::vector<Place> places;
  Collect(Records::ClassOf(*reply), reply.get(), "", places, 0);
  if (places.empty()) return body;
  // The last members first: what they hold goes with them.
  std::set<std::size_t, std::greater<>> chosen;
  for (int i = Draw(1 + Draw(10)); i >= 0; --i)
    chosen.insert(static_cast<std::size_t>(Draw(static_cast<int>(places.size()))));
  for (std::size_t i : chosen) {
    const std::string lie = Lie(places[i]);
    if (lie.empty()) continue;
    ++lied;
    Note("(lie: " + api + places[i].name + " = " + lie + ")");
  }
  return MessagePack.Write(*reply);
}

std::string Refuse(const std::string& api, const std::string& body, int result) {
  using Tarvex::Common::O::Response::Response;
  const auto given = Response::ResponseFromObject(api, body).response;
  const auto reply = Response::ReplyTo(api);
  if (!given || !reply) return body;
  reply->Header = given->Header;
  reply->Header->ResultCode = std::to_string(result);
  ++refusals;
  Note("(refused: " + api + " " + reply->Header->ResultCode + ")");
  return MessagePack.Write(*reply);
}

std::string Thin(const std::string& api, const std::string& body) {
  std::string missing;
  std::string rest = ThinReply(api, body, [&](std::string_view name) {
    if (Draw(3) == 0) return false;
    missing.append(" ").append(name);
    return true;
  });
  if (missing.empty()) return body;
  ++thinned;
  Note("(" + api + " without" + missing + ")");
  return rest;
}

// The content as it may come: rows that nobody finds any more, columns that hold nothing.
std::string WithGaps(const std::string& name, Contents::ContentsID group) {
  using namespace Contents;
  using enum Records::Kind;
  const auto file =
      ProtocolBuffers.Read<General::Format>(StandInContent::File(name, StandInBustle::Ordered() != 0)).record;
  const auto kinds = Records::InfoOf<DependenceRoot::Format>().kinds[static_cast<std::size_t>(group)]().kinds;
  for (auto& entry : file->Information) {
    const auto& kind = kinds[static_cast<std::size_t>(entry.TypeID)]();
    const auto table = ProtocolBuffers.Read<DependenceRoot::Format>(entry.Buffers, kind).record;
    char* const rows = reinterpret_cast<char*>(table.get()) + kind.places[0]->offset;
    const Records::Type& list = *kind.places[0]->type;
    if (Draw(rates.gaps) != 0 || list.kind != List || list.element->kind != Record) continue;
    const auto& columns = list.element->record().places;
    const Records::Member& column = *columns[static_cast<std::size_t>(Draw(static_cast<int>(columns.size())))];
    const auto data = static_cast<char*>(const_cast<void*>(list.list->data(rows)));
    const bool hasNone = Draw(8) == 0;
    for (std::size_t i = 0; i < list.list->size(rows); ++i) {
      void* at = data + i * list.element->size + column.offset;
      if (Draw(3) != 0) continue;
      switch (const Records::Type& type = *column.type; type.kind) {
        case Integer:
        case Enum:
        case Float: std::memset(at, 0, type.size); break;
        case String: static_cast<std::string*>(at)->clear(); break;
        case List: type.list->clear(at); break;
        case Ref: type.ref->set(at, nullptr); break;
        default: break;
      }
    }
    if (hasNone) list.list->clear(rows);
    entry.Buffers = ProtocolBuffers.write(kind, table.get());
    Note("(" + name + " " + std::to_string(entry.AssignID) +
         (hasNone ? " is empty)" : " has gaps in " + column.name + ")"));
  }
  return ProtocolBuffers.Write(*file);
}

// All that can be counted, by its name.
using Figures = std::map<std::string, int64_t>;
Figures FiguresOf(const Parameter::Player::Equipment& equipment, bool hasPalettes) {
  using namespace Parameter::Item;
  Figures all{{"room for chips", equipment.Inventory->ChipMax}};
  for (auto& [number, item] : equipment.Inventory->Item) {
    const std::string name = item->Name + " " + std::to_string(number);
    ItemUIParameter entry;
    entry.Setup(item);
    all[name] = entry.GetStackCount();
    if (auto* chip = entry.As<Chip::BaseData>()) {
      all[name + " level"] = chip->Dynamic.Level;
      all[name + " experience"] = chip->Dynamic.LevelExp;
      all[name + " pieces"] = chip->Dynamic.Num;
      all[name + " lock"] = chip->Dynamic.IsLock;
    } else if (auto* weapon = entry.As<Weapon::BaseData>()) {
      all[name + " grinding"] = weapon->Dynamic.Grind;
      all[name + " attribute"] = weapon->Dynamic.AttributeValue;
      all[name + " lock"] = weapon->Dynamic.IsLock;
    }
  }
  if (!hasPalettes) return all;
  all["palette"] = equipment.PaletteIndex;
  for (std::size_t i = 0; i < equipment.Palette.size(); ++i) {
    const std::string name = "palette " + std::to_string(i);
    all[name] = equipment.Palette[i].Weapon.ItemNO;
    for (std::size_t slot = 0; slot < 5; ++slot)
      all[name + " chip " + std::to_string(slot)] = equipment.Palette[i].Chip[slot].ItemNO;
    for (std::size_t slot = 0; slot < 3; ++slot)
      all[name + " unit " + std::to_string(slot)] = equipment.Palette[i].Unit[slot].ItemNO;
  }
  return all;
}

// What buttons are called that change something for good. There are far more of those that only show it.
constexpr const char* Deciding[]{"Deci",     "YesButton",   "Give",       "Grind", "Purchase", "Display",
                                 "Withdraw", "PlumkinCoin", "ButtonItem", "Leave", "Take",     "Send"};

double Weight(int count) { return count < 0 ? 8 : 1.0 / (1 + count); }

// Much goes wrong just at a limit: when the pack is full, or nothing is left to pay with.
void Squeeze(StandInAccount& account) {
  using namespace StandInGoods;
  auto& details = account.details;
  if (account.character.charano == 0) return;
  if (Draw(3) == 0) {
    const auto count = [&](auto isMeant) { return std::ranges::count_if(details.itemsInPack, isMeant); };
    details.chipPackMax = std::max(static_cast<int32_t>(count(IsRegularChip)), 1);
    details.packMax = static_cast<uint8_t>(count([](auto& item) { return !IsChip(item); }));
  }
  if (Draw(4) == 0) details.corran = account.fun = account.ac = account.plumkinCoin = 0;
  if (Draw(4) == 0) account.premiumTime = INT32_MAX;
  if (Draw(2) == 0) account.character.sended = Tarvex::Common::O::Character::Sended::Sended;  // by the sibling game
}

// As a window does, which the player may resize at any time.
void Look() {
  static Painter painter;
  static constexpr std::pair<int, int> sizes[]{{1, 1}, {320, 200}, {300, 700}, {2500, 300}, {960, 540}};
  if (Draw(20) == 0) {
    const auto [width, height] = sizes[Draw(std::size(sizes))];
    Screen::Size(width, height);
  } else if (Draw(4) == 0) {
    Screen::Size(640, 360);
  }
  Layout::Arrange();
  Canvas canvas(Screen::Width(), Screen::Height());
  painter.Draw(canvas);
}

// Buttons on the way to the lobby.
constexpr const char* Homeward[]{"Return", "Close",  "Cancel",   "Retire",     "NoButton", "UIDialogYesButton",
                                 "Lobby",  "Notice", "GamePlay", "AutoAttack", "Agree",    "StartPlay"};

// Calls whose lists are what the client asks for, though they also change something. Some have another ending for the
// sibling game's characters.
constexpr std::string_view Informing[]{"GetLobbyInfo", "GetRaidDPSInfo", "GetLoginBonus", "GetDailyOrderList"};

// After which some screens go on.
constexpr int KnownResults[]{208, 220, 222, 231, 232, 280, 287, 303, 316, 317, 321, 361, 403, 405,
                             430, 467, 501, 507, 518, 523, 526, 528, 529, 549, 574, 906, 907};

// Others lie over them, as over lists, and take nothing away.
constexpr std::string_view Grounds[]{"FigureTouch", "FlickTargetRect", "UIScreenTouch"};

// What may do nothing in the lobby, or leads out of it.
constexpr std::string_view Idle[]{"UIGotoToLobbyButton", "FigureTouch", "Chara_Gearmaid", "UILogoutButton"};

struct Run {
  std::filesystem::path folder;
  Engine engine;
  StandIn server;
  Driver driver;
  double lastFree = gameSeconds;
  bool isLobbyKnown = false;  // which tells the balances
  std::string different;      // between client and server
  double differentSince = 0;
  int logins = 0;                         // they may lead nowhere
  std::map<std::string, double> covered;  // and since when
  std::set<std::string> heard;
  double heardSince = gameSeconds;
  bool isCalm = false;                  // nothing is refused any more
  std::string before;                   // the account, as it was before the call that is being answered
  std::map<std::string, int> refusing;  // calls that are refused each time, and how

  Run(std::filesystem::path path, bool hasCharacter)
      : folder(path),
        engine({.dataFolder = path, .randomSeed = chance()}),
        server(path / "account.json", hasCharacter) {
    SystemError::Clear();
    Squeeze(server.account);
    using enum Contents::ContentsID;
    if (rates.gaps > 0)
      for (auto& [name, group] : {std::pair{"AssetBundle.bin", AssetBundle},
                                  {"Regulation.bin", Regulation},
                                  {"ModelAssign.bin", ModelAssign},
                                  {"Text.bin", Text},
                                  {"Story.bin", Story}})
        server.files[name] = WithGaps(name, group);
    URL::CurrentServiceAPI = server.Url();
    RegisterScenesAndTemplates();
    Scenes::Load(0);
    driver.arrange = Layout::Arrange;
    driver.picture = SavePicture;
    driver.waitsForServers = false;
    if (server.busy > 1) server.busy = static_cast<uint32_t>(2 + Draw(1 << 30));  // something else each time
    if (server.busy != 0) driver.translate = StandInJapanese::Text;
    driver.onFrame = [this](bool) {
      alarm(60);
      if (!isCalm && Draw(600) == 0) Look();  // a picture takes as long as a hundred frames without one
    };
    driver.patience = 20;
    if (rates.faults > 0 || rates.refusals > 0)
      server.fault = [this](const std::string& name) {
        if (rates.refusals > 0) before = MessagePack.Write(server.account);
        if (isCalm || rates.faults == 0 || Draw(rates.faults) != 0) return Fault::None;
        const auto fault = static_cast<Fault>(1 + Draw(static_cast<int>(Fault::Maintenance)));
        ++faultsMade;
        Note("(fault " + std::to_string(static_cast<int>(fault)) + " of " + name + ")");
        return fault;
      };
    if (rates.lies > 0 || rates.refusals > 0)
      server.spoil = [this](const std::string& api, std::string body) {
        if (rates.lies > 0 && Draw(rates.lies) == 0) body = Spoil(api, std::move(body));
        return rates.refusals > 0 && !isCalm ? Deny(api, std::move(body)) : body;
      };
    ++starts;
    Note(server.busy == 0 ? "(start)" : "(start, BUSY_SERVER=" + std::to_string(server.busy) + ")");
  }
  ~Run() {
    URL::CurrentServiceAPI.clear();
    for (auto& name : server.served)
      if (!Contains(name, ".")) ++calls[name];  // no file
  }

  // What else than what was asked for an honest server may answer, most of all to orders.
  std::string Deny(const std::string& api, std::string body) {
    const bool isOrder = std::ranges::none_of(Informing, [&](auto name) { return api.starts_with(name); }) &&
                         MessagePack.Write(server.account) != before;
    const int draw = Draw(isOrder ? 4 : rates.refusals);
    const auto always = refusing.find(api);
    if (always == refusing.end() && draw != 0) return isOrder && draw == 1 ? Thin(api, body) : body;
    int result = Draw(2) ? KnownResults[Draw(std::size(KnownResults))] : (Draw(8) == 0 ? 100 : 200) + Draw(410);
    if (always != refusing.end())
      result = always->second;
    else if (Draw(8) == 0)
      refusing[api] = result;
    server.account = *MessagePack.Read<StandInAccount>(before).record;
    return Refuse(api, body, result);
  }

  void Pass(double seconds) {
    const int frames = static_cast<int>(std::ceil(seconds * 60));
    for (int i = 0; i < frames && !Application::IsQuitting(); ++i) driver.Frame();
    gameSeconds += seconds;
  }

  // Nothing that was refused may stay in the way: the player gets to the lobby, and every button there does something.
  void Return() {
    isCalm = true;
    refusing.clear();
    ++returns;
    Note("(nothing more is refused)");
    Screen::Size(640, 360);
    std::set<std::string> pressed;
    const int begun = touches;
    while (touches < begun + 1000 && !isOver && !Application::IsQuitting() && !SystemError::IsSystemError()) {
      if (gameSeconds - lastFree > 60) return;  // which is reported
      if (!IsAtHome()) {
        if (!Step(true)) Pass(0.5);
        continue;
      }
      Pass(1);
      Compare();
      Layout::Arrange();
      const auto choices = Choices(true);
      const auto next = std::ranges::find_if(choices, [&](auto& choice) {
        return !std::ranges::count(Idle, choice.name) && !pressed.contains(choice.name);
      });
      if (next == choices.end()) break;
      pressed.insert(next->name);
      const auto sight = [&] { return TextScreen::Text() + std::to_string(server.served.size()); };
      const std::string seen = sight();
      for (int i = 0; i < 20 && sight() == seen; ++i) {
        if (i % 10 == 0) Touch(*next, 2);
        Pass(0.2);
      }
      if (sight() == seen) Report("does nothing: " + next->name);
    }
    if (pressed.empty() && touches >= begun + 1000) Report("no way to the lobby");
    isCalm = false;
  }
  static bool IsAtHome() {
    return Scenes::ActiveName() == "LobbyScene" && std::ranges::any_of(TextScreen::Controls(), [](auto& control) {
             return control.name == "UIGotoMailButton" && control.acceptsTouch && AreaOf(*control.object).width > 0;
           });
  }

  // The beginning of a script leads to places that chance seldom finds.
  void Follow(const std::filesystem::path& folder, bool hasCharacter) {
    std::vector<std::filesystem::path> scripts;
    for (auto& file : std::filesystem::directory_iterator(folder))
      if (file.path().filename().string().starts_with("new_player") != hasCharacter) scripts.push_back(file.path());
    std::sort(scripts.begin(), scripts.end());
    const auto lines =
        Split(*ReadFile(scripts[static_cast<std::size_t>(Draw(static_cast<int>(scripts.size())))]), "\n");
    const auto count = static_cast<std::size_t>(5 + Draw(static_cast<int>(lines.size())));
    const float patience = driver.patience;
    int failures = 0;
    for (std::size_t i = 0; i < std::min(count, lines.size()) && failures < 20; ++i) {
      if (lines[i].empty() || lines[i][0] == '#' || isOver || Application::IsQuitting()) continue;
      Note("script: " + lines[i]);
      try {
        driver.Run(lines[i]);
        driver.patience = patience;
      } catch (const StepFailed&) {  // the account has been there, the server is out of order or tells something first
        InputFeed::FingerUp(0);
        driver.Frame();
        Step(true);
        driver.patience = 1;
        ++failures;
        --i;
      }
    }
    driver.patience = patience;
    lastFree = gameSeconds;
  }

  // Of two controls that lie one over the other, only one gets what both are touched for.
  void LookForCovered() {
    static std::set<std::string> reported;
    std::map<std::string, double> now;
    for (auto& control : TextScreen::Controls()) {
      const bool isGround = control.object->Get<RowList>() || std::ranges::count(Grounds, control.name);
      if (!control.acceptsTouch || isGround || AreaOf(*control.object).width <= 0) continue;
      const std::string other = Driver::WhatLiesOver(*control.object);
      if (other.empty()) continue;
      const std::string what = control.name + " lies under " + other + " in " + Scenes::ActiveName();
      const auto before = covered.find(what);
      const double since = before == covered.end() ? gameSeconds : before->second;
      now[what] = since;
      constexpr double moment = 3;  // in which windows have moved
      if (gameSeconds - since > moment && reported.insert(what).second) Report(what);
    }
    covered = std::move(now);
  }

  struct Choice {
    std::string name;
    Vec2 place;
    int count;
  };
  std::vector<Choice> Choices(bool isHomeward) {
    std::vector<Choice> choices;
    const std::string scene = Scenes::ActiveName();
    for (auto& control : TextScreen::Controls()) {
      if (!control.acceptsTouch) continue;
      const Rect area = AreaOf(*control.object);
      if (area.width <= 0) continue;
      // Into the game rather than out of it.
      const bool leadsIn =
          control.name == "01_GamePlay" || control.name == "UITitleLogoTouchButton" ||
          control.name == "UIShipButton_0" || control.name == "UICharaSelectButton_0" ||
          (isHomeward && std::ranges::any_of(Homeward, [&](auto* word) { return Contains(control.name, word); }));
      const auto isIn = [&](const char* word) { return Contains(control.name, word); };
      const bool decides = std::ranges::any_of(Deciding, isIn);
      const bool leadsOut = control.name == "UILogoutButton" || control.name == "UIGotoTitleButton" ||
                            control.name == "UIBackButtonDialogYesButton";
      choices.push_back(
          {control.name,
           {area.x + area.width / 2, area.y + area.height / 2},
           leadsIn ? -1 : touched[scene + " " + control.name] / (decides ? 30 : 1) + (leadsOut ? 50 : 0)});
    }
    return choices;
  }

  // What the maker's account and its market ask for, which chance never types.
  bool LogIn() {
    using Lines = std::vector<const char*>;
    const std::string seen = TextScreen::Text();
    const Lines lines = Contains(seen, "UILoginButton")
                            ? Lines{"type KestromID adalovelace", "type Password Secret123", "press UILoginButton"}
                        : Contains(seen, "UIDialogSendButton")
                            ? Lines{"type UITextField 1234", "press UIDialogSendButton"}
                            : Lines();
    if (lines.empty() || Draw(3 + logins) != 0) return false;
    ++logins;
    Note("(logs in)");
    try {
      for (auto* line : lines) driver.Run(line);
    } catch (const StepFailed&) {  // something covers it
      InputFeed::FingerUp(0);
      driver.Frame();
      return false;
    }
    return true;
  }

  void Touch(const Choice& choice, int way) {
    const std::string scene = Scenes::ActiveName();
    ++touched[scene + " " + choice.name];
    ++touches;
    Note(scene + ": " + (way == 0 ? "flick " : way == 1 ? "long " : "") + choice.name);
    InputFeed::FingerDown(0, choice.place);
    driver.Frame();
    Pass(way == 1 ? 1 : 0.08);
    if (way == 0) {
      constexpr Vec2 steps[]{{0, 50}, {0, -50}, {50, 0}, {-50, 0}};
      const Vec2 step = steps[Draw(std::size(steps))];
      for (int i = 1; i < 6; ++i) {
        InputFeed::FingerMove(0, choice.place + step * static_cast<float>(i));
        driver.Frame();
      }
    }
    InputFeed::FingerUp(0);
    driver.Frame();
    driver.Frame();
  }

  bool Step(bool isHomeward = false) {  // false when nothing can be touched
    Layout::Arrange();
    if (const auto notices = DeviceNotice::All(); !notices.empty() && Draw(3) == 0) {
      Note("device " + notices[0].text.substr(0, 60));
      PlatformFeed::Send(notices[0].end, notices[0].endText);
      Pass(0.1);
      return true;
    }
    if (ScreenKeyboard::IsOpen()) {
      const std::string text = Nonsense();
      Note("type " + text.substr(0, 30));
      driver.Type(text);
      return true;
    }
    const std::string scene = Scenes::ActiveName();
    if ((scene == "TitleScene" || scene == "LobbyMyShopScene") && LogIn()) return true;
    const auto choices = Choices(isHomeward);
    if (choices.empty()) return false;
    LookForCovered();
    lastFree = gameSeconds;
    ++scenes[scene];
    if (Draw(25) == 0) {
      Note(scene + ": back");
      driver.Back();
      Pass(0.3);
      return true;
    }
    double sum = 0;
    for (auto& choice : choices) sum += Weight(choice.count);
    double at = std::uniform_real_distribution<>(0, sum)(chance);
    const Choice* chosen = &choices.back();
    for (auto& choice : choices)
      if ((at -= Weight(choice.count)) <= 0) {
        chosen = &choice;
        break;
      }
    Touch(*chosen, Draw(20));
    const double pauses[] = {0, 0.05, 0.3, 1, 1, 2};
    Pass(pauses[Draw(6)]);
    return true;
  }

  // Chance alone stays where it has come to. The quick menu leads to any screen, most of all where he hasn't been.
  void Visit() {
    using List = QuickMenuEntry::List;
    auto* screen = dynamic_cast<MenuBaseScene*>(Scene::scene.Get());
    if (Draw(40) != 0 || !screen || !screen->presses.IsListening()) return;
    if (!Global::system->IsTutorialOver()) return;  // the guide lets nobody go elsewhere
    const auto controls = TextScreen::Controls();
    const bool isMenuOpen = std::ranges::any_of(controls, [](auto& control) {
      return control.acceptsTouch && QuickMenuEntries::Find(List::Bar, control.name) &&
             AreaOf(*control.object).width > 0;
    });
    if (!isMenuOpen) return;
    std::vector<const QuickMenuEntry*> places;
    for (const List list : {List::Quest, List::Formation, List::Shop, List::Linkage, List::Other, List::System,
                            List::Sale, List::Community})
      for (auto* entry : QuickMenuEntries::Of(list))
        if (entry->scene != Parameter::QuickMenu::SceneParameter::NoScene) places.push_back(entry);
    if (places.empty()) return;
    static std::map<std::string_view, int> visits;
    std::ranges::shuffle(places, chance);
    const auto& place = **std::ranges::min_element(places, {}, [](auto* entry) { return visits[entry->name]; });
    ++visits[place.name];
    Note("(to " + std::string(place.name) + ")");
    Global::quickMenu->SetGotoScene(place.scene, place.request);
    screen->DisableUI();
    Scene::Message("UIReturnToLobbyButton");
    Pass(2);
  }

  // One tune at a time, and always one.
  void Listen() {
    std::set<std::string> tunes;
    for (auto* source : AudioSource::All())
      source->EachTurn([&](const AudioSource::Turn& turn, bool isLooping) {
        if (turn.clip && isLooping && source->volume > 0 && Contains(Upper(turn.clip->name), "BGM"))
          tunes.insert(turn.clip->name);
      });
    const std::string& scene = Scenes::ActiveName();
    const bool isWrong = tunes.size() > 1 || (tunes.empty() && scene != "BootScene");
    if (!isWrong || std::exchange(heard, tunes) != tunes) heardSince = gameSeconds;
    constexpr double moment = 15;
    static std::set<std::string> reported;
    if (!isWrong || gameSeconds - heardSince < moment) return;
    const std::string what =
        (tunes.empty() ? "no music" : Join({tunes.begin(), tunes.end()}, " and ")) + " in " + scene;
    if (reported.insert(what).second) Report("heard: " + what);
  }

  // What the player owns here and at the server, while a screen waits for him.
  void Compare() {
    const auto* screen = dynamic_cast<MenuBaseScene*>(Scene::scene.Get());
    const StandInAccount& account = server.account;
    const std::string& scene = Scenes::ActiveName();
    if (rates.lies + rates.gaps > 0 || (rates.refusals > 0 && scene != "LobbyScene") || !screen ||
        !screen->presses.IsListening() || scene == "TitleScene" || Global::comm->IsAccess() ||
        Global::comm->login.token.empty() || !Global::player->Equipment || Global::system->IsGetCharaInfo ||
        account.character.charano == 0)
      return;
    if (Global::player->IsEnableCache()) return;  // an event has lent him another character
    // Newcomers fight with what they are lent.
    if (scene == "TutorialFieldScene" || (scene == "QuestResultScene" && !Global::system->IsTutorialOver())) return;
    const auto told = PlayerSerializer::PlayerInformation::SetupParameterEquipment(account.details);
    if (!told) return;
    ++compared;
    const bool isInLobby = scene == "LobbyScene";  // elsewhere he may be changing his equipment
    Figures here = FiguresOf(*Global::player->Equipment, isInLobby), there = FiguresOf(*told, isInLobby);
    here["Corran"] = static_cast<int64_t>(Global::player->Amass.Corran);
    there["Corran"] = account.details.corran;
    for (auto& mag : Global::mag->Mags) here["level of mags"] += mag.Amass.Level();
    for (auto& mag : account.details.mags)
      there["level of mags"] += MagSerializer::MagInformation::SetupParameterAmass(mag).Level();
    isLobbyKnown |= isInLobby;
    if (isLobbyKnown && scene != "QuestResultScene") {  // which gives piece by piece
      const auto& held = *Global::account->Account;
      const bool isNews = rates.refusals > 0 && !isCalm;  // the call that brings them may be refused
      const auto waiting = isNews ? held.newAcceptBoxNum : static_cast<uint32_t>(account.acceptBox.size());
      for (auto& [name, own, theirs] : {std::tuple("AC", held.ac, account.ac),
                                        {"FUN", held.fun, account.fun},
                                        {"medals", held.plumkinCoin, account.plumkinCoin},
                                        {"recovery passes", held.OPRecoveryPoint, account.recoveryPasses},
                                        {"point passes", held.OP1ptRecoveryPoint, account.pointPasses},
                                        {"dolls", held.RizazOzev_veltrane, account.scapeDolls},
                                        {"shop tickets", held.MyShopTicket, account.shopTickets},
                                        {"gacha points", held.GachaPoint, account.gachaPoints},
                                        {"dice coins", held.LeisureCoin, account.leisure.coin},
                                        {"dice tickets", held.SpecialPlayTicket, account.leisure.spTicket},
                                        {"deliveries", held.newAcceptBoxNum, waiting}}) {
        here[name] = own;
        there[name] = theirs;
      }
    }
    std::string now;
    for (auto& [name, count] : there) here.try_emplace(name, 0);
    for (auto& [name, count] : here)
      if (there[name] != count)
        now += name + ": " + std::to_string(count) + " here, " + std::to_string(there[name]) + " at the server; ";
    if (now != different) differentSince = gameSeconds;
    different = now;
    constexpr double moment = 3;  // in which what has come is taken in
    static std::string reported;
    if (now.empty() || now == reported || gameSeconds - differentSince < moment) return;
    reported = now;
    Report("other goods: " + now);
  }
};
}  // namespace

int main(int count, char** arguments) {
  const unsigned seed = count > 1 ? static_cast<unsigned>(std::atoi(arguments[1])) : 1;
  const int wanted = count > 2 ? std::atoi(arguments[2]) : 2000;
  int* const orders[]{&rates.faults, &rates.lies, &rates.refusals};
  for (int i = 0; i < std::min(count - 3, 3); ++i) *orders[i] = std::atoi(arguments[3 + i]);
  if (count > 7) rates.gaps = std::atoi(arguments[7]);
  const int patience = rates.faults > 0 ? 400 : 60;  // a server that keeps silent is waited for
  chance.seed(seed);
  SetDateTimeSource(Later);
  __sanitizer_set_death_callback([] { Die("dies"); });
  LogErrorsTo([isHonest = rates.faults + rates.lies + rates.refusals + rates.gaps == 0](std::string_view text) {
    const bool isNew = ++errors[std::string(text.substr(0, 200))] == 1;
    // The client may know too little of what it has done.
    if ((text.starts_with("refused") || text.starts_with("the call ")) && !isHonest) return;
    if (isNew && !text.starts_with("not built yet") && !text.starts_with("tolerated") && !text.starts_with("content "))
      Report("error: " + std::string(text));
  });
  const auto folder = std::filesystem::temp_directory_path() / ("player_fuzz." + std::to_string(getpid()));
  std::signal(SIGALRM, [](int) {
    Die("hangs: no frame for a minute");
    std::abort();
  });
  for (int signal : {SIGTERM, SIGINT}) std::signal(signal, [](int) { isOver = true; });
  while (touches < wanted && !isOver) {
    if (starts % 8 == 0 || rates.gaps > 0) std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    if (count > 6 && *arguments[6] && !std::filesystem::exists(folder / "account.json"))
      std::filesystem::copy_file(arguments[6], folder / "account.json");
    const bool hasCharacter = seed % 5 != 0;
    Run run(folder, hasCharacter);
    if (Draw(4) != 0) run.Follow("tests/play", hasCharacter);
    while (touches < wanted && !isOver && !Application::IsQuitting()) {
      if (rates.gaps > 0 && Draw(300) == 0) break;  // each start has other gaps
      if (Draw(300) == 0) {
        const int hours = 1 + Draw(30);
        hoursPassed += hours;
        Note("(" + std::to_string(hours) + " hours later)");
      }
      if (rates.refusals > 0 && Draw(150) == 0) run.refusing.clear();  // or a newcomer might never get any further
      if (!run.Step()) run.Pass(0.5);
      run.Compare();
      run.Listen();
      run.Visit();
      if (rates.refusals > 0 && run.server.account.Progress() == 5 && Draw(500) == 0) run.Return();
      if (SystemError::IsSystemError()) {
        if (rates.lies > 0) break;  // the client's answer to what it can't use
        Report("system error " + std::to_string(static_cast<int>(SystemError::ErrorCode())));
        break;
      }
      if (gameSeconds - run.lastFree > patience) {
        Report("stuck: nothing to touch for " + std::to_string(patience) + " s");
        run.driver.Run("picture build/stuck-" + std::to_string(seed) + ".png");
        break;
      }
    }
    steps.push_back("(end)");
  }
  std::printf(
      "\nseed %u: %d touches, %zu controls, %zu scenes, %d starts, %.0f game seconds, %d faults, %d lies, %d refusals, "
      "%d thin answers, %d returns, %d compared, %d problems\n",
      seed, touches, touched.size(), scenes.size(), starts, gameSeconds, faultsMade, lied, refusals, thinned, returns,
      compared, problems);
  for (auto& [name, times] : scenes) std::printf("  %s %d\n", name.c_str(), times);
  for (auto& [name, times] : calls) std::printf("  call %d x %s\n", times, name.c_str());
  for (auto& [text, times] : errors) std::printf("  error %d x %s\n", times, text.c_str());
  LogErrorsTo(nullptr);
  std::filesystem::remove_all(folder);
}
