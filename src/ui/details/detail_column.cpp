/*
 * Builds lines of figures as scene objects below the line's own object. Line drops the figures
 * without a text and adds a FigureLine for the rest, while Lines cuts a longer list into such
 * lines. The Fill methods create the objects and return the height of the line.
 */
#include "ui/details/detail_column.hpp"

#include <algorithm>

#include "ui/lists/signs.hpp"

float FigureLine::Fill(const DetailColumn::Figures& figures) {
  std::ptrdiff_t rows = 1;
  for (auto& [name, text, icon, size, signs, framed] : figures) {
    SceneObject* place = object;
    if (!icon.empty()) {  // which stands closer to its text than the next figure
      place = SceneObject::New(name + "Line", object);
      SceneObject::New("Icon", place)->Add<Signs>()->Show({icon});
    }
    SceneObject* figure = SceneObject::New(name, place);
    if (signs.empty()) {
      auto* mesh = figure->Add<TextMesh>();
      mesh->text = text;
      mesh->characterSize = size;
    } else {
      figure->Add<Signs>()->Show(signs, text, framed);
    }
    // The figure with the most rows decides: a text with two line breaks has three, which gives 3
    // * 24 + 20 = 92.
    rows = std::max(rows, std::ranges::count(text, '\n') + 1);
  }
  return static_cast<float>(rows) * RowHeight + Margin;
}

float ButtonFigureLine::Fill(const std::string& button, const DetailColumn::Figures& figures) {
  SceneObject::New(button, object)->Add<UIButton>();
  constexpr float buttonHeight = 56;
  // One row is 44 high, less than the button, so the line gets 56; two rows need 68.
  return std::max(FigureLine::Fill(figures), buttonHeight);
}

void DetailColumn::Line(const Figures& figures) {
  std::vector<Figure> shown;
  std::ranges::copy_if(figures, std::back_inserter(shown), [](auto& figure) { return !figure.text.empty(); });
  if (!shown.empty()) Add<FigureLine>(shown);
}

// perLine must be above 0, or the loop would not advance. Seven figures by three make lines of 3,
// 3 and 1. Empty texts are dropped after the cut, so they shorten their own line and pull nothing
// up from the next.
void DetailColumn::Lines(const Figures& figures, std::size_t perLine) {
  for (std::size_t i = 0; i < figures.size(); i += perLine)
    Line({figures.begin() + static_cast<std::ptrdiff_t>(i),
          figures.begin() + static_cast<std::ptrdiff_t>(std::min(i + perLine, figures.size()))});
}

// Doesn't filter as Line does: without figures the line is still added for its button.
void DetailColumn::ButtonLine(const std::string& button, const Figures& figures) {
  Add<ButtonFigureLine>(button, figures);
}
