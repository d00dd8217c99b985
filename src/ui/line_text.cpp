/*
 * Makes a text band from a prefab and folds it open and shut by changing only its vertical scale.
 * CoShow runs a whole notice: create, open, wait, close, destroy. Other callers take the band from
 * CreateLineText and run CoOpen and CoClose themselves.
 */
#include "ui/line_text.hpp"

#include "base/text.hpp"
#include "engine/clock.hpp"
#include "engine/layers.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/scene.hpp"
#include "ui/screen_anchor.hpp"

LineText* LineText::CreateLineText(SceneObject* parent, LineTextType type) {
  // LineTextType is the index, so both lists must keep the same order.
  static constexpr const char* Templates[]{"Prefabs/LineText", "Prefabs/OpgetLineText", "Prefabs/SideStoryNotify",
                                           "TowerQuestBlockInfoLineText", "Prefabs/OrderProgressLineText"};
  SceneObject* made = ::Instantiate(*Resources::Load(Templates[static_cast<int>(type)]), parent);
  made->localPosition = {0, 0, -100};
  // No height yet: CoOpen unfolds it.
  made->localScale = {1, 0, 1};
  made->Add<ScreenAnchor>()->anchorPoint = ScreenAnchor::ANCHOR_POINT::BOTTOM_CENTER;  // where it moves no window
  return made->Get<LineText>();
}

Task LineText::CoShow(std::vector<std::string> lines, float seconds, LineTextType type) {
  const Handle<LineText> notice = CreateLineText(Scene::scene->world2D, type);
  notice->object->Layer(Layers::Number("Forward2D"));
  co_await notice->CoOpen(std::move(lines), seconds);
  co_await notice->CoClose();
  notice->object->Destroy();
}

Task LineText::CoOpen(std::vector<std::string> lines, float showSec, float scalingSec) {
  textMesh->text = Join(lines, "\n");
  co_await CoScale(0, 1, scalingSec);
  co_await Seconds(showSec);
}

Task LineText::CoClose(float showSec, float scalingSec) {
  co_await CoScale(1, 0, scalingSec);
  co_await Seconds(showSec);
}

// Others wait for it, even if the band vanishes.
Task LineText::CoScale(float from, float to, float seconds) {
  // The band may be destroyed during a wait. The loop then ends, and whoever awaits this goes on.
  Handle<SceneObject> band = object;
  for (float time = 0; band && time < seconds; time += Clock::Delta()) {
    band->localScale.y = Lerp(from, to, time / seconds);
    co_await NextFrame();
  }
  // The loop stops short of the end: at 0.03 s a frame, an opening of 0.1 s last draws 0.9.
  if (band) band->localScale.y = to;
}

void LineText::ShowOrderClearIcon(const std::vector<bool>& isClear) {
  // The row is the number of lines: two lines have marks at 18 and -15.
  static const std::vector<float> Heights[]{{}, {0}, {18, -15}, {32, 0, -32}};
  if (isClear.size() > icon_.size()) return;
  for (std::size_t i = 0; i < isClear.size(); ++i) {
    icon_[i]->object->localPosition.y = Heights[isClear.size()][i];
    icon_[i]->object->SetActive(isClear[i]);
  }
}
