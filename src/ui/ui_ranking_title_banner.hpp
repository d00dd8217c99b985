#pragma once
#include "definitions/ranking_title.hpp"
#include "ui/lists/marks.hpp"

// The banner of a player who has taken a place in a ranking.
class UIRankingTitleBanner : public Component {
 public:
  static std::string NameOf(RankingTitleDefinition::RankingQuestType type);

  // Up to the rank joinRankingNumber the banner names the place, beyond it tells that the player took part. Rank 0 is
  // no title.
  void Setup(RankingTitleDefinition::RankingQuestType type, uint32_t rankingNumber, uint32_t joinRankingNumber);

 private:
  Child<AtlasSprite> bannerSprite_{this, "Ranking", Hidden};
  Child<TextMesh> words_{this, "Place", [](TextMesh& part) { part.color = Outline::Gold; }};
};
