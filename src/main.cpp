/*
 * Starts the client and keeps it running: options are read first, then the engine, the data
 * folder, the client's own server if it has one, the scenes, and last the window and the sound.
 * Each step uses what the ones before have set up, so the order matters. RunTerminal then drives
 * the frames through the callbacks of `driver`, and its result becomes the exit status. Wrong
 * options end with 2 and a folder in use with 1.
 */
#include <clocale>
#include <csignal>
#include <cstdio>
#include <fcntl.h>
#include <getopt.h>
#include <optional>
#include <string>
#include <unistd.h>

#include "app/application_tables.hpp"
#include "base/file.hpp"
#include "base/number.hpp"
#include "battle/effects/effect_data.hpp"
#include "drawing/layout.hpp"
#include "drawing/painter.hpp"
#include "engine/application.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "resources/placeholders.hpp"
#include "resources/url.hpp"
#include "terminal/driver.hpp"
#include "terminal/terminal.hpp"
#include "window/loudspeaker.hpp"
#include "window/window.hpp"
#ifdef CLIENT_STAND_IN
#include "stand_in/japanese.hpp"
#include "stand_in/stand_in.hpp"
#endif

namespace {
// A new option needs a line here, an entry in the table of main and a case in its switch.
constexpr char Usage[] =
    "Usage: ./run [OPTION]...\n"
    "  --script FILE        run the commands of the file, one a line, until one fails\n"
    "  --fast               do not let commands take their real time, except while a server answers\n"
    "  --text               in the terminal alone, without a window\n"
    "  --seed NUMBER        repeat the draws of chance\n"
    "  --data FOLDER        where the client keeps its files\n"
    "  --size WIDTHxHEIGHT  of the screen, in pixels\n"
    "  --server URL         the service host to play on; not in a client that has one built in\n"
    "  --new-player         when the client's own server makes an account: without a character\n"
    "The command help lists what can be typed.\n";

#ifdef CLIENT_STAND_IN
constexpr bool HasOwnServer = true;
#else
// Without a server of its own the client gets an empty class of the same shape, so that main
// compiles either way. It is not constructed then, because isOnOwnServer is false.
constexpr bool HasOwnServer = false;
struct StandIn {
  StandIn(const std::filesystem::path&, bool) {}
  std::string Url() const { return ""; }
};
#endif

constexpr char Title[] = "Online Adventure";

// Who started the client may have closed them, and files that are opened later would take their place.
void OpenStandardFiles() {
  // open returns the lowest free number. If only 1 is closed, the first call fills it and the next
  // returns 3, which ends the loop and is closed again. A failing open ends the loop as well.
  int file;
  while ((file = open("/dev/null", O_RDWR)) >= 0 && file <= STDERR_FILENO) continue;
  if (file >= 0) close(file);
}

// The result is meant to be returned from main at once.
int Fail(const std::string& reason) {
  std::fprintf(stderr, "%s\n%s", reason.c_str(), Usage);
  return 2;
}
}  // namespace

