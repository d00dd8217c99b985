#pragma once
#include "definitions/ranking_title.hpp"
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"

// The banner of a player who has taken a place in a ranking.
class UIRankingTitleBanner : public Component {
 public:
  // Up to the rank joinRankingNumber the banner names the place, beyond it tells that the player took part. Rank 0 is
  // no title.
  void Setup(RankingTitleDefinition::RankingQuestType type, uint32_t rankingNumber, uint32_t joinRankingNumber);

 private:
  Child<AtlasSprite> bannerSprite_{this, "Banner", Hidden};
  Child<SceneObject> decorationSprite_{this, "Decoration", Hidden};  // of the first three
  Child<SceneObject> rankingNumberParent_{this, "RankingNumber", Hidden};
  Children<AtlasSprite> rankingNumber_{rankingNumberParent_, "Number", 4};  // from the thousands on
  Child<SceneObject> survivalType_{this, "SurvivalType", Hidden};
  Child<TextMesh> survivalTypeName_{survivalType_, "TypeName"};
};
