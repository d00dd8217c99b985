#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "resources/resource_ware_house.hpp"
#include "ui/floating.hpp"
#include "ui/sprite.hpp"

class EnemyAct;

// Names a raid boss when it appears, with a picture if there is one, and says what kind it is of.
class RaidTitle : public Floating {
 public:
  Task CoShow(const EnemyAct& boss, float seconds);

 private:
  Child<TextMesh> kind_{this, "Kind", Hidden}, name_{this, "Name", Hidden};
  Child<Sprite> picture_{this, "NamePicture", Hidden};
  std::unique_ptr<Texture> texture_;
};
