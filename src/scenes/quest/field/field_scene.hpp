#pragma once
#include "scenes/quest/field/auto_run.hpp"
#include "scenes/quest/field/field_base_scene.hpp"
#include "scenes/quest/field/field_path.hpp"
#include "scenes/quest/field/grid_control.hpp"

class FieldSocialControl;
class LineText;
struct RaidLog;
namespace Parameter::Quest {
struct Grid;
struct RequestFriend;
}  // namespace Parameter::Quest

// The field of an ordinary quest or raid. The player walks from row to row to the boss and chooses one of up to three
// cells in each; behind it waits a fight, an item, a recovery, another player or nothing.
class FieldScene : public FieldBaseScene {
 public:
  Child<FieldCam> FieldCamera{world3D, "FieldCamera"};

  Child<SceneObject> UI{world2D, "UI", Hidden};
  Child<FieldPointsUI> status{UI, "BarStatus", At<ScreenAnchor::ANCHOR_POINT::TOP_LEFT>};
  Child<FieldPlayerUI> fieldPlayerUI{UI, "Gains", At<ScreenAnchor::ANCHOR_POINT::TOP_LEFT>};
  Child<AutoRun> autoRun{UI, "Buttons", At<ScreenAnchor::ANCHOR_POINT::TOP_RIGHT>};
  Child<GridControl> gridControl{UI, "WindowRouteSelect"};
  Child<PSEInformationUI> pseInformation{UI, "PSEInformation", [](PSEInformationUI& part) {
                                           At<ScreenAnchor::ANCHOR_POINT::CENTER_LEFT>(part);
                                           part.object->SetActive(false);
                                         }};

  void CallMessage(const std::string& message, const Any& parameter) override;

 protected:
  Task CoOrder() override;
  Task CoWalk() override;
  virtual Task CoExplain() { co_return; }  // before each choice
  virtual Task CoFight();
  virtual void ContinueQuest();           // after a battle
  virtual void ShowGains(float seconds);  // of the row that has been reached
  using Grid = Parameter::Quest::Grid;
  const Grid& ReachedRow() const;
  void StartQuest();
  void PassRow();

 private:
  // The order, in field_order.cpp
  Task CoOrderQuest();
  Task CoOrderRaid();
  Task CoEndRaid(std::string title, std::string text);
  Task CoAskForRelief();

  void ShowRoute();
  void WarnOfBoss();
  const Grid* NextRow() const;

  // Who meets whom before the player can choose again.
  Task CoMeetIncidents();
  Task CoMeetIncidentBoss();
  Task CoRevealItems();

  TaskOf<Lane> CoChoose(float autoDelay);
  Lane LotteryDirection() const;
  TaskOf<RouteCell> CoStep(Lane lane);
  void CheckPSEBurst();

  // What waits in a cell, in field_events.cpp
  Task CoArrive(Definition::GridEvent event);
  Task CoOpenContainer();
  Task CoRecover();
  Task CoMeetPlayer();
  Task CoGreet(const Parameter::Quest::RequestFriend& met, FieldSocialControl& card, LineText& line);
  TaskOf<bool> CoChooseFriendship(const FieldSocialControl& card, LineText& line);

  FieldMovePathControl paths_;
  Handle<RaidLog> raidLog_;
};
