#pragma once
#include "model/friend.hpp"
#include "scenes/lobby/community/boost_chip.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_ranking_title_banner.hpp"

std::string LoginText(uint32_t minutes);  // how long ago somebody was there; the longer, the less exactly

// Another player in a list.
struct FriendListItem : Component {
  static constexpr const char* Name = "FriendListItem";
  static constexpr float Height = 130;

  Child<UIRankingTitleBanner> uiRankingTitleBanner{this, "RankingTitle"};
  Child<TextMesh> names{this, "Names"}, loginText{this, "Login"};
  Child<BoostChip> boostChip{this, "ChipButton"};
  Child<UICommonButton> select{this, "SelectButton"}, approve{this, "ApprovalButton"}, reject{this, "RejectionButton"},
      cancel{this, "CancelButton"};

  void SetNumber(int number);
  void Show(const Parameter::Friend::VessaCommonInfo& player);
};

// Lists other players: the player's friends, who asks for friendship, whom he has asked, or what a search has found.
//   if (const auto player = list->Touched(press, "SelectButton")) co_await CoShowVessaCard(player);
class FriendListWindow : public ListWindow<FriendListItem> {
 public:
  using Player = Ref<Parameter::Friend::VessaCommonInfo>;
  enum class WindowType { Friends, Received, Sent, Found };

  Child<UICommonButton> receivedTab{head, "RecieveTabButton"}, sentTab{head, "RequestTabButton"};  // of the requests
  Child<UICommonButton> sortButton{head, "HeaderSortButton"};                                      // of the friends
  Child<TextMesh> sortText{sortButton, "Text"};

  WindowType windowType = WindowType::Friends;

  void Show(WindowType type, std::vector<Player> players);
  bool MessageControl(std::string_view message);                             // sorts; false: it is for somebody else
  Player Touched(std::string_view message, std::string_view control) const;  // none: it was another control

 private:
  enum class SortOrder { Register, LoginInfo, Level };
  void Refresh();

  std::vector<Player> players_;
  SortOrder sortOrder_ = SortOrder::Register;
};

// The player picks one of his friends. None when he doesn't.
TaskOf<FriendListWindow::Player> CoChooseFriend(std::vector<FriendListWindow::Player> friends);
