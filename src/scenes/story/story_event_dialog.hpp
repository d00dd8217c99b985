#pragma once
#include "scenes/story/story_log.hpp"
#include "scenes/story/story_sound.hpp"
#include "scenes/story/story_stage.hpp"
#include "scenes/story/story_text.hpp"
#include "ui/dialog/dialog_manager.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/word_picture.hpp"

// Shows one step of a story: who stands where, what they say, what is heard, and the choices. The dialog says which.
class StoryEventDialog : public Component {
 public:
  struct Button : UICommonButton {
    Child<TextMesh> title{this, "Text"};
  };

  Child<StoryStage> stage{this, "Stage"};
  Child<UIButton> touch{stage, "UIMessageSkip", [](UIButton& part) {
                          part.ButtonSprite.emplace_back();  // it isn't seen
                          part.object->localScale = {960, 540, 1};
                          part.object->localPosition = {0, -50, 0};
                        }};
  Child<StoryText> text{this, "Text"};
  Child<StorySound> sound{this, "Sound"};

  Child<SceneObject> title{this, "Title", Hidden};
  Child<TextMesh> chapter{title, "Chapter"}, subtitle{title, "Subtitle"};
  Child<WordPicture> clear{title, "Clear"};

  Child<SceneObject> choiceList{this, "Choices"};
  Children<Button> choices{choiceList, "UIStoryButton", 2, Hidden, 1};

  Child<ScreenAnchor> buttons{this, "Buttons",
                              [](ScreenAnchor& part) { part.anchorPoint = ScreenAnchor::ANCHOR_POINT::TOP_RIGHT; }};
  Child<SceneObject> autoPlay{buttons, "AutoPlay"};
  Child<Button> startAutoPlay{autoPlay, "UIStoryAutoPlayStart"}, stopAutoPlay{autoPlay, "UIStoryAutoPlayStop"};
  Child<Button> openLog{buttons, "UIMessageLogButton"}, skip{buttons, "UISkipButton"};

  Child<StoryLog> log{this, "MessageLog", Hidden};
  Child<Button> closeLog{log, "UIMessageCloseButton"};
  Child<SceneObject> skipDialog{this, "SkipDialog", Hidden};
  Child<TextMesh> skipQuestion{skipDialog, "Question"};
  Child<Button> skipYes{skipDialog, "UIStorySkipYes"}, skipNo{skipDialog, "UIStorySkipNo"};

  bool isPause = false;
  bool textSkip = false;  // the step is shown again with its whole text

  void UpdateDialog(const DialogManager::StoryEvent& dialog);
  void ResetUI();
  void ResetText() { text->Hide(); }
  bool IsWait() const { return showing_.IsRunning() || isAutoWait_; }  // the step has not come to rest
  bool isTapEnable() const;                                            // a touch leads on: there is no choice to make
  bool IsTextAnimationFinish() const { return text->IsComplete(); }
  void Pause();
  void UnPause();
  void SetVisibleSkipDialog(bool isVisible);
  void ResetSkipButton() { skipNo->Reset(); }
  void ChengeAutoPlayFlag(bool isPlay);
  void SetActiveActionButton(bool isActive);
  void AddSelectTextToMessageLog(int playEventNo, int choicedIndex);
  void OpenMessageLog() { ShowLog(true); }
  void CloseMessageLog() { ShowLog(false); }

  void OnBuilt() override;

 private:
  using Step = Contents::Story::Text::Parameter;

  Task CoShow();
  Task CoAct();
  Task CoTitle();
  Task CoLeadOnAfter(float seconds, double passed);
  void ShowButtons();
  void ShowLog(bool isShown);

  Ref<const Contents::Story::Text::Information> story_;
  const Step* step_ = nullptr;  // of the story
  int stepNo_ = 0;
  bool isAutoWait_ = false;  // it will lead on by itself
  Ticket showing_, autoWait_;
};
