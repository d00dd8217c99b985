#pragma once
#include "engine/text_mesh.hpp"
#include "model/friend.hpp"
#include "scenes/lobby/community/boost_chip.hpp"
#include "ui/ui_ranking_title_banner.hpp"

// Who a player is, with the chip that he lends and what he says.
class PlayerCard : public Component {
 public:
  Child<UIRankingTitleBanner> uiRankingTitleBanner{this, "RankingTitle"};
  Child<TextMesh> characterNameText{this, "CharacterName"}, playerNameText{this, "PlayerName"};
  Child<AtlasSprite> classIcon{this, "ClassIcon"};
  Child<TextMesh> classText{this, "Class"};  // race, class and level
  Child<BoostChip> boostChip{this, "ChipButton"};
  Child<TextMesh> commentText{this, "Comment"};

  // Up to that rank his title names his place.
  void Show(const Parameter::Friend::VessaCommonInfo& player, uint32_t joinRankingNumber);
};
