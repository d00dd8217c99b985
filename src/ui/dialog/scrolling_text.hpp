/*
 * Breaks a text into lines and reserves their height in the scroll table. MakeRoom and CoShow both
 * go through Broken, so the height reserved matches the lines that appear later; a text set
 * without it could outgrow its room.
 */
#pragma once
#include "base/text.hpp"
#include "engine/text_mesh.hpp"
#include "ui/dialog/scroll_area.hpp"
#include "ui/player_text.hpp"

// A text that the player scrolls.
struct ScrollingText : ScrollArea {
  using ScrollArea::ScrollArea;
  Child<TextMesh> message{table, "DialogMessage"};

  static std::string Broken(std::string_view text) {
    constexpr int lineLength = 34;
    return PlayerText::BreakLines(text, lineLength);
  }
  float Height(int lines) const { return message->lineSpacing * 24 * static_cast<float>(lines); }
  void MakeRoom(int lines) { table->Add({message->object, {0, Height(lines)}}); }
  void MakeRoom(std::string_view text) { MakeRoom(LineCount(Broken(text))); }
  // For when the window stands still.
  Task CoShow(std::string text) {
    co_await Seconds(0.1f);
    message->text = Broken(text);
  }
};
