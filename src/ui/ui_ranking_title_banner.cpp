#include "ui/ui_ranking_title_banner.hpp"

#include <algorithm>
#include <array>

#include "content/text_database.hpp"

void UIRankingTitleBanner::Setup(RankingTitleDefinition::RankingQuestType type, uint32_t rankingNumber,
                                 uint32_t joinRankingNumber) {
  struct Kind {
    std::string picture, survivalText;
  };
  static const std::array<Kind, 6> Kinds{{{"emergency", ""},
                                          {"eternaltower", ""},
                                          {"nightmare", ""},
                                          {"challenge", ""},
                                          {"survival", "survival_quest_total"},
                                          {"survival", "survival_quest_max"}}};
  static const std::array<std::string, 5> Places{"05_join", "01_top", "02_2nd", "03_3rd", "04_rank"};

  auto index = static_cast<std::size_t>(type);  // None is far beyond the end
  const Kind kind = index < Kinds.size() && rankingNumber > 0 ? Kinds[index] : Kind();
  uint32_t place = rankingNumber > joinRankingNumber ? 0 : std::min(rankingNumber, 4u);
  bool isShown = !kind.picture.empty();
  bannerSprite_->object->SetActive(isShown);
  if (isShown) bannerSprite_->SetIdentifier(Places[place] + "_" + kind.picture + "_banner");
  decorationSprite_->SetActive(isShown && place >= 1 && place <= 3);
  rankingNumberParent_->SetActive(isShown && place == 4);
  survivalType_->SetActive(!kind.survivalText.empty());
  survivalTypeName_->text = Contents::Text::Database::GetString_UI(kind.survivalText);

  uint32_t rest = std::min(rankingNumber, 9999u);
  for (auto digit = rankingNumber_.rbegin(); digit != rankingNumber_.rend(); ++digit, rest /= 10) {
    (*digit)->object->SetActive(rest > 0);
    (*digit)->SetIdentifier("ranknum_" + std::to_string(rest % 10));
  }
}
