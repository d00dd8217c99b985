/*
 * Fills three tables that turn a palette into a rating: the scores that separate the ranks, a
 * factor and a maximum for single effects, and a factor for one photon art. None of them depends
 * on another.
 */
#include <array>

#include "content/records/regulation_battle.hpp"
#include "definitions/function_id.hpp"
#include "definitions/sp_attack_id.hpp"
#include "stand_in/content/content.hpp"

using namespace Contents::Regulation;
using Contents::RegulationID;
using Definition::FunctionID;

// How palettes are rated.
void AddRatings(StandInContent& content) {
  constexpr std::array<int64_t, 8> scores{20000, 10000, 6000, 4000, 2500, 1500, 800, 0};  // S to G
  DeckEvaluation_Rank::Format ranks;
  // The index becomes the rank, so the scores have to fall from left to right. A score of 7000
  // lies between ranks 1 and 2, and the 0 at the end gives even the lowest score a rank.
  for (std::size_t rank = 0; rank < scores.size(); ++rank) {
    auto& row = ranks.Information.emplace_back();
    row.Score = scores[rank];
    row.Rank = static_cast<int32_t>(rank);
  }
  content.regulation.Add(RegulationID::DeckEvaluation_Rank, ranks);

  DeckEvaluation_AuxiliaryEffect::Format auxiliary;
  for (int id : {1, 2, 4, 5, 6, 7, 8, 9}) {  // recovery and saving of CP, speed, just attacks and critical hits
    auto& row = auxiliary.Information.emplace_back();
    row.ID = id;
    row.Magnification = 0.05f;
    row.Max = 100;
  }
  content.regulation.Add(RegulationID::DeckEvaluation_AuxiliaryEffect, auxiliary);

  DeckEvaluation_PATEEvaluation::Format arts;
  auto& art = arts.Information.emplace_back();
  art.ID1 = static_cast<int32_t>(FunctionID::PhotonArts);
  art.ID2 = static_cast<int32_t>(Definition::SpAttackID::PA_Sword3);
  art.PATEMagnification = 1.4f;
  content.regulation.Add(RegulationID::DeckEvaluation_PATEEvaluation, arts);
}
