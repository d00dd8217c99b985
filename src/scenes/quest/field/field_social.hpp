#pragma once
#include "model/quest/information.hpp"
#include "scenes/lobby/community/player_card.hpp"
#include "ui/ui_common_button.hpp"

// The card of a player whom one meets on the way, with what one can do about him.
class FieldSocialControl : public PlayerCard {
 public:
  Child<UICommonButton> ask{this, "UIFriendButton"}, back{this, "UIBackButton", LeadsBack};

  FieldSocialControl() { boostChip->object->name = "SocialFriendButton"; }
  void Show(const Parameter::Quest::RequestFriend& met);
  void ShowButtons(bool isShown) {
    ask->object->SetActive(isShown);
    back->object->SetActive(isShown);
  }
};

// Why the player can't ask for friendship: the key of a text, none if he can.
const char* RefusalOfFriendship(const Parameter::Quest::RequestFriend& met);
