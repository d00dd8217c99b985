#pragma once
#include <array>

#include "scenes/lobby/quest_counter/quest_category.hpp"
#include "scenes/lobby/quest_counter/quest_window.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/marks.hpp"
#include "ui/lists/place_picture.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_long_press_button.hpp"

// How far the server's clock is ahead of the device's, as the last list of areas has told.
struct ServerClock {
  TimeSpan lead;
};

// An area in the list, beside it a button for what is to be had there.
struct AreaButton : Component {
  Child<UICommonButton> open{this, "UIQuestButton_"};
  Child<AtlasSprite> base{open, ""};
  Child<PlacePicture> view{open, ""};
  Child<Signs> medal{open, "plumkinmedal"};  // for the whole area
  Child<TextMesh> ButtonTitle{open, "ButtonTitle"}, SubTitle{open, "SubTitle"};
  Child<PulsingText> status{open, "Status"};
  Child<PicturedLine> kind{open, "quest_kind"};  // of a special area
  Child<TextMesh> difficulty{open, "DifficultyLevelTxt"};
  Child<Signs> arrows{open, "arrow"};  // one for each quest
  Child<Badge> hardMark{open, "Hard_openicon"};
  Child<TextMesh> TextTerm{open, "TextTerm"}, TextBonus{open, "TextBonus"};
  Child<UICommonButton> MarkButton{this, "MarkButton"};
  Child<TextMesh> markText{MarkButton, "Text", [](TextMesh& part) { part.text = "Info"; }};
  Child<Signs> bonuses{MarkButton, "item"};  // that its medals bring
  Child<Badge> complete{MarkButton, "complete"};

  void Show(const Parameter::Quest::Area& area, int place, bool isSelected);

 private:
  void ShowBonuses(const Parameter::Quest::Area& area);
};

// Where the player has left a list of areas. Each has its place until the next login.
struct AreaPlace {
  uint32_t areaNO = 0;  // of the one that was chosen; 0: the list was not open yet
  UIScroll::ScrollPosCapturedInfo scroll;

  static AreaPlace& Of(QuestCategory::ID category, LobbyQuestScene::Part part);
};

// The areas of one category. The stories are told in seasons, between which the player changes here, and their areas
// come in two kinds.
class AreaSelectWindow : public CMotion::Possession {
 public:
  using Category = QuestCategory::ID;
  static constexpr std::array Stories{Category::Season3, Category::Season2, Category::NewStory, Category::Vessa};

  void Show(const QuestCategory& category, LobbyQuestScene::Part part);
  AreaPlace Place() const;  // as the player has moved the list

  void OnBuilt() override;
  void OnFrame() override;

 private:
  struct StoryButton : Component {
    Child<UICommonButton> button{this, ""};
    Child<TextMesh> text{this, "Text"};
    Child<Signs> crown{this, "Crown", [](Signs& part) { part.Show({"crown"}, "✓"); }};  // when it is complete
  };
  Child<TextMesh> title_{this, "Title"};  // below that of a series
  Child<SceneObject> storyList_{this, "StoryList"}, tabs_{this, "Tabs"};
  Children<StoryButton> stories_{storyList_, "button_", static_cast<int>(Stories.size())};
  Child<UICommonButton> normalTab_{tabs_, "01_NormalTabButton"}, hardTab_{tabs_, "02_HardTabButton"};
  ScrollArea list_{this, "List"};
  Template<AreaButton> row_{list_.table, "Area"};
  CellList<AreaButton> rows_{list_, row_};
};

// What an area offers.
class AreaInfoWindow : public CMotion::Possession {
 public:
  void SetAreaInfo(const Parameter::Quest::Area& area);

 private:
  struct ScoreBonus : Component {
    Child<UILongPressButton> thumbnail{this, ""};
    Child<RewardItem> item{this, "Icon"};
    Child<TextMesh> itemName{this, "ItemName"}, bonusValue{this, "BonusValue"};
    Child<Badge> getIcon{this, "GetIcon"};
  };

  Child<TextMesh> areaName_{this, "AreaName"}, stageNameText_{this, "StageName"}, medalNumText_{this, "MedalNum"};
  Child<EnemyPortrait> boss_{this, "Boss"};  // that comes out of turn
  Children<ScoreBonus> bonuses_{this, "Thumbnail", 2};
};
