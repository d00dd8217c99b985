#pragma once
#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

// Takes lines and prints texts without ever waiting for a line.
class Console {
 public:
  virtual ~Console() = default;
  virtual std::optional<std::string> Line() = 0;  // none when there is none yet
  virtual bool IsOver() const = 0;                // no line will come any more
  virtual bool DropLine() { return false; }       // that is half typed; false when there is none
  virtual void Print(std::string_view text) = 0;
  virtual void Show(const std::string& screen) { Print("\n" + screen); }
};

// The standard input and output. With a script its lines come instead of the input's.
class PipeConsole : public Console {
 public:
  explicit PipeConsole(const std::string* script);
  std::optional<std::string> Line() override;
  bool IsOver() const override { return isInputOver_ && text_.empty(); }
  void Print(std::string_view text) override;

 private:
  std::string text_;
  bool isInputOver_;
};

// A person at a terminal, who edits a line while the screen changes above it. One at a time.
class PromptConsole : public Console {
 public:
  PromptConsole();
  ~PromptConsole() override;
  std::optional<std::string> Line() override;
  bool IsOver() const override;
  bool DropLine() override;
  void Print(std::string_view text) override;     // below the screen
  void Show(const std::string& screen) override;  // in place of the last one, as much of it as fits

 private:
  void Paint() const;
  std::string screen_;
  std::deque<std::string> said_;  // the last lines
};
