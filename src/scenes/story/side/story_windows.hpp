#pragma once
#include "model/quest/area.hpp"
#include "scenes/story/side/companion_windows.hpp"
#include "ui/lists/marks.hpp"
#include "ui/ui_long_press_button.hpp"

using StoryAreas = std::vector<Ref<Parameter::Quest::Area>>;

// A story of a companion, which takes place in a quest.
struct WPCQuestButton : Component {
  enum class GearmaidQuestStatus { Open, NotOpen, GearmaidNotHave, NotRelease };
  static GearmaidQuestStatus StatusOf(const Parameter::Quest::Area& area, bool isOwned);

  static constexpr const char* Name = "Story";
  static constexpr float Height = 84;
  Child<UICommonButton> button{this, "WPCQuestButton"};
  Child<TextMesh> StoryOrdinal{button, "StoryOrdinal"}, QuestName{button, "QuestName"};
  Child<PulsingText> mark{button, "Mark"};  // new or lived through
  Child<TextMesh> star{button, "Star"};     // for all of its medals
  Child<UICommonButton> PrologueButton{this, "UIPrologueButton"}, detail{this, "MarkButton"};
  Child<TextMesh> prologueText{PrologueButton, "Text", [](TextMesh& part) { part.text = "Prologue"; }};
  Child<TextMesh> detailText{detail, "Text", [](TextMesh& part) { part.text = "Details"; }};

  void SetNumber(int number);
  void Setup(const Parameter::Quest::Area& area, bool isOwned);
};

struct StoryListWindow : ListWindow<WPCQuestButton> {
  Child<UICommonButton> change{head, "WPCChangeButton"}, data{head, "WPCShowDetailButton"};
  Child<TextMesh> changeText{change, "Text", [](TextMesh& part) { part.text = "All companions"; }};
  Child<TextMesh> dataText{data, "Text", [](TextMesh& part) { part.text = "Memories"; }};
  Child<TextMesh> NewReleaseNumTxt{head, "NewStories"}, NotQuestText{head, "NotQuestText", Hidden};

  StoryListWindow() { list.viewport->ScrollRange = {560, 4 * WPCQuestButton::Height}; }
  void Show(const StoryAreas& stories, const Gearmaid& companion);
};

// What is known of a story, and what all of its medals earn.
struct StoryDetailWindow : CMotion::Possession {
  Child<TextMesh> name{this, "StoryName"}, StageName{this, "StageName"}, GetMedalNum{this, "Medals"};
  Child<SceneObject> CompleteObj{this, "Complete", Hidden};
  Child<TextMesh> completeText{CompleteObj, "Text", [](TextMesh& part) { part.text = "Complete!"; }};
  Child<UILongPressButton> bonus{this, "Thumbnail0"};
  Child<ItemPicture> ItemThumbnail{bonus, "Icon"};
  Child<ChipRarityEffect> RarityEffect{bonus, "RarityEffect"};
  Child<RarityBadge> RareIcon{bonus, "Rarity", Hidden};
  Child<TextMesh> MedalBonusItemName{bonus, "ItemName"}, MedalBonusCondition{this, "Condition"};

  void Show(const Parameter::Quest::Area& area);
};

// The quest that the player is about to take.
struct StoryQuestWindow : CMotion::Possession {
  Child<TextMesh> storyName{this, "StoryName"};
  Child<UICommonButton> depart{this, "UIQuestButton2_"};
  Child<TextMesh> ButtonTitle{depart, "ButtonTitle"}, EnemyLevel{depart, "EnemyLevel"}, TextDrive{depart, "TextDrive"};

  void Show(const Parameter::Quest::Area& area, const Parameter::Quest::Summary& quest);
};
