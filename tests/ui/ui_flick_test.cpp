#include "ui/ui_flick.hpp"

#include <gmock/gmock.h>

#include "engine/engine.hpp"
#include "framework/scene/scene.hpp"

using testing::ElementsAre;
using Direct = UIFlick::FlickDirectID;

namespace {
struct FlickScene : Scene {
  std::vector<Direct> reports;
  std::vector<float> ways;
  void CallMessage(const std::string& message, const Any& parameter) override {
    if (message == "Area_Hold")
      ways.push_back(parameter.ValueOr(-1.0f));
    else
      reports.push_back(parameter.ValueOr(Direct::Max));
  }
};
}  // namespace

TEST(UIFlickTest, TellsTapsFromFlicks) {
  Engine engine;
  auto* scene = SceneObject::New("Scene")->Add<FlickScene>();
  auto* area = SceneObject::New("Area", scene->world2D)->Add<UIFlick>();
  struct {
    Vec3 way;
    bool beginsInside = true, endsInside = true;
    std::vector<Direct> reports;
  } cases[] = {
      {{49, 0, 0}, true, true, {Direct::Trg, Direct::Release, Direct::Tap}},
      {{50, 0, 0}, true, true, {Direct::Trg, Direct::Release, Direct::Right}},
      {{-87, 50, 0}, true, false, {Direct::Trg, Direct::Cancel, Direct::Left}},
      {{0, 99, 0}, true, true, {Direct::Trg, Direct::Release, Direct::Front}},
      {{-20, -99, 0}, true, true, {Direct::Trg, Direct::Release, Direct::Back}},
      {{70, 70, 0}, true, true, {Direct::Trg, Direct::Release}},
      {{99, 0, 0}, false, true, {Direct::Release}},
  };
  for (auto& [way, beginsInside, endsInside, reports] : cases) {
    scene->reports.clear();
    area->position = {100, 100, 0};
    area->OnTrg(beginsInside);
    area->OnHold(beginsInside);
    area->position += way;
    area->OnHold(endsInside);
    area->OnRelease(endsInside);
    engine.Frame(0.1f);
    EXPECT_THAT(scene->reports, testing::ElementsAreArray(reports)) << way.x << " " << way.y;
  }
  EXPECT_THAT(std::vector(scene->ways.begin(), scene->ways.begin() + 4), ElementsAre(0, 49, 0, 50));
}
