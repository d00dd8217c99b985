#pragma once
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
  virtual void Print(std::string_view text) = 0;
};

// The standard input and output; `text` comes before what is read, and nothing is read when the input is closed.
class PipeConsole : public Console {
 public:
  explicit PipeConsole(std::string text = "", bool isInputOver = false);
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
  void Print(std::string_view text) override;
};