int main(int count, char** arguments) {
  // The letters are only values for the switch: the empty list of short options below means that
  // -s or -f are not accepted. The empty last entry ends the table for getopt_long.
  static const option options[] = {
      {"script", required_argument, nullptr, 's'}, {"fast", no_argument, nullptr, 'f'},
      {"text", no_argument, nullptr, 't'},         {"seed", required_argument, nullptr, 'r'},
      {"data", required_argument, nullptr, 'd'},   {"size", required_argument, nullptr, 'p'},
      {"server", required_argument, nullptr, 'u'}, {"new-player", no_argument, nullptr, 'n'},
      {"help", no_argument, nullptr, 'h'},         {}};
  OpenStandardFiles();
  EngineOptions engineOptions;
  std::optional<std::string> script;
  int width = 1280, height = 720;
  bool hasWindow = true;
  bool isNewPlayer = false;
  Driver driver;
  driver.isFast = false;
  for (int option; (option = getopt_long(count, arguments, "", options, nullptr)) != -1;) {
    switch (option) {
      case 's':
        // Read in whole right away, so a missing file stops the client before the engine is made.
        script = ReadFile(optarg);
        if (!script) return Fail("The script cannot be read: " + std::string(optarg));
        break;
      case 'f': driver.isFast = true; break;
      case 't': hasWindow = false; break;
      case 'r':
        // 0 marks what could not be parsed, so a seed of 0 is refused along with it.
        engineOptions.randomSeed = TryParse<uint32_t>(optarg).value_or(0);
        if (engineOptions.randomSeed == 0) return Fail("No seed: " + std::string(optarg));
        break;
      case 'd': engineOptions.dataFolder = optarg; break;
      case 'p':
        // Both numbers must be there and above zero: "1280x" yields one number and is refused,
        // "0x720" yields a width of 0 and is refused too.
        if (std::sscanf(optarg, "%dx%d", &width, &height) != 2 || width <= 0 || height <= 0)
          return Fail("No size: " + std::string(optarg));
        break;
      case 'u':
        if (!HasOwnServer) return Fail("The address of the server is built into this client.");
        if (!URL::IsSafe(optarg) || !std::string_view(optarg).ends_with('/'))
          return Fail("No address of a server, https://…/: " + std::string(optarg));
        // An address set here also makes isOnOwnServer false below, so the client's own server is
        // not started.
        URL::CurrentServiceAPI = optarg;
        break;
      case 'n': isNewPlayer = true; break;
      case 'h': std::fputs(Usage, stdout); return 0;
      // getopt_long has already printed what is wrong with the option, so only the usage is added.
      default: return Fail("");
    }
  }

  // Only the character type is changed: multibyte functions read UTF-8, while numbers keep the
  // point of the C locale.
  std::setlocale(LC_CTYPE, "C.UTF-8");
  // Has to be settled before the address of the own server is stored in the same variable further
  // down.
  const bool isOnOwnServer = HasOwnServer && URL::CurrentServiceAPI.empty();
  if (isOnOwnServer) engineOptions.application += "-offline";  // real accounts keep their files to themselves
  Engine engine(engineOptions);
  const auto dataFolder = std::filesystem::absolute(Application::PersistentDataPath()).parent_path();
  // Claimed before the server is given account.json in this folder, so a second client stops here
  // without starting a server on the same account.
  if (!TakeFolder(dataFolder)) {
    const std::string reason = "Another client uses the folder " + dataFolder.string() + ".";
    std::fprintf(stderr, "%s Name another one with --data FOLDER.\n", reason.c_str());
    // Someone who started the client from a desktop does not see stderr, so a window gives the
    // reason instead.
    if (hasWindow && !isatty(STDERR_FILENO)) Window::Tell(Title, "The game is running already.\n" + reason);
    return 1;
  }
  // Declared out here so that the server lives until main ends. It is destroyed before the engine,
  // which was made earlier.
  std::optional<StandIn> server;
  if (isOnOwnServer) {
    const auto account = dataFolder / "account.json";
    server.emplace(account, !isNewPlayer);
    // The address is known only once the server exists, so requests to the service have to come
    // after this.
    URL::CurrentServiceAPI = server->Url();
#ifdef CLIENT_STAND_IN
    // Guarded because the empty class above has no `busy`.
    if (server->busy != 0) driver.translate = StandInJapanese::Text;
#endif
    std::printf("This client brings its own server. Its account is %s.\n", account.c_str());
  }
  Screen::Size(width, height);
  for (int signal : {SIGINT, SIGTERM, SIGHUP}) {
    struct sigaction quit {};
    // Asks for the end instead of exiting, which leaves main the chance to run its last lines.
    quit.sa_handler = [](int) { Application::Quit(); };
    quit.sa_flags = SA_RESETHAND;  // the second one ends a client that hangs
    sigaction(signal, &quit, nullptr);
  }
  RegisterScenesAndTemplates();
  std::error_code ignored;
  // Sounds and effects are looked for beside the program, wherever it was started from. If the
  // link cannot be read, the path is empty and both names become relative to the working folder.
  const auto program = std::filesystem::read_symlink("/proc/self/exe", ignored);
  Placeholders::Recordings() = program.parent_path() / "sounds";
  EffectData::ShowSheet(program.parent_path() / "effects.png");
  Scenes::Load(0);
  driver.arrange = Layout::Arrange;
  driver.picture = SavePicture;
  // Null with --text, so the uses below test it first.
  auto window = hasWindow ? Window::Open(Title) : nullptr;
  Loudspeaker loudspeaker;
  // With --fast commands do not take their real time, so the sound is not opened. Play and Record
  // are still called on the loudspeaker then.
  if (window && !driver.isFast) loudspeaker.Open();
  // These callbacks refer to locals of main that are destroyed before `driver`, so they must not
  // be called once main is being left.
  driver.record = [&](const std::string& file) { return loudspeaker.Record(file); };
  driver.onFrame = [&](bool isLate) {
    if (window) window->Show(!isLate);
    loudspeaker.Play();
  };
  const int result = RunTerminal(driver, script ? &*script : nullptr);
  // Started from a desktop, where there is nothing to type, it lives as long as its window.
  while (window && !script && !isatty(STDIN_FILENO) && !Application::IsQuitting()) driver.RealFrame();
  engine.ApplicationPause(true);  // as on a phone: what is open keeps its settings
  return result;
}
