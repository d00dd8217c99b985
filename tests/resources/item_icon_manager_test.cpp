/*
 * Loads more item icons than the manager keeps and checks that a picture in use stays while an old
 * unused one goes.
 */
#include "resources/item_icon_manager.hpp"

#include "engine/render.hpp"
#include "engine/scenes.hpp"
#include "resources/resource_test.hpp"

TEST_F(ResourceTest, PicturesThatNobodyShowsMakeRoom) {
  auto& icons = *SceneObject::New("Icons")->Add<ItemIconManager>();
  const auto picture = [](uint64_t icon) {
    return ItemIconManager::Picture{.target = ItemIconManager::TargetID::ChipSmall, .icon = icon};
  };
  const auto load = [&](uint64_t icon) {
    icons.OrderAddItemIcon(picture(icon));
    ASSERT_TRUE(RunUntil(engine, [&] { return !icons.IsLoading(picture(icon)); }));
  };
  load(1);
  SceneObject::New("Hidden card")->SetActive(false);
  // A material on an inactive object still counts as showing picture 1. Picture 2 hangs on
  // nothing, and receiving it below does not save it.
  Scenes::Roots().back()->Add<MeshRenderer>()->material.mainTexture = icons.Receipt(picture(1));
  for (uint64_t icon = 2; icon <= 300; ++icon) load(icon);
  load(300);
  EXPECT_TRUE(icons.Receipt(picture(2)));
  load(301);
  load(302);
  EXPECT_TRUE(icons.Receipt(picture(1)) && !icons.Receipt(picture(2)) && icons.Receipt(picture(302)));
}
