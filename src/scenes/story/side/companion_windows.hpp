#pragma once
#include "model/side_story.hpp"
#include "ui/large_picture.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/motion/quake.hpp"
#include "ui/ui_meter.hpp"

using Gearmaid = Parameter::WPCSideStory::Gearmaid;
using Gearmaids = std::vector<Ref<Gearmaid>>;

constexpr Color ClosedColor{0.35f, 0.35f, 0.4f};  // of buttons whose time is yet to come

bool HasStories(const Gearmaid& companion);
std::string NoStoriesText(const Gearmaid& companion);
int FriendshipOf(const Gearmaid& companion);  // 0 to 5

// How far it is to what comes next: a story, a present from a best friend, or a closer friendship with somebody who has
// no stories.
struct FriendshipGauge : Component {
  Child<UIMeter> story{this, "NextStory", Hidden}, friendship{this, "Friendship", Hidden},
      present{this, "Present", Hidden};
  void Show(const Gearmaid& companion, bool isComplete);
};

// The companion on show. A touch makes her speak.
struct GearmaidWindow : CMotion::Possession {
  Child<UIButton> figure{this, "GearmaidIllust"};
  Child<LargePicture> picture{figure, "Picture", [](LargePicture& part) { part.companionHeight = 280; }};
  Child<CMotion::Quake> quake{picture, ""};
  Child<TextMesh> name{this, "Name"}, friendship{this, "FriendShipLevel"}, stage{this, "Stage"};
  Child<FriendshipGauge> gauge{this, "Gauge"};
  Child<UICommonButton> previous{this, "UIPrevButton"}, next{this, "UINextButton"};
  Child<TextMesh> previousText{previous, "Text"}, nextText{next, "Text"};

  void Show(const Gearmaid& companion);

 private:
  int shown_ = 0;  // whose picture is there
};

struct CharaSideStoryWindowButton : Component {
  static constexpr const char* Name = "CharaSideStoryWindowButton";
  static constexpr float Height = 90;
  Child<UICommonButton> button{this, ""};
  Child<ItemPicture> icon{this, "Icon", [](ItemPicture& part) { part.placeholder = "d_0135"; }};
  Child<TextMesh> name{this, "Name"}, stories{this, "Stories"};
  Child<FriendshipGauge> gauge{this, "Gauge"};

  void Show(const Ref<Gearmaid>& one, bool isChosen);
};

// The list of all companions, and of the characters whom the player knows.
class CharaSideStorySelectWindow : public ListWindow<CharaSideStoryWindowButton> {
 public:
  enum class SortType { SortOrder, IsAlreadyHave, Progress, Max };
  enum class Category { Gearmaid, Character };

  CharaSideStorySelectWindow() { list.viewport->ScrollRange = {900, 4 * CharaSideStoryWindowButton::Height}; }
  void Setup(Gearmaids companions, int chosen, Category category, SortType order);
  bool Turn(std::string_view message);  // to another order or category
  const Gearmaid* Touched(std::string_view message) const;

  SortType CurrentSortType() const { return order_; }
  Category SelectedCategory() const { return category_; }

 private:
  void Show();

  Child<UICommonButton> companionsTab_{head, "UIGearmaidTab"}, charactersTab_{head, "UICharacterTab"};
  Child<TextMesh> companionsText_{companionsTab_, "Text", [](TextMesh& part) { part.text = "Companions"; }};
  Child<TextMesh> charactersText_{charactersTab_, "Text", [](TextMesh& part) { part.text = "Friends"; }};
  Child<UICommonButton> orderButton_{head, "UIGearmaidSortButton"};
  Child<TextMesh> orderText_{orderButton_, "Text"};

  Gearmaids companions_, shown_;  // all, and those of the category as they are sorted
  int chosen_ = 0;
  Category category_{};
  SortType order_{};
};
