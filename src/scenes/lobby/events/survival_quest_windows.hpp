#pragma once
#include "net/messages/survival.hpp"
#include "scenes/lobby/events/event_banner.hpp"
#include "scenes/lobby/events/ranking_window.hpp"
#include "ui/lists/marks.hpp"
#include "ui/lists/reward_item.hpp"
#include "ui/ui_long_press_button.hpp"
#include "ui/word_picture.hpp"

struct EventOrders;

// The two rankings of the survival event, as the server numbers them.
enum class SurvivalRanking { TotalScore, MaxScore };
std::string RankText(int64_t rank);

// A survival quest in the list.
class SurvivalQuestButtonBehavior : public Component {
 public:
  static constexpr const char *Name = "Quest", *Button = "UISurvivalQuestButton";
  static constexpr float Height = 74;

  void SetNumber(int number) { button_->object->name += std::to_string(number); }
  void Show(const Tarvex::Common::O::SBattle::SBattleQuest& quest, bool isNew, bool isSelected);

 private:
  Child<UICommonButton> button_{this, Button};
  Child<TextMesh> questTitle_{button_, "Title"}, enemyLevel_{button_, "Level"}, consumeDrive_{button_, "OP"};
  Child<Badge> mark_{button_, "Mark"};
};

// The quests of the event. A touch selects one, another touch of it departs.
class SurvivalQuestSelect : public ListWindow<SurvivalQuestButtonBehavior> {
 public:
  using Info = Tarvex::Common::O::Response::SBattleQuestEventInfoResponse;

  SurvivalQuestSelect() { list.viewport->ScrollRange = {430, 230}; }
  void Setup(const Info& info);
  void Select(int quest);  // -1: none
  int Selected() const { return selected_; }
  int Touched(std::string_view message) const { return rows.Touched(message, SurvivalQuestButtonBehavior::Button); }

 private:
  int selected_ = -1;
};

// How the player stands in the event.
struct SurvivalQuestStatus : CMotion::Possession {
  Child<TextMesh> questPeriod{this, "Period"};
  Child<WordPicture> status{this, "Status"};
  Child<SceneObject> figures{this, "Figures"};
  Child<TextMesh> rankingTypeName{figures, "RankingType"}, score{figures, "Score"}, rank{figures, "Ranking"};
  Child<UICommonButton> change{figures, "ChangeButton"}, ranking{figures, "DetailViewButton"};
  Child<UICommonButton> missions{this, "01_Mission_Button"};
  Child<EventBanner> banner{this, "BannerImage"};

  void Setup(const SurvivalQuestSelect::Info& info, const EventOrders& orders);
  void Show(const SurvivalQuestSelect::Info& info, SurvivalRanking type);
};

// What waits in a quest, and what it may bring.
class SurvivalQuestSummary : public CMotion::Possession {
 public:
  using Item = Ref<Parameter::Item::CommonData>;

  void Setup(const Tarvex::Common::O::SBattle::SBattleQuest& quest);
  bool Turn(std::string_view message);  // to the other half; false: another button has sent it
  Item Touched(std::string_view message) const;

 private:
  static constexpr int Elements = 6, Enemies = 6, Rewards = 9;
  struct Enemy : Component {
    Child<ItemPicture> icon{this, "Icon", [](ItemPicture& part) { part.placeholder = "ui_item_1019999"; }};
    Child<TextMesh> name{this, "Name"};
  };
  struct Reward : UILongPressButton {
    Child<RewardItem> icon{this, "Icon"};
    Child<TextMesh> name{this, "Name"};
    Item item;
    Reward() { AroundReward(*this); }
  };
  void Open(bool hasRewards);

  bool hasRewards_ = false;  // are on show

  Child<UICommonButton> details_{this, "UIDetails_Button"}, rewardTab_{this, "UIReward_Button"};
  Child<SceneObject> info_{this, "Info"}, goods_{this, "Rewards", Hidden};
  Children<WordPicture> weak_{info_, "WeakElement", Elements, Hidden};
  Children<Enemy> enemies_{info_, "Enemy", Enemies, Hidden};
  Children<Reward> rewards_{goods_, "Thumbnail", Rewards, Hidden};
};

// Somebody's place in one of the rankings.
class SurvivalQuestRankingContent : public Component {
 public:
  static constexpr const char* Name = "Place";
  static constexpr float Height = 60;

  void SetNumber(int) {}
  void Show(const Tarvex::Common::O::SBattle::SBattleRank& place);

 private:
  Child<TextMesh> playerName_{this, "Name"}, score_{this, "Score"};
};

class SurvivalQuestRankingWindow : public RankingWindow<SurvivalQuestRankingContent> {
 public:
  Task CoStart(SurvivalRanking type);  // at the first place

 private:
  TaskOf<bool> CoFetchFirst() override;
  TaskOf<bool> CoFetchOwn() override;
  TaskOf<bool> CoFetchBeside(int direction) override;
  TaskOf<bool> CoFetch(int64_t fromRank);                       // false: nobody is there
  void Enter(std::ptrdiff_t place, bool isScrolledTo = false);  // of the block: its page
  int OwnRow() const override;
  void ShowPlace(SurvivalQuestRankingContent& row, int place) override;

  std::vector<Tarvex::Common::O::SBattle::SBattleRank> places_;  // of the block
  bool isTail_ = false;                                          // nobody comes after it
  SurvivalRanking type_{};
};
