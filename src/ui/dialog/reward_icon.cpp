#include "ui/dialog/reward_icon.hpp"

#include "base/number.hpp"
#include "framework/scene/scene.hpp"
#include "state/item_names.hpp"
#include "ui/lists/item_picture.hpp"

std::optional<uint64_t> IconOf(const std::string& received) {
  const auto icon = TryParse<uint64_t>(received);
  return icon && *icon != 0 ? icon : std::nullopt;
}

Task RewardIcon::CoShow(Item item) {
  using Definition::Item::KindID;
  const auto masterNo = ItemSerializer::MasterNO::LongToMasterNO(item.masterNo);
  if (masterNo.Kind == KindID::Corran) {
    chip->SetIdentifier("ui_item_corran");
    chip->object->SetActive(true);
  } else if (item.icon) {
    chipName->text = LobbyUtility::GetMultiLineName(LobbyUtility::GetItemName(item.masterNo, item.count, false), 5);
    chip->SetIdentifier(masterNo.Kind == KindID::Chip ? "d_0135" : "d_0138");
    const auto picture = PictureOf(masterNo, *item.icon);
    co_await CoShowItemPicture(chip, picture);
    chipName->object->SetActive(!Scene::itemIconManager->Receipt(picture));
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
