#pragma once
#include "base/enum_text.hpp"
#include "status/deck_evaluation/configuration.hpp"

namespace DeckEvaluation {

enum class RankID { S, A, B, C, D, E, F, G };
ENUM_TEXT(RankID, S, A, B, C, D, E, F, G)

struct Evaluation {
  int64_t EvaluationScore = 0;
  RankID Rank = RankID::G;
};

Evaluation Evaluate(const Configuration& palette);
Evaluation EvaluatePalette();  // the one that the player has in use

}  // namespace DeckEvaluation
