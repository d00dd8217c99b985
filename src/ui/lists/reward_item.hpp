#pragma once
#include "engine/text_mesh.hpp"
#include "net/messages/item.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/marks.hpp"
#include "ui/ui_button.hpp"

// The picture of something that the player gets: an item, a chip or money, how rare it is and how many there are.
class RewardItem : public Component {
 public:
  // Before it is shown:
  bool isFramed = false;
  bool isRated = false;  // tells how rare it is, also of what is neither weapon nor unit

  Child<ItemPicture> picture{this, "Item", [](ItemPicture& part) { part.icon->pixelRatio = 1; }};  // beside its texts
  Child<GradeFrame> grade{picture, ""};
  Child<ItemPicture> frame{this, "Frame", Hidden};  // behind the picture; tells the kind and how rare it is
  Child<ChipRarityEffect> rarityEffect{this, "RarityEffect"};
  Child<RarityBadge> rarity{this, "Rarity"};
  Child<AtlasSprite> weaponType{this, "WeaponType", Hidden};
  Child<TextMesh> number{this, "Number"};

  void Show(const Parameter::Item::CommonData& item, int64_t count = 0);  // one of a kind needs none
};

// Set-up step of the button around it, which leads to its details. What has none isn't out of reach.
inline constexpr auto AroundReward = [](UIButton& button) {
  button.disableColor = {};
  button.isQuiet = true;
};

// The same for rows that may show anything.
inline constexpr auto Rated = [](RewardItem& item) { item.isRated = true; };

// Whether the player gets a number of it rather than this very item.
bool IsCounted(Definition::Item::KindID kind);
