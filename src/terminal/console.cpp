/*
 * Supplies command lines and prints answers, either through plain input and output or through a
 * line editor below a repainted screen. Both ask IsInputWaiting before they read, so the game's
 * loop can call Line between frames. PromptConsole keeps the editor's state in typed: TakeLine
 * fills it from within rl_callback_read_char, and Line then hands the result out once.
 */
#include "terminal/console.hpp"

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <cwchar>
#include <editline/readline.h>
#include <poll.h>
#include <sys/ioctl.h>
#include <termios.h>
#include <unistd.h>
#include <utility>
#include <vector>

#include "base/text.hpp"
#include "terminal/commands.hpp"
#include "terminal/screen.hpp"

namespace {
// A timeout of 0 returns at once. The end of the input counts as waiting too, so that the next
// read can notice it.
bool IsInputWaiting() {
  pollfd input{STDIN_FILENO, POLLIN, 0};
  return poll(&input, 1, 0) > 0;
}

// The line editor calls back plain functions.
struct {
  std::optional<std::string> line;
  bool isEditing = false, isOver = false;
  bool isBegun = false;  // before, the editor's buffer holds the last line
} typed;

// The editor passes null at the end of the input. The handler goes first, or a new prompt would
// appear before the command has run. The line was allocated for us and is freed after it has been
// copied.
void TakeLine(char* line) {
  rl_callback_handler_remove();
  typed.isEditing = false;
  typed.isOver = !line;
  if (!line) return;
  if (*line) add_history(line);
  typed.line = line;
  std::free(line);
}

// After a key that may be the first of several, such as Escape, the editor would wait for the next one, and the game
// and its window with it. What belongs together comes at once.
void WaitForNoKey() {
  termios mode;
  if (tcgetattr(STDIN_FILENO, &mode) != 0) return;
  mode.c_cc[VMIN] = mode.c_cc[VTIME] = 0;
  tcsetattr(STDIN_FILENO, TCSANOW, &mode);
}

// Completes the first word to a command, the others to a control.
char* Complete(const char* begin, int index) {
  // The editor asks with index 0, 1, 2 and so on until it gets null, so the list is built at 0 and
  // kept between calls. It frees each name itself, hence the copies.
  static std::vector<std::string> names;
  if (index == 0) {
    names.clear();
    if (std::strchr(rl_line_buffer + std::strspn(rl_line_buffer, " "), ' ')) {
      for (auto& control : TextScreen::Controls())
        if (control.acceptsTouch) names.push_back(control.name);
    } else {
      for (auto& command : Commands()) names.emplace_back(command.name);
    }
    std::erase_if(names, [&](auto& name) { return !name.starts_with(begin); });
  }
  return index < static_cast<int>(names.size()) ? ::strdup(names[index].c_str()) : nullptr;
}
}  // namespace

// A script marks the input as over from the start, so the standard input is never read.
PipeConsole::PipeConsole(const std::string* script) : text_(script ? *script : ""), isInputOver_(script) {}

std::optional<std::string> PipeConsole::Line() {
  while (text_.find('\n') == text_.npos && !isInputOver_ && IsInputWaiting()) {
    char bytes[4096];
    ssize_t count = ::read(STDIN_FILENO, bytes, sizeof bytes);
    isInputOver_ = count <= 0;
    if (count > 0) text_.append(bytes, count);
  }
  auto end = text_.find('\n');
  // A last line without a line break is still handed out once the input is over.
  if (end == text_.npos && !(isInputOver_ && !text_.empty())) return std::nullopt;
  std::string line = text_.substr(0, end);
  text_.erase(0, end == text_.npos ? end : end + 1);
  return line;
}

void PipeConsole::Print(std::string_view text) {
  std::fwrite(text.data(), 1, text.size(), stdout);
  std::fflush(stdout);
}

PromptConsole::PromptConsole() {
  static char wordBreaks[] = " ";
  rl_completer_word_break_characters = wordBreaks;
  rl_completion_entry_function = Complete;
  rl_catch_signals = 0;
  rl_initialize();
  for (const char* waiting : {"bind ^R ed-unassigned", "bind ^S ed-unassigned", "bind ^V ed-unassigned"})
    rl_parse_and_bind(waiting);
}

PromptConsole::~PromptConsole() {
  if (typed.isEditing) rl_callback_handler_remove();
  std::puts("");
}

std::optional<std::string> PromptConsole::Line() {
  if (!typed.isEditing) {
    rl_callback_handler_install("> ", TakeLine);
    // Has to follow the installation, which sets the terminal's mode anew for each line.
    WaitForNoKey();
    typed.isBegun = false;
  }
  typed.isEditing = true;
  // TakeLine ends the loop by clearing isEditing; keys typed ahead stay for the next call.
  while (typed.isEditing && IsInputWaiting()) {
    rl_callback_read_char();
    typed.isBegun = true;
  }
  if (typed.line) said_.clear();  // about the last command
  return std::exchange(typed.line, std::nullopt);
}

bool PromptConsole::IsOver() const { return typed.isOver; }

bool PromptConsole::DropLine() {
  // Clearing isBegun makes a second call without a new key return false.
  if (!typed.isEditing || !std::exchange(typed.isBegun, false) || Trim(rl_line_buffer).empty()) return false;
  rl_replace_line(" ", 0);  // the editor takes no empty one
  Paint();
  return true;
}

namespace {
// The beginning of a line that has room in so many columns; characters of the Far East take two.
std::string Fitting(const std::string& line, int columns) {
  std::size_t end = 0;
  for (std::mbstate_t state{}; end < line.size();) {
    wchar_t character;
    std::size_t size = std::mbrtowc(&character, line.data() + end, line.size() - end, &state);
    // Broken or incomplete characters yield huge sizes, so this ends the line there.
    if (size == 0 || size > line.size()) break;
    columns -= std::max(::wcwidth(character), 0);
    if (columns < 0) break;
    end += size;
  }
  return line.substr(0, end);
}
}  // namespace

void PromptConsole::Print(std::string_view text) {
  for (auto& line : Split(Trim(text), "\n")) said_.push_back(line);
  Paint();
}

void PromptConsole::Show(const std::string& screen) {
  screen_ = screen;
  Paint();
}

void PromptConsole::Paint() const {
  winsize size{};
  if (ioctl(STDOUT_FILENO, TIOCGWINSZ, &size) != 0 || size.ws_row < 4) size = {24, 80, 0, 0};
  std::vector<std::string> lines = Split(Trim(screen_), "\n");
  // With 24 rows there is room for 22 lines. A screen of 30 and 10 messages get 15 and 7, the note
  // included; a screen of 5 leaves space for all 10.
  const std::size_t room = size.ws_row - 2,
                    said = std::min(said_.size(), std::max<std::size_t>(room / 3, room - std::min(room, lines.size())));
  if (lines.size() > room - said) {
    lines.resize(room - said - 1);
    lines.emplace_back("  ... (show prints everything)");
  }
  lines.insert(lines.end(), said_.end() - static_cast<std::ptrdiff_t>(said), said_.end());
  std::string text = "\033[H";
  for (auto& line : lines) text += Fitting(line, size.ws_col) + "\033[K\n";
  text += "\033[J";
  std::fwrite(text.data(), 1, text.size(), stdout);
  std::fflush(stdout);
  // The erasing above has also wiped the prompt.
  if (typed.isEditing) rl_forced_update_display();
}
