#pragma once
#include "base/unbuilt.hpp"
#include "engine/declared.hpp"
#include "ui/dialog/dialog_manager.hpp"
#include "ui/ui_button.hpp"

// Shows one step of a story: who stands where, what they say, what is heard, and the choices. The dialog says which.
class StoryEventDialog : public Component {
 public:
  Child<UIButton> touch{this, "UIMessageSkip"}, skip{this, "UISkipButton"};
  Child<UIButton> skipYes{this, "SkipDialog/UIStorySkipYes"}, skipNo{this, "SkipDialog/UIStorySkipNo"};
  Child<UIButton> openLog{this, "UIMessageLogButton"}, closeLog{this, "UIMessageCloseButton"};
  Child<UIButton> startAutoPlay{this, "UIStoryAutoPlayStart"}, stopAutoPlay{this, "UIStoryAutoPlayStop"};
  Children<UIButton> choices{this, "UIStoryButton", 2, [](UIButton&) {}, 1};

  bool isPause = false;
  bool textSkip = false;  // the step is shown again with its whole text
  struct {
    bool isSoundEnd = true;
  } sound;

  void UpdateDialog(const DialogManager::StoryEvent&) UNBUILT
  void ResetUI() UNBUILT
  void ResetText() UNBUILT
  bool IsWait() const UNBUILT_RETURN(false);     // the step has not come to rest
  bool isTapEnable() const UNBUILT_RETURN(true)  // a touch leads on: there is no choice to make
      bool IsTextAnimationFinish() const UNBUILT_RETURN(true);
  void Pause() UNBUILT
  void UnPause() UNBUILT
  void SetVisibleSkipDialog(bool) UNBUILT
  void ResetSkipButton() UNBUILT
  void ChengeAutoPlayFlag(bool /*isPlay*/) UNBUILT
  void SetActiveActionButton(bool) UNBUILT
  void AddSelectTextToMessageLog(int /*playEventNo*/, int /*choicedIndex*/) UNBUILT
  void OpenMessageLog() UNBUILT
  void CloseMessageLog() UNBUILT
};
