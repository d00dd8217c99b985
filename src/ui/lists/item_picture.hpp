#pragma once
#include <cstdint>
#include <string>

#include "engine/declared.hpp"
#include "model/item/common_data.hpp"
#include "resources/item_icon_manager.hpp"
#include "ui/atlas_sprite.hpp"

// Which picture an item has. Only chips have a large one.
ItemIconManager::Picture PictureOf(const Parameter::Item::MasterNO& item, uint64_t icon, bool isLarge = false);
inline ItemIconManager::Picture PictureOf(const Parameter::Item::CommonData& item, bool isLarge = false) {
  return PictureOf(item, item.IconID, isLarge);
}

// Waits for the picture and shows it. When it cannot be had the sprite appears as it is.
Task CoShowItemPicture(Handle<AtlasSprite> sprite, ItemIconManager::Picture picture);

// The picture of an item on a card. While the card is hidden it waits for nothing.
class ItemPicture : public Component {
 public:
  Child<AtlasSprite> icon{this, ""};
  Child<SceneObject> loading{this, "IconLoading", Hidden};
  static constexpr uint64_t Secret = UINT64_MAX;  // the icon of what the player must not see yet
  std::string placeholder = "d_0138";             // until it has come; chips have "d_0135"

  void Show(const ItemIconManager::Picture& picture);
  void Show(const Parameter::Item::CommonData& item,
            bool isLarge = false);  // money too, whose pictures come with the interface
  void Clear();                     // there is no item any more

  const std::string& GetItemName() const { return itemName_; }  // empty if it is a secret or not known here
  int GetRarity() const { return rarity_; }                     // 0 if it is a secret or not known here
  const ItemIconManager::Picture& GetPicture() const { return picture_; }
  bool IsLoading() const { return load_.IsRunning(); }
  bool IsDrawn() const;  // somebody has drawn it, and it is there: cards then do without the name

  void OnBuilt() override;
  void OnActivated() override;

 private:
  void ShowPart(std::string_view identifier);  // of the interface's atlas
  void ShowAtOnce(std::string_view identifier);
  Task CoLoad();

  Handle<Texture> atlas_;

  std::string itemName_;
  int rarity_ = 0;
  ItemIconManager::Picture picture_;
  Ticket load_;
  bool isShown_ = true;
};
