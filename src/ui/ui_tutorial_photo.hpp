#pragma once
#include <array>

#include "ui/sprite.hpp"

// A picture as large as the screen.
class UITutorialPhoto : public Sprite {
 public:
  void SetPhoto(Texture* texture) {
    if (texture) Show(texture->name, texture);
  }
  // One that ships with the application.
  void SetPhoto(int index) {
    if (index >= 0 && index < std::ssize(PhotoMaterial)) Show(PhotoMaterial[index], nullptr);
  }

 private:
  static constexpr std::array PhotoMaterial{"tu_05_02_CharaCreate"};

  void Show(const std::string& name, Texture* texture);
};
