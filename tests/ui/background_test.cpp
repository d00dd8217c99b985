/*
 * Checks that waiting for a background picture comes to an end with or without a result, and that
 * a saved background survives the loss of its source. The loader is a shared instance, so the
 * steps of the first test depend on the orders before them.
 */
#include <gtest/gtest.h>

#include "support/illustrations.hpp"
#include "ui/dialog/bg_save.hpp"
#include "ui/dialog/bg_texture_loader.hpp"
#include "ui/dialog_screen.hpp"

using BackgroundTest = DialogScreen;
using RetryType = BGTextureLoader::RetryType;

TEST_F(BackgroundTest, TheWaitForAPictureEnds) {
  BGTextureLoader& loader = BGTextureLoader::Instance();
  const auto frames = [&] {
    // The result is the number of calls to Load: 2 means that it was false once, a frame passed
    // and it was true. The limit of 10 ends a wait that would go on forever.
    int count = 1;
    for (; !loader.Load() && count < 10; ++count) driver.Frame();
    return count;
  };
  EXPECT_FALSE(loader.LoadOrder("TitleScene", RetryType::UseDefaultBg));
  EXPECT_FALSE(loader.Load());

  // The catalogue has no such pictures: something else stands in for them.
  for (auto retry : {RetryType::NoRetry, RetryType::UseDefaultBg}) {
    loader.LoadOrder("TitleScene", retry);
    EXPECT_TRUE(loader.LoadOrder("LobbyTowerQuestScene", retry));
    EXPECT_EQ(frames(), 2);
    EXPECT_TRUE(loader.GetBGTexture() && !loader.IsError());
  }

  Illustrations known{"bg_towerquest"};
  loader.LoadOrder("TitleScene", RetryType::NoRetry);
  EXPECT_TRUE(loader.LoadOrder("LobbyTowerQuestScene", RetryType::NoRetry));
  EXPECT_EQ(frames(), 2);
  EXPECT_TRUE(!loader.GetBGTexture() && loader.IsError()) << "there is no server";
}

TEST_F(BackgroundTest, ThePictureStaysWhenItsScreenHasGone) {
  auto picture = std::make_unique<Texture>("bg", 2, 1);
  picture->pixels.resize(2);
  auto* bg = SceneObject::New("BG")->Add<Sprite>();
  bg->object->localPosition = {3, 4, 5};
  bg->object->localScale = {1024, 640, 1};
  bg->renderer->material.mainTexture = picture.get();

  auto* save = SceneObject::New("BGSave")->Add<BGSave>();
  save->Save(*bg->object, 1);
  // Save keeps the copy hidden until Visible is called.
  EXPECT_FALSE(save->SaveBG->object->IsActive());
  save->Visible();
  // Destroys the source texture, so the width below has to come from one that the save keeps
  // itself.
  picture = nullptr;
  EXPECT_TRUE(save->IsSave());
  EXPECT_EQ(save->SaveBG->renderer->material.mainTexture->width, 2);
  EXPECT_EQ(save->SaveBG->object->localScale, (Vec3{1024, 640, 1}));
  save->Reset();
  EXPECT_FALSE(save->IsSave());
  EXPECT_FALSE(save->SaveBG->renderer->material.mainTexture);
}
