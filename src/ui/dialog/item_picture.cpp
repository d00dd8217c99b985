#include "ui/dialog/item_picture.hpp"

#include "framework/scene/scene.hpp"

Task CoShowItemPicture(Handle<AtlasSprite> sprite, ItemIconManager::TargetID target, uint64_t icon,
                       Parameter::Item::MasterNO item, int asks) {
  constexpr float TimeOut = 10;
  Scene::itemIconManager->OrderAddItemIcon(target, icon, false, item.Kind, item.Type, TimeOut);
  Texture* texture = nullptr;
  for (int asked = 0; !texture && asked < asks; ++asked) {
    co_await Seconds(0.01f);
    texture = Scene::itemIconManager->Receipt(target, icon);
  }
  if (texture) sprite->ShowTexture(*texture);
  sprite->object->SetActive(true);
}
