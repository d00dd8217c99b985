/*
 * Shows queued notices one at a time, and progress on daily orders in separate bands that the
 * queue knows nothing of. Tell fills next_, and CoTell takes each text from it, opens it, waits
 * for the timer and closes it. lineText_ and moving_ together hold the state: a band with nothing
 * moving is open, and only then does the timer count and LineTextClose work.
 */
#include "ui/line_text_manager.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "engine/layers.hpp"
#include "framework/scene/scene.hpp"
#include "net/messages/daily_order.hpp"

namespace {
LineText* Make(LineText::LineTextType type, std::string_view layerName) {
  LineText* notice = LineText::CreateLineText(Scene::scene->world2D, type);
  if (!layerName.empty()) notice->object->Layer(Layers::Number(layerName));
  return notice;
}

// What is too long for a line loses its middle: the end tells how far the order has come, "(3/5)".
std::string Shorten(const std::string& order) {
  constexpr int LongestLine = 33, Room = 28;
  if (Length(order) <= LongestLine) return order;
  // Without a bracket rfind gives npos, which becomes the full length: the tail is then empty.
  auto end = std::min(order.rfind('('), order.size());
  std::string head = order.substr(0, end), tail = order.substr(end);
  // The tail costs half its length. An order of 40 characters ending in "(3/5)" keeps 26 of its
  // head, which makes 32 with the ellipsis.
  int kept = std::max(Room - Length(tail) / 2, 0);
  if (Length(head) == kept + 2) --kept;
  return Length(head) <= kept ? order : Substring(head, 0, kept) + "…" + tail;
}
}  // namespace

void LineTextManager::PickupScratchBonusSendLineText(const std::string& text) {
  if (lineText_ || moving_.IsRunning()) return;
  timer_.Zero();
  lineText_ = Make(LineText::LineTextType::Default, "Forward2D");
  // With no showing time moving_ ends as soon as the band is unfolded, and the timer starts to
  // count.
  moving_ = Run(lineText_->CoOpen({text}, 0));
}

void LineTextManager::Tell(std::vector<std::string> texts) {
  next_ = std::move(texts);
  // A running CoTell finds the new texts by itself.
  if (!telling_.IsRunning()) telling_ = Run(CoTell());
}

Task LineTextManager::CoTell() {
  while (!next_.empty()) {
    while (lineText_ || moving_.IsRunning()) co_await NextFrame();
    // Tell may have emptied the list during the wait.
    if (next_.empty()) break;
    PickupScratchBonusSendLineText(next_.front());
    // Taken out before the next wait, so that a list which Tell puts in meanwhile loses nothing.
    next_.erase(next_.begin());
    while (lineText_ && !GetLineTextAutoClose()) co_await NextFrame();
    // Ignored if the scene is already closing it.
    LineTextClose();
  }
}

void LineTextManager::OnFrame() {
  if (GetOpenLineText()) ++timer_;
}

void LineTextManager::LineTextClose() {
  if (GetOpenLineText()) moving_ = Run(CoClose());
}

Task LineTextManager::CoClose() {
  co_await lineText_->CoClose();
  lineText_->object->Destroy();
  lineText_ = nullptr;
  timer_.Zero();
}

void LineTextManager::OrderProgressLineText(const Tarvex::Common::O::DailyOrder::DailyOrderState& dailyOrderState,
                                            std::string_view layerName, std::function<void()> callback) {
  std::vector<std::string> lines;
  std::vector<bool> isClear;
  for (auto& progress : dailyOrderState.dailyOrderProgressList) {
    auto parts = Split(progress.message, "\n");
    std::string line = Shorten(parts.size() == 2 ? parts[1] : progress.message);  // without the heading
    // Coloured after shortening, so that the tags don't count as length.
    lines.push_back(progress.isClear ? "<color=yellow>" + line + "</color>" : line);
    isClear.push_back(progress.isClear);
  }
  if (lines.empty()) return;
  LineText* notice = Make(LineText::LineTextType::OrderProgress, layerName);
  notice->ShowOrderClearIcon(isClear);
  Run(CoShowProgress(notice, std::move(lines), std::move(callback)));
}

Task LineTextManager::CoShowProgress(LineText* notice, std::vector<std::string> lines, std::function<void()> callback) {
  Handle<LineText> shown = notice;
  co_await shown->CoOpen(std::move(lines), 3);
  // CoOpen includes the three seconds, so this comes after them.
  if (callback) callback();
  co_await shown->CoClose();
  shown->object->Destroy();
}
