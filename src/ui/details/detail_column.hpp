#pragma once
#include <string>
#include <vector>

#include "engine/text_mesh.hpp"
#include "ui/lists/block_stack.hpp"
#include "ui/ui_button.hpp"

// The column in which the details of an item or chip stand. Most of it are lines of figures:
//   column.Line({{"Level", "12"}, {"MaxLevel", "30"}});
class DetailColumn : public BlockStack {
 public:
  // A number is shown with the name of its object before it.
  struct Figure {
    std::string name;
    std::string text;                     // may have several lines
    std::string icon = {};                // stands before it
    float size = 1;                       // of its letters
    std::vector<std::string> signs = {};  // seen in place of the text
    int framed = -1;                      // which of the signs stands out
  };
  using Figures = std::vector<Figure>;

  using BlockStack::BlockStack;
  void Line(const Figures& figures);  // of those that have a text; none without any
  void Lines(const Figures& figures, std::size_t perLine);
  // With a button, whose name the screen gets.
  void ButtonLine(const std::string& button, const Figures& figures);
};

// What stands in the column. Others are declared where they are used.
struct FigureLine : Component {
  static constexpr float RowHeight = 24, Margin = 20;
  float Fill(const DetailColumn::Figures& figures);
};
struct ButtonFigureLine : FigureLine {
  float Fill(const std::string& button, const DetailColumn::Figures& figures);
};
