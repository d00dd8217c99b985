#pragma once
#include "engine/task.hpp"
#include "engine/texture.hpp"
#include "ui/dialog/dialog_pattern.hpp"

// Which data to download. What is there already cannot be chosen.
struct DialogManager::Fulldownload : BasePattern {
  bool IsDownloadedFull = false, IsDownloadedItemIcon = false;
};

// A download with tips to read. A touch turns the page.
struct DialogManager::WithTipsBalloon : BasePattern {
  int MaxProgress = 0;
  std::vector<std::string> balloonMessage;
  float tipsChangeTimerSpan = 0;  // seconds; 0 for the usual ones
  bool fromMenuDL = false;
};

// The screen between two others. It lies below the dialogs that are opened meanwhile and has a close of its own:
// DialogManager::CloseWithQuestTipsBalloon.
struct DialogManager::WithQuestTips : BasePattern {
  int MaxProgress = 0;  // 0 for no bar
  std::string balloonMessage;
  bool ShowProgressCount = false;
  bool isShowFrame = false;      // covers the edges of the screen, where the device needs it
  Handle<Texture> updateTips2D;  // the news of the last update

  float BackdropAlpha() const override { return 0; }
};

// Covers the screen with one of the quest's tips and the text, and uncovers the screen behind for it. It stays until
// CloseWithQuestTipsBalloon. Where quests load there is a bar, and the edges of the screen are covered too.
Task CoCoverWithTips(int questNo, std::string textKey, int maxProgress = 0, Handle<Texture> news = nullptr);

void RegisterProgressDialogs();
