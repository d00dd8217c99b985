#pragma once
#include "ui/lists/marks.hpp"
#include "ui/lists/outline.hpp"

// Small pictures beside each other, such as the dice of a throw. The words are for whoever doesn't see them.
class IconRow : public Component, public PicturedText {
 public:
  static constexpr int Most = 8;

  void Show(const std::vector<std::string>& identifiers, std::string words, int framed = -1) {
    words_ = std::move(words);
    for (int i = 0; i < Most; ++i) {
      ShowMark(*icons_[i], i < std::ssize(identifiers) ? identifiers[static_cast<std::size_t>(i)] : "");
      frames_[i]->color.a = i == framed ? 1 : 0;
    }
  }
  std::string ShownText() const override { return words_; }

 private:
  Children<AtlasSprite> icons_{this, "Icon", Most, Hidden};
  Children<Outline> frames_{this, "Icon", Most};
  std::string words_;
};
