#pragma once
#include "model/quest/area.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/marks.hpp"
#include "ui/lists/place_picture.hpp"
#include "ui/lists/reward_item.hpp"
#include "ui/lists/signs.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_long_press_button.hpp"

namespace QuestTexts {
std::string Name(uint32_t questNo);
std::string AreaName(const Parameter::Quest::Area& area);        // without the title of the chapter
std::string Companion();                                         // who comes along; nothing when the player goes alone
std::string ClassLimit(const Parameter::Quest::Summary& quest);  // who may take it, unless everybody may
}  // namespace QuestTexts

// An item of which a list tells no more than this, as far as it can be shown.
Parameter::Item::CommonData ToldItem(int64_t masterNo, const std::string& icon, int rarity = 0);
// The details of an item. What isn't the player's own shows the figures that it can reach, not those that he would
// have.
Task CoLookAtItem(Ref<Parameter::Item::CommonData> item);

// The elements that hurt the enemies of the chosen quest most.
struct WeakPoint : PicturedLine {
  void Show(const char* title, bool isSecret = false);
  void Reveal() const;  // what was a secret until now
};

// A mark for each medal that can be earned in a quest, with the ranks that some of them lead to.
struct MedalMarks : Signs {
  void Show(const Parameter::Quest::Summary& quest, uint32_t earned);
};

// How well the player has done in a quest: his best rank and his medals.
struct QuestRecord : Group {
  using Group::Group;
  Child<PicturedLine> rank{this, "ClearRank", [](PicturedLine& part) { part.text->text = "Best rank:"; }};
  Child<TextMesh> medalInfo{this, "MedalInfo"};
  Child<MedalMarks> medals{this, "Medals"};

  void Show(const Parameter::Quest::Summary& quest);
};

// Whom the player will fight.
struct EnemyPortrait : Component {
  Child<ItemPicture> picture{this, "Enemy", [](ItemPicture& part) {
                               part.placeholder = "ui_item_1019999";
                               part.object->localScale = {110, 110, 1};
                             }};
  Child<TextMesh> name{this, "EnemyName"};

  void Show(uint32_t number);  // 0: a question mark, as he doesn't know yet
};

// A quest in a list.
struct UIQuestButton : Component {
  using Summary = Parameter::Quest::Summary;
  static constexpr const char* Name = "Quest";
  static constexpr float Height = 72;

  Child<UICommonButton> button{this, ""};
  Child<AtlasSprite> base{this, ""};
  Child<PlacePicture> view{this, ""};
  Child<Signs> questMark{this, "QuestMark"};
  Child<Signs> caution{this, "Caution", [](Signs& part) { part.Show({"caution"}, "!"); }};
  Child<TextMesh> textQuestName{this, "QuestName"};
  Child<PulsingText> status{this, "Status"};
  Child<Badge> hardMark{this, "HardMark"};
  Child<TextMesh> textEnemyLevel{this, "EnemyLevel"}, textQuestDrive{this, "QuestDrive"};

  void Show(const Summary& quest, int place, bool isSelected);
  void ShowClosed();
};

// In a series quests open one after the other, and some at certain hours.
bool IsClosed(const Parameter::Quest::Area& area, const Parameter::Quest::Summary& quest);
bool HasNewQuest(const Parameter::Quest::Area& area);  // that is open

// The quests of an area.
class QuestListWindow : public ListWindow<UIQuestButton> {
  Child<TextMesh> areaName_{head, "AreaName"};  // below the title of a series

 public:
  QuestListWindow() { list.viewport->ScrollRange = {440, 360}; }
  void Show(Ref<Parameter::Quest::Area> area);  // the newest first
};

// What is known of a quest.
class QuestSummaryWindow : public CMotion::Possession {
 public:
  void Setup(const Parameter::Quest::Summary& quest, bool isClosed = false);  // then its name is a secret

 private:
  Child<TextMesh> textQuestName_{this, "QuestName"}, limitedClass_{this, "CaptionLimitedClass"};
  QuestRecord record_{this, ""};
  Child<EnemyPortrait> target_{this, "Target"};
  Child<WeakPoint> weakPoint_{this, "WeakPoint"};
  Child<UILongPressButton> item_{this, "atlasItem"};
  Child<RewardItem> picture_{item_, "Icon"};
  Child<TextMesh> textItemName_{item_, "ItemName"};
};
