#pragma once
#include <memory>

#include "resources/asset.hpp"
#include "ui/sprite.hpp"

// A downloaded picture as high as the screen: a companion, or what lies behind a window.
class LargePicture : public Component {
 public:
  TaskOf<bool> CoShow(Asset asset);  // false: there is none
  TaskOf<bool> CoShowCompanion(int gearmaidID);
  void ShowCompanion(int gearmaidID) { Run(CoFollow(gearmaidID)); }  // as soon as it has come

 private:
  Task CoFollow(int gearmaidID) { co_await CoShowCompanion(gearmaidID); }

  Child<Sprite> sprite_{this, ""};
  std::unique_ptr<Texture> texture_;
};
