#include "scenes/story/story_log.hpp"

#include <algorithm>

std::vector<std::string> StoryLog::LinesOf(const std::string& speaker, std::vector<std::string> lines,
                                           int choice) const {
  constexpr const char *quote = "<color=#85ffff>", *answer = "<color=#E9A326>", *end = "</color>";
  if (speaker.empty()) {
    const bool isAfterSpeech = !entries_.empty() && !entries_.back().lines.back().empty();
    if (isAfterSpeech) lines.insert(lines.begin(), "");
    lines.emplace_back();
  } else {
    lines.front() = std::string(quote) + "「" + end + lines.front();
    lines.back() += std::string(quote) + "」" + end;
    for (std::size_t i = 0; i < lines.size(); ++i) lines[i] = (i == 0 ? "    " : "    \u3000") + lines[i];
    lines.insert(lines.begin(), quote + speaker + end);
  }
  if (choice != NoChoice)
    for (auto& line : lines) line = answer + line + end;
  return lines;
}

void StoryLog::Add(int step, const std::string& speaker, const std::vector<std::string>& lines, int choice) {
  const bool isKnown =
      std::ranges::any_of(entries_, [&](auto& entry) { return entry.step == step && entry.choice == choice; });
  if (!isKnown && choice != NoChoice && repeated_) entries_.push_back(*repeated_);
  repeated_.reset();
  Entry entry{step, choice, LinesOf(speaker, lines, choice)};
  if (isKnown)
    repeated_ = std::move(entry);
  else
    entries_.push_back(std::move(entry));
}

void StoryLog::Open() {
  std::vector<std::string> all;
  for (auto& entry : entries_) all.insert(all.end(), entry.lines.begin(), entry.lines.end());
  object->SetActive(true);
  const auto count = all.size();
  rows.Show(count, [all = std::move(all)](StoryLogLine& row, int i) { row.text->text = all[std::size_t(i)]; });
  list.viewport->ResetScrollEnd();
}
