#include "ui/dialog/reward_icon.hpp"

#include <map>

#include "framework/scene/scene.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "ui/dialog/item_picture.hpp"

Task RewardIcon::CoShow(Item item, int asks) {
  using Definition::Item::KindID;
  using enum ItemIconManager::TargetID;
  static const std::map<KindID, ItemIconManager::TargetID> targets{
      {KindID::Weapon, Weapon},   {KindID::Stack, ACShop},
      {KindID::Addon, Addon},     {KindID::WeaponCamouflage, WeaponCamouflage},
      {KindID::Chip, ChipSmall},  {KindID::Charges, Charges},
      {KindID::Costume, Costume}, {KindID::Parts, Parts}};
  const auto masterNo = ItemSerializer::MasterNO::LongToMasterNO(item.masterNo);
  auto target = targets.find(masterNo.Kind);
  if (masterNo.Kind == KindID::Corran) {
    chip->SetIdentifier("ui_item_corran");
    chip->object->SetActive(true);
  } else if (target != targets.end() && item.icon != 0) {
    chipName->text = LobbyUtility::GetMultiLineName(LobbyUtility::GetItemName(item.masterNo, item.count, false), 5);
    chip->SetIdentifier(masterNo.Kind == KindID::Chip ? "d_0135" : "d_0138");
    co_await CoShowItemPicture(chip, target->second, item.icon, masterNo, asks);
    chipName->object->SetActive(
        !Scene::itemIconManager->Receipt({target->second, item.icon, masterNo.Kind, masterNo.Type}));
    if (item.rarity > 0) ShowRarity(item.rarity, masterNo.Kind == KindID::Weapon || masterNo.Kind == KindID::Addon);
  }
  loading->SetActive(false);
}

void RewardIcon::ShowRarity(int rarity, bool hasDigits) {
  rareIcon_->SetActive(hasDigits);
  rare1_->SetIdentifier("itemrare_" + std::to_string(rarity > 9 ? rarity / 10 : rarity));
  rare2_->SetIdentifier("itemrare_" + std::to_string(rarity % 10));
  rare2_->object->SetActive(rarity > 9);
  rarity7To9_->SetActive(rarity >= 7 && rarity <= 9);
  rarity10Over_->SetActive(rarity >= 10);
}
