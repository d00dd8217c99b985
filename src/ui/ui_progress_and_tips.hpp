#pragma once
#include <string>
#include <vector>

#include "ui/motion/possession.hpp"
#include "ui/ui_balloon.hpp"
#include "ui/ui_button.hpp"

// Tips in a balloon, for the time of a download. A touch of "UIGuideBGCollision" should turn the page.
class UIProgressAndTips : public Component {
 public:
  Child<UIButton> GuideBGCollision{this, "UIGuideBGCollision"};
  Child<UIRightSideBalloon> uiBalloon{this, "AllPurposeRightSideBalloon"};
  Child<CMotion::Possession> allPurposeBalloon{uiBalloon, ""};

  std::vector<std::string> richGuideMessage;  // the pages
  float tipsChangeTimerSpan = 0;              // seconds until the next one; 0: never by itself

  void TurnPage();  // after the last one comes the first. Ignored while a page turns

  void OnFirstFrame() override;
  void OnFrame() override;

 private:
  Task CoShowPage();
  Task CoTurnPage();

  std::size_t pageNO_ = 0;
  float localTimer_ = 0;
  Ticket turning_;
};
