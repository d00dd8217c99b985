/*
 * Turns a line of text into calls on a Driver. Driver::Run splits off the first word, finds it in
 * the table of Commands and hands the rest of the line to that entry's function, which may fill in
 * an answer or throw StepFailed. RunFile leads back into Driver::Run for the lines of a script, so
 * scripts can nest and their answers are joined. Help prints the same table, so a new entry there
 * is at once known to both.
 */
#include "terminal/commands.hpp"

#include <algorithm>
#include <utility>
#include <variant>

#include "base/file.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "engine/application.hpp"
#include "engine/input.hpp"
#include "engine/platform.hpp"
#include "terminal/driver.hpp"
#include "terminal/screen.hpp"

namespace {
// Splits "press  Buy all" into "press" and "Buy all". Taking the minimum with the size turns "not
// found" into the end of the text, so the second part becomes empty where substr would otherwise
// throw. Both parts are views into the given text, which must outlive them.
std::pair<std::string_view, std::string_view> SplitFirst(std::string_view text) {
  auto end = std::min(text.find(' '), text.size());
  auto rest = std::min(text.find_first_not_of(' ', end), text.size());
  return {text.substr(0, end), text.substr(rest)};
}

float ToSeconds(std::string_view text) {
  auto seconds = TryParse<float>(text);
  // Written as a negation so that NaN, which fails every comparison, is refused along with
  // negative numbers. The commands patience and pace rely on this check too.
  if (!seconds || !(*seconds >= 0)) throw StepFailed("this is no number of seconds: " + std::string(text));
  return *seconds;
}

void Flick(Driver& driver, std::string_view arguments) {
  constexpr float distance = 170;  // moves a list by the rows that it shows
  static const std::pair<std::string_view, Vec2> directions[] = {
      {"left", {-distance, 0}}, {"right", {distance, 0}}, {"up", {0, distance}}, {"down", {0, -distance}}};
  // The control has to be a single word here, because all that follows the first space is compared
  // with the directions.
  auto [control, wanted] = SplitFirst(arguments);
  for (auto& [direction, pixels] : directions)
    if (direction == wanted) return driver.Flick(control, pixels);
  throw StepFailed("the directions are left, right, up and down");
}

void Type(Driver& driver, std::string_view arguments) {
  // With a keyboard open the whole text is written, so "type hello world" keeps both words.
  // Otherwise the first word names the field, which is pressed to open the keyboard.
  if (ScreenKeyboard::IsOpen()) return driver.Type(arguments);
  auto [field, text] = SplitFirst(arguments);
  driver.Type(field, text);
}

void Repeat(Driver& driver, std::string_view arguments) {
  // The spaces belong to the mark, so a longer word that contains it doesn't split the line. The
  // first match counts: "press Buy until Sold out" becomes "press Buy" and "Sold out".
  constexpr std::string_view until = " until ";
  const auto end = arguments.find(until);
  if (end == std::string_view::npos) throw StepFailed("it needs a text to wait for: repeat press Buy until Sold out");
  driver.Repeat(arguments.substr(0, end), arguments.substr(end + until.size()));
}

void Device(Driver& driver, std::string_view arguments) {
  static const std::pair<std::string_view, std::variant<bool PlatformDevice::*, std::string PlatformDevice::*>>
      settings[] = {{"canMakePayments", &PlatformDevice::canMakePayments},
                    {"hasPermissions", &PlatformDevice::hasPermissions},
                    {"clipboard", &PlatformDevice::clipboard},
                    {"notificationId", &PlatformDevice::notificationId},
                    {"pushToken", &PlatformDevice::pushToken},
                    {"unfinishedPurchase", &PlatformDevice::unfinishedPurchase}};
  auto [name, text] = SplitFirst(arguments);
  // Messages come before settings, so a name known as both would be sent. The frame afterwards
  // gives the game a turn with the message before the next command.
  if (auto message = FromText<PlatformMessage>(name)) {
    PlatformFeed::Send(*message, std::string(text));
    return driver.Frame();
  }
  // Grows while the settings are searched, and is complete only when none of them matched, which
  // is when the error needs it. A missing name ends there too and so lists everything.
  std::string known;
  for (auto& [setting, member] : settings) {
    known += " " + std::string(setting);
    if (setting != name) continue;
    // Only the exact text "true" switches a flag on; anything else, even no text, switches it off.
    if (auto* flag = std::get_if<bool PlatformDevice::*>(&member))
      PlatformFeed::Device().** flag = text == "true";
    else
      PlatformFeed::Device().*std::get<std::string PlatformDevice::*>(member) = text;
    return;
  }
  for (auto& message : EnumNames(PlatformMessage())) known += " " + std::string(message.name);
  throw StepFailed("the device knows" + known);
}

// The commands of a file, one a line. It may run others.
std::string RunFile(Driver& driver, const std::string& file) {
  // Shared by all nested calls. Level lowers it again however the function is left, so a script
  // that fails doesn't use up depth for the next one.
  static int depth = 0;
  struct Level {
    Level() { ++depth; }
    ~Level() { --depth; }
  } level;
  // Sixteen files may be open within each other; the seventeenth is taken for an endless circle.
  if (depth > 16) throw StepFailed(file + " runs itself");
  const auto script = ReadFile(file);
  if (!script) throw StepFailed("the file cannot be read: " + file);
  std::string answers;
  int number = 0;
  for (const std::string& line : Split(*script, "\n")) {
    // Empty lines and remarks count too, so the number in an error fits the file as an editor
    // shows it.
    ++number;
    const std::string command = Trim(line);
    if (command.empty() || command.starts_with('#')) continue;
    // After a quit the remaining lines are passed over without an error.
    if (Application::IsQuitting()) break;
    try {
      answers += driver.Run(command);
    } catch (const StepFailed& failure) {
      // Each level puts its own place in front, so a failure in a nested file reads from the
      // outermost script inwards. The answers gathered until then are lost.
      throw StepFailed(file + ", line " + std::to_string(number) + ": " + failure.what());
    }
  }
  return answers;
}

std::string Help() {
  std::string text;
  for (auto& command : Commands()) {
    std::string usage = std::string(command.name) + " " + std::string(command.arguments);
    // Pads to 24 columns; the maximum keeps resize from cutting off a longer usage.
    usage.resize(std::max<std::size_t>(usage.size(), 24), ' ');
    text += "  " + usage + " " + std::string(command.help) + "\n";
  }
  return text;
}
}  // namespace

