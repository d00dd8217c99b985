#pragma once
#include "model/quest/information.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_long_press_button.hpp"
#include "ui/ui_ranking_title_banner.hpp"

// The card of a player whom one meets on the way, with what one can do about him.
class FieldSocialControl : public Component {
 public:
  Child<UILongPressButton> chip{this, "SocialFriendButton"};
  Child<UICommonButton> ask{this, "UIFriendButton"}, back{this, "UIBackButton"};

  void Show(const Parameter::Quest::RequestFriend& met);

 private:
  Child<TextMesh> playerIDName_{this, "PlayerIDName"}, characterName_{this, "CharacterName"}, class_{this, "Class"},
      comment_{this, "Comment"};
  Child<ItemPicture> picture_{chip, "Chip"};
  Child<TextMesh> chipName_{chip, "ChipName"};
  Child<UIRankingTitleBanner> banner_{this, "RankingBanner"};
};

// Why the player can't ask for friendship: the key of a text, none if he can.
const char* RefusalOfFriendship(const Parameter::Quest::RequestFriend& met);
