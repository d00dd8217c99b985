#include "ui/lists/item_picture.hpp"

#include "framework/scene/scene.hpp"
#include "resources/icon_target.hpp"

ItemIconManager::Picture PictureOf(const Parameter::Item::MasterNO& item, uint64_t icon, bool isLarge) {
  const bool isReboot = ItemSerializer::CommonData::IsRebootItem(item);
  const auto target = isReboot ? ItemIconManager::TargetID::RebootOnly : GetTargetID(item.Kind, isLarge);
  return {target, icon, item.Kind, item.Type};
}

Task CoShowItemPicture(Handle<AtlasSprite> sprite, ItemIconManager::Picture picture) {
  Scene::itemIconManager->OrderAddItemIcon(picture);
  while (Scene::itemIconManager->IsLoading(picture)) co_await NextFrame();
  if (Texture* texture = Scene::itemIconManager->Receipt(picture)) sprite->ShowTexture(*texture);
  sprite->object->SetActive(true);
}

void ItemPicture::Show(const ItemIconManager::Picture& picture) {
  if (picture == picture_) return;  // it is there or on its way
  picture_ = picture;
  isShown_ = false;
  icon->SetIdentifier(placeholder);
  if (IsRunning()) OnActivated();
}

void ItemPicture::OnActivated() {
  load_.Stop();
  if (!isShown_) load_ = Run(CoLoad());
}

Task ItemPicture::CoLoad() {
  loading->SetActive(true);
  co_await CoShowItemPicture(icon, picture_);
  loading->SetActive(false);
  isShown_ = true;
}
