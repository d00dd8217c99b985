#pragma once
#include "engine/text_mesh.hpp"
#include "resources/resource_ware_house.hpp"
#include "ui/floating.hpp"
#include "ui/sprite.hpp"
#include "ui/word_picture.hpp"

class EnemyAct;

// The name of a raid boss when it appears, and above it what kind it is of. Not every boss has one.
class RaidTitle : public Floating {
 public:
  Task CoShow(const EnemyAct& boss, float seconds);

 private:
  Child<WordPicture> kind_{this, "Kind", Hidden};
  Child<TextMesh> name_{this, "Name", Hidden};  // as long as nobody has drawn it
  Child<Sprite> picture_{this, "NamePicture", Hidden};
  std::unique_ptr<Texture> texture_;
};