std::span<const Command> Commands() {
  // Static, because the returned span points into it.
  static constexpr Command commands[] = {
      {"press", "CONTROL", "touch a control: its name, or the end of its path",
       [](auto& driver, auto control, auto&) { driver.Press(control); }},
      {"long-press", "CONTROL", "touch it for a second",
       [](auto& driver, auto control, auto&) { driver.Press(control, 1); }},
      {"press-two", "CONTROL", "touch it with two fingers",
       [](auto& driver, auto control, auto&) { driver.Press(control, 0.08f, true); }},
      {"hold", "CONTROL", "keep a finger on it until release",
       [](auto& driver, auto control, auto&) { driver.Hold(control); }},
      {"release", "", "lift the finger", [](auto& driver, auto, auto&) { driver.Release(); }},
      {"flick", "CONTROL DIRECTION", "the directions are left, right, up and down",
       [](auto& driver, auto text, auto&) { Flick(driver, text); }},
      {"type", "[FIELD] TEXT", "write into a field; without one into the open keyboard",
       [](auto& driver, auto text, auto&) { Type(driver, text); }},
      {"back", "", "the back key of the device", [](auto& driver, auto, auto&) { driver.Back(); }},
      {"wait", "SECONDS", "let time pass", [](auto& driver, auto text, auto&) { driver.Wait(ToSeconds(text)); }},
      {"expect", "TEXT", "wait until the screen shows it, and fail if it never does",
       [](auto& driver, auto text, auto&) { driver.Expect(text); }},
      {"gone", "TEXT", "wait until the screen no longer shows it",
       [](auto& driver, auto text, auto&) { driver.ExpectGone(text); }},
      {"repeat", "COMMAND until TEXT", "again and again, until the screen shows the text",
       [](auto& driver, auto text, auto&) { Repeat(driver, text); }},
      {"patience", "SECONDS", "how long a command waits for what it needs",
       [](auto& driver, auto text, auto&) { driver.patience = ToSeconds(text); }},
      {"pace", "NUMBER", "of the time between commands: 1 is the real one, 0 stops it",
       [](auto& driver, auto text, auto&) { driver.pace = ToSeconds(text); }},
      {"run", "FILE", "the commands of a file, one a line",
       [](auto& driver, auto file, auto& answer) { answer = RunFile(driver, std::string(file)); }},
      {"picture", "FILE", "draw the screen into a PNG file",
       [](auto& driver, auto file, auto&) {
         // The function for pictures may be unset, which fails in the same way as a picture that
         // can't be written.
         if (!driver.picture || !driver.picture(std::string(file))) throw StepFailed("no picture could be written");
       }},
      {"record", "[FILE]", "write what is heard into a WAV file, until the next record",
       [](auto& driver, auto file, auto&) {
         if (!driver.record || !driver.record(std::string(file))) throw StepFailed("no sound could be written");
       }},
      {"heard", "", "the sounds that have begun since the last time",
       [](auto& driver, auto, auto& answer) { answer = Join(std::exchange(driver.heard, {}), "\n") + "\n"; }},
      {"show", "", "the screen once more", [](auto&, auto, auto& answer) { answer = TextScreen::Text(); }},
      {"tree", "[OBJECT]", "the objects and their components",
       [](auto&, auto name, auto& answer) { answer = TextScreen::Tree(name); }},
      {"device", "[NAME] [TEXT]", "answer for the device; without a name the names",
       [](auto& driver, auto text, auto&) { Device(driver, text); }},
      {"tilt", "SPEED", "turn the device in the hands, in radians a second",
       [](auto&, auto text, auto&) {
         // Not ToSeconds, as a negative speed is allowed and turns the device the other way.
         const auto speed = TryParse<float>(text);
         if (!speed) throw StepFailed("this is no speed: " + std::string(text));
         InputFeed::Tilt({.isEnabled = true, .rotationRateX = *speed});
       }},
      {"help", "", "this list", [](auto&, auto, auto& answer) { answer = Help(); }},
      {"quit", "", "end the client", [](auto&, auto, auto&) { Application::Quit(); }},
  };
  return commands;
}

std::string Driver::Run(std::string_view line) {
  static const std::pair<std::string_view, std::string_view> shortcuts[] = {
      {"?", "help"}, {"q", "quit"}, {"exit", "quit"}};
  auto [name, arguments] = SplitFirst(line);
  // Goes on after a match, which does no harm as long as no meaning is itself a shortcut.
  for (auto& [shortcut, meaning] : shortcuts)
    if (name == shortcut) name = meaning;
  for (auto& command : Commands()) {
    if (command.name != name) continue;
    // Refuses a lone "press" and shows its usage, while a lone "type" passes because its arguments
    // begin with a bracket. The test for empty arguments must come before the look at their first
    // character. What follows a command without arguments is ignored.
    if (arguments.empty() && !command.arguments.empty() && command.arguments[0] != '[')
      throw StepFailed(std::string(name) + " " + std::string(command.arguments) + ": " + std::string(command.help));
    std::string answer;
    command.run(*this, arguments, answer);
    return answer;
  }
  throw StepFailed("there is no command " + std::string(name) + "; help lists them");
}
