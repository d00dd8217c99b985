/*
 * Orders the picture of an item once, then asks for it until it has come or the number of asks is
 * used up.
 */
#include "ui/dialog/item_picture.hpp"

#include "framework/scene/scene.hpp"

Task CoShowItemPicture(Handle<AtlasSprite> sprite, ItemIconManager::TargetID target, uint64_t icon,
                       Parameter::Item::MasterNO item, int asks) {
  const ItemIconManager::Picture picture{target, icon, item.Kind, item.Type};
  Scene::itemIconManager->OrderAddItemIcon(picture);
  Texture* texture = nullptr;
  // Each ask follows a wait of 0.01 seconds, so the usual 100 take at least a second. With 0 asks
  // the sprite is shown at once.
  for (int asked = 0; !texture && asked < asks; ++asked) {
    co_await Seconds(0.01f);
    texture = Scene::itemIconManager->Receipt(picture);
  }
  if (texture) sprite->ShowTexture(*texture);
  sprite->object->SetActive(true);
}
