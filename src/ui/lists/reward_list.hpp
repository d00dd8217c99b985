#pragma once
#include "net/messages/invitation.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/reward_item.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_long_press_button.hpp"

// A reward that is unlocked and then received once.
struct RewardListItem : Component {
  static constexpr const char* Name = "RewardListItem";
  static constexpr float Height = 110;

  Child<UILongPressButton> details{this, "RewardItemButton"};
  Child<RewardItem> icon{details, ""};
  Child<TextMesh> itemName{this, "ItemName"}, progress{this, "Progress"};
  Child<TextMesh> cleared{this, "Cleared"};
  Child<UICommonButton> receive{this, "UIRewardReceiveButton"};

  void SetNumber(int number);
};

// Rewards of one kind. A touch of one's picture asks for details of the item.
class RewardListWindow : public ListWindow<RewardListItem> {
 public:
  using Reward = Tarvex::Common::O::Item::RewardItemCommon;

  // With a text for the progress, such as "{0} of {1}", the rewards can be received here.
  void Show(const std::string& title, const std::vector<Reward>& rewards, const std::string& progress = "");

  Ref<Parameter::Item::CommonData> Viewed(std::string_view message) const;  // none: no picture has sent it
  const Reward* Received(std::string_view message) const;                   // none: no button has sent it

 private:
  struct Entry {
    Reward reward;
    Ref<Parameter::Item::CommonData> item;
  };
  void Fill(RewardListItem& row, const Entry& entry) const;

  std::vector<Entry> entries_;
  std::string progress_;
};
