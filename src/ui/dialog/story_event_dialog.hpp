#pragma once
#include "content/records/story.hpp"
#include "ui/dialog/dialog_pattern.hpp"

// Plays a story, as large as the screen. It closes after the last step or when the player skips the rest.
struct DialogManager::StoryEvent : BasePattern {
  Ref<const Contents::Story::Text::Information> storyData = New<Contents::Story::Text::Information>();
  int playEventNo = 0;  // the step that is shown
  bool isAutoPlay = false;

  float BackdropAlpha() const override { return 0; }
};

void RegisterStoryEventDialog();
