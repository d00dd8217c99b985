/*
 * Runs the loop between whoever gives the commands and the client. Each round takes a line from
 * the console and has the driver carry it out, or lets a frame pass when there is none, and then
 * prints the news. A person sees the screen when a look between commands finds it changed; a
 * script or a pipe sees a new one after a step or once it has come to rest. Both compare with
 * shown_, the screen printed last.
 */
#include "terminal/terminal.hpp"

#include <cctype>
#include <csignal>
#include <memory>
#include <mutex>
#include <unistd.h>
#include <utility>

#include "base/log.hpp"
#include "base/text.hpp"
#include "engine/application.hpp"
#include "engine/platform.hpp"
#include "terminal/console.hpp"
#include "terminal/driver.hpp"
#include "terminal/screen.hpp"

namespace {
// Clocks and countdowns alone are no news.
std::string WithoutDigits(std::string text) {
  // Both "0:59" and "0:58" become ":" and so compare as equal.
  std::erase_if(text, [](unsigned char character) { return std::isdigit(character); });
  return text;
}

class Session {
 public:
  Session(Driver& driver, const std::string* script) : driver_(driver), isScript_(script) {
    isPerson_ = !script && isatty(STDIN_FILENO) && isatty(STDOUT_FILENO);
    if (isPerson_) {
      driver.patience = 1;
      console_ = std::make_unique<PromptConsole>();
      // They would tear the line that the person types, and they may come from other threads.
      LogErrorsTo([this](std::string_view text) {
        std::lock_guard lock(errorsMutex_);
        if (text.starts_with("not built yet"))
          ++unbuilt_;
        else
          errors_ += "error: " + std::string(text) + "\n";
      });
      struct sigaction interrupt {};
      interrupt.sa_handler = [](int signal) {
        // A second interrupt, while the first hasn't been taken yet, ends the process through the
        // default action.
        if (Driver::Interrupt()) return;
        std::signal(signal, SIG_DFL);  // the client hangs
        std::raise(signal);
      };
      sigaction(SIGINT, &interrupt, nullptr);
    } else {
      console_ = std::make_unique<PipeConsole>(script);
      driver.onWaiting = [this](auto& what) { console_->Print("(waiting for " + what + ")\n"); };
    }
  }
  // Both callbacks hold this session, so they must be gone before its members are.
  ~Session() {
    LogErrorsTo(nullptr);
    driver_.onWaiting = nullptr;
  }

  int Run() {
    driver_.RealFrame();
    ShowScreen(Screen());
    if (isPerson_) console_->Print("\nhelp lists the commands, Tab completes them.\n");
    while (!Application::IsQuitting() && !console_->IsOver() && !(isScript_ && hasFailed_)) {
      if (auto line = console_->Line())
        Step(Trim(*line));
      else
        Idle();
      ShowNews();
      // An interrupt that no command has taken ends up here and quits the client unless DropLine
      // returns true.
      if (Driver::TakeInterrupt() && !console_->DropLine()) Application::Quit();
    }
    // Unlike a script, piped commands run on after a failure, yet the status is still 1.
    return hasFailed_ && !isPerson_;
  }

 private:
  std::string Screen() {
    std::lock_guard lock(errorsMutex_);
    return TextScreen::Text() +
           (unbuilt_ > 0 ? "  (asked for, but not built yet: " + std::to_string(unbuilt_) + ")\n" : "");
  }

  void Step(const std::string& line) {
    // Comments and empty lines count too, so that the number in a failure fits the script's text.
    ++lineNumber_;
    if (line.starts_with('#') || (line.empty() && !isPerson_)) return;
    if (!isPerson_) console_->Print("> " + line + "\n");
    try {
      std::string answer = line.empty() ? TextScreen::Text() : driver_.Run(line);
      console_->Print(answer);
      // After a command that said nothing, even a changed digit is reason enough to show the
      // screen.
      isAfterStep_ = answer.empty();
    } catch (const StepFailed& failure) {
      hasFailed_ = true;
      console_->Print((isScript_ ? "line " + std::to_string(lineNumber_) + ": " : "") + failure.what() + "\n");
    }
    if (!isPerson_) ShowScreenIfNew();
  }

  void Idle() {
    constexpr int framesBetweenLooks = 6;
    const bool hasPassed = driver_.PassTime();
    if (isPerson_ && (!hasPassed || frames_ % framesBetweenLooks == 0))
      if (std::string now = Screen(); now != shown_) ShowScreen(now);
    if (!hasPassed || ++frames_ % framesBetweenLooks != 0 || isPerson_) return;
    // Two looks, six frames apart, must agree but for their digits before the screen counts as at
    // rest.
    std::string before = std::exchange(seen_, WithoutDigits(TextScreen::Text()));
    if (seen_ == before) ShowScreenIfNew();  // not while it moves
  }

  // What the screen does not show.
  void ShowNews() {
    std::string news;
    {
      std::lock_guard lock(errorsMutex_);
      // Swapped out under the lock and printed after it, so that a thread that logs needn't wait
      // for the console.
      news.swap(errors_);
    }
    if (std::string address = std::exchange(PlatformFeed::Device().browserAddress, ""); !address.empty())
      news += "The game opens this page in the browser: " + address + "\n";
    if (!news.empty()) console_->Print(news);
  }

  void ShowScreenIfNew() {
    std::string now = TextScreen::Text();
    if (isAfterStep_ ? now != shown_ : WithoutDigits(now) != WithoutDigits(shown_)) ShowScreen(now);
    isAfterStep_ = false;
  }

  void ShowScreen(const std::string& screen) {
    shown_ = screen;
    console_->Show(screen);
  }

  Driver& driver_;
  std::unique_ptr<Console> console_;
  const bool isScript_;
  bool isPerson_ = false, hasFailed_ = false, isAfterStep_ = false;
  int lineNumber_ = 0, frames_ = 0;
  std::string shown_, seen_;
  // Guards errors_ and unbuilt_, which the log callback writes.
  std::mutex errorsMutex_;
  std::string errors_;
  int unbuilt_ = 0;
};
}  // namespace

int RunTerminal(Driver& driver, const std::string* script) { return Session(driver, script).Run(); }
