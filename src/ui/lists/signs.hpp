#pragma once
#include <string>
#include <vector>

#include "engine/control.hpp"
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"

// Small pictures of the atlas that say it all, side by side: medals, elements, the dice of a throw. The words are for
// whoever doesn't see them.
class Signs : public Component, public PicturedText {
 public:
  static constexpr std::size_t PerLine = 9;

  float size = 1;  // of each

  void Show(std::vector<std::string> pictures, std::string words = "", int framed = -1) {
    pictures_ = std::move(pictures);
    words_ = std::move(words);
    framed_ = framed;
  }
  const std::vector<std::string>& Pictures() const { return pictures_; }
  int Framed() const { return framed_; }  // the one that stands out; -1 for none
  std::string ShownText() const override { return words_; }

 private:
  std::vector<std::string> pictures_;
  std::string words_;
  int framed_ = -1;
};

// A text with small pictures of what it speaks of.
struct PicturedLine : Component {
  Child<TextMesh> text{this, "Text"};
  Child<Signs> signs{this, "Signs"};
};
