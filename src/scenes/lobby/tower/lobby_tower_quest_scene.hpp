#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "ui/ui_common_button.hpp"

namespace Definition::Scene {
enum class Name;
}
struct TowerReward;
namespace Parameter::TowerQuest {
struct BlockSummary;
}

// The tower as the lobby shows it: its blocks, how far the player and others have come, and the ranking. Some players
// have a second one, on the reverse side.
class LobbyTowerQuestScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<UICommonButton> towerToggle{layout.Footer, "UITowerToggleButton", Hidden};
  Child<UICommonButton> epButton{layout.Footer, "UIEpButton"};  // to the shop that takes eternal jewels
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override;
  void OnSceneDestroying() override;

 private:
  using Block = Ref<Parameter::TowerQuest::BlockSummary>;
  using Door = Definition::Scene::Name;
  enum class Page { Blocks, Ranking, Leave };

  Task CoShow();
  static Page FirstPage();  // of a tower
  Task CoEnterTower(bool isUraTower);
  Task CoSwitchTower();  // to the other one, whose list begins at its top
  Task CoFetch(bool isUraTower);
  void ShowGuide();

  TaskOf<Page> CoShowBlocks();
  TaskOf<bool> CoDepart(Block block);  // false: the player stays, or has to go elsewhere first
  Task CoShowBlockRewards(Block block);

  TaskOf<Page> CoShowRanking();
  Task CoReceiveReward(bool isUraTower);
  Task CoShowReward(TowerReward reward);

  // What the footer offers on all pages.
  bool IsSwitch(const Press& press) const { return towerToggle->Sent(press); }
  static Page GoTo(Door scene, Request order);
  static Page GoToShop();

  bool isPlayGraphAnimetion_ = false;
};
