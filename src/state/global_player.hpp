#pragma once
#include <string>

#include "base/unbuilt.hpp"
#include "framework/definitions/character.hpp"

class GlobalPlayer {
 public:
  // The screen to which the lobby goes on after a quest. None: it stays at its top.
  enum class QuestResultPartern : int { None, Tower, Quest, Side, Survival, Acceptbox };
  QuestResultPartern isQuestResultToQuestTop = QuestResultPartern::None;

  struct {
    std::string CharacterName;
  } Personal;
  struct {
    ::Definition::VessaClass VessaClass{};
  } Avatar;
  struct {
    int Level = 0, EXP = 0, StartExp = 0, RequiredExp = 0;  // -1: the highest level
  } Amass;
  struct {
    int DP = 0, EXDP = 0;
  } PointMaximum;

  void Initialize() UNBUILT
  void ResetParameter() UNBUILT
  int CurrentDP() const UNBUILT_RETURN(0);
  int CurrentEXDP() const UNBUILT_RETURN(0);
  std::string CurrentDpPerMaxView() const UNBUILT_RETURN("");
  std::string CurrentDpPerMaxViewEx() const UNBUILT_RETURN("");
  void overDPOPBlinkTimer() UNBUILT
};
