#pragma once
#include <functional>
#include <string>
#include <vector>

#include "definitions/timer.hpp"
#include "ui/line_text.hpp"

namespace Tarvex::Common::O::DailyOrder {
struct DailyOrderState;
}

// Shows a notice of one line at a time. The scene closes it when GetLineTextAutoClose says so.
class LineTextManager : public Component {
 public:
  void PickupScratchBonusSendLineText(const std::string& text);  // ignored while there is a notice
  void LineTextClose();                                          // ignored until the notice has opened
  // One after the other, as soon as there is room, in the place of those that are still to come.
  void Tell(std::vector<std::string> texts);

  bool GetOpenLineText() const { return lineText_ && !moving_.IsRunning(); }
  bool GetLineTextAutoClose() const { return timer_.time >= 2.5; }

  // How far the daily orders have come, in a notice of its own that closes by itself. The callback comes before that. A
  // layer's name puts it elsewhere than on that of the 2D UI.
  void OrderProgressLineText(const Tarvex::Common::O::DailyOrder::DailyOrderState& dailyOrderState,
                             std::string_view layerName = "", std::function<void()> callback = nullptr);

  void OnFrame() override;

 private:
  Task CoClose();
  Task CoTell();
  Task CoShowProgress(LineText* notice, std::vector<std::string> lines, std::function<void()> callback);

  Handle<LineText> lineText_;
  Ticket moving_;                  // it opens or closes
  std::vector<std::string> next_;  // to tell
  Ticket telling_;
  Typedefine::timerSmooth timer_;  // seconds since it has opened
};
