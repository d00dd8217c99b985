#pragma once
#include "scenes/quest/field/auto_run.hpp"
#include "scenes/quest/field/field_base_scene.hpp"
#include "scenes/quest/tower/panel_field_hud.hpp"
#include "scenes/quest/tower/tower_panels.hpp"
#include "scenes/quest/tower/tower_quest_block_info.hpp"

// The field of the tower. The player climbs a block of floors: he opens panels, behind which bonuses and enemies wait,
// until he has the keys of the floor. From his first choice on the block takes time, which stands still whenever he
// cannot choose.
class PanelFieldScene : public FieldBaseScene {
 public:
  Child<Sprite> background{world2D, "BG", [](Sprite& part) { part.object->localPosition.z = 100; }};
  Child<SceneObject> UI{world2D, "UI", Hidden};
  Child<UIPanelFieldBarStatus> status{UI, "BarStatus", At<ScreenAnchor::ANCHOR_POINT::TOP_LEFT>};
  Child<UIBlockInfoButton> blockInfo{UI, "BlockInfo", At<ScreenAnchor::ANCHOR_POINT::TOP_RIGHT>};
  Child<AutoRun> autoRun{UI, "Buttons", [](AutoRun& part) {
                           At<ScreenAnchor::ANCHOR_POINT::TOP_RIGHT>(part);
                           part.Switch(&QuestPlaySettings::isAutoPanel, "UIAutoSelectStartButton",
                                       "UIAutoSelectStopButton");
                         }};
  Child<UIFloorPanelLayout> board{UI, "Panels"};
  Child<WordPicture> news{UI, "News", [](WordPicture& part) {  // what the last panel has brought
                            At<ScreenAnchor::ANCHOR_POINT::TOP_CENTER>(part);
                            part.object->SetActive(false);
                          }};

  Child<TowerQuestBlockInfoWindow> rules{world2D, "TowerQuestBlockInfoWindow", [](TowerQuestBlockInfoWindow& part) {
                                           part.object->localPosition.x = -60;  // the right corner is wider
                                           part.object->SetActive(false);
                                         }};

  void CallUpdate() override;
  void OnPause(bool isPaused) override { isAsleep_ = isPaused; }
  void OnFocus(bool isFocused) override { isAsleep_ = !isFocused; }
  void CallMessage(const std::string& message, const Any& parameter) override;

 protected:
  Task CoOrder() override;
  Task CoLoadScenery() override;
  Asset ChooseMusic() const override;
  Task CoWalk() override;

 private:
  using Panel = UIFloorPanelLayout::Panel;
  using Bonus = Definition::BonusPanelTypeID;

  static void StartQuest();
  Task CoEnterFloor(bool isFirst);
  Task CoLetFriendsHelp();
  Task CoTakeKey();

  bool IsStuck() const;
  TaskOf<Panel*> CoChoose();
  std::string BestPanel() const;
  void ToggleRules();
  Task CoShowRules();
  Task CoRest();  // in the menu

  Task CoOpen(Panel& panel);
  void OpenGate(Panel& panel);
  void TakeBonus(Bonus bonus);
  void OpenAllPanels();
  Task CoShowNews(std::string picture, std::string words);
  Task CoFight(int enemyParty);
  Task CoClimb();
  Task CoClearBlock();

  bool hasChosen_ = false;  // since the player has come to this floor
  bool isChoosing_ = false;
  bool isAsleep_ = false;  // nobody looks at the game
  Ticket newsTicket_;
};
