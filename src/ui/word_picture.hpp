#pragma once
#include <algorithm>
#include <cctype>
#include <string>
#include <vector>

#include "engine/control.hpp"
#include "ui/atlas_sprite.hpp"

// Pictures that say something, and the words for it as long as nobody has drawn them.
class WordPicture : public Component, public PicturedText {
 public:
  void Show(const std::vector<std::string>& pictures, std::string words) {
    words_ = std::move(words);
    wanted_ = pictures.empty() ? "" : pictures.back();
    object->SetActive(true);
    for (std::size_t i = 0; i < pictures_.size(); ++i) {
      pictures_[i]->object->SetActive(i < pictures.size());
      if (i < pictures.size()) pictures_[i]->SetIdentifier(pictures[i]);
    }
  }
  std::string ShownText() const override { return words_; }
  std::string Wanted() const { return wanted_; }  // the name of the last picture, which lies before the others
  // "QUEST CLEAR" deserves to be larger and brighter than what is told. Scripts without capitals are only told.
  bool IsCheer() const {
    constexpr std::size_t shortest = 4;
    constexpr unsigned char beyondAscii = 0x80;
    return words_.size() >= shortest && std::ranges::none_of(words_, [](unsigned char letter) {
             return std::islower(letter) || letter >= beyondAscii;
           });
  }

 private:
  Children<AtlasSprite> pictures_{this, "Picture", 2, Hidden};
  std::string words_, wanted_;
};
