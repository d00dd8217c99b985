#pragma once
#include "engine/text_mesh.hpp"
#include "scenes/lobby/quest_counter/quest_window.hpp"
#include "scenes/quest/result/quest_report.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_meter.hpp"
#include "ui/word_picture.hpp"

// A touch of the screen, anywhere. Each is taken once.
class ScreenTouch {
 public:
  void Take() { isTouched_ = true; }
  void Forget() { isTouched_ = false; }
  bool IsTouched() const { return isTouched_; }
  TaskOf<bool> CoWait(float seconds);  // until it comes or the time is over; true for a touch
  Task CoWait();

 private:
  bool isTouched_ = false;
};

// That the quest is won, over the whole screen.
struct QuestClearControl : Component {
  Child<WordPicture> banner{this, "QuestClear"};
  Task CoShow(QuestResultUiParameter::ResultSceneType type, ScreenTouch& touch);
};

// How the quest was played and what it has brought: medals and rank, experience, money, level. The numbers count up; a
// touch ends that, and another one closes the panel.
class QuestResultUI : public CMotion::Possession {
 public:
  Task CoShow(const QuestResultUiParameter& report, ScreenTouch& touch);

 private:
  static void Larger(TextMesh& text) { text.characterSize = 1.3f; }

  void Fill(const QuestResultUiParameter& report);
  void ShowMedals(const QuestResultUiParameter& report);
  void ShowRecord(const QuestResultUiParameter& report, float rate);
  void ShowRaid(const QuestResultUiParameter& report);
  void ShowBlock(const QuestResultUiParameter& report);
  void ShowGains(const QuestResultUiParameter& report, float rate);
  void ShowLevel(const QuestResultUiParameter& report, float rate);
  void PlayRank(const QuestResultUiParameter& report);

  Child<WordPicture> title_{this, "Title"}, rank_{this, "Rank", Hidden}, verdict_{this, "Verdict", Hidden};
  // What the player has won comes first.
  Child<TextMesh> exp_{this, "Experience", Larger}, corran_{this, "Corran", Larger}, medals_{this, "Medals", Hidden};
  Child<MedalMarks> marks_{this, "RankMedals", Hidden};
  Child<TextMesh> record_{this, "MedalRecord", Hidden}, time_{this, "Time", Hidden},
      bestTime_{this, "BestTime", Hidden}, raidTime_{this, "RaidTime", Hidden}, level_{this, "Level"};
  Child<UIMeter> expGauge_{this, "LevelGauge"};
  Child<TextMesh> requiredExp_{this, "NextLevel"};
  Child<WordPicture> levelUp_{this, "LevelUp", Hidden}, newRecord_{this, "NewRecord", Hidden};
};
