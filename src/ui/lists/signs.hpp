#pragma once
#include <string>
#include <vector>

#include "engine/control.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"

// Small pictures of the atlas that say it all, side by side. The words are for whoever doesn't see them.
class Signs : public Component, public PicturedText {
 public:
  static constexpr float PerLine = 9;

  void Show(const std::vector<std::string>& pictures, std::string words = "") {
    words_ = std::move(words);
    while (pictures_.size() < pictures.size())
      pictures_.push_back(object->Demand<AtlasSprite>("Picture" + std::to_string(pictures_.size())));
    count_ = pictures.size();
    for (std::size_t i = 0; i < pictures_.size(); ++i) {
      pictures_[i]->object->SetActive(i < count_);
      if (i < count_) pictures_[i]->SetIdentifier(pictures[i]);
    }
  }
  std::size_t Count() const { return count_; }
  const std::string& At(std::size_t place) const { return pictures_.at(place)->atlasIdentifier; }
  std::string ShownText() const override { return words_; }

 private:
  std::vector<Handle<AtlasSprite>> pictures_;
  std::size_t count_ = 0;
  std::string words_;
};

// A text with small pictures of what it speaks of.
struct PicturedLine : Component {
  Child<TextMesh> text{this, "Text"};
  Child<Signs> signs{this, "Signs"};
};
