#pragma once
#include <optional>

#include "ui/lists/list_window.hpp"

struct StoryLogLine : Component {
  static constexpr const char* Name = "Line";
  static constexpr float Height = 34;
  Child<TextMesh> text{this, "Text"};
};

// What has been said in a story so far, and what the player has chosen.
class StoryLog : public ListWindow<StoryLogLine> {
 public:
  static constexpr int NoChoice = -1;

  // A step that is told again is listed once, and again with the next answer after it.
  void Add(int step, const std::string& speaker, const std::vector<std::string>& lines, int choice = NoChoice);
  void Open();

 private:
  struct Entry {
    int step, choice;
    std::vector<std::string> lines;
  };
  std::vector<std::string> LinesOf(const std::string& speaker, std::vector<std::string> lines, int choice) const;

  std::vector<Entry> entries_;
  std::optional<Entry> repeated_;
};
