#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/pager.hpp"
#include "ui/lists/ranking_item.hpp"

// The title that others see.
struct WornTitleWindow : CMotion::Possession {
  Child<UIRankingTitleBanner> banner{this, "SettingRankingBanar"};
  Child<TextMesh> quest{this, "SettingQuestText"}, event{this, "SettingEventText"};
  Child<TextMesh> none{this, "SettingNotSettingText"};
  Child<UICommonButton> reset{this, "ResetRankinButton"}, help{this, "UIHelpButton"};
};

// All that the player could wear.
struct TitleListWindow : ListWindow<RankingItem> {
  Child<UICommonButton> sort{head, "UISortButton"};
  Child<Pager> pager{this, "Pager"};
};

// The places that the player has reached in rankings, of which he can show one to others. The server hears of it when
// he leaves.
class LobbyRankingScene : public MenuBaseScene {
 public:
  enum class SortID { New, Best, Urgent, Eternal, Nightmare, Challenge, Survival, SurvivalMaxScore, Max };

  MenuLayout layout{world2D, ""};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};
  Child<WornTitleWindow> worn{world2D, "SettingWindow", Hidden};
  Child<TitleListWindow> titles{world2D, "RankingWindow", Hidden};

  void CallStart() override { Begin("ranking_guide_00", CoShow()); }

 private:
  using Title = RankingItem::Record;
  struct Gained : Title {
    DateTime ended;
  };

  Task CoShow();
  Task CoLoad();
  Task CoFollow(Press press);
  Task CoWear(int64_t dataID, const char* question);
  Task CoSave();
  void Sort();
  void ShowPage();
  void ShowWorn();

  std::vector<Gained> gained_;
  SortID sortID_ = SortID::New;
  int64_t beforeID_ = 0, selectID_ = 0;  // 0: none
};
