#pragma once
#include <optional>
#include <vector>

#include "battle/battle_state.hpp"
#include "definitions/battle.hpp"
#include "engine/scene_object.hpp"

class EnemyActBase;

// Decides what a battle may do now: the modes exclude each other, and asking for one that is not possible is refused.
// Nothing is possible before the battle itself runs, which it does to the end.
class BattleManager : public Component {
 public:
  enum class Mode { Battle, QTE, LopsidedFromEnemy, Dead, Menu, Event, ExtraMenu, Finish };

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

  void OnLateFrame() override;

  bool IsPossible(Mode mode) const;
  bool IsRunning(Mode mode) const;

  // Refused when it is not possible: ask IsRunning afterwards. While an enemy holds the player only the menu opens, and
  // leads back to the grip, which ends with the enemy.
  void Run(Mode mode, EnemyActBase* holder = nullptr);
  void End(Mode mode);
  void RunFinish(Definition::BattleEndID end);  // always possible

  void BeginQTEInput(const QTEParameter& keys);
  void EndQTEInput();
  const QTEParameter* GetQTEInput() const;            // none when nothing is asked for
  void SetQTEResult(QTEParameter::QTEResult result);  // ignored when nothing is asked for
  QTEParameter::QTEResult GetQTEResult() const { return qteResult_; }

  void WatchBattle();  // when all have fallen that have to, the others go with them

  Definition::BattleEndID BattleEndID = Definition::BattleEndID::None;
  BattleState Condition;

 private:
  bool hasBegun_ = false, isHeld_ = false;
  Mode running_ = Mode::Battle;  // besides the battle and the grip
  Handle<EnemyActBase> holder_;
  std::optional<QTEParameter> qte_;
  QTEParameter::QTEResult qteResult_ = QTEParameter::QTEResult::Judge;
};
