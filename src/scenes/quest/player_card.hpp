/*
 * A card whose Show fills the player's texts and chip, while ShowTitle sets the ranking banner
 * separately.
 */
#pragma once
#include "model/quest/information.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/ui_long_press_button.hpp"
#include "ui/ui_ranking_title_banner.hpp"

// The card of another player, with the chip that he shows.
class PlayerCard : public Component {
 public:
  Child<UILongPressButton> chip{this, "SocialFriendButton"};

  void Show(const Parameter::Quest::RequestFriend& player);
  void ShowTitle(RankingTitleDefinition::RankingQuestType type, int64_t rank);

 private:
  Child<TextMesh> playerIDName_{this, "PlayerIDName"}, characterName_{this, "CharacterName"}, class_{this, "Class"},
      comment_{this, "Comment"};
  // Picture and name hang below the chip's button, so switching that off hides both.
  Child<ItemPicture> picture_{chip, "Chip"};
  Child<TextMesh> chipName_{chip, "ChipName"};
  Child<UIRankingTitleBanner> banner_{this, "RankingBanner"};
};
