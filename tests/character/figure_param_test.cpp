/*
 * Shapes a small skeleton from a hand-made figure file and checks the scales of its nodes, then
 * checks which source decides the shape of the ears. ShapeBody runs repeatedly on the same body,
 * so each result must start from the stance and not from the scale left by the last pass.
 */
#include "character/figure_param.hpp"

#include <gmock/gmock.h>

#include "character/figure_configuration.hpp"
#include "content/records/figure.hpp"
#include "engine/engine.hpp"
#include "engine/scene_object.hpp"

namespace {
FigureNode Node(std::string name, float sx, float sy, float sz) {
  return {.Name = std::move(name), .sx = sx, .sy = sy, .sz = sz, .rw = 1};
}

// Members are initialised in the order they are declared, so the engine exists before body is
// created.
struct FigureParamTest : testing::Test {
  Engine engine;
  SceneObject* body = SceneObject::New("Body");
  FigureConfiguration look;
  FigureRoot file;

  FigureParamTest() {
    // The stance, then the lower and the upper end of the first slider.
    file.FigureTypeList.resize(3);
    file.FigureTypeList[0].NodeList = {Node("spine", 1, 2, 3), Node("root", 1, 1, 1)};
    file.FigureTypeList[1].NodeList = {Node("spine", 0.5f, 1, 1)};
    // The body has no node called "unknown", and shaping has to cope with that.
    file.FigureTypeList[2].NodeList = {Node("spine", 1.2f, 1, 1), Node("unknown", 5, 5, 5)};
  }
};
}  // namespace

TEST_F(FigureParamTest, ASliderLeadsFromTheStanceToItsEnds) {
  SceneObject* spine = body->Demand("Root/hip_null/Spine");
  SceneObject* behind = spine->Demand("arm_null");
  for (auto [value, scale] : {std::pair(0, 1.0f), {127, 1.2f}, {-127, 0.5f}, {64, 1 + 64 / 127.0f * 0.2f}}) {
    look.Figure[0].X = value;
    FigureParam::ShapeBody(*body, file, look);
    EXPECT_FLOAT_EQ(spine->localScale.x, scale);
    // The ends are factors on the stance: their 1 leaves the stance's 3 as it is.
    EXPECT_EQ(spine->localScale.y, 3);  // z is up in the file
    // The null node takes the inverse scale, so what hangs below it isn't stretched along with the
    // spine.
    EXPECT_FLOAT_EQ(behind->localScale.x, 1 / scale);
  }
  // The slider still stands at 64 from the loop, yet the spine has to return to 1.
  look.IgnoreBodyType = true;
  look.RootScale = 2;
  FigureParam::ShapeBody(*body, file, look);
  EXPECT_EQ(spine->localScale.x, 1);
  EXPECT_EQ(body->Find("Root")->localScale, (Vec3{2, 2, 2}));
  EXPECT_EQ(body->Find("Root/hip_null")->localScale, (Vec3{0.5f, 0.5f, 0.5f}));
}

TEST_F(FigureParamTest, HairAndAccessoriesMayShapeTheEars) {
  look.Race = Definition::Race::Riviru;
  look.FaceAssign.AssignNo = 5001;
  look.Figure[look.EarFigure] = {1, 2, 3};
  look.AccessoryEarParam = {5000, 5000, 0};
  look.HairEarParam = {2500, 0, 0};
  EXPECT_EQ(FigureParam::EarsOf(look), (Parameter::Player::ColorIndexer{1, 2, 3}));  // nothing is worn
  look.HairAssign.IsExist = look.AccessoryAssign.IsExist = true;
  // Hair goes before accessory, and a zero passes to the next source: 2500 * 127 / 10000 gives 31,
  // 5000 gives 63, and z keeps the slider's own 3.
  EXPECT_EQ(FigureParam::EarsOf(look), (Parameter::Player::ColorIndexer{31, 63, 3}));
  look.isBeast = true;
  EXPECT_EQ(FigureParam::EarsOf(look), Parameter::Player::ColorIndexer());
}
