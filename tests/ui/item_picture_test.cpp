/*
 * Follows item pictures from an order at ItemIconManager to the texture on an ItemPicture card.
 * Loading takes frames, so the tests order first, let the driver run some frames and then ask for
 * the result with Receipt or look at the card's material. The manager is shared by the cards,
 * which is why the same texture can serve two of them and why large pictures are limited in
 * number.
 */
#include "ui/lists/item_picture.hpp"

#include "framework/scene/scene.hpp"
#include "ui/dialog_screen.hpp"

using ItemPictureTest = DialogScreen;

TEST_F(ItemPictureTest, ComesWhileItsCardIsSeen) {
  using Definition::Item::KindID;
  auto* card = SceneObject::New("Card")->Add<ItemPicture>();
  const auto picture = [&] { return card->icon->renderer->material.mainTexture; };
  Parameter::Item::CommonData item;
  item.Kind = KindID::Chip;
  item.IconID = 7;
  card->object->SetActive(false);
  // Show on an inactive card loads nothing yet, but the item is remembered: activating the card
  // below is enough to bring the picture.
  card->Show(item);
  driver.Frame();
  EXPECT_FALSE(picture());

  card->object->SetActive(true);
  for (int frame = 0; frame < 5; ++frame) driver.Frame();
  EXPECT_FALSE(card->loading->IsActive());
  ASSERT_TRUE(picture());
  EXPECT_EQ(picture()->name, "ChipSmall_7");
  EXPECT_FALSE(card->IsDrawn());
  // A texture without pixels does not count as drawn, even though the card already holds it.
  picture()->pixels.resize(1);
  EXPECT_TRUE(card->IsDrawn());

  // Another card shows the same picture, and goes without it.
  auto* other = SceneObject::New("Other")->Add<ItemPicture>();
  other->Show(item);
  // One frame is enough here, because the texture is already loaded and is handed out again.
  driver.Frame();
  EXPECT_EQ(other->icon->renderer->material.mainTexture.Get(), picture().Get());
  other->object->DestroyNow();
  EXPECT_TRUE(picture());
}

TEST_F(ItemPictureTest, ItemsWithoutAPictureHaveACommonOne) {
  using Definition::Item::KindID, Definition::Item::TypeID;
  using Picture = ItemIconManager::Picture;
  using enum ItemIconManager::TargetID;
  // The type picks the common icon, as with weapon types 18 and 19. A type without an icon of its
  // own falls back to one for its target, such as IconCommon_47 for charges of type 99. Enemies
  // have their own picture, named after the icon number.
  const std::pair<Picture, const char*> pictures[] = {
      {{Weapon, 5, KindID::Weapon, static_cast<TypeID>(18)}, "IconCommon_26"},
      {{Weapon, 5, KindID::Weapon, static_cast<TypeID>(19)}, "IconCommon_0"},
      {{Weapon, 5, KindID::Weapon, static_cast<TypeID>(1)}, "IconCommon_5"},
      {{ACShop, 5, KindID::Stack, static_cast<TypeID>(106)}, "IconCommon_36"},
      {{Charges, 5, KindID::Charges, static_cast<TypeID>(35)}, "IconCommon_45"},
      {{Charges, 5, KindID::Charges, static_cast<TypeID>(99)}, "IconCommon_47"},
      {{Charges, 5, KindID::Charges, static_cast<TypeID>(1)}, "IconCommon_36"},
      {{ChipSmall, 6010001}, "IconCommon_39"},
      {{RebootOnly, 5}, "IconCommon_51"},
      {{Enemy, 5}, "IconEnemy_5"}};
  ItemIconManager& icons = *Scene::itemIconManager;
  for (auto& [picture, name] : pictures) icons.OrderAddItemIcon(picture);
  // Right after the order the picture is either on its way or there; both are fine.
  EXPECT_TRUE(icons.IsLoading(pictures[9].first) || icons.Receipt(pictures[9].first));
  for (int frame = 0; frame < 30; ++frame) driver.Frame();
  for (auto& [picture, name] : pictures) EXPECT_EQ(icons.Receipt(picture)->name, name);
  EXPECT_FALSE(icons.Receipt({Enemy, 6}));
}

TEST_F(ItemPictureTest, OnlyTheLatestLargeOnesAreKept) {
  using enum ItemIconManager::TargetID;
  ItemIconManager& icons = *Scene::itemIconManager;
  icons.OrderAddItemIcon({ChipSmall, 1});
  // Orders one large picture more than may stay, so exactly the first has to go. The small one was
  // ordered even earlier and stays, as it takes no place among the large ones.
  for (uint64_t icon = 1; icon <= ItemIconManager::MostLarge + 1; ++icon) icons.OrderAddItemIcon({ChipLarge, icon});
  for (int frame = 0; frame < 60; ++frame) driver.Frame();
  EXPECT_TRUE(icons.Receipt({ChipSmall, 1}));
  EXPECT_FALSE(icons.Receipt({ChipLarge, 1}));
  EXPECT_TRUE(icons.Receipt({ChipLarge, 2}));
}
