/*
 * Checks the meshes that the sprite classes build from a rectangle of a texture. SetUV() takes
 * pixels counted from the top left, while the mesh holds texture coordinates from 0 to 1 that
 * count from the bottom. Vertices run from left to right and from the bottom row to the top one.
 */
#include <gmock/gmock.h>

#include "engine/engine.hpp"
#include "ui/irregular_sprite.hpp"
#include "ui/stretch_sprite.hpp"
#include "ui/tile_sprite.hpp"

using testing::ElementsAre;

namespace {
struct SpriteTest : testing::Test {
  template <class T>
  T* New() {
    T* sprite = SceneObject::New("sprite")->Add<T>();
    // Pixels are divided by the size of this texture, so it has to be there before SetUV().
    sprite->renderer->material.mainTexture = &texture;
    return sprite;
  }
  static const Mesh& MeshOf(const Sprite* sprite) { return sprite->renderer->mesh; }

  Engine engine;
  Texture texture{"picture", 128, 128};
};
}  // namespace

TEST_F(SpriteTest, ShowsARectangleOfItsTexture) {
  auto* sprite = New<Sprite>();
  sprite->SetUV(10, 20, 30, 60);
  // 10 / 128 is 0.078125 and 30 / 128 is 0.234375. Upside down, 1 - 60 / 128 is 0.53125 and 1 - 20
  // / 128 is 0.84375.
  EXPECT_THAT(MeshOf(sprite).uv, ElementsAre(Vec2{0.078125f, 0.53125f}, Vec2{0.234375f, 0.53125f},
                                             Vec2{0.078125f, 0.84375f}, Vec2{0.234375f, 0.84375f}));
  sprite->UpdateMesh(true);
  // The part has 20 by 40 pixels, and a pixel takes two units.
  EXPECT_EQ(sprite->object->localScale, (Vec3{40, 80, 1}));
  // An empty rectangle stands for the whole texture.
  sprite->SetUV({});
  EXPECT_THAT(MeshOf(sprite).uv, ElementsAre(Vec2{0, 0}, Vec2{1, 0}, Vec2{0, 1}, Vec2{1, 1}));
}

TEST_F(SpriteTest, ShowsItsColorInTheSameFrame) {
  auto* sprite = New<Sprite>();
  sprite->color = {1, 0, 0, 0.5f};
  engine.Frame(0.1f);
  EXPECT_THAT(MeshOf(sprite).colors, testing::Each(sprite->color));
  std::vector<Color> corners{{1, 0, 0}, {0, 1, 0}, {0, 0, 1}, {0, 0, 0}};
  sprite->ChangeColor(corners);
  engine.Frame(0.1f);
  EXPECT_EQ(MeshOf(sprite).colors, corners);
}

TEST_F(SpriteTest, AnAtlasNamesItsParts) {
  Atlas atlas;
  // An entry holds x, y, width and height. Of two entries with the same name the first one counts.
  atlas.contentArray = {{"heart", 0, 0, 64, 64}, {"star", 64, 0, 64, 128}, {"star", 0, 0, 1, 1}};
  auto* sprite = New<AtlasSprite>();
  sprite->atlas = &atlas;
  sprite->SetIdentifier("star");
  EXPECT_EQ(MeshOf(sprite).uv[0], (Vec2{0.5f, 0}));
  EXPECT_EQ(MeshOf(sprite).uv[3], (Vec2{1, 1}));
  // An unknown name leaves the sprite as it was.
  sprite->SetIdentifier("moon");
  EXPECT_EQ(MeshOf(sprite).uv[0], (Vec2{0.5f, 0}));
}

TEST_F(SpriteTest, AStretchedSpriteKeepsItsBorders) {
  auto* sprite = New<StretchSprite>();
  sprite->SetUV(0, 0, 64, 64);
  sprite->borderLeft = 16;
  sprite->borderTop = 8;
  // A negative width mirrors the sprite but must not change the size of its borders.
  for (float width : {256.0f, -256.0f}) {
    sprite->object->localScale = {width, 128, 1};  // two units for each pixel
    sprite->ResetUV();
    // The grid has 4 by 4 vertices. The left border of 16 pixels takes 32 of 256 units, so its
    // inner edge is at -0.5 + 0.125. The bottom border is 0, so this vertex stays at -0.5.
    EXPECT_EQ(MeshOf(sprite).vertices[5], (Vec3{-0.375f, -0.5f, 0}));
    EXPECT_EQ(MeshOf(sprite).vertices[10], (Vec3{0.5f, 0.375f, 0}));
    EXPECT_EQ(MeshOf(sprite).uv[5], (Vec2{0.125f, 0.5f}));
    EXPECT_EQ(MeshOf(sprite).uv[15], (Vec2{0.5f, 1}));
  }
}

TEST_F(SpriteTest, AMeterShowsAPartOfItsRectangle) {
  auto* meter = New<IrregularAtlasSprite>();
  meter->texRightU = 0.25f;
  meter->VertsRightTop.x = 0;
  meter->SetUV(64, 0, 128, 128);
  // The part covers 0.5 to 1 of the texture, and a quarter of that ends at 0.5 + 0.5 * 0.25.
  EXPECT_EQ(MeshOf(meter).uv[3], (Vec2{0.625f, 1}));
  EXPECT_EQ(MeshOf(meter).vertices[3], (Vec3{0, 0.5f, 0}));
}

TEST_F(SpriteTest, TilesRepeatThePicture) {
  auto* sprite = New<TileSprite>();
  sprite->color = {1, 0, 0};
  // Zero columns count as one, so four rows give 4 * 4 = 16 vertices. Tiles share none, and each
  // row is 0.25 high.
  sprite->xDivide = 0;
  sprite->yDivide = 4;
  sprite->SetUV(0, 0, 64, 128);
  const Mesh& mesh = MeshOf(sprite);
  ASSERT_EQ(mesh.vertices.size(), 16u);
  EXPECT_EQ(mesh.vertices[4], (Vec3{-0.5f, -0.25f, 0}));
  EXPECT_EQ(mesh.vertices[15], (Vec3{0.5f, 0.5f, 0}));
  EXPECT_EQ(mesh.uv[7], (Vec2{0.5f, 1}));
  EXPECT_EQ(mesh.triangles.back(), 13);
  EXPECT_EQ(mesh.colors.back(), sprite->color);
}
