/*
 * Rates the rolled values of customized discs against their recipe and refuses discs of level 0.
 * SetupDetails runs after ReadWords has filled the Dynamic, picks the recipe by the disc's number,
 * type and rank, and lets Rate write the three scores.
 */
#include "model/item/disc.hpp"

#include "content/regulation_database.hpp"

using namespace Contents::Regulation::Database;

namespace {

// The best value is the highest one (direction 1) or the lowest one (-1).
float Score(int16_t min, int16_t max, int16_t direction, int16_t value) {
  // Equal limits would divide by zero below.
  if (min == max || std::abs(direction) != 1) return 0;
  // With a range of 10 to 30, the value 25 scores 15 / 20 * 100 = 75 in direction 1 and -5 / -20 *
  // 100 = 25 in direction -1.
  const int16_t worst = direction == 1 ? min : max, best = direction == 1 ? max : min;
  return (static_cast<float>(value) - static_cast<float>(worst)) / static_cast<float>(best - worst) * 100;
}

template <class Recipe>
void Rate(Parameter::Item::Disc::Dynamic& disc, const Ref<const Recipe>& recipe) {
  // Without a recipe the scores keep their 0.
  if (!recipe) return;
  disc.MeritScore = Score(recipe->MeritMin, recipe->MeritMax, recipe->MeritSize, disc.MeritCutomizeValue);
  disc.DemeritScore = Score(recipe->DemeritMin, recipe->DemeritMax, recipe->DemeritSize, disc.DemeritCutomizeValue);
  disc.ElementScore = Score(recipe->EffectMin, recipe->EffectMax, recipe->EffectSize, disc.ElementValue);
}

}  // namespace

bool Parameter::Item::Disc::SetupDetails(BaseData& disc, const Tarvex::Common::O::Item::CharaItemCommon&) {
  auto& state = disc.Dynamic;
  const auto type = state.CustomizeType, rank = state.CustomizeLank;
  if (disc.Type == Definition::Item::TypeID::DiskPACustom)
    Rate(state, GetPACustomizeDiscRecipeParameter(disc.Sub, disc.Index, type, rank));
  else if (disc.Type == Definition::Item::TypeID::DiskCustom)
    Rate(state, GetTechnicCustomizeDiscRecipeParameter(disc.Sub, disc.Index, type, rank));
  return state.Level != 0;
}
