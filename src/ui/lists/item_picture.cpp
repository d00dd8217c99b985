/*
 * Finds and shows the picture of an item, either at once as a part of the atlas or as a texture
 * that the icon manager loads. An empty name from CommonSpriteOf means that loading is needed;
 * PictureOf then describes what to load and CoLoad waits for it behind the placeholder.
 * ItemPicture remembers in picture_ what was asked for and in isShown_ whether that is finished,
 * so that activation can resume an unfinished load.
 */
#include "ui/lists/item_picture.hpp"

#include "definitions/premium_currency.hpp"
#include "framework/scene/scene.hpp"
#include "resources/icon_target.hpp"
#include "state/wallet.hpp"

using Definition::Item::KindID;
using Definition::Item::TypeID;

namespace {
// Money has no picture of its own, nor has what only the sibling game knows.
std::string CommonSpriteOf(const Parameter::Item::MasterNO& item) {
  // Compared by its whole number, before any test of the kind.
  if (ItemSerializer::MasterNO::MasterNOToLong(item) == Wallet::AC) return ACiACCombineUtil::ACIconAssign;
  if (item.Index == ItemSerializer::CommonData::SpecialIndex &&
      (item.Kind == KindID::Weapon || item.Kind == KindID::PetEgg))
    return "ui_item_1019999";
  if (item.Kind == KindID::Corran) return "ui_item_corran";
  if (item.Kind != KindID::Charges) return "";
  switch (item.Type) {
    case TypeID::VeltraneBillingBonusPoint: return "ranking_itemicon";
    case TypeID::VeltraneBillingFun: return "b_icon_fun_large";
    case TypeID::VeltraneBillingPlumkinCoin: return "plumkincoin_large";
    case TypeID::VeltraneBillingVeltraneTrigger: return "triger_keyitem";
    case static_cast<TypeID>(34): return "rare_enemy_point_itemicon";  // points for rare enemies
    case static_cast<TypeID>(1):
    case static_cast<TypeID>(2):
    case static_cast<TypeID>(16): return "ui_item_category_36";  // sold in packs
    default: return "ui_item_category_22";
  }
}

ItemIconManager::TargetID TargetOf(const Parameter::Item::MasterNO& item, bool isLarge) {
  using enum ItemIconManager::TargetID;
  // Comes first because such an item goes to its own target whatever its kind.
  if (ItemSerializer::CommonData::IsRebootItem(item)) return RebootOnly;
  if (item.Kind == KindID::PetEgg) return PetEgg;
  if (item.Kind == KindID::Gadget) return Gadget;
  // Relies on the enum order: every type from Parfait to Jelly counts as candy.
  const bool isCandy = item.Kind == KindID::Stack && item.Type >= TypeID::Parfait && item.Type <= TypeID::Jelly;
  return isCandy ? PetCandy : GetTargetID(item.Kind, isLarge);
}
}  // namespace

ItemIconManager::Picture PictureOf(const Parameter::Item::MasterNO& item, uint64_t icon, bool isLarge) {
  return {TargetOf(item, isLarge), icon, item.Kind, item.Type};
}

Task CoShowItemPicture(Handle<AtlasSprite> sprite, ItemIconManager::Picture picture) {
  Scene::itemIconManager->OrderAddItemIcon(picture);
  while (Scene::itemIconManager->IsLoading(picture)) co_await NextFrame();
  // Without a texture the sprite keeps what it had, but it becomes active all the same.
  if (Texture* texture = Scene::itemIconManager->Receipt(picture)) sprite->ShowTexture(*texture);
  sprite->object->SetActive(true);
}

// Kept because a loaded texture takes the atlas's place in the material.
void ItemPicture::OnBuilt() { atlas_ = icon->renderer->material.mainTexture; }

void ItemPicture::ShowPart(std::string_view identifier) {
  // The identifier refers to the atlas, so that has to be back in the material first.
  icon->renderer->material.mainTexture = atlas_;
  icon->SetIdentifier(identifier);
  icon->ResetUV();
}

void ItemPicture::Show(const ItemIconManager::Picture& picture) {
  itemName_.clear();
  rarity_ = 0;
  if (picture == picture_) return;  // it is there or on its way
  picture_ = picture;
  isShown_ = false;
  ShowPart(placeholder);
  // When the component isn't running, OnActivated starts the load later.
  if (IsRunning()) OnActivated();
}

void ItemPicture::ShowAtOnce(std::string_view identifier) {
  // Otherwise a load still under way could finish later and cover this part.
  load_.Stop();
  loading->SetActive(false);
  // Forgotten so that Show doesn't take the same picture for present when it is asked for again.
  picture_ = {};
  isShown_ = true;
  ShowPart(identifier);
}

void ItemPicture::Clear() {
  itemName_.clear();
  rarity_ = 0;
  ShowAtOnce(placeholder);
}

void ItemPicture::Show(const Parameter::Item::CommonData& item, bool isLarge) {
  const std::string part = item.IconID == Secret ? placeholder : CommonSpriteOf(item);
  if (part.empty())
    Show(PictureOf(item, isLarge));
  else
    ShowAtOnce(part);
  const bool isSecret = item.IconID == Secret;
  // Set last, because the Show for pictures clears both fields.
  itemName_ = isSecret ? "" : item.Name;
  rarity_ = isSecret ? 0 : item.Rarity;
}

bool ItemPicture::IsDrawn() const {
  const Texture* texture = icon->renderer->material.mainTexture;
  // Only a loaded texture counts: the placeholder and other atlas parts do not, even when isShown_
  // is true.
  return isShown_ && texture && texture != atlas_ && !texture->pixels.empty();
}

void ItemPicture::OnActivated() {
  load_.Stop();
  // A load cut off halfway starts again here, while a finished one is left alone.
  if (!isShown_) load_ = Run(CoLoad());
}

Task ItemPicture::CoLoad() {
  loading->SetActive(true);
  co_await CoShowItemPicture(icon, picture_);
  loading->SetActive(false);
  // Set even when no texture came, so activation doesn't try the same picture again.
  isShown_ = true;
}
