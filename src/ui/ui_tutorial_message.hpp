#pragma once
#include <string>
#include <vector>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/stretch_sprite.hpp"

// Pages of text in a window that grows downwards with their lines.
class UITutorialMessage : public Component {
 public:
  Child<StretchSprite> windowSprite{this, "Window"};
  Child<TextMesh> messageText{this, "Message"};

  void Setup(std::vector<std::string> pages);  // shows the first
  void NextText();
  bool IsExist() const { return pageCount_ < static_cast<int>(pages_.size()); }  // there is another page
  int PageCount() const { return pageCount_; }                                   // that have been shown

  void OnWake() override;

 private:
  std::vector<std::string> pages_;
  int pageCount_ = 0;
  float defaultScaleY_ = 0, defaultPositionY_ = 0;
};
