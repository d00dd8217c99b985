#pragma once
#include <memory>

#include "resources/asset.hpp"
#include "ui/sprite.hpp"

// A downloaded picture as high as the screen, or a companion beside a window.
class LargePicture : public Component {
 public:
  float companionHeight = 420;

  TaskOf<bool> CoShow(Asset asset);  // false: there is none
  TaskOf<bool> CoShowCompanion(int gearmaidID);
  TaskOf<bool> CoShowCharacter(const std::string& name);  // of the stories, as large as a companion
  // As soon as the picture has come. Until then there is the shadow of whoever was there before.
  void ShowCompanion(int gearmaidID, Color tint = {});

  void OnActivated() override;

 private:
  Task CoFollow();
  TaskOf<bool> CoReceive(Asset asset, float height);

  Child<Sprite> sprite_{this, ""};
  std::unique_ptr<Texture> texture_;
  int awaited_ = 0;  // who comes
  Color tint_;
  Ticket following_;
};
