#include <gtest/gtest.h>

#include "ui/dialog/bg_save.hpp"
#include "ui/dialog/bg_texture_loader.hpp"
#include "ui/dialog_screen.hpp"

using BackgroundTest = DialogScreen;
using RetryType = BGTextureLoader::RetryType;

TEST_F(BackgroundTest, APictureThatCannotBeHadEndsTheWait) {
  BGTextureLoader& loader = BGTextureLoader::Instance();
  EXPECT_FALSE(loader.LoadOrder("TitleScene", RetryType::UseDefaultBg));
  EXPECT_FALSE(loader.Load());
  EXPECT_TRUE(loader.LoadOrder("LobbyTowerQuestScene", RetryType::UseDefaultBg));
  int calls = 1;
  while (!loader.Load() && calls < 10) ++calls;
  EXPECT_EQ(calls, 2);
  EXPECT_TRUE(loader.IsError());
  EXPECT_FALSE(loader.GetBGTexture());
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
  EXPECT_FALSE(save->SaveBG->object->IsActive());
  save->Visible();
  picture = nullptr;
  EXPECT_TRUE(save->IsSave());
  EXPECT_EQ(save->SaveBG->renderer->material.mainTexture->width, 2);
  EXPECT_EQ(save->SaveBG->object->localScale, (Vec3{1024, 640, 1}));
  save->Reset();
  EXPECT_FALSE(save->IsSave());
  EXPECT_FALSE(save->SaveBG->renderer->material.mainTexture);
}
