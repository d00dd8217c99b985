#pragma once

// What a battle in phases asks of its boss, whose script implements it. Phases count from 1; what follows the last one
// is its end.
class EventBoss {
 public:
  static constexpr int LastPhase = 4, End = 5;

  virtual ~EventBoss() = default;
  virtual int GetArmCount() const = 0;         // enemies that are still a part of it
  virtual void PreparePhase(int /*phase*/) {}  // nobody sees it
  virtual void ReadyPhase(int /*phase*/) {}    // now everybody does
  virtual void ChangePhase(int phase) = 0;
};

// The same for those who fight for it.
class EventSupporter {
 public:
  virtual ~EventSupporter() = default;
  virtual void PreparePhase(int phase) = 0;
};
