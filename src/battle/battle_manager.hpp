#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "base/unbuilt.hpp"
#include "battle/battle_state.hpp"
#include "definitions/battle.hpp"
#include "engine/scene_object.hpp"
#include "state/quest_run.hpp"

namespace Battle {
class EventBase;
class ExtraMenuBase;
}  // namespace Battle

// Decides what a battle may do now: the modes exclude each other, and asking for one that is not possible is refused.
// Nothing is possible before a scene has connected it.
class BattleManager : public Component {
 public:
  enum class Mode { Battle, QTE, LopsidedFromEnemy, Dead, Menu, Event, ExtraMenu, Finish, Max };
  enum class State { Possible, Impossible, Running };

  // The keys that free the player from an enemy's grip.
  struct QTEParameter {
    enum class QTEResult { Judge, Success, Failure };
    enum class Direct { Left, Right };

    Handle<SceneObject> enemy;
    bool isFree = false;  // drag that often, in place of flicks into the directions
    int flickCount = 0;
    std::vector<Direct> direct{Direct::Left};
    float limit = 20;  // frames, 60 in a second
    bool isSlowMotion = false;
    float slowMotionSpeed = 0;
  };

  void Connect(SceneObject*) UNBUILT
  void ReStart() UNBUILT  // another battle in the same scene
  void OnLateFrame() override UNBUILT

  bool IsPossible(Mode mode) const UNBUILT_RETURN(mode != Mode::QTE && mode != Mode::LopsidedFromEnemy);
  bool IsPossibleAll() const UNBUILT_RETURN(true);  // all but the battle itself
  bool IsRunning(Mode mode) const UNBUILT_RETURN(mode == Mode::Battle);

  // Refused when it is not possible: ask IsRunning afterwards. The menu that opens in an enemy's grip returns to
  // it.
  void Run(Mode) UNBUILT
  void End(Mode) UNBUILT
  // Always possible. A reserved one only sets isReserveRetire.
  void RunFinish(Definition::BattleEndID, bool /*isReserve*/ = false) UNBUILT

  void BeginQTEInput(const QTEParameter&) UNBUILT
  void EndQTEInput() UNBUILT
  const QTEParameter* GetQTEInput() const UNBUILT_RETURN(nullptr);  // none when nothing is asked for
  void SetQTEResult(QTEParameter::QTEResult) UNBUILT
  QTEParameter::QTEResult GetQTEResult() const UNBUILT_RETURN(QTEParameter::QTEResult::Judge);

  // What wins the battle.
  void AddBattleFinish_AllEnemyKill() UNBUILT
  void AddBattleFinish_TargetEnemyKill() UNBUILT
  void ClearBattleFinish() UNBUILT
  void WatchBattle() UNBUILT
  bool IsBattleFinish() const UNBUILT_RETURN(false);

  void RegistEvent(QuestRun::QuestEventType) UNBUILT
  void RegistExtraMenu(QuestRun::QuestStartType) UNBUILT
  Battle::EventBase* GetEvent() const UNBUILT_RETURN(nullptr);
  Battle::ExtraMenuBase* GetExtraMenu() const UNBUILT_RETURN(nullptr);

  Definition::BattleEndID BattleEndID = Definition::BattleEndID::None;
  BattleState Condition;
  bool isReserveRetire = false;              // the player gives up after the shop
  std::function<void()> callBattleEndPhase;  // after every frame
};
