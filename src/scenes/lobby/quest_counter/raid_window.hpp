#pragma once
#include "scenes/lobby/quest_counter/quest_window.hpp"
#include "ui/ui_meter.hpp"
#include "ui/word_picture.hpp"

// A raid in the list, with the triggers that its class wants.
struct RaidButton : UIQuestButton {
  Child<TextMesh> keyCount{this, "KeyCount"};
  Child<WordPicture> mark{this, "Mark"};  // of the enemy's type, if it is known

  void Show(const Summary& raid, int place, bool isSelected);
};

// The raids that the player has found, and on the other page those that he is asked to help with.
class RaidListWindow : public ListWindow<RaidButton> {
 public:
  Child<SceneObject> tabs{this, "Tabs"}, buttons{this, "Buttons"};
  Child<UICommonButton> own{tabs, "UIQuestSelect_Button"}, relief{tabs, "UIReliefRequest_Button"};
  Child<UICommonButton> update{buttons, "UpdateButton"}, trade{buttons, "TriggerExchangeButton"};

  RaidListWindow() { list.viewport->ScrollRange = {520, 300}; }
  void Show(const Parameter::Quest::Area& area, bool isReliefPage, double nextUpdate);
  static std::vector<int> Places(const Parameter::Quest::Area& area, bool isReliefPage);

  void OnFrame() override;

 private:
  double nextUpdate_ = 0;
  Child<TextMesh> ownText_{own, "Text", [](TextMesh&part) { part.text = "Found"; }}, reliefText_{relief, "Text"};
  Child<TextMesh> updateText_{update, "Text", [](TextMesh& part) { part.text = "Update"; }};
  Child<TextMesh> tradeText_{trade, "Text", [](TextMesh& part) { part.text = "Trade triggers"; }};
};

// What is known of a raid: how the fight goes on one page, what it gives on the other.
class RaidInfoWindow : public CMotion::Possession {
 public:
  Child<SceneObject> tabs{this, "Tabs"};
  Child<UICommonButton> details{tabs, "UIDetails_Button"}, rewards{tabs, "UIReward_Button"};

  void Setup(const Parameter::Quest::Area& area, Ref<Parameter::Quest::Summary> raid, bool isRewardPage);
  void RevealWeakPoint() const { weakPoint_->Reveal(); }
  Ref<Parameter::Item::CommonData> ItemAt(int place) const { return items_.at(static_cast<std::size_t>(place)); }

  void OnBuilt() override;
  void OnFrame() override;

 private:
  struct Fighter : Component {
    Child<TextMesh> charaName{this, "CharaName"}, damage{this, "Damage"};
  };
  struct Reward : Component {
    Child<UILongPressButton> thumbnail{this, ""};
    Child<RewardItem> item{this, "Icon"};
    Child<TextMesh> itemName{this, "ItemName"};
    Child<Signs> dropRate{this, "DropRate", [](Signs& part) { part.Show({"UILimitEffectTargetIcon"}, "↑"); }};
  };
  void ShowRank();

  Child<TextMesh> detailsText_{details, "Text", [](TextMesh& part) { part.text = "Boss"; }};
  Child<TextMesh> rewardsText_{rewards, "Text", [](TextMesh& part) { part.text = "Rewards"; }};
  Child<SceneObject> progress_{this, "CaptionQuestProgress"}, reward_{this, "CaptionReward"};
  Child<EnemyPortrait> boss_{progress_, "Boss"};
  Child<TextMesh> limitedClass_{progress_, "CaptionLimitedClass"};
  Child<UIMeter> meterHp_{progress_, "HP"};
  Child<TextMesh> discoverer_{progress_, "Discoverer"}, time_{progress_, "Text_Time"};
  Child<TextMesh> memberNum_{progress_, "Text_MemberNum"};
  Child<WeakPoint> weakPoint_{progress_, "WeakPoint"};
  Child<SceneObject> limitedRecord_{progress_, "CaptionQuestDropItem"};  // of raids for one class
  QuestRecord record_{limitedRecord_, ""};
  ScrollArea damage_{progress_, "Damage"};
  Template<Fighter> fighter_{damage_.table, "Fighter"};
  CellList<Fighter> fighters_{damage_, fighter_};
  Child<PicturedLine> areaClear_{reward_, "AreaClear"};
  Child<TextMesh> grades_{reward_, "Class"};
  Children<Reward> cells_{reward_, "Thumbnail", 9};
  std::vector<Ref<Parameter::Item::CommonData>> items_;  // by cell
  Ref<Parameter::Quest::Summary> raid_;
};
